/** The last fault of this page, which a player may add to a report. */
import { errorText } from "../../account/errors";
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
    const wasTold = Boolean((reason as { userMsg?: string } | null)?.userMsg);
    if (!wasTold) last = (errorText(reason) || String(reason)).slice(0, LONGEST);
  });
}
