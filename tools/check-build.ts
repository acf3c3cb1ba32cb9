/** Opens the built page once: a menu without a complaint, or a failure. */
import { preview } from "vite";
import { complaintsOf, openBrowser } from "./browser";
import { root } from "./bundle.mjs";

// As a plain web server: what is missing is missing, and not the page itself.
const server = await preview({ root, configFile: false, appType: "mpa", preview: { port: 0, host: "127.0.0.1" } });
const browser = await openBrowser();
const page = await browser.newPage();
const complaints = complaintsOf(page);
await page.goto(`${server.resolvedUrls?.local[0]}?offline=1`);
await page.waitForFunction(() => window.__GLWE?.game?.state === "menu", undefined, { timeout: 20_000 });
await page.waitForTimeout(2000);
await browser.close();
await server.close();
if (complaints.length) {
  console.error(`The built page complains:\n${complaints.join("\n")}`);
  process.exit(1);
}
console.log("The built page opens without a complaint.");
