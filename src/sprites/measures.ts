/**
 * Where a creature's body, head, feet and face are. Everything is measured on the first question and kept; null means
 * "not yet, ask again".
 */
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import { ANCHORS, unpackAnchors } from "./anchors";
import { pixelsOf } from "./decoding";
import type { DrawOptions } from "./drawing";
import { type Layout, layoutOf, unpacked } from "./packing";
import {
  type Body,
  type BodyEllipse,
  bodyOf,
  type ContentBox,
  columnTops,
  contentBoxOf,
  lowestRow,
  meanBody,
  rowOf,
  stripOf,
} from "./pixels";
import { readBack } from "./read-back";
import type { AnimDef } from "./rows";
import type { Sprites } from "./sprites";

/**
 * What is known of one row of a sheet. Reading it back takes most of a millisecond, so a row is read alone, and once. Its
 * pixels are not kept: after an evening's play they would weigh more than everything else.
 */
export interface RowMeasures {
  content: ContentBox | null;
  /** All by frame. */
  bodies: (Body | null)[];
  tops: Int16Array[];
  bottoms: (number | null)[];
}

/** On the stage; each may be null, as the eyes from behind. */
export interface StagePoints {
  chinX: number | null;
  chinY: number | null;
  top: number | null;
  eyeX: number | null;
  eyeY: number | null;
  /** Distance of each eye from the point between them. */
  eyeSep: number | null;
  headHalf: number | null;
  neckHalf: number | null;
  /** The scale asked for. */
  u: number;
  /** Height of the walking frame in frame pixels. */
  size: number;
}

export interface SpriteMeasures {
  /** Kept records: never change them. `loose` is the larger one, for bosses. */
  bodyShape(form: FormKey, anim: string, dir: number, frame: number, loose?: boolean): Readonly<BodyEllipse> | null;
  /** The stage height of the body's top around the column `atX`. */
  topY(
    form: FormKey,
    anim: string,
    dir: number,
    frame: number,
    x: number,
    y: number,
    scale: number,
    options: DrawOptions | undefined,
    atX: number,
    halfWidth: number,
  ): number | null;
  /** The lowest opaque row, in frame pixels below the frame's centre. */
  bottomOf(form: FormKey, anim: string, dir: number, frame: number): number | null;
  /** The box around all frames of the Idle animation. */
  contentBox(form: FormKey): Readonly<ContentBox> | null;
  /** The face anchors of a frame drawn at (x, y). */
  points(
    form: FormKey,
    anim: string,
    dir: number,
    frame: number,
    x: number,
    y: number,
    scale?: number,
    options?: DrawOptions,
  ): StagePoints | null;
}

declare module "./sprites" {
  interface Sprites extends SpriteMeasures {}
}

const NO_OPTIONS: DrawOptions = {};

const shown = ({ frames }: AnimDef, frame: number): number => Math.min(Math.trunc(frame), frames - 1);

/** As `anim`, but fetches nothing: whole shelves of creatures are asked where their feet are. */
function animThere(form: FormKey, name: string): AnimDef | null {
  const anims = G.Sprites.manifest[form]?.anims;
  return anims?.[name] ?? anims?.Walk ?? null;
}

function readRow(def: AnimDef, pixels: CanvasImageSource, { scale, cuts }: Layout, row: number): RowMeasures | null {
  const cut = cuts[row];
  const w = cut.w * def.frames * scale;
  try {
    const { data } = readBack(pixels, 0, cut.top * scale, w, cut.h * scale);
    const strip = unpacked(stripOf({ ...cut, frames: def.frames, res: def.res }, scale, data, w), cut, def);
    const frames = Array.from({ length: def.frames }, (_, frame) => frame);
    return {
      content: contentBoxOf(strip),
      bodies: frames.map((frame) => bodyOf(strip, frame)),
      tops: frames.map((frame) => columnTops(strip, frame)),
      bottoms: frames.map((frame) => lowestRow(strip, frame)),
    };
  } catch {
    return null;
  }
}

/** A frame with hardly a pixel takes the mean body of the whole sheet. */
function fillGaps(rows: (RowMeasures | null)[]): void {
  const mean = meanBody(rows.flatMap((row) => row?.bodies ?? []).filter((body) => body !== null));
  for (const row of rows) if (row) row.bodies = row.bodies.map((body) => body ?? mean);
}

/**
 * The measures of a facing's row, read back on the first question. Undefined until the sheet has come, null where the
 * browser keeps its pixels to itself. Other looks of a form have the form's own measures.
 */
function rowFor(form: FormKey, def: AnimDef | null, dir: number): RowMeasures | null | undefined {
  const picture = def ? G.Sprites.sheetImage(G.Sprites.baseKey(form), def.file) : null;
  if (!def || !picture?.image) return undefined;
  const measures = (picture.measures ??= []);
  const before = picture.layout;
  const known = before && measures[rowOf(before.cuts.length, dir)];
  if (known !== undefined) return known;
  const pixels = pixelsOf(picture);
  if (!pixels) return undefined;
  const layout = layoutOf(picture, def, pixels);
  const wanted = rowOf(layout.cuts.length, dir);
  const found = readRow(def, pixels, layout, wanted);
  measures[wanted] = found;
  if (found?.bodies.includes(null)) {
    for (let row = 0; row < layout.cuts.length; row++) {
      if (measures[row] === undefined) measures[row] = readRow(def, pixels, layout, row);
    }
    fillGaps(measures);
  }
  return found;
}

