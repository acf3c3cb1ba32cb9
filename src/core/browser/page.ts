/** The browser behind `page`. Its functions are looked up at each call, since tests replace them. */
import type { Page, PageGlobals } from "../page";

export function browserPage(): Page {
  return {
    live: true,
    globals: window as unknown as PageGlobals, // the page's scripts leave their globals there
    search: location.search,
    userAgent: navigator.userAgent,
    language: () => navigator.language,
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
      try {
        return localStorage.getItem(key);
      } catch {
        return null;
      }
    },
    store(key, text) {
      try {
        if (text === null) localStorage.removeItem(key);
        else localStorage.setItem(key, text);
        return true;
      } catch {
        return false;
      }
    },
    storedKeys() {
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
    stop: (timer) => window.clearTimeout(timer),
    listen: (event, run, options) => window.addEventListener(event, run, options),
  };
}
