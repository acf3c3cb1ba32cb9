/** What the active items do that are no weapons. Each says whether it did anything: if not, it keeps its charge. */
import { MOST } from "../../combat/balance";
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { ElementKey } from "../../data/creature";
import type { ItemDef } from "../../data/item-def";
import type { ACTIVE_IDS } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import type { Room } from "../../world/room/room";
import { jump, livingEnemies, slow, stun } from "../bodies";
import { fireChild } from "../child-shot";
import { canBeStruck } from "../flags";
import { burst, ring } from "../looks";
import { HALF_CUT } from "../moments/sword-cut";
import { nearestTarget } from "../weapons/targets";

type ItemActiveId = (typeof ACTIVE_IDS)["items"][number];

/**
 * The item itself comes last because the banner of a catch shows its name; the other uses leave it
 * out.
 */
type Use = (player: Player, room: Room, game: Game, item: ItemDef) => boolean;

/** How far most of them reach, as far as the eye is concerned. */
const WIDE = 300;
/**
 * The doll stands this far ahead in the direction of the last shot, or this far below a player
 * without one.
 */
const LURE = { ahead: 40, below: 30 };
/**
 * One radius serves the blow and the breaking of rocks, so both reach equally far.
 */
const BLAST = { radius: 160, shake: 14 };
const CATCH_REACH = 320;
/**
 * The most shots that change sides in one use: of 50 enemy shots 40 are turned and 10 fly on.
 */
const TURNED_SHOTS = 40;
/**
 * `reach` counts to the edge of a body, `close` is the gap within which direction no longer
 * matters, and `props` is a circle ahead of the player in which props break.
 */
const SWORD = { reach: 125, close: 18, props: { ahead: 60, radius: 50 } };
/** Covers the highest room. */
const WHOLE_ROOM = 2000;

/**
 * Leaves bosses out, for the effects they must not suffer: being caught, put to sleep, moved or
 * marked. Effects that also work on bosses take livingEnemies instead.
 */
const livingFoes = (room: Room): Enemy[] => room.enemies.filter((enemy) => !enemy.dead && !enemy.boss);

const distanceTo = (player: Player, enemy: Enemy): number => G.M.dist(player.x, player.y, enemy.x, enemy.y);

/**
 * A Record over the ids, so a new name in the list does not compile until it has a use here.
 */
