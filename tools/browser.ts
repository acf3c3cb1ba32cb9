/** The real browser in which the page is tested, measured and looked at. */
import { type Browser, chromium, type Page } from "playwright-core";
import { findBrowser } from "./packages.mjs";

export const openBrowser = (): Promise<Browser> =>
  chromium.launch({ executablePath: findBrowser() ?? undefined, args: ["--mute-audio"] });

/** A list that grows with every error of the page's console, of its scripts and of its requests. */
export function complaintsOf(page: Page): string[] {
  const complaints: string[] = [];
  page.on("console", (message) => message.type() === "error" && complaints.push(message.text()));
  page.on("pageerror", (error) => complaints.push(error.message));
  page.on("response", (answer) => answer.status() >= 400 && complaints.push(`${answer.status()} ${answer.url()}`));
  return complaints;
}
