/** The card beside the grid: everything about the chosen item, and what can be done with it. */
import type { Player } from "../../combat/player/player";
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { type Ctx, GOLD } from "../hud";
import { box, roundRect } from "../kit/paths";
import { writeAbout, writeLines, writeSaid, writeWithin } from "../text/fitted";
import type { HeldItem } from "./inventory";
import { drawPanel, FAINT, LABEL } from "./parts";

/**
 * Offsets from the panel's left edge. The column ends at 140 + 222 = 362, the same right edge as
 * the description below it, 14 + 348.
 */
const TEXT_X = 140;
const TEXT_W = 222;
/**
 * A row of chips may start above this height but not on it: one starting at 119 is 14 tall and
 * ends at 133, short of the description at 136.
 */
const STATS_UNTIL = 120;
const DESCRIPTION = { y: 136, w: 348, lines: 4 };
const ROW_H = 18;
const MOST_ROWS = 3;

/**
 * What the drawing steps share about one item, so that none of them has to ask again whether it
 * came from the grid or the active slot.
 */
interface Chosen {
  item: ItemDef;
  n: number;
  isActive: boolean;
  accent: string;
}

type Tag = [text: string, colour: string];

function accentOf(item: ItemDef): string {
  return G.HUD.INV_CAT_COL[G.itemCat(item)] ?? GOLD;
}

/**
 * The active item wins while `invAct` is set. If that slot is empty the grid entry is used
 * instead, and null means there is nothing to show.
 */
function chosenItem(game: Game, player: Player, entry: HeldItem | undefined): Chosen | null {
  if (game.invAct && player.active) {
    return { item: player.active, n: 1, isActive: true, accent: G.HUD.INV_ACT_COL };
  }
  return entry ? { item: entry.def, n: entry.n, isActive: false, accent: accentOf(entry.def) } : null;
}

function drawOnAltar(ctx: Ctx, x: number, y: number, { item, accent }: Chosen, frame: number): void {
  const { HUD, UI } = G;
  const { detail } = HUD.INV;
  ctx.save();
  // The glow is wider than the space left of the altar, so it is clipped just inside the panel's
  // border. The clip is undone before the altar is drawn.
  roundRect(ctx, detail.x + 1, detail.y + 1, detail.w - 2, detail.h - 2, 11);
  ctx.clip();
  HUD.glow(ctx, x + 70, y + 96, 110, accent, 0.5);
  ctx.restore();
  const { podY } = UI.altar(ctx, x + 70, y + 106, 2);
  // Floats up to 2 pixels either way, one full swing taking about 88 frames (2π × 14).
  const iconY = podY - 30 + 2 * Math.sin(frame / 14);
  HUD.glow(ctx, x + 70, iconY, 40, item.icon.color, 0.6);
  HUD.itemIcon(ctx, item.icon, x + 70, iconY, 2);
}

function tagsOf({ item, n, isActive, accent }: Chosen, player: Player): Tag[] {
  const level: Tag = [`NIVEL ${item.tier ?? 1}`, "#c8c8d8"];
  if (isActive) {
    // At least 1, so the label does not read "0/0". The test below uses the raw charge instead, so
    // an item that needs none counts as charged from the start.
    const needed = Math.max(1, item.charge ?? 0);
    const charged = player.charge >= (item.charge ?? 0);
    return [["ACTIVO", accent], level, charged ? ["¡CARGADO!", GOLD] : [`CARGA ${player.charge}/${needed}`, accent]];
  }
  const pocket = G.HUD.INV_POCKETS.find(([id]) => id === G.itemCat(item))?.[1] ?? "";
  const tags: Tag[] = [[G.T(pocket).toUpperCase(), accent]];
  // Items with `evolve` or `stone` set show no level.
  if (!item.evolve && !item.stone) tags.push(level);
  if (G.NERF.isOffensive(item)) tags.push(["OFENSIVO", "#ff7a3a"]);
  if (n > 1) tags.push([`x${n}`, GOLD]);
  return tags;
}

