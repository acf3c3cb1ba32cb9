/** A page with a sound card of paper: it keeps a list of what was started, its clock stands still until it is moved. */
import { G } from "../../namespace";
import { setupAssetHosts } from "../packs/asset-hosts";
import { setupPacks } from "../packs/packs";
import { page } from "../page";
import { setupSettings } from "../settings";
import { setupSwitches } from "../switches";
import { setupAmbience } from "./ambience";
import { setupAudio } from "./audio";
import { setupCries } from "./cries";
import { setupCues } from "./cues";
import { setupMusic } from "./music";

interface PaperParam {
  value: number;
}

/**
 * Times are ignored: a value takes effect when it is set, even one scheduled for later, and ramps
 * change nothing. After two scheduled targets the second is read at once. The methods are added to
 * `own` itself, as a copy would not show what `set` writes.
 */
function param(value: number): PaperParam {
  const own = { value };
  const set = (next: number) => {
    own.value = next;
  };
  return Object.assign(own, {
    setValueAtTime: set,
    setTargetAtTime: set,
    exponentialRampToValueAtTime() {},
    cancelScheduledValues() {},
  });
}

/** A file that was played, by the address it came from, or a tone by its frequency. */
export interface Started {
  what: string | number;
  rate: number;
  stopped?: boolean;
}

export interface PaperPage {
  started: Started[];
  /** What was fetched. */
  asked: string[];
  /** The status for an address; 200 unless given. */
  answers: Map<RegExp, number>;
  elements: PaperElement[];
  /** Moves the clock, runs what was due, and lets answers arrive. */
  pass(ms: number): Promise<void>;
}

export class PaperElement {
  src = "";
  currentTime = 0;
  duration = 60;
  volume = 1;
  loop = false;
  paused = true;
  /** New elements refuse until an input has loaded them. */
  static shy = false;
  /** The browser allows no sound yet. */
  refuses = PaperElement.shy;
  private readonly listeners: (() => void)[] = [];

  canPlayType = () => "probably";
  getAttribute = () => this.src;
  /**
   * The event's name is dropped, so `break` runs every listener, not just those for errors.
   */
  addEventListener(_: string, run: () => void): void {
    this.listeners.push(run);
  }
  /**
   * `paused` changes before the promise settles, so a test can read it right after the call. The
   * error's name matters: the music locks itself on NotAllowedError alone.
   */
  play(): Promise<void> {
    this.paused = this.refuses;
    return this.refuses ? Promise.reject(new DOMException("", "NotAllowedError")) : Promise.resolve();
  }
  pause(): void {
    this.paused = true;
  }
  load(): void {
    this.refuses = false;
  }
  break(): void {
    for (const run of this.listeners) run();
  }
}

function paperContext(started: Started[]): new () => object {
  // `connect` hands back its target, as the real one does, so that calls can be chained.
  const node = (own: object = {}) => ({ connect: (to: object) => to, disconnect() {}, ...own });
  return class {
    state = "running";
    sampleRate = 1000;
    destination = node();
    get currentTime() {
      return page.now() / 1000;
    }
    createBuffer = (_: number, length: number) => ({ getChannelData: () => new Float32Array(length), duration: 3 });
    createGain = () => node({ gain: param(1) });
    createDelay = () => node({ delayTime: param(0) });
    createBiquadFilter = () => node({ frequency: param(350), Q: param(1) });
    createMediaElementSource = () => node();
    createDynamicsCompressor = () =>
      node({ threshold: param(0), ratio: param(0), knee: param(0), attack: param(0), release: param(0) });
    createOscillator = () => source({ frequency: param(440), detune: param(0) });
    createBufferSource = () => source({ playbackRate: param(1), buffer: null as { from?: string } | null });
    /**
     * The "sound" is the text of the answer, which `fetch` below fills with the address. It is
     * padded with spaces, so look for a part of it rather than the whole.
     */
    decodeAudioData = async (bytes: ArrayBuffer) => ({ from: new TextDecoder().decode(bytes), duration: 1 });
  };

  function source<Own extends { frequency?: PaperParam; playbackRate?: PaperParam; buffer?: { from?: string } | null }>(
    own: Own,
  ) {
    const entry: Started = { what: "noise", rate: 1 };
    return Object.assign(own, node(), {
      start() {
        // Read at the start, not when the source is made, because frequency and buffer are set in
        // between. A buffer that was not decoded has no `from` and counts as noise.
        entry.what = own.frequency?.value ?? own.buffer?.from ?? "noise";
        entry.rate = own.playbackRate?.value ?? 1;
        started.push(entry);
      },
      stop() {
        entry.stopped = true;
      },
    });
  }
}

/** Milliseconds until an answer comes. */
const ANSWER = 20;

/** Sets the sound up on a fresh page of paper. Whoever needs a second one resets the modules first. */
export function openPaperPage(): PaperPage {
  const timers: { at: number; run: () => void }[] = [];
  const paper: PaperPage = { started: [], asked: [], answers: new Map(), elements: [], pass };
  let now = 10_000;

  async function pass(ms: number): Promise<void> {
    const end = now + ms;
    const settle = async () => {
      // Lets chains of promises run as far as they can before time moves on; one longer than 100
      // turns would lag behind the clock.
      for (let i = 0; i < 100; i++) await Promise.resolve();
    };
    await settle();
    for (;;) {
      timers.sort((a, b) => a.at - b.at);
      if (!timers.length || timers[0].at > end) break;
      const { at, run } = timers.shift() ?? { at: now, run() {} };
      // The clock stands at the timer's own time while it runs, so what it adds counts from there.
      // In one pass of 1000 ms, a timer at 400 can fetch and have its answer at 420. The list is
      // sorted anew each round for such additions.
      now = Math.max(now, at);
      run();
      await settle();
    }
    now = end;
  }

  // The shared object is changed in place, since other modules hold it already. This and the
  // globals must come before the setups: setupMusic reads `live` and asks an audio element about
  // Ogg.
  Object.assign(page, {
    live: true,
    now: () => now,
    time: () => now,
    online: () => true,
    after: (ms: number, run: () => void) => timers.push({ at: now + ms, run }),
  });
  Object.assign(globalThis, {
    AudioContext: paperContext(paper.started),
    location: { protocol: "https:" },
    document: {
      createElement() {
        // Elements made just to ask what the browser can play are listed too, so `elements` holds
        // more than the players' own.
        const element = new PaperElement();
        paper.elements.push(element);
        return element;
      },
    },
    fetch: async (address: string) => {
      paper.asked.push(address);
      await new Promise<void>((arrive) => timers.push({ at: now + ANSWER, run: arrive }));
      // The first pattern that fits wins. A status of 0 passes the `??` and stands for a lost
      // connection; other statuses but 200 still bring a body.
      const status = [...paper.answers].find(([pattern]) => pattern.test(address))?.[1] ?? 200;
      if (!status) throw new TypeError("no network");
      const body = new TextEncoder().encode(address.padEnd(2000)).buffer;
      return { ok: status === 200, status, arrayBuffer: async () => body };
    },
  });
  setupSwitches();
  setupSettings();
  setupAssetHosts();
  setupPacks();
  setupAudio();
  setupCues();
  setupCries();
  setupMusic();
  setupAmbience();
  // The music's level is multiplied by this, so 1 lets tests compare it with a track's own `vol`.
  G.Settings.music = 1;
  return paper;
}
