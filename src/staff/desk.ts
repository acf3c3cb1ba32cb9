/** What lies on the staff's desk: the accounts, what happened to them, and the one being looked at. */
import { wait } from "../core/clock";
import { page } from "../core/page";
import { adminCall } from "./calls";
import type { AdminLogEntry, AdminOverview, AdminPlayer, PlayerDetail, SanctionEvent } from "./records";

export interface Desk {
  players: AdminPlayer[];
  /** Null until something was loaded. */
  overview: AdminOverview | null;
  /** The newest first, as the log. */
  flags: SanctionEvent[];
  log: AdminLogEntry[];
  /** By account, the moment up to which its events have been looked at. */
  reads: Map<string, number>;
  loadedAt: number;
  /** The account whose file is open, and the file once it is there. */
  sel: string | null;
  detail: PlayerDetail | null;
}

const AGAIN_AFTER = 900;

export const desk: Desk = {
  players: [],
  overview: null,
  flags: [],
  log: [],
  reads: new Map(),
  loadedAt: 0,
  sel: null,
  detail: null,
};

export const playerOf = (id: string | null | undefined): AdminPlayer | undefined =>
  desk.players.find((player) => player.id === id);

/** Without the accounts there is nothing to show; whatever else fails stays as it was. */
export async function loadAll(): Promise<void> {
  const optional = <Answer>(answer: Promise<Answer>) => answer.catch(() => null);
  const [players, overview, flags, log, reads] = await Promise.all([
    adminCall("players").catch(() => wait(AGAIN_AFTER).then(() => adminCall("players"))),
    optional(adminCall("overview")),
    optional(adminCall("flags")),
    optional(adminCall("log")),
    optional(adminCall("review_list")),
  ]);
  desk.players = players.rows ?? [];
  desk.overview = overview ?? desk.overview ?? {};
  if (flags) desk.flags = flags.rows ?? [];
  if (log) desk.log = log.rows ?? [];
  if (reads) desk.reads = new Map((reads.rows ?? []).map(({ user_id, at }) => [user_id, Date.parse(at)]));
  desk.loadedAt = page.time();
}

export function closeFile(): void {
  desk.sel = null;
  desk.detail = null;
}

/** Rejects when the file cannot be had; by then somebody else's may be open. */
export async function loadDetail(id: string): Promise<void> {
  if (!playerOf(id)) {
    closeFile();
    return;
  }
  try {
    const detail = await adminCall("detail", { user: id });
    if (desk.sel === id) desk.detail = detail;
  } catch (error) {
    if (desk.sel !== id) return;
    closeFile();
    throw error;
  }
}
