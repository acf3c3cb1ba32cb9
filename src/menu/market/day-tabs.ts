/** The tabs that sell for gold tickets: today's bargains on the left, everything of a kind on the right. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { ShopItem } from "../../backend/market/market";
import type { Rarity } from "../../hud/cosmetics/recipes";
import { G } from "../../namespace";
import { RAVEN_ID } from "../../sprites/skin-data";
import { PEOPLE } from "../../world/people";
import { giftPanel } from "./gift";
import {
  button,
  chip,
  clock,
  goldIcon,
  isCheaper,
  nameHtml,
  onAltar,
  picture,
  priceHtml,
  rarityRibbon,
  seller,
  textHtml,
} from "./markup";
import { type DayTab, isWorn, itemOf, view, wareTexts } from "./view";

/**
 * Builds the tabs that sell for gold: up to three of today's offers and the gift panel at the
 * side, and the cards of one kind in the grid. dayTab takes the wares from the shared view, has
 * waresOf filter and order them, and adds the closing cards that lastCards picks for the tab. What
 * a card offers depends on once, owned and isWorn, which badge, cardButton and ownedChip read
 * alike. The buttons carry only an action and an id, so every change happens elsewhere and shows
 * when the tab is built again.
 */
const TITLES: Record<DayTab, [title: string, subtitle: string]> = {
  packs: ["PACKS", "Fichas y Tickets Mega a cambio de Tickets Dorados"],
  frame: ["MARCOS", "Para tu avatar · se ven en el menú y en el Ranking"],
  title: ["TÍTULOS", "Bajo tu nombre en el Perfil y en el Ranking"],
  trail: ["ESTELAS", "El rastro de tus disparos en las partidas"],
  skin: ["ASPECTOS", "Aspectos especiales dibujados a mano"],
};

/**
 * Partial on purpose of its type: a kind without a line here, such as a skin, gets the short
 * greeting in starOffer.
 */
const PRAISE: Partial<Record<ShopItem["kind"], string>> = {
  frame: "¡Hoy, tres gangas! Este marco es mi favorito.",
  title: "¡Hoy, tres gangas! Este título impone.",
  trail: "¡Hoy, tres gangas! Mira cómo brilla.",
  pack: "¡Hoy, tres gangas! Un saco de riquezas.",
  choice: "¡Hoy, tres gangas! Elige a quien quieras.",
};

/**
 * Only a ware that can be had once and is owned loses its button; one that can be bought
 * repeatedly keeps it. Without offers the section stays, with a line saying so.
 */
function starOffer(item: ShopItem | undefined): Markup {
  if (!item) return html`<section class="ov-panel sh-star"><p class="sh-none">Sin ofertas hoy</p></section>`;
  const { id, kind, once, owned } = item;
  const buying = { id: "sh-star", value: id, look: "is-gold is-small" };
  return html`
    <section class="ov-panel sh-star" aria-label="Oferta del día">
      <header><p class="sh-ribbon">OFERTA -30%</p><p class="sh-ends">TERMINA EN ${clock("day")}</p></header>
      ${onAltar(`bare:${id}`, 300, 180)}
      <div class="sh-offered"><h2>${nameHtml(id)}</h2>
        <p class="sh-price">${priceHtml(item)} <span>DORADOS</span></p>
        ${once && owned ? chip("YA ES TUYO", "is-good") : button("buy", "COMPRAR", buying)}</div>
      ${seller(PEOPLE.merchant, true, PRAISE[kind] ?? "¡Hoy, tres gangas!")}
    </section>`;
}

function smallOffer(item: ShopItem): Markup {
  const { id, owned } = item;
  return html`
    <button type="button" class="sh-offer" id="sh-offer-${id}" data-act="buy" data-value="${id}">
      ${picture(`prev:${id}`, 92, 64, 0.75)}
      <span><b>${nameHtml(id)}</b><span class="sh-price">${priceHtml(item)}${owned && html` · <span>TUYO</span>`}</span></span>
      <i>-30%</i>
    </button>`;
}

function offers(): Markup[] {
  // Ids that have no ware are dropped, as flatMap swallows the empty array. Sorting goes by price
  // rather than by the reduced now, the dearest first: 300, 900 and 500 make the 900 the star and
  // put 500 and 300 below it. The list is a new one, so the order in view stays untouched.
  const today = (view.st?.offers ?? []).flatMap((id) => itemOf(id) ?? []).sort((a, b) => b.price - a.price);
  const [star, ...others] = today;
  return [starOffer(star), ...others.slice(0, 2).map(smallOffer)];
}

/**
 * Shows one badge at most, so the order matters: being worn outranks being owned, and both outrank
 * a reduced price.
 */
function badge(item: ShopItem): Piece {
  if (isWorn(item)) return chip("EQUIPADO", "is-good");
  if (item.once && item.owned) return chip("TUYO", "is-good");
  return isCheaper(item) && chip("OFERTA -30%", "is-red");
}

