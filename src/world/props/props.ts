/** Crates, barrels, bushes and vases: they block like rocks, break under strong hits and sometimes hold something. */
import { G, set } from "../../namespace";
import type { FloorTexture } from "../floors/floor";
import type { Room } from "../room/room";

export type PropType = "crate" | "barrel" | "bush" | "vase";

/** Health, and what chance has of which drop: bands of one draw, in this order. */
export interface PropKind {
  hp: number;
  heart: number;
  coin: number;
  bomb: number;
  key: number;
}

declare module "../../namespace" {
  interface Namespace {
    Prop: typeof Prop;
    PROP_KINDS: typeof PROP_KINDS;
  }
}

export const PROP_KINDS: Record<PropType, PropKind> = {
  crate: { hp: 2, heart: 0.05, coin: 0.18, bomb: 0.04, key: 0.05 },
  barrel: { hp: 2, heart: 0.05, coin: 0.2, bomb: 0.06, key: 0.03 },
  bush: { hp: 1, heart: 0.07, coin: 0.15, bomb: 0.01, key: 0.02 },
  vase: { hp: 1, heart: 0.04, coin: 0.22, bomb: 0.02, key: 0.07 },
};

/** The base, a lighter and a darker tone; leaves go from dark to light. */
type Tones = readonly [string, string, string];

export interface PropStyle {
  /** Which kinds stand there, and how often. */
  kinds: readonly [type: PropType, weight: number][];
  wood: Tones;
  bush: Tones;
  clay: Tones;
}

const PROP_STYLES: Record<FloorTexture, PropStyle> = {
  grass: {
    kinds: [
      ["bush", 6],
      ["barrel", 2],
      ["crate", 2],
      ["vase", 1],
    ],
    wood: ["#a0723c", "#c8924e", "#6a4624"],
    bush: ["#2c6a34", "#3f8f48", "#6cc662"],
    clay: ["#c0603a", "#e08a5a", "#8a3e22"],
  },
  stone: {
    kinds: [
      ["crate", 3],
      ["barrel", 3],
      ["vase", 2],
      ["bush", 1],
    ],
    wood: ["#8e6a46", "#b08a5e", "#5e4228"],
    bush: ["#5a6a2c", "#7e8c3c", "#a8b45a"],
    clay: ["#a8704a", "#c8946a", "#704630"],
  },
  planks: {
    kinds: [
      ["vase", 3],
      ["barrel", 3],
      ["crate", 2],
    ],
    wood: ["#745040", "#98705a", "#4a3026"],
    bush: ["#3a5a48", "#4e7a62", "#78a48a"],
    clay: ["#5a4a7a", "#7e6ca2", "#3a2e54"],
  },
  carpet: {
    kinds: [
      ["vase", 4],
      ["barrel", 2],
      ["bush", 2],
      ["crate", 2],
    ],
    wood: ["#b07a44", "#d49c5e", "#74502a"],
    bush: ["#2e6e40", "#43925a", "#72c488"],
    clay: ["#e8e4dc", "#ffffff", "#6a8ac0"],
  },
  crystal: {
    kinds: [
      ["crate", 2],
      ["barrel", 2],
      ["vase", 2],
      ["bush", 1],
    ],
    wood: ["#7c6c86", "#a090b0", "#50425c"],
    bush: ["#2a7a82", "#3ea4ae", "#78d4dc"],
    clay: ["#6a8ac0", "#9cb8e8", "#425a8a"],
  },
};

/** Goes by the floor, also in rooms with a look of their own. */
export const propStyle = (floor: string | undefined): PropStyle =>
  PROP_STYLES[floor as FloorTexture] ?? PROP_STYLES.stone; // floors of other modes may have textures of their own

export const tonesOf = (type: PropType, style: PropStyle): Tones => {
  if (type === "bush") return style.bush;
  return type === "vase" ? style.clay : style.wood;
};

/** Steps that the wobble of a hit lasts. */
export const HIT_T = 12;

export class Prop {
  kind = "prop" as const;
  type: PropType;
  room: Room;
  c: number;
  r: number;
  /** Which look of its kind. */
  v: number;
  hp: number;
  maxHp: number;
  /** Steps left of the wobble of a hit. */
  hitT = 0;
  dead = false;
  /** Its foot. */
  x: number;
  y: number;

  constructor(room: Room, column: number, row: number, type: PropType, variant: number) {
    const { OX, OY, TILE } = G.C;
    this.type = type;
    this.room = room;
    this.c = column;
    this.r = row;
    this.v = variant;
    this.hp = this.maxHp = PROP_KINDS[type].hp;
    this.x = OX + (column + 0.5) * TILE;
    this.y = OY + row * TILE + 54;
    G.Wiki.mark("w", type);
  }

  /** Whoever frees its tile breaks it for good. */
  get alive(): boolean {
    return !this.dead && this.room.tiles[this.r][this.c] === 2;
  }
}

export function setupProps(): void {
  set(G, { Prop, PROP_KINDS });
}
