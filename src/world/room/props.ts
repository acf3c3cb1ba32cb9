/** The props of a room: where they stand, how they break and what falls out of them. */
import type { Boss } from "../../combat/boss/boss";
import type { Enemy } from "../../combat/enemy/enemy";
import type { Shot } from "../../combat/shot/shot";
import type { PickupType } from "../../combat/things/pickup";
import { stream } from "../../core/random";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { HIT_T, PROP_KINDS, type Prop, type PropType, propStyle, tonesOf } from "../props/props";
import type { Room } from "./room";
import type { Box } from "./types";

/** The room's counters of what fell out of broken things. */
export type LootCounter = "propLoot" | "rockLoot";

export interface RoomProps {
  initProps(): void;
  liveProps(): Prop[];
  /** Give a record to be filled where many are asked for. */
  propBox(row: number, column: number, box?: Box): Box;
  /**
   * The pad widens the body only within its own tile; a point in the next tile finds nothing.
   */
  propAt(x: number, y: number, pad?: number): Prop | null;
  damageProp(prop: Prop, amount: number, game: Game): void;
  breakProp(prop: Prop, game: Game, byBomb?: boolean): void;
  /** A chance of one thing more, while the room's counter is below its cap. */
  bombLoot(x: number, y: number, chance: number, counter: LootCounter, cap: number): void;
  breakPropsNear(x: number, y: number, radius: number, game: Game, byBomb?: boolean): void;
  /** Dashing enemies go through props. */
  crushProps(game: Game): void;
  /** Whether the shot was used up. */
  shotHitsProp(shot: Shot, game: Game): boolean;
}

declare module "./room" {
  interface Room extends RoomProps {}
}

/**
 * Bounds the search in crowded rooms, which may then end up with fewer props than were drawn.
 */
const PLACE_TRIES = 90;
/** The part of its tile that a prop fills, and how far its middle lies above its foot. */
const BODY: Readonly<Box> = { x0: 12, x1: 52, y0: 22, y1: 56 };
const MIDDLE = 18;
/** Shots from this damage on break a crate at once. */
const STRONG_SHOT = 4;
const BOMB_LOOT = { chance: 0.16, most: 4 };
const WOODEN: ReadonlySet<PropType> = new Set(["crate", "barrel"]);

/**
 * How many variants a type has, numbered from 0.
 */
const looks = (type: PropType): number => (WOODEN.has(type) ? 2 : 3);

const styleOf = (room: Room) => propStyle(room.game.floorDef?.deco.floor);

/**
 * Looks at the tile itself and the eight around it, so two props never touch, not even at the
 * corners.
 */
function hasNeighbour(room: Room, c: number, r: number): boolean {
  return room.props.some((prop) => Math.abs(prop.c - c) <= 1 && Math.abs(prop.r - r) <= 1);
}

function canStand(room: Room, c: number, r: number): boolean {
  const decorated = room.decor.some((item) => item.c === c && item.r === r);
  // Column 6 and row 3 stay free of props along their whole length, whatever the rocks leave open.
  return c !== 6 && r !== 3 && room.tiles[r][c] === 0 && !decorated && !hasNeighbour(room, c, r);
}

/** Loot that nobody's seed decides. */
function drawLoot(bands: readonly (readonly [PickupType, number])[], roll: number): PickupType | null {
  // Each band takes its share off the roll: with the bands for bombs, 0.5 - 0.45 leaves about
  // 0.05, which is below 0.25 and gives a half heart. Shares that add up to less than 1 leave a
  // rest that gives null.
  let left = roll;
  for (const [type, share] of bands) {
    if (left < share) return type;
    left -= share;
  }
  return null;
}

/**
 * The last share is larger than any rest, so the key takes what the others leave, 0.12 of the
 * rolls.
 */
const BOMB_BANDS = [
  ["coin", 0.45],
  ["halfheart", 0.25],
  ["bomb", 0.18],
  ["key", 1],
] as const;

