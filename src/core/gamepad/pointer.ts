/** The pointer that the right stick moves over the menus: it writes the mouse's record, and is drawn on the canvas. */
import { extend, G, set } from "../../namespace";
import type { CursorKind } from "../cursor/shapes";
import type { InputDevices } from "../input";
import { page } from "../page";
import { BUTTON } from "./buttons";
import { type PadReading, rightLength, wentDown } from "./reading";

export interface PadPointer {
  hidePadCursor(): void;
  /** Once a display frame. */
  drawPadCursor(ctx: CanvasRenderingContext2D): void;
}

declare module "../input" {
  interface InputDevices extends PadPointer {}
}

/** Stage units a step at full tilt. */
const SPEED = 13;
const LEAST_TILT = 0.22;
/** Stage units for a cell of the pointer's picture, and pixels of the picture for one. */
const CELL = 2.2;
const CELL_PIXELS = 3;
const SHADOW = { shift: 1.5, alpha: 0.28 };
const HIDING = "glw-padcur";
/** No element has that id: it only lifts the rule above every other rule for the pointer. */
const HIDING_STYLE = `.${HIDING}:not(#glw-none):not(#glw-none), .${HIDING}:not(#glw-none):not(#glw-none) * { cursor: none !important; }`;

const pointer = { shown: false, pressing: false };
const pictures = new Map<CursorKind, HTMLImageElement>();

function show(shown: boolean): void {
  if (pointer.shown === shown) return;
  pointer.shown = shown;
  if (!shown && pointer.pressing) release();
  document.documentElement.classList.toggle(HIDING, shown);
}

function release(): void {
  G.Input.mouse.down = false;
  pointer.pressing = false;
}

export const pointerShown = (): boolean => pointer.shown;

export function movePointer(pad: PadReading): void {
  const { mouse } = G.Input;
  const tilt = rightLength(pad);
  if (tilt <= LEAST_TILT) return;
  if (!pointer.shown && !mouse.x && !mouse.y) set(mouse, { x: G.C.W / 2, y: G.C.H / 2 });
  show(true);
  const way = SPEED * Math.min(1, tilt);
  mouse.x = G.M.clamp(mouse.x + way * pad.rightX, 0, G.C.W);
  mouse.y = G.M.clamp(mouse.y + way * pad.rightY, 0, G.C.H);
}

/** The lowest button is the mouse's. */
export function clickPointer(pad: PadReading): void {
  if (wentDown(pad, BUTTON.down)) {
    G.Input.mouse.clicked = G.Input.mouse.down = pointer.pressing = true;
  } else if (pointer.pressing && !pad.held[BUTTON.down]) release();
}

function pictureOf(kind: CursorKind): HTMLImageElement {
  let picture = pictures.get(kind);
  if (!picture) {
    picture = page.image();
    picture.src = G.Cursor.png(kind, CELL_PIXELS);
    pictures.set(kind, picture);
  }
  return picture;
}

export function setupPadPointer(): void {
  extend<InputDevices, PadPointer>(G.Input, {
    hidePadCursor: () => show(false),

    drawPadCursor(ctx) {
      if (!pointer.shown) return;
      const kind = G.game.canvas.style.cursor === "pointer" ? "hand" : "arrow";
      const picture = pictureOf(kind);
      if (!picture.complete || !picture.naturalWidth) return;
      const { mouse } = G.Input;
      const { sc, ox, oy, q } = G.view;
      const { hx, hy } = G.Cursor.SHAPES[kind];
      const x = mouse.x - hx * CELL;
      const y = mouse.y - hy * CELL;
      const w = (picture.naturalWidth / CELL_PIXELS) * CELL;
      const h = (picture.naturalHeight / CELL_PIXELS) * CELL;
      ctx.save();
      ctx.setTransform(sc, 0, 0, sc, ox * q, oy * q);
      ctx.imageSmoothingEnabled = false;
      ctx.globalAlpha = SHADOW.alpha;
      ctx.drawImage(picture, x + SHADOW.shift, y + SHADOW.shift, w, h);
      ctx.globalAlpha = 1;
      ctx.drawImage(picture, x, y, w, h);
      ctx.restore();
    },
  });
  if (!page.live) return;
  const style = document.createElement("style");
  style.textContent = HIDING_STYLE;
  document.head.append(style);
}
