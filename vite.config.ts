import type { Plugin } from "vite";
import { defineConfig } from "vitest/config";
import { assetsOnDemand } from "./tools/assets/serve.ts";
import { bundledPage } from "./tools/bundled-page.ts";
import { pageParts } from "./tools/page-parts.ts";
import { relay } from "./tools/relay.ts";
import { builtInLanguages } from "./tools/translations/built-in.ts";

/** Vite opens files in an editor for whoever asks, and with `--host` that can be a neighbour. */
const closedEditor: Plugin = {
  name: "gloomwell-closed-editor",
  configureServer({ middlewares }) {
    middlewares.use("/__open-in-editor", (_request, response) => void response.writeHead(404).end());
  },
};

export default defineConfig({
  base: "./",
  publicDir: false,
  plugins: [bundledPage(), pageParts(), builtInLanguages(), assetsOnDemand(), relay(), closedEditor],
  server: { watch: { ignored: ["**/.cache/**", "**/dist/**"] } },
  cacheDir: ".cache/vite",
  optimizeDeps: { noDiscovery: true },
  build: {
    target: "es2022",
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 4000,
    license: { fileName: "licenses.txt" }, // the libraries want theirs in every copy
    // Side by side they load faster than one large script, and a patch of the rules leaves the rest in the cache.
    rolldownOptions: {
      checks: { bundlerTimings: false }, // the first build makes art and sounds, which takes its time
      output: {
        codeSplitting: {
          groups: [
            { name: "content", test: /src\/data\/.*(?<!\.en-fr)\.ts$/, priority: 2 },
            { name: "combat", test: /src\/(combat|items)\/.*(?<!\.en-fr)\.ts$/, priority: 1 },
            { name: "play", test: /src\/(core|fx|world)\/.*(?<!\.en-fr)\.ts$/ },
            { name: "begin", test: /src\/begin\.ts$/ }, // `tools/page-parts.ts` has it run as soon as it is there
          ],
        },
      },
    },
  },
  test: {
    experimental: { fsModuleCache: true, fsModuleCachePath: ".cache/tests" }, // every test file reads the whole game
    projects: [
      {
        test: {
          name: "unit",
          include: ["src/**/*.test.ts", "tools/**/*.test.ts"],
          environment: "node",
          testTimeout: 30_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: {
          name: "page",
          include: ["tests/page/**/*.test.ts"],
          globalSetup: ["tests/page/server.ts"],
          // The game is played in real time, also on a busy machine.
          testTimeout: 120_000,
          expect: { poll: { timeout: 10_000 } },
          hookTimeout: 60_000,
          maxWorkers: 3,
          sequence: { groupOrder: 1 }, // after the unit tests: a browser wants the machine for itself
        },
      },
    ],
  },
});