function cardButton(item: ShopItem): Markup {
  const { id, once, owned } = item;
  // Shared by the three buttons a card can have, so the id stays the same when buying turns into
  // equipping or taking off.
  const place = { id: `sh-card-${id}`, value: id, heading: `sh-name-${id}` };
  // A ware that is not limited to once stays for sale however many are owned; only a single, owned
  // one goes on to be equipped or taken off.
  if (!once || !owned)
    return button("buy", html`${goldIcon()}<span>${priceHtml(item)}</span>`, { ...place, look: "is-gold" });
  return isWorn(item) ? button("unequip", "QUITAR", place) : button("equip", "EQUIPAR", { ...place, look: "is-green" });
}

function card(item: ShopItem): Markup {
  const { id, kind, data } = item;
  // Only skins are looked up here. A skin that is not found is pictured by its ware id, like the
  // other kinds.
  const skin = kind === "skin" ? G.Skins.SKINS[data.key ?? ""] : undefined;
  return html`
    <article class="sh-card ${isWorn(item) && "is-worn"}" data-kind="${kind}">
      ${badge(item)}${rarityRibbon(data.rar)}
      ${picture(skin ? `sk:${skin.key}` : `bare:${id}`, 316, 192)}
      <h3 id="sh-name-${id}">${nameHtml(id)}</h3><p>${textHtml("desc", wareTexts(id))}</p>
      ${cardButton(item)}
    </article>`;
}

/** Costumes drawn by hand that cannot be bought yet. */
function costumeTeaser(): Piece {
  // Without this skin there is no teaser at all, as its portrait and title serve as the example.
  const raven = G.Skins.SKINS[RAVEN_ID];
  return (
    raven &&
    html`
    <article class="sh-card is-later" data-kind="skin">
      <div class="sh-face">${picture(`pt:${raven.key}`, 120, 120, 0.75)}</div>
      <h3>Aspectos especiales</h3>
      <p>Dibujados y animados a mano para un Mirlkin, como ${raven.title}. Llegarán pronto.</p>
      ${button("none", "MUY PRONTO", { disabled: true })}
    </article>`
  );
}

function rotationCard(tab: "frame" | "title" | "trail", shown: number): Markup {
  return html`
    <article class="sh-card sh-note"><p>Cada día rotan</p>
      <b>${shown} de entre ${G.I18n.num(G.CosGen.COUNTS.shop[tab])}</b><p>${TITLES[tab][0].toLowerCase()}</p></article>`;
}

/**
 * Packs end without an extra card. Skins get the teaser only while none is for sale, and always
 * the note that more will come. The other tabs tell how many of today's wares rotate, and frames
 * add the teaser.
 */
function lastCards(tab: DayTab, items: ShopItem[]): Piece {
  if (tab === "packs") return null;
  if (tab === "skin") {
    const more = html`<article class="sh-card sh-note"><b>Más aspectos</b><p>muy pronto</p></article>`;
    return [!items.length && costumeTeaser(), more];
  }
  return [rotationCard(tab, items.filter(({ rot }) => rot).length), tab === "frame" && costumeTeaser()];
}

/**
 * The position is the rank, so a lower index sorts further forward.
 */
const RAREST_FIRST: Rarity[] = ["legendario", "epico", "raro", "comun"];
/**
 * A rotating "raro" gets 2, while a ware that does not rotate, or has no rarity, gets 4 and lands
 * behind all the ranked ones.
 */
const place = ({ rot, data: { rar } }: ShopItem): number =>
  rot && rar ? RAREST_FIRST.indexOf(rar) : RAREST_FIRST.length;

/** Today's own wares come first, the rarest before the others. */
export function waresOf(tab: DayTab, items: readonly ShopItem[]): ShopItem[] {
  // The tab is called "packs" but its wares are of kind "pack"; the other tabs bear the name of
  // their kind.
  const kind = tab === "packs" ? "pack" : tab;
  // filter makes a new array, so sorting leaves the readonly list as it was. The sort is stable:
  // wares of equal rank keep the order they came in.
  return items.filter((item) => item.kind === kind).sort((a, b) => place(a) - place(b));
}

/**
 * Wearing something takes precedence: of five owned with one worn it says "1 EQUIPADO", of three
 * owned with none worn "3 TUYOS". With nothing owned there is no chip.
 */
function ownedChip(items: ShopItem[]): Piece {
  const owned = items.filter(({ once, owned }) => once && owned);
  const worn = owned.filter(isWorn).length;
  if (!owned.length) return null;
  return chip(worn ? `${worn} EQUIPADO` : `${owned.length} TUYO${owned.length > 1 ? "S" : ""}`, "is-good");
}

export function dayTab(tab: DayTab): Markup {
  const [title, subtitle] = TITLES[tab];
  // Empty until the shop's state is there; the heading and the closing cards are still built.
  const items = waresOf(tab, view.st?.items ?? []);
  return html`
    <div class="sh-side">${offers()}${giftPanel()}</div>
    <section class="ov-panel sh-goods" role="tabpanel" aria-labelledby="sh-tab-${tab}">
      <header><h2>${title}</h2><p>${subtitle}</p>
        ${tab !== "skin" && chip(`${items.length} ARTÍCULOS`)}
        ${items.some(({ rot }) => rot) && html`<span class="ov-chip is-plain">NUEVOS EN ${clock("day")}</span>`}
        ${ownedChip(items)}</header>
      <div class="sh-grid ov-scroll" data-keep="grid-${tab}">${items.map(card)}${lastCards(tab, items)}</div>
    </section>`;
}
