/** How the round buttons look, all but the one that changes creatures. */
import type { Picture } from "../../core/painting";
import type { TouchControlId, TouchPlace } from "../../core/touch/layout";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { paintGrid } from "../icons/pixel-grid";
import { type Ctx, disc, dropShadow, FAINT, GOLD, RED, ring } from "./paint";

const FULL = 2 * Math.PI;
const CHARGING = "#7fe07f";

/**
 * How full the item is, from 0 to 1: a charge of 3 out of 4 gives 0.75. The divisor is at least 1,
 * so an item that needs no charge causes no division by zero. Without a player or an item it is 0.
 */
const chargeShare = ({ player }: Game): number =>
  player?.active ? G.M.clamp(player.charge / Math.max(1, player.active.charge ?? 0), 0, 1) : 0;

const nearOffer = (game: Game): boolean => Boolean(game.nearPedestal || game.player?.nearPed);

/**
 * An offer within reach comes before the item held: its word takes the place of icon and charge.
 */
function drawActive(ctx: Ctx, { x, y, r }: TouchPlace, game: Game): void {
  const { HUD } = G;
  if (nearOffer(game)) {
    HUD.text(ctx, "COGER", x, y + 1, Math.max(6, Math.round(0.3 * r)), GOLD, "center");
    return;
  }
  const item = game.player?.active;
  if (item) {
    HUD.itemIcon(ctx, item.icon, x, y, Math.max(0.5, r / 30));
    const share = chargeShare(game);
    ctx.beginPath();
    // The arc starts at the top and runs clockwise, so a share of 0.75 ends at the left. Its
    // radius keeps it outside the ring of the button.
    ctx.arc(x, y, r + 3, -FULL / 4, -FULL / 4 + share * FULL);
    ctx.lineWidth = 3;
    // Comparing with exactly 1 works because the share is clamped.
    ctx.strokeStyle = share === 1 ? GOLD : CHARGING;
    ctx.stroke();
  } else if (r >= 24) {
    HUD.plain(ctx, "ACTIVO", x, y + 1, Math.max(5, Math.round(0.22 * r)), FAINT, "center");
  } else {
    ctx.setLineDash([2, 2]);
    ring(ctx, x, y, 0.5 * r, 1.5, FAINT);
    // The dashes belong to the context and would show in later strokes too.
    ctx.setLineDash([]);
  }
}

function drawBombs(ctx: Ctx, { x, y, r }: TouchPlace, { player }: Game): void {
  const bombs = player?.bombs ?? 0;
  G.HUD.sparkorbIcon(ctx, x, y - 0.05 * r, 0.5 * r);
  const size = Math.max(6, Math.round(0.32 * r));
  // No bombs, or no player, gives a red 0.
  G.HUD.text(ctx, String(bombs), x + 0.62 * r, y + 0.6 * r, size, bombs ? "#fff" : RED, "center");
}

function drawPause(ctx: Ctx, { x, y, r }: TouchPlace): void {
  const w = Math.max(3, 0.2 * r);
  ctx.fillStyle = "#fff";
  // Left edges in widths of a bar: the bars reach from -1.4 to -0.4 and from 0.4 to 1.4, evenly
  // about the middle. With a radius of 30 each is 6 wide and 24 high.
  for (const left of [-1.4, 0.4]) {
    ctx.fillRect(Math.round(x + left * w), Math.round(y - 0.4 * r), Math.round(w), Math.round(0.8 * r));
  }
}

// biome-ignore format: a picture is read row under row
const SATCHEL = [
  "...HHHH...",
  "...H..H...",
  ".OOOOOOOO.",
  "OLLLLLLLLO",
  "OLLLLLLLLO",
  "ODDDGGDDDO",
  "OMMMGGMMMO",
  "OMMMMMMMMO",
  "OMMMMMMMMO",
  "OMMMMMMMMO",
  ".OOOOOOOO.",
];
const LEATHER: Record<string, string> = {
  O: "#2a1608",
  H: "#c98a4a",
  L: "#e2a866",
  D: "#8a5226",
  M: "#b9743a",
  G: GOLD,
};
/**
 * Painted at the first draw and kept, so later frames only copy it.
 */
let satchel: Picture | null = null;

function drawBag(ctx: Ctx, { x, y, r }: TouchPlace): void {
  satchel ??= paintGrid(SATCHEL, (letter) => LEATHER[letter]);
  // A whole number, so that the picture's pixels stay equally large: a radius of 30 gives 2.7,
  // rounded to 3. The 5 and 5.5 below are half the grid's 10 columns and 11 rows.
  const unit = Math.max(1, Math.round(0.09 * r));
  const { width, height } = satchel;
  ctx.drawImage(satchel, Math.round(x - 5 * unit), Math.round(y - 5.5 * unit), width * unit, height * unit);
}

/** Left edge, in widths of a bar, and height, in radii. */
const BARS = [
  [-1.8, 0.45],
  [-0.4, 0.8],
  [1, 0.6],
];

function drawStats(ctx: Ctx, { x, y, r }: TouchPlace): void {
  const w = Math.max(3, 0.2 * r);
  ctx.fillStyle = GOLD;
  // Top and height add up to 0.42 radii below the middle for each bar, so they share one base
  // line.
  for (const [left, height] of BARS) ctx.fillRect(x + left * w, y + (0.42 - height) * r, w, height * r);
}

/** These stand along the top, where a boss's life shows through them. */
const OVER_THE_DISPLAY: ReadonlySet<TouchControlId> = new Set(["inv", "pause", "stats"]);

export function drawButton(ctx: Ctx, id: TouchControlId, place: TouchPlace, on: boolean, game: Game): void {
  const { x, y, r } = place;
  const idle = OVER_THE_DISPLAY.has(id) ? "rgba(29,25,48,.3)" : "#1d1930";
  // A gold ring calls for a press when something can be taken or the item is fully charged, even
  // with no finger on the button.
  const calls = id === "active" && (nearOffer(game) || chargeShare(game) === 1);
  if (!OVER_THE_DISPLAY.has(id)) dropShadow(ctx, x, y, r);
  disc(ctx, x, y, r, on ? "#7a4a1c" : idle);
  ring(ctx, x, y, r - 1, on ? 3 : 2, on || calls ? GOLD : FAINT);
  // The picture comes last, over disc and ring. The opacity is whatever the caller has set.
  if (id === "active") drawActive(ctx, place, game);
  else if (id === "bomb") drawBombs(ctx, place, game);
  else if (id === "inv") drawBag(ctx, place);
  else if (id === "pause") drawPause(ctx, place);
  else if (id === "stats") drawStats(ctx, place);
}
