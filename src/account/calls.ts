/** The one way to the backend: every call is bounded in time, and an expired session renews itself behind it. */
import type { Answer } from "../backend/client";
import { page } from "../core/page";
import { extend, G } from "../namespace";
import type { Account } from "./account";
import { guarded } from "./account";
import { errorText, isFull, isNetworkError, translate, userError } from "./errors";
import { noteLoss } from "./session/connection";

export interface AccountCalls {
  /** Whether a failure means that the backend was not reached. */
  isNet(error: unknown): boolean;
  /** The Spanish sentence for a backend's error. */
  translate(error: unknown): string;
  /** When a session was last renewed, by wall clock. */
  renewedAt: number;
}

declare module "./account" {
  interface Account extends AccountCalls {}
}

const NO_BACKEND = "No hay conexión con el servidor. Puedes jugar sin conexión.";
const RENEW_EVERY = 30_000;
const EXPIRED = /jwt|token is expired|invalid claim/i;
const ENDED = /refresh|invalid|revoked|expired|not found|session/i;

/** A late answer is ignored, not called back. */
export async function withTimeout<Value>(pending: PromiseLike<Value>, seconds = 12): Promise<Value> {
  let timer = 0;
  const late = new Promise<never>((_, reject) => {
    timer = page.after(1000 * seconds, () => reject(Object.assign(new Error("timeout"), { net: true })));
  });
  try {
    return await Promise.race([pending, late]);
  } finally {
    page.stop(timer);
  }
}

export function requireBackend() {
  const { client } = G.Account;
  if (!client) throw userError(NO_BACKEND);
  return client;
}

/** An operation on the account itself, which needs a backend. */
export const withBackend = <Result>(operation: () => Promise<Result>): Promise<Result> =>
  guarded(async () => {
    requireBackend();
    return operation();
  });

async function renewSession(): Promise<void> {
  const { Account } = G;
  const auth = Account.client?.auth;
  if (!auth?.refreshSession || page.time() - Account.renewedAt < RENEW_EVERY) return;
  Account.renewedAt = page.time();
  const { error } = await withTimeout(auth.refreshSession());
  if (error && !isNetworkError(error) && ENDED.test(errorText(error))) await auth.signOut({ scope: "local" });
}

export async function awaitResult<Data>(pending: PromiseLike<Answer<Data>>, seconds?: number): Promise<Data> {
  const { data, error, status } = await withTimeout(pending, seconds);
  if (!error) return data;
  if (status === 401 || EXPIRED.test(errorText(error))) renewSession().catch(() => {});
  throw status === undefined ? error : Object.assign(error, { status });
}

export async function callBackend<Data>(name: `glw_${string}`, args: object = {}, seconds?: number): Promise<Data> {
  const answer = requireBackend().rpc(name, args) as PromiseLike<Answer<Data>>; // the procedure's name fixes its answer
  return awaitResult(answer, seconds);
}

/** For what everybody may read, signed in or not: an expired session is no reason to renew it. */
export async function askOpenly<Data>(name: `glw_${string}`, args?: object, seconds = 10): Promise<Data | null> {
  const { client } = G.Account;
  if (!client) throw userError("Sin conexión con el servidor.");
  const { data, error } = await withTimeout(client.rpc(name, args), seconds);
  if (error) throw error;
  return data as Data | null; // the procedure's name fixes its answer
}

interface Wording {
  /** When the backend was not reached. */
  offline?: string;
  /** By error word, where the common table says it too broadly. */
  words?: Record<string, string>;
}

/** For whatever the player waits for: a failure is told in a sentence. */
export async function askBackend<Data>(
  name: `glw_${string}`,
  args?: object,
  seconds?: number,
  { offline, words = {} }: Wording = {},
): Promise<Data> {
  try {
    return await callBackend<Data>(name, args, seconds);
  } catch (error) {
    noteLoss(error);
    if (offline && isNetworkError(error) && !isFull(error)) throw userError(offline);
    const word = Object.keys(words).find((each) => errorText(error).includes(each));
    throw userError(word ? words[word] : translate(error), word);
  }
}

export function setupAccountCalls(): void {
  extend<Account, AccountCalls>(G.Account, { isNet: isNetworkError, translate, renewedAt: Number.NEGATIVE_INFINITY });
}
