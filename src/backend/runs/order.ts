/** Which of two runs is the better one. Everybody who ranks runs uses this order. */
import type { RunRecord } from "../../account/records";

/** Negative when the first ranks higher; what is missing counts as 0. */
export function runOrder(a: Partial<RunRecord>, b: Partial<RunRecord>): number {
  return (
    Number(b.won ?? false) - Number(a.won ?? false) ||
    (b.floor ?? 0) - (a.floor ?? 0) ||
    (b.megas ?? 0) - (a.megas ?? 0) ||
    (b.kills ?? 0) - (a.kills ?? 0) ||
    (a.duration_sec ?? 0) - (b.duration_sec ?? 0) ||
    (a.created_at ?? "").localeCompare(b.created_at ?? "")
  );
}
