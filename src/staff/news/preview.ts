/** The screen that is being written, drawn by the menu's own painter. */
import { html, type Markup } from "../../account/overlay/html";
import type { NewsRow } from "../../backend/desks/news";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { type Draft, isOver, payloadOf } from "./draft";

const SHARPNESS = 2;
const STEP = 1000 / 60;

/**
 * At most one loop runs: each redraw of the editor calls preview again, and only the first call
 * starts it.
 */
let playing = false;

export function preview(current: () => Draft | null): Markup {
  if (!playing) {
    playing = true;
    // A frame later, because the canvas is in the document only once the returned markup has been
    // put there.
    requestAnimationFrame(() => play(current));
  }
  const { w, h } = G.newsSize;
  return html`<figure class="nw-preview"><canvas id="nw-preview" width="${w * SHARPNESS}" height="${h * SHARPNESS}"></canvas>
    <figcaption>Vista previa (como en el menú)</figcaption></figure>`;
}

/** Until the draft is closed, or another tab is shown. */
function play(current: () => Draft | null): void {
  // Looked up anew each frame, since a redraw may put another canvas in its place.
  const canvas = document.getElementById("nw-preview") as HTMLCanvasElement | null;
  const draft = current();
  playing = canvas !== null && draft !== null;
  if (!canvas || !draft) return;
  requestAnimationFrame(() => play(current));
  try {
    draw(canvas, draft);
  } catch {} // what is half typed may not be drawable yet
}

function draw(canvas: HTMLCanvasElement, draft: Draft): void {
  const ctx = canvas.getContext("2d");
  const { id, counts } = draft;
  const shown = { ...payloadOf(draft), id: id ?? 0, counts, mine: null, closed: isOver(draft) };
  const slide = G.newsFromRow({ ...shown, sort: 0, ends_at: draft.ends_at || null } satisfies NewsRow);
  if (!ctx || !slide) return;
  // Sets the scale instead of multiplying it, so it doesn't grow from frame to frame.
  ctx.setTransform(SHARPNESS, 0, 0, SHARPNESS, 0, 0);
  ctx.imageSmoothingEnabled = false;
  ctx.clearRect(0, 0, canvas.width, canvas.height);
  // The painter gets whole steps of a sixtieth of a second: 510 ms is step 30, whatever the
  // screen's rate.
  G.newsDraw(ctx, { x: 0, y: 0, ...G.newsSize }, slide, Math.floor(page.now() / STEP));
}
