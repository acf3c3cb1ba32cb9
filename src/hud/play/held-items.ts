/** What the player can use and carries: the active item with its charge, and the strip of the newest items. */
import type { Player } from "../../combat/player/player";
import type { ItemDef } from "../../data/item-def";
import type { Game, Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { box } from "../kit/paths";

/**
 * Draws the active item with its charge and the strip of newest items, and gives out the
 * rectangles where both can be clicked. The drawing takes its places from the same rectangles, so
 * what is seen and what reacts to the mouse stay together. itemsStrip works out the whole layout
 * from the player's items, and a height of 0 tells the drawing to stop.
 */
export interface ItemsStrip extends Rect {
  iconsW: number;
  moreW: number;
  /** Items shown, and how many more there are. */
  n: number;
  more: number;
}

export interface HeldItems {
  /** Where a click uses the active item. */
  activeBox(): Rect;
  /** Where a click opens the bag. Its height is 0 while the player holds nothing. */
  itemsStrip(player: Player): ItemsStrip;
}

declare module "../hud" {
  interface Hud extends HeldItems {}
}

const ACTIVE: Rect = { x: 12, y: 526, w: 48, h: 40 };
/** The box itself; the rest of the width is the charge's. */
const SIDE = 40;
/**
 * The first bar ends at 43 + 5 = 48, the width of the active box, so hovering over the charge
 * counts too.
 */
const CHARGE = { x: 43, w: 5, apart: 6 };
const MOST_SHOWN = 4;
const ICON_W = 26;

const READY_CAP = { fill: GOLD, ink: "#3a2a00" };
const WAITING_CAP = { fill: "#2a2a34", ink: "#c8c8d4" };

/** Lit segments from the bottom up, a gap between them. */
function drawCharge(ctx: Ctx, x: number, segments: number, lit: number, colour: string): void {
  const { y } = ACTIVE;
  const inner = SIDE - 2;
  box(ctx, x, y, CHARGE.w, SIDE, 2, "rgba(10,8,16,.8)");
  for (let k = 0; k < segments; k++) {
    // Both edges come from the same rounded formula, so neighbours meet exactly even when the
    // height does not divide. Three segments over 38 units end at 13, 25 and 38, making steps of
    // 13, 12 and 13.
    const bottom = y + SIDE - 1 - Math.round((k * inner) / segments);
    const top = y + SIDE - 1 - Math.round(((k + 1) * inner) / segments);
    ctx.fillStyle = k < lit ? colour : "#2a2a34";
    ctx.fillRect(x + 1, top + (segments > 1 ? 1 : 0), CHARGE.w - 2, bottom - top - (segments > 1 ? 1 : 0));
  }
}

function frameOf(item: ItemDef | null, ready: boolean, hovered: boolean): [line: string, width: number] {
  // Hover comes first and takes the colour, but the line keeps the width that tells whether the
  // item is ready.
  if (hovered) return ["#fff", ready ? 2 : 1];
  if (ready) return [GOLD, 2];
  return [item ? "rgba(255,255,255,.3)" : "rgba(255,255,255,.1)", 1];
}

export function drawActiveItem(ctx: Ctx, game: Game, player: Player): void {
  const { HUD, Input } = G;
  const { x, y } = ACTIVE;
  const item = player.active;
  // A free item is ready whatever the charge, and so is one that states no charge, since it then
  // needs 0.
  const ready = item !== null && (item.free || player.charge >= (item.charge ?? 0));
  const pulse = ready ? 0.5 + 0.5 * Math.sin(game.frame / 10) : 0;
  const hovered = item !== null && game.mouseIn(ACTIVE);
  ctx.save();
  if (ready) {
    ctx.shadowColor = GOLD;
    ctx.shadowBlur = 6 + 6 * pulse;
  }
  box(ctx, x, y, SIDE, SIDE, 6, hovered ? "rgba(30,26,44,.9)" : "rgba(10,8,16,.7)");
  // The glow belongs to the background box alone. Left on, it would also spread around the frame,
  // the icon and the charge.
  ctx.shadowColor = "transparent";
  const [line, width] = frameOf(item, ready, hovered);
  box(ctx, x, y, SIDE, SIDE, 6, hovered && Input.mouse.down ? "rgba(255,255,255,.15)" : "transparent", line, width);
  if (item) {
    HUD.itemIcon(ctx, item.icon, x + SIDE / 2, y + SIDE / 2, 0.8);
    HUD.inputGlyph(ctx, "e", x, y + 6, 12, undefined, ready ? READY_CAP : WAITING_CAP);
    const segments = Math.max(1, item.charge ?? 0);
    drawCharge(ctx, x + CHARGE.x, segments, player.charge, ready ? HUD.shade(GOLD, 0.25 * pulse) : GOLD);
    if (player.flags.pila) {
      // The second bar shows what exceeds the first: with 3 segments and charge 5, the first is
      // full and this one has 2 lit. A negative rest lights none.
      drawCharge(ctx, x + CHARGE.x + CHARGE.apart, segments, player.charge - segments, "#5ad2ff");
    }
  }
  ctx.restore();
}

export function drawItemsStrip(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  const strip = HUD.itemsStrip(player);
  if (strip.h === 0) return;
  const { x, y, w, h, iconsW, n, more } = strip;
  const middle = y + h / 2;
  const hovered = game.mouseIn(strip);
  if (hovered) box(ctx, x, y, w, h, 6, "rgba(40,36,60,.6)", "rgba(255,255,255,.35)");
  else box(ctx, x, y, w, h, 6, "rgba(0,0,0,.32)", "rgba(255,255,255,.08)");
  for (let k = 0; k < n; k++) {
    // Counts from the end of the list, newest on the right: of 7 items, places 3 to 6 are shown.
    // An id without a definition leaves its place blank.
    const item = G.itemById(player.items[player.items.length - n + k]);
    if (item) HUD.itemIcon(ctx, item.icon, x + 18 + ICON_W * k, middle, 0.5);
  }
  if (more > 0) {
    ctx.fillStyle = "rgba(255,255,255,.08)";
    ctx.fillRect(x + iconsW - 2, y + 4, 1, h - 8);
    HUD.asIs.text(ctx, `+${more}`, x + iconsW + 16, middle + 1, 8, hovered ? "#fff" : GOLD, "center");
  }
}

export function setupHeldItems(): void {
  extend<Hud, HeldItems>(G.HUD, {
    // Hands out the shared rectangle itself, so a caller that changed it would move the drawing as
    // well.
    activeBox: () => ACTIVE,

    itemsStrip({ items }) {
      const n = Math.min(items.length, MOST_SHOWN);
      const more = items.length - n;
      // Four icons take 114: their centres run from 18 to 96, which leaves 18 at both ends. With
      // the part for further items the strip is 148 wide.
      const iconsW = n ? ICON_W * n + 10 : 0;
      const moreW = more > 0 ? 34 : 0;
      return { x: 70, y: 530, w: iconsW + moreW, h: n ? 32 : 0, iconsW, moreW, n, more };
    },
  });
}
