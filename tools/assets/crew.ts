/** The threads that make assets: hired when there is work, and each order goes to whoever has least to do. */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { Worker } from "node:worker_threads";
import type { FromWorker, ToWorker } from "./worker.ts";

export interface Crew {
  /** The bytes of a path below `assets/`; null when there is no such file. */
  make(path: string): Promise<Uint8Array | null>;
  dismiss(): void;
}

type Made = Extract<FromWorker, { order: number }>;

interface Thread {
  worker: Worker;
  /** Orders that it has not delivered yet. */
  busy: number;
}

/** What a thread asks for or puts aside while it makes another file. */
interface Store {
  get(path: string): Promise<Uint8Array | null>;
  keep(path: string, bytes: Uint8Array): void;
}

/** Each thread runs `program`; there are never more than `most`. */
export function createCrew(program: string, most: number, store: Store): Crew {
  const text = readFileSync(program);
  const threads: Thread[] = [];
  const waiting = new Map<number, (made: Made) => void>();
  let orders = 0;

  function hear(thread: Thread, message: FromWorker): void {
    if ("question" in message) {
      const answer = (bytes: Uint8Array | null) =>
        thread.worker.postMessage({ answer: message.question, bytes } satisfies ToWorker);
      store.get(message.path).then(answer, () => answer(null));
    } else if ("kept" in message) store.keep(message.kept, message.bytes);
    else {
      if (--thread.busy === 0) thread.worker.unref(); // idle threads keep no program running
      waiting.get(message.order)?.(message);
      waiting.delete(message.order);
    }
  }

  function hire(): Thread {
    if (!existsSync(program)) {
      // Threads come when they are needed; somebody may have cleared the cache since.
      mkdirSync(dirname(program), { recursive: true });
      writeFileSync(program, text);
    }
    const thread: Thread = { worker: new Worker(program), busy: 0 };
    thread.worker.on("message", (message: FromWorker) => hear(thread, message));
    threads.push(thread);
    return thread;
  }

  function leastBusy(): Thread {
    const idle = threads.find(({ busy }) => busy === 0);
    if (idle || threads.length < most) return idle ?? hire();
    return threads.reduce((least, other) => (other.busy < least.busy ? other : least));
  }

  return {
    async make(path) {
      const thread = leastBusy();
      const order = orders++;
      if (thread.busy++ === 0) thread.worker.ref();
      thread.worker.postMessage({ order, path } satisfies ToWorker);
      const { bytes, error } = await new Promise<Made>((resolve) => waiting.set(order, resolve));
      if (error) throw new Error(`${path}: ${error}`);
      return bytes;
    },
    dismiss() {
      for (const { worker } of threads) worker.terminate();
    },
  };
}
