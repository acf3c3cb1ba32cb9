/** Tells when a newer version of the game is out, and offers to load it. In a run it leaves again after ten seconds. */
import sheet from "../../../styles/overlays/version-notice.css?inline";
import { makeCard } from "../../core/browser/cards";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { withTimeout } from "../calls";
import { addSheet } from "../overlay/frame";

export interface UpdateModule {
  /** Whether another version than this page's is out. Never rejects. */
  check(): Promise<boolean>;
  show(version: string): void;
  hide(): void;
  /** Puts it where it covers nothing that matters. */
  place(): void;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Update?: UpdateModule;
  }
}

/**
 * Guards against a server that answers with a whole page instead of the file: anything with spaces
 * or tags, or outside 6 to 40 characters, is no version.
 */
const VERSION = /^[\w.-]{6,40}$/;
const FIRST_CHECK = 30_000;
const CHECK_EVERY = 180_000;
const TICK = 100;
const RUN_TIME = 10_000;
const RUN_STATES = new Set(["play", "pause", "inventory"]);
/** The stage's row at which it stands in a run: below the hearts. */
const RUN_ROW = 128;
/**
 * The least distance in pixels from the upper edge of the menu's space, for when the notice hardly
 * fits.
 */
const MARGIN = 8;

const MARKUP = `
  <i class="up-bar"></i><span class="up-count">10 s</span>
  <h2><b aria-hidden="true">↻</b>Nueva versión disponible</h2><p></p>
  <div><button type="button" class="up-now">Actualizar</button><button type="button" class="up-later">Luego</button></div>`;

/**
 * Null stands for every case without news: no build name, a local file, a failed request, an
 * unusable text or the version already running. Nothing is thrown, which lets check keep its
 * promise.
 */
async function deployedVersion(): Promise<string | null> {
  if (!page.globals.GLW_BUILD || location.protocol === "file:") return null;
  try {
    // The changing query and no-store together keep an older cached copy from answering.
    const answer = await fetch(`version.txt?t=${page.time()}`, { cache: "no-store" });
    const version = answer.ok ? (await answer.text()).trim() : "";
    // Versions are only compared for being different, not for which is newer.
    return VERSION.test(version) && version !== page.globals.GLW_BUILD ? version : null;
  } catch {
    return null;
  }
}

/** Seconds that a saved run has to arrive. */
const SAVING_TIME = 3;

/**
 * Saves what can be saved before leaving. The reload stands outside the try, so a failed save is
 * logged and does not prevent it.
 */
async function reload(): Promise<void> {
  try {
    if (G.game.canSaveRun()) G.game.saveRun();
    await withTimeout(G.RunStore.flush(false), SAVING_TIME);
  } catch (error) {
    console.warn(error);
  }
  location.reload();
}

