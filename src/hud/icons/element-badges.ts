/** An element's name and its round badge, a 13 × 13 picture with a 9 × 9 sign. */
import { luminance, rgb } from "../../core/colours";
import { page } from "../../core/page";
import type { ElementKey } from "../../data/creature";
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
const badges = new Map<string, HTMLCanvasElement>();

const isElement = (key: unknown): key is ElementKey => typeof key === "string" && Object.hasOwn(NAMES, key);

/** Lit from the upper left, dark at the foot. */
function bodyColour(colour: string, px: number, py: number): string {
  const light = py < 6 && px + py < 9 ? 1.15 : py > 7 ? 0.82 : 1;
  const [r, g, b] = rgb(colour).map((value) => Math.min(255, Math.round(value * light)));
  return `rgb(${r},${g},${b})`;
}

function paintBadge(elem: ElementKey): HTMLCanvasElement {
  const surface = page.surface(SIDE, SIDE);
  const ctx = surface.getContext("2d");
  if (!ctx) return surface;
  const colour = (G.ELEM[elem] ?? G.ELEM.normal).color;
  const ink = luminance(colour) > 0.72 ? RIM : "#fff";
  for (let py = 0; py < SIDE; py++) {
    for (let px = 0; px < SIDE; px++) {
      const distance = Math.hypot(px - 6, py - 6);
      const signed = ELEMENT_SIGNS[elem][py - 2]?.[px - 2] === "#";
      if (distance > 6.4 && !signed) continue;
      ctx.fillStyle = signed ? ink : distance > 5.4 ? RIM : bodyColour(colour, px, py);
      ctx.fillRect(px, py, 1, 1);
    }
  }
  return surface;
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
      const smooth = ctx.imageSmoothingEnabled;
      ctx.imageSmoothingEnabled = false;
      ctx.drawImage(badge, Math.round(x - size / 2), Math.round(y - size / 2), size, size);
      ctx.imageSmoothingEnabled = smooth;
    },
  });
}
