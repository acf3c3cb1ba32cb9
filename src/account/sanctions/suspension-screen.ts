/** The screen of a suspension, and the pill behind which it can be put aside. */
import { wrapFocus } from "../../core/browser/focus";
import { raise } from "../../core/browser/layers";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { html, type Markup } from "../overlay/html";
import { openAppeal } from "./appeal";
import { sanctionLayer, showNotice } from "./layers";
import type { Suspension } from "./sanctions";
import { codeOf, duration, UNTOUCHED } from "./texts";

export interface SuspensionScreen {
  isOpen(): boolean;
  /** The one of this suspension is there. */
  shows(suspension: Suspension): boolean;
  open(suspension: Suspension): void;
  close(): void;
}

const TICK = 15_000;
/**
 * Least divisor for the bar: a start that lies at or after the end would otherwise divide by zero
 * or by a negative span.
 */
const SHORTEST_SPAN = 60_000;
/** Something of the bar always shows. */
const LEAST = 2;
/** The style sheet draws the sign, since not every device has this letter. */
const STOP = html`<i class="sa-stop">⛔</i>`;

function markup({ code, until }: Suspension): Markup {
  const [title, explanation] = codeOf(code);
  const isForGood = until === null;
  return html`
    <div class="sa-box" role="alertdialog" aria-modal="true" aria-labelledby="sa-title">${STOP}
      <h1 id="sa-title">${isForGood ? "Cuenta suspendida de forma definitiva" : "Cuenta suspendida"}</h1>
      <h2>${title}</h2><p>${explanation}</p>
      <p class="sa-status"></p>${!isForGood && html`<div class="sa-bar"><i></i></div>`}
      <small><span>Mientras dura no se dan premios y no se pueden usar el Gacha, las misiones ni el Mercado.</span>
        <span>${UNTOUCHED}</span> ${!isForGood && html`<span>Cuando acabe, todo vuelve a la normalidad.</span>`}</small>
      <div class="sa-acts"><button type="button" class="is-gold" data-aside>Seguir jugando sin premios</button>
        <button type="button" data-appeal>Creo que es un error</button>
        <button type="button" data-leave>Cerrar sesión</button></div>
    </div>`;
}

const pillText = (until: number | null): string =>
  until === null ? "SUSPENDIDA · SIN PREMIOS" : `SUSPENDIDA · ${duration(until - page.time())} · SIN PREMIOS`;

export function suspensionScreen(): SuspensionScreen {
  // Stays set while the screen is put aside behind the pill, so isOpen() is true then as well.
  // Only close() clears it.
  let shown: { suspension: Suspension; layer: HTMLElement } | null = null;
  let pill: HTMLElement | null = null;
  let timer: number | null = null;
  // Undoes the latest raise(). It starts as an empty function so that close() can run before
  // anything was opened.
  let lower = () => {};

  // Works in whatever state the screen is, also with nothing open. open() relies on that and calls
  // it first, so that two layers or two timers never run side by side.
  function close(): void {
    lower();
    shown?.layer.remove();
    pill?.remove();
    // A timer left running would go on with the old suspension and, at its end, close whatever
    // screen is up by then.
    if (timer !== null) page.stop(timer);
    shown = pill = timer = null;
  }

  // Brings status line, pill and bar up to date, and ends the suspension on this device when its
  // time is up. The layer is passed in because it is hidden, not gone, while the pill stands.
  function tellTime({ until, since }: Suspension, layer: HTMLElement): void {
    const status = layer.querySelector(".sa-status");
    // Without an end the time left is infinite, so a suspension for good never reaches the branch
    // below.
    const left = (until ?? Number.POSITIVE_INFINITY) - page.time();
    // When a tick finds the time up, close() stops the timer first, so later ticks don't repeat
    // the notice and the refresh. The refresh then asks for the profile anew.
    if (left <= 0) {
      close();
      showNotice("¡Suspensión terminada! Ya puedes volver a ganar premios.");
      void G.Account.refreshProfile(true);
      return;
    }
    if (status) {
      status.textContent =
        until === null ? "Esta suspensión la ha decidido el equipo." : `Podrás volver en ${duration(left)}`;
    }
    // The sign in the pill is an i element, so the only span is the text.
    const told = pill?.querySelector("span");
    if (told) told.textContent = pillText(until);
    const bar = layer.querySelector<HTMLElement>(".sa-bar i");
    if (!bar || until === null || since === null) return;
    // Share of the time that has passed. With one hour in all and 15 minutes left it is 100 * (1 -
    // 15 / 60) = 75. Right at the start it is 0, which LEAST lifts to 2.
    const share = 100 * (1 - left / Math.max(SHORTEST_SPAN, until - since));
    bar.style.width = `${Math.min(100, Math.max(LEAST, share))}%`;
  }

  // Serves the first opening and the return from the pill. The layer must be visible before the
  // focus call, since a hidden button can't take the focus.
  function show(layer: HTMLElement): void {
    layer.hidden = false;
    lower = raise({ element: layer });
    layer.querySelector<HTMLElement>("[data-aside]")?.focus();
  }

  // Hides the layer instead of removing it, so the timer keeps both texts current and a click on
  // the pill brings back the same screen, with an appeal begun in it.
  function putAside(layer: HTMLElement, until: number | null): void {
    layer.hidden = true;
    lower();
    const text = html`${STOP} <span>${pillText(until)}</span>`;
    pill = sanctionLayer("sanc-pill", html`<button type="button">${text}</button>`);
    pill.addEventListener("click", () => {
      pill?.remove();
      pill = null;
      show(layer);
    });
  }

  // A failed sign-out is swallowed, so the screen closes either way.
  async function leave(): Promise<void> {
    await G.Account.signOut().catch(() => {});
    close();
  }

  return {
    close,
    isOpen: () => shown !== null,
    // Compares the end alone: a suspension that was prolonged counts as another one and gets a new
    // screen, while a profile that arrives again with the same end changes nothing. Two for good
    // are equal, both being null.
    shows: ({ until }) => shown !== null && shown.suspension.until === until,

    open(suspension) {
      close();
      const layer = sanctionLayer("sanc-ui", markup(suspension));
      layer.tabIndex = -1; // a click beside the buttons leaves the keys here
      layer.addEventListener("keydown", (event) => event.key === "Tab" && wrapFocus(layer, event));
      shown = { suspension, layer };
      const on = (mark: string, run: (button: HTMLElement) => void) => {
        const button = layer.querySelector<HTMLElement>(`[data-${mark}]`);
        button?.addEventListener("click", () => run(button));
      };
      on("aside", () => putAside(layer, suspension.until));
      on("leave", () => void leave());
      // The button goes so that a second form can't be added. The form is put into the box, the
      // layer's first element, and not beside it.
      on("appeal", (button) => {
        button.remove();
        if (layer.firstElementChild) openAppeal(layer.firstElementChild, "suspension");
      });
      tellTime(suspension, layer);
      // A suspension for good has no countdown, so the one call above is enough for it.
      if (suspension.until !== null) timer = page.every(TICK, () => tellTime(suspension, layer));
      show(layer);
    },
  };
}
