/** The animation data of the regions: a script each, run when a form of the region is first needed. */
import { page } from "../core/page";
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import { type AnimChunk, toAnimDef } from "./rows";
import type { Sprites } from "./sprites";

export interface RegionData {
  /** Takes in the animation data that the page's scripts have left. */
  flushAnims(): void;
  /** Resolves when the region's animation data is there. */
  ensureChunk(chunk: string | null | undefined): Promise<void>;
  /**
   * Resolves at once for a form without an entry, where `loaded` answers false.
   */
  ensure(form: FormKey): Promise<void>;
  /** Whether the form's animation data is there; starts loading it. */
  loaded(form: FormKey): boolean;
}

declare module "./sprites" {
  interface Sprites extends RegionData {}
}

/**
 * `arrival` is made once and outlives failed attempts: it never rejects, so those who wait simply
 * wait longer.
 */
interface Region {
  state: "none" | "loading" | "applied" | "failed";
  arrival: Promise<void>;
  arrive(): void;
}

const RETRY = 3000;

/**
 * The file's own version wins over the build's, and that over the assets' version, so a changed
 * script gets a new address.
 */
function scriptAddress(chunk: string): string {
  const { GLW_FILEV, GLW_BUILD, GLW_ASSETS } = page.globals;
  const version = GLW_FILEV?.[`anim/${chunk}.js`] ?? GLW_BUILD ?? GLW_ASSETS?.ver ?? "";
  return `assets/anim/${chunk}.js?v=${encodeURIComponent(version)}`;
}

export function setupRegionData(): void {
  const regions = new Map<string, Region>();

  function region(chunk: string): Region {
    let known = regions.get(chunk);
    if (!known) {
      // Replaced before the record is made, because a promise runs its executor at once.
      let arrive = () => {};
      const arrival = new Promise<void>((resolve) => {
        arrive = resolve;
      });
      known = { state: "none", arrival, arrive };
      regions.set(chunk, known);
    }
    return known;
  }

  // Fills the manifest entries first and marks the region afterwards, so whoever is woken finds
  // the rows in place. Forms without an entry are passed over.
  function apply([chunk, forms]: AnimChunk): void {
    for (const [form, rows] of Object.entries(forms)) {
      const entry = G.Sprites.manifest[form];
      const synthetic = G.Sprites.variantOf(form) !== null; // its entry is the plain form's
      if (!entry || synthetic) continue;
      for (const [name, row] of Object.entries(rows)) entry.anims[name] = toAnimDef(name, row);
    }
    const applied = region(chunk);
    applied.state = "applied";
    applied.arrive();
  }

  function load(chunk: string): void {
    const wanted = region(chunk);
    const script = document.createElement("script");
    // The state is asked again after the pause, since the rows may have come by another way
    // meanwhile.
    const retry = () => page.after(RETRY, () => wanted.state !== "applied" && load(chunk));
    wanted.state = "loading";
    script.async = true;
    script.src = scriptAddress(chunk);
    script.onload = () => {
      // The script has run by now and left its rows; if this region's were not among them, it
      // counts as failed.
      G.Sprites.flushAnims();
      if (wanted.state === "applied") return;
      wanted.state = "failed";
      retry();
    };
    // The state stays "loading", so `ensureChunk` adds no second script beside the retry.
    script.onerror = () => {
      script.remove();
      retry();
    };
    document.head.append(script);
  }

  extend<Sprites, RegionData>(G.Sprites, {
    flushAnims() {
      const waiting = page.globals.SPRITE_ANIMS;
      while (waiting?.length) apply(waiting.shift() as AnimChunk); // its length was asked
    },

    ensureChunk(chunk) {
      if (!chunk) return Promise.resolve();
      const { state, arrival } = region(chunk);
      // Only the first request starts a script; later ones share its promise, and retries are left
      // to `load`.
      if (state === "none" && page.live) load(chunk);
      return arrival;
    },

    ensure: (form) => G.Sprites.ensureChunk(G.Sprites.manifest[form]?.chunk),

    loaded(form) {
      const chunk = G.Sprites.manifest[form]?.chunk;
      if (chunk === undefined) return false;
      // Null means a folder of its own, with no script to wait for; undefined, above, means no
      // such form.
      if (chunk === null || regions.get(chunk)?.state === "applied") return true;
      G.Sprites.ensureChunk(chunk);
      return false;
    },
  });

  // Takes in rows from scripts that ran before this setup; the manifest must be filled by then.
  G.Sprites.flushAnims();
}
