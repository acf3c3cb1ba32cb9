/** The picture of a run: the room through the camera, what lies over it, and the wipes between rooms and floors. */
import type { Player } from "../combat/player/player";
import { light } from "../core/colours";
import { tidy } from "../core/lent-context";
import type { Vector } from "../core/math";
import { beginAnew, hasTime, unfold } from "../core/unfolding";
import { isAwaited, paintAhead, paintEntered } from "../fx/room/ahead";
import { poly } from "../hud/kit/paths";
import { extend, G } from "../namespace";
import type { Side } from "../world/floors/plan";
import type { Room } from "../world/room/room";
import type { Game } from "./game";
import type { Transition } from "./run/room-changes";

type Ctx = CanvasRenderingContext2D;

export interface GameScene {
  /** The room is not painted yet, so what lies beside the stage stays dark too. */
  isDark(): boolean;
  drawPlay(ctx: CanvasRenderingContext2D): void;
  /** The scene without the display over it. */
  drawScene(ctx: CanvasRenderingContext2D): void;
  drawHoldItem(ctx: CanvasRenderingContext2D, player: Player): void;
  drawOverlays(ctx: CanvasRenderingContext2D): void;
}

declare module "./game" {
  interface Game extends GameScene {}
}

/** Where the old room goes when the party leaves by that side, in stages. */
const SLIDE_TO: Record<Side, Vector> = { e: { x: -1, y: 0 }, w: { x: 1, y: 0 }, s: { x: 0, y: -1 }, n: { x: 0, y: 1 } };

/** Steps of the fall through a trapdoor before the screen darkens, and until it is black. */
const FALL_SEEN = 42;
const FALL_FADE = 24;

/** Milliseconds in which most devices paint what lies beside the stage. On others the room comes a frame later. */
const BESIDE = 8;

const TURN = 2 * Math.PI;

/** Steps of a change in all; a floor's and a death's are 40 when nobody says. */
const length = (change: Transition): number => change.T ?? 40;
const progress = (change: Transition): number => G.M.clamp(1 - change.t / length(change), 0, 1);

function zoom(ctx: Ctx, { x, y }: Vector, factor: number): void {
  ctx.translate(x, y);
  ctx.scale(factor, factor);
  ctx.translate(-x, -y);
}

/** Camera, zooms and shake; the order decides about what a zoom turns. */
function placeCamera(ctx: Ctx, game: Game, player: Player): void {
  const { HUD, Settings } = G;
  const { transition, deathT } = game;
  if (game.camY) ctx.translate(0, -Math.round(game.camY));
  if (deathT !== null) zoom(ctx, player, 1 + 0.3 * HUD.easeOut(deathT / 40));
  if (transition?.dir === "iris" && !Settings.reduceMotion) {
    zoom(ctx, player, 1 + 0.12 * (1 - HUD.easeOut(progress(transition))));
  }
  if (game.shake > 0 && Settings.on("shake") && transition?.dir !== "slide") {
    ctx.translate((Math.random() - 0.5) * game.shake, (Math.random() - 0.5) * game.shake);
  }
}

/** The old room leaves the stage, and everything drawn after it comes in from the other side. */
function slide(ctx: Ctx, change: Transition, camY: number): void {
  const way = change.side ? SLIDE_TO[change.side] : { x: 0, y: 0 };
  const { W, H } = G.C;
  const p = G.HUD.easeInOut(progress(change));
  const top = Math.round(way.y * H * p) + Math.round(camY); // the picture was taken through the old room's camera
  if (change.snap) ctx.drawImage(change.snap, Math.round(way.x * W * p), top, W, H);
  ctx.translate(Math.round(way.x * W * (p - 1)), Math.round(way.y * H * (p - 1)));
}

/** The floor's name, as long as there is nothing else to see. */
function drawArrival(ctx: Ctx, game: Game): void {
  ctx.fillStyle = "#000";
  G.HUD.fullRect(ctx);
  G.HUD.floorTitle(ctx, game);
}

