/**
 * What evolution stones and mega stones do, moment by moment. The numbers that they change stand here; the effects stand
 * in the files beside it, in lists of their own order.
 */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { anyHolds, canBeStruck, isLive, since } from "../flags";
import type { StoneEffects } from "../hooks";
import { burst, ring } from "../looks";
import { drawStones } from "./draw";
import { groundOf, MOST, tickGround } from "./ground";
import { afterKill, strikeHarder } from "./hits";
import { enterRoom, payDigger, rememberCulprit, shield, tickHolder } from "./players";
import { changeShot, returnHail, steerShots, strikeWall, watchEnemies, wrapShot } from "./shots";
import { holderOf, nearestPlayer, shareOfLife, wound } from "./strikes";

/**
 * Nothing below a speed of 3.8, then 0.2 for each point: 4.8 gives 1.2, and from 5.8 on it stays
 * at 1.4.
 */
const IMPETUS = { from: 3.8, gain: 0.2, most: 0.4 };
const TURBO = { rest: 20, running: 0.6, idle: -0.3 };
const DANCE = 0.03;
const EVERY_SECOND = 60;
const GUST = { every: 360, look: 260, speed: 6 };
const PUDDLE = 300;

/** Floors count from 0. */
const onEvenFloor = (): boolean => (G.game?.floorIndex ?? 0) % 2 === 0;

/**
 * The hooks through which the rest of the game reaches the stones. Some answer with a number or a
 * yes or no, others act; several only reorder arguments for the function that does the work.
 */
const StoneFX: StoneEffects = {
  dmgMul(holder) {
    const { flags } = holder;
    let factor = 1;
    if (flags.mg_impulso) {
      factor += G.M.clamp(IMPETUS.gain * (holder.speed - IMPETUS.from), 0, IMPETUS.most);
    }
    // The two stones multiply: at speed 4.8 on floor 0 the factor is 1.2 × 1.2 = 1.44.
    return flags.st_lunar && onEvenFloor() ? 1.2 * factor : factor;
  },

  rateMul: ({ flags, fx }) => (flags.mg_danza ? 1 - DANCE * Math.min(MOST.dance, fx.dance ?? 0) : 1),

  speedAdd({ flags, fx }) {
    let added = flags.st_lunar && !onEvenFloor() ? 0.5 : 0;
    // Rests on the frame that `changeShot` stores, so child shots don't keep the holder running.
    if (flags.mg_turbo) added += since(fx.shotF, G.game?.frame ?? 0) < TURBO.rest ? TURBO.running : TURBO.idle;
    return added;
  },

  tellK: (game) => (anyHolds(game, "mg_presagio") ? 1.3 : 1),
  healBonus: ({ flags }) => (flags.mg_cura ? 1 : 0),
  noPull: ({ flags }) => Boolean(flags.mg_pesado),
  noFog: ({ flags }) => Boolean(flags.mg_faro),

  onPickup(holder, { megaDex }) {
    if (megaDex) holder.flags[`mega_${megaDex}`] = true;
  },

  onShot: changeShot,
  wrap: wrapShot,
  onShotWall: strikeWall,
  enemyWall: returnHail,

  onHitEnemy: (holder, enemy, amount, shot, room, game) => strikeHarder(amount, holder, enemy, shot, room, game),
  onKill: afterKill,

  beforeHurt: (holder, amount, source, room) => shield(amount, holder, source, room),
  afterHurt: (holder, _amount, source, room) => rememberCulprit(holder, source, room),

  onEnter: enterRoom,
  tick: tickHolder,

  // Only the nearest living holder is paid, and `payDigger` is called even when there is none.
  rockBroken: (room, game, x, y) => payDigger(nearestPlayer(game, { x, y }, "mg_excavadora"), room),

  bombBoom({ x, y, owner }, room, game) {
    if (owner?.flags.mg_charco) groundOf(room).puddle.push({ x, y, t: game.frame + PUDDLE });
  },

  roomTick(room, game) {
    // Keeps enemy movement up to date for `leadTarget`; a second call in the same step would set
    // it to zero.
    watchEnemies(room);
    steerShots(room, game);
    // Sand and gusts need a live room, while steering, leeches, slams and the ground go on without
    // one.
    if (isLive(room)) {
      if (game.frame % EVERY_SECOND === 0) blowSand(room, game);
      blowShotsAway(room, game);
    }
    for (const enemy of room.enemies) {
      if (enemy.leech && game.frame % EVERY_SECOND === 0) {
        // The leech is the player who gets the credit. An enemy with 100 life loses 2 a beat, a
        // boss 0.3% of its life, and nobody less than 0.2.
        wound(enemy, shareOfLife(enemy, 0.02), enemy.leech, room, game);
      }
      if (enemy._slam) slam(enemy, room, game);
    }
    tickGround(room, game);
  },

  drawRoom: drawStones,
};

function blowSand(room: Room, game: Game): void {
  // The first living holder counts, so two holders don't double the sand.
  const holder = holderOf(game, "mg_arena");
  if (!holder) return;
  for (const enemy of room.enemies.filter(canBeStruck)) {
    wound(enemy, shareOfLife(enemy, 0.015), holder, room, game);
  }
  const { CX, CY, RW } = G.C;
  burst(room, CX + 0.8 * RW * (Math.random() - 0.5), CY, 10, ["#e0c890", "#c8a868"]);
}

/** All of them fly straight away from the holder then. */
function blowShotsAway(room: Room, game: Game): void {
  const holder = holderOf(game, "mg_vendaval");
  if (!holder || since(holder.fx.gustF, game.frame) < GUST.every) return;
  // The wait starts anew even if there was no shot to blow away.
  holder.fx.gustF = game.frame;
  ring(room, holder.x, holder.y, GUST.look, "#d8f0e8");
  for (const shot of room.shots) {
    if (shot.dead || shot.owner !== "enemy") continue;
    const angle = Math.atan2(shot.y - holder.y, shot.x - holder.x);
    // Slow shots are sped up to 6, faster ones keep their speed.
    const speed = Math.max(GUST.speed, Math.hypot(shot.vx, shot.vy));
    shot.vx = Math.cos(angle) * speed;
    shot.vy = Math.sin(angle) * speed;
  }
}

/** An enemy that was charged takes the blow where a wall or a rock stops it. */
function slam(enemy: Enemy, room: Room, game: Game): void {
  const { x, y, r, _slam: blow } = enemy;
  // The blow still counts in frame `blow.f` itself and lapses after it.
  if (!blow || enemy.dead || game.frame > blow.f) {
    enemy._slam = null;
    return;
  }
  const stopped =
    !room.inside(x, y, r + 6) ||
    room.rockAt(x - r, y) ||
    room.rockAt(x + r, y) ||
    room.rockAt(x, y - r) ||
    room.rockAt(x, y + r);
  if (!stopped) return;
  // Cleared before the wound, so that one charge strikes once.
  enemy._slam = null;
  wound(enemy, blow.dmg, blow.p, room, game);
  G.FX.dust(room, x, y);
  // The larger value stays, so a stronger shake already running isn't weakened.
  game.shake = Math.max(game.shake, 3);
}

export function setupStones(): void {
  G.StoneFX = StoneFX;
}
