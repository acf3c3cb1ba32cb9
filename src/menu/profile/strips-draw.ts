/** Achievements and great fights as two strips of marks, which tell about themselves when pointed at. */
import type { TrophyDef } from "../../combat/boss/types";
import type { Game } from "../../game/game";
import { box, ellipse } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { HEADER, TEXT_END, TEXT_X } from "./layout";

/**
 * Draws two rows of marks, one for achievements and one for boss trophies, with a count of those
 * held at the right end of each. While drawing, each row also checks whether the pointer is on a
 * mark, and answers a tip for it or null. The tip is not drawn there but handed back, so that the
 * caller can paint it with the last function after everything it must cover.
 */
type Ctx = CanvasRenderingContext2D;

/** In the player's language, over or under the mark that it is about. */
export interface Tip {
  text: string;
  /**
   * The middle of the tip's box, before it is pushed back inside the header.
   */
  x: number;
  /**
   * The upper edge of the tip's box.
   */
  y: number;
}

const LABEL_Y = 100;
/**
 * The width is that of the whole strip; a bar gets its share of it.
 */
const BARS = { y: 109, w: 360, h: 9, gap: 4 };
/**
 * The y is the discs' middle, and `most` the widest distance between two neighbouring middles.
 */
const DISCS = { x: 652, y: 118, most: 26 };

/**
 * The x is the right end of the text, so the count grows to the left as its digits do.
 */
function drawCount(ctx: Ctx, x: number, held: number, total: number): void {
  const { HUD, UI } = G;
  HUD.asIs.plain(ctx, `${held}/${total}`, x, LABEL_Y, 6, held ? UI.GOLD : UI.DIM, "right");
}

export function drawAchievements(ctx: Ctx, game: Game): Tip | null {
  const { HUD, UI, Unlocks, T } = G;
  const all = Unlocks.ACH;
  // With nothing to show the heading and the count are left out too, and no width is divided by
  // zero.
  if (!all.length) return null;
  let tip: Tip | null = null;
  // The gaps are taken off first: ten bars share 360 - 36, so each is 32.4 wide.
  const w = (BARS.w - BARS.gap * (all.length - 1)) / all.length;
  HUD.plain(ctx, "LOGROS", TEXT_X, LABEL_Y, 6, UI.SOFT, "left");
  all.forEach(({ id, name, desc }, i) => {
    const x = TEXT_X + i * (w + BARS.gap);
    const held = Unlocks.has(game, id);
    box(ctx, x, BARS.y, w, BARS.h, 3, held ? UI.GOLD : "#1c1730", held ? null : UI.LINE);
    // Two pixels on either side bridge the gap of 4, so the tip does not flicker between bars; the
    // extra height makes the thin bar easier to hit.
    if (!game.mouseIn({ x: x - 2, y: BARS.y - 6, w: w + 4, h: BARS.h + 12 })) return;
    const text = `${T(name)}: ${T(desc)}${held ? ` · ${T("¡CONSEGUIDO!")}` : ""}`;
    tip = { text, x: x + w / 2, y: BARS.y + BARS.h + 8 };
  });
  drawCount(ctx, TEXT_X + BARS.w, all.filter(({ id }) => Unlocks.has(game, id)).length, all.length);
  return tip;
}

function drawDisc(ctx: Ctx, { dex }: TrophyDef, x: number, r: number, earned: boolean): void {
  const { UI, Sprites } = G;
  ellipse(ctx, x, DISCS.y, r, r);
  ctx.fillStyle = earned ? "#4a3010" : "#15101f";
  ctx.fill();
  // An unearned trophy stays an empty dark disc, so its portrait is not given away.
  if (earned) {
    ctx.save();
    ctx.clip();
    Sprites.drawPortrait(ctx, dex, "Normal", x - r, DISCS.y - r, 2 * r);
    ctx.restore();
  }
  // Traced again because restoring the context does not bring back a path, and the portrait may
  // have replaced it. Stroked last, the ring covers the portrait's cut edge.
  ellipse(ctx, x, DISCS.y, r, r);
  ctx.lineWidth = earned ? 2 : 1;
  ctx.strokeStyle = earned ? UI.GOLD : UI.LINE;
  ctx.stroke();
}

/**
 * The floor is left out when it is 0 or missing, and only a trophy still to be won gets the note
 * in brackets.
 */
function aboutTrophy({ name, floor }: TrophyDef, earned: boolean): string {
  const { T } = G;
  const place = floor ? ` · ${T(`planta ${floor}`)}` : "";
  return `${T(name)}${place}${earned ? "" : ` (${T("por conseguir")})`}`;
}

export function drawMilestones(ctx: Ctx, game: Game): Tip | null {
  const { HUD, UI, BossKit, Settings } = G;
  const all = BossKit.TROPHIES;
  const r = all.length > 8 ? 8 : 10;
  // The distance at which the last disc still ends within the text area. With 200 to fill and 11
  // trophies, r is 8 and the room (200 - 16) / 10 = 18. The lower bound of 1 keeps a single trophy
  // from dividing by zero.
  const room = Math.floor((TEXT_END - DISCS.x - 2 * r) / Math.max(1, all.length - 1));
  const apart = Math.min(DISCS.most, room);
  let tip: Tip | null = null;
  HUD.plain(ctx, "HITOS", DISCS.x, LABEL_Y, 6, UI.SOFT, "left");
  all.forEach((trophy, i) => {
    const x = DISCS.x + r + i * apart;
    // Having the id as a key is what counts, whatever value is kept under it.
    const earned = Object.hasOwn(Settings.trophies, trophy.id);
    drawDisc(ctx, trophy, x, r, earned);
    // Discs closer than their diameter overlap in this test; the later one then wins, as it also
    // lies on top.
    if (game.mouseIn({ x: x - r, y: DISCS.y - r, w: 2 * r, h: 2 * r })) {
      tip = { text: aboutTrophy(trophy, earned), x, y: DISCS.y + r + 6 };
    }
  });
  const held = all.filter(({ id }) => Object.hasOwn(Settings.trophies, id)).length;
  drawCount(ctx, DISCS.x + 2 * r + (all.length - 1) * apart, held, all.length);
  return tip;
}

export function drawTip(ctx: Ctx, { text, x, y }: Tip): void {
  const { HUD, M } = G;
  const w = HUD.asIs.measure(ctx, text, 6) + 16;
  // Keeps the box 8 away from the header's sides, so the tip of a mark near an edge is no longer
  // centred on it.
  const left = M.clamp(x - w / 2, HEADER.x + 8, HEADER.x + HEADER.w - 8 - w);
  box(ctx, left, y, w, 18, 5, "rgba(8,6,14,.96)", HUD.rgba(HUD.GOLD, 0.5));
  HUD.asIs.plain(ctx, text, left + 8, y + 10, 6, "#fff", "left");
}
