/**
 * A snapshot as a guest takes it in: row by row what may stand in it, and how large it may be. Drawing and play rely on
 * these bounds: a list too short, or a number too large, could keep a page busy for ever.
 */
import type { AffixKey, BossVis, TellEffect, TellKind, TellRow } from "../../../combat/boss/types";
import type { TeamNet } from "../../../combat/team/records";
import type { Hazard } from "../../../combat/things/hazard";
import type { PickupType } from "../../../combat/things/pickup";
import type { Trapdoor } from "../../../combat/things/trapdoor";
import {
  colour,
  fieldsOf,
  keyOf,
  list,
  maybe,
  number,
  oneOf,
  orZero,
  plain,
  type Read,
  record,
  row,
  whole,
  word,
} from "../../../core/reading";
import type { ElementKey, FormKey } from "../../../data/creature";
import type { Transition } from "../../../game/run/room-changes";
import type { WeaponVector } from "../../../items/weapon-state";
import { G } from "../../../namespace";
import type { Side } from "../../../world/floors/plan";
import type * as rows from "./rows";
import { ANIMS, SIDES } from "./rows";

const PLAYERS = 4;
const TEAM = 3;
/** Longer lists are cut: no room holds so much. */
const MOST = { things: 200, tells: 100, tiles: 400, words: 1000 };

/**
 * The upper bound is the largest whole number that a double holds exactly. Beyond it n + 1 can
 * equal n, and two ids that differ could no longer be told apart.
 */
const count = whole(0, Number.MAX_SAFE_INTEGER);
const steps = number(0, 1e9);
const place = number(-4000, 4000);
const speed = number(-100, 100);
const angle = number(-100, 100);
const percent = number(0, 100);
const factor = number(-1000, 1000);
const hearts = number(0, 200);
/**
 * -1 passes as well as the places 0 to 3, so whoever uses it as an index has to allow for that.
 */
const slot = whole(-1, PLAYERS - 1);
const facing = whole(0, 7);
/**
 * The largest value that bitwise operators keep positive: 0x80000000 | 0 is already negative. The
 * highest bit of ENEMY_TIMERS, 32768, lies far below.
 */
const flags = whole(0, 0x7fffffff);
const bit = oneOf([0, 1] as const);

/**
 * The table is named inside a function, so loading this module does not yet touch G.ELEM. The
 * other tables of G are handed over in the same way.
 */
const element = keyOf<ElementKey, ElementKey>(() => G.ELEM, "normal");
const form = keyOf<FormKey, null>(() => G.Sprites.manifest, null);

/** No method of any object has a name with a capital. */
function anim(value: unknown): string {
  // A number is a place in ANIMS: 3 gives "Attack", while 9 finds nothing, becomes an empty text,
  // fails the test below and ends as "Idle". A text such as "constructor" fails it too, for its
  // small first letter.
  const name = typeof value === "number" ? (ANIMS[value] ?? "") : word(value);
  return /^[A-Z][A-Za-z]*$/.test(name) ? name : ANIMS[0];
}

/**
 * Readers stand in the order of the columns of the row's type, here and in all rows below, so a
 * column added to the type needs its reader at the same position. The spread with `as const` only
 * keeps each reader's own type.
 */
const weapon = row<WeaponVector>(
  ...([whole(0, 15), percent, factor, place, whole(0, 0xffff)] as const),
  maybe(list(angle, 16)),
  number(0, 1),
);

/**
 * The animation may arrive as a number or as a name, but leaves here as a name. The weapon may be
 * a plain 0 instead of a row.
 */
const player = row<rows.PlayerRow>(
  ...([place, place, facing, anim, steps, flags] as const),
  ...([steps, steps, count, steps, orZero(weapon)] as const),
);

/** A creature of a team without a form of ours would have no portrait. */
const ownForm: Read<FormKey> = (value) => form(value) ?? G.CHARACTERS[0].dex;

/**
 * TeamNet may be a plain 0, which orZero lets through; the row itself describes the rest of the
 * type, hence the Exclude. The leading number goes up to 2, the last place in a list of three.
 */
const team: Read<TeamNet> = orZero(
  row<Exclude<TeamNet, 0>>(
    whole(0, TEAM - 1),
    list(row(ownForm, element, steps, whole(1, 100), orZero(element)), TEAM),
  ),
);

