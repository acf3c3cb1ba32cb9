/** Records that bosses share with rooms, drawings and other pages. */
import type { Vector } from "../../core/math";
import type { FormKey } from "../../data/creature";
import type { Player } from "../player/player";
import type { Shot } from "../shot/shot";
import type { Boss } from "./boss";

export type TellKind = "line" | "circle" | "cone" | "ring" | "rect" | "col" | "wall" | "mark";

/** What happens when a warning runs out; without one it only warned. */
export type TellEffect =
  ("rock" | "meteor" | "bolt" | "ice" | "psy" | "hand" | "bone" | "sweep" | "col" | "boom") | "grate";

/** What a warning needs of its kind. */
export interface TellShape {
  /** Direction of a line or cone. */
  a?: number;
  len?: number;
  w?: number;
  h?: number;
  r?: number;
  /** Half the angle of a cone. */
  sp?: number;
  /** A ring's gap: the angle of its middle, and its width in radians. */
  g?: number;
  gw?: number;
  /** A wall's direction, where it stands, and the ends of its gap. */
  o?: "h" | "v";
  p?: number;
  g0?: number;
  g1?: number;
}

/** A shape on the ground that says where a hit will land. */
export interface Tell extends TellShape {
  k: TellKind;
  x: number;
  y: number;
  /** Age and duration in steps: it lands when both are equal. */
  t: number;
  T: number;
  col: string;
  fx?: TellEffect;
  b?: Boss | null;
  dmg?: number;
  /** Whom it goes after, up to which age. */
  follow?: { p: Player; until: number };
}

export type TellSpec = Pick<Tell, "k" | "x" | "y"> & Partial<Tell>;

/** A warning on its way to another page. */
export type TellRow = [
  k: TellKind,
  x: number,
  y: number,
  a: number,
  extra1: number,
  extra2: number,
  extra3: number,
  t: number,
  T: number,
  col: string,
  fx: TellEffect | 0,
  o: "h" | "v" | 0,
  p: number,
  g0: number,
  g1: number,
];

/** The move that a boss is making. `data` is the move's own. */
export interface BossAction {
  name: string;
  a1?: string;
  a2: number | string;
  /** 1 on its first step. */
  t: number;
  data: MoveData;
}

/** `l`: shots that the move still steers, which end with it. */
export interface MoveData {
  l?: Shot[];
  dashing?: boolean;
  [key: string]: unknown;
}

export type AffixKey = "blindado" | "veloz" | "invocador" | "espejo" | "vampiro" | "furioso";

/** What others see of a boss; sent to other pages without its empty entries. */
export interface BossVis {
  /** Out of sight. */
  hide?: 0 | 1;
  /** It charges a blast around itself. */
  boom?: 0 | 1;
  /** It draws players in. */
  pull?: 0 | 1;
  /** Steps of its mega evolution. */
  ev?: number;
  /** Strength of the night sky over the room, up to 60. */
  night?: number;
  /** The adapted factor on life, and the party's measured level. */
  ad?: number;
  lv?: number;
  /** Bits of the armour pieces still on, and of those that crack. */
  arm?: number;
  ac?: number;
  /** What is left of its affix shield, in per cent. */
  as?: number;
  /** Edges of the closing cage, and its age. */
  cage?: number[];
  dk?: number;
  dash?: 1;
  aff?: AffixKey[];
  /** Number of phases. */
  ph?: number;
  /** The latest throw: seat, direction, serial number. */
  thr?: number[];
  /** Where its clones stand. */
  cl?: number[][];
  fog?: [kind: string, steps: number];
  /** The way its shield faces. */
  sh?: number;
}

/** Armour: the bits of the pieces still on, and what each can take. */
export interface BossArmor {
  mask: number;
  hp: Record<number, number>;
  /** Pieces still to fall off by themselves. */
  popQ?: number[];
}

export interface BossClone extends Vector {
  /** Steps left, and steps until its next volley. */
  life: number;
  cd: number;
  /** The axis over which it mirrors its target. */
  mirror?: "x" | "y";
}

/** How a boss was fitted to the party. */
export interface BossAdaptation {
  /** The party's power by its stats. */
  P: number;
  /** The factor on life. */
  k: number;
  /** The measured level, 1 to 10. */
  lv?: number | null;
  conf: number;
  aggr: number;
}

export interface CageState {
  t: number;
  T: number;
}

/** The ending overlay: when it began, for whom, and after how long a run. */
export interface FinaleState {
  f0: number;
  dex: FormKey;
  t0: number;
}

export interface TrophyDef {
  id: string;
  /** 0 for the trophies of modes. */
  floor: number;
  name: string;
  /** Whose portrait shows it. */
  dex: FormKey;
}
