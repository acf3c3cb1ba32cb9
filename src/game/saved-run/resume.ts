/** A saved run goes on: the run, its player and its floor are made again from the record. */
import type { Player } from "../../combat/player/player";
import { page } from "../../core/page";
import { clockSeed } from "../../core/random";
import type { CharacterDef } from "../../data/creature";
import { knownItems } from "../../data/known-items";
import type { EffectState } from "../../items/effect-state";
import { extend, G, set } from "../../namespace";
import type { Game } from "../game";
import type { LastingRunFields, RunMode } from "../run/fields";
import { savedRunId } from "../run/identity";
import { leaderOf, savedRecord, soundPlayer } from "./past";
import type { PlayerSave, RunSave } from "./record";
import { restoreRoom } from "./rooms";

export interface GameResuming {
  /** False when there is nothing to go on with, or it could not be rebuilt. */
  resumeRun(): boolean;
  /** The same from the menu, where the player reads what became of it. It goes on from the latest save of all devices. */
  continueRun(): Promise<void>;
}

declare module "../game" {
  interface Game extends GameResuming {}
}

const IRIS = 40;
const TITLE = 90;
/** Steps until the question whether to go on comes again. */
const ASK_AGAIN = 90;
/** Steps of safety: a fight that was left begins anew around the player. */
const SAFE = 90;
/** Floor index from which an old endless run counts as one. */
const ENDLESS_FROM = 30;

/** Milliseconds after which a message is seen, and far from fading. */
const FRESH = 1000;

const modeOf = ({ mode }: RunSave): RunMode => (mode === "liga" || mode === "plateado" ? mode : "classic");

/** All that a run carries: the type checker names what was forgotten. */
function lastingFields(game: Game, saved: RunSave): LastingRunFields {
  const mode = modeOf(saved);
  const bags = Object.entries(saved.pools ?? {}).map(([name, ids]) => [name, knownItems(ids ?? [])]);
  const capOpen = saved.co ?? (mode === "classic" ? game.capOpenNow() : null);
  const wasEndless = saved.mode === "unlimited" && saved.floorIndex >= ENDLESS_FROM;
  return {
    runId: savedRunId(saved) || game.runId,
    runOwner: G.RunStore.owner ?? game.runOwner,
    runMode: mode,
    runT: saved.runT || 0,
    runToken: saved.tok || null,
    runMegas: saved.runMegas || 0,
    runWon: Boolean(saved.runWon),
    runAco: Boolean(saved.runAco),
    runInf: Boolean(saved.runInf) || wasEndless,
    plateado: mode === "plateado" ? { tramos: 0, rojo: 0, master: false, week: null, ...saved.mp } : null,
    liga: mode === "liga" && saved.lg ? { ...saved.lg } : null,
    genVer: saved.gv || 1,
    struct: saved.st || 1,
    floorIndex: saved.floorIndex || 0,
    floorSeed: saved.floorSeed,
    route: saved.rt ?? null,
    alt: Boolean(saved.al),
    finals: saved.fn ?? [],
    capOpen,
    bossUsed: saved.bu ?? [],
    megaUsed: saved.mu ?? [],
    discarded: saved.dc ?? [],
    pools: { ...game.pools, ...Object.fromEntries(bags) },
    poolMix: saved.pm ?? {},
    runLocked: new Set(saved.rl ?? []),
    runBuys: saved.rb || 0,
    runSwaps: saved.rs || 0,
    devil: { ...G.Devil.fresh(), ...saved.dv },
    devilFrom: saved.dvf || null,
    revealFloor: saved.rv ?? null,
    bloodFloor: saved.bf ?? null,
    _itemLoot: saved.il ?? null,
    _itemCoins: saved.ic ?? null,
  };
}

/** What the record lacks, or lost on its way, keeps its fresh value; no text takes a number's place. */
function merge<Whole extends object>(fresh: Whole, saved: Partial<Whole> | undefined): void {
  for (const [key, value] of Object.entries(saved ?? {})) {
    if (value === null || value === undefined) continue;
    const own = fresh[key as keyof Whole];
    if (typeof own !== "number" || typeof value === "number") Object.assign(fresh, { [key]: value });
  }
}

/** Names that end in F hold frames of the page that is gone. */
function effectsOf(saved: EffectState | undefined): EffectState {
  return Object.fromEntries(Object.entries(saved ?? {}).filter(([key]) => !key.endsWith("F")));
}

function restoreFamiliars(player: Player, saved: PlayerSave): void {
  const known = (saved.familiars ?? []).filter(([key]) => key in G.ENEMIES || key in G.FAMILIARS);
  player.familiars = known.map(([key, dmg]) => set(new G.Familiar(key, dmg), { owner: player }));
  player.syncFams(null);
}

