/**
 * Readers of what comes from outside: other pages, stored records, callers of the backend. Whoever has a room's code can
 * send anything to everybody in it. Whatever arrived, each answers a value of its kind and within its bounds, so that
 * nobody after it has to ask again.
 */

export type Read<Value> = (value: unknown) => Value;

/** For records of which a few fields are read on the spot. */
export const fieldsOf = (value: unknown): Record<string, unknown> =>
  typeof value === "object" && value !== null ? (value as Record<string, unknown>) : {};

/** What is no number counts as 0. */
export function number(least: number, most: number): Read<number> {
  return (value) => Math.max(least, Math.min(typeof value === "number" && !Number.isNaN(value) ? value : 0, most));
}

export function whole(least: number, most: number): Read<number> {
  const read = number(least, most);
  return (value) => Math.trunc(read(value));
}

export const flag: Read<boolean> = Boolean;

export const bit: Read<0 | 1> = (value) => (value ? 1 : 0);

export const text =
  (longest: number): Read<string> =>
  (value) =>
    typeof value === "string" ? value.slice(0, longest) : "";

/** Ids and names, which are looked up before anything is done with them. */
export const word = text(64);

/** Surfaces refuse other texts where colours mix. */
export const colour: Read<string> = (value) =>
  /^#([\da-f]{3}|[\da-f]{6})$/i.test(String(value)) ? String(value) : "#ffffff";

/** The key of a table's row; `none` for any other word. */
export const keyOf =
  <Key extends string, None>(table: () => object, none: None): Read<Key | None> =>
  (value) =>
    typeof value === "string" && Object.hasOwn(table(), value) ? (value as Key) : none; // tables hold their own kind

export const oneOf =
  <Item>(items: readonly Item[]): Read<Item> =>
  (value) =>
    items.find((item) => item === value) ?? items[0];

/** For what may be missing. */
export const maybe =
  <Value>(read: Read<Value>): Read<Value | undefined> =>
  (value) =>
    value === undefined || value === null ? undefined : read(value);

/** For what is 0 when there is nothing. */
export const orZero =
  <Value>(read: Read<Value>): Read<Value | 0> =>
  (value) =>
    value ? read(value) : 0;

export const list =
  <Item>(read: Read<Item>, most: number): Read<Item[]> =>
  (value) =>
    Array.isArray(value) ? value.slice(0, most).map((item) => read(item)) : [];

/** A list of fixed places, each with a reader of its own. */
export const row =
  <Fields extends unknown[]>(...reads: { [Place in keyof Fields]-?: Read<Fields[Place]> }): Read<Fields> =>
  (value) => {
    const fields: unknown[] = Array.isArray(value) ? value : [];
    return reads.map((read: Read<unknown>, place) => read(fields[place])) as Fields; // one reader for each place
  };

/** Known fields alone. */
export const record =
  <Fields extends object>(reads: { [Key in keyof Fields]-?: Read<Fields[Key]> }): Read<Fields> =>
  (value) => {
    const fields = fieldsOf(value);
    const read = Object.entries<Read<unknown>>(reads).map(([key, each]) => [key, each(fields[key])]);
    return Object.fromEntries(read.filter(([, each]) => each !== undefined)) as Fields; // one reader for each field
  };

const DEEPEST = 4;
const MOST_PARTS = 200;

/** Records whose fields nobody knows here: none of it is too large or too much. Numbers of entities are only names. */
export function plain(most: number, longest: number, depth = 0): Read<unknown> {
  const size = number(-most, most);
  const line = text(longest);
  return (value) => {
    if (typeof value === "number") return size(value);
    if (typeof value === "string") return line(value);
    if (typeof value !== "object" || value === null) return value;
    if (depth === DEEPEST) return null;
    const inner = plain(most, longest, depth + 1);
    if (Array.isArray(value)) return value.slice(0, MOST_PARTS).map(inner);
    const parts = Object.entries(value).slice(0, MOST_PARTS);
    return Object.fromEntries(parts.map(([key, part]) => [key, key === "$e" ? part : inner(part)]));
  };
}
