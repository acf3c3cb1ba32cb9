/** What the words of reports mean, and the measures that each kind of case may end with. */
import { DAY, HOUR, MINUTE } from "../../core/clock";
import { page } from "../../core/page";
import { type Moment, timeOf } from "../formats";
import { type Sign, type Words, wordFor } from "../words";

/**
 * Each entry is a label and its tone, which callers spread into chip. The order here is also the
 * order of the kind menu in reports.ts.
 */
export const KINDS: Readonly<Record<string, Sign>> = {
  jugador: ["JUGADOR", "orange"],
  perfil: ["PERFIL", "lilac"],
  partida: ["PARTIDA", "blue"],
  bug: ["FALLO", "green"],
  apelacion: ["APELACIÓN", "gold"],
};

export const STATES: Readonly<Record<string, Sign>> = {
  nuevo: ["NUEVO", "gold"],
  en_revision: ["EN REVISIÓN", "blue"],
  propuesta: ["PROPUESTA", "blue"],
  resuelto: ["RESUELTO", "green"],
  descartado: ["DESCARTADO", "neutral"],
};

export const REASONS: Words = {
  trampas: "Trampas",
  insultos: "Insultos",
  acoso: "Acoso o spam",
  otro: "Otro",
  nombre: "Nombre ofensivo",
  foto: "Foto ofensiva",
  titulo: "Título ofensivo",
  imposible: "Partida imposible",
  fallo_juego: "Fallo en partida",
  fallo_coop: "Fallo del coop",
  fallo_cuenta: "Cuenta / tienda",
  fallo_visual: "Visual / sonido",
  aviso: "Un aviso",
  suspension: "Una suspensión",
};

export const RESOLUTIONS: Words = {
  avisado: "Avisado",
  sancionado: "Sancionado",
  renombrado: "Perfil corregido",
  sin_infraccion: "Sin infracción",
  falso: "Reporte falso",
  duplicado: "Duplicado",
  corregido: "Corregido",
  no_reproducible: "No reproducible",
  perdonado: "Perdonado",
  mantenido: "Sanción mantenida",
};

/**
 * Has to cover every proposal named in MEASURES, since the log and the note above the decision
 * look their words up here. These keys aren't those of RESOLUTIONS: a sanction is proposed as
 * mantener but resolved as mantenido.
 */
export const PROPOSALS: Words = {
  aviso: "Avisar",
  ban_1h: "Banear 1 h",
  ban_24h: "Banear 24 h",
  ban_perm: "Banear para siempre",
  perfil: "Corregir el perfil",
  sin_infraccion: "Sin infracción",
  falso: "Reporte falso",
  duplicado: "Duplicado",
  corregido: "Corregido",
  no_reproducible: "No reproducible",
  perdonar: "Perdonar (quitar avisos y suspensión)",
  mantener: "Mantener la sanción",
};

export const REFUSALS: Record<string, string> = {
  forbidden: "No tienes permiso para eso.",
  no_encontrado: "Ese caso ya no está abierto.",
  nota_vacia: "Escribe la nota.",
  es_admin: "Esa cuenta es administradora.",
  sin_objetivo: "Este caso no tiene un jugador al que aplicar la medida.",
  propuesta_invalida: "Propuesta no válida.",
  resolucion_invalida: "Resolución no válida.",
};

/**
 * One way to end a case, as each role sends it: a moderator sends proposal, while decision is
 * spread into the arguments of resolve. openCase finds a measure by its proposal, so no two
 * measures offered for the same kind may share one.
 */
export interface Measure {
  title: string;
  text: string;
  /** As a moderator's proposal names it. */
  proposal: string;
  /** What an administrator's decision sends. */
  decision: { apply: { type: string; horas?: number; permanente?: boolean } } | { resolution: string };
}

/**
 * For measures that do something to the account. What the type alone doesn't say goes into more:
 * "ban" with { horas: 24 } becomes { apply: { type: "ban", horas: 24 } }.
 */
const applying = (title: string, text: string, proposal: string, type: string, more: object = {}): Measure => ({
  title,
  text,
  proposal,
  decision: { apply: { type, ...more } },
});

/**
 * For measures that only record an outcome. The resolution is the same word as the proposal unless
 * a fourth argument says otherwise, as mantener does.
 */
