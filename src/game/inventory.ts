/** Keys and clicks of the bag. What it shows, and where, is the display's. */
import type { Player } from "../combat/player/player";
import type { ItemDef } from "../data/item-def";
import { extend, G } from "../namespace";
import { clickedOn, consumeClick, type Game } from "./game";

export interface GameInventory {
  updateInventory(): void;
}

declare module "./game" {
  interface Game extends GameInventory {
    /** Index of the pocket, of the chosen entry in it, and of the first visible row. */
    invPocket: number;
    /**
     * Can point past the end for a moment when the list gets shorter; moveFocus brings it back
     * into range before the entry is read.
     */
    invSel: number;
    /**
     * Counted in rows, not entries: the first visible entry is this times the number of columns.
     */
    invScroll: number;
    /** Steps since the view last changed. */
    invT: number;
    /** The active item's card has the focus. */
    invAct: boolean;
    /** A drop that waits for its second request: "p" a passive item, "a" the active one. */
    invDrop?: { k: "p" | "a"; id: string; t: number } | null;
    invMsg?: { text: string; t: number; ok: boolean } | null;
    /** The scroll bar's drag: where its knob was grabbed. */
    invDrag?: { off: number } | null;
    /** Filters, which stay when the bag closes. */
    invTier?: number;
    invStat?: number;
  }
}

/**
 * Steps in which the second request counts. countDown runs before dropControls, so the drop can be
 * confirmed up to 179 steps after the first request; in the 180th it has lapsed, and a request
 * arms it anew.
 */
const ARMED = 180;

/**
 * Puts the view back to the start. An armed drop is not touched here, as updateInventory clears it
 * on the way out.
 */
export function openInventory(game: Game): void {
  game.state = "inventory";
  game.invScroll = 0;
  game.invSel = 0;
  game.invT = 0;
  game.invPocket = 0;
  game.invAct = false;
}

/** Another filter or pocket: the list begins anew. */
function showAnew(game: Game): void {
  game.invSel = 0;
  game.invScroll = 0;
  game.invT = 0;
  game.invDrop = null;
  game.invAct = false;
  G.Audio.select();
}

function say(game: Game, text: string, steps: number, ok: boolean): void {
  game.invMsg = { text, t: steps, ok };
}

function turnFilters(game: Game): void {
  const { HUD, Input } = G;
  const { tier, stat } = HUD.invFilterRects();
  const nextTier = clickedOn(game, tier) || Input.hit("r");
  const nextStat = clickedOn(game, stat) || Input.hit("t");
  // A filter never turned counts as 0, and the last choice leads back to the first. Both filters
  // may turn in one step, and the list then starts anew just once.
  if (nextTier) game.invTier = ((game.invTier ?? 0) + 1) % HUD.INV_TIERS.length;
  if (nextStat) game.invStat = ((game.invStat ?? 0) + 1) % HUD.INV_STATS.length;
  if (nextTier || nextStat) showAnew(game);
}

function turnPockets(game: Game, count: number): void {
  const { HUD, Input } = G;
  // There may be fewer pockets than when the index was stored. Coming back into range this way is
  // no change of pocket: it makes no sound and keeps the selection.
  const now = Math.min(game.invPocket, count - 1);
  let next = now;
  // Adding count before taking the remainder keeps the index from going negative: from pocket 0 of
  // 4, (0 + 4 - 1) % 4 is 3.
  if (Input.hit("q")) next = (now + count - 1) % count;
  if (Input.hit("e")) next = (now + 1) % count;
  for (let i = 0; i < count; i++) if (clickedOn(game, HUD.invPocketRect(i, count))) next = i;
  game.invPocket = next;
  if (next !== now) showAnew(game);
}

/**
 * The furthest that the list may scroll: 10 rows with 7 in view give 3, and a list that fits gives
 * 0.
 */
const lastRow = (n: number): number => Math.max(0, G.HUD.invRows(n) - G.HUD.invVisible());

/** The entry that the direction keys lead to. */
function steered(now: number, n: number): number {
  const { Input, HUD } = G;
  const { cols } = HUD.INV_GRID;
  let next = now;
  // Left and right run on across row ends: with 6 columns, left from entry 6 leads to 5. The tests
  // are separate, so two directions hit in the same step add up.
  if (Input.hit("ArrowLeft") || Input.hit("a")) next = Math.max(0, next - 1);
  if (Input.hit("ArrowRight") || Input.hit("d")) next = Math.min(n - 1, next + 1);
  if ((Input.hit("ArrowUp") || Input.hit("w")) && next >= cols) next -= cols;
  // Down into a short last row lands on the last entry: from 5 of 10 entries in 6 columns it goes
  // to 9, not 11. Up has no such case and simply stays in the first row.
  if (Input.hit("ArrowDown") || Input.hit("s")) next = Math.min(n - 1, next + cols);
  return next;
}

