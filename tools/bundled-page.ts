/**
 * The development server's page, bundled as the build does it: a browser takes ten scripts much faster than a thousand
 * modules. After a change the page is made anew at the next visit.
 */
import { build, type Plugin } from "vite";
import { root } from "./bundle.mjs";
import { pageParts } from "./page-parts.ts";
import { relay } from "./relay.ts";

/** By path. Scripts of earlier pages stay, since an open page may still ask for some. */
const site = new Map<string, { type: string; body: string | Uint8Array }>();

async function makePage(): Promise<void> {
  const made = await build({
    root,
    configFile: false,
    base: "./",
    publicDir: false,
    mode: "development",
    logLevel: "warn",
    // The workshop that draws the assets goes on for the server.
    plugins: [{ ...pageParts(), closeBundle: undefined }, relay()],
    build: { write: false, minify: false, sourcemap: true, target: "es2022", chunkSizeWarningLimit: 9000 },
  });
  if (!("output" in made)) return;
  for (const file of made.output) {
    if (file.type === "chunk") site.set(file.fileName, { type: "text/javascript", body: file.code });
    else if (/\.map$/.test(file.fileName)) site.set(file.fileName, { type: "application/json", body: file.source });
    else if (/\.js$/.test(file.fileName)) site.set(file.fileName, { type: "text/javascript", body: file.source });
    else if (file.fileName === "index.html") site.set("", { type: "text/html", body: file.source });
  }
}

export function bundledPage(): Plugin {
  let page: Promise<void> | null = null;
  return {
    name: "gloomwell-bundled-page",
    apply: "serve",
    configureServer({ middlewares, watcher }) {
      watcher.on("all", () => {
        page = null;
      });
      middlewares.use(async (request, response, next) => {
        const path = (request.url ?? "").replace(/^\/|\?.*$/g, "").replace(/^index\.html$/, "");
        if (path && !/^assets\/[^/]+\.js(\.map)?$/.test(path)) return next();
        try {
          if (!path) await (page ??= makePage());
          const file = site.get(path);
          if (!file) return next();
          response.setHeader("Content-Type", file.type);
          response.setHeader("Cache-Control", path ? "max-age=31536000, immutable" : "no-cache");
          response.end(file.body);
        } catch (error) {
          page = null;
          next(error);
        }
      });
    },
  };
}
