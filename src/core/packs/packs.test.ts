/*
 * Plays visits to a page against hosts and a browser cache that exist only in memory. `open` sets
 * up one visit, `answer` decides what each request gets, and `asked` and `kept` record the
 * requests and the cached packs. Within a test `kept` outlives `open`, so a second `open` is a
 * return visit with empty maps and a filled cache. `G` and `page` are shared, so a test of
 * `G.Packs` calls `open` first.
 */
import { resolveObjectURL } from "node:buffer";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { G } from "../../namespace";
import { page } from "../page";
import { setupSwitches } from "../switches";
import { setupAssetHosts } from "./asset-hosts";
import { packHolding, writePack } from "./files";
import { setupPacks } from "./packs";

const SHEET = "sprite/0001/Idle-Anim.png";
const PACK = "sprite/0001/_a.pack";
const text = (content: string): Uint8Array => new TextEncoder().encode(content);
/**
 * Builds a new response on each call, because a body can be read only once.
 */
const whole = (): Response => new Response(writePack([[SHEET, text("idle")]]));

/** What the hosts answer to an address, what they were asked, and what the browser has kept. */
let answer: (address: string) => Response;
let asked: string[];
let kept: Map<string, Response>;

function open({ search = "", packv = "v1", base = "", packed = false } = {}): void {
  // Runs the callback at once, so the sweep that `setupPacks` puts off for 30 seconds starts
  // inside `open`.
  const after = (_: number, run: () => void) => {
    run();
    return 0;
  };
  Object.assign(page, { live: true, search, online: () => true, after });
  page.globals = { GLW_ASSETS: { packv, packed, base, bases: base ? { sprite: "https://s.test/" } : {} } };
  // `setupPacks` reads `G.query` and `G.CDN` while it runs, so it comes last.
  for (const setup of [setupSwitches, setupAssetHosts, setupPacks]) setup();
  asked.length = 0;
}

beforeEach(() => {
  answer = whole;
  asked = [];
  kept = new Map();
  vi.stubGlobal("fetch", async (address: string) => {
    asked.push(address);
    return answer(address);
  });
  const cache = {
    // The clone leaves the kept body unread for the next visit.
    match: async (key: string) => kept.get(key)?.clone(),
    put: async (key: string, response: Response) => kept.set(key, response),
    delete: async (key: string | Request) => kept.delete(typeof key === "string" ? key : key.url),
    keys: async () => [...kept.keys()].map((url) => ({ url })),
  };
  vi.stubGlobal("caches", { open: async () => cache });
  vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it.each([
  [SHEET, PACK],
  ["sprite/0001/Walk-Anim.png", PACK],
  ["sprite/0001/Hurt-Anim.png", "sprite/0001/_b.pack"],
  ["portrait/0001/Normal.png", "portrait/0001/_p.pack"],
  ["items/iron.png", "items/_core.pack"],
  ["items-px/berry/oran.png", "items/_core.pack"],
  ["items-px/cpc/oran.png", null],
  ["sfx/coin1.ogg", "sfx/_all.pack"],
  ["sfx-shot/shot_ice_1.wav", "sfx/_all.pack"],
  ["music/boss.mp3", null],
])("%s lies in %s", (path, pack) => expect(packHolding(path)).toBe(pack));

it("gives two files of one pack for one download, and the next visit needs none", async () => {
  open();
  // All three calls share the one promise stored for the pack. After its wait `url` looks for a
  // known address again, so the second call finds the first one's.
  const [bytes, address, again] = await Promise.all([G.Packs.bytes(SHEET), G.Packs.url(SHEET), G.Packs.url(SHEET)]);
  expect(new TextDecoder().decode(bytes ?? undefined)).toBe("idle");
  expect(again).toBe(address);
  expect(await resolveObjectURL(address ?? "")?.text()).toBe("idle");
  expect(await G.Packs.url("sprite/0001/Walk-Anim.png")).toBeNull();
  expect(asked.filter((one) => one.includes("pack"))).toEqual([`assets/${PACK}?p=v1`]);
  open();
  expect((await G.Packs.bytes(SHEET))?.byteLength).toBe(4);
  expect(asked).toEqual([]);
});

it("throws a damaged copy away, and keeps none", async () => {
  kept.set(`https://packs.invalid/${PACK}?p=v1`, new Response("<html>Sorry</html>"));
  open();
  expect(await G.Packs.url(SHEET)).not.toBeNull();
  expect(asked).toHaveLength(1);

  kept.clear();
  answer = () => new Response("<html>Sorry</html>");
  open();
  expect(await G.Packs.url(SHEET)).toBeNull();
  // The page of HTML comes with status 200, so the download succeeds; `readPack` rejects it before
  // `keepPack` runs, and nothing is stored.
  expect([kept.size, G.Packs.stats().fail]).toEqual([0, 1]);
});

it("gives up when nothing ever comes, but not over packs that aren't there", async () => {
  open();
  answer = () => new Response("", { status: 404 });
  expect(await G.Packs.url(SHEET)).toBeNull();
  answer = () => new Response("", { status: 500 });
  for (let i = 2; i <= 7; i++) expect(await G.Packs.url(`sprite/000${i}/Idle-Anim.png`)).toBeNull();
  // The 404 counts as neither success nor failure, yet its pack stays in the map: 1 + 6 = 7
  // loaded. The sixth failure without a success reaches `HOPELESS`.
  expect(G.Packs.stats()).toMatchObject({ on: false, ok: 0, fail: 6, loaded: 7 });
  answer = whole;
  // Having given up, `setSrc` sets the loose address before it returns, so nothing is awaited
  // here.
  const image = G.Packs.setSrc({} as HTMLImageElement, "sprite/0001/Walk-Anim.png");
  expect(image.src).toBe("assets/sprite/0001/Walk-Anim.png");
});

it("asks on and on where no loose file can stand in", async () => {
  open({ packed: true });
  // At three tries a load, six loads use up 18 drops and the seventh succeeds on its third try.
  // Six failures would end the asking on a page that isn't `packed`.
  let drops = 20;
  answer = () => (drops-- > 0 ? Response.error() : whole());
  expect(await G.Packs.url(SHEET)).not.toBeNull();
});

it("asks the hosts of a release, and none that is down", async () => {
  open({ base: "https://m.test/" });
  answer = () => new Response("", { status: 500 });
  await G.Packs.url(SHEET);
  expect(asked).toEqual(Array(3).fill(`https://s.test/${PACK}?p=v1`));
  vi.spyOn(G.CDN!, "isDown").mockReturnValue(true); // there is one, since a host was named
  // These packs are new on purpose: one already asked for is answered from the map, whatever state
  // its hosts are in.
  expect(await G.Packs.url("portrait/0001/Normal.png")).toBeNull();
  expect(await G.Packs.url("sprite/0002/Idle-Anim.png")).toBeNull();
  expect(asked).toHaveLength(3);
});

it.each([{ packv: "" }, { search: "?nopacks=1" }])("has none with %o", (page) => {
  open(page);
  expect([G.Packs.on, G.Packs.packOf(SHEET)]).toEqual([false, null]);
});
