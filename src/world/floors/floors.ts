/**
 * The one door to what a floor is. Records are built once and shared for the page's life; nobody but the zone rules
 * writes on them. Other modes put a wrapper in front of `floorDefFor`, so it is always called through the namespace.
 */
import { hashStr, stream } from "../../core/random";
import { SECRET_BOSS } from "../../data/floor-creatures";
import type { RunMode } from "../../game/run/fields";
import { G, set } from "../../namespace";
import { FIRST_ZONE_FLOOR, zoneFloor } from "../zones/floors";
import { chapterDef } from "./chapter-floors";
import { chapterPostEff, chapterPostIdx } from "./chapter-road";
import type { FloorDef } from "./floor";
import { FLOORS } from "./kinds";
import { darkened } from "./palette";
import { DEEP_PLACES } from "./place-names";
import { armoredBoss, type EnemyWeights, everyBoss, everyEnemy, finalBoss } from "./pools";

const built = new Map<string, FloorDef>();

function once(key: string, build: () => FloorDef): FloorDef {
  let def = built.get(key);
  if (!def) built.set(key, (def = build()));
  return def;
}

function floorDefFor(index: number, mode: RunMode = "classic", struct = 1, seed?: number): FloorDef {
  if (mode === "classic" && struct >= 2) {
    return chapterDef(index, seed) ?? once(`post|${index}`, () => postFloor(index));
  }
  if (index < FLOORS.length) return FLOORS[index];
  const zoned = mode === "classic" && index >= FIRST_ZONE_FLOOR;
  return once(`${mode}|${index}`, () => (zoned ? zoneFloor(index) : abyssFloor(index)));
}

/** Past the chapters the zones begin again from the first, harder to bear and with another count of difficulty. */
function postFloor(index: number): FloorDef {
  const oldIdx = chapterPostIdx(index);
  const zone = G.floorDefFor(oldIdx, "classic", 1);
  return { ...zone, oldIdx, eff: chapterPostEff(index), struct: 2, post: true, heavy: true };
}

/** The base kinds over again, deeper each time: the road of runs without chapters, and of other modes. */
function abyssFloor(index: number): FloorDef {
  const base = FLOORS[index % FLOORS.length];
  const loop = Math.floor(index / FLOORS.length);
  const mega = (index + 1) % 10 === 0;
  const rng = stream("abismo", index);
  const enemies: EnemyWeights = { ...base.enemies };
  const others = rng.shuffle(everyEnemy());
  for (const key of others.slice(0, rng.int(4, 6))) enemies[key] = (enemies[key] ?? 0) + rng.int(1, 3);
  return {
    ...base,
    id: `${base.id}-${index}`,
    name: `${DEEP_PLACES[base.id].name} ${loop + 1}`,
    abyss: true,
    loop,
    rooms: Math.min(18, base.rooms + 2 * loop),
    enemies,
    bosses: abyssBosses(index, mega),
    pal: darkened(base.pal, Math.min(0.45, 0.12 * loop)),
    light: { ...base.light, ambient: Math.min(0.75, (base.light.ambient ?? 0.4) + 0.08 * loop) },
    mega,
    packMin: base.packMin + loop,
    packMax: Math.min(9, base.packMax + loop),
    speedMult: Math.min(1.5, 1 + 0.08 * loop),
  };
}

function abyssBosses(index: number, mega: boolean): string[] {
  const armored = armoredBoss();
  if (index + 1 === 30 && armored) return [armored];
  if (mega && G.MEGA_BOSSES.length) return [G.MEGA_BOSSES[hashStr(`mega|${index}`) % G.MEGA_BOSSES.length]];
  const final = finalBoss();
  if (index % FLOORS.length === FLOORS.length - 1) return [final, SECRET_BOSS];
  return everyBoss().filter((key) => key !== final);
}

declare module "../../namespace" {
  interface Namespace {
    FLOORS: typeof FLOORS;
    floorDefFor: typeof floorDefFor;
  }
}

export function setupFloorDefs(): void {
  set(G, { FLOORS, floorDefFor });
  for (const { name, en, fr } of Object.values(DEEP_PLACES)) {
    G.I18n.add({ [`${name} {0}`]: `${en} {0}` }, "en");
    G.I18n.add({ [`${name} {0}`]: `${fr} {0}` }, "fr");
  }
}