function restorePlayer(player: Player, char: CharacterDef, saved: PlayerSave): void {
  const { shiny, variant, dex, elem, stage, lv, xp, r, maxHp, hp, soul, coins, bombs, keys, charge } = saved;
  merge(player, { char, shiny, variant, dex, elem, stage, lv, xp, r });
  merge(player, { maxHp, hp, soul, coins, bombs, keys, charge });
  player.maxHp = Math.min(player.maxHp, G.NERF.maxHp);
  player.hp = Math.min(player.hp, G.NERF.maxHp);
  const ownElem2 = G.megaPerks(char, player.variant)?.elem2 ?? saved.elem2;
  player.elem2 = ownElem2 || G.elem2OfDex(player.dex ?? char.dex, player.elem);
  player.skins = saved.skins ?? [];
  merge(player.base, saved.base);
  merge(player.bonus, saved.bonus);
  merge(player.mods, saved.mods);
  merge(player.stats, saved.stats);
  player.flags = saved.flags ?? {};
  player.fx = effectsOf(saved.fx);
  player.items = knownItems(saved.items ?? []).map(({ id }) => id);
  player.active = saved.active ? G.itemById(saved.active) : null;
  restoreFamiliars(player, saved);
  G.Team.restore(player, saved.team);
}

function rebuildFloor(game: Game, saved: RunSave): void {
  if (game.runMode === "liga") G.Liga.rebuild(game, saved);
  else game.buildFloor(game.floorIndex, game.floorSeed);
  const { nodes, start } = game.floor!; // just built
  const isHere = (key: string): boolean => Object.hasOwn(nodes, key);
  for (const room of saved.rooms ?? []) if (isHere(room.k)) restoreRoom(game.getRoom(room.k), room);
  game.room = game.getRoom(isHere(saved.room) ? saved.room : start);
  game.room.enter();
  if (game.runMode === "liga") G.Liga.afterResume(game);
}

/**
 * The classic run was won, and the player has not said yet whether to go on: no way leads down. In the chapters after
 * that victory they have said so, and are asked again only where the next last boss fell.
 */
function awaitsAnswer(game: Game): boolean {
  const { runMode, runWon, runAco, runInf, rooms, floor, floorDef } = game;
  if (runMode !== "classic" || !runWon || !runAco || runInf) return false;
  if ((floorDef?.chapter ?? 0) > 4 && !rooms[floor?.boss ?? ""]?.cleared) return false;
  return !Object.values(rooms).some((room) => room.others.some((object) => object instanceof G.Trapdoor));
}

function goOn(game: Game, saved: RunSave, char: CharacterDef): void {
  game.startRun(G.charById(leaderOf(saved)) ?? char, { resume: true, mode: modeOf(saved) });
  Object.assign(game, lastingFields(game, saved));
  game.rng.s = Number.isFinite(saved.rng) ? saved.rng >>> 0 : clockSeed();
  game.seed = saved.seed || game.seed;
  G.RunEval.restore(game, saved.ev);
  restorePlayer(game.player!, char, soundPlayer(saved.player, char)); // made by `startRun`
  if (game.runMode === "liga" && (!saved.lgNodes || G.Liga.blocking(game))) {
    game.newFloor(); // left between two gyms
    return;
  }
  rebuildFloor(game, saved);
  game.player!.invuln = SAFE;
  game.infTierSeen = game.infTier();
  game.floorTitleT = TITLE;
  game.transition = { dir: "iris", t: IRIS, T: IRIS };
  if (awaitsAnswer(game)) game.winAsk = ASK_AGAIN;
}

/** A slow line takes longer than a message shows. */
async function sayWhile(text: string, work: Promise<void>): Promise<void> {
  G.Account.toast(text);
  const message = G.Account.toastMsg;
  const timer = page.every(FRESH, () => message && set(message, { t: page.now() - FRESH }));
  await work.finally(() => page.stop(timer));
}

export function setupRunResuming(): void {
  extend<Game, GameResuming>(G.Game.prototype, {
    async continueRun() {
      const { Account, RunStore, Audio } = G;
      const { runNo, state } = this;
      let failure = "No se pudo cargar la partida guardada";
      if (Account.status === "signedIn") {
        await sayWhile("Cargando tu partida guardada…", RunStore.refresh());
        if (this.state !== state || this.runNo !== runNo) return; // the player went elsewhere
        if (!RunStore.data) failure = "Esta partida ya terminó en otra pestaña o dispositivo";
      }
      if (this.resumeRun()) return;
      Audio.error();
      Account.toast(failure);
    },

    resumeRun() {
      const saved = savedRecord();
      if (!saved) return false;
      const char = G.charById(saved.player.char);
      if (!char) {
        console.error(`No se pudo continuar la partida: Mirlkin desconocido ${saved.player.char}`);
        return false;
      }
      try {
        goOn(this, structuredClone(saved), char); // the run will change what it takes over
        return true;
      } catch (error) {
        const { message, stack = "" } = error instanceof Error ? error : new Error(String(error));
        console.error(`No se pudo continuar la partida: ${message}`, stack.split("\n").slice(0, 3).join(" | "));
        // Nothing half-built stays that could be saved over the good record.
        set(this, { state: "menu", runEnded: false, room: null, floor: null });
        return false;
      }
    },
  });
}
