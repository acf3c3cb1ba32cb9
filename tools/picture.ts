/** Takes the README's picture: a seeded fight, played a while by the auto-player. `node tools/run.mjs tools/picture.ts` */
import { join } from "node:path";
import { serveBuiltPage } from "./bench/built-page";
import { openBrowser } from "./browser";
import { root } from "./bundle.mjs";

/** Steps after which most is going on. */
const MOMENT = Number(process.argv[2] ?? 260);
const ARRIVAL = 4000;

function enterFight(): void {
  const G = window.__GLWE;
  const { game } = G;
  game.startRun(G.charById("zappet") ?? G.CHARACTERS[0], { seed: 11 });
  game.room = game.getRoom(game.floor!.boss); // every floor has one
  game.room.enter("s");
  game.transition = null;
  game.player!.mods.multishot = 2;
}

/** The stage stands still meanwhile: nothing is drawn between the last step and the picture. */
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
}

const site = await serveBuiltPage();
const browser = await openBrowser();
const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, locale: "en-US" });
await page.goto(`${site.address}?offline=1&god=1&seed=gloomwell&floor=${process.argv[3] ?? 12}`);
await page.waitForFunction(() => window.__GLWE?.game?.state === "menu");
await page.evaluate(enterFight);
await page.waitForTimeout(ARRIVAL); // pictures and banners come and go
await page.evaluate(playOn, MOMENT);
await page.screenshot({ path: join(root, process.argv[4] ?? "picture.jpg"), type: "jpeg", quality: 85 });
await browser.close();
site.close();
process.exit(0); // threads that made files may still be closing
