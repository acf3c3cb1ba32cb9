/** Of several items that do the same, one stays in the draws. The others can still be held and looked up. */
import { set } from "../../namespace";
import type { ItemDef } from "../item-def";
import { ELEMENT_WORDS } from "./element-words";

const PREFERRED = new Set(["maspv", "ataquex", "mt_doble", "banda", "panuelo", "derav_odez", "polvo_brillo"]);

const isExtended = ({ id }: ItemDef): boolean => id.startsWith("x_");
const inPools = ({ pools }: ItemDef): boolean => pools.length > 0;

/** Flags that differ only in their element or creature count as one. */
function stemOf(flag: string): string {
  if (/^mega_\d+$/.test(flag)) return "mega_*";
  const cut = flag.lastIndexOf("_");
  return cut >= 0 && Object.hasOwn(ELEMENT_WORDS, flag.slice(cut + 1)) ? `${flag.slice(0, cut)}_*` : flag;
}

/** What an item does, as a text. Plain stat items are the same only with the same values, others with the same signs. */
function signatureOf(item: ItemDef): string {
  const { stats, mods = {}, flag, familiar, stone, evolve, heal } = item;
  const plain = Boolean(stats && !flag && !item.mods && !familiar && !stone && !evolve);
  const values = Object.entries(stats ?? {}).sort(([a], [b]) => (a < b ? -1 : 1));
  return [
    ...values.map(([name, value]) => name + (plain ? Math.round(value * 100) / 100 : value > 0 ? "+" : "-")),
    plain && heal && `heal${heal}`,
    ...Object.keys(mods).sort().map((name) => `m:${name}`),
    flag && `f:${stemOf(flag)}`,
    ...(["heal", "coins", "soul", "bombs", "keys", "evolve"] as const).filter((field) => item[field]),
    familiar && `familiar:${familiar}`,
    stone && `stone:${stone}`,
  ].filter(Boolean).join(" ");
}

const survivorOf = (group: ItemDef[]): ItemDef =>
  group.find(({ id }) => PREFERRED.has(id)) ??
  group.find((item) => item.plus && !item.old && !isExtended(item)) ??
  group.find((item) => !isExtended(item)) ??
  group[0];

/** How many items left the draws. Each pass sees what the one before left. */
export function pruneDuplicates(items: ItemDef[], actives: ItemDef[]): number {
  let pruned = 0;
  const prune = (item: ItemDef, of: string): void => {
    set(item, { dupOf: of, pools: [] });
    pruned++;
  };

  const known = new Map<string, string>();
  for (const item of [...items, ...actives]) {
    if (isExtended(item) || !inPools(item)) continue;
    known.set(`n:${item.name.toLowerCase()}`, item.id);
    if (item.icon.sprite) known.set(`s:${item.icon.sprite}`, item.id);
  }
  for (const item of items) {
    if (!isExtended(item) || !inPools(item)) continue;
    const twin = known.get(`n:${item.name.toLowerCase()}`) ?? known.get(`s:${item.icon.sprite}`);
    if (twin) prune(item, twin);
  }

  const pruneSame = (keyOf: (item: ItemDef) => string): void => {
    const groups = new Map<string, ItemDef[]>();
    for (const item of items) {
      const key = inPools(item) && !item.typeAmp ? keyOf(item) : "";
      if (key) groups.set(key, [...(groups.get(key) ?? []), item]);
    }
    for (const group of groups.values()) {
      const survivor = survivorOf(group);
      for (const item of group) if (item !== survivor) prune(item, survivor.id);
    }
  };
  pruneSame(signatureOf);
  pruneSame(({ flag }) => (flag ? stemOf(flag) : ""));
  return pruned;
}
