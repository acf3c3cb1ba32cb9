/**
 * What a saved run keeps of a room, and how the room is made of it again. The floor's seed gives tiles and decoration, so
 * only what happened there is written down. Whoever fights is never saved: an uncleared room fills itself anew, and only
 * its boss is the same again.
 */
import type { Pedestal } from "../../combat/things/pedestal";
import type { Pickup, PickupType } from "../../combat/things/pickup";
import type { TrapRoute } from "../../combat/things/trapdoor";
import type { FormKey } from "../../data/creature";
import { G, set } from "../../namespace";
import type { Side } from "../../world/floors/plan";
import type { Room, RoomObject } from "../../world/room/room";
import type { DoorState } from "../../world/room/types";

type Flag = 0 | 1;

type PickupRow = [type: PickupType, x: number, y: number, price: number, shop?: Flag];

type PedestalRow = [
  ...[item: string, x: number, y: number, price: number, taken: Flag, share: string, isActive: Flag],
  ...[choice: number, spent: Flag, charge: number],
];

type ObjectRow =
  | [tag: "T", x: number, y: number, route: TrapRoute | 0, hiddenAlt: Flag]
  | [tag: "N", form: FormKey, x: number, y: number]
  | [tag: "R", x: number, y: number, to: string, holy: Flag]
  | [tag: "M", x: number, y: number, facesLeft: Flag]
  | [tag: "S", x: number, y: number, broken: Flag]
  | [tag: "B", x: number, y: number, broken: Flag, uses: number, limit: number];

export interface RoomSave {
  /** Its key in the floor's plan. */
  k: string;
  /** Visited, cleared, its reward paid, its boss introduced. */
  vi: Flag;
  cl: Flag;
  rw: Flag;
  bi: Flag;
  d: Partial<Record<Side, DoorState>>;
  bk: number[];
  /** How far its ambush went. */
  am: number;
  /** Whom a boss fight that is not won is against. */
  bo?: string;
  /** How many foes fell in a fight that was left half won. */
  ag?: number;
  /** How often something fell out of props, rocks and items there, in the order of `FALLEN`; absent for never. */
  fa?: number[];
  /** Whether its contents are saved. Where they are not, `pd` and `ot` hold what a new fight can't bring back. */
  sp: Flag;
  pk?: PickupRow[];
  /** What fell in a fight that was left. */
  ly?: PickupRow[];
  pd?: PedestalRow[];
  ot?: ObjectRow[];
}

const FACES_LEFT = 6;
/** Donations that a machine bears whose limit was not saved. */
const USUAL_LIMIT = 6;

/** A room gives only so much of each, however often the run is left and continued. */
const FALLEN = ["propCoins", "propLoot", "rockLoot", "_ic", "_il", "_cobre"] as const;

const flag = (value: unknown): Flag => (value ? 1 : 0);
const place = (value: number): number => Math.round(value * 10) / 10;

const pickupRow = ({ type, x, y, price, shop }: Pickup): PickupRow => [type, place(x), place(y), price, flag(shop)];

const pedestalRow = ({ def, x, y, price, taken, share, isActive, choice, spent, charge }: Pedestal): PedestalRow => [
  ...([def.id, place(x), place(y), Math.trunc(price), flag(taken), share ?? "", flag(isActive)] as const),
  ...([Math.trunc(choice ?? 0), flag(spent), Math.trunc(charge ?? 0)] as const),
];

/** Null for what does not outlast the moment. */
function objectRow(object: RoomObject): ObjectRow | null {
  const x = place(object.x);
  const y = place(object.y);
  if (object instanceof G.Trapdoor) return ["T", x, y, object.route ?? 0, flag(object.hiddenAlt)];
  if (object instanceof G.NPC) return ["N", object.dex ?? "", x, y];
  if (object instanceof G.Rift) return ["R", x, y, object.to, flag(object.holy)];
  if (object instanceof G.FaintedCoinpaw) return ["M", x, y, flag(object.dir === FACES_LEFT)];
  if (object instanceof G.SlotMachine) return ["S", x, y, flag(object.broken)];
  if (object instanceof G.BloodMachine) return ["B", x, y, flag(object.broken), object.uses, object.limit];
  return null;
}

const objectRows = (objects: RoomObject[]): ObjectRow[] =>
  objects.flatMap((object) => (object.dead ? [] : [objectRow(object)])).filter((row) => row !== null);

const loose = ({ pickups }: Room): PickupRow[] => pickups.filter(({ dead }) => !dead).map(pickupRow);

function contentsOf(room: Room): Pick<RoomSave, "pk" | "pd" | "ot"> {
  const { pedestals, others } = room;
  return {
    pk: loose(room),
    pd: pedestals.map(pedestalRow),
    ot: objectRows(others),
  };
}

/** An uncleared room fills itself anew, but never brings back items, a way down or the floor's one blood machine. */
function leftThere(room: Room): Pick<RoomSave, "pd" | "ot" | "ly"> {
  const stands = room.pedestals.filter(({ taken }) => !taken);
  const ot = objectRows(
    room.others.filter((object) => object instanceof G.Trapdoor || object instanceof G.BloodMachine),
  );
  const ly = loose(room);
  return {
    ...(stands.length ? { pd: stands.map(pedestalRow) } : {}),
    ...(ot.length ? { ot } : {}),
    ...(ly.length ? { ly } : {}),
  };
}

