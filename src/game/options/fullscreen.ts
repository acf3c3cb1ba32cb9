/** Fullscreen, under both names that browsers have for it, and its memory: whoever closed the page in it gets it back. */
import { page } from "../../core/page";
import { G } from "../../namespace";

export interface Fullscreen {
  canFullscreen(): boolean;
  isFullscreen(): boolean;
  toggleFullscreen(): void;
}

declare module "../../namespace" {
  interface Namespace extends Fullscreen {}
}

const STORE_KEY = "gloomwell.fullscreen";
/** These two leave fullscreen, so they don't ask for it. */
const LEAVING_KEYS = new Set(["Escape", "F11"]);

/** The names of older browsers. */
interface OldDocument extends Document {
  webkitFullscreenElement?: Element | null;
  webkitFullscreenEnabled?: boolean;
  webkitExitFullscreen?(): void;
}
interface OldElement extends HTMLElement {
  webkitRequestFullscreen?(): void;
}

const fullscreen: Fullscreen = {
  canFullscreen() {
    if (!page.live) return false;
    const { fullscreenEnabled, webkitFullscreenEnabled } = document as OldDocument;
    return Boolean(fullscreenEnabled || webkitFullscreenEnabled);
  },

  isFullscreen() {
    if (!page.live) return false;
    const { fullscreenElement, webkitFullscreenElement } = document as OldDocument;
    return Boolean(fullscreenElement || webkitFullscreenElement);
  },

  toggleFullscreen() {
    if (!page.live) return;
    const old = document as OldDocument;
    const root = document.documentElement as OldElement;
    const leaves = fullscreen.isFullscreen();
    const standard = leaves ? document.exitFullscreen : root.requestFullscreen;
    const former = leaves ? old.webkitExitFullscreen : root.webkitRequestFullscreen;
    try {
      const done: unknown = (standard ?? former)?.call(leaves ? document : root);
      if (done instanceof Promise) done.catch(() => {}); // browsers refuse it without a click or key before
    } catch {}
  },
};

/** Leaving because the page closes is no choice. */
function rememberChoice(): void {
  let closing = false;
  for (const event of ["pagehide", "beforeunload"]) page.listen(event, () => void (closing = true));
  for (const event of ["fullscreenchange", "webkitfullscreenchange"]) {
    page.listen(event, () => {
      if (!closing) page.store(STORE_KEY, fullscreen.isFullscreen() ? "1" : "0");
    });
  }
}

/** Browsers grant it only upon a click or a key. */
function returnAtFirstInput(): void {
  const inputs = ["pointerup", "keydown"];
  const enter = (event: Event): void => {
    if (event instanceof KeyboardEvent && LEAVING_KEYS.has(event.key)) return;
    for (const name of inputs) window.removeEventListener(name, enter, { capture: true });
    if (!fullscreen.isFullscreen()) fullscreen.toggleFullscreen();
  };
  for (const name of inputs) window.addEventListener(name, enter, { capture: true });
}

export function setupFullscreen(): void {
  Object.assign(G, fullscreen);
  rememberChoice();
  if (page.live && page.stored(STORE_KEY) === "1") returnAtFirstInput();
}
