/** The active items that the run itself carries out; all others are the item effects'. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { ItemDef } from "../../data/item-def";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";

export interface GameActives {
  /** Whether it was used, which costs its charge. Nobody is told when it can't be used `again` at once. */
  useActive(item: ItemDef, room: Room, player?: Player, again?: boolean): boolean;
}

declare module "../game" {
  interface Game extends GameActives {}
}

/** Whether it was used, or what to say about why not. */
type Use = (game: Game, player: Player, room: Room) => boolean | string;

const SMOKE = 180;
const STUN = 90;
const DRIP_PRICE = 3;
const CATCH_REACH = 220;
/** Only a creature with this share of its life left lets itself be caught. */
const CATCH_LIFE = 0.4;

/**
 * The error sound is for the player of this page alone, while the text goes to whoever used the
 * item. An empty text gives the sound without a message.
 */
function refuse(game: Game, player: Player, text: string): void {
  if (player === game.player) G.Audio.error();
  if (text) game.notify(player, text);
}

const potion: Use = (game, player) => {
  if (player.hp >= player.maxHp) return "";
  player.heal(4, true);
  game.particles(player.x, player.y, 12, "#ff80a0");
  return true;
};

/** Back to where the floor began. */
const rope: Use = (game, player, room) => {
  const start = game.floor?.start;
  // A plain false, unlike a text, ends the use without sound or message.
  if (!start || room.node.key === start || G.Weapons.ligaBusy(game, player)) return false;
  game.transition = { dir: "room", t: 14, target: start, side: null };
  return true;
};

const doubleDamage: Use = (game, player) => {
  // Set, not multiplied: a second use while it lasts stays at double.
  player.tempDmgMult = 2;
  game.notify(player, "¡Daño x2 en esta sala!");
  return true;
};

const repellent: Use = (game, player, room) => {
  for (const shot of room.shots) if (shot.owner === "enemy") shot.dead = true;
  // Bosses are left out. A longer stun is kept: 120 stays 120, while 30 becomes 90.
  for (const enemy of room.enemies) if (!enemy.boss) enemy.stun = Math.max(enemy.stun, STUN);
  game.particles(player.x, player.y, 20, "#80ff80", 4);
  return true;
};

const smoke: Use = (_game, player) => {
  player.flags.smoke = SMOKE;
  return true;
};

const drip: Use = (game, player) => {
  // Both refusals come before the coins are taken, so a failed use costs nothing.
  if (player.hp >= player.maxHp) return "Ya tienes la vida llena";
  if (player.coins < DRIP_PRICE) return `Necesitas ${DRIP_PRICE} Mirlcoins`;
  player.coins -= DRIP_PRICE;
  player.heal(1, true);
  G.Audio.confirm();
  game.particles(player.x, player.y - 10, 10, "#8fd8ff");
  return true;
};

/**
 * Picks the nearest of the creatures that can be caught, not the one with the least life. Of 100
 * life, 40 or less qualifies.
 */
function weakestNear(player: Player, room: Room): Enemy | null {
  let nearest: Enemy | null = null;
  let reach = CATCH_REACH;
  for (const enemy of room.enemies) {
    if (enemy.dead || enemy.boss || !enemy.vulnerable || enemy.hp > CATCH_LIFE * enemy.maxHp) continue;
    const distance = G.M.dist(player.x, player.y, enemy.x, enemy.y);
    if (distance > reach) continue;
    // Each match narrows the reach, so a later creature has to be at least as near to replace it.
    reach = distance;
    nearest = enemy;
  }
  return nearest;
}

const catchBall: Use = (game, player, room) => {
  const prey = weakestNear(player, room);
  if (!prey) return "Necesitas un enemigo cerca con poca vida";
  // Checked before the prey is marked dead; otherwise a full party would cost the creature and
  // bring no companion.
  if (player.famFull()) return `Ya llevas ${player.famCap()} compañeros`;
  prey.dead = true; // caught, not beaten: no kill and no loot
  game.particles(prey.x, prey.y, 14, "#ff4040");
  // The second value grows with the floor: a floorIndex of 5 gives 1.5 + 2 = 3.5.
  const friend = new G.Familiar(prey.key, 1.5 + 0.4 * game.floorIndex);
  friend.owner = player;
  friend.x = player.x;
  friend.y = player.y;
  player.familiars.push(friend);
  G.Audio.catchBall();
  game.bannerShow(`¡${G.Sprites.name(prey.dex ?? prey.def.dex)} capturado!`, "Te acompañará disparando");
  return true;
};

const BUILT_IN: Record<string, Use> = {
  zaraduvurud: potion,
  cuerda: rope,
  ataquex_act: doubleDamage,
  repelente: repellent,
  humo: smoke,
  bolsa_suero: drip,
  mirlorb: catchBall,
};

export function setupActives(): void {
  extend<Game, GameActives>(G.Game.prototype, {
    useActive(item, room, user, again = false) {
      const player = user ?? (this.player as Player);
      const effect = G.ItemFX.useActive(item, room, player, this);
      // The item effects answer first. Their false becomes a refusal without words, and only null
      // or undefined passes the item on to the table above. An item known to neither gives false,
      // with no sound.
      const answer = effect === false ? "" : (effect ?? BUILT_IN[item.id]?.(this, player, room) ?? false);
      if (typeof answer === "boolean") return answer;
      // Whatever the text, a refusal returns false, so no charge is spent; again merely keeps it
      // quiet.
      if (!again) refuse(this, player, answer);
      return false;
    },
  });
}
