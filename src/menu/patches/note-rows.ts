/** A note's groups broken into rows, once for each language that it is read in. */
import { letterSizes } from "../../hud/text/remembered";
import { G } from "../../namespace";
import type { PatchNote } from "./patch-notes";

export interface NoteRow {
  kind: "heading" | "line" | "gap";
  h: number;
  text: string;
  /** Of its group. */
  colour: string;
  /** A long line goes on in rows without a mark. */
  first: boolean;
}

export interface NoteBody {
  rows: NoteRow[];
  h: number;
}

/**
 * The text starts 38 into the panel, so 616 end at 654, short of the scrollbar at 668.
 */
const WRAP = { size: 7, w: 616 };
/**
 * A group with one line in two pieces takes 26 + 13 + 18 + 10 = 67.
 */
const HEIGHT = { heading: 26, piece: 13, last: 18, gap: 10 };
/**
 * Looked up by the name as the notes write it, before translation; any other name gets gold.
 */
const COLOURS: Partial<Record<string, string>> = { Novedades: "#7fe07f", Cambios: "#5ab0ff", Arreglos: "#ffa24a" };

/**
 * Entries are not removed, so a note's text must not change under the same id.
 */
const bodies = new Map<string, NoteBody>();

function lineRows(ctx: CanvasRenderingContext2D, line: string, colour: string): NoteRow[] {
  const pieces = G.HUD.wrap(ctx, line, WRAP.size, WRAP.w);
  return pieces.map((text, i) => ({
    kind: "line",
    text,
    colour,
    first: i === 0,
    h: i === pieces.length - 1 ? HEIGHT.last : HEIGHT.piece,
  }));
}

export function bodyOf(ctx: CanvasRenderingContext2D, { id, groups }: PatchNote): NoteBody {
  // Wrapping depends on language and letter size, so both belong to the key; without them old line
  // breaks would stay after a change.
  const key = `${id}|${G.I18n.lang}|${letterSizes()}`;
  let body = bodies.get(key);
  if (!body) {
    const rows = groups.flatMap(([name, lines]): NoteRow[] => {
      const colour = COLOURS[name] ?? G.UI.GOLD;
      const plain = { text: "", colour, first: false };
      return [
        { ...plain, kind: "heading", text: G.T(name).toUpperCase(), h: HEIGHT.heading },
        ...lines.flatMap((line) => lineRows(ctx, line, colour)),
        { ...plain, kind: "gap", h: HEIGHT.gap },
      ];
    });
    // The sum of the very rows that are drawn, so the end of scrolling matches the last row.
    body = { rows, h: rows.reduce((sum, { h }) => sum + h, 0) };
    bodies.set(key, body);
  }
  return body;
}
