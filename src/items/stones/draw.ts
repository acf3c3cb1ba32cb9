/** What stones show in a room: what lies and burns there, the light that ties, and who is weakest. */
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import { fillDot, fillOval, ink, strokePath, tongue } from "../../fx/brush/brush";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { endOf, type Sprout, type StoneGround } from "./ground";
import { weakestIn } from "./hits";

type Ctx = CanvasRenderingContext2D;
/** `left`: steps until it ends. */
type Painter = (ctx: Ctx, x: number, y: number, left: number, frame: number) => void;

const TURN = 2 * Math.PI;
/** Steps over which things fade. */
const FADE = 30;
/**
 * Wider than the reach of 150 with which tether in players.ts picks its target, so the light does
 * not break off as soon as a target drifts a little between two picks.
 */
const TETHER = 160;

/** From the ground up. */
const PAINTERS: [kind: "puddle" | "vortex" | "trail" | "pyre" | "ice" | "ghost", paint: Painter][] = [
  ["puddle", drawPuddle],
  ["vortex", drawWhirl],
  ["trail", drawFootprint],
  ["pyre", drawPyre],
  ["ice", drawBlock],
  ["ghost", drawGhost],
];

/**
 * The ground comes first, so that tethers, earth and the aura lie over it. hidePlayers leaves out
 * only what belongs to the players in the loop; the aura around an enemy is still drawn.
 */
export function drawStones(ctx: Ctx, room: Room, game: Game): void {
  const { frame } = game;
  if (room._sx) drawGround(ctx, room._sx, frame);
  for (const player of game.hidePlayers ? [] : game.players) {
    if (player.dead) continue;
    if (player.flags.st_alba) drawTether(ctx, player, frame);
    if (player.fx.dig) drawEarth(ctx, player, frame);
  }
  // The same weakestIn serves the damage bonus of mg_aura, so the ringed enemy is the one that
  // takes more. Its answer is kept for the whole frame, hence the second look at whether that
  // enemy has died since.
  const weakest = game.player?.flags.mg_aura && !game.player.dead ? weakestIn(room, game) : null;
  if (weakest && !weakest.dead) drawAura(ctx, weakest.x, weakest.y + 0.7 * weakest.r, weakest.r, frame);
}

function drawGround(ctx: Ctx, ground: StoneGround, frame: number): void {
  // The caller's alpha is multiplied into each mark and put back before the sprouts, which have no
  // end and so do not fade.
  const alpha = ctx.globalAlpha;
  for (const [kind, paint] of PAINTERS) {
    for (const mark of ground[kind]) {
      const left = endOf(kind, mark) - frame;
      // Full strength until 30 steps are left, then in even steps down: with 15 left, a mark has
      // half the caller's alpha.
      ctx.globalAlpha = alpha * Math.min(1, left / FADE);
      paint(ctx, mark.x, mark.y, left, frame);
    }
  }
  ctx.globalAlpha = alpha;
  for (const sprout of ground.sprout) drawSprout(ctx, sprout, frame);
}

function drawPuddle(ctx: Ctx, x: number, y: number, _left: number, frame: number): void {
  fillOval(ctx, x, y, 70, 50, "#5a4a3a", 0.4);
  fillOval(ctx, x - 6, y - 4, 52, 34, "#7a6850", 0.35);
  // Runs from 0 to 59/60 and starts again. At frame 30 the ripple measures 33 by 23.5 with alpha
  // 0.3; it is almost clear when it jumps back to the middle.
  const share = (frame % 60) / 60;
  ctx.beginPath();
  ctx.ellipse(x, y, 66 * share, 47 * share, 0, 0, TURN);
  strokePath(ctx, "#d8c8a8", 0.6 * (1 - share), 2);
}

function drawWhirl(ctx: Ctx, x: number, y: number, _left: number, frame: number): void {
  ctx.lineCap = "round";
  for (let k = 0; k < 3; k++) {
    // The arcs start a third of a turn apart and all go back by 1/6 radian a frame, so a full turn
    // takes about 38 frames.
    const from = (TURN * k) / 3 - frame / 6;
    ctx.beginPath();
    ctx.ellipse(x, y, 14 + 9 * k, 9 + 6 * k, 0, from, from + 1.9);
    strokePath(ctx, k % 2 ? "#ffffff" : "#8fe0f0", 0.75, 3);
  }
  // The context is shared, so the round ends must not reach the lines of later painters.
  ctx.lineCap = "butt";
}

function drawFootprint(ctx: Ctx, x: number, y: number, left: number, frame: number): void {
  // For a footprint, frame + left is its end and does not change. Each flame thus keeps one height
  // between 8 and 14, and only its lean moves with the frame.
  const height = 11 + 3 * Math.sin((frame + left) / 4 + x);
  tongue(ctx, x, y, height, 4, 1.5 * Math.sin(frame / 5 + x), ink("#7ab8ff", 0.8), ink("#e8f6ff", 0.9));
}

