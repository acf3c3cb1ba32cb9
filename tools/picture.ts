/** Takes the README's picture, a moment of a seeded fight: `node tools/run.mjs tools/picture.ts` */
import { join } from "node:path";
import { serveBuiltPage } from "./bench/built-page";
import { openBrowser } from "./browser";
import { root } from "./bundle.mjs";

/** Steps after which most is going on. */
const MOMENT = 168;
const ARRIVAL = 4000;

function playOn(steps: number): void {
  const { game, Input } = window.__GLWE;
  for (let i = 0; i < steps; i++) {
    const { player, room } = game;
    const foe = room?.enemies.find(({ dead }) => !dead);
    if (!player || !foe) return;
    const far = Math.hypot(foe.x - player.x, foe.y - player.y) || 1;
    const shoot = { x: (foe.x - player.x) / far, y: (foe.y - player.y) / far };
    Input.override = { move: { x: Math.cos(i / 40), y: Math.sin(i / 40) }, shoot, hits: {} };
    game.update();
    Input.endFrame();
  }
  game.update = () => {}; // the moment stays, and nobody blinks
  if (game.player) game.player.invuln = 0;
  for (const foe of game.room?.enemies ?? []) foe.flash = 0;
}

const site = await serveBuiltPage();
const browser = await openBrowser();
const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, locale: "en-US" });
await page.goto(`${site.address}?offline=1&god=1&floor=10&arena=umbralux`);
await page.waitForFunction(() => window.__GLWE?.game?.state === "play");
await page.evaluate(() => {
  window.__GLWE.game.player!.mods.multishot = 2; // the arena has its player
});
await page.waitForTimeout(ARRIVAL); // pictures and banners come and go
await page.evaluate(playOn, MOMENT);
await page.screenshot({ path: join(root, "picture.jpg"), type: "jpeg", quality: 85 });
await browser.close();
site.close();
process.exit(0); // threads that made files may still be closing
