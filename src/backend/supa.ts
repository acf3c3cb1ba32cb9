/** The hosted backend's one client, when the page brought its library. */
import { page } from "../core/page";
import { G } from "../namespace";

export interface BackendClient {
  rpc(name: string, args?: object): PromiseLike<{ data: unknown; error: unknown }>;
}

interface BackendLibrary {
  createClient(url: string, key: string, options: object): BackendClient;
}

declare module "../namespace" {
  interface Namespace {
    Supa: { URL: string; KEY: string; client: BackendClient | null; readonly online: boolean };
  }
}

declare module "../core/page" {
  interface PageGlobals {
    supabase?: BackendLibrary;
  }
}

const OPTIONS = {
  auth: { persistSession: true, autoRefreshToken: true, storageKey: "gloomwell.auth" },
  realtime: { params: { eventsPerSecond: 40 } },
};

export function setupSupa(): void {
  const URL = import.meta.env?.VITE_BACKEND_URL ?? "";
  const KEY = import.meta.env?.VITE_BACKEND_KEY ?? "";
  let client: BackendClient | null = null;
  try {
    client = page.globals.supabase?.createClient(URL, KEY, OPTIONS) ?? null;
  } catch (error) {
    console.warn("Supabase no disponible:", error);
  }
  G.Supa = {
    URL,
    KEY,
    client,
    get online() {
      return client !== null && page.online();
    },
  };
}
