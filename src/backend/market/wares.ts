/** What the market sells for gold tickets, at which price, and what is cheaper today. */
import type { LookKind } from "../../hud/cosmetics/look-keys";
import type { Rarity } from "../../hud/cosmetics/recipes";
import { G } from "../../namespace";
import { rotatingLooks } from "./rotation";

export interface ShopOffer {
  id: string;
  kind: "pack" | "choice" | "skin" | LookKind;
  price: number;
  /** Contents of a pack, or the key of what one wears. */
  data: { fichas?: number; mega_tickets?: number; n?: number; key?: string; rar?: Rarity };
  /** Only there today. */
  rot: boolean;
}

const PACKS: [id: string, price: number, data: ShopOffer["data"]][] = [
  ["pack_fichas_s", 10, { fichas: 500 }],
  ["pack_fichas_m", 25, { fichas: 1500 }],
  ["pack_fichas_l", 60, { fichas: 4000 }],
  ["pack_mega_s", 15, { mega_tickets: 3 }],
  ["pack_mega_m", 40, { mega_tickets: 9 }],
  ["pack_mixto", 40, { fichas: 1000, mega_tickets: 5 }],
];

const LOOKS: Record<LookKind, Record<string, number>> = {
  frame: { oro: 30, fuego: 35, hielo: 35, sombra: 40, cristal: 50, arcoiris: 60 },
  title: { explorador: 20, coleccionista: 25, cazador: 25, imparable: 30, abismo: 35, maestro: 80 },
  trail: { corazones: 30, oro: 35, sombra: 35, fuegoazul: 40, estrellas: 40, arcoiris: 50 },
};

const SKIN_PRICE = 50;

/** The order decides which of two wares is the day's bargain. */
export function fixedWares(): ShopOffer[] {
  const worn = (kind: ShopOffer["kind"], prices: Record<string, number>): ShopOffer[] =>
    Object.entries(prices).map(([key, price]) => ({ id: `${kind}_${key}`, kind, price, data: { key }, rot: false }));
  const skins = Object.entries(G.SKINS_GEN ?? {}).map(([key, { price = SKIN_PRICE }]) => [key, price]);
  return [
    ...PACKS.map(([id, price, data]): ShopOffer => ({ id, kind: "pack", price, data, rot: false })),
    { id: "eleccion", kind: "choice", price: 120, data: { n: 1 }, rot: false },
    ...worn("frame", LOOKS.frame),
    ...worn("title", LOOKS.title),
    ...worn("trail", LOOKS.trail),
    ...worn("skin", Object.fromEntries(skins)),
  ];
}

export const rotatingWares = (date: string): ShopOffer[] =>
  rotatingLooks("shop", date).map(({ id, kind, price, key, rar }) => ({
    id,
    kind,
    price,
    data: { key, rar },
    rot: true,
  }));

/** The three wares that are cheaper on a date; its last digit alone decides. */
export function bargains(date: string): string[] {
  const digit = date.charCodeAt(date.length - 1);
  const score = ({ id }: ShopOffer): number => (7 * (id.length + 10) + 13 * id.charCodeAt(3) + digit * id.length) % 17;
  return fixedWares()
    .sort((a, b) => score(a) - score(b))
    .slice(0, 3)
    .map(({ id }) => id);
}

export const bargainPrice = (price: number): number => Math.ceil((price * 7) / 10);

/** What owning it is called; packs and tickets are used up. */
export const unlockOf = ({ kind, data }: ShopOffer): string | null => (data.key ? `${kind}:${data.key}` : null);
