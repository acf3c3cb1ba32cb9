/**
 * Partial edits of an item: what may be changed and within which bounds, the difference between two versions, and its
 * application to a live record. A patch may come from a device's store, so nothing in it is taken on trust.
 */
import { G } from "../../namespace";
import type { ItemDef, PoolKey, ShotMods, StatKey } from "../item-def";

type Stat = StatKey | "hp";
type Scalar = "heal" | "coins" | "bombs" | "keys" | "soul" | "dcost" | "charge" | "tier" | "w";
type Range = [min: number, max: number];

/**
 * A field that is absent or null leaves the record as it is; null removes something only inside
 * `stats` and `mods`. Numbers may come as text.
 */
export interface ItemPatch extends Partial<Record<Scalar, number | string | null>> {
  name?: string | null;
  desc?: string | null;
  sprite?: string | null;
  color?: string | null;
  /**
   * Replaces the whole list and is not merged with the old one.
   */
  pools?: string[] | null;
  /** Null takes a value away. */
  stats?: Record<string, number | null> | null;
  mods?: Record<string, number | null> | null;
}

/** The editable copy of an item. */
export interface ItemSnapshot extends Record<Scalar, number> {
  name: string;
  desc: string;
  sprite: string;
  color: string;
  pools: string[];
  stats: Record<string, number>;
  mods: Record<string, number>;
}

export interface ItemEditsModule {
  POOLS: readonly PoolKey[];
  /** Bounds, and the step of the editor's buttons. */
  STATS: Record<Stat, [min: number, max: number, step: number]>;
  MODS: readonly (keyof ShotMods)[];
  SCALARS: Record<Scalar, Range>;
  snapshot(item: ItemDef): ItemSnapshot;
  /** The patch that turns one version into the other. */
  diff(before: Partial<ItemSnapshot>, after: Partial<ItemSnapshot>): ItemPatch;
  /** Changes the record in place. */
  applyPatch<Item extends ItemDef | null | undefined>(item: Item, patch?: ItemPatch | null): Item;
  byId(id: string): ItemDef | null;
}

declare module "../../namespace" {
  interface Namespace {
    ItemEdits: ItemEditsModule;
    ITEM_OVERRIDES: Record<string, ItemPatch>;
  }
}

/** Patches that every page applies when it starts, by item id. */
const ITEM_OVERRIDES: Record<string, ItemPatch> = {};

/**
 * Also the list of what `applyPatch` lets through: other names are dropped from a patch.
 */
const POOLS: readonly PoolKey[] = ["treasure", "boss", "shop", "secret", "devil", "angel"];

/**
 * Stats without an entry here cannot be patched. Only the two bounds are enforced, not the step:
 * `dmg` 20 becomes 8, but 1.234 stays.
 */
const STATS: ItemEditsModule["STATS"] = {
  dmg: [-6, 8, 0.1],
  rate: [-8, 8, 0.5],
  speed: [-1.5, 1.5, 0.05],
  shotSpeed: [-4, 4, 0.1],
  range: [-250, 250, 10],
  luck: [-6, 6, 1],
  hp: [-6, 12, 1],
};

const MODS: readonly (keyof ShotMods)[] = [
  "chain", "burn", "poison", "homing", "pierce", "bounce", "spectral", "knock", "slow", "multishot", "size",
  "crit", "critX", "critStun", "venom", "ember", "grow", "split", "freeze", "metronome", "flinch",
];
/**
 * Modifiers are whole numbers from 0 to this, so a negative one ends at 0, unlike a stat.
 */
const MOST_OF_A_MOD = 12;

const SCALARS: Record<Scalar, Range> = {
  heal: [0, 24], coins: [0, 99], bombs: [0, 99], keys: [0, 99], soul: [0, 24],
  dcost: [0, 3], charge: [1, 30], tier: [1, 4], w: [0, 9],
};
const SCALAR_NAMES = Object.keys(SCALARS) as Scalar[]; // its keys are just that
/**
 * Rounded before the bounds apply. The other scalars keep fractions, such as `heal` 1.5.
 */
const WHOLE = new Set<Scalar>(["w", "tier", "dcost", "charge"]);

