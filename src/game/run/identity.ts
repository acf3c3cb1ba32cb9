/** Which run a record is of. The account's token stands in where an older one has no identity. */
import type { RunSave } from "../saved-run/record";
import type { RunSummary } from "./summary";

export const savedRunId = ({ id, tok }: Pick<RunSave, "id" | "tok">): string => id || tok || "";

export const endedRunId = ({ run_id, token }: Partial<Pick<RunSummary, "run_id" | "token">>): string =>
  run_id || token || "";
