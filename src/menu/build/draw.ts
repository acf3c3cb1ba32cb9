/** The build view's picture: the creature with the run's figures on the left, what it had found on the right. */
import type { RunRecord } from "../../account/records";
import type { ItemDef } from "../../data/item-def";
import type { Game, Rect } from "../../game/game";
import { scaleInTile } from "../../hud/icons/icons";
import { box, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { drawScrollbar, drawWaiting } from "../lists";
import { clockText, dateText, fitText, formColor } from "../menu-kit";
import { formOfRun, type ModeBadge, modeBadge, resultBadge } from "../profile/run-modes";
import { type BuildView, COLUMNS, canReport, lastScroll, PANEL, REPORT, ROWS, shownItems } from "./build";
import { groupItems, type ItemGroup, itemColour } from "./item-groups";

type Ctx = CanvasRenderingContext2D;

export interface BuildDrawing {
  drawBuild(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends BuildDrawing {}
}

const CREATURE: Rect = { x: 128, y: 88, w: 222, h: 396 };
const GRID = { x: 364, y: 94, cell: 46, pitch: 48 };
/**
 * The gap of 2 after the last column is taken off: 11 * 48 - 2 = 526. In the same way the height
 * is 7 * 48 - 2 = 334, so the grid ends at y 428, ten above ABOUT.
 */
const GRID_W = COLUMNS * GRID.pitch - 2;
const GRID_H = ROWS * GRID.pitch - 2;
const SEARCH: Rect = { x: 364, y: 42, w: 300, h: 26 };
const ABOUT: Rect = { x: GRID.x, y: 438, w: GRID_W, h: 48 };
/** Where the wait and its end are told. */
const MIDDLE = { x: PANEL.x + PANEL.w / 2 + 110, y: PANEL.y + PANEL.h / 2 };
/**
 * The right end of the count line, four past the grid's own edge at 364 + 526 = 890.
 */
const EDGE = 894;

export function drawBadge(ctx: Ctx, x: number, y: number, { label, fill, ink }: ModeBadge, align?: "center"): number {
  return G.UI.chip(ctx, x, y, label, { size: 5, h: 13, pad: 6, r: 4, bg: fill, fg: ink, align });
}

function drawOwner(ctx: Ctx, { name, label }: BuildView): void {
  const { HUD, UI, Roles } = G;
  UI.chip(ctx, CREATURE.x, 40, `BUILD · ${label}`, { size: 6, h: 16, bg: UI.GOLD, fg: UI.GOLD_FG });
  if (!name) return;
  // A role's mark stands behind the name, so a name with a role gets 20 less room. The mark is
  // placed by the width of the text as shown, which may be shorter than the full name.
  const role = Roles.of(name);
  const [shown] = HUD.asIs.fitLines(ctx, name, 9, role ? 340 : 360, 1, 6).lines;
  HUD.asIs.text(ctx, shown, CREATURE.x, 76, 9);
  Roles.after(ctx, role, CREATURE.x + HUD.asIs.measure(ctx, shown, 9) + 6, 76, 1);
}

/**
 * Rows are 19 apart. With the cooperative row there are eight, the last 133 below top; from the
 * top that drawCreature passes, 322, that is y 455, inside the frame that ends at 484. Further
 * rows must fit above that edge.
 */
function drawFigures(ctx: Ctx, run: RunRecord, top: number): void {
  const { HUD, UI, I18n } = G;
  // The default covers a record without this field; without it the row would read "undefined".
  const { floor, kills, rooms, megas = 0, duration_sec, created_at, coop_players } = run;
  const figures: [label: string, value: string][] = [
    ["Modo", G.T(modeBadge(run).label)],
    [I18n.tc("Planta", "Planta·piso"), `${I18n.floorLetter()}${floor || 1}`],
    ["Bajas", String(kills)],
    ["Salas", String(rooms)],
    ["Mega jefes", String(megas)],
    ["Tiempo", clockText(duration_sec)],
    ["Fecha", dateText(created_at)],
  ];
  if (coop_players > 1) figures.push(["Cooperativo", `×${coop_players}`]);
  figures.forEach(([label, value], i) => {
    const y = top + 19 * i;
    HUD.plain(ctx, label, CREATURE.x + 14, y, 6, UI.DIM, "left");
    HUD.asIs.plain(ctx, value, CREATURE.x + CREATURE.w - 14, y, 6, "#fff", "right");
  });
}

/**
 * The form is worked out from the run and the avatar together, so a creature can stand here before
 * the run has come. Name, result and figures need the run and are left out until then.
 */
function drawCreature(ctx: Ctx, game: Game, { run, avatar }: BuildView): void {
  const { HUD, UI, Sprites } = G;
  const { x, y, w, h } = CREATURE;
  const form = formOfRun(run, avatar);
  const middle = x + w / 2;
  UI.panel(ctx, CREATURE, 10);
  // The glow reaches 150 from the middle while the frame is only 111 wide to each side, so it is
  // clipped to the frame. The restore has to come before the altar and the creature, or they would
  // be cropped too.
  ctx.save();
  roundRect(ctx, x + 1, y + 1, w - 2, h - 2, 10);
  ctx.clip();
  HUD.glow(ctx, middle, y + 150, 150, formColor(form), 0.55);
  ctx.restore();
  // Not waited for: this picture is drawn with what is there, and a later frame can use what has
  // loaded.
  void Sprites.needIdle(form);
  const { podY } = UI.altar(ctx, middle, y + 168, 2.6);
  UI.standOn(ctx, form, middle, podY, game.frame, { maxH: 110, maxW: 170, maxS: 5, lift: 10 });
  if (!run) return;
  HUD.asIs.text(ctx, fitText(ctx, Sprites.name(form), 8, w - 16), middle, y + 190, 8, "#fff", "center");
  drawBadge(ctx, middle, y + 202, resultBadge(run), "center");
  drawFigures(ctx, run, y + 234);
}

/**
 * Both halves are translated on their own, since singular and plural depend on two separate
 * numbers: three copies of one item give "3 OBJETOS · 1 DISTINTO". The first number counts every
 * recorded id, including those that groupItems leaves out.
 */
function countText(run: RunRecord, groups: ItemGroup[]): string {
  const count = run.items?.length ?? 0;
  const items = count === 1 ? `${count} OBJETO` : `${count} OBJETOS`;
  const kinds = groups.length === 1 ? `${groups.length} DISTINTO` : `${groups.length} DISTINTOS`;
  return `${G.T(items)} · ${G.T(kinds)}`;
}

/** Says why the grid is empty, and how much there is in it. */
function drawCounts(ctx: Ctx, { run, q }: BuildView, groups: ItemGroup[], found: ItemGroup[]): void {
  const { HUD, UI } = G;
  if (!run) return;
  // A query of nothing but spaces counts as no search here, so the plain totals are shown.
  const sought = q.trim();
  const x = GRID.x + GRID_W / 2;
  if (sought) {
    const text = `COINCIDEN ${found.length} DE ${groups.length}`;
    HUD.plain(ctx, text, EDGE, 80, 6, found.length ? UI.GOLD : "#ff9a9a", "right");
  } else HUD.asIs.plain(ctx, countText(run, groups), EDGE, 80, 6, UI.SOFT, "right");

  // Here the run has items and the search hides them all; below, the run has no group to show at
  // all. The two cases exclude each other, so their messages never overlap at the same spot.
  if (groups.length && !found.length) {
    const none = HUD.named("Ningún objeto de esta build se llama «{0}»", sought);
    const { lines, size } = HUD.asIs.fitLines(ctx, none, 7, GRID_W - 20, 1);
    HUD.asIs.text(ctx, lines[0], x, GRID.y + 120, size, UI.SOFT, "center");
  }
  if (groups.length) return;
  // Ids without a single group mean that G.itemById found none of them.
  const why = run.items?.length ? "Sus objetos ya no existen en esta versión" : "Esta partida no tenía objetos";
  HUD.text(ctx, why, x, GRID.y + 120, 7, UI.SOFT, "center");
}

/**
 * The tile is square: w serves as its height as well, and h is ignored. The count is drawn last so
 * that it stays readable over the icon, and a single copy gets none.
 */
function drawCell(ctx: Ctx, { def, n }: ItemGroup, { x, y, w }: Rect, hovered: boolean): void {
  const { HUD, UI } = G;
  const colour = itemColour(def);
  box(ctx, x, y, w, w, 7, "#15101f");
  HUD.glow(ctx, x + w / 2, y + w / 2, w / 2, colour, hovered ? 0.6 : 0.35);
  UI.panel(ctx, { x, y, w, h: w }, 7, { bg: "transparent", line: hovered ? UI.GOLD : colour, lw: hovered ? 2 : 1 });
  HUD.itemIcon(ctx, def.icon, x + w / 2, y + w / 2, scaleInTile(def.icon, 1));
  if (n > 1) HUD.asIs.text(ctx, `x${n}`, x + w - 4, y + w - 6, 6, UI.GOLD, "right");
}

/** Answers the item under the pointer. */
function drawGrid(ctx: Ctx, game: Game, { scroll }: BuildView, found: ItemGroup[]): ItemDef | null {
  let pointed: ItemDef | null = null;
  // Scroll counts rows, the list counts items: scroll 2 starts at item 22 and shows up to item 98.
  const from = scroll * COLUMNS;
  found.slice(from, from + ROWS * COLUMNS).forEach((group, i) => {
    // The index counts from the first visible item, not from the start of the list. Index 13 is
    // column 2, row 1, so its tile lies at x 364 + 96 = 460 and y 94 + 48 = 142.
    const [column, row] = [i % COLUMNS, Math.floor(i / COLUMNS)];
    const cell = { x: GRID.x + column * GRID.pitch, y: GRID.y + row * GRID.pitch, w: GRID.cell, h: GRID.cell };
    const hovered = game.mouseIn(cell);
    if (hovered) pointed = group.def;
    drawCell(ctx, group, cell, hovered);
  });
  const last = lastScroll(found.length);
  const bar = { x: GRID.x + GRID_W + 4, y: GRID.y, w: 5, h: GRID_H };
  // Adding ROWS to the last scroll gives the total number of rows again, 3 + 7 = 10 for 100
  // groups. Where everything fits, last is 0: there is no bar, and no division by zero.
  if (last) drawScrollbar(ctx, bar, ROWS, last + ROWS, scroll / last);
  return pointed;
}

function drawAbout(ctx: Ctx, item: ItemDef | null): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = ABOUT;
  UI.panel(ctx, ABOUT, 8, { bg: "#15101f" });
  if (!item) {
    const hint = G.Mobile.is ? "Toca un objeto para ver qué hace" : "Pasa el ratón por un objeto para ver qué hace";
    HUD.plain(ctx, hint, x + w / 2, y + h / 2 + 1, 6, UI.DIM, "center");
    return;
  }
  HUD.itemIcon(ctx, item.icon, x + 26, y + h / 2, scaleInTile(item.icon, 0.9));
  HUD.asIs.text(ctx, fitText(ctx, item.name, 7, w - 66), x + 52, y + 12, 7, UI.GOLD);
  // The text starts 52 from the left, beside the icon, and the width of w - 66 leaves 14 free on
  // the right.
  writeLines(ctx, item.desc, x + 52, y + 26, 6, w - 66, 2, UI.SOFT, "left", false);
}

/**
 * Paints from back to front: the veil over the whole screen, the panel, then its contents. The
 * grid has to be drawn before the description, because drawing it is what finds the item under the
 * pointer.
 */
function drawBuild(this: Game, ctx: Ctx): void {
  const { HUD, UI } = G;
  const view = this.buildView;
  if (!view) return;
  ctx.fillStyle = "rgba(6,4,12,.78)";
  HUD.fullRect(ctx);
  UI.panel(ctx, PANEL, 14, { bg: UI.BG, line: UI.GOLD, lw: 2, glow: "rgba(255,210,60,.4)", glowBlur: 16 });
  drawOwner(ctx, view);
  // The same test as in updateBuild, so the button shows under the condition on which it takes a
  // click.
  if (canReport(view)) {
    UI.button(ctx, REPORT, "REPORTAR", { kind: "dark", size: 6, r: 7, hover: this.mouseIn(REPORT) });
  }
  drawCreature(ctx, this, view);

  const { run, loading, err } = view;
  const groups = run ? groupItems(run) : [];
  const found = shownItems(view);
  // Depends on all groups, not on those found: a search without a match must keep its field, or
  // the player could not change the word.
  if (groups.length) this.placeBuildSearch(SEARCH);
  else this.hideBuildSearch();
  if (loading) drawWaiting(ctx, MIDDLE.x, MIDDLE.y, this.frame);
  else if (err) writeLines(ctx, err, MIDDLE.x, MIDDLE.y, 8, 500, 1, "#ff9a9a", "center");
  drawCounts(ctx, view, groups, found);
  const pointed = drawGrid(ctx, this, view, found);
  // During the wait or after an error there is nothing to point at, so the strip with its hint is
  // left out.
  if (run) drawAbout(ctx, pointed);
  UI.backButton(ctx, this);
}

export function setupBuildDrawing(): void {
  extend<Game, BuildDrawing>(G.Game.prototype, { drawBuild });
}
