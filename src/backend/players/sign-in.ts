/** Signing in to the built-in backend: the hosted sign-in service's operations, with its answers and its error texts. */
import { page } from "../../core/page";
import { newId } from "../../core/unique";
import { set } from "../../namespace";
import { authError, authUnreached, authUnstored, nobody, okResult } from "../answers";
import { servesPlayers } from "../choice";
import type { Answer, AuthMetadata, AuthOperations } from "../client";
import { type LocalDb, type LocalUser, loadDb, saveDb, Unstored } from "../database";
import { takeTurn } from "../turns";
import { hashPassword, isPassword } from "./passwords";
import { emit, lastSignedIn, type PageSession, setSession, signOut, tell, toAuthUser, waitDelay } from "./session";

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
/**
 * The number also stands in the text of `TOO_SHORT`; change both together.
 */
const SHORTEST = 6;
const TOO_SHORT = "Password should be at least 6 characters.";
const TAKEN = "A user with this email address has already been registered";
const NO_ADDRESS = "Updating password of an anonymous user without an email or phone is not allowed";
/** One of each. */
const STRONG = [/[a-z]/, /[A-Z]/, /[0-9]/, /[^a-zA-Z0-9]/];
/**
 * Written out whole rather than built with `authError`, because it carries its own name and the
 * list of reasons.
 */
const WEAK = {
  message:
    "Password should contain at least one character of each: abcdefghijklmnopqrstuvwxyz, ABCDEFGHIJKLMNOPQRSTUVWXYZ, 0123456789",
  status: 422,
  name: "AuthWeakPasswordError",
  reasons: ["characters"],
};
/** Milliseconds between two confirmation mails. */
const RESEND_AFTER = 60_000;

const clean = (email: string): string => email.trim().toLowerCase();

/**
 * Guests are stored with an empty address. Without the first condition a blank address would find
 * the first guest.
 */
const userByEmail = (db: LocalDb, email: string): LocalUser | undefined =>
  db.users.find((user) => user.email !== "" && user.email.toLowerCase() === clean(email));

/** The sign-in may serve other games too: the mark says which one an account came from. */
function marked(meta: AuthMetadata = {}, who: "alta" | "invitado"): AuthMetadata {
  // A missing mark is only reported; the account is made all the same.
  if (meta.app !== "gloomwell") console.warn(`[mockauth] ${who} sin la marca app=gloomwell`);
  return meta;
}

/** Without room on the device nobody enters and nothing changes. */
const storing =
  <Sent extends unknown[], Data>(nothing: Data, run: (...sent: Sent) => Promise<Answer<Data>>) =>
  async (...sent: Sent): Promise<Answer<Data>> => {
    try {
      // The `await` is needed: a promise returned as it is would reject outside this `try`, and
      // `Unstored` would reach the page as an exception.
      return await run(...sent);
    } catch (error) {
      if (error instanceof Unstored) return authUnstored(nothing);
      throw error;
    }
  };

/**
 * Wraps the four operations that store a user. Signing out needs no wrapping, since `setSession`
 * throws `Unstored` only when there is a user to remember.
 */
export function signInOperations(session: PageSession): AuthOperations {
  const operations = operationsOf(session);
  const { signUp, signInWithPassword, signInAnonymously, updateUser } = operations;
  return {
    ...operations,
    signUp: storing(nobody, signUp),
    signInWithPassword: storing(nobody, signInWithPassword),
    signInAnonymously: storing(nobody, signInAnonymously),
    updateUser: storing({ user: null }, updateUser),
  };
}

