/** The costumes that creatures wear: plain rows, which the art generator reads too. */
import type { FormKey } from "../data/creature";
import type { OwnAnim, OwnForm } from "./own-forms";
import { PORTRAIT_KINDS } from "./rows";

export interface SkinDef extends OwnForm {
  /** The form under which the costume is drawn. */
  key: FormKey;
  /** The creature that wears it. */
  base: FormKey;
  title: string;
  desc?: string;
  look?: SeasonalLook;
  pack?: string;
  /** In golden tickets. */
  price?: number;
  /** The file of a projectile of its own. */
  shot?: string;
  /** Factor on its size in the menu's showcase. */
  menuK?: number;
  /** The marks that it leaves where it walks, and on the walls that its shots hit. */
  steps?: string;
  wallFx?: string;
  /** Made for a season. */
  gen?: boolean;
}

export type SeasonalLook = "fantasma" | "calabaza" | "momia" | "bruja";
/** Without its title, which the creature's name begins. */
export type SeasonalSkin = Omit<SkinDef, "title"> & { look: SeasonalLook; word: string };

export const RAVEN_ID = "cuervo";
export const RAVEN: SkinDef = {
  key: "0122cv",
  base: "0122",
  title: "Cuervo",
  dir: "assets/skins/0122cv",
  shot: "shot.png",
  menuK: 0.9,
  res: 2,
  ver: 3,
  steps: "bloodstep",
  wallFx: "blood",
  portraits: PORTRAIT_KINDS,
  anims: {
    Idle: [4, [14, 10, 14, 10]],
    Walk: [4, [8, 10, 8, 10]],
    Run: [4, [5, 5, 5, 5]],
    Attack: [3, [4, 6, 10], 1],
    Charge: [4, [6, 6, 6, 6], 2],
    Hurt: [2, [3, 9]],
    Faint: [1, [30]],
  },
};

const LOOKS: Record<SeasonalLook, { word: string; price: number; desc: string }> = {
  fantasma: { word: "Fantasma", price: 60, desc: "Sábana de fantasma con sombrero de bruja." },
  calabaza: { word: "Calabaza", price: 60, desc: "Vestido de calabaza, con su rabito." },
  momia: { word: "Momia", price: 50, desc: "Vendas de momia de arriba abajo." },
  bruja: { word: "Brujo", price: 45, desc: "Colores de Halloween y sombrero de bruja." },
};

const each = (steps: number, frames: number): number[] => new Array(frames).fill(steps);

/** Each creature's own frames, so that its face stays where it is. */
const ZAPPET: Record<string, OwnAnim> = {
  Walk: [4, [8, 10, 8, 10], null, 32, 40],
  Idle: [6, [40, 2, 3, 3, 3, 2], null, 40, 56],
  Attack: [10, [2, 4, 1, 1, 1, 2, 2, 2, 2, 4], 3, 80, 80, 6],
  Shoot: [11, [1, 2, 6, ...each(2, 8)], 2, 40, 56, 4],
  Hurt: [2, [2, 8], null, 48, 64],
  Charge: [10, each(2, 10), 5, 40, 40, 9],
  Sleep: [2, [30, 35], null, 32, 40],
  Faint: [4, [8, 12, 4, 10], null, 40, 40],
};

const MIASMAGO: Record<string, OwnAnim> = {
  Walk: [4, [8, 10, 8, 10], null, 32, 40],
  Idle: [8, [40, 4, 3, 3, 3, 3, 3, 4], null, 32, 40],
  Attack: [11, [4, 2, 4, 1, 1, 1, 2, 2, 2, 2, 4], 4, 72, 80, 7],
  Shoot: [12, [2, 4, 1, 1, 10, ...each(2, 7)], 6, 56, 64, 10],
  Hurt: [2, [2, 8], null, 48, 56],
  Charge: [10, each(2, 10), 5, 32, 40, 9],
  Sleep: [2, [30, 35], null, 32, 40],
  Faint: [4, [8, 12, 4, 10], null, 32, 40],
};

type Wearer = Pick<OwnForm, "anims" | "portraits"> & { versions: Record<SeasonalLook, number> };

const WEARERS: Record<string, Wearer> = {
  "0025": {
    anims: ZAPPET,
    portraits: PORTRAIT_KINDS,
    versions: { fantasma: 8066048, calabaza: 8066208, momia: 8066391, bruja: 8066558 },
  },
  "0094": {
    anims: MIASMAGO,
    portraits: PORTRAIT_KINDS.filter((kind) => kind !== "Determined"),
    versions: { fantasma: 8066779, calabaza: 8066924, momia: 8067078, bruja: 8067215 },
  },
};

function seasonalSkin(number: string, look: SeasonalLook): SeasonalSkin {
  const { anims, portraits, versions } = WEARERS[number];
  return {
    key: `${number}k${look}`,
    base: number,
    look,
    pack: "halloween",
    ...LOOKS[look],
    dir: `assets/skins/${number}_${look}`,
    ver: versions[look],
    anims,
    portraits,
  };
}

/** By the costume's id. */
export const SEASONAL: Record<string, SeasonalSkin> = Object.fromEntries(
  ["0025", "0094"].flatMap((number) =>
    (Object.keys(LOOKS) as SeasonalLook[]).map((look) => [`${look}_${number}`, seasonalSkin(number, look)]),
  ),
);
