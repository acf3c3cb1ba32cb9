/** How the help looks: the controls at the left, a page of tips at the right. */
import type { TouchControlId } from "../../core/touch/layout";
import { unfold, unfoldEach } from "../../core/unfolding";
import { box } from "../../hud/kit/paths";
import { writeAbout, writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import type { RoomType } from "../../world/floors/plan";
import type { Game } from "../game";
import { type ControlList, keyboardList, padList, touchList } from "./controls";
import { CONTROLS, helpTabRect, pageOf, TIPS } from "./help";
import { HELP_TABS, type HelpTip } from "./tips";

export interface HelpPainting {
  drawHelp(ctx: CanvasRenderingContext2D): void;
}

declare module "../game" {
  interface Game extends HelpPainting {}
}

type Ctx = CanvasRenderingContext2D;
/** Draws one sign that begins at x, and answers its width. */
type SignPainter<Sign> = (sign: Sign, x: number, y: number) => number;

/**
 * A row's middle lies 12 under `top`: in the panel at y 72 the first is at 72 + 50 + 12 = 134, the
 * next at 174.
 */
const ROW = { top: 50, step: 40, left: 20 };
/** Where labels begin: beside four keys, or beside one touch control. */
const LABEL = { keys: 146, touch: 74 };
/**
 * `top` and `text` count from the corner of TIPS. `least` keeps the icon's box, 28 high, clear of
 * the next one when a tip has a single line.
 */
const TIP = { top: 94, text: 58, least: 30 };
/** How tips are written: the first way in which the page holds them all. */
const WAYS = [
  { size: 7, line: 13, gap: 16 },
  { size: 7, line: 12, gap: 9 },
  { size: 6, line: 11, gap: 9 },
  { size: 5, line: 10, gap: 8 },
];
type Way = (typeof WAYS)[number];
const LEGEND: [type: RoomType, name: string][] = [
  ["treasure", "Tesoro"],
  ["shop", "Tienda"],
  ["boss", "Jefe"],
  ["heal", "Curación"],
  ["secret", "Secreta"],
];

/**
 * Sets the signs of a row side by side, each beginning where the width answered by the painter
 * ends, and then the label.
 */
function drawList<Sign>(
  ctx: Ctx,
  { rows, footer }: ControlList<Sign>,
  gap: number,
  paint: SignPainter<Sign>,
  labelX = LABEL.keys,
): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = CONTROLS;
  const right = x + w - 14;
  rows.forEach(([signs, label], i) => {
    const middle = y + ROW.top + 12 + ROW.step * i;
    let end = x + ROW.left;
    for (const sign of signs) end += paint(sign, end, middle) + gap;
    // Four caps 24 wide with gaps of 5 end at 20 + 4 × 29 = 136, and 140 is still before 146, so
    // such labels stay in one column.
    const left = Math.max(x + labelX, end + 4); // long names of keys push it aside
    writeAbout(ctx, label, left, middle, 8, right - left, 2, "#e0e0ec", "left", true);
  });
  const { lines, size, lh } = HUD.fitLines(ctx, footer, 6, w - 30, 2);
  lines.forEach((line, k) => {
    HUD.plain(ctx, line, x + w / 2, y + h - 16 - lh * (lines.length - 1 - k), size, UI.DIM, "center");
  });
}

/**
 * `y` is the middle of the row, so the cap starts 11 above it. Names that measure up to 10 share
 * the least width, 24.
 */
const keycap =
  (ctx: Ctx): SignPainter<string> =>
  (name, x, y) =>
    G.HUD.keycap(ctx, x, y - 11, name, Math.max(24, 14 + G.HUD.measure(ctx, name, 8)));

/**
 * Answers 40 even for an id that CTRL lacks, so the row keeps its place for it. One sign ends at
 * 20 + 40 = 60, before the labels at 74; a second one pushes the label to 104.
 */
function touchSign(ctx: Ctx, game: Game): SignPainter<TouchControlId> {
  return (id, x, y) => {
    const control = G.Touch.CTRL.find((one) => one.id === id);
    const r = control?.kind === "btn" ? 15 : 17;
    if (control) G.Touch.drawControl(ctx, control, { x: x + 20, y, r }, { g: game, on: false });
    return 40;
  };
}

function drawControls(ctx: Ctx, game: Game): void {
  const { UI, HUD, Input, Mobile } = G;
  UI.panel(ctx, CONTROLS, 12, { bg: "rgba(18,14,30,.9)" });
  HUD.text(ctx, "CONTROLES", CONTROLS.x + 20, CONTROLS.y + 24, 9, UI.GOLD);
  if (Mobile.touchUi()) drawList(ctx, touchList(), 0, touchSign(ctx, game), LABEL.touch);
  else if (Input.usingPad()) drawList(ctx, padList(), 6, (name, x, y) => HUD.padGlyph(ctx, name, x, y, 22, true));
  else drawList(ctx, keyboardList(), 5, keycap(ctx));
}

