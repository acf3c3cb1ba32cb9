/** The alphabet of the glyph creature: thick strokes with one eye. It stands for whatever is hidden. */
import { G } from "../../namespace";

type Ctx = CanvasRenderingContext2D;

export interface GlyphArt {
  /**
   * Centred on the context's origin, `size` across. Characters without a glyph show as an O. With `glow` the strokes
   * shine in that colour.
   */
  draw(ctx: Ctx, letter: string, size: number, stroke?: string, eye?: string, glow?: string): void;
}

declare module "../../namespace" {
  interface Namespace {
    Glyphling: GlyphArt;
  }
}

interface Glyph {
  /** Path data in a box of 100 by 100. */
  strokes: string[];
  /**
   * In the same box of 100 by 100 as the strokes.
   */
  eye: readonly [x: number, y: number];
  /** Made with the first drawing. */
  path?: Path2D;
}

/**
 * Two half circles, as an arc that ends where it starts draws nothing. `ring(50, 80, 9)` runs from
 * (41, 80) to (59, 80) and back.
 */
const ring = (x: number, y: number, r: number): string =>
  `M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0`;

const glyph = (eyeX: number, eyeY: number, ...strokes: string[]): Glyph => ({ strokes, eye: [eyeX, eyeY] });

/**
 * Keys are capitals and two signs. The lookup does not change case, so a small "a" shows as an O.
 */
const GLYPH_PATHS: Record<string, Glyph> = {
  A: glyph(50, 46, "M20 94C30 60 42 26 50 8C58 26 70 60 80 94", ring(50, 80, 9)),
  B: glyph(50, 30, ring(50, 30, 22), ring(50, 74, 18)),
  C: glyph(50, 50, "M82 22A40 40 0 1 0 82 78", "M68 34A22 22 0 1 0 68 66"),
  D: glyph(48, 50, "M30 10L30 90", "M30 10C86 10 90 90 30 90"),
  E: glyph(60, 50, "M74 14C28 6 20 40 42 50C16 58 24 94 76 88"),
  F: glyph(52, 28, "M30 94L30 32C30 6 72 8 72 30C72 46 54 48 38 42"),
  G: glyph(52, 26, "M28 26C28 2 74 2 74 28C74 50 28 62 28 78C28 98 78 96 78 82"),
  H: glyph(50, 50, ring(50, 50, 38), ring(50, 50, 21), "M50 8L50 92"),
  I: glyph(50, 24, ring(50, 24, 15), "M50 40L50 92"),
  J: glyph(32, 28, "M58 8L58 62C58 92 22 94 22 64"),
  K: glyph(46, 50, "M26 8L26 92", "M26 50C56 52 72 40 72 18", "M26 56C56 60 70 74 72 92"),
  L: glyph(48, 44, "M26 8C24 40 30 70 28 92L82 92"),
  M: glyph(50, 68, "M14 92C14 30 14 14 34 14C50 14 50 40 50 40C50 40 50 14 66 14C86 14 86 30 86 92"),
  N: glyph(34, 62, "M20 92L20 12L80 88L80 8"),
  O: glyph(50, 50, ring(50, 50, 42), ring(50, 50, 25)),
  P: glyph(54, 31, "M34 92L34 12C78 8 80 54 34 52"),
  Q: glyph(46, 46, ring(46, 46, 33), "M66 68L86 92"),
  R: glyph(52, 30, "M30 92L30 12C78 8 78 52 30 50", "M48 52C58 70 68 80 80 92"),
  S: glyph(50, 44, "M78 24C72 2 24 8 28 30C32 54 76 48 74 72C72 98 26 94 22 74"),
  T: glyph(50, 72, "M22 10L78 10", "M50 10L50 52", ring(50, 72, 20)),
  U: glyph(50, 60, "M16 42C16 104 84 104 84 42", "M34 44A16 16 0 0 1 66 44"),
  V: glyph(50, 78, "M16 8L50 60L84 8", ring(50, 78, 15)),
  W: glyph(50, 78, "M12 10C12 82 40 96 50 52C60 96 88 82 88 10"),
  X: glyph(50, 50, "M20 20L80 80", "M80 20L20 80", ring(18, 18, 7), ring(82, 18, 7), ring(18, 82, 7), ring(82, 82, 7)),
  Y: glyph(50, 52, "M20 14L50 52L80 14", "M50 52L50 92", ring(18, 12, 6), ring(82, 12, 6), ring(50, 94, 6)),
  Z: glyph(44, 32, "M20 14C62 8 88 22 70 46C56 66 30 68 24 82C20 98 72 96 84 88"),
  "?": glyph(50, 88, "M26 32C26 2 74 2 74 32C74 54 50 52 50 68"),
  "!": glyph(50, 88, "M50 8L50 64"),
};

const TURN = 2 * Math.PI;
const EYE = "#eafcff";
const PUPIL = "#1a0c33";

/** One path for all strokes, so that a faint glyph is no stronger where they cross. */
function pathOf(letter: Glyph): Path2D {
  // Every stroke begins with its own M, so joining them without a separator draws no line from one
  // to the next. The path stays on the shared table entry and serves all later drawings at any
  // size.
  letter.path ??= new Path2D(letter.strokes.join(""));
  return letter.path;
}

function disc(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.arc(x, y, r, 0, TURN);
  ctx.fill();
}

/**
 * Has to run before anything draws a glyph, the rune circle included.
 */
export function setupGlyphs(): void {
  G.Glyphling = {
    draw(ctx, letter, size, stroke, eye = EYE, glow) {
      // The check for an own key keeps names that every object inherits, such as "constructor",
      // from being taken for glyphs.
      const shape = (Object.hasOwn(GLYPH_PATHS, letter) && GLYPH_PATHS[letter]) || GLYPH_PATHS.O;
      // Read before the scaling below, so that it holds the caller's transform alone.
      const { a, b } = ctx.getTransform();
      ctx.save();
      // Scaling comes first, so the shift counts in the box's units and puts (50, 50) on the
      // origin. At size 30 a line of 9.5 becomes 2.85 wide.
      ctx.scale(size / 100, size / 100);
      ctx.translate(-50, -50);
      ctx.lineCap = ctx.lineJoin = "round";
      // Without a colour the strokes take whatever the context has set.
      if (stroke) ctx.strokeStyle = stroke;
      if (glow) {
        ctx.shadowColor = glow;
        // The length of (a, b) is the caller's scale: size 30 at a scale of 2 gives a blur of
        // 16.8.
        ctx.shadowBlur = 0.28 * size * Math.hypot(a, b); // blur ignores the transform
      }
      ctx.lineWidth = 9.5;
      ctx.stroke(pathOf(shape));
      // Switched off here so that the strokes glow but the eye does not.
      ctx.shadowBlur = 0;
      ctx.shadowColor = "transparent";

      const [x, y] = shape.eye;
      // In the signs the eye is also the dot below the stroke, and is a little larger.
      const isSign = letter === "?" || letter === "!";
      ctx.fillStyle = eye;
      disc(ctx, x, y, isSign ? 11 : 9.5);
      ctx.lineWidth = 3.2;
      // Rims the eye in the stroke's colour: `disc` leaves its circle as the current path, so this
      // must come before the pupil's.
      ctx.stroke();
      ctx.fillStyle = PUPIL;
      disc(ctx, x, y, 4.2);
      ctx.restore();
    },
  };
}
