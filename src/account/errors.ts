/** From a backend's refusal to the sentence that the player reads: one ordered table, the first match counts. */
import { NO_ROOM } from "../backend/answers";
import type { BackendError } from "../backend/client";
import { page } from "../core/page";
import { G } from "../namespace";

/** A failure that is worded for the player. */
export interface UserError extends Error {
  /**
   * Its presence marks the failure as worded: `userMessage` reads it, and the error reports leave
   * such rejections out.
   */
  userMsg: string;
  /**
   * The backend's word behind the sentence, for callers that must tell refusals apart;
   * `askBackend` gives it when its own wording matched.
   */
  code?: string;
}

/**
 * The sentence is the message as well, so `errorText` finds it too. An empty code adds no
 * property.
 */
export const userError = (text: string, code?: string): UserError =>
  Object.assign(new Error(text), { userMsg: text }, code ? { code } : {});

/** What a failure says to the player, if it does. */
export const userMessage = (error: unknown): string | undefined =>
  (error as Partial<UserError> | null | undefined)?.userMsg;

/**
 * Lets fields be read off whatever was thrown: for a string, a number or null they are simply
 * undefined.
 */
const recordOf = (error: unknown): BackendError & { net?: boolean } =>
  typeof error === "object" && error !== null ? error : {};

/**
 * The first field that is not empty counts. A bare value becomes its own text, so 42 gives `42`
 * and undefined gives an empty string. An object with none of the fields also gives an empty
 * string rather than `[object Object]`, and `translate` relies on that to recognise an answer
 * without words.
 */
export function errorText(error: unknown): string {
  const { message, error_description, msg } = recordOf(error);
  return message || error_description || msg || (typeof error === "object" ? "" : String(error ?? ""));
}

/**
 * Contains `timeout` because that is the message with which `withTimeout` gives up.
 */
const UNREACHED = /failed to fetch|networkerror|load failed|network request failed|timeout|fetch failed/i;

/**
 * With a hosted backend, any error counts as a lost connection while the page is offline, even one
 * that carries a clear refusal. That keeps `isRefusedSession` from ending a session on an answer
 * that came at a bad moment.
 */
export function isNetworkError(error: unknown): boolean {
  if (!error) return false;
  const { net, status, name } = recordOf(error);
  // `net` is the mark that `withTimeout` puts on its error; status 0 stands for a request that got
  // no response.
  if (net || status === 0 || name === "AuthRetryableFetchError") return true;
  // The built-in backend needs no network: without one, its refusals are still refusals.
  return (!G.Account.isMock && !page.online()) || UNREACHED.test(errorText(error));
}

/**
 * Texts that count as a refused session even without status 401. Overloaded servers and network
 * errors are ruled out before this is asked, so a 503 whose text mentions a session does not sign
 * the player out.
 */
const REFUSED = /not_authenticated|jwt|session|refresh token/i;

/** A server with trouble of its own, or a gateway's page in its place: neither says anything about the player. */
export const isOverloaded = (error: unknown): boolean =>
  (recordOf(error).status ?? 0) >= 500 || errorText(error).includes("<");

/** Only a clear refusal ends a session. Whatever else went wrong may pass. */
export const isRefusedSession = (error: unknown): boolean =>
  !isNetworkError(error) && !isOverloaded(error) && (recordOf(error).status === 401 || REFUSED.test(errorText(error)));

/** The built-in backend could not store the result, so nothing happened. Like a lost connection it may pass. */
export const isFull = (error: unknown): boolean => errorText(error).includes(NO_ROOM);

const FULL_DEVICE =
  "Este dispositivo no tiene espacio libre: no se ha guardado nada. Libera espacio e inténtalo de nuevo.";

/**
 * Used for a lost connection and also for an overloaded server whose answer has no readable text.
 */
export const NO_CONNECTION = "Sin conexión con el servidor. Comprueba tu red e inténtalo de nuevo.";

