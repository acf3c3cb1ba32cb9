/** The air of a zone: wind and snow, the dark and the lights in it, and the Void that swallows the middle of the room. */
import { type Picture, painted } from "../../core/painting";
import { faded } from "../../fx/brush/faded";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../room/room";
import type { Gust } from "./clocks";
import { type Wisp, wispsOf } from "./ground";
import { isActive, type ZoneRules } from "./rules";

type Ctx = CanvasRenderingContext2D;

/**
 * Added to the rules object at setup, so drawOver can call rulesOf and wind through this.
 */
export interface ZoneAirPictures {
  drawOver(ctx: Ctx, room: Room, game: Game): void;
}

/**
 * Merges the method into the ZoneRules interface for the type checker; the function itself arrives
 * only when setupZoneAirPictures runs.
 */
declare module "./rules" {
  interface ZoneRules extends ZoneAirPictures {}
}

const FULL = 2 * Math.PI;
const STREAKS = 56;
const FLAKES = 46;

/** The light of a blackout, and what is left outside it. */
const BLACKOUT = { r: 130, clear: 0.3, alpha: 0.88, flat: 0.8 };
/**
 * The reach is r with no wisp taken and r + more, 250, at full light. Unlike a blackout, the
 * strength stays the same.
 */
const GLOOM = { r: 120, more: 130, clear: 0.45, alpha: 0.6, flat: 0.5 };

/**
 * One wisp adds 0.4, which widens the reach from 120 to 172. The reach stops growing at 1, but the
 * light may be stored up to 1.6: the extra 0.6 lasts 900 fading frames before the circle begins to
 * shrink.
 */
const WISP = { reach: 28, light: 0.4, most: 1.6, fade: 1 / 1500 };

/** The stage, and what the window shows beside it. */
function edges(): { left: number; top: number; w: number; h: number } {
  // Without a view the stage alone is covered. With one, the bounds only ever grow beyond the
  // stage: an x0 of -40.5 gives left = -41, and an x0 of 12 still gives 0.
  const { x0 = 0, y0 = 0, x1 = G.C.W, y1 = G.C.H } = G.view ?? {};
  const left = Math.min(0, Math.floor(x0));
  const top = Math.min(0, Math.floor(y0));
  return { left, top, w: Math.max(G.C.W, Math.ceil(x1)) - left, h: Math.max(G.C.WH, Math.ceil(y1)) - top };
}

function fillAll(ctx: Ctx, colour: string, alpha: number): void {
  const { left, top, w, h } = edges();
  ctx.fillStyle = colour;
  faded(ctx, alpha, () => ctx.fillRect(left, top, w, h));
}

/**
 * Keyed by the clear share alone, since the size is fixed and drawDark applies the strength. The
 * two callers use 0.3 and 0.45, so two pictures are kept at most.
 */
const holes = new Map<number, Picture>();
const HOLE = 96;

/** A square of darkness with a light in its middle, painted once: a gradient over the whole stage is dear. */
function holePicture(clear: number): Picture {
  let picture = holes.get(clear);
  if (picture) return picture;
  picture = painted(2 * HOLE, 2 * HOLE, (ctx) => {
    // Fully clear up to this share of the radius, then darker until the rim: 0.3 leaves 28.8 of 96
    // pixels clear. Beyond the rim a canvas gradient keeps its last colour, so the corners are
    // solid and join the darkness around the square.
    const fade = ctx.createRadialGradient(HOLE, HOLE, clear * HOLE, HOLE, HOLE, HOLE);
    fade.addColorStop(0, "rgba(3,2,8,0)");
    fade.addColorStop(1, "rgb(3,2,8)");
    ctx.fillStyle = fade;
    ctx.fillRect(0, 0, 2 * HOLE, 2 * HOLE);
  });
  holes.set(clear, picture);
  return picture;
}

function drawDark(ctx: Ctx, game: Game, reach: number, clear: number, alpha: number): void {
  const { player } = game;
  // Whole numbers make the four bands and the picture meet on the same pixel edges, with no bright
  // seam between them. Without a player the light stands at the stage's centre.
  const r = Math.round(reach);
  const x = Math.round(player?.x ?? G.C.CX);
  const y = Math.round(player?.y ?? G.C.CY);
  const { left, top, w, h } = edges();
  faded(ctx, alpha, () => {
    ctx.fillStyle = "rgb(3,2,8)";
    // The bands above and below take the full width and the side bands only the height of the
    // square. No pixel is covered twice, which would show as a darker strip at partial strength. A
    // band has size zero where the square passes the edge.
    ctx.fillRect(left, top, w, Math.max(0, y - r - top));
    ctx.fillRect(left, y + r, w, Math.max(0, top + h - y - r));
    ctx.fillRect(left, y - r, Math.max(0, x - r - left), 2 * r);
    ctx.fillRect(x + r, y - r, Math.max(0, left + w - x - r), 2 * r);
    // The picture is stretched from 192 pixels to twice the reach, so it is smoothed here, and the
    // old setting is put back for the pixel art drawn later.
    const smooth = ctx.imageSmoothingEnabled;
    ctx.imageSmoothingEnabled = true;
    ctx.drawImage(holePicture(clear), x - r, y - r, 2 * r, 2 * r);
    ctx.imageSmoothingEnabled = smooth;
  });
}

