/** Warnings, bans and pardons, each told in one line. */
import type { Markup } from "../account/overlay/html";
import { G } from "../namespace";
import { chip, type Tone } from "./kit";
import type { SanctionDetail, SanctionEvent } from "./records";

/**
 * Puts a sanction event into words: kindChip gives its label and eventText its line. eventText
 * chooses a builder by the kind, and the builders for warnings, bans and compensations pass their
 * parts through joined, which leaves out what the record lacks. This table also names the kinds
 * that the filter of the sanctions tab offers.
 */
export const KINDS: Readonly<Record<string, [label: string, tone: Tone]>> = {
  aviso: ["AVISO", "gold"],
  ban: ["BANEO", "red"],
  perdon: ["PERDÓN", "green"],
  compensacion: ["COMPENSACIÓN", "blue"],
  manual: ["MANUAL", "neutral"],
};

/**
 * Characters kept of the raw record of a kind that has no wording.
 */
const LONGEST_RECORD = 160;

/**
 * The pair is spread into label and tone; an unlisted kind shows its own name in capitals, without
 * a tone.
 */
export const kindChip = (kind: string): Markup =>
  Object.hasOwn(KINDS, kind) ? chip(...KINDS[kind]) : chip(kind.toUpperCase());

/**
 * Undefined without a code, without the table or for a code that isn't in it; joined then skips
 * it.
 */
function reasonOf({ code }: SanctionDetail): string | undefined {
  const codes = G.Sanctions?.CODES ?? {};
  return code && Object.hasOwn(codes, code) ? codes[code][0] : undefined;
}

/**
 * Drops 0 and empty texts too, so no separator is left hanging.
 */
const joined = (parts: (string | number | false | null | undefined)[], by: string): string =>
  parts.filter(Boolean).join(by);

function warning(detail: SanctionDetail): string {
  // The second test is needed because typeof null is also "object".
  const { motivo, planta, nota } = typeof detail.datos === "object" && detail.datos ? detail.datos : {};
  const cause = joined([joined([reasonOf(detail), detail.motivo], " · "), motivo && `(${motivo})`], " ");
  return joined([cause, planta && `planta ${planta}`, nota], " · ");
}

function ban(detail: SanctionDetail): string {
  // A permanent ban tells neither hours nor rung. Otherwise 5 hours on rung 2 read "5 h · escalón
  // 2", and a missing figure becomes "?".
  const { permanente, horas, manual, nivel } = detail;
  const length = permanente ? "para siempre" : `${horas ?? "?"} h · ${manual ? "a mano" : `escalón ${nivel ?? "?"}`}`;
  return joined([length, reasonOf(detail)], " · ");
}

function compensation({ tickets, dorados, medallas, banner }: SanctionDetail): string {
  const gifts = joined(
    [
      tickets && `${tickets} T. Mega`,
      dorados && `${dorados} Dorados`,
      medallas && `${medallas} Medallas`,
      banner && "banner Mega",
    ],
    ", ",
  );
  // Without gifts the second part is empty, and the colon goes with it.
  return joined(["compensación del lanzamiento", gifts], ": ");
}

export function eventText({ kind, detail }: SanctionEvent): string {
  // An event without detail is told like one with an empty record.
  const known = detail ?? {};
  if (kind === "aviso") return warning(known);
  if (kind === "ban") return ban(known);
  if (kind === "perdon") return known.nota || "avisos y baneos quitados";
  if (kind === "compensacion") return compensation(known);
  if (kind === "manual") return known.motivo ?? "";
  return JSON.stringify(known).slice(0, LONGEST_RECORD);
}
