/**
 * The staff's panel over the page: it opens and closes, shows one of its tabs, and loads anew every minute. A tab calls
 * `redraw` when something arrived, `perform` for whatever changes an account, and `ask` first when that can't be undone.
 */
import kitSheet from "../../styles/overlays/staff.css?inline";
import accountsSheet from "../../styles/overlays/staff-accounts.css?inline";
import maintenanceSheet from "../../styles/overlays/staff-maintenance.css?inline";
import summarySheet from "../../styles/overlays/staff-summary.css?inline";
import { type Mood, overlayFrame } from "../account/overlay/frame";
import { html, type Markup } from "../account/overlay/html";
import { rememberFocus } from "../account/overlay/redraw";
import { page } from "../core/page";
import { G } from "../namespace";
import { followScrolling, paintFaces } from "../net/overlay-kit";
import { causeOf, loadFailure, wording } from "./calls";
import { desk, loadAll, loadDetail } from "./desk";
import { diagnose } from "./diagnosis";
import { dataAge } from "./formats";
import { button, playPedestals } from "./kit";
import { layout, type StaffDialog } from "./layout";
import type { AdminTab } from "./tab";

type Action = (control: HTMLElement) => void;

const SECOND = 1000;
const LOAD_EVERY = 60 * SECOND;
const LOOK_AFTER = 6 * SECOND;
const TOLD_FOR = 5 * SECOND;
/** Pressed many times in a row. */
const SILENT = new Set(["m-q"]);

/** The panel's own, in the order in which they stand; those of `G.AdminPanel.ext` follow. */
export const tabs: AdminTab[] = [];

const added = (): AdminTab[] => G.AdminPanel?.ext.tabs ?? [];

let shown = "resumen";
let dialog: StaffDialog | null = null;
/** Why there is nothing to show. */
let failure = "";
let loadAt = 0;
let clock: number | null = null;
let look = 0;
let telling = 0;
/** Back to what opened the dialog, once it can be pressed again. */
let giveFocusBack = () => {};
/** Letters with accents are composed in the field: replacing it now would lose them. */
let isComposing = false;

/** Whoever may be here and is no moderator. */
const isAdmin = (): boolean => G.Account.hasPanel() && !G.Account.isMod();

/** Nobody without a role is offered anything. */
const isOffered = ({ mod }: AdminTab): boolean => isAdmin() || (mod === true && G.Account.isMod());
const offered = (): AdminTab[] => [...tabs, ...added()].filter(isOffered);

/** Those that were added hear of everything, and can take an action over. */
const listening = (): AdminTab[] => [...added(), ...tabs.filter(isOffered)];

const current = (): AdminTab => offered().find(({ id }) => id === shown) ?? offered()[0];

/** A change is under way. */
export const isBusy = (): boolean => frame.busy;

export const isCurrent = (id: string): boolean => frame.isOpen && current()?.id === id;

const frame = overlayFrame({
  id: "admin-ui",
  sheet: [kitSheet, summarySheet, accountsSheet, maintenanceSheet].join("\n"),
  covers: () => true,
  escape() {
    const isInside = frame.element.contains(document.activeElement);
    if (dialog) dismiss();
    else if (!isInside || !current()?.esc?.()) close();
    redraw();
  },
});

/** A tab that was chosen starts its own loading. */
export function choose(id: string): void {
  const tab = offered().find((each) => each.id === id);
  if (!tab) return;
  shown = id;
  tab.enter?.();
}

const OWN_ACTIONS: Record<string, Action> = {
  close: () => close(),
  tab: ({ dataset }) => choose(dataset.tab ?? ""),
  refresh: () => void reload().then(() => !failure && tell("Panel actualizado", "done")),
  "m-cancel": () => dismiss(),
  "m-bg": () => dismiss(),
};

function onClick(event: Event): void {
  const control = (event.target as Element).closest<HTMLElement>("[data-act]");
  if (!control || control.matches(":disabled, [type=submit]")) return; // the latter is the dialog's
  const { act = "" } = control.dataset;
  if (act === "m-bg" && event.target !== control) return; // inside the dialog
  if (!SILENT.has(act)) G.Audio.select();
  const isTaken = listening().some((tab) => tab.click?.(act, control, event));
  if (!isTaken && Object.hasOwn(OWN_ACTIONS, act)) OWN_ACTIONS[act](control);
  redraw();
}

function onField(event: Event): void {
  if (!isComposing) listening().some((tab) => (event.type === "change" ? tab.change : tab.input)?.(event));
}

function onSubmit(event: SubmitEvent): void {
  event.preventDefault();
  if (!dialog || frame.busy) return;
  const wrong = dialog.confirm(new FormData(event.target as HTMLFormElement));
  if (!wrong) {
    redraw();
    return;
  }
  const line = frame.element.querySelector(".ad-wrong");
  if (line) line.textContent = wrong;
  G.Audio.error();
}

