/*
 * Plays runs from start to record: seeding, reset, the ways to end, the pause, tokens, falls
 * between floors and two players. The cases take a running game from the fixture, set fields or
 * press keys, advance it by exact numbers of steps, and then check the game's state and the
 * records sent to the account. Some swap parts of the shared namespace for stubs while they run.
 */
import { expect, test, vi } from "vitest";
import { G } from "../../namespace";
import type { PauseItem } from "../pause/pause";
import { fallen, startRun } from "./run.fixture";

test("a seed gives the same floor on every page", () => {
  const { G, game } = startRun();
  const floors = [12345, 7, 2024].map((seed) => {
    game.startRun(G.CHARACTERS[0], { seed });
    return game.floorSeed;
  });
  // The last draw would have been an alternative floor's seed.
  expect(floors).toEqual([658745472, 133054345, 1526477537]);
  // Without a seed option startRun hashes the text in game.seed; with neither it would take the
  // clock. The text has to outlive the reset, since fresh fields are assigned before the generator
  // is seeded.
  game.seed = "prueba";
  game.startRun(G.CHARACTERS[0]);
  expect(game.floorSeed).toBe(1806974019);
});

test("nothing of the last run stays", () => {
  const { G, game } = startRun();
  // A shallow copy of a run that has just begun is the yardstick, so the case holds whatever the
  // starting values are.
  const before = { ...game };
  const marks = {
    revealFloor: 0,
    revealSecret: 0,
    bloodFloor: 0,
    finale: {},
    megaSum: {},
    route: "dark",
    runWon: true,
  };
  Object.assign(game, marks, { hidePlayers: true, winT: 5, capOpen: { cap5: true } });
  game.startRun(G.CHARACTERS[0], { seed: 12345 });
  for (const key of [...Object.keys(marks), "hidePlayers", "winT", "capOpen"]) {
    expect(game, key).toHaveProperty(key, before[key as keyof typeof before]);
  }
});

test("a run ends by death, by quitting and by victory: once each, with its record and its end screen", async () => {
  const endings: Record<string, (run: ReturnType<typeof startRun>) => void | Promise<void>> = {
    death({ player, step }) {
      player.dead = true;
      step(41);
    },
    quitting({ game, press }) {
      press("Escape");
      expect(game.state).toBe("pause");
      game.pauseIdx = game.pauseItems().indexOf("Terminar partida");
      press("Enter");
      expect(game.state).toBe("pause");
      press("Enter");
    },
    async victory({ G, game, room, step }) {
      game.onBossKilled(room, fallen(G, "armored"));
      step(400); // nobody is there to ask whether to go on
      await Promise.resolve();
      step(300);
    },
    "victory, seconds away": ({ game, player, step }) => {
      // Far from run out after 41 steps, so the win expected here comes from a pending victory
      // outweighing the death.
      game.winT = 300;
      player.dead = true;
      step(41);
    },
    "victory as the fall ends": ({ game, player, step }) => {
      game.winT = 41;
      player.dead = true;
      step(41);
    },
  };
  for (const [ending, play] of Object.entries(endings)) {
    const run = startRun();
    const { game, records, press, step } = run;
    // The key's prefix decides the expected outcome, so a new ending that wins needs a name that
    // starts with it.
    const won = ending.startsWith("victory");
    await play(run);
    expect(game.state, ending).toBe(won ? "win" : "dead");
    // The run is already over, so runEnded turns this call away; otherwise there would be a second
    // record, and a won one even for the lost runs.
    game.endRun(true);
    expect(records, ending).toHaveLength(1);
    expect(records[0]).toMatchObject({ character: game.runChar?.id, won, mode: "classic", struct: 2, cfloor: 1 });
    game.endT = 0;
    step(29);
    press("Enter");
    expect(game.state, "too early to leave").toBe(won ? "win" : "dead");
    press("Enter");
    expect(game.state).toBe("menu");
  }
});

test("the pause neither loses a run nor a victory", () => {
  const { G, game, player, press } = startRun();
  const choose = (item: PauseItem) => {
    game.autoPause();
    game.pauseIdx = game.pauseItems().indexOf(item);
    press("Enter");
    if (game.pauseConfirm) press("Enter");
  };
  const leader = game.runChar;
  player.char = G.CHARACTERS[1]; // another of the team is in front
  const store = G.RunStore;
  // A blocking store makes startRun return false before anything is reset, so the paused run must
  // survive the refused restart, still not ended.
  G.RunStore = { ...store, blocking: () => true, load: async () => {} };
  choose("Reiniciar");
  expect([game.state, game.runEnded]).toEqual(["pause", false]);
  G.RunStore = store;
  choose("Reiniciar");
  expect([game.state, game.runChar]).toEqual(["play", leader]);

  game.saveRun = () => false; // as while a victory is on its way
  choose("Guardar y salir");
  expect([game.state, game.pauseMsg?.text]).toEqual(["pause", "No se pudo guardar la partida"]);
  game.winT = 200;
  choose("Guardar y salir");
  expect(game.state).toBe("win");
});

