/** Asks every service that the game needs how it is, from the browser of whoever looks at the panel. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { adminCall } from "../calls";
import { demoRegion } from "../demo";
import type { SystemStatus } from "../records";
import { coopServers } from "../regions";

export interface HealthProbe<Value> {
  /** Null when it failed. */
  v: Value | null;
  /** Whole milliseconds until the answer, or the failure. */
  ms: number;
  /** Why it failed. */
  err: string;
}

/** What a region's server says of itself. */
export interface RelayHealth {
  status: string;
  /** Its processes: configured, and alive. */
  workers: number;
  alive: number;
  lagMs: number;
  rssMb: number;
  sockets: number;
  topics: number;
  /** Seconds. */
  uptime: number;
  restarts: number;
  hangKills: number;
  /** Measured here. */
  _ping: number;
}

export interface SystemProbes {
  at: number;
  api: HealthProbe<SystemStatus>;
  /** The version that is published. */
  web: HealthProbe<string>;
  cdn: HealthProbe<true>;
  coops: { id: string; r: HealthProbe<RelayHealth> }[];
}

const PATIENCE = { web: 6000, cdn: 8000, region: 6000 };
const LONGEST_VERSION = 40;

async function probe<Value>(ask: () => Promise<Value>): Promise<HealthProbe<Value>> {
  const begun = page.now();
  const ms = () => Math.round(page.now() - begun);
  try {
    const v = await ask();
    return { v, ms: ms(), err: "" };
  } catch (error) {
    return { v: null, ms: ms(), err: (error as Partial<Error>)?.message || "error" };
  }
}

const request = (address: string, patience: number, method = "GET"): Promise<Response> =>
  fetch(address, { method, cache: "no-store", signal: AbortSignal.timeout(patience) });

function demand({ ok, status }: Response): void {
  if (!ok) throw new Error(`HTTP ${status}`);
}

async function publishedVersion(): Promise<string> {
  const answer = await request(`version.txt?_=${page.time()}`, PATIENCE.web);
  demand(answer);
  const text = (await answer.text()).trim();
  if (text.startsWith("<")) throw new Error("HTTP 404"); // some servers send the page for whatever they don't have
  return text.slice(0, LONGEST_VERSION);
}

async function checkAssets(): Promise<true> {
  const address = G.asset("thumbs/ardel.json");
  demand(await request(`${address}${address.includes("?") ? "&" : "?"}_=${page.time()}`, PATIENCE.cdn, "HEAD"));
  return true;
}

async function regionHealth(url: string): Promise<RelayHealth> {
  const ask = async (): Promise<RelayHealth> => {
    const answer = await request(`${url}/health`, PATIENCE.region);
    return answer.json().catch(() => {
      throw new Error(`HTTP ${answer.status}`);
    });
  };
  await ask(); // opens the connection, whose time is not the server's
  const begun = page.now();
  const health = await ask();
  return { ...health, _ping: Math.round(page.now() - begun) };
}

function regionProbes(): Promise<SystemProbes["coops"]> {
  const servers = coopServers();
  const isDemo = G.Account.isMock && !servers.length;
  const regions = isDemo
    ? ["eu", "use"].map((id) => ({ id, ask: () => demoRegion(id) }))
    : servers.map(({ id, url }) => ({ id, ask: () => regionHealth(url) }));
  return Promise.all(regions.map(async ({ id, ask }) => ({ id, r: await probe(ask) })));
}

export async function measureAll(): Promise<SystemProbes> {
  const [api, web, cdn, coops] = await Promise.all([
    probe(() => adminCall("system")),
    probe(publishedVersion),
    probe(checkAssets),
    regionProbes(),
  ]);
  return { at: page.time(), api, web, cdn, coops };
}
