/** Draws props where they stand, their rubble where they stood, and their icons. */
import type { Picture } from "../../core/painting";
import { faded } from "../../fx/brush/faded";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { ART_H, ART_W, toSurface } from "../pixel-art";
import type { Room } from "../room/room";
import { paintProp, paintRubble } from "./art";
import { HIT_T, PROP_KINDS, type Prop, type PropType, propStyle } from "./props";

/** Drawn with its corner at the tile's, moved by `dx` and `dy`. */
export interface PropPicture {
  surface: Picture;
  /** The same in white, laid over it when it is hit. */
  white: Picture;
  /**
   * Size on the stage, not in the surface's own pixels: a painted prop has 32 by 28 of those and
   * is drawn at 64 by 56.
   */
  w: number;
  h: number;
  dx: number;
  dy: number;
}

export interface PropDraw {
  draw(ctx: CanvasRenderingContext2D, game: Game): void;
}

export interface RubbleDraw {
  drawPropRubble(ctx: CanvasRenderingContext2D, game: Game): void;
}

declare module "./props" {
  interface Prop extends PropDraw {}
}

declare module "../room/room" {
  interface Room extends RubbleDraw {}
}

declare module "../../namespace" {
  interface Namespace {
    /** Answers whether there is such a prop. */
    propIcon(ctx: CanvasRenderingContext2D, type: string, x: number, y: number, size: number): boolean;
  }
}

/** Stage pixels of a painted one. */
const SCALE = 2;
/**
 * How far above the prop's y its picture begins. At a height of 56, a painted one reaches 2 below
 * that y.
 */
const FOOT = 54;

/**
 * Both caches fill on first use and are never emptied here, so each combination is painted once.
 * The floor is part of the key because it decides the style.
 */
const pictures = new Map<string, PropPicture>();
const rubble = new Map<string, Picture>();

function pictureOf(type: PropType, variant: number, damaged: boolean, floor: string | undefined): PropPicture {
  // A picture from here takes precedence and brings its own size and offset; painting is the
  // fallback.
  const kit = G.Obst.prop(type, variant, damaged);
  if (kit) return kit;
  const key = `${floor}|${type}|${variant}|${damaged}`;
  let picture = pictures.get(key);
  if (!picture) {
    const art = paintProp({ type, variant, damaged, style: propStyle(floor) });
    picture = {
      surface: toSurface(art),
      white: toSurface(art, "#fff"),
      w: ART_W * SCALE,
      h: ART_H * SCALE,
      dx: 0,
      dy: 0,
    };
    pictures.set(key, picture);
  }
  return picture;
}

function rubbleOf(type: PropType, floor: string | undefined): Picture {
  const key = `${floor}|${type}`;
  let picture = rubble.get(key);
  if (!picture) rubble.set(key, (picture = toSurface(paintRubble(type, propStyle(floor)))));
  return picture;
}

/** A flat ellipse of six rows, so that it keeps the art's grain. */
function drawShadow(ctx: CanvasRenderingContext2D, x: number, y: number, halfWidth: number): void {
  ctx.fillStyle = "rgba(0,0,0,.28)";
  for (let i = 0; i < 6; i++) {
    // Halving, rounding and doubling keeps each half width even, in line with the art's pixels of
    // 2. For 20 the rows come to 12, 18, 20, 20, 18 and 12. Dividing by 3 and not 2.5 keeps the
    // outer rows from shrinking to nothing.
    const half = Math.round((halfWidth * Math.sqrt(1 - ((i - 2.5) / 3) ** 2)) / 2) * 2;
    ctx.fillRect(x - half, y - 6 + 2 * i, 2 * half, 2);
  }
}

