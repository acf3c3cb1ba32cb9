/** The last look at a record before it is stored: what comes out survives JSON as it is. */

/** Lists and records nested deeper are left out. */
const DEEPEST = 15;

let warned = false;

function isPlain(value: object): boolean {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/** Once a page: whoever reads the console should look for the first fault, not for the hundredth. */
function warnOnce(path: string, value: object): void {
  if (warned) return;
  warned = true;
  const kind = value.constructor?.name || "objeto";
  console.warn(`saveRun: se quitó ${path} (${kind}) de la partida guardada`);
}

/** A deep copy without live objects; undefined for what has no place in a record. */
export function cleanCopy(value: unknown, path = "run", depth = 0): unknown {
  if (value === null || typeof value === "string" || typeof value === "boolean") return value;
  if (typeof value === "number") return Number.isFinite(value) ? value : null;
  if (typeof value !== "object" || depth >= DEEPEST) return undefined;
  // A place in a list may count, so it is never dropped.
  if (Array.isArray(value)) return value.map((one, i) => cleanCopy(one, `${path}.${i}`, depth + 1) ?? null);
  if (!isPlain(value)) {
    warnOnce(path, value);
    return undefined;
  }
  const copies = Object.entries(value).map(([key, one]) => [key, cleanCopy(one, `${path}.${key}`, depth + 1)]);
  return Object.fromEntries(copies.filter(([, copy]) => copy !== undefined));
}
