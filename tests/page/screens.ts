/**
 * Every canvas screen as somebody sees it who has played for months: their numbers are as long as numbers get. The function
 * runs in the page and shares nothing with this file but its types.
 */
import type { MissionRow, RunRecord } from "../../src/account/records";
import type { GameState } from "../../src/game/game";

declare global {
  interface Window {
    /** Opens one after the other; some build on the one before. */
    screens: [name: string, open: () => unknown][];
  }
}

/**
 * Replaces the account's answers with fixed ones, builds sample rows and leaves the list of
 * screens on the window. Calling it opens nothing: the caller runs the entries, in order, because
 * they all change the same game. The game's global has to be there already.
 */
export function prepareScreens(): void {
  const G = window.__GLWE;
  const { game, Account, Input, CHARACTERS, ITEMS } = G;
  const HOUR = 3_600_000;

  const stats = { runs: 415, wins: 124, deaths: 291, kills: 184_233, rooms: 20_411, items_taken: 9120, coop_runs: 133 };
  // The numbers fall from one character to the next, from 160 runs and floor 90 to 41 runs and
  // floor 83, so the rows differ.
  const runs = CHARACTERS.slice(0, 8).map(({ id }, i) => [id, { runs: 160 - 17 * i, wins: 9, best_floor: 90 - i }]);
  const profile = { ...stats, best_floor: 36, play_time_sec: 1_002_600, per_char: Object.fromEntries(runs) };
  // These stand in for the account's own methods from now on. Since fetchMissions does nothing, it
  // can't replace the missions that are put in place further down.
  Object.assign(Account, {
    stats: () => profile,
    fichas: () => 1_234_567,
    goldTickets: () => 12_345,
    megaTickets: () => 1234,
    canGacha: () => true,
    fetchMissions: async () => {},
  });

  // Without a fourth argument the progress equals the target, so the mission is complete. The
  // daily ones thus show three cases: slot 1 done and claimed, slot 2 done but unclaimed, slot 3
  // at 4 of 25.
  const mission = (slot: number, kind: MissionRow["kind"], target: number, progress = target): MissionRow => ({
    ...{ period: "d2026-01-01", slot, kind, target, progress },
    ...{ reward: 30 + slot, claimed: slot === 1 },
  });
  // Times are counted from now, so countdowns have the same length on whatever day this runs. A
  // negative number lies in the past.
  const inHours = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString();
  const missions = {
    daily: [mission(1, "kills", 300), mission(2, "runs", 3), mission(3, "rooms", 25, 4)],
    weekly: [mission(1, "floor", 12), mission(2, "bosses", 20), mission(3, "win", 3)],
    ...{ daily_reset: inHours(27), weekly_reset: inHours(111), now: inHours(0) },
  };

  // The index picks the character and also the age, so run(2) was played two hours ago. Whatever
  // is in more comes last and wins over the fixed values.
  const run = (i: number, more?: Partial<RunRecord>): RunRecord => ({
    ...{ character: CHARACTERS[i].id, final_dex: CHARACTERS[i].dex, floor: 12, won: false, kills: 1234, rooms: 156 },
    ...{ megas: 3, duration_sec: 90_000, coop_players: 1, created_at: inHours(-i), mode: "classic" },
    ...{ items: ITEMS.slice(0, 90).map(({ id }) => id), ...more },
  });
  // Rows are already in order of wins, from 140 down to 41, and kills fall from 98,765 to 9,665.
  // Row 6 bears the player's own name, and every third row has a title. CHARACTERS needs at least
  // 100 entries, or reading dex fails.
  const trainers = Array.from({ length: 100 }, (_, i) => ({
    ...{ trainer_name: i === 6 ? Account.user?.trainerName : `Entrenador${i}`, avatar_dex: CHARACTERS[i].dex },
    ...{ best_floor: 36, wins: 140 - i, kills: 98_765 - 900 * i, title: i % 3 ? null : `t${i}`, frame: null },
  }));
  const champions = trainers.map((row) => ({ ...row, best_gyms: 8, best_elite: 4, champs: 12, best_time: 4821 }));
  const boards = { rows: { wins: trainers, best_floor: trainers, kills: trainers, liga: champions } };
  const seasons = { classic: { season: 12 }, liga: { season: 12 } };

  // Runs whole frames by hand. The key is pressed once before the first update, and endFrame
  // closes the input of each frame, so the remaining steps only let time pass.
  const step = (steps = 1, key = ""): void => {
    if (key) Input.press(key);
    for (; steps > 0; steps--) {
      game.update();
      Input.endFrame();
    }
  };
  // Sets the state directly, without the game's own way of opening a screen. Everything not named
  // in more stays as the previous screen left it.
  const to = (state: GameState, more: object = {}) => Object.assign(game, { state, ...more });
  // Closes what earlier entries may have left open over the menu, and puts the mouse far outside
  // the canvas so that it points at nothing.
  const home = (): void => {
    to("menu", { dropOpen: false, newsOpen: false, buildView: null, custOpen: false });
    Object.assign(Input.mouse, { x: -999, y: -999 });
  };
  // Starts a run from a fixed seed and then fills the player's pockets. The additions must follow
  // startRun, which provides the player they are written to.
  const play = (mode?: "liga"): void => {
    home();
    game.startRun(CHARACTERS[0], { seed: 3, mode });
    if (!game.player) return;
    game.player.items.push(...ITEMS.slice(0, 60).map(({ id }) => id));
    Object.assign(game.player, { coins: 99, active: G.ACTIVES[0] });
    Object.assign(game.player.stats, { kills: 1234, rooms: 156, damageTaken: 17 });
    // Drops the transition and moves the screens' timers on, so that what opens next is not caught
    // at its first frame.
    Object.assign(game, { transition: null, runT: 301_500, pauseT: 10, invT: 10, endT: 60 });
  };
  // The account's draw is replaced before the game asks for it, so the results are known: the
  // first characters of the list, every other one new.
  const pulled = async (count: 1 | 10): Promise<void> => {
    const results = CHARACTERS.slice(0, count).map(({ id, dex }, i) => ({
      ...{ id, dex, rarity: "legendary", new: i % 2 === 0, refund: 15, key: `char:${id}` },
    }));
    Object.assign(Account, { gachaPull: async () => ({ results }) });
    game.openGacha();
    await game.gachaPull(count);
    // The game has finished handling the answer by now, so setting the phase jumps straight to the
    // result. Set any earlier, it could be overwritten by the draw itself.
    Object.assign(game.gacha ?? {}, { phase: "result", t: 500 });
  };
  // Names count from 1 while open receives an index from 0: "news 1" opens slide 0.
  const many = (name: string, count: number, open: (i: number) => unknown): Window["screens"] =>
    Array.from({ length: count }, (_, i) => [`${name} ${i + 1}`, () => open(i)]);

  window.screens = [
    ["home", home],
    ["list", () => to("menu", { dropOpen: true })],
    ...many("news", G.newsSlides().length, (i) => {
      // The first slide needs no key, and each later one presses ArrowRight once from the slide
      // before. The third is therefore only right after the first two.
      to("menu", { dropOpen: false, newsOpen: true });
      step(20, i ? "ArrowRight" : "");
    }),
    ...many("modes", 4, (i) => {
      home();
      game.openModes();
      // The choice is set after openModes, and 30 frames follow so that the screen can settle on
      // it.
      game.modeIdx = i;
      step(30);
    }),
    ["team", () => game.openTeam()],
    ["type chart", () => to("typechart")],
    ["catalogue", () => game.openCollection()],
    [
      "profile",
      () => {
        game.openProfile();
        // The view is replaced after opening, so the screen shows these two runs, one lost and one
        // won, instead of a loading state.
        game.profView = { loading: false, rows: [run(1), run(2, { won: true })], err: null, source: "cloud", rank: 17 };
      },
    ],
    ...many("customize", 4, (i) => {
      game.openCustomize();
      game.custTab = i;
    }),
    ["build", () => game.openBuild({ run: run(1), name: "Wilhelmina" })],
    [
      "ranking",
      () => {
        // The customize and build screens before this one are closed by going home first. The two
        // rankings that follow change only the order or the mode and live on the rows set here.
        home();
        game.openLeaderboard("classic");
        Object.assign(game.boardView, { ...boards, loading: {}, seasons });
      },
    ],
    ["ranking by kills", () => Object.assign(game, { boardSort: 2 })],
    ["ranking of the league", () => Object.assign(game, { boardMode: "liga" })],
    ["gacha", () => game.openGacha()],
    ["mega gacha", () => Object.assign(game.gacha ?? {}, { region: G.MEGA_REGION })],
    ["one draw", () => pulled(1)],
    ["ten draws", () => pulled(10)],
    [
      "missions",
      () => {
        game.openMissions();
        // The rows come after openMissions, and one update then runs with them in place.
        Object.assign(Account, { missions });
        step();
      },
    ],
    ["wiki", () => game.openWiki()],
    ...many("wiki", 7, (cat) => Object.assign(game.wikiV ?? {}, { cat, view: "list", sel: 2 })),
    ["patches", () => game.openPatches()],
    ...many("options", 6, (i) => {
      game.openOptions("menu");
      Object.assign(game, { optTab: i, optIdx: 1, optT: 10 });
    }),
    ...many("help", 5, (i) => to("help", { helpPage: i })),
    ["credits", () => to("credits", { creditsScroll: 700 })],
    ["credits' reward", () => Object.assign(game, { creditsMsg: { reward: {}, t: 40 } })],
    ["pause", () => [play(), to("pause")]],
    ["pause, asking", () => Object.assign(game, { pauseConfirm: "Reiniciar" })],
    ["backpack", () => to("inventory")],
    ["active item", () => Object.assign(game, { invAct: true })],
    ["defeat", () => to("dead", { deathT: null })],
    ["victory", () => to("win")],
    ["defeat in the league", () => [play("liga"), to("dead")]],
  ];
}
