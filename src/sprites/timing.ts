/** How long creatures' animations last, in steps, and what shows when. */
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import type { AnimDef } from "./rows";
import type { Sprites } from "./sprites";

export interface SpriteTiming {
  /** The animation, else the form's Walk; null while its data loads. */
  anim(form: FormKey, name: string): AnimDef | null;
  has(form: FormKey, name: string): boolean;
  /** Steps of the whole animation; 1 without one. */
  totalFrames(form: FormKey, name: string): number;
  /** Steps before the action lands. */
  hitTime(form: FormKey, name: string): number;
  /** The frame that shows at a step; without `loop` the last one stays. */
  frameAt(form: FormKey, name: string, tick: number, loop?: boolean): number;
  /** What players call this form. */
  name(form: FormKey): string;
}

declare module "./sprites" {
  interface Sprites extends SpriteTiming {}
}

function total(def: AnimDef): number {
  def.total ??= def.durations.reduce((sum, steps) => sum + steps, 0);
  return def.total;
}

function beforeHit(def: AnimDef): number {
  const hit = def.hit ?? Math.floor(def.frames / 3);
  return def.durations.slice(0, hit).reduce((sum, steps) => sum + steps, 0);
}

/** Creatures with two mega forms tell them apart by a letter. */
function megaName(form: FormKey, species: string): string {
  const letter = /Mega_([XYZ])$/.exec(G.Sprites.manifest[form]?.name ?? "");
  return `Mega-${species}${letter ? ` ${letter[1]}` : ""}`;
}

export function setupSpriteTiming(): void {
  extend<Sprites, SpriteTiming>(G.Sprites, {
    anim(form, name) {
      if (!G.Sprites.loaded(form)) return null;
      const { anims } = G.Sprites.manifest[form];
      return anims[name] ?? anims.Walk ?? null;
    },

    has: (form, name) => G.Sprites.loaded(form) && name in G.Sprites.manifest[form].anims,

    totalFrames(form, name) {
      const def = G.Sprites.anim(form, name);
      return def ? total(def) : 1;
    },

    hitTime(form, name) {
      const def = G.Sprites.anim(form, name);
      if (!def) return 0;
      def.hitT ??= beforeHit(def);
      return def.hitT;
    },

    frameAt(form, name, tick, loop = true) {
      const def = G.Sprites.anim(form, name);
      if (!def) return 0;
      const length = total(def);
      let left = loop ? ((tick % length) + length) % length : Math.min(tick, length - 1);
      for (let i = 0; i < def.frames; i++) {
        left -= def.durations[i];
        if (left < 0) return i;
      }
      return def.frames - 1;
    },

    name(form) {
      const crewName = G.Brigand.nameOf(form);
      if (crewName) return crewName;
      const entry = G.Sprites.manifest[form];
      if (entry?.base) return G.Sprites.name(entry.base);
      const species = G.DEX[form.slice(0, 4)]?.[0];
      if (species && /^\d{4}m(~\d)?$/.test(form)) return megaName(form, species);
      return G.DEX[form.replace(/s$/, "")]?.[0] ?? entry?.name ?? form;
    },
  });
}