function operationsOf(session: PageSession): AuthOperations {
  // The object itself, not a copy: a switch changed while the game runs holds from the next check
  // on.
  const { options } = session;

  // `setSession` comes first because it may throw; then the session is unchanged and no listener
  // hears of a sign-in that failed.
  function enter(user: LocalUser) {
    setSession(session, user);
    emit(session, "SIGNED_IN");
    return okResult({ user: toAuthUser(user), session: session.current });
  }

  function add(db: LocalDb, user: Omit<LocalUser, "id">): LocalUser {
    const added = { id: newId(), ...user };
    db.users.push(added);
    saveDb(db);
    return added;
  }

  return {
    async getSession() {
      return okResult({ session: session.current });
    },

    onAuthStateChange(listener) {
      session.listeners.push(listener);
      // The listener is told through `page.after`, and `tell` reads the session at that moment,
      // not as it was at registration.
      page.after(0, () => tell(listener, "INITIAL_SESSION", session));
      const unsubscribe = () => {
        // Puts a new array in place of the old one, and drops the listener as often as it was
        // registered.
        session.listeners = session.listeners.filter((each) => each !== listener);
      };
      return { data: { subscription: { unsubscribe } } };
    },

    async signUp({ email, password, options: { data } = {} }) {
      await waitDelay(session);
      if (!options.net) return authUnreached(nobody);
      if (!ADDRESS.test(clean(email))) return authError("Unable to validate email address: invalid format");
      if (password.length < SHORTEST) return authError(TOO_SHORT, 422);
      if (!STRONG.every((kind) => kind.test(password))) return { data: nobody, error: WEAK };
      const meta = marked(data, "alta");
      // Hashed before the turn is taken, so that nobody waits for a turn while the hash is worked
      // out.
      const hash = await hashPassword(password);

      await takeTurn();
      // Read only now, because the store may have changed during the waits above. From here to the
      // save nothing is awaited, so no other call of this page can come between.
      const db = loadDb();
      const known = userByEmail(db, email);
      if (known && !options.confirm) return authError("User already registered", 422);
      // With confirmation on, a known address gets an answer shaped like a new account's, but with
      // no identities. Nothing is stored, and the password sent is dropped.
      if (known) return okResult({ user: { ...toAuthUser(known), identities: [] }, session: null });
      const account = { email: clean(email), ...hash, confirmed: !options.confirm, is_anonymous: false, meta };
      const user = add(db, account);
      return options.confirm ? okResult({ user: toAuthUser(user), session: null }) : enter(user);
    },

    async signInWithPassword({ email, password }) {
      await waitDelay(session);
      if (!options.net) return authUnreached(nobody);
      const user = userByEmail(loadDb(), email);
      // An unknown address and a wrong password get the same answer.
      if (!user || !(await isPassword(password, user))) return authError("Invalid login credentials");
      // Looked at after the password, so that only someone who knows it learns that the address is
      // unconfirmed.
      return user.confirmed ? enter(user) : authError("Email not confirmed");
    },

    async signInAnonymously({ options: { data } = {} } = {}) {
      await waitDelay(session);
      if (!options.net) return authUnreached(nobody);
      if (!options.anon) return authError("Anonymous sign-ins are disabled", 422);
      await takeTurn();
      // Looked up after the turn, when a guest made by another tab is already stored. A page that
      // has a session of its own gets a new guest.
      const guest = servesPlayers() && !session.current ? lastSignedIn() : undefined;
      if (guest?.is_anonymous) return enter(guest); // two tabs were opened at once: they are one newcomer's
      return enter(add(loadDb(), { email: "", confirmed: true, is_anonymous: true, meta: marked(data, "invitado") }));
    },

    async updateUser({ email, password, data }) {
      await waitDelay(session);
      if (!options.net) return authUnreached({ user: null });
      // Null stands for both no password and one too short; the check further down tells them
      // apart by `password !== undefined`.
      const hash = password && password.length >= SHORTEST ? await hashPassword(password) : null;

      await takeTurn();
      const db = loadDb();
      // The session holds a reduced copy of the user, so the row to change is looked up by `id` in
      // the database just read.
      const user = db.users.find(({ id }) => id === session.current?.user.id);
      if (!user) return authError("Auth session missing!", 401);
      const holder = email ? userByEmail(db, email) : undefined;
      // Sending one's own address again is allowed: both lookups then give the same object of the
      // same database.
      if (holder && holder !== user) return authError(TAKEN, 422);
      // True when the user would still have no address after this call. A guest who sends address
      // and password together passes while confirmation is off, but is refused while it is on,
      // since the address would first have to wait.
      const keepsNoAddress = !user.email && (!email || options.confirm);
      if (password !== undefined && user.is_anonymous && keepsNoAddress) return authError(NO_ADDRESS, 422);
      if (password !== undefined && !hash) return authError(TOO_SHORT, 422);

      // The first change; all refusals lie above, so a refused call leaves the row as it was.
      Object.assign(user.meta, data);
      // The waiting address is kept apart, and the old one goes on working for sign-in until
      // `confirmAddress` swaps them.
      if (email && options.confirm) user.new_email = clean(email);
      else if (email) set(user, { email: clean(email), is_anonymous: false });
      // A null hash adds nothing, so the old password stays when none was sent.
      Object.assign(user, hash);
      saveDb(db);
      setSession(session, user);
      emit(session, "USER_UPDATED");
      return okResult({ user: toAuthUser(user) });
    },

    async signOut() {
      await waitDelay(session);
      signOut(session);
      return { error: null };
    },

    // Looks up no account, so the answer is the same whether or not the address is known.
    async resetPasswordForEmail() {
      await waitDelay(session);
      if (!options.net) return authUnreached(null);
      return options.mailLimit ? authError("email rate limit exceeded", 429) : okResult({});
    },

    async resend({ email }) {
      await waitDelay(session);
      if (!options.net) return authUnreached(null);
      // The time of the last mail lies in the page's options, so the minute counts for all
      // addresses together.
      if (options.resendLimit && page.time() - (options.lastResend ?? 0) < RESEND_AFTER) {
        return authError("For security purposes, you can only request this after 60 seconds.", 429);
      }
      options.lastResend = page.time();
      console.log("[mockauth] correo reenviado a", email);
      return okResult({});
    },
  };
}

/** As if the link in the mail were opened: answers the account, or nothing where none waits for it. */
export function confirmAddress(session: PageSession, email: string): boolean {
  const db = loadDb();
  // An address in use is looked for first, then one that waits as `new_email`.
  const user = userByEmail(db, email) ?? db.users.find(({ new_email }) => new_email === clean(email));
  if (!user) return false;
  user.confirmed = true;
  // For a waiting address, confirming is also the moment when a guest becomes an account.
  // `new_email` has to go, or the user would still be shown as waiting.
  if (user.new_email) {
    set(user, { email: user.new_email, is_anonymous: false });
    delete user.new_email;
  }
  saveDb(db);
  // The session's copy is renewed only if this very user is signed in here; for anyone else the
  // stored row is enough.
  if (session.current?.user.id === user.id) {
    setSession(session, user);
    emit(session, "USER_UPDATED");
  }
  return true;
}
