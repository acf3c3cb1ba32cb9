/** What a ware costs and what an item gives, in short. */
import type { ItemDef } from "../../data/item-def";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { rim, roundRect } from "../kit/paths";

export interface StatLine {
  /** Spanish, translated when drawn. */
  text: string;
  /**
   * Says whether it helps the player, not whether the number rises; drawChip takes colour and
   * arrow from it.
   */
  good: boolean;
}

export interface HudTags {
  /**
   * x and y are the tag's middle, here and in the tags below, since tagBody takes half the size
   * off both.
   */
  priceTag(ctx: Ctx, x: number, y: number, price: number, affordable: boolean): void;
  /** A price in hearts: −1 and −2 red containers, −3 three soul hearts. */
  devilTag(ctx: Ctx, x: number, y: number, price: number, affordable: boolean): void;
  freeTag(ctx: Ctx, x: number, y: number): void;
  itemStatLines(item: Partial<ItemDef>): StatLine[];
}

declare module "../hud" {
  interface Hud extends HudTags {}
}

const STAT_NAMES: Record<string, string> = {
  dmg: "Daño",
  rate: "Cadencia",
  speed: "Velocidad",
  hp: "Corazones",
  luck: "Suerte",
  range: "Alcance",
  shotSpeed: "Vel. disparo",
};

/** Half hearts from which a heal counts as complete. */
const FULL_HEAL = 24;
const TAG_H = 16;

/** With its sign, and at most one decimal. */
const signed = (value: number): string => `${value > 0 ? "+" : ""}${Number(value.toFixed(1))}`;

/** Half hearts as hearts: a lone half is written as one. */
const hearts = (halves: number): string => signed(halves / 2).replace(/^([+-]?)0\.5$/, "$1½");

function statLine(key: string, value: number): StatLine {
  // Fewer steps between shots mean faster fire, so -2 is written "Cadencia +" and is good. The
  // amount is left out, as its sign would say the opposite.
  if (key === "rate") return { text: value < 0 ? "Cadencia +" : "Cadencia -", good: value < 0 }; // steps between shots
  // Health comes in halves: 1 is written +½, 2 is +1 and 3 is +1.5.
  const amount = key === "hp" ? hearts(value) : signed(value);
  return { text: `${STAT_NAMES[key] ?? key} ${amount}`, good: value > 0 };
}

function healText(halves: number): string {
  if (halves >= FULL_HEAL) return "Cura toda la vida";
  // Singular up to one whole heart: 1 gives "Cura ½ corazón", 3 gives "Cura 1.5 corazones". The
  // sign that hearts puts in front is taken off.
  return `Cura ${hearts(halves).replace("+", "")} ${halves > 2 ? "corazones" : "corazón"}`;
}

function tagBody(ctx: Ctx, x: number, y: number, w: number, fill: string, border: string): void {
  roundRect(ctx, x - w / 2, y - TAG_H / 2, w, TAG_H, 4);
  ctx.fillStyle = fill;
  ctx.fill();
  rim(ctx, x - w / 2, y - TAG_H / 2, w, TAG_H, 4, border);
}

export function setupHudTags(): void {
  extend<Hud, HudTags>(G.HUD, {
    priceTag(ctx, x, y, price, affordable) {
      const { HUD } = G;
      const text = String(price);
      // Estimated with 8 for a digit, not measured: "15" gives 12 + 16 + 14 = 42.
      const w = 12 + 8 * text.length + 14;
      ctx.save();
      tagBody(ctx, x, y, w, "rgba(10,8,16,.8)", affordable ? "rgba(255,210,60,.7)" : "rgba(255,96,96,.7)");
      HUD.coinIcon(ctx, x - w / 2 + 9, y, 5);
      HUD.plain(ctx, text, x + 7, y + 1, 8, affordable ? GOLD : "#ff6060", "center");
      ctx.restore();
    },

    devilTag(ctx, x, y, price, affordable) {
      const soul = price === -3;
      // The price is negative, so -price is the number of hearts: -2 gives 10 + 26 = 36, with
      // hearts at 11 and 24 from the left edge.
      const w = 10 + 13 * -price;
      ctx.save();
      tagBody(ctx, x, y, w, "rgba(10,8,16,.85)", affordable ? "rgba(255,60,100,.85)" : "rgba(120,120,130,.8)");
      // After tagBody, so that the hearts fade and the frame keeps its strength; restore undoes
      // it.
      if (!affordable) ctx.globalAlpha *= 0.5;
      for (let i = 0; i < -price; i++) {
        G.HUD.heart(ctx, x - w / 2 + 11 + 13 * i, y, 4, soul ? "#6ab0ff" : "#ff4d6d", "full");
      }
      ctx.restore();
    },

    freeTag(ctx, x, y) {
      ctx.save();
      tagBody(ctx, x, y, 58, "rgba(10,8,16,.8)", "rgba(95,224,138,.8)");
      G.HUD.plain(ctx, "GRATIS", x, y + 1, 8, "#5fe08a", "center");
      ctx.restore();
    },

    itemStatLines({ stats = {}, heal, coins, bombs, keys, evolve, stone }) {
      // Stats of zero say nothing and are dropped. The rest keep the order of the object, and the
      // other gains follow them in this same array.
      const lines = Object.entries(stats).flatMap(([key, value]) => (value ? [statLine(key, value)] : []));
      const gain = (text: string) => lines.push({ text, good: true });
      if (heal) gain(healText(heal));
      if (coins) gain(`+${coins} Mirlcoins`);
      if (bombs) gain(`+${bombs} Sparkorb`);
      if (keys) gain(`+${keys} llave`);
      if (evolve) gain("Evoluciona");
      if (stone) gain("Piedra evolutiva");
      return lines;
    },
  });
}
