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
import { Worker } from "node:worker_threads";
import { bundle, root } from "../bundle.mjs";
import type { AssetMaker } from "./maker.ts";
import type { FromWorker, ToWorker } from "./worker.ts";

/** How many versions of a generator's files are kept. */
const VERSIONS = 5;

export interface Workshop {
  /** The bytes of a path below `assets/`; null when no generator makes it. */
  get(path: string): Promise<Uint8Array | null>;
  /** Every path of a release, packs last: they are put together from the others. */
  paths(): string[];
  /** Ten digits that change with whatever decides what lies in the packs. */
  packVersion: string;
  close(): void;
}

type Generators = Pick<typeof import("./worker.ts"), "makers" | "listPacks" | "makePack">;
type Made = Extract<FromWorker, { order: number }>;

interface Thread {
  worker: Worker;
  /** Orders that it has not delivered yet. */
  busy: number;
}

export async function openWorkshop(threads = Math.max(1, availableParallelism() - 1)): Promise<Workshop> {
  const began = Date.now();
  const program = await bundle("tools/assets/worker.ts");
  // The generators come with the workers' program: whoever serves a page shouldn't have to load them to begin.
  const { makers, listPacks, makePack }: Generators = await import(pathToFileURL(program).href);
  const text = readFileSync(program);
  const folders = new Map(makers.map((maker) => [maker, keepingFolder(maker, began)]));
  const folder = (maker: AssetMaker): string => folders.get(maker) ?? "";
  const waiting = new Map<number, (made: Made) => void>();
  const making = new Map<string, Promise<Uint8Array | null>>();
  const crew: Thread[] = [];
  const packs = listPacks();
  let orders = 0;

  function hire(): Thread {
    if (!existsSync(program)) {
      // Threads come when they are needed; somebody may have cleared the cache since.
      mkdirSync(dirname(program), { recursive: true });
      writeFileSync(program, text);
    }
    const thread: Thread = { worker: new Worker(program), busy: 0 };
    thread.worker.on("message", (message: FromWorker) => {
      if ("question" in message) {
        const answer = (bytes: Uint8Array | null) =>
          thread.worker.postMessage({ answer: message.question, bytes } satisfies ToWorker);
        get(message.path).then(answer, () => answer(null));
        return;
      }
      if ("kept" in message) {
        const maker = makerOf(message.kept);
        if (maker) keep(maker, message.kept, message.bytes);
        return;
      }
      if (--thread.busy === 0) thread.worker.unref(); // idle threads keep no program running
      waiting.get(message.order)?.(message);
      waiting.delete(message.order);
    });
    crew.push(thread);
    return thread;
  }

  /** Gives the order to whoever has least to do. A server that is asked for nothing hires nobody. */
  function order(path: string): Promise<Made> {
    const idle = crew.find((thread) => thread.busy === 0) ?? (crew.length < threads ? hire() : null);
    const thread = idle ?? crew.reduce((least, other) => (other.busy < least.busy ? other : least));
    const number = orders++;
    if (thread.busy++ === 0) thread.worker.ref();
    thread.worker.postMessage({ order: number, path } satisfies ToWorker);
    return new Promise((resolve) => waiting.set(number, resolve));
  }

  const makerOf = (path: string): AssetMaker | undefined =>
    path.includes("..") ? undefined : makers.find((maker) => maker.makes(path));

  function keep(maker: AssetMaker, path: string, bytes: Uint8Array): void {
    const place = join(folder(maker), path);
    if (existsSync(place)) return;
    mkdirSync(dirname(place), { recursive: true });
    // Two servers may make the same file at once; a rename never shows half of one.
    const draft = `${place}.${process.pid}`;
    writeFileSync(draft, bytes);
    renameSync(draft, place);
  }

  async function make(maker: AssetMaker, path: string): Promise<Uint8Array | null> {
    const place = join(folder(maker), path);
    if (existsSync(place)) return readFileSync(place);
    const { bytes, error } = await order(path);
    if (error) throw new Error(`${path}: ${error}`);
    if (bytes) keep(maker, path, bytes);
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

  const packed = new Set([...packs.values()].map(([path]) => makerOf(path)));
  return {
    get,
    paths: () => [...makers.flatMap((maker) => maker.paths()), ...packs.keys()],
    packVersion: versionOf(makers.filter((maker) => packed.has(maker)).map(folder)),
    close() {
      for (const { worker } of crew) worker.terminate();
      rmSync(dirname(program), { recursive: true, force: true });
    },
  };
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
  const files = maker.sources.flatMap((source) => filesOf(join(root, source)));
  const hash = createHash("sha256");
  for (const file of files) hash.update(relative(root, file)).update(readFileSync(file));
  // Somebody saved a source while the program was bundled: what it makes belongs to neither version.
  const torn = files.some((file) => statSync(file).mtimeMs >= bundled);
  const shelf = join(root, ".cache/assets", maker.name);
  const folder = join(shelf, hash.digest("hex").slice(0, 16) + (torn ? `-${process.pid}` : ""));
  mkdirSync(folder, { recursive: true });
  utimesSync(folder, new Date(), new Date());
  const age = (name: string): number => -(statSync(join(shelf, name), { throwIfNoEntry: false })?.mtimeMs ?? 0);
  const byAge = readdirSync(shelf).sort((a, b) => age(a) - age(b));
  for (const name of byAge.slice(VERSIONS)) rmSync(join(shelf, name), { recursive: true, force: true, maxRetries: 5 });
  return folder;
}

function filesOf(path: string): string[] {
  if (!statSync(path).isDirectory()) return path.endsWith(".test.ts") ? [] : [path];
  return readdirSync(path)
    .sort()
    .flatMap((name) => filesOf(join(path, name)));
}
