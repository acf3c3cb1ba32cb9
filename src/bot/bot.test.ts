/*
 * Checks the auto-player in two ways. Real runs are stepped from a seed to see that it gets down a
 * floor and does so repeatably. For single decisions, `wishIn` builds a bare room around a player
 * who stands still, lets the bot update, and collects the move, aim and key presses it leaves in
 * `G.Input.override`. `G` is shared by the tests, so query flags set in one are deleted at its
 * end.
 */
import { expect, it } from "vitest";
import type { InputOverride } from "../core/input";
import type { Game, GameState } from "../game/game";
import { startGame } from "../start-game";

const { G } = startGame({ seed: 1, search: "?offline=1&bot=1" });

/** A run of the auto-player from its first step. */
function begin(seed: number) {
  const started = startGame({ seed });
  // Emptied so that a second run starts from the same record of bosses as the first.
  G.Settings.recentBosses = {};
  started.game.startRun(G.CHARACTERS[0], { seed });
  return started;
}

it("finds its way from floor to floor, and the same seed plays the same run", () => {
  G.query.god = "1"; // whether it would live through it is a matter of balance
  const play = () => {
    const { game, step } = begin(57);
    // The frame limit ends a run that gets stuck; the floor would then still be 1 and the check
    // below would fail.
    while (game.floorIndex < 1 && game.state === "play" && game.frame < 20_000) step();
    const { stats, hp, x, y } = game.player!; // the run goes on
    return { floor: game.floorIndex + 1, steps: game.frame, rooms: stats.rooms, kills: stats.kills, hp, x, y };
  };
  const first = play();
  expect(first.floor).toBe(2);
  // Position and health are compared exactly, so a single differing step would be likely to show.
  expect(play()).toEqual(first);
  delete G.query.god;
});

it("presses what each screen needs, and nothing in a party's menus", () => {
  const { game } = begin(1);
  const hitsIn = (state: GameState): string[] => {
    game.state = state;
    game.frame = 60;
    G.Bot.update(game);
    return Object.keys((G.Input.override as InputOverride).hits);
  };
  const states: GameState[] = ["menu", "modes", "pause", "dead", "options"];
  expect(states.map(hitsIn)).toEqual([["Enter"], ["Enter"], ["Escape"], ["Enter"], []]);
  // Read before the second round, which passes through the death screen again.
  expect(G.Bot.log).toEqual(["dead en planta 1"]);
  G.query.coop = "1";
  expect(states.map(hitsIn)).toEqual([[], [], ["Escape"], [], []]);
  delete G.query.coop;
});

/** What it wishes for in a room of which only so much is there: a door leads up, a foe may stand to the right. */
function wishIn(things: object, me: object = {}, steps = 1, others: object = {}): InputOverride[] {
  // The player is in `a`, whose one door leads to the boss room `b`.
  const nodes = { a: { key: "a", type: "normal", doors: { n: "b" } }, b: { key: "b", type: "boss", doors: {} } };
  const empty = { enemies: [], shots: [], hazards: [], pickups: [], pedestals: [], others: [] };
  const doors = { n: { state: "open" } };
  // The door lies at (400, 100), straight above the player at (400, 300), so leaving the room
  // shows as a move of (0, -1).
  const room = { ...empty, type: "normal", cleared: true, node: nodes.a, doors, doorPos: () => ({ x: 400, y: 100 }) };
  const player = { x: 400, y: 300, r: 12, hp: 6, maxHp: 6, soul: 0, coins: 4, keys: 0, bombs: 1, flags: {}, ...me };
  Object.assign(room, things);
  const rooms = { a: room, ...others };
  const game = { state: "play", frame: 1, floorIndex: 0, player, room, floor: { nodes }, rooms };
  // The bot keeps something between updates, which must not reach from one case into the next.
  G.Bot.forget();
  return Array.from({ length: steps }, () => {
    // Nobody carries the wishes out: player and room stay as they are from step to step, which is
    // how a bot that is stuck can be tested.
    G.Bot.update({ ...game, fullMsg: () => null, sharedTaken: () => true } as unknown as Game);
    return G.Input.override!;
  });
}

/**
 * Places are counted from the player: `foe(181, 0)` stands 181 to the right.
 */
const foe = (x: number, y: number, more = {}) => ({ x: 400 + x, y: 300 + y, r: 12, vulnerable: true, ...more });
const ROOT = Math.SQRT1_2;

