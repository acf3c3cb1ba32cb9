/** Bundles a TypeScript program for Node, half a second's work, so that it runs at full speed and needs no loader. */
import { existsSync, mkdirSync } from "node:fs";
import { basename, dirname, join, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { build } from "vite";

/** The repository. A bundled program lies somewhere else in it, so the way up is looked for. */
export const root = repositoryOf(dirname(fileURLToPath(import.meta.url)));

function repositoryOf(folder) {
  return existsSync(join(folder, "package.json")) ? folder : repositoryOf(dirname(folder));
}

/** The bundled program's file. */
export async function bundle(entry) {
  const name = basename(entry).replace(/\.ts$/, "");
  const outDir = join(root, ".cache/programs", `${name}-${process.pid}`);
  mkdirSync(outDir, { recursive: true });
  await build({
    root,
    configFile: false,
    logLevel: "warn",
    publicDir: false,
    build: {
      ssr: resolve(root, entry),
      outDir,
      emptyOutDir: true,
      target: "node20",
      minify: false,
      rolldownOptions: { checks: { bundlerTimings: false }, output: { entryFileNames: "[name].mjs" } },
    },
  });
  return join(outDir, `${name}.mjs`);
}
