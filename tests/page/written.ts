/**
 * What stands written on the canvas, and what is wrong with it: a text that leaves its box or the window, one that lies on
 * another, one that something covers. The function runs in the page and shares nothing with this file but its types.
 */

/** In stage units. */
interface Box {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

interface Written {
  text: string;
  box: Box;
  /** What a clip leaves of it. */
  seen: Box;
  /** The smallest box around the place where it is anchored. */
  frame?: Box;
  covered?: boolean;
}

declare global {
  interface Window {
    /** Draws the screen and answers every fault. */
    textFaults(): string[];
  }
}

/**
 * Wraps drawing methods of the game's context, so that a draw leaves its texts, boxes and clip in
 * the variables below. textFaults empties that record, draws one frame and judges what stayed.
 * Boxes are kept in stage units, whatever the transform was while drawing.
 */
export function watchTexts(): void {
  const { game } = window.__GLWE;
  const { ctx } = game;
  /** Letters may touch an edge, and shadows pass it. */
  const SLACK = 1.2;
  /** Anything lower holds no text, and anything higher that covers one is a window over the screen. */
  const [LOWEST, HIGHEST] = [8, 110];

  let texts: Written[] = [];
  let boxes: Box[] = [];
  let path: Box | null = null;
  let isBox = false;
  let clip: Box | null = null;
  const clips: (Box | null)[] = [];
  const opacity = new WeakMap<CanvasGradient, number>();

  // Boxes that lie apart give a result with x1 below x0 or y1 below y0, so meet and written check
  // its sides.
  const common = (a: Box, b: Box | null): Box =>
    b ? { x0: Math.max(a.x0, b.x0), y0: Math.max(a.y0, b.y0), x1: Math.min(a.x1, b.x1), y1: Math.min(a.y1, b.y1) } : a;
  const around = (a: Box, b: Box | null): Box =>
    b ? { x0: Math.min(a.x0, b.x0), y0: Math.min(a.y0, b.y0), x1: Math.max(a.x1, b.x1), y1: Math.max(a.y1, b.y1) } : a;
  const holds = (outer: Box, inner: Box): boolean =>
    outer.x0 <= inner.x0 + SLACK &&
    outer.y0 <= inner.y0 + SLACK &&
    outer.x1 >= inner.x1 - SLACK &&
    outer.y1 >= inner.y1 - SLACK;
  const meet = (a: Box, b: Box, by: number): boolean => {
    const { x0, y0, x1, y1 } = common(a, b);
    return x1 - x0 > by && y1 - y0 > by;
  };
  const area = ({ x0, y0, x1, y1 }: Box): number => (x1 - x0) * (y1 - y0);

  // Sends all four corners through the current transform, so a turned or mirrored box yields the
  // upright one around it. With a = 3, c = 0, e = 30, sc = 3 and x0 = 0, x = 10 lands at (30 + 30)
  // / 3 = 20.
  function onStage(x: number, y: number, w = 0, h = 0): Box {
    const { a, b, c, d, e, f } = ctx.getTransform();
    const { sc, x0, y0 } = window.__GLWE.view;
    const corners = [0, w].flatMap((dx) => [0, h].map((dy) => ({ px: x + dx, py: y + dy })));
    const xs = corners.map(({ px, py }) => (a * px + c * py + e) / sc + x0);
    const ys = corners.map(({ px, py }) => (b * px + d * py + f) / sc + y0);
    return { x0: Math.min(...xs), y0: Math.min(...ys), x1: Math.max(...xs), y1: Math.max(...ys) };
  }

  // Canvas hands back opaque colours as #rrggbb, which don't match and count as 1, and translucent
  // ones like rgba(0, 0, 0, 0.5), which gives 0.5. Patterns and gradients without a recorded stop
  // count as 0 and hide nothing.
  function alphaOf(style: string | CanvasGradient | CanvasPattern): number {
    if (style instanceof CanvasPattern) return 0;
    if (typeof style !== "string") return opacity.get(style) ?? 0;
    return Number(/^rgba\(.*, ([\d.]+)\)$/.exec(style)?.[1] ?? 1);
  }

  /** A window over everything begins a new screen; whatever else is opaque hides what it covers whole. */
  function painted(box: Box, alpha: number): void {
    const { x0, y0, x1, y1 } = window.__GLWE.view;
    const isWide = area(common(box, { x0, y0, x1, y1 })) > 0.8 * (x1 - x0) * (y1 - y0);
    if (isWide && alpha > 0.3) [texts, boxes] = [[], []];
    if (isWide || alpha < 0.005) return;
    if (alpha > 0.8) {
      // Texts hidden whole go first, so that only those still partly visible get marked as
      // covered.
      texts = texts.filter(({ seen }) => !holds(box, seen));
      boxes = boxes.filter((other) => !holds(box, other));
      for (const text of texts) if (box.y1 - box.y0 < HIGHEST && meet(box, text.seen, 1.5)) text.covered = true;
    }
    if (box.y1 - box.y0 >= LOWEST) boxes.push(box);
  }

  function written(text: string, x: number, y: number): void {
    const size = ctx.measureText(text);
    const { actualBoundingBoxLeft: left, actualBoundingBoxAscent: ascent } = size;
    const w = left + size.actualBoundingBoxRight;
    const box = onStage(x - left, y - ascent, w, ascent + size.actualBoundingBoxDescent);
    const seen = common(box, clip);
    if (!text.trim() || ctx.globalAlpha < 0.05 || seen.x1 - seen.x0 < 1 || seen.y1 - seen.y0 < 1) return;
    const last = texts.at(-1);
    if (last?.text === text && Math.hypot(last.box.x0 - box.x0, last.box.y0 - box.y0) < 9) texts.pop(); // its shadow
    const at = { left: box.x0 + 2, center: (box.x0 + box.x1) / 2, right: box.x1 - 2 }[ctx.textAlign as "left"];
    const middle = (box.y0 + box.y1) / 2;
    const anchor = { x0: at, x1: at, y0: middle, y1: middle };
    // The frame is found by the anchor alone: asking for a box around the whole text would miss
    // the very box it leaves.
    const [frame] = boxes
      .filter((other) => holds(other, anchor) && other.y1 - other.y0 >= box.y1 - box.y0)
      .sort((a, b) => area(a) - area(b));
    texts.push({ text, box, seen, frame });
  }

  type Methods = Record<string, (...words: number[]) => unknown>;
  // Runs look ahead of the real method with the same this and arguments, while the context still
  // has the state that the call will use.
  function before(target: object, name: string, look: (...words: number[]) => void): void {
    const former = (target as Methods)[name];
    (target as Methods)[name] = function (this: unknown, ...words) {
      look.apply(this, words);
      return former.apply(this, words);
    };
  }
  const grow = (box: Box, square = false): void => {
    path = around(box, path);
    isBox ||= square;
  };
  // The context can't be asked for its clip, so this stack follows save and restore.
  before(ctx, "save", () => clips.push(clip));
  before(ctx, "restore", () => (clip = clips.pop() ?? null));
  before(ctx, "beginPath", () => ([path, isBox] = [null, false]));
  // Points and arcs widen the path without making it a box, so fill ignores a plain polygon or
  // circle.
  before(ctx, "moveTo", (x, y) => grow(onStage(x, y)));
  before(ctx, "lineTo", (x, y) => grow(onStage(x, y)));
  before(ctx, "quadraticCurveTo", (_cx, _cy, x, y) => grow(onStage(x, y), true)); // the corner of a rounded box
  before(ctx, "arc", (x, y, r) => grow(onStage(x - r, y - r, 2 * r, 2 * r)));
  before(ctx, "ellipse", (x, y, a, b) => grow(onStage(x - a, y - b, 2 * a, 2 * b)));
  for (const name of ["rect", "roundRect"]) before(ctx, name, (x, y, w, h) => grow(onStage(x, y, w, h), true));
  before(ctx, "clip", () => (clip = path && common(path, clip)));
  const fill = (box: Box, alpha = alphaOf(ctx.fillStyle) * ctx.globalAlpha): void => {
    if (ctx.globalCompositeOperation === "source-over") painted(common(box, clip), alpha);
  };
  before(ctx, "fill", () => isBox && path && fill(path));
  // At 0.01 an outline passes the 0.005 limit and can serve as a frame, but stays far below 0.8
  // and hides nothing.
  before(ctx, "stroke", () => isBox && path && fill(path, 0.01));
  before(ctx, "fillRect", (x, y, w, h) => fill(onStage(x, y, w, h)));
  before(ctx, "fillText", (text, x, y) => written(String(text), x, y));

  // Reading fillStyle back turns colour names and short notations into the forms that alphaOf
  // understands.
  const probe = document.createElement("canvas").getContext("2d") as CanvasRenderingContext2D;
  before(CanvasGradient.prototype, "addColorStop", function (this: CanvasGradient, _at, colour) {
    probe.fillStyle = String(colour);
    // The faintest stop counts: 0.9 and 0.2 give 0.2, so a gradient hides texts only if all its
    // stops are nearly opaque.
    opacity.set(this, Math.min(opacity.get(this) ?? 1, alphaOf(probe.fillStyle)));
  });

  window.textFaults = () => {
    [texts, boxes, clip, clips.length] = [[], [], null, 0];
    game.draw();
    const { x0, y0, x1, y1 } = window.__GLWE.view;
    return texts.flatMap((one, i) => {
      const { text, box, seen, frame, covered } = one;
      // Looks only at later texts, so a pair is told once, by the one drawn first.
      const on = texts.slice(i + 1).find((other) => meet(seen, other.seen, 0.8));
      // The box check takes the full width but the visible height: a clip may cut a list above and
      // below, while a text too wide is a fault even when clipped.
      return [
        ...(holds({ x0, y0, x1, y1 }, seen) ? [] : [`"${text}" leaves the window`]),
        ...(!frame || holds(frame, { ...box, y0: seen.y0, y1: seen.y1 }) ? [] : [`"${text}" leaves its box`]),
        ...(covered ? [`"${text}" is covered`] : []),
        ...(on ? [`"${text}" lies on "${on.text}"`] : []),
      ];
    });
  };
}
