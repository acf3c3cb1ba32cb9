/**
 * `G.Unlocks`: what a player achieved, and the items that each achievement opens. Achievements are keys of the progress
 * record, so they travel with the account.
 */
import type { Statistic } from "../account/profile";
import type { Boss } from "../combat/boss/boss";
import type { ItemDef } from "../data/item-def";
import { G } from "../namespace";
import type { RoomType } from "../world/floors/plan";
import type { Game } from "./game";
import { giveItemsBack, holdItemsBack, lockMap } from "./loot/locks";
import { armoredBossName, DEAL_ROOM, dealBossName } from "./role-names";

export interface Achievement {
  id: string;
  name: string;
  desc: string;
}

/** What happens in play, and what belongs to it. */
export interface PlayEvents {
  /**
   * Undefined marks a kind that is told without anything about it.
   */
  floor: undefined;
  room: RoomType;
  buy: undefined;
  deal: undefined;
  swap: undefined;
  boss: Boss;
  end: undefined;
}

export interface UnlocksModule {
  /** In order: the first ones open the weakest items. */
  ACH: Achievement[];
  /**
   * The same achievements as ACH, by id.
   */
  BY: Record<string, Achievement>;
  /** The achievement that opens an item, or null. */
  lockOf(itemId: string): string | null;
  itemsOf(achievement: string): string[];
  itemOpen(item: ItemDef, game: Game): boolean;
  /** Whether the item may turn up in this run. */
  runAllowed(item: ItemDef, game: Game): boolean;
  has(game: Game, achievement: string): boolean;
  /** `silent`: without a banner. */
  grant(game: Game, achievement: string, silent?: boolean): void;
  /** Grants what the account's records prove already. */
  seed(game: Game): void;
  event<Kind extends keyof PlayEvents>(game: Game, kind: Kind, about?: PlayEvents[Kind]): void;
  startRun(game: Game, resuming: boolean): void;
  /** Hands held-back items over after a boss; answers their ids. */
  bossOpen(game: Game, boss: Boss): string[];
  /**
   * `locked` and `total` count items, `ach` counts achievements.
   */
  count(game: Game): { locked: number; total: number; ach: number };
}

declare module "../namespace" {
  interface Namespace {
    Unlocks: UnlocksModule;
  }
}

/**
 * Counted over the account's whole record, unlike buys and swaps, which start anew with each run.
 */
const MANY_KILLS = 1000;
const MANY_BUYS = 3;
const MANY_SWAPS = 10;

/** Floor number → achievement. */
const FLOORS: [floor: number, achievement: string][] = [
  [3, "planta3"],
  [5, "planta5"],
  [20, "planta20"],
  [40, "infinito"],
];

/**
 * A function, because two descriptions ask for names that are put in when setup runs. The order is
 * handed to lockMap, so moving an entry may change which items it opens.
 */
const achievements = (): Achievement[] => [
  { id: "jefe1", name: "Primer jefe", desc: "Vence a tu primer jefe." },
  { id: "planta3", name: "Explorador", desc: "Llega a la planta 3." },
  { id: "secreta", name: "Buscatesoros", desc: "Entra en una sala secreta." },
  { id: "tienda", name: "Buen cliente", desc: "Compra 3 cosas en tiendas en una misma partida." },
  { id: "sindano", name: "Intocable", desc: "Vence a un jefe sin que te golpee." },
  { id: "planta5", name: "Montañero", desc: "Llega a la planta 5." },
  { id: "equipo", name: "Relevo", desc: "Cambia de Mirlkin 10 veces en una partida." },
  { id: "pacto", name: "Trato hecho", desc: `Haz un pacto con ${dealBossName()} en la sala ${DEAL_ROOM}.` },
  { id: "celestial", name: "Bendición", desc: "Entra en la sala Celestial." },
  { id: "mega", name: "Cazamegas", desc: "Vence a un mega jefe (planta 10)." },
  { id: "coop", name: "En equipo", desc: "Termina una partida cooperativa." },
  { id: "bajas", name: "Imparable", desc: "Derrota a 1.000 enemigos en total." },
  { id: "planta20", name: "Veterano", desc: "Llega a la planta 20." },
  { id: "aco", name: "El Acorazado", desc: `Vence a ${armoredBossName()} (capítulo 4).` },
  { id: "infinito", name: "Sin final", desc: "Llega a la planta 40 en el modo infinito." },
];

/**
 * Without a profile, or without that statistic, the record counts as 0.
 */
const recorded = (statistic: Statistic): number => G.Account.profile?.stats?.[statistic] ?? 0;

/** An achievement, or whatever a condition leaves when it does not hold. */
type Chance = string | false | 0 | null | undefined;

/**
 * Drops the false, 0, null and undefined that unmet conditions leave behind.
 */
const earnedOf = (chances: Chance[]): string[] => chances.filter((chance) => typeof chance === "string");