function drawGust(ctx: Ctx, { k, dir, F }: Gust, icy: boolean, frame: number): void {
  const { hash } = G.FX;
  const { left, top, w, h } = edges();
  fillAll(ctx, icy ? "#cfe8ff" : "#ffe8c0", (icy ? 0.2 : 0.1) * k);
  ctx.fillStyle = icy ? "#f4fbff" : "#fff4dc";
  const alpha = ctx.globalAlpha;
  // No streak is stored: its speed, length, height and strength follow from its number, and its
  // place from the frame.
  for (let i = 0; i < STREAKS; i++) {
    const speed = (9 + 9 * hash(i, 1)) * F;
    const length = 24 + 60 * hash(i, 2);
    // The path is longer than the window by a streak's length at both ends, so a streak wraps
    // round only while it is out of sight.
    const span = w + 2 * length;
    const way = (hash(i, 3) * span + speed * frame) % span;
    const x = dir > 0 ? left - length + way : left + w + length - way;
    const y = top + hash(i, 4) * h + 5 * Math.sin(frame / 20 + i);
    ctx.globalAlpha = alpha * (0.2 + 0.4 * hash(i, 5)) * k;
    // Rows snap to even pixels to keep to the grid of the pixel art.
    ctx.fillRect(Math.round(x), 2 * Math.round(y / 2), Math.round(length), 2);
  }
  ctx.globalAlpha = alpha;
}

function drawSnow(ctx: Ctx, gust: Gust | null, frame: number): void {
  const { hash } = G.FX;
  const { left, top, w, h } = edges();
  // Between gusts this is 0, and the flakes only drift gently while they fall.
  const wind = gust ? 6 * gust.k * gust.dir : 0;
  const alpha = ctx.globalAlpha;
  ctx.fillStyle = "#ffffff";
  for (let i = 0; i < FLAKES; i++) {
    const drift = hash(i, 6) * w + 14 * Math.sin(frame / 60 + i) + (0.4 + wind * 0.2) * frame;
    // In JavaScript a remainder keeps the sign of its left side, and drift turns negative in a
    // wind to the left. Adding w first brings it back: with w = 960, -30 becomes 930.
    const x = left + (((drift % w) + w) % w);
    const y = top + ((hash(i, 7) * h + (0.7 + hash(i, 8)) * frame) % h);
    // Every third flake is large, starting with number 0.
    const size = i % 3 ? 2 : 4;
    ctx.globalAlpha = alpha * (0.35 + 0.4 * hash(i, 9));
    ctx.fillRect(2 * Math.round(x / 2), 2 * Math.round(y / 2), size, size);
  }
  ctx.globalAlpha = alpha;
}

/** What must not be stepped on shines through the dark. */
function outlineEnergy(ctx: Ctx, room: Room, k: number, frame: number): void {
  ctx.strokeStyle = "#c890ff";
  ctx.lineWidth = 2;
  // The outline follows the strength k of the darkness, so it comes and goes with the blackout.
  // The ellipse is flattened as the ground is.
  for (const { type, x, y, r } of room.hazards) {
    if (type !== "energy") continue;
    G.FX.glow(ctx, x, y, 1.1 * r, "#a060ff", 0.35 * k);
    ctx.beginPath();
    ctx.ellipse(x, y, r, 0.62 * r, 0, 0, FULL);
    faded(ctx, k * (0.65 + 0.3 * Math.sin(frame / 8)), () => ctx.stroke());
  }
}

function drawBlackout(ctx: Ctx, room: Room, game: Game): void {
  const k = G.ZoneRules.dark(game);
  if (k <= 0) return;
  // On the slowest level one flat and slightly weaker veil replaces the hole, so there is no
  // circle of light round the player.
  if (G.Perf.level >= 3) fillAll(ctx, "rgb(3,2,8)", BLACKOUT.flat * k);
  else drawDark(ctx, game, BLACKOUT.r, BLACKOUT.clear, BLACKOUT.alpha * k);
  // Has to come after the darkness, or the outlines would be covered by it.
  outlineEnergy(ctx, room, k, game.frame);
}

