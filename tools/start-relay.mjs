/** Starts a relay for shared runs alone, for pages that are published: `npm run relay -- --port 4650`. */
import { rmSync } from "node:fs";
import { createServer } from "node:http";
import { dirname } from "node:path";
import { parseArgs } from "node:util";
import { ensurePackages } from "./packages.mjs";

/** Milliseconds for a last message to leave. */
const FAREWELL = 100;

// Comes before the bundler is loaded: a static import of it at the top would be resolved before
// this call could install anything.
ensurePackages();
const { bundle } = await import("./bundle.mjs");
const { values } = parseArgs({ strict: false, options: { port: { type: "string" } } });
/**
 * A port that is missing, 0 or not a number becomes 4650.
 */
const port = Number(values.port) || 4650;
const program = await bundle("tools/relay.ts");
const { openRelay } = await import(program);
/**
 * The handler names `relay` before it is assigned. That holds because it runs only on a request,
 * and listening starts after `openRelay` has resolved.
 */
const http = createServer((request, response) => {
  relay.answer(request, response, () => response.writeHead(404).end());
});
const relay = await openRelay(http);
// The module is in memory by now, so the folder with its bundled file can go.
rmSync(dirname(program), { recursive: true, force: true });
for (const signal of ["SIGINT", "SIGTERM"]) {
  process.on(signal, () => {
    relay.restart();
    setTimeout(() => process.exit(0), FAREWELL);
  });
}
http.on("error", ({ code, message }) => {
  console.error(code === "EADDRINUSE" ? `Port ${port} is in use: name another one with --port.` : message);
  process.exit(1);
});
http.listen(port, () => console.log(`The relay listens on port ${http.address().port}.`));
