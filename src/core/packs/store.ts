/** Packs that the browser keeps from visit to visit, by path and version. */
import { type Pack, readPack } from "./files";

const CACHE = "glw-packs";
/** Names packs whatever host they came from; nobody ever fetches it. */
const ORIGIN = "https://packs.invalid/";

async function openCache(): Promise<Cache | null> {
  try {
    return await globalThis.caches.open(CACHE);
  } catch {
    return null; // insecure pages have none
  }
}

/** The pack, if it is kept. A damaged pack is thrown away, or it would be found again on every visit. */
export async function keptPack(name: string): Promise<Pack | null> {
  const cache = await openCache();
  try {
    const kept = await cache?.match(ORIGIN + name);
    if (!kept) return null;
    return readPack(await kept.arrayBuffer());
  } catch {
    await cache?.delete(ORIGIN + name).catch(() => false);
    return null;
  }
}

export async function keepPack(name: string, bytes: ArrayBuffer): Promise<void> {
  const headers = { "Content-Type": "application/octet-stream" };
  const cache = await openCache();
  cache?.put(ORIGIN + name, new Response(bytes, { headers })).catch(() => {}); // a full store costs the next visit time
}

/** Throws away what an older release left. */
export async function sweepPacks(version: string): Promise<void> {
  try {
    const cache = await openCache();
    for (const request of (await cache?.keys()) ?? []) {
      const current = request.url.startsWith(ORIGIN) && new URL(request.url).searchParams.get("p") === version;
      if (!current) await cache?.delete(request);
    }
  } catch {
    // The next visit sweeps again.
  }
}