interface ChipLook {
  text: string;
  fill: string;
  ink: string;
}

/** Left to right, on as many rows as it takes until `lowest`; answers the top of the last row. */
function drawChips(ctx: Ctx, chips: ChipLook[], x: number, top: number, lowest: number): number {
  const { HUD } = G;
  let left = x;
  let y = top;
  for (const { text, fill, ink } of chips) {
    const w = Math.ceil(HUD.measure(ctx, text, 6)) + 12;
    // A chip wider than the whole column stays on its row if it is the first there; without `left
    // > x` it would leave an empty row above. Widths 100, 100 and 60 give lefts 0 and 105, then
    // 210 + 60 passes 222 and the third wraps.
    if (left > x && left + w > x + TEXT_W) {
      left = x;
      y += ROW_H;
    }
    // `y` has already moved on here, so the answer is at or past `lowest` and a second call
    // starting below it draws nothing.
    if (y >= lowest) break;
    box(ctx, left, y, w, 14, 7, fill);
    HUD.plain(ctx, text, left + 6, y + 8, 6, ink, "left");
    left += w + 5;
  }
  return y;
}

function drawFacts(ctx: Ctx, x: number, y: number, chosen: Chosen, player: Player): void {
  const { HUD } = G;
  const tags = tagsOf(chosen, player).map(([text, ink]) => ({ text, ink, fill: HUD.rgba(ink, 0.16) }));
  const stats = HUD.itemStatLines(chosen.item).map(({ text, good }) =>
    good
      ? { text, ink: "#7fe07f", fill: "rgba(95,224,138,.15)" }
      : { text, ink: "#ff7070", fill: "rgba(255,96,96,.15)" },
  );
  // Name, tags and stats are stacked, each starting where the one before ended. A long name or
  // many tags therefore push out the stats first.
  const below = writeLines(ctx, chosen.item.name, x + TEXT_X, y + 24, 10, TEXT_W, 2, GOLD);
  const tagY = drawChips(ctx, tags, x + TEXT_X, below - 4, y + STATS_UNTIL);
  // 22 is one row plus 4 pixels, which sets the stats apart from the tags.
  drawChips(ctx, stats, x + TEXT_X, tagY + 22, y + STATS_UNTIL);
}

/** Rows of numbers, as many as fit above the buttons. */
function drawRows(ctx: Ctx, x: number, top: number, { fxRows = [] }: ItemDef, lowest: number): void {
  let y = top;
  for (const [label, value] of fxRows.slice(0, MOST_ROWS)) {
    // A row needs 12 pixels above `lowest`; the first that lacks them ends the list, since later
    // ones lie lower still.
    if (y + 12 > lowest) return;
    ctx.fillStyle = "rgba(255,255,255,.06)";
    ctx.fillRect(x + 14, y - 3, 348, 1);
    // The label may reach x + 118 and the value, written from the right, x + 126, so 8 pixels stay
    // between them.
    writeSaid(ctx, G.T(label).toUpperCase(), x + 14, y + 7, 6, 104, LABEL, "left", false);
    writeWithin(ctx, value, x + 362, y + 7, 6, 236, "#fff", "right", false);
    y += ROW_H;
  }
}

function drawNote(ctx: Ctx, text: string, x: number, y: number, colour: string, most = 2): void {
  writeAbout(ctx, text, x + 14, y, 6, 200, most, colour);
}

function drawMainButton(ctx: Ctx, game: Game, player: Player, item: ItemDef, x: number): void {
  const { HUD } = G;
  const rect = HUD.invMainRect();
  // The button belongs to the leading weapon when the kind the player fights with equals this
  // item's flag. That look takes precedence over hovering.
  const leads = G.Weapons.kind(player) === item.flag;
  const hovered = game.mouseIn(rect);
  const fill = leads ? 0.2 : hovered ? 0.16 : 0.04;
  box(ctx, rect.x, rect.y, rect.w, rect.h, 8, HUD.rgba(GOLD, fill), leads ? GOLD : "rgba(255,255,255,.2)");
  const label = leads ? "ES LA PRINCIPAL" : "PONER DE PRINCIPAL";
  const middle = rect.y + rect.h / 2;
  writeWithin(ctx, label, rect.x + rect.w / 2, middle + 1, 6, rect.w - 10, leads ? GOLD : "#e8e8f4", "center", false);
  // With a single weapon there is nothing to lead, so the explanation is left out.
  if (weaponFlags(player) > 1) {
    drawNote(ctx, "Si llevas varias armas, esta manda y las otras dan su toque", x, middle, "#8a8a9e");
  }
}

