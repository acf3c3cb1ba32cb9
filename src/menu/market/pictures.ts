/** Paints the market's pictures: small canvases, each told by its key what it shows. */
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import { drawGift } from "./gift-box";
import { nightItemOf, view } from "./view";
import { drawChoiceBall, paintPreview } from "./ware-preview";

/**
 * Paints the canvases of a page that carry a `data-draw` key. `paintPictures` is called again and
 * again; it turns the time since `view.t0` into a frame number, passes over canvases that are
 * finished or out of sight, and gives the rest to `paint`. That splits the key, and the painter
 * under its first part draws the second. A painter that answers false has its canvas put into
 * `finished`, which outlives the single call, so that it is not painted again.
 */
type Ctx = CanvasRenderingContext2D;

/** `what` is the key's second part. Answers whether the picture must be painted again. */
type Painter = (ctx: Ctx, what: string, w: number, h: number, frame: number) => boolean;

const STEP = 1000 / 60;

/**
 * `foot` is the share of the height at which the form stands. Above it 0.12 of the height stays
 * free: with a foot of 0.92 the form may be 0.8 h tall.
 */
function stand(ctx: Ctx, form: FormKey, w: number, h: number, frame: number, foot: number, maxS: number): void {
  void G.Sprites.needIdle(form);
  G.UI.standOn(ctx, form, w / 2, foot * h, frame, { maxH: (foot - 0.12) * h, maxW: 0.8 * w, maxS });
}

const ICONS: Record<string, (ctx: Ctx, x: number, y: number, side: number) => void> = {
  gold: (ctx, x, y, side) => G.GachaIcons.goldTicket(ctx, x, y, side / 4.6),
  mega: (ctx, x, y, side) => G.GachaIcons.ticket(ctx, x, y, side / 4.6),
  ficha: (ctx, x, y, side) => G.GachaIcons.ficha(ctx, x, y, 0.36 * side),
  choice: (ctx, x, y, side) => drawChoiceBall(ctx, x, y, 0.42 * side),
  medal: (ctx, x, y, side) => G.Brigand.medal(ctx, x, y, 0.8 * side),
};

function paintNightWare(ctx: Ctx, id: string, w: number, h: number, frame: number): void {
  // An id that is not in the night's last answer paints nothing, but `bd` still answers true, so a
  // later call tries again.
  const item = nightItemOf(id);
  if (!item) return;
  const { kind, data } = item;
  if (kind !== "avatar") {
    paintPreview(ctx, `${kind}_${data.key}`, w, h, frame, true);
    return;
  }
  const form = data.dex?.slice(0, 4) ?? "";
  void G.Sprites.needIdle(form);
  // The largest scale grows with the canvas, 3 at a height of 60, and never falls below 2.
  const limits = { maxH: 0.74 * h, maxW: 0.6 * w, maxS: Math.max(2, h / 20) };
  G.UI.standOn(ctx, form, w / 2, 0.86 * h, frame, limits);
  G.Brigand.rLogo(ctx, w / 2 + 0.14 * w, 0.08 * h, Math.round(0.26 * h));
}

const PAINTERS: Record<string, Painter> = {
  /** Their own pictures may still be on the way. */
  ico(ctx, currency, w, h) {
    // A currency without an icon throws here; `paintPictures` catches it and the canvas stays
    // unfinished.
    ICONS[currency](ctx, w / 2, h / 2, Math.min(w, h));
    return currency !== "medal";
  },
  prev: (ctx, id, w, h, frame) => paintPreview(ctx, id, w, h, frame, false),
  bare: (ctx, id, w, h, frame) => paintPreview(ctx, id, w, h, frame, true),
  gift(ctx, _, w, h, frame) {
    drawGift(ctx, w, h, false, frame);
    return true;
  },
  "gift-open"(ctx, _, w, h, frame) {
    drawGift(ctx, w, h, true, frame);
    return true;
  },
  sk(ctx, form, w, h, frame) {
    stand(ctx, form, w, h, frame, 0.92, 6);
    return true;
  },
  pt(ctx, what, w, h) {
    // "0025:Happy" asks for that portrait, "0025" alone for "Normal".
    const [form, kind = "Normal"] = what.split(":");
    return !G.Sprites.drawPortrait(ctx, form, kind, 0, 0, Math.min(w, h));
  },
  bd(ctx, id, w, h, frame) {
    paintNightWare(ctx, id, w, h, frame);
    return true;
  },
  "bd-seller"(ctx, _, w, h, frame) {
    stand(ctx, PEOPLE.shopkeeper, w, h, frame, 0.92, 8);
    return true;
  },
  rlogo(ctx, _, w) {
    G.Brigand.rLogo(ctx, 0, 0, w);
    return !G.Brigand.logoReady();
  },
};

/**
 * The mark belongs to the element and not to its key, and being weak it does not keep removed
 * canvases in memory.
 */
const finished = new WeakSet<HTMLCanvasElement>();

function paint(canvas: HTMLCanvasElement, frame: number): void {
  const ctx = canvas.getContext("2d");
  // Only the first colon divides: "pt:0025:Happy" gives "pt" and "0025:Happy". "gift" has no
  // second part, and an empty key matches nothing.
  const [, name, what = ""] = /^([^:]+):?(.*)$/.exec(canvas.dataset.draw ?? "") ?? [];
  if (!ctx || !name) return;
  const { width, height } = canvas;
  ctx.clearRect(0, 0, width, height);
  // Set at each painting, because a canvas that is resized loses its context's settings.
  ctx.imageSmoothingEnabled = false;
  if (!PAINTERS[name](ctx, what, width, height, frame)) finished.add(canvas);
}

/** Whether any of it lies in the window: lists are longer than what one sees of them. */
function isInSight(canvas: HTMLCanvasElement): boolean {
  // A canvas that is not displayed measures 0 on all sides and so counts as out of sight.
  const { top, bottom } = canvas.getBoundingClientRect();
  return bottom > 0 && top < innerHeight;
}

export function paintPictures(page: HTMLElement, now: number): void {
  const frame = Math.floor((now - view.t0) / STEP);
  for (const canvas of page.querySelectorAll<HTMLCanvasElement>("canvas[data-draw]")) {
    if (finished.has(canvas) || !isInSight(canvas)) continue;
    try {
      paint(canvas, frame);
    } catch {} // one picture fewer; its turn comes again
  }
}
