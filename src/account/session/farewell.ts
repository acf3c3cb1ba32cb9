/** What is sent while the page is being left: it outlives the page, and nobody hears the answer. */
import { G } from "../../namespace";

/** Browsers let only short requests outlive their page. */
export const LONGEST_FAREWELL = 60_000;

/** Answers whether it could be sent. The built-in backend has no such door. */
export function sendFarewell(method: "PATCH" | "POST", path: string, body: string): boolean {
  const { token, isMock } = G.Account;
  const { URL, KEY } = G.Supa;
  if (!token || isMock || !URL) return false;
  fetch(`${URL}/rest/v1/${path}`, {
    method,
    body,
    keepalive: true,
    headers: {
      apikey: KEY,
      Authorization: `Bearer ${token}`,
      "Content-Type": "application/json",
      Prefer: "return=minimal",
    },
  }).catch(() => {});
  return true;
}