/** A bush leans in strips: its crown moves and its foot stays. */
function drawSwaying(
  ctx: CanvasRenderingContext2D,
  { surface, w, h }: PropPicture,
  left: number,
  top: number,
  lean: number,
): void {
  // The full lean at the top row, fading towards the foot, in whole stage pixels. A lean of 2
  // shifts rows 0 to 7 by 2, rows 8 to 21 by 1, and the rest not at all.
  const shiftOf = (row: number): number => Math.round(lean * (1 - row / ART_H));
  for (let row = 0, end = 0; row < ART_H; row = end) {
    // Rows with the same shift are drawn as one strip. The first comparison is of a row with
    // itself, so `end` moves on at least once and the outer loop ends.
    while (end < ART_H && shiftOf(end) === shiftOf(row)) end++;
    const [y, height] = [(row * h) / ART_H, ((end - row) * h) / ART_H];
    ctx.drawImage(surface, 0, row, ART_W, end - row, left + shiftOf(row), top + y, w, height);
  }
}

export function setupPropDraw(): void {
  extend<Prop, PropDraw>(G.Prop.prototype, {
    draw(ctx, game) {
      // The hit effect is counted in draws, so drawing a prop twice in a frame would make it fade
      // twice as fast.
      if (this.hitT > 0) this.hitT--;
      const { hitT, type } = this;
      const picture = pictureOf(type, this.v, this.hp < this.maxHp, game.floorDef?.deco.floor);
      const hit = hitT / HIT_T;
      const wobble = Math.round(Math.sin(2.1 * hitT) * hit * 3.5);
      const left = this.x - G.C.TILE / 2 + picture.dx;
      const top = this.y - FOOT + picture.dy;
      const bush = type === "bush";
      drawShadow(ctx, this.x, this.y, bush ? 18 : 20);
      const { surface, white, w, h } = picture;
      const smoothing = ctx.imageSmoothingEnabled;
      ctx.imageSmoothingEnabled = false;
      if (bush) {
        // Column and row shift the phase, so that neighbouring bushes don't sway in step.
        drawSwaying(ctx, picture, left, top, 2 * Math.sin(game.frame / 38 + 1.7 * this.c + this.r) + 1.5 * wobble);
        if (hitT > 0) faded(ctx, hit * 0.7, () => ctx.drawImage(white, left, top, w, h));
      } else {
        // Squashed towards its foot.
        const squash = 1 + hit * 0.05;
        // Wider and flatter while the hit lasts, about the middle and the foot. At half the hit
        // time `squash` is 1.025: 64 becomes 65.6 wide and starts 0.8 further left, while the line
        // `FOOT` below the top stays where it was.
        const place = [
          left + wobble + (w * (1 - squash)) / 2,
          top + FOOT - FOOT / squash,
          w * squash,
          h / squash,
        ] as const;
        ctx.drawImage(surface, ...place);
        if (hitT > 0) faded(ctx, hit * 0.7, () => ctx.drawImage(white, ...place));
      }
      // The context is shared and was not saved, so its setting is put back by hand.
      ctx.imageSmoothingEnabled = smoothing;
    },
  });

  extend<Room, RubbleDraw>(G.Room.prototype, {
    drawPropRubble(ctx, game) {
      for (const prop of this.props) {
        if (prop.alive) continue;
        const picture = rubbleOf(prop.type, game.floorDef?.deco.floor);
        // Mirrors every other tile, like a chessboard, so that equal rubble side by side looks
        // different.
        const way = (prop.c + prop.r) % 2 === 1 ? -1 : 1;
        ctx.scale(way, 1);
        // Under the mirror, x counts backwards: for a prop at 200 the picture spans −232 to −168,
        // which lands on 168 to 232. The second scaling undoes the first, as −1 times −1 is 1.
        ctx.drawImage(picture, way * prop.x - ART_W, prop.y - FOOT, ART_W * SCALE, ART_H * SCALE);
        ctx.scale(way, 1);
      }
    },
  });

  G.propIcon = (ctx, type, x, y, size) => {
    // Own keys only, so that an inherited name such as "toString" is not taken for a prop.
    if (!Object.hasOwn(PROP_KINDS, type)) return false;
    const picture = pictureOf(type as PropType, 0, false, "grass"); // a key of the table
    // `size` is the width; the height follows the art's proportions, so 32 gives 28, centred on
    // the point.
    const height = (size * ART_H) / ART_W;
    ctx.save();
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(picture.surface, x - size / 2, y - height / 2, size, height);
    ctx.restore();
    return true;
  };
}
