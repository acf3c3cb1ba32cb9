/** What players can report, and what the answers to it mean. */
import type { ReportKind } from "../../backend/desks/reports";

/**
 * The hint may be missing, as it is for both reasons of an appeal.
 */
interface Reason {
  title: string;
  hint?: string;
}

/**
 * `name` and the titles are for reading; the keys of `reasons` are what a report sends and what
 * the list of own reports looks up again.
 */
interface Kind {
  name: string;
  reasons: Record<string, Reason>;
}

/**
 * Shared by the kinds that offer it under the key `otro`. That key, not this object, is what makes
 * `needsDetail` ask for words.
 */
const OTHER: Reason = { title: "Otro motivo", hint: "Cuéntalo con tus palabras." };

/**
 * The order of the reasons is their order in the form. Titles can be reworded freely, but a
 * renamed key no longer matches reports sent earlier, whose rows then show the bare key. The
 * record type demands an entry for each `ReportKind`.
 */
export const KINDS: Readonly<Record<ReportKind, Kind>> = {
  jugador: {
    name: "Jugador",
    reasons: {
      trampas: { title: "Trampas", hint: "Usa trucos, modifica el juego o consigue resultados imposibles." },
      insultos: {
        title: "Insultos o lenguaje ofensivo",
        hint: "En el chat, el nombre o dentro de la partida cooperativa.",
      },
      acoso: {
        title: "Acoso o spam",
        hint: "Te molesta, te repite solicitudes o fastidia las partidas a propósito.",
      },
      otro: OTHER,
    },
  },
  perfil: {
    name: "Nombre o perfil",
    reasons: {
      nombre: { title: "Nombre de entrenador ofensivo", hint: "El nombre es inapropiado u ofende a alguien." },
      foto: { title: "Foto de perfil ofensiva", hint: "La imagen elegida es inapropiada." },
      titulo: { title: "Título ofensivo", hint: "El título que lleva puesto es inapropiado." },
    },
  },
  partida: {
    name: "Su partida",
    reasons: {
      imposible: {
        title: "Partida imposible o trucada",
        hint: "Las cifras no cuadran con lo que se puede conseguir.",
      },
      otro: OTHER,
    },
  },
  apelacion: {
    name: "Apelación",
    reasons: { aviso: { title: "Un aviso" }, suspension: { title: "Una suspensión" } },
  },
  bug: {
    name: "Fallo del juego",
    reasons: {
      fallo_juego: {
        title: "Fallo durante la partida",
        hint: "Se cuelga, algo no funciona como debería o hay un error.",
      },
      fallo_coop: { title: "Fallo del cooperativo", hint: "Desconexiones, retrasos, salas que no entran..." },
      fallo_cuenta: {
        title: "Cuenta, tienda o recompensas",
        hint: "No recibes lo que deberías, no se guarda algo...",
      },
      fallo_visual: {
        title: "Fallo visual o de sonido",
        hint: "Dibujos mal colocados, textos cortados, sonidos raros...",
      },
      otro: { title: "Otra cosa", hint: OTHER.hint },
    },
  },
};

/**
 * Used for the form's own check and for the backend's `detalle_requerido` alike. The number in the
 * sentence has to agree with SHORTEST in `report.ts`.
 */
export const TOO_SHORT = "Cuéntanos qué ha pasado con tus palabras (mínimo 10 letras).";

/**
 * Looked up by the `error` of a refused answer. A code without an entry gives undefined, and the
 * sender then falls back to its general message, so new codes do no harm.
 */
export const REFUSALS: Readonly<Record<string, string>> = {
  not_authenticated: "Necesitas iniciar sesión para enviar reportes.",
  account_locked: "Tu cuenta está bloqueada y no puede enviar reportes.",
  limite_diario: "Has llegado al máximo de reportes de hoy. Inténtalo mañana.",
  limite_semanal: "Has llegado al máximo de reportes de esta semana.",
  demasiado_rapido: "Espera unos segundos antes de enviar otro reporte.",
  ya_reportado: "Ya has reportado esto y lo estamos revisando. ¡Gracias!",
  a_ti_mismo: "No puedes reportarte a ti mismo.",
  jugador_no_encontrado: "No encontramos a ese jugador (¿juega sin cuenta o cambió de nombre?).",
  detalle_requerido: TOO_SHORT,
  motivo_invalido: "Elige un motivo.",
  tipo_invalido: "Elige qué quieres reportar.",
};
