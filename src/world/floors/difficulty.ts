/** How enemies grow with the floors: curves of health and damage over the difficulty index. */
import { G } from "../../namespace";

const BAL = {
  /** Enemies that adapt to how strong the party plays, and within which bounds. */
  enemyAdapt: false,
  enemyFrom: 15,
  enemyExp: 0.5,
  enemyMin: 0.9,
  /** How far a boss may adapt, in the campaign and beyond it. */
  bossKMax: 10,
  bossKMaxInf: 2,
  /** Growth per floor from index 30 to the knee, and after it. */
  infGrow: 0.14,
  infGrowBoss: 0.105,
  infGrow2: 0.07,
  infKnee: 59,
};

export type Curve = [key: number, value: number][];

/** Normal enemies' health beside the plain growth. The dip after 17 gives new weapons a floor to be enjoyed. */
export const HP_TUNE: Curve = [
  [0, 0.95],
  [1, 0.7],
  [2, 0.65],
  [3, 0.8],
  [5, 0.8],
  [8, 1.3],
  [11, 1.8],
  [14, 2.3],
  [17, 3.4],
  [20, 3],
  [23, 4.2],
  [26, 5.5],
  [29, 6.6],
];

/** The last floor of the plain growth; deeper ones grow by `infMult`. */
const LAST_PLAIN = 29;

export const infLevel = (f: number): number => (f < 30 ? 0 : Math.floor((f - 30) / 10) + 1);

const floorHpMult = (f: number, isBoss: boolean): number =>
  isBoss ? 1 + 0.08 * f + 0.01 * f * f : 1 + 0.1 * f + 0.012 * f * f;

/** Half hearts on top of every normal enemy's hits. */
const floorDmgAdd = (f: number): number => (f >= 20 ? 2 : f >= 10 ? 1 : 0);

const bossDmgAdd = (f: number, isMega: boolean): number => (f >= (isMega ? 20 : 10) ? 1 : 0);

/** Linear between the curve's points, level beyond its ends, 1 without a curve. */
export function tuneAt(curve: Curve | null | undefined, x: number): number {
  if (!curve?.length) return 1;
  const next = curve.findIndex(([key]) => key >= x);
  if (next < 0) return curve[curve.length - 1][1];
  if (next === 0) return curve[0][1];
  const [x0, y0] = curve[next - 1];
  const [x1, y1] = curve[next];
  return y0 + ((y1 - y0) * (x - x0)) / (x1 - x0);
}

function infMult(f: number, isBoss: boolean): number {
  if (f <= LAST_PLAIN) return 1;
  const growth = isBoss ? BAL.infGrowBoss : BAL.infGrow;
  return (1 + growth) ** (Math.min(f, BAL.infKnee) - LAST_PLAIN) * (1 + BAL.infGrow2) ** Math.max(0, f - BAL.infKnee);
}

/** The classic mode's whole health factor. */
export function classicHp(f: number, isBoss: boolean): number {
  const plain = Math.min(f, LAST_PLAIN);
  return floorHpMult(plain, isBoss) * (isBoss ? 1 : tuneAt(HP_TUNE, plain)) * infMult(f, isBoss);
}

const CURVES = { BAL, HP_TUNE, infLevel, floorHpMult, floorDmgAdd, bossDmgAdd, tuneAt, infMult, classicHp };

type Curves = typeof CURVES;

declare module "../../namespace" {
  interface Namespace extends Curves {}
}

export function setupDifficulty(): void {
  Object.assign(G, CURVES);
}
