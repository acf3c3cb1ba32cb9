/**
 * Runs shared by up to four pages: one of them, the host, plays the whole run, and the others show it and send what
 * their players want. Here stands what a page knows of its room, and the order of each step; rooms, runs, events and
 * the net's state are added by the files beside this one.
 */
import { page } from "../../core/page";
import { switchNumber } from "../../core/switches";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { RealtimeChannel, Transport } from "./lines/channel";
import type { CoopStart, Peer, PeerMeta } from "./messages";
import { freshCounters, type NetCounters } from "./net-counters";
import { newPeerId } from "./room/codes";

/** What a page has seen of the others' coming and going; made anew with each room. */
export interface RoomWatch {
  /** The last host that was here; null before any. */
  hostId: string | null;
  /** When the host was last in the room or heard of. */
  hostSeenAt: number;
  hostMissingSince: number | null;
  /** The host plays a run whose start never came. */
  startDueSince: number | null;
  /** A run was under way when this page came; null until a host was seen. */
  cameLate: boolean | null;
  /** Guest: since when the others play without this page's player. */
  outSince: number | null;
  /** Who sits here and is ready, and when that last changed. */
  seating: string;
  seatingChangedAt: number;
  /** By peer: a run's players whose page is gone. */
  lostSince: Map<string, number>;
  checkedAt: number;
  /** A start is on its way. */
  starting: boolean;
  /** Why the last room was lost, with its title, until the end screen is left. */
  lostBy: [why: string, title: string] | null;
}

export interface CoopState {
  readonly MAX: number;
  /** By place at the table. */
  readonly COLORS: readonly string[];
  /** This page's name among the others, for as long as it lives. */
  readonly peerId: string;
  /** Messages a second at most: the host's snapshots, a guest's inputs. */
  readonly snapHz: number;
  readonly inHz: number;

  /** In a room, before, during or after a run. */
  active: boolean;
  isHost: boolean;
  isClient: boolean;
  inRun: boolean;
  /** What is heard and seen goes into snapshots. */
  recording: boolean;
  /** Above 0 nothing is recorded for the guests. */
  mute: number;
  code: string | null;
  /** Everybody who is here, the host first. */
  peers: Peer[];
  /** This page's own record; null outside a room. */
  meta: PeerMeta | null;
  carrier: Transport | null;
  room: RealtimeChannel | null;
  /** By peer: the host's ears for each guest, or a guest's own line to the host. */
  inputs: Map<string, RealtimeChannel>;
  watch: RoomWatch;
  /** The run's roster and seed, from its start to the return to the room. */
  start: CoopStart | null;
  /** The guest's run has begun: its first snapshot was shown. */
  started: boolean;
  /** The host's step that a guest's page shows now. */
  clock: number | null;
  /** The player has left: late answers bring nobody back. */
  left: boolean;
  /** Raised by each attempt to create or join a room, and by leaving: an older attempt gives up. */
  attempt: number;
  readonly net: NetCounters;
  /** The last eighty things that happened, for whoever looks into a fault. */
  readonly log: string[];
}

export interface CoopSteps {
  note(...words: unknown[]): void;
  /** Before the game's own step. */
  update(game: Game): void;
  /** After it. */
  afterUpdate(game: Game): void;
}

export interface Coop extends CoopState, CoopSteps {}

declare module "../../namespace" {
  interface Namespace {
    Coop: Coop;
  }
}

const LOG_LINES = 80;

export const freshWatch = (): RoomWatch => ({
  hostId: null,
  hostSeenAt: page.now(),
  hostMissingSince: null,
  startDueSince: null,
  cameLate: null,
  outSince: null,
  seating: "",
  seatingChangedAt: page.now(),
  lostSince: new Map(),
  checkedAt: 0,
  starting: false,
  lostBy: null,
});

function messageRate(name: "snapHz" | "inHz"): number {
  return G.M.clamp(switchNumber(name, G.query.legacyNet ? 12 : 20), 4, 20);
}

/** A menu over the run: the run goes on behind it. */
function behindMenu({ state, optFrom }: Game): boolean {
  return state === "pause" || state === "inventory" || (state === "options" && optFrom === "pause");
}

/** The game shows the run, or a menu over it. */
export const overRun = (game: Game): boolean => game.state === "play" || behindMenu(game);

const freshState = (): CoopState => ({
  MAX: 4,
  COLORS: ["#ffd23c", "#4fb3ff", "#6fdc5a", "#ff7ab8"],
  peerId: newPeerId(),
  snapHz: messageRate("snapHz"),
  inHz: messageRate("inHz"),
  active: false,
  isHost: false,
  isClient: false,
  inRun: false,
  recording: false,
  mute: 0,
  code: null,
  peers: [],
  meta: null,
  carrier: null,
  room: null,
  inputs: new Map(),
  watch: freshWatch(),
  start: null,
  started: false,
  clock: null,
  left: false,
  attempt: 0,
  net: freshCounters(),
  log: [],
});

export function setupCoop(): void {
  G.Coop = freshState() as Coop; // the files beside this one add the rest before anybody calls
  extend<Coop, CoopSteps>(G.Coop, {
    note(...words) {
      this.log.push(`${Math.round(page.now())} ${words.join(" ")}`);
      if (this.log.length > LOG_LINES) this.log.shift();
    },

    update(game) {
      this.enterFromAddress(game);
      if (!this.active) return;
      this.watchRoom(game);
      this.restAfterRun(game);
      if (!this.inRun) return;
      if (this.isHost) {
        this.driveGuests(game);
        if (behindMenu(game)) game.updatePlay(true);
      } else if (!this.started || overRun(game)) this.playBack(game);
    },

    afterUpdate(game) {
      if (!this.active || !this.inRun) return;
      if (this.isClient) this.sendInput(game);
      else if (game.room && (overRun(game) || game.state === "options")) this.buildSnapshot(game);
    },
  });
}
