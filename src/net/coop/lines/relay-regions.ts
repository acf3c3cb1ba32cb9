/** Which server holds which room: the regions' addresses, how far away they are, and rooms hosted by a server itself. */
import { page } from "../../../core/page";
import { extend, G } from "../../../namespace";
import type { RegionKey, Relay } from "./relay";

/** Milliseconds; null for a region that does not answer. */
export type Latencies = Partial<Record<RegionKey, number | null>>;

export interface RelayRegions {
  /** The server that holds the room with that code, whose first letter may name a region. */
  urlFor(code: string): string;
  regionOf(code: string): RegionKey | null;
  /** The letter with which the codes of a region begin; empty where there is nothing to choose. */
  codeLetter(region: string): string;
  regionName(region: string | null): string;
  /** `force`: though the last measure is fresh. */
  measure(force?: boolean): Promise<Latencies>;
  latency(): Latencies | null;
  /** The region for new rooms: the player's choice, or the nearest. Null when nobody answers. */
  pick(): Promise<RegionKey | null>;
  /** The code of a new room that a server hosts, or null. */
  dedicatedCreate(): Promise<string | null>;
  /** Whether the server answers: that of a room, or the usual one. */
  probe(timeout?: number, code?: string): Promise<boolean>;
}

declare module "./relay" {
  interface Relay extends RelayRegions {}
}

/** Milliseconds. */
const PROBE = { timeout: 2500, fresh: 10_000 };
const MEASURE = { first: 3000, again: 1800, fresh: 90_000 };
const DEDICATED = { timeout: 9000, others: 2, near: 230 };

interface Health {
  ok: boolean;
  ms: number;
}

const isRegion = (key: string): key is RegionKey => Object.hasOwn(G.Relay.info, key);

const ask = (address: string, timeout: number): Promise<Response> =>
  fetch(address, { cache: "no-store", signal: AbortSignal.timeout(timeout) });

async function checkHealth(url: string, timeout: number): Promise<Health> {
  const asked = page.now();
  try {
    const answer = await ask(`${url.replace(/\/$/, "")}/health`, timeout);
    const { ok } = await answer.json();
    return { ok: answer.ok && ok === true, ms: page.now() - asked };
  } catch {
    return { ok: false, ms: 0 };
  }
}

/** The best of three; who misses the first is not there. */
async function measureRegion(url: string, bias: number): Promise<number | null> {
  const first = await checkHealth(url, MEASURE.first);
  if (!first.ok) return null;
  const times = [first.ms];
  for (let i = 0; i < 2; i++) {
    const again = await checkHealth(url, MEASURE.again);
    if (again.ok) times.push(again.ms);
  }
  return Math.max(1, Math.round(Math.min(...times) + bias));
}

async function createDedicated(url: string): Promise<string | null> {
  try {
    const version = encodeURIComponent(page.globals.GLW_BUILD ?? "");
    const answer = await ask(`${url.replace(/\/+$/, "")}/dedicated/create?v=${version}`, DEDICATED.timeout);
    const { ok, code } = await answer.json();
    return ok === true && /^[A-Z0-9]{5}$/.test(code) ? code : null;
  } catch {
    return null;
  }
}

/** "a=1,b=2" in pairs. */
function pairs(list: string, sign: string): [key: string, value: string][] {
  return list
    .split(",")
    .map((item): [string, string] => {
      const at = item.indexOf(sign);
      return at > 0 ? [item.slice(0, at).trim(), item.slice(at + 1).trim()] : ["", ""];
    })
    .filter(([key]) => key);
}

/** The page's configuration, or what the address says while developing. */
function configuredUrls(): Map<RegionKey, string> {
  const { coopregs, coopsrv } = G.query;
  const given = coopregs ? pairs(coopregs, "=") : coopsrv ? [] : Object.entries(page.globals.GLW_COOP_REGIONS ?? {});
  const usable = given.filter(
    (pair): pair is [RegionKey, string] => isRegion(pair[0]) && /^https?:\/\//i.test(pair[1] ?? ""),
  );
  return new Map(usable);
}