/**
 * Rolls on the prop's own table first; only when that gives nothing does a bomb get its second
 * chance through bombLoot.
 */
function dropFrom(prop: Prop, room: Room, byBomb: boolean): void {
  const { heart, coin, bomb, key } = PROP_KINDS[prop.type];
  const y = prop.y - 12;
  const type = drawLoot(
    [
      ["heart", heart],
      ["coin", coin],
      ["bomb", bomb],
      ["key", key],
    ],
    Math.random(),
  );
  // The counter goes up even for a coin that is held back. Past the room's limit the coin is
  // simply lost and nothing else takes its place.
  if (type === "coin" && room.propCoins++ >= G.ECON.propCoinsRoom) return;
  // Seven in ten hearts shrink to halves.
  if (type) room.spawnPickup(type === "heart" && Math.random() < 0.7 ? "halfheart" : type, prop.x, y);
  else if (byBomb) room.bombLoot(prop.x, y, BOMB_LOOT.chance, "propLoot", BOMB_LOOT.most);
}

/**
 * Measures to the prop's middle, not to its foot, which is the position it stores.
 */
const isNear = (prop: Prop, x: number, y: number, within: number): boolean =>
  G.M.dist(x, y, prop.x, prop.y - MIDDLE) < within;

/** Bosses alone dash. */
const isDashing = (enemy: Enemy): boolean => Boolean((enemy as Partial<Boss>).dashing);

