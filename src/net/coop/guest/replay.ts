/**
 * What the host recorded, heard and seen on a guest's page. The list comes from another page: only what is named here is
 * ever called, and nothing that it holds can keep this page busy or end its game.
 */
import { isGranted } from "../../../backend/unlocks";
import { fieldsOf, number, plain, text, whole, word } from "../../../core/reading";
import type { Effect } from "../../../fx/effect";
import { REPLAYED } from "../../../fx/replay";
import type { Game } from "../../../game/game";
import { finalKey } from "../../../game/run/progression";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import { HEARD, isTrifle } from "../host/recorder";
import type { CoopEvent } from "../messages";

export interface CoopReplay {
  replayEvent(game: Game, event: CoopEvent): void;
}

declare module "../coop" {
  interface Coop extends CoopReplay {}
}

/** Effects in a room that has enough of them. */
const CROWDED = 300;
/** No place, size or count of ours is larger: they decide how long a call, or a drawn frame, takes. */
const LARGEST = 1200;
const radius = number(0, 400);
const count = whole(0, 200);
/** Effects that take part in play have no budget of their own. */
const MOST_ACTING = 40;
const LINE = 200;
const line = text(LINE);
const LONGEST_KEY = 40;
/** Numbers that are only written down. */
const damage = number(0, 1e9);
const DAMAGE = 2;
/** Floors, counted from 1: that of the last boss, and of the one whose trophy is earned nowhere else. */
const LAST_FLOOR = 30;
const FAR_FLOOR = 100;

type Call = (...args: unknown[]) => unknown;

function call(owner: object, allowed: readonly string[], method: unknown, args: unknown[]): void {
  if (typeof method !== "string" || !allowed.includes(method)) return;
  const run: Call | undefined = Reflect.get(owner, method);
  run?.apply(owner, args);
}

/** What play opens. A chapter's last boss also counts for this run. */
function unlock(game: Game, key: string): void {
  const final = Object.keys(G.FINAL_REWARD).find((boss) => finalKey(boss) === key);
  if (final && !game.finals.includes(final)) game.finals.push(final);
  const isNew = key !== "" && key.length <= LONGEST_KEY && !isGranted(key) && !game.save.unlocks[key];
  if (isNew) game.save.unlocks[key] = true;
  if (key === "win" && !game.runWon)
    game.winRun(); // the boss who opens it decides the run
  else if (isNew) game.persist();
}

function trophyOf({ floorDef, floorIndex }: Game, form: string, finale: boolean): string | null {
  const { BossKit } = G;
  const floor = (floorDef?.oldIdx ?? floorIndex) + 1;
  const id = BossKit.trophyFor(form, finale || floor === LAST_FLOOR);
  const isFar = BossKit.TROPHIES.some((trophy) => trophy.id === id && trophy.floor === FAR_FLOOR);
  return isFar && floor < FAR_FLOOR ? null : id;
}

/** Facts are told more than once, and each mega boss has one summary. */
export const isNews = ({ runMegas }: Game, [, kind, megas]: CoopEvent): boolean =>
  kind !== "ms" || count(megas) > runMegas;

/** A mega boss fell: each page has its own share in it. */
function megaBeaten(game: Game, [megas, armoured, form, name, finale]: unknown[]): void {
  const dex = word(form);
  game.runMegas = count(megas);
  game.runAco = Boolean(armoured);
  if (game.runAco) G.Account.milestone?.(game);
  if (finale) {
    game.runWon = true;
    G.BossKit.startFinale(game, dex);
  } else game.showMegaSummary(dex, word(name));
  const trophy = trophyOf(game, dex, Boolean(finale));
  if (trophy) G.BossKit.recordTrophy(trophy, game);
}

/** As `args` have it, but nothing larger or longer than ours. */
const bounded = (args: unknown[]): unknown[] => args.map(plain(LARGEST, LINE));

const REPLAY: Record<string, (coop: Coop, game: Game, args: unknown[]) => void> = {
  a: (_coop, _game, [method, ...args]) => call(G.Audio, HEARD, method, bounded(args)),

  f(coop, game, [method, ...args]) {
    const given = bounded(args);
    if (method === "dmgNum") given[DAMAGE] = damage(args[DAMAGE]);
    if (game.room) call(G.FX, REPLAYED, method, [game.room, ...given.map((arg) => coop.decodeArg(arg, game))]);
  },

  p(coop, game, [name, fields, force]) {
    const effect: (Effect & { r?: unknown }) | null = G.FX.rebuild(
      word(name),
      fieldsOf(coop.decodeArg(bounded([fields])[0], game)),
    );
    if (!effect || !game.room) return;
    if ("r" in effect) effect.r = radius(effect.r);
    const isOneTooMany = effect.acts && game.room.effects.filter(({ acts }) => acts).length >= MOST_ACTING;
    if (!isOneTooMany) G.FX.push(game.room, effect, Boolean(force));
  },

  pt(_coop, game, args) {
    const [x, y, , color, size] = bounded(args);
    game.particles(Number(x), Number(y), count(args[2]), word(color), Number(size) || undefined);
  },

  l(_coop, game, args) {
    const [x1, y1, x2, y2] = bounded(args).map(Number);
    game.lightning(x1, y1, x2, y2);
  },

  b: (_coop, game, [title, sub]) => game.bannerShow(line(title), line(sub)),

  ul: (_coop, game, [key]) => unlock(game, word(key)),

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
