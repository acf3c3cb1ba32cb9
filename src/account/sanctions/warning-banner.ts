/** The banner that tells of a new warning. */
import { makeCard } from "../../core/browser/cards";
import { HOUR } from "../../core/clock";
import { page } from "../../core/page";
import { html, type Markup } from "../overlay/html";
import type { Profile } from "../profile";
import { openAppeal } from "./appeal";
import { sanctionLayer } from "./layers";
import { codeOf, duration, UNTOUCHED } from "./texts";

export interface WarningBanner {
  open(profile: Profile): void;
  close(): void;
}

const WARNING_LASTS = 6 * HOUR;
/**
 * Shown in the heading only. LADDER repeats the number in words, so the two belong together.
 */
const MOST = 3;
const CLOSE_AFTER_APPEAL = 6000;
const LADDER = "Con 3 avisos seguidos se suspende la cuenta: 1 hora, la siguiente vez 5 horas y después 24 horas.";

/**
 * Tells the newest warning, the last of warn_info. Without that list the code is undefined and
 * codeOf gives the general text.
 */
function markup({ warns = 0, warn_info }: Profile): Markup {
  const { t = "", code } = warn_info?.at(-1) ?? {};
  const [title, explanation] = codeOf(code);
  // A missing or unreadable time gives NaN here, and the line about expiry is then left out. A
  // warning from 10:00 ends at 16:00, so at 14:30 it reads "1 h 30 min".
  const end = Date.parse(t) + WARNING_LASTS;
  const expiry = !Number.isNaN(end) && html`<span>Caduca en ${duration(end - page.time())}.</span> `;
  return html`
    <header><b>⚠</b><strong>AVISO ${warns} de ${MOST}</strong>
      <button type="button" data-close aria-label="Cerrar">✕</button></header>
    <h2>${title}</h2><p>${explanation}</p>
    <small>${expiry}<span>${UNTOUCHED}</span> <span>${LADDER}</span></small>
    <div class="sa-acts"><button type="button" class="is-gold" data-close>Entendido</button>
      <button type="button" data-appeal>Creo que es un error</button></div>`;
}

export function warningBanner(): WarningBanner {
  let shown: { key: string; layer: HTMLElement } | null = null;

  function close(): void {
    shown?.layer.remove();
    shown = null;
  }

  return {
    close,
    open(profile) {
      // Count and time of the newest warning identify the banner. The same pair leaves the
      // standing one alone, with an appeal half written in it; a new count or time replaces it.
      const key = `${profile.warns ?? 0}|${profile.warn_info?.at(-1)?.t ?? ""}`;
      if (shown?.key === key) return;
      close();
      const layer = sanctionLayer("sanc-warn", markup(profile));
      layer.setAttribute("role", "alert");
      makeCard(layer);
      shown = { key, layer };
      // Two buttons carry the mark: the cross in the header and Entendido.
      for (const button of layer.querySelectorAll("[data-close]")) button.addEventListener("click", close);
      const appeal = layer.querySelector("[data-appeal]");
      appeal?.addEventListener("click", () => {
        appeal.remove();
        // Within those six seconds the banner may have been closed or replaced by a newer one, so
        // it closes only if this layer is still the one shown.
        openAppeal(layer, "aviso", () => page.after(CLOSE_AFTER_APPEAL, () => shown?.layer === layer && close()));
      });
    },
  };
}
