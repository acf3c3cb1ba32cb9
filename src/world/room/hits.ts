/** Who touched whom in this step: shots and bodies, players and whatever lies on the floor. */
import { MOST } from "../../combat/balance";
import type { Boss } from "../../combat/boss/boss";
import type { Enemy } from "../../combat/enemy/enemy";
import type { HitShape } from "../../combat/hit";
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { Bomb } from "../../combat/things/bomb";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "./room";

export interface RoomHits {
  resolveCollisions(game: Game): void;
  /** Pickups come to players who draw them. */
  magnet(game: Game): void;
  /** Keeps the room's player shots below their limit. */
  capShots(): void;
}

declare module "./room" {
  interface Room extends RoomHits {}
}

declare module "../../combat/enemy/enemy" {
  interface Enemy {
    /** The step in which thorns last pricked it. */
    _thornF?: number;
  }
}

/** Shares of a body's outline that count, so that a near miss is one. */
const HIT_K = { enemy: 0.92, boss: 0.95, contact: 0.78, bullet: 0.85 };
/**
 * Steps between two pricks of the same enemy: one pricked in frame 100 can be pricked again from
 * frame 131.
 */
const THORN_PAUSE = 31;
const MAGNET_REACH = 260;

/** The enemies of the present pass with the outline that shots must reach; records are used again every step. */
interface Target extends HitShape {
  /**
   * Null between passes, so that a record kept for reuse does not hold on to an enemy that has
   * left the room.
   */
  enemy: Enemy | null;
}

/**
 * Grows to the largest crowd seen and is not shortened. Only the first targetCount records belong
 * to the present pass.
 */
const targets: Target[] = [];
let targetCount = 0;
const bombShape: HitShape = { x: 0, y: 0, rx: 0, ry: 0 };

/**
 * Copies the outline as it is now, reduced by its share, so every shot of the pass is tested
 * against the same positions. A new record is made only when none is left to reuse.
 */
function addTarget(enemy: Enemy): void {
  const target = (targets[targetCount++] ??= { enemy, x: 0, y: 0, rx: 0, ry: 0 });
  const shape = enemy.bodyShape();
  const k = enemy.boss ? HIT_K.boss : HIT_K.enemy;
  target.enemy = enemy;
  target.x = shape.x;
  target.y = shape.y;
  target.rx = shape.rx * k;
  target.ry = shape.ry * k;
}

function forgetTargets(): void {
  for (let i = 0; i < targetCount; i++) targets[i].enemy = null;
  targetCount = 0;
}

/**
 * Enemies, props and pushed bombs all use up piercing. With pierce 1, one enemy and one pushed
 * bomb make 2 > 1, and the shot is spent.
 */
const used = (shot: Shot): boolean => shot.hit.size + (shot.pushed?.size ?? 0) > shot.pierce;

/**
 * Tests the whole path of the step instead of its end point, so a fast shot cannot jump over a
 * thin enemy.
 */
function strikeEnemies(shot: Shot, room: Room, game: Game): void {
  const { x, y, r } = shot;
  // A shot without an earlier position is tested only where it stands.
  const x0 = shot.px ?? x;
  const y0 = shot.py ?? y;
  const left = Math.min(x, x0) - r;
  const right = Math.max(x, x0) + r;
  const top = Math.min(y, y0) - r;
  const bottom = Math.max(y, y0) + r;
  const { enemies } = room;
  // Targets and room.enemies run in the same order, so index i means the same enemy in both. The
  // length is read anew each turn because takeDamage may bring in more enemies.
  for (let i = 0; i < targetCount || i < enemies.length; i++) {
    if (i === targetCount) addTarget(enemies[i]); // came in during this pass
    const target = targets[i];
    // Most pairs are far apart: the outlines' boxes tell without another look.
    if (right <= target.x - target.rx || left >= target.x + target.rx) continue;
    if (bottom <= target.y - target.ry || top >= target.y + target.ry) continue;
    const enemy = target.enemy!; // set for every target of the pass
    // An earlier shot of this pass may have killed the enemy after its outline was copied. The hit
    // set keeps a piercing shot from hurting the same enemy again in the next step.
    if (enemy.dead || !enemy.vulnerable || shot.hit.has(enemy)) continue;
    if (!G.Hit.sweep(x0, y0, x, y, r, target)) continue;
    enemy.takeDamage(shot.dmg, shot, room, game);
    shot.hit.add(enemy);
    // Pierce counts the bodies passed through: with pierce 0 the first hit ends the shot, with
    // pierce 2 the third.
    if (shot.hit.size > shot.pierce) shot.dead = true;
    if (shot.dead) return;
  }
}

