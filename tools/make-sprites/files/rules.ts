/** What must hold for every form's files, since hit boxes, hats and menus are built on it. */
import { unpackAnchors } from "../../../src/sprites/anchors";
import { bodyOf, lowestRow, type Strip } from "../../../src/sprites/pixels";
import type { AnimRow } from "../../../src/sprites/rows";
import { stripOfSheet } from "./atlas";
import type { Drawing } from "./png";

export interface SheetFile {
  anim: string;
  row: AnimRow;
  anchors: string | null;
  drawing: Drawing;
}

interface FormFiles {
  /** Whether the creature must keep off the floor. */
  hovers: boolean;
  /** Boss and mega forms are drawn larger. */
  large: boolean;
  sheets: SheetFile[];
}

/** Feet below the frame's centre: nearer means that a creature hovers. */
const FLOOR = 3;
const DEEPEST_FEET = 14;
/** Half-axes beyond these would be cut by the game, so that picture and hits part. */
const BODY = { least: 4, most: 9.5 };
const LARGE_BODY = { least: 6, most: 13 };
const VALUES = 8;

function frameFaults({ w, h }: Drawing, [frameW, frameH, durations]: AnimRow): string[] {
  const faults: string[] = [];
  const rows = h / frameH;
  if (w !== frameW * durations.length) faults.push(`is ${w} wide for ${durations.length} frames of ${frameW}`);
  if (rows !== 1 && rows !== 8) faults.push(`has ${rows} rows`);
  return faults;
}

const opaque = ({ w, frames, alpha }: Strip, frame: number, x: number, y: number): boolean =>
  alpha[(y * frames + frame) * w + x] > 0;

/** Whatever touches a frame's edge was probably cut. */
function isCut(strip: Strip, frame: number): boolean {
  const { w, h } = strip;
  for (let x = 0; x < w; x++) if (opaque(strip, frame, x, 0) || opaque(strip, frame, x, h - 1)) return true;
  for (let y = 0; y < h; y++) if (opaque(strip, frame, 0, y) || opaque(strip, frame, w - 1, y)) return true;
  return false;
}

/** Whether the point between the eyes lies beside the creature. `values` are one frame's anchors. */
function losesEyes(strip: Strip, frame: number, [, , , eyeX, eyeY]: (number | null)[]): boolean {
  if (eyeX === null || eyeY === null) return false;
  return !opaque(strip, frame, Math.round(strip.w / 2 + eyeX), Math.round(strip.h / 2 + eyeY));
}

function bodyFaults(strip: Strip, large: boolean): string[] {
  const { least, most } = large ? LARGE_BODY : BODY;
  const body = bodyOf(strip, 0)?.tight;
  if (!body) return ["is empty"];
  return [body.rx, body.ry].some((half) => half < least || half > most)
    ? [`has a body of ${body.rx} × ${body.ry}`]
    : [];
}

function floorFaults(strip: Strip, hovers: boolean): string[] {
  const feet = lowestRow(strip, 0) ?? 0;
  if (hovers) return feet < FLOOR ? [] : [`hovers, but reaches ${feet} below its centre`];
  return feet >= FLOOR && feet <= DEEPEST_FEET ? [] : [`stands, but its feet are ${feet} below its centre`];
}

function sheetFaults({ anim, row, anchors, drawing }: SheetFile, { hovers, large }: FormFiles): string[] {
  const faults = frameFaults(drawing, row);
  if (faults.length) return faults;
  const values = anchors ? unpackAnchors(anchors) : null;
  const strips = Array.from({ length: drawing.h / row[1] }, (_, facing) => stripOfSheet(drawing, row, facing));
  const places = strips.flatMap((strip, facing) =>
    Array.from({ length: strip.frames }, (_, frame) => ({
      strip,
      frame,
      at: VALUES * (facing * strip.frames + frame),
    })),
  );
  const cut = places.filter(({ strip, frame }) => isCut(strip, frame)).length;
  const lost = values
    ? places.filter(({ strip, frame, at }) => losesEyes(strip, frame, values.slice(at, at + VALUES))).length
    : 0;
  if (cut) faults.push(`has ${cut} frames too small for what they show`);
  if (lost) faults.push(`has ${lost} faces with eyes beside the head`);
  if (anim === "Idle") faults.push(...bodyFaults(strips[0], large), ...floorFaults(strips[0], hovers));
  return faults;
}

export const faultsOf = (form: FormFiles): string[] =>
  form.sheets.flatMap((sheet) => sheetFaults(sheet, form).map((fault) => `${sheet.anim} ${fault}`));
