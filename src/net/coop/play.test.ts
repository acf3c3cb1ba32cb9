/** A host and a guest in one process, over a net that is late, uneven and loses messages. */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { RNG } from "../../core/random";
import { gather, openPages, type TestPage, type TestPages } from "./pages.fixture";
import { SIDES } from "./snapshot/rows";

let room: TestPages;
let host: TestPage;
let guest: TestPage;
let complaint: ReturnType<typeof vi.spyOn>;

const STEP = 1000 / 60;
/** Milliseconds after which the host has repeated what a lost message told. */
const TOLD_AGAIN = 1800;

// Loading the programs is costly, so both pages are opened once and live on through the tests
// below; `begin` brings them back to a fresh run.
beforeAll(async () => {
  room = await openPages(2);
  [host, guest] = room.pages;
  const rng = new RNG(3);
  const fleeting = ["snap", "inp"];
  // About 3 in 100 snapshots and inputs are lost, and the others take 50 to 80 ms, so one sent up
  // to 30 ms later can overtake its forerunner. Other kinds take a steady 50 ms and are not lost
  // here.
  room.net.way = (event) => {
    if (fleeting.includes(event)) return rng.chance(0.03) ? null : rng.float(50, 80);
    return 50;
  };
});

beforeEach(() => {
  complaint = vi.spyOn(console, "warn").mockReturnValue();
});

/** Everybody plays from here on: machines, or whoever sets the keys. */
function begin(machines = false): void {
  const rng = new RNG(4);
  vi.spyOn(Math, "random").mockImplementation(() => rng.next());
  for (const { coop, game, G, wake } of room.pages) {
    wake();
    coop.leave();
    game.state = "menu";
    game.seed = "a";
    G.Bot.active = machines;
    G.Input.override = { move: null, shoot: null, hits: {} };
  }
  room.pass(3000);
  gather(room);
  // `joinHeadless` writes `bot: false` unless told otherwise, while the host's `enterRoom` reads
  // `G.Bot.active`. The guest's flag is therefore set by hand, and must reach the host before the
  // start.
  guest.coop.meta!.bot = machines;
  guest.coop.trackMeta();
  host.coop.startAfterSettle();
  room.pass(3000);
}

/** The host's picture of the guest's player. */
const friend = () => host.game.players[1];

test("two machines play a floor together, and the guest sees what the host sees a moment later", () => {
  // `begin` does not touch the query, so this stays in force for the later tests until one of them
  // takes it from the host's page.
  for (const { G } of room.pages) G.query.god = "1";
  begin(true);
  const past: { frame: number; room: string; places: Map<number | undefined, [number, number]> }[] = [];
  const off: number[] = [];
  const met = new Set<string>();
  // The limit is 14,400 steps, four minutes of play; normally the loop ends once the guest stands
  // in a visited room of the next floor.
  for (let step = 0; step < 240 * 60 && !(guest.game.floorIndex > 0 && guest.game.room?.visited); step++) {
    room.pass(STEP);
    const { frame, room: there } = host.game;
    const places = there!.enemies.map(({ nid, x, y }): [number | undefined, [number, number]] => [nid, [x, y]]);
    past.push({ frame, room: there!.node.key, places: new Map(places) });
    // One second of the host's past is kept, which must cover the guest's delay.
    if (past.length > 60) past.shift();
    const { room: here } = guest.game;
    met.add(`${here!.type}${here!.boss ? " with a boss" : ""}`);
    // The guest's clock counts in the host's frames, with fractions. Its picture is held against
    // what the host had at that frame, not against what the host has now. A frame that is not in
    // the list, or one from another room, is skipped.
    const then = past.find((each) => each.frame === Math.round(guest.coop.clock!));
    if (then?.room !== here!.node.key) continue;
    for (const { nid, x, y } of here!.enemies) {
      const place = then.places.get(nid);
      if (place) off.push(Math.hypot(place[0] - x, place[1] - y));
    }
  }
  off.sort((a, b) => a - b);
  expect(off.length).toBeGreaterThan(500);
  // With 501 distances these are entries 250 and 495: half must be closer than 1, and only the
  // five largest may reach 12 or more.
  expect([off[Math.floor(0.5 * off.length)] < 1, off[Math.floor(0.99 * off.length)] < 12]).toEqual([true, true]);
  expect([...met]).toEqual(expect.arrayContaining(["normal", "boss with a boss"]));

  room.pass(1500);
  const told = ({ game }: TestPage) => [game.floorIndex, game.floorSeed, game.players.map(({ items }) => items.length)];
  expect(told(guest)).toEqual(told(host));
  expect(complaint.mock.calls).toEqual([]);
}, 90_000);

