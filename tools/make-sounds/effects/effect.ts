/** How an effect is written down. */
import type { RNG } from "../../../src/core/random";
import type { Layer, Setting } from "./finish";

export interface Effect extends Setting {
  /** Of its loudest tenth of a second, in LUFS. */
  loudness: number;
  /** The rate at which the game plays it. What is written is what is heard, so the file is turned the other way. */
  rate?: number;
  /** The share of it that a phone must be able to play. */
  aboveBass?: number;
  /** `tune` runs over the variants of a sound, around 1. */
  layers(rng: RNG, tune: number): Layer[];
}
