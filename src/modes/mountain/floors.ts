/** The three stretches of the Pico Albar, and who waits at the top. Who lives on them stands in the creature tables. */
import { STRETCH_CREATURES, type StretchCreatures, SUMMIT_TEAM } from "../../data/mountain-creatures";
import { G, wrap } from "../../namespace";
import type { FloorDef, LightSpec, Palette } from "../../world/floors/floor";

export interface MountainData {
  /** In climbing order. */
  FLOORS: FloorDef[];
  /** Keys of the summit trainer's bosses, by the slot in which his fight counts them. */
  TEAM: string[];
  /** How many stretches there are. */
  TRAMOS: number;
}

declare module "../../namespace" {
  interface Namespace {
    PLATEADO: MountainData;
  }
}

declare module "../../world/floors/floor" {
  interface FloorDef {
    /** On a mountain: some snow, or a storm of it. */
    snow?: 1 | 2;
  }
}

const SLOPE_PALETTE: Palette = {
  floor: "#8a9ab4",
  floor2: "#8292ac",
  floorDark: "#6e7e98",
  floorLight: "#a8b8d0",
  line: "#5a6a84",
  wall: "#3a4660",
  wallTop: "#5a6a88",
  wallDark: "#222a3c",
  wallLight: "#7a8aa8",
  mortar: "#141a28",
  rock: "#9aa6ba",
  rockDark: "#6a7488",
  rockLight: "#e8f0fa",
  door: "#1a2030",
  accent: "#bfe6ff",
  decor1: "#ffffff",
  decor2: "#9ad0ff",
  water: "#7ab4e0",
};

const CAVE_PALETTE: Palette = {
  floor: "#4a5470",
  floor2: "#444e6a",
  floorDark: "#363e58",
  floorLight: "#5e6a8a",
  line: "#262c40",
  wall: "#1e2438",
  wallTop: "#2c3450",
  wallDark: "#10141f",
  wallLight: "#424e70",
  mortar: "#0a0c14",
  rock: "#7a88a8",
  rockDark: "#4e5a76",
  rockLight: "#c8dcf4",
  door: "#10141f",
  accent: "#9ad8ff",
  decor1: "#e0f2ff",
  decor2: "#5aa0e0",
  water: "#4a80c0",
};

const SUMMIT_PALETTE: Palette = {
  ...SLOPE_PALETTE,
  floor: "#b4c2d8",
  floor2: "#aab8d0",
  floorDark: "#94a4be",
  floorLight: "#d0dcec",
  line: "#7a8aa4",
  accent: "#ffffff",
};

const OPEN_AIR: LightSpec = { color: "#0a1428", sconce: "crystal", particles: "sparkles" };

const STRETCHES: Omit<FloorDef, keyof StretchCreatures>[] = [
  {
    id: "plateado1",
    name: "Falda del Pico Albar",
    rooms: 9,
    eff: 7,
    snow: 1,
    packMin: 3,
    packMax: 5,
    pal: SLOPE_PALETTE,
    deco: {
      floor: "stone",
      rock: "stone",
      cobwebs: false,
      props: ["pebble", "pebble", "shard", "puddle", "bones"],
    },
    light: { ...OPEN_AIR, ambient: 0.16, player: 260, col: "#bfe6ff", flick: 0.06 },
  },
  {
    id: "plateado2",
    name: "Cueva del Pico Albar",
    rooms: 10,
    eff: 9,
    packMin: 3,
    packMax: 6,
    pal: CAVE_PALETTE,
    deco: {
      floor: "crystal",
      rock: "crystal",
      cobwebs: false,
      props: ["shard", "shard", "pebble", "puddle", "bones", "glow"],
    },
    light: {
      ambient: 0.74,
      color: "#020409",
      player: 175,
      flick: 0.12,
      sconce: "crystal",
      col: "#9ad8ff",
      particles: "cave",
    },
  },
  {
    id: "plateado3",
    name: "Cima del Pico Albar",
    rooms: 6,
    eff: 11,
    snow: 2,
    packMin: 3,
    packMax: 5,
    summit: true,
    pal: SUMMIT_PALETTE,
    deco: { floor: "stone", rock: "stone", cobwebs: false, props: ["pebble", "shard", "pebble", "puddle"] },
    light: { ...OPEN_AIR, ambient: 0.08, player: 280, col: "#ffffff", flick: 0.04 },
  },
];

/** Before rooms exist. */
export function setupMountainFloors(): void {
  const FLOORS = STRETCHES.map((stretch, i): FloorDef => ({ ...stretch, ...STRETCH_CREATURES[i] }));
  G.PLATEADO = { FLOORS, TEAM: SUMMIT_TEAM, TRAMOS: FLOORS.length };
  wrap(G, "floorDefFor", (former) => (index, mode, ...more) => {
    if (mode !== "plateado") return former(index, mode, ...more);
    return FLOORS[G.M.clamp(Math.trunc(index), 0, FLOORS.length - 1)];
  });
}
