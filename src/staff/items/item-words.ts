/** What an item's values are called, and how a change of them reads. */
import { html, type Markup } from "../../account/overlay/html";
import type { ItemPatch, ItemSnapshot } from "../../data/items/patches";
import { G } from "../../namespace";
import { num } from "../formats";
import { icon } from "../icons";
import { nothing } from "../kit";
import { type Words, wordFor } from "../words";

export const POOLS: Words = {
  treasure: "Tesoro",
  boss: "Jefe",
  shop: "Tienda",
  secret: "Secreta",
  devil: "Diablo",
  angel: "Ángel",
};

export const STATS: Words = {
  dmg: "Daño",
  rate: "Cadencia (frames)",
  speed: "Velocidad",
  shotSpeed: "Vel. disparo",
  range: "Alcance",
  luck: "Suerte",
  hp: "Vida (medios corazones)",
};

export const REWARDS: Words = {
  heal: "Cura (medios corazones)",
  coins: "Mirlcoins",
  bombs: "Sparkorbs",
  keys: "Llaves",
  soul: "Corazones de alma (medios)",
  dcost: "Coste en el Diablo",
};

/**
 * Names for the single numbers of an item. The rewards are spread in so that `differences` can
 * look up a reward and, say, `charge` in one table.
 */
const SCALARS: Words = { ...REWARDS, charge: "Carga", tier: "Nivel", w: "Peso" };

export const MODS: Words = {
  chain: "Cadena",
  burn: "Quemar",
  poison: "Veneno",
  homing: "Teledirigido",
  pierce: "Atravesar",
  bounce: "Rebotar",
  spectral: "Espectral",
  knock: "Empuje",
  slow: "Frenar",
  multishot: "Disparos extra",
  size: "Tamaño",
  crit: "Crítico",
  critX: "Crítico potente",
  critStun: "Crítico aturde",
  venom: "Ponzoña",
  ember: "Brasas",
  grow: "Crece",
  split: "Se parte",
  freeze: "Congelar",
  metronome: "Metrónomo",
  flinch: "Amedrentar",
};

const LONGEST = 70;

/**
 * Exactly 70 characters stay whole. A text of 71 is cut to its first 67 and gets the ellipsis, 68
 * in all, so the result never passes the limit.
 */
const shortened = (text: string): string => (text.length > LONGEST ? `${text.slice(0, LONGEST - 3)}…` : text);

const change = (name: string, old: string, now: string): Markup =>
  html`<li><b>${name}</b> <del>${old}</del> ${icon("next", 5)} <ins>${now}</ins></li>`;

const TEXTS = [
  ["name", "Nombre"],
  ["desc", "Descripción"],
  ["sprite", "Sprite"],
  ["color", "Color"],
] as const;

/**
 * An empty list joins to an empty string, which is falsy, and so reads "ninguna".
 */
const poolNames = (pools: readonly string[]): string =>
  pools.map((pool) => wordFor(POOLS, pool)).join(", ") || "ninguna";

/**
 * Goes through the patch and not through the old values, so what the patch leaves alone is not
 * listed. A value that the item lacked counts as 0, and so does a null in the patch: with an old
 * `dmg` of 2, `{ dmg: null }` reads 2 → 0, and a new `luck` of 1 reads 0 → 1.
 */
const mapChanges = (words: Words, old: Record<string, number>, patch: ItemPatch["stats"]): Markup[] =>
  Object.entries(patch ?? {}).map(([name, now]) =>
    change(wordFor(words, name), num(old[name] ?? 0), num(Number(now ?? 0))),
  );

/** Every value that a patch changes, with what it was. */
export function differences(patch: ItemPatch, before: ItemSnapshot): Markup {
  // An empty string is a change too, since it clears the text; it is shown as a dash. Keys that
  // the patch lacks yield an empty array, which `flatMap` drops.
  const texts = TEXTS.flatMap(([key, name]) => {
    const now = patch[key];
    return typeof now === "string" ? change(name, shortened(before[key]) || "—", shortened(now) || "—") : [];
  });
  // The keys come from the game's own table, so anything else in the patch is passed over. Only
  // undefined and null are skipped: a patch to 0 is still listed.
  const scalars = Object.keys(G.ItemEdits.SCALARS).flatMap((key) => {
    const name = key as keyof typeof G.ItemEdits.SCALARS; // one of its keys
    const now = patch[name];
    return now === undefined || now === null ? [] : change(wordFor(SCALARS, key), num(before[name]), num(Number(now)));
  });
  // Pools are compared as whole lists, old against new. An empty array is truthy, so a patch that
  // takes the item out of its pools still gets its line.
  const all = [
    ...texts,
    ...scalars,
    ...(patch.pools ? [change("Listas", poolNames(before.pools), poolNames(patch.pools))] : []),
    ...mapChanges(STATS, before.stats, patch.stats),
    ...mapChanges(MODS, before.mods, patch.mods),
  ];
  return all.length ? html`<ul class="it-changes">${all}</ul>` : nothing("Sin cambios respecto al objeto actual.");
}
