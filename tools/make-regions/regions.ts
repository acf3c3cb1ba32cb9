/** The nine regions' pictures, by region number. The subject stands in the middle: screens crop the edges. */
import { RNG } from "../../src/core/random";
import { newPicture, type Picture } from "./picture";
import { ardel } from "./scenes/ardel";
import { brenn } from "./scenes/brenn";
import { calder } from "./scenes/calder";
import { dravik } from "./scenes/dravik";
import { esmer } from "./scenes/esmer";
import { faro } from "./scenes/faro";
import { gyre } from "./scenes/gyre";
import { harrow } from "./scenes/harrow";
import { ivel } from "./scenes/ivel";

const W = 320;
const H = 180;

export const SCENES: readonly ((picture: Picture, random: RNG) => void)[] = [
  ardel,
  brenn,
  calder,
  dravik,
  esmer,
  faro,
  gyre,
  harrow,
  ivel,
];

export function paintRegion(index: number): Picture {
  const picture = newPicture(W, H);
  SCENES[index](picture, new RNG(1000 + index));
  return picture;
}
