/** The catalogue's regions, one under the other: each with its landscape, its mightiest creature, and how much of it is held. */
import { unfoldEach } from "../../core/unfolding";
import type { FormKey } from "../../data/creature";
import { linear } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { keptSurface } from "../../hud/kit/surfaces";
import { G } from "../../namespace";
import { clearSize } from "../menu-kit";
import { type CardLook, paintLandscape } from "./landscape";
import { regionRect } from "./layout";
import { type RegionEntry, regionEntries } from "./list";

/**
 * Paints the column of region buttons and reports nothing back. drawRegions takes the entries from
 * the list and gives each its rectangle; drawRegion reads the counts and the filter from the game
 * and picks one look, which then steers the ground, the emblem and the rim. The order of painting
 * matters: glow, ground, emblem, words and bar, then the rim over them all.
 */
type Ctx = CanvasRenderingContext2D;

const RADIUS = 8;
const DONE = "#5fe08a";
/** Those that are no region of the map. */
const PLAIN: Record<string, [from: string, to: string]> = { all: ["#a8323e", "#3a1020"], 9: ["#7a3cc8", "#241040"] };
/**
 * Runs from left to right, darkest under the words and clear where the emblem stands.
 */
const DUSK = [
  [0, "rgba(10,8,18,.86)"],
  [0.55, "rgba(10,8,18,.42)"],
  [1, "rgba(10,8,18,0)"],
] as const;

function paintGround(ctx: Ctx, value: string, look: CardLook, w: number, h: number): void {
  const plain = PLAIN[value];
  roundRect(ctx, 0, 0, w, h, RADIUS);
  ctx.clip();
  paintLandscape(ctx, w, h, look, {
    picture: plain ? null : G.UI.regImg(Number(value)),
    colour: plain ? linear(ctx, 0, 0, w, h, [0, plain[0]], [1, plain[1]]) : null,
    dusk: linear(ctx, 0, 0, w, 0, ...DUSK),
  });
}

function drawGround(ctx: Ctx, value: string, look: CardLook, { x, y, w, h }: Rect): void {
  // Without its picture a region gets a flat panel and returns before keptSurface, so no ground
  // lacking its landscape is stored under the key.
  if (!(value in PLAIN) && !G.UI.regImg(Number(value))) {
    box(ctx, x, y, w, h, RADIUS, G.UI.PANEL);
    return;
  }
  // The key must name whatever changes the painting. The height is in it because it depends on the
  // number of regions; the width isn't, as regionRect gives the same one to each.
  const ground = keptSurface(`region.${value}.${look}.${h}`, w, h, (at) => paintGround(at, value, look, w, h));
  ctx.drawImage(ground, x, y, w, h);
}

/** Stands a little below the button's edge, and moves only for the chosen region. */
function drawEmblem(ctx: Ctx, form: FormKey, look: CardLook, { x, y, w, h }: Rect, frame: number): void {
  const { Sprites } = G;
  const body = Sprites.thumbBox(form);
  if (!body) return;
  // The body fills the button's height plus 2 but never gets wider than 64. At height 44, a body
  // 23 high and 16 wide gets min(46 / 23, 64 / 16) = 2.
  const scale = Math.min((h + 2) / body.h, 64 / body.w);
  // Offsets by the body's own centre, so its visible right edge ends 6 units inside the button,
  // whatever empty margin the sprite has.
  const middleX = x + w - 6 - (body.w * scale) / 2 - body.cx * scale;
  const middleY = y + h + 3 - (body.cy + body.h / 2) * scale;
  ctx.save();
  // The clip cuts the feet at the button's lower edge but leaves 12 units above the top for a pose
  // that reaches higher.
  roundRect(ctx, x, y - 12, w, h + 12, RADIUS);
  ctx.clip();
  const paint = (down: number, tint: string | undefined, alpha: number) => {
    const options = { tint, alpha: ctx.globalAlpha * alpha };
    if (look === "chosen") {
      Sprites.needIdle(form);
      Sprites.draw(ctx, form, "Idle", 0, Sprites.frameAt(form, "Idle", frame), middleX, middleY + down, scale, options);
    } else {
      Sprites.drawThumb(ctx, form, middleX, middleY + down, scale, options);
    }
  };
  // A black copy 2 units lower goes first and serves as the shadow.
  paint(2, "brightness(0)", 0.55);
  if (look === "chosen") paint(0, undefined, 1);
  else paint(0, "grayscale(.6)", look === "hovered" ? 0.9 : 0.7);
  ctx.restore();
}

function drawRegion(ctx: Ctx, game: Game, { value, label }: RegionEntry, rect: Rect): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = rect;
  const [held, total] = game.collCounts()[value];
  const chosen = game.collFilters().reg === value;
  const look: CardLook = chosen ? "chosen" : game.mouseIn(rect) ? "hovered" : "idle";
  if (chosen) box(ctx, x - 3, y - 3, w + 6, h + 6, RADIUS + 3, "rgba(255,210,60,.34)");
  drawGround(ctx, value, look, rect);
  // "all" has no creature of its own and gets the orb. A value that is no index of REGIONS takes
  // the mega emblem.
  if (value === "all") HUD.mirlorb(ctx, x + w - 22, y + h / 2, Math.min(15, h / 2 - 6));
  else drawEmblem(ctx, value in G.REGIONS ? UI.REG_LEG[Number(value)] : UI.MEGA_LEG, look, rect, game.frame);

  const ink = held === total ? DONE : chosen ? UI.GOLD : UI.SOFT;
  HUD.text(ctx, label, x + 8, y + h / 2 - 10, clearSize(ctx, label, 7, w - 16));
  HUD.text(ctx, `${held}/${total}`, x + 8, y + h / 2 + 4, 8, ink);
  // A total of 0 would make the share NaN, so it is divided by 1 instead.
  UI.bar(ctx, x + 8, y + h - 9, w - 16, 3, held / (total || 1), ink);
  if (chosen) rim(ctx, x, y, w, h, RADIUS, UI.GOLD, 2);
  else if (look === "hovered") rim(ctx, x, y, w, h, RADIUS, "rgba(255,210,60,.5)");
}

export function drawRegions(ctx: Ctx, game: Game): void {
  const entries = regionEntries();
  unfoldEach(entries, (entry, i) => drawRegion(ctx, game, entry, regionRect(i, entries.length)));
}
