/**
 * `G.ShopLook`: the looks that players buy and wear, a frame around their avatar, a title under their name, a trail
 * behind their shots. Everybody draws them here, by key; made looks are added by `cos-gen.ts`.
 */
import { G } from "../../namespace";
import { FIXED_FRAMES } from "./fixed-frames";
import { drawFixedTrail, FIXED_TRAILS } from "./fixed-trails";
import { borderOf, type Ctx } from "./look-shapes";

/** Around the square portrait at (x, y). `t`: the screen's frame count. */
export type FramePainter = (ctx: Ctx, key: string, x: number, y: number, size: number, t?: number) => void;

/** What a trail needs of a shot; previews make such records up. */
export interface TrailedShot {
  r?: number;
  /** Its last places, oldest first. */
  trail?: readonly { x: number; y: number }[];
}
/** `t`: the shot's age in steps. */
export type TrailPainter = (ctx: Ctx, key: string, shot: TrailedShot, t?: number) => void;

export interface WornTitle {
  /** Spanish, for whoever writes it to translate. */
  text: string;
  col: string;
}

export interface ShopLook {
  /** Each in the order in which players find them. */
  readonly TITLES: Readonly<Record<string, WornTitle>>;
  readonly FRAMES: readonly string[];
  readonly TRAILS: readonly string[];
  title(key: string): WornTitle | null;
  frame: FramePainter;
  trail: TrailPainter;
}

declare module "../../namespace" {
  interface Namespace {
    ShopLook: ShopLook;
  }
}

const TITLES: Readonly<Record<string, WornTitle>> = {
  explorador: { text: "Explorador", col: "#7fe07f" },
  coleccionista: { text: "Coleccionista", col: "#5ab0ff" },
  cazador: { text: "Cazador de Megas", col: "#ff5ca8" },
  imparable: { text: "Imparable", col: "#ff9a3c" },
  abismo: { text: "Señor del Abismo", col: "#b07aff" },
  maestro: { text: "Maestro Mirlkin", col: "#ffd23c" },
  rojo: { text: "Vencedor de la Cumbre", col: "#ff5a5a" },
  maestro_cima: { text: "Maestro de la Cima", col: "#9ad0ff" },
  agente_brigand: { text: "Agente Brigand", col: "#e8323e" },
  doble_golpe: { text: "¡Doble golpe!", col: "#ff7a8a" },
  mano_derecha: { text: "Mano derecha del Jefe", col: "#ffb030" },
};

const USUAL_RADIUS = 6;

/** The trail's places and the shot's radius; null where there is nothing to trail. */
export function trailOf({ trail, r }: TrailedShot): { points: readonly { x: number; y: number }[]; r: number } | null {
  if (!trail || trail.length < 2 || G.Settings.trails === false) return null;
  return { points: trail, r: r || USUAL_RADIUS };
}

export function setupShopLook(): void {
  G.ShopLook = {
    TITLES,
    FRAMES: [...FIXED_FRAMES.keys()],
    TRAILS: [...FIXED_TRAILS.keys()],

    title: (key) => (Object.hasOwn(TITLES, key) ? TITLES[key] : null),

    frame(ctx, key, x, y, size, t = 0) {
      const paint = FIXED_FRAMES.get(key);
      if (!paint) return;
      ctx.save();
      paint(ctx, borderOf(x, y, size), t);
      ctx.restore();
    },

    trail(ctx, key, shot, t = 0) {
      const trail = trailOf(shot);
      if (trail) drawFixedTrail(ctx, key, trail.points, trail.r, t);
    },
  };
}
