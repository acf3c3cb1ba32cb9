/** `node tools/run.mjs tools/bench.ts …`: bundles a program of ours and runs it with the rest of the words. */
import { spawnSync } from "node:child_process";
import { rmSync } from "node:fs";
import { dirname } from "node:path";
import { ensurePackages } from "./packages.mjs";

ensurePackages();
const { bundle } = await import("./bundle.mjs");
const [entry, ...words] = process.argv.slice(2);
const program = await bundle(entry);
const { status } = spawnSync(process.execPath, ["--enable-source-maps", program, ...words], { stdio: "inherit" });
rmSync(dirname(program), { recursive: true, force: true });
process.exit(status ?? 1);
