/** What makes a kit this animal and no other: its head, its proportions, what it wears, and shapes of its own. */
import type { AttackStyle, Traits } from "../../../src/data/creatures/kits";
import type { EyeStyle, Making, Mouth } from "../look";
import type { HeadKey } from "../parts/head-shapes";
import type { WingKind } from "../parts/wings";
import type { CUTS, Pattern } from "../render/model";
import type { Vec } from "../render/space";

export interface Recipe {
  head: HeadKey;
  /** Unless its row says otherwise. */
  wears?: Traits;
  /** From the middle and the last stage on. */
  later?: Traits;
  last?: Traits;
  headSize?: number;
  girth?: number;
  length?: number;
  legs?: number;
  neck?: number;
  eyes?: EyeStyle;
  mouth?: Mouth;
  /** Colours of face and body that no row changes. */
  faceMarks?: Pattern;
  marks?: Pattern;
  darkLegs?: boolean;
  /** Where it strikes in another way than its plan. */
  attack?: AttackStyle;
  /** Rows that it stands lower while it strikes. */
  strikesLower?: number;
  /** Sleeps while it stands idle. */
  dozes?: boolean;
  /** Shapes of its own, on a head of radius r that looks along y. */
  onHead?: (making: Making, r: number) => void;
  /** Ears that no other kit has, on the same head. */
  ears?: (making: Making, r: number) => void;
  /** Shapes of its own, on a body with its middle at 0. */
  onBody?: (making: Making, radii: Vec) => void;

  // What only some plans ask for
  wings?: WingKind;
  /** Skin shows on a bird's neck. */
  bareNeck?: boolean;
  /** A collar of down. */
  fluffy?: boolean;
  /** Long soft fins. */
  veils?: boolean;
  rays?: number;
  /** The size of the right claw against the left one. */
  rightClaw?: number;
  /** Walks by making an arch of itself. */
  arches?: boolean;
  /** Leaves round the waist, unless it says no. */
  skirt?: boolean;
  /** A mushroom's hat, this wide. */
  cap?: (making: Making, wide: number) => void;
  /** What a spirit's body is made of, round a head of radius r at a height. */
  aura?: (making: Making, r: number, high: number) => void;
  /** How far a thing's face rises at each age, in its own half heights. */
  lift?: number;
  /** How a golem's pieces are cut. */
  cut?: keyof typeof CUTS;
}