/**
 * No field is a `maybe`: a player's details come complete or not at all, and a player whose
 * details are not sent has no entry in PD.
 */
const detail = record<rows.PlayerDetail>({
  d: form,
  e: element,
  g: whole(0, 9),
  lv: whole(1, 100),
  xp: steps,
  r: number(1, 100),
  h: hearts,
  m: hearts,
  so: hearts,
  c: count,
  b: count,
  k: count,
  a: orZero(word),
  ch: steps,
  it: list(word, MOST.words),
  st: row(count, count, count, count, count),
  fl: list(word, MOST.words),
  bo: row(factor, factor, factor, factor, factor, factor),
  tm: number(0, 1000),
  hi: orZero(row(word, steps)),
  ms: factor,
  sz: number(-10, 40),
  tq: team,
  xs: number(-10, 10),
});

/**
 * Keeps the keys, since they are places among the players: of { "1": …, "7": … } only "1" remains.
 * A key such as "x" becomes NaN, and NaN < 4 is false, so it is dropped as well.
 */
function details(value: unknown): Record<number, rows.PlayerDetail> {
  const given = Object.entries(fieldsOf(value)).filter(([at]) => Number(at) < PLAYERS);
  return Object.fromEntries(given.map(([at, each]) => [at, detail(each)]));
}

/**
 * What the table lacks reads as null. `aff` below filters that out, so its list may come out
 * shorter than it was sent, but without holes.
 */
const affix = keyOf<AffixKey, null>(() => G.BossKit.AFFIX_TXT, null);

const vis = record<BossVis>({
  hide: maybe(bit),
  boom: maybe(bit),
  pull: maybe(bit),
  ev: maybe(steps),
  night: maybe(number(0, 60)),
  ad: maybe(factor),
  lv: maybe(number(0, 10)),
  arm: maybe(flags),
  ac: maybe(flags),
  as: maybe(percent),
  cage: maybe(row<number[]>(...[place, place, place, place, steps])),
  dk: maybe(number(0, 10)),
  // Whatever is truthy becomes 1, the rest undefined, so later code meets just these two.
  dash: (value) => (value ? 1 : undefined),
  aff: maybe((value) => list(affix, 6)(value).filter((each) => each !== null)),
  ph: maybe(whole(1, 6)),
  thr: maybe(row<number[]>(...[slot, factor, factor, count])),
  cl: maybe(list(row<number[]>(...[place, place]), 12)),
  fog: maybe(row<[string, number]>(word, steps)),
  sh: maybe(angle),
});

const extra = record<rows.EnemyExtra>({
  w: maybe(row<[number, number, number]>(number(-1, 1), number(-1, 1), steps)),
  // EnemyExtra knows a missing form but no null, so the null for a form we do not have is turned
  // into undefined.
  d: (value) => form(value) ?? undefined,
  b: maybe(row<[number, number, number, number, number]>(steps, number(1, 1e9), steps, steps, whole(1, 6))),
  v: maybe(vis),
  as: maybe(row<[number, number]>(steps, steps)),
  z: maybe(number(0, 1000)),
});

/**
 * Alpha is read as a percentage, up to 100 and not up to 1. The extra at the end may be missing.
 */
const enemy = row<rows.EnemyRow>(
  ...([count, word, place, place, facing, anim, steps, flags] as const),
  ...([percent, steps, maybe(extra)] as const),
);

const shortShot = row<rows.ShortShotRow>(count, place, place);

const fullShot = row<rows.FullShotRow>(
  ...([count, place, place, speed, speed, number(1, 200)] as const),
  ...([element, flags, steps, maybe(colour)] as const),
);

/**
 * The length alone decides: [7, 120, 80] is a short row, and a fourth element makes it a full one.
 * Anything that is no array goes to the short reader.
 */
const shot: Read<rows.ShotRow> = (value) =>
  Array.isArray(value) && value.length > 3 ? fullShot(value) : shortShot(value);

const familiar = row<rows.FamiliarRow>(count, slot, word, place, place, facing, anim, steps);

const pickup = row<rows.PickupRow>(
  ...([count, keyOf<PickupType, PickupType>(() => G.WARES, "coin"), place, place, count, bit] as const),
);

/**
 * The price may be below zero here, unlike a pickup's. The last number is a place in SHARES, which
 * has the entries 0 to 2.
 */
