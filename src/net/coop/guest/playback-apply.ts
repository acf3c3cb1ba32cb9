/** One snapshot becomes this page's world: the floor and the room, and everybody and everything in it. */
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import type { LootDraft } from "../../../game/loot/draft";
import type { Transition } from "../../../game/run/room-changes";
import { G } from "../../../namespace";
import type { Side } from "../../../world/floors/plan";
import type { Room } from "../../../world/room/room";
import type { RoomDoor } from "../../../world/room/types";
import type { Coop } from "../coop";
import { DOORS, PLAYER, SIDES, type TransitionRow } from "../snapshot/rows";
import { showCreatures } from "./playback-creatures";
import { showPlayers } from "./playback-players";
import { showThings } from "./playback-things";
import type { Heard } from "./state";

const IRIS = 40;
const FLOOR_TITLE = 90;
const FADE_IN = 10;
/** No record is further down, whatever another page says. */
const FARTHEST = 999;
/** A boss's aim shows until the next snapshots say that it is over. */
const AIM = 8;

/** Steps by which this page's run clock may be off: it stands still while the page is hidden or slow. */
const CLOCK_OFF = 30;

/** Changes that the host alone makes; this page slides and fades in by itself. */
const HOSTS_CHANGES: readonly Transition["dir"][] = ["room", "floor", "dying"];

/**
 * Pairs of state and letter, since setDoors looks them up backwards, from the letter to the state.
 */
const doorStates = Object.entries(DOORS) as [RoomDoor["state"], string][];

/**
 * Gives true only when the floor was built anew. Emptying game.room makes applySnapshot enter the
 * room afresh, even if its key is the same as on the floor before.
 */
function showFloor(game: Game, { fi, fs }: Heard): boolean {
  if (game.floorIndex === fi && game.floorSeed === fs && game.floor) return false;
  game.buildFloor(fi, fs);
  game.room = null;
  // The cap is on the progress, not on what is saved: a progress of 5000 counts as 999, and a
  // saved record never goes down.
  game.save.bestFloor = Math.max(game.save.bestFloor, Math.min(game.progFloor(), FARTHEST));
  game.persist();
  return true;
}

/**
 * A new floor or the first room opens with the iris, whatever change the host tells. A slide needs
 * its side too; without one the room just fades in.
 */
function enterRoom(coop: Coop, game: Game, { rk, tr }: Heard, isNewFloor: boolean): void {
  const { guest } = coop;
  const isFirst = !game.room;
  // Run here directly, or handed to slideRoom as the step that changes rooms. With the mirrors
  // gone, rows of the new room cannot find creatures of the old one. The -1 differs from the
  // player's last told number, so that showPlayer puts this page's own player where the host has
  // it.
  const switchTo = () => {
    const room = game.getRoom(rk);
    game.room = room;
    room.visited = true;
    room.shots = [];
    guest.mirrors.clear();
    guest.tp = -1;
    for (const player of game.players) player.familiars = [];
  };
  const [dir, , , side] = tr ?? [];
  if (isNewFloor || isFirst) {
    switchTo();
    game.transition = { dir: "iris", t: IRIS, T: IRIS };
    game.floorTitleT = FLOOR_TITLE;
  } else if (dir === "slide" && side) game.slideRoom(side, switchTo);
  else {
    switchTo();
    game.transition = { dir: "in", t: FADE_IN };
  }
}

/**
 * One letter for each side, in the order of SIDES. A letter that stands for no state, or a side
 * without a door, changes nothing.
 */
function setDoors(room: Room, letters: string): void {
  SIDES.forEach((side: Side, i) => {
    const door = room.doors[side];
    const state = doorStates.find(([, letter]) => letter === letters[i])?.[0];
    if (door && state) door.state = state;
  });
}

/**
 * Only the length is compared, so a list as long as the last one counts as unchanged. Cells are
 * numbered row by row: with 15 columns, cell 32 would be row 2, column 2.
 */
function breakTiles(room: Room, broken: number[]): void {
  if (room.broken.length === broken.length) return;
  room.broken = broken;
  for (const cell of broken) {
    const row = room.tiles[Math.floor(cell / G.C.COLS)];
    if (row) row[cell % G.C.COLS] = 0;
  }
}

/**
 * Players come as slots. A slot that nobody here has is left out of the order, and as the one to
 * choose it becomes null.
 */
function draftOf({ players }: Game, { dp }: Heard): LootDraft | null {
  if (!dp) return null;
  const [slot, t, mega, order, idx] = dp;
  const seated = (place: number) => players.find((player) => player.slot === place);
  return {
    cur: seated(slot) ?? null,
    t,
    idx,
    mega: mega === 1,
    group: mega ? "mega" : "boss",
    order: order.map(seated).filter((player) => player !== undefined),
  };
}

