/** Which trouble a failed sign-in was, where a form can offer a way out of it. */
import { errorText, isNetworkError, type UserError } from "../errors";

export type AuthErrorKind = "exists" | "bad_login" | "unconfirmed" | "name_taken";

/** The sign-in service's own words, and the sentences that the game makes of them. */
const KINDS: [AuthErrorKind, RegExp][] = [
  [
    "exists",
    /already registered|already been registered|already exists|email_exists|user_already_exists|ya est[aá] registrado/i,
  ],
  ["bad_login", /invalid login credentials|invalid_credentials|incorrectos/i],
  ["unconfirmed", /email not confirmed|email_not_confirmed|no has confirmado/i],
  ["name_taken", /name_taken|nombre de entrenador ya est/i],
];

export function authErrorKind(error: unknown): AuthErrorKind | null {
  if (isNetworkError(error)) return null;
  const { code = "", userMsg = "" } = error as Partial<UserError>;
  const text = [code, errorText(error), userMsg].join(" ");
  return KINDS.find(([, pattern]) => pattern.test(text))?.[0] ?? null;
}
