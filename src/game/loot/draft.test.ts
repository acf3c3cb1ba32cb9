/*
 * Plays out the sharing of a boss's items among four players, from the kill to the last turn. A
 * helper starts a seeded run, empties the room and kills a boss, so that the only stands are the
 * rewards. The tests then step the game and compare whose turn it is, the turn's clock and the
 * items left in each group.
 */
import { expect, test } from "vitest";
import type { Player } from "../../combat/player/player";
import { fallen, startRun } from "../run/run.fixture";

function startDraft(boss: "plain" | "armored" = "plain") {
  const run = startRun();
  const { G, game, step } = run;
  const players = [0, 1, 2, 3].map((slot) => Object.assign(new G.Player(G.CHARACTERS[0]), { slot, name: `P${slot}` }));
  game.startRun(G.CHARACTERS[0], { seed: 8, players, local: players[0] });
  step(40);
  const room = game.room!;
  Object.assign(room, { pedestals: [], pickups: [], others: [] });
  game.onBossKilled(room, fallen(G, boss));
  const left = (group: string) => room.pedestals.filter(({ taken, share }) => !taken && share === group);
  // Read afresh at each call, since the turn moves on with the steps.
  const chooser = (): Player => room.draft!.order[room.draft!.idx];
  return { ...run, players, room, left, chooser };
}

test("four players choose in turns, and whoever takes too long gets any one", () => {
  const { G, game, players, room, left, chooser, step } = startDraft();
  expect(new Set(room.draft!.order)).toEqual(new Set(players));
  const [first, second, third, fourth] = room.draft!.order;
  const [pedestal] = left("boss");
  expect(game.draftBlocked(pedestal, room, second)).toBe(first);
  first.active = G.itemById("cuerda"); // stays on the stand, and is nobody's share
  Object.assign(pedestal, { def: G.itemById("humo"), isActive: true });
  game.pickUp(pedestal, first);
  step();
  // The step that passes the turn resets the clock to 900 and already counts one down.
  expect([chooser(), room.draft!.t]).toEqual([second, 899]);

  game.transition = { dir: "iris", t: 10 }; // the clock stands still
  step(10);
  expect(room.draft!.t).toBe(899);
  step(899);
  // Of four shares, one was picked and one handed out when the clock ran down.
  expect([second.items.length, left("boss").length]).toEqual([1, 2]);

  third.gone = true;
  // A player who left and one with a full bag are both skipped, which ends the draft.
  fourth.items = new Array(100).fill("zinc");
  step(2);
  expect([room.draft, left("boss"), room.draftGroups]).toEqual([null, [], []]);
  const rest = room.pedestals.filter(({ taken }) => !taken);
  // Two unclaimed shares and the swapped active item remain, free for anyone.
  expect(rest.map((one) => game.draftBlocked(one, room, first))).toEqual([null, null, null]);
});

test("a mega boss's second row waits for the first", () => {
  const { game, room, left, chooser, step } = startDraft("armored");
  const [later] = left("mega");
  expect(game.draftBlocked(later, room, chooser())).toBe("wait");
  const served: Player[] = [];
  while (room.draft?.group === "boss") {
    served.push(chooser());
    game.pickUp(left("boss")[0], chooser());
    step();
  }
  // The first group leaves the list once all four are served.
  expect([served.length, room.draft?.group, room.draftGroups]).toEqual([4, "mega", ["mega"]]);
  expect(game.draftBlocked(later, room, chooser())).toBeNull();
});