export function setupVersionNotice(): void {
  if (!page.live) return;
  let notice: HTMLElement | null = null;
  // The version on screen, or null while the notice is hidden.
  let shown: string | null = null;
  /** The player wants none of it. */
  let dismissed: string | null = null;
  /** Its time in the run is over: it comes back afterwards. */
  let deferred: string | null = null;
  // Milliseconds left, and when they were last reduced; null while nothing is counting.
  let countdown: { left: number; at: number } | null = null;
  let isPointedAt = false;

  const inRun = () => Boolean(G.game?.room) && RUN_STATES.has(G.game.state);

  function build(): HTMLElement {
    addSheet("upd-css", sheet);
    const built = document.createElement("div");
    built.id = "upd-toast";
    built.setAttribute("role", "status");
    built.setAttribute("aria-live", "polite");
    built.innerHTML = MARKUP;
    // Starts inert because it is in the document before it is visible; show lifts this.
    built.inert = true;
    makeCard(built);
    built.querySelector(".up-now")?.addEventListener("click", () => void reload());
    built.querySelector(".up-later")?.addEventListener("click", () => {
      // Kept in memory only: this version is not offered again until the page is reloaded, but a
      // different one is.
      dismissed = shown;
      deferred = null;
      Update.hide();
    });
    built.addEventListener("pointerenter", () => (isPointedAt = true));
    built.addEventListener("pointerleave", () => (isPointedAt = false));
    document.body.append(built);
    return built;
  }

  // With 2500 ms left the bar is scaled to 0.250 and the text reads 3 s, as started seconds count
  // whole. The text is replaced only when it changes, although ticks come ten times a second.
  function tellCount(left: number): void {
    const bar = notice?.querySelector<HTMLElement>(".up-bar");
    const count = notice?.querySelector(".up-count");
    if (bar) bar.style.transform = `scaleX(${Math.max(0, left / RUN_TIME).toFixed(3)})`;
    const text = `${Math.ceil(Math.max(0, left) / 1000)} s`;
    if (count && count.textContent !== text) count.textContent = text;
  }

  function countDown(): void {
    const now = page.now();
    countdown ??= { left: RUN_TIME, at: now };
    notice?.classList.add("is-timed");
    // While the pointer rests on the notice nothing is taken off, yet the moment is still noted
    // below. Four seconds of pointing therefore cost nothing, not even afterwards.
    if (!isPointedAt) countdown.left -= now - countdown.at;
    countdown.at = now;
    tellCount(countdown.left);
    if (countdown.left > 0) return;
    // Has to come before hide, which clears shown.
    deferred = shown;
    Update.hide();
  }

  // Leaving the run discards the rest of the time; another run starts with the full ten seconds.
  function stopCount(): void {
    countdown = null;
    notice?.classList.remove("is-timed");
  }

  // Drives the notice: it counts down in a run, stops counting outside one, and brings back a
  // deferred version once the run is over. Placing it at each tick lets it follow a change between
  // run and menu.
  function tick(): void {
    if (shown) {
      if (inRun()) countDown();
      else if (countdown) stopCount();
      Update.place();
    } else if (deferred && !inRun()) {
      const version = deferred;
      deferred = null;
      if (version !== dismissed) Update.show(version);
    }
  }

  const Update: UpdateModule = {
    async check() {
      const version = await deployedVersion();
      if (version && version !== dismissed) Update.show(version);
      // Also true for a version the player has dismissed: it is out, though not shown.
      return version !== null;
    },

    show(version) {
      // The periodic checks find the same version again and again; returning here keeps them from
      // restarting the countdown.
      if (shown === version || !page.globals.GLW_BUILD) return;
      notice ??= build();
      shown = version;
      stopCount();
      tellCount(RUN_TIME);
      const message = notice.querySelector("p");
      if (message) {
        message.textContent = G.Coop.active
          ? "Estás en una sala: al actualizar saldrás de ella."
          : "Actualiza para jugar con la última. Tu partida guardada se mantiene.";
      }
      // Placed after the text is set, because place measures the height of the notice.
      Update.place();
      notice.inert = false;
      notice.classList.add("is-shown");
    },

    // The element stays in the document and is used again by the next show.
    hide() {
      shown = null;
      countdown = null;
      notice?.classList.remove("is-shown");
      if (notice) notice.inert = true; // no key of the game presses a button that nobody sees
    },

    place() {
      if (!notice || !G.view) return;
      const { s, oy } = G.view;
      const put = (top: number) => notice?.style.setProperty("top", `${Math.round(top)}px`);
      if (inRun()) return put(RUN_ROW * s + oy);
      const { top, bottom } = G.menuAnchor();
      // If the menu leaves 300 pixels and the notice is 100 high, 200 are free and it starts 100
      // below the upper edge, in the middle. If it is too high for the space, free is negative and
      // MARGIN applies.
      const free = (bottom - top) * s - notice.offsetHeight;
      put(top * s + oy + Math.max(MARGIN, free / 2));
    },
  };
  G.Update = Update;

  page.every(TICK, tick);
  page.listen("resize", () => Update.place());
  // Without a build name there is nothing to compare with, so no checks are scheduled, though
  // G.Update exists for its callers.
  if (!page.globals.GLW_BUILD) return;
  page.after(FIRST_CHECK, () => void Update.check());
  page.every(CHECK_EVERY, () => void Update.check());
  page.listen("visibilitychange", () => !page.hidden() && void Update.check());
}
