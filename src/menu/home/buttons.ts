/** The home menu's buttons: eight tiles at the sides, the great one in the middle, and what the account can spend. */
import type { Game, Rect } from "../../game/game";
import type { SavedRunInfo } from "../../game/saved-run/past";
import { writeAbout } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { drawCurrencyRow } from "../currency-chips";
import { clearSize, clockText } from "../menu-kit";
import { drawBadge, drawPixelIcon, type IconName } from "../pixel-icons";
import { playMeaning } from "./actions";
import { currencyChips, isOffered, type Slot } from "./layout";
import { drawRaisedButton, GOLDEN, VIOLET } from "./raised-button";
import { savedRun } from "./saved-run";

/**
 * Draws the home menu's controls but decides nothing about them: places, focus and hover come in
 * as three functions asked by slot name, and what the great button means comes from `playMeaning`,
 * which also governs what a press does. Label and action therefore agree. The tiles are a table,
 * each with an optional function that is asked every frame what is waiting, so a badge follows the
 * account without any state here.
 */
type Ctx = CanvasRenderingContext2D;

/** How each slot stands, asked by its name. */
export type SlotLook = [
  rectOf: (slot: Slot) => Rect,
  isFocused: (slot: Slot) => boolean,
  isHovered: (slot: Slot) => boolean,
];

interface Tile {
  slot: Slot;
  label: string;
  icon: IconName;
  /** An item's picture in the icon's place. */
  picture?: string;
  /** What waits behind it; a text stands for the sign that has no number. */
  waiting?: () => number | "!";
}

const GACHA_ORB = "ball/prisma";

const TILES: Tile[] = [
  {
    slot: "gacha",
    label: "GACHA",
    icon: "gacha",
    picture: GACHA_ORB,
    // An unknown balance counts as 0 and shows no badge.
    waiting: () => ((G.Account.fichas() ?? 0) >= 270 ? "!" : 0), // the price of ten draws
  },
  { slot: "shop", label: "MERCADO", icon: "shop", waiting: () => (G.Account.shopGiftReady() ? 1 : 0) },
  { slot: "collection", label: "MIRLBOOK", icon: "single" },
  { slot: "board", label: "RANKING", icon: "rank" },
  { slot: "missions", label: "MISIONES", icon: "missions", waiting: () => G.Account.claimableMissions() },
  { slot: "friends", label: "AMIGOS", icon: "friends", waiting: () => G.Account.friendAlerts() },
  { slot: "clan", label: "CLAN", icon: "clan", waiting: () => G.Clan?.alerts() ?? 0 },
  { slot: "chat", label: "CHAT", icon: "chat", waiting: () => G.Chat?.unread() ?? 0 },
];

function drawTile(ctx: Ctx, tile: Tile, rect: Rect, lifted: boolean, frame: number): void {
  const { HUD, UI } = G;
  // The shift of the button's face. Icon and badge move with it, while the label underneath stays
  // where it is.
  const rise = drawRaisedButton(ctx, rect, VIOLET, lifted);
  const x = rect.x + rect.w / 2;
  // A lifted tile's icon bobs by a single pixel up and down; rounding keeps it on whole pixels.
  const y = rect.y + rect.h / 2 - 1 + rise + (lifted ? Math.round(Math.sin(frame / 9)) : 0);
  if (tile.picture) HUD.glow(ctx, x, y, 26, "#a06cff", 0.8);
  // When the picture can't be drawn, `UI.item` answers something falsy and the plain icon takes
  // its place.
  if (!tile.picture || !UI.item(ctx, tile.picture, x, y, 40)) drawPixelIcon(ctx, tile.icon, x - 15, y - 15, 30);
  // The label may stick out of the tile by 14 on either side before it has to shrink.
  const size = clearSize(ctx, tile.label, 7, rect.w + 28);
  HUD.text(ctx, tile.label, x, rect.y + rect.h + 13, size, lifted ? HUD.GOLD : "#fff", "center");
  const waiting = tile.waiting?.() ?? 0;
  // Zero means no badge at all. The "!" is truthy and gets this far, and is then handed on as 0,
  // which here asks for the sign without a number.
  if (waiting) drawBadge(ctx, rect.x + rect.w - 6, rect.y + 6 + rise, waiting === "!" ? 0 : waiting, frame);
}

export function drawHomeButtons(ctx: Ctx, frame: number, ...[rectOf, isFocused, isHovered]: SlotLook): void {
  for (const tile of TILES) {
    if (!isOffered(tile.slot)) continue;
    drawTile(ctx, tile, rectOf(tile.slot), isFocused(tile.slot) || isHovered(tile.slot), frame);
  }
}

/**
 * One entry for each answer of `playMeaning`; a further meaning needs its word here.
 */
const PLAY_LABELS = { room: "SALA", continue: "CONTINUAR", single: "JUGAR" };
const INK = "#3a1c06";

/** The league and the mountain count their floors in their own words. */
function placeOf({ mode, floor }: SavedRunInfo): string {
  // Floors are saved counting from 1, while the labels want an index from 0: floor 5 becomes 4.
  const where = { floorIndex: floor - 1 };
  if (mode === "liga") return G.Liga.label(where);
  return mode === "plateado" ? G.Plateado.label(where) : `Planta ${floor}`;
}

/** What the great button says in small letters. */
function playHint(game: Game): string {
  const { Coop } = G;
  // An empty list of peers still counts as one, the player who sits in the room.
  if (playMeaning(game) === "room") return `Código ${Coop.code}  ·  ${Math.max(1, Coop.peers.length)}/4`;
  const saved = savedRun(game);
  // Without a saved run there is no place or time to tell, so an invitation stands here.
  if (!saved) return "Elige modo y baja a la mazmorra";
  return `${placeOf(saved)}  ·  ${clockText(saved.time)}  ·  ${saved.name}`;
}

export function drawPlayButton(ctx: Ctx, game: Game, ...[rectOf, isFocused, isHovered]: SlotLook): void {
  const { HUD } = G;
  const rect = rectOf("main");
  const rise = drawRaisedButton(ctx, rect, GOLDEN, isFocused("main") || isHovered("main"));
  const x = rect.x + rect.w / 2;
  const y = rect.y + rise;
  const room = rect.w - 30;
  const label = PLAY_LABELS[playMeaning(game)];
  let size = 26;
  // Gives way one size at a time down to 14; a label that is too wide even then is drawn as it is.
  while (size > 14 && HUD.measure(ctx, label, size) > room) size--;
  HUD.plain(ctx, label, x, y + 34, size, INK, "center");
  const hint = playHint(game);
  writeAbout(ctx, hint, x, y + 62, clearSize(ctx, hint, 6, room), room, 2, HUD.rgba(INK, 0.78), "center");
}

export function drawCurrency(ctx: Ctx, game: Game): void {
  // Open list and open news count alike; `Boolean` makes a plain false of a field that isn't set.
  drawCurrencyRow(ctx, game, currencyChips(ctx), Boolean(game.dropOpen || game.newsOpen));
}
