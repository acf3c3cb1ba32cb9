/**
 * The game on a phone that is slow, by DevTools' slowing of the processor, and on a network that is slow: how many frames
 * it draws, with the automatic quality's resolution and with the full one, how long it stands still, and when there is
 * something to see.
 */
import type { Browser, BrowserContext, Page } from "playwright-core";
import { fullestRoom } from "./fullest-room";

const PHONE = { viewport: { width: 844, height: 390 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true };
const SLOWER = 4;
/** Bytes a second and milliseconds. */
const NETWORK = { downloadThroughput: 200_000, uploadThroughput: 94_000, latency: 150 };
/** Milliseconds. */
const SETTLING = 10_000;
const COUNTED = 4000;
const TURNS = 3;
const OPENING = 1500;

/** Each opens a screen from the home menu or from play. */
const SCREENS = ["collection", "gacha", "wiki", "team", "board", "missions", "profile", "patches", "help", "credits"];

const isInMenu = () => window.__GLWE?.game?.state === "menu";

async function slowDown(page: Page): Promise<void> {
  const device = await page.context().newCDPSession(page);
  await device.send("Emulation.setCPUThrottlingRate", { rate: SLOWER });
}

async function openMenu(context: BrowserContext, address: string): Promise<Page> {
  const page = await context.newPage();
  await page.goto(`${address}?offline=1&god=1`);
  await page.waitForFunction(isInMenu, undefined, { timeout: 60_000 });
  return page;
}

const countFrames = (page: Page): Promise<number> =>
  page.evaluate(
    (ms) =>
      new Promise<number>((resolve) => {
        let from = 0;
        let frames = 0;
        const count = (now: number) => {
          from ||= now;
          if (now - from >= ms) resolve((1000 * frames) / (now - from));
          else requestAnimationFrame(count);
          frames++;
        };
        requestAnimationFrame(count);
      }),
    COUNTED,
  );

async function framesOf(page: Page): Promise<[automatic: number, full: number]> {
  await slowDown(page);
  await page.waitForTimeout(SETTLING);
  const counts: [number, number] = [0, 0];
  // In turns, since no two moments of a fight are alike.
  for (let i = 0; i < 2 * TURNS; i++) {
    await page.evaluate(
      (isFull) => {
        const { Perf } = window.__GLWE;
        window.automatic ??= Perf.sharpness;
        Perf.sharpness = isFull ? () => 2 : window.automatic;
      },
      i % 2 === 1,
    );
    counts[i % 2] += (await countFrames(page)) / TURNS;
  }
  await page.context().close();
  return counts;
}

/** The auto-player among the creatures of the twelfth floor. */
function startFight(): void {
  const G = window.__GLWE;
  const { game } = G;
  game.startRun(G.CHARACTERS[0], { seed: 5 });
  game.floorIndex = 11;
  game.newFloor();
  G.Bot.active = true;
}

/** Milliseconds of the longest task while something is done; a page that never stands still has none. */
async function longestTask(page: Page, act: () => Promise<unknown>): Promise<number> {
  await page.evaluate(() => {
    window.longest = 0;
  });
  await act();
  await page.waitForTimeout(OPENING);
  return page.evaluate(() => window.longest);
}

declare global {
  interface Window {
    automatic?: () => number;
    longest: number;
  }
}

async function measureTasks(context: BrowserContext, address: string) {
  const page = await openMenu(context, address);
  await page.waitForTimeout(OPENING);
  await page.evaluate(() => {
    const note = (list: PerformanceObserverEntryList) => {
      for (const { duration } of list.getEntries()) window.longest = Math.max(window.longest, duration);
    };
    new PerformanceObserver(note).observe({ entryTypes: ["longtask"] });
  });
  await slowDown(page);
  let screen = 0;
  for (const action of SCREENS) {
    const open = () => page.evaluate((name) => window.__GLWE.game.menuAct(name), action);
    screen = Math.max(screen, await longestTask(page, open));
    await page.evaluate(() => {
      window.__GLWE.game.state = "menu";
    });
  }
  const start = () => page.evaluate(() => void window.__GLWE.game.startRun(window.__GLWE.CHARACTERS[0], { seed: 5 }));
  const run = await longestTask(page, start);
  const pause = await longestTask(page, () => page.keyboard.press("Escape"));
  await context.close();
  return { taskScreen: screen, taskRun: run, taskPause: pause };
}

async function measureNetwork(context: BrowserContext, address: string) {
  const page = await context.newPage();
  const device = await context.newCDPSession(page);
  await device.send("Network.enable");
  await device.send("Network.emulateNetworkConditions", { offline: false, ...NETWORK });
  await slowDown(page);
  await page.goto(`${address}?offline=1`, { waitUntil: "commit" });
  await page.waitForFunction(isInMenu, undefined, { timeout: 60_000, polling: "raf" });
  const [menu, seen] = await page.evaluate(() => [
    performance.now(),
    performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? performance.now(),
  ]);
  await context.close();
  return { slowSeen: seen, slowMenu: menu };
}

export async function measureSlowPhone(browser: Browser, address: string): Promise<Record<string, number>> {
  const phone = (locale = "es-ES") => browser.newContext({ ...PHONE, locale });
  const fight = await openMenu(await phone(), address);
  await fight.evaluate(startFight);
  const [fightFrames, fightFull] = await framesOf(fight);
  const room = await openMenu(await phone(), address);
  await room.evaluate(`(${fullestRoom})().step(); __GLWE.Settings.perfMode = "auto"`);
  const [roomFrames, roomFull] = await framesOf(room);
  return {
    ...{ fightFrames, fightFull, roomFrames, roomFull },
    ...(await measureTasks(await phone(), address)),
    ...(await measureNetwork(await phone("en-US"), address)), // its words come over the line, too
  };
}
