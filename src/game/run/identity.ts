/**
 * Which run a record is of. Where an older one has no identity the account's token stands in, and for a saved run that never
 * got one the time of its save.
 */
import type { RunSave } from "../saved-run/record";
import type { RunSummary } from "./summary";

export const savedRunId = ({ id, tok, at }: Pick<RunSave, "id" | "tok" | "at">): string => id || tok || `${at || ""}`;

export const endedRunId = ({ run_id, token }: Partial<Pick<RunSummary, "run_id" | "token">>): string =>
  run_id || token || "";
