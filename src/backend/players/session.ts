/** What a page keeps of the built-in backend beside the database: who is signed in, who listens, how calls behave. */
import { wait } from "../../core/clock";
import { page } from "../../core/page";
import { switchNumber } from "../../core/switches";
import { G } from "../../namespace";
import type { AuthEvent, AuthListener, AuthSession, AuthUser } from "../client";
import { type LocalUser, loadDb, readStored, Unstored } from "../database";
import { isPageLeaving } from "../turns";

/** From the page's switches; may be changed while the game runs. */
export interface MockOptions {
  /** Guests may sign in. */
  anon: boolean;
  /** New accounts and new addresses wait for confirmation. */
  confirm: boolean;
  /** Without it every call fails as if the connection were lost. */
  net: boolean;
  /** Milliseconds that every call takes. */
  delay: number;
  /** One confirmation mail a minute. */
  resendLimit: boolean;
  /** No more mails for new passwords. */
  mailLimit: boolean;
  lastResend?: number;
}

export interface PageSession {
  options: MockOptions;
  current: AuthSession | null;
  listeners: AuthListener[];
}

const KEY = "gloomwell.mock.session";
/** As a network takes, for whoever develops the screens; without a document no timer runs. */
const ROUND_TRIP = 250;

export function toAuthUser({ id, email, new_email, is_anonymous, meta }: LocalUser): AuthUser {
  const identities = [{ provider: is_anonymous ? "anonymous" : "email" }];
  return { id, email, ...(new_email ? { new_email } : {}), is_anonymous, user_metadata: meta ?? {}, identities };
}

const toSession = (user: LocalUser): AuthSession => ({ access_token: `mock-${user.id}`, user: toAuthUser(user) });

function readOptions(): MockOptions {
  const { mockauth, mockanon, mockconfirm, mocknet, mockresend, mockmail } = G.query;
  return {
    anon: mockanon !== "off",
    confirm: mockconfirm === "1",
    net: mocknet !== "off",
    delay: switchNumber("mockdelay", mockauth === "1" && page.live ? ROUND_TRIP : 0),
    resendLimit: mockresend === "1",
    mailLimit: mockmail === "1",
  };
}

/** Whoever signed in on this device last, in whichever tab, if the account is still there. */
export function lastSignedIn(): LocalUser | undefined {
  const id = readStored<{ id: string }>(KEY)?.id;
  return loadDb().users.find((each) => each.id === id);
}

export function openSession(): PageSession {
  const user = lastSignedIn();
  return { options: readOptions(), current: user ? toSession(user) : null, listeners: [] };
}

/** A guest whom the device forgot could never come back, so nobody enters whom it cannot remember. */
export function setSession(session: PageSession, user: LocalUser | null): void {
  if (!page.store(KEY, user && JSON.stringify({ id: user.id })) && user) throw new Unstored();
  session.current = user && toSession(user);
}

/** One listener's fault keeps no other from hearing. */
export function tell(listener: AuthListener, event: AuthEvent, session: PageSession): void {
  try {
    listener(event, session.current);
  } catch (error) {
    console.warn("[mockauth]", error);
  }
}

export function emit(session: PageSession, event: AuthEvent): void {
  for (const listener of [...session.listeners]) tell(listener, event, session);
}

/** In another tab this page's guest may have become an account, or its account may have been deleted. */
export function hearOfAccount(session: PageSession, user: LocalUser | undefined): void {
  const { current } = session;
  if (!current || current.user.is_anonymous === user?.is_anonymous) return;
  session.current = user ? toSession(user) : null;
  emit(session, user ? "USER_UPDATED" : "SIGNED_OUT");
}

export function signOut(session: PageSession): void {
  setSession(session, null);
  emit(session, "SIGNED_OUT");
}

export async function waitDelay({ options }: PageSession): Promise<void> {
  if (options.delay > 0 && !isPageLeaving()) await wait(options.delay);
}
