/*
 * Drives the auto-player through a real game and reads its decisions from the override it leaves
 * in `G.Input`. One test plays whole runs, one checks the presses for each screen, and one sets up
 * a bare room to check single moves. All of them share the `G` made at the top, so a test that
 * sets a query flag deletes it again at its end.
 */
import { expect, it } from "vitest";
import type { Enemy } from "../combat/enemy";
import type { GameState } from "../game/game";
import { startGame } from "../start-game";
import type { InputOverride } from "./input";

const { G } = startGame({ seed: 1, search: "?offline=1&bot=1" });

/** A run of the auto-player from its first step. */
function begin(seed: number) {
  const started = startGame({ seed });
  // The settings are shared between runs, so this record is emptied first; otherwise two runs of
  // one seed could begin from different data.
  G.Settings.recentBosses = {};
  started.game.startRun(G.CHARACTERS[0], { seed });
  return started;
}

it("finds its way from floor to floor, and the same seed plays the same run", () => {
  G.query.god = "1"; // whether it would live through it is a matter of balance
  // The frame limit makes a player that gets stuck fail the check of the floor instead of looping
  // forever.
  const play = () => {
    const { game, step } = begin(57);
    while (game.floorIndex < 1 && game.state === "play" && game.frame < 20_000) step();
    const { stats, hp, x, y } = game.player!; // the run goes on
    return { floor: game.floorIndex + 1, steps: game.frame, rooms: stats.rooms, kills: stats.kills, hp, x, y };
  };
  const first = play();
  expect(first.floor).toBe(2);
  expect(play()).toEqual(first);
  delete G.query.god;
});

it("presses what each screen needs, and nothing in a party's menus", () => {
  const { game } = begin(1);
  const hitsIn = (state: GameState): string[] => {
    game.state = state;
    // A multiple of both beats, 20 for menus and 60 for the end screens, so a press is due in
    // whichever state is set.
    game.frame = 60;
    G.Bot.update(game);
    return Object.keys((G.Input.override as InputOverride).hits);
  };
  const states: GameState[] = ["menu", "modes", "pause", "dead", "options"];
  expect(states.map(hitsIn)).toEqual([["Enter"], ["Enter"], ["Escape"], ["Enter"], []]);
  expect(G.Bot.log).toEqual(["dead en planta 1"]);
  G.query.coop = "1";
  // With the flag set, `update` returns before any press unless the state is play or pause, so
  // just Escape is left.
  expect(states.map(hitsIn)).toEqual([[], [], ["Escape"], [], []]);
  delete G.query.coop;
});

it("shoots along the nearest of eight directions, and steps out of a shot's way", () => {
  const { game, step } = begin(1);
  step(60);
  const { room, player } = game as { room: NonNullable<typeof game.room>; player: NonNullable<typeof game.player> };
  for (const row of room.tiles) row.fill(0);
  const wish = (): InputOverride => {
    G.Bot.update(game);
    return G.Input.override as InputOverride;
  };
  const foeAt = (x: number, y: number): Enemy => {
    const foe = new G.Enemy(Object.keys(G.ENEMIES)[0], player.x + x, player.y + y, game);
    foe.spawnT = 0;
    return foe;
  };
  // The angle is about 17 degrees, below the 22.5 that lie halfway to the diagonal, so the shot
  // goes straight; 60 down instead of 30 makes it 31 degrees, and the diagonal is nearer.
  room.enemies = [foeAt(100, 30)];
  expect(wish().shoot).toEqual({ x: 1, y: 0 });
  room.enemies = [foeAt(100, 60)];
  expect(wish().shoot?.y).toBeCloseTo(Math.SQRT1_2);

  const shot = new G.Shot(player.x + 80, player.y, -4, 0, { owner: "enemy" });
  shot.life = 30;
  // With nobody to fight, the walk to the coin decides the move.
  room.enemies = [];
  room.pickups = [new G.Pickup("coin", player.x + 200, player.y)];
  expect(wish().move).toEqual({ x: 1, y: 0 });
  room.shots = [shot];
  expect(wish().move?.y).not.toBe(0);
});
