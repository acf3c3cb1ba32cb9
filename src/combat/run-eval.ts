/**
 * How strong a party really plays: damage dealt, hits taken and time, against what its numbers promise. Bosses grow
 * by it. The averages last the whole run and are saved with it.
 */
import { hundredths } from "../core/math";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Room } from "../world/room/room";
import type { Boss } from "./boss/boss";
import type { Enemy } from "./enemy/enemy";
import type { Player } from "./player/player";

/** Sums in which older fights weigh less. B… are those of the fights with bosses. */
export interface EvalSums {
  /** Damage dealt, seconds, hits taken, promised damage. */
  D: number;
  T: number;
  H: number;
  TH: number;
  BD: number;
  BT: number;
  BTH: number;
  /** Fights counted. */
  n: number;
}

/** One stretch of fighting in one room. */
export interface CombatEpisode {
  room: Room;
  dmg: number;
  bd: number;
  /** Steps, and those with a boss. */
  f: number;
  bf: number;
  hits: number;
  /** Samples of the promised damage a second. */
  th: number;
  thn: number;
  /** Steps without an enemy. */
  idle: number;
  /** The present frame, what each target took in it, and the most of them. */
  ff: number;
  fe: Map<Enemy, number>;
  fm: number;
}

export interface EvalState extends EvalSums {
  ep: CombatEpisode | null;
}

export interface EvalReading {
  /** Damage a second that the party would deal now. */
  eff: number;
  /** 0 to 1. */
  conf: number;
  /** Hits taken a minute. */
  hpm: number;
  theo: number;
  n: number;
  sec: number;
}

export interface BossPlan {
  /** The health factor that the measure asks for. */
  kMeas: number;
  conf: number;
  /** 1 to 10; null while nobody knows. */
  lv: number | null;
  aggr: number;
  hpm: number;
  eff: number;
  /** Strength against what is expected. */
  Pc: number;
}

export interface RunEvaluation {
  state(game: Game): EvalState;
  reset(game: Game): void;
  /** A blast among ten enemies counts like one hit: of a frame only the most damaged target counts. */
  dealt(game: Game, amount: number, target: Enemy): void;
  hurt(game: Game, player: Player, amount: number): void;
  tick(game: Game, room: Room): void;
  read(game: Game): EvalReading;
  /** Damage a second that is expected of this party on a floor. */
  expected(game: Game, floor: number): number;
  /** How many times as strong as at first a creature is expected to be there. */
  grow(floor: number, classic?: boolean): number;
  /** The factor on ordinary enemies' life; `…KMax`: the most that the measure may ask for. */
  enemyK(game: Game, floor: number): number;
  enemyKMax(floor: number): number;
  bossKMax(game: Game, floor: number): number;
  plan(game: Game, boss: Boss, floor: number): BossPlan;
  save(game: Game): EvalSums | null;
  restore(game: Game, saved: Partial<EvalSums> | null | undefined): void;
  summary(game: Game): Pick<EvalReading, "eff" | "hpm" | "conf"> & Pick<BossPlan, "lv">;
}

declare module "../namespace" {
  interface Namespace {
    RunEval: RunEvaluation;
  }
}

declare module "../game/game" {
  interface Game {
    eval?: EvalState;
  }
}

const SUMS = ["D", "T", "H", "TH", "BD", "BT", "BTH", "n"] as const satisfies readonly (keyof EvalSums)[];

/** Share of the promised damage that a party is expected to land. */
const LANDED = 0.6;
const EPISODE = { shortest: 90, idle: 45, sampleEvery: 30, bossSteps: 120 };
/** What is left of the averages after each fight. */
const KEEP = { all: 0.85, boss: 0.6 };
const SURE_AFTER = 90;
const KNOWN_FROM = 0.15;

const newSums = (): EvalSums => ({ D: 0, T: 0, H: 0, TH: 0, BD: 0, BT: 0, BTH: 0, n: 0 });

const newState = (): EvalState => ({ ...newSums(), ep: null });

function newEpisode(room: Room): CombatEpisode {
  return { room, dmg: 0, bd: 0, f: 0, bf: 0, hits: 0, th: 0, thn: 0, idle: 0, ff: -1, fe: new Map(), fm: 0 };
}

function party(game: Game): Player[] {
  const players = game.players.filter((player) => !player.dead && !player.gone);
  if (players.length || !game.player) return players;
  return [game.player];
}

/** Damage a second by the party's numbers. */
function promised(game: Game): number {
  return party(game).reduce((sum, player) => sum + G.BossKit.theoDps(player), 0) || 1;
}

/** A deal room's own boss is no measure. */
function countsAsBoss(enemy: Enemy): boolean {
  return Boolean(enemy.boss) && !enemy.def.devil;
}

function introduced(enemy: Enemy): boolean {
  return !enemy.boss || !((enemy as Boss).intro > 0); // only bosses carry the mark `boss`
}

function close(state: EvalState): void {
  const { ep } = state;
  state.ep = null;
  if (!ep || ep.f < EPISODE.shortest) return;
  const seconds = ep.f / 60;
  const theo = ep.thn ? ep.th / ep.thn : 1;
  state.D = KEEP.all * state.D + ep.dmg + ep.fm;
  state.T = KEEP.all * state.T + seconds;
  state.H = KEEP.all * state.H + ep.hits;
  state.TH = KEEP.all * state.TH + theo * seconds;
  state.n++;
  if (ep.bf < EPISODE.bossSteps || ep.bd <= 0) return;
  const bossSeconds = ep.bf / 60;
  state.BD = KEEP.boss * state.BD + ep.bd;
  state.BT = KEEP.boss * state.BT + bossSeconds;
  state.BTH = KEEP.boss * state.BTH + theo * bossSeconds;
}