const pedestal = row<rows.PedestalRow>(count, word, place, place, whole(-100, 1e9), bit, whole(0, 2));

const zone = keyOf<Hazard["type"], "gas">(() => G.BossKit.ZONES, "gas");

/**
 * "puddle" is let through before ZONES is asked, so it stays a puddle whether or not that table
 * has it.
 */
const hazard = row<rows.HazardRow>(
  ...([count, (value: unknown) => (value === "puddle" ? value : zone(value)), place, place] as const),
  ...([number(1, 600), steps, steps] as const),
);

const phases: Trapdoor["phase"][] = ["rumble", "open", "ready", "shut", "closed"];

/** Of objects of any class; none of ours has a larger number, or a longer text. */
const fields = plain(2000, 200);

/**
 * The sixth element depends on the kind: a trapdoor's route, from 0 to 3 as in ROUTES, or the
 * fields of "g"; for "n" it is ignored. An unknown kind is read as "g", and so is a value that is
 * no array, whose parts are all undefined. The fields pass `plain` with its limits before they are
 * taken as an object.
 */
function object(value: unknown): rows.ObjectRow {
  const [nid, kind, x, y, first, second, t] = Array.isArray(value) ? value : [];
  const [id, left, top, clock] = [count(nid), place(x), place(y), steps(t)];
  if (kind === "n") return [id, "n", left, top, form(first), 0, 0];
  if (kind === "t") return [id, "t", left, top, oneOf(phases)(first), whole(0, 3)(second), clock];
  return [id, "g", left, top, word(first), fieldsOf(fields(second)), clock];
}

const tellKinds: TellKind[] = ["line", "circle", "cone", "ring", "rect", "col", "wall", "mark"];
const effects: (TellEffect | 0)[] = [
  ...([0, "rock", "meteor", "bolt", "ice", "psy", "hand", "bone", "sweep", "col", "boom", "grate"] as const),
];

const tell = row<TellRow>(
  ...([oneOf(tellKinds), place, place, angle, place, place, place, steps, number(1, 1e9)] as const),
  ...([colour, oneOf(effects), oneOf([0, "h", "v"] as const), place, place, place] as const),
);

const changes: Transition["dir"][] = ["in", "slide", "room", "floor", "iris", "dying"];

/**
 * A 0 may stand where there is no pair, so the entries after it keep their places.
 */
const stamp = orZero(row<[number, number]>(steps, steps));

/** Roster and events are read where they are used. */
const snapshot = record<Omit<rows.CoopSnapshot, "pm" | "seed" | "E">>({
  f: count,
  ts: count,
  fi: whole(0, 100_000),
  fs: count,
  rk: word,
  // Reduced to 1 or undefined, like `dash`.
  cl: (value) => (value ? 1 : undefined),
  am: maybe(whole(0, 3)),
  dr: word,
  bk: maybe(list(whole(0, MOST.tiles), MOST.tiles)),
  tr: maybe(row(oneOf(changes), steps, steps, oneOf<Side | "">(["", ...SIDES]))),
  sk: maybe(number(0, 60)),
  rr: maybe(count),
  dp: maybe(row<rows.DraftRow>(slot, steps, bit, list(slot, PLAYERS), whole(0, PLAYERS))),
  tg: maybe(row<[number, number, number, string]>(place, place, angle, colour)),
  TL: maybe(list(tell, MOST.tells)),
  P: list(player, PLAYERS),
  PD: maybe(details),
  N: list(enemy, MOST.things),
  S: list(shot, MOST.things),
  F: maybe(list(familiar, MOST.things)),
  B: maybe(list(row<rows.BombRow>(count, place, place, steps), MOST.things)),
  K: maybe(list(pickup, MOST.things)),
  D: maybe(list(pedestal, MOST.things)),
  H: maybe(list(hazard, MOST.things)),
  O: maybe(list(object, MOST.things)),
  Q: maybe(list(stamp, PLAYERS)),
});

/**
 * Derived from the reader, so a field added above is in the type at once. K, D, H and O may be
 * undefined, which means unchanged; an empty list means that nothing is there.
 */
export type ReadSnapshot = ReturnType<typeof snapshot>;

/**
 * The one reader that other modules get; the row readers above serve it alone.
 */
export const readSnapshot: Read<ReadSnapshot> = snapshot;
