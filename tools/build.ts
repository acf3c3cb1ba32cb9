/** Writes the whole site to `dist/`: the page, its script, and every asset that the generators make. */
import { mkdirSync, writeFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { dirname, join } from "node:path";
import { build } from "vite";
import { openWorkshop } from "./assets/workshop";
import { root } from "./bundle.mjs";

const out = join(root, "dist");

async function writeAssets(): Promise<void> {
  const workshop = await openWorkshop(availableParallelism());
  const paths = workshop.paths();
  let next = 0;
  let bytes = 0;
  // Several at once, so that no thread waits for the disk.
  const write = async () => {
    while (next < paths.length) {
      const path = paths[next++];
      const made = await workshop.get(path);
      if (!made) throw new Error(`Nobody makes ${path}`);
      const file = join(out, "assets", path);
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, made);
      bytes += made.length;
    }
  };
  await Promise.all(Array.from({ length: 4 * availableParallelism() }, write));
  workshop.close();
  console.log(`${paths.length} assets, ${(bytes / 1e6).toFixed(1)} MB`);
}

const started = Date.now();
await build({ root, logLevel: "warn", build: { outDir: out, emptyOutDir: true } });
if (!process.argv.includes("--no-assets")) await writeAssets();
console.log(`Built in ${((Date.now() - started) / 1000).toFixed(0)} s: ${out}`);
process.exit(0); // threads of the workshop may still be closing
