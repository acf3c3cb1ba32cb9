/*
 * Pins down the numbers and habits that make enemies what they are: the random draws of a new one,
 * the behaviour of each ai, the effect of depth, and edge cases such as death by fire or thawing.
 * A fresh scene comes from fight() before each test; its foe() places an enemy and its pass() lets
 * the game run on. Some tests call an enemy's methods directly, to see one of them alone. Several
 * results hang on the order and number of draws from the run's generator, so one more draw in the
 * constructor or in dodgeVec breaks them.
 */
import { beforeEach, expect, test } from "vitest";
import type { AiKind } from "../../data/enemy-def";
import { fight } from "../fight.fixture";
import type { Enemy } from "./enemy";

let scene: ReturnType<typeof fight>;
beforeEach(() => {
  scene = fight();
});

test("a new enemy takes five numbers from the run's generator, in order", () => {
  const { G, game } = scene;
  game.rng = new G.RNG(12345);
  // A row without a cooldown falls back to 90, so cd is drawn between 30 and 90 whatever the data
  // say.
  const key = Object.keys(G.ENEMIES).find((each) => !G.ENEMIES[each].cooldown)!;
  const { cd, t, flank, strafe, strafeT } = new G.Enemy(key, 500, 288, game, 1);
  expect({ cd, t, strafe, strafeT }).toEqual({ cd: 89, t: 18, strafe: -1, strafeT: 101 });
  expect(flank).toBeCloseTo(-0.037907, 7);
  // The sixth number of the seed. One draw more or less in the constructor would shift it, even if
  // the five values above still fitted.
  expect(game.rng.next()).toBe(0.34747186047025025);
});

/** What ten seconds of watching show: how far it walked, how near it keeps, what it fired, whether it vanished. */
function watch(ai: AiKind) {
  const { G, game, room, player, pass } = scene;
  // Enough life that nothing in the ten seconds ends the enemy early.
  const enemy = scene.foe(ai, { hp: 1e6, maxHp: 1e6 });
  const seen = { walked: 0, distance: 0, shots: 0, faded: false, hid: false, jumped: false, fastest: 0 };
  // A shot stays in the room for many steps; the set counts each object once.
  const counted = new Set<object>();
  for (let i = 0; i < 600; i++) {
    const { x, y } = enemy;
    player.invuln = 10;
    // The player walks in a slow circle, one round in about 157 steps, so that leading and
    // flanking have something to work on.
    G.Input.override!.move = { x: 0.4 * Math.cos(i / 25), y: 0.4 * Math.sin(i / 25) };
    // Index 3 makes the skill 0.62, above the 0.5 that a wanderer needs before it lunges.
    game.floorIndex = 3;
    pass();
    const step = G.M.dist(x, y, enemy.x, enemy.y);
    // More than 40 pixels in one step is a jump and not walking. That is why a burrower may change
    // its place and still have walked less than 1.
    if (step > 40) seen.jumped = true;
    else seen.fastest = Math.max(seen.fastest, step);
    seen.walked += step > 40 ? 0 : step;
    seen.distance += G.M.dist(enemy.x, enemy.y, player.x, player.y) / 600;
    seen.faded ||= enemy.alpha < 0.2;
    seen.hid ||= enemy.invisible;
    for (const shot of room.shots) if (shot.owner === "enemy") counted.add(shot);
  }
  seen.shots = counted.size;
  return seen;
}

test.each<[AiKind, (seen: ReturnType<typeof watch>) => boolean]>([
  ["chase", ({ shots, distance, fastest }) => !shots && distance < 140 && fastest > 4],
  ["wander", ({ shots, walked, jumped }) => !shots && walked > 100 && !jumped],
  ["flyer", ({ distance, faded }) => distance < 200 && !faded],
  ["shooter", ({ shots, distance, walked }) => shots > 2 && distance > 120 && walked > 50],
  ["turret", ({ shots, walked }) => shots >= 8 && walked < 1],
  ["charger", ({ shots, fastest }) => !shots && fastest >= 6],
  ["burrow", ({ hid, jumped, shots, walked }) => hid && jumped && shots > 1 && walked < 1],
  ["ghost", ({ faded, jumped, walked }) => faded && !jumped && walked > 100],
  ["teleporter", ({ faded, jumped, hid, shots }) => faded && jumped && !hid && shots > 1],
  ["copy", ({ shots, distance }) => shots > 3 && distance > 100],
])("a %s can be told from the others", (ai, fits) => {
  const seen = watch(ai);
  // The record goes along as the message, so a failure shows which habit was off.
  expect(fits(seen), JSON.stringify(seen)).toBe(true);
});

