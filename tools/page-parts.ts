/**
 * What the page needs besides its script: configuration, style sheets, the pixel font and the legal notice. A release
 * has a version, and no development switches.
 */
import { execFileSync } from "node:child_process";
import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join, posix } from "node:path";
import { type HtmlTagDescriptor, type Plugin, transformWithOxc } from "vite";
import { fileVersions } from "./assets/versions.ts";
import { closePageWorkshop, pageWorkshop, sourcesHash } from "./assets/workshop.ts";
import { root } from "./bundle.mjs";
import { CODES, LANGUAGE_FILES } from "./translations/files.ts";

/** Served below the first name, kept in the second. */
const FOLDERS: [served: string, kept: string][] = [
  ["css", "styles"],
  ["fonts", "fonts"],
  ["fonts", "node_modules/@fontsource/press-start-2p/files"],
  [".", "legal"],
];
const SHEETS = ["fonts/fonts.css", "css/page.css", "css/account.css", "css/coop.css"];
/** Wanted by the first drawn frame, and not found before the style sheets are read. */
const FIRST_FONTS = ["fonts/press-start-2p-latin-400-normal.woff2", "fonts/accents.woff2"];
const DATA_SCRIPTS = ["assets/manifest.js", "assets/anim/ardel.js"];
const TYPES: Record<string, string> = {
  css: "text/css",
  js: "text/javascript",
  html: "text/html",
  txt: "text/plain",
  woff2: "font/woff2",
  png: "image/png",
  svg: "image/svg+xml",
  webmanifest: "application/manifest+json",
};