function showRoom(game: Game, room: Room, snapshot: Heard): void {
  const { cl, am = 0, dr, bk = [], sk = 0, rr, tg, TL } = snapshot;
  room.cleared = cl === 1;
  room.ambush = am as Room["ambush"]; // read within these bounds
  setDoors(room, dr);
  breakTiles(room, bk);
  // The larger one wins, so a snapshot never cuts short a stronger shake that this page has begun.
  game.shake = Math.max(game.shake, sk);
  room._rr = rr;
  room.draft = draftOf(game, snapshot);
  // A boss draft still has the mega one after it; during the mega draft only that is left.
  room.draftGroups = room.draft ? (room.draft.group === "mega" ? ["mega"] : ["boss", "mega"]) : [];
  game.telegraph = tg ? { x: tg[0], y: tg[1], a: tg[2], color: tg[3], t: AIM } : null;
  room.tells = TL?.map((row) => G.BossKit.tellFrom(row));
}

/** The chance of a rift shows on every page, and follows from what only the host's rules count. */
function countForRifts(game: Game, room: Room, isNewFloor: boolean, isNewRoom: boolean): void {
  const devil = (game.devil ??= G.Devil.fresh());
  // The count at arrival is kept as the mark to measure from: once for each new floor, and once on
  // entering a boss room that is not cleared yet.
  const hits = G.Devil.hits(game);
  if (isNewFloor) devil.floorH0 = hits;
  if (isNewRoom && room.type === "boss" && !room.cleared) devil.bossH0 = hits;
  if (room.type === "devil") devil.seen = true;
  else if (room.others.some(({ kind }) => kind === "rift")) devil.last = game.floorIndex;
}

/**
 * Without a change of the host's own kinds, only such a change is ended here; a slide, fade or
 * iris of this page runs on.
 */
function showChange(game: Game, row: TransitionRow | undefined): void {
  const running = game.transition;
  const isHosts = running !== null && HOSTS_CHANGES.includes(running.dir);
  if (!row || !HOSTS_CHANGES.includes(row[0])) {
    if (isHosts) game.transition = null;
    game.hidePlayers = false;
    return;
  }
  const [dir, t, T, side] = row;
  // The same change only gets its new time and keeps its full length. A new one without a length
  // takes the time left as its length.
  if (running?.dir === dir) running.t = t;
  else game.transition = { dir, t, T: T || t, side: side || null };
  game.hidePlayers = dir === "floor"; // they are drawn falling
  // Only set when there is none yet, or each snapshot would start the count again.
  if (dir === "dying") game.deathT ??= 0;
}

/**
 * The run counts from the earliest step heard. With 1000 as the earliest, step 1600 makes 600: a
 * clock at 580 is left alone, one at 560 is set to 600.
 */
function setRunClock({ guest }: Coop, game: Game, { f }: Heard): void {
  guest.since = Math.min(guest.since ?? f, f);
  const steps = f - guest.since;
  if (!game.runEnded && Math.abs(game.runT - steps) > CLOCK_OFF) game.runT = steps;
}

/** The others play without this page's player. */
function isOut({ start, peerId }: Coop, { P }: Heard): boolean {
  // Somebody who is not in the party list gets place -1, finds no row and so has no flags: that
  // counts as not out.
  const place = start?.pm.findIndex(({ id }) => id === peerId) ?? -1;
  const [, , , , , flags = 0] = P[place] ?? [];
  return Boolean(flags & PLAYER.gone);
}

/**
 * The order matters: the floor comes before the room, whose key is looked up in it, and the room
 * before everything that stands in it. A snapshot may be dropped on the way, when the run cannot
 * begin or the room is unknown.
 */
export function applySnapshot(coop: Coop, game: Game, snapshot: Heard): void {
  if (!coop.started && isOut(coop, snapshot)) {
    coop.watch.outSince ??= page.now();
    return;
  }
  if (!coop.started && !coop.beginGuestRun(game)) return;
  setRunClock(coop, game, snapshot);
  const isNewFloor = showFloor(game, snapshot);
  const { rk } = snapshot;
  // Asked after showFloor, which has emptied the room if the floor is new, so a new floor always
  // means a new room.
  const isNewRoom = game.room?.node.key !== rk;
  if (isNewRoom) {
    // The key comes from another page: only the floor's own keys count, not names that every
    // object inherits. Otherwise the snapshot ends here, with the clock and floor already set.
    if (!game.floor || !Object.hasOwn(game.floor.nodes, rk)) return;
    enterRoom(coop, game, snapshot, isNewFloor);
  }
  const { room } = game;
  if (!room) return;
  showRoom(game, room, snapshot);
  showPlayers(coop, game, snapshot);
  showCreatures(coop, game, room, snapshot);
  showThings(coop, game, room, snapshot);
  countForRifts(game, room, isNewFloor, isNewRoom);
  // Last, so that a change still running at the host replaces the iris or fade that enterRoom may
  // just have begun.
  showChange(game, snapshot.tr);
}
