/**
 * Writes the whole site to `dist/`: the page, its script, and every asset that the generators make.
 *
 *   npm run build               a release, with the version of `package.json`
 *   npm run build -- --packed   leaves out the single files that packs hold, for hosts that take few files
 *   npm run build -- --switches keeps the development switches on
 *
 * Whoever serves `dist/` itself never serves half a site: it takes the former one's place when it is whole.
 */
import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from "node:fs";
import { availableParallelism } from "node:os";
import { dirname, join } from "node:path";
import { build } from "vite";
import { openWorkshop } from "./assets/workshop";
import { root } from "./bundle.mjs";

const site = join(root, "dist");
const draft = join(root, ".cache/dist");
const former = join(root, ".cache/dist-former");
/** Milliseconds for which replaced scripts stay: open pages and browsers' caches still ask for them. */
const KEPT = 30 * 24 * 3600_000;
/** A replaced script is dated this much earlier than the new release, so that it is never taken for a part of it. */
const APART = 3600_000;

const wishes = process.argv.slice(2);

async function writeAssets(): Promise<void> {
  const workshop = await openWorkshop(availableParallelism());
  const paths = wishes.includes("--packed") ? workshop.loosePaths() : workshop.paths();
  let next = 0;
  let bytes = 0;
  // Several at once, so that no thread waits for the disk.
  const write = async () => {
    while (next < paths.length) {
      const path = paths[next++];
      const made = await workshop.get(path);
      if (!made) throw new Error(`Nobody makes ${path}`);
      const file = join(draft, "assets", path);
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, made);
      bytes += made.length;
    }
  };
  await Promise.all(Array.from({ length: 4 * availableParallelism() }, write));
  workshop.close();
  console.log(`${paths.length} assets, ${(bytes / 1e6).toFixed(1)} MB`);
}

/** A script's date tells when it was built, and once it is replaced, when that happened. */
function keepFormerScripts(): void {
  const scripts = join(site, "assets");
  if (!existsSync(scripts)) return;
  const releasedAt = statSync(join(site, "index.html"), { throwIfNoEntry: false })?.mtimeMs ?? Number.POSITIVE_INFINITY;
  for (const name of readdirSync(scripts).filter((each) => /-[\w-]{8}\.js$/.test(each))) {
    const [from, to] = [join(scripts, name), join(draft, "assets", name)];
    const { mtimeMs } = statSync(from);
    const replacedAt = mtimeMs > releasedAt - APART ? started - APART : mtimeMs;
    if (existsSync(to) || started - replacedAt > KEPT) continue;
    cpSync(from, to);
    utimesSync(to, replacedAt / 1000, replacedAt / 1000);
  }
}

const started = Date.now();
const mode = wishes.includes("--switches") ? "switches" : "production";
await build({ root, mode, logLevel: "warn", build: { outDir: draft, emptyOutDir: true } });
if (!wishes.includes("--no-assets")) await writeAssets();
keepFormerScripts();
rmSync(former, { recursive: true, force: true });
if (existsSync(site)) renameSync(site, former);
renameSync(draft, site);
rmSync(former, { recursive: true, force: true });
console.log(`Built in ${((Date.now() - started) / 1000).toFixed(0)} s: ${site}`);
process.exit(0); // threads of the workshop may still be closing
