/** In which order Spanish, English and French put the words of a made look. */
import type { Lang } from "../../i18n/languages";
import { frenchOf, TONGUES, type Words } from "./look-words";

/** Places that stay empty take their blank with them. "{de name}" is French for "of". */
interface Sentences {
  /** English knows by the epithet whether it stands in front or behind. */
  frame: string;
  trail: string;
  title: string;
  virtue: string;
  place: string;
  region: string;
  fan: string;
  friend: string;
  heart: string;
}

/** In the order of `TONGUES`. */
const SENTENCES: readonly Sentences[] = [
  {
    frame: "Marco {look} {colour} {epithet}",
    trail: "Estela de {look} {colour}",
    title: "Título «{text}»",
    virtue: "{rank} {virtue}",
    place: "{rank} {place}",
    region: "de {name}",
    fan: "Fan de {name}",
    friend: "Amigo de {name}",
    heart: "{element} de corazón",
  },
  {
    frame: "{before} {colour} {look} Frame {behind}",
    trail: "{colour} {look} Trail",
    title: "Title “{text}”",
    virtue: "{virtue} {rank}",
    place: "{rank} {place}",
    region: "of {name}",
    fan: "{name} Fan",
    friend: "{name}'s Friend",
    heart: "{element} at Heart",
  },
  {
    frame: "Cadre {look} {colour} {epithet}",
    trail: "Traînée {de look} {colour}",
    title: "Titre « {text} »",
    virtue: "{rank} {virtue}",
    place: "{rank} {place}",
    region: "{de name}",
    fan: "Fan {de name}",
    friend: "Ami {de name}",
    heart: "{element} dans l'âme",
  },
];

/** How one language names looks. */
export interface Speech {
  word(words: Words): string;
  put(sentence: keyof Sentences, parts: Readonly<Record<string, string>>): string;
}

/** Spanish for every language that has no words here. */
export function speechIn(lang: Lang): Speech {
  const at = Math.max(0, TONGUES.indexOf(lang));
  return {
    word: (words) => words[at],
    put: (sentence, parts) =>
      SENTENCES[at][sentence]
        .replace(/\{(de )?(\w+)\}/g, (_, of, part) => (of ? frenchOf(parts[part]) : (parts[part] ?? "")))
        .replace(/ +(?= |$)|^ +/g, ""),
  };
}
