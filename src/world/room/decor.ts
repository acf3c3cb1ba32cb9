/** What lies and grows on a room's floor, and the lamps on its walls. All of it follows from the floor's seed. */
import { hashStr, type RNG, stream } from "../../core/random";
import { extend, G } from "../../namespace";
import type { FixtureKind, LightSpec } from "../floors/floor";
import type { Room } from "./room";
import type { Fixture, RoomLight } from "./types";

export interface RoomDecor {
  /**
   * Calls the other two itself; `tiles` and `look` must stand before.
   */
  initDecor(): void;
  /** Grass that sways. */
  initLife(): void;
  /** Goes on with the decoration's stream. */
  initLights(rng: RNG): void;
}

declare module "./room" {
  interface Room extends RoomDecor {}
}

/**
 * Bounds the search: a crowded room ends up with fewer pieces than were drawn for it instead of
 * looping on.
 */
const PROP_TRIES = 60;
const TUFT_TRIES = 50;

/** How a lamp lights; `flick` stands where it isn't the floor's own flicker. */
interface LampGlow {
  r: number;
  dy: number;
  a: number;
  flick?: number;
}

const LAMPS: Record<FixtureKind, LampGlow> = {
  torch: { r: 190, dy: 10, a: 1 },
  candle: { r: 130, dy: 10, a: 1 },
  ember: { r: 170, dy: 10, a: 1 },
  crystal: { r: 160, dy: 10, a: 1 },
  mushroom: { r: 120, dy: 0, a: 0.85 },
  hearth: { r: 240, dy: 24, a: 1 },
  lantern: { r: 230, dy: 16, a: 1, flick: 0.1 },
};

/**
 * Each pair is mirrored about column 6. Shops use the first one, whatever was drawn.
 */
const LAMP_COLUMNS: readonly (readonly number[])[] = [
  [3, 9],
  [2, 10],
  [4, 8],
  [1, 11],
];

/** Rows of the side walls that have lamps wherever a room is so tall. */
const TALL_ROWS = [7, 11, 15];

/** The decoration itself has the stream without a name. */
const streamOf = ({ game, node }: Room, ...name: string[]): RNG =>
  stream(...name, game.floorSeed, game.floorIndex || 0, node.key);

const holdsDecor = (room: Room, c: number, r: number): boolean =>
  room.decor.some((item) => item.c === c && item.r === r);

function scatterDecor(room: Room, rng: RNG): void {
  const { COLS, ROWS } = G.C;
  const kinds = room.look.deco.props;
  if (!kinds?.length) return;
  const count = rng.int(3, 8);
  for (let turn = 0; turn < PROP_TRIES && room.decor.length < count; turn++) {
    const c = rng.int(0, COLS - 1);
    const r = rng.int(0, ROWS - 1);
    // Column 6 and row 3 stay bare, as do tiles that aren't 0 and those with a piece already. A
    // rejected turn has used up two draws, so changing this test shifts everything drawn after it.
    if (c === 6 || r === 3 || room.tiles[r][c] || holdsDecor(room, c, r)) continue;
    const kind = rng.pick(kinds);
    const v = rng.int(0, 2);
    const dx = rng.float(-12, 12);
    const dy = rng.float(-12, 12);
    room.decor.push({ c, r, kind, v, dx, dy, a: rng.float(0, 2 * Math.PI) });
  }
}

function hangLamps(room: Room, light: LightSpec, rng: RNG): void {
  const { C } = G;
  const lamp = light.sconce ?? "torch";
  const colour = light.col ?? "#ffa040";
  const shop = room.type === "shop";
  const xOf = (column: number): number => C.OX + (column + 0.5) * C.TILE;
  // Mushrooms grow 14 inside the room's edge, the others hang 36 above it; `out` does the same for
  // the side walls, where a minus turns the lamp inwards.
  const top = lamp === "mushroom" ? C.OY + 14 : C.OY - 36;

  // Fixture and light share one seed, and each lamp takes one draw from the stream, so the number
  // of lamps counts for whatever is drawn later.
  const add = (x: number, y: number, side: Fixture["side"], kind = lamp, col = colour): void => {
    const seed = rng.float(0, 1000);
    const glow = LAMPS[kind] ?? LAMPS.crystal;
    room.fixtures.push({ x, y, side, kind, col, seed });
    // An explicit 0 counts as a value here; only missing ones pass on to the floor's flicker and
    // then to 0.2.
    const flick = glow.flick ?? light.flick ?? 0.2;
    room.lights.push({ x, y: y + glow.dy, r: glow.r, a: glow.a, col, flick, seed });
  };

  const drawn = rng.pick(LAMP_COLUMNS);
  // The chance is drawn for ember lamps only, shops included; the shop test comes after the draw.
  const warm = lamp === "ember" && rng.chance(0.6) && !shop;
  const hearth = warm ? rng.pick([2, 3, 9, 10]) : null;
  for (const column of shop ? LAMP_COLUMNS[0] : drawn) {
    // A hearth at 3 drops the lamps of columns 2 to 4: from the pair 1 and 11 both stay, from 3
    // and 9 only 9.
    if (hearth !== null && Math.abs(column - hearth) <= 1) continue;
    if (shop) add(xOf(column), C.OY - 30, "n", "lantern", "#ffb860");
    else add(xOf(column), top, "n");
  }
  if (hearth !== null) add(xOf(hearth), C.OY - 36, "n", "hearth");
  const out = lamp === "mushroom" ? -14 : 36;
  const rows = rng.chance(0.55) ? [rng.pick([1, 5])] : [];
  // With 12 rows, 7 and 11 pass and 15 doesn't. The random row, 1 or 5, comes in a bit over half
  // of the rooms, and each row lights both side walls.
  for (const row of [...rows, ...TALL_ROWS.filter((each) => each < C.ROWS)]) {
    const y = C.OY + (row + 0.5) * C.TILE;
    add(C.OX - out, y, "w");
    add(C.OX + C.RW + out, y, "e");
  }
}

