/**
 * Many small files in one download. A pack is fetched once, kept in the browser's response cache over visits, and hands
 * out its files. It only saves time: whoever gets nothing here loads the loose file. A site without loose files asks for a
 * pack until it comes.
 */
import { G } from "../../namespace";
import { wait } from "../clock";
import { page } from "../page";
import { fileIn, type Pack, packHolding, readPack } from "./files";
import { keepPack, keptPack, sweepPacks } from "./store";

export interface Packs {
  /** Whether this page has packs. */
  readonly on: boolean;
  packOf(path: string): string | null;
  /** The file's object address, the same each time; null when no pack gives it. */
  url(path: string, priority?: boolean): Promise<string | null>;
  /** A copy of the file's bytes; null when no pack gives it. */
  bytes(path: string, priority?: boolean): Promise<ArrayBuffer | null>;
  /** Shows the file in the image, from its pack if there is one. */
  setSrc(image: HTMLImageElement, path: string, priority?: boolean): HTMLImageElement;
  stats(): { on: boolean; ok: number; fail: number; loaded: number; hosts?: unknown };
}

declare module "../../namespace" {
  interface Namespace {
    Packs: Packs;
  }
}

const SWEEP = 30_000;
const AT_ONCE = 4;
const TRIES = 3;
const PATIENCE = 8000;
/** So many failures without a success, and the page asks for no more. */
const HOPELESS = 6;
/** Until a pack is asked for anew that nothing can replace. */
const AGAIN = 5000;

/** Where packs lie when no host serves them: a folder under trial, or the page's own. */
function localFolder(): string | null {
  const { packs } = G.query;
  if (packs) return packs.replace(/\/?$/, "/");
  return G.assetsRemote ? null : "assets/";
}

/** Lets a few run at once; whoever has priority goes before all others that wait. */
function createLine(): { enter(priority: boolean): Promise<void>; leave(): void } {
  const waiting: (() => void)[] = [];
  let inside = 0;
  return {
    enter(priority) {
      if (inside < AT_ONCE) {
        inside++;
        return Promise.resolve();
      }
      return new Promise((enter) => (priority ? waiting.unshift(enter) : waiting.push(enter)));
    },
    leave() {
      const next = waiting.shift();
      if (next) next();
      else inside--;
    },
  };
}

export function setupPacks(): void {
  const folder = localFolder();
  const { packv, packed = false } = page.globals.GLW_ASSETS ?? {};
  const version = packv || (G.query.packs ? "test" : "");
  const on = page.live && version !== "" && !G.query.nopacks;
  const cdn = folder ? null : G.CDN;
  const packs = new Map<string, Promise<Pack | null>>();
  const addresses = new Map<string, string>();
  const line = createLine();
  let succeeded = 0;
  let failed = 0;
  let givenUp = false;

  function addressOf(pack: string): string {
    const address = folder ? folder + pack : G.asset(pack, true);
    return `${address}${address.includes("?") ? "&" : "?"}p=${version}`;
  }

  /** Null where there is no such pack. Throws when nobody gives it. */
  async function download(pack: string): Promise<ArrayBuffer | null> {
    let address = addressOf(pack);
    for (let attempt = 1; attempt <= TRIES; attempt++) {
      try {
        const response = await G.fetchTo(address, PATIENCE);
        if (response.status === 404 || response.status === 403) return null;
        if (response.ok) {
          const bytes = await response.arrayBuffer();
          cdn?.ok(address);
          return bytes;
        }
      } catch {
        // Another host or a later try may do better.
      }
      cdn?.fail(address);
      const elsewhere = cdn?.next(address, true);
      const host = cdn?.hostOf(address);
      if (elsewhere) address = elsewhere;
      else if (host && cdn?.isDown(host)) break;
      else await wait(500 * attempt ** 2 + 400 * Math.random());
    }
    throw new Error(`No host gives ${pack}`);
  }

  async function fetchPack(pack: string): Promise<Pack | null> {
    const name = `${pack}?p=${version}`;
    const kept = await keptPack(name);
    if (kept) return kept;
    const bytes = await download(pack);
    if (!bytes) return null;
    const fresh = readPack(bytes);
    keepPack(name, bytes);
    return fresh;
  }

  function noteFailure(): void {
    failed++;
    if (packed || succeeded || failed < HOPELESS || givenUp) return;
    givenUp = true;
    console.warn("Packs: sin paquetes en el CDN, se piden los archivos sueltos");
  }

  async function load(pack: string, priority: boolean): Promise<Pack | null> {
    await line.enter(priority);
    try {
      const loaded = await fetchPack(pack);
      if (loaded) succeeded++;
      return loaded;
    } catch {
      noteFailure();
    } finally {
      line.leave();
    }
    if (!packed) return null;
    await wait(AGAIN);
    return load(pack, priority);
  }

  /** The pack to ask for a file, unless nobody could answer. */
  function usable(path: string): string | null {
    const pack = givenUp ? null : G.Packs.packOf(path);
    if (!pack || !cdn || packed || packs.has(pack)) return pack;
    const hosts = cdn.chain(pack.slice(0, pack.indexOf("/")), true);
    return hosts.every((host) => cdn.isDown(host)) ? null : pack;
  }

  function packFor(path: string, priority = false): Promise<Pack | null> | null {
    const name = usable(path);
    if (!name) return null;
    let pack = packs.get(name);
    if (!pack) packs.set(name, (pack = load(name, priority)));
    return pack;
  }

  G.Packs = {
    on,

    packOf: (path) => (on && typeof path === "string" ? packHolding(path) : null),

    async url(path, priority) {
      const pack = await packFor(path, priority);
      if (pack && !addresses.has(path)) await wait(0); // a new floor asks for a hundred at once: each gets its own task
      const known = addresses.get(path);
      if (!pack || known) return known ?? null;
      const file = fileIn(pack, path);
      if (!file) return null;
      const address = URL.createObjectURL(file);
      addresses.set(path, address);
      return address;
    },

    async bytes(path, priority) {
      const pack = await packFor(path, priority);
      const file = pack && fileIn(pack, path);
      return file ? file.arrayBuffer() : null;
    },

    setSrc(image, path, priority) {
      const show = (address: string | null) => {
        image.src = address ?? G.asset(path);
      };
      if (usable(path)) this.url(path, priority).then(show, () => show(null));
      else show(null);
      return image;
    },

    stats: () => ({
      on: on && !givenUp,
      ok: succeeded,
      fail: failed,
      loaded: packs.size,
      ...(G.CDN && { hosts: G.CDN.stats() }),
    }),
  };
  if (on) page.after(SWEEP, () => sweepPacks(version));
}
