/**
 * One drawn frame of a room, from the floor up to the lights. The order of the layers is relied upon by everybody who
 * draws into a room. Drawing never changes play, and may happen several times a step, on other canvases too.
 */
import type { Shot } from "../../combat/shot/shot";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { faded } from "../brush/faded";
import { drawInGrain } from "../brush/grain";
import { drawDanger, drawShine } from "../lights/shine";

type Ctx = CanvasRenderingContext2D;

export interface RoomFrame {
  draw(ctx: Ctx, game: Game): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomFrame {}
}

/** Whatever stands on the floor hides what is further back. */
interface Standing {
  y: number;
  draw(ctx: Ctx, game: Game): void;
}

/** Flames on burning creatures, behind and before them, by quality level. */
const BURN_BACK = [8, 5, 3, 1];
const BURN_FRONT = [10, 7, 4, 2];

const standing: Standing[] = [];

/** Trapdoors, and the league's button: one stands on them. */
const liesFlat = (thing: Room["others"][number]): boolean =>
  thing.kind === "trapdoor" || thing.kind === "greed" || thing instanceof G.Trapdoor;

function drawDoors(ctx: Ctx, room: Room, game: Game): void {
  const { pal } = room.look;
  for (const side of G.SIDES) {
    const door = room.doors[side];
    if (door) room.drawDoor(ctx, side, door, pal, game);
  }
}

/** Helps to find oneself in the crowd. */
function drawPlayerRing(ctx: Ctx, game: Game): void {
  const { player } = game;
  if (!G.Settings.playerRing || !player || player.dead || game.hidePlayers) return;
  const { x, y, r } = player;
  const reach = 1.35 * r + 6;
  ctx.save();
  ctx.beginPath();
  ctx.ellipse(x, y + 0.8 * r, reach, 0.42 * reach, 0, 0, 2 * Math.PI);
  ctx.globalAlpha = 0.9;
  ctx.strokeStyle = "rgba(0,0,0,.6)";
  ctx.lineWidth = 3;
  ctx.stroke();
  ctx.globalAlpha = 0.75 + 0.25 * Math.sin(game.frame / 10);
  ctx.strokeStyle = "#ffd23c";
  ctx.lineWidth = 2;
  ctx.stroke();
  ctx.restore();
}

function drawStanding(ctx: Ctx, room: Room, game: Game): void {
  standing.length = 0;
  standing.push(...room.liveProps(), ...room.pickups, ...room.pedestals, ...room.bombs);
  for (const enemy of room.enemies) if (!enemy.dead) standing.push(enemy);
  for (const other of room.others) if (!liesFlat(other)) standing.push(other);
  if (!game.hidePlayers) {
    const alone = game.players.length < 2;
    for (const player of game.players) {
      if (!player.dead || !alone) standing.push(player);
      standing.push(...player.familiars);
    }
  }
  standing.sort((a, b) => a.y - b.y);
  for (const thing of standing) thing.draw(ctx, game);
}

/** What lies on the floor, and whatever warns or hurts there. */
function drawGround(ctx: Ctx, room: Room, game: Game): void {
  const { FX, BossKit, Plateado, ZoneRules, Perf } = G;
  room.drawFloorLife(ctx, game);
  room.drawPropRubble(ctx, game);
  if (Perf.level < 1) {
    faded(ctx, FX.alphaK(), () => {
      FX.drawGround(ctx, room, game);
      drawShine(ctx, room);
    });
  }
  drawDanger(ctx, room);
  BossKit.drawTells(ctx, room, game);
  Plateado.drawRoom(ctx, room, game);
  ZoneRules.drawFloor(ctx, room, game);
  drawPlayerRing(ctx, game);
  for (const hazard of room.hazards) hazard.draw(ctx);
  FX.drawEffects(ctx, room, "floor");
  room.clearRocks(ctx);
  room.drawRockGlints(ctx, game);
}

