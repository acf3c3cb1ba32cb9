/** Builds the floors of the campaign: which variant a seed stands for, who lives there, and what lies upon it. */
import { hashStr, type RNG, stream } from "../../core/random";
import type { EnemyDef } from "../../data/enemy-def";
import { SECRET_BOSS } from "../../data/floor-creatures";
import { G, set } from "../../namespace";
import { type ChapterPlace, chapterAt, chapterEff, isAltSeed } from "./chapter-road";
import type { Chapter, Variant } from "./chapters";
import { CURSE_KEYS, CURSES } from "./curses";
import type { CurseKey, FloorDef, LightSpec } from "./floor";
import { FLOORS, type FloorKind, floorKind } from "./kinds";
import { zonePal } from "./palette";
import { armoredBoss, type EnemyWeights, everyEnemy, finalBoss, known, megaFinalBoss } from "./pools";

/**
 * Rolled only once drawCurse has ruled out the first floor, calls without a seed and chapters with
 * noCurse.
 */
const CURSE_P = 0.22;

/**
 * Finished floors by floor and seed. Callers asking for the same pair share one object, so a
 * change made to it shows for all of them.
 */
const built = new Map<string, FloorDef>();

/**
 * Gives null past the last chapter floor, from index 16 on. The index is truncated before it
 * enters the key, so 4 and 4.6 share one floor, while a missing seed is kept apart from seed 0.
 */
export function chapterDef(index: number, seed?: number): FloorDef | null {
  const floor = Math.trunc(index);
  const place = chapterAt(floor);
  if (place.post) return null;
  const key = `${floor}|${seed ?? "-"}`;
  let def = built.get(key);
  if (!def) built.set(key, (def = buildFloor(floor, place, seed)));
  return def;
}

function buildFloor(index: number, place: ChapterPlace, seed?: number): FloorDef {
  const { ch, cf, n, last } = place;
  const variant = chooseVariant(ch, index, seed);
  const alt = variant === ch.alt;
  const base = floorKind(variant.base);
  // The alternative floor counts one step harder, which can tip it into the next depth: index 4
  // has eff 4 and depth 0, its alternative eff 5 and depth 1.
  const eff = chapterEff(index) + (alt ? 1 : 0);
  const depth = Math.floor(eff / 5);
  const curse = drawCurse(place, index, seed);
  const light = { ...base.light, ...variant.light };
  // One more room per floor of the chapter: 9, 10, 11 in the first. The labyrinth stretches 9 to
  // round(15.3) = 15.
  const rooms = ch.rooms + cf - 1;
  // The base kind is spread first, so the fields below win over it.
  const def: FloorDef = {
    ...base,
    id: `${base.id}-c${index}`,
    name: variant.name,
    chapter: ch.no,
    chTitle: ch.title ?? null,
    chFloor: cf,
    chFloors: n,
    chLast: last,
    eff,
    struct: 2,
    curse,
    alt,
    rooms: curse === "laberinto" ? Math.min(26, Math.round(1.7 * rooms)) : Math.min(18, rooms),
    enemies: gatherEnemies(ch, variant, base, stream("cap", index, variant.id, seed ?? 0)),
    bosses: bossPool(ch, variant, base),
    ...guardian(ch, variant, last, seed),
    megaTypes: variant.megaTypes ?? null,
    pal: variant.pal ? { ...base.pal, ...zonePal(variant.pal) } : base.pal,
    deco: { ...base.deco, ...variant.deco },
    light: curse === "niebla" ? foggy(light) : light,
    heavy: Boolean(ch.heavy),
    noShop: Boolean(ch.noShop),
    abyss: ch.no >= 2,
    loop: depth,
    packMin: base.packMin + depth,
    packMax: Math.min(9, base.packMax + depth),
    speedMult: Math.min(1.5, 1 + 0.08 * depth),
  };
  // The zone's rule without its guardian, trophy and label.
  if (alt && variant.rule) set(def, { zone: `alt-${variant.id}`, zoneRule: variant.rule, zoneFloor: 0, cycle: 0 });
  return def;
}

/**
 * The alternative comes first, then the routes, then the hashed pick: seed 10 leaves 3 by seven
 * and takes alt where the chapter has one. In a chapter with routes, odd seeds go to light, while
 * even or missing ones go to dark.
 */
function chooseVariant(ch: Chapter, index: number, seed?: number): Variant {
  if (ch.alt && seed !== undefined && isAltSeed(seed)) return ch.alt;
  if (ch.routes) return seed !== undefined && seed % 2 ? ch.routes.light : ch.routes.dark;
  const variants = ch.v ?? [];
  return variants[seed === undefined ? 0 : hashStr(`variante|${seed}|${index}`) % variants.length];
}

const ofAnotherMode = (key: string, def: EnemyDef): boolean =>
  Boolean(def.liga || def.plateado || def.boss) || key.startsWith("lg_") || key.startsWith("mp_");

