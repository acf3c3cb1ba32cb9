/**
 * The one list of what a run is made of: `startRun` sets every field of it, so that nothing of the last run stays.
 * What a saved run carries stands apart from what ends with the moment.
 */
import type { HeldUp } from "../../combat/player/player";
import { switchNumber } from "../../core/switches";
import { newId } from "../../core/unique";
import type { CharacterDef } from "../../data/creature";
import type { ItemCategory, ItemDef } from "../../data/item-def";
import type { FloorCount } from "../../items/pickups";
import type { LeagueState } from "../../modes/league/state";
import { G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import type { FloorPlan } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import type { DevilState } from "../../world/secrets/deal";
import type { GustClock } from "../../world/zones/clocks";
import type { ZoneLight } from "../../world/zones/rules";
import type { Offer } from "../loot/pedestals";
import type { Arrival } from "../saved-run/arrival";
import type { MegaSummary } from "./progression";
import type { Transition } from "./room-changes";

export type RunMode = "classic" | "liga" | "plateado";

export type Route = "dark" | "light";

/** The mountain's record. */
export interface MountainState {
  tramos: number;
  /** The summit trainer's creatures beaten, 0 to 6. */
  rojo: number;
  master: boolean;
  /** The weekly climb's week. */
  week: string | null;
}

/** Which late chapters are open. */
export interface OpenChapters {
  cap5: boolean;
  cap6: boolean;
  vacio: boolean;
}

/** Pool → how many of each category came out of it. `_last` names the category of the latest draw of all. */
export interface PoolMixCounts {
  _last?: ItemCategory;
  [pool: string]: Partial<Record<ItemCategory, number>> | ItemCategory | undefined;
}

/** What a saved run carries. */
export interface LastingRunFields {
  /** Whatever the run is saved, queued or recorded as carries it: it is settled once. */
  runId: string;
  /** The account that began it, which gets what it earns; null where nobody was signed in. */
  runOwner: string | null;
  runMode: RunMode;
  runT: number;
  /** Given out by the account for this run alone. */
  runToken: string | null;
  runWon: boolean;
  /** Mega bosses beaten. */
  runMegas: number;
  /** The armoured final boss was beaten. */
  runAco: boolean;
  /** The run went on past its win. */
  runInf: boolean;
  plateado: MountainState | null;
  liga: LeagueState | null;
  genVer: number;
  /** 2 or more: floors in chapters. */
  struct: number;
  floorIndex: number;
  floorSeed: number;
  route: Route | null;
  /** The run took an alternative route. */
  alt: boolean;
  /** Keys of the chapter finals beaten. */
  finals: string[];
  capOpen: OpenChapters | null;
  bossUsed: string[];
  megaUsed: string[];
  /** Bags of items, filled at the first draw. They hold the item records themselves. */
  pools: Record<string, ItemDef[]>;
  poolMix: PoolMixCounts;
  /** Thrown away in this run and never drawn again. */
  discarded: string[];
  /** Held back from this run until bosses fall. */
  runLocked: Set<string>;
  runBuys: number;
  runSwaps: number;
  devil: DevilState | null;
  devilFrom: string | null;
  /** Floor index whose whole map is shown. */
  revealFloor: number | null;
  /** Floor index that had its blood machine. */
  bloodFloor: number | null;
  /** Pickups and coins that item effects dropped, with the floor index on which they were counted. */
  _itemLoot: FloorCount | null;
  _itemCoins: FloorCount | null;
}

/** What ends with the moment, or is made anew from the rest. */
export interface PassingRunFields {
  floorDef: FloorDef | null;
  floor: FloorPlan | null;
  rooms: Record<string, Room>;
  room: Room | null;
  runChar: CharacterDef | null;
  runEnded: boolean;
  /** Others played in it, be it only for a while. */
  runShared: boolean;
  /** How the player came into the present room: a fight that is left begins anew from there. */
  arrival: Arrival | null;
  runQuit: boolean;
  /** When the run's token was last asked for again, and whether an answer is due. */
  _tokAsk: number;
  _tokBusy: boolean;
  /** The account's milestone of this run: sent, on its way. */
  _msDone: boolean;
  _msBusy: boolean;
  transition: Transition | null;
  hidePlayers: boolean;
  hitStop: number;
  shake: number;
  camY: number;
  banner: { title: string; sub: string } | null;
  bannerT: number;
  floorTitleT: number;
  floorCardT: number;
  telegraph: { x: number; y: number; a: number; color: string; t: number } | null;
  /** What the local player holds up. */
  holdItem: HeldUp | null;
  itemFlash: number;
  evolveFlash: number;
  /** Steps since the party fell. */
  deathT: number | null;
  endT: number;
  /** Steps until the question whether to go on. */
  winAsk: number | null;
  winAsking: boolean;
  /** Steps until the victory. */
  winT: number | null;
  megaSum: MegaSummary | null;
  unlockCard: { ids: string[]; t: number; f0?: number } | null;
  pedPanel: { pd: Offer; a: number } | null;
  nearPedestal: Offer | null;
  infTierSeen: number;
  revealSecret: number | null;
  /** Steps of play since the last save, and those until one that was asked for. */
  autoSaveF: number;
  saveSoonT: number | null;
  /** The ending overlay, which its painter clears. */
  finale: unknown;
  /** Of the zones' rules: floor index and gust last announced, the clock of the wind, and the light of wisps. */
  _zrHint: number | null;
  _zrN: number | null;
  _zrW: GustClock | null;
  _zrL: ZoneLight | null;
}

export interface RunFields extends LastingRunFields, PassingRunFields {}

function freshLasting(): LastingRunFields {
  return {
    runId: newId(),
    runOwner: G.Account.user?.id ?? null,
    runMode: "classic",
    runT: 0,
    runToken: null,
    runWon: false,
    runMegas: 0,
    runAco: false,
    runInf: false,
    plateado: null,
    liga: null,
    genVer: G.GEN_VER,
    struct: G.STRUCT,
    floorIndex: Math.max(0, Math.trunc(switchNumber("floor", 1)) - 1),
    floorSeed: 0,
    route: null,
    alt: false,
    finals: [],
    capOpen: null,
    bossUsed: [],
    megaUsed: [],
    pools: { treasure: [], boss: [], shop: [], active: [], devil: [] },
    poolMix: {},
    discarded: [],
    runLocked: new Set(),
    runBuys: 0,
    runSwaps: 0,
    devil: G.Devil.fresh(),
    devilFrom: null,
    revealFloor: null,
    bloodFloor: null,
    _itemLoot: null,
    _itemCoins: null,
  };
}

function freshPassing(): PassingRunFields {
  return {
    floorDef: null,
    floor: null,
    rooms: {},
    room: null,
    runChar: null,
    runEnded: false,
    runShared: false,
    arrival: null,
    runQuit: false,
    _tokAsk: 0,
    _tokBusy: false,
    _msDone: false,
    _msBusy: false,
    transition: null,
    hidePlayers: false,
    hitStop: 0,
    shake: 0,
    camY: 0,
    banner: null,
    bannerT: 0,
    floorTitleT: 0,
    floorCardT: 0,
    telegraph: null,
    holdItem: null,
    itemFlash: 0,
    evolveFlash: 0,
    deathT: null,
    endT: 0,
    winAsk: null,
    winAsking: false,
    winT: null,
    megaSum: null,
    unlockCard: null,
    pedPanel: null,
    nearPedestal: null,
    infTierSeen: 0,
    revealSecret: null,
    autoSaveF: 0,
    saveSoonT: null,
    finale: null,
    _zrHint: null,
    _zrN: null,
    _zrW: null,
    _zrL: null,
  };
}

export const freshRun = (): RunFields => ({ ...freshLasting(), ...freshPassing() });
