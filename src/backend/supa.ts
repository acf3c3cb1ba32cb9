/** The hosted backend, on pages whose configuration names one. Its client library is loaded there alone. */
import { page } from "../core/page";
import { G } from "../namespace";
import type { BackendClient } from "./client";

declare module "../namespace" {
  interface Namespace {
    Supa: {
      /** Empty where none is configured. */
      URL: string;
      KEY: string;
      client: BackendClient | null;
      readonly online: boolean;
      /** Answers the client once its library is there; null without one. */
      load(): Promise<BackendClient | null>;
    };
  }
}

const storage = {
  getItem: (key: string) => page.stored(key),
  setItem: (key: string, text: string) => void page.store(key, text),
  removeItem: (key: string) => void page.store(key, null),
};

/**
 * The client forgets a session whose renewal fails, unless the server is in trouble: a crowd at its door, or a gateway's
 * page in its place, must look like that.
 */
async function patientFetch(...request: Parameters<typeof fetch>): Promise<Response> {
  const answer = await fetch(...request);
  const isRenewal = String(request[0]).includes("grant_type=refresh_token");
  const isClear = answer.status !== 429 && answer.headers.get("content-type")?.includes("json");
  return isRenewal && !isClear ? new Response(null, { status: 503 }) : answer;
}

const OPTIONS = {
  auth: { persistSession: true, autoRefreshToken: true, storageKey: "gloomwell.auth", storage },
  global: { fetch: patientFetch },
  realtime: { params: { eventsPerSecond: 40 } },
};

async function connect(url: string, key: string): Promise<BackendClient | null> {
  if (!url) return null;
  try {
    const { createClient } = await import("@supabase/supabase-js");
    return createClient(url, key, OPTIONS) as unknown as BackendClient; // its own types are far wider
  } catch (error) {
    console.warn("Supabase no disponible:", error);
    return null;
  }
}

export function setupSupa(): void {
  const URL = import.meta.env?.VITE_BACKEND_URL ?? "";
  const KEY = import.meta.env?.VITE_BACKEND_KEY ?? "";
  let loading: Promise<BackendClient | null> | undefined;
  G.Supa = {
    URL,
    KEY,
    client: null,
    get online() {
      return this.client !== null && page.online();
    },
    load() {
      loading ??= connect(URL, KEY).then((client) => (this.client = client));
      return loading;
    },
  };
}