test("the guest's own player walks and shoots in the very next step, and the host follows", () => {
  begin();
  const { player, room: here } = guest.game;
  const { x } = player!;
  guest.G.Input.override = { move: { x: 1, y: 0 }, shoot: { x: 0, y: -1 }, hits: {} };
  // `pass(STEP)` is exactly one step for each page. A message needs at least 50 ms, three steps,
  // so whatever the guest shows now it has done by itself, and the host cannot have a shot yet.
  room.pass(STEP);
  expect(player!.x).toBeGreaterThan(x);
  expect(here!.shots).toHaveLength(1);
  expect(host.game.room!.shots).toHaveLength(0);
  room.pass(500);
  expect(host.game.room!.shots.length).toBeGreaterThan(0);
  guest.G.Input.override = { move: null, shoot: null, hits: {} };
  room.pass(2500); // that the keys are up may be lost on its way, and is told again
  expect(Math.abs(friend().x - player!.x)).toBeLessThan(5);
  expect([here!.shots, guest.coop.guest.ghosts]).toEqual([[], []]);
});

test("a guest who walks against the frame of an open door is led through it, as the host is", () => {
  begin();
  const start = host.game.room!;
  const side = SIDES.find((each) => start.doors[each]?.state === "open")!;
  const { x: outX, y: outY } = host.G.DELTA[side];
  const { x, y } = start.doorPos(side);
  // The place is 40 inside the door and 30 beside its middle. For an outward direction of (1, 0)
  // that is (x - 40, y + 30), so walking straight out meets the frame and not the gap.
  start.enter(null, { x: x - 40 * outX + 30 * outY, y: y - 40 * outY + 30 * outX });
  room.pass(500);
  guest.G.Input.override = { move: { x: outX, y: outY }, shoot: null, hits: {} };
  room.pass(1500);
  expect(host.game.room!.node.key).toBe(start.doors[side]!.to);
});

test("every page shows the same clock and the same chance of a rift", () => {
  begin();
  host.game.floorIndex = 2;
  host.game.newFloor();
  room.pass(2000);
  guest.game.runT -= 900; // its page was hidden for a while
  const chances = () => room.pages.map(({ G, game }) => G.Devil.chance(game));
  expect(chances()).toEqual([1, 1]);
  host.G.query.god = undefined;
  // The protection times are cleared so that the hit counts. It happens on the host's page alone,
  // yet the chance has to fall from 1 to 0.05 on both.
  Object.assign(friend(), { invuln: 0, holdT: 0 }).hurt(1, host.game.room!, host.game, null);
  room.pass(500);
  expect(chances()).toEqual([0.05, 0.05]);
  expect(Math.abs(guest.game.runT - host.game.runT)).toBeLessThan(60);
});

test("a press is told again and again, and done once", () => {
  begin();
  friend().bombs = 5;
  guest.G.Input.override!.hits = { q: true };
  // The key is down for a single step; every repetition after that comes from the guest's own
  // sending.
  room.pass(STEP);
  guest.G.Input.override!.hits = {};
  room.pass(800);
  // `sent` is filled before the net decides whether to lose a message, so lost ones count too.
  // However often the press is told, one bomb may go: 5 becomes 4, and one lies in the room.
  const told = room.net.sent.filter(({ event, payload }) => event === "inp" && "h" in (payload as object) && payload);
  expect(told.length).toBeGreaterThan(5);
  expect([friend().bombs, guest.game.room!.bombs.length]).toEqual([4, 1]);

  const item = host.G.ITEMS.find(({ flag, charge }) => flag && !charge)!;
  friend().addItem(item, host.game);
  room.pass(TOLD_AGAIN);
  expect([guest.game.player!.bombs, guest.game.player!.items]).toEqual([4, [item.id]]);
  // The dropped item has to leave the player on the host's page and turn up on a pedestal on the
  // guest's.
  guest.coop.press(`D:${item.id}`);
  room.pass(TOLD_AGAIN);
  expect([friend().items, guest.game.room!.pedestals.map(({ def }) => def.id)]).toEqual([[], [item.id]]);
});

test("who falls silent stands still, and a jump by the host is never undone by old news", () => {
  begin();
  guest.G.Input.override = { move: { x: 1, y: 0 }, shoot: null, hits: {} };
  room.pass(300);
  // Inputs that the guest sent before this jump are still on their way and tell of its old place.
  // They arrive during the next steps and must not pull the player back there.
  host.game.room!.enter(null, { x: 300, y: 400 });
  const { x } = friend();
  room.pass(STEP * 3);
  expect(Math.abs(friend().x - x)).toBeLessThan(20);
  room.pass(200);
  expect(guest.game.player!.y).toBeCloseTo(friend().y, 0);
  // The guest's last word was that it walks to the right. Without further word the host must let
  // go of that, or the player would walk on forever.
  guest.vanish();
  room.pass(1500);
  expect([friend().moving, friend().input.pos]).toEqual([false, null]);
});
