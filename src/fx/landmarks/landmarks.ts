/**
 * The one thing of a room that one remembers. It lies flat in the floor, below all that stands and happens there, and
 * follows from the room's key alone.
 */
import type { Picture } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { RoomType } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { cellHash } from "../room/kit";
import { Pixels } from "../room/pixels";
import { drawDrifts, shadeSnowyGround } from "./drifts";
import { chains, leftovers, scorch } from "./lairs";
import { bloom, burntShadow, feather, fossil, geode, prints, roots, shell } from "./nature";
import { claws, constellation, eye, frozenBeast, mirror } from "./wonders";
import { bell, clock, cogs, lock, moonlight, names, square, windRose } from "./works";

type Ctx = CanvasRenderingContext2D;

/**
 * Paints about the picture's middle and rests wherever a frame may come between. `h` gives the floor's own numbers from
 * 0 to 1.
 */
export type Landmark = (art: Pixels, palette: Palette, h: (a: number, b: number) => number) => Generator<void>;

export interface RoomLandmark {
  /** A step at a time. */
  paintLandmark(ctx: Ctx, palette: Palette): Generator<void>;
}

declare module "../../world/room/room" {
  interface Room extends RoomLandmark {}
}

type Choice = readonly Landmark[];

/** By the base kind of a floor. */
const KINDS: Record<string, Choice> = {
  bosque: [roots, prints, square],
  cueva: [fossil, shell, geode],
  torre: [bell, moonlight, clock],
  mansion: [claws, moonlight],
  celeste: [constellation, windRose, mirror],
  plateado1: [prints, shell],
  plateado2: [frozenBeast, fossil, geode],
};

/** What one meets in a zone's first floors, further down, and before its guardian. */
const ZONES: Record<string, readonly [first: Choice, later: Choice, last: Choice]> = {
  falda: [[prints, shell], [frozenBeast], [fossil, feather]],
  pilar: [[windRose], [feather], [square, burntShadow]],
  crater: [[burntShadow], [fossil], [claws, cogs]],
  selva: [[bloom], [roots, prints], [shell, square]],
  observatorio: [[constellation], [cogs], [clock, mirror]],
  cementerio: [[names], [moonlight, bell], [fossil, claws]],
  santuario: [[mirror], [eye], [clock, constellation]],
  vacio: [[eye], [claws, feather], [mirror, burntShadow]],
};

const rosyBloom: Landmark = (art, palette, h) => bloom(art, { ...palette, decor2: "#f07aa8" }, h);

const TYPES: Partial<Record<RoomType, Choice>> = {
  boss: [chains, leftovers, scorch],
  treasure: [lock],
  heal: [rosyBloom],
  secret: [constellation],
  devil: [eye],
  angel: [windRose],
};

/** Those that one could take for a pit, poison or something that flies, at a glance in a fight. */
const LOUD: ReadonlySet<Landmark> = new Set([bloom, burntShadow, claws, cogs, mirror, prints]);
const LOUD_STRENGTH = 0.5;

/** Rooms with nothing in their middle. */
const PLAIN: ReadonlySet<RoomType> = new Set(["start", "normal"]);

const WIDTH = 592;
const HEIGHT = 352;

function choiceFor({ type, game, summit }: Room): Choice | undefined {
  const { id = "", zone = "", zoneFloor = 1 } = game.floorDef ?? {};
  if (summit) return [square];
  if (!PLAIN.has(type)) return TYPES[type];
  if (zone in ZONES) return ZONES[zone][Math.min(2, Math.floor((zoneFloor - 1) / 3))];
  return KINDS[id.split("-")[0]];
}

/** Rooms of one floor share their pictures. The oldest gives way: a run has many floors. */
const MOST = 6;
const pictures: { landmark: Landmark; palette: Palette; surface: Picture }[] = [];

function* pictureOf(landmark: Landmark, palette: Palette, salt: number): Generator<void, Picture> {
  const known = pictures.find((picture) => picture.landmark === landmark && picture.palette === palette);
  if (known) return known.surface;
  const art = new Pixels(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT);
  yield* landmark(art, palette, (a, b) => cellHash(a, b, salt));
  const surface = art.surface();
  if (pictures.length === MOST) pictures.shift();
  pictures.push({ landmark, palette, surface });
  return surface;
}

export function setupLandmarks(): void {
  extend<Room, RoomLandmark>(G.Room.prototype, {
    *paintLandmark(ctx, palette) {
      shadeSnowyGround(ctx, this);
      drawDrifts(ctx, this, palette);
      const choice = choiceFor(this);
      if (!choice) return;
      yield;
      const { floorIndex } = this.game;
      const landmark = choice[(this.node.gx + this.node.gy + floorIndex) % choice.length]; // neighbours differ
      const picture = yield* pictureOf(landmark, palette, floorIndex);
      const { CX, CY, OY } = G.C;
      ctx.save();
      ctx.translate(CX, landmark === roots ? OY + HEIGHT / 2 : CY);
      if (cellHash(1, 0, this.salt + 300) < 0.5) ctx.scale(-1, 1);
      ctx.imageSmoothingEnabled = false;
      if (LOUD.has(landmark)) ctx.globalAlpha = LOUD_STRENGTH;
      ctx.drawImage(picture, -WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT);
      ctx.restore();
    },
  });
}