test("a run left within seconds leaves no record, and a late token belongs to its own run", async () => {
  const { G, game, records } = startRun();
  let answer = (_token: string): void => {};
  G.Account!.startRunToken = () => new Promise((resolve) => (answer = resolve));
  game.startRun(G.CHARACTERS[0], { seed: 1 });
  const first = answer;
  game.settleRun();
  game.startRun(G.CHARACTERS[0], { seed: 2 });
  // requestToken remembered the first run's runNo, which the second start has raised, so this
  // answer is dropped.
  first("old");
  await Promise.resolve();
  expect(game.runToken).toBeNull();
  answer("new");
  await Promise.resolve();
  expect(game.runToken).toBe("new");
  expect(records).toHaveLength(0);
  // 1200 steps at 60 a second are 20 seconds, exactly the shortest run that settleRun records.
  game.runT = 1200;
  game.settleRun();
  expect(records).toHaveLength(1);
  expect(records[0]).toMatchObject({ won: false, duration_sec: 20, token: "new" });
});

test("whether to go on is asked of who plays, not behind a host's bag or another question", async () => {
  const { game } = startRun();
  const ask = vi.fn(async () => false);
  const confirm = { open: false, close() {}, ask };
  G.Confirm = confirm;
  Object.assign(game, { winAsk: 1, state: "inventory" });
  game.updatePlay(true);
  Object.assign(game, { state: "play" });
  confirm.open = true;
  game.updatePlay(true);
  expect(ask).not.toHaveBeenCalled();

  // The stub answers false while open stays true, which counts as being pushed aside and not as a
  // no: winT stays null and winAsk is set to 30 for another try.
  game.askInfinite(); // and another question takes its place
  await vi.waitFor(() => expect([game.winAsk, game.winT]).toEqual([30, null]));
  Object.assign(confirm, { open: false });
  // Thirty updates use up that wait, so ask is called a second time.
  for (let i = 0; i < 30; i++) game.updatePlay(true);
  expect(ask).toHaveBeenCalledTimes(2);
  delete G.Confirm;
});

test("a fall lasts 70 steps, then the next floor opens", () => {
  const { game, step } = startRun();
  game.nextFloor({ x: 512, y: 378 });
  step(69);
  expect(game.floorIndex).toBe(0);
  step();
  expect(game.floorIndex).toBe(1);
  expect(game.transition).toMatchObject({ dir: "iris", t: 40 });
  expect(game.hidePlayers).toBe(false);
});

test("a hit-stop grows to the longest request, up to 12 steps, and never under reduced motion", () => {
  const { G, game, step } = startRun();
  game.freeze(10);
  game.freeze(4);
  expect(game.hitStop).toBe(10);
  game.freeze(50);
  expect(game.hitStop).toBe(12);
  // Uses up the 12 steps, so the zero below can only mean that the request under reduced motion
  // was refused.
  step(12);
  G.Settings.reduceMotion = true;
  game.freeze(10);
  G.Settings.reduceMotion = false;
  expect(game.hitStop).toBe(0);
});

test("of two players the second fall ends the run, and the fallen come back on the next floor", () => {
  const { G, game, step } = startRun();
  const players = [0, 1].map(() => new G.Player(G.CHARACTERS[0]));
  game.startRun(G.CHARACTERS[0], { seed: 5, players, local: players[0] });
  step(40);
  players[1].addItem(G.ITEMS.find(({ familiar }) => familiar)!, game, true);
  players[1].dead = true;
  players[1].x = players[0].x;
  step();
  expect(players[1]).toMatchObject({ downed: true, familiars: [] });
  expect(game.deathT).toBeNull();
  // A dead player's distance counts as infinite, so the fallen one is passed over even though it
  // is at distance zero from itself.
  expect(game.targetFor(players[1])).toBe(players[0]);
  // The fallen still count towards the party's size: 1 + 0.5 × 1 for a boss, 1 + 0.35 × 1 for
  // others.
  expect([game.coopHp(true), game.coopHp(false)]).toEqual([1.5, 1.35]);
  game.nextFloor();
  step(70);
  expect(players[1]).toMatchObject({ dead: false, downed: false, hp: 2, familiars: [{ dmg: 2.4 }] });
  for (const player of players) player.dead = true;
  step();
  expect(game.transition?.dir).toBe("dying");
});
