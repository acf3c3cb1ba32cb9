/**
 * Where asset files come from: the page's own folder, or remote hosts with a health record each,
 * so that a file's next try goes to a host that answers.
 */
import { G } from "../../namespace";
import { page } from "../page";

/** The page's `GLW_ASSETS`. Root addresses end in "/". */
export interface AssetHosts {
  base?: string;
  ver?: string;
  vers?: Record<string, string>;
  bases?: Record<string, string>;
  mirror?: { url: string; dirs?: string[] } | null;
  packv?: string;
  /** What packs hold is there in no other way. */
  packed?: boolean;
}

export interface HostHealth {
  ok: number;
  bad: number;
  /** Failures since the last success. */
  run: number;
  /** Time of the last success. */
  last: number;
  /** End of the down mark, 0 without one. */
  until: number;
}

export interface Cdn {
  /** The hosts of a top folder, in the order in which they are tried. */
  chain(folder: string, pack?: boolean): string[];
  pick(folder: string, pack?: boolean): string;
  /** The same file on another host. */
  next(address: string, pack?: boolean): string | null;
  fail(address: string): void;
  ok(address: string): void;
  isDown(host: string): boolean;
  hostOf(address: string): string | null;
  stats(): { host: string; health: HostHealth; down: boolean }[];
}

declare module "../../namespace" {
  interface Namespace {
    assetsRemote: boolean;
    CDN: Cdn | null;
    /** The address of a file below `assets/`. */
    asset(path: string, pack?: boolean): string;
    /** Counts the failed load of an address, and answers another one for the same file. */
    altUrl(address: string): string | null;
    /** A request that gives up when no response head arrives in time. */
    fetchTo(address: string, ms?: number, options?: RequestInit): Promise<Response>;
    /** Lets an image try one other host when its first fails. */
    imgFallback(image: HTMLImageElement): HTMLImageElement;
  }
}

const DOWN_KEY = "gloomwell.cdndown";
const DOWN_FOR = 1_200_000;
/** Another host must have worked this recently before one is blamed: else the device's own network may be at fault. */
const RECENT = 120_000;
const PATIENCE = 12_000;

/** The address of a file whose version tells browsers when to fetch it anew. */
export const versioned = (address: string, version?: string | number): string =>
  version ? `${address}?v=${version}` : address;

const topFolder = (path: string): string => path.slice(0, Math.max(0, path.indexOf("/")));