function whatFell(room: Room): Pick<RoomSave, "fa"> {
  const fa = FALLEN.map((key) => room[key] ?? 0);
  return fa.some(Boolean) ? { fa } : {};
}

/** The league begins each wave anew in the same room, and pays for them by itself. */
function fallenFoes(room: Room): number {
  const { arrival, player, runMode } = room.game;
  if (room.cleared || runMode === "liga") return 0;
  const fellNow = arrival?.room === room && player ? player.stats.kills - arrival.kills : 0;
  return room.paidFoes + fellNow;
}

export function saveRoom(room: Room): RoomSave {
  const { node, game, doors, broken, ambush, bossKeys } = room;
  const ag = fallenFoes(room);
  const isKept = room.spawned && (room.cleared || game.runMode === "liga"); // the league settles its own fights
  return {
    k: node.key,
    vi: flag(room.visited),
    cl: flag(room.cleared),
    rw: flag(room.rewarded),
    bi: flag(room.bossIntroShown),
    d: Object.fromEntries(Object.entries(doors).map(([side, { state }]) => [side, state])),
    bk: broken,
    am: Math.trunc(ambush ?? 0),
    sp: flag(isKept),
    ...(bossKeys && !room.cleared ? { bo: bossKeys } : {}),
    ...whatFell(room),
    ...(ag > 0 ? { ag } : {}),
    ...(isKept ? contentsOf(room) : leftThere(room)),
  };
}

function makePickup([type, x, y, price, shop]: PickupRow): Pickup {
  const pickup = new G.Pickup(type, x, y, price);
  if (shop !== undefined) pickup.shop = Boolean(shop);
  return pickup;
}

/** Null for an item that the game no longer knows. */
function makePedestal(row: PedestalRow): Pedestal | null {
  const [id, x, y, price, taken, share, isActive, choice, spent, charge] = row;
  const item = G.itemById(id);
  if (!item) return null;
  const pedestal = new G.Pedestal(item, x, y, price);
  pedestal.taken = Boolean(taken);
  pedestal.isActive ||= Boolean(isActive);
  if (share) pedestal.share = share;
  if (choice) pedestal.choice = choice;
  if (spent) pedestal.spent = true;
  if (charge) pedestal.charge = charge;
  return pedestal;
}

/** The way down stands open at once; a hidden one waits for its blast. */
function makeTrapdoor(x: number, y: number, route: TrapRoute | 0, hiddenAlt: Flag): RoomObject {
  const trapdoor = new G.Trapdoor(x, y);
  if (route) trapdoor.route = route;
  if (hiddenAlt) set(trapdoor, { hiddenAlt: true, phase: "closed" });
  else set(trapdoor, { phase: "ready", kind: "trapdoor" });
  return trapdoor;
}

function makeObject(row: ObjectRow): RoomObject | null {
  switch (row[0]) {
    case "T":
      return makeTrapdoor(row[1], row[2], row[3], row[4]);
    case "N":
      return new G.NPC(row[1], row[2], row[3]);
    case "R":
      return new G.Rift(row[1], row[2], row[3], Boolean(row[4]));
    case "M":
      return new G.FaintedCoinpaw(row[1], row[2], Boolean(row[3]));
    case "S":
      return set(new G.SlotMachine(row[1], row[2]), { broken: Boolean(row[3]) });
    case "B": {
      const [, x, y, broken, uses, limit] = row;
      return set(new G.BloodMachine(x, y), { broken: Boolean(broken), uses, limit: limit || USUAL_LIMIT });
    }
    default:
      return null;
  }
}

const isWare = ([type]: PickupRow): boolean => Object.hasOwn(G.WARES, type);

export function restoreRoom(room: Room, saved: RoomSave): void {
  room.visited = Boolean(saved.vi);
  room.cleared = Boolean(saved.cl);
  room.rewarded = Boolean(saved.rw);
  room.bossIntroShown = Boolean(saved.bi);
  room.ambush = (saved.am || 0) as Room["ambush"]; // written from the same field
  if (saved.bo?.split("+").every((key) => key in G.BOSSES)) room.bossKeys = saved.bo;
  room.paidFoes = saved.ag ?? 0;
  for (const [i, key] of FALLEN.entries()) room[key] = saved.fa?.[i] ?? 0;
  for (const [side, state] of Object.entries(saved.d ?? {}) as [Side, DoorState][]) {
    const door = room.doors[side];
    if (door) door.state = state;
  }
  room.broken = [...(saved.bk ?? [])];
  for (const cell of room.broken) {
    const row = room.tiles[Math.floor(cell / G.C.COLS)];
    if (row) row[cell % G.C.COLS] = 0;
  }
  room.pedestals = (saved.pd ?? []).map(makePedestal).filter((pedestal) => pedestal !== null);
  room.pickups = (saved.pk ?? saved.ly ?? []).filter(isWare).map(makePickup);
  room.others = (saved.ot ?? []).map(makeObject).filter((object) => object !== null);
  if (!saved.sp) return;
  room.spawned = true;
  room.enemies = [];
  room.boss = room.boss2 = null;
}
