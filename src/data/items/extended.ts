/**
 * The collector's list: a small item for nearly every picture that no other item wears. Most of them leave the draws
 * again, but zone guardians hand some out, saves and peers name them, and a patch can bring any of them back.
 */
import { hashStr } from "../../core/random";
import type { ElementKey } from "../creature";
import type { ItemDef } from "../item-def";
import type { ItemFlag } from "../item-names";
import { type Picture, pictures } from "../item-pictures";
import { stoneOf } from "./mega-stones";
import { describe } from "./phrases";

/** What a collector's item does; its description says just that. */
export type SmallEffect = Pick<ItemDef, "stats" | "mods" | "heal" | "coins" | "soul" | "keys" | "tier"> & { flag?: ItemFlag };

/** For the first folders, effect by effect, the pictures that have it. The others there have no item. */
const CHOSEN: Record<string, [effect: SmallEffect, pictures: string][]> = {
  burrnut: [[{ stats: { luck: 1 }, coins: 3 }, "black blue green pink red white yellow"]],
  "av-candy": [
    [{ stats: { hp: 2 }, heal: 2 }, "health"],
    [{ stats: { luck: 2 } }, "health-l"],
    [{ coins: 8 }, "health-xl"],
    [{ stats: { dmg: 0.3 }, mods: { knock: 1 } }, "mighty"],
    [{ stats: { dmg: 0.4, luck: 1 } }, "mighty-l mighty-xl"],
    [{ stats: { dmg: 0.3, speed: 0.2 } }, "nimble"],
    [{ stats: { rate: -2 } }, "nimble-l"],
    [{ stats: { range: 60 }, mods: { bounce: 1 } }, "nimble-xl"],
    [{ mods: { crit: 1 } }, "plucky"],
    [{ mods: { slow: 1 } }, "plucky-l"],
    [{ keys: 2 }, "plucky-xl"],
    [{ stats: { dmg: 0.2, range: 50, shotSpeed: 2 } }, "smart smart-l"],
    [{ mods: { poison: 1 } }, "smart-xl"],
    [{ mods: { freeze: 1 } }, "sturdy sturdy-l sturdy-xl"],
  ],
  ball: [
    [{ stats: { luck: 1 }, coins: 5 }, `abanico ambar ariete arrullo augur candela carillon cerrojo chispa hucha mecha mimo panal
      penumbra prisma amatista cobalto coral granate marea musgo nacar nube rocio`],
    [{ stats: { luck: 2 }, coins: 5 }, "corona tinta"],
  ],
  "battle-item": [
    [{ soul: 2 }, "calm-x faith-x"],
    [{ mods: { homing: 1 } }, "sight-x"],
    [{ stats: { dmg: 0.5, shotSpeed: 1 } }, "force-x"],
  ],
  berry: [
    [{ soul: 2 }, "abuma aldina bagoa belasa boluca cadila cebrina dalima embira fresira garmia"],
    [{ soul: 4 }, "solina"],
    [{ stats: { luck: 1 }, heal: 2 }, "amuri arpela birena camora derola falena guinola iscara jurima lamira"],
    [{ stats: { speed: 0.2 }, heal: 2 }, "brunal cirola galupa jabela lisona macora"],
    [{ stats: { hp: 2 }, heal: 2 }, "dulquena kalona melusa"],
    [{ stats: { hp: 2 }, heal: 4, tier: 2 }, "hojalda lurena nabuca ocarla"],
    [{ stats: { dmg: 0.2, hp: 2 }, heal: 1 }, "morbela olvera pabila"],
    [{ stats: { hp: 2, speed: -0.2 }, heal: 2 }, "mirlana pomera"],
    [{ stats: { dmg: 0.6, rate: 1 } }, "naranel"],
    [{ stats: { rate: -3, range: -40 } }, "nisola"],
    [{ stats: { speed: 0.6, dmg: -0.2 } }, "perinda"],
    ...resistance(["normal", "fire", "water", "grass", "fighting", "poison", "ground", "flying", "psychic", "rock", "ghost", "dragon", "dark", "steel"],
      "picuma quintela ralba rebola risuma rosmina sabena sarmela silbera tabora tamira telupa tirsola trebina"),
    ...resistance(["electric", "bug", "ice", "fairy"], "ulmera valuma verdola xalina"),
    [{ soul: 2 }, "umbrosa vinora"],
    [{ stats: { luck: 1 }, heal: 2 }, "yarema zarcela zumaya"],
  ],
};

function resistance(elements: ElementKey[], pictures: string): [SmallEffect, string][] {
  const names = pictures.split(" ");
  return elements.map((element, i) => [{ flag: `res_${element}`, stats: { hp: 1 }, tier: 2 }, names[i]]);
}