function drawPyre(ctx: Ctx, x: number, y: number, _left: number, frame: number): void {
  G.FX.glow(ctx, x, y - 8, 45, "#ff8a3a", 0.45);
  for (let k = 0; k < 5; k++) {
    const aside = 9 * (k - 2);
    // The middle flame is tallest: the bases are 18, 22, 26, 22 and 18, each flickering by up to
    // 5. The phase of 2 * k keeps them out of step.
    const height = 26 - 4 * Math.abs(k - 2) + 5 * Math.sin(frame / 5 + 2 * k);
    tongue(ctx, x + aside, y + 4, height, 7, 3 * Math.sin(frame / 7 + k), "#ff6a1c", "#ffd060");
  }
}

/**
 * The picture reaches 16 to each side, 22 up and 12 down. stopShots catches in a larger box around
 * the same point, 20 to each side and 22 up and down.
 */
function drawBlock(ctx: Ctx, x: number, y: number): void {
  ctx.fillStyle = ink("#9adcf4", 0.6);
  ctx.fillRect(x - 16, y - 22, 32, 34);
  ctx.fillStyle = ink("#e8faff", 0.8);
  ctx.fillRect(x - 16, y - 22, 32, 4);
  ctx.fillRect(x - 11, y - 14, 3, 12);
  ctx.fillRect(x - 6, y - 14, 3, 5);
  ctx.strokeStyle = ink("#3a78a8", 0.8);
  ctx.lineWidth = 2;
  ctx.strokeRect(x - 16, y - 22, 32, 34);
}

function drawGhost(ctx: Ctx, x: number, y: number, _left: number, frame: number): void {
  // Only the picture bobs. The mark itself, from which haunt measures and moves, is left alone.
  const top = y - 8 + 2 * Math.sin(frame / 6);
  G.FX.glow(ctx, x, top, 20, "#8a4ad8", 0.5);
  tongue(ctx, x, top + 12, -16, 8, 3 * Math.sin(frame / 8), ink("#3a2450", 0.85), ink("#5a3a7a", 0.85));
  fillOval(ctx, x, top + 8, 9, 9, "#3a2450", 0.9);
  for (const side of [-3, 3]) fillDot(ctx, x + side, top + 7, 3, "#ff4a5a");
}

function drawSprout(ctx: Ctx, { x, y, cd }: Sprout, frame: number): void {
  const sway = 1.5 * Math.sin(frame / 14 + x);
  // shootFrom sets cd to 45 and then counts down, so the head stays low for the values 45 to 41. A
  // new sprout begins at 30 and stands upright.
  const head = y - 14 + (cd > 40 ? 3 : 0); // it ducks after a shot
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.quadraticCurveTo(x, y - 8, x + sway, head);
  strokePath(ctx, "#3a8a2a", 1, 3);
  for (const side of [-1, 1]) fillOval(ctx, x + sway + 6 * side, head, 7, 3.5, "#6fdc5a", 1, -0.5 * side);
  fillDot(ctx, x + sway, head - 1, 4, "#d8ff9a");
}

function drawTether(ctx: Ctx, player: Player, frame: number): void {
  const target = player._teth;
  // The target is picked only every 20 frames; in between it can die or walk off, so both are
  // checked at each drawing.
  if (!target || target.dead || G.M.dist(player.x, player.y, target.x, target.y) >= TETHER) return;
  ctx.setLineDash([8, 6]);
  // A falling offset lets the dashes run from the player to the target, one pixel a frame.
  ctx.lineDashOffset = -frame;
  ctx.beginPath();
  ctx.moveTo(player.x, player.y - 8);
  ctx.lineTo(target.x, target.y - 8);
  strokePath(ctx, "#7ff0dc", 0.4, 6);
  strokePath(ctx, "#ffffff", 0.85, 2);
  ctx.setLineDash([]);
}

/** It hides the feet, so that the creature seems to be in it. */
function drawEarth(ctx: Ctx, { x, y, r }: Vector & { r: number }, frame: number): void {
  const ground = y + 0.6 * r;
  fillOval(ctx, x, ground, r + 10, 11, "#4a3424");
  fillOval(ctx, x, ground - 3, r + 6, 8, "#8a6a48");
  for (let k = 0; k < 4; k++) {
    // The absolute value keeps the clods above the ground: they hop between 0 and 5 and never
    // sink.
    const hop = 5 * Math.abs(Math.sin(frame / 4 + 1.7 * k));
    fillDot(ctx, x + (r + 4) * Math.cos(1.9 * k), ground - 4 - hop, 4, "#b08a5c");
  }
}

function drawAura(ctx: Ctx, x: number, y: number, r: number, frame: number): void {
  const pulse = 2 * Math.sin(frame / 8);
  ctx.beginPath();
  // Flattened to 0.45 so that it seems to lie on the floor. With r = 10 it is 14 to 18 wide to
  // each side and 6.3 to 8.1 high.
  ctx.ellipse(x, y, r + 6 + pulse, 0.45 * (r + 6 + pulse), 0, 0, TURN);
  strokePath(ctx, "#2a6ad8", 0.5, 5);
  strokePath(ctx, "#8fd8ff", 0.95, 2);
}