/**
 * NaN would pass through unchanged, so callers test with `Number.isFinite` first.
 */
const clamp = (value: number, [min, max]: Range | [number, number, number]): number => Math.min(max, Math.max(min, value));
/** "7" is a number here, as it comes out of an input field. */
const numberIn = (value: unknown): number => (typeof value === "string" || typeof value === "number" ? Number(value) : Number.NaN);

function patchTexts(item: ItemDef, { name, desc, sprite, color }: ItemPatch): void {
  // A blank name is ignored, so an item cannot lose its name, whereas an empty description is
  // accepted.
  if (typeof name === "string" && name.trim()) item.name = name.trim().slice(0, 40);
  if (typeof desc === "string") item.desc = desc.trim().slice(0, 300);
  if (typeof sprite !== "string" && typeof color !== "string") return;
  // The target is a new object, so another holder of the old icon does not see the change.
  item.icon = Object.assign({ shape: "charm", color: "#cccccc" }, item.icon); // a hand-made record may have none
  // Empty text removes the picture; text that breaks the pattern leaves the old one.
  if (sprite === "") delete item.icon.sprite;
  else if (sprite && /^[a-z\d/_-]{1,80}$/.test(sprite)) item.icon.sprite = sprite;
  if (color && /^#[\da-f]{6}$/i.test(color)) item.icon.color = color;
}

function patchScalars(item: ItemDef, patch: ItemPatch): void {
  for (const name of SCALAR_NAMES) {
    if (patch[name] === undefined || patch[name] === null) continue;
    // Blank text counts as 0 and is then raised to the minimum if that is higher.
    const value = numberIn(patch[name]);
    if (Number.isFinite(value)) item[name] = clamp(WHOLE.has(name) ? Math.round(value) : value, SCALARS[name]);
  }
}

/** The map with the patch's entries laid over it; nothing when it ends up empty. */
function patchedMap<Name extends string>(
  old: Partial<Record<Name, number>> | undefined,
  patch: Record<string, number | null>,
  names: readonly Name[],
  bounded: (name: Name, value: number) => number,
): Partial<Record<Name, number>> | undefined {
  // A copy, so the old map stays untouched for whoever else holds it.
  const map: Partial<Record<Name, number>> = { ...old };
  // Goes through the allowed names and not through the patch, so foreign keys such as
  // "constructor" are never copied.
  for (const name of names) {
    if (!Object.hasOwn(patch, name)) continue;
    const value = patch[name] === null ? 0 : numberIn(patch[name]);
    // Tested before rounding: a modifier of 0 is removed, but 0.4 is kept as 0. What is no number
    // matches neither branch, and the old value stays.
    if (value === 0) delete map[name];
    else if (Number.isFinite(value)) map[name] = bounded(name, value);
  }
  // Undefined makes `setOrDelete` remove the key, so no empty map is left on the record.
  return Object.keys(map).length ? map : undefined;
}

/**
 * `typeof` says "object" for null and for arrays too, hence the two further tests.
 */
const isMap = (value: unknown): value is Record<string, number | null> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

function setOrDelete<Key extends "stats" | "mods">(item: ItemDef, key: Key, value: ItemDef[Key]): void {
  if (value) item[key] = value;
  else delete item[key];
}

function patchMaps(item: ItemDef, { stats, mods }: ItemPatch): void {
  if (isMap(stats)) {
    const names = Object.keys(STATS) as Stat[]; // its keys are just that
    setOrDelete(item, "stats", patchedMap(item.stats, stats, names, (name, value) => clamp(value, STATS[name])));
  }
  if (isMap(mods)) {
    setOrDelete(item, "mods", patchedMap(item.mods, mods, MODS, (_, value) => clamp(Math.round(value), [0, MOST_OF_A_MOD])));
  }
  if (isMap(stats) || isMap(mods)) delete item.fxRows; // their numbers no longer hold
}

/**
 * Returns the very object it was given. A missing item or patch is passed over, so the result of a
 * failed lookup can be handed in directly.
 */
function applyPatch<Item extends ItemDef | null | undefined>(item: Item, patch?: ItemPatch | null): Item {
  if (!item || !patch) return item;
  patchTexts(item, patch);
  patchScalars(item, patch);
  if (Array.isArray(patch.pools)) {
    item.pools = patch.pools.filter((pool): pool is PoolKey => POOLS.includes(pool as PoolKey));
    // A valid pool brings a retired item back; an empty list leaves `retired` as it was.
    if (item.pools.length) delete item.retired;
  }
  patchMaps(item, patch);
  // The category depends on numbers and description, which may just have changed. This happens
  // even with an empty patch.
  delete item._cat;
  return item;
}

/**
 * Lists and maps are copied, so editing a snapshot does not touch the live record. Missing numbers
 * read as 0, but `tier` and `w` as 1, the values that `itemOf` assumes for `tier` while its `w`
 * starts at 2.
 */
const snapshot = (item: ItemDef): ItemSnapshot => ({
  name: item.name ?? "", desc: item.desc ?? "", sprite: item.icon?.sprite ?? "", color: item.icon?.color ?? "",
  pools: [...(item.pools ?? [])], stats: { ...item.stats }, mods: { ...item.mods },
  heal: item.heal ?? 0, coins: item.coins ?? 0, bombs: item.bombs ?? 0, keys: item.keys ?? 0, soul: item.soul ?? 0,
  dcost: item.dcost ?? 0, charge: item.charge ?? 0, tier: item.tier ?? 1, w: item.w ?? 1,
});

/** A value that is gone becomes null, and so does a modifier set to 0. */
function mapDiff(before: Record<string, number> = {}, after: Record<string, number> = {}, zeroIsGone: boolean): ItemPatch["stats"] {
  // Looks at own keys only; a plain lookup of "constructor" would find the inherited function.
  const own = (map: Record<string, number>, name: string) => (Object.hasOwn(map, name) ? map[name] : undefined);
  const changes: Record<string, number | null> = {};
  // Names from both sides, or values that were removed would go unnoticed.
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    const old = own(before, name);
    const now = own(after, name);
    if (old === now || (old === undefined && !now)) continue;
    // With `zeroIsGone`, `burn` going from 1 to 0 gives null; without it, `luck` going from 1 to 0
    // gives 0. `patchedMap` deletes the entry in both cases.
    changes[name] = now === undefined || (zeroIsGone && now === 0) ? null : now;
  }
  return Object.keys(changes).length ? changes : null;
}