const fromEnvironment = (name: string): unknown => {
  const text = process.env[name];
  if (!text) return undefined;
  return /^[[{]/.test(text) ? JSON.parse(text) : text;
};

/** The commit, or outside a checkout seven digits that change with the sources. */
function revision(): string {
  try {
    const words = ["rev-parse", "--short=7", "HEAD"];
    return execFileSync("git", words, { cwd: root, encoding: "utf8", stdio: "pipe" }).trim().slice(0, 7);
  } catch {
    return sourcesHash(["src", "styles", "tools", "legal", "package-lock.json"]).slice(0, 7);
  }
}

/** The page's globals: its settings, and a release's version. */
function pageGlobals(isRelease: boolean): Record<string, unknown> {
  const globals: Record<string, unknown> = {
    GLW_LANGS: CODES,
    GLW_ASSETS: fromEnvironment("GLOOMWELL_ASSETS"),
    GLW_COOP_URL: fromEnvironment("GLOOMWELL_COOP_URL"),
    GLW_COOP_REGIONS: fromEnvironment("GLOOMWELL_COOP_REGIONS"),
    GLW_ICE: fromEnvironment("GLOOMWELL_ICE"),
    GLW_REPORTS: fromEnvironment("GLOOMWELL_REPORTS"),
  };
  if (!isRelease) return globals;
  const version = process.env.GLOOMWELL_RELEASE || JSON.parse(readFileSync(join(root, "package.json"), "utf8")).version;
  return { ...globals, GLW_VERSION: version, GLW_BUILD: `${version}-${revision()}` };
}

/**
 * The first script of the page: what tells that a part did not load, and the globals. It is a file with a name of its own
 * for each release, since a host may forbid scripts that stand in the page, and an old page keeps its old settings.
 */
async function firstScript(globals: Record<string, unknown>): Promise<{ path: string; source: string }> {
  const workshop = await pageWorkshop();
  const packed = process.argv.includes("--packed") || undefined; // asked of `build.ts`
  const given = {
    ...globals,
    GLW_ASSETS: { packv: workshop.packVersion, packed, ...(globals.GLW_ASSETS as object | undefined) },
    GLW_FILEV: globals.GLW_BUILD && (await fileVersions(workshop)),
  };
  const lines = Object.entries(given)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `var ${name} = ${JSON.stringify(value)};`);
  const guard = join(root, "src/guard.ts");
  const { code } = await transformWithOxc(readFileSync(guard, "utf8"), guard);
  const source = [code, ...lines].join("\n");
  return { path: `assets/first-${createHash("sha256").update(source).digest("hex").slice(0, 8)}.js`, source };
}

/** The legal notice names who publishes this copy, if the operator has said so. */
function legalNotice(file: string): string {
  const publisher = (process.env.GLOOMWELL_PUBLISHER ?? "").replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  const text = readFileSync(file, "utf8");
  return publisher ? text.replaceAll("{publisher}", publisher) : text.replace(/^.*\{publisher\}.*\n/gm, "");
}

const contentOf = (file: string): string | Uint8Array =>
  file.endsWith(".html") ? legalNotice(file) : readFileSync(file);

function served(): { path: string; file: string }[] {
  return FOLDERS.flatMap(([folder, kept]) =>
    readdirSync(join(root, kept))
      .filter((name) => Object.keys(TYPES).some((ending) => name.endsWith(`.${ending}`)))
      .map((name) => ({ path: posix.join(folder, name), file: join(root, kept, name) })),
  );
}

/** A browser that finds one letter beyond Latin 1 in a script keeps all its letters at twice their size. */
const toLatin = (code: string): string =>
  code.replace(/[\u0100-\uffff]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, "0")}`);

const inHead = (
  tag: string,
  attrs: HtmlTagDescriptor["attrs"],
  injectTo: "head" | "head-prepend" = "head",
): HtmlTagDescriptor => ({ tag, attrs, injectTo });

export function pageParts(): Plugin {
  let globals: Record<string, unknown> = {};
  let first: ReturnType<typeof firstScript> | undefined;
  return {
    name: "gloomwell-page",
    configResolved({ command, mode }) {
      globals = pageGlobals(command === "build" && mode === "production");
    },
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const path = (request.url ?? "").replace(/^\/|\?.*$/g, "");
        const language = path.startsWith("lang/") && LANGUAGE_FILES.get(path.slice("lang/".length));
        if (language) {
          response.setHeader("Content-Type", "application/json");
          return response.end(language());
        }
        const part = /^(css|fonts)\/|^legal/.test(path) && served().find((candidate) => candidate.path === path);
        if (!part) return next();
        response.setHeader("Content-Type", TYPES[path.slice(path.lastIndexOf(".") + 1)]);
        response.end(contentOf(part.file));
      });
    },
    async generateBundle(_, bundle) {
      for (const file of Object.values(bundle)) if (file.type === "chunk") file.code = toLatin(file.code);
      for (const { path, file } of served()) this.emitFile({ type: "asset", fileName: path, source: contentOf(file) });
      for (const [name, write] of LANGUAGE_FILES)
        this.emitFile({ type: "asset", fileName: `lang/${name}`, source: write() });
      if (globals.GLW_BUILD)
        this.emitFile({ type: "asset", fileName: "version.txt", source: String(globals.GLW_BUILD) });
      const { path, source } = await (first ??= firstScript(globals));
      this.emitFile({ type: "asset", fileName: path, source });
    },
    closeBundle: closePageWorkshop,
    transformIndexHtml: {
      order: "post",
      async handler(_, { bundle = {} }) {
        const { path } = await (first ??= firstScript(globals));
        const query = globals.GLW_BUILD ? `?v=${globals.GLW_BUILD}` : "";
        // Runs as soon as it is there, ahead of the page's own script, which imports it.
        const begin = Object.values(bundle).filter((file) => file.type === "chunk" && file.name === "begin");
        return [
          inHead("script", { src: path }, "head-prepend"),
          // The roster is built from the creatures' table, so it comes before the game's own script.
          ...DATA_SCRIPTS.map((src) => inHead("script", { defer: true, src: src + query }, "head-prepend")),
          ...begin.map(({ fileName }) =>
            inHead("script", { type: "module", crossorigin: true, src: `./${fileName}` }, "head-prepend"),
          ),
          ...SHEETS.map((href) => inHead("link", { rel: "stylesheet", href: href + query })),
          ...FIRST_FONTS.map((href) =>
            inHead("link", { rel: "preload", as: "font", type: "font/woff2", href, crossorigin: true }),
          ),
          inHead("link", { rel: "manifest", href: `css/app.webmanifest${query}` }),
          inHead("link", { rel: "icon", href: "css/icon.svg" }),
          inHead("link", { rel: "apple-touch-icon", href: "css/icon.png" }),
        ];
      },
    },
  };
}
