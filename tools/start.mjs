/** Serves the game for playing and developing; installs what it needs first. */
import { parseArgs } from "node:util";
import { ensurePackages } from "./packages.mjs";

ensurePackages();
/**
 * Imported here and not at the top, where a missing package would end the script before it could
 * be installed.
 */
const { createServer } = await import("vite");
const { values } = parseArgs({ strict: false, options: { port: { type: "string" }, host: { type: "boolean" } } });
const server = await createServer({ server: { port: Number(values.port) || 5173, host: Boolean(values.host) } });
await server.listen();
/**
 * Vite moves to another port when the wanted one is taken, so the addresses are read after
 * listening.
 */
const { local, network } = server.resolvedUrls;
console.log(`\n  Gloomwell is open:  ${local[0]}`);
for (const address of network) console.log(`  For other machines: ${address}`);
console.log();
