/**
 * Several whole programs in one process, each with its own modules, joined by a network that obeys the test. One clock
 * drives them all: time passes only by `pass`.
 */
import { copyFileSync, rmSync } from "node:fs";
import { createRequire } from "node:module";
import { dirname } from "node:path";
import { bundle } from "../../../tools/bundle.mjs";
import type { BackendClient } from "../../backend/client";
import type { Page } from "../../core/page";
import type { Game } from "../../game/game";
import type { Namespace } from "../../namespace";
import type { Coop } from "./coop";
import type { Broadcast, PresenceState, RealtimeChannel, StatusHandler, Transport } from "./lines/channel";

export interface TestPage {
  G: Namespace;
  game: Game;
  coop: Coop;
  /** Every message with which it closed a room. */
  messages: string[];
  /** It is gone without a word to anybody. */
  vanish(): void;
  /** And comes back, as from a long sleep. */
  wake(): void;
  /** Closed or reloaded. */
  leavePage(): void;
  /** Its line breaks, and it knows. */
  breakLine(): void;
  mendLine(): void;
}

export interface TestNetwork {
  /** How often a message of that kind arrives; once unless it is set. */
  copies: Partial<Record<string, number>>;
  /** Milliseconds that a message is on its way; null for one that is lost. */
  way: (event: string) => number | null;
  /** Everything that pages sent, by kind. */
  sent: Broadcast[];
  /** A message from somebody who is no page of ours. */
  forge(topic: string, event: string, payload: unknown): void;
  /** A record in a room's list, or its end. */
  show(topic: string, key: string, meta: object | null): void;
}

export interface TestPages {
  pages: TestPage[];
  net: TestNetwork;
  pass(ms: number): void;
}

const STEP = 1000 / 60;
const LATENCY = 20;

export class Clock {
  now = 1000;
  private next = 1;
  private timers = new Map<number, { at: number; every: number; run: () => void }>();

  page(): Partial<Page> {
    const add = (ms: number, every: number, run: () => void) => {
      this.timers.set(this.next, { at: this.now + Math.max(0, ms), every, run });
      return this.next++;
    };
    return {
      now: () => this.now,
      time: () => 1.8e12 + this.now,
      after: (ms, run) => add(ms, 0, run),
      every: (ms, run) => add(ms, ms, run),
      stop: (timer) => void this.timers.delete(timer),
    };
  }

  advance(ms: number): void {
    this.now += ms;
    for (const [id, timer] of [...this.timers]) {
      if (timer.at > this.now || !this.timers.has(id)) continue;
      if (timer.every) timer.at += timer.every;
      else this.timers.delete(id);
      timer.run();
    }
  }
}

interface Member {
  page: number;
  key?: string;
  meta: object | null;
  state: PresenceState;
  handlers: [kind: string, event: string, run: (message: { payload: unknown }) => void][];
}

/** What waits for a line to come back is only what matters. */
const FLEETING = ["snap", "inp"];

class Network implements TestNetwork {
  copies: TestNetwork["copies"] = {};
  way: TestNetwork["way"] = () => LATENCY;
  sent: Broadcast[] = [];
  private topics = new Map<string, Set<Member>>();
  private after: Page["after"];
  private silent = new Set<number>();
  /** By page: to be done when its line is back. */
  private held = new Map<number, (() => void)[]>();
  private lost: string[] = []; // one list, which every channel shows

  constructor(after: Page["after"]) {
    this.after = after;
  }

  forge(topic: string, event: string, payload: unknown): void {
    this.deliver(topic, null, { type: "broadcast", event, payload });
  }

  show(topic: string, key: string, meta: object | null): void {
    const members = this.at(topic);
    for (const member of members) if (member.page < 0 && member.key === key) members.delete(member);
    if (meta) members.add({ page: -1, key, meta, state: {}, handlers: [] });
    this.tell(topic);
  }

  cut(page: number): void {
    this.silent.add(page);
    const held: (() => void)[] = [];
    this.held.set(page, held);
    for (const [topic, members] of this.topics) {
      for (const member of members) {
        if (member.page !== page) continue;
        members.delete(member);
        if (member.key) this.lost.push(member.key);
        held.push(() => this.at(topic).add(member));
      }
      this.tell(topic);
    }
  }

  mend(page: number): void {
    this.silent.delete(page);
    for (const run of this.held.get(page) ?? []) run();
    this.held.delete(page);
    this.after(LATENCY, () => void (this.lost.length = 0)); // together with the lists
    for (const topic of this.topics.keys()) this.tell(topic);
  }

  client(page: number): Transport {
    const members = new Map<RealtimeChannel, [topic: string, member: Member]>();
    return {
      channel: (topic, { config }) => {
        const member: Member = { page, key: config.presence?.key, meta: null, state: {}, handlers: [] };
        const channel = this.channel(topic, member);
        members.set(channel, [topic, member]);
        return channel;
      },
      removeChannel: (channel) => {
        const [topic, member] = members.get(channel)!;
        this.at(topic).delete(member);
        this.tell(topic);
      },
    };
  }

