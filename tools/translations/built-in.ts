/** English and French stand side by side in the sources, and readers want one of them: a build makes files of each. */
import { rmSync } from "node:fs";
import { dirname } from "node:path";
import { pathToFileURL } from "node:url";
import type { Plugin } from "vite";
import { bundle } from "../bundle.mjs";

export function builtInLanguages(): Plugin {
  return {
    name: "gloomwell-languages",
    apply: "build",
    async load(id) {
      if (!/\/src\/i18n\/built-in\//.test(id)) return;
      const program = await bundle(id);
      const { TABLE } = await import(pathToFileURL(program).href);
      rmSync(dirname(program), { recursive: true });
      return `export const TABLE = JSON.parse(${JSON.stringify(JSON.stringify(TABLE))});`; // read faster than an object
    },
  };
}
