/** The two kinds of script that tell the page of its creatures: who there is, and how each region's animations run. */
import type { FormKey } from "../../../src/data/creature";
import { type AnimRow, CHUNKS, type ManifestRow, PORTRAIT_KINDS } from "../../../src/sprites/rows";

const HEAD = "/* Written by tools/make-sprites. */\n";

export function manifestScript(rows: Record<FormKey, ManifestRow>): string {
  return [
    `${HEAD}var SPRITE_PORTRAITS = ${JSON.stringify(PORTRAIT_KINDS)};`,
    `var SPRITE_CHUNKS = ${JSON.stringify(CHUNKS)};`,
    `var SPRITE_MANIFEST = ${JSON.stringify(rows)};`,
    "",
  ].join("\n");
}

/** Leaves off what is absent at the end. */
export function trimmed(row: AnimRow): AnimRow {
  const copy = [...row];
  while (copy[copy.length - 1] === null || copy[copy.length - 1] === undefined) copy.pop();
  return copy.map((value) => value ?? null) as AnimRow; // shorter by optional members alone
}

export function animScript(chunk: string, forms: Record<FormKey, Record<string, AnimRow>>): string {
  return [
    `${HEAD}(window.SPRITE_ANIMS = window.SPRITE_ANIMS || []).push(${JSON.stringify([chunk, forms])});`,
    "window.__GLWE && __GLWE.Sprites && __GLWE.Sprites.flushAnims();",
    "",
  ].join("\n");
}
