/** Every Spanish text that wants translating, by topic: the dictionaries', and the names of places. */
import { TOPICS } from "../../src/i18n/dictionaries";
import { CHAPTERS } from "../../src/world/chapters";
import { DEEP_PLACES } from "../../src/world/place-names";
import { ZONES } from "../../src/world/zones";

export interface Text {
  topic: string;
  spanish: string;
  english: string;
}

function places(): [spanish: string, english: string][] {
  const variants = CHAPTERS.flatMap(({ v = [], routes, alt }) => [
    ...v,
    ...(routes ? [routes.dark, routes.light] : []),
    ...(alt ? [alt] : []),
  ]);
  return [
    ...variants.map(({ name, en }): [string, string] => [name, en]),
    ...ZONES.flatMap(({ name, en, blurb, blurbEn }): [string, string][] => [
      [name, en],
      [blurb, blurbEn],
    ]),
    ...Object.values(DEEP_PLACES).map(({ name, en }): [string, string] => [`${name} {0}`, `${en} {0}`]),
  ];
}

/** Each text once, under the first topic that has it. */
export function everyText(): Map<string, Text> {
  const texts = new Map<string, Text>();
  for (const [topic, rows] of Object.entries({ places: places(), ...TOPICS }))
    for (const [spanish, english] of rows) if (!texts.has(spanish)) texts.set(spanish, { topic, spanish, english });
  return texts;
}