/** What the text holds, the sentence, and a reason that counts as well (the sign-in service's, for weak passwords). */
const SENTENCES: [text: RegExp, sentence: string, reason?: string][] = [
  [/needs_https/, "Una cuenta necesita que la página se abra con https. Como invitado puedes jugar igual."],
  [/invalid login credentials/i, "Email o contraseña incorrectos."],
  [/email not confirmed/i, "Aún no has confirmado tu email. Revisa tu correo (y la carpeta de spam)."],
  [
    /already registered|already been registered|already exists|email_exists|user_already_exists/i,
    "Ese email ya está registrado. Inicia sesión con él.",
  ],
  [/password should be at least|password.*(short|length)/i, "La contraseña debe tener al menos 6 caracteres."],
  [
    /at least one character of each|contain at least one/i,
    "La contraseña necesita una minúscula, una mayúscula, un número y un símbolo (por ejemplo ! @ # $ % & *).",
    "characters",
  ],
  [
    /known to be weak|easy to guess|pwned/i,
    "Esa contraseña aparece en filtraciones de datos y es fácil de adivinar: elige otra distinta (aunque sea larga). Mejor con mayúscula, número y símbolo.",
    "pwned",
  ],
  [
    /weak.?password|password.*(weak|pwned)/i,
    "La contraseña es demasiado débil: usa una minúscula, una mayúscula, un número y un símbolo (! @ # $ % & *), y que no sea una contraseña común.",
  ],
  [/same.?password|different from the old/i, "La nueva contraseña debe ser distinta de la anterior."],
  [/reauth_required/, "Por seguridad, vuelve a escribir tu contraseña y prueba otra vez."],
  [/confirm_required/, "Escribe BORRAR para confirmar."],
  [/admin_account/, "Las cuentas de administrador no se borran desde aquí."],
  [
    /anonymous sign-?ins are disabled|anonymous_provider_disabled/i,
    "El modo invitado no está activado en el servidor. Crea una cuenta o juega sin conexión.",
  ],
  [/signups? not allowed|signup.*disabled/i, "El registro de cuentas está desactivado ahora mismo."],
  [/name_taken/, "Ese nombre de entrenador ya está en uso. Elige otro."],
  [/invalid_name/, "Nombre no válido: de 3 a 16 letras, números, espacios o _."],
  [/account_locked/, "Tu cuenta está bloqueada por jugar con trampas: no puedes usar el Gacha ni cobrar premios."],
  [/rename_cooldown/, "Solo puedes cambiar el nombre una vez cada 30 días (o ahora, por 15 Tickets Mega)."],
  [/not_enough_tickets/, "No tienes 15 Tickets Mega para cambiar el nombre."],
  [/not_enough_gold/, "No tienes Tickets Dorados suficientes."],
  [/not_enough_medals/, "No tienes Medallas suficientes. Se ganan venciendo jefes."],
  [/brigand_closed/, "El Mercado Nocturno está cerrado: abre de 21:00 a 07:00."],
  [/not_tonight/, "Eso no está a la venta esta noche."],
  [/not_today/, "Eso ya no está a la venta hoy: el Mercado ha cambiado."],
  [/not_tester/, "La Liga Orvena aún está en pruebas: de momento solo entran los probadores."],
  [/plateado_locked/, "El camino al Pico Albar aún está en construcción. ¡Vuelve pronto!"],
  [/already_claimed/, "Ya has recogido el regalo de hoy. ¡Vuelve mañana!"],
  [/\bowned\b/, "Ya lo tienes."],
  [/not_owned/, "Primero tienes que comprarlo."],
  [/no_choice_ticket/, "No tienes Tickets de elección."],
  [/no_char/, "Ese Mirlkin no se puede elegir."],
  [/no_item/, "Ese artículo ya no está a la venta."],
  [/invalid.*email|validate email|email_address_invalid/i, "El email no es válido."],
  [
    /email rate limit|over_email_send_rate_limit/i,
    "Ahora mismo se están enviando demasiados correos. Espera unos minutos y vuelve a pedirlo: pulsar más veces no ayuda.",
  ],
  [/rate limit|for security purposes|too many/i, "Demasiados intentos seguidos. Espera un poco y vuelve a probar."],
  [/not_authenticated|session missing|no_profile|jwt/i, "La sesión no es válida. Vuelve a iniciar sesión."],
  [/database error saving new user/i, "El servidor no pudo crear la cuenta. Inténtalo más tarde."],
  [/friend_not_found/, "No hay ningún entrenador con ese nombre."],
  [/friend_self/, "No puedes agregarte a ti mismo."],
  [/friend_already_sent/, "Ya le enviaste una solicitud."],
  [/friend_already/, "Ya sois amigos."],
  [/friend_limit/, "Has llegado al máximo de 100 amigos."],
  [/not_friends/, "Solo puedes invitar a tus amigos."],
  [/invalid_code/, "El código de sala no es válido."],
  [/not_in_room/, "Tu amigo ya no está en una sala."],
  [/no_request/, "Esa solicitud ya no es válida."],
];

/**
 * The checks run from the surest to the vaguest: full device, lost connection, the table, and last
 * the raw text. `{ message: "", status: 502 }` matches no row, has no text and is overloaded, so
 * it ends as `NO_CONNECTION`; `odd_word` ends as `Error: odd_word`.
 */
export function translate(error: unknown): string {
  // Asked before the network check, so that a full device is never told as a lost connection.
  if (isFull(error)) return FULL_DEVICE;
  if (isNetworkError(error)) return NO_CONNECTION;
  const text = errorText(error);
  // Joined into one text, so `["length", "pwned"]` is searched as `length,pwned`.
  const reasons = recordOf(error).reasons?.join() ?? "";
  // The first row wins, so a narrow pattern must stand above a broader one: `friend_already_sent`
  // before `friend_already`, the email limit before the general `rate limit`. `\bowned\b` does not
  // match `not_owned`, because the underscore counts as a letter of the word. A row's reason
  // counts even when the text says nothing: the message `Weak` with the reason `pwned` gets the
  // sentence about leaked passwords.
  const row = SENTENCES.find(([pattern, , reason]) => pattern.test(text) || (reason && reasons.includes(reason)));
  const isUnreadable = !text || text.includes("<"); // a gateway's page is not for players
  // A known text wins over the status, so `Database error saving new user` with status 500 keeps
  // its own sentence. An empty text without a server's failure, as from null, leaves just `Error:
  // `.
  return row?.[1] ?? (isUnreadable && isOverloaded(error) ? NO_CONNECTION : `Error: ${text}`);
}