function levelOf(strength: number): number {
  return G.M.clamp(Math.round(5 + 2.5 * Math.log2(Math.max(0.05, strength))), 1, 10);
}

function strength(game: Game, eff: number, floor: number): number {
  return eff > 0 ? eff / G.RunEval.expected(game, floor) : 1;
}

export function setupRunEval(): void {
  G.RunEval = {
    state: (game) => (game.eval ??= newState()),

    reset(game) {
      game.eval = newState();
    },

    dealt(game, amount, target) {
      const { ep } = this.state(game);
      if (!ep || !(amount > 0)) return;
      if (countsAsBoss(target)) ep.bd += amount;
      if (ep.ff !== game.frame) {
        ep.dmg += ep.fm;
        ep.ff = game.frame;
        ep.fm = 0;
        ep.fe.clear();
      }
      const taken = (ep.fe.get(target) ?? 0) + amount;
      ep.fe.set(target, taken);
      ep.fm = Math.max(ep.fm, taken);
    },

    hurt(game, _player, amount) {
      const { ep } = this.state(game);
      if (ep && amount > 0) ep.hits++;
    },

    tick(game, room) {
      if (room !== game.room || G.Bot.active || G.Coop.isClient) return;
      const state = this.state(game);
      if (state.ep && state.ep.room !== room) close(state);
      let fighting = false;
      let boss = false;
      for (const enemy of room.enemies) {
        if (enemy.dead || enemy.spawnT > 0 || enemy.friendly || !introduced(enemy)) continue;
        fighting = true;
        boss ||= countsAsBoss(enemy);
      }
      if (!fighting) {
        if (state.ep && ++state.ep.idle > EPISODE.idle) close(state);
        return;
      }
      const ep = (state.ep ??= newEpisode(room));
      ep.f++;
      ep.idle = 0;
      if (boss) ep.bf++;
      if (ep.f % EPISODE.sampleEvery !== 1) return;
      ep.th += promised(game);
      ep.thn++;
    },

    read(game) {
      const { D, T, H, TH, BD, BT, BTH, n } = this.state(game);
      const theo = promised(game);
      // Damage measured with weaker numbers is worth more today.
      const since = (then: number) => G.M.clamp(theo / Math.max(0.01, then), 0.5, 6) ** 0.8;
      const all = T > 0 ? 1.4 * (D / T) * since(TH / T) : 0;
      const boss = BT > 0 ? (BD / BT) * since(BTH / BT) : 0;
      const weight = Math.min(0.7, BT / 60);
      const eff = weight > 0 ? Math.max(0.01, boss) ** weight * Math.max(0.01, all || boss) ** (1 - weight) : all;
      const conf = G.M.clamp(T / SURE_AFTER + (BT > 0 ? 0.3 : 0), 0, 1);
      return { eff, conf, hpm: T > 5 ? H / (T / 60) : 1.5, theo, n, sec: T };
    },

    grow(floor, classic = true) {
      if (!classic) return 1 + 0.3 * floor + 0.025 * floor * floor;
      const near = Math.min(floor, 29);
      const growth = (1 + 0.3 * near + 0.025 * near * near) * (1 + 0.0035 * near * near);
      return growth * (1 + G.BAL.infGrowBoss) ** Math.max(0, floor - 29);
    },

    expected(game, floor) {
      const growth = this.grow(floor, game.runMode === "classic") * LANDED;
      const base = party(game).reduce((sum, { char }) => sum + (60 * (char.dmg || 3.5)) / (char.rate || 15), 0);
      return base * growth || 1;
    },

    bossKMax: (game, floor) => (game.runInf && floor >= 30 ? G.BAL.bossKMaxInf : G.BAL.bossKMax),

    enemyKMax: (floor) => (floor < 30 ? 1.5 : Math.min(12, 2 + (floor - 30) / 6)),

    enemyK(game, floor) {
      const { BAL } = G;
      if (!BAL.enemyAdapt || floor < BAL.enemyFrom) return 1;
      const { eff, conf } = this.read(game);
      if (conf < 0.3 || !(eff > 0)) return 1;
      const k = Math.max(0.01, eff / this.expected(game, floor)) ** (BAL.enemyExp * conf);
      return G.M.clamp(k, BAL.enemyMin, this.enemyKMax(floor));
    },

    plan(game, boss, floor) {
      const { eff, hpm, ...reading } = this.read(game);
      const conf = eff > 0 ? reading.conf : 0;
      const Pc = strength(game, eff, floor);
      const final = Boolean(boss.def.chapterFinal);
      const kMeas = G.M.clamp(Math.max(0.01, Pc) ** (final ? 1.1 : 0.9), final ? 0.3 : 0.5, this.bossKMax(game, floor));
      const base = G.M.clamp(1.35 - 0.22 * hpm, 0.65, 1.35);
      const wish = G.M.clamp(base * (1 + 0.12 * Math.log2(G.M.clamp(Pc, 0.5, 16))), 0.7, 1.6);
      return {
        kMeas,
        conf,
        hpm,
        eff,
        Pc,
        lv: conf > KNOWN_FROM ? levelOf(Pc) : null,
        aggr: 1 + (wish - 1) * conf,
      };
    },

    save(game) {
      if (!game.eval) return null;
      const saved = newSums();
      for (const key of SUMS) saved[key] = hundredths(game.eval[key] || 0);
      return saved;
    },

    restore(game, saved) {
      const state = newState();
      for (const key of SUMS) state[key] = Number(saved?.[key]) || 0;
      game.eval = state;
    },

    summary(game) {
      const { eff, conf, hpm } = this.read(game);
      const lv = conf < KNOWN_FROM ? null : levelOf(strength(game, eff, game.scaleFloor()));
      return { lv, eff, hpm, conf };
    },
  };
}
