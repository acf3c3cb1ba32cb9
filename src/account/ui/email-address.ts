/** The e-mail addresses that forms take, the one last used here, and where its mails can be read. */
import { page } from "../../core/page";

const LAST_EMAIL = "gloomwell.lastEmail";
const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/;

/**
 * Blanks around the address are forgiven here but not removed for the caller, who still holds the
 * text as typed.
 */
export const isEmail = (text: string): boolean => ADDRESS.test(text.trim());

/** What is wrong with it; nothing when it will do. */
export function emailProblem(text: string): string | null {
  if (!text.trim()) return "Escribe tu email.";
  return isEmail(text) ? null : "Ese email no parece válido.";
}

export function lastEmail(): string {
  try {
    // A missing entry is read as JSON null and gives "", as does a stored value that is no string.
    // Text that cannot be parsed ends in the catch with the same result.
    const email: unknown = JSON.parse(page.stored(LAST_EMAIL) ?? "null");
    return typeof email === "string" ? email : "";
  } catch {
    return "";
  }
}

/**
 * Stored as JSON because `lastEmail` parses it; a bare address would be unreadable there.
 */
export const rememberEmail = (email: string): unknown => page.store(LAST_EMAIL, JSON.stringify(email));

interface Mailbox {
  name: string;
  inbox: string;
  domains: string[];
}

const MAIL_SHORTCUTS: Mailbox[] = [
  { name: "Gmail", inbox: "https://mail.google.com/mail/u/0/#inbox", domains: ["gmail.com", "googlemail.com"] },
  {
    name: "Outlook",
    inbox: "https://outlook.live.com/mail/0/",
    domains: ["outlook.com", "outlook.es", "hotmail.com", "hotmail.es", "live.com", "msn.com"],
  },
  { name: "Yahoo", inbox: "https://mail.yahoo.com/", domains: ["yahoo.com", "yahoo.es"] },
  { name: "iCloud", inbox: "https://www.icloud.com/mail", domains: ["icloud.com", "me.com"] },
  { name: "Proton Mail", inbox: "https://mail.proton.me/", domains: ["proton.me", "protonmail.com"] },
];

export function mailboxOf(email: string): Mailbox | undefined {
  const domain = email.slice(email.lastIndexOf("@") + 1).toLowerCase();
  return MAIL_SHORTCUTS.find(({ domains }) => domains.includes(domain));
}
