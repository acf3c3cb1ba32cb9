/**
 * `G.Sprites`, the service for creature art: which forms exist and how they relate. The files beside this one add what
 * it can do with them: load, recolour, time, draw and measure.
 */
import { page } from "../core/page";
import type { FormKey } from "../data/creature";
import { G } from "../namespace";
import type { Look } from "./colours";
import { type AnimChunk, type ManifestEntry, type ManifestRow, SYNTH_SHINY, toEntry } from "./rows";

/** Whose art a form without its own takes, and how it is recoloured. */
export interface VariantInfo {
  base: FormKey;
  look: Look;
}

export interface Sprites {
  /** Every form, in the order of the table. Other looks of a form hold the very same entry. */
  manifest: Record<FormKey, ManifestEntry>;
  /** The regions' names, by region number. */
  chunks: readonly string[];
  /** The looks of mega forms, from 1. */
  VARIANT_LOOK: readonly (Look | null)[];
  SYNTH_SHINY: typeof SYNTH_SHINY;
  variantOf(form: FormKey): VariantInfo | null;
  /** The form whose pictures show this one, recoloured or as they are. */
  baseKey(form: FormKey): FormKey;
}

declare module "../namespace" {
  interface Namespace {
    Sprites: Sprites;
  }
}

declare module "../core/page" {
  interface PageGlobals {
    SPRITE_PORTRAITS?: readonly string[];
    SPRITE_CHUNKS?: readonly string[];
    SPRITE_MANIFEST?: Record<FormKey, ManifestRow | ManifestEntry>;
    SPRITE_ANIMS?: AnimChunk[];
  }
}

const VARIANT_LOOK: readonly (Look | null)[] = [null, 355, 190, 135, 48, 285, "dark"];

const MEGA = /^\d{4}m$/;

/** Crew avatars show their creature's own pictures. */
export function ownerOf(form: FormKey): FormKey {
  const entry = G.Sprites.manifest[form];
  return entry?.brigand && entry.base ? entry.base : form;
}

/** Points a mega form's other looks at its own entry. */
export function addLooks(manifest: Record<FormKey, ManifestEntry>, mega: FormKey): void {
  for (let look = 1; look < VARIANT_LOOK.length; look++) manifest[`${mega}~${look}`] = manifest[mega];
}

function buildManifest(): Record<FormKey, ManifestEntry> {
  const { SPRITE_MANIFEST: rows = {}, SPRITE_PORTRAITS: kinds = [] } = page.globals;
  // Keys come from peers and saves too: "constructor" must name no form.
  const manifest: Record<FormKey, ManifestEntry> = Object.create(null);
  for (const [form, row] of Object.entries(rows)) {
    manifest[form] = Array.isArray(row) ? toEntry(row, kinds, G.Sprites.chunks) : row;
  }
  for (const form of Object.keys(manifest)) if (MEGA.test(form)) addLooks(manifest, form);
  for (const number of Object.keys(SYNTH_SHINY)) if (manifest[number]) manifest[`${number}s`] = manifest[number];
  return manifest;
}

export function setupSprites(): void {
  /** Asked for whenever a thumbnail is drawn, so each is made once. */
  const variants = new Map<FormKey, VariantInfo | null>();

  function findVariant(form: FormKey): VariantInfo | null {
    const shiny = /^(\d{4})s$/.exec(form);
    if (shiny && shiny[1] in SYNTH_SHINY) return { base: shiny[1], look: SYNTH_SHINY[shiny[1]] };
    const mega = /^(\d{4}m)~(\d)$/.exec(form);
    const look = mega && VARIANT_LOOK[Number(mega[2])];
    return mega && look ? { base: mega[1], look } : null;
  }

  const core = {
    manifest: {},
    chunks: page.globals.SPRITE_CHUNKS ?? ["ardel"],
    VARIANT_LOOK,
    SYNTH_SHINY,

    variantOf(form: FormKey): VariantInfo | null {
      const known = variants.get(form);
      if (known !== undefined) return known;
      const found = findVariant(form);
      if (form in G.Sprites.manifest) variants.set(form, found);
      return found;
    },

    baseKey: (form: FormKey): FormKey => G.Sprites.variantOf(form)?.base ?? ownerOf(form),
  };
  G.Sprites = core as Sprites; // the set-ups below this one in the order add the rest
  G.Sprites.manifest = buildManifest();
}