function choose(game: Game, entry: number): void {
  const { HUD } = G;
  const row = Math.floor(entry / HUD.INV_GRID.cols);
  game.invSel = entry;
  // Scrolls no further than needed to show the row. With 7 rows in view, row 8 allows a first row
  // from 2 to 8, so a scroll of 0 becomes 2 and one of 5 stays.
  game.invScroll = G.M.clamp(game.invScroll, row - HUD.invVisible() + 1, row);
  G.Audio.select();
}

/** The active item's card lies left of the grid's first column. */
function moveFocus(game: Game, n: number, hasActive: boolean): void {
  const { Input, HUD } = G;
  const now = G.M.clamp(game.invSel, 0, Math.max(0, n - 1));
  game.invAct &&= hasActive;
  // One way needs the card focused and the other needs it not, so both can't be true in the same
  // step. That is why toCard alone gives the new focus below.
  const toGrid = game.invAct && n > 0 && (Input.hit("ArrowRight") || Input.hit("d"));
  const atEdge = now % HUD.INV_GRID.cols === 0;
  const toCard = !game.invAct && hasActive && atEdge && (Input.hit("ArrowLeft") || Input.hit("a"));
  if (toGrid || toCard) {
    game.invAct = toCard;
    if (toCard) game.invDrop = null;
    G.Audio.select();
  }
  // Without this return, the key that leaves the card would also move one entry along in the grid.
  // While the card has the focus, direction keys leave the selection alone.
  if (toGrid || game.invAct || n === 0) {
    game.invSel = now;
    return;
  }
  const next = steered(now, n);
  // Compared with the stored index, not with the clamped one, so a selection that had to be pulled
  // back into a shorter list is also scrolled into view.
  if (next !== game.invSel) choose(game, next);
}

function scroll(game: Game, n: number): void {
  const { HUD, Input } = G;
  const { mouse } = Input;
  // One row a step, however far the wheel turned. The clamp below runs even without the wheel,
  // because the list may have become shorter.
  if (mouse.wheel && lastRow(n) > 0 && game.mouseIn(HUD.INV.list)) game.invScroll += Math.sign(mouse.wheel);
  game.invScroll = G.M.clamp(game.invScroll, 0, lastRow(n));

  const bar = HUD.invScrollBar(game, n);
  // Only letting go of the button, or a list without a bar, ends the drag. The pointer may leave
  // the bar sideways meanwhile.
  if (!bar || !mouse.down) game.invDrag = null;
  if (!bar) return;
  if (game.mouseIn(bar)) {
    game.hoverUI = true;
    if (mouse.clicked) {
      const onKnob = mouse.y >= bar.ky && mouse.y < bar.ky + bar.kh;
      // A knob that is grabbed keeps its point under the pointer. A press elsewhere on the bar
      // brings the middle of the knob there.
      game.invDrag = { off: onKnob ? mouse.y - bar.ky : bar.kh / 2 };
      mouse.clicked = false; // the button stays down: that is the drag
    }
  }
  if (!game.invDrag) return;
  // The share of the knob's free way that lies above it. With a track of 200, a knob of 50 and its
  // top 75 down, that is 0.5, and a maximum of 8 gives row 4. The lower bound of 1 avoids dividing
  // by zero when the knob fills the track.
  const way = (mouse.y - game.invDrag.off - bar.ty0) / Math.max(1, bar.th - bar.kh);
  game.invScroll = Math.round(G.M.clamp(way, 0, 1) * bar.max);
}

function countDown(game: Game): void {
  if (game.invDrop && --game.invDrop.t <= 0) game.invDrop = null;
  if (game.invMsg && --game.invMsg.t <= 0) game.invMsg = null;
}

function dropNow(game: Game, player: Player, item: ItemDef | null, isActive: boolean): void {
  // A guest only sends the request, with @ for the active item and the id for a passive one. The
  // message comes at once, without waiting for an answer, and the pockets are not read again here.
  if (G.Coop.isClient) {
    G.Coop.press(`D:${isActive ? "@" : item?.id}`);
    G.Audio.select();
    say(game, "Soltado: el anfitrión lo deja en un pedestal de la sala", 150, true);
  } else if (game.dropItem(player, item, isActive)) {
    say(game, "Soltado: está en un pedestal de la sala por si lo quieres otra vez", 150, true);
    // The pockets are read again after the drop, as the lists may be shorter. The pocket index has
    // to be corrected first, since the next line uses it to reach the list.
    const pockets = G.HUD.invPockets(player);
    game.invPocket = Math.min(game.invPocket, pockets.length - 1);
    game.invSel = G.M.clamp(game.invSel, 0, Math.max(0, pockets[game.invPocket].list.length - 1));
  }
  if (isActive) game.invAct = false;
}