export function setupRelayRegions(): void {
  const { Relay } = G;
  const urls = configuredUrls();
  const biases = new Map(pairs(G.query.regsim ?? "", ":").map(([key, ms]) => [key, Number(ms) || 0]));
  Relay.regions = [...urls.keys()];
  Relay.url = G.query.coopsrv || page.globals.GLW_COOP_URL || "";
  const usual = Relay.regions.find((key) => urls.get(key) === Relay.url);
  Relay.region = usual ?? (urls.has("eu") ? "eu" : (Relay.regions[0] ?? null));

  const healths = new Map<string, Promise<Health & { at: number }>>();
  let latencies: Latencies | null = null;
  let measuredAt = 0;
  let measuring: Promise<Latencies> | null = null;

  const named = (code: string) => Relay.regions.find((key) => Relay.info[key].letter === code[0]);
  const usualUrl = () => Relay.url || (Relay.region && urls.get(Relay.region)) || "";

  async function measureAll(): Promise<Latencies> {
    const measured = await Promise.all(
      [...urls].map(async ([key, url]) => [key, await measureRegion(url, biases.get(key) ?? 0)]),
    );
    latencies = Object.fromEntries(measured);
    measuredAt = page.now();
    return latencies as Latencies; // set two lines above
  }

  /** Where a server may host a room: here first, then, unless the player chose, where it is nearly as near. */
  function dedicatedUrls(): [region: RegionKey | null, url: string][] {
    const here: [RegionKey | null, string] = [Relay.region, (Relay.region && urls.get(Relay.region)) || Relay.url];
    const chosen = G.Settings.coopRegion && G.Settings.coopRegion !== "auto";
    if (!Relay.multi() || chosen) return [here];
    const far = (key: RegionKey) => latencies?.[key] ?? Number.POSITIVE_INFINITY;
    const others = Relay.regions
      .filter((key) => key !== Relay.region && far(key) < DEDICATED.near)
      .sort((a, b) => far(a) - far(b))
      .slice(0, DEDICATED.others);
    return [here, ...others.map((key): [RegionKey, string] => [key, urls.get(key) ?? ""])];
  }

  extend<Relay, RelayRegions>(Relay, {
    urlFor(code) {
      const region = named(code);
      return (region && urls.get(region)) || usualUrl();
    },

    regionOf(code) {
      return named(code) ?? this.region;
    },

    codeLetter(region) {
      return this.multi() && isRegion(region) ? this.info[region].letter : "";
    },

    regionName(region) {
      return region && isRegion(region) ? this.info[region].name : (region ?? "");
    },

    async measure(force = false) {
      if (!urls.size) return {};
      if (!force && latencies && page.now() - measuredAt < MEASURE.fresh) return latencies;
      measuring ??= measureAll().finally(() => {
        measuring = null;
      });
      return measuring;
    },

    latency: () => latencies,

    async pick() {
      if (!urls.size) return this.region;
      const measured = await this.measure();
      const { coopRegion } = G.Settings;
      const answering = this.regions.filter((key) => measured[key] != null);
      const nearest = answering.sort((a, b) => Number(measured[a]) - Number(measured[b]))[0];
      const picked = answering.find((key) => key === coopRegion) ?? nearest ?? null;
      if (picked) this.region = picked;
      return picked;
    },

    async dedicatedCreate() {
      for (const [region, url] of dedicatedUrls()) {
        const code = url && (await createDedicated(url));
        if (!code) continue;
        this.region = region;
        return code;
      }
      return null;
    },

    async probe(timeout = PROBE.timeout, code) {
      const url = code ? this.urlFor(code) : usualUrl();
      if (!url) return false;
      const known = await healths.get(url);
      if (known && page.now() - known.at < PROBE.fresh) return known.ok;
      const asked = checkHealth(url, timeout).then((health) => ({ ...health, at: page.now() }));
      healths.set(url, asked);
      return (await asked).ok;
    },
  });
}