const canBePushed = (bomb: Bomb, shot: Shot): boolean =>
  !bomb.dead && bomb.timer > 0 && !bomb.rv && !shot.pushed?.has(bomb);

/**
 * Runs after strikeEnemies, so a shot that died on an enemy no longer moves a bomb. Shots with arc
 * set and those of the "bomb" kind push none.
 */
function pushBombs(shot: Shot, room: Room): void {
  if (shot.dead || shot.arc || shot.wk === "bomb") return;
  for (const bomb of room.bombs) {
    if (!canBePushed(bomb, shot)) continue;
    bombShape.x = bomb.x;
    // The outline sits a little above the bomb's position and is 2 wider than its radius, which
    // makes small bombs easier to hit.
    bombShape.y = bomb.y - 4;
    bombShape.rx = bombShape.ry = bomb.r + 2;
    if (!G.Hit.sweep(shot.px ?? shot.x, shot.py ?? shot.y, shot.x, shot.y, shot.r, bombShape)) continue;
    bomb.push(shot);
    // The set is made at the first push, as few shots ever need one. It also keeps the shot from
    // pushing the same bomb every step.
    shot.pushed ??= new Set();
    shot.pushed.add(bomb);
    const colours = ["#ffffff", shot.color || "#ffe44d"];
    G.FX.burst(room, shot.x, shot.y, 4, colours, { speed: 2.4, size: 2, life: 12 });
    if (!used(shot)) continue;
    shot.dead = true;
    return;
  }
}

/**
 * The first player touched takes an ordinary shot out of play, even if hurt reports that nothing
 * landed. A lingering shot stays and goes on to the other players.
 */
function strikePlayers(shot: Shot, room: Room, game: Game): void {
  for (const player of game.players) {
    if (player.dead) continue;
    const x0 = shot.px ?? shot.x;
    const y0 = shot.py ?? shot.y;
    if (!G.Hit.sweep(x0, y0, shot.x, shot.y, HIT_K.bullet * shot.r, player.hurtShape())) continue;
    const landed = player.hurt(shot.dmg, room, game, shot);
    // Poison follows only a hit that landed.
    if (landed && shot.poison) player.flags.poisonedT = 0;
    if (shot.linger) continue;
    shot.dead = true;
    return;
  }
}

/** Only bosses are introduced. */
const touchable = (enemy: Enemy): boolean =>
  !enemy.dead && enemy.contact && enemy.spawnT <= 0 && !((enemy as Partial<Boss>).intro ?? 0);

/**
 * Contact uses smaller outlines than shots do, so brushing past an enemy does no harm. One pass
 * may call hurt for several enemies.
 */
function touchEnemies(player: Player, room: Room, game: Game): void {
  const body = player.hurtShape();
  for (const enemy of room.enemies) {
    if (!touchable(enemy)) continue;
    const touch = G.Hit.scaled(enemy.touchShape(), HIT_K.contact);
    // The player's outline is taken as a circle of its mean radius: 8 by 12 counts as 10.
    if (!G.Hit.overlap(body.x, body.y, (body.rx + body.ry) / 2, touch)) continue;
    player.hurt(enemy.dmg, room, game, enemy);
    if (!player.flags.espinas || enemy.boss) continue;
    // An enemy never pricked before counts as pricked infinitely long ago, so its first touch
    // passes.
    if (game.frame - (enemy._thornF ?? Number.NEGATIVE_INFINITY) < THORN_PAUSE) continue;
    enemy._thornF = game.frame;
    // Thorns deal damage without a shot, so the player is noted on the enemy before takeDamage
    // runs.
    enemy.lastHit = player;
    // Half as much again as the player's damage, but at least 2: damage 1 gives 2, damage 3 gives
    // 4.5.
    enemy.takeDamage(Math.max(2, 1.5 * player.dmg), null, room, game);
  }
}

/**
 * Walking over a shop's ware buys it only for bots; for other players this loop passes it by.
 */
function takePickups(player: Player, room: Room, game: Game): void {
  for (const pickup of room.pickups) {
    if (pickup.dead || (pickup.shop && !player.isBot)) continue;
    const { price } = pickup;
    if (G.M.dist(player.x, player.y, pickup.x, pickup.y) >= player.r + pickup.r || player.coins < price) continue;
    // The price is taken first, so collectPickup sees the purse as it is after paying. If the
    // pickup is refused, the coins come back below.
    player.coins -= price;
    if (game.collectPickup(pickup, room, player)) {
      pickup.dead = true;
      if (price > 0) G.ItemFX.onBuy(player, price, room, game);
    } else {
      player.coins += price;
    }
  }
}

