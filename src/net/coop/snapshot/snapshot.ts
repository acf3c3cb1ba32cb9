/**
 * The host tells its guests what they must show: the room and everything in it, up to twenty times a second. Shots that
 * fly straight go as three numbers, and lists that rarely change are sent when they do.
 */
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Coop } from "../coop";
import type { CoopSnapshot, Lists, PlayerDetail, ShotRow } from "./rows";
import * as write from "./write";

/** A shot of the last snapshot: in how many in a row it was, and how it flew then. */
interface SentShot {
  count: number;
  vx: number;
  vy: number;
  r: number;
}

/** What the guests know. */
export interface SentState {
  /** Snapshots of this run. */
  built: number;
  dueAt: number;
  /** By place among the players, and by list. */
  details: string[];
  lists: Partial<Record<keyof Lists, string>>;
  /** By entity number. */
  shots: Map<number, SentShot>;
}

export interface CoopSnapshots {
  sent: SentState;
  /** Describes the room to the guests when that is due, or at once. */
  buildSnapshot(game: Game, force?: boolean): void;
  /** Forgets what was sent, at a run's start and end. Entity numbers go on. */
  resetSnapshots(): void;
}

declare module "../coop" {
  interface Coop extends CoopSnapshots {}
}

const MOST_SHOTS = 200;
/** Snapshots in which a new shot is told in full, and from one full row to the next. */
const SHOT_ROWS = { full: 3, every: 15 };
/** In snapshots: how often everything goes out again, changed or not. */
const REFRESH = { details: 30, lists: 24, roster: 60 };
const ROSTER_AT_START = 8;
/** One snapshot in so many is measured. */
const MEASURED = 10;
/** Values of a row that make it a new one: clocks come after them. */
const KEY_VALUES = 6;

const freshSent = (): SentState => ({ built: 0, dueAt: 0, details: [], lists: {}, shots: new Map() });

function nearestTo({ x, y }: Shot, players: Player[]): number {
  return players.reduce((least, player) => Math.min(least, (player.x - x) ** 2 + (player.y - y) ** 2), Infinity);
}

/** Everything that players fired, and of the enemies' shots those that somebody must soon dodge. */
function shotsWorthTelling({ shots }: Room, { players }: Game): Shot[] {
  const live = shots.filter(({ dead }) => !dead);
  if (live.length <= MOST_SHOTS) return live;
  const own = live.filter(({ owner }) => owner === "player");
  const standing = players.filter(({ dead }) => !dead);
  const theirs = live
    .filter(({ owner }) => owner !== "player")
    .map((shot) => ({ shot, distance: nearestTo(shot, standing) }))
    .sort((a, b) => a.distance - b.distance);
  return [...own, ...theirs.map(({ shot }) => shot)].slice(0, MOST_SHOTS);
}

const tenths = (value: number): number => Math.round(10 * value);

function shotRows(coop: Coop, room: Room, game: Game): ShotRow[] {
  const { net, sent } = coop;
  const told = new Map<number, SentShot>();
  const shots = shotsWorthTelling(room, game);
  net.shotDrop += room.shots.reduce((sum, { dead }) => sum + (dead ? 0 : 1), 0) - shots.length;
  const rows = shots.map((shot): ShotRow => {
    const nid = coop.numberOf(shot);
    const now: SentShot = { count: 0, vx: tenths(shot.vx), vy: tenths(shot.vy), r: tenths(shot.r) };
    const before = sent.shots.get(nid);
    if (before) now.count = before.count + 1;
    told.set(nid, now);
    const fliesOn = before?.vx === now.vx && before.vy === now.vy && before.r === now.r;
    if (!fliesOn || now.count < SHOT_ROWS.full || now.count % SHOT_ROWS.every === 0) {
      net.fullRows++;
      return write.fullShotRow(coop, shot);
    }
    net.shortRows++;
    return [nid, Math.round(shot.x), Math.round(shot.y)];
  });
  sent.shots = told;
  return rows;
}

function changedDetails({ sent }: Coop, players: Player[]): Record<number, PlayerDetail> | undefined {
  const all = sent.built % REFRESH.details === 0;
  const changed = players.flatMap((player, place): [number, PlayerDetail][] => {
    const detail = write.playerDetail(player);
    const text = JSON.stringify(detail);
    if (!all && sent.details[place] === text) return [];
    sent.details[place] = text;
    return [[place, detail]];
  });
  return changed.length ? Object.fromEntries(changed) : undefined;
}

function changedLists(coop: Coop, room: Room): Partial<Lists> {
  const { sent } = coop;
  const all = sent.built % REFRESH.lists === 0;
  const changed = Object.entries(write.listsOf(coop, room)).filter(([name, rows]: [string, unknown[][]]) => {
    const ticks = name === "H" || name === "O";
    const key = room.node.key + JSON.stringify(ticks ? rows.map((row) => row.slice(0, KEY_VALUES)) : rows);
    const list = name as keyof Lists; // that is what the record holds
    if (!all && sent.lists[list] === key) return false;
    sent.lists[list] = key;
    return true;
  });
  return Object.fromEntries(changed);
}

/** Each guest's ping stamp, back to where it came from. */
function echoes({ NetInput }: Coop, players: Player[]): CoopSnapshot["Q"] {
  const stamps = players.map(({ input }): [number, number] | 0 =>
    input instanceof NetInput && input.pt ? [input.pt, Math.round(page.now() - input.ptRecv)] : 0,
  );
  return stamps.some(Boolean) ? stamps : undefined;
}

function describe(coop: Coop, game: Game, room: Room): CoopSnapshot {
  const { start, sent } = coop;
  const { players } = game;
  const isRosterDue = sent.built % REFRESH.roster === 0;
  const withRoster = start && (sent.built < ROSTER_AT_START || isRosterDue);
  return {
    f: game.frame,
    ts: page.time(),
    fi: game.floorIndex,
    fs: game.floorSeed,
    rk: room.node.key,
    ...write.roomFields(room, game),
    P: players.map(write.playerRow),
    PD: changedDetails(coop, players),
    N: room.enemies.filter(({ dead }) => !dead).map((enemy) => write.enemyRow(coop, enemy)),
    S: shotRows(coop, room, game),
    F: write.some(players.flatMap((player) => write.familiarRows(coop, player))),
    B: write.some(write.bombRows(coop, room)),
    ...changedLists(coop, room),
    ...(withRoster ? { pm: start.pm, seed: start.seed } : {}),
    Q: echoes(coop, players),
    E: write.some([...(isRosterDue ? coop.facts : []), ...coop.takeEvents()]),
  };
}

export function setupCoopSnapshots(): void {
  extend<Coop, CoopSnapshots>(G.Coop, {
    sent: freshSent(),

    buildSnapshot(game, force = false) {
      const { sent, net } = this;
      const { room, players } = game;
      const now = page.now();
      if (!room || !players.length || (!force && now < sent.dueAt)) return;
      const period = 1000 / this.snapHz;
      sent.dueAt = Math.max(sent.dueAt + period, now + period / 2);
      const snapshot = describe(this, game, room);
      sent.built++;
      if (net.snaps++ % MEASURED === 0) {
        const size = JSON.stringify(snapshot).length;
        net.bytes += MEASURED * size;
        net.maxBytes = Math.max(net.maxBytes, size);
      }
      this.sendSnapshot(snapshot);
    },

    resetSnapshots() {
      this.sent = freshSent();
    },
  });
}
