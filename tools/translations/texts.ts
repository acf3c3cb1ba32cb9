/** Every Spanish text that wants translating, by topic: the dictionaries', and the names of places, people and creatures. */
import { CREATURES, REGION_NAMES } from "../../src/data/creatures";
import { LEAGUE, MOUNTAIN } from "../../src/game/role-names";
import { CREW_AGENTS } from "../../src/hud/cosmetics/crew";
import { TOPICS } from "../../src/i18n/dictionaries";
import { LIGA } from "../../src/modes/league/data";
import { CHAPTERS } from "../../src/world/floors/chapters";
import { CURSES } from "../../src/world/floors/curses";
import { DEEP_PLACES } from "../../src/world/floors/place-names";
import { ZONES } from "../../src/world/zones/zones";
import { hasOwnScript } from "./checks";

/**
 * The Spanish is the key by which translations are kept and looked up; the English serves as a
 * second measure in the checks.
 */
export interface Text {
  topic: string;
  spanish: string;
  english: string;
}

function places(): [spanish: string, english: string][] {
  // Chapters may lack variants, routes or an alternative, so each is spread only where it exists.
  const variants = CHAPTERS.flatMap(({ v = [], routes, alt }) => [
    ...v,
    ...(routes ? [routes.dark, routes.light] : []),
    ...(alt ? [alt] : []),
  ]);
  // Deep places become patterns: the {0} behind the name stands for a value, so one translation
  // serves every such place.
  return [
    ...variants.map(({ name, en }): [string, string] => [name, en]),
    ...ZONES.flatMap(({ name, en, blurb, blurbEn }): [string, string][] => [
      [name, en],
      [blurb, blurbEn],
    ]),
    ...Object.values(DEEP_PLACES).map(({ name, en }): [string, string] => [`${name} {0}`, `${en} {0}`]),
    ...Object.values(CURSES).flatMap(({ name, en, desc, descEn }): [string, string][] => [
      [name, en],
      [desc, descEn],
    ]),
  ];
}

/** Invented names read the same wherever the alphabet is Latin; other scripts transcribe them. */
function names(): [spanish: string, english: string][] {
  // These are plain names without an English of their own, which is why the last step gives each
  // one as both Spanish and English.
  const leaders = LIGA.GYMS.flatMap(({ city, leader }) => [city, leader]);
  const elite = [LEAGUE.elite, ...LIGA.ELITE.map(({ name }) => name), LEAGUE.champion, LEAGUE.keeper];
  return [
    ...["Mega-{0}", "Mega-{0} X", "Mega-{0} Y"],
    ...[...REGION_NAMES, ...leaders, ...elite, MOUNTAIN.trainer, ...CREW_AGENTS],
    ...CREATURES.map(({ name }) => name),
  ].map((name) => [name, name]);
}

/** Each text once, under the first topic that has it. */
export function everyText(code: string): Map<string, Text> {
  // The order of insertion matters beyond this function: tidying writes its tables in it, and a
  // new translation is placed behind the text that comes before it here.
  const texts = new Map<string, Text>();
  // Names come last, so one that a dictionary also has stays under the dictionary's topic. For a
  // language in Latin letters the list is empty, and names neither reach its sheets nor count as
  // missing.
  const topics = { places: places(), ...TOPICS, names: hasOwnScript(code) ? names() : [] };
  for (const [topic, rows] of Object.entries(topics))
    for (const [spanish, english] of rows) if (!texts.has(spanish)) texts.set(spanish, { topic, spanish, english });
  return texts;
}
