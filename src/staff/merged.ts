/** Two people work on the same thing: whoever saves it leaves alone what only the other one changed. */

export const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** What is there now, and in it whatever `mine` has changed since `before`. A list is one value. */
export function merged<Value>(mine: Value, before: Value, now: Value): Value {
  if (isSame(mine, before)) return now;
  if (!isRecord(mine) || !isRecord(before) || !isRecord(now)) return mine;
  const all = Object.keys({ ...now, ...mine }).map((key) => [key, merged(mine[key], before[key], now[key])]);
  return Object.fromEntries(all.filter(([, value]) => value !== undefined)) as Value; // the same fields as each of them
}
