/**
 * Measures what a player feels, and prints it beside the figures kept in the repository: a step and a drawn frame of the
 * fullest room, the way from opening the page to the menu, what is downloaded until the first room, and how all that is
 * on a slow phone.
 *
 *   npm run bench             measures and compares
 *   npm run bench -- --keep   keeps the figures for the next comparison
 *
 * Machines differ, and the same one has busy days: a fixed piece of work is timed too, and the kept times are shown as
 * this machine would have had them today.
 */
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import type { Browser, Page, Request } from "playwright-core";
import { startGame } from "../src/start-game";
import { type BuiltPage, serveBuiltPage } from "./bench/built-page";
import { fullestRoom } from "./bench/fullest-room";
import { measureSlowPhone } from "./bench/slow-phone";
import { openBrowser } from "./browser";
import { root } from "./bundle.mjs";

const KEPT = join(root, "tools/bench-figures.json");
const WARM_UP = 600;
/** The best of so many rounds counts: the machine may be busy with other things. */
const ROUNDS = 4;
const STEPS = 2000;
const FRAMES = 80;
const OPENINGS = 5;
/** Milliseconds for which a newcomer looks at a screen. */
const LOOK = 2000;
/** Milliseconds without a download after which all is there. */
const QUIET = 1500;

type Figures = Record<string, number>;

/** Name, unit and number of decimals; times follow the machine. */
const ROWS: [key: string, label: string, unit: string, decimals: number][] = [
  ["step", "a step, median", "ms", 3],
  ["step99", "a step, 99 %", "ms", 3],
  ["frame", "a frame, median", "ms", 1],
  ["frame99", "a frame, 99 %", "ms", 1],
  ["menu", "from opening to the menu", "ms", 0],
  ["download", "downloaded until the first room", "KB", 0],
  ["files", "in so many files", "", 0],
  ["settled", "with all that follows at once", "KB", 0],
  ["music", "music in it", "KB", 0],
  ["largest", "the largest file but music", "KB", 0],
  ["script", "the game's scripts", "KB", 0],
  ["scriptGz", "the same, compressed", "KB", 0],
  ["fightFrames", "slow phone, a fight", "frames/s", 0],
  ["fightFull", "  at full resolution", "frames/s", 0],
  ["roomFrames", "slow phone, the fullest room", "frames/s", 0],
  ["roomFull", "  at full resolution", "frames/s", 0],
  ["taskRun", "slow phone, a run starts: longest task", "ms", 0],
  ["taskPause", "  pausing", "ms", 0],
  ["taskScreen", "  the slowest screen to open", "ms", 0],
  ["slowSeen", "slow network, something to see after", "ms", 0],
  ["slowMenu", "  the menu after", "ms", 0],
];

function quantile(times: number[], share: number): number {
  const sorted = [...times].sort((a, b) => a - b);
  return sorted[Math.min(sorted.length - 1, Math.floor(share * sorted.length))];
}

/** Median and 99th percentile of the best round. */
function best(rounds: number[][]): [median: number, high: number] {
  const of = (share: number) => Math.min(...rounds.map((times) => quantile(times, share)));
  return [of(0.5), of(0.99)];
}

/** The median time of a fixed piece of work. */
function yardstick(): number {
  const numbers = Float64Array.from({ length: 20_000 }, (_, i) => Math.sin(i) * 1000);
  const times = Array.from({ length: 60 }, () => {
    const began = performance.now();
    numbers.slice().sort();
    return performance.now() - began;
  });
  return quantile(times, 0.5);
}

function measureSteps(): Figures {
  const { G, step } = startGame({ seed: 7 });
  step(2);
  const scene = fullestRoom(G);
  for (let i = 0; i < WARM_UP; i++) scene.step();
  const timed = () => {
    const began = performance.now();
    scene.step();
    return performance.now() - began;
  };
  const [median, high] = best(Array.from({ length: ROUNDS }, () => Array.from({ length: STEPS }, timed)));
  return { step: median, step99: high };
}

async function openFresh(browser: Browser, address: string): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 1280, height: 720 }, locale: "es-ES" });
  const page = await context.newPage();
  await page.addInitScript(() => {
    const watch = () => {
      if (window.__GLWE?.game?.state === "menu") document.documentElement.dataset.menuAt = String(performance.now());
      else requestAnimationFrame(watch);
    };
    requestAnimationFrame(watch);
  });
  await page.goto(`${address}?offline=1`);
  await page.waitForFunction(() => document.documentElement.dataset.menuAt, undefined, { timeout: 60_000 });
  return page;
}

async function measureOpening(browser: Browser, address: string): Promise<Figures> {
  const times: number[] = [];
  for (let i = 0; i < OPENINGS; i++) {
    const page = await openFresh(browser, address);
    times.push(Number(await page.evaluate(() => document.documentElement.dataset.menuAt)));
    await page.context().close();
  }
  return { menu: quantile(times, 0.5) };
}

