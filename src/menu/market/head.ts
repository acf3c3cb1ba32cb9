/** The top of the market: its sign, what the player can spend, and the way to every tab. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import { G } from "../../namespace";
import { chip, picture } from "./markup";
import { isNightOpen, type MarketTab, view } from "./view";

/**
 * The order here is the order on the page. The first entry of each pair travels in `data-value`
 * and comes back as the tab to show, so it has to be a `MarketTab`.
 */
const TABS: [tab: MarketTab, label: string][] = [
  ["packs", "PACKS"],
  ["frame", "MARCOS"],
  ["title", "TÍTULOS"],
  ["trail", "ESTELAS"],
  ["choice", "ELECCIÓN"],
  ["skin", "ASPECTOS"],
  ["brigand", "BANDA BRIGAND"],
];

/**
 * A count of choice tickets shows only when it is not zero. The night tab has a badge at all
 * hours: open, or the hour it opens.
 */
function badgeOf(tab: MarketTab): Piece {
  if (tab === "choice" && view.st?.choice) return html`<i>${view.st.choice}</i>`;
  if (tab !== "brigand") return null;
  return isNightOpen() ? html`<i class="is-open">ABIERTO</i>` : html`<i>21:00</i>`;
}

function tabBar(): Markup {
  // `focusOnTab` in `market.ts` looks up the id `sh-tab-` plus the tab's name, so the two must
  // change together.
  const buttons = TABS.map(
    ([tab, label]) => html`<button type="button" role="tab" id="sh-tab-${tab}" data-act="tab" data-value="${tab}"
      aria-selected="${tab === view.tab}">${label}${badgeOf(tab)}</button>`,
  );
  return html`<div class="ov-tabs sh-tabs" role="tablist" aria-label="Secciones">${buttons}</div>`;
}

function wallet(): Markup {
  const { choice = 0, fichas = 0, mega_tickets: megas = 0, gold = 0 } = view.st ?? {};
  // The night's answer comes first because a purchase there replaces it, and with it the medals.
  // The account's own count fills in until that answer is there.
  const medals = view.night?.medals ?? G.Account.medals() ?? 0;
  const purse: [currency: string, amount: number, name: string, colour: string][] = [
    ["choice", choice, "Tickets de elección", "#b08aff"],
    ["ficha", fichas, "Fichas", "#ffd23c"],
    ["mega", megas, "Tickets Mega", "#ff7ad0"],
    ["gold", gold, "Tickets Dorados", "#ffa62c"],
    ["medal", medals, "Medallas (se ganan venciendo jefes)", "#c8c8dc"],
  ];
  // Choice tickets are left out at zero; the other four currencies show even then.
  const chips = purse
    .filter(([currency, amount]) => currency !== "choice" || amount > 0)
    .map(([currency, amount, name, colour]) => {
      // Locked Mega tickets keep their place and amount and only get another look.
      const isLocked = currency === "mega" && !G.megaBannerUnlocked();
      return html`<li title="${name}" style="--colour:${colour}" class="${isLocked && "is-locked"}">
        ${picture(`ico:${currency}`, 68, 68, 0.4)}<b>${G.I18n.num(amount)}</b></li>`;
    });
  return html`<ul class="sh-wallet" aria-label="Tu saldo">${chips}</ul>`;
}

export function head(): Markup {
  const isNight = view.tab === "brigand";
  // The chip is built on every tab but placed only on the night tab, where it tells whether the
  // stall is open.
  const night = isNightOpen()
    ? chip(html`<i>☾</i>NOCHE · BANDA BRIGAND`, "is-red")
    : chip(html`<i>☾</i>CERRADO · VUELVE A LAS 21:00`, "is-red");
  // Wallet and tabs need the shop state. Before it has loaded only the title and the line below it
  // stand here, which is why `market.ts` looks for the tabs before it gives them the focus.
  return html`
    <header class="sh-head">
      <h1 class="ov-title">Mercado</h1>
      <p>${isNight ? "MERCADO NOCTURNO" : "ABIERTO 24 H"}</p>${isNight && night}
      ${view.st && wallet()}
    </header>
    ${view.st && tabBar()}`;
}
