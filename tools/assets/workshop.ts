/**
 * Makes assets on all cores and keeps what it made under `.cache/`, in a folder named after the generator's sources:
 * changed sources mean new files.
 */
import { createHash } from "node:crypto";
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from "node:fs";
import { availableParallelism } from "node:os";
import { basename, dirname, join, relative } from "node:path";
import { pathToFileURL } from "node:url";
import { bundle, root } from "../bundle.mjs";
import { createCrew } from "./crew.ts";
import type { AssetMaker } from "./maker.ts";

/** How many versions of a generator's files are kept. */
const VERSIONS = 5;

export interface Workshop {
  /** The bytes of a path below `assets/`; null when no generator makes it. */
  get(path: string): Promise<Uint8Array | null>;
  /** Every path of a release, packs last: they are put together from the others. */
  paths(): string[];
  /** The same without what packs hold. */
  loosePaths(): string[];
  /** Ten digits that change with whatever decides what lies in the packs. */
  packVersion: string;
  close(): void;
}

type Generators = Pick<typeof import("./worker.ts"), "makers" | "listPacks" | "makePack">;

export async function openWorkshop(threads = Math.max(1, availableParallelism() - 1)): Promise<Workshop> {
  const began = Date.now();
  const program = await bundle("tools/assets/worker.ts");
  // The generators come with the workers' program: whoever serves a page shouldn't have to load them to begin.
  const { makers, listPacks, makePack }: Generators = await import(pathToFileURL(program).href);
  const folders = new Map(makers.map((maker) => [maker, keepingFolder(maker, began)]));
  const folderOf = (maker: AssetMaker): string => folders.get(maker) ?? "";
  const makerOf = (path: string): AssetMaker | undefined =>
    path.includes("..") ? undefined : makers.find((maker) => maker.makes(path));
  const making = new Map<string, Promise<Uint8Array | null>>();
  const packs = listPacks();
  const held = new Set([...packs.values()].flat());
  const paths = (): string[] => [...makers.flatMap((maker) => maker.paths()), ...packs.keys()];
  const packed = new Set([...packs.values()].map(([path]) => makerOf(path)));

  function keep(path: string, bytes: Uint8Array): void {
    const maker = makerOf(path);
    if (maker) write(join(folderOf(maker), path), bytes);
  }

  async function make(maker: AssetMaker, path: string): Promise<Uint8Array | null> {
    const place = join(folderOf(maker), path);
    if (existsSync(place)) return readFileSync(place);
    const bytes = await crew.make(path);
    if (bytes) write(place, bytes);
    return bytes;
  }

  function get(path: string): Promise<Uint8Array | null> {
    const files = packs.get(path);
    if (files) return makePack(files, get);
    const maker = makerOf(path);
    if (!maker) return Promise.resolve(null);
    let pending = making.get(path);
    if (!pending) {
      pending = make(maker, path).finally(() => making.delete(path));
      making.set(path, pending);
    }
    return pending;
  }

  const crew = createCrew(program, threads, { get, keep });
  return {
    get,
    loosePaths: () => paths().filter((path) => !held.has(path)),
    paths,
    packVersion: versionOf(makers.filter((maker) => packed.has(maker)).map(folderOf)),
    close() {
      crew.dismiss();
      rmSync(dirname(program), { recursive: true, force: true });
    },
  };
}

function write(place: string, bytes: Uint8Array): void {
  if (existsSync(place)) return;
  mkdirSync(dirname(place), { recursive: true });
  // Two servers may make the same file at once; a rename never shows half of one.
  const draft = `${place}.${process.pid}`;
  writeFileSync(draft, bytes);
  renameSync(draft, place);
}

let shared: Promise<Workshop> | undefined;

/** The one that the page's plugins share: opening it takes a second. */
export function pageWorkshop(): Promise<Workshop> {
  shared ??= openWorkshop();
  return shared;
}

export async function closePageWorkshop(): Promise<void> {
  const open = await shared;
  shared = undefined;
  open?.close();
}

const versionOf = (folders: string[]): string =>
  createHash("sha256")
    .update(folders.map((folder) => basename(folder)).join())
    .digest("hex")
    .slice(0, 10);

/** The folder of the present sources. Clears those of old ones, except the latest: other servers may run on them. */
function keepingFolder(maker: AssetMaker, bundled: number): string {
  const files = filesIn(maker.sources);
  // Somebody saved a source while the program was bundled: what it makes belongs to neither version.
  const torn = files.some((file) => statSync(file).mtimeMs >= bundled);
  const shelf = join(root, ".cache/assets", maker.name);
  const folder = join(shelf, sourcesHash(maker.sources).slice(0, 16) + (torn ? `-${process.pid}` : ""));
  mkdirSync(folder, { recursive: true });
  utimesSync(folder, new Date(), new Date());
  const age = (name: string): number => -(statSync(join(shelf, name), { throwIfNoEntry: false })?.mtimeMs ?? 0);
  const byAge = readdirSync(shelf).sort((a, b) => age(a) - age(b));
  for (const name of byAge.slice(VERSIONS)) rmSync(join(shelf, name), { recursive: true, force: true, maxRetries: 5 });
  return folder;
}

const filesIn = (sources: readonly string[]): string[] => sources.flatMap((source) => filesOf(join(root, source)));

/** Hexadecimal digits that change with any of the files below these paths, but for tests. */
export function sourcesHash(sources: readonly string[]): string {
  const hash = createHash("sha256");
  for (const file of filesIn(sources)) hash.update(relative(root, file)).update(readFileSync(file));
  return hash.digest("hex");
}

function filesOf(path: string): string[] {
  if (!statSync(path).isDirectory()) return path.endsWith(".test.ts") ? [] : [path];
  return readdirSync(path)
    .sort()
    .flatMap((name) => filesOf(join(path, name)));
}