function drawAimLine(ctx: Ctx, { x, y, a, color }: NonNullable<Game["telegraph"]>): void {
  ctx.save();
  ctx.setLineDash([12, 10]);
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.lineTo(x + 1400 * Math.cos(a), y + 1400 * Math.sin(a));
  const tones = ["#14060e", color, light(color, 0.8)]; // one of them stands out from every floor
  tones.forEach((tone, i) => {
    ctx.strokeStyle = tone;
    ctx.lineWidth = 9 - 3 * i;
    ctx.stroke();
  });
  ctx.restore();
}

function drawFallen(ctx: Ctx, player: Player, steps: number): void {
  const { Sprites } = G;
  const { x, y, r, dir, scale } = player;
  const form = player.dex ?? player.char.dex;
  Sprites.drawShadow(ctx, x, y + 0.85 * r, 0.9 * r, 0.3);
  const frame = Sprites.frameAt(form, "Faint", Math.floor(steps / 2), false);
  Sprites.draw(ctx, form, "Faint", dir, frame, x, y, scale);
}

function drawFall(ctx: Ctx, game: Game, player: Player, change: Transition): void {
  const p = progress(change);
  for (const one of game.players) if (!one.dead) G.FX.drawTrapdoorFall(ctx, one, Math.min(1, 1.3 * p));
  G.FX.drawTrapdoorDescent(ctx, change.x ?? player.x, change.y ?? player.y, p);
}

function flash(ctx: Ctx, alpha: number): void {
  if (alpha <= 0) return;
  ctx.fillStyle = `rgba(255,255,255,${alpha.toFixed(3)})`;
  G.HUD.fullRect(ctx);
}

/** How black the wipe of a change is. */
function wipe(change: Transition): number {
  const { dir, t } = change;
  if (dir === "in") return G.M.clamp(t / 14, 0, 1);
  if (dir === "room") return G.M.clamp(1 - t / 14, 0, 1);
  if (dir === "floor") return G.M.clamp((length(change) - t - FALL_SEEN) / FALL_FADE, 0, 1);
  return 0;
}

/** Black with a growing hole around the player, and a gold ring on its edge. */
function drawIris(ctx: Ctx, game: Game, change: Transition): void {
  const { view, HUD } = G;
  const { x0, y0, x1, y1 } = view ?? { x0: 0, y0: 0, x1: G.C.W, y1: G.C.H };
  const p = HUD.easeOut(progress(change));
  const x = game.player?.x ?? G.C.CX;
  const y = (game.player?.y ?? G.C.CY) - game.camY;
  const radius = Math.max(1, p * (Math.hypot(Math.max(x - x0, x1 - x), Math.max(y - y0, y1 - y)) + 40));
  ctx.save();
  ctx.fillStyle = "#000";
  ctx.beginPath();
  ctx.rect(x0, y0, x1 - x0, y1 - y0);
  ctx.arc(x, y, radius, 0, TURN);
  ctx.fill("evenodd");
  ctx.globalAlpha = 0.6 * (1 - p);
  ctx.strokeStyle = HUD.GOLD;
  ctx.lineWidth = 4;
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, TURN);
  ctx.stroke();
  ctx.restore();
}

/** Rays behind an item that was just taken; they fade within 40 steps. */
function drawRays(ctx: Ctx, x: number, y: number, frame: number, alpha: number, left: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(frame / 14);
  ctx.globalAlpha = alpha * left * 0.7;
  ctx.fillStyle = "#fff6c0";
  for (let ray = 0; ray < 8; ray++) {
    ctx.rotate(TURN / 8);
    poly(ctx, [0, -14], [4, -30 - 12 * left], [-4, -30 - 12 * left]);
    ctx.fill();
  }
  ctx.restore();
}

