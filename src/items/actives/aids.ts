/** Active items that strengthen their player, or send for company. */
import { MOST } from "../../combat/balance";
import type { FamiliarKey } from "../../data/item-names";
import { G } from "../../namespace";
import { giveSoul } from "../bodies";
import { addTempFamiliar } from "../familiars/basics";
import { roomText } from "../flags";
import { burst, ring } from "../looks";
import { directionOf } from "../weapons/aim";
import { weaponOf } from "../weapons/kinds";
import type { Use } from "./weapons";

const RUSH = 360;
const DASH = 16;
const SHIELD = 480;
/**
 * `least` and `most` bound the number, `around` is how far they scatter to each side of the
 * player.
 */
const SPIDERS = { least: 4, most: 6, around: 20, scale: 1.4 };
const GUARD = { ahead: 30, damage: 0.8, scale: 1.6 };
/**
 * How often the claw can be paid for in one room.
 */
const CLAW = { most: 2 };
// biome-ignore format: two rows
const BOXED: FamiliarKey[] = [
  "f_spark", "f_song", "f_moon", "f_ember", "f_seer",
  "f_bolt", "f_leech", "f_ram", "f_fan",
];
const SMOKE = "#e8e0d0";

/**
 * `satisfies` checks the uses but keeps the exact keys, so a table that spreads this one can still
 * be checked against the list of ids.
 */
export const AIDS = {
  /** Nothing hurts it, and whoever it touches is hurt. */
  a_raiz_energia(player, room) {
    player.fx.uniT = RUSH;
    ring(room, player.x, player.y, 70, "#ffd23c");
    return true;
  },

  a_botas_gruesas(player) {
    const { x, y } = player._mv;
    const length = Math.hypot(x, y);
    const { x: aimX, y: aimY } = directionOf(player);
    // The dash needs a direction of length 1: a movement of (3, 4) becomes (0.6, 0.8). A player
    // standing still dashes where they aim, which also avoids dividing by zero.
    player.fx.dashV = length > 0 ? { x: x / length, y: y / length } : { x: aimX, y: aimY };
    player.fx.dashT = DASH;
    // A new set for each dash, so nobody noted during the last one is still in it.
    weaponOf(player).dashHit = new Set();
    return true;
  },

  a_repelente_max(player, room) {
    player.fx.shieldT = SHIELD;
    player.flags.escudo_on = true;
    ring(room, player.x, player.y, 60, "#7ad2ff");
    return true;
  },

  a_hierba_revivir(player, room) {
    // Refuses at the limit, where the gift would be wasted.
    if (player.soul >= MOST.soul) return false;
    giveSoul(player, 2);
    burst(room, player.x, player.y - 6, 12, ["#6ab0ff", "#ffffff"]);
    return true;
  },

  a_barrita_plus(player, room) {
    if (player.hp >= player.maxHp) return false;
    player.heal(2, true);
    burst(room, player.x, player.y - 6, 12, ["#ff4d6d", "#ffffff"]);
    return true;
  },

  a_kit_acampada(player, room, game) {
    const isKnown = game.revealFloor === game.floorIndex;
    // Refuses only if both gifts would be wasted. On a known floor it still works for a player
    // short of soul, and with full soul it still shows the map.
    if (isKnown && player.soul >= MOST.soul) return false;
    game.revealFloor = game.floorIndex;
    giveSoul(player, 2);
    ring(room, player.x, player.y, 90, "#9ad8a0");
    return true;
  },

  /** Blood for strength, which lasts as long as the player stays in the room. */
  a_fosil_garra(player, room, game) {
    const { fx } = player;
    const here = roomText(room, game);
    // The count belongs to the room written beside it. In another room it is taken as 0, so
    // nothing has to be cleared when the player leaves.
    const paid = fx.razorRoom === here ? (fx.razorN ?? 0) : 0;
    if (paid >= CLAW.most) return false;
    // The price must not kill. With no soul and a single point of health nothing is taken and the
    // charge stays.
    if (player.soul <= 0 && player.hp <= 1) {
      game.notify(player, "No te queda vida para eso");
      return false;
    }
    // Soul goes first. A player with 1 soul and 3 health pays the soul, then one health, and is
    // refused the third time in that room.
    if (player.soul > 0) player.soul--;
    else player.hp--;
    // Room and count are written together; a count without its room would be read as 0 next time.
    fx.razorRoom = here;
    fx.razorN = paid + 1;
    burst(room, player.x, player.y - 6, 12, ["#ff2040", "#801020"]);
    G.Audio.hurt();
    return true;
  },

  a_colonia(player, room, game) {
    const { least, most, around, scale } = SPIDERS;
    const { rng } = game;
    // The number is drawn once, at the start, and counted down.
    for (let left = rng.int(least, most); left > 0; left--) {
      const x = player.x + rng.float(-around, around);
      const y = player.y + rng.float(-around, around);
      addTempFamiliar(player, "f_spider", x, y, Math.max(2, player.dmg)).scale = scale;
    }
    G.FX.poof(room, player.x, player.y, SMOKE, 8);
    return true;
  },

  a_llave_magnetica(player, room) {
    const dir = directionOf(player);
    const x = player.x + GUARD.ahead * dir.x;
    const y = player.y + GUARD.ahead * dir.y;
    // Four fifths of the player's damage but at least 2: damage 2 would give 1.6 and is raised to
    // 2, damage 5 gives 4.
    addTempFamiliar(player, "f_magnet", x, y, Math.max(2, GUARD.damage * player.dmg)).scale = GUARD.scale;
    G.FX.poof(room, x, y, SMOKE, 6);
    return true;
  },

  a_caja_mirlkin(player, room, game) {
    const { x } = player;
    const y = player.y - 20;
    // Goes by the floor and not by the player's damage: 2 at index 0, 4 at index 5.
    addTempFamiliar(player, game.rng.pick(BOXED), x, y, Math.max(2, 2 + 0.4 * game.floorIndex));
    G.FX.poof(room, x, y, SMOKE, 8);
    return true;
  },

  /** Each companion gets a twin for as long as the room lasts. */
  a_bolsillo_captura(player, room) {
    const companions = player.permFams();
    for (const { key, dmg, x, y } of companions) {
      // A twin takes its model's damage, not the player's, and appears 10 to the right so that the
      // two do not cover each other.
      addTempFamiliar(player, key, x + 10, y, dmg);
      G.FX.poof(room, x + 10, y, SMOKE, 5);
    }
    return companions.length > 0;
  },
} satisfies Record<string, Use>;
