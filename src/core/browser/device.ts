/** What kind of device this is: phone or not, its display cut-outs, and whether it wants controls on the screen. */
import { G } from "../../namespace";
import { page } from "../page";

export interface Insets {
  l: number;
  r: number;
  t: number;
  b: number;
}

/**
 * The plain flags are worked out once at setup; the methods answer from state that `setupDevice`
 * keeps and refreshes.
 */
export interface Device {
  /** A phone or tablet. */
  is: boolean;
  /**
   * Also true for a tablet that calls itself a Macintosh but has more than one touch point.
   */
  iOS: boolean;
  standalone: boolean;
  touchPts: boolean;
  /** Safe-area insets in window pixels. */
  safe(): Insets;
  portrait(): boolean;
  /** Input tells of hardware: "key" for an arrow key on a phone, nothing for a gamepad. */
  hwUsed(kind?: "key"): void;
  /** Whether controls on the screen are wanted. */
  touchUi(): boolean;
  /**
   * Also true once an arrow key has been reported, even if no gamepad was ever connected.
   */
  padSeen(): boolean;
  /** Window pixels in stage units. */
  css2l(length: number): number;
  init(): void;
}

declare module "../../namespace" {
  interface Namespace {
    Mobile: Device;
  }
}

const NONE: Insets = { l: 0, r: 0, t: 0, b: 0 };
const ROTATE_STYLE = `
.is-mobile, .is-mobile * { -webkit-touch-callout: none; -webkit-tap-highlight-color: transparent; }
.is-mobile *:not(input):not(textarea) { -webkit-user-select: none; user-select: none; }
.is-mobile button { touch-action: manipulation; }
#rotate-ui { position: fixed; inset: 0; z-index: 100000; display: none; touch-action: none; background: #07060c;
  color: #fff; font-family: 'Press Start 2P', monospace; text-align: center; }
#rotate-ui.on { display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 24px; }
#rotate-ui i { width: 52px; height: 88px; border: 5px solid #ffd23c; border-radius: 10px; animation: turn 2.4s infinite; }
#rotate-ui h1 { font-size: 16px; margin: 0; color: #ffd23c; }
#rotate-ui p { font-size: 10px; margin: 0; line-height: 1.8; }
@keyframes turn { 0%, 20% { transform: none; } 50%, 75% { transform: rotate(-90deg); } 100% { transform: none; } }`;

function padConnected(): boolean {
  try {
    // The list can hold null for empty slots, and the call itself can fail where the browser lacks
    // or forbids it; both count as no gamepad.
    return [...navigator.getGamepads()].some((pad) => pad?.connected);
  } catch {
    return false;
  }
}

function media(query: string): boolean {
  return typeof matchMedia === "function" && matchMedia(query).matches;
}

/** The facts that hold for the page's life. */
function facts(): Pick<Device, "is" | "iOS" | "standalone" | "touchPts"> {
  // Without a live page there is no browser to ask, so the query alone decides.
  if (!page.live) return { is: G.query.mobile === "1", iOS: false, standalone: false, touchPts: false };
  const agent = page.userAgent;
  const points = navigator.maxTouchPoints ?? 0;
  // A tablet may call itself a desktop; its touch points give it away.
  const disguised = agent.includes("Macintosh") && points > 1;
  const handheld = disguised || /android|iphone|ipad|ipod|mobile|silk|kindle/i.test(agent);
  const touchPts = points >= 1 || "ontouchstart" in window;
  // The query can force the answer either way. Otherwise touch points are not enough: a laptop
  // with a touch screen and a mouse has them, but neither a handheld's name nor a coarse main
  // pointer, so it stays a desktop.
  return {
    touchPts,
    is: G.query.mobile === "1" || (G.query.mobile !== "0" && touchPts && (handheld || media("(pointer: coarse)"))),
    iOS: disguised || /iphone|ipad|ipod/i.test(agent),
    standalone:
      media("(display-mode: standalone), (display-mode: fullscreen)") ||
      (navigator as { standalone?: boolean }).standalone === true, // an older flag of home-screen apps
  };
}