function drawRun(ctx: Ctx, game: Game, room: Room): void {
  game.drawScene(ctx);
  G.HUD.draw(ctx, game);
  game.drawOverlays(ctx);
  if (hasTime()) paintAhead(room, game);
  if (game.state === "dead" || game.state === "win") game.drawEnd(ctx, game.state === "win");
}

export function setupScene(): void {
  extend<Game, GameScene>(G.Game.prototype, {
    isDark() {
      return this.state === "play" && this.room !== null && isAwaited(this.room, this);
    },

    drawPlay(ctx) {
      const shared = G.Coop.active;
      if (this.state === "pause") {
        this.drawPause(ctx);
        return;
      }
      if (this.state === "inventory") {
        this.drawBlurred(ctx, shared ? 0.45 : 0.55, shared ? 0 : 1.5);
        G.HUD.inventory(ctx, this, G.HUD.easeOut(this.pauseT / 10));
        return;
      }
      const { room } = this;
      if (!room) return; // a guest waits for the host's floor
      if (isAwaited(room, this)) {
        beginAnew();
        drawArrival(ctx, this);
        if (!paintEntered(room, this)) return;
      }
      if (!unfold([() => drawRun(ctx, this, room)], BESIDE)) drawArrival(ctx, this);
    },

    drawScene(ctx) {
      const { room, player, players, transition, hidePlayers, deathT } = this;
      if (!room || !player) return;
      const { a, b, c, d, e, f } = ctx.getTransform(); // an effect that fails gives up whatever is saved
      placeCamera(ctx, this, player);
      if (transition?.dir === "slide") slide(ctx, transition, this.camY);
      room.draw(ctx, this);
      if (players.length > 1 && !hidePlayers && G.Settings.nameTags !== false) G.HUD.nameTags(ctx, this);
      G.HUD.doorHint(ctx, this);
      if (this.telegraph) drawAimLine(ctx, this.telegraph);
      if (deathT !== null && players.length < 2) drawFallen(ctx, player, deathT);
      if (!hidePlayers) for (const one of players) this.drawHoldItem(ctx, one);
      if (transition?.dir === "floor") drawFall(ctx, this, player, transition);
      ctx.setTransform(a, b, c, d, e, f);
      tidy(ctx);
      if (!G.Settings.on("flashes")) return;
      flash(ctx, this.evolveFlash / 60);
      flash(ctx, (0.55 * this.itemFlash) / 16);
    },

    drawHoldItem(ctx, player) {
      const { holdItem, holdT } = player;
      if (!holdItem || holdT <= 0) return;
      const { HUD } = G;
      const held = holdItem.T - holdT;
      const k = HUD.easeOut(held / 8);
      const bounce = 8 * Math.abs(Math.sin(held / 5)) * Math.max(0, 1 - held / 28);
      const rays = Math.max(0, 1 - held / 40);
      const { x } = player;
      const y = player.y - 16 * player.scale - 22 - bounce - 14 * (1 - k);
      HUD.glow(ctx, x, y, 46, "#ffffff", k * (0.5 + 0.25 * Math.sin(this.frame / 4)));
      if (rays > 0) drawRays(ctx, x, y, this.frame, k, rays);
      ctx.save();
      ctx.globalAlpha = k;
      HUD.itemIcon(ctx, holdItem.def.icon, x, y, 1.5 * (0.8 + 0.2 * k));
      ctx.restore();
    },

    drawOverlays(ctx) {
      const { pedPanel, transition } = this;
      if (pedPanel) {
        ctx.save();
        ctx.translate(0, -this.camY);
        G.HUD.pedestalPanel(ctx, this, pedPanel);
        ctx.restore();
      }
      if (!transition) return;
      if (transition.dir === "iris") drawIris(ctx, this, transition);
      const alpha = wipe(transition);
      if (alpha <= 0) return;
      ctx.fillStyle = `rgba(0,0,0,${alpha.toFixed(3)})`;
      G.HUD.fullRect(ctx);
    },
  });
}
