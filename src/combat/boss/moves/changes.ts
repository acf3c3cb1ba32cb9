/** Moves that change the boss itself, or lend it the moves of others. Each under its name. */
import type { Vector } from "../../../core/math";
import { EVOLUTION_BANNERS } from "../../../data/boss-finals";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { RISES } from "../arena/cage";
import type { Boss } from "../boss";
import { ARRIVES } from "../clock";
import type { BossAction } from "../types";
import {
  aimOf,
  beside,
  countOf,
  fadeTo,
  livingPlayers,
  preyOf,
  RAINBOW,
  RELEASE,
  rest,
  shake,
  stateOf,
  TURN,
} from "./kit";
import type { BossMove } from "./moves";

const STARS = { speed: 4, size: 3, life: 28, shape: "star", spin: 0.2 } as const;

/**
 * Math.random stays below 1, so the index never reaches the length. An empty list would give
 * undefined in spite of the type, so callers pass lists with something in them.
 */
const pickOne = <Item>(list: readonly Item[]): Item => list[Math.floor(Math.random() * list.length)];

/** The boss is one of several around the target. */
export const clones: BossMove = (boss, { t, a1 }, room, game) => {
  if (t === 1) boss.attackAnim();
  if (t === RELEASE) {
    const prey = preyOf(boss, game);
    // One place more than there are images, since the boss takes one itself: with the usual 2
    // there are 3 places, a third of a turn apart.
    const places = countOf(a1, 2) + 1;
    const turn = Math.random() * TURN;
    const points = Array.from({ length: places }, (_, i): Vector => {
      const angle = turn + (i * TURN) / places;
      // An ellipse, three quarters as high as it is wide.
      return beside(prey, 190 * Math.cos(angle), 142.5 * Math.sin(angle), 50);
    });
    // The same puff at each place, the boss's own included, so that it doesn't give away which one
    // is real.
    for (const point of points) G.FX.poof(room, point.x, point.y, boss.shotColor);
    // The splice also takes the boss's place out of the list, so that what is left is just the
    // images.
    const [own] = points.splice(Math.floor(Math.random() * places), 1);
    boss.x = own.x;
    boss.y = own.y;
    boss.cameT = ARRIVES;
    // Their cd values are staggered by 25: the first image gets 50, the second 75.
    boss.clones = points.map((point, i) => ({ ...point, life: 420, cd: 50 + 25 * i }));
  }
  if (t > 34) boss.endAction();
};

/** Two images that do as the target does, as in a mirror. */
export const curse: BossMove = (boss, { t }, room) => {
  if (t === 1) boss.attackAnim();
  if (t === RELEASE) {
    const { x, y } = boss;
    // Mirror images from an earlier use are dropped and made anew, so they don't pile up; clones
    // of the other sort stay.
    const others = (boss.clones ?? []).filter((clone) => !clone.mirror);
    boss.clones = [...others, { x, y, life: 480, cd: 60, mirror: "x" }, { x, y, life: 480, cd: 100, mirror: "y" }];
    G.FX.poof(room, x, y, "#b06aff", 10);
  }
  if (t > 34) boss.endAction();
};

export const barrier: BossMove = (boss, { t }, room, game) => {
  if (t === 1) {
    boss.shieldT = 260;
    // Taken once, in the first step: this move doesn't turn it after the target later.
    boss.shieldA = aimOf(boss, game);
    const ring = new G.FX.Ring(boss.x, boss.y - 0.3 * boss.r, boss.r, 2 * boss.r, 18, "#8ad0ff", 4);
    G.FX.push(room, ring, true);
  }
  if (t > 12) rest(boss, 20);
};

export const dragondance: BossMove = (boss, { t }, room, game) => {
  if (t === 1) {
    const { x, y, r } = boss;
    boss.attackAnim();
    // An unset or zero factor counts as 1. It goes 1.15, 1.3, 1.45 and stays at 1.6 from the
    // fourth use on, while the speed below is multiplied anew with each use.
    boss.danceK = Math.min(1.6, (boss.danceK || 1) + 0.15);
    boss.speed *= 1.08;
    G.FX.push(room, new G.FX.Ring(x, y + 0.6 * r, 0.5 * r, 3 * r, 24, "#b090ff", 5, { squash: 0.6 }), true);
    G.FX.push(room, new G.FX.Ring(x, y + 0.6 * r, 0.3 * r, 2 * r, 30, "#ff7a33", 4, { squash: 0.6 }), true);
    shake(game, 6);
  }
  if (t > 26) rest(boss, 10);
};

/** The bars close in by themselves from here on. Whoever stands where they rise has time to step away. */
export const cage: BossMove = (boss, { t }, _room, game) => {
  if (t === 1) {
    boss.attackAnim();
    boss.cage = { t: 0, T: 460 };
    // The larger value wins, so that a player who is already invulnerable for longer loses
    // nothing.
    for (const player of livingPlayers(game)) player.invuln = Math.max(player.invuln, RISES);
  }
  if (t > 34) boss.endAction();
};

