/**
 * The one object through which all modules meet, and the ways to build on what another file made.
 * Each module declares its members beside its set-up, by merging into `Namespace`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: every module adds its members to it
export interface Namespace {}

export const G = {} as Namespace;

/**
 * Adds a file's own methods to an object or prototype that several files build together.
 * The type checker names a method that was declared and forgotten.
 */
export function extend<Whole extends object, Part>(target: Whole & Part, methods: Part & ThisType<Whole>): void {
  Object.assign(target, methods);
  Object.create(target); // keeps a prototype's members at fixed places: reads stay fast
}

/** Changes some members of a record at once. Unlike `Object.assign` it lets no misspelt name through. */
export function set<Whole extends object>(target: Whole, changes: Partial<NoInfer<Whole>>): Whole {
  return Object.assign(target, changes);
}

/**
 * Replaces a method by one that knows the method it replaces. A later wrap lies outside an earlier one.
 * `make` gets the former method, to be called with the object as `this`.
 */
export function wrap<Whole extends object, Key extends keyof Whole>(
  target: Whole,
  key: Key,
  make: (former: Whole[Key]) => Whole[Key] & ThisType<Whole>,
): void {
  target[key] = make(target[key]);
}

/**
 * Leaves members unmade until somebody reads one of them, for tables that only a run or one screen needs. `make` sets
 * them all. They stay accessors: turned into plain members they would slow down every other one.
 */
export function makeWhenRead<Name extends keyof Namespace>(names: Name[], make: () => void): void {
  for (const name of names) {
    let value: Namespace[Name] | undefined;
    Object.defineProperty(G, name, {
      get() {
        if (value === undefined) make();
        return value;
      },
      set(given: Namespace[Name]) {
        value = given;
      },
      enumerable: true,
      configurable: true,
    });
  }
}
