/**
 * Shots stay in sight however dark the floor, and so does the ground that warns or hurts; only fog may hide them. The
 * player's own shots and blasts open the dark where they fly. A full room has hundreds of them, so their lights are
 * gathered in one picture of plain numbers.
 */
import type { Tell, TellKind } from "../../combat/boss/types";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { type LightMap, openLightMap } from "./map";
import { isBlast } from "./shine";

type Ctx = CanvasRenderingContext2D;

/** Stage units in a pixel of the map. */
const COARSE = 4;
/** The most darkness that lies on a threat, and how far around it the dark gives way. */
const DIMMEST = 0.22;
const SHOT_RIM = 14;
/** Of the player's shots, once they have left his own light. */
const OWN_SHOT_RIM = 56;
const OWN_LIGHT = 110;
const GROUND_RIM = 30;
/** Between the lights along an edge. */
const STEP = 50;

type Shine = (x: number, y: number, r: number) => void;

function shineAlong(shine: Shine, x0: number, y0: number, x1: number, y1: number, r: number): void {
  const count = Math.ceil(Math.hypot(x1 - x0, y1 - y0) / STEP);
  for (let i = 0; i <= count; i++) shine(x0 + ((x1 - x0) * i) / count, y0 + ((y1 - y0) * i) / count, r);
}

const disc = (shine: Shine, { x, y, r = GROUND_RIM }: Tell): void => shine(x, y, r + GROUND_RIM);

const TELLS: Record<TellKind, (shine: Shine, tell: Tell) => void> = {
  circle: disc,
  cone: disc,
  ring: disc,
  mark: disc,

  line(shine, { x, y, a = 0, len = 0, w = 20 }) {
    shineAlong(shine, x, y, x + len * Math.cos(a), y + len * Math.sin(a), w / 2 + GROUND_RIM);
  },

  rect(shine, { x, y, w = 0, h = 0 }) {
    const [middle, r] = [Math.min(w, h) / 2, Math.min(w, h) / 2 + GROUND_RIM];
    shineAlong(shine, x + middle, y + middle, x + w - middle, y + h - middle, r);
  },

  col(shine, { x, w = 50 }) {
    shineAlong(shine, x, G.C.OY, x, G.C.OY + G.C.RH, w / 2 + GROUND_RIM);
  },

  wall(shine, { o, p = 0 }) {
    const { OX, OY, RW, RH } = G.C;
    if (o === "h") shineAlong(shine, OX, p, OX + RW, p, GROUND_RIM);
    else shineAlong(shine, p, OY, p, OY + RH, GROUND_RIM);
  },
};

function shineOnGround({ tells = [], hazards }: Room, shine: Shine): void {
  for (const tell of tells) TELLS[tell.k]?.(shine, tell);
  for (const hazard of hazards) shine(hazard.x, hazard.y, hazard.r + GROUND_RIM);
}

function shineOfShots(lights: LightMap, { shots }: Room, { player }: Game, strength: number): void {
  const bright = Math.min(1, 1.4 * strength);
  for (const { owner, dead, x, y, r } of shots) {
    if (dead) continue;
    const own = owner === "player";
    if (own && player && Math.abs(x - player.x) + Math.abs(y - player.y) < OWN_LIGHT) continue;
    const reach = (own ? OWN_SHOT_RIM : SHOT_RIM) + 2 * r;
    lights.add(x / COARSE, y / COARSE, reach / COARSE, own ? 0.8 * strength : bright);
  }
}

function shineOfBlasts(lights: LightMap, { effects }: Room, strength: number): void {
  for (const effect of effects) {
    if (!isBlast(effect)) continue;
    const { x, y, r, life, max } = effect;
    lights.add(x / COARSE, y / COARSE, (40 + 2 * r) / COARSE, (strength * Math.max(0, life)) / max);
  }
}

/** Two steps old at most: nobody sees lights that soft lag behind. */
const LASTS = 2;
let gathered: { room: Room; frame: number; picture: HTMLCanvasElement } | undefined;

function gather(room: Room, game: Game, strength: number): HTMLCanvasElement | null {
  const { frame } = game;
  if (gathered?.room === room && frame >= gathered.frame && frame < gathered.frame + LASTS) return gathered.picture;
  const lights = openLightMap(G.C.W / COARSE, G.C.WH / COARSE);
  if (!lights) return null;
  shineOfShots(lights, room, game, strength);
  shineOfBlasts(lights, room, strength);
  shineOnGround(room, (x, y, r) => lights.add(x / COARSE, y / COARSE, r / COARSE, strength));
  gathered = { room, frame, picture: lights.picture() };
  return gathered.picture;
}

/** Takes their darkness away; `ambient` is how dark the floor is. */
export function cutThreats(ctx: Ctx, room: Room, game: Game, ambient: number): void {
  const strength = 1 - DIMMEST / ambient;
  if (strength <= 0 || game.floorDef?.curse === "niebla") return;
  const picture = gather(room, game, strength);
  if (!picture) return;
  ctx.globalAlpha = 1;
  ctx.drawImage(picture, 0, 0, G.C.W, G.C.WH);
}
