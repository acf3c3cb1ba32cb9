/*
 * Plays the league in a started game, advancing it step by step and comparing state, coins, camera
 * and bosses with fixed values. A shared helper begins a run with set seeds on the wanted floor
 * and hands out ways to stand, step and press the gym's button. On top of it, a small winning
 * routine plays one move at a time, which carries the full run to victory and also brings on a
 * leader's fall in the resume test. State and room are read through functions, because floors,
 * doors and resuming can put others in their place.
 */
import { expect, it } from "vitest";
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { startGame } from "../../start-game";
import type { Room } from "../../world/room/room";
import { rerollCost } from "./shop";
import type { LeagueState } from "./state";

/** A league run on one of its floors, its player safe. */
function league(floorIndex = 0) {
  const { G, game, step } = startGame({ seed: 1 });
  // No movement, shots or key presses come from outside; a test that needs a key sets it itself.
  G.Input.override = { move: null, shoot: null, hits: {} };
  game.startRun(G.CHARACTERS[0], { mode: "liga", seed: 3 });
  // The index must be set before newFloor, which builds the floor for it; floor 0 is already there
  // from startRun.
  if (floorIndex) Object.assign(game, { floorIndex }).newFloor();
  step(41); // the iris opens
  const player = game.player as Player;
  const stand = (x: number, y: number, steps = 1) => {
    for (let i = 0; i < steps; i++) {
      // Place and invulnerability are set anew before each step, so that neither a push nor a hit
      // in one step carries into the next.
      Object.assign(game.player as Player, { x, y, invuln: 9 }); // a resumed run has a new one
      step();
    }
  };
  // The button takes a new press only after the player has stepped off it, hence one step 200
  // below the centre and then one on it.
  const pressButton = () => {
    stand(G.C.CX, G.C.CY + 200);
    stand(G.C.CX, G.C.CY);
  };
  return {
    G,
    game,
    player,
    step,
    stand,
    pressButton,
    state: () => game.liga as LeagueState,
    room: () => game.room as Room,
  };
}

/** One step of somebody who always wins: presses, strikes, and goes down. */
function conquer({ G, game, state, room, stand, pressButton }: ReturnType<typeof league>): void {
  const { x, y } = game.player as Player;
  for (const enemy of room().enemies) {
    if (!enemy.dead && enemy.vulnerable) enemy.takeDamage(enemy.maxHp, null, room(), game);
  }
  const way = room().others.find(({ kind }) => kind === "trapdoor");
  // Pressed again in each move while the medal screen is up, since it takes no choice in its first
  // 40 steps.
  if (state().medalAt !== null) G.Input.press("Enter");
  // In a gym the trapdoor is taken only when extra is 1, elsewhere when it is 0. So after a
  // leader's fall the next branch presses the button for the extra boss before the run goes down.
  if (room().cleared && !game.transition && way && state().extra === Number(room().type === "gym")) stand(way.x, way.y);
  else if (room().type === "gym" && room().cleared && state().phase === "idle") pressButton();
  else stand(x, y);
}

const bossesOf = (game: Game, seen: string[]): void => {
  const key = game.room?.boss?.key;
  // A boss stays in the room for many steps, so its key is noted only when it differs from the
  // last one noted.
  if (key && seen.at(-1) !== key) seen.push(key);
};

it("leads past every leader, an extra boss each, the elite and the champion's team to the victory", () => {
  const run = league();
  const { G, game } = run;
  const seen: string[] = [];
  // The bound ends a run that gets stuck, which then fails at the comparison below instead of
  // looping forever.
  for (let left = 30_000; left > 0 && game.state === "play"; left--) {
    conquer(run);
    bossesOf(game, seen);
  }
  expect([game.state, game.floorIndex, run.state().medals.length, run.state().elite]).toEqual(["win", 12, 8, 4]);
  const { GYMS, ELITE, CHAMP } = G.LIGA;
  // The first 16 entries alternate leader and extra boss, so gym 2 has them at 4 and 5. Even
  // places are kept there, and everything from 16 on: four elites, then the champion's team.
  expect(seen.filter((_key, i) => i >= 16 || i % 2 === 0)).toEqual([
    ...[...GYMS, ...ELITE].map(({ boss }) => boss),
    ...CHAMP.team,
  ]);
  for (const [i, { boss, extra }] of GYMS.entries()) {
    expect(extra).toContain(seen[2 * i + 1]);
    expect(extra).not.toContain(boss);
  }
}, 30_000);

// The rows show difficulty rising by two a floor through the gyms, 7 giving 14, and by one from
// floor 8 on, 11 giving 19.
it.each([
  [0, "GIMNASIO 1/8", 0],
  [7, "GIMNASIO 8/8", 14],
  [8, "CUADRILO 1/4", 16],
  [11, "CUADRILO 4/4", 19],
  [12, "CAMPEÓN", 20],
])("floor %i is %s, as hard as %i", (floorIndex, label, difficulty) => {
  const { G, game } = league(floorIndex);
  expect([G.floorLabel(game), game.scaleFloor()]).toEqual([label, difficulty]);
});