/** What an event of each kind may earn; the run's own counters stand on the game. */
const EARNED_BY: { [Kind in keyof PlayEvents]: (game: Game, about: PlayEvents[Kind]) => Chance[] } = {
  floor(game) {
    // scaleFloor is one less than the floor meant here: 4 stands for floor 5, which answers both
    // "planta3" and "planta5". Repeats do no harm, since grant skips what is held.
    const floor = 1 + game.scaleFloor();
    return FLOORS.filter(([least]) => floor >= least).map(([, achievement]) => achievement);
  },
  room: (_game, type) => [type === "secret" && "secreta", type === "angel" && "celestial"],
  // Counts this purchase before comparing, so the third one, going from 2 to 3, earns it.
  buy: (game) => [++game.runBuys >= MANY_BUYS && "tienda"],
  deal: () => ["pacto"],
  swap: (game) => [++game.runSwaps >= MANY_SWAPS && "equipo"],
  boss(game, { def }) {
    // Compares the hits now with the number kept in bossH0: equal means none were added since.
    // Without devil data it stays undefined and earns nothing.
    const untouched = game.devil && G.Devil.hits(game) === game.devil.bossH0;
    return ["jefe1", def.mega && "mega", def.mega && def.armored && "aco", untouched && "sindano"];
  },
  end(game) {
    // The running game's kills are added to the recorded ones: 990 on record and 10 now reach the
    // thousand.
    const kills = recorded("kills") + (game.player?.stats.kills ?? 0);
    return [game.players.length > 1 && "coop", kills >= MANY_KILLS && "bajas"];
  },
};

function announce(game: Game, { id, name, desc }: Achievement): void {
  const n = G.Unlocks.itemsOf(id).length;
  const news = n === 1 ? "1 objeto nuevo para tus partidas" : `${n} objetos nuevos para tus partidas`;
  // An achievement that opens no items shows its description instead of a count.
  game.bannerShow(`¡LOGRO! ${name}`, n > 0 ? news : desc);
  G.Audio.item();
}

export function setupUnlocks(): void {
  const ACH = achievements();
  let locks: Map<string, string> | null = null;
  // The map is built at the first question and kept, so items must be complete before anyone asks
  // about locks.
  const allLocks = () => (locks ??= lockMap(ACH.map(({ id }) => id)));

  G.Unlocks = {
    ACH,
    BY: Object.fromEntries(ACH.map((achievement) => [achievement.id, achievement])),

    lockOf: (itemId) => allLocks().get(itemId) ?? null,

    itemsOf: (achievement) => [...allLocks()].filter(([, opener]) => opener === achievement).map(([itemId]) => itemId),

    itemOpen(item, game) {
      const lock = G.Unlocks.lockOf(item.id);
      // An item without a lock is open to everybody.
      return lock === null || G.Unlocks.has(game, lock);
    },

    // Both must hold: an item opened by its achievement may still be held back for this run, until
    // a boss hands it over.
    runAllowed: (item, game) => !game.runLocked.has(item.id) && G.Unlocks.itemOpen(item, game),

    // The query switch opens everything without writing to the save. That is why grant looks at
    // the save itself and not here: achievements are still recorded with the switch on.
    has: (game, achievement) => Boolean(game.save.unlocks[`ach:${achievement}`]) || G.query.all === "1",

    grant(game, id, silent = false) {
      const achievement = G.Unlocks.BY[id];
      const key = `ach:${id}`;
      // Unknown ids, achievements already held and games played by the bot change nothing. This
      // makes grant fit to be called again and again.
      if (!achievement || game.save.unlocks[key] || G.Bot.active) return;
      game.save.unlocks[key] = true;
      game.persist();
      // Sends the stored key, prefix included, and just from the host.
      if (G.Coop.active && G.Coop.isHost) G.Coop.rec("ul", [key]);
      if (!silent) announce(game, achievement);
    },

    seed(game) {
      // The account and the local save may differ, so the better of the two counts.
      const best = Math.max(recorded("best_floor"), game.save.bestFloor);
      const wins = Math.max(recorded("wins"), game.save.wins);
      // Later progress stands as proof of earlier deeds: floor 2 for the first boss, floor 11 for
      // the mega boss on floor 10. A best floor of 14 gives "jefe1", "planta3", "planta5" and
      // "mega".
      const proven: Chance[] = [
        best >= 2 && "jefe1",
        ...FLOORS.map(([least, achievement]) => best >= least && achievement),
        (best >= 11 || recorded("megas") > 0) && "mega",
        (wins >= 1 || G.Settings.trophies.aco) && "aco",
        recorded("kills") >= MANY_KILLS && "bajas",
        recorded("coop_runs") >= 1 && "coop",
      ];
      for (const achievement of earnedOf(proven)) G.Unlocks.grant(game, achievement, true);
    },

    event(game, kind, about) {
      // Returning here also keeps a client's buy and swap counters still, as they are raised while
      // the event is judged.
      if (G.Coop.inRun && G.Coop.isClient) return; // the host counts for everybody
      const earned = EARNED_BY[kind](game, about as PlayEvents[typeof kind]); // left out only where there is nothing to tell
      for (const achievement of earnedOf(earned)) G.Unlocks.grant(game, achievement);
    },

    startRun(game, resuming) {
      // A resumed run keeps its counters, its card and its held-back items as they are.
      if (resuming) return;
      game.runBuys = game.runSwaps = 0;
      game.unlockCard = null;
      // Before holdItemsBack, so that the save it is given already has what the records prove.
      G.Unlocks.seed(game);
      holdItemsBack(game);
    },

    bossOpen(game, boss) {
      const ids = giveItemsBack(game, Boolean(boss.def.mega));
      // With nothing to hand over there is no card and no message, and an earlier card stays.
      if (!ids.length) return ids;
      game.unlockCard = { ids, t: 0 };
      if (G.Coop.active && G.Coop.isHost) {
        G.Coop.rec("b", [`¡${ids.length} objetos nuevos en esta partida!`, "Al vencer al jefe"]);
      }
      return ids;
    },

    count(game) {
      // One entry per item, so an achievement that opens five items counts five times in both
      // sums.
      const openers = [...allLocks().values()];
      return {
        locked: openers.filter((achievement) => !G.Unlocks.has(game, achievement)).length,
        total: openers.length,
        ach: ACH.filter(({ id }) => G.Unlocks.has(game, id)).length,
      };
    },
  };
}
