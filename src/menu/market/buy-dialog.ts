/** The question before a purchase: what it is, what it costs, what remains. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { ShopItem } from "../../backend/market/market";
import type { NightItem } from "../../backend/market/night";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import { button, chip, isCheaper, nameHtml, onAltar, picture, priceHtml, seller, textHtml } from "./markup";
import { KIND_NAMES, nightRibbon } from "./night-tab";
import { itemOf, nightItemOf, view, wareTexts } from "./view";

/**
 * Builds the dialog that asks before a purchase, for the day's shop and the night market alike.
 * buyDialog and nightDialog look the ware up by its id and bring price, balance and wording into
 * one Question, which questionHtml turns into markup without knowing the shop behind it. Both
 * answer null while the ware or the shop's state is not there, so callers must cope with having no
 * dialog. Nothing is spent here: the buttons only carry the actions m-ok and m-cancel.
 */
const PRAISE: Partial<Record<ShopItem["kind"], string>> = {
  frame: "¡Buena elección! Te va a quedar de lujo.",
  title: "¡Con ese título te van a respetar!",
  trail: "¡Tus disparos van a brillar!",
  pack: "¡Un buen saco de riquezas!",
  choice: "¡Elige con cabeza!",
};

/**
 * Narrows the type as well as answering. Packs, choice tickets, skins and avatars are not among
 * these kinds, so buyDialog makes no promise to equip them.
 */
export const isWearable = (kind: ShopItem["kind"] | NightItem["kind"]): kind is "frame" | "title" | "trail" =>
  kind === "frame" || kind === "title" || kind === "trail";

/**
 * What both shops have in common once their currency and their wording are settled. price and held
 * must be in the same currency, because the dialog subtracts one from the other.
 */
interface Question {
  id: string;
  label: string;
  look: string;
  /** Its picture's draw key. */
  shown: string;
  icon: "gold" | "medal";
  seller: Markup;
  /** Behind the name, behind the description. */
  tag: Piece;
  /**
   * May be empty; then the description stands alone.
   */
  promise: string;
  /**
   * The number to reckon with; priceText is the same price as it is shown.
   */
  price: number;
  priceText: Markup;
  held: number;
  no: string;
}

const SPARKLES = [0, 1, 2, 3].map((i) => html`<i class="sh-sparkle" style="animation-delay:${0.35 * i}s"></i>`);

function questionHtml(question: Question): Markup {
  // seller is read from question further down, since taking it apart here would shadow the
  // imported function of that name.
  const { id, look, label, shown, icon, tag, promise, price, priceText, held, no } = question;
  // Decides both the last row and the button. With 80 held and a price of 100 it is -20: the row
  // says that 20 are missing and buying is disabled. With exactly 100 held it is 0, which is still
  // enough.
  const left = held - price;
  const num = G.I18n.num;
  const coin = picture(`ico:${icon}`, 40, 40);
  const rows = [
    ["Precio", priceText],
    ["Tienes", html`<b>${num(held)}</b>`],
    left >= 0 ? ["Te quedarán", html`<b>${num(left)}</b>`] : ["Te faltan", html`<b class="is-short">${num(-left)}</b>`],
  ];
  const { name, ...texts } = wareTexts(id);
  return html`
    <div class="ov-box sh-dialog ${look}" role="dialog" aria-modal="true" aria-label="Confirmar compra">
      <div class="sh-show"><p class="ov-label">${label}</p>${SPARKLES}${onAltar(shown, 400, 208)}${question.seller}</div>
      <div class="sh-deal">
        <h2>${nameHtml(id)}${tag}</h2>
        <p>${textHtml("desc", { name, ...texts })}${promise && html` <span>${promise}</span>`}</p>
        <dl>${rows.map(([term, value]) => html`<div><dt>${term}</dt><dd>${coin}${value}</dd></div>`)}</dl>
        <footer>${button("m-cancel", no, { id: "sh-no" })}
          ${button("m-ok", `Comprar por ${num(price)}`, { id: "sh-ok", look: "is-gold", disabled: left < 0 })}</footer>
      </div>
    </div>`;
}

export function buyDialog(id: string): Markup | null {
  const item = itemOf(id);
  if (!item || !view.st) return null;
  const { kind, now: price } = item;
  const held = view.st.gold;
  const canPay = held >= price;
  // Only used when the gold falls short; with 99 held and a price of 100 the singular is chosen.
  const missing = price - held === 1 ? "Te falta 1 Dorado" : `Te faltan ${price - held} Dorados`;
  // Kinds without a line in PRAISE, such as skins, get the general one.
  const words = canPay ? (PRAISE[kind] ?? "¡Buena elección!") : `${missing}... ¡Vuelve pronto!`;
  return questionHtml({
    id,
    price,
    held,
    look: "",
    label: "VISTA PREVIA",
    shown: `bare:${id}`,
    icon: "gold",
    no: "Cancelar",
    seller: seller(PEOPLE.merchant, canPay, words),
    tag: isCheaper(item) && [" ", chip("OFERTA -30%", "is-red")],
    promise: isWearable(kind) ? "Se equipa al comprarlo." : "",
    priceText: html`${priceHtml(item)} <span>Dorados</span>`,
  });
}

function crewWords({ kind, price }: NightItem, held: number): string {
  // Being short of medals comes before the kind, so praise is only spoken to who can pay.
  if (held < price) return `Te faltan ${price - held} medallas. ¡Ve a vencer jefes, miau!`;
  return kind === "avatar"
    ? `Esta foto no la tiene nadie en tu barrio. ${price} medallas y es tuya... y yo no he visto nada, ¿miau?`
    : "¡Género fino! Nadie sabrá de dónde ha salido, ¿miau?";
}

/**
 * The night counterpart of buyDialog: it reckons in medals instead of gold, and takes its stock
 * from nightItemOf.
 */
export function nightDialog(id: string): Markup | null {
  const item = nightItemOf(id);
  if (!item || !view.night) return null;
  const { kind, price } = item;
  const held = view.night.medals;
  const ribbon = nightRibbon(item);
  const currency = html`<span data-noi18n>${G.I18n.tc("Medallas", "Medallas·moneda")}</span>`;
  return questionHtml({
    id,
    price,
    held,
    look: "is-night",
    shown: `bd:${id}`,
    icon: "medal",
    tag: null,
    no: "Mejor no",
    label: `${KIND_NAMES[kind].toUpperCase()}${ribbon && ` · ${ribbon}`}`,
    seller: seller(PEOPLE.shopkeeper, held >= price, crewWords(item, held)),
    promise: kind === "avatar" ? "Se pone como tu foto al comprarla." : "Se equipa al comprarlo.",
    priceText: html`<b>${price}</b> ${currency}`,
  });
}
