/** Which effect goes into which file: the names come from the game's own list of sounds. */
import { stream } from "../../../src/core/random";
import { OLD_SHOTS, SOUNDS } from "../../../src/core/sound/sounds";
import type { Sound } from "../dsp/numbers";
import type { Effect } from "./effect";
import { FIGHT_SOUNDS } from "./fight-sounds";
import { finish, resample, stack } from "./finish";
import { PEACE_SOUNDS } from "./peace-sounds";
import { SHOT_LOUDNESS, SHOTS } from "./shots";

interface EffectFile {
  effect: Effect;
  /** Tells the variants of a sound apart: further than the pitch that the game lets stray. */
  tune: number;
}

const TUNES = [1, 1.07, 0.94, 1.12];

const RECIPES: Record<string, Effect> = {
  ...Object.fromEntries(
    Object.entries(SHOTS).map(([element, shot]) => [`shoot_${element}`, { loudness: SHOT_LOUDNESS, ...shot }]),
  ),
  ...FIGHT_SOUNDS,
  ...PEACE_SOUNDS,
};

function recipeOf(sound: string): Effect {
  const effect = RECIPES[sound];
  if (!effect) throw new Error(`Nobody has written the sound ${sound}`);
  return effect;
}

/** By the name that the game uses. */
const FILES = new Map<string, EffectFile>();
for (const [sound, files] of Object.entries(SOUNDS)) {
  files.forEach((file, i) => {
    // Steel and fairy borrow other elements' files.
    if (!FILES.has(file)) FILES.set(file, { effect: recipeOf(sound), tune: TUNES[i] });
  });
}
// Older shots stand in for newer ones: the same recipes, tuned the other way round.
for (const [sound, files] of Object.entries(OLD_SHOTS)) {
  files.forEach((file, i) => {
    if (!FILES.has(file))
      FILES.set(file, { effect: { ...recipeOf(sound), rate: 1 }, tune: TUNES[TUNES.length - 1 - i] });
  });
}

export const effectFiles = [...FILES.keys()];

/** As it shall be heard in the game. */
export function heardEffect(file: string): Sound | null {
  const found = FILES.get(file);
  if (!found) return null;
  const { effect, tune } = found;
  return finish(stack(effect.layers(stream("effect", file), tune), effect), effect.loudness, effect.aboveBass);
}

/** As it is written into its file, for the rate at which the game plays it. */
export function storedEffect(file: string): Sound | null {
  const heard = heardEffect(file);
  return heard && resample(heard, FILES.get(file)?.effect.rate ?? 1);
}