export function setupDevice(): void {
  let pad = false;
  // Goes from false to true once and never back, unlike `pad`, which follows what is connected.
  let hardwareKey = false;
  let insets = NONE;
  let measuredFor = "";
  let probe: HTMLElement | null = null;
  let rotateScreen: HTMLElement | null = null;

  /** The options swap a tab when controls on the screen come or go. */
  const notify = () => G.game?.optSyncTabs();

  // `pad` is set before the notice goes out, so a `touchUi` call made in answer to it finds
  // nothing changed and doesn't notify again.
  function poll(): void {
    const now = page.live && padConnected();
    if (now === pad) return;
    pad = now;
    notify();
  }

  // Scripts can't read the `env()` insets directly, so a hidden element takes them as padding and
  // its computed style gives them back in pixels. The element is made once and kept.
  function measureInsets(): Insets {
    if (!probe) {
      probe = document.createElement("div");
      probe.style.cssText =
        "position:fixed;width:0;height:0;visibility:hidden;pointer-events:none;padding:env(safe-area-inset-top)" +
        " env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)";
      document.body.append(probe);
    }
    const style = getComputedStyle(probe);
    // "47px" gives 47; text without a number gives NaN, which becomes 0.
    const side = (text: string) => Math.max(0, Number.parseFloat(text) || 0);
    return {
      l: side(style.paddingLeft),
      r: side(style.paddingRight),
      t: side(style.paddingTop),
      b: side(style.paddingBottom),
    };
  }

  function makeRotateScreen(): HTMLElement {
    const style = document.createElement("style");
    style.id = "mobile-style";
    style.textContent = ROTATE_STYLE;
    const screen = document.createElement("div");
    screen.id = "rotate-ui";
    screen.setAttribute("role", "alert");
    screen.innerHTML = "<i></i><h1>Gira el dispositivo</h1><p>Gloomwell se juega en horizontal.</p>";
    document.body.append(style, screen);
    return screen;
  }

  // Acts just when the answer differs from what the screen shows, so a stream of resize events
  // pauses the game once per turn to portrait. Turning back hides the screen but doesn't resume
  // the game.
  function checkRotation(): void {
    if (!document.body) return;
    rotateScreen ??= makeRotateScreen();
    const portrait = G.Mobile.portrait();
    if (rotateScreen.classList.contains("on") === portrait) return;
    rotateScreen.classList.toggle("on", portrait);
    if (portrait) G.game?.autoPause();
  }

  async function lockLandscape(): Promise<void> {
    // The fullscreen events fire on leaving too, when there is nothing to lock.
    if (!G.isFullscreen()) return;
    try {
      // Not every browser has the lock, and those that have it may refuse.
      await (screen.orientation as unknown as { lock(way: string): Promise<void> }).lock("landscape");
    } catch {}
  }

  G.Mobile = {
    ...facts(),

    safe() {
      if (!page.live || !document.body) return NONE;
      // Measuring makes the browser work out styles, so the result is kept until the window's size
      // changes. Turning a phone from 390×844 to 844×390 changes the key and measures again.
      const size = `${innerWidth}×${innerHeight}`;
      if (measuredFor !== size) {
        insets = measureInsets();
        measuredFor = size;
      }
      return insets;
    },

    // The margin keeps an almost square window from counting as portrait: at 800 wide, it takes
    // more than 840 in height.
    portrait: () => innerHeight > innerWidth * 1.05,

    hwUsed(kind) {
      // Anything but a key is a hint to look at the gamepads again.
      if (kind !== "key") return poll();
      if (hardwareKey) return;
      hardwareKey = true;
      notify();
    },

    // The player's own setting comes before what the hardware suggests; without one, a gamepad or
    // a reported key hides the controls. A device that isn't a phone or tablet gets none, whatever
    // the setting.
    touchUi() {
      if (!G.Mobile.is) return false;
      const wish = G.Settings.touchUi;
      if (wish === "on" || wish === "off") return wish === "on";
      poll();
      return !pad && !hardwareKey;
    },

    padSeen: () => pad || hardwareKey,
    // At a view scale of 2, 100 window pixels are 50 units. Before there is a view, or at scale 0,
    // it divides by 1.
    css2l: (length) => length / (G.view?.s || 1),

    init() {
      if (!G.Mobile.is) return;
      document.documentElement.classList.add("is-mobile");
      checkRotation();
      page.listen("resize", checkRotation);
      // The event can arrive before the window has its new width and height, so the check waits a
      // moment.
      page.listen("orientationchange", () => page.after(120, checkRotation));
      for (const event of ["fullscreenchange", "webkitfullscreenchange"])
        page.listen(event, lockLandscape, { capture: true });
    },
  };

  page.store("gloomwell.padseen", null);
  page.listen("gamepadconnected", poll);
  page.listen("gamepaddisconnected", poll);
  if (!page.live) return;
  // `init` puts elements into the body, so it waits for the document if the script runs before
  // there is one.
  if (document.body) G.Mobile.init();
  else document.addEventListener("DOMContentLoaded", () => G.Mobile.init());
}
