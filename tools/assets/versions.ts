/** The page asks for some files by a version of their own, so that a release makes nobody load again what has not changed. */
import { createHash } from "node:crypto";
import type { Workshop } from "./workshop.ts";

const VERSIONED = /^(anim|regions)\//;

/** `GLW_FILEV`: eight digits that change with the file. */
export async function fileVersions(workshop: Workshop): Promise<Record<string, string>> {
  const versions = workshop
    .paths()
    .filter((path) => VERSIONED.test(path))
    .map(async (path): Promise<[string, string]> => {
      const bytes = (await workshop.get(path)) ?? "";
      return [path, createHash("sha256").update(bytes).digest("hex").slice(0, 8)];
    });
  return Object.fromEntries(await Promise.all(versions));
}
