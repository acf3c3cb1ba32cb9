/**
 * When a run is saved: now and then while it is played, soon after something that one would hate to lose, and when the
 * page is left. Shared runs, those of the machine and finished ones never are.
 *
 * The account keeps one run, and many pages may write there. So that none replaces another's unasked:
 * - A page that is left saves its run only if something has happened to it there since its last save.
 * - A run of a few seconds makes way for any other that the account holds.
 * - Whoever begins a run while the account can't be asked sends nothing before it has answered. If it holds another one,
 *   the player chooses.
 */
import { page } from "../../core/page";
import { extend, G, set } from "../../namespace";
import type { Game } from "../game";
import { savedRunId } from "../run/identity";
import { leavesRecord } from "./past";
import { type RunSave, recordOf } from "./record";

export interface GameSaving {
  /** Asks for a save within a second; an earlier wish keeps its time. */
  saveSoon(): void;
  /** Once a step, in every state. */
  autoSaveTick(): void;
  canSaveRun(): boolean;
  /** False when it may not be saved now. */
  saveRun(): boolean;
  /** To the menu, where the player reads whether the run is safe; `news` tells that it is. False when it stays open. */
  saveAndLeave(news?: string): boolean;
}

declare module "../game" {
  interface Game extends GameSaving {}
}

/** Steps of play. */
const SAVE_EVERY = 1200;
const SOON = 45;
/** Milliseconds between two looks at what other devices did, while nobody plays here. */
const LOOK_EVERY = 60_000;
/** Milliseconds until what another tab saved as it was left has arrived. */
const ARRIVES = 1000;
const SAVED = "Partida guardada: continúala desde el menú";
const OVER = "Esta partida ya terminó en otra pestaña o dispositivo";

/** The run that ended with the page, and the one that the account kept. */
let givenUp: { data: RunSave; owner: string | null; keepRemote: RunSave | null } | null = null;

/** The options count only where they lie over a run: behind those of the menu an old run may still be in memory. */
function isOpen({ state, optFrom }: Game): boolean {
  return state === "play" || state === "pause" || state === "inventory" || (state === "options" && optFrom === "pause");
}

/** A boss that is falling has lost. */
function fellBosses(game: Game): void {
  const { room, player } = game;
  if (!room || player?.dead || game.isShared()) return;
  for (const enemy of room.enemies) {
    if (!(enemy instanceof G.Boss) || enemy.dead || enemy.dying <= 0) continue;
    enemy.dying = 0;
    enemy.finishDeath(room, game);
    game.runT++; // it did not stand still
  }
}

/** What is decided already needs no more steps: a boss's fall, the victory seconds after the last, and the party's fall. */
function endWhatIsDecided(game: Game): void {
  if (!isOpen(game)) return;
  fellBosses(game);
  if (game.winT !== null || game.deathT !== null) game.endRun(game.winT !== null);
}

/** Nothing has happened here since it was saved, or given up. It may have gone on elsewhere. */
const standsStill = ({ runId, runT }: Game): boolean =>
  [G.RunStore.data, givenUp?.data].some((saved) => saved?.id === runId && saved?.runT === runT);

/** Nobody can go on with a shared run later. If the system ends the hidden page, its player is paid for this much. */
function noteShared(game: Game): void {
  const isPlayed = isOpen(game) && !game.runEnded && !G.Bot.active;
  if (game.runShared && isPlayed && leavesRecord(game)) G.Account.noteRun(game.runSummary(false));
}

/** `urgent`: the page may be gone in a moment. */
function saveForOthers(urgent: boolean): void {
  const { game, RunStore } = G;
  if (game && !standsStill(game)) game.saveRun(); // there is none while the page loads
  void RunStore.flush(urgent);
}

function saveBeforeLeaving(): void {
  const { game } = G;
  if (game) endWhatIsDecided(game);
  if (game) noteShared(game);
  saveForOthers(true);
}

/** The account keeps another run, or could not be asked whether it does. */
function hasNoPlace(): boolean {
  const { keepRemote, failed, loaded } = G.RunStore;
  return keepRemote !== null || (G.Account.user !== null && failed && !loaded);
}

/** A run that nobody keeps ends with the page, and counts. */
function closePage(): void {
  saveBeforeLeaving();
  const { game, RunStore } = G;
  const { data, owner, keepRemote } = RunStore;
  if (!data || !hasNoPlace()) return;
  game.recordSave(data, owner);
  givenUp = { data, owner, keepRemote };
  RunStore.clear();
}