function takeWisp(wisp: Wisp, x: number, y: number, room: Room, game: Game): void {
  // Marked first, so that the next frame skips it and its light is counted once.
  wisp.got = true;
  game._zrL!.lit = Math.min(WISP.most, game._zrL!.lit + WISP.light); // drawn before its wisps
  G.Coop.quiet(() => G.FX.burst(room, x, y, 12, ["#8affc0", "#ffffff"], { speed: 2.5, size: 2, life: 26 }));
}

/** Wisps belong to each page: everybody lights the own way. */
function drawWisps(ctx: Ctx, room: Room, game: Game): void {
  const { player, frame } = game;
  for (const wisp of wispsOf(room, game)) {
    if (wisp.got) continue;
    // The sway is part of the position that is tested below, so a wisp is taken where it is seen
    // and not at its resting place.
    const x = wisp.x + 14 * Math.sin(frame / 50 + wisp.s);
    const y = wisp.y + 9 * Math.cos(frame / 37 + 1.7 * wisp.s);
    if (player && !player.dead && G.M.dist(player.x, player.y, x, y) < WISP.reach) {
      takeWisp(wisp, x, y, room, game);
      continue;
    }
    drawWisp(ctx, x, y, frame + 20 * wisp.s);
  }
}

/** Rows of a flame that licks to one side and the other. */
const FLAME = [1, 1, 2, 3, 4, 4, 3, 2];

function drawWisp(ctx: Ctx, x: number, y: number, t: number): void {
  G.FX.glow(ctx, x, y, 34 + 4 * Math.sin(t / 9), "#5affa0", 0.5);
  FLAME.forEach((half, row) => {
    // Only the upper four rows sway, less the lower they lie. Row 0 moves by up to round(1.4) = 1
    // cell, while row 3 reaches at most 0.35 and so stays still.
    const lick = row < 4 ? Math.round(Math.sin(t / 6 + row) * (1 - row / 4) * 1.4) : 0;
    const left = 2 * (Math.round(x / 2) - half + lick);
    const top = 2 * (Math.round(y / 2) - 5 + row);
    ctx.fillStyle = "#5ae898";
    ctx.fillRect(left, top, 4 * half, 2);
    // The bright core leaves two cells of green on each side: half = 3 gives 4 pixels and half = 4
    // gives 8, but for 2 nothing would be left.
    if (half < 3) return;
    ctx.fillStyle = "#e8fff0";
    ctx.fillRect(left + 4, top, 4 * half - 8, 2);
  });
}

function drawGloom(ctx: Ctx, room: Room, game: Game): void {
  // Made on the first draw and kept on the game, so the stored light carries over from room to
  // room.
  const light = (game._zrL ??= { lit: 0, fl: game.frame });
  // The light fades once per frame number, so drawing the same frame again, as in a pause, costs
  // nothing.
  if (light.fl !== game.frame) {
    light.fl = game.frame;
    light.lit = Math.max(0, light.lit - WISP.fade);
  }
  if (G.Perf.level >= 3) fillAll(ctx, "rgb(3,2,8)", GLOOM.flat);
  else drawDark(ctx, game, GLOOM.r + GLOOM.more * Math.min(1, light.lit), GLOOM.clear, GLOOM.alpha);
  // Drawn over the darkness, so wisps can be seen from outside the circle.
  drawWisps(ctx, room, game);
}

export function setupZoneAirPictures(): void {
  extend<ZoneRules, ZoneAirPictures>(G.ZoneRules, {
    drawOver(ctx, room, game) {
      const rules = this.rulesOf(game);
      if (!rules.length || !isActive(room, game)) return;
      const { frame } = game;
      const icy = rules.includes("ventisca");
      // Streaks and snow are dropped for speed or by choice, but the darkness below is not, since
      // it is part of the rule. A setting that was never made counts as on.
      if (G.Settings.particles !== false && G.Perf.level < 2) {
        const gust = this.wind(game);
        if (gust) drawGust(ctx, gust, icy, frame);
        if (icy) drawSnow(ctx, gust, frame);
      }
      // Other types of room stay lit even on a dark floor.
      if (room.type === "normal") {
        if (rules.includes("apagon")) drawBlackout(ctx, room, game);
        if (rules.includes("oscuridad")) drawGloom(ctx, room, game);
      }
    },
  });
}