/** What the pictures of the other folders do: a picture's name chooses, so that a new one changes no other. */
const DEALT: SmallEffect[] = [
  { stats: { dmg: 0.3 } }, { stats: { luck: 1 }, coins: 3 }, { stats: { speed: 0.2 } }, { heal: 4 }, { stats: { rate: -1 } },
  { stats: { range: 60 } }, { stats: { dmg: 0.2, luck: 1 } }, { coins: 8 }, { stats: { hp: 2 }, heal: 2 }, { keys: 2 },
  { stats: { shotSpeed: 1, range: 40 } }, { soul: 2 }, { stats: { dmg: 0.4, speed: -0.1 } }, { stats: { luck: 2 } },
  { mods: { knock: 1 } }, { stats: { rate: -2, dmg: -0.2 } }, { stats: { speed: 0.3 }, coins: 3 }, { mods: { bounce: 1 } },
  { stats: { dmg: 0.5, rate: 1 } }, { heal: 2, coins: 5 }, { stats: { range: 80 }, heal: 1 }, { mods: { slow: 1 } }, { stats: { hp: 1 }, soul: 2 },
];

/** Folders of which every picture has an item, whoever else wears it: guardians hand out one an element. */
const FLAG_OF_FOLDER: Record<string, "boost" | "alt"> = { gem: "boost", plate: "alt", memory: "alt" };

const WITHOUT_ITEMS = new Set(["", "tsc", "tsm", "etc"]);
/** "--held", "-old": another look of a thing that has its item. */
const SECOND_LOOK = /--(?!bag$)|-old$/;

function effectOf(picture: Picture, worn: ReadonlySet<string>): SmallEffect | null {
  const { folder, name, path } = picture;
  const chosen = CHOSEN[folder];
  if (chosen) return chosen.find(([, pictures]) => pictures.split(/\s+/).includes(name))?.[0] ?? null;
  const flag = FLAG_OF_FOLDER[folder];
  if (flag) return { flag: `${flag}_${name as ElementKey}` }; // these folders name their pictures after the elements
  if (folder === "mega-stone") return {};
  if (WITHOUT_ITEMS.has(folder) || SECOND_LOOK.test(name) || worn.has(path)) return null;
  return DEALT[hashStr(path) % DEALT.length];
}

/** Ids are saved and sent: a picture that gets a new English name keeps its old id here. */
const KEPT_IDS: Record<string, string> = {
  "fossil/armor": "x_armor_fossil",
  "hold-item/drummer-glove": "x_drummer_glove", "hold-item/gardener-claw": "x_gardener_claw", "hold-item/hunter-bow": "x_hunter_bow",
  "hold-item/knight-plume": "x_knight_plume", "hold-item/sailor-knot": "x_sailor_knot", "hold-item/night-cap": "x_night_cap",
  "key-item/baker-apron": "x_baker_apron", "key-item/captain-log": "x_captain_log", "key-item/conductor-whistle": "x_conductor_whistle",
  "key-item/cook-hat": "x_cook_hat", "key-item/diver-goggles": "x_diver_goggles", "key-item/doctor-note": "x_doctor_note",
  "key-item/duel-glove": "x_duel_glove", "key-item/fisher-net": "x_fisher_net", "key-item/fog-horn": "x_fog_horn",
  "key-item/lumber-axe": "x_lumber_axe", "key-item/skating-boots": "x_skating_boots", "key-item/surveyor-scope": "x_surveyor_scope",
  "medicine/goat-milk": "x_goat_milk", "medicine/sleep-tablets": "x_sleep_tablets", "other-item/bird-nest": "x_bird_nest",
  "evo-item/hero-scroll": "x_hero_scroll", "evo-item/shaman-staff": "x_shaman_staff",
};

/** Battle boosters and mega stones are known by their file's name alone, everything else by its English name. */
function idOf({ folder, name, en, path }: Picture): string {
  if (path in KEPT_IDS) return KEPT_IDS[path];
  const words = folder === "battle-item" || folder === "mega-stone" ? name : en;
  const plain = words.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();
  return `x_${plain.replace(/[^a-z\d]+/g, "_")}`;
}

export function extendedItems(wornBy: ItemDef[]): ItemDef[] {
  const worn = new Set(wornBy.map(({ icon }) => icon.sprite ?? ""));
  const items: ItemDef[] = [];
  for (const picture of pictures()) {
    const effect = effectOf(picture, worn);
    if (!effect) continue;
    const item: ItemDef = {
      id: idOf(picture), name: picture.es, desc: describe(effect), pools: ["treasure", "shop"], w: 1, tier: 1,
      icon: { shape: "charm", color: "#c8b0ff", sprite: picture.path }, fam: picture.folder, lazy: true,
      ...structuredClone(effect),
    };
    items.push(picture.folder === "mega-stone" ? stoneOf(item) : item);
  }
  return items;
}