/**
 * Holds just what differs, so equal versions give an empty patch. Pools are the exception in form:
 * one change there puts the whole new list in.
 */
function diff(before: Partial<ItemSnapshot>, after: Partial<ItemSnapshot>): ItemPatch {
  const patch: ItemPatch = {};
  for (const name of ["name", "desc", "sprite", "color"] as const) {
    if ((before[name] ?? "") !== (after[name] ?? "")) patch[name] = after[name] ?? "";
  }
  for (const name of SCALAR_NAMES) {
    // Compared as numbers, so "7" from an input field equals 7, and a missing value equals 0.
    const value = Number(after[name] ?? 0);
    if (Number(before[name] ?? 0) !== value) patch[name] = value;
  }
  // Order does not count, but duplicates do. `sort` works in place, hence the copy.
  const sorted = ({ pools = [] }: Partial<ItemSnapshot>): string => [...pools].sort().join();
  if (sorted(before) !== sorted(after)) patch.pools = [...(after.pools ?? [])];
  const stats = mapDiff(before.stats, after.stats, false);
  const mods = mapDiff(before.mods, after.mods, true);
  return { ...patch, ...(stats && { stats }), ...(mods && { mods }) };
}

/**
 * `G.itemById` must be set and its items made before this runs: the function is stored as `byId`
 * at this moment, and the overrides are applied to the live records right away. An id that finds
 * no item is skipped by `applyPatch`.
 */
export function setupItemEdits(): void {
  G.ItemEdits = { POOLS, STATS, MODS, SCALARS, snapshot, diff, applyPatch, byId: G.itemById };
  G.ITEM_OVERRIDES = ITEM_OVERRIDES;
  for (const [id, patch] of Object.entries(ITEM_OVERRIDES)) applyPatch(G.itemById(id), patch);
}
