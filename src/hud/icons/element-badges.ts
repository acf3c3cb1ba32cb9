/** An element's name and its round badge, a 13 × 13 picture with a 9 × 9 sign. */
import { luminance, rgb } from "../../core/colours";
import type { Picture } from "../../core/painting";
import type { ElementKey } from "../../data/creature";
import { copySharp, paintPixels } from "../../fx/brush/pixels";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { ELEMENT_SIGNS } from "./element-signs";

export interface HudElements {
  /** An element's name in the player's language. An unknown key is translated as it is. */
  elemName(key: ElementKey | string | null | undefined): string;
  typeIcon(ctx: Ctx, elem: ElementKey | string, x: number, y: number, size?: number): void;
}

declare module "../hud" {
  interface Hud extends HudElements {}
}

const NAMES: Record<ElementKey, string> = {
  normal: "Normal",
  fire: "Fuego",
  water: "Agua",
  grass: "Planta",
  electric: "Eléctrico",
  ice: "Hielo",
  fighting: "Lucha",
  poison: "Veneno",
  ground: "Tierra",
  flying: "Volador",
  psychic: "Psíquico",
  bug: "Bicho",
  rock: "Roca",
  ghost: "Fantasma",
  dragon: "Dragón",
  dark: "Siniestro",
  steel: "Acero",
  fairy: "Hada",
};

const SIDE = 13;
const RIM = "#1b1528";
/**
 * Filled by typeIcon when an element is first drawn. A badge is painted once, so a later change of
 * the element's colour does not reach it.
 */
const badges = new Map<string, Picture>();

/**
 * Asks for own properties only, so a text such as "toString" does not pass as an element.
 */
const isElement = (key: unknown): key is ElementKey => typeof key === "string" && Object.hasOwn(NAMES, key);

/** Lit from the upper left, dark at the foot. */
function bodyColour(colour: string, px: number, py: number): string {
  // Pixel (2, 3) is lit, (6, 6) keeps the plain colour, and (6, 8) is darkened.
  const light = py < 6 && px + py < 9 ? 1.15 : py > 7 ? 0.82 : 1;
  const [r, g, b] = rgb(colour).map((value) => Math.min(255, Math.round(value * light)));
  return `rgb(${r},${g},${b})`;
}

function paintBadge(elem: ElementKey): Picture {
  const colour = (G.ELEM[elem] ?? G.ELEM.normal).color;
  // Light colours get a dark sign, as white would hardly show on them.
  const ink = luminance(colour) > 0.72 ? RIM : "#fff";
  return paintPixels(SIDE, SIDE, (px, py) => {
    const distance = Math.hypot(px - 6, py - 6);
    // The sign starts two pixels in, which centres 9 in 13. It is tested before the disc, so the
    // rim never covers it. Rows outside the sign are undefined, hence the optional access.
    if (ELEMENT_SIGNS[elem][py - 2]?.[px - 2] === "#") return ink;
    if (distance > 6.4) return null;
    // Pixel (12, 6) lies 6 from the centre and is rim; the corner (0, 0) lies about 8.5 away and
    // stays empty.
    return distance > 5.4 ? RIM : bodyColour(colour, px, py);
  });
}

export function setupHudElements(): void {
  extend<Hud, HudElements>(G.HUD, {
    elemName: (key) => G.T(isElement(key) ? NAMES[key] : (key ?? "")),

    typeIcon(ctx, elem, x, y, size = 18) {
      const key = isElement(elem) ? elem : "normal";
      let badge = badges.get(key);
      if (!badge) {
        badge = paintBadge(key);
        badges.set(key, badge);
      }
      // The point (x, y) is the badge's centre. The corner is rounded to whole units: x 50 at size
      // 18 starts at 41.
      copySharp(ctx, badge, Math.round(x - size / 2), Math.round(y - size / 2), size, size);
    },
  });
}