/** Becomes another move, which begins with the next step. */
export const copy: BossMove = (boss, _action, room) => {
  G.FX.burst(room, boss.x, boss.y - boss.r, 14, ["#ff9ae0", "#fff"], STARS);
  boss.action = G.BossKit.parseMove(pickOne(G.BossKit.COPYABLE));
};

/** What can be made two at a time. */
const PAIRABLE = [
  ...["needles:5", "spiral:2", "cross:4", "wall:1", "rain:5", "zone:fire:3", "checker:acid", "columns:4", "firering"],
  ...["psywave:2", "quake:2", "wisps:6"],
];

/**
 * Each half has an action of its own, and with it its own step count and data, so the two don't
 * mix their state.
 */
interface Half {
  action: BossAction;
  done: boolean;
}

/**
 * The second is drawn from the list without the first, so the two always differ.
 */
function pickTwo(): Half[] {
  const first = pickOne(PAIRABLE);
  const second = pickOne(PAIRABLE.filter((text) => text !== first));
  return [first, second].map((text) => ({ action: G.BossKit.parseMove(text), done: false }));
}

/** What ends the half must not end the whole. */
function stepHalf(boss: Boss, half: Half, room: Room, game: Game, dx: number, dy: number, dist: number): void {
  // An own property hides the class's method for this one call: a half that calls endAction only
  // marks itself as done.
  boss.endAction = () => {
    half.done = true;
  };
  // Even if the step throws, the substitute must go, or the boss could no longer end any action.
  try {
    half.action.t++;
    G.BossKit.step(boss, half.action, room, game, dx, dy, dist);
  } finally {
    Reflect.deleteProperty(boss, "endAction"); // the class's own holds again
  }
}

export const copy2: BossMove = (boss, action, room, game, dx, dy, dist) => {
  const { halves } = stateOf(action, () => ({ halves: pickTwo() }));
  if (action.t === 1) {
    G.FX.burst(room, boss.x, boss.y - boss.r, 16, ["#ff9ae0", "#fff", "#b06aff"], STARS);
  }
  // A half that is done gets no more steps while the other one runs on.
  for (const half of halves) if (!half.done) stepHalf(boss, half, room, game, dx, dy, dist);
  // Gathered anew in each step from both halves; one that has no such list adds nothing.
  action.data.l = halves.flatMap((half) => half.action.data.l ?? []);
  // By now the class's own endAction is back, so this ends the whole move.
  if (halves.every((half) => half.done)) boss.endAction();
};

/** Among the runes of its circle; other bosses have a way of their own. */
export const teleport: BossMove = (boss, { t }, room, game) => {
  if (!boss.def.armored) return false;
  // Handed to fadeTo as a function, so that the target's position is read when it is called, not
  // when the move starts.
  const arrive = (): Vector => {
    const prey = preyOf(boss, game);
    const runes = G.BossKit.RUNES();
    const fitting = runes.filter((rune) => {
      const away = G.M.dist(rune.x, rune.y, prey.x, prey.y);
      return away > 150 && away < 360;
    });
    // If no rune lies between 150 and 360 pixels from the target, any of them will do.
    const rune = pickOne(fitting.length ? fitting : runes);
    G.FX.burst(room, rune.x, rune.y, 10, ["#c890ff", "#fff"], { speed: 3, size: 2, life: 22, shape: "star" });
    return rune;
  };
  if (fadeTo(boss, t, room, "#c890ff", arrive)) rest(boss, 10);
};

function grow(boss: Boss, room: Room, game: Game): void {
  const { x, y, r, def } = boss;
  const { FX } = G;
  // The boss's own value goes first, then its definition's; with neither, it keeps the usual dex.
  boss.dex = boss.megaDex ?? def.megaDex ?? def.dex;
  boss.evolved = true;
  G.Audio.bossRoar();
  game.shake = 14;
  FX.push(room, new FX.Flash(x, y, 6 * r, 30, "#fff"), true);
  FX.push(room, new FX.Ring(x, y, r, 7 * r, 40, "#ff5ca8", 8), true);
  if (def.armored) {
    boss.vis.night = 1;
    game.bannerShow(...EVOLUTION_BANNERS.armoured);
  } else {
    game.bannerShow(`¡${boss.name}!`, EVOLUTION_BANNERS.others);
  }
}

/** Never chosen: it comes when the fight demands it. */
export const megaevo: BossMove = (boss, { t }, room, game) => {
  // Set again in each step up to 84. The change of form at step 60 falls within that time, and
  // step 85 undoes all three.
  boss.intangible = true;
  boss.contact = false;
  boss.vis.ev = t;
  if (t === 1) {
    G.Audio.evolve();
    shake(game, 6);
  }
  if (t % 10 === 0) G.FX.burst(room, boss.x, boss.y - 0.3 * boss.r, 10, RAINBOW, { ...STARS, force: true });
  if (t === 60) grow(boss, room, game);
  if (t <= 84) return;
  boss.vis.ev = 0;
  boss.intangible = false;
  boss.contact = true;
  boss.attackAnim(true);
  rest(boss, 20);
};