/** Small things on the floor that shine by themselves. */
function decorLights(room: Room, light: LightSpec): RoomLight[] {
  const { C } = G;
  const col = light.col ?? "#ffa040";
  return room.decor.flatMap(({ c, r, kind, dx, dy, a }) => {
    const x = C.OX + (c + 0.5) * C.TILE + dx;
    const y = C.OY + (r + 0.5) * C.TILE + dy;
    // Taken from the piece's angle instead of the stream, so these lights draw nothing.
    const seed = 100 * a;
    if (kind === "candle") return [{ x, y: y - 14, r: 80, a: 0.75, col: "#ffc060", flick: 0.35, seed }];
    if (kind === "glow" || kind === "shard") return [{ x, y, r: 70, a: 0.7, col, flick: 0.12, seed }];
    const glows = kind === "mushroom" && light.sconce === "mushroom";
    return glows ? [{ x, y: y - 6, r: 60, a: 0.6, col, flick: 0.1, seed }] : [];
  });
}

function typeLight(x: number, y: number, r: number, a: number, col: string, flick: number): RoomLight {
  return { x, y, r, a, col, flick, seed: 17 };
}

/** What tells a special room from afar. */
function typeLights(room: Room): RoomLight[] {
  const { CX, CY, OY, RH } = G.C;
  // A summit goes before its type and gets this one light alone.
  if (room.summit) return [typeLight(CX, OY + 90, 300, 0.5, "#cfe8ff", 0.05)];
  switch (room.type) {
    case "treasure":
      return [typeLight(CX, CY, 240, 0.9, "#ffd060", 0.06)];
    case "shop":
      return [typeLight(CX, CY + 10, 220, 0.6, "#ffb060", 0.08)];
    case "heal":
      return [typeLight(CX, CY - 40, 230, 0.85, "#ff90c0", 0.05)];
    case "boss":
      return [typeLight(CX, CY, 280, 0.55, "#ff3030", 0.2)];
    case "secret":
      return [typeLight(CX, CY, 210, 0.6, "#b080ff", 0.12)];
    case "angel":
      return [typeLight(CX, CY - 40, 300, 0.9, "#fff6c0", 0.05), typeLight(CX, OY + 98, 160, 0.8, "#ffd23c", 0.08)];
    case "devil":
      return [typeLight(CX, CY, 260, 0.7, "#ff2050", 0.22), typeLight(CX, OY + RH - 52, 120, 0.8, "#b040ff", 0.3)];
    default:
      return [];
  }
}

export function setupRoomDecor(): void {
  extend<Room, RoomDecor>(G.Room.prototype, {
    initDecor() {
      const rng = streamOf(this);
      this.salt = 7919 * (this.game.floorIndex || 0) + (hashStr(this.node.key) % 4096);
      // Drawn for every tile, rock or not, so the stream moves on by the same number of draws
      // wherever the rocks stand.
      this.rockVar = this.tiles.map((row) => row.map(() => rng.int(0, 2)));
      this.decor = [];
      scatterDecor(this, rng);
      this.initProps();
      // Comes after the scattering because tufts keep off the decoration. The lamps then go on
      // with `rng`, which the tufts, having a stream of their own, leave where it was.
      this.initLife();
      this.initLights(rng);
    },

    initLife() {
      const { C } = G;
      this.tufts = [];
      // The list is emptied before this test, so rooms without grass have one as well.
      if (!this.look.deco.tufts) return;
      const rng = streamOf(this, "life");
      const count = rng.int(9, 14);
      for (let turn = 0; turn < TUFT_TRIES && this.tufts.length < count; turn++) {
        const c = rng.int(0, C.COLS - 1);
        const r = rng.int(0, C.ROWS - 1);
        if (this.tiles[r][c] || holdsDecor(this, c, r)) continue;
        const x = C.OX + c * C.TILE + rng.int(8, 56);
        const y = C.OY + r * C.TILE + rng.int(10, 58);
        const s = rng.float(0.8, 1.3);
        const ph = rng.float(0, 6.28);
        this.tufts.push({ x, y, s, ph, v: rng.int(0, 2) });
      }
    },

    initLights(rng) {
      this.fixtures = [];
      this.lights = [];
      this.fxRng = streamOf(this, "fx");
      const { light } = this.look;
      // Rooms without ambient light get no lamps, but both lists and `fxRng` are there by now.
      if (!light?.ambient) return;
      hangLamps(this, light, rng);
      this.lights.push(...decorLights(this, light), ...typeLights(this));
    },
  });
}
