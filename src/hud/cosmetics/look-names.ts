/** What made looks are called, and the line below the name, in the page's language. */
import type { LookKind } from "./look-keys";
import { EPITHETS, frenchOf, HUES, SHAPES, STYLES, TONGUES, type Tongue, type Words } from "./look-words";
import type { FrameRecipe, Rarity, Recipe, TrailRecipe } from "./recipes";
import { titleText } from "./title-texts";

export interface LookTexts {
  name: string;
  desc: string;
  /** What a title says. */
  text?: string;
}

export const RARITY_NAMES: Readonly<Record<Rarity, Words>> = {
  comun: ["Común", "Common", "Commun"],
  raro: ["Raro", "Rare", "Rare"],
  epico: ["Épico", "Epic", "Épique"],
  legendario: ["Legendario", "Legendary", "Légendaire"],
};

/** In the order of the crew's colours. */
const CREW_COLOURS: readonly Words[] = [
  ["Rojo Brigand", "Brigand Red", "Rouge Brigand"],
  ["Negro Brigand", "Brigand Black", "Noir Brigand"],
  ["Blanco Brigand", "Brigand White", "Blanc Brigand"],
  ["Oro Brigand", "Brigand Gold", "Or Brigand"],
  ["Granate", "Garnet", "Grenat"],
];
const RAINBOW: Words = ["Arcoíris", "Rainbow", "Arc-en-ciel"];
const CREW: Words = ["Brigand", "Brigand", "Brigand"];

/** The nearest, without a way round from 359 to 0; of two as near, the first. */
function hueName(hue: number): Words {
  const wanted = hue % 360;
  let best = HUES[0];
  for (const entry of HUES) if (Math.abs(entry[0] - wanted) < Math.abs(best[0] - wanted)) best = entry;
  return best[1];
}

/** The crew's frames keep their epithet to themselves, except in English. */
function frameName({ fam, style, hue, crewTint, epithet }: FrameRecipe, tongue: Tongue): string {
  const at = TONGUES.indexOf(tongue);
  const colour = (crewTint === null ? hueName(hue) : CREW_COLOURS[crewTint])[at];
  const look = STYLES[style][at];
  const extra = epithet === null ? "" : EPITHETS[epithet][at];
  if (tongue === "en") {
    const name = `${colour} ${look} Frame`;
    if (!extra) return name;
    return extra.startsWith("of ") ? `${name} ${extra}` : `${extra} ${name}`;
  }
  const name = `${tongue === "es" ? "Marco" : "Cadre"} ${look} ${colour}`;
  return extra && fam === "shop" ? `${name} ${extra}` : name;
}

function trailName({ shape, pal, bd, hue }: TrailRecipe, tongue: Tongue): string {
  const at = TONGUES.indexOf(tongue);
  const colour = (pal === "rainbow" ? RAINBOW : bd ? CREW : hueName(hue))[at];
  const look = SHAPES[shape][at];
  if (tongue === "en") return `${colour} ${look} Trail`;
  return tongue === "es" ? `Estela de ${look} ${colour}` : `Traînée ${frenchOf(look)} ${colour}`;
}

const TITLE_NAMES: Readonly<Record<Tongue, (text: string) => string>> = {
  es: (text) => `Título «${text}»`,
  en: (text) => `Title “${text}”`,
  fr: (text) => `Titre «\u00a0${text}\u00a0»`,
};

const WHAT: Readonly<Record<LookKind, Words>> = {
  frame: ["marco para tu avatar", "frame for your avatar", "cadre pour votre avatar"],
  title: [
    "bajo tu nombre en el Perfil y el Ranking",
    "under your name in your Profile and the Leaderboard",
    "sous votre nom dans le Profil et le Classement",
  ],
  trail: ["el rastro de tus disparos", "the trail of your shots", "la traînée de vos tirs"],
};
const ANIMATED: Words = [", animado", ", animated", ", animé"];

function namesOf(recipe: Recipe, tongue: Tongue): { name: string; text?: string } {
  if (recipe.kind === "frame") return { name: frameName(recipe, tongue) };
  if (recipe.kind === "trail") return { name: trailName(recipe, tongue) };
  const text = titleText(recipe.fam, recipe.n, tongue);
  return { name: TITLE_NAMES[tongue](text), text };
}

export function textsOf(recipe: Recipe, tongue: Tongue): LookTexts {
  const at = TONGUES.indexOf(tongue);
  const moves = recipe.kind === "frame" && recipe.anim !== "none" ? ANIMATED[at] : "";
  const desc = `${RARITY_NAMES[recipe.rar][at]} · ${WHAT[recipe.kind][at]}${moves}.`;
  return { ...namesOf(recipe, tongue), desc };
}

const ROMAN = ["", "", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

/** A name's second bearer is called "II", and so on; from the eleventh on, the number is plain. */
export const numbered = (name: string, time: number): string => (time < 2 ? name : `${name} ${ROMAN[time] ?? time}`);

/** How often each name came before and with each look, in the order in which the looks are given. */
export function countNames(looks: Iterable<{ key: string; name: string }>): Map<string, number> {
  const seen = new Map<string, number>();
  const times = new Map<string, number>();
  for (const { key, name } of looks) {
    const time = (seen.get(name) ?? 0) + 1;
    seen.set(name, time);
    times.set(key, time);
  }
  return times;
}
