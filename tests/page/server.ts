/** One development server for all page tests, on a free port. */
import { createServer } from "vite";
import type { TestProject } from "vitest/node";

declare module "vitest" {
  interface ProvidedContext {
    address: string;
  }
}

export default async function serve(project: TestProject): Promise<() => Promise<void>> {
  const server = await createServer({ server: { port: 0, host: "127.0.0.1" }, logLevel: "error" });
  await server.listen();
  const address = server.resolvedUrls?.local[0] ?? "";
  // In a fresh clone nothing is drawn yet, and the page cannot start without these two.
  for (const script of ["manifest.js", "anim/ardel.js"])
    await (await fetch(`${address}assets/${script}`)).arrayBuffer();
  project.provide("address", address);
  return () => server.close();
}
