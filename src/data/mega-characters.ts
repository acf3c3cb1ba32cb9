/** Mega forms as characters of their own, one grade above their creature, and what their coloured variants bring along. */
import { G } from "../namespace";
import type { CharacterDef, ElementKey, FormKey, RarityKey } from "./creature";
import { LEGENDARY, MYTHICAL } from "./creatures/creature-row";
import { indexCharacters } from "./roster";
import { statsOf, TYPE_MOD } from "./roster-stats";

export interface MegaVariant {
  name: string;
  color: string;
  elem2?: ElementKey;
  /** For those whose own element `elem2` is. */
  alt?: ElementKey;
  /** The item in its bag when a run starts. */
  item?: string;
}

export interface MegaPerks {
  k: number;
  name: string;
  color: string;
  elem2: ElementKey | null;
  item: string | null;
}

declare module "../namespace" {
  interface Namespace {
    /** One past the last region of the catalogue. */
    MEGA_REGION: number;
    /** Variant 0 is none. */
    MEGA_VARIANTS: (MegaVariant | null)[];
    megaPerks(character: CharacterDef | null | undefined, variant: number | null | undefined): MegaPerks | null;
    /** What the perks say on a card. */
    megaPerkLines(perks: MegaPerks | null, short?: boolean): string[];
    megaBannerUnlocked(): boolean;
  }
}

export const MEGA_REGION = 9;

const MEGA_VARIANTS: (MegaVariant | null)[] = [
  null,
  { name: "Carmesí", color: "#ff5a68", elem2: "fire", alt: "dragon" },
  { name: "Aguamarina", color: "#4ae0ff", elem2: "water", alt: "ice" },
  { name: "Esmeralda", color: "#4aff8a", elem2: "grass", alt: "bug" },
  { name: "Dorado", color: "#ffd23c", item: "cinturon_negro" },
  { name: "Violeta", color: "#c070ff", item: "metronomo" },
  { name: "Ónice", color: "#9a96d0", elem2: "dark", alt: "ghost", item: "cinta" },
];

/** The face of the mega banner. */
const ALWAYS_LEGENDARY = "0006";
const MIGHT = "Megaevolucionado: sus estadísticas están un escalón por encima de las de su rareza (más vida, daño y cadencia).";

/** Every mega form there is, in ascending order. */
export function megaForms(): FormKey[] {
  return Object.keys(G.Sprites.manifest).filter((form) => /^\d{4}m$/.test(form)).sort();
}

/** Creatures with two stones carry the letter of theirs. */
export function megaName(form: FormKey): string {
  const { name } = G.Sprites.manifest[form];
  const letter = /Mega_([XYZ])$/.exec(name);
  return `Mega-${G.DEX[form.slice(0, 4)]?.[0] ?? name}${letter ? ` ${letter[1]}` : ""}`;
}

function characterOf(form: FormKey): CharacterDef {
  const number = form.slice(0, 4);
  const legendary = number === ALWAYS_LEGENDARY || G.DEX[number][4] & (LEGENDARY | MYTHICAL);
  const rarity: RarityKey = legendary ? "legendary" : "epic";
  const elem = G.elemOfDex(number) ?? "normal";
  const { passive } = TYPE_MOD[elem];
  return {
    id: `mega${number}`, dex: form, name: megaName(form), elem, rarity, region: MEGA_REGION, mega: true,
    ...statsOf(number, elem, G.RARITY[rarity].power + 1),
    evo: [], desc: `${passive} ${MIGHT}`, passive, unlock: `mega:mega${number}`, gacha: true,
  };
}

/** After the roster and the mega bosses. */
export function setupMegaCharacters(): void {
  G.MEGA_REGION = MEGA_REGION;
  G.MEGA_VARIANTS = MEGA_VARIANTS;
  G.CHARACTERS.push(...megaForms().filter((form) => form.slice(0, 4) in G.DEX).map(characterOf));
  indexCharacters();

  G.megaPerks = (character, variant) => {
    const row = variant && MEGA_VARIANTS[variant];
    if (!character || !row) return null;
    const { name, color, elem2, alt, item } = row;
    return { k: variant, name, color, elem2: (elem2 === character.elem ? alt : elem2) ?? null, item: item ?? null };
  };

  G.megaPerkLines = (perks, short = false) => {
    const lines: string[] = [];
    if (perks?.elem2) lines.push(`${short ? "Doble tipo" : "Disparos de doble tipo"}: ${G.HUD.elemName(perks.elem2)}`);
    if (perks?.item) lines.push(`Empieza con: ${G.itemById(perks.item)?.name ?? perks.item}`);
    return lines;
  };

  G.megaBannerUnlocked = () => G.query.all === "1" || (G.Account?.megaUnlocked?.() ?? false);
}