  private channel(topic: string, member: Member): RealtimeChannel {
    const track = async (meta: object | null) => {
      member.meta = meta && structuredClone(meta);
      this.tell(topic);
    };
    const channel = {
      on(kind: string, { event }: { event: string }, run: (message: { payload: unknown }) => void) {
        member.handlers.push([kind, event, run]);
        return channel;
      },
      subscribe: (report?: StatusHandler) => {
        if (this.silent.has(member.page)) return channel;
        this.at(topic).add(member);
        this.after(LATENCY, () => report?.("SUBSCRIBED"));
        return channel;
      },
      track,
      untrack: () => track(null),
      send: async (message: Broadcast) => {
        const send = () => {
          this.sent.push(message);
          this.deliver(topic, member, message);
        };
        if (!this.silent.has(member.page)) send();
        else if (!FLEETING.includes(message.event)) this.held.get(member.page)?.push(send);
      },
      presenceState: () => member.state,
      lost: this.lost,
    };
    return channel as RealtimeChannel; // one function for both kinds of `on`
  }

  private at(topic: string): Set<Member> {
    if (!this.topics.has(topic)) this.topics.set(topic, new Set());
    return this.topics.get(topic)!;
  }

  private deliver(topic: string, from: Member | null, { event, payload }: Broadcast): void {
    const text = JSON.stringify(payload);
    for (let copy = 0; copy < (this.copies[event] ?? 1); copy++) {
      const ms = this.way(event);
      if (ms === null) continue;
      this.after(ms * (1 + copy), () => {
        for (const member of this.at(topic)) {
          if (member === from) continue;
          for (const [kind, name, run] of member.handlers)
            if (kind === "broadcast" && name === event) run({ payload: JSON.parse(text) });
        }
      });
    }
  }

  private tell(topic: string): void {
    const state: PresenceState = {};
    for (const { key, meta } of this.at(topic)) if (key && meta) (state[key] ??= []).push(meta);
    const text = JSON.stringify(state);
    this.after(LATENCY, () => {
      for (const member of this.at(topic)) {
        member.state = JSON.parse(text);
        for (const [kind, , run] of member.handlers) if (kind === "presence") run({ payload: null });
      }
    });
  }
}

type Program = typeof import("./program.fixture");

/** From a file of its own each, so that nothing is shared between them. */
async function loadPrograms(count: number): Promise<Program[]> {
  const file = await bundle("src/net/coop/program.fixture.ts");
  const load = createRequire(file); // the test runner's own import would take the whole program apart again
  const programs = Array.from({ length: count }, (_, i): Program => {
    const copy = file.replace(".mjs", `-${i}.mjs`);
    copyFileSync(file, copy);
    return load(copy);
  });
  rmSync(dirname(file), { recursive: true });
  return programs;
}

export async function openPages(count: number): Promise<TestPages> {
  const clock = new Clock();
  const net = new Network(clock.page().after!);
  const steps: ((() => void) | null)[] = [];
  const pages = (await loadPrograms(count)).map(({ page, startGame, runStep }, i): TestPage => {
    Object.assign(page, clock.page());
    const leaving: (() => void)[] = [];
    page.listen = (event, run) => {
      if (event === "pagehide") leaving.push(() => run(new Event(event)));
    };
    const { G, game } = startGame();
    const client = net.client(i);
    G.Supa.client = client as BackendClient; // the rest of it is not asked here
    G.Coop.pickCarrier = () => client;
    G.Coop.relayInUse = () => true; // so that the state of the line counts
    steps.push(runStep);
    const vanish = () => {
      steps[i] = null;
      net.cut(i);
    };
    const wake = () => {
      steps[i] = runStep;
      net.mend(i);
    };
    const leavePage = () => {
      for (const run of leaving) run();
    };
    const breakLine = () => {
      G.Relay.setStatus("up");
      G.Relay.setStatus("down");
      net.cut(i);
    };
    const mendLine = () => {
      G.Relay.setStatus("up");
      net.mend(i);
    };
    return { G, game, vanish, wake, leavePage, breakLine, mendLine, coop: G.Coop, messages: heardBy(G.Coop) };
  });
  return {
    pages,
    net,
    pass(ms) {
      for (let left = ms; left > 0; left -= STEP) {
        clock.advance(STEP);
        for (const step of steps) step?.();
      }
    },
  };
}

function heardBy(coop: Coop): string[] {
  const messages: string[] = [];
  const { failToMessage } = coop;
  coop.failToMessage = (text, title) => {
    messages.push(text);
    failToMessage.call(coop, text, title);
  };
  return messages;
}

/** The first page hosts a room, and the others sit down in their order, all ready. */
export function gather({ pages, pass }: TestPages, code = "ABCDE"): void {
  pages.forEach(({ coop }, i) => {
    if (i === 0) coop.enterRoom(code, true);
    else coop.joinHeadless(code, { name: `Guest ${i}` });
    pass(100);
  });
}
