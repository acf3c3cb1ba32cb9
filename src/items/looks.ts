/** The two shapes by which effects show themselves. They are seen even with particles switched off. */
import type { BurstOptions } from "../fx/moments/bursts";
import { G } from "../namespace";
import type { Room } from "../world/room/room";

const RING = { from: 4, steps: 16, width: 3 };
const BURST: BurstOptions = { speed: 3.5, size: 2.4, life: 22, drag: 0.92, force: true };

/** Grows to the radius within which the effect reaches. */
export function ring(room: Room | null, x: number, y: number, radius: number, colour: string): void {
  G.FX.push(room, new G.FX.Ring(x, y, RING.from, radius, RING.steps, colour, RING.width), true);
}

export function burst(
  room: Room | null,
  x: number,
  y: number,
  count: number,
  colour: string | readonly string[],
): void {
  if (room) G.FX.burst(room, x, y, count, colour, BURST);
}
