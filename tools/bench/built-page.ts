/**
 * Builds the page as a release has it, but for the development switches, and serves it, texts compressed as web servers do. What the generators make is
 * made when it is asked for.
 */
import { existsSync, readFileSync, rmSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { extname, join } from "node:path";
import { gzipSync } from "node:zlib";
import { build } from "vite";
import { openWorkshop } from "../assets/workshop";
import { root } from "../bundle.mjs";

/** Of texts; everything else is packed already. */
const TYPES: Record<string, string> = { ".js": "text/javascript", ".css": "text/css", ".json": "application/json" };

export interface BuiltPage {
  address: string;
  /** The game's own scripts, which the page loads side by side. */
  scripts: Uint8Array[];
  close(): void;
}

export async function serveBuiltPage(): Promise<BuiltPage> {
  const folder = join(root, ".cache", `bench-${process.pid}`);
  await build({ root, mode: "switches", logLevel: "warn", build: { outDir: folder, emptyOutDir: true } });
  const workshop = await openWorkshop();

  async function bytesOf(path: string): Promise<Uint8Array | null> {
    if (path.startsWith("/assets/")) {
      const made = await workshop.get(path.slice("/assets/".length));
      if (made) return made;
    }
    const file = join(folder, path === "/" ? "index.html" : path);
    return !path.includes("..") && existsSync(file) ? readFileSync(file) : null;
  }

  const server = createServer(async (request, response) => {
    const path = decodeURIComponent((request.url ?? "/").replace(/\?.*$/, ""));
    const bytes = await bytesOf(path).catch(() => null);
    const type = path === "/" ? "text/html" : TYPES[extname(path)];
    response.writeHead(bytes ? 200 : 404, {
      "Content-Type": type ?? "application/octet-stream",
      ...(type && { "Content-Encoding": "gzip" }),
    });
    response.end(type && bytes ? gzipSync(bytes) : bytes);
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const { port } = server.address() as AddressInfo;

  const page = readFileSync(join(folder, "index.html"), "utf8");
  const named = [...page.matchAll(/"\.\/(assets\/[\w-]+-[\w-]{8}\.js)"/g)].map(([, path]) => path);
  const scripts = [...new Set(named)].map((path) => readFileSync(join(folder, path)));
  if (!scripts.length) throw new Error("The built page has no script");
  return {
    address: `http://127.0.0.1:${port}/`,
    scripts,
    close() {
      server.close();
      workshop.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
