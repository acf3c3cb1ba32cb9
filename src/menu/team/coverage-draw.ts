/** How hard each member of the team hits on each floor and is hit there, and whom the floor suits best. */
import { unfoldEach } from "../../core/unfolding";
import type { CharacterDef } from "../../data/creature";
import { fillEllipse } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { drawRoundFace } from "../../hud/kit/round-face";
import { G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import { savedRun } from "../home/saved-run";
import { fitText } from "../menu-kit";
import { ownForm } from "./faces";
import { COVERAGE } from "./layout";

/**
 * Draws a table with a row for each floor found, telling what the team's members deal and take
 * there and who does best. The rows are gathered afresh on every call from the floor definitions
 * and the saved run, which marks the place where it waits. Heading and rows share one set of
 * column positions, so figures stay under the face they belong to. The choice of the best member
 * is exported and needs no canvas.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * Floors counted from 0, as the lookup of their definitions expects.
 */
const FLOORS = [0, 1, 2, 3, 4];
/**
 * Left edges of the columns. There are three for members, so a team may have no more than that.
 */
const COLUMN = { number: 30, name: 48, types: 266, members: [376, 526, 676], best: 836 };
const HEAD_Y = COVERAGE.y + 40;
/**
 * Rows are 30 high and 33 apart, which leaves 3 between them.
 */
const ROW = { y: COVERAGE.y + 50, h: 30, apart: 33, inset: 8 };
/** Rounding must not decide who is best. */
const BETTER = 0.000001;

interface Row {
  floor: FloorDef;
  chapter: number;
  /** The saved run waits there. */
  now: boolean;
}

/** "bosque", "bosque-c2" and "bosque-5" are all the same wood. */
const placeOf = (floor: FloorDef): string => floor.id.split("-")[0];

/** The first one that leads there. */
const chapterOf = (place: string): number =>
  G.CHAPTERS.find(({ v = [] }) => v.some(({ base }) => base === place))?.no ?? 1;

/**
 * Floors without a definition are dropped before the rows are numbered, so they leave no hole in
 * the table.
 */
function rowsOf(game: Game): Row[] {
  const saved = savedRun(game);
  // The saved floor counts from 1 and the lookup from 0, so a run on floor 3 asks for 2. The row
  // is then matched by place and not by number, so a variant of the same place lights it as well.
  const present = saved && G.floorDefFor(saved.floor - 1, "classic", G.STRUCT);
  return FLOORS.map((i) => G.floorDefFor(i, "classic"))
    .filter((floor) => floor)
    .map((floor) => ({
      floor,
      chapter: chapterOf(placeOf(floor)),
      now: Boolean(present && placeOf(present) === placeOf(floor)),
    }));
}

/**
 * The team must not be empty, as the reduction has no starting value and would throw. On a tie the
 * earlier member stays: 1.5000000001 does not displace 1.5.
 */
export function bestOn(floor: FloorDef, team: CharacterDef[]): CharacterDef {
  const worth = (char: CharacterDef) => G.Types.offense(char.elem, floor);
  return team.reduce((best, char) => (worth(char) > worth(best) + BETTER ? char : best));
}

function drawHead(ctx: Ctx, game: Game, team: CharacterDef[]): void {
  const { HUD, UI } = G;
  const { x, y } = COVERAGE;
  const title = "COBERTURA POR CAPÍTULO";
  HUD.text(ctx, title, x + 14, y + 18, 8, UI.GOLD);
  const hint = "Daño medio que haces contra los tipos de cada lugar, y el que recibes";
  // Starts 14 after the title's measured end, so a title of another length does not run into it.
  HUD.plain(ctx, hint, x + 14 + HUD.measure(ctx, title, 8) + 14, y + 19, 5, UI.DIM, "left");
  const head = (text: string, left: number) => HUD.plain(ctx, text, left, HEAD_Y, 5, UI.DIM, "left");
  head("CAPÍTULOS", COLUMN.number);
  head("TIPOS", COLUMN.types);
  head("MEJOR AQUÍ", COLUMN.best);
  team.forEach((char, i) => {
    const left = COLUMN.members[i];
    drawRoundFace(ctx, ownForm(game, char), left + 7, HEAD_Y - 1, { r: 7 });
    // The name starts 19 into its column and may take 118, so it ends at 137, before the next
    // column begins at 150.
    HUD.asIs.plain(ctx, fitText(ctx, char.name.toUpperCase(), 5, 118), left + 19, HEAD_Y, 5, UI.SOFT, "left");
  });
}

function drawWorth(ctx: Ctx, char: CharacterDef, floor: FloorDef, x: number, y: number): void {
  const { HUD, UI, Types } = G;
  const offense = Types.offense(char.elem, floor);
  const { mark, col } = Types.verdict(offense);
  // A mark of 0 means neither good nor bad and gets a dot; otherwise its sign sets the arrow's
  // direction.
  if (mark) Types.arrow(ctx, x + 7, y - 5, mark > 0, col);
  else fillEllipse(ctx, col, x + 7, y - 5, 2, 2);
  HUD.plain(ctx, Types.fmt(offense), x + 19, y - 4, 7, col, "left");
  HUD.plain(ctx, `recibes ${Types.fmt(Types.defense(char.elem, floor))}`, x + 19, y + 7, 5, UI.DIM, "left");
}

function drawPlace(ctx: Ctx, { floor, chapter, now }: Row, y: number): void {
  const { HUD, UI, Types } = G;
  HUD.text(ctx, String(chapter), COLUMN.number, y + 1, 8, UI.GOLD);
  // The name has 198 up to the types, or 154 when the chip has to fit in behind it.
  const room = COLUMN.types - COLUMN.name - 20 - (now ? 44 : 0);
  const name = fitText(ctx, floor.name, 7, room);
  HUD.asIs.text(ctx, name, COLUMN.name, y + 1, 7);
  const after = COLUMN.name + HUD.asIs.measure(ctx, name, 7) + 8;
  if (now) UI.chip(ctx, after, y - 6, "AHORA", { size: 5, h: 12, pad: 5, r: 4, bg: UI.GOLD, fg: UI.GOLD_FG });
  // At most three icons, 20 apart, so they end well before the first member's column.
  for (const [i, { elem }] of Types.floorTypes(floor).slice(0, 3).entries()) {
    HUD.typeIcon(ctx, elem, COLUMN.types + 8 + 20 * i, y, 16);
  }
}

function drawRow(ctx: Ctx, game: Game, team: CharacterDef[], row: Row, top: number): void {
  const { HUD, UI } = G;
  const { x, w } = COVERAGE;
  const [fill, line] = row.now ? ["rgba(255,210,60,.12)", UI.GOLD] : ["rgba(255,255,255,.035)", null];
  box(ctx, x + ROW.inset, top, w - 2 * ROW.inset, ROW.h, 6, fill, line);
  // The row's middle, around which its texts, icons and faces are placed.
  const y = top + ROW.h / 2;
  drawPlace(ctx, row, y);
  team.forEach((char, i) => {
    drawWorth(ctx, char, row.floor, COLUMN.members[i], y);
  });
  const best = bestOn(row.floor, team);
  drawRoundFace(ctx, ownForm(game, best), COLUMN.best + 12, y, { r: 12, line: UI.GOLD });
  // The text starts 30 into the column, so taking off 44 leaves 14 free at the panel's right side.
  const name = fitText(ctx, best.name, 6, COVERAGE.x + COVERAGE.w - COLUMN.best - 44);
  HUD.asIs.text(ctx, name, COLUMN.best + 30, y + 1, 6, UI.GOLD);
}

export function drawCoverage(ctx: Ctx, game: Game, team: CharacterDef[]): void {
  G.UI.panel(ctx, COVERAGE, 12, { bg: "rgba(18,14,30,.9)" });
  drawHead(ctx, game, team);
  unfoldEach(rowsOf(game), (row, i) => drawRow(ctx, game, team, row, ROW.y + ROW.apart * i));
}
