/**
 * What the page needs besides its script: configuration, style sheets and the pixel font. A release takes its values
 * from the environment; without one the development switches act.
 */
import { execFileSync } from "node:child_process";
import { readdirSync, readFileSync } from "node:fs";
import { join, posix } from "node:path";
import type { HtmlTagDescriptor, Plugin } from "vite";
import { fileVersions } from "./assets/versions.ts";
import { closePageWorkshop, pageWorkshop } from "./assets/workshop.ts";
import { root } from "./bundle.mjs";
import { CODES, languageFile } from "./translations/files.ts";

/** Served below the first name, kept in the second. */
const FOLDERS: [served: string, kept: string][] = [
  ["css", "styles"],
  ["fonts", "fonts"],
  ["fonts", "node_modules/@fontsource/press-start-2p/files"],
  [".", "legal"],
];
const SHEETS = ["fonts/fonts.css", "css/page.css", "css/account.css", "css/coop.css"];
/** Wanted by the first drawn frame, and not found before the style sheets are read. */
const FIRST_FONT = "fonts/press-start-2p-latin-400-normal.woff2";
const DATA_SCRIPTS = ["assets/manifest.js", "assets/anim/ardel.js"];
const TYPES: Record<string, string> = {
  css: "text/css",
  html: "text/html",
  woff2: "font/woff2",
  svg: "image/svg+xml",
  webmanifest: "application/manifest+json",
};

const fromEnvironment = (name: string): unknown => {
  const text = process.env[name];
  if (!text) return undefined;
  return /^[[{]/.test(text) ? JSON.parse(text) : text;
};

/** The page's globals. `GLOOMWELL_RELEASE` is the version to publish, as "1.4.0". */
function pageGlobals(): Record<string, unknown> {
  const version = process.env.GLOOMWELL_RELEASE;
  const globals: Record<string, unknown> = {
    GLW_LANGS: CODES,
    GLW_ASSETS: fromEnvironment("GLOOMWELL_ASSETS"),
    GLW_COOP_URL: fromEnvironment("GLOOMWELL_COOP_URL"),
    GLW_COOP_REGIONS: fromEnvironment("GLOOMWELL_COOP_REGIONS"),
    GLW_ICE: fromEnvironment("GLOOMWELL_ICE"),
  };
  if (version) {
    const revision = execFileSync("git", ["rev-parse", "--short=7", "HEAD"], { cwd: root, encoding: "utf8" }).trim();
    Object.assign(globals, { GLW_VERSION: version, GLW_BUILD: `${version}-${revision}` });
  }
  return globals;
}

function served(): { path: string; file: string }[] {
  return FOLDERS.flatMap(([folder, kept]) =>
    readdirSync(join(root, kept))
      .filter((name) => Object.keys(TYPES).some((ending) => name.endsWith(`.${ending}`)))
      .map((name) => ({ path: posix.join(folder, name), file: join(root, kept, name) })),
  );
}

const inHead = (tag: string, attrs: HtmlTagDescriptor["attrs"]): HtmlTagDescriptor => ({
  tag,
  attrs,
  injectTo: "head",
});

export function pageParts(): Plugin {
  const globals = pageGlobals();
  const query = globals.GLW_BUILD ? `?v=${globals.GLW_BUILD}` : "";
  return {
    name: "gloomwell-page",
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const path = (request.url ?? "").replace(/^\/|\?.*$/g, "");
        const code = CODES.find((candidate) => path === `lang/${candidate}.json`);
        if (code) {
          response.setHeader("Content-Type", "application/json");
          return response.end(languageFile(code));
        }
        const part = /^(css|fonts)\/|^legal/.test(path) && served().find((candidate) => candidate.path === path);
        if (!part) return next();
        response.setHeader("Content-Type", TYPES[path.slice(path.lastIndexOf(".") + 1)]);
        response.end(readFileSync(part.file));
      });
    },
    generateBundle() {
      for (const { path, file } of served())
        this.emitFile({ type: "asset", fileName: path, source: readFileSync(file) });
      for (const code of CODES)
        this.emitFile({ type: "asset", fileName: `lang/${code}.json`, source: languageFile(code) });
      if (globals.GLW_BUILD)
        this.emitFile({ type: "asset", fileName: "version.txt", source: String(globals.GLW_BUILD) });
    },
    closeBundle: closePageWorkshop,
    transformIndexHtml: {
      order: "post",
      async handler() {
        const workshop = await pageWorkshop();
        const given = {
          ...globals,
          GLW_ASSETS: { packv: workshop.packVersion, ...(globals.GLW_ASSETS as object | undefined) },
          GLW_FILEV: globals.GLW_BUILD && (await fileVersions(workshop)),
        };
        const lines = Object.entries(given)
          .filter(([, value]) => value !== undefined)
          .map(([name, value]) => `var ${name} = ${JSON.stringify(value)};`);
        const font = { rel: "preload", as: "font", type: "font/woff2", href: FIRST_FONT, crossorigin: true };
        return [
          { tag: "script", children: lines.join("\n"), injectTo: "head-prepend" },
          { tag: "link", attrs: font, injectTo: "head-prepend" },
          ...SHEETS.map((href) => inHead("link", { rel: "stylesheet", href: href + query })),
          inHead("link", { rel: "manifest", href: `css/app.webmanifest${query}` }),
          inHead("link", { rel: "icon", href: "css/icon.svg" }),
          // The roster is built from the creatures' table, so it comes before the game's own script.
          ...DATA_SCRIPTS.map((src) => inHead("script", { src: src + query })),
        ];
      },
    },
  };
}
