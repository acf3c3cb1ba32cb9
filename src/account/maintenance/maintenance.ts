/** Watches whether the servers are being worked on, and shows a page in place of the game until they are back. */
import sheet from "../../../styles/overlays/maintenance.css?inline";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { addSheet, overlayFrame } from "../overlay/frame";
import type { ServerStatus } from "../records";
import { countdown, maintenancePage } from "./page";
import { drawMaintenance, SLEEPER, WORKER } from "./scene";

type Fields = Partial<Pick<ServerStatus, "title" | "message" | "ends_at">>;

export interface MaintenanceModule {
  /** The last answer; under a preview, with what the staff is about to publish. */
  state: Partial<ServerStatus> | null;
  /**
   * True for a preview as well; blocking() is the one that tells them apart.
   */
  shown: boolean;
  /** The page on screen is only tried out by the staff. */
  preview: boolean;
  /** Never rejects. `force` also renews a page that is shown already. */
  check(force?: boolean): Promise<Partial<ServerStatus> | null>;
  /**
   * The given fields are laid over the last answer, and whatever is left out keeps its value from
   * there.
   */
  showPreview(fields?: Fields): void;
  blocking(): boolean;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Maint?: MaintenanceModule;
  }
}

/**
 * These three are milliseconds: the first look after the start, the pace of the looks, and how old
 * the last request must be for a return to the tab to ask again.
 */
const FIRST_LOOK = 1500;
const LOOK_EVERY = 15_000;
const RETURNED_AFTER = 8000;
/** Between two requests: while the page is up, in a run, elsewhere. */
const ASK_EVERY = { shown: 30_000, run: 150_000, else: 90_000 };
/** Timers come a little early or late. */
const TOLERANCE = 1000;
const RUN_STATES = new Set(["play", "pause", "inventory", "dead", "win"]);
/**
 * A picture every 66 ms, each four ticks on, makes about sixty ticks a second.
 */
const FRAME = 66;
const TICKS = 4;

/**
 * A shared run is not paused, since the state changes only when Coop is inactive. Saving is tried
 * in either case, if the game allows it.
 */
function stopGame(): void {
  const { game, Coop } = G;
  if (!game) return;
  if (game.state === "play" && !Coop.active) game.state = "pause";
  if (game.canSaveRun()) game.saveRun();
}

/** Administrators go on playing, and are told why nobody else is here. */
function showBar(wanted: boolean): void {
  // Called after each check, so it must bear repetition: an existing bar is left alone and a
  // missing one is not removed twice.
  const bar = document.getElementById("maint-bar");
  if (!wanted || bar) {
    if (!wanted) bar?.remove();
    return;
  }
  addSheet("maint-style", sheet);
  const added = document.createElement("div");
  added.id = "maint-bar";
  added.textContent = "MANTENIMIENTO ACTIVO · ERES ADMIN, PUEDES JUGAR";
  document.body.append(added);
}

