/** The last fault of this page, which a player may add to a report. */
import { errorText, userMessage } from "../../account/errors";
import { page } from "../../core/page";

const LONGEST = 200;
let last = "";

export const lastError = (): string => last;

export function rememberErrors(): void {
  page.listen("error", (event) => {
    const { message } = event as ErrorEvent;
    if (message) last = message.slice(0, LONGEST);
  });
  page.listen("unhandledrejection", (event) => {
    const { reason } = event as PromiseRejectionEvent;
    if (!userMessage(reason)) last = (errorText(reason) || String(reason)).slice(0, LONGEST);
  });
}
