/** The browser behind `page`. Its functions are looked up at each call, since tests replace them. */
import type { Page, PageGlobals } from "../page";

const PROBE = "gloomwell.probe";

/** As in embedded frames and some private windows. A store that holds something is only full. */
function refusesStorage(): boolean {
  // A full store throws on this write as well, so a failure here does not settle the question yet.
  try {
    localStorage.setItem(PROBE, "1");
    localStorage.removeItem(PROBE);
    return false;
  } catch {
    try {
      // Even reading the length throws where access is denied. With entries present the answer is
      // false: what was saved stays readable, and `store` reports the writes that fail.
      return localStorage.length === 0;
    } catch {
      return true;
    }
  }
}

export function browserPage(): Page {
  // Decided once, since changing over later would split the keys between two stores. What goes
  // into `memory` is gone with the next page load.
  const forgetful = refusesStorage();
  const memory = new Map<string, string>();
  return {
    forgetful,
    live: true,
    globals: window as unknown as PageGlobals, // the page's scripts leave their globals there
    search: location.search,
    userAgent: navigator.userAgent,
    language: () => navigator.language,
    // Only a plain false counts as offline.
    online: () => navigator.onLine !== false,
    hidden: () => document.hidden,
    surface(width, height) {
      const surface = document.createElement("canvas");
      surface.width = width;
      surface.height = height;
      return surface;
    },
    image: () => new Image(),
    stored(key) {
      if (forgetful) return memory.get(key) ?? null;
      try {
        return localStorage.getItem(key);
      } catch {
        return null;
      }
    },
    // Null deletes the key. False means that the text was not kept, for instance because the quota
    // is used up; no exception gets out.
    store(key, text) {
      if (forgetful) {
        if (text === null) memory.delete(key);
        else memory.set(key, text);
        return true;
      }
      try {
        if (text === null) localStorage.removeItem(key);
        else localStorage.setItem(key, text);
        return true;
      } catch {
        return false;
      }
    },
    storedKeys() {
      if (forgetful) return [...memory.keys()];
      try {
        return Object.keys(localStorage);
      } catch {
        return [];
      }
    },
    now: () => performance.now(),
    time: () => Date.now(),
    after: (ms, run) => window.setTimeout(run, ms),
    every: (ms, run) => window.setInterval(run, ms),
    // Ends what `every` started too, because browsers number timeouts and intervals from one
    // shared list.
    stop: (timer) => window.clearTimeout(timer),
    listen: (event, run, options) => window.addEventListener(event, run, options),
  };
}
