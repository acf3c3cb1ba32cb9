/** How a player is hurt and healed: the one entry for each, in the order that items and rooms rely on. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { DamageSource } from "../damage-source";
import type { Player } from "./player";

export interface PlayerHealth {
  /** Whether the hit landed, also when soul hearts took all of it. */
  hurt(amount: number, room: Room, game: Game, source: DamageSource | null): boolean;
  heal(halfHearts: number, uncapped?: boolean): void;
}

declare module "./player" {
  interface Player extends PlayerHealth {}
}

/** Steps of safety after a hit, and after one that was turned away. */
const SAFE = { hit: 70, avoided: 30, shielded: 20 };
const HURT_POSE = 20;
/** A matchup this close to neutral says nothing. */
const NOTABLE = 0.05;
const MAGMA_EVERY = 20;

/** Some creatures warm themselves at explosions. */
function warmedBy(player: Player, room: Room, game: Game, source: DamageSource | null): boolean {
  if (!source?.explosion || !player.flags.piromano || player.dead || player.holdT > 0) return false;
  const since = game.frame - (player._magmaF ?? Number.NEGATIVE_INFINITY);
  if (since >= MAGMA_EVERY || since < 0) {
    player._magmaF = game.frame;
    player.heal(1);
    G.FX.burst(room, player.x, player.y - 6, 6, ["#ff7a33", "#ffd060"], { speed: 2, size: 2.4, life: 20 });
  }
  return true;
}

/** What is left of a hit after the elements, or null for nothing; the fraction is owed to the next one. */
function afterElements(player: Player, amount: number, room: Room, game: Game, source: DamageSource | null) {
  const factor = G.Types.mulDef(G.Types.elemOf(source), player.elem, player.elem2);
  if (factor === 1) return amount;
  const total = amount * factor + (player.tDebt || 0);
  const whole = Math.floor(total + 0.000001);
  player.tDebt = Math.min(0.99, total - whole);
  if (whole <= 0) {
    G.Types.pop(room, player, "resist", game);
    return null;
  }
  if (factor > 1 + NOTABLE) G.Types.pop(room, player, "hurt", game);
  return whole;
}

/** The hit is turned away, with a moment of safety. */
function avoid(player: Player, steps: number): false {
  player.invuln = Math.max(player.invuln, steps);
  return false;
}

/** The wound itself: soul hearts go first. Answers what they left. */
function wound(player: Player, amount: number, game: Game, source: DamageSource | null): number {
  const { stats } = player;
  const taken = Math.min(player.soul, amount);
  player.soul -= taken;
  const rest = amount - taken;
  player.hp -= rest;
  stats.damageTaken += rest;
  G.RunEval.hurt(game, player, rest);
  (stats.hits ??= []).push(source?.key || source?.type || source?.kind || "?");
  if (rest <= 0) stats.softHits = (stats.softHits ?? 0) + 1;
  if (player.hp <= 0 && player.flags.focus) {
    player.flags.focus = false;
    player.hp = 1;
    game.notify(player, "¡Aguantas con tu último aliento!");
  }
  return rest;
}

function shakeHands(lethal: boolean, game: Game): void {
  game.shake = Math.max(game.shake, 8);
  if (lethal) G.Input.rumble(450, 1, 0.5);
  else G.Input.rumble(160, 0.7, 0.5);
  game.freeze(lethal ? 10 : 4);
}

export function setupPlayerHealth(): void {
  extend<Player, PlayerHealth>(G.Player.prototype, {
    hurt(amount, room, game, source) {
      if (warmedBy(this, room, game, source)) return false;
      if (this.invuln > 0 || this.dead || this.holdT > 0 || Number(this.flags.smoke) > 0) return false;
      if (!Number.isFinite(amount)) return false;
      G.FX.playerHurt(room, this.x, this.y, this.r);
      if (G.query.god === "1") {
        this.invuln = SAFE.avoided;
        return true;
      }
      let left = G.BossKit.bossHit(this, amount, source);
      const chosen = source?.self || (source?.explosion && source.owner === this);
      if (game.runMode === "classic" && game.floorDef?.heavy && !chosen) left = Math.max(2, left);
      const felt = afterElements(this, left, room, game, source);
      if (felt === null) return avoid(this, SAFE.avoided);
      if (!source?.explosion && Math.random() < G.TypeScale.dodge(this)) {
        G.Types.pop(room, this, "dodge", game);
        return avoid(this, SAFE.avoided);
      }
      const shielded = G.ItemFX.beforeHurt(this, felt, source, room, game);
      if (shielded === false) return avoid(this, SAFE.shielded);
      const armored = shielded >= 2 && G.TypeScale.armor(this);

      const lost = wound(this, armored ? shielded - 1 : shielded, game, source);
      this.invuln = SAFE.hit;
      this.hurtT = HURT_POSE;
      this.flash = 6;
      G.Audio.hurt();
      if (this === game.player) shakeHands(this.hp <= 0, game);
      if (this.hp <= 0) {
        this.hp = 0;
        this.dead = true;
      }
      G.ItemFX.afterHurt(this, lost, source, room, game);
      return true;
    },

    heal(halfHearts, uncapped = false) {
      let gain = halfHearts;
      if (!uncapped && gain > 0) {
        const frame = G.game?.frame || 0;
        const { healWin, healCap } = G.NERF;
        const over = !this._hl || frame - this._hl.t >= healWin || frame < this._hl.t;
        if (over) this._hl = { t: frame, u: 0 };
        const used = this._hl!;
        gain = Math.min(gain, Math.max(0, healCap(this) - used.u));
        used.u += gain;
        if (gain <= 0) return;
      }
      const excess = this.hp + gain - this.maxHp;
      this.hp = Math.min(this.maxHp, this.hp + gain);
      if (excess > 0) G.ItemFX.overheal(this, Math.min(gain, excess));
    },
  });
}
