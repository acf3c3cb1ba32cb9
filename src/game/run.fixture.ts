/** A run in an empty room, for tests: seeded, with an account that only writes down what it gets. */
import type { Account } from "../account/account";
import type { Boss } from "../combat/boss";
import type { Player } from "../combat/player";
import type { Namespace } from "../namespace";
import { startGame } from "../start-game";
import type { Room } from "../world/room";
import type { Game } from "./game";
import type { RunOptions } from "./run";
import type { RunSummary } from "./run-summary";

export interface TestRun {
  G: Namespace;
  game: Game;
  player: Player;
  room: Room;
  /** Records that the account got. */
  records: RunSummary[];
  step(steps?: number): void;
  press(key: string): void;
}

export function startRun(options: RunOptions = {}): TestRun {
  const { G, game, step } = startGame({ seed: 1 });
  const records: RunSummary[] = [];
  const account: Partial<Account> = {
    status: "signedOut",
    async recordRun(summary) {
      records.push(summary);
      return null;
    },
  };
  G.Account = account as Account;
  delete G.Confirm;
  game.startRun(G.CHARACTERS[0], { seed: 12345, ...options });
  step(40); // the iris opens
  const room = game.room as Room;
  for (const row of room.tiles) row.fill(0);
  Object.assign(room, { enemies: [], pedestals: [], pickups: [], others: [], props: [] });
  return {
    G,
    game,
    room,
    records,
    step,
    player: game.player as Player,
    press(key) {
      G.Input.press(key);
      step();
    },
  };
}

/** A boss as the reward step meets it: fallen. */
export function fallen(G: Namespace, role: "final" | "armored" | "devil" | "chapterFinal" | "plain"): Boss {
  const rows = Object.entries(G.BOSSES);
  const isPlain = (boss: (typeof rows)[0][1]) => !boss.final && !boss.mega && !boss.devil && !boss.chapterFinal;
  const [key, def] = rows.find(([, boss]) => (role === "plain" ? isPlain(boss) : boss[role])) as (typeof rows)[0];
  return { key, def, name: def.name, dex: def.dex, dead: true } as unknown as Boss; // all that the rewards read
}
