/*
 * Plays the host's side of a run for two without a second page, and checks what goes out in
 * snapshots and what a guest's messages can do. One game and one G.Coop serve all tests, so a
 * fresh run is started before each, and whatever would be sent is caught in `sent`. A test changes
 * the room or a player, asks for the next snapshot and compares; since contents depend on the
 * snapshots before, the number and order of these calls matter. The last test only compares
 * computed values with fixed numbers.
 */
import { beforeEach, expect, test } from "vitest";
import { startGame } from "../../../start-game";
import { volleyAngles } from "../guest/ghosts";
import { sectorOf } from "../guest/wishes";
import type { CoopSnapshot } from "./rows";

const { G, game } = startGame({ seed: 1 });
const coop = G.Coop;
let sent: CoopSnapshot[];

beforeEach(() => {
  coop.leave();
  G.Bot.active = false;
  const host = new G.Player(G.CHARACTERS[0]);
  const guest = Object.assign(new G.Player(G.CHARACTERS[1]), { slot: 1, peerId: "leo", input: new coop.NetInput() });
  game.startRun(host.char, { players: [host, guest], local: host, seed: 5 });
  Object.assign(coop, { active: true, isHost: true, inRun: true });
  sent = [];
  // The trip through JSON drops undefined fields, as sending would, and makes a copy that later
  // changes to the game cannot reach.
  coop.sendSnapshot = (snapshot) => sent.push(JSON.parse(JSON.stringify(snapshot)));
});

function next(): CoopSnapshot {
  game.frame += 3;
  coop.buildSnapshot(game, true);
  return sent.at(-1)!;
}

const shoot = (owner: "player" | "enemy", x: number) => {
  const shot = new G.Shot(x, 300, 5, 0, { owner });
  game.room!.shots.push(shot);
  return shot;
};

test("a shot that flies straight is told in three numbers, and in full when it turns", () => {
  const shot = shoot("player", 200);
  // Of 17 snapshots in a row the first three tell the shot in full, twelve give only its place,
  // the sixteenth is full again. After the turn one full row is enough.
  const sizes = Array.from({ length: 17 }, () => next().S[0].length);
  expect(sizes.map((size) => (size > 3 ? "F" : "-")).join("")).toBe("FFF------------F-");
  shot.vx = -5;
  expect([next().S[0].length > 3, next().S[0].length]).toEqual([true, 3]);
});

test("of too many shots the players' go first, then the nearest", () => {
  for (let i = 0; i < 250; i++) shoot("enemy", i * 3);
  for (let i = 0; i < 30; i++) shoot("player", 900);
  // A running total, so only its growth counts: 30 + 250 shots less the 200 that fit make 80.
  const { shotDrop } = coop.net;
  const { S } = next();
  expect([S.length, S.slice(0, 30).every(([, x]) => x === 900), coop.net.shotDrop - shotDrop]).toEqual([200, true, 80]);
  // The enemies' shots start at x 0, 3, 6 and so on up to 747; a least x above 100 shows that the
  // far left ones were left out.
  expect(Math.min(...S.map(([, x]) => x))).toBeGreaterThan(100);
});

test("lists and details go out when they change, and all of them now and then", () => {
  const first = next();
  expect(Object.keys(first.PD!)).toEqual(["0", "1"]);
  for (const list of ["K", "D", "H", "O"]) expect(first).toHaveProperty(list);
  const hazard = new G.Hazard(300, 300, "gas", 30, 500);
  game.room!.hazards.push(hazard);
  expect(next().H).toHaveLength(1);
  // Life running down is no change that sends the list again.
  hazard.life--;
  game.players[1].coins = 7;
  const third = next();
  expect([third.H, third.K, third.PD?.[0], third.PD?.[1].c]).toEqual([undefined, undefined, undefined, 7]);
  // Snapshots 4 to 24 stay without the list, and the 25th brings it though nothing changed.
  for (let i = 0; i < 21; i++) expect(next().H).toBeUndefined();
  expect(next().H).toHaveLength(1);
});

test("whatever a guest sends, its player has no more than a keyboard", () => {
  const [, leo] = game.players;
  const input = leo.input as InstanceType<typeof coop.NetInput>;
  const { hp, x, y } = leo;
  const many = Array.from({ length: 1e5 }, (_, i) => [i + 1, "q"]);
  const messages: unknown[] = [
    ...[null, 5, "x", [], {}, { s: "1" }, { s: 1, m: [1e9, -1e9], x: {}, y: [], tp: leo.tp }],
    { s: 2, d: 1e9, x: Number.MAX_VALUE, y: -1e300, tp: leo.tp, rt: 1e12, h: many },
    { s: 3, h: [[1e6, "D:__proto__"], [1e6 + 1, "W:constructor"], [1e6 + 2, "Escape"], [1e6 + 3], null] },
    { s: 4, m: [{}, "9"], d: null, h: { length: 9 } },
  ];
  for (const message of messages) {
    coop.applyGuestInput("leo", message);
    // No player of this run has that id.
    coop.applyGuestInput("nobody", message);
    // The little above 1 allows for rounding in a vector of full length.
    expect(Math.hypot(input.mv.x, input.mv.y)).toBeLessThanOrEqual(1.0001);
    coop.driveGuests(game);
    expect([input.cur.length <= 24, (input.cur as string[]).includes("Escape"), input.rtt <= 8000]).toEqual([
      true,
      false,
      true,
    ]);
    const before = { x: leo.x, y: leo.y };
    game.room!.update(game);
    expect(Math.hypot(leo.x - before.x, leo.y - before.y)).toBeLessThan(2 * leo.speed);
  }
  expect([leo.hp, leo.items, Number.isFinite(leo.x + leo.y), leo.bombs]).toEqual([hp, [], true, 0]);
  expect(Math.hypot(leo.x - x, leo.y - y)).toBeLessThan(200);
});

test("aims, volleys and head starts are the same on both pages", () => {
  // Handed over bare, shotAdv runs without coop as its `this`.
  expect([0, 100, 150, 400].map(coop.shotAdv)).toEqual([0, 3, 5, 9]);
  const aims = [{ x: 1, y: 0 }, { x: 0, y: 1 }, { x: 0, y: -1 }, null];
  // A quarter turn is 16 sectors, so y = -1 comes to 48; no aim gives -1.
  expect(aims.map(sectorOf)).toEqual([0, 16, 48, -1]);
  expect([volleyAngles(1), volleyAngles(2)]).toEqual([
    [-0.12, 0.12],
    [-0.28, 0, 0.28],
  ]);
  expect(volleyAngles(3)[0]).toBeCloseTo(-0.42);
});
