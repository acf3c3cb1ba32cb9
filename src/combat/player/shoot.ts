/** A player's volley: how many shots, where to, what each carries, and the pose that goes with it. */
import type { Vector } from "../../core/math";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Shot } from "../shot/shot";
import type { Player } from "./player";

export interface ShotMaking {
  /** A secondary shot of a volley. */
  extra?: boolean;
  /** Weapons that build volleys themselves keep item hooks out. */
  noHooks?: boolean;
}

type ShootTiming = [windupSpeed: number, windupSteps: number, followSpeed: number, total: number];

export interface PlayerShooting {
  shoot(dir: Vector, room: Room, game: Game): void;
  makeShot(angle: number, x: number, y: number, room: Room, game: Game, dmgMul?: number, options?: ShotMaking): Shot;
  /** One list answers every call: read it at once. */
  shootTiming(): ShootTiming;
  /** The animation's time at a step of the pose. */
  shootAnimT(t: number): number;
  /** Strikes the pose of a shot. */
  shootFx(): void;
}

declare module "./player" {
  interface Player extends PlayerShooting {}
}

/**
 * Offsets are angles in radians. Two shots stand `pair` to either side of the aim; larger volleys
 * keep `gap` between neighbours until the whole would be wider than `fan`.
 */
const VOLLEY = { most: 9, pair: 0.12, gap: 0.28, fan: 1 };
/** Each front volley soon after the last adds to the beat. */
const METRONOME = { most: 12, grace: 12, share: 0.05 };
/** Chances of elements that crit, pierce and home by themselves. */
const OWN_CRIT = 0.1;
const OWN_TRAIT = 0.2;
const CRIT_ITEM = 0.08;

const timing: ShootTiming = [1, 0, 1, 0];

function volleyOffsets(multishot: number): number[] {
  // The fraction of `multishot` is dropped: 1.9 gives two shots, and a negative value still gives
  // one.
  const count = G.M.clamp(1 + Math.trunc(multishot), 1, VOLLEY.most);
  if (count === 2) return [-VOLLEY.pair, VOLLEY.pair];
  // Three shots lie at -0.28, 0 and 0.28; nine get 1 / 8 = 0.125 between them and so span -0.5 to
  // 0.5. The inner maximum keeps a single shot from dividing by zero.
  const gap = Math.min(VOLLEY.gap, VOLLEY.fan / Math.max(1, count - 1));
  return Array.from({ length: count }, (_, k) => (k - (count - 1) / 2) * gap);
}

function keepBeat(player: Player, game: Game): number {
  if (!(player.mods.metronome > 0)) return 1;
  // The wait may exceed the firing interval by 12 frames before the beat breaks. A broken beat
  // starts again at 0, which is factor 1; after twelve unbroken volleys it stays at 1.6.
  const unbroken = game.frame - (player.lastShotF ?? -999) <= player.rate + METRONOME.grace;
  player.metro = unbroken ? Math.min(METRONOME.most, player.metro + 1) : 0;
  player.lastShotF = game.frame;
  return 1 + METRONOME.share * player.metro;
}

/** One volley, and with a tail shot the same again backwards before the rest happens. */
function volley(player: Player, dir: Vector, room: Room, game: Game, factor: number, rear: boolean): void {
  const offsets = volleyOffsets(player.mods.multishot);
  const x = player.x + 6 * dir.x;
  const y = player.y - 6 + 4 * dir.y;
  const angle = Math.atan2(dir.y, dir.x);
  for (const off of offsets) player.makeShot(angle + off, x, y, room, game, factor);
  // The last argument ends the recursion after one turn and keeps `onAttack` to once per attack.
  if (player.flags.rear && !rear) volley(player, { x: -dir.x, y: -dir.y }, room, game, factor, true);
  if (player.familiars.length) G.Weapons.afterVolley(player, dir, room, game, offsets, x, y, factor);
  if (!rear) G.Weapons.onAttack(player, dir, room, game);
  G.FX.muzzle(room, x, y, dir.x, dir.y, player.color, player.elem, player);
  G.Audio.shoot(player.elem);
}

/** Creatures of two elements take turns, the second one first. */
export function nextElement(player: Player): ElementKey {
  if (!player.elem2) return player.elem;
  // Each call advances the counter, so call it just once per shot. Counting from 0, a volley of
  // three gets the second element, the first, then the second.
  return ++player.shotN % 2 ? player.elem2 : player.elem;
}

function critChance(player: Player, elem: ElementKey, pure: number, game: Game): number {
  const items = player.mods.crit > 0 ? CRIT_ITEM * player.mods.crit : 0;
  const own = elem === "fighting" || elem === "dark" ? OWN_CRIT * pure : 0;
  return items + own + G.TypeScale.critAdd(player, elem, game);
}

