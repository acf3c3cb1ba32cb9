/**
 * What ranked shots do to those they hit and to others nearby: fire, poison and water spread, roots and ice hold. Every
 * chance draws from the run's generator, and only where it applies.
 */
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { loseContact } from "../../items/weapons/moments/enemy-states";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { CROWDED } from "../enemy/damage";
import type { Enemy } from "../enemy/enemy";
import { prolong } from "../enemy/status";
import type { Shot } from "../shot/shot";
import type { TypeScale } from "./passives";

/** What this very hit started or lengthened. */
export interface HitProcs {
  /**
   * True when burnT rose above its value before the shot, so a burn renewed to the same length
   * counts as false.
   */
  burn: boolean;
  poison: boolean;
  slow: boolean;
}

/**
 * applyShotMods calls onHit as its last step, once the shot's own burn, poison and slowness are
 * settled, and hands over what changed.
 */
export interface RankedHits {
  onHit(shot: Shot, enemy: Enemy, room: Room, game: Game, procs: HitProcs): void;
  /** Poison hops on to others when its bearer dies. */
  onDie(enemy: Enemy, room: Room): void;
}

declare module "./passives" {
  interface TypeScale extends RankedHits {}
}

/**
 * The rank is above 0 and the enemy alive by the time an effect gets this, since onHit checks
 * both.
 */
interface Hit {
  shot: Shot;
  enemy: Enemy;
  rank: number;
  procs: HitProcs;
  room: Room;
  game: Game;
}

const FIRE = { near: 90, most: 2, lasts: 0.8 };
const SPLASH = { near: 70, most: 2, share: 0.25 };
const CONTAGION = { near: 100, most: 3, lasts: 0.8 };

/**
 * Walks room.enemies in list order and stops at `most`, so with more in range the earlier ones are
 * taken, not the nearest. A distance of exactly `near` still counts.
 */
function neighbours(enemy: Enemy, room: Room, near: number, most: number, fits: (other: Enemy) => boolean): Enemy[] {
  const found: Enemy[] = [];
  for (const other of room.enemies) {
    if (found.length >= most) break;
    if (other === enemy || other.dead || !other.vulnerable || !fits(other)) continue;
    if (G.M.dist(enemy.x, enemy.y, other.x, other.y) <= near) found.push(other);
  }
  return found;
}

/**
 * Decoration alone: in a crowded room it is dropped while the effect itself still holds.
 */
function glint({ x, y, z }: Enemy, room: Room, colour: string): void {
  if (room.effects.length >= CROWDED) return;
  G.FX.burst(room, x, y - z, 3, [colour, "#ffffff"], { speed: 1.6, size: 2, life: 14 });
}

/**
 * Needs a burn that this very hit started or lengthened. The chance is 0.15 at rank 2, 0.5 at rank
 * 7, and stops at 0.6 from rank 9, where the formula would give 0.64.
 */
function spreadFire({ enemy, rank, procs, room, game }: Hit): void {
  if (rank < 2 || !procs.burn || !(enemy.burnT > 0)) return;
  if (!game.rng.chance(Math.min(0.6, 0.15 + 0.07 * (rank - 2)))) return;
  for (const other of neighbours(enemy, room, FIRE.near, FIRE.most, ({ burnT }) => !(burnT > 0))) {
    // A bearer with 100 steps left passes on 80, at its own damage and share, so the copy burns as
    // hard but ends sooner.
    other.burnT = Math.max(other.burnT, Math.round(FIRE.lasts * enemy.burnT));
    other.burnDmg = enemy.burnDmg;
    other.burnK = enemy.burnK;
    glint(other, room, "#ff7a33");
  }
}

function splash({ shot, enemy, rank, room, game }: Hit): void {
  // The slowing chance runs from 0.15 at rank 1 to 0.6 at rank 10. Bosses are ruled out before the
  // draw, but the splash below still comes from them.
  if (!enemy.boss && game.rng.chance(0.1 + 0.05 * rank)) {
    prolong(enemy, "slowT", 60);
    glint(enemy, room, "#5ab0ff");
  }
  if (rank < 4) return;
  for (const other of neighbours(enemy, room, SPLASH.near, SPLASH.most, () => true)) {
    // The splash hands takeDamage null instead of a shot, so the player is noted here first. A
    // shot of 20 splashes for 5.
    if (shot.ownerP) other.lastHit = shot.ownerP;
    glint(other, room, "#5ab0ff");
    other.takeDamage(SPLASH.share * shot.dmg, null, room, game, true);
  }
}

