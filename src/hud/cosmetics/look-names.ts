/** What made looks are called, and the line below the name, in the page's language. */
import type { LookKind } from "./look-keys";
import type { Speech } from "./look-speech";
import { EPITHETS, HUES, SHAPES, STYLES, type Words } from "./look-words";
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

const WHAT: Readonly<Record<LookKind | "moving", Words>> = {
  frame: ["marco para tu avatar", "frame for your avatar", "cadre pour votre avatar"],
  moving: ["marco para tu avatar, animado", "frame for your avatar, animated", "cadre pour votre avatar, animé"],
  title: [
    "bajo tu nombre en el Perfil y el Ranking",
    "under your name in your Profile and the Leaderboard",
    "sous votre nom dans le Profil et le Classement",
  ],
  trail: ["el rastro de tus disparos", "the trail of your shots", "la traînée de vos tirs"],
};

/** The nearest, without a way round from 359 to 0; of two as near, the first. */
function hueName(hue: number): Words {
  const wanted = hue % 360;
  let best = HUES[0];
  for (const entry of HUES) if (Math.abs(entry[0] - wanted) < Math.abs(best[0] - wanted)) best = entry;
  return best[1];
}

function frameName({ fam, style, hue, crewTint, epithet }: FrameRecipe, speech: Speech): string {
  const extra = epithet === null ? "" : speech.word(EPITHETS[epithet]);
  const behind = extra.startsWith("of ");
  return speech.put("frame", {
    look: speech.word(STYLES[style]),
    colour: speech.word(crewTint === null ? hueName(hue) : CREW_COLOURS[crewTint]),
    epithet: fam === "shop" ? extra : "", // the crew's frames keep it to themselves, except in English
    before: behind ? "" : extra,
    behind: behind ? extra : "",
  });
}

function trailName({ shape, pal, bd, hue }: TrailRecipe, speech: Speech): string {
  const colour = pal === "rainbow" ? RAINBOW : bd ? CREW : hueName(hue);
  return speech.put("trail", { look: speech.word(SHAPES[shape]), colour: speech.word(colour) });
}

function namesOf(recipe: Recipe, speech: Speech): { name: string; text?: string } {
  if (recipe.kind === "frame") return { name: frameName(recipe, speech) };
  if (recipe.kind === "trail") return { name: trailName(recipe, speech) };
  const text = titleText(recipe.fam, recipe.n, speech);
  return { name: speech.put("title", { text }), text };
}

export function textsOf(recipe: Recipe, speech: Speech): LookTexts {
  const moves = recipe.kind === "frame" && recipe.anim !== "none";
  const what = speech.word(WHAT[moves ? "moving" : recipe.kind]);
  return { ...namesOf(recipe, speech), desc: `${speech.word(RARITY_NAMES[recipe.rar])} · ${what}.` };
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
