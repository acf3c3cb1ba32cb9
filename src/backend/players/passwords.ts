/** Passwords are kept as salted one-way hashes alone. */

export interface PasswordHash {
  pass_salt: string;
  pass_hash: string;
}

const ROUNDS = 600_000;

const hex = (bytes: Uint8Array): string => [...bytes].map((byte) => byte.toString(16).padStart(2, "0")).join("");

async function hashOf(password: string, salt: string): Promise<string> {
  if (!crypto.subtle) throw new Error("needs_https"); // browsers keep it from pages that came in the clear
  const text = new TextEncoder();
  const key = await crypto.subtle.importKey("raw", text.encode(password), "PBKDF2", false, ["deriveBits"]);
  const how = { name: "PBKDF2", hash: "SHA-256", salt: text.encode(salt), iterations: ROUNDS };
  return hex(new Uint8Array(await crypto.subtle.deriveBits(how, key, 256)));
}

export async function hashPassword(password: string): Promise<PasswordHash> {
  const salt = hex(crypto.getRandomValues(new Uint8Array(16)));
  return { pass_salt: salt, pass_hash: await hashOf(password, salt) };
}

/** Never, where no password was set. */
export async function isPassword(password: string, { pass_salt, pass_hash }: Partial<PasswordHash>): Promise<boolean> {
  return Boolean(pass_salt && pass_hash) && (await hashOf(password, pass_salt as string)) === pass_hash;
}