/** Whose anchors serve a form that has none of its own. */
function anchorSource(form: FormKey, anim: string, def: AnimDef): AnimDef {
  const { Sprites } = G;
  const entry = Sprites.manifest[form];
  if (def.pts) return def;
  const plain = form.endsWith("s") ? form.slice(0, -1) : "";
  const base = Sprites.manifest[plain] ? plain : entry.ptsFromBase && entry.base;
  return (base && Sprites.anim(base, anim)) || def;
}

/** The places of faces come when something first sits on one: most visits do without them, and they weigh much. */
function fetchFaces(form: FormKey): void {
  const { chunk, ptsFromBase, base = "" } = G.Sprites.manifest[form];
  const region = chunk ?? (ptsFromBase && G.Sprites.manifest[base]?.chunk);
  if (region) G.Sprites.ensureChunk(`${region}-faces`);
}

const placed = (value: number | null, factor: number, from: number): number | null =>
  value === null ? null : from + value * factor;

const scratchTops: number[] = [];

export function setupSpriteMeasures(): void {
  const boxes = new Map<FormKey, ContentBox>();

  extend<Sprites, SpriteMeasures>(G.Sprites, {
    bodyShape(form, anim, dir, frame, loose = false) {
      let def = G.Sprites.anim(form, anim);
      let row = rowFor(form, def, dir);
      if (def && row === undefined) {
        const standIn = G.Sprites.standIn(G.Sprites.baseKey(form), anim);
        def = standIn ? G.Sprites.anim(form, standIn) : null;
        row = rowFor(form, def, dir);
        frame = 0;
      }
      const body = def && row?.bodies[shown(def, frame)];
      return body ? (loose ? body.loose : body.tight) : null;
    },

    topY(form, anim, dir, frame, x, y, scale, options = NO_OPTIONS, atX, halfWidth) {
      const def = animThere(form, anim);
      const row = rowFor(form, def, dir);
      if (!def || !row) return null;
      const tops = row.tops[shown(def, frame)];

      const { kx = 1, ky = 1, ox = 0, oy = 0 } = options;
      const column = (stageX: number) => Math.round(def.w / 2 + (stageX - x - ox) / (scale * kx));
      const last = Math.min(def.w - 1, column(atX + halfWidth));
      scratchTops.length = 0;
      for (let i = Math.max(0, column(atX - halfWidth)); i <= last; i++) if (tops[i] >= 0) scratchTops.push(tops[i]);
      if (!scratchTops.length) return null;
      scratchTops.sort((a, b) => a - b);
      const top = scratchTops[(scratchTops.length - 1) >> 1];
      return y + oy + ((def.h * scale) / 2) * (1 - ky) + (top - def.h / 2) * scale * ky;
    },

    bottomOf(form, anim, dir, frame) {
      const def = animThere(form, anim);
      const row = rowFor(form, def, dir);
      if (!def || row === undefined) return anim === "Idle" ? G.Sprites.thumbBottom(form) : null;
      if (!row) return null;
      return row.bottoms[shown(def, frame)];
    },

    contentBox(form) {
      let box = boxes.get(form) ?? G.Sprites.thumbBox(form);
      box ??= rowFor(form, G.Sprites.anim(form, "Idle"), 0)?.content ?? null;
      if (box) boxes.set(form, box);
      return box;
    },

    points(form, anim, dir, frame, x, y, scale = 2, options = NO_OPTIONS) {
      const def = G.Sprites.anim(form, anim);
      if (!def) return null;
      const source = anchorSource(form, anim, def);
      if (!source.pts) {
        fetchFaces(form);
        return null;
      }
      source.anchors ??= unpackAnchors(source.pts);
      const { anchors, frames } = source;
      const row = ANCHORS.length * frames;
      const facings = Math.max(1, Math.floor(anchors.length / row));
      const start = (facings >= 8 ? dir : 0) * row + ANCHORS.length * Math.min(frame, frames - 1);
      if (start + ANCHORS.length > anchors.length) return null;

      const { kx = 1, ky = 1, ox = 0, oy = 0 } = options;
      const lift = ((def.h * scale) / 2) * (1 - ky);
      const across = (i: number) => placed(anchors[start + i], scale * kx, x + ox);
      const down = (i: number) => placed(anchors[start + i], scale * ky, y + oy + lift);
      const length = (i: number) => placed(anchors[start + i], scale * kx, 0);
      return {
        chinX: across(0),
        chinY: down(1),
        top: down(2),
        eyeX: across(3),
        eyeY: down(4),
        eyeSep: length(5),
        headHalf: length(6),
        neckHalf: length(7),
        u: scale,
        size: G.Sprites.manifest[form].anims.Walk?.h ?? def.h,
      };
    },
  });
}