function drawTabs(ctx: Ctx, game: Game): void {
  const { UI, HUD } = G;
  const page = pageOf(game);
  HELP_TABS.forEach(({ label }, i) => {
    const rect = helpTabRect(i);
    const { x, y, w, h } = rect;
    const shown = i === page;
    const fill = shown ? UI.GOLD : game.mouseIn(rect) ? UI.CHIP_HV : UI.CHIP;
    box(ctx, x, y, w, h, 7, fill, shown ? "#fff2a0" : UI.LINE);
    // The suffix asks for a text of the tab's own, as "FUERA·ayuda" in the table, which is OUTSIDE
    // in English.
    const said = G.I18n.tc(label, `${label}·ayuda`);
    const { lines, size } = HUD.asIs.fitLines(ctx, said, 8, w - 10, 1);
    HUD.asIs.plain(ctx, lines[0], x + w / 2, y + h / 2 + 1, size, shown ? UI.GOLD_FG : UI.CHIP_FG, "center");
  });
}

const tipLines = (ctx: Ctx, { text }: HelpTip, { size }: Way): string[] => G.HUD.wrap(ctx, text(), size, TIPS.w - 92);
/**
 * Three lines in the first way take 13 × 3 + 16 = 55; one line would take 29 and is raised to 30.
 */
const tipHeight = (lines: string[], { line, gap }: Way): number => Math.max(TIP.least, line * lines.length + gap);

/**
 * The sum begins at minus one gap, as nothing follows the last tip: two tips of 55 need 94 in the
 * first way. It measures with the functions that drawTip uses, so both agree on the height. If no
 * way fits, the last one is taken all the same.
 */
function wayFor(ctx: Ctx, tips: HelpTip[], room: number): Way {
  const fits = (way: Way) => tips.reduce((sum, tip) => sum + tipHeight(tipLines(ctx, tip, way), way), -way.gap) <= room;
  return WAYS.find(fits) ?? WAYS[WAYS.length - 1];
}

/** Answers where the next one begins. */
export function drawTip(ctx: Ctx, game: Game, tip: HelpTip, top: number, way = WAYS[0]): number {
  const { HUD } = G;
  const { icon } = tip;
  const lines = tipLines(ctx, tip, way);
  // Halfway between the first line and the last: with three lines of 13 that is 13 under `top`, at
  // the second line. Without lines it stays at `top`.
  const middle = top + Math.max(0, (way.line / 2) * (lines.length - 1));
  box(ctx, TIPS.x + 18, middle - 14, 28, 28, 7, "rgba(0,0,0,.35)", "rgba(255,255,255,.12)");
  ctx.save();
  try {
    icon(ctx, TIPS.x + 32, middle, game);
  } catch {} // a picture that fails does not take its text along
  // Outside the try, so that the styles a picture set are undone whether it failed or not.
  ctx.restore();
  lines.forEach((line, i) => {
    HUD.text(ctx, line, TIPS.x + TIP.text, top + way.line * i, way.size, "#e0e0ec");
  });
  return top + tipHeight(lines, way);
}

function drawLegend(ctx: Ctx): void {
  const y = TIPS.y + TIPS.h - 26;
  const step = (TIPS.w - 40) / LEGEND.length;
  LEGEND.forEach(([type, name], i) => {
    const x = TIPS.x + 30 + step * i;
    G.HUD.minimapTile(ctx, type, x, y, 16);
    writeLines(ctx, name, x + 14, y + 1, 7, step - 24, 1, "#c8c8d8");
  });
}

function drawPage(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  const page = pageOf(game);
  const { title, tips, legend } = HELP_TABS[page];
  UI.panel(ctx, TIPS, 12, { bg: "rgba(18,14,30,.9)" });
  drawTabs(ctx, game);
  HUD.text(ctx, title, TIPS.x + 20, TIPS.y + 62, 9, UI.GOLD);
  HUD.text(ctx, `${page + 1} / ${HELP_TABS.length}`, TIPS.x + TIPS.w - 20, TIPS.y + 62, 7, UI.DIM, "right");
  ctx.fillStyle = HUD.rgba(HUD.GOLD, 0.35);
  ctx.fillRect(TIPS.x + 20, TIPS.y + 74, TIPS.w - 40, 1);
  // Each drawTip moves this on, so a tip's place depends on those drawn before it and their order
  // matters.
  let top = TIPS.y + TIP.top;
  // With a legend 40 is kept free under the tips: 440 - 94 - 40 leaves 306, without it 336.
  const way = wayFor(ctx, tips, TIPS.h - TIP.top - (legend ? 40 : 10));
  unfoldEach(tips, (tip) => {
    top = drawTip(ctx, game, tip, top, way);
  });
  if (legend) drawLegend(ctx);
  UI.backButton(ctx, game);
  if (G.Mobile.touchUi()) return;
  const hint = G.Input.usingPad() ? "LB / RB: página" : "Q / E: página";
  HUD.text(ctx, hint, TIPS.x + TIPS.w, 546, 6, UI.DIM, "right");
}

export function setupHelpDrawing(): void {
  extend<Game, HelpPainting>(G.Game.prototype, {
    drawHelp(ctx) {
      const { HUD, C } = G;
      HUD.backdrop(ctx, this.frame, "dark");
      HUD.title(ctx, "Cómo se juega", C.W / 2, 40, 20, HUD.GOLD);
      unfold([() => drawControls(ctx, this), () => drawPage(ctx, this)]);
    },
  });
}
