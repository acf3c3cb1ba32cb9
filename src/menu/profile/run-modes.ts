/** What a recorded run is called and how it looks on the screens that show one. */
import type { RunRecord } from "../../account/records";
import type { FormKey } from "../../data/creature";
import { LEAGUE, MOUNTAIN } from "../../game/role-names";
import { G } from "../../namespace";

export interface ModeBadge {
  label: string;
  fill: string;
  ink: string;
}

const CLASSIC: ModeBadge = { label: "CLÁSICO", fill: "#3a2e10", ink: "#ffd23c" };
const BADGES: Partial<Record<string, ModeBadge>> = {
  liga: { label: LEAGUE.name.toUpperCase(), fill: "#3a1020", ink: "#ff8a90" },
  plateado: { label: MOUNTAIN.name.toUpperCase(), fill: "#16263a", ink: "#9ad8ff" },
};

export const modeBadge = ({ mode = "classic" }: RunRecord): ModeBadge => BADGES[mode] ?? CLASSIC;

export const resultBadge = ({ won }: RunRecord): ModeBadge =>
  won ? { label: "VICTORIA", fill: "#1e4a2a", ink: "#8af09a" } : { label: "DERROTA", fill: "#4a1620", ink: "#ff9a9a" };

const FIRST = "0025";

/** Who it was at the end. A variant that was cut off when the run was kept leaves its sign behind. */
export function formOfRun(run: RunRecord | null, otherwise?: FormKey | null): FormKey {
  const form = run ? run.final_dex || G.charById(run.character)?.dex : otherwise;
  return (form || FIRST).replace(/~$/, "");
}