/** The first request arms the drop, the second one drops. */
function requestDrop(game: Game, player: Player, item: ItemDef, isActive: boolean): void {
  const k = isActive ? "a" : "p";
  const target = isActive ? null : item;
  // Asked at both requests, so a drop that has become impossible since the first one is still
  // refused.
  const reason = game.dropReason(player, target, isActive);
  const armed = game.invDrop?.k === k && (isActive || game.invDrop.id === item.id);
  // Cleared only after armed has been read. Each outcome then starts without an armed drop, and
  // just the last branch sets one.
  game.invDrop = null;
  if (reason) {
    G.Audio.error();
    say(game, reason, 150, false);
  } else if (armed) {
    dropNow(game, player, target, isActive);
  } else {
    game.invDrop = { k, id: item.id, t: ARMED };
    G.Audio.select();
  }
}

function dropControls(game: Game, player: Player, chosen: ItemDef | undefined): void {
  const { Input, HUD } = G;
  const focused = game.invAct ? player.active : chosen;
  const asked = Boolean(focused && clickedOn(game, HUD.invDropRect())) || Input.hit("x");
  // The key c drops the active item wherever the focus is, while x and the button follow the
  // focus. An empty list leaves chosen undefined, and then nothing passive is asked for.
  if (player.active && (Input.hit("c") || (asked && game.invAct))) requestDrop(game, player, player.active, true);
  else if (chosen && asked && !game.invAct) requestDrop(game, player, chosen, false);
}

function mainWeaponControls(game: Game, player: Player, chosen: ItemDef | undefined): void {
  const { Input, HUD } = G;
  if (game.invAct || !chosen || !HUD.isMainable(chosen)) return;
  if (!clickedOn(game, HUD.invMainRect()) && !Input.hit("p")) return;
  if (G.Coop.isClient) {
    G.Coop.press(`W:${chosen.id}`);
    G.Audio.select();
    say(game, "Arma principal elegida", 90, true);
  } else if (game.setMainWeapon(player, chosen)) {
    say(game, `Arma principal: ${chosen.name}`, 120, true);
  }
}

function wantsOut(game: Game): boolean {
  const { Input, HUD } = G;
  const { mouse } = Input;
  if (Input.actHit("inventory") || Input.hit("Escape") || Input.hit("Tab")) return true;
  if (Input.lastDevice === "touch" && clickedOn(game, HUD.invCloseRect())) return true;
  // A press on the scroll bar doesn't get here as a click, because scroll has already cleared it.
  return mouse.clicked && !HUD.invInside(mouse.x, mouse.y);
}

/** The entry under the pointer, or -1. Below the header only, where tiles show. */
function tileUnderPointer(game: Game, n: number): number {
  const { HUD } = G;
  const { x, y, w, h } = HUD.INV.list;
  // Leaves out 32 at the top and 6 at the bottom of the list, so a tile scrolled partly out of
  // that area can't be hit through its hidden part.
  if (!game.mouseIn({ x, y: y + 32, w, h: h - 38 })) return -1;
  const first = game.invScroll * HUD.INV_GRID.cols;
  const end = Math.min(n, first + (HUD.invVisible() + 1) * HUD.INV_GRID.cols);
  for (let i = first; i < end; i++) if (game.mouseIn(HUD.invTileRect(game, i))) return i;
  return -1;
}

function pointAtGrid(game: Game, n: number): void {
  const tile = tileUnderPointer(game, n);
  if (tile < 0) return;
  game.hoverUI = true;
  if (!G.Input.mouse.clicked) return;
  consumeClick();
  // Clicking any tile calls off an armed drop, even the tile already chosen; the sound is kept for
  // a real change.
  game.invDrop = null;
  if (tile !== game.invSel || game.invAct) G.Audio.select();
  game.invSel = tile;
  game.invAct = false;
}

function pointAtActive(game: Game, player: Player): void {
  // A click on the card that already has the focus changes nothing, so a drop armed there stays
  // armed.
  if (!player.active || !clickedOn(game, G.HUD.invActCardRect()) || game.invAct) return;
  game.invAct = true;
  game.invDrop = null;
  G.Audio.select();
}

export function setupInventory(): void {
  extend<Game, GameInventory>(G.Game.prototype, {
    // The order matters. turnPockets has to bring the pocket into range before its list is taken,
    // and moveFocus the selection before the chosen entry is read. Leaving comes before the grid
    // and the card are pointed at, and uses up the click that closed the bag.
    updateInventory() {
      const player = this.player as Player; // the bag belongs to somebody
      this.pauseT = Math.min(10, this.pauseT + 1);
      this.invT++;
      turnFilters(this);
      const pockets = G.HUD.invPockets(player);
      turnPockets(this, pockets.length);
      const { list } = pockets[this.invPocket];
      moveFocus(this, list.length, Boolean(player.active));
      scroll(this, list.length);
      countDown(this);
      const chosen = list[this.invSel]?.def;
      dropControls(this, player, chosen);
      mainWeaponControls(this, player, chosen);
      if (wantsOut(this)) {
        this.state = "play";
        this.invDrop = null;
        consumeClick();
        return;
      }
      pointAtGrid(this, list.length);
      pointAtActive(this, player);
    },
  });
}