/** Whether the window shows something beside the stage: there the weather goes on. */
const showsMore = (): boolean => Boolean(G.view) && Math.min(G.view.x0, G.view.y0) < -1;

/** Whether rooms are as dark as their floor, but for what shines. */
export const showsLights = (): boolean => G.Perf.level < 1 && G.Settings.lights !== false;

const touch = (one: Shot, other: Shot): boolean => Math.abs(one.x - other.x) + Math.abs(one.y - other.y) < 3 * one.r;

/** Enemies' shots that touch the one fired before them. */
function drawStrings(ctx: Ctx, { shots }: Room): void {
  let last: Shot | undefined;
  let isDrawn = false;
  for (const shot of shots) {
    if (shot.dead || shot.owner === "player") continue;
    const follows = last;
    last = shot;
    if (!follows || !touch(follows, shot)) {
      isDrawn = false;
      continue;
    }
    if (!isDrawn) G.ShotPix.drawBody(ctx, follows);
    G.ShotPix.drawBody(ctx, shot);
    isDrawn = true;
  }
}

/** What flashes and drifts in the air, fog and darkness, the lights in them, and the weather of a floor's own rule. */
function drawAir(ctx: Ctx, room: Room, game: Game): void {
  const { FX, BossKit, ZoneRules, Perf } = G;
  FX.drawEffects(ctx, room, "air");
  BossKit.drawFog(ctx, room, game);
  if (showsLights()) room.drawLightLayer(ctx, game);
  if (Perf.level < 2) room.drawFlames(ctx, game);
  if (!showsMore()) ZoneRules.drawOver(ctx, room, game);
}

/** How dark a floor's own rule makes the room beyond the player's light. */
function blackout({ type }: Room, game: Game): number {
  const { ZoneRules } = G;
  if (type !== "normal") return 0;
  return ZoneRules.rulesOf(game).includes("oscuridad") ? 0.6 : ZoneRules.dark(game);
}

/** Shots that threaten the player glimmer even there. */
function drawGlimmers(ctx: Ctx, room: Room, game: Game): void {
  const dark = blackout(room, game);
  if (dark <= 0) return;
  G.FX.withAlpha(ctx, 0.7 * dark, () => {
    for (const shot of room.shots) if (shot.owner !== "player") shot.draw(ctx);
  });
}

export function setupRoomFrame(): void {
  extend<Room, RoomFrame>(G.Room.prototype, {
    draw(ctx, game) {
      const { FX, Plateado, ItemFX, Settings, Perf } = G;
      const { level } = Perf;

      this.drawBackground(ctx, game);
      drawDoors(ctx, this, game);
      drawInGrain(ctx, (coarse) => drawGround(coarse, this, game), "floor");
      Plateado.drawSummit(ctx, this, game);
      for (const other of this.others) if (liesFlat(other)) other.draw(ctx, game);

      drawStanding(ctx, this, game);

      FX.clutter(this);
      for (const shot of this.shots) shot.draw(ctx);
      drawStrings(ctx, this);
      FX.withAlpha(ctx, FX.fade(), () => ItemFX.drawRoom(ctx, this, game));
      Plateado.drawSnow(ctx, this, game);
      G.Types.drawMarks(ctx, this, game);
      if (G.Hit.on) G.Hit.draw(ctx, this, game);
      FX.boltsLeft = Perf.bolts();
      FX.burnBack = BURN_BACK[level]; // what burns spends these in the next frame
      FX.burnFront = BURN_FRONT[level];
      FX.drawEffects(ctx, this, "creature");
      drawInGrain(ctx, (coarse) => drawAir(coarse, this, game));
      if (showsMore()) G.ZoneRules.drawOver(ctx, this, game);
      if (!game.hidePlayers) game.player?.drawEdge(ctx);
      FX.drawEffects(ctx, this, "writing");

      drawGlimmers(ctx, this, game);
      if (level < 2 && Settings.particles !== false) this.drawAmbient(ctx, game);
    },
  });
}