const closing = (title: string, text: string, proposal: string, resolution = proposal): Measure => ({
  title,
  text,
  proposal,
  decision: { resolution },
});

/**
 * These keys are what pick and propose hold and what SUSPENSIONS, AGAINST_PLAYERS and OFFERED
 * list. A key renamed here must be renamed there too, or drawing its button fails on a missing
 * title.
 */
export const MEASURES: Readonly<Record<string, Measure>> = {
  warn: applying("Avisar", "Suma un aviso a su cuenta (3 avisos = baneo).", "aviso", "warn"),
  ban1: applying("Banear 1 h", "Suspende la cuenta una hora.", "ban_1h", "ban", { horas: 1 }),
  ban24: applying("Banear 24 h", "Suspende la cuenta un día.", "ban_24h", "ban", { horas: 24 }),
  banperm: applying("Banear para siempre", "Baneo permanente.", "ban_perm", "ban", { permanente: true }),
  perfil: applying(
    "Corregir el perfil",
    "Cambia el nombre a «Entrenador####», la foto a Zappet y quita el título, según lo reportado.",
    "perfil",
    "perfil",
  ),
  sin_infraccion: closing("Sin infracción", "Se mira y no hay nada.", "sin_infraccion"),
  falso: closing("Reporte falso", "Resta fiabilidad a quien lo envió.", "falso"),
  duplicado: closing("Duplicado", "Ya estaba resuelto en otro caso.", "duplicado"),
  corregido: closing("Corregido", "El fallo ya está arreglado.", "corregido"),
  no_reproducible: closing("No reproducible", "No se ha podido ver ni repetir.", "no_reproducible"),
  pardon: applying(
    "Perdonar",
    "Quita los avisos y la suspensión y baja la escalera a 0: fue un error.",
    "perdonar",
    "pardon",
  ),
  mantener: closing(
    "Mantener la sanción",
    "Se queda como está; el jugador verá que se ha revisado.",
    "mantener",
    "mantenido",
  ),
};

/** These want a second press. */
export const SUSPENSIONS: readonly string[] = ["ban1", "ban24", "banperm"];

/**
 * Spreads SUSPENSIONS, so a suspension added there is offered here and asks for a second press as
 * well.
 */
const AGAINST_PLAYERS = ["warn", ...SUSPENSIONS, "sin_infraccion", "falso", "duplicado"];

/**
 * Kinds with a choice of their own. The others, jugador and partida, get AGAINST_PLAYERS, and so
 * does the empty kind that openCase passes when it finds no row.
 */
const OFFERED: Readonly<Record<string, string[]>> = {
  perfil: ["perfil", "warn", "sin_infraccion", "falso", "duplicado"],
  bug: ["corregido", "no_reproducible", "duplicado", "falso"],
  apelacion: ["pardon", "mantener"],
};

/**
 * The check for an own key keeps an inherited name such as "constructor" from being taken for a
 * list of measures.
 */
export const measuresFor = (kind: string): string[] => (Object.hasOwn(OFFERED, kind) ? OFFERED[kind] : AGAINST_PLAYERS);

/** Rounded, and in days however long ago. */
export function ago(moment: Moment): string {
  const age = page.time() - timeOf(moment);
  // NaN compares as false with everything, so without this line an unreadable time would fall
  // through to the last one and read "hace NaN d".
  if (Number.isNaN(age)) return "—";
  // From 90 seconds on rounding gives 2, so "hace 1 min" never appears. Times ahead of the clock
  // have a negative age and read "ahora" too.
  if (age < 1.5 * MINUTE) return "ahora";
  // The limit is tested before rounding, so 59 minutes and 40 seconds read "hace 60 min".
  if (age < HOUR) return `hace ${Math.round(age / MINUTE)} min`;
  return age < DAY ? `hace ${Math.round(age / HOUR)} h` : `hace ${Math.round(age / DAY)} d`;
}

/** "Insultos ×2 · Trampas". */
export const reasonsText = (reasons: Record<string, number>): string =>
  Object.entries(reasons)
    .map(([reason, n]) => wordFor(REASONS, reason) + (n > 1 ? ` ×${n}` : ""))
    .join(" · ");
