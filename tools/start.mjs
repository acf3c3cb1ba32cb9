/** Serves the game for playing and developing; installs what it needs first. */
import { ensurePackages } from "./packages.mjs";

ensurePackages();
const { createServer } = await import("vite");
const words = process.argv.slice(2);
const port = Number(words[words.indexOf("--port") + 1]) || 5173;
const server = await createServer({ server: { port, host: words.includes("--host") } });
await server.listen();
const address = server.resolvedUrls.local[0];
console.log(`\n  Gloomwell is open:  ${address}\n`);
