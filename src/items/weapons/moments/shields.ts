/** How weapons and their items stand between a player and a hit, and what they do when one lands. */
import { type DamageSource, isShot } from "../../../combat/damage-source";
import type { Player } from "../../../combat/player/player";
import type { PickupType } from "../../../combat/things/pickup";
import type { Vector } from "../../../core/math";
import type { ItemDef } from "../../../data/item-def";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { addTempFamiliar } from "../../familiars/basics";
import { roomText, simulates } from "../../flags";
import { burst } from "../../looks";
import { spill } from "../effects/ground";
import { endState } from "../kinds";

/**
 * Decides whether a hit reaches a player and what follows when it does. beforeHurt returns the
 * amount to let it through or false to stop it, shieldHurt spends the cloak, and afterHurt answers
 * the wound or brings the player back. The _on flags and fx timers are shared with the player's
 * step, which raises stone and shell and runs the timers down.
 */
const STONE = { rest: 360, safe: 40 };
const CLOAK_SAFE = 50;
const REVIVED = { hp: 2, safe: 150 };
const LIVES = 9;
const MOST_LUST = 6;
const SPILLED: PickupType[] = ["coin", "coin", "key", "bomb", "halfheart"];
/** How squarely a shot must come to meet the mirror. */
const FRONT = 0.5;

function ring(room: Room, { x, y }: Vector, from: number, to: number, steps: number, colour: string, width = 4): void {
  G.FX.push(room, new G.FX.Ring(x, y, from, to, steps, colour, width), true);
}

function absorb(player: Player, room: Room): void {
  const { fx } = player;
  endState(player, "fosil_on");
  fx.still = 0;
  // Stone stays away until the player's step has counted this down, however long the player stands
  // still.
  fx.stoneCd = STONE.rest;
  // The larger value wins, so a longer protection already running is not cut short.
  player.invuln = Math.max(player.invuln, STONE.safe);
  G.FX.dust(room, player.x, player.y + 8);
  ring(room, player, 16, 46, 18, "#cfc4b0");
  G.Audio.rock();
}

function facingOf(player: Player): Vector {
  const { vx, vy, lastShotDir } = player;
  const speed = Math.hypot(vx, vy);
  // A shooting or nearly still player faces along the last shot, or down if there was none. This
  // also keeps a zero speed out of the division below.
  if (player._shooting || speed <= 0.3) return lastShotDir ?? { x: 0, y: 1 };
  return { x: vx / speed, y: vy / speed };
}

/** Half of the shots that come from the front. */
function turnedBack(player: Player, source: DamageSource | null, room: Room): boolean {
  if (!isShot(source) || source.owner !== "enemy" || Math.random() >= 0.5) return false;
  const facing = facingOf(player);
  // A shot at rest would divide by zero; with 1 its product is 0, which counts as not frontal.
  const speed = Math.hypot(source.vx, source.vy) || 1;
  // The minus turns the shot's course round. Facing (1, 0), a shot with (-4, 0) gives 4 / 4 = 1
  // and is met; one at right angles gives 0. The limit lies 60 degrees off the front.
  if (-(source.vx * facing.x + source.vy * facing.y) / speed <= FRONT) return false;
  source.dead = true;
  const ahead = { x: player.x + 16 * facing.x, y: player.y + 16 * facing.y };
  ring(room, ahead, 4, 24, 12, "#7ad2ff", 3);
  return true;
}

export function beforeHurt(player: Player, amount: number, source: DamageSource | null, room: Room): number | false {
  const { flags, fx } = player;
  // Asked first, so stone is used up by a hit even when the shell or shield would have stopped it.
  if (flags.fosil_on) {
    absorb(player, room);
    return false;
  }
  if (flags.coraza_on || fx.shieldT) return false;
  if (flags.infamia && turnedBack(player, source, room)) return false;
  return fx.uniT || fx.dashT ? false : amount;
}

/** The cloak takes one hit a room. */
export function shieldHurt(player: Player, room: Room): boolean {
  if (!player.flags.manto_on) return true;
  endState(player, "manto_on");
  player.invuln = Math.max(player.invuln, CLOAK_SAFE);
  ring(room, player, 16, 52, 20, "#e0b0ff");
  burst(room, player.x, player.y - 8, 10, ["#e0b0ff", "#ffffff"]);
  G.Audio.latch();
  return false;
}

function answerWound(player: Player, room: Room, game: Game): void {
  const { flags, fx, x, y } = player;
  const { rng } = game;
  if (flags.rinonera && Math.random() < 0.35) {
    const type = rng.pick(SPILLED);
    const dx = rng.float(-30, 30);
    G.ItemFX.itemPickup(room, game, type, x + dx, y + rng.float(-30, 30));
  }
  const here = roomText(room, game);
  // Just the latest room is remembered: a second wound here brings no birds, but one after being
  // wounded elsewhere does.
  if (flags.pajaro && fx.birdRoom !== here) {
    fx.birdRoom = here;
    for (const side of [-20, 20]) addTempFamiliar(player, "f_bird", x + side, y - 20, Math.max(2, player.dmg));
  }
  if (flags.agua_bendita) spill(room, "water", x, y + 6, 160, 34, player, Number.POSITIVE_INFINITY);
}

function comeBackToLife(player: Player, left: number, room: Room, game: Game): void {
  player.fx.lives = left;
  player.dead = false;
  player.hp = Math.min(player.maxHp, REVIVED.hp);
  player.invuln = Math.max(player.invuln, REVIVED.safe);
  ring(room, player, 10, 70, 26, "#ff9ac0");
  burst(room, player.x, player.y - 8, 16, ["#ff9ac0", "#ffffff"]);
  game.notify(player, left === 1 ? "¡Te queda una vida!" : `¡Te quedan ${left} vidas!`);
}

export function afterHurt(player: Player, _amount: number, _source: DamageSource | null, room: Room, game: Game): void {
  const { flags, fx } = player;
  endState(player, "corona_on");
  if (flags.lust_hit) fx.lh = Math.min(MOST_LUST, (fx.lh ?? 0) + 1);
  // Comes before the revival, so a deadly hit brings no spill or birds even when a life is left.
  if (!player.dead && simulates()) answerWound(player, room, game);
  // From 9 lives the first death leaves 8; at 0 the test fails and death stands.
  if (flags.nueve_vidas && player.dead && !player.gone && fx.lives) comeBackToLife(player, fx.lives - 1, room, game);
}

export function onPickup(player: Player, item: ItemDef, _game: Game | null, restoring: boolean): void {
  // Tested against undefined, so a second pickup does not refill lives already counted, even at 0.
  if (item.flag === "nueve_vidas" && player.fx.lives === undefined) {
    player.fx.lives = LIVES;
    if (!player.hpLock) player.maxHp = 2;
    player.hp = Math.min(player.hp, player.maxHp);
  }
  // When restoring, the cloak is left as it is rather than granted anew.
  if (item.flag === "manto" && !restoring) player.flags.manto_on = true;
}
