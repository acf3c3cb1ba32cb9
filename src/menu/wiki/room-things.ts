/** Pictures of what lies and stands in rooms, drawn by the things themselves as if a quiet room were around them. */
import type { ElementKey } from "../../data/creature";
import type { ShotLook } from "../../fx/shots/shots";
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import { elementColour } from "../menu-kit";
import type { Ctx, MovingPicture } from "./entry";

/** What machines and rifts have in common for whoever draws them. */
interface RoomThing {
  x: number;
  y: number;
  dead: boolean;
  t?: number;
  animT: number;
  draw(ctx: Ctx, game: Game): void;
}

/** Nobody is near enough to be told a price. */
const FAR = { x: 9999, y: 9999 };

/** One broken picture must not take the page with it. */
function drawApart(ctx: Ctx, x: number, y: number, scale: number, paint: () => void): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  try {
    paint();
  } catch {}
  ctx.restore();
}

/** `perScale` is the size at which it is drawn as in play, `lower` how far below the middle it stands, as a share. */
export function roomThing(make: () => RoomThing, perScale: number, lower = 0): MovingPicture {
  let thing: RoomThing | undefined;
  return (ctx, x, y, size, frame) =>
    drawApart(ctx, x, y + lower * size, size / perScale, () => {
      thing ??= make();
      set(thing, { x: 0, y: 0, t: frame, animT: frame, dead: false });
      thing.draw(ctx, { room: { cleared: true }, player: FAR, frame } as unknown as Game); // all that they look at
    });
}

/** For the painters of `FX`, which take a place and a time. */
export const painted =
  (perScale: number, paint: (ctx: Ctx, frame: number) => void, lower = 0): MovingPicture =>
  (ctx, x, y, size, frame) =>
    drawApart(ctx, x, y + lower * size, size / perScale, () => paint(ctx, frame));

/** Flies to the right, with its trail behind it. */
export function shotOf(elem: ElementKey): MovingPicture {
  const trail = Array.from({ length: 7 }, (_, i) => ({ x: 5 * (i - 7), y: 0 }));
  const shot: ShotLook = {
    owner: "player",
    elem,
    color: elementColour(elem),
    r: 8,
    crit: false,
    trail,
    x: 0,
    y: 0,
    vx: 6,
    vy: 0,
    life: 0,
  };
  return (ctx, x, y, size, frame) =>
    drawApart(ctx, x - 0.15 * size, y, size / 50, () => {
      shot.life = frame;
      G.FX.drawShot(ctx, shot);
    });
}
