/** Whether the game is closed for maintenance. The staff's switch stands beside the database, in a record of its own. */
import type { ServerStatus } from "../account/records";
import { MINUTE } from "../core/clock";
import { page } from "../core/page";
import { G } from "../namespace";
import { isoTime } from "./calendar";
import { readStored } from "./database";
import type { Procedures } from "./procedures";

export interface MaintRecord {
  active: boolean;
  title?: string;
  message?: string;
  since?: string;
  ends_at?: string | null;
}

export const MAINT_KEY = "gloomwell.mock.maint";
/** Past its announced end; then it was forgotten. */
const OVERTIME = 30 * MINUTE;

function maintenance(): MaintRecord | null {
  const stored = readStored<MaintRecord>(MAINT_KEY);
  if (stored || G.query.mant !== "1") return stored;
  const now = page.time();
  const begun = { active: true, ends_at: isoTime(now + 7 * MINUTE), since: isoTime(now - 3 * MINUTE) };
  page.store(MAINT_KEY, JSON.stringify(begun));
  return begun;
}

export const SERVER_STATUS: Procedures = {
  glw_status(): ServerStatus {
    const { active, ends_at = null, since = null, title = null, message = null } = maintenance() ?? { active: false };
    const open = !ends_at || page.time() < Date.parse(ends_at) + OVERTIME;
    return { maintenance: Boolean(active) && open, ends_at, since, title, message, now: isoTime() };
  },
};
