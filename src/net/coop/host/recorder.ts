/**
 * The host's ear: sounds, effects and banners of a shared run are written down as they happen, and travel to the guests
 * with the next snapshot. Only outermost calls count: an explosion is one event, whatever it sets off.
 */
import { REPLAYED } from "../../../fx/replay";
import { extend, G, wrap } from "../../../namespace";
import type { Coop } from "../coop";
import type { CoopEvent } from "../messages";

/** What guests hear of the host's sounds. */
export const HEARD = [
  ...["shoot", "enemyShoot", "hit", "hurt", "die", "pickup", "coin", "item", "door", "doorClose", "latch", "chest"],
  ...["explode", "rock", "bossRoar", "cry", "bossDie", "evolve", "stairs", "active", "win", "catchBall", "bombPlace"],
  ...["chain", "step", "alarm"],
] as const;

export interface CoopRecorder {
  /** Recorded and not yet sent. */
  events: CoopEvent[];
  /** Of the whole run: snapshots get lost, so these are told again now and then. */
  facts: CoopEvent[];
  /** Sounds and dust of this batch: once is enough. */
  heard: Set<string>;
  /** How many recorded calls are under way, one within the other. */
  depth: number;
  recordersInstalled: boolean;

  /** Once a page, at its first run as a host: nobody who plays alone pays for it. */
  installRecorders(): void;
  recordEvent(kind: string, args: unknown[], once?: boolean): void;
  /** Facts of the run that make no sound of their own. */
  rec(kind: string, args?: unknown[]): void;
  /** What happens in `run` is for this page alone. */
  quiet<Result>(run: () => Result): Result;
  /** The batch for the next snapshot. */
  takeEvents(): CoopEvent[];
}

declare module "../coop" {
  interface Coop extends CoopRecorder {}
}

/** Of a snapshot's events; beyond the first number only what matters is taken. */
const MOST = { trifles: 180, all: 300 };

const TRIFLES = new Set(["dust", "muzzle", "hit", "burst", "wallHit"]);

/** The first to go when there is too much. */
export const isTrifle = ([, kind, method]: CoopEvent): boolean =>
  kind === "pt" || kind === "p" || (kind === "f" && TRIFLES.has(String(method)));

const FACTS = new Set(["ul", "inf", "ms"]);

/** What everybody's run needs to know, however late. */
export const isFact = ([, kind]: CoopEvent): boolean => FACTS.has(kind);

type Call = (...args: unknown[]) => unknown;

/** Writes the calls of a method down, unless a recorded one made them. */
function listenTo(coop: Coop, owner: object, method: string, write?: (args: unknown[]) => void): void {
  wrap(
    owner as Record<string, Call>, // every name given here is a method of its owner
    method,
    (former) =>
      function (this: unknown, ...args) {
        if (write && coop.recording && coop.depth === 0 && coop.mute === 0) write(args);
        coop.depth++;
        try {
          return former.apply(this, args);
        } finally {
          coop.depth--;
        }
      },
  );
}

function recordPush(coop: Coop, [, effect, force]: unknown[]): void {
  const name = G.FX.nameOf(effect as Parameters<typeof G.FX.nameOf>[0]); // what `push` takes
  if (name) coop.recordEvent("p", [name, coop.encodeArg(effect), force ? 1 : 0]);
}

export function setupCoopRecorder(): void {
  extend<Coop, CoopRecorder>(G.Coop, {
    events: [],
    facts: [],
    heard: new Set(),
    depth: 0,
    recordersInstalled: false,

    installRecorders() {
      if (this.recordersInstalled) return;
      this.recordersInstalled = true;
      const { Audio, FX, Game } = G;
      const encoded = (args: unknown[]) => args.map((arg) => this.encodeArg(arg));
      for (const method of HEARD)
        listenTo(this, Audio, method, (args) => this.recordEvent("a", [method, ...encoded(args)], true));
      for (const method of REPLAYED) {
        listenTo(this, FX, method, ([, ...args]) =>
          this.recordEvent("f", [method, ...encoded(args)], method === "dust"),
        );
      }
      listenTo(this, FX, "push", (args) => recordPush(this, args));
      listenTo(this, FX, "shotTrailEmit"); // every page sheds trails of its own
      listenTo(this, Game.prototype, "particles", (args) => this.recordEvent("pt", encoded(args)));
      listenTo(this, Game.prototype, "lightning", (args) => this.recordEvent("l", encoded(args)));
      listenTo(this, Game.prototype, "bannerShow", ([title, sub]) => this.recordEvent("b", [title, sub]));
    },

    recordEvent(kind, args, once = false) {
      if (!this.recording || this.depth > 0 || this.mute > 0) return;
      if (once) {
        const key = kind + JSON.stringify(args);
        if (this.heard.has(key)) return;
        this.heard.add(key);
      }
      const event: CoopEvent = [G.game?.frame ?? 0, kind, ...args];
      if (isFact(event)) this.facts.push(event);
      const most = isTrifle(event) ? MOST.trifles : MOST.all;
      if (this.events.length >= most) this.net.evDrop++;
      else this.events.push(event);
    },

    rec(kind, args = []) {
      this.recordEvent(kind, args);
    },

    quiet(run) {
      this.mute++;
      try {
        return run();
      } finally {
        this.mute--;
      }
    },

    takeEvents() {
      const { events } = this;
      this.events = [];
      this.heard.clear();
      return events;
    },
  });
}
