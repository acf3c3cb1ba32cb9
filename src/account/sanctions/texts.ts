/** The words of warnings and suspensions. */
import { MINUTE } from "../../core/clock";

export type SanctionText = readonly [title: string, explanation: string];

/**
 * The entry "otro" has to stay, since codeOf falls back to it.
 */
export const SANCTION_CODES: Readonly<Record<string, SanctionText>> = {
  manual: ["Revisión del equipo", "Un administrador ha revisado tu cuenta y te ha puesto este aviso."],
  otro: ["Aviso de integridad", "Se detectó algo que no cuadra con una partida normal."],
};

/**
 * Undefined, empty and unknown codes get the text of "otro". The own-key check shuts out inherited
 * names.
 */
export const codeOf = (code: string | undefined): SanctionText =>
  code && Object.hasOwn(SANCTION_CODES, code) ? SANCTION_CODES[code] : SANCTION_CODES.otro;

export const UNTOUCHED = "Tu progreso, tus Mirlkin y tu partida guardada no se tocan.";

/** Hours and minutes, a minute at least. */
export function duration(milliseconds: number): string {
  // Rounds up, so a wait is not told too short: 61 seconds read as 2 min. Zero and negative times
  // become 1 min.
  const minutes = Math.max(1, Math.ceil(milliseconds / MINUTE));
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  if (!hours) return `${minutes} min`;
  return rest ? `${hours} h ${rest} min` : `${hours} h`;
}