test("whoever flies and has no shot comes down on those who stand still", () => {
  const { G, player, foe, pass } = fight();
  // Without a shot the flyer's pull stays at 1 even close by, so it does not back off.
  const def = Object.values(G.ENEMIES).find(({ ai, shoots }) => ai === "flyer" && !shoots)!;
  const enemy = foe("flyer", { def });
  let least = Number.POSITIVE_INFINITY;
  for (let i = 0; i < 300; i++) {
    pass();
    least = Math.min(least, G.M.dist(enemy.x, enemy.y, player.x, player.y));
  }
  expect(least).toBeLessThan(enemy.r);
});

test("depth sharpens: shorter wind-ups, more at once, a fuller ring, no trembling hand", () => {
  const { game, room, player, foe } = scene;
  const shooter = foe("shooter");
  const turret = foe("turret", { t: 0 });
  const busy = [foe("chase"), foe("chase")];
  // Two attacks already under way are what keeps the shooter from starting on the first floor.
  for (const enemy of busy) enemy.beginAttack("lunge");
  const read = () => {
    room.shots = [];
    turret.beginAttack("turret");
    turret.releaseAttack(player, room, game);
    // Closes the turret's attack again, so that only the two chasers are busy when the shooter
    // asks.
    turret.atk = null;
    // Five aims at a target that stands still: a single value means that no chance is left in
    // them.
    const aims = new Set(Array.from({ length: 5 }, () => shooter.aimAngle(player, 4, game.rng)));
    return {
      windup: shooter.windup(),
      free: shooter.canAttack(room),
      ring: room.shots.length,
      steady: aims.size === 1,
    };
  };
  expect(read()).toEqual({ windup: 16, free: false, ring: 4, steady: false });
  game.floorIndex = 10;
  // The wind-up loses one step for every two floors: 16 - 5 = 11.
  expect(read()).toEqual({ windup: 11, free: true, ring: 8, steady: true });
});

// The first runs into the rock with time to spare; the second has one step left, which runs out
// before it moves.
test.each([
  ["a rock", 32, 45],
  ["nothing", 18, 1],
])("a charger that meets %s is dazed for %d steps", (_what, stun, stateT) => {
  const { foe, room, G } = scene;
  const charger = foe("charger", { x: G.C.OX + 96, y: 300, state: "charge", stateT, wx: -1, wy: 0 });
  room.tiles[3][0] = 1;
  let dazed = 0;
  // Stops at the first daze, before later updates can count it down.
  for (let i = 0; i < 50 && !dazed; i++) {
    charger.update(room, scene.game);
    dazed = charger.stun;
  }
  expect(dazed).toBe(stun);
});

test("who burns to death does nothing more in that step", () => {
  const { foe, room, game } = scene;
  // The tick is due, and 10 times 0.1 takes the one point of life. The shot below is also one step
  // from its release, so both fall into the same update.
  const shooter = foe("shooter", { hp: 1, burnT: 50, burnDmg: 10, burnK: 0.1, dotTick: 19 });
  shooter.beginAttack("shoot");
  shooter.atk!.t = shooter.atk!.W - 1;
  shooter.update(room, game);
  expect(shooter.dead).toBe(true);
  expect(room.shots).toHaveLength(0);
});

test("a dodge is decided once for fourteen steps", () => {
  const { foe, room, game, G } = scene;
  game.floorIndex = 8;
  const enemy: Enemy = foe("chase", { x: 500, y: 250 });
  // Starts 80 pixels below the enemy and flies straight up at it.
  room.shots.push(new G.Shot(500, 330, 0, -8, { owner: "player" }));
  const before = game.rng.s;
  const answers = Array.from({ length: 15 }, () => enemy.dodgeVec(room, game));
  expect(new Set(answers).size).toBe(1);
  // A second generator, set to the saved state and moved on by one draw, shows that fifteen
  // questions cost a single draw.
  const drawn = new G.RNG(0);
  drawn.s = before;
  drawn.next();
  expect(game.rng.s).toBe(drawn.s);
});

test("a walker that an item left in the middle of rocks comes out where it can be hit", () => {
  const { G, room } = scene;
  for (const column of [1, 2, 3]) room.tiles[5][column] = 1;
  // The middle of the three rocks. A turret's mind never asks for a movement, so it cannot have
  // walked out by itself.
  const stuck = scene.foe("turret", { x: G.C.OX + 2.5 * G.C.TILE, y: G.C.OY + 5.5 * G.C.TILE });
  scene.pass(2);
  expect(room.rockAt(stuck.x, stuck.y)).toBe(false);
});

test("who thaws gets its colours back", () => {
  // The frost alone would last far longer than three steps, so it must end with the stun.
  const frozen = scene.foe("chase", { stun: 2, frozenT: 110 });
  scene.pass(2);
  expect(frozen.frozenT).toBeGreaterThan(0);
  scene.pass();
  expect(frozen.frozenT).toBe(0);
});
