/**
 * The frame in which every overlay of the page stands: market, friends, chat, clans, co-op, the account's screens. It
 * shows and hides the overlay, keeps keys from the game, leads the focus, fits the page to the stage, has the canvas show
 * the dark backdrop alone, and makes one backend call at a time.
 *
 *   import sheet from "../../../styles/overlays/clan.css?inline";
 *   const frame = overlayFrame({
 *     id: "clan-ui",
 *     sheet,
 *     covers: () => true,
 *     escape: close,
 *     actions: { close, leave: () => frame.run(leaveClan) }, // for <button data-act="leave">
 *   });
 *   frame.open();
 *   frame.fill(html`<div class="ov-stage">... <p class="ov-status"></p></div>`);
 *
 * `.ov-stage` is a page of 1024 × 576 units that lies exactly on the stage; on phones it is `.is-phone`, too, and has the
 * window's own pixels. `.ov-dim > .ov-box` is a panel in the middle of the window. Buttons, fields, tabs and panels get
 * their looks from `styles/overlays/kit.css`. Names and texts of players' own go through `theirs`, so that nobody
 * translates them.
 */
import kitSheet from "../../../styles/overlays/kit.css?inline";
import { turnToCard } from "../../core/browser/cards";
import { controlsIn, keepKeys } from "../../core/browser/focus";
import { raise, topLayer } from "../../core/browser/layers";
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { G, wrap } from "../../namespace";
import { isNetworkError, userMessage } from "../errors";
import type { Markup } from "./html";
import { keepingPlace, rememberFocus } from "./redraw";
import { catchMissedTaps } from "./taps";

/** What the status line tells, which gives it its colour. */
export type Mood = "busy" | "error" | "done" | "plain";

export interface OverlayOptions {
  /** The element's. One that the page does not have is in it only while open. */
  id: string;
  /** The overlay's own rules, added to the page when it first opens. */
  sheet: string;
  /** The Escape key, or the gamepad's way back. */
  escape(): void;
  /** A click beside `.ov-box` does the same, or something of its own. */
  escapesBeside?: boolean | (() => void);
  /** Whether it hides the stage just now; by default it does not. */
  covers?(): boolean;
  /** What a click on a control with that `data-act` does. Read at every click. */
  readonly actions?: Record<string, (control: HTMLElement) => void>;
}

export interface OverlayFrame {
  readonly element: HTMLElement;
  readonly isOpen: boolean;
  /** Also for a moment after it closes, so that the click that closed it presses nothing underneath. */
  readonly blocks: boolean;
  /** A call is under way. */
  readonly busy: boolean;
  open(): void;
  close(): void;
  /** Shows something new. */
  fill(markup: Markup): void;
  /** Shows the same anew: what was typed, scrolled and focused stays, where names or ids are the same. */
  refill(markup: Markup): void;
  /** Fits `.ov-stage` to the stage again; every drawn frame does it too. */
  place(): void;
  /** Gives the focus to the first field or golden button; not on touch screens, where a keyboard would pop up. */
  focusFirst(): void;
  /** Writes on `.ov-status`; nothing empties it. */
  say(text: string, mood?: Mood): void;
  /** Makes a call, with the buttons held back meanwhile. Does nothing while another is under way; never rejects. */
  run(task: () => Promise<unknown>, onFailure?: (error: unknown) => void): Promise<void>;
}

const AFTERWARDS = 200;
const PATIENCE = "Un momento...";
const opened: { frame: OverlayFrame; options: OverlayOptions }[] = [];

export function addSheet(id: string, rules: string, before: Element | null = null): void {
  if (document.getElementById(id)) return;
  const style = document.createElement("style");
  style.id = id;
  style.textContent = rules;
  document.head.insertBefore(style, before);
}

/** The sentence for whatever a call failed with. */
export function failureText(error: unknown): string {
  const text = userMessage(error);
  if (!text && !isNetworkError(error)) console.warn(error);
  return text ?? G.Account.translate(error);
}

function drawBackdrop({ ctx, frame }: Game): void {
  ctx.save();
  ctx.fillStyle = "#000";
  ctx.fillRect(0, 0, G.C.W, G.C.H);
  G.HUD.backdrop(ctx, frame, "dark");
  ctx.restore();
}

/** Done at the first opening, so that it lies outside the canvas screens' own drawing. */
function arrangePage(): void {
  if (document.getElementById("ov-style")) return;
  addSheet("ov-style", kitSheet, document.head.querySelector("style")); // every overlay's own rules win
  wrap(
    G.Game.prototype,
    "draw",
    (former) =>
      function (this: Game) {
        for (const { frame } of opened) frame.place();
        if (opened.some(({ options }) => options.covers?.())) drawBackdrop(this);
        else former.call(this);
      },
  );
}