export function setupRoomProps(): void {
  extend<Room, RoomProps>(G.Room.prototype, {
    initProps() {
      const { game, node, type } = this;
      // Emptied before the type is asked, so rooms of other types have an empty list instead of
      // none.
      this.props = [];
      if (type !== "normal") return;
      // A stream of its own, keyed by floor and room, repeats the same layout for the same room
      // and leaves the game's rng alone. The tiles must be laid before this, as canStand reads
      // them.
      const rng = stream("prop", game.floorSeed, game.floorIndex || 0, node.key);
      // Where the rocks are crates, a crate that breaks would look like them.
      const crated = game.floorDef?.deco.rock === "crate";
      const kinds = styleOf(this).kinds.filter(([kind]) => !crated || !WOODEN.has(kind));
      const count = rng.int(3, 6);
      for (let turn = 0; turn < PLACE_TRIES && this.props.length < count; turn++) {
        const c = rng.int(0, G.C.COLS - 1);
        const r = rng.int(0, G.C.ROWS - 1);
        // A tile that is refused has still used two draws and one turn.
        if (!canStand(this, c, r)) continue;
        const [kind] = rng.weighted(kinds, ([, weight]) => weight);
        const variant = rng.int(0, looks(kind) - 1);
        // The mark makes the tile solid for collide and solidAt, and lets propAt find the prop. It
        // has to stand for as long as the prop does.
        this.tiles[r][c] = 2;
        this.props.push(new G.Prop(this, c, r, kind, variant));
      }
    },

    liveProps() {
      return this.props.filter((prop) => prop.alive);
    },

    propBox(row, column, box = { x0: 0, x1: 0, y0: 0, y1: 0 }) {
      const { OX, OY, TILE } = G.C;
      const left = OX + column * TILE;
      const top = OY + row * TILE;
      box.x0 = left + BODY.x0;
      box.x1 = left + BODY.x1;
      box.y0 = top + BODY.y0;
      box.y1 = top + BODY.y1;
      return box;
    },

    propAt(x, y, pad = 0) {
      // Most points end here after one look at the grid, without a search through the props.
      if (this.tileAt(x, y) !== 2) return null;
      const { OX, OY, TILE } = G.C;
      const c = Math.floor((x - OX) / TILE);
      const r = Math.floor((y - OY) / TILE);
      const inX = x - OX - c * TILE;
      const inY = y - OY - r * TILE;
      // The body covers 12 to 52 across its tile and 22 to 56 down it; a pad of 6 widens that to 6
      // to 58 and 16 to 62.
      if (inX < BODY.x0 - pad || inX > BODY.x1 + pad || inY < BODY.y0 - pad || inY > BODY.y1 + pad) return null;
      return this.props.find((prop) => prop.c === c && prop.r === r && !prop.dead) ?? null;
    },

    // A prop that survives flashes, sounds and sheds a few particles; one without health left is
    // handed to breakProp, which has its own effects.
    damageProp(prop, amount, game) {
      if (!prop.alive) return;
      prop.hp -= amount;
      if (prop.hp <= 0) {
        this.breakProp(prop, game);
        return;
      }
      prop.hitT = HIT_T;
      G.Audio.rock();
      const tones = tonesOf(prop.type, styleOf(this));
      game.particles(prop.x, prop.y - 16, 4, prop.type === "bush" ? tones[1] : tones[0], 2.5);
    },

    breakProp(prop, game, byBomb = false) {
      // Several causes can reach one prop in the same step. Only the first breaks it, so loot and
      // particles come once.
      if (!prop.alive) return;
      // Opens the tile before loot falls there, so bodies and shots are no longer stopped at this
      // place.
      this.tiles[prop.r][prop.c] = 0;
      prop.dead = true;
      // Row and column in one number, counted along the rows.
      this.broken.push(prop.r * G.C.COLS + prop.c);
      const [first, second, third] = tonesOf(prop.type, styleOf(this));
      const y = prop.y - MIDDLE;
      game.particles(prop.x, y, 7, first, 3.5);
      game.particles(prop.x, y, 6, second, 3);
      game.particles(prop.x, y, 4, third, 3);
      if (prop.type === "bush") game.particles(prop.x, y, 5, "#9ae07a", 2.5);
      G.Audio.rock();
      // A co-op client breaks the prop and shows it, but drops nothing itself, since the rolls use
      // Math.random and would differ between machines.
      if (!G.Coop.isClient) dropFrom(prop, this, byBomb);
    },

    // The counter is named by the caller, so props and rocks each have their own cap. It rises
    // only when something really drops.
    bombLoot(x, y, chance, counter, cap) {
      if (G.Coop.isClient || this[counter] >= cap || Math.random() >= chance) return;
      this[counter]++;
      // The bands cover every roll, so the key after ?? only satisfies the type.
      this.spawnPickup(drawLoot(BOMB_BANDS, Math.random()) ?? "key", x, y);
    },

    breakPropsNear(x, y, radius, game, byBomb = false) {
      for (const prop of this.props) {
        // The added 26 lets a blast break props whose edge it reaches, not just their middle: a
        // radius of 60 counts up to 86.
        if (prop.alive && isNear(prop, x, y, radius + 26)) this.breakProp(prop, game, byBomb);
      }
    },

    crushProps(game) {
      // Saves the walk through the enemies in rooms without props.
      if (!this.props.length) return;
      for (const enemy of this.enemies) {
        if (enemy.dead || !isDashing(enemy)) continue;
        for (const prop of this.props) {
          // The reach goes beyond the enemy's own radius, so a prop gives way before the dash is
          // stopped by it.
          if (prop.alive && isNear(prop, enemy.x, enemy.y, enemy.r + 38)) this.breakProp(prop, game);
        }
      }
    },

    // Leaves the shot alive and only answers whether it is spent; ending it is up to the caller.
    shotHitsProp(shot, game) {
      // Large shots reach no more than 6 beyond the body, so they do not break props that they
      // visibly miss.
      const prop = this.propAt(shot.x, shot.y, Math.min(shot.r, 6));
      if (!prop || shot.hit.has(prop)) return false;
      // Props share the set with enemies, so a piercing shot harms a prop once and pays for it
      // like for an enemy: with pierce 1, one enemy and then one prop make 2 > 1.
      shot.hit.add(prop);
      this.damageProp(prop, shot.dmg >= STRONG_SHOT ? 2 : 1, game);
      return shot.hit.size > (shot.pierce || 0);
    },
  });
}
