/** One try to fetch a sound from the asset hosts, whose records learn how it went. */
import { G } from "../../namespace";

export interface Answer {
  status: number;
  /** None unless the answer is a success. */
  body: ArrayBuffer | null;
}

/**
 * From the second try on another host is asked, if there is one. `patience` is how many milliseconds an answer may take to
 * begin. Rejects when no host could be reached, and when the caller's signal gives the download up.
 */
export async function fetchAsset(
  path: string,
  attempt: number,
  patience?: number,
  signal?: AbortSignal,
): Promise<Answer> {
  const first = G.asset(path);
  const address = (attempt > 1 && G.CDN?.next(first)) || first;
  try {
    const response = await G.fetchTo(address, patience, { signal });
    const body = response.ok ? await response.arrayBuffer() : null;
    // A missing file says nothing against its host.
    if (body) G.CDN?.ok(address);
    else if (response.status >= 500) G.CDN?.fail(address);
    return { status: response.status, body };
  } catch (error) {
    if (!signal?.aborted) G.CDN?.fail(address);
    throw error;
  }
}
