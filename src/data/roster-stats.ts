/** What a character's element gives it, and the formula by which all stats follow from element, grade and number. */
import type { CharacterDef, ElementKey } from "./creature";

type Stat = "hp" | "dmg" | "rate" | "shotSpeed" | "range" | "speed" | "luck";
export type ElementGift = Partial<Record<Stat, number>> & { passive: string };

/** More `rate` means slower fire. */
export const TYPE_MOD: Record<ElementKey, ElementGift> = {
  fire: { dmg: 0.6, rate: 2, passive: "Sus disparos pueden quemar." },
  water: { hp: 2, dmg: -0.4, passive: "Sus disparos empujan a los enemigos." },
  grass: { range: 100, passive: "Sus disparos pueden atravesar enemigos." },
  electric: { rate: -2, dmg: -0.2, passive: "Sus rayos pueden encadenarse entre enemigos." },
  psychic: { shotSpeed: 1, luck: 1, passive: "Algunos disparos persiguen al enemigo." },
  ghost: { speed: 0.3, hp: -2, passive: "Sus disparos atraviesan las rocas." },
  poison: { luck: 1, passive: "Sus disparos pueden envenenar." },
  rock: { hp: 2, speed: -0.5, dmg: 0.4, passive: "Disparos más grandes que empujan a veces." },
  ground: { hp: 2, speed: -0.4, dmg: 0.3, passive: "Disparos más grandes que empujan a veces." },
  fighting: { dmg: 0.8, range: -60, passive: "Más golpes críticos." },
  flying: { speed: 0.6, passive: "Muy rápido." },
  bug: { rate: -1, speed: 0.2, passive: "Dispara más deprisa." },
  normal: { luck: 2, passive: "Tiene mucha suerte." },
  dark: { dmg: 0.4, luck: 1, passive: "Más golpes críticos." },
  dragon: { dmg: 0.6, hp: 2, passive: "Fuerte en todo." },
  ice: { passive: "Sus disparos pueden ralentizar." },
  steel: { hp: 2, dmg: 0.4, speed: -0.3, passive: "Sus disparos pueden aturdir a los enemigos." },
  fairy: { luck: 2, hp: 1, passive: "Sus disparos pueden hechizar: el enemigo se queda quieto un momento." },
};

/** A factor from 0.95 to 1.05, always the same for a creature and a stat: no two of them play alike. */
function jitter(number: string, stat: number): number {
  // Sine times a large factor gives an unordered-looking but repeatable number, so nothing needs
  // storing. `number` must be digits alone: "0006" reads as 6, but a letter suffix would give NaN,
  // and every jittered stat would turn NaN with it.
  const wave = 43758.5453 * Math.sin(12.9898 * Number(number) + 78.233 * stat);
  // The fraction is 0 or more and below 1, for negative waves too, because `floor` rounds down. A
  // fraction of 0.3 gives 1 + 0.1 * (0.3 - 0.5) = 0.98, which takes a range of 300 to 294.
  return 1 + 0.1 * (wave - Math.floor(wave) - 0.5);
}

function rounded(value: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return Math.round(value * scale) / scale;
}

type Stats = Pick<CharacterDef, Stat | "r">;

/**
 * `power` comes from the grade's entry in `RARITY`. The numbers 1 to 4 handed to `jitter` keep the
 * four varied stats independent of each other; changing one gives every generated creature a new
 * value there.
 */
export function statsOf(number: string, elem: ElementKey, power: number): Stats {
  const { hp = 0, dmg = 0, rate = 0, shotSpeed = 0, range = 0, speed = 0, luck = 0 } = TYPE_MOD[elem];
  // For fire at power 2, hp is 6 + 4 = 10, dmg is 5.4 and rate 14.6 before jitter, and r is 18.
  // The lower bounds keep frail elements alive and fire from getting too quick: ghost at power 0
  // lands exactly on 4 hp.
  return {
    hp: Math.max(4, 6 + 2 * power + hp),
    dmg: rounded((3.2 + 0.8 * power + dmg) * jitter(number, 1), 1),
    rate: Math.max(7, rounded((15 - 1.2 * power + rate) * jitter(number, 2))),
    shotSpeed: rounded(9 + shotSpeed, 1),
    range: rounded((300 + range) * jitter(number, 3)),
    speed: rounded((3.9 + 0.15 * power + speed) * jitter(number, 4), 2),
    luck,
    r: 16 + power,
  };
}