function arrange(element: HTMLElement): void {
  element.tabIndex = -1; // keeps the focus, and with it the keys, wherever somebody clicks
  followScrolling(element);
  element.addEventListener("submit", onSubmit);
  element.addEventListener("click", onClick);
  element.addEventListener("input", onField);
  element.addEventListener("change", onField);
  element.addEventListener("compositionstart", () => (isComposing = true));
  element.addEventListener("compositionend", (event) => {
    isComposing = false;
    onField(event);
    redraw();
  });
}

function notice(): Markup | null {
  if (failure) return html`<div class="ad-notice"><p>${failure}</p>${button("refresh", "Reintentar")}</div>`;
  const isLoading = !desk.overview && isAdmin();
  return isLoading ? html`<div class="ad-notice"><p>Cargando el panel…</p></div>` : null;
}

function keepFocus(): void {
  const form = frame.element.querySelector(".ad-dialog");
  const hasFocus = (element: Element): boolean => document.activeElement === element;
  if (form) {
    const first = form.querySelector<HTMLElement>("input, textarea, [type=submit]");
    if (!form.contains(document.activeElement)) first?.focus({ preventScroll: true });
    return;
  }
  if (hasFocus(document.body)) frame.element.focus({ preventScroll: true });
  if (hasFocus(frame.element)) giveFocusBack();
  if (!frame.busy) giveFocusBack = () => {};
}

export function redraw(): void {
  if (!frame.isOpen || isComposing) return;
  const shownNow = { tabs: offered(), current: current(), notice: notice(), dialog, loadedAt: desk.loadedAt };
  frame.refill(layout(shownNow));
  paintFaces(frame.element);
  playPedestals(frame.element);
  keepFocus();
}

/** One line for a moment: over the panel, and over the game for whoever closes it. */
export function tell(text: string, mood: Mood = "plain"): void {
  G.Account.toast(text);
  frame.say(text, mood);
  page.stop(telling);
  telling = page.after(TOLD_FOR, () => frame.say(""));
}

/** A tab's own words for it stand as they are; `broken` begins the sentence for whatever it has none for. */
export function tellFailure(error: unknown, refusals?: Record<string, string>, broken?: string): void {
  const text = wording(error, refusals);
  const isKnown = Object.values(refusals ?? {}).includes(text);
  if (broken && !isKnown) tell(broken + causeOf(error), "error");
  else tell(refusals ? text : `Error: ${text.replace(/^Error: /, "")}`, "error");
}

/** Makes a change, one at a time and with the buttons held back, and tells how it went. Answers whether it was made. */
export async function perform(
  task: () => Promise<unknown>,
  done: string,
  refusals?: Record<string, string>,
  broken?: string,
): Promise<boolean> {
  let isDone = false;
  const whole = async () => {
    await task();
    isDone = true;
    tell(done, "done");
    G.Audio.confirm();
  };
  await frame.run(whole, (error) => {
    tellFailure(error, refusals, broken);
    G.Audio.error();
  });
  redraw();
  return isDone;
}

export function ask(question: StaffDialog): void {
  if (!dialog) giveFocusBack = rememberFocus(frame.element);
  dialog = question;
  redraw();
}

export function dismiss(): void {
  dialog = null;
}

/** Never rejects. `quiet`: what is on screen stays until the answers are there. */
export async function reload(quiet = false): Promise<void> {
  loadAt = page.now();
  for (const tab of listening()) {
    try {
      tab.onReload?.();
    } catch (error) {
      console.warn(error);
    }
  }
  failure = "";
  if (!quiet) redraw();
  if (isAdmin()) {
    try {
      await loadAll();
      if (desk.sel) await loadDetail(desk.sel).catch(tellFailure);
    } catch (error) {
      failure = loadFailure(error);
    }
  }
  redraw();
}

function tick(): void {
  if (!offered().length) {
    close();
    return;
  }
  paintFaces(frame.element);
  const age = frame.element.querySelector("#ad-age");
  if (age) age.textContent = dataAge(desk.loadedAt);
  const isIdle = !dialog && !frame.busy && !page.hidden();
  if (isIdle && isAdmin() && page.now() - loadAt > LOAD_EVERY) void reload(true);
}

export function open(): void {
  const [first] = offered();
  if (!first || frame.isOpen) return;
  if (clock === null) arrange(frame.element);
  G.game.autoPause(); // a run would go on unseen
  frame.open();
  document.documentElement.classList.add("apx-open");
  if (current().id !== shown) choose(first.id);
  dialog = null;
  redraw();
  void reload(true);
  clock = page.every(SECOND, tick);
  look = page.after(LOOK_AFTER, () => diagnose(frame.element, { failure, tab: shown, n: desk.players.length }));
}

export function close(): void {
  if (clock !== null) page.stop(clock);
  page.stop(look);
  dialog = null;
  document.documentElement.classList.remove("apx-open");
  frame.close();
}

export const isOpen = (): boolean => frame.isOpen;