export function createCdn(config: AssetHosts & { base: string }): Cdn {
  const bases = config.bases ?? {};
  const mirror = config.mirror ? resolved(config.mirror.url) : null;
  const hosts = [...new Set([...Object.values(bases), ...(mirror ? [mirror] : []), config.base])];
  const records = new Map<string, HostHealth>();
  const warned = new Set<string>();
  const stored = readDownRecord();

  function health(host: string): HostHealth {
    let record = records.get(host);
    if (!record) {
      const until = Number(stored[host]) || 0;
      record = { ok: 0, bad: 0, run: 0, last: 0, until: until > page.time() ? until : 0 };
      records.set(host, record);
    }
    return record;
  }

  function storeDownRecord(): void {
    const down = hosts.filter((host) => health(host).until > page.time());
    page.store(DOWN_KEY, JSON.stringify(Object.fromEntries(down.map((host) => [host, health(host).until]))));
  }

  function blame(host: string, record: HostHealth): void {
    record.until = page.time() + DOWN_FOR;
    storeDownRecord();
    if (warned.has(host)) return;
    warned.add(host);
    const name = host.replace(/^\w+:\/\//, "").replace(/\/.*$/, "");
    console.warn(`CDN: ${name} no responde (${record.ok} bien, ${record.bad} mal), se usa la siguiente dirección`);
  }

  const cdn: Cdn = {
    chain(folder, pack = false) {
      const chain: string[] = [];
      if (bases[folder]) chain.push(bases[folder]);
      if (mirror && (pack || config.mirror?.dirs?.includes(folder)) && !chain.includes(mirror)) chain.push(mirror);
      if (!pack && !chain.includes(config.base)) chain.push(config.base);
      return chain;
    },

    pick(folder, pack) {
      const chain = cdn.chain(folder, pack);
      return chain.find((host) => !cdn.isDown(host)) ?? chain[0] ?? config.base;
    },

    next(address, pack) {
      const host = cdn.hostOf(address);
      if (!host) return null;
      const rest = address.slice(host.length);
      const chain = cdn.chain(topFolder(rest), pack);
      const place = chain.indexOf(host);
      if (place < 0) return null;
      const later = chain.slice(place + 1);
      const other = later.find((candidate) => !cdn.isDown(candidate)) ?? later[0];
      return other ? other + rest : null;
    },

    fail(address) {
      const host = cdn.hostOf(address);
      if (!host) return;
      const record = health(host);
      record.bad++;
      record.run++;
      if (!page.online() || record.run < 3 || record.until) return;
      const othersWork = hosts.some((other) => other !== host && page.time() - health(other).last < RECENT);
      if (othersWork) blame(host, record);
    },

    ok(address) {
      const host = cdn.hostOf(address);
      if (!host) return;
      const record = health(host);
      record.ok++;
      record.run = 0;
      record.last = page.time();
      if (!record.until) return;
      record.until = 0;
      storeDownRecord();
    },

    isDown(host) {
      const record = health(host);
      if (record.until && record.until <= page.time()) {
        record.until = 0;
        record.run = 0;
      }
      return record.until > 0;
    },

    hostOf: (address) => hosts.find((host) => address.startsWith(host)) ?? null,

    stats: () => hosts.map((host) => ({ host, health: health(host), down: cdn.isDown(host) })),
  };

  /** A file that the host should have. */
  function sampleOf(host: string): string | null {
    const serves = (folder: string) =>
      bases[folder] === host || (host === mirror && config.mirror?.dirs?.includes(folder));
    if (serves("thumbs")) return "thumbs/covers.json";
    if (serves("sprite")) return "sprite/0025/Idle-Anim.png";
    return host === mirror ? `sprite/0025/_a.pack?p=${config.packv}` : null;
  }

  /** One early question to each host tells which of them answer. */
  function probe(): void {
    for (const host of hosts) {
      const sample = host === config.base ? null : sampleOf(host);
      if (!sample) continue;
      const address = host + sample;
      fetch(address, { method: "HEAD", cache: "no-store" }).then(
        ({ ok }) => (ok ? cdn.ok(address) : cdn.fail(address)),
        () => cdn.fail(address),
      );
    }
  }
  page.after(1500, probe);
  return cdn;
}

function resolved(address: string): string {
  try {
    return new URL(address, document.baseURI).href;
  } catch {
    return address;
  }
}

function readDownRecord(): Record<string, unknown> {
  try {
    return JSON.parse(page.stored(DOWN_KEY) ?? "{}") ?? {};
  } catch {
    return {};
  }
}

function fetchTo(address: string, ms?: number, options?: RequestInit): Promise<Response> {
  const abort = new AbortController();
  const timer = page.after(ms || PATIENCE, () => abort.abort());
  options?.signal?.addEventListener("abort", () => abort.abort());
  return fetch(address, { ...options, signal: abort.signal }).finally(() => page.stop(timer));
}

/** Images that switched host once; a second failure is final. */
const switched = new WeakSet<HTMLImageElement>();

function tryOtherHost(image: HTMLImageElement): void {
  if (switched.has(image)) return;
  const other = G.altUrl(image.currentSrc || image.src);
  if (!other) return;
  switched.add(image);
  image.src = other;
}

export function setupAssetHosts(): void {
  const config = page.globals.GLW_ASSETS;
  G.assetsRemote = Boolean(config?.base);
  G.CDN = config?.base ? createCdn({ ...config, base: config.base }) : null;

  G.asset = (path, pack) => {
    if (!G.CDN || !config) return `assets/${path}`;
    const folder = topFolder(path);
    const version = config.vers?.[folder] ?? config.ver;
    return versioned(G.CDN.pick(folder, pack) + path, version);
  };

  G.altUrl = (address) => {
    if (!G.CDN || typeof address !== "string") return null;
    G.CDN.fail(address);
    return G.CDN.next(address);
  };

  G.fetchTo = fetchTo;

  G.imgFallback = (image) => {
    if (!switched.has(image)) image.addEventListener("error", () => tryOtherHost(image));
    return image;
  };
  page.listen("error", (event) => event.target instanceof HTMLImageElement && tryOtherHost(event.target), {
    capture: true,
  });
}
