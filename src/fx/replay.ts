/**
 * What shared runs send of the effects: calls by name, and effects as a class's name with its fields. Both come from
 * other players' pages, so only what is listed or registered here is ever called or made.
 */
import { extend, G } from "../namespace";
import type { Effect } from "./effect";
import type { FX } from "./fx";

/** Each takes the room first, then plain values, players and entities. */
export const REPLAYED = [
  ...(["burst", "hit", "death", "explosion", "dust", "muzzle", "playerHurt", "evolve", "poof"] as const),
  ...(["trapdoorBurst", "dmgNum", "wallHit", "typePop"] as const),
] as const;

export interface FxReplay {
  /** The name under which other pages know the effect's class; null for one that is never sent. */
  nameOf(effect: Effect): string | null;
  /** An effect from its fields, or null when there is no such class. */
  rebuild(name: string, fields: Readonly<Record<string, unknown>>): Effect | null;
}

declare module "./fx" {
  interface FX extends FxReplay {}
}

/** Classes are the members with a capital first letter. */
function prototypeOf(name: string): Effect | null {
  if (!/^[A-Z]/.test(name) || !Object.hasOwn(G.FX, name)) return null;
  const prototype: Partial<Effect> | undefined = Reflect.get(G.FX, name)?.prototype;
  return prototype?.update && prototype.draw ? (prototype as Effect) : null; // both methods are there
}

export function setupFxReplay(): void {
  extend<FX, FxReplay>(G.FX, {
    nameOf(effect) {
      const prototype = Object.getPrototypeOf(effect);
      return Object.keys(G.FX).find((name) => prototypeOf(name) === prototype) ?? null;
    },

    rebuild(name, fields) {
      const prototype = prototypeOf(name);
      if (!prototype) return null;
      const effect: Effect = Object.create(prototype);
      for (const [key, value] of Object.entries(fields)) {
        const isMethod = key in prototype || typeof value === "function";
        if (!isMethod) Reflect.set(effect, key, value);
      }
      effect.dead = false;
      return effect;
    },
  });
}
