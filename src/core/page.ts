/**
 * What rules and set-ups need of a browser. Until the page is there, small stand-ins answer:
 * surfaces without a context, images that never load, keys stored in memory.
 */
import type { AssetHosts } from "./packs/asset-hosts";

/** The page's own globals: its configuration, and the data scripts that ran before the game's. */
export interface PageGlobals {
  GLW_BUILD?: string;
  GLW_VERSION?: string;
  GLW_FILEV?: Record<string, string>;
  GLW_LANGS?: string[];
  GLW_ASSETS?: AssetHosts;
  GLW_COOP_URL?: string;
  GLW_COOP_REGIONS?: Partial<Record<"eu" | "use" | "usw" | "ap", string>>;
  GLW_ICE?: unknown[];
  /** Where players' reports go when no hosted backend takes them: an address for mail, or of a page. */
  GLW_REPORTS?: string;
}

export interface Page {
  /** Whether a document is there to be drawn on. */
  live: boolean;
  globals: PageGlobals;
  /** The address's query, with its question mark. */
  search: string;
  userAgent: string;
  /** The language that the player wishes for; empty when unknown. */
  language(): string;
  online(): boolean;
  hidden(): boolean;
  /** An off-screen surface. Its `getContext` may answer null. */
  surface(width: number, height: number): HTMLCanvasElement;
  image(): HTMLImageElement;
  /** The browser refuses its store from the start, so `store` keeps everything in memory and it ends with the page. */
  forgetful: boolean;
  /** The device's own small store; both throw nothing. */
  stored(key: string): string | null;
  /** Answers whether the store took it. */
  store(key: string, text: string | null): boolean;
  storedKeys(): string[];
  /** Monotonic milliseconds. */
  now(): number;
  /** Milliseconds since the epoch. */
  time(): number;
  after(ms: number, run: () => void): number;
  every(ms: number, run: () => void): number;
  /** Ends an `after` or an `every`. */
  stop(timer: number): void;
  /** Listens on the window, where events of the document arrive too. */
  listen(event: string, run: (event: Event) => void, options?: AddEventListenerOptions): void;
}

/** Apple's browsers have rules of their own, for sound and for what a site may keep. */
export const isApple = (): boolean => page.live && navigator.vendor.startsWith("Apple");

const keys = new Map<string, string>();

/** `startGame()` steps by hand, so nothing here may run by itself or keep the process alive. */
export const page: Page = {
  live: false,
  globals: {},
  search: "",
  userAgent: "",
  language: () => "",
  online: () => false,
  hidden: () => false,
  surface: (width, height) => ({ width, height, getContext: () => null }) as unknown as HTMLCanvasElement, // all that a caller without a context touches
  image: () => ({ complete: false, naturalWidth: 0, width: 0, height: 0 }) as unknown as HTMLImageElement, // never loads
  forgetful: false,
  stored: (key) => keys.get(key) ?? null,
  store(key, text) {
    if (text === null) keys.delete(key);
    else keys.set(key, text);
    return true;
  },
  storedKeys: () => [...keys.keys()],
  now: () => performance.now(),
  time: () => Date.now(),
  after: () => 0,
  every: () => 0,
  stop() {},
  listen() {},
};
