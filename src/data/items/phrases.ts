/** Describes a small effect phrase by phrase. Each phrase is translated on its own. */
import type { ElementKey } from "../creature";
import type { ShotMods } from "../item-def";
import { ELEMENT_WORDS } from "./element-words";
import type { SmallEffect } from "./extended";

/**
 * Turns a small effect into one Spanish line whose phrases are joined by semicolons. The stat
 * phrases come first, then the shot phrases from this table, then what the effect gives at once.
 * Stat and gain parts with nothing to say are filtered out before the join.
 */
const MOD_PHRASES: Partial<Record<keyof ShotMods, string>> = {
  freeze: "Disparos que a veces congelan",
  slow: "Disparos que ralentizan",
  poison: "Disparos que envenenan",
  homing: "Disparos teledirigidos",
  crit: "Golpes críticos",
  bounce: "Disparos que rebotan en las paredes",
  knock: "Disparos que empujan",
};

const signed = (value: number): string => `${value > 0 ? "+" : "-"}${String(Math.abs(value)).replace(".", ",")}`;
/**
 * For rate, `better` is false, so -0.2 gives "+" and 0.2 gives "-"; for speed and range the larger
 * value is the better one.
 */
const direction = (value: number, better: boolean): string => (value && (value > 0) === better ? "+" : "-");
const HEALS: Record<number, string> = { 1: "Cura medio corazón", 2: "Cura 1 corazón" };

function flagPhrase(flag = ""): string {
  const [kind, element] = flag.split("_");
  const type = ELEMENT_WORDS[element as ElementKey]?.es; // other flags have no phrase
  if (!type) return "";
  if (kind === "res") return `Los enemigos de tipo ${type} te hacen menos daño`;
  return `Tus disparos de tipo ${type} hacen un ${kind === "boost" ? 30 : 15} % más de daño`;
}

/** Decimal comma, and a small letter for what a shot does once another phrase stands before it. */
export function describe({ flag, stats = {}, mods = {}, heal = 0, coins, soul = 0, keys }: SmallEffect): string {
  const { dmg, hp = 0, rate, speed, range, luck, shotSpeed } = stats;
  // A zero or absent stat leaves a falsy entry for the filter to remove; hp counts half hearts, so
  // 2 reads as one whole heart.
  const before = [
    flagPhrase(flag),
    dmg && `Daño ${signed(dmg)}`,
    hp === 2 ? "Corazón +1" : hp === 1 && "Medio corazón más",
    rate && `Cadencia ${direction(rate, false)}`,
    speed && `Velocidad ${direction(speed, true)}`,
    range && `Alcance ${direction(range, true)}`,
    luck && `Suerte +${luck}`,
    shotSpeed && "Disparos más rápidos",
  ].filter(Boolean);
  const shots = (Object.keys(mods) as (keyof ShotMods)[]).map((mod) => MOD_PHRASES[mod] ?? ""); // nothing else is in `mods`
  // Heal and soul count half hearts too: a heal of 4 is not in HEALS and becomes "Cura 2
  // corazones".
  const gains = [
    heal && (HEALS[heal] ?? `Cura ${heal / 2} corazones`),
    coins && `+${coins} Mirlcoins`,
    soul && (soul === 2 ? "1 corazón de alma" : `${soul / 2} corazones de alma`),
    keys && `+${keys} llaves`,
  ].filter(Boolean);
  // Damage 0.5 with homing gives "Daño +0,5; disparos teledirigidos"; homing alone keeps its
  // capital.
  return [...before, ...shots.map((phrase) => (before.length ? phrase[0].toLowerCase() + phrase.slice(1) : phrase)), ...gains].join("; ");
}