// Each row ends with the expected move and then the expected aim. At 180 the bot stays, at 181 it
// comes nearer. A foe at (130, 60) is aimed at diagonally while the bot moves up: 70 further up
// the foe would be at (130, 130), exactly on the diagonal.
it.each([
  ["goes near enough", [foe(181, 0)], {}, [1, 0], [1, 0]],
  ["stands where it likes to be", [foe(180, 0)], {}, [0, 0], [1, 0]],
  ["keeps off a boss", [foe(0, 159, { boss: true })], {}, [0, -1], [0, 1]],
  ["goes near with a knife", [foe(-69, 0)], { w_knife: true }, [-1, 0], [-1, 0]],
  ["shoots straight at what is nearly straight ahead", [foe(130, 30)], {}, [0, 0], [1, 0]],
  ["gets into a diagonal", [foe(130, 60)], {}, [0, -1], [ROOT, ROOT]],
  ["leaves alone what cannot be hurt", [foe(0, 60, { vulnerable: false }), foe(150, 0)], {}, [0, 0], [1, 0]],
])("in a fight it %s", (_what, enemies, flags, [x, y], [aimX, aimY]) => {
  const [{ move, shoot }] = wishIn({ enemies }, { flags });
  // Four decimals as text, so that neither rounding in the diagonals nor a negative zero counts as
  // a difference.
  expect([move!.x, move!.y, shoot!.x, shoot!.y].map((part) => part.toFixed(4))).toEqual(
    [x, y, aimX, aimY].map((part) => part.toFixed(4)),
  );
});

// The rectangle reaches from y 250 to 310, and the player at 300 is 10 from its lower side but 50
// from the upper, so the way out is down.
it.each([
  ["a shot that comes", { shots: [{ x: 450, y: 300, vx: -4, vy: 0 }] }, [0, -1]],
  ["no shot that leaves", { shots: [{ x: 410, y: 300, vx: 4, vy: 0 }] }, [0, 0]],
  ["bad ground", { hazards: [{ type: "acid", x: 400, y: 349, r: 20 }] }, [0, -1]],
  ["no scrap", { hazards: [{ type: "scrap", x: 400, y: 349, r: 20 }] }, [0, 0]],
  ["a circle", { tells: [{ k: "circle", x: 400, y: 337, r: 14 }] }, [0, -1]],
  ["a column", { tells: [{ k: "col", x: 401, y: 0, w: 10 }] }, [-1, 0]],
  ["a rectangle, by its nearest side", { tells: [{ k: "rect", x: 300, y: 250, w: 200, h: 60 }] }, [0, 1]],
  ["a line, to the side where it stands", { tells: [{ k: "line", x: 300, y: 310, a: 0, len: 200, w: 20 }] }, [0, -1]],
  ["what hurts by touch", { enemies: [foe(150, 0), foe(0, -160, { r: 99, contact: true })] }, [0, 1]],
])("steps out of the way of %s", (_what, things, [x, y]) => {
  // The foe at 150 is near enough that the bot would otherwise stand still, so a move comes from
  // the danger. The last row brings its own foes, which replace this one.
  const [{ move }] = wishIn({ enemies: [foe(150, 0)], ...things });
  expect(move!.x).toBeCloseTo(x);
  expect(move!.y).toBeCloseTo(y);
});

/**
 * The thing lies 100 to the right, at right angles to the way to the door, so the move tells which
 * of the two was chosen.
 */
const there = (more: object) => [{ x: 500, y: 300, price: 0, ...more }];

// The player has 4 coins, no key and full health unless the row says otherwise, so a price of 5 is
// too dear.
it.each([
  ["a coin", { pickups: there({ type: "coin" }) }, {}, true],
  ["a heart when hurt", { pickups: there({ type: "heart" }) }, { hp: 5 }, true],
  ["a heart in full health", { pickups: there({ type: "heart" }) }, {}, false],
  ["a golden chest without a key", { pickups: there({ type: "goldchest" }) }, {}, false],
  ["an item", { pedestals: there({}) }, {}, true],
  ["an item too dear", { pedestals: there({ price: 5 }) }, {}, false],
  ["an item paid in hearts", { pedestals: there({ price: -1 }) }, {}, false],
  ["a second active item", { pedestals: there({ isActive: true }) }, { active: {} }, false],
  ["a mate's share", { pedestals: there({ share: "treasure" }) }, {}, false],
  ["the way down", { others: there({ kind: "trapdoor" }) }, {}, true],
  ["the way down while it opens", { others: there({ kind: "trapdoor_opening" }) }, {}, false],
])("goes for what is worth it, or else through the door: %s", (_what, things, me, worth) => {
  const [{ move }] = wishIn(things, me);
  expect(move).toEqual(worth ? { x: 1, y: 0 } : { x: 0, y: -1 });
});

it("goes back to where the boss fell when it has seen everything: the way down is there", () => {
  // Both rooms are seen and the boss room is cleared, so the door up is taken to go back there.
  const [{ move }] = wishIn({ visited: true }, {}, 1, { b: { type: "boss", visited: true, cleared: true } });
  expect(move).toEqual({ x: 0, y: -1 });
});

it("walks off in any direction when it stands still too long, and at last drops a bomb", () => {
  // A foe at 150 gives no reason to move, and 170 steps reach past the bomb expected at index 161.
  const wishes = wishIn({ enemies: [foe(150, 0)] }, {}, 170);
  // Walking off shows as a wish without a shot: indexes 0 to 40 still shoot at the foe.
  expect(wishes.findIndex(({ shoot }) => !shoot)).toBe(41);
  expect(wishes.findIndex(({ hits }) => hits.q)).toBe(41 + 4 * 30);
});
