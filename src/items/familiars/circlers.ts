/** Companions that are a shield or a danger by where they are: those that circle their player, and one that drifts. */
import type { Familiar } from "../../combat/player/familiar";
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { burn } from "../bodies";
import { simulates } from "../flags";
import { headingOf } from "../weapons/aim";
import { type Behaviour, famDmg, hitBy, touched } from "./basics";

declare module "../../combat/player/familiar" {
  // Type only, merged into the class. The field stays unset until the first step of aura, which
  // takes its absence as the sign to start at the player.
  interface Familiar {
    /** Where a drifting one heads. */
    av?: { x: number; y: number };
  }
}

/** Frames between two touches. */
const EVERY = 10;
/**
 * The path is a flattened ring: with R at 40 it reaches 40 to each side, but only 32 up and down,
 * around a point 8 above the player.
 */
const ORBIT = { above: 8, flat: 0.8, touch: 14, burn: 90 };
const PRISM = { near: 16, turn: 0.35, damage: 0.6, size: 0.8, least: 4, further: 40 };
export const AURA = { pace: 1.4, margin: 40, reach: 60, damage: 0.25, least: 0.5 };

function touchEnemies(familiar: Familiar, owner: Player, room: Room, game: Game): void {
  const { touch = 1, burn: burns } = familiar.def;
  // However weak the companion or small its touch factor, a touch does at least 1.
  const damage = Math.max(1, famDmg(familiar, owner) * touch);
  for (const enemy of touched(familiar, room, ORBIT.touch)) {
    hitBy(familiar, owner, enemy, damage, familiar.elem, room, game);
    if (burns) burn(enemy, ORBIT.burn);
  }
}

function splitShot(shot: Shot, owner: Player, room: Room, game: Game): void {
  // Marked before anything else, so that a shot lingering near the prism is not split again on the
  // next step.
  shot._split = true;
  const heading = headingOf(shot);
  for (const side of [-1, 1]) {
    const ray = owner.makeShot(heading + side * PRISM.turn, shot.x, shot.y, room, game, 1, {
      extra: true,
      noHooks: true,
    });
    // Both marks keep the rays from being split in their turn. They must be set here, since the
    // loop in meetShots also comes to shots added while it runs.
    ray.child = ray._split = true;
    ray.dmg = PRISM.damage * shot.dmg;
    ray.r = Math.max(PRISM.least, PRISM.size * shot.r);
    ray.elem = shot.elem;
    ray.color = shot.color;
    // The rays get what was left of the flight and a little more: 150 travelled out of 200 leaves
    // 50, and they fly 90.
    ray.range = shot.range - shot.traveled + PRISM.further;
  }
}

function meetShots(familiar: Familiar, owner: Player, room: Room, game: Game): void {
  const { prism, block } = familiar.def;
  for (const shot of room.shots) {
    if (shot.dead) continue;
    const distance = G.M.dist(familiar.x, familiar.y, shot.x, shot.y);
    const passes = prism && shot.owner === "player" && shot.ownerP === owner && !shot.child && !shot._split;
    if (passes && distance < PRISM.near) splitShot(shot, owner, room, game);
    else if (block && shot.owner === "enemy" && distance < ORBIT.touch + shot.r) {
      // Only marked as dead, as taking it out of room.shots here would upset the loop.
      shot.dead = true;
      G.FX.burst(room, shot.x, shot.y, 4, [shot.color, "#ffffff"], { speed: 2, size: 2, life: 12 });
    }
  }
}

/** Those on the same path share it evenly. */
export const orbit: Behaviour = (familiar, owner, room, game) => {
  const { R = 0, spd = 0, prism, block } = familiar.def;
  const ring = owner.familiars.filter(({ def, dead }) => !dead && def.fam === "orbit" && def.R === R);
  // A companion that is not in the ring, such as a dead one, takes the first place. With the least
  // length of 1 below, an empty ring cannot divide by zero.
  const place = Math.max(0, ring.indexOf(familiar));
  // Worked out from the frame alone, so places adjust at once when the ring grows or shrinks. Two
  // stand half a turn apart, three a third.
  const angle = game.frame * spd + (place / Math.max(1, ring.length)) * 2 * Math.PI;
  const x = owner.x + Math.cos(angle) * R;
  const y = owner.y - ORBIT.above + Math.sin(angle) * R * ORBIT.flat;
  familiar.face(x - familiar.x, y - familiar.y);
  familiar.x = x;
  familiar.y = y;
  familiar.setAnim("Walk");
  if (!simulates()) return;
  // Touches come every tenth frame, but shots are met on each one, as they could slip past in
  // between.
  if (game.frame % EVERY === 0) touchEnemies(familiar, owner, room, game);
  if (prism || block) meetShots(familiar, owner, room, game);
};

/** Drifts about the room. Whoever fights in its light hits harder, and enemies wither there. */
export const aura: Behaviour = (familiar, owner, room, game) => {
  const { OX, OY, RW, RH } = G.C;
  const { clamp, dist } = G.M;
  const { pace, margin } = AURA;
  if (!familiar.av) {
    const angle = Math.random() * 2 * Math.PI;
    familiar.av = { x: Math.cos(angle) * pace, y: Math.sin(angle) * pace };
    familiar.x = owner.x;
    familiar.y = owner.y;
  }
  const way = familiar.av;
  const x = familiar.x + way.x;
  const y = familiar.y + way.y;
  familiar.x = clamp(x, OX + margin, OX + RW - margin);
  familiar.y = clamp(y, OY + margin, OY + RH - margin);
  // A changed coordinate means that the wall was reached, so that half of the heading turns round.
  if (familiar.x !== x) way.x = -way.x;
  if (familiar.y !== y) way.y = -way.y;
  familiar.face(way.x, way.y);
  familiar.setAnim("Idle");

  // Renewed on every step within reach, before the check for simulates(), unlike the damage below.
  if (dist(familiar.x, familiar.y, owner.x, owner.y) < AURA.reach) owner.fx.auraT = 2;
  if (!simulates() || game.frame % EVERY !== 0) return;
  const damage = Math.max(AURA.least, AURA.damage * owner.dmg);
  for (const enemy of touched(familiar, room, AURA.reach)) {
    hitBy(familiar, owner, enemy, damage, "ghost", room, game, { overTime: true });
  }
};
