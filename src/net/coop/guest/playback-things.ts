/** What lies and stands about in a guest's room: bombs, pickups, items, zones, and objects of all kinds. */
import type { Entity } from "../../../combat/entity";
import type { Trapdoor } from "../../../combat/things/trapdoor";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Room, RoomObject } from "../../../world/room/room";
import type { Coop } from "../coop";
import * as rows from "../snapshot/rows";
import type { Heard } from "./state";

/** The picture that this page has of it, or a new one. */
function find<Thing extends Entity>(
  coop: Coop,
  nid: number,
  suits: (thing: Entity) => boolean,
  make: () => Thing,
): Thing {
  // The host's number links a row to the object shown since an earlier snapshot, so what the page
  // counts by itself survives the next one. If `suits` refuses the known object, a new one takes
  // its number in `mirrors`.
  const { mirrors } = coop.guest;
  const known = mirrors.get(nid);
  const thing = known && suits(known) ? (known as Thing) : make(); // numbers are never given twice
  thing.nid = nid;
  mirrors.set(nid, thing);
  return thing;
}

/**
 * Makes a test to pass as `suits`. Instances of subclasses pass as well.
 */
const isA =
  (Class: new (...args: never[]) => Entity) =>
  (thing: Entity): boolean =>
    thing instanceof Class;

/**
 * Without `B` in the snapshot the room has no bombs, since the list defaults to empty. The other
 * lists of things stay as they are when absent.
 */
function showBombs(coop: Coop, room: Room, { B = [] }: Heard): void {
  room.bombs = B.map(([nid, x, y, timer]) => {
    const bomb = find(coop, nid, isA(G.Bomb), () => new G.Bomb(x, y));
    return set(bomb, { x, y, timer });
  });
}

/**
 * The type is settled only when a pickup is made, so a known one of another type is replaced
 * rather than altered.
 */
const showPickup = (coop: Coop, [nid, type, x, y, price, shop]: rows.PickupRow) => {
  const isSame = (thing: Entity) => thing instanceof G.Pickup && thing.type === type;
  const pickup = find(coop, nid, isSame, () => new G.Pickup(type, x, y, price));
  return set(pickup, { x, y, price, shop: shop === 1 });
};

/**
 * An id without an item leaves a known pedestal's `def` alone, and a new pedestal gets the first
 * of `G.ITEMS` to have something to hold.
 */
const showPedestal = (coop: Coop, [nid, id, x, y, price, taken, share]: rows.PedestalRow) => {
  const item = G.itemById(id);
  const pedestal = find(coop, nid, isA(G.Pedestal), () => new G.Pedestal(item ?? G.ITEMS[0], x, y, price));
  if (item) set(pedestal, { def: item, isActive: Boolean(item.charge) });
  return set(pedestal, { x, y, price, taken: taken === 1, share: rows.SHARES[share] });
};

/**
 * For a known hazard only `life` is taken from the row; the other values serve to make a new one.
 */
const showHazard = (coop: Coop, [nid, type, x, y, r, maxLife, life]: rows.HazardRow) => {
  const hazard = find(coop, nid, isA(G.Hazard), () => new G.Hazard(x, y, type, r, maxLife));
  hazard.life = life;
  return hazard;
};

/** Objects whose class nobody knows here take no place. */
const unseen: Partial<RoomObject> = { update() {}, draw() {} };

/** By name: the prototypes of objects that are rebuilt from fields. Such an object may lack what its painter needs. */
const painters = new Map<string, object>();

/** Null for names that are no room object's. */
function prototypeOf(name: string): RoomObject | null {
  // The name comes from the host's message, so only an own property of `G` with a capital first
  // letter counts: `constructor` fails the pattern.
  const found: unknown = /^[A-Z]/.test(name) && Object.hasOwn(G, name) ? Reflect.get(G, name) : null;
  const prototype: unknown = typeof found === "function" ? found.prototype : null;
  // A prototype is no instance of its own class, so `Entity` itself gives null and only its
  // subclasses pass.
  return prototype instanceof G.Entity && "draw" in prototype ? (prototype as RoomObject) : null;
}

function makePainter(name: string): object {
  const prototype = prototypeOf(name);
  if (!prototype) return Object.assign(Object.create(G.Entity.prototype), unseen);
  // The wrapper stands between the object and its class, so all other methods are inherited
  // unchanged. After one error `dead` makes later draws return at once.
  return set(Object.create(prototype), {
    draw(this: RoomObject, ...args: Parameters<RoomObject["draw"]>) {
      if (this.dead) return;
      try {
        prototype.draw.apply(this, args);
      } catch (error) {
        this.dead = true; // once is enough
        throw error;
      }
    },
  });
}

/**
 * One painter for each name, kept for good: `showObject` recognises its objects by this very
 * prototype, and a fresh one each time would make it rebuild them with every snapshot.
 */
function painterOf(name: string): object {
  const known = painters.get(name) ?? makePainter(name);
  painters.set(name, known);
  return known;
}

/** Its clock, which every page counts by itself. */
type Generic = RoomObject & { t: number; cool: number };

/**
 * The fifth and sixth places of a row depend on `kind`: a name for "n", phase and route for "t",
 * otherwise a class name and its fields.
 */
function showObject(coop: Coop, game: Game, row: rows.ObjectRow): RoomObject {
  const [nid, kind, x, y, , , t] = row;
  if (kind === "n") return find(coop, nid, isA(G.NPC), () => new G.NPC(row[4] ?? "", x, y));
  if (kind === "t") {
    const trapdoor: Trapdoor = find(coop, nid, isA(G.Trapdoor), () => new G.Trapdoor(x, y));
    const phase = row[4];
    return set(trapdoor, {
      route: rows.ROUTES[row[5]],
      phase,
      t,
      kind: phase === "ready" ? ("trapdoor" as const) : ("trapdoor_opening" as const),
    });
  }
  const painter = painterOf(row[4]);
  // The class's constructor does not run. The object gets only what `Entity` sets up, and then the
  // fields from the row.
  const make = (): Generic => Object.assign(Object.create(painter), new G.Entity(x, y), { kind: "unknown" });
  const object = find(coop, nid, (thing) => Object.getPrototypeOf(thing) === painter, make);
  // Whatever the painter already has, such as `draw` or `update`, can't be replaced by a value
  // from the row. `dead` is left out so that an object whose drawing failed stays silent.
  const told = Object.entries(row[5]).filter(([field]) => !(field in painter) && field !== "dead");
  for (const [field, value] of told) Reflect.set(object, field, coop.decodeArg(value, game));
  // Set after the fields, so that the row's own place and clock win over fields of the same name.
  return set(object, { x, y, t, cool: 0 });
}

/**
 * An empty list clears the room's things of that sort, while a missing one leaves them standing.
 */
export function showThings(coop: Coop, game: Game, room: Room, snapshot: Heard): void {
  const { K, D, H, O } = snapshot;
  showBombs(coop, room, snapshot);
  if (K) room.pickups = K.map((row) => showPickup(coop, row));
  if (D) room.pedestals = D.map((row) => showPedestal(coop, row));
  if (H) room.hazards = H.map((row) => showHazard(coop, row));
  if (O) room.others = O.map((row) => showObject(coop, game, row));
}
