/** The crew's night market: a lowered shutter by day, fine goods for medals by night. */
import { html, type Markup } from "../../account/overlay/html";
import type { NightItem } from "../../backend/market/night";
import { versioned } from "../../core/packs/asset-hosts";
import { page } from "../../core/page";
import { armoredBossName } from "../../game/role-names";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import { button, chip, clock, nameHtml, picture, rarityRibbon } from "./markup";
import { type MarketView, view } from "./view";

/**
 * Typed by the kinds of `NightItem`, so a new kind does not compile until it has a name here.
 */
export const KIND_NAMES: Record<NightItem["kind"], string> = {
  avatar: "Foto de perfil",
  title: "Título",
  frame: "Marco",
  trail: "Estela",
};

/** The cat of the crew's boss, its dearest picture. */
const BOSS_CAT = "bd_0053";
/**
 * Being listed only changes the ribbon; what is on sale comes from the night's items.
 */
const TONIGHT_ONLY = new Set(["bd_0052", "bd_t_mano"]);

/**
 * Goes by id alone, so the card keeps its exclusive look once the item is owned, though the ribbon
 * goes.
 */
const isExclusive = ({ id }: NightItem): boolean => id === BOSS_CAT;

/**
 * The first match wins: owned, then exclusive, then tonight only. `bd_t_mano` reads "SOLO ESTA
 * NOCHE" until it is bought; then the text is empty and the card shows no chip.
 */
export function nightRibbon(item: NightItem): string {
  if (item.owned) return "";
  if (isExclusive(item)) return "EXCLUSIVO";
  return TONIGHT_ONLY.has(item.id) ? "SOLO ESTA NOCHE" : "";
}

/**
 * Sizes in pixels at scale 1.
 */
const GRUNTS = { m: { w: 80, h: 118 }, f: { w: 68, h: 120 } };

/** One of the crew's people, with their feet at the point. */
function grunt(kind: keyof typeof GRUNTS, x: number, y: number, scale: number, mirrored = false): Markup {
  // Rounded to whole pixels: `m` at 1.4 becomes 112 by 165, `f` 95 by 168.
  const [w, h] = [GRUNTS[kind].w, GRUNTS[kind].h].map((length) => Math.round(length * scale));
  const source = versioned(`assets/brigand/grunt_${kind}.png`, page.globals.GLW_BUILD);
  // The shadow takes the middle 70% of the width and begins 6 pixels above the feet. For `m` at x
  // 110 and scale 1.4 that is left 127, width 78.
  const shadow = `left:${x + Math.round(0.15 * w)}px;top:${y - 6}px;width:${Math.round(0.7 * w)}px`;
  // `x` is the left edge and `y` the ground. The top is `y - h`, so a larger scale grows upwards
  // and the feet stay: 408 - 165 puts the top at 243.
  return html`<i class="sh-shadow" style="${shadow}"></i>
    <img class="sh-grunt" src="${source}" alt="" width="${w}" height="${h}"
      style="left:${x}px;top:${y - h}px;${mirrored && "scale:-1 1"}">`;
}

/**
 * The clock is an empty `time` element that `runClocks` fills on the tick after each drawing. It
 * counts to the opening here, and the same call in `stall` counts to the closing.
 */
const shut = (): Markup => html`
  <section class="sh-shut" role="tabpanel" aria-label="Mercado Nocturno cerrado">
    <div class="sh-shutter"></div>
    <div class="sh-logo">${picture("rlogo", 128, 128)}</div>
    <div class="sh-board"><b>VOLVEMOS A LAS 21:00</b><p>De día hay demasiada gente mirando.</p><p>— La gerencia</p></div>
    ${grunt("m", 110, 408, 1.4, true)}${grunt("f", 796, 408, 1.4)}
    <p class="sh-opens">ABRE EN ${clock("night")}</p>
    <p class="sh-hours">Cada noche, de 21:00 a 07:00 (hora de España), con mercancía nueva. Ganas más medallas venciendo jefes: 1, 3 los mega jefes y 10 el Acorazado.</p>
  </section>`;

