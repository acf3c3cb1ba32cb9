/** The chart of the elements, with its rules and an example beside it. */
import { unfold } from "../../core/unfolding";
import type { ElementKey } from "../../data/creature";
import type { Game, Rect } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { keptSurface } from "../../hud/kit/surfaces";
import { writeAbout, writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { fitText } from "../menu-kit";
import { CHART_PANEL, chartPlan, type Matchup, pointedMatchup } from "./type-chart";

type Ctx = CanvasRenderingContext2D;

export interface TypeChartDrawing {
  drawTypeChart(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends TypeChartDrawing {}
}

/**
 * The colours of a cell at rest and of one in the row or column pointed at. Without a mark the
 * cell gets no arrow.
 */
interface CellLook {
  fill: string;
  lit: string;
  mark?: string;
}

const STRONG: CellLook = { fill: "#1f4a2c", lit: "#2f7344", mark: "#7fe07f" };
const WEAK: CellLook = { fill: "#4a1c26", lit: "#742c3a", mark: "#ff5a5a" };
const PLAIN: CellLook = { fill: "#1e1930", lit: "#332c4e" };
/**
 * Exactly 1 is plain; anything above or below it takes a side, so 1.5 is strong and 0.67 is weak.
 */
const lookOf = (factor: number): CellLook => (factor > 1 ? STRONG : factor < 1 ? WEAK : PLAIN);

/**
 * The three panels on the right share this column. It starts 16 after the chart's panel, which
 * ends at 502, and the last of them ends at 518, level with it.
 */
const RIGHT = { x: 518, w: 490 };
const RULES: Rect = { ...RIGHT, y: 52, h: 150 };
const REACH: Rect = { ...RIGHT, y: 212, h: 150 };
const EXAMPLE: Rect = { ...RIGHT, y: 372, h: 146 };

function drawCell(ctx: Ctx, factor: number, x: number, y: number, side: number, lit: boolean): void {
  const look = lookOf(factor);
  box(ctx, x, y, side, side, 4, lit ? look.lit : look.fill);
  // Only strong and weak looks have a mark, so a false here stands for weak and never for plain.
  if (look.mark) G.Types.arrow(ctx, x + side / 2, y + side / 2, factor > 1, look.mark);
}

/** The whole chart at rest; its upper left corner is the corner between the two headings. */
function paintChart(ctx: Ctx): void {
  const { HUD, Types } = G;
  const { pitch, elements } = chartPlan();
  // The centre of cell i. The heading takes one pitch and a cell is 2 smaller than the pitch,
  // hence the -1: with a pitch of 23, cell 0 runs from 23 to 44 and its centre is 1.5 × 23 - 1 =
  // 33.5.
  const middle = (i: number) => (i + 1.5) * pitch - 1;
  // Each element heads a row and a column, so its icon is drawn twice with the coordinates
  // swapped.
  elements.forEach((attacker, row) => {
    HUD.typeIcon(ctx, attacker, pitch / 2 - 1, middle(row), 18);
    HUD.typeIcon(ctx, attacker, middle(row), pitch / 2 - 1, 18);
    elements.forEach((defender, column) => {
      drawCell(ctx, Types.mul(attacker, defender), (column + 1) * pitch, (row + 1) * pitch, pitch - 2, false);
    });
  });
}

function drawChart(ctx: Ctx, pointed: Matchup | null): void {
  const { Types } = G;
  const { pitch, x, y, elements } = chartPlan();
  // One pitch for the headings and one for each element: 18 elements at 23 make 19 × 23 = 437.
  const side = pitch * (elements.length + 1);
  // The resting chart depends on neither the pointer nor the frame, so it can be painted once on a
  // surface of its own. What changes is drawn over it below.
  ctx.drawImage(keptSurface("typechart", side, side, paintChart), x, y, side, side);
  drawCorner(ctx, x, y);
  if (!pointed) return;
  // Paints the lit cell over the resting one. It has to use the same offsets and side as
  // paintChart, moved by x and y, or the old cell would show at its edges.
  const light = (row: number, column: number) => {
    const factor = Types.mul(elements[row], elements[column]);
    drawCell(ctx, factor, x + (column + 1) * pitch, y + (row + 1) * pitch, pitch - 2, true);
  };
  elements.forEach((_, i) => {
    light(pointed.row, i);
    // The cell where row and column cross is already lit by the line above, so 18 elements light
    // 35 cells.
    if (i !== pointed.row) light(i, pointed.column);
  });
}

/** Rows attack, columns defend: the arrows of the corner say it in words below the chart, where there is room for them. */
function drawCorner(ctx: Ctx, x: number, y: number): void {
  const { HUD, UI } = G;
  HUD.arrow(ctx, x + 4, y + 15, "down", 3, UI.DIM);
  HUD.arrow(ctx, x + 15, y + 5, "right", 3, UI.DIM);
}

function drawKey(ctx: Ctx): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = CHART_PANEL;
  const parts = [
    ["down", "ATACA"],
    ["right", "DEFIENDE"],
  ] as const;
  // Each part is its text plus 14 for the arrow before it.
  const widths = parts.map(([, text]) => HUD.measure(ctx, text, 6) + 14);
  // Centres both parts with a gap of 24 between them. Widths of 50 and 70 leave 486 - 144 = 342,
  // so the first starts at 16 + 171 = 187. The loop below has to step by the same 24.
  let left = x + (w - widths[0] - widths[1] - 24) / 2;
  parts.forEach(([way, text], i) => {
    HUD.arrow(ctx, left + 4, y + h - 11, way, 3, UI.DIM);
    HUD.plain(ctx, text, left + 14, y + h - 10, 6, UI.DIM, "left");
    left += widths[i] + 24;
  });
}

/**
 * A neutral matchup has no verdict, and drawReadout then leaves out the dot that would come before
 * it.
 */
const matchupText = (factor: number): [text: string, colour: string] =>
  factor > 1 ? ["súper eficaz", "#7fe07f"] : factor < 1 ? ["poco eficaz", "#ff5a5a"] : ["", "#ffffff"];

function drawReadout(ctx: Ctx, { attacker, defender }: Matchup): void {
  const { HUD, Types, T } = G;
  const factor = Types.mul(attacker, defender);
  const [verdict, colour] = matchupText(factor);
  const line = `${HUD.elemName(attacker)} ${T("contra")} ${HUD.elemName(defender)}: ${Types.fmt(factor)}`;
  const text = verdict ? `${line} · ${T(verdict)}` : line;
  const { x, y, w, h } = CHART_PANEL;
  HUD.asIs.plain(ctx, text, x + w / 2, y + h - 10, 6, colour, "center");
}

function drawPanel(ctx: Ctx, rect: Rect, title: string): void {
  G.UI.panel(ctx, rect, 12, { bg: "rgba(18,14,30,.9)" });
  G.HUD.text(ctx, title, rect.x + 16, rect.y + 20, 8, G.UI.GOLD);
}

function drawRules(ctx: Ctx): void {
  // The factors only choose the look of the sample cell. The numbers the player reads are written
  // in the texts, so a change to one has to be made in the other as well.
  const rules: [factor: number, text: string][] = [
    [1.5, "Súper eficaz: ×1,5 de daño"],
    [0.67, "Poco eficaz: ×0,67 de daño"],
    [1, "Normal: ×1. Sin inmunidades: siempre haces daño."],
  ];
  // The text starts 50 into the panel and stops 16 before its right edge.
  const room = RULES.w - 66;
  drawPanel(ctx, RULES, "CÓMO FUNCIONA");
  rules.forEach(([factor, text], i) => {
    // The rows come at 90, 125 and 160; the last cell ends at 182, inside a panel that ends at
    // 202.
    const y = RULES.y + 38 + 35 * i;
    drawCell(ctx, factor, RULES.x + 16, y, 22, false);
    writeAbout(ctx, text, RULES.x + 50, y + 12, 6, room, 2, "#e0e0ec");
  });
}

const REACH_TEXTS = [
  "Tus disparos: el tipo del disparo contra el del enemigo o jefe.",
  "Golpes que recibes: el tipo del enemigo contra el de tu Mirlkin (contacto, disparos, zonas y ataques de jefes).",
  "Los shinys especiales con dos tipos alternan disparos: cada uno cuenta con el suyo.",
];

function drawReach(ctx: Ctx): void {
  drawPanel(ctx, REACH, "A QUIÉN AFECTA");
  // Each text starts 5 below where the one before it ended, so one that breaks into more lines
  // pushes the rest down.
  let y = REACH.y + 42;
  for (const text of REACH_TEXTS)
    y = writeLines(ctx, text, REACH.x + 16, y, 6, REACH.w - 32, 3, "#e0e0ec", "left", false) + 5;
}

function drawIcons(ctx: Ctx, elements: ElementKey[], x: number, y: number): void {
  const { HUD, UI } = G;
  elements.forEach((elem, i) => {
    // Icons of 18 stand 20 apart, which leaves 2 between them.
    HUD.typeIcon(ctx, elem, x + 9 + 20 * i, y, 18);
  });
  if (!elements.length) HUD.plain(ctx, "ningún tipo (es equilibrado)", x, y + 1, 6, UI.DIM, "left");
}

function drawExample(ctx: Ctx, game: Game): void {
  const { HUD, UI, Types } = G;
  const { name, elem } = game.selectedChar();
  const { x, y, w } = EXAMPLE;
  drawPanel(ctx, EXAMPLE, `EJEMPLO · ${name.toUpperCase()}`);
  HUD.typeIcon(ctx, elem, x + 25, y + 45, 18);
  HUD.plain(ctx, `${HUD.elemName(elem)} es súper eficaz contra:`, x + 42, y + 46, 6, "#e0e0ec", "left");
  drawIcons(ctx, Types.strongVs(elem), x + 16, y + 70);
  // Where there is no such floor its line is left out; the closing text has a fixed height of its
  // own and does not move up.
  const floor = G.floorDefFor(2, "classic");
  if (floor) {
    const [offense, defense] = [Types.offense(elem, floor), Types.defense(elem, floor)];
    const text = `En ${floor.name}: haces ${Types.fmt(offense)} · recibes ${Types.fmt(defense)}`;
    // Fitted at the size it is drawn in, to the panel's width less 16 on either side.
    HUD.asIs.plain(ctx, fitText(ctx, text, 6, w - 32), x + 16, y + 98, 6, "#e0e0ec", "left");
  }
  const moral = "Pega fuerte donde le toca, pero también le pegan: elegir es arriesgar.";
  writeLines(ctx, moral, x + 16, y + 119, 5, w - 32, 2, UI.DIM, "left", false);
}

function drawChartPanel(ctx: Ctx): void {
  // Asked once and handed on, so that the lit cells and the line of text speak of the same
  // matchup.
  const pointed = pointedMatchup();
  G.UI.panel(ctx, CHART_PANEL, 12, { bg: "rgba(18,14,30,.9)" });
  drawChart(ctx, pointed);
  // The readout and the key share the same strip at the foot of the panel, so only one of them may
  // be drawn.
  if (pointed) drawReadout(ctx, pointed);
  else drawKey(ctx);
}

export function setupTypeChartDrawing(): void {
  extend<Game, TypeChartDrawing>(G.Game.prototype, {
    drawTypeChart(ctx) {
      const { HUD, UI } = G;
      HUD.backdrop(ctx, this.frame, "dark");
      HUD.title(ctx, "Tabla de tipos", 16, 30, 20, HUD.GOLD, "left");
      // The chip follows the title, which starts at 16; the width has to be measured at the
      // title's size, 20.
      const after = 16 + HUD.measure(ctx, "Tabla de tipos", 20) + 16;
      UI.chip(ctx, after, 22, "MECÁNICAS", { size: 6, h: 15, fg: UI.DIM });
      // The four panels do not overlap, so none relies on another being drawn before it.
      unfold([() => drawChartPanel(ctx), () => drawRules(ctx), () => drawReach(ctx), () => drawExample(ctx, this)]);
      UI.backButton(ctx, this);
    },
  });
}
