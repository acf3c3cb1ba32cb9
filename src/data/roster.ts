/** The playable characters: five made by hand, then everybody else who has been drawn. Mega forms join them later. */
import { G } from "../namespace";
import { PLACES } from "../world/floors/place-names";
import type { CharacterDef, ElementKey } from "./creature";
import { type Family, RARITY, readFamilies } from "./dex-grades";
import { statsOf, TYPE_MOD } from "./roster-stats";

/** What an evolution gives. */
export interface EvolutionBonus {
  hp: number;
  dmg: number;
  r: number;
  speed?: number;
}

declare module "../namespace" {
  interface Namespace {
    /** The five hand-made ones, the others by number, the mega forms. */
    CHARACTERS: CharacterDef[];
    /** Called in every frame: constant time. */
    charById(id: string): CharacterDef | null;
    /** By the stage reached; nothing for stage 0. */
    EVO_BONUS: (EvolutionBonus | null)[];
    TYPE_MOD: typeof TYPE_MOD;
    TYPE_PASSIVE: Record<ElementKey, string>;
  }
}

const EVO_BONUS = [null, { hp: 2, dmg: 1, r: 3 }, { hp: 2, dmg: 1.5, r: 4, speed: -0.2 }];

const FINAL_BOSS = "0150";
/** A creature of half a heart, for those who never get hit. */
const HALF_HEART = "0292";
const HALF_HEART_TEXT = "Solo tiene ½ corazón de vida y no puede subirla: cualquier golpe lo derrota.";

/** What the catalogue adds to each of them comes from `complete`. */
type HandMade = Omit<CharacterDef, "id" | "name" | "rarity" | "region" | "passive">;

const HAND_MADE: HandMade[] = [
  {
    dex: "0025", elem: "electric", hp: 6, dmg: 3.5, rate: 14, shotSpeed: 9, range: 300, speed: 4.2, luck: 1, evo: ["0026"],
    desc: "Equilibrado. Sus rayos encadenan a veces entre enemigos.", unlock: null,
  },
  {
    dex: "0004", elem: "fire", hp: 6, dmg: 4.2, rate: 17, shotSpeed: 9, range: 280, speed: 3.9, luck: 0, evo: ["0005", "0006"],
    desc: "Pega fuerte y quema. Dispara más lento.", unlock: null,
  },
  {
    dex: "0007", elem: "water", hp: 8, dmg: 3, rate: 15, shotSpeed: 10, range: 320, speed: 3.6, luck: 0, evo: ["0008", "0009"],
    desc: "Más vida y empuja a los enemigos. Daño bajo.", unlock: "boss2", unlockText: `Derrota al jefe de la ${PLACES.cueva.name}`,
  },
  {
    dex: "0001", elem: "grass", hp: 6, dmg: 3.5, rate: 13, shotSpeed: 8, range: 400, speed: 3.8, luck: 0, evo: ["0002", "0003"],
    desc: "Hojas de largo alcance que atraviesan a veces.", unlock: "boss3", unlockText: `Derrota al jefe de la ${PLACES.torre.name}`,
  },
  {
    dex: "0133", elem: "normal", hp: 6, dmg: 3.5, rate: 14, shotSpeed: 9, range: 300, speed: 4.5, luck: 3, evo: [],
    desc: "Rápido y con suerte. Evoluciona según la piedra que encuentre.", unlock: "win",
    evoByStone: { thunder: "0135", fire: "0136", water: "0134", leaf: "0470", ice: "0471", moon: "0197", sun: "0196", dawn: "0700" },
  },
];

function passiveText(elem: ElementKey, elem2: ElementKey | null): string {
  const first = TYPE_MOD[elem].passive;
  if (elem2) return `${first} ${TYPE_MOD[elem2].passive} (los disparos alternan los dos tipos)`;
  return `${first} Tipo puro: su pasiva es un 50 % más probable.`;
}

/** Creatures of one element have none, even where they fight with another than the catalogue says. */
const secondElement = (number: string, elem: ElementKey): ElementKey | null =>
  number in G.TYPE2 ? G.elem2OfDex(number, elem) : null;

function complete(row: HandMade): CharacterDef {
  const [name, , region, , , , slug] = G.DEX[row.dex];
  const elem2 = secondElement(row.dex, row.elem);
  const unlockText = row.unlock === "win" ? { unlockText: `Derrota a ${G.DEX[FINAL_BOSS][0]}` } : {};
  return {
    id: slug, name, ...row, ...unlockText, ...(elem2 ? { elem2 } : {}), rarity: "rare", region, passive: passiveText(row.elem, elem2),
  };
}

/** Follows the first evolution each time. */
function evolutionPath(number: string, family: Family): string[] {
  const [next] = family.children(number);
  return next ? [next, ...evolutionPath(next, family)] : [];
}

/** What each creature from this one on can become. Null where there is never a choice. */
function evolutionTree(number: string, { children }: Family): Record<string, string[]> | null {
  const tree: Record<string, string[]> = {};
  const grow = (from: string): void => {
    if (!children(from).length) return;
    tree[from] = [...children(from)];
    children(from).forEach(grow);
  };
  grow(number);
  return Object.values(tree).some((forms) => forms.length > 1) ? tree : null;
}

function characterOf(number: string, family: Family): CharacterDef {
  const [name, own, region, , , , slug] = G.DEX[number];
  const elem = G.elemOfDex(number) ?? own;
  const rarity = family.rarity(number);
  const tree = evolutionTree(number, family);
  const elem2 = secondElement(number, elem);
  const locked = number === HALF_HEART;
  const passive = [locked ? HALF_HEART_TEXT : "", passiveText(elem, elem2)].join(" ").trim();
  return {
    id: slug, dex: number, name, elem, rarity, region,
    ...statsOf(number, elem, RARITY[rarity].power),
    ...(locked ? { hp: 1, hpLock: true } : {}),
    evo: evolutionPath(number, family), desc: passive, passive, unlock: `mirl:${slug}`, gacha: true,
    ...(tree ? { evoTree: tree } : {}),
    ...(elem2 ? { elem2 } : {}),
  };
}

/** Of two creatures with one slug the later has its number in its id. */
function tellApart(characters: CharacterDef[]): CharacterDef[] {
  const seen = new Set<string>();
  for (const character of characters) {
    if (seen.has(character.id)) character.id += character.dex;
    seen.add(character.id);
  }
  return characters;
}

/** Whoever adds characters calls it again. */
export function indexCharacters(): void {
  const byId = new Map(G.CHARACTERS.map((character) => [character.id, character]));
  G.charById = (id) => byId.get(id) ?? null;
}

/** After the sprite manifest is complete: it says who has been drawn. */
export function setupRoster(): void {
  const family = readFamilies();
  const made = HAND_MADE.map(complete);
  const taken = new Set(made.map(({ dex }) => dex));
  const others = Object.keys(G.DEX).filter((number) => number in G.Sprites.manifest && !taken.has(number));
  G.CHARACTERS = tellApart([...made, ...others.sort().map((number) => characterOf(number, family))]);
  indexCharacters();
  G.RARITY = RARITY;
  G.EVO_BONUS = EVO_BONUS;
  G.TYPE_MOD = TYPE_MOD;
  // One text for each element of the table
  G.TYPE_PASSIVE = Object.fromEntries(Object.entries(TYPE_MOD).map(([elem, { passive }]) => [elem, passive])) as Record<ElementKey, string>;
}
