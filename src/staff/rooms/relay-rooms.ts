/** What the servers for shared runs tell the staff: which of them answer, and the rooms that they host themselves. */
import { wait } from "../../core/clock";
import { page } from "../../core/page";
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import { type CoopServer, coopServers } from "../regions";
import { demoRooms } from "./demo-rooms";

export interface RelayRegionStatus {
  id: string;
  ok: boolean;
  /** The list tells everything about the rooms. */
  detail: boolean;
  /** The server does not take the player for staff. */
  denied?: boolean;
  /** Milliseconds. */
  ping?: number;
  sockets?: number;
  /** Rooms of any kind. */
  topics?: number;
  /** Those that the server hosts, and who plays in them. */
  rooms?: number;
  players?: number;
  err?: string;
}

/** How a seat stands in its run. Hearts are halves. */
export interface SeatRun {
  dex: FormKey;
  hp: number;
  max: number;
  soul: number;
  dead: boolean;
  /** Disconnected. */
  gone: boolean;
  kills: number;
  items: number;
  coins: number;
}

export interface RelayRoomPlayer {
  name: string;
  /** The character's id. */
  char: string;
  shiny: boolean;
  ready: boolean;
  owner: boolean;
  bot: boolean;
  /** The build of its page. */
  ver: string;
  joined: number;
  /** How many creatures its team has. */
  team: number;
  run: SeatRun | null;
}

export interface RoomRun {
  floor: number;
  floorName: string;
  secs: number;
  /** The kind of the current room. */
  room: string;
  enemies: number;
  boss: boolean;
  infinite: boolean;
}

export interface RelayRoom {
  reg: string;
  code: string;
  /** The host's build. */
  version: string;
  /** Seconds since it was opened. */
  up: number;
  players: number;
  inRun: boolean;
  floor: number;
  /** Milliseconds of a step of the host: the mean, and the longest. */
  tick?: number;
  tickMax?: number;
  errs: number;
  lastErr: string;
  /** Null from servers that tell only the figures. */
  detail: { players: RelayRoomPlayer[]; run: RoomRun | null } | null;
}

export interface RelayNews {
  regs: RelayRegionStatus[];
  rows: RelayRoom[];
}

interface AdminRooms {
  sockets: number;
  topics: number;
  rooms?: Omit<RelayRoom, "reg">[];
}

interface Health {
  sockets: number;
  topics: number;
  dedicated?: {
    rooms?: number;
    players?: number;
    list?: (Pick<RelayRoom, "code" | "players" | "inRun" | "floor" | "up" | "tick"> & { max?: number; err?: number })[];
  };
}

interface RegionNews {
  status: RelayRegionStatus;
  rooms: RelayRoom[];
}

const PATIENCE = 8000;
const DEMO_AFTER = 120;

const ask = (address: string, headers: Record<string, string> = {}): Promise<Response> =>
  fetch(address, { cache: "no-store", headers, signal: AbortSignal.timeout(PATIENCE) });

async function fromAdminList(id: string, answer: Response, asked: number): Promise<RegionNews> {
  const { sockets, topics, rooms = [] }: AdminRooms = await answer.json();
  const players = rooms.reduce((sum, room) => sum + room.players, 0);
  const ping = Math.round(page.now() - asked);
  return {
    status: { id, ok: true, detail: true, ping, sockets, topics, rooms: rooms.length, players },
    rooms: rooms.map((room) => ({ ...room, reg: id })),
  };
}

async function fromHealth({ id, url }: CoopServer, denied: boolean): Promise<RegionNews> {
  const asked = page.now();
  const { sockets, topics, dedicated = {} }: Health = await (await ask(`${url}/health`)).json();
  const { rooms = 0, players = 0, list = [] } = dedicated;
  const ping = Math.round(page.now() - asked);
  return {
    status: { id, ok: true, detail: false, denied, ping, sockets, topics, rooms, players },
    rooms: list.map(({ max, err = 0, ...room }) => ({
      ...room,
      reg: id,
      tickMax: max,
      errs: err,
      lastErr: "",
      version: "",
      detail: null,
    })),
  };
}

async function askRegion(server: CoopServer, token: string | null): Promise<RegionNews> {
  const { id, url } = server;
  try {
    const asked = page.now();
    const headers = { Authorization: `Bearer ${token}` };
    const list = token ? await ask(`${url}/admin/rooms`, headers).catch(() => null) : null;
    if (list?.ok) return await fromAdminList(id, list, asked);
    return await fromHealth(server, list?.status === 401 || list?.status === 403);
  } catch (error) {
    const err = (error instanceof Error && error.message) || "error";
    return { status: { id, ok: false, detail: false, err }, rooms: [] };
  }
}

export async function askRelays(): Promise<RelayNews> {
  if (G.Account.isMock) {
    await wait(DEMO_AFTER);
    return demoRooms();
  }
  const token = await G.Account.accessToken();
  const regions = await Promise.all(coopServers().map((server) => askRegion(server, token)));
  return {
    regs: regions.map(({ status }) => status).sort((a, b) => a.id.localeCompare(b.id)),
    rows: regions.flatMap(({ rooms }) => rooms),
  };
}