it("the button stops a wave for half a heart, once one has stepped off it", () => {
  const { G, game, player, state, room, stand, pressButton } = league();
  const { CX, CY } = G.C;
  pressButton();
  // Twenty more steps on the button must not count as a second press: the wave runs on and nothing
  // is paid.
  stand(CX, CY, 20);
  expect([state().phase, state().wave, state().spawnQ.length, player.hp]).toEqual(["wave", 1, 5, player.maxHp]);
  // The soul half heart pays for the stop, so hp stays full.
  player.soul = 1;
  pressButton();
  expect([state().phase, player.soul, player.hp]).toEqual(["idle", 0, player.maxHp]);
  // A hundred steps later none of the queued foes has come in and no loot has dropped.
  stand(CX, CY, 100);
  expect([room().cleared, room().enemies.length, room().pickups.length]).toEqual([true, 0, 0]);

  pressButton();
  // With one hp and no soul left the stop is refused and wave 2 runs on. It is wave 2 because the
  // stopped first wave still counts.
  player.hp = 1;
  pressButton();
  expect([state().phase, state().wave, player.hp, game.banner?.sub]).toEqual(["wave", 2, 1, "Cuesta medio corazón"]);
});

it("the tall gym has a camera, which waits at the door of the next room", () => {
  const { G, game, player, stand, step } = league();
  expect([G.C.ROWS, game.camY]).toEqual([18, 704]);
  // Two hundred steps at the centre give the camera time to glide from 704 to its resting place at
  // 382.
  stand(player.x, G.C.CY, 200);
  expect(game.camY).toBe(382);
  game.changeRoom("e");
  // Rows and camera are compared without a step in between, because the room change itself must
  // set them.
  expect([game.room?.type, G.C.ROWS, game.camY]).toEqual(["shop", 7, 0]);
  step(20);
  game.changeRoom("w");
  expect([game.room?.type, G.C.ROWS, game.camY]).toEqual(["gym", 18, 382]);
});

it("the keeper changes the wares twice for nothing, then dearer each time", () => {
  const { G, game, player, step, state } = league();
  game.changeRoom("e");
  step(20);
  const ask = (below = 30) => {
    const keeper = game.room?.others.find(({ kind }) => kind === "npc");
    Object.assign(player, { x: keeper?.x, y: (keeper?.y ?? 0) + below });
    G.Input.override = { move: null, shoot: null, hits: { e: true } };
    step();
  };
  // Opens a way in from the north, which makes somebody standing above the keeper count as just
  // coming in.
  Object.assign(game.room?.doors ?? {}, { n: { to: "secret", state: "open", targetType: "secret" } });
  ask(-30); // who comes in behind the keeper; the key doesn't pass to the active item either
  expect([state().rerolls, G.Liga.interactNear(game, player)]).toEqual([0, "keeper"]);
  player.coins = 5;
  const coins = [0, 1, 2, 3].map(() => {
    ask();
    return player.coins;
  });
  // The first two changes are free and the third costs 2. The fourth would cost 4, so with 3 coins
  // it is refused and neither coins nor count change.
  expect(coins).toEqual([5, 5, 3, 3]);
  expect([state().rerolls, game.banner?.sub]).toEqual([3, "Te faltan 1 Mirlcoins"]);
  expect([4, 5, 6, 7, 11].map(rerollCost)).toEqual([10, 14, 20, 26, 96]);
});

it.each([
  [0, 0, 476, 0],
  [6, 0, 2659, 1],
  [7, 1, 3607, 2],
  [12, 0, 4628, 2],
])("on floor %i a boss raised by %i has %i life and %i affixes", (floorIndex, raised, life, affixes) => {
  const { G, game } = league(floorIndex);
  G.BossKit.adapt = () => {}; // a party of just the expected strength
  // The same boss is used in every row, so life and affixes differ only through the floor and the
  // raise.
  const boss = G.Liga.spawnBoss(game, "lg_tempanor", 500, 200, raised);
  expect([boss?.maxHp, boss?.aff?.length ?? 0]).toEqual([life, affixes]);
});

it("a broken wave is fought again after a resume, and what a leader left still lies there", () => {
  const run = league(2);
  const { G, game, player, state, stand, pressButton } = run;
  Object.assign(state(), { wave: 3 });
  pressButton();
  // Waits well below the button, so as not to stop the wave, until nine foes are in the room.
  stand(player.x, G.C.CY + 200, 80);
  expect([state().wave, run.room().enemies.length]).toEqual([4, 9]);
  game.saveRun();
  game.resumeRun();
  // The save was made during wave 4, and the resumed run stands idle at 3 in an empty, cleared
  // room, so the next press starts wave 4 again.
  expect([state().phase, state().wave, run.room().enemies.length, run.room().cleared]).toEqual(["idle", 3, 0, true]);

  Object.assign(state(), { wave: 6 });
  // The loop ends as soon as the leader's fall sets medalAt, before conquer can press Enter on the
  // medal screen.
  for (let left = 2000; left > 0 && state().medalAt === null; left--) conquer(run);
  state().medalAt = null; // whoever saves on the medal screen closes it
  game.saveRun();
  game.resumeRun();
  expect([game.floorIndex, state().medals, state().medalAt, run.room().pedestals.length]).toEqual([2, [2], null, 1]);
  expect([game.banner?.sub, run.room().others.some(({ kind }) => kind === "trapdoor")]).toEqual([
    "Líder vencido · jefe extra en el botón, o baja por la trampilla",
    true,
  ]);
});
