/** What the address says when a player comes from a link in one of the sign-in service's e-mails. */
export interface EmailLink {
  /** Why the link no longer works; empty when it does. */
  error: string;
  /** What it confirmed: "signup", "email_change", "invite". */
  type: string;
}

declare module "../account" {
  interface Account {
    /** Taken from the address at the start; null once its effect was shown. */
    emailLink: EmailLink | null;
  }
}

/** Must run before the sign-in service's client, which tidies the address. */
export function readEmailLink(): EmailLink | null {
  const { hash = "", search = "" } = globalThis.location ?? {};
  const values = new URLSearchParams(hash.slice(1) || search);
  const error = values.get("error_code") ?? (values.has("error") ? "error" : "");
  const type = values.get("type") ?? "";
  return error || type ? { error, type } : null;
}

/** So that reloading the page does not bring the fault back. */
export function tidyAddress(): void {
  history.replaceState(null, "", location.pathname + location.search);
}
