/**
 * When the wind blows, the light fails and the Void pulls. No timer runs: each clock follows from the floor's seed and
 * the step counter, so every page and every resumed run tells the same time.
 */
import { hashStr } from "../../core/random";
import type { Game } from "../../game/game";
import { G } from "../../namespace";

/** The floor's gusts: their period, where it began, and the last one seen with its direction. */
export interface GustClock {
  seed: number;
  P: number;
  off: number;
  n: number;
  dir: 1 | -1;
}

/** A gust: its strength 0 to 1, direction and force, its step and its length, and its number. */
export interface Gust {
  k: number;
  dir: 1 | -1;
  F: number;
  e: number;
  n: number;
  L: number;
}

const GUST = 300;
const GUSTS = { viento: { every: 1000, force: 1.25 }, ventisca: { every: 1100, force: 1.1 } };
const PULL = { every: 600, from: 360 };
const BLACKOUT = { every: 900, flicker: 620, from: 660 };

/** A guest shows the host's past, and so must its clocks. */
const now = (game: Game): number => (G.Coop.isClient && G.Coop.clock ? Math.floor(G.Coop.clock) : game.frame);

/** Where a clock of the floor stands in its period. */
const phase = (game: Game, name: string, every: number): number =>
  (now(game) + (hashStr(`${name}|${game.floorSeed}`) % every)) % every;

/** Up in `rise` steps, and down again at the end of `length`, not quite to nothing. */
const swell = (step: number, length: number, rise: number, rest: number): number =>
  Math.min(1, step / rise, (length - step) / rise + rest);

export const cycleOf = (game: Game): number => Math.min(3, game.floorDef?.cycle ?? 0);

export function gustOf(game: Game): Gust | null {
  const rules = G.ZoneRules.rulesOf(game);
  const kind = rules.includes("viento") ? GUSTS.viento : rules.includes("ventisca") ? GUSTS.ventisca : null;
  if (!kind) return null;
  const c = cycleOf(game);
  const { floorSeed: seed } = game;
  const P = kind.every - 100 * Math.min(2, c);
  if (game._zrW?.seed !== seed || game._zrW.P !== P) {
    game._zrW = { seed, P, off: hashStr(`w|${seed}`) % P, n: -1, dir: 1 };
  }
  const clock = game._zrW;
  const u = now(game) + clock.off;
  const e = (u % P) - (P - GUST);
  if (e < 0) return null;
  const n = Math.floor(u / P);
  if (clock.n !== n) {
    clock.n = n;
    clock.dir = hashStr(`d|${seed}|${n}`) % 2 ? 1 : -1;
  }
  return { k: swell(e, GUST, 40, 0.2), dir: clock.dir, F: kind.force * (1 + 0.15 * c), e, n, L: GUST };
}

export function pullOf(game: Game): number {
  const a = phase(game, "v", PULL.every) - PULL.from;
  return a < 0 ? 0 : swell(a, PULL.every - PULL.from, 40, 0.2);
}

export function darkOf(game: Game): number {
  if (!G.ZoneRules.rulesOf(game).includes("apagon")) return 0;
  const a = phase(game, "a", BLACKOUT.every);
  if (a < BLACKOUT.flicker) return 0;
  if (a < BLACKOUT.from) return Math.floor(a / 4) % 2 ? 0.4 : 0;
  return swell(a - BLACKOUT.from, BLACKOUT.every - BLACKOUT.from, 20, 0.1);
}
