/** The rooms that the panel shows while the built-in backend is in use, where no server hosts any. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { RelayNews, RelayRoom, RelayRoomPlayer, SeatRun } from "./relay-rooms";

/**
 * Shared by rooms and seats, so a seat shows the same version as its room unless more says
 * otherwise.
 */
const BUILD = "1.24.0";
const JOINED_BEFORE = 600_000;

/**
 * The place is an index into G.CHARACTERS and must exist there, since id and dex are read from it.
 * A null run stays null, for a player still waiting. What more holds replaces the defaults.
 */
function seat(
  name: string,
  place: number,
  run: Partial<SeatRun> | null,
  more: Partial<RelayRoomPlayer> = {},
): RelayRoomPlayer {
  const { id, dex } = G.CHARACTERS[place];
  // Values for whatever a run leaves out. Nubecita gives hp 0, max 14, dead, kills 640 and items
  // 15, and so keeps soul 0 and coins 14 from here.
  const fighting = { dex, hp: 9, max: 12, soul: 0, dead: false, gone: false, kills: 120, items: 9, coins: 14 };
  return {
    name,
    char: id,
    shiny: false,
    ready: true,
    owner: false,
    bot: false,
    ver: BUILD,
    team: 3,
    joined: page.time() - JOINED_BEFORE,
    run: run && { ...fighting, ...run },
    ...more,
  };
}

/**
 * The spread comes last and isn't deep: a room that passes its own detail replaces the whole
 * default, so it has to name its players again.
 */
const room = (reg: string, code: string, players: RelayRoomPlayer[], more: Partial<RelayRoom>): RelayRoom => ({
  reg,
  code,
  version: BUILD,
  up: 640,
  players: players.length,
  inRun: false,
  floor: 0,
  errs: 0,
  lastErr: "",
  tick: 3.1,
  tickMax: 18.4,
  detail: { players, run: null },
  ...more,
});

/**
 * Builds everything anew on each call. The totals in regs are written by hand and must agree with
 * rows: eu has rooms of 4 and 2, thus 6 players, and use has one room of 3.
 */
export function demoRooms(): RelayNews {
  const fight = [
    seat("Marejada", 0, { hp: 17, max: 20, soul: 2, kills: 1284, items: 24, coins: 37 }, { owner: true, shiny: true }),
    seat("Bruno_77", 3, { hp: 6, max: 16, kills: 911, items: 19 }),
    seat("Nubecita", 6, { hp: 0, max: 14, dead: true, kills: 640, items: 15 }),
    seat("Tronco", 9, { hp: 0, max: 12, dead: true, gone: true, kills: 203, items: 8 }),
  ];
  const waiting = [seat("Lirio", 1, null, { owner: true }), seat("Pedernal", 4, null, { ready: false, team: 2 })];
  const endless = [
    seat("Ámbar", 2, { hp: 22, max: 24, soul: 6, kills: 3920, items: 41, coins: 99 }, { owner: true }),
    seat("Calima", 5, { hp: 5, max: 24, kills: 3115, items: 38, coins: 12 }),
    seat("Guijarro", 7, { hp: 12, max: 20, kills: 2874, items: 36, coins: 51 }),
  ];
  // floorDefFor is asked for one less than the floor shown: 14 for floor 15, and 30 for floor 31
  // below.
  const boss = { floor: 15, floorName: G.floorDefFor(14).name, secs: 1994, room: "boss", enemies: 1 };
  const deep = { floor: 31, floorName: G.floorDefFor(30).name, secs: 4310, room: "normal", enemies: 17 };
  return {
    regs: [
      { id: "eu", ok: true, detail: true, ping: 42, sockets: 14, topics: 5, rooms: 2, players: 6 },
      { id: "use", ok: true, detail: true, ping: 121, sockets: 4, topics: 1, rooms: 1, players: 3 },
    ],
    rows: [
      room("eu", "EK7QP", fight, {
        inRun: true,
        floor: 15,
        up: 2210,
        detail: { players: fight, run: { ...boss, boss: true, infinite: false } },
      }),
      room("eu", "E3MZA", waiting, { up: 95 }),
      room("use", "UB9TD", endless, {
        inRun: true,
        floor: 31,
        up: 4655,
        tick: 7.8,
        tickMax: 61.2,
        errs: 2,
        lastErr: "TypeError: Cannot read properties of undefined (reading 'hp') at stepShots",
        detail: { players: endless, run: { ...deep, boss: false, infinite: true } },
      }),
    ],
  };
}
