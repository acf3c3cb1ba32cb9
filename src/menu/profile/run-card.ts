/** One recorded run as a card, with the way to its build. */
import type { RunRecord } from "../../account/records";
import type { Game } from "../../game/game";
import { box, roundRect } from "../../hud/kit/paths";
import { spread } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { drawBadge } from "../build/draw";
import { groupItems, itemColour } from "../build/item-groups";
import { clockText, dateText, fitText, formColor, framedPortrait } from "../menu-kit";
import { buildRect, runRect } from "./layout";
import { FOCUS, type ShownRun } from "./profile";
import { formOfRun, modeBadge, resultBadge } from "./run-modes";

/**
 * Lays out a finished run on a card whose place in the list decides both its position and its
 * style. The run record is first turned into texts, badges and groups of items, and each piece is
 * then set beside the measured width of the one before it, so a long name pushes what follows to
 * the right. The button at the end uses the rectangle that the profile screen tests for clicks,
 * and lights up for the pointer or for that screen's keyboard focus.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * Groups beyond this many are only counted: 14 groups give 12 icons and "+2".
 */
const MOST_ITEMS = 12;
/**
 * With a pitch of 30 and a side of 26, neighbouring frames stand 4 apart.
 */
const ITEM = { side: 26, pitch: 30 };
/** From the card's left edge: the columns of figures. */
const FIGURES = { from: 270, to: 528 };

/**
 * Here y is the middle line of the row, so frames and icons are both centred on it.
 */
function drawItems(ctx: Ctx, run: RunRecord, x: number, y: number): void {
  const { HUD, UI } = G;
  const groups = groupItems(run);
  if (!groups.length) {
    // Items that are recorded but yield no group get another message than a run that had none.
    const why = run.items?.length ? "Objetos de una versión anterior" : "Sin objetos";
    HUD.plain(ctx, why, x + 10, y, 6, UI.DIM, "left");
    return;
  }
  groups.slice(0, MOST_ITEMS).forEach(({ def }, i) => {
    const middle = x + 22 + i * ITEM.pitch;
    const corner = middle - ITEM.side / 2;
    box(ctx, corner, y - ITEM.side / 2, ITEM.side, ITEM.side, 5, "#15101f", itemColour(def));
    HUD.itemIcon(ctx, def.icon, middle, y, 0.62);
  });
  const more = groups.length - MOST_ITEMS;
  // Stands where a thirteenth icon would begin, at x + 372, so it cannot run into the twelfth,
  // whose frame ends at x + 365.
  if (more > 0) HUD.asIs.plain(ctx, `+${more}`, x + 12 + MOST_ITEMS * ITEM.pitch, y + 1, 6, UI.SOFT, "left");
}

function drawFigures(ctx: Ctx, run: RunRecord, from: number, to: number, y: number): void {
  const { HUD, UI, I18n } = G;
  // A floor of 0 or none is told as 1, and a record without a count of megas as 0.
  const figures = [
    ["PLANTA", `${I18n.floorLetter()}${run.floor || 1}`],
    ["BAJAS", String(run.kills)],
    ["MEGA JEFES", String(run.megas ?? 0)],
    ["TIEMPO", clockText(run.duration_sec)],
  ];
  // A column is as wide as the wider of its label and its value, measured in the sizes in which
  // they are drawn below; change a size in both places.
  const widths = figures.map(([label, value]) => Math.max(HUD.measure(ctx, label, 5), HUD.asIs.measure(ctx, value, 7)));
  spread(widths, from, to).forEach((left, i) => {
    const [label, value] = figures[i];
    const middle = left + widths[i] / 2;
    HUD.asIs.plain(ctx, value, middle, y, 7, "#fff", "center");
    HUD.plain(ctx, label, middle, y + 14, 5, UI.DIM, "center");
  });
}

export function drawRunCard(ctx: Ctx, game: Game, place: number, { run, label }: ShownRun): void {
  const { HUD, UI, Sprites } = G;
  const rect = runRect(place);
  const { x, y, h } = rect;
  // The list puts the best run first, so place 0 alone gets the golden style.
  const best = place === 0;
  const form = formOfRun(run);
  const colour = formColor(form);
  UI.panel(ctx, rect, 10, { bg: "#151021", line: best ? UI.GOLD : "#2a2440", lw: best ? 2 : 1 });
  ctx.save();
  // The glow reaches 110 around a point near the lower left corner, so it is clipped to the card,
  // one pixel inside its border.
  roundRect(ctx, x + 1, y + 1, rect.w - 2, h - 2, 10);
  ctx.clip();
  HUD.glow(ctx, x + 20, y + h, 110, colour, 0.35);
  ctx.restore();

  const gold = best ? { bg: UI.GOLD, fg: UI.GOLD_FG } : {};
  UI.chip(ctx, x + 10, y + 8, label, { size: 5, h: 13, pad: 6, r: 4, ...gold });
  framedPortrait(ctx, form, x + 10, y + 26, 40, colour);
  const name = fitText(ctx, Sprites.name(form), 8, 160);
  HUD.asIs.text(ctx, name, x + 58, y + 34, 8);
  const date = dateText(run.created_at);
  HUD.asIs.plain(ctx, date, x + 58, y + 55, 6, UI.DIM, "left");
  const left = x + 66 + HUD.asIs.measure(ctx, date, 6);
  const mode = drawBadge(ctx, left, y + 48, modeBadge(run));
  if (run.coop_players > 1) {
    drawBadge(ctx, left + mode + 5, y + 48, { label: `COOP ×${run.coop_players}`, fill: "#1a3450", ink: "#8ac8ff" });
  }
  // The name starts at 58 and the badge 12 after its end. The name is cut to 160, which keeps this
  // at 230 or less.
  const end = 70 + HUD.asIs.measure(ctx, name, 8);
  const result = end + drawBadge(ctx, x + end, y + 28, resultBadge(run));
  // A long name moves the figures: a name of 150 and a badge of 60 end at 280, so they start at
  // 290 instead of 270. Their right end stays.
  drawFigures(ctx, run, x + Math.max(FIGURES.from, result + 10), x + FIGURES.to, y + 28);
  drawItems(ctx, run, x, y + h - 20);
  const build = buildRect(rect);
  const hover = game.mouseIn(build) || game.profBtn === FOCUS.run + place;
  UI.button(ctx, build, "VER BUILD", { kind: best ? "gold" : "dark", size: 6, r: 6, hover });
}