/** Opens the page as a newcomer does, and presses Enter until a room can be played. */
async function measureDownloads(browser: Browser, address: string): Promise<Figures> {
  const context = await browser.newContext({ viewport: { width: 1280, height: 720 }, locale: "es-ES" });
  const page = await context.newPage();
  const sizes = new Map<string, number>();
  const pending = new Set<Request>();
  let latest = Date.now();
  const pathOf = (request: Request): string => new URL(request.url()).pathname;
  page.on("request", (request) => {
    if (!request.url().startsWith(address)) return; // a copy of what the page has
    sizes.set(pathOf(request), 0);
    pending.add(request);
  });
  page.on("requestfailed", (request) => pending.delete(request));
  page.on("requestfinished", async (request) => {
    if (!pending.has(request)) return;
    const { responseBodySize } = await request.sizes();
    sizes.set(pathOf(request), responseBodySize);
    pending.delete(request);
    latest = Date.now();
  });
  await page.goto(`${address}?offline=1`);
  await page.waitForFunction(() => window.__GLWE?.game?.state === "menu");
  const plays = () => page.evaluate(() => window.__GLWE.game.state === "play" && !window.__GLWE.game.transition);
  while (!(await plays())) {
    await page.waitForTimeout(LOOK);
    if (await page.evaluate(() => window.__GLWE.game.state !== "play")) await page.keyboard.press("Enter");
  }
  const paths = [...sizes.keys()];
  const early = [...pending];
  while (early.some((request) => pending.has(request))) await page.waitForTimeout(50); // a busy machine is long in giving
  const sum = (some: string[]): number => some.reduce((total, path) => total + (sizes.get(path) ?? 0), 0) / 1024;
  const isMusic = (path: string): boolean => path.includes("/music/");
  const figures = { download: sum(paths), files: paths.length, music: sum(paths.filter(isMusic)) };

  while (pending.size || Date.now() - latest < QUIET) await page.waitForTimeout(100);
  await context.close();
  const all = [...sizes.keys()];
  const largest = Math.max(...all.filter((path) => !isMusic(path)).map((path) => sizes.get(path) ?? 0)) / 1024;
  return { ...figures, settled: sum(all), largest };
}

async function measureFrames(browser: Browser, address: string): Promise<Figures> {
  const page = await openFresh(browser, address);
  await page.evaluate(`window.scene = (${fullestRoom})()`);
  await page.waitForTimeout(4000); // the room plays on while its pictures arrive
  const round = (frames: number) => {
    const { scene } = window as unknown as { scene: ReturnType<typeof fullestRoom> }; // put there just now
    return Array.from({ length: frames }, () => {
      scene.step();
      const began = performance.now();
      scene.draw();
      return performance.now() - began;
    });
  };
  await page.evaluate(round, FRAMES); // warms up
  const rounds: number[][] = [];
  for (let i = 0; i < ROUNDS; i++) rounds.push(await page.evaluate(round, FRAMES));
  await page.context().close();
  const [median, high] = best(rounds);
  return { frame: median, frame99: high };
}

async function measurePage({ address, scripts }: BuiltPage): Promise<Figures> {
  const browser = await openBrowser();
  const weigh = (of: (script: Uint8Array) => number) => scripts.reduce((sum, script) => sum + of(script), 0) / 1024;
  const downloads = await measureDownloads(browser, address); // first, since it has the files made
  const figures = {
    ...downloads,
    ...(await measureOpening(browser, address)),
    ...(await measureFrames(browser, address)),
    ...(await measureSlowPhone(browser, address)),
    script: weigh((script) => script.length),
    scriptGz: weigh((script) => gzipSync(script).length),
  };
  await browser.close();
  return figures;
}

function print(now: Figures, kept: Figures | null): void {
  const pace = kept ? now.yardstick / kept.yardstick : 1;
  console.log(`\n${"".padEnd(40)}${"now".padStart(10)}${kept ? "kept".padStart(10) : ""}`);
  for (const [key, label, unit, decimals] of ROWS) {
    const before = kept?.[key] === undefined ? null : kept[key] * (unit === "ms" ? pace : 1);
    const change = before ? Math.round(100 * (now[key] / before - 1)) : 0;
    const compared =
      before === null ? "" : `${before.toFixed(decimals).padStart(10)}  ${change > 0 ? "+" : ""}${change} %`;
    console.log(`${label.padEnd(40)}${now[key].toFixed(decimals).padStart(10)}${compared}  ${unit}`);
  }
  if (kept) console.log(`\nThis machine takes ${pace.toFixed(2)} times as long as when the figures were kept.`);
}

const kept: Figures | null = existsSync(KEPT) ? JSON.parse(readFileSync(KEPT, "utf8")) : null;
const before = yardstick();
const steps = measureSteps();
const built = await serveBuiltPage();
const figures: Figures = { ...steps, ...(await measurePage(built)), yardstick: (before + yardstick()) / 2 };
built.close();
print(figures, kept);
if (process.argv.includes("--keep")) {
  const rounded = Object.entries(figures).map(([key, value]) => [key, Number(value.toPrecision(3))]);
  writeFileSync(KEPT, `${JSON.stringify(Object.fromEntries(rounded), null, 2)}\n`);
}
process.exit(0); // threads that made files may still be closing
