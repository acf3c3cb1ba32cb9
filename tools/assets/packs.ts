/**
 * Which files travel in which pack. Packs are put together from finished files when somebody asks for one: that costs next
 * to nothing, so none is kept.
 */
import { packHolding, writePack } from "../../src/core/packs/files";
import { OLD_SHOTS } from "../../src/core/sound/sounds";
import { setupDex } from "../../src/data/dex";
import { baseActives, baseItems } from "../../src/data/items/base";
import { familyActives, familyItems } from "../../src/data/items/families";

export type Packs = Map<string, string[]>;

/**
 * Nobody should fetch two thousand pictures to see one collector's item, or the shots of all elements to hear his own:
 * what the page doesn't want early comes loose.
 */
function isWanted(): (path: string) => boolean {
  setupDex(); // some items name creatures
  const items = [...baseItems(), ...baseActives(), ...familyItems(), ...familyActives()];
  const pictures = new Set(["nugget", ...items.map(({ icon }) => icon.sprite)]);
  const spare = new Set(Object.values(OLD_SHOTS).flat());
  return (path) => {
    const [, folder, name] = /^(items|items-px|sfx|sfx-shot)\/(.+)\.\w+$/.exec(path) ?? [];
    if (folder?.startsWith("sfx")) return folder === "sfx" && !spare.has(name);
    return !folder || pictures.has(name);
  };
}

/** The files of every pack, by the pack's path. */
export function packsOf(paths: readonly string[]): Packs {
  const packs: Packs = new Map();
  for (const path of paths.filter(isWanted())) {
    const pack = packHolding(path);
    if (!pack) continue;
    const files = packs.get(pack);
    if (files) files.push(path);
    else packs.set(pack, [path]);
  }
  return packs;
}

export async function makePack(
  files: readonly string[],
  get: (path: string) => Promise<Uint8Array | null>,
): Promise<Uint8Array> {
  const made = files.map(async (path): Promise<[string, Uint8Array]> => {
    const bytes = await get(path);
    if (!bytes) throw new Error(`Nobody makes ${path}`);
    return [path, bytes];
  });
  const type = files[0].endsWith(".png") ? undefined : "audio/ogg";
  return writePack(await Promise.all(made), type);
}
