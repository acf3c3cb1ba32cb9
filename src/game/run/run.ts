/** A run from its first step to its record: who plays, what is reset, and how it ends. */
import type { Entity } from "../../combat/entity";
import type { Player } from "../../combat/player/player";
import { clockSeed, hashStr, RNG } from "../../core/random";
import type { CharacterDef } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Game } from "../game";
import { freshRun, type MountainState, type RunMode } from "./fields";
import { type RunSummary, summarise } from "./summary";
import { askAgainForToken, requestToken } from "./token";

export interface RunOptions {
  /** A saved run goes on: `resumeRun` restores the rest. */
  resume?: boolean;
  /** A shared run's party, already built. */
  players?: Player[];
  /** Whom of them this page controls. */
  local?: Player;
  seed?: number;
  mode?: RunMode;
  master?: boolean;
  week?: string | null;
  /** This page is a guest: its floors come from the host. */
  client?: boolean;
}

export interface GameRun {
  /** False when it is refused: a saved run is still on its way. */
  startRun(char: CharacterDef, options?: RunOptions): false | undefined;
  endRun(won: boolean): void;
  runSummary(won: boolean): RunSummary;
  /** The player ends the run from the pause. */
  quitRun(): void;
  /** Closes a run that is being left; one of a few seconds leaves no record. */
  settleRun(): void;
  ensureRunToken(): void;
  /** Whether others play in it, or did before their room closed. */
  isShared(): boolean;
  teamKills(): number;
  preferredMode(): RunMode;
  /** Health factor of enemies for the party's size. */
  coopHp(isBoss: boolean): number;
  /** What an enemy, or a shot that follows, aims at. */
  targetFor(hunter: Entity & { ai?: string }): Entity;
}

declare module "../game" {
  interface Game extends GameRun {}
}

/** A shorter run, left by the player, leaves no record. */
const SHORTEST_RECORD = 1200;

function runSeed(game: Game, given: number | undefined): number {
  if (given !== undefined) return given >>> 0;
  return game.seed ? hashStr(String(game.seed)) : clockSeed();
}

/** The player of a solo run, dressed as its owner chose. */
function soloPlayer(game: Game, char: CharacterDef): Player {
  const player = new G.Player(char);
  player.skins = G.Skins.active();
  player.setShiny(game.wantsShiny(char));
  player.setVariant(game.wantsVariant(char));
  player.capRojo = G.Settings.rojoCap !== false && Boolean(game.save.unlocks["plateado:rojo"]);
  G.Team.setup(player, G.Team.specs(game));
  return player;
}

/** The league and the mountain are climbed alone. */
function chosenMode({ players, mode, resume }: RunOptions): RunMode {
  if (players) return "classic";
  if (mode === "liga" && G.Liga.allowed()) return "liga";
  if (mode === "plateado" && (resume || G.Plateado.allowed())) return "plateado";
  return "classic";
}

function mountainState({ master, week }: RunOptions): MountainState {
  return { tramos: 0, rojo: 0, master: Boolean(master), week: week ?? null };
}

/** A victory that is only seconds away counts. */
const hasWon = (game: Game): boolean => game.runWon || game.winT !== null;

/** Counts the run, closes the one that was saved, and asks for a token. */
function registerRun(game: Game, solo: boolean): void {
  game.save.runs++;
  game.persist();
  requestToken(game);
  if (!solo) return;
  game.settleSavedRun();
  if (G.RunStore.data) game.settleSavedRun(); // the account's own, which an offline run had set aside
}

export function setupRun(): void {
  extend<Game, GameRun>(G.Game.prototype, {
    startRun(char, options = {}) {
      const { resume = false, client = false } = options;
      const solo = !options.players;
      this.hitStop = 0;
      if (solo && !resume && G.RunStore.blocking()) {
        G.RunStore.load();
        this.toast("Cargando tu partida guardada…");
        return false;
      }
      this.freeRooms();
      Object.assign(this, freshRun());
      this.runShared = !solo;
      this.rng = new RNG(runSeed(this, options.seed));
      this.players = options.players ?? [soloPlayer(this, char)];
      this.player = options.local ?? this.players[0];
      this.player.trailCos = G.Account.equipped().trail;
      this.runChar = this.player.char;
      this.runNo++;
      G.RunEval.reset(this);
      if (!resume) registerRun(this, solo);
      this.runMode = chosenMode(options);
      if (this.runMode === "plateado") this.plateado = mountainState(options);
      G.Liga.setRows(7);
      this.state = "play";
      if (client) return;
      G.Unlocks.startRun(this, resume);
      if (resume) return;
      for (const player of this.players) this.applyVariantPerks(player);
      this.newFloor();
      if (this.runMode === "plateado") G.Plateado.onStart(this);
    },

    endRun(won) {
      if (this.runEnded || G.Bot.active) return;
      this.runEnded = true;
      G.Unlocks.event(this, "end");
      if (!this.isShared()) this.clearSavedRun();
      const warn = (error: unknown) => console.warn("recordRun:", error);
      try {
        G.Account.recordRun(this.runSummary(won), this.runOwner).catch(warn);
      } catch (error) {
        warn(error);
      }
    },

    runSummary(won) {
      return summarise(this, won);
    },

    quitRun() {
      const won = hasWon(this);
      this.runQuit = true;
      this.transition = null;
      this.state = won ? "win" : "dead";
      if (won) G.Audio.win();
      this.endT = 0;
      this.endRun(won);
    },

    settleRun() {
      if (this.runEnded || !this.player || !this.floor || G.Bot.active) return;
      if (this.runT >= SHORTEST_RECORD) {
        this.endRun(hasWon(this));
        return;
      }
      this.runEnded = true;
      if (!this.isShared()) this.clearSavedRun();
    },

    ensureRunToken() {
      askAgainForToken(this);
    },

    isShared() {
      this.runShared ||= G.Coop.active;
      return this.runShared;
    },

    teamKills() {
      return this.players.reduce((sum, player) => sum + Math.trunc(player.stats.kills), 0);
    },

    preferredMode: () => "classic",

    coopHp(isBoss) {
      return 1 + (isBoss ? 0.5 : 0.35) * (this.players.length - 1);
    },

    targetFor(hunter) {
      const { room, players } = this;
      const fooled = !hunter.boss && hunter.ai !== "copy";
      const decoy = fooled && room ? G.ItemFX.decoyFor(room) : null;
      if (decoy) return decoy;
      const own = this.player as Player; // nothing hunts outside a run
      if (players.length < 2) return own;
      let nearest = own;
      let best = Number.POSITIVE_INFINITY;
      for (const player of players) {
        const distance = player.dead ? Number.POSITIVE_INFINITY : G.M.dist(hunter.x, hunter.y, player.x, player.y);
        if (distance >= best) continue;
        best = distance;
        nearest = player;
      }
      return nearest;
    },
  });
}
