/** The trainer at the top as one sees him: his team beside him, what he thinks, and his orbs in the air. */
import type { Vector } from "../../core/math";
import type { Picture } from "../../core/painting";
import type { Game } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { MountainModule } from "./mountain";
import { drawIce, drawSnowfall } from "./snow";
import { exitOf, fightOf, HEAL, RECALL, type Sending, type SummitFight } from "./summit";
import { drawOrb, drawTrainer, type TrainerPose, trainerSprite } from "./trainer";

type Ctx = CanvasRenderingContext2D;

export interface MountainDrawing {
  rojoSprite(pose: TrainerPose): Picture | null;
  /** What lies on the floor. */
  drawRoom(ctx: Ctx, room: Room, game: Game): void;
  /** The trainer, under everybody who fights. */
  drawSummit(ctx: Ctx, room: Room, game: Game): void;
  drawSnow(ctx: Ctx, room: Room, game: Game): void;
}

declare module "./mountain" {
  interface MountainModule extends MountainDrawing {}
}

/** Low enough for his hat to clear two bosses' bars. */
const FEET_Y = 148;
/** From his feet. */
const HAND: Readonly<Vector> = { x: -26, y: -76 };
/** Steps of an orb's flight. */
const FLIGHT = 45;
const DARK = "#1a1420";

const feet = (): Vector => ({ x: G.C.CX, y: G.C.OY + FEET_Y });

function bubble(ctx: Ctx, x: number, y: number, w: number): void {
  box(ctx, x, y, w, 22, 6, "#ffffff", DARK, 2);
  const tail = x + w;
  ctx.fillStyle = "#ffffff";
  ctx.strokeStyle = DARK;
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.moveTo(tail - 10, y + 21);
  ctx.lineTo(tail - 2, y + 28);
  ctx.lineTo(tail - 4, y + 19);
  ctx.stroke();
  ctx.fill();
}

function drawBottle(ctx: Ctx, x: number, y: number): void {
  const parts: [number, number, number, number, string][] = [
    [-5, -4, 10, 12, DARK],
    [-3, -8, 6, 5, DARK],
    [-3, -2, 6, 8, "#b07aff"],
    [-1, -6, 2, 4, "#ffd23c"],
    [-2, -1, 2, 3, "#ffffff"],
  ];
  for (const [left, top, w, h, colour] of parts) {
    ctx.fillStyle = colour;
    ctx.fillRect(x + left, y + top, w, h);
  }
}

function drawThoughts(ctx: Ctx, game: Game, { x, y }: Vector, fight: SummitFight): void {
  const { recall, heal, pend, won } = fight;
  if (recall) {
    bubble(ctx, x - 62, y - 90, 26);
    G.HUD.plain(ctx, "!", x - 49, y - 78, 10, "#e8323e", "center");
  } else if (heal) {
    bubble(ctx, x - 62, y - 90, 26);
    drawBottle(ctx, x - 49, y - 79);
  } else if (pend && pend.t >= FLIGHT && !won) {
    bubble(ctx, x - 90, y - 90, 54);
    const dots = 2 + (Math.floor(game.frame / 14) % 5);
    G.HUD.asIs.plain(ctx, ".".repeat(dots), x - 82, y - 80, 8, DARK, "left");
  }
}

function drawTeam(ctx: Ctx, { x, y }: Vector, down: boolean[], act: number[]): void {
  box(ctx, x + 38, y - 88, 108, 40, 8, "rgba(10,12,24,.55)");
  G.HUD.text(ctx, "CIERZO", x + 46, y - 77, 7, "#ffd0d0");
  for (const [slot, isDown] of down.entries()) {
    const at = x + 52 + 16 * slot;
    ctx.globalAlpha = isDown ? 0.3 : 1;
    drawOrb(ctx, at, y - 62, 5);
    ctx.globalAlpha = 1;
    if (!act.includes(slot)) continue;
    ctx.strokeStyle = "#ffd23c";
    ctx.lineWidth = 1.5;
    ctx.beginPath();
    ctx.arc(at, y - 62, 7.5, 0, 2 * Math.PI);
    ctx.stroke();
  }
}

