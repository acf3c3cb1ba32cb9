/**
 * The record of a run that waits to be continued. Accounts keep such records, so names stay as they are, and what is
 * added later may be missing. Anything may have been damaged on its way.
 */
import type { Player, PlayerStats, Stats } from "../../combat/player/player";
import type { EvalSums } from "../../combat/run-eval";
import type { TeamSave } from "../../combat/team/records";
import { page } from "../../core/page";
import type { ElementKey, FormKey } from "../../data/creature";
import type { ShotMods } from "../../data/item-def";
import type { EffectState } from "../../items/effect-state";
import type { FloorCount } from "../../items/pickups";
import type { NodeRow } from "../../modes/league/floors";
import type { LeagueState } from "../../modes/league/state";
import { G } from "../../namespace";
import type { DevilState } from "../../world/secrets/deal";
import type { Game } from "../game";
import type { MountainState, OpenChapters, PoolMixCounts, Route, RunMode } from "../run/fields";
import { asOnArrival } from "./arrival";
import { cleanCopy } from "./clean";
import { type RoomSave, saveRoom } from "./rooms";

export interface PlayerSave {
  /** Id of the character that is out. */
  char: string;
  elem2: ElementKey | null;
  shiny: boolean;
  variant: number;
  skins: string[];
  dex: FormKey;
  elem: ElementKey;
  stage: number;
  lv: number;
  xp: number;
  r: number;
  base: Stats;
  bonus: Stats;
  mods: ShotMods;
  flags: Player["flags"];
  stats: PlayerStats;
  fx: EffectState;
  maxHp: number;
  hp: number;
  soul: number;
  coins: number;
  bombs: number;
  keys: number;
  items: string[];
  active: string | null;
  charge: number;
  familiars: [key: string, dmg: number][];
  team: TeamSave | null;
}

export interface RunSave {
  /** The version; no other is ever read. */
  v: 1;
  /** The run's identity; older records have none. */
  id?: string;
  /** When it was saved, in ms since the epoch. Of two records of one run the later one counts. */
  at: number;
  /** Some old records say "unlimited", which is a classic run today. */
  mode: RunMode | "unlimited";
  runT: number;
  runMegas: number;
  runWon: boolean;
  runAco: boolean;
  runInf: boolean;
  tok: string | null;
  mp?: MountainState;
  mu: string[];
  gv: number;
  st: number;
  rt?: Route;
  al?: 1;
  fn?: string[];
  /** Chapters that were open when the run began. */
  co?: OpenChapters;
  bu: string[];
  dc: string[];
  rv?: number;
  /** Floor index that had its blood machine. */
  bf?: number;
  /** Pickups and coins that items dropped on one floor: there is only so much of them. */
  il?: FloorCount;
  ic?: FloorCount;
  rl: string[] | null;
  rb: number;
  rs: number;
  floorIndex: number;
  floorSeed: number;
  lg?: LeagueState;
  lgNodes?: NodeRow[];
  /** The generator's whole state. */
  rng: number;
  freeShopFloor: null;
  seed: string | null;
  pools: Record<string, string[]>;
  pm: PoolMixCounts;
  player: PlayerSave;
  dv: DevilState | null;
  dvf: string | null;
  ev: EvalSums | null;
  room: string;
  rooms: RoomSave[];
}

function savePlayer(player: Player): PlayerSave {
  const { char, elem2, shiny, skins = [], elem, stage, xp, r, familiars, active } = player;
  const { base, bonus, mods, flags, stats, fx, maxHp, hp, soul, coins, bombs, keys, items, charge } = player;
  return {
    char: char.id,
    elem2,
    shiny,
    variant: Math.trunc(player.variant),
    skins,
    dex: player.dex ?? char.dex,
    elem,
    stage,
    lv: Math.max(1, Math.trunc(player.lv)),
    xp,
    r,
    base,
    bonus,
    mods,
    flags,
    stats,
    fx,
    maxHp,
    hp,
    soul,
    coins,
    bombs,
    keys,
    items,
    active: active?.id ?? null,
    charge,
    familiars: familiars.filter(({ dead, temp }) => !dead && !temp).map(({ key, dmg }) => [key, dmg]),
    team: G.Team.save(player),
  };
}

/** Whoever leaves there goes on in the next gym. */
const onMedalScreen = (game: Game): boolean => game.runMode === "liga" && G.Liga.blocking(game);

function leaguePart(game: Game): Pick<RunSave, "lg" | "lgNodes"> {
  const { liga } = game;
  if (game.runMode !== "liga" || !liga) return {};
  return { lg: liga, lgNodes: onMedalScreen(game) ? undefined : G.Liga.saveNodes(game) };
}

/** How the run stands: floors, draws and counters. */
function saveRun(game: Game): Omit<RunSave, "player" | "rooms" | "room"> {
  const { runMode: mode, finals, pools } = game;
  const { route, alt } = game.transition?.before ?? game; // whoever is falling has not arrived
  return {
    v: 1,
    id: game.runId,
    at: page.time(),
    mode,
    runT: game.runT,
    runMegas: game.runMegas,
    runWon: game.runWon,
    runAco: game.runAco,
    runInf: game.runInf,
    tok: game.runToken,
    mp: game.plateado ?? undefined,
    mu: game.megaUsed,
    gv: game.genVer,
    st: game.struct,
    rt: route ?? undefined,
    al: alt ? 1 : undefined,
    fn: finals.length ? finals : undefined,
    co: game.capOpen ?? undefined,
    bu: game.bossUsed,
    dc: game.discarded,
    rv: game.revealFloor ?? undefined,
    bf: game.bloodFloor ?? undefined,
    il: game._itemLoot ?? undefined,
    ic: game._itemCoins ?? undefined,
    rl: [...game.runLocked],
    rb: Math.trunc(game.runBuys),
    rs: Math.trunc(game.runSwaps),
    floorIndex: game.floorIndex + (onMedalScreen(game) ? 1 : 0),
    floorSeed: game.floorSeed,
    ...leaguePart(game),
    rng: game.rng.s,
    freeShopFloor: null,
    seed: game.seed,
    pools: Object.fromEntries(Object.entries(pools).map(([name, bag]) => [name, bag.map(({ id }) => id)])),
    pm: game.poolMix,
    dv: game.devil,
    dvf: game.devilFrom,
    ev: G.RunEval.save(game),
  };
}

/** Only for a run in play, which has a player and a room. */
export function recordOf(game: Game): RunSave {
  const rooms = Object.values(game.rooms).filter(({ visited, spawned }) => visited || spawned);
  const record: RunSave = {
    ...saveRun(game),
    player: asOnArrival(game, savePlayer(game.player!)),
    room: game.room!.node.key,
    rooms: rooms.map(saveRoom),
  };
  return cleanCopy(record) as RunSave; // the same shape, without what cannot be stored
}