export function setupPlayerShoot(): void {
  extend<Player, PlayerShooting>(G.Player.prototype, {
    shoot(dir, room, game) {
      // The beat advances once here, and its factor goes to the front and rear shots alike.
      volley(this, dir, room, game, keepBeat(this, game), false);
    },

    makeShot(angle, x, y, room, game, dmgMul = 1, options = {}) {
      const { rng } = game;
      const { TypeScale, ItemFX, Weapons, Coop } = G;
      const elem = nextElement(this);
      const pure = this.elem2 ? 1 : G.PURE_K;
      const luck = 0.01 * this.luck;
      const chance = critChance(this, elem, pure, game);
      // Luck adds 0.01 a point but cannot cause crits by itself: with a chance of 0 nothing is
      // rolled.
      const crit = chance > 0 && rng.chance(chance + luck);
      const critFactor = crit ? 2 + Math.min(1, this.mods.critX) + TypeScale.critDmg(this, elem, game) : 1;
      const heavy = elem === "rock" || elem === "ground" ? 2 : 0;
      const speed = this.shotSpeed;
      // A quarter of the player's velocity is added to the shot's, so moving along or across the
      // aim changes its speed and course.
      const shot = new G.Shot(
        x,
        y,
        Math.cos(angle) * speed + 0.25 * this.vx,
        Math.sin(angle) * speed + 0.25 * this.vy,
        {
          owner: "player",
          ownerP: this,
          dmg: this.dmg * critFactor * dmgMul * TypeScale.dmgK(this, elem, game),
          crit,
          color: elem === this.elem ? this.color : (G.ELEM[elem] ?? G.ELEM.normal).color,
          r: 7 + 2.5 * this.mods.size + heavy + TypeScale.size(this, elem, game),
          range: this.range,
          elem,
          mods: this.mods,
          luck: this.luck,
          spectral: elem === "ghost",
          homing: elem === "psychic" && rng.chance(OWN_TRAIT * pure + luck),
        },
      );
      shot.pk = pure;
      if (elem === "grass" && rng.chance(OWN_TRAIT * pure + luck)) shot.pierce++;
      TypeScale.onShot(this, shot, elem, rng, game);
      if (options.extra) shot.extra = true;
      shot.skin = (this.dex && G.Skins.skinOf(this.dex)) || null;
      shot.cos = this.trailCos ?? null;
      // Hooks get the shot with `extra` and its looks already set, before it joins `room.shots`.
      if (!options.noHooks) {
        ItemFX.onShot(this, shot, room, game);
        Weapons.onShot(this, shot, room, game, options);
        ItemFX.queueEcho(this, shot, game, room);
      }
      const { input } = this;
      if (Coop.isHost && input.remote && !input.bot && G.query.noAdv !== "1") {
        shot.adv = Coop.shotAdv(input.rtt ?? 0);
      }
      room.shots.push(shot);
      return shot;
    },

    // The wind-up is sped up so that the hit comes within `lag` steps, and the rest is fitted into
    // the share `fill` of the firing interval. With hit 12, total 24, lag 3, rate 20, fill 0.85
    // and minSpeed 1, it runs at 4 for 3 steps, then at 12 / (17 - 3) = 0.86, raised to 1: 15
    // steps in all.
    shootTiming() {
      const total = this.animTotal();
      const hit = this.dex ? G.Sprites.hitTime(this.dex, this.anim) : 0;
      const { lag, fill, minSpeed } = this.feel;
      const windup = Math.max(1, hit / lag);
      const windupSteps = hit / windup;
      // At short intervals the difference can fall to zero or below, so at least one step is
      // assumed.
      const follow = G.M.clamp((total - hit) / Math.max(1, this.rate * fill - windupSteps), minSpeed, 8);
      timing[0] = windup;
      timing[1] = windupSteps;
      timing[2] = follow;
      timing[3] = windupSteps + (total - hit) / follow;
      return timing;
    },

    shootAnimT(t) {
      const [windup, steps, follow] = this.shootTiming();
      // Both parts meet at the hit. With speeds 4 and 1 and a wind-up of 3 steps, step 5 gives 12
      // + 2 = 14.
      return t < steps ? t * windup : steps * windup + (t - steps) * follow;
    },

    shootFx() {
      const anim = this.shootAnim;
      if (!anim || this.hurtT > 0 || this.dead) return;
      this.anim = anim;
      // Time restarts even if the same animation is still running, so each shot shows its wind-up.
      this.animT = 0;
      this.animLoop = false;
    },
  });
}
