/** Opens the built page once: a menu without a complaint, or a failure. */
import { createReadStream, existsSync, statSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { extname, join, normalize } from "node:path";
import { chromium } from "playwright-core";
import { root } from "./bundle.mjs";
import { findBrowser } from "./packages.mjs";

const TYPES: Record<string, string> = {
  ".html": "text/html",
  ".js": "text/javascript",
  ".css": "text/css",
  ".json": "application/json",
};

const server = createServer((request, response) => {
  const path = normalize(decodeURIComponent((request.url ?? "/").replace(/\?.*$/, ""))).replace(/^(\.\.[/\\])+/, "");
  const file = join(root, "dist", path === "/" ? "index.html" : path);
  if (!existsSync(file) || !statSync(file).isFile()) {
    response.writeHead(404).end();
    return;
  }
  response.setHeader("Content-Type", TYPES[extname(file)] ?? "application/octet-stream");
  createReadStream(file).pipe(response);
});
await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
const { port } = server.address() as AddressInfo;

const browser = await chromium.launch({ executablePath: findBrowser() ?? undefined });
const page = await browser.newPage();
const complaints: string[] = [];
page.on("console", (message) => message.type() === "error" && complaints.push(message.text()));
page.on("pageerror", (error) => complaints.push(error.message));
page.on(
  "response",
  (response) => response.status() >= 400 && complaints.push(`${response.status()} ${response.url()}`),
);
await page.goto(`http://127.0.0.1:${port}/?offline=1`);
await page.waitForFunction(() => window.__GLWE?.game?.state === "menu", undefined, { timeout: 20_000 });
await page.waitForTimeout(2000);
await browser.close();
server.close();
if (complaints.length) {
  console.error(`The built page complains:\n${complaints.join("\n")}`);
  process.exit(1);
}
console.log("The built page opens without a complaint.");
