/** Pieces of markup that all the market's pages are made of. */
import type { ShopItem } from "../../backend/market/market";
import type { FormKey } from "../../data/creature";
import type { Rarity } from "../../hud/cosmetics/recipes";
import { G } from "../../namespace";
import { type WareTexts, wareTexts } from "./view";

/** `pictures.ts` paints it. `scale`: units of the page for each of its pixels. */
export function picture(key: string, width: number, height: number, scale = 0.5): string {
  const size = `width:${width * scale}px;height:${height * scale}px`;
  return `<canvas data-draw="${key}" width="${width}" height="${height}" style="${size}" aria-hidden="true"></canvas>`;
}

export interface ButtonOptions {
  /** By which it gets the focus back when the page is drawn anew. */
  id?: string;
  value?: string;
  look?: string;
  disabled?: boolean;
}

export function button(act: string, label: string, options: ButtonOptions = {}): string {
  const { value = "", id = `sh-${act}-${value}`, look = "", disabled = false } = options;
  return `<button type="button" class="ov-btn ${look}" id="${id}" data-act="${act}" data-value="${value}"
    ${disabled ? "disabled" : ""}>${label}</button>`;
}

export const chip = (label: string, look = ""): string => `<span class="ov-chip ${look}">${label}</span>`;

const asSaid = (text: string, said = false): string => (said ? `<span data-noi18n>${text}</span>` : text);
export const nameHtml = (id: string): string => textHtml("name", wareTexts(id));
export const textHtml = (field: "name" | "desc", texts: WareTexts): string => asSaid(texts[field], texts.said);

export const isCheaper = ({ now, price }: ShopItem): boolean => now < price;

/** What it costs today, after what it costs on other days. */
export const priceHtml = (item: ShopItem): string =>
  `${isCheaper(item) ? `<s>${G.I18n.num(item.price)}</s> ` : ""}<b>${G.I18n.num(item.now)}</b>`;

export const goldIcon = (): string => picture("ico:gold", 36, 36);

/** Across a card's upper corner, in the rarity's colour. */
export function rarityRibbon(rarity: Rarity | undefined): string {
  const grade = rarity && G.CosGen.RARITY[rarity];
  if (!grade) return "";
  return `<i class="sh-rarity" data-noi18n style="--colour:${grade.col}">${grade.name.toUpperCase()}</i>`;
}

let altar = "";

/** Something on show: its picture stands on the altar. */
export function onAltar(key: string, width: number, height: number): string {
  altar ||= G.UI.altarImg().toDataURL();
  return `<div class="sh-altar"><img src="${altar}" alt="">${picture(key, width, height)}</div>`;
}

/** A seller's face beside what they say. */
export const seller = (form: FormKey, isHappy: boolean, words: string): string => `
  <div class="sh-seller">${picture(`pt:${form}:${isHappy ? "Happy" : "Normal"}`, 96, 96)}<p>${words}</p></div>`;

/** What the time is until, by which `clocks.ts` keeps it going. */
export const clock = (until: "day" | "night"): string => `<time data-until="${until}"></time>`;
