/** A run in an empty room, for tests: seeded, with an account that only writes down what it gets. */
import type { Account } from "../../account/account";
import type { Boss } from "../../combat/boss/boss";
import type { Player } from "../../combat/player/player";
import type { Namespace } from "../../namespace";
import { set } from "../../namespace";
import { startGame } from "../../start-game";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";
import type { RunOptions } from "./run";
import type { RunSummary } from "./summary";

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

/** The program's account, which is signed out. */
let own: Account | undefined;

export function startRun(options: RunOptions = {}): TestRun {
  const { G, game, step } = startGame({ seed: 1 });
  const records: RunSummary[] = [];
  own ??= G.Account;
  G.Account = set(Object.create(own) as Account, {
    status: "signedOut" as const,
    async recordRun(summary: RunSummary) {
      records.push(summary);
      return null;
    },
  });
  delete G.Confirm;
  game.startRun(G.CHARACTERS[0], { seed: 12345, ...options });
  step(40); // the iris opens
  const room = game.room as Room;
  for (const row of room.tiles) row.fill(0);
  set(room, { enemies: [], pedestals: [], pickups: [], others: [], props: [] });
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
