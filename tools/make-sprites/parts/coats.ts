/** The colours of faces and bodies. A pattern inks the points of a unit ball that looks along y. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import type { Look } from "../look";
import { Ink, isNear, type Pattern } from "../render/model";

const FACES: Record<keyof typeof TRAITS.face, Pattern> = {
  mask: (_x, y, z) => (y > 0.05 && z < -0.02 ? Ink.pale : undefined),
  bandit: (_x, y, z) => (y > 0.1 && z > -0.34 && z < 0.2 ? Ink.dark : undefined),
  blaze: (x, y, z) => (Math.abs(x) < 0.22 && y > -0.2 && z > -0.1 ? Ink.pale : undefined),
  cap: (_x, _y, z) => (z > 0.36 ? Ink.dark : undefined),
  patch: (x, y, z) => (x < 0 && y > 0.1 && (x + 0.48) ** 2 + (z + 0.08) ** 2 < 0.13 ? Ink.dark : undefined),
  half: (x) => (x > 0 ? Ink.accent : undefined),
  pale: (x, y, z) =>
    y > 0.2 && ((Math.abs(x) - 0.36) ** 2 + (z - 0.02) ** 2 < 0.2 || x * x + (z + 0.42) ** 2 < 0.2)
      ? Ink.pale
      : undefined,
  cheeks: (x, y, z) => (y > 0 && (Math.abs(x) - 0.66) ** 2 + (z + 0.36) ** 2 < 0.05 ? Ink.element : undefined),
  tears: (x, y, z) => (y > 0 && z < -0.2 && Math.abs(Math.abs(x) - 0.46) < 0.13 ? Ink.dark : undefined),
  skull: (x, y, z) => (y > 0 && x * x * 0.9 + (z - 0.05) ** 2 < 0.62 ? Ink.horn : undefined),
};

/** A kit's own marks lie over whatever the row chose. */
const over = (own: Pattern | undefined, chosen: Pattern | undefined): Pattern | undefined =>
  own && chosen ? (x, y, z) => own(x, y, z) ?? chosen(x, y, z) : (own ?? chosen);

export const facePattern = ({ traits, recipe }: Look): Pattern | undefined =>
  over(recipe.faceMarks, traits.face && FACES[traits.face]);

/** Where the pale side of a body is. */
export type Posture = "level" | "upright";

const PATCHES = [
  [0.7, 0.4, 0.55],
  [-0.6, -0.5, 0.6],
  [-0.75, 0.55, -0.1],
  [0.6, -0.65, 0],
] as const;
const SPOTS = [
  [0.72, 0.42, 0.5],
  [-0.72, 0.42, 0.5],
  [0.62, -0.4, 0.64],
  [-0.62, -0.4, 0.64],
  [0, 0.05, 1],
  [0, -0.85, 0.5],
  [0.95, -0.1, -0.05],
  [-0.95, -0.1, -0.05],
] as const;
const every = (value: number, each: number, share: number): boolean => (((value / each) % 1) + 1) % 1 < share;

/** Of a body that lies level: y towards the head, z towards the back. */
const COATS: Record<keyof typeof TRAITS.coat, Pattern> = {
  plain: () => undefined,
  belly: (_x, _y, z) => (z < -0.3 ? Ink.pale : undefined),
  stripes: (_x, y, z) =>
    z > -0.2 ? (every(y + 0.1, 0.5, 0.42) ? Ink.mark : undefined) : z < -0.45 ? Ink.pale : undefined,
  spots: (x, y, z) => (isNear(SPOTS, 0.09, x, y, z) ? Ink.mark : z < -0.45 ? Ink.pale : undefined),
  saddle: (_x, _y, z) => (z > 0.3 ? Ink.mark : z < -0.45 ? Ink.pale : undefined),
  bands: (_x, y) => (every(y + 0.3, 0.9, 0.45) ? Ink.accent : undefined),
  swirl: (x, y, z) => {
    const far = Math.hypot(y, z);
    return Math.abs(x) > 0.2 && every(far + (Math.atan2(z, y) / (2 * Math.PI)) * 0.5, 0.5, 0.42) ? Ink.mark : undefined;
  },
  socks: (_x, _y, z) => (z < -0.4 ? Ink.pale : undefined),
  patches: (x, y, z) => (isNear(PATCHES, 0.3, x, y, z) ? Ink.accent : undefined),
  stars: (x, y, z) => (isNear(SPOTS, 0.05, x, y, z) ? Ink.core : undefined),
  cracks: (x, y, z) =>
    z > -0.5 && Math.abs(Math.sin(y * 4 + x * 3) * 0.35 + (z - 0.35)) < 0.1 ? Ink.element : undefined,
};

/** Standing up, a body shows its pale side in front; marks stay on the back and the flanks. */
const standing =
  (coat: Pattern): Pattern =>
  (x, y, z) =>
    y > 0.35 && Math.abs(x) < 0.7 ? Ink.pale : coat(x, z, -y * 0.6 + 0.4);

export function coatPattern({ traits, recipe }: Look, posture: Posture): Pattern | undefined {
  const coat = traits.coat ?? "belly";
  const level = coat === "plain" ? undefined : COATS[coat];
  return over(recipe.marks, posture === "upright" ? level && standing(level) : level);
}