const USES: Record<ItemActiveId, Use> = {
  muneco(player, room) {
    const { x, y } = player.lastShotDir;
    // Without a direction both offsets would be 0 and the doll would stand on the player. A last
    // shot straight up, (0, -1), puts it 40 above.
    const aims = x !== 0 || y !== 0;
    const doll = aims
      ? new G.Decoy(player.x + LURE.ahead * x, player.y + LURE.ahead * y)
      : new G.Decoy(player.x, player.y + LURE.below);
    room.others.push(doll);
    return true;
  },

  pieza_deseo(player, room, game) {
    const { OX, OY, RW, RH } = G.C;
    // The wish is 70 above the player, held inside the room's edges so that the pedestal can be
    // reached from a corner too.
    const wished = {
      x: G.M.clamp(player.x, OX + 60, OX + RW - 60),
      y: G.M.clamp(player.y - 70, OY + 50, OY + RH - 40),
    };
    // The clamp knows nothing of rocks. If the spot is solid, a free one between 50 and 160 from
    // the player is drawn instead.
    const free = !room.solidAt(wished.x, wished.y);
    const place = free ? wished : room.freeSpot(game.rng, { near: player, minDist: 50, maxDist: 160, sep: 40 });
    room.pedestals.push(new G.Pedestal(game.drawItem("treasure"), place.x, place.y));
    game.particles(place.x, place.y, 20, "#ffd23c");
    return true;
  },

  flauta_azul(player, room) {
    const enemies = livingEnemies(room);
    for (const enemy of enemies) slow(enemy, 360);
    // With no enemies the loop does nothing and `played` hands back false, which keeps the charge.
    return played(player, room, enemies.length > 0, "#6ab0ff");
  },

  flauta_roja(player, room) {
    const listeners = livingEnemies(room).length;
    if (player.hp >= player.maxHp || !listeners) return false;
    // One point for each listener, six at most: three enemies take a player from 2 to 5, ten
    // enemies give no more than 6.
    player.heal(Math.min(6, listeners), true);
    return played(player, room, true, "#ff7a8a");
  },

  flauta_negra(player, room) {
    const enemies = livingEnemies(room);
    // Takes a share of what is left, straight from the health and not through `strike`. So it
    // never kills by itself: 10 becomes 7, and a second use makes that 4.9.
    for (const enemy of enemies) enemy.hp -= 0.3 * enemy.hp;
    return played(player, room, enemies.length > 0, "#8a6ab0");
  },

  flauta_blanca(player, room) {
    // Goods with a price or from a shop stay where they are, or the flute would carry them off the
    // counter.
    const free = room.pickups.filter((pickup) => !pickup.dead && !pickup.price && !pickup.shop);
    for (const pickup of free) {
      pickup.x = player.x + 40 * (Math.random() - 0.5);
      pickup.y = player.y + 20 + 20 * (Math.random() - 0.5);
      // The random place, up to 20 to either side and 10 to 30 below, may lie in a rock, so this
      // has to follow the move.
      room.unstick(pickup);
    }
    if (free.length) ring(room, player.x, player.y, 200, "#ffffff");
    return free.length > 0;
  },

  flauta_amarilla(player, room, game) {
    // The filter makes a list of its own, so whatever a strike does to the room's enemies does not
    // upset the loop.
    const targets = room.enemies.filter(canBeStruck);
    // Twice the player's damage but at least 4: damage 1.5 would give 3 and is raised to 4, damage
    // 3 gives 6.
    const damage = Math.max(4, 2 * player.dmg);
    for (const enemy of targets) {
      game.lightning(player.x, player.y - 10, enemy.x, enemy.y);
      strike(player, enemy, damage, room, game, "electric");
    }
    if (targets.length) G.Audio.chain();
    return targets.length > 0;
  },

  /** Grows for a while. */
  dirazeze(player, room, game) {
    // Sets the time and does not add to it, so a second use while it runs starts again at 480.
    player.fx.dmaxT = 480;
    game.notify(player, "¡Colosal! Daño ×1,5");
    ring(room, player.x, player.y, 120, "#ff9a5a");
    return true;
  },

  caramelo_furia(player, room, game) {
    player.fx.furyT = 360;
    game.notify(player, "¡Furia! Cadencia ×2");
    ring(room, player.x, player.y, 90, "#ff5a5a");
    return true;
  },

  /** Heals everything. */
  rezoraroz_azuz(player, room) {
    if (player.hp >= player.maxHp) return false;
    // Far more than anybody lacks; healing ends at the player's maximum.
    player.heal(99, true);
    burst(room, player.x, player.y - 6, 16, ["#7fe07f", "#ffffff"]);
    return true;
  },

  detector(player, _room, game) {
    if (game.revealFloor === game.floorIndex) return false;
    // Keeps the floor's index and not a yes or no, so the map counts as unknown again as soon as
    // the floor changes. The camping kit writes the same field, and after it this item refuses.
    game.revealFloor = game.floorIndex;
    game.notify(player, "Mapa de la planta al completo");
    return true;
  },

  mt_explosion(player, room, game) {
    const { x, y } = player;
    const damage = Math.max(8, 4 * player.dmg);
    G.Weapons.blast(room, game, x, y, BLAST.radius, damage, player, { attack: true, shake: BLAST.shake });
    // The blast is given the enemies' side of it; rocks are broken by a call of their own around
    // the same point.
    room.breakRocksNear(x, y, BLAST.radius, game);
    return true;
  },

  monedero(player, _room, game) {
    const cap = G.walletCap(game);
    if (player.coins <= 0 || player.coins >= cap) return false;
    // Doubles the purse but adds 25 at most and stops at the cap: 10 becomes 20, 30 becomes 55. An
    // empty purse would gain nothing, hence the refusal above.
    player.coins = Math.min(cap, player.coins + Math.min(player.coins, 25));
    G.Audio.coin();
    return true;
  },

  mirl_radar(_player, room) {
    const foes = livingFoes(room);
    for (const enemy of foes) {
      // Only a mark at this point. It pays when the enemy is killed, where the test table expects
      // three coins.
      enemy.radar = true;
      if (enemy.dex) enemy.dex = G.shinyDexOf(enemy.dex);
      burst(room, enemy.x, enemy.y - enemy.r, 6, "#ffe9a0");
    }
    return foes.length > 0;
  },

  escaner(_player, room) {
    const enemies = livingEnemies(room);
    for (const enemy of enemies) {
      // A mark that later hits answer to; nothing is dealt here.
      enemy.scanned = true;
      ring(room, enemy.x, enemy.y, 30, "#7affc8");
    }
    return enemies.length > 0;
  },

  bicicleta(player, room) {
    player.fx.bikeT = 360;
    ring(room, player.x, player.y, 60, "#7ad2ff");
    return true;
  },

  captura_total(player, room, game, item) {
    // Bosses are left out of the search itself, so a boss standing closer does not hide an
    // ordinary enemy behind it.
    const prey = nearestTarget(room, player.x, player.y, CATCH_REACH, ({ boss }) => !boss);
    // Both refusals come before anything changes, or the prey would be gone without a companion in
    // return. With nobody near, that is what the player is told, even if the company is full as
    // well.
    if (!prey || player.famFull()) {
      const why = prey ? `Ya llevas ${player.famCap()} compañeros` : "No hay ningún enemigo cerca";
      game.notify(player, why);
      return false;
    }
    prey.dead = true; // caught, not beaten: no kill and no loot
    // The second value grows with the floor: 1.5 at index 0, 3.5 at index 5.
    const friend = new G.Familiar(prey.key, 1.5 + 0.4 * game.floorIndex);
    set(friend, { owner: player, x: player.x, y: player.y });
    player.familiars.push(friend);
    game.particles(prey.x, prey.y, 16, "#b06cff");
    G.Audio.catchBall();
    // An enemy's own `dex` goes before that of its kind, so one changed by mirl_radar is named by
    // its new entry.
    const name = G.Sprites.name(prey.dex ?? prey.def.dex);
    game.bannerShow(`¡${name} capturado!`, `${item.name}: te acompañará disparando`);
    return true;
  },

  kit_explorador(_player, room, game) {
    // A single tile other than 0 is enough to make the item work.
    if (room.tiles.every((row) => row.every((tile) => tile === 0))) return false;
    const { CX, CY } = G.C;
    room.breakRocksNear(CX, CY, WHOLE_ROOM, game);
    room.breakPropsNear(CX, CY, WHOLE_ROOM, game);
    // Taking the larger keeps a stronger shake that is already running.
    game.shake = Math.max(game.shake, 8);
    return true;
  },

  llave_sotano(player) {
    if (player.keys >= MOST.carried) return false;
    player.keys++;
    G.Audio.pickup();
    return true;
  },

  /** Puts everybody to sleep. */
  mirl_flauta(player, room, game) {
    const foes = livingFoes(room);
    if (!foes.length) return false;
    for (const enemy of foes) {
      // Sleep lasts 300 while the stun beside it is only 2. The test table still finds a stun of 2
      // later on, and expects 30 from the first hit but 10 from the next.
      enemy.sleepT = 300;
      stun(enemy, 2);
    }
    game.notify(player, "¡Los enemigos se han dormido!");
    return played(player, room, true, "#b8b0ff");
  },

  /** Enemy shots change sides. */
  flauta_solar(player, room) {
    // Picks from a copy before anything is fired, so the new shots are not turned again in the
    // same use.
    const shots = room.shots.filter((shot) => !shot.dead && shot.owner === "enemy").slice(0, TURNED_SHOTS);
    for (const shot of shots) {
      const { x, y } = shot;
      const target = room.nearestEnemy(x, y);
      // Aims at the enemy nearest to the shot, not to the player. With none left the shot goes
      // back the way it came: one flying right turns left.
      const angle = target ? G.M.angle(x, y, target.x, target.y) : Math.atan2(-shot.vy, -shot.vx);
      shot.dead = true;
      // The old shot is marked dead and a new one of the player's starts in its place. It deals at
      // least 2, and its radius is kept between 5 and 12, so 3 becomes 5 and 20 becomes 12.
      fireChild(
        player,
        {
          x,
          y,
          angle,
          speed: 9,
          range: 520,
          mods: player.mods,
          color: player.color || "#ffa040",
          dmg: Math.max(2, player.dmg),
          r: G.M.clamp(shot.r, 5, 12),
        },
        room,
      );
    }
    if (shots.length) ring(room, player.x, player.y, 320, "#ffd060");
    return shots.length > 0;
  },

  espejo_veraz(player, room) {
    player.fx.mirrorT = 480;
    player.flags.espejo = true;
    // The ring marks the mirrored place across the room's middle: with the middle at 512, a player
    // at 300 has it at 724.
    ring(room, 2 * G.C.CX - player.x, player.y, 60, "#e0b0ff");
    return true;
  },

  espada_oxidada(player, room, game) {
    const { x, y } = player;
    const { x: dx, y: dy } = player.lastShotDir;
    // A player who has no shot direction cuts straight down, as y grows downwards.
    const heading = dx || dy ? Math.atan2(dy, dx) : Math.PI / 2;
    const cuts = (body: { x: number; y: number; r: number }): boolean => {
      const distance = G.M.dist(x, y, body.x, body.y);
      if (distance > SWORD.reach + body.r) return false;
      const off = G.M.angle(x, y, body.x, body.y) - heading;
      // Sine and cosine bring the difference back between -π and π. Heading 3 and a body at -3
      // differ by -6, which becomes about 0.28, a near miss and not almost a full turn. A body
      // that nearly touches the player is cut at any angle.
      return Math.abs(Math.atan2(Math.sin(off), Math.cos(off))) < HALF_CUT || distance < body.r + SWORD.close;
    };
    const damage = Math.max(6, 5 * player.dmg);
    for (const enemy of room.enemies.filter(canBeStruck)) if (cuts(enemy)) strike(player, enemy, damage, room, game);
    // Enemy shots meet the same test as enemies, so the stroke also clears what flies into its
    // arc.
    for (const shot of room.shots) if (shot.owner === "enemy" && !shot.dead && cuts(shot)) shot.dead = true;
    const { ahead, radius } = SWORD.props;
    room.breakPropsNear(x + ahead * Math.cos(heading), y + ahead * Math.sin(heading), radius, game);
    G.FX.push(room, new G.FX.SwordCut(x, y - 6, heading, SWORD.reach), true);
    game.shake = Math.max(game.shake, 5);
    G.Audio.hit();
    return true;
  },

  /** Trades places with the enemy that is farthest away. */
  zudiz_iza(player, room) {
    const foes = livingFoes(room).filter(canBeStruck);
    // Needed before the reduce below, which throws on an empty list when it has no starting value.
    if (!foes.length) return false;
    const far = foes.reduce((best, enemy) => (distanceTo(player, enemy) > distanceTo(player, best) ? enemy : best));
    // Copied before the enemy moves, or the player would jump to the place just left. The player
    // moves last, once the enemy has taken over the old position.
    const there = { x: far.x, y: far.y };
    far.x = player.x;
    far.y = player.y;
    stun(far, 90);
    jump(player, there, room);
    // Keeps a longer protection that is already running and gives at least 30 on arrival.
    player.invuln = Math.max(player.invuln, 30);
    room.clampInside(player);
    return true;
  },

  /** Hits heal for a while. */
  campana_clara(player, room) {
    player.fx.bellT = 360;
    ring(room, player.x, player.y, 90, "#ffe9a0");
    burst(room, player.x, player.y - 6, 10, "#ffe9a0");
    return true;
  },
};

/**
 * A Map finds only the ids put into it, while a plain object would also answer to inherited names
 * such as "constructor".
 */
const uses = new Map<string, Use>(Object.entries(USES));

/** Null when the item is not one of these. */
export const useItem = (item: ItemDef, room: Room, player: Player, game: Game): boolean | null =>
  uses.get(item.id)?.(player, room, game, item) ?? null;

/** Shows a tune that somebody heard. */
function played(player: Player, room: Room, heard: boolean, colour: string): boolean {
  // Passes `heard` through, so a flute can end with this call and leave both ring and charge to
  // it.
  if (heard) ring(room, player.x, player.y, WIDE, colour);
  return heard;
}

/** An attack like any other, so that items add to it. */
function strike(player: Player, enemy: Enemy, damage: number, room: Room, game: Game, elem?: ElementKey): void {
  const angle = G.M.angle(player.x, player.y, enemy.x, enemy.y);
  // The hit is built first and its own damage is used below, so changes made while building it
  // count. The element has to be set before the enemy takes it.
  const hit = G.Weapons.hitShot(player, enemy.x, enemy.y, angle, damage, room, game, { wpn: "active" });
  if (elem) hit.elem = elem;
  enemy.takeDamage(hit.dmg, hit, room, game);
}
