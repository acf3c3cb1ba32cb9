/** The end of an account, on the backend and on this device. */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { setStatus } from "../account";
import { awaitResult, callBackend, withBackend } from "../calls";
import { errorText, isNetworkError, translate, userError } from "../errors";
import { forgetRuns } from "../runs/pending";
import { clearUser, endSession, PENDING_NAME } from "./session";
import { auth, NEEDS_PASSWORD } from "./sign-in";

export interface AccountDeletion {
  /** `shared` tells that the same sign-in lives on for another service. */
  deleteAccount(password?: string): Promise<{ ok: true; shared: boolean }>;
}

declare module "../account" {
  interface Account extends AccountDeletion {}
}

const SUSPENDED =
  "No puedes borrar la cuenta mientras esté suspendida. Cuando termine la suspensión podrás hacerlo. Si crees que es un error, apela desde el aviso de la suspensión.";

/**
 * A failure whose text contains "account_locked" gets the suspension wording; the others go
 * through `translate`.
 */
const wording = (error: unknown): string =>
  errorText(error).includes("account_locked") ? SUSPENDED : translate(error);

/**
 * Proves the password by signing in with it once more. An empty one is refused before any request
 * is made.
 */
async function checkPassword(email: string, password: string): Promise<void> {
  if (!password) throw userError("Escribe tu contraseña.");
  try {
    await awaitResult(auth().signInWithPassword({ email, password }));
  } catch (error) {
    const { code = "" } = error as { code?: string };
    // Both the code and the text are searched. Whatever does not match, such as a lost connection,
    // is thrown on unchanged, so it is not reported as a wrong password.
    if (!/invalid login credentials|invalid_credentials/i.test(`${code} ${errorText(error)}`)) throw error;
    throw userError("Contraseña incorrecta.", "invalid_credentials");
  }
}

async function deleteThere(): Promise<boolean> {
  type Deleted = { ok: boolean; shared?: boolean; error?: string } | null;
  let answer: Deleted;
  try {
    answer = await callBackend<Deleted>("glw_delete_account", { p_confirm: "DELETE" }, 25);
  } catch (error) {
    // A network error keeps its own form so that callers can still recognise it; the others become
    // errors with a text for the player.
    throw isNetworkError(error) ? error : userError(wording(error));
  }
  // A null answer counts as a failure too, as does one whose `ok` is false.
  if (!answer?.ok) throw userError(wording({ message: answer?.error || "error" }));
  return answer.shared ?? false;
}

/**
 * Removes the stored keys that contain the player's id, and four fixed ones that are found by name
 * instead.
 */
function forgetHere(id: string): void {
  forgetRuns(id);
  G.RunStore.forget();
  const named = page.storedKeys().filter((key) => key.includes(id));
  const keys = [...named, "gloomwell.lastEmail", PENDING_NAME, NEEDS_PASSWORD];
  for (const key of keys) page.store(key, null);
}

export function setupDeletion(): void {
  extend<Account, AccountDeletion>(G.Account, {
    deleteAccount: (password = "") =>
      withBackend(async () => {
        const { Account } = G;
        const { user, client } = Account;
        if (!user) throw userError("Inicia sesión para borrar tu cuenta.");
        if (Account.status !== "signedIn") {
          throw userError("Hace falta conexión con el servidor para borrar la cuenta.");
        }
        // Guests and former guests who have not set a password have none to check.
        if (!user.isGuest && !Account.needsPassword()) await checkPassword(user.email, password);
        // The backend goes first: if it refuses, the throw leaves the session and this device's
        // data as they were.
        const shared = await deleteThere();
        if (client) await endSession(client);
        forgetHere(user.id);
        clearUser();
        // Must follow `clearUser`, which has just put the deleted player's belongings aside for a
        // return.
        delete Account.leftBehind;
        setStatus("signedOut");
        return { ok: true, shared };
      }),
  });
}