function stall(): Markup {
  const medals = G.I18n.tc("MEDALLAS", "MEDALLAS·moneda");
  return html`
    <section class="ov-panel sh-crew" aria-label="Banda Brigand">
      <i class="sh-moon"></i>
      <p class="sh-bubble">¡Miau! Género fino, recién llegado. No preguntes de dónde ha salido.</p>
      <div class="sh-logo">${picture("rlogo", 96, 96, 0.46)}</div>
      ${grunt("m", 14, 246, 1, true)}${grunt("f", 222, 246, 1)}
      <div class="sh-cat">${picture("bd-seller", 280, 200)}</div>
      <h2>BANDA BRIGAND</h2><p class="sh-sub">MERCADO NOCTURNO</p>
      <p class="sh-opens">CIERRA A LAS 07:00 ${clock("night")}</p>
      <p>La mercancía cambia cada noche. Lo que no compres hoy, quizá no vuelva.</p>
      <div class="sh-medals">${picture("ico:medal", 28, 28)}<p><b data-noi18n>${medals}</b>
        <span>Se ganan venciendo jefes: 1 por jefe de planta, 3 por mega jefe y 10 por ${armoredBossName()}.</span></p></div>
    </section>`;
}

/**
 * An owned item shows a note in place of its button, so it cannot be bought again from here. The
 * heading's id goes to the button as well, so a screen reader names the ware along with the price.
 */
function card(item: NightItem): Markup {
  const { id, kind, price, owned, data } = item;
  const ribbon = nightRibbon(item);
  const medal = picture("ico:medal", 32, 32);
  return html`
    <article class="sh-card is-night ${isExclusive(item) && "is-exclusive"} ${owned && "is-owned"}">
      <p class="sh-kind">${KIND_NAMES[kind].toUpperCase()}</p>
      ${ribbon && chip(ribbon, "is-red")}${rarityRibbon(data.rar)}
      ${picture(`bd:${id}`, 300, 172)}
      <h3 id="sh-name-${id}">${nameHtml(id)}</h3>
      ${owned ? html`<p class="sh-mine">EN TU PODER</p>` : button("rbuy", html`${medal}<b>${price}</b>`, { id: `sh-card-${id}`, value: id, heading: `sh-name-${id}`, look: "is-red" })}
    </article>`;
}

/**
 * `cos` stands for everything that is not a profile picture, so a new kind falls under it by
 * itself.
 */
const FILTERS: [filter: MarketView["nightFilter"], label: string][] = [
  ["all", "TODO"],
  ["avatar", "FOTOS DE PERFIL"],
  ["cos", "TÍTULOS Y MÁS"],
];

/**
 * Comparing two booleans covers both filters: `avatar` keeps items where both sides are true,
 * `cos` those where both are false. A title under `cos` gives false === false and stays.
 */
const nightWares = (items: readonly NightItem[], filter: MarketView["nightFilter"]): NightItem[] =>
  items.filter(({ kind }) => filter === "all" || (kind === "avatar") === (filter === "avatar"));

function goods(items: readonly NightItem[]): Markup {
  // Counted over all of the night's items, like the total in the header, so neither number moves
  // when the filter changes.
  const owned = items.filter((item) => item.owned).length;
  const cards = nightWares(items, view.nightFilter).map(card);
  const filters = FILTERS.map(([filter, label]) => {
    // No id is given, so `button` builds one from act and value, such as `sh-rfilt-cos`. The
    // values have to differ for the ids to be unique.
    const options = { value: filter, look: `is-small ${filter === view.nightFilter ? "is-red" : ""}` };
    return button("rfilt", label, options);
  });
  return html`
    <section class="ov-panel sh-goods" role="tabpanel" aria-label="Mercancía de esta noche">
      <header><h2>ESTA NOCHE</h2><p>${items.length} artículos · se pagan con Medallas</p>
        ${owned > 0 && chip(`${owned} TUYO${owned > 1 ? "S" : ""}`, "is-good")}</header>
      <div class="sh-filters">${filters}</div>
      <div class="sh-grid ov-scroll" data-keep="grid-night">
        ${cards.length ? cards : html`<p class="sh-none">Nada por aquí esta noche.</p>`}</div>
    </section>`;
}

/**
 * Three states: no answer yet, open and closed.
 */
export function nightTab(): Markup {
  const { night, nightErr } = view;
  const waiting = `${G.DEX[PEOPLE.shopkeeper][0]} está abriendo la trastienda…`;
  // The error shows only while there is no night at all. If a later reload fails, `loadNight`
  // leaves the old `night` in place and its goods stay on the page.
  if (!night) return html`<p class="ov-panel sh-message">${nightErr || waiting}</p>`;
  return night.open ? html`<div class="sh-side">${stall()}</div>${goods(night.items)}` : shut();
}
