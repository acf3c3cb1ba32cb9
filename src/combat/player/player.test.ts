/*
 * Checks the numbers a player fights with, and how it walks, shoots and uses the interact key, on
 * a new fight before each test. Some tests call a player method directly; others set the input and
 * let `pass` move the scene on, so that the whole step is covered.
 */
import { beforeEach, expect, test } from "vitest";
import { fight } from "../fight.fixture";

let scene: ReturnType<typeof fight>;
beforeEach(() => {
  scene = fight();
});

test("bonuses count less and less", () => {
  const { player } = scene;
  const { bonus } = player;
  // Sets one bonus, reads the stat through its getter and clears the bonus again, so the readings
  // do not add up.
  const read = (key: keyof typeof bonus, value: number) => {
    bonus[key] = value;
    const stat = player[key];
    bonus[key] = 0;
    return stat;
  };
  expect(read("dmg", 10)).toBeCloseTo(9.5, 9);
  // Losses count in full and stop at the floor of 0.5; gains alone are damped, as 10 giving 9.5
  // shows.
  expect(read("dmg", -10)).toBe(0.5);
  // A lower rate is faster, so here the negative side is the damped one.
  expect(read("rate", -10)).toBeCloseTo(8.25, 9);
  expect(read("luck", 13)).toBe(11);
  expect(read("speed", -9)).toBeCloseTo(1.6, 9);
  expect(player.range).toBe(350);
});

test("walking gathers speed, keeps it, and ends in a short slide", () => {
  const { G, player, pass } = scene;
  const stepOf = () => {
    const { x } = player;
    pass();
    return player.x - x;
  };
  G.Input.override!.move = { x: 1, y: 0 };
  const away = Array.from({ length: 12 }, stepOf);
  // The first step covers 45 percent of full speed, and by the twelfth the difference has shrunk
  // to less than 0.05.
  expect(away[0]).toBeCloseTo(0.45 * player.speed, 6);
  expect(away[11]).toBeCloseTo(player.speed, 1);
  expect(player.anim).toBe("Walk");
  G.Input.override!.move = null;
  const slide = Array.from({ length: 8 }, stepOf);
  expect(slide[0]).toBeGreaterThan(1);
  expect(slide[7]).toBe(0);
  expect([player.stepKind, player.moving]).toEqual(["stop", false]);
});

test("a wish that is no number is no wish", () => {
  const { player, room } = scene;
  // One NaN spoils the whole wish: the valid y of 1 must not move the player either.
  for (const move of [null, undefined, { x: Number.NaN, y: 1 }]) player.stepMove(room, move, false);
  expect([player.x, player.y, player.moving]).toEqual([scene.G.C.CX, scene.G.C.CY, false]);
});

// Fractions add no shot, so 0.9 still fires one. Twenty more end at nine shots, spread evenly over
// -0.5 to 0.5 in steps of 0.125.
test.each([
  [0.9, [0]],
  [1, [-0.12, 0.12]],
  [2, [-0.28, 0, 0.28]],
  [20, [-0.5, -0.375, -0.25, -0.125, 0, 0.125, 0.25, 0.375, 0.5]],
])("with %d more shots a volley fans out", (multishot, offsets) => {
  const { player, room, game } = scene;
  player.mods.multishot = multishot;
  player.shoot({ x: 1, y: 0 }, room, game);
  const angles = room.shots.map((shot) => Math.atan2(shot.vy, shot.vx));
  expect(angles).toHaveLength(offsets.length);
  angles.forEach((angle, i) => {
    expect(angle).toBeCloseTo(offsets[i], 9);
  });
});

test("two elements take turns, the second first, and only one gives purity", () => {
  const { player, room, game } = scene;
  player.elem = "fire";
  player.makeShot(0, 0, 0, room, game);
  // From here the shots alternate, and `pk` falls from 1.5 to 1 because the creature is no longer
  // of a single element.
  player.elem2 = "water";
  for (let i = 0; i < 3; i++) player.makeShot(0, 0, 0, room, game);
  expect(room.shots.map((shot) => shot.elem)).toEqual(["fire", "water", "fire", "water"]);
  expect(room.shots.map((shot) => shot.pk)).toEqual([1.5, 1, 1, 1]);
});

test("the beat of an unbroken series adds damage up to a limit", () => {
  const { player, room, game } = scene;
  player.mods.metronome = 1;
  // Lets `wait` frames go by, fires one volley and answers its damage as a multiple of the plain
  // stat.
  const damage = (wait: number) => {
    game.frame += wait;
    room.shots = [];
    player.shoot({ x: 1, y: 0 }, room, game);
    return room.shots[0].dmg / player.dmg;
  };
  // Waiting exactly one beat keeps the series whole. Each volley adds 0.05, so the thirteenth
  // reaches 1.6 and the fourteenth stays there; a pause of 200 frames starts again at 1.
  const series = Array.from({ length: 14 }, () => damage(Math.ceil(player.rate)));
  expect([series[0], series[1], series[12], series[13]].map((k) => Number(k.toFixed(2)))).toEqual([1, 1.05, 1.6, 1.6]);
  expect(damage(200)).toBe(1);
});

test("the interact key is for what lies in reach, then for the active item", () => {
  const { G, player, pass } = scene;
  let used = 0;
  // Set on this one player, it hides the prototype's method and merely counts the calls.
  player.useActive = () => void used++;
  player.input = { ...G.LocalInput, hit: (key) => key === "e" };
  player.nearPed = new G.Entity(0, 0);
  pass();
  expect(used).toBe(0);
  player.nearPed = null;
  pass();
  expect(used).toBe(1);
});

test("the dead of a shared run drift through rocks, inside the walls", () => {
  const { G, game, player, room } = scene;
  // A second player makes the run a shared one, the case in which the dead go on moving.
  game.players.push(new G.Player(player.char));
  player.dead = true;
  room.tiles[3][6] = 1;
  const { x } = player;
  G.Input.override!.move = { x: -1, y: 0 };
  player.update(room, game);
  expect(player.x).toBeLessThan(x);
  // Enough steps to reach the wall, where the player's edge and not its centre stops; a rock that
  // held it up would show as a larger x.
  for (let i = 0; i < 400; i++) player.update(room, game);
  expect(player.x).toBe(G.C.OX + player.r);
});