function elementFor(options: OverlayOptions): HTMLElement {
  const { id, sheet } = options;
  arrangePage();
  addSheet(id.replace("-ui", "-style"), sheet);
  const element = document.getElementById(id) ?? document.createElement("div");
  element.id = id;
  element.classList.add("ov");
  element.hidden = true;

  keepKeys(element, options.escape, turnToCard);
  catchMissedTaps(element);
  element.addEventListener("click", ({ target }) => {
    const { escapesBeside } = options;
    if (escapesBeside && (target as Element).matches(".ov-dim"))
      (escapesBeside === true ? options.escape : escapesBeside)();
    const control = (target as Element).closest<HTMLElement>("[data-act]");
    if (control && !control.matches(":disabled")) options.actions?.[control.dataset.act ?? ""]?.(control);
  });
  return element;
}

export function overlayFrame(options: OverlayOptions): OverlayFrame {
  let element: HTMLElement | null = null;
  let isTemporary = false;
  let closedAt = Number.NEGATIVE_INFINITY;
  let busy = false;
  let held: HTMLButtonElement[] = [];
  let lower = () => {};

  function holdButtons(): void {
    const enabled = [...frame.element.querySelectorAll("button")].filter((button) => !button.disabled);
    for (const button of enabled) button.disabled = true;
    held.push(...enabled);
  }

  function releaseButtons(): void {
    for (const button of held) button.disabled = false;
    held = [];
  }

  const status = () => frame.element.querySelector<HTMLElement>(".ov-status");

  const frame: OverlayFrame = {
    get element() {
      return (element ??= elementFor(options));
    },
    get isOpen() {
      return element !== null && !element.hidden;
    },
    get blocks() {
      return frame.isOpen || page.now() - closedAt < AFTERWARDS;
    },
    get busy() {
      return busy;
    },

    open() {
      if (frame.isOpen) return;
      isTemporary = !frame.element.isConnected;
      if (isTemporary) document.body.append(frame.element);
      frame.element.hidden = false;
      opened.push({ frame, options });
      lower = raise({ element: frame.element, escape: options.escape });
    },

    close() {
      if (!frame.isOpen) return;
      opened.splice(
        opened.findIndex((each) => each.frame === frame),
        1,
      );
      lower();
      frame.element.hidden = true;
      frame.element.replaceChildren();
      if (isTemporary) frame.element.remove();
      closedAt = page.now();
    },

    fill(markup) {
      frame.element.innerHTML = markup.text;
      frame.place();
    },

    refill(markup) {
      const { textContent, dataset } = status() ?? { textContent: "", dataset: { mood: "plain" } };
      keepingPlace(frame.element, () => frame.fill(markup));
      frame.say(textContent ?? "", dataset.mood as Mood);
      if (busy) holdButtons();
    },

    place() {
      const stage = frame.element.querySelector<HTMLElement>(".ov-stage");
      if (!stage || !G.view) return;
      const { s, ox, oy } = G.view;
      const isPhone = G.Mobile.is && s < 1; // a scaled page would be too small to read
      stage.classList.toggle("is-phone", isPhone);
      const transform = isPhone ? "none" : `translate(${ox}px, ${oy}px) scale(${s})`;
      if (stage.style.transform !== transform) stage.style.transform = transform;
    },

    focusFirst() {
      if (matchMedia("(pointer: coarse)").matches || topLayer()?.element !== frame.element) return;
      const wanted = "input:not([type=hidden]), textarea, .ov-btn.is-gold";
      const controls = controlsIn(frame.element);
      (controls.find((control) => control.matches(wanted)) ?? controls[0])?.focus({ preventScroll: true });
    },

    say(text, mood = "plain") {
      const line = status();
      if (!line) return;
      line.role = mood === "error" ? "alert" : "status";
      line.textContent = text;
      line.dataset.mood = mood;
    },

    async run(task, onFailure = (error) => frame.say(failureText(error), "error")) {
      if (busy) return;
      busy = true;
      const giveFocusBack = rememberFocus(frame.element); // a button that is held back loses it
      holdButtons();
      frame.element.classList.add("is-busy");
      frame.say(PATIENCE, "busy");
      try {
        await task();
        if (status()?.dataset.mood === "busy") frame.say("");
      } catch (error) {
        onFailure(error);
      } finally {
        busy = false;
        frame.element.classList.remove("is-busy");
        releaseButtons();
        if (document.activeElement === document.body) giveFocusBack();
      }
    },
  };
  return frame;
}
