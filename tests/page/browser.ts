/** Opens the game in a real browser, and remembers every complaint it makes. */
import type { Browser, Page } from "playwright-core";
import { afterAll, inject } from "vitest";
import { complaintsOf, openBrowser } from "../../tools/browser";

export interface OpenedPage {
  page: Page;
  /** Errors of the console, of requests and of scripts. */
  complaints: string[];
  /** The record that the page writes with every drawn frame. */
  record(): Promise<DebugRecord>;
  until(wish: (record: DebugRecord) => boolean, ms?: number): Promise<DebugRecord>;
}

export interface DebugRecord {
  state: string;
  frame: number;
  floor: number | null;
  room: string | null;
  hp: string | null;
  enemies: number | null;
  errors: string[];
}

let browser: Browser | undefined;
afterAll(() => browser?.close());

export async function openPage(query = "", size = { width: 1280, height: 720 }): Promise<OpenedPage> {
  browser ??= await openBrowser();
  const context = await browser.newContext({ viewport: size, locale: "es-ES" });
  const page = await context.newPage();
  const complaints = complaintsOf(page);
  await page.goto(`${inject("address")}?offline=1&debug=1&${query}`);

  const record = async () => JSON.parse((await page.locator("#debug").getAttribute("data-state")) ?? "{}");
  return {
    page,
    complaints,
    record,
    async until(wish, ms = 40_000) {
      const end = Date.now() + ms;
      for (;;) {
        const now = await record();
        if (now.state && wish(now)) return now;
        if (Date.now() > end) throw new Error(`Still waiting: ${JSON.stringify(now)} ${complaints.join(" | ")}`);
        await page.waitForTimeout(50);
      }
    },
  };
}
