/** One of several threads that make assets. The workshop reads from the same program which there are. */
import { parentPort } from "node:worker_threads";
import type { Desk } from "./maker";
import { makers } from "./makers";
import { makePack, type Packs, packsOf } from "./packs";

export { makePack, makers };
export const listPacks = (): Packs => packsOf(makers.flatMap((maker) => maker.paths()));

/** From the workshop: a file to make, or the answer to a question. */
export type ToWorker = { order: number; path: string } | { answer: number; bytes: Uint8Array | null };

/** From a worker: a finished file, a question for another one, or a file that came out along the way. */
export type FromWorker =
  | { order: number; bytes: Uint8Array | null; error?: string }
  | { question: number; path: string }
  | { kept: string; bytes: Uint8Array };

const asked = new Map<number, (bytes: Uint8Array | null) => void>();
let questions = 0;

const tell = (message: FromWorker): void => parentPort?.postMessage(message);

const desk: Desk = {
  async ask(path) {
    const question = questions++;
    tell({ question, path });
    const bytes = await new Promise<Uint8Array | null>((resolve) => asked.set(question, resolve));
    if (!bytes) throw new Error(`Nobody makes ${path}`);
    return bytes;
  },
  keep: (path, bytes) => tell({ kept: path, bytes }),
};

async function make(order: number, path: string): Promise<void> {
  try {
    const bytes = (await makers.find((maker) => maker.makes(path))?.make(path, desk)) ?? null;
    tell({ order, bytes });
  } catch (error) {
    tell({ order, bytes: null, error: error instanceof Error ? (error.stack ?? error.message) : String(error) });
  }
}

parentPort?.on("message", (message: ToWorker) => {
  if ("order" in message) {
    make(message.order, message.path);
    return;
  }
  asked.get(message.answer)?.(message.bytes);
  asked.delete(message.answer);
});