/** On the straight way from one place to the other, raised like a throw. */
function flyOrb(ctx: Ctx, from: Vector, to: Vector, p: number, height: number): void {
  const x = from.x + (to.x - from.x) * p;
  const y = from.y + (to.y - from.y) * p - height * Math.sin(p * Math.PI);
  drawOrb(ctx, x, y, 6);
}

function drawThrow(ctx: Ctx, hand: Vector, { idx, t }: Sending): void {
  for (const i of idx.keys()) flyOrb(ctx, hand, exitOf(i, idx.length), 1 - t / FLIGHT, 70);
}

function drawRecall(ctx: Ctx, hand: Vector, recall: NonNullable<SummitFight["recall"]>): void {
  const p = 1 - recall.t / RECALL;
  ctx.strokeStyle = "#ff4060";
  ctx.globalAlpha = 0.7 * (1 - p);
  ctx.lineWidth = 3;
  ctx.beginPath();
  ctx.moveTo(hand.x, hand.y);
  ctx.lineTo(recall.x, recall.y);
  ctx.stroke();
  ctx.globalAlpha = 1;
  flyOrb(ctx, recall, hand, p, 50);
}

function drawHeal(ctx: Ctx, room: Room, game: Game, { idx, t }: NonNullable<SummitFight["heal"]>): void {
  const boss = room.enemies.find((enemy) => enemy instanceof G.Boss && enemy.mpRojo === idx);
  if (!boss) return;
  const { x, y, r } = boss;
  ctx.fillStyle = "#7fe07f";
  for (let i = 0; i < 5; i++) {
    const rise = ((game.frame + 6 * i) % 30) / 30;
    ctx.globalAlpha = 1 - rise;
    ctx.fillRect(Math.round(x + r * (0.4 * i - 0.8)), Math.round(y + r - 2 * r * rise), 3, 3);
  }
  ctx.globalAlpha = 1;
  ctx.fillStyle = DARK;
  ctx.fillRect(x - 31, y + r + 7, 62, 6);
  ctx.fillStyle = "#7fe07f";
  ctx.fillRect(x - 30, y + r + 8, 60 * (1 - t / HEAL), 4);
}

export function setupMountainDrawing(): void {
  extend<MountainModule, MountainDrawing>(G.Plateado, {
    rojoSprite: trainerSprite,

    drawRoom(ctx, room, game) {
      if (this.on(game) && room === game.room) drawIce(ctx, room, game);
    },

    drawSummit(ctx, room, game) {
      if (!this.on(game) || room !== game.room || !room.summit) return;
      const fight = fightOf(game);
      const { pend = null, recall = null, heal = null, won = false } = fight ?? {};
      const throwing = recall !== null || (pend !== null && pend.t < FLIGHT);
      const place = feet();
      const hand = { x: place.x + HAND.x, y: place.y + HAND.y };
      const beaten = game.plateado?.rojo ?? 0;
      const lift = won ? 0 : Math.round(Math.sin(game.frame / 30));
      ctx.save();
      drawTrainer(ctx, throwing ? "throw" : "idle", { ...place, lift, scale: 3, shadow: 26 });
      drawTeam(ctx, place, fight?.down ?? G.PLATEADO.TEAM.map((_key, slot) => slot < beaten), fight?.act ?? []);
      if (fight) drawThoughts(ctx, game, place, fight);
      if (heal) drawHeal(ctx, room, game, heal);
      if (pend && pend.t < FLIGHT) drawThrow(ctx, hand, pend);
      if (recall) drawRecall(ctx, hand, recall);
      ctx.restore();
    },

    drawSnow(ctx, room, game) {
      if (this.on(game)) drawSnowfall(ctx, room, game);
    },
  });
}
