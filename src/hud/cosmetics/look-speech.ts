/**
 * In which order each language puts the words of a made look. Its words stand in Spanish, English and French beside each
 * other; the other languages have them in their dictionaries, under the Spanish word and its kind: "Real·epíteto".
 */
import type { Lang } from "../../i18n/languages";
import { G } from "../../namespace";
import { frenchOf, TONGUES, type Words } from "./look-words";

export type WordKind =
  ("color" | "marco" | "epíteto" | "estela" | "aspecto") | ("rango" | "virtud" | "lugar" | "banda" | "lema");

/** Places that stay empty take their blank with them. "{de name}" is French for "of". */
interface Sentences {
  /** English knows by the epithet whether it stands in front or behind. */
  frame: string;
  trail: string;
  title: string;
  about: string;
  virtue: string;
  place: string;
  region: string;
  fan: string;
  friend: string;
  heart: string;
}

const SENTENCES: Readonly<Record<Lang, Sentences>> = {
  es: {
    frame: "Marco {look} {colour} {epithet}",
    trail: "Estela de {look} {colour}",
    title: "Título «{text}»",
    about: "{rarity} · {what}.",
    virtue: "{rank} {virtue}",
    place: "{rank} {place}",
    region: "de {name}",
    fan: "Fan de {name}",
    friend: "Amigo de {name}",
    heart: "{element} de corazón",
  },
  en: {
    frame: "{before} {colour} {look} Frame {behind}",
    trail: "{colour} {look} Trail",
    title: "Title “{text}”",
    about: "{rarity} · {what}.",
    virtue: "{virtue} {rank}",
    place: "{rank} {place}",
    region: "of {name}",
    fan: "{name} Fan",
    friend: "{name}'s Friend",
    heart: "{element} at Heart",
  },
  fr: {
    frame: "Cadre {look} {colour} {epithet}",
    trail: "Traînée {de look} {colour}",
    title: "Titre «\u00a0{text}\u00a0»",
    about: "{rarity} · {what}.",
    virtue: "{rank} {virtue}",
    place: "{rank} {place}",
    region: "{de name}",
    fan: "Fan {de name}",
    friend: "Ami {de name}",
    heart: "{element} dans l'âme",
  },
  de: {
    frame: "{look} Rahmen {epithet} in {colour}",
    trail: "{look} in {colour}",
    title: "Titel „{text}“",
    about: "{rarity} · {what}.",
    virtue: "{virtue} {rank}",
    place: "{rank} {place}",
    region: "aus {name}",
    fan: "{name}-Fan",
    friend: "Freund von {name}",
    heart: "{element} im Herzen",
  },
  it: {
    frame: "Cornice {look} {colour} {epithet}",
    trail: "Scia di {look} {colour}",
    title: "Titolo «{text}»",
    about: "{rarity} · {what}.",
    virtue: "{rank} {virtue}",
    place: "{rank} {place}",
    region: "di {name}",
    fan: "Fan di {name}",
    friend: "Amico di {name}",
    heart: "{element} nel cuore",
  },
  pt: {
    frame: "Moldura {look} {colour} {epithet}",
    trail: "Rastro de {look} {colour}",
    title: "Título “{text}”",
    about: "{rarity} · {what}.",
    virtue: "{rank} {virtue}",
    place: "{rank} {place}",
    region: "de {name}",
    fan: "Fã de {name}",
    friend: "Amigo de {name}",
    heart: "{element} no coração",
  },
  // Invented names have no cases: a sentence keeps them in the nominative.
  ru: {
    frame: "{look} рамка {epithet}, {colour}",
    trail: "След из {look}, {colour}",
    title: "Титул «{text}»",
    about: "{rarity} · {what}.",
    virtue: "{virtue} {rank}",
    place: "{rank} {place}",
    region: "региона {name}",
    fan: "Фан-клуб «{name}»",
    friend: "Лучший друг — {name}",
    heart: "{element} в сердце",
  },
  ja: {
    frame: "{epithet}{look}フレーム・{colour}",
    trail: "{look}の軌跡・{colour}",
    title: "称号「{text}」",
    about: "{rarity} · {what}。",
    virtue: "{virtue}{rank}",
    place: "{place}{rank}",
    region: "{name}の",
    fan: "{name}のファン",
    friend: "{name}の友",
    heart: "心に{element}",
  },
  ko: {
    frame: "{epithet} {look} 테두리 · {colour}",
    trail: "{look} 궤적 · {colour}",
    title: "칭호 “{text}”",
    about: "{rarity} · {what}.",
    virtue: "{virtue} {rank}",
    place: "{place} {rank}",
    region: "{name}의",
    fan: "{name} 팬",
    friend: "{name}의 친구",
    heart: "마음속의 {element}",
  },
  zh: {
    frame: "{epithet}{look}头像框·{colour}",
    trail: "{look}拖尾·{colour}",
    title: "称号“{text}”",
    about: "{rarity} · {what}。",
    virtue: "{virtue}{rank}",
    place: "{place}的{rank}",
    region: "{name}",
    fan: "{name}粉丝",
    friend: "{name}之友",
    heart: "心中有{element}",
  },
  zt: {
    frame: "{epithet}{look}頭像框·{colour}",
    trail: "{look}拖尾·{colour}",
    title: "稱號「{text}」",
    about: "{rarity} · {what}。",
    virtue: "{virtue}{rank}",
    place: "{place}的{rank}",
    region: "{name}",
    fan: "{name}粉絲",
    friend: "{name}之友",
    heart: "心中有{element}",
  },
};

/** How one language names looks. */
export interface Speech {
  /** Words without a kind are known to all dictionaries. */
  word(words: Words, kind?: WordKind): string;
  /** Of somebody or some place. */
  name(name: string): string;
  put(sentence: keyof Sentences, parts: Readonly<Record<string, string>>): string;
}

export function speechIn(lang: Lang): Speech {
  const at = TONGUES.indexOf(lang);
  const known = at >= 0;
  return {
    word(words, kind) {
      if (known) return words[at];
      return kind ? G.I18n.tc(words[0], `${words[0]}·${kind}`) : G.T(words[0]);
    },
    name: (name) => (known ? name : G.T(name)),
    put: (sentence, parts) =>
      SENTENCES[lang][sentence]
        .replace(/\{(de )?(\w+)\}/g, (_, of, part) => (of ? frenchOf(parts[part]) : (parts[part] ?? "")))
        .replace(/ +(?=[ ,]|$)|^ +/g, ""),
  };
}
