/**
 * What the host recorded, heard and seen on a guest's page. The list comes from another page: only what is named here is
 * ever called, and nothing that it holds can keep this page busy or end its game.
 */
import { isGranted } from "../../../backend/unlocks";
import { REPLAYED } from "../../../fx/replay";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import { HEARD, isTrifle } from "../host/recorder";
import type { CoopEvent } from "../messages";
import { fieldsOf, textOf } from "../trust";

export interface CoopReplay {
  replayEvent(game: Game, event: CoopEvent): void;
}

declare module "../coop" {
  interface Coop extends CoopReplay {}
}

/** Effects in a room that has enough of them. */
const CROWDED = 300;
/** No place, size or count of ours is larger. */
const LARGEST = 20_000;
const MOST_PARTICLES = 200;
const LINE = 200;
/** Floors, counted from 1: that of the last boss, and of the one whose trophy is earned nowhere else. */
const LAST_FLOOR = 30;
const FAR_FLOOR = 100;

type Call = (...args: unknown[]) => unknown;

/** Counts and sizes decide how long a call takes. */
function isSane(value: unknown): boolean {
  if (typeof value === "number") return Math.abs(value) <= LARGEST;
  return typeof value !== "object" || value === null || Object.values(value).every(isSane);
}

function call(owner: object, allowed: readonly string[], method: unknown, args: unknown[]): void {
  if (!allowed.includes(String(method))) return;
  const run: Call | undefined = Reflect.get(owner, String(method));
  run?.apply(owner, args);
}

function unlock(game: Game, key: string): void {
  if (!key || isGranted(key) || game.save.unlocks[key]) return;
  game.save.unlocks[key] = true;
  game.persist();
}

function trophyOf({ floorDef, floorIndex }: Game, form: string, finale: boolean): string | null {
  const { BossKit } = G;
  const floor = (floorDef?.oldIdx ?? floorIndex) + 1;
  const id = BossKit.trophyFor(form, finale || floor === LAST_FLOOR);
  const isFar = BossKit.TROPHIES.some((trophy) => trophy.id === id && trophy.floor === FAR_FLOOR);
  return isFar && floor < FAR_FLOOR ? null : id;
}

/** A mega boss fell: each page has its own share in it. */
function megaBeaten(game: Game, [megas, armoured, form, name, finale]: unknown[]): void {
  const dex = textOf(form);
  game.runMegas = Math.trunc(Number(megas)) || 0;
  game.runAco = Boolean(armoured);
  if (game.runAco) G.Account.milestone?.(game);
  if (finale) G.BossKit.startFinale(game, dex);
  else game.showMegaSummary(dex, textOf(name));
  const trophy = trophyOf(game, dex, Boolean(finale));
  if (trophy) G.BossKit.recordTrophy(trophy, game);
}

const REPLAY: Record<string, (coop: Coop, game: Game, args: unknown[]) => void> = {
  a(_coop, _game, [method, ...args]) {
    if (args.every(isSane)) call(G.Audio, HEARD, method, args);
  },

  f(coop, game, [method, ...args]) {
    if (game.room && args.every(isSane))
      call(G.FX, REPLAYED, method, [game.room, ...args.map((arg) => coop.decodeArg(arg, game))]);
  },

  p(coop, game, [name, fields, force]) {
    const effect = G.FX.rebuild(textOf(name), fieldsOf(coop.decodeArg(fields, game)));
    if (effect) G.FX.push(game.room, effect, Boolean(force));
  },

  pt(_coop, game, [x, y, n, color, size]) {
    const count = Math.min(Number(n) || 0, MOST_PARTICLES);
    game.particles(Number(x), Number(y), count, textOf(color), Number(size) || undefined);
  },

  l(_coop, game, args) {
    const [x1, y1, x2, y2] = args.map(Number);
    if (args.every(isSane)) game.lightning(x1, y1, x2, y2);
  },

  b: (_coop, game, [title, sub]) => game.bannerShow(textOf(title, LINE), textOf(sub, LINE)),

  ul: (_coop, game, [key]) => unlock(game, textOf(key)),

  inf(_coop, game) {
    game.runInf = true;
  },

  ms: (_coop, game, args) => megaBeaten(game, args),
};

export function setupCoopReplay(): void {
  extend<Coop, CoopReplay>(G.Coop, {
    replayEvent(game, event) {
      if (isTrifle(event) && (game.room?.effects.length ?? 0) > CROWDED) {
        this.net.evDrop++;
        return;
      }
      if (this.wasPredicted(event)) {
        this.net.predSkip++;
        return;
      }
      const [, kind, ...args] = event;
      try {
        if (Object.hasOwn(REPLAY, kind)) REPLAY[kind](this, game, args);
      } catch (error) {
        console.warn("[coop] evento", kind, error);
      }
    },
  });
}
