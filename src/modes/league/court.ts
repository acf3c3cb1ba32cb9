/** The court in the floor where the league fights: what its element lays there, the gym's medal, and the lines. */
import type { ElementKey } from "../../data/creature";
import { groundOn } from "../../fx/brush/floor-contrast";
import { SQUASH } from "../../fx/landmarks/inlay";
import { parseRgb } from "../../fx/room/kit";
import { GRAIN, Pixels } from "../../fx/room/pixels";
import { G, wrap } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import { medalInFloor } from "./badges";
import { GROUNDS, type Ground, SHINING } from "./grounds";
import { eliteAt, gymAt } from "./state";

type Ctx = CanvasRenderingContext2D;

const MARGIN = 36;
const LINE = 6;
/** The medal's width, and how far away the ring around it is. */
const MEDAL = 400;
const RING = 220;
/** The floor's own texture shows through, most of all under thin bright lines. */
const OPACITY = 0.66;
/** Slabs hide the slabs below them. */
const SLABS = 0.92;
const SHINE = 0.4;
/** How much light reaches a stone's upper and left rims: each lies a little deeper than its neighbours. */
const SHADED = 0.7;
/** Rows that are painted without a rest. */
const ROWS = 20;

/** The champion's is golden. */
export const courtColour = (elem: ElementKey | null): string =>
  elem ? G.FX.light(G.FX.elemColor(elem), 0.3) : G.HUD.GOLD;

/** The ground with everything that belongs to every court. */
function withLines(ground: Ground, floorIndex: number, line: string): Ground {
  const { RW, RH } = G.C;
  const [right, bottom] = [RW / 2 - MARGIN, RH / 2 - MARGIN];
  const medal = gymAt(floorIndex) && medalInFloor(floorIndex);
  return (x, y) => {
    if (Math.abs(x) > right - LINE || Math.abs(y) > bottom - LINE) return line;
    if (!medal) return ground(x, y);
    const off = x ** 2 + (y / SQUASH) ** 2;
    if (off > RING ** 2) return off < (RING + LINE) ** 2 ? line : ground(x, y);
    return medal(50 + (100 * x) / MEDAL, 50 + (100 * y) / (SQUASH * MEDAL));
  };
}

function* pave(ctx: Ctx, palette: Palette, ground: Ground, line: string, opacity: number): Generator<void> {
  const { CX, CY, RW, RH } = G.C;
  const art = new Pixels(MARGIN - RW / 2, MARGIN - RH / 2, RW - 2 * MARGIN, RH - 2 * MARGIN);
  const { columns, rows, data } = art;
  const stones = new Map<string, readonly number[]>();
  const stoneOf = (color: string): readonly number[] => {
    const shines = color === line || SHINING.has(color);
    const rgb = parseRgb(shines ? color : groundOn(palette, color));
    return [...rgb, 255 * (shines ? SHINE : opacity)];
  };
  const above: (string | null)[] = [];
  for (let row = 0; row < rows; row++) {
    if (row % ROWS === 0) yield;
    let left: string | null = null;
    let stone: readonly number[] = [];
    for (let column = 0; column < columns; column++) {
      const color = ground(art.left + GRAIN * (column + 0.5), art.top + GRAIN * (row + 0.5));
      const isRim = color !== left || color !== above[column];
      if (color && color !== left) {
        stone = stones.get(color) ?? stoneOf(color);
        stones.set(color, stone);
      }
      left = above[column] = color;
      if (!color) continue;
      const light = isRim ? SHADED : 1;
      const at = 4 * (row * columns + column);
      data[at] = light * stone[0];
      data[at + 1] = light * stone[1];
      data[at + 2] = light * stone[2];
      data[at + 3] = stone[3];
    }
  }
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(art.surface(), CX + art.left, CY + art.top, art.width, art.height);
}

export function setupLeagueCourt(): void {
  wrap(
    G.Room.prototype,
    "paintLandmark",
    (former) =>
      function* (this: Room, ctx, palette) {
        yield* former.call(this, ctx, palette);
        if (this.type !== "gym" && this.type !== "arena") return;
        const { floorIndex } = this.game;
        const elem = (gymAt(floorIndex) ?? eliteAt(floorIndex))?.t ?? null;
        const ground = GROUNDS[elem ?? "champion"]?.();
        const line = courtColour(elem);
        if (ground)
          yield* pave(ctx, palette, withLines(ground, floorIndex, line), line, elem === "rock" ? SLABS : OPACITY);
      },
  );
}