/**
 * Counts kinds of weapon, not items: two items setting the same flag add one. The grid uses it
 * too, to decide whether to mark a leader.
 */
export const weaponFlags = ({ flags }: Player): number => G.Weapons.ORDER.filter((flag) => flags[flag]).length;

/**
 * The first matching case wins: a pending confirmation, then the reason from `dropReason`, then a
 * familiar still waiting for a place, and last where the item will end up.
 */
function dropNote({ item, isActive }: Chosen, player: Player, reason: string | null, armed: boolean): Tag {
  if (armed) return ["Pulsa otra vez para soltarlo", "#ffb0b0"];
  if (reason) return [reason, "#ff8a8a"];
  if (!isActive && player.famWaitingIds().includes(item.id)) return ["Su compañero espera: equipo lleno", "#ffb070"];
  return [isActive ? "Queda en un pedestal con su carga" : "Queda en un pedestal de la sala", FAINT];
}

function drawDropButton(ctx: Ctx, game: Game, player: Player, chosen: Chosen, x: number, noteLines: number): void {
  const { HUD } = G;
  const { item, isActive } = chosen;
  const rect = HUD.invDropRect();
  const drop = game.invDrop;
  // The pending drop must match what is shown: "a" for the active item, "p" with the same id for
  // one from the grid. Choosing another item thus shows the plain label again.
  const armed = Boolean(drop && (isActive ? drop.k === "a" : drop.k === "p" && drop.id === item.id));
  const reason = game.dropReason(player, isActive ? null : item, isActive);
  const label = `${armed ? "¿SEGURO?" : "SOLTAR"} [${isActive ? "C" : "X"}]`;
  HUD.dropBtn(ctx, rect, label, armed, Boolean(reason), game.mouseIn(rect), game.frame);
  const [note, colour] = dropNote(chosen, player, reason, armed);
  drawNote(ctx, note, x, rect.y + rect.h / 2, colour, noteLines);
}

export function drawCard(ctx: Ctx, game: Game, player: Player, entry: HeldItem | undefined): void {
  const { HUD } = G;
  const { detail } = HUD.INV;
  const { x, y } = detail;
  const chosen = chosenItem(game, player, entry);
  if (!chosen) {
    drawPanel(ctx, detail);
    const middle = y + detail.h / 2;
    HUD.plain(ctx, "Nada que ver aquí todavía", x + detail.w / 2, middle, 8, "#6a6a7a", "center");
    return;
  }
  const { item, isActive, accent } = chosen;
  const mainable = !isActive && HUD.isMainable(item);
  drawPanel(ctx, detail, HUD.rgba(accent, 0.5));
  drawOnAltar(ctx, x, y, chosen, game.frame);
  drawFacts(ctx, x, y, chosen, player);
  const { w, lines } = DESCRIPTION;
  const below = writeLines(ctx, item.desc, x + 14, y + DESCRIPTION.y, 7, w, lines, "#d8d8e4", "left", false);
  // The rows stop at the upper of the buttons present, so the main button, when there is one, sets
  // the limit.
  const buttons = mainable ? HUD.invMainRect() : HUD.invDropRect();
  drawRows(ctx, x, below, item, buttons.y - 2);
  if (mainable) drawMainButton(ctx, game, player, item, x);
  // Without the main button and its note, the drop note may take a third line.
  drawDropButton(ctx, game, player, chosen, x, mainable ? 2 : 3);
}