/** A step back in the browser brings the very page back that was left, with its run as it stood. */
function reopenPage(): void {
  const { game, Account, RunStore } = G;
  if (!givenUp) return;
  const { data, owner, keepRemote } = givenUp;
  givenUp = null;
  const run = savedRunId(data);
  if (!Account.hasEnded(run) || Account.withdrawRun(run)) {
    Account.toastMsg = null; // it told of the end
    RunStore.keepRemote = keepRemote;
    RunStore.put(data, owner);
  } else if (isOpen(game) && game.runId === run) {
    set(game, { state: "menu", runEnded: true });
    Account.toast(OVER);
  }
}

/** The account holds a later save of the run that is open here, or another run that this one makes way for. */
async function hasGoneOn(game: Game): Promise<boolean> {
  const { Account, RunStore } = G;
  const { data, dirty, keepRemote } = RunStore;
  if (!data || dirty || keepRemote || !game.canSaveRun()) return false;
  const held = await Account.getRunSave();
  if (!held || RunStore.data !== data || !game.canSaveRun()) return false;
  const run = savedRunId(held);
  return run === game.runId ? held.at > data.at : !leavesRecord(game) && !Account.hasEnded(run);
}

/** The run is continued as it stands by then, and not as this page once left it, be it in the menu or in the pause. */
async function lookElsewhere(): Promise<void> {
  const { game, Account, RunStore } = G;
  if (!game || page.hidden()) return;
  if (isOpen(game)) {
    if (!(await hasGoneOn(game))) return;
    game.state = "menu";
    Account.toast("Esta partida siguió en otra pestaña o dispositivo: continúala desde el menú");
  }
  await RunStore.refresh();
}

function comeBack(): void {
  G.Account.noteRun(null);
  void lookElsewhere();
  page.after(ARRIVES, () => void lookElsewhere());
}

/** It ended in another tab or on another device: what is played on here counts for nothing, and the player hears it. */
function isOver(game: Game): boolean {
  if (!G.Account.hasEnded(game.runId)) return false;
  const news = "Acabó en otra pestaña o dispositivo: aquí ya no cuenta";
  if (G.RunStore.dropEnded(game.runId)) game.bannerShow("Esta partida ya terminó", news);
  return true;
}

async function tellUpload({ runId }: Game, news: string): Promise<void> {
  const { Account, RunStore } = G;
  Account.toast("Guardando la partida…");
  const sent = await RunStore.flush(false).catch(() => false);
  if (Account.hasEnded(runId)) {
    RunStore.dropEnded(runId); // as the account has just answered
    Account.toast(OVER);
  } else if (RunStore.keepRemote) void RunStore.askConflict();
  else if (sent) Account.toast(news);
  else if (RunStore.full) Account.toast("Dispositivo sin espacio: la partida no está guardada. No cierres el juego");
  else Account.toast("No se pudo subir la partida a tu cuenta: no cierres el juego, se reintenta sola");
}

export function setupRunSaving(): void {
  extend<Game, GameSaving>(G.Game.prototype, {
    saveSoon() {
      this.saveSoonT = Math.min(this.saveSoonT ?? SOON, SOON);
    },

    autoSaveTick() {
      if (this.state !== "play" || !this.room || this.runEnded || this.isShared()) return;
      this.autoSaveF++;
      if (this.saveSoonT !== null && --this.saveSoonT <= 0) {
        this.saveSoonT = null;
        this.autoSaveF = SAVE_EVERY;
      }
      if (this.autoSaveF < SAVE_EVERY) return;
      this.autoSaveF = 0;
      this.ensureRunToken();
      this.saveRun();
    },

    canSaveRun() {
      const { player, room, floor, runMode, liga } = this;
      if (!room || !floor || !player || player.dead || this.runEnded || this.winT !== null) return false;
      if (this.isShared() || G.Bot.active || (runMode === "liga" && !liga)) return false;
      return isOpen(this);
    },

    saveRun() {
      if (!this.canSaveRun() || isOver(this)) return false;
      this.autoSaveF = 0;
      G.RunStore.put(recordOf(this), this.runOwner);
      return true;
    },

    saveAndLeave(news = SAVED) {
      if (!this.saveRun()) return false;
      this.state = "menu";
      void tellUpload(this, news);
      return true;
    },
  });

  page.listen("pagehide", closePage);
  page.listen("pageshow", reopenPage);
  page.listen("visibilitychange", () => (page.hidden() ? saveBeforeLeaving() : comeBack()));
  // Of two windows side by side neither is ever hidden.
  page.listen("blur", () => saveForOthers(false));
  page.listen("focus", comeBack);
  page.every(LOOK_EVERY, () => G.game?.state !== "play" && void lookElsewhere());
}