export function setupMaintenance(): void {
  if (!page.live) return;
  let asking = false;
  let askedAt = Number.NEGATIVE_INFINITY;
  /** The server's clock less this device's. */
  let offset = 0;
  let clock: number | null = null;
  let tick = 0;

  // The keys under actions are the data-act values of the buttons in page.ts; the two must be
  // renamed together.
  const frame = overlayFrame({
    id: "maint-ui",
    sheet,
    // Escape closes a preview only; real maintenance stays on screen.
    escape: () => Maint.preview && hide(),
    actions: {
      close: () => hide(),
      community: () => G.UI.openDiscord(),
      check(button) {
        // Takes effect at once, before the answer. The page drawn after the check brings the
        // button back enabled.
        (button as HTMLButtonElement).disabled = true;
        button.textContent = "Comprobando…";
        void Maint.check(true);
        G.Audio.select();
      },
    },
  });

  // Runs for each animation frame, so the text last written is kept in data-told and the element
  // is touched only when it differs.
  const write = (selector: string, text: string) => {
    const element = frame.element.querySelector(selector);
    if (element && element.getAttribute("data-told") !== text) {
      element.setAttribute("data-told", text);
      element.textContent = text;
    }
  };

  // Adds the offset so that a wrong device clock does not matter: if the server says 10:00:05
  // while the device says 10:00:00, offset is 5000 and the countdown uses the server's time.
  function tellTime(): void {
    const { ends_at = null, since = null } = Maint.state ?? {};
    const { big, sub, share } = countdown({ ends_at, since }, page.time() + offset);
    write(".mt-big", big);
    write(".mt-sub", sub);
    const bar = frame.element.querySelector<HTMLElement>(".mt-bar");
    if (!bar) return;
    bar.hidden = share === null;
    bar.style.setProperty("--share", `${Math.round(100 * (share ?? 0))}%`);
  }

  function animate(): void {
    tick += TICKS;
    tellTime();
    const canvas = frame.element.querySelector("canvas");
    if (canvas) drawMaintenance(canvas, tick);
  }

  function render(): void {
    frame.refill(maintenancePage(Maint.state ?? {}, Maint.preview, asking));
    // The fresh markup has an empty clock, which would otherwise stay blank until the next
    // animation frame.
    tellTime();
  }

  // May be called while the page is up already: opening, preloading and stopping the game happen
  // only the first time, and later calls just redraw. An error while saving is logged and does not
  // keep the page from appearing.
  function show(): void {
    if (!frame.isOpen) {
      frame.open();
      G.Sprites.preload([SLEEPER, WORKER]);
      try {
        stopGame();
      } catch (error) {
        console.warn(error);
      }
    }
    Maint.shown = true;
    render();
    // Redrawing can remove the focused button, so focus is fetched back, but only when it is no
    // longer inside the page.
    if (!frame.element.contains(document.activeElement)) {
      frame.element.querySelector("button")?.focus({ preventScroll: true });
    }
    // Keeps the running timer on repeated calls; a second one would double the speed and could not
    // be stopped.
    clock ??= page.every(FRAME, animate);
  }

  function hide(): void {
    frame.close();
    Maint.shown = Maint.preview = false;
    if (clock !== null) page.stop(clock);
    clock = null;
  }

  // Runs after failed requests too, with the last answer. A preview is neither closed nor
  // announced as a return; a forced check merely redraws it.
  function apply(force: boolean): void {
    const isActive = Maint.state?.maintenance === true;
    const isAdmin = G.Account.isAdmin();
    if (isActive && !isAdmin) {
      show();
    } else if (Maint.shown && !Maint.preview) {
      hide();
      G.Account.toast("¡Ya estamos de vuelta!");
      G.Update?.check();
    } else if (force && frame.isOpen) {
      render();
    }
    showBar(isActive && isAdmin);
  }

  // Here force only skips the waiting time and is not passed on to check. A hidden tab asks
  // nothing unless the page is up, so that it can still notice the end.
  function look(force: boolean): void {
    if (page.hidden() && !Maint.shown) return;
    const period = Maint.shown ? ASK_EVERY.shown : ASK_EVERY[RUN_STATES.has(G.game?.state) ? "run" : "else"];
    // Looks come every 15 s. With the page up, the second one may arrive after 29.98 s; without
    // the tolerance it would be refused and the request would slip to 45 s.
    if (force || page.now() - askedAt >= period - TOLERANCE) void Maint.check();
  }

  const Maint: MaintenanceModule = {
    state: null,
    shown: false,
    preview: false,
    blocking: () => Maint.shown && !Maint.preview,

    async check(force = false) {
      // A call during a running request gets the previous state at once and does not wait for the
      // new one.
      if (asking) return Maint.state;
      asking = true;
      await G.Account.ready; // the client may still be on its way
      // Set before the answer arrives, so a failed request also counts and is not repeated at the
      // next look.
      askedAt = page.now();
      try {
        const status = await G.Account.serverStatus();
        if (status) {
          Maint.state = status;
          const serverTime = Date.parse(status.now);
          if (!Number.isNaN(serverTime)) offset = serverTime - page.time();
        }
      } catch {} // the last answer stands
      // Must precede apply: render reads it, and the check button would be drawn as still busy.
      asking = false;
      apply(force);
      return Maint.state;
    },

    showPreview(fields) {
      // Set before show, because render needs it to add the closing button.
      Maint.preview = true;
      if (fields) Maint.state = { ...Maint.state, ...fields };
      show();
    },
  };
  G.Maint = Maint;

  page.after(FIRST_LOOK, () => look(true));
  page.every(LOOK_EVERY, () => look(false));
  page.listen("visibilitychange", () => {
    if (!page.hidden() && page.now() - askedAt > RETURNED_AFTER) look(true);
  });
}