/**
 * Weights build up in order: base kind, the variant's add, kin by element, then strangers. All
 * rolls come from one seeded stream, so moving a roll changes the enemies that a seed gives.
 */
function gatherEnemies(ch: Chapter, variant: Variant, base: FloorKind, rng: RNG): EnemyWeights {
  const { ENEMIES } = G;
  const enemies: EnemyWeights = { ...base.enemies };
  for (const [key, weight] of Object.entries(variant.add ?? {})) {
    if (weight > 0 && key in ENEMIES) enemies[key] = (enemies[key] ?? 0) + weight;
  }

  const { types } = variant;
  if (types) {
    const count = rng.int(3, 5);
    const kin = Object.keys(ENEMIES).filter(
      (key) => types[ENEMIES[key].elem] && !(key in enemies) && !ofAnotherMode(key, ENEMIES[key]),
    );
    for (const key of rng.shuffle(kin).slice(0, count)) {
      // An element weight of 3 gives 2 plus the roll; a weight of 1 gives 0 plus the roll, lifted
      // to at least 1. The cap is 3.
      enemies[key] = Math.max(1, Math.min(3, (types[ENEMIES[key].elem] ?? 1) - 1 + rng.int(0, 1)));
    }
  }

  if (variant.mix) {
    // Keys already gathered are not filtered out here, so a drawn one has its weight replaced.
    const all = rng.shuffle(everyEnemy().filter((key) => key in ENEMIES));
    for (const key of all.slice(0, rng.int(16, 22))) enemies[key] = rng.int(1, 3);
  } else if (ch.no >= 3) {
    const kinds = FLOORS.slice(0, ch.no + 1);
    const others = rng.shuffle(everyEnemy(kinds).filter((key) => key in ENEMIES && !(key in enemies)));
    // Two more strangers per chapter after the third: chapter 5 adds 4 to the roll.
    const count = rng.int(3, 5) + 2 * (ch.no - 3);
    for (const key of others.slice(0, count)) enemies[key] = rng.int(1, 2);
  }
  return enemies;
}

function bossPool(ch: Chapter, variant: Variant, base: FloorKind): string[] {
  // The set keeps the secret boss from counting twice if the abyss list already holds it.
  const deep = [...new Set([...(base.abyssBosses ?? []), SECRET_BOSS])];
  const pool = known(ch.no === 4 ? deep : (variant.bosses ?? base.bosses));
  return pool.length ? pool : base.bosses;
}

type Guardian = Pick<FloorDef, "fixedBoss" | "mega" | "bossHpK">;

/** The boss that waits on a chapter's last floor. */
function guardian(ch: Chapter, variant: Variant, last: boolean, seed = 0): Guardian {
  const bossHpK = ch.no === 1 ? 1.75 : 1;
  if (!last) return { fixedBoss: null, mega: false, bossHpK };
  if (ch.no === 2) return { fixedBoss: "mega", mega: true, bossHpK };
  if (ch.no === 3) return { fixedBoss: megaFinalBoss() ?? finalBoss(), mega: true, bossHpK };
  if (ch.no === 4) return { fixedBoss: armoredBoss(), mega: true, bossHpK: 0.6 };
  const finals = known(variant.final ?? []);
  // Without finals the remainder by zero is NaN, the lookup finds nothing and fixedBoss ends as
  // null.
  return { fixedBoss: finals[hashStr(`final|${seed}`) % finals.length] ?? null, mega: false, bossHpK };
}

function drawCurse({ ch, cf, n }: ChapterPlace, index: number, seed?: number): CurseKey | null {
  // These exits come before the stream is made, so they cost no roll.
  if (ch.noCurse || seed === undefined || index === 0) return null;
  const rng = stream("maldicion", seed, index);
  // A labyrinth swallows the next floor, so the chapter must have floors left.
  const keys = CURSE_KEYS.filter((key) => key !== "laberinto" || (cf === 1 && n >= 3));
  return rng.chance(CURSE_P) ? rng.pick(keys) : null;
}

/**
 * Without values of its own a light goes to ambient 0.64 and player 163. An ambient of 0.62 would
 * reach 0.96 and stops at 0.9.
 */
const foggy = (light: LightSpec): LightSpec => ({
  ...light,
  ambient: Math.min(0.9, (light.ambient ?? 0.3) + 0.34),
  player: Math.round(0.68 * (light.player ?? 240)),
});

const MEMBERS = { CURSES, CURSE_P, chapterDef };

type Members = typeof MEMBERS;

declare module "../../namespace" {
  interface Namespace extends Members {}
}

/**
 * Needs G.I18n in place. The Spanish texts themselves are the keys of both translations.
 */
export function setupChapterFloors(): void {
  Object.assign(G, MEMBERS);
  for (const { name, en, fr, desc, descEn, descFr } of Object.values(CURSES)) {
    G.I18n.add({ [name]: en, [desc]: descEn }, "en");
    G.I18n.add({ [name]: fr, [desc]: descFr }, "fr");
  }
}
