/** Pieces of markup that all the market's pages are made of. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { ShopItem } from "../../backend/market/market";
import { addressOf } from "../../core/painting";
import type { FormKey } from "../../data/creature";
import type { Rarity } from "../../hud/cosmetics/recipes";
import { G } from "../../namespace";
import { type WareTexts, wareTexts } from "./view";

/** `pictures.ts` paints it. `scale`: units of the page for each of its pixels. */
export function picture(key: string, width: number, height: number, scale = 0.5): Markup {
  const size = `width:${width * scale}px;height:${height * scale}px`;
  return html`<canvas data-draw="${key}" width="${width}" height="${height}" style="${size}" aria-hidden="true"></canvas>`;
}

export interface ButtonOptions {
  /** By which it gets the focus back when the page is drawn anew. */
  id?: string;
  value?: string;
  /** The id of the ware's, since a price alone tells nobody what it buys. */
  heading?: string;
  look?: string;
  disabled?: boolean;
}

export function button(act: string, label: Piece, options: ButtonOptions = {}): Markup {
  const { value = "", id = `sh-${act}-${value}`, heading, look = "", disabled = false } = options;
  return html`<button type="button" class="ov-btn ${look}" id="${id}" data-act="${act}" data-value="${value}"
    ${heading && html`aria-labelledby="${heading} ${id}"`} ${disabled && "disabled"}>${label}</button>`;
}

export const chip = (label: Piece, look = ""): Markup => html`<span class="ov-chip ${look}">${label}</span>`;

const asSaid = (text: string, said = false): Piece => (said ? html`<span data-noi18n>${text}</span>` : text);
export const nameHtml = (id: string): Piece => textHtml("name", wareTexts(id));
export const textHtml = (field: "name" | "desc", texts: WareTexts): Piece => asSaid(texts[field], texts.said);

export const isCheaper = ({ now, price }: ShopItem): boolean => now < price;

/** What it costs today, after what it costs on other days. */
export const priceHtml = (item: ShopItem): Markup =>
  html`${isCheaper(item) && html`<s>${G.I18n.num(item.price)}</s> `}<b>${G.I18n.num(item.now)}</b>`;

export const goldIcon = (): Markup => picture("ico:gold", 36, 36);

/** Across a card's upper corner, in the rarity's colour. */
export function rarityRibbon(rarity: Rarity | undefined): Piece {
  const grade = rarity && G.CosGen.RARITY[rarity];
  return grade && html`<i class="sh-rarity" data-noi18n style="--colour:${grade.col}">${grade.name.toUpperCase()}</i>`;
}

/** Something on show: its picture stands on the altar. */
export function onAltar(key: string, width: number, height: number): Markup {
  return html`<div class="sh-altar"><img src="${addressOf(G.UI.altarImg())}" alt="">${picture(key, width, height)}</div>`;
}

/** A seller's face beside what they say. */
export const seller = (form: FormKey, isHappy: boolean, words: string): Markup => html`
  <div class="sh-seller">${picture(`pt:${form}:${isHappy ? "Happy" : "Normal"}`, 96, 96)}<p>${words}</p></div>`;

/** What the time is until, by which `clocks.ts` keeps it going. */
export const clock = (until: "day" | "night"): Markup => html`<time data-until="${until}"></time>`;
