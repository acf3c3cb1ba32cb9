/** What is sent while the page is being left: it outlives the page, and nobody hears the answer. */
import { G } from "../../namespace";

/** Bytes. Browsers let requests outlive their page only while all of them together are short, and drop the others. */
const MOST = 60_000;
let underWay = 0;

/** Answers whether it could be sent. The built-in backend has no such door. */
export function sendFarewell(method: "PATCH" | "POST", path: string, body: string): boolean {
  const { token, isMock } = G.Account;
  const { URL, KEY } = G.Supa;
  const size = new TextEncoder().encode(body).length;
  if (!token || isMock || !URL || underWay + size > MOST) return false;
  underWay += size;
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
  })
    .catch(() => {})
    .finally(() => {
      underWay -= size;
    });
  return true;
}
