/**
 * What the game asks of a backend: signing in, remote procedures, table rows. The hosted service's client and the built-in
 * backend both offer it. Whoever needs more of the hosted client adds it here by merging.
 */

export interface BackendError {
  /** For a procedure's refusal an error word, such as "name_taken". */
  message?: string;
  /** Of HTTP; 0 when the network failed. */
  status?: number;
  name?: string;
  code?: string;
  /** Why a password is weak: "characters", "pwned". */
  reasons?: string[];
  error_description?: string;
  msg?: string;
  details?: string | null;
  hint?: string | null;
}

export interface Answer<Data = unknown> {
  data: Data;
  error: BackendError | null;
  status?: number;
}

export interface AuthMetadata {
  username?: string;
  display_name?: string;
  avatar_dex?: string;
  /** "gloomwell" on every account made here: the sign-in may be shared with other services. */
  app?: string;
}

export interface AuthUser {
  id: string;
  /** Empty or absent for a guest. */
  email?: string;
  /** While a change awaits confirmation. */
  new_email?: string;
  is_anonymous?: boolean;
  user_metadata?: AuthMetadata;
  /** Empty in the answer to a sign-up whose address is taken. */
  identities?: { provider: string }[];
}

export interface AuthSession {
  access_token: string;
  user: AuthUser;
}

export type AuthEvent = "INITIAL_SESSION" | "SIGNED_IN" | "SIGNED_OUT" | "USER_UPDATED" | "PASSWORD_RECOVERY";
/** The hosted client also tells of renewed tokens. */
export type AuthListener = (event: AuthEvent | "TOKEN_REFRESHED", session: AuthSession | null) => void;

type SignedIn = Promise<Answer<{ user: AuthUser | null; session: AuthSession | null }>>;

export interface AuthOperations {
  getSession(): Promise<Answer<{ session: AuthSession | null }>>;
  onAuthStateChange(listener: AuthListener): { data: { subscription: { unsubscribe(): void } } };
  signUp(account: {
    email: string;
    password: string;
    options?: { data?: AuthMetadata; emailRedirectTo?: string };
  }): SignedIn;
  signInWithPassword(account: { email: string; password: string }): SignedIn;
  signInAnonymously(guest?: { options?: { data?: AuthMetadata } }): SignedIn;
  updateUser(
    changes: { email?: string; password?: string; data?: AuthMetadata },
    options?: { emailRedirectTo?: string },
  ): Promise<Answer<{ user: AuthUser | null }>>;
  resetPasswordForEmail(email: string, options?: { redirectTo?: string }): Promise<Answer>;
  resend(mail: {
    type: "signup" | "email_change";
    email: string;
    options?: { emailRedirectTo?: string };
  }): Promise<Answer>;
  signOut(options?: { scope?: "local" }): Promise<{ error: BackendError | null }>;
  refreshSession?(): Promise<Answer>;
}

/** Awaiting it runs the query. */
export interface TableQuery extends PromiseLike<Answer> {
  select(columns?: string): TableQuery;
  update(patch: object): TableQuery;
  eq(column: string, value: unknown): TableQuery;
  order(column: string, options?: { ascending?: boolean }): TableQuery;
  limit(rows: number): TableQuery;
  maybeSingle(): TableQuery;
}

export interface BackendClient {
  auth: AuthOperations;
  rpc(name: string, args?: object): PromiseLike<Answer>;
  from(table: string): TableQuery;
}
