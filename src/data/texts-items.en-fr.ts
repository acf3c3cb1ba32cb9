/** English and French for all that items say. Pictures bring the names of what is made of them. */
import { pictures } from "./item-pictures";
import { DESCRIPTIONS } from "./items/descriptions.en-fr";
import { DETAILS } from "./items/details.en-fr";
import { ELEMENT_WORDS } from "./items/element-words";
import { FAMILY_DESCRIPTIONS } from "./items/family-descriptions.en-fr";
import { NAMES } from "./items/names.en-fr";

const capital = (word: string): string => word[0].toUpperCase() + word.slice(1);

export const ITEM_TEXTS: [spanish: string, english: string, french: string][] = [
  ...Object.entries(ELEMENT_WORDS).map(([key, { es, fr }]): [string, string, string] => [es, capital(key), fr]),
  ...pictures().filter(({ es }) => es).map(({ es, en, fr }): [string, string, string] => [es, en, fr]),
  ...NAMES,
  ...DESCRIPTIONS,
  ...FAMILY_DESCRIPTIONS,
  ...DETAILS,
];