/** By the shot's element. */
const EFFECTS: Partial<Record<ElementKey, (hit: Hit) => void>> = {
  fire: spreadFire,
  dragon: spreadFire,
  water: splash,

  grass({ enemy, rank, room, game }) {
    // 0.05 at rank 3, up to 0.26 at rank 10. Bosses are slowed where others are stunned.
    if (rank < 3 || !game.rng.chance(0.05 + 0.03 * (rank - 3))) return;
    if (enemy.boss) prolong(enemy, "slowT", 40);
    else prolong(enemy, "stun", 30);
    glint(enemy, room, "#7ad25a");
  },

  psychic({ enemy, rank, room, game }) {
    // 0.08 at rank 4, 0.26 at rank 10; a boss ends it before anything is drawn.
    if (rank < 4 || enemy.boss || !game.rng.chance(0.08 + 0.03 * (rank - 4))) return;
    prolong(enemy, "confT", 90);
    glint(enemy, room, "#ff7ad2");
  },

  ghost({ enemy, rank, room, game }) {
    if (enemy.boss || !game.rng.chance(0.04 * rank)) return;
    prolong(enemy, "fearT", 90);
    glint(enemy, room, "#b08cff");
  },

  poison({ enemy, rank }) {
    // Just marks the bearer. The leap happens in onDie, which also asks that the poison still
    // runs.
    if (rank >= 3) enemy.pSpread = true;
  },

  rock: shake,
  ground: shake,

  ice({ enemy, rank, procs, room, game }) {
    // The slowness must come from before: a hit that started or lengthened it does not freeze. The
    // chance is 0.15 at rank 3 and 0.36 at rank 10.
    if (rank < 3 || procs.slow || !(enemy.slowT > 0) || !game.rng.chance(0.06 + 0.03 * rank)) return;
    if (enemy.boss) prolong(enemy, "slowT", 120);
    else {
      prolong(enemy, "stun", 70);
      enemy.frozenT = 70;
    }
    glint(enemy, room, "#aee8ff");
  },

  fairy({ enemy, rank, room, game }) {
    // 0.04 at rank 4, 0.28 at rank 10.
    if (rank < 4 || enemy.boss || !game.rng.chance(0.04 * (rank - 3))) return;
    prolong(enemy, "charmT", 90);
    loseContact(enemy);
    glint(enemy, room, "#ff9ad8");
  },
};

/**
 * A hoisted function declaration, which is why the EFFECTS table above can already name it. The
 * chance goes from 0.04 at rank 3 to 0.18 at rank 10.
 */
function shake({ enemy, rank, room, game }: Hit): void {
  if (rank < 3 || enemy.boss || !game.rng.chance(0.04 + 0.02 * (rank - 3))) return;
  prolong(enemy, "stun", 25);
  glint(enemy, room, "#c8a060");
}

/**
 * G.TypeScale is read when this runs, so setupTypeScale must have assigned it before.
 */
export function setupTypeScaleHits(): void {
  extend<TypeScale, RankedHits>(G.TypeScale, {
    onHit(shot, enemy, room, game, procs) {
      // onShot stores the rank in `ts`; a shot without one counts as rank 0 and has no effect
      // here. Elements missing from the table are passed over.
      const rank = shot.ts ?? 0;
      if (rank > 0 && !enemy.dead) EFFECTS[shot.elem]?.({ shot, enemy, rank, procs, room, game });
    },

    onDie(enemy, room) {
      if (!enemy.pSpread || !(enemy.poisonT > 0)) return;
      // Those already poisoned are left out, so they take none of the three places.
      const caught = neighbours(enemy, room, CONTAGION.near, CONTAGION.most, ({ poisonT }) => !(poisonT > 0));
      for (const other of caught) {
        // Each hop keeps 80% of what the dying bearer had left: 100 steps become 80, then at most
        // 64. The mark goes along, so the new bearers can pass it on too.
        other.poisonT = Math.max(other.poisonT, Math.round(CONTAGION.lasts * enemy.poisonT));
        other.poisonDmg = enemy.poisonDmg;
        other.poisonK = enemy.poisonK;
        other.pSpread = true;
      }
      if (!caught.length) return;
      G.FX.burst(room, enemy.x, enemy.y, 8, ["#b45cf0", "#e0b0ff"], { speed: 2.5, size: 2.4, life: 20 });
    },
  });
}
