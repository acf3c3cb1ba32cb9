/** The bag's screen: title, pockets, active item, familiars, grid and message. The two panels on the right stand beside. */
import type { Familiar } from "../../combat/player/familiar";
import type { Player } from "../../combat/player/player";
import { unfold } from "../../core/unfolding";
import type { Game, Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { box, ellipse, roundRect } from "../kit/paths";
import { drawRoundFace } from "../kit/round-face";
import { firstThatFits, writeLines, writeSaid, writeWithin } from "../text/fitted";
import { drawCard, weaponFlags } from "./card";
import { drawCreature } from "./creature";
import type { HeldItem, Pocket } from "./inventory";
import { drawFilter, drawLabel, drawPanel, drawTile, LABEL, type TileLook, usesTouch } from "./parts";

export interface InventoryScreen {
  /** `appear`: from 0, when it opens, to 1. */
  inventory(ctx: Ctx, game: Game, appear: number): void;
}

declare module "../hud" {
  interface Hud extends InventoryScreen {}
}

/**
 * For pockets and items whose category has no colour in `INV_CAT_COL`.
 */
const UNKNOWN = "#c8c8d4";
/** Items of the bag's limit at which the count begins to warn. */
const NEARLY = 10;

/**
 * Draws three columns of 64 pixels and answers where the third ends, so that the load can follow.
 */
function drawCounts(ctx: Ctx, player: Player, x: number, y: number): number {
  const { HUD } = G;
  HUD.coinIcon(ctx, x, y - 1, 7);
  HUD.sparkorbIcon(ctx, x + 64, y - 1, 7);
  HUD.keyIcon(ctx, x + 128, y - 1, 0.8);
  // The order must match the icons above, as the index alone joins a number to its icon. Short
  // numbers are padded, 7 to "07"; 120 stays as it is.
  [player.coins, player.bombs, player.keys].forEach((value, i) => {
    HUD.asIs.text(ctx, String(value).padStart(2, "0"), x + 12 + 64 * i, y, 9);
  });
  return x + 192;
}

/** How full the bag is, and how much its weapons weigh on each other; answers where that ends. */
function drawLoad(ctx: Ctx, player: Player, x: number, y: number): number {
  const { HUD, NERF } = G;
  const count = player.items.length;
  const text = `OBJETOS ${count}/${G.ITEM_CAP}`;
  // Red at the limit or beyond, orange within the last ten places, grey below. With a limit of 40
  // the warning would start at 30.
  const colour = count >= G.ITEM_CAP ? "#ff7070" : count >= G.ITEM_CAP - NEARLY ? "#ffb060" : "#c8c8d8";
  HUD.text(ctx, text, x, y, 7, colour);
  const next = x + HUD.measure(ctx, text, 7) + 22;
  const offensive = NERF.offCount(player);
  // Exactly `itemsFrom` offensive items still show the plain count. One more switches to the share
  // of damage left, where an `itemK` of 0.85 reads "85 %".
  const heavy = offensive > NERF.itemsFrom;
  const load = heavy
    ? `OFENSIVOS ${offensive} · tu daño rinde al ${Math.round(100 * NERF.itemK(player))} %`
    : `OFENSIVOS ${offensive}/${NERF.itemsFrom}`;
  HUD.text(ctx, load, next, y, 7, heavy ? "#ff9a50" : LABEL);
  return next + HUD.measure(ctx, load, 7);
}

/**
 * Filled from both ends: title, counts and load run from the left, then the floor's name and label
 * are fitted into what remains on the right.
 */
function drawTop(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  const { x, y, w, h } = HUD.INV.top;
  const middle = y + h / 2 + 1;
  box(ctx, x, y, w, h, 17, "rgba(10,8,18,.86)", HUD.rgba(GOLD, 0.35));
  const title = G.I18n.tc("Mochila", "Inventario"); // translated as "Mochila", it would bear an item's name
  HUD.asIs.title(ctx, title, x + 18, middle, 11, GOLD, "left", "#2a1030", 3);
  const counts = drawCounts(ctx, player, x + 18 + HUD.asIs.measure(ctx, title, 11) + 28, middle);
  const from = drawLoad(ctx, player, counts, middle) + 20;
  // On touch screens the close button takes the right end, so the texts stop short of it.
  const to = (usesTouch() ? HUD.invCloseRect().x - 8 : x + w) - 18;
  const label = G.T(G.floorLabel(game));
  const labelW = HUD.asIs.measure(ctx, label, 8);
  const name = G.T(game.floorDef?.name ?? "");
  // Space for the name once the label and a gap of 10 are taken off. With 400 pixels free and a
  // label of 60 that is 330, cut to 280; with 120 free it is 50, too little, and the name is left
  // out.
  const room = Math.min(280, to - from - labelW - 10);
  const fitted = HUD.asIs.fitLines(ctx, name, 8, room, 1);
  const nameW = HUD.asIs.measure(ctx, fitted.lines[0] ?? "", fitted.size);
  if (room >= 60) HUD.asIs.text(ctx, fitted.lines[0] ?? "", to, middle, fitted.size, "#e0e0ea", "right");
  // The label stands left of the name, or takes its place when that is missing. It is dropped
  // altogether if it would run into the load.
  if (to - labelW >= from) HUD.asIs.text(ctx, label, room >= 60 ? to - nameW - 10 : to, middle, 8, GOLD, "right");
  if (usesTouch()) drawClose(ctx, game);
}

function drawClose(ctx: Ctx, game: Game): void {
  const rect = G.HUD.invCloseRect();
  const x = rect.x + rect.w / 2;
  const y = rect.y + rect.h / 2;
  ellipse(ctx, x, y, 15, 15);
  ctx.fillStyle = game.mouseIn(rect) ? "#3a2a12" : "rgba(14,10,24,.95)";
  ctx.fill();
  ctx.lineWidth = 2;
  ctx.strokeStyle = GOLD;
  ctx.stroke();
  // A new path for the cross; without it the thick white stroke would go over the circle again.
  ctx.beginPath();
  ctx.moveTo(x - 5, y - 5);
  ctx.lineTo(x + 5, y + 5);
  ctx.moveTo(x + 5, y - 5);
  ctx.lineTo(x - 5, y + 5);
  ctx.lineWidth = 3;
  ctx.strokeStyle = "#fff";
  ctx.stroke();
}

function drawPocket(ctx: Ctx, game: Game, pocket: Pocket, rect: Rect, selected: boolean): void {
  const { HUD } = G;
  const { x, y, w, h } = rect;
  const middle = y + h / 2;
  const hovered = game.mouseIn(rect);
  box(ctx, x, y, w, h, 7, selected ? GOLD : hovered ? "rgba(255,255,255,.08)" : "rgba(255,255,255,.025)");
  // The stripe in the category's colour is left out on the chosen pocket, which is filled with
  // gold.
  if (!selected) {
    ctx.fillStyle = HUD.INV_CAT_COL[pocket.id] ?? UNKNOWN;
    ctx.fillRect(x, y + 6, 3, h - 12);
  }
  // The last item of the list stands for the pocket; an empty one shows no icon.
  const last = pocket.list.at(-1);
  if (last) HUD.itemIcon(ctx, last.def.icon, x + 17, middle, 0.56);
  const count = String(pocket.n);
  // What is left for the name after the icon's 32 pixels, the right margin of 10, the count and a
  // gap of 4. A pocket 150 wide with a count of 8 leaves 96.
  const room = w - 32 - 10 - HUD.asIs.measure(ctx, count, 7) - 4;
  writeLines(ctx, pocket.name, x + 32, middle + 1, 7, room, 1, selected ? "#2a1a06" : "#dfe2f0", "left", false);
  HUD.asIs.plain(ctx, count, x + w - 10, middle + 1, 7, selected ? "#2a1a06" : LABEL, "right");
}

function drawPockets(ctx: Ctx, game: Game, pockets: Pocket[], selected: number): void {
  const { HUD } = G;
  const { pockets: panel } = HUD.INV;
  drawPanel(ctx, panel);
  drawLabel(ctx, panel, "BOLSILLOS");
  pockets.forEach((pocket, i) => {
    drawPocket(ctx, game, pocket, HUD.invPocketRect(i, pockets.length), i === selected);
  });
  // With one pocket there is nothing to switch to, and touch players have no use for key hints.
  if (pockets.length < 2 || usesTouch()) return;
  const middle = panel.x + panel.w / 2;
  const y = panel.y + panel.h - 12;
  if (G.Input.usingPad()) {
    HUD.padGlyph(ctx, "LB", middle - 14, y, 14);
    HUD.padGlyph(ctx, "RB", middle + 14, y, 14);
    return;
  }
  const hint = "Q / E: cambiar de bolsillo";
  const lowest = HUD.invPocketRect(pockets.length - 1, pockets.length);
  // The full hint needs 8 spare pixels in width and a last pocket ending at least 7 above it.
  // Otherwise a short form goes beside the heading.
  const fits = HUD.measure(ctx, hint, 6) <= panel.w - 8 && lowest.y + lowest.h <= y - 7;
  if (fits) HUD.plain(ctx, hint, middle, y, 6, LABEL, "center");
  else HUD.asIs.plain(ctx, "Q / E", panel.x + panel.w - 12, panel.y + 15, 6, LABEL, "right");
}

/**
 * `needed` must be at least 1, as it divides the width; the caller sees to that.
 */
function drawCharge(ctx: Ctx, x: number, y: number, w: number, needed: number, charge: number): void {
  // Gaps of 2 lie between the pips but not after the last. Four pips in 56 pixels are 12.5 wide
  // each and end exactly at the edge.
  const pip = (w - 2 * (needed - 1)) / needed;
  for (let k = 0; k < needed; k++) {
    // Pips not yet earned are pale. The earned ones turn gold together once the charge is
    // complete, and keep the active item's colour until then.
    ctx.fillStyle = k >= charge ? "rgba(255,255,255,.1)" : charge >= needed ? GOLD : G.HUD.INV_ACT_COL;
    ctx.fillRect(x + k * (pip + 2), y, pip, 4);
  }
}

/** A dashed outline marks a place that is free. */
function drawFree(ctx: Ctx, colour: string, dash: number, path: () => void): void {
  // Saved and restored because the dashes would otherwise carry over to later outlines. `path` has
  // to lay down the outline itself.
  ctx.save();
  path();
  ctx.setLineDash([dash, dash]);
  ctx.lineWidth = 1;
  ctx.strokeStyle = colour;
  ctx.stroke();
  ctx.restore();
}

function drawActive(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  const { active: panel } = HUD.INV;
  const card = HUD.invActCardRect();
  const item = player.active;
  // `invAct` alone is not enough: with the slot empty, nothing is shown as chosen.
  const selected = game.invAct && item !== null;
  drawPanel(ctx, panel, selected ? HUD.rgba(GOLD, 0.45) : undefined);
  drawLabel(ctx, panel, "ACTIVO");
  const x = card.x + card.w + 12;
  const room = panel.x + panel.w - 10 - x;
  if (!item) {
    drawFree(ctx, "rgba(255,255,255,.2)", 4, () => {
      roundRect(ctx, card.x + 0.5, card.y + 0.5, card.w - 1, card.h - 1, 8);
    });
    writeLines(ctx, "Sin objeto activo", x, card.y + 22, 6, room, 3, "#6a6a7a", "left", false);
    return;
  }
  const look = { colour: HUD.INV_ACT_COL, selected, hovered: game.mouseIn(card), frame: game.frame, leads: false };
  drawTile(ctx, card, item, look);
  const needed = Math.max(1, item.charge ?? 0);
  // Compared with the raw charge, as on the card, so an item without one is ready at once.
  const charged = player.charge >= (item.charge ?? 0);
  drawCharge(ctx, card.x, card.y + card.h + 6, card.w, needed, player.charge);
  const below = writeLines(ctx, item.name, x, card.y + 6, 7, room, 3, selected ? "#fff" : GOLD);
  // White for 28 frames of every 40 and gold for the other 12; used just when the item is charged.
  const blink = game.frame % 40 < 28 ? "#fff" : GOLD;
  const charge = `${player.charge}/${needed}`;
  // The longer wording is offered first, with the bare numbers for when it does not fit.
  const text = firstThatFits(ctx, charged ? ["¡Cargado!"] : [`Carga ${charge}`, charge], 6, room);
  writeLines(ctx, text, x, below + 4, 6, room, 1, charged ? blink : LABEL, "left", false);
}

function drawFamiliar(ctx: Ctx, familiar: Familiar | undefined, x: number, y: number, r: number): void {
  if (!familiar) {
    drawFree(ctx, "rgba(255,255,255,.16)", 3, () => ellipse(ctx, x, y, r, r));
    return;
  }
  // An element without an entry in `G.ELEM` borrows the colour of "normal".
  const line = (G.ELEM[familiar.elem] ?? G.ELEM.normal).color;
  drawRoundFace(ctx, familiar.dex, x, y, { r, line, width: 1.5 });
}

function drawFamiliars(ctx: Ctx, player: Player): void {
  const { HUD } = G;
  const { fam: panel } = HUD.INV;
  const familiars = player.permFams();
  const places = player.famCap();
  const waiting = player.famWaiting();
  drawPanel(ctx, panel);
  drawLabel(ctx, panel, `COMPAÑEROS ${familiars.length}/${places}`);
  if (waiting) HUD.asIs.plain(ctx, `+${waiting}`, panel.x + panel.w - 12, panel.y + 15, 6, "#ffb070", "right");
  // The hint is for players with no familiars at all. If some are waiting, the free places are
  // drawn instead.
  if (!familiars.length && !waiting) {
    const note = "Captúralos con la Mirl Ball";
    writeLines(ctx, note, panel.x + 14, panel.y + 35, 6, panel.w - 24, 2, "#6a6a7a", "left", false);
    return;
  }
  // Up to three places get larger faces 52 apart, at 30, 82 and 134 from the panel's edge. More of
  // them share the width: in a panel of 178, five stand (178 - 28) / 5 = 30 apart.
  const few = places <= 3;
  const r = few ? 13 : 11;
  const apart = few ? 52 : (panel.w - 28) / places;
  const first = panel.x + (few ? 30 : 14 + 11);
  const y = panel.y + (few ? 39 : 36);
  // Runs over the places rather than the familiars, so that free ones get their dashed outline.
  for (let i = 0; i < places; i++) {
    const familiar = familiars[i];
    const x = first + apart * i;
    drawFamiliar(ctx, familiar, x, y, r);
    if (!familiar) continue;
    const damage = familiar.dmg.toFixed(1);
    // Large faces leave space for the damage at their side; in the tighter row it goes underneath.
    if (few) HUD.text(ctx, damage, x + r + 3, y + 8, 6, "#ffe27a");
    else HUD.text(ctx, damage, x, y + r + 7, 5, "#ffe27a", "center");
  }
}

function drawListHead(ctx: Ctx, game: Game, pocket: Pocket): void {
  const { HUD } = G;
  const { x, y } = HUD.INV.list;
  const { tier, stat } = HUD.invFilterRects();
  const name = G.T(pocket.name).toUpperCase();
  const count = String(pocket.n);
  // The name must end before the first filter button with its count still fitting between them, so
  // the count is measured beforehand.
  const room = tier.x - x - 14 - HUD.asIs.measure(ctx, count, 7) - 14;
  // A name that is too long is taken to fill the whole room, which keeps the count right behind
  // it.
  const nameW = Math.min(room, HUD.asIs.measure(ctx, name, 8));
  writeSaid(ctx, name, x + 14, y + 18, 8, room, GOLD);
  HUD.asIs.text(ctx, count, x + 14 + nameW + 8, y + 18, 7, LABEL);
  // Both filters count as 0 while unset; a higher value marks its button as in use.
  const { invTier = 0, invStat = 0 } = game;
  drawFilter(ctx, tier, "NIVEL", HUD.INV_TIERS[invTier], "R", invTier > 0, game.mouseIn(tier));
  drawFilter(ctx, stat, "STAT", HUD.INV_STATS[invStat][1], "T", invStat > 0, game.mouseIn(stat));
}

function drawEntry(ctx: Ctx, game: Game, { def, n }: HeldItem, i: number, look: TileLook, waits: boolean): void {
  const { HUD } = G;
  const rect = HUD.invTileRect(game, i);
  const first = game.invScroll * HUD.INV_GRID.cols;
  // Tiles appear one after another, by their place on the screen rather than in the list. The
  // fifth visible one starts when `invT` is 1.4 and is complete 8 later, at 9.4.
  const shown = HUD.easeOut((game.invT - 0.35 * (i - first)) / 8);
  if (shown <= 0) return;
  const x = rect.x + rect.w / 2;
  const y = rect.y + rect.h / 2;
  const scale = 0.82 + 0.18 * shown;
  ctx.save();
  ctx.globalAlpha *= shown;
  // Moves the origin to the tile's centre, scales, and moves it back, so the tile grows in place
  // instead of drifting from the canvas corner.
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  ctx.translate(-x, -y);
  drawTile(ctx, rect, def, look);
  if (n > 1) {
    const text = `x${n}`;
    // The badge is 4 pixels wider than its text on each side and keeps its right edge 2 inside the
    // tile, so longer counts grow to the left.
    const w = HUD.asIs.measure(ctx, text, 6) + 8;
    box(ctx, rect.x + rect.w - w - 2, rect.y + rect.h - 14, w, 12, 4, "rgba(8,6,14,.9)", HUD.rgba(GOLD, 0.6));
    HUD.asIs.plain(ctx, text, rect.x + rect.w - w + 2, rect.y + rect.h - 7, 6, GOLD, "left");
  }
  if (waits) {
    box(ctx, rect.x + 2, rect.y + 2, 12, 12, 3, "#ff9a3c");
    HUD.asIs.plain(ctx, "!", rect.x + 8.5, rect.y + 9, 7, "#2a1406", "center");
  }
  ctx.restore();
}

function drawGrid(ctx: Ctx, game: Game, player: Player, { list }: Pocket): void {
  const { HUD } = G;
  const { x, y, w, h } = HUD.INV.list;
  const { cols } = HUD.INV_GRID;
  const waiting = player.famWaitingIds();
  // A leader is marked just when several kinds of weapon compete, the same condition as for the
  // card's note.
  const leader = weaponFlags(player) > 1 ? G.Weapons.kind(player) : null;
  // Scrolling goes by whole rows: with 6 columns and a scroll of 2, the first tile drawn is number
  // 12.
  const first = game.invScroll * cols;
  // The row below the last whole one shows its beginning.
  const end = Math.min(list.length, first + (HUD.invVisible() + 1) * cols);
  ctx.save();
  ctx.beginPath();
  // Cuts off the row that is partly shown and keeps tiles out of the heading above.
  ctx.rect(x + 4, y + 32, w - 8, h - 38);
  ctx.clip();
  for (let i = first; i < end; i++) {
    const { def } = list[i];
    // Rebuilt for each tile on every drawing. While the active item is chosen no tile of the grid
    // is, even though `invSel` keeps its value.
    const look: TileLook = {
      colour: HUD.INV_CAT_COL[G.itemCat(def)] ?? UNKNOWN,
      selected: i === game.invSel && !game.invAct,
      hovered: game.mouseIn(HUD.invTileRect(game, i)),
      frame: game.frame,
      leads: Boolean(leader) && def.flag === leader,
    };
    drawEntry(ctx, game, list[i], i, look, waiting.includes(def.id));
  }
  ctx.restore();
}

function drawEmpty(ctx: Ctx, game: Game): void {
  const { HUD } = G;
  const { x, y, w, h } = HUD.INV.list;
  const hint = usesTouch() ? "Toca NIVEL o STAT para cambiarlo" : "Pulsa R o T (o haz clic en NIVEL / STAT)";
  // An active filter may be what hides the items, so that message tells how to change it;
  // otherwise the player learns where items are found.
  const [text, below] = HUD.invFilterOn(game)
    ? ["Ningún objeto con ese filtro", hint]
    : ["Aún no has cogido ningún objeto", "Búscalos en tesoros, tiendas y jefes"];
  const middle = y + h / 2;
  writeWithin(ctx, text, x + w / 2, middle - 10, 8, w - 40, "#6a6a7a", "center", false);
  writeLines(ctx, below, x + w / 2, middle + 8, 7, w - 40, 2, "#4a4a5a", "center", false);
}

function drawScrollBar(ctx: Ctx, game: Game, n: number): void {
  const { HUD } = G;
  const bar = HUD.invScrollBar(game, n);
  // No bar from `invScrollBar` means nothing to draw.
  if (!bar) return;
  const dragged = Boolean(game.invDrag);
  // Stays wide during a drag even if the pointer slips off the bar.
  const wide = dragged || game.mouseIn(bar);
  const { x, w } = HUD.INV.list;
  // The bar widens by one pixel on both sides: from 10 to 7 short of the right edge, to 11 to 6.
  const left = x + w - (wide ? 11 : 10);
  const width = wide ? 5 : 3;
  box(ctx, left, bar.ty0, width, bar.th, width / 2, wide ? "rgba(255,255,255,.13)" : "rgba(255,255,255,.07)");
  box(ctx, left, bar.ky, width, bar.kh, width / 2, dragged ? "#fff2a0" : GOLD);
}

function drawMessage(ctx: Ctx, game: Game): void {
  const message = game.invMsg;
  if (!message) return;
  const { HUD, C } = G;
  const colour = message.ok ? "#7fe07f" : "#ff8a8a";
  // The box follows the text with 14 pixels to spare at each end, and both are centred on the
  // screen.
  const w = Math.round(HUD.measure(ctx, message.text, 7)) + 28;
  box(ctx, Math.round(C.W / 2 - w / 2), 545, w, 22, 11, "rgba(10,8,18,.92)", HUD.rgba(colour, 0.6));
  HUD.plain(ctx, message.text, C.W / 2, 557, 7, colour, "center");
}

/** Comes in from its own edge of the screen. */
function entering(ctx: Ctx, dx: number, dy: number, draw: () => void): void {
  // The shift ends with the restore, so each panel starts from the same origin whatever the one
  // before did.
  ctx.save();
  ctx.translate(dx, dy);
  draw();
  ctx.restore();
}

export function setupInventoryScreen(): void {
  extend<Hud, InventoryScreen>(G.HUD, {
    inventory(ctx, game, appear) {
      const { player } = game;
      if (!player) return;
      const { HUD } = G;
      const pockets = HUD.invPockets(player);
      // The pocket remembered may lie past the end of the current list, so it falls back on the
      // last one. `invPockets` has to answer at least one pocket.
      const selected = Math.min(game.invPocket, pockets.length - 1);
      const pocket = pockets[selected];
      // Panels start 12 pixels out of place and close in as the screen appears: 6 at half way, 0
      // at the end.
      const way = 12 * (1 - appear);
      ctx.save();
      // The drawings inside multiply this value too rather than replace it, so everything fades in
      // together.
      ctx.globalAlpha *= appear;
      drawPanel(ctx, HUD.INV.list);
      drawListHead(ctx, game, pocket);
      if (pocket.list.length) drawGrid(ctx, game, player, pocket);
      else drawEmpty(ctx, game);
      drawScrollBar(ctx, game, pocket.list.length);
      // The bar on top comes from above, three panels from the left and two from the right. An
      // `invSel` past the end of the pocket hands the card undefined, which it accepts.
      unfold([
        () => entering(ctx, 0, -way, () => drawTop(ctx, game, player)),
        () => entering(ctx, -way, 0, () => drawPockets(ctx, game, pockets, selected)),
        () => entering(ctx, -way, 0, () => drawActive(ctx, game, player)),
        () => entering(ctx, -way, 0, () => drawFamiliars(ctx, player)),
        () => entering(ctx, way, 0, () => drawCard(ctx, game, player, pocket.list[game.invSel])),
        () => entering(ctx, way, 0, () => drawCreature(ctx, game, player)),
      ]);
      // Comes after the list so that it lies over the tiles, and stays in place instead of sliding
      // in.
      drawMessage(ctx, game);
      ctx.restore();
    },
  });
}
