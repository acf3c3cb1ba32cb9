/**
 * Opens the built page as a newcomer does, under the policy that hosts get: every button of the home menu by mouse,
 * then a run. Any complaint of the browser is a failure.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { type PreviewServer, preview } from "vite";
import { complaintsOf, openBrowser } from "./browser";
import { root } from "./bundle.mjs";

const POLICY = /Content-Security-Policy "(.+)"/.exec(readFileSync(join(root, "nginx.conf"), "utf8"))?.[1];

async function check(server: PreviewServer): Promise<string[]> {
  const browser = await openBrowser();
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, locale: "en-US" });
  const complaints = complaintsOf(page);
  const state = () => page.evaluate(() => window.__GLWE.game.state);
  const clickOn = async (slot: number) => {
    const [x, y] = await page.evaluate((index) => {
      const { game, view } = window.__GLWE;
      const { x, y, w, h } = game.mainMenuRects()[index];
      const scale = window.innerWidth / (view.x1 - view.x0);
      return [(x + w / 2 - view.x0) * scale, (y + h / 2 - view.y0) * scale];
    }, slot);
    await page.mouse.click(x, y);
  };

  await page.goto(server.resolvedUrls?.local[0] ?? "");
  await page.waitForFunction(() => window.__GLWE?.game?.state === "menu", undefined, { timeout: 20_000 });
  const slots = await page.evaluate(() => window.__GLWE.game.mainMenuRects().length);
  for (let slot = 1; slot < slots; slot++) {
    await clickOn(slot);
    await page.waitForTimeout(700);
    await page.keyboard.press("Escape");
    await page.waitForTimeout(300);
    if ((await state()) !== "menu") complaints.push(`Escape does not lead back from ${await state()}`);
  }
  await clickOn(0);
  await page.waitForTimeout(700);
  await page.keyboard.press("Enter");
  await page.waitForFunction(() => window.__GLWE.game.state === "play", undefined, { timeout: 20_000 });
  await page.waitForTimeout(3000);
  await browser.close();
  return complaints;
}

// As a plain web server: what is missing is missing, and not the page itself.
const server = await preview({
  root,
  configFile: false,
  appType: "mpa",
  preview: { port: 0, host: "127.0.0.1", headers: { "Content-Security-Policy": POLICY } },
});
const complaints = await check(server);
await server.close();
if (complaints.length) {
  console.error(`The built page complains:\n${complaints.join("\n")}`);
  process.exit(1);
}
console.log("The built page opens without a complaint.");
