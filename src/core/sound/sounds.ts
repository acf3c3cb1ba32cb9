/** Every sound by name, with its variants; and what stands in for nine of them while no file is there. */
import type { ElementKey } from "../../data/creature";

export interface Tone {
  freq: number;
  duration: number;
  wave: OscillatorType;
}

const numbered = (name: string, count: number): string[] => Array.from({ length: count }, (_, i) => `${name}${i + 1}`);

/** Files that end in ".wav" lie with the page; all others are names of Ogg files on the asset hosts. */
const shots = (elem: ElementKey, count: number): string[] =>
  numbered(`shot_${elem}_`, count).map((file) => `${file}.wav`);

const single = (...names: string[]): Record<string, string[]> =>
  Object.fromEntries(names.map((name) => [name, [name]]));

/** In the order in which the page loads them. */
export const SOUNDS: Readonly<Record<string, readonly string[]>> = {
  shoot_electric: shots("electric", 3),
  shoot_fire: shots("fire", 3),
  shoot_water: shots("water", 3),
  shoot_ice: shots("ice", 3),
  shoot_poison: shots("poison", 3),
  shoot_ghost: shots("ghost", 2),
  shoot_psychic: shots("psychic", 3),
  shoot_dark: shots("dark", 2),
  shoot_ground: shots("ground", 2),
  shoot_rock: shots("rock", 3),
  shoot_fighting: shots("fighting", 3),
  shoot_normal: shots("normal", 3),
  shoot_flying: shots("flying", 3),
  shoot_grass: shots("grass", 3),
  shoot_bug: shots("bug", 3),
  shoot_dragon: shots("dragon", 2),
  shoot_steel: shots("rock", 3),
  shoot_fairy: shots("psychic", 3),
  enemy_shoot: ["enemy_shoot1"],
  hit: numbered("hit", 4),
  hurt: numbered("hurt", 3),
  die: numbered("die", 4),
  pickup: numbered("pickup", 2),
  coin: numbered("coin", 2),
  item: ["item1"],
  item2: ["item2"],
  door_open: numbered("door_open", 2),
  door_close: numbered("door_close", 2),
  ...single("latch", "chest"),
  explode: numbered("explode", 2),
  explode_hit: ["explode_hit"],
  rock: numbered("rock", 3),
  ...single("boss_roar1", "boss_roar2", "boss_die1", "boss_die2", "boss_die3", "evolve1", "evolve2"),
  stairs: numbered("stairs", 2),
  ...single("select", "confirm", "active", "error", "win1", "win2", "catch1", "catch2", "catch3"),
  ...single("bomb_place", "chain", "pause", "unpause"),
  step_grass: numbered("step_grass", 3),
  step_stone: numbered("step_stone", 3),
  step_wood: numbered("step_wood", 3),
  step_carpet: numbered("step_carpet", 3),
  step_crystal: numbered("step_crystal", 3),
};

const plainShots = numbered("shoot_normal", 2);
const mindShots = numbered("shoot_psychic", 2);

/** Older shots, fetched only when every file of an element's own set has failed. */
export const OLD_SHOTS: Readonly<Record<string, readonly string[]>> = {
  shoot_normal: plainShots,
  shoot_electric: plainShots,
  shoot_steel: plainShots,
  shoot_fire: numbered("shoot_fire", 2),
  shoot_water: numbered("shoot_water", 2),
  shoot_grass: numbered("shoot_grass", 2),
  shoot_psychic: mindShots,
  shoot_fairy: mindShots,
  shoot_ghost: ["shoot_ghost1"],
  shoot_poison: ["shoot_poison1"],
};

/** Heard before everything else, so wanted first. */
export const FIRST_SOUNDS = [
  ...["select", "confirm", "error", "pause", "unpause", "hit", "hurt", "die", "pickup", "coin", "item"],
  ...["door_open", "door_close", "enemy_shoot"],
];

export const STAND_INS: Readonly<Record<string, Tone>> = {
  hit: { freq: 220, duration: 0.08, wave: "square" },
  hurt: { freq: 160, duration: 0.25, wave: "sawtooth" },
  die: { freq: 140, duration: 0.3, wave: "triangle" },
  pickup: { freq: 880, duration: 0.08, wave: "square" },
  coin: { freq: 1200, duration: 0.08, wave: "square" },
  item: { freq: 784, duration: 0.2, wave: "triangle" },
  error: { freq: 150, duration: 0.15, wave: "square" },
  select: { freq: 1000, duration: 0.05, wave: "square" },
  confirm: { freq: 1050, duration: 0.12, wave: "square" },
};