/**
 * Here payment comes after the taking, unlike with pickups: a refusal costs nothing and needs no
 * refund. Pedestals with a negative price are passed over.
 */
function takePedestals(player: Player, room: Room, game: Game): void {
  for (const pedestal of room.pedestals) {
    const { price } = pedestal;
    if (pedestal.taken || price < 0 || player.coins < price) continue;
    if (G.M.dist(player.x, player.y, pedestal.x, pedestal.y) >= pedestal.r + 0.8 * player.r) continue;
    if (!game.takePedestal(pedestal, room, player) || !price) continue;
    player.coins -= price;
    // Once paid, the pedestal costs nothing, so whatever it holds from now on is not charged
    // again.
    pedestal.price = 0;
  }
}

function fallThrough(player: Player, room: Room, game: Game): void {
  for (const object of room.others) {
    // While a transition runs, no further trapdoor is answered, so a second player on it does not
    // set off another floor.
    if (object.kind !== "trapdoor" || object.dead || game.transition) continue;
    if (G.M.dist(player.x, player.y, object.x, object.y) < 16) game.nextFloor(object);
  }
}

/**
 * Hearts count only below full health and souls only below their limit; any other type is always
 * of use.
 */
function hasUseFor(player: Player, type: string): boolean {
  if (type === "heart" || type === "halfheart") return player.hp < player.maxHp;
  return type !== "soul" || player.soul < MOST.soul;
}

export function setupRoomHits(): void {
  extend<Room, RoomHits>(G.Room.prototype, {
    resolveCollisions(game) {
      const { shots } = this;
      // Outlines are gathered before the shots and dropped after them. Contacts below read the
      // enemies afresh.
      for (const enemy of this.enemies) addTarget(enemy);
      // What a hit throws out waits for the next step.
      for (let i = 0, count = shots.length; i < count; i++) {
        const shot = shots[i];
        if (shot.dead) continue;
        if (shot.owner === "player") {
          strikeEnemies(shot, this, game);
          pushBombs(shot, this);
        } else {
          strikePlayers(shot, this, game);
        }
      }
      forgetTargets();
      for (const player of game.players) {
        // Asked again here because a shot in the loop above may have killed the player.
        if (player.dead) continue;
        touchEnemies(player, this, game);
        takePickups(player, this, game);
        takePedestals(player, this, game);
        fallThrough(player, this, game);
      }
    },

    magnet(game) {
      // Without a living player who has the flag, the pickups are not looked at.
      const pullers = game.players.filter((player) => !player.dead && player.flags.magnet);
      if (!pullers.length) return;
      for (const pickup of this.pickups) {
        // Anything with a price, from a shop or shaped as a chest stays put, so no player is made
        // to buy or open it by the pull.
        if (pickup.dead || pickup.price || pickup.shop || pickup.type === "chest" || pickup.type === "goldchest")
          continue;
        let nearest: Player | null = null;
        // Starting at the reach makes one comparison do two things: drop players too far away and
        // keep the nearest.
        let least = MAGNET_REACH;
        for (const player of pullers) {
          const distance = G.M.dist(player.x, player.y, pickup.x, pickup.y);
          if (distance >= least || !hasUseFor(player, pickup.type)) continue;
          nearest = player;
          least = distance;
        }
        // Stops the division below from blowing up when the pickup already lies on the player.
        if (!nearest || least < 1) continue;
        // The pull grows as the gap closes: about 2 a step at the edge of the reach, 2 + 240 / 60
        // = 6 at a distance of 20.
        const speed = 2 + (MAGNET_REACH - least) / 60;
        pickup.x += ((nearest.x - pickup.x) / least) * speed;
        pickup.y += ((nearest.y - pickup.y) / least) * speed;
        this.collide(pickup);
      }
    },

    capShots() {
      const { MAX_PSHOTS } = G;
      // A cheap way out: if all shots together are within the limit, the player's are too.
      if (this.shots.length <= MAX_PSHOTS) return;
      const live = this.shots.filter((shot) => shot.owner === "player" && !shot.dead);
      const surplus = live.length - MAX_PSHOTS;
      if (surplus <= 0) return;
      // Splinters go before the shots that somebody aimed.
      const order = [...live.filter((shot) => shot.child), ...live.filter((shot) => !shot.child)];
      // Within each group the earliest in the list go first. With 5 too many and 3 splinters,
      // those 3 and the first 2 aimed shots are dropped.
      for (const shot of order.slice(0, surplus)) shot.dead = true;
      // Puts a new array in place of the old one, so code that still holds the former list would
      // miss later shots. It must not run while resolveCollisions walks the shots.
      this.shots = this.shots.filter((shot) => !shot.dead);
    },
  });
}
