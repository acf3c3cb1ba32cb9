/** Explosions, and the rocks that they and others take out of a room. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Trapdoor } from "../../combat/things/trapdoor";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Side } from "../floors/plan";
import type { Room, RoomObject } from "./room";
import type { RoomDoor } from "./types";

export interface RoomBlasts {
  /**
   * `damage` is for enemies alone; players lose a fixed amount, and `lastHitBy` isn't spared
   * either.
   */
  explode(
    x: number,
    y: number,
    radius: number,
    damage: number,
    game: Game,
    spared?: Enemy | null,
    opensDoors?: boolean,
    lastHitBy?: Player | null,
  ): void;
  announceSecret(door: RoomDoor, game: Game): void;
  /** Makes room for a trapdoor or a gift; answers how many rocks went. */
  clearSpot(x: number, y: number, radius: number, game: Game): number;
  breakRocksNear(x: number, y: number, radius: number, game: Game, fromBomb?: boolean): void;
}

declare module "./room" {
  interface Room extends RoomBlasts {}
}

/** Half hearts: one heart, however strong the blast. */
const BLAST_HURT = 2;
const ROCK_LOOT = { chance: 0.09, most: 3 };
/**
 * Added to the radius, like the reach for doors: a blast of 80 uncovers trapdoors nearer than 114
 * and opens hidden doors nearer than 110.
 */
const TRAPDOOR_REACH = 34;
const DOOR_REACH = 30;

/** Frees the rocks whose centres lie within a distance, and hands their centres on. */
function removeRocks(room: Room, x: number, y: number, within: number, each: (x: number, y: number) => void): number {
  const { OX, OY, TILE, COLS } = G.C;
  let removed = 0;
  room.tiles.forEach((row, r) => {
    row.forEach((tile, c) => {
      const rockX = OX + (c + 0.5) * TILE;
      const rockY = OY + (r + 0.5) * TILE;
      // Only tiles of 1 count as rocks here; props, which stand on tiles of 2, stay. A centre at
      // exactly `within` stays too.
      if (tile !== 1 || G.M.dist(x, y, rockX, rockY) >= within) return;
      row[c] = 0;
      // One number for each tile: with 13 columns, row 2 and column 5 give 31. The tile is freed
      // and noted before `each` runs, so a callback finds the rock already gone.
      room.broken.push(r * COLS + c);
      removed++;
      each(rockX, rockY);
    });
  });
  return removed;
}

const isHiddenPath = (object: RoomObject): object is RoomObject & Trapdoor =>
  object instanceof G.Trapdoor && Boolean(object.hiddenAlt);

function uncoverPaths(room: Room, x: number, y: number, radius: number, game: Game): void {
  for (const object of room.others) {
    if (!isHiddenPath(object) || G.M.dist(x, y, object.x, object.y) >= radius + TRAPDOOR_REACH) continue;
    // With the mark cleared, a second blast passes this trapdoor by and shows no banner.
    object.hiddenAlt = false;
    object.reopen();
    game.bannerShow("¡Un camino oculto!", `La trampilla agrietada baja a ${G.chapterAltName(game)}`);
  }
}

export function blowDoorsOpen(room: Room, x: number, y: number, radius: number, game: Game): void {
  const { pal } = room.look;
  for (const [side, door] of Object.entries(room.doors) as [Side, RoomDoor][]) {
    const point = room.doorPos(side);
    // Locked doors hold out: only hidden ones give way, and once open they aren't announced again.
    if (door.state !== "hidden" || G.M.dist(x, y, point.x, point.y) >= radius + DOOR_REACH) continue;
    door.state = "open";
    room.announceSecret(door, game);
    G.Audio.door();
    G.Audio.rock();
    game.particles(point.x, point.y, 22, pal.rock, 4);
    game.particles(point.x, point.y, 10, pal.rockDark || "#333", 3);
    // Keeps a stronger shake, such as the 12 that `explode` has set.
    game.shake = Math.max(game.shake, 10);
  }
}

export function setupRoomBlasts(): void {
  extend<Room, RoomBlasts>(G.Room.prototype, {
    explode(x, y, radius, damage, game, spared = null, opensDoors = false, lastHitBy = null) {
      const { Hit } = G;
      G.Audio.explode();
      game.shake = Math.max(game.shake, 12);
      game.particles(x, y, 24, "#ffb040", 5);
      game.particles(x, y, 12, "#444", 4);
      for (const enemy of this.enemies) {
        if (enemy === spared || enemy.dead || Hit.gap(x, y, enemy.bodyShape()) >= radius) continue;
        if (lastHitBy) enemy.lastHit = lastHitBy;
        enemy.takeDamage(damage, null, this, game);
      }
      for (const player of game.players) {
        if (player.dead || Hit.gap(x, y, player.hurtShape()) >= radius) continue;
        player.hurt(BLAST_HURT, this, game, { kind: "explosion", explosion: true });
      }
      this.breakRocksNear(x, y, radius, game, true);
      this.breakPropsNear(x, y, radius, game, true);
      // This step is left out on a co-op client, while the rest of the blast runs there too.
      if (!G.Coop.isClient) uncoverPaths(this, x, y, radius, game);
      for (const object of this.others) {
        if (object.dead || !object.onExplode) continue;
        // Objects without a radius count as 16 from the centre: a blast of 80 reaches them below
        // 96.
        if (G.M.dist(x, y, object.x, object.y) < radius + (object.r || 16)) object.onExplode(this, game);
      }
      // After the loop, because `onExplode` may leave objects dead; the new list also drops those
      // that were dead before.
      this.others = this.others.filter((object) => !object.dead);
      if (opensDoors) blowDoorsOpen(this, x, y, radius, game);
    },

    announceSecret(door, game) {
      // A room that `game.rooms` doesn't hold counts as unvisited, so the toast appears for it
      // too.
      if (!game.rooms[door.to]?.visited) game.toast("¡Has descubierto una sala secreta!");
    },

    clearSpot(x, y, radius) {
      const { rock } = this.look.pal;
      // No loot and no item effects here, unlike `breakRocksNear`, and one sound however many
      // rocks went.
      const removed = removeRocks(this, x, y, radius, (rockX, rockY) => G.FX.dust(this, rockX, rockY + 10, rock));
      if (removed) G.Audio.rock();
      return removed;
    },

    breakRocksNear(x, y, radius, game, fromBomb = false) {
      const { rock } = this.look.pal;
      // Centres up to 20 beyond the radius go too: a blast of 80 takes rocks nearer than 100.
      removeRocks(this, x, y, radius + 20, (rockX, rockY) => {
        if (!G.Coop.isClient) G.ItemFX.rockBroken(this, game, rockX, rockY);
        if (fromBomb) this.bombLoot(rockX, rockY, ROCK_LOOT.chance, "rockLoot", ROCK_LOOT.most);
        game.particles(rockX, rockY, 6, rock);
        G.Audio.rock();
      });
    },
  });
}
