/** The endless road past the campaign: which zone an index lies in, who lives there, and the floor made of it. */
import { hashStr, type RNG, stream } from "../../core/random";
import { SECRET_BOSS } from "../../data/floor-creatures";
import { G } from "../../namespace";
import { infLevel } from "../floors/difficulty";
import type { FloorDef } from "../floors/floor";
import { floorKind } from "../floors/kinds";
import { zonePal } from "../floors/palette";
import { type EnemyWeights, everyBoss, known } from "../floors/pools";
import { ZONES, type Zone } from "./zones";

/** The index at which the zones begin, and how many floors each one has. */
export const FIRST_ZONE_FLOOR = 30;
const ZONE_FLOORS = 10;

/**
 * Looked up by the cycle counted from 1. The first two places are blank because the first cycle
 * shows no numeral.
 */
const NUMERALS = ["", "", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

/**
 * Index 137 lies 107 floors past the start: z = 10, no = 11, cycle = 1 and floor = 8. The zone is
 * the third in that cycle's order, and its name ends in "II".
 */
export interface ZonePlace {
  /** Ordinal over the whole endless road, from 0; `no` counts from 1. */
  z: number;
  no: number;
  cycle: number;
  zone: Zone;
  /** From 1 to 10; the last is the guardian's. */
  floor: number;
  name: string;
  nameEn: string;
  nameFr: string;
}

export interface ZoneKit {
  enemies: EnemyWeights;
  bosses: string[];
  megas: string[];
}

/**
 * Filled on demand and kept, so that each index of a cycle reads the same order.
 */
const cycleOrders: number[][] = [];

/** The first cycle follows the table; later ones are shuffled, and the Void always comes last. */
function cycleOrder(cycle: number): number[] {
  // The Void is left out of the shuffle by its place at the end of the table, not by its id.
  const last = ZONES.length - 1;
  const others = ZONES.map((_, i) => i).slice(0, last);
  cycleOrders[cycle] ??= [...(cycle ? stream("zonas", cycle).shuffle(others) : others), last];
  return cycleOrders[cycle];
}

export function zoneOf(index: number): ZonePlace | null {
  if (index < FIRST_ZONE_FLOOR) return null;
  const z = Math.floor((index - FIRST_ZONE_FLOOR) / ZONE_FLOORS);
  const cycle = Math.floor(z / ZONES.length);
  const zone = ZONES[cycleOrder(cycle)[z % ZONES.length]];
  // From the tenth cycle on the numeral stays at X, the last in the table.
  const numeral = cycle ? ` ${NUMERALS[Math.min(10, cycle + 1)]}` : "";
  return {
    z,
    no: z + 1,
    cycle,
    zone,
    floor: ((index - FIRST_ZONE_FLOOR) % ZONE_FLOORS) + 1,
    name: zone.name + numeral,
    nameEn: zone.en + numeral,
    nameFr: zone.fr + numeral,
  };
}

function zoneKit(zone: Zone, rng: RNG): ZoneKit {
  const { types, finale } = zone;
  const candidates = Object.keys(G.ENEMIES).filter((key) => !G.ENEMIES[key].plateado && !G.ENEMIES[key].boss);
  const enemies: EnemyWeights = {};
  for (const key of candidates) {
    // Without types, or for an element that is not listed, there is no weight and the enemy stays
    // among the strangers.
    const weight = types?.[G.ENEMIES[key].elem];
    // Half the weight, rounded, plus a roll. A 3 and a 4 both start from 2, because 1.5 rounds up,
    // and a 2 starts from 1.
    if (weight) enemies[key] = Math.max(1, Math.min(4, Math.round(weight / 2) + rng.int(0, 1)));
  }
  // All rolls come from one stream, so an added or moved roll changes everything drawn after it.
  const strangers = rng.shuffle(candidates.filter((key) => !(key in enemies)));
  // A themed zone gets a few strangers for variety. One without types has chosen nobody so far,
  // and its whole list must come from here.
  const count = types ? rng.int(3, 4) : rng.int(14, 18);
  for (const key of strangers.slice(0, count)) enemies[key] = rng.int(1, 2);

  const league = Object.keys(G.BOSSES).filter((key) => key.startsWith("lg_"));
  // The lists may overlap, and the set keeps a boss from counting twice.
  const pool = known([...new Set([...everyBoss(), SECRET_BOSS, ...league])]);
  const themed = types ? pool.filter((key) => types[G.BOSSES[key].elem]) : pool;
  const guardians = finale ? G.MEGA_BOSSES.filter((key) => finale.includes(G.BOSSES[key].elem)) : [];
  // Fewer than three themed bosses would repeat too soon, so the whole pool is used then. If no
  // guardian fits, all mega bosses stand in, as a copy that can be changed without harm to the
  // shared list.
  return {
    enemies,
    bosses: themed.length < 3 ? pool : themed,
    megas: guardians.length ? guardians : G.MEGA_BOSSES.slice(),
  };
}

export function zoneFloor(index: number): FloorDef {
  const place = zoneOf(index)!; // only asked for indices of the zones
  const { zone, cycle, name } = place;
  const base = floorKind(zone.base);
  // Counted from the start of the game, not of the zones: index 30 already has loop 6, which adds
  // 12 rooms before the limit of 18.
  const loop = Math.floor(index / 5);
  const level = infLevel(index);
  const later = Math.min(2, cycle);
  const kit = zoneKit(zone, stream("zona", index));
  // Falls on the zone's tenth floor, index 39 for the first, only because the zones begin at a
  // multiple of ten.
  const guarded = (index + 1) % 10 === 0;
  // Chosen by the index alone, so it does not depend on the rolls for the kit.
  const guardian = kit.megas[hashStr(`mega|${index}`) % kit.megas.length];
  // setupZones registers numerals only as far as VI; adding the name here covers the later cycles
  // as well.
  G.I18n.add({ [name]: place.nameEn }, "en");
  G.I18n.add({ [name]: place.nameFr }, "fr");
  // The base comes first, so each key below it wins. The nested palette, decoration and light are
  // merged one by one, or the zone's would drop the base's remaining keys.
  return {
    ...base,
    id: `${base.id}-${index}`,
    name,
    abyss: true,
    inf: true,
    loop,
    rooms: Math.min(18, base.rooms + 2 * loop),
    enemies: kit.enemies,
    bosses: guarded && guardian ? [guardian] : kit.bosses,
    zoneMegas: kit.megas,
    pal: { ...base.pal, ...zonePal(zone.pal) },
    deco: { ...base.deco, ...zone.deco },
    light: { ...base.light, ...zone.light },
    mega: guarded,
    zone: zone.id,
    zoneNo: place.no,
    zoneFloor: place.floor,
    zoneName: name,
    zoneBlurb: zone.blurb,
    zoneRule: zone.rule,
    zoneCol: zone.col,
    cycle,
    hpK: zone.hpK ?? 1,
    bossHpK: zone.bossHpK ?? 1,
    packMin: base.packMin + Math.min(3 + level, 6) + later,
    packMax: Math.min(10, base.packMax + 3 + level + later),
    speedMult: Math.min(1.8 + 0.1 * later, 1.4 + 0.08 * (level - 1) + 0.06 * cycle),
  };
}

const MEMBERS = { ZONES, zonePal, zoneOf, zoneKit };

type Members = typeof MEMBERS;

declare module "../../namespace" {
  interface Namespace extends Members {}
}

/**
 * Has to run after G.I18n exists and before anything reads these members from G.
 */
export function setupZones(): void {
  Object.assign(G, MEMBERS);
  for (const { name, en, fr, blurb, blurbEn, blurbFr } of ZONES) {
    const english = { [name]: en, [blurb]: blurbEn };
    const french = { [name]: fr, [blurb]: blurbFr };
    // From II to VI, since the slice skips the two blanks and stops before VII.
    for (const numeral of NUMERALS.slice(2, 7)) {
      english[`${name} ${numeral}`] = `${en} ${numeral}`;
      french[`${name} ${numeral}`] = `${fr} ${numeral}`;
    }
    G.I18n.add(english, "en");
    G.I18n.add(french, "fr");
  }
}
