/**
 * The whole program without a page, for tests, benchmarks and long runs by the auto-player: stepped by hand, and the
 * same every time when it gets a seed. It is set up once a process; later calls only start anew.
 */
import { page } from "./core/page";
import { hashStr, RNG } from "./core/random";
import { runStep } from "./core/step";
import type { Game } from "./game/game";
import { G, type Namespace } from "./namespace";
import { setup } from "./setup";
import { spriteGlobals } from "./sprites/manifest-data";

export interface StartOptions {
  /** Seeds the unseeded source too, so that every fault can be played again. */
  seed?: number | string;
  /** The page address's query; counts at the first start alone. */
  search?: string;
}

export interface StartedGame {
  G: Namespace;
  game: Game;
  step(steps?: number): void;
}

let ready = false;

function seedRandom(seed: number): void {
  const source = new RNG(seed ^ 0x9e3779b9);
  Math.random = () => source.next();
}

export function startGame({ seed, search = "?offline=1" }: StartOptions = {}): StartedGame {
  const number = typeof seed === "string" ? hashStr(seed) : seed;
  if (!ready) {
    page.search = search;
    Object.assign(page.globals, spriteGlobals());
    setup();
    ready = true;
  }
  if (number !== undefined) seedRandom(number); // after the set-up, whose draws later starts do not repeat
  G.Input.endFrame();
  G.Input.override = null;
  G.Bot.forget();
  const canvas = page.surface(G.C.W, G.C.H);
  Object.assign(canvas, { style: {} });
  G.Input.init(canvas);
  G.game = new G.Game(canvas);
  G.RunStore.data = null; // accounts keep saved runs, devices do not
  return {
    G,
    game: G.game,
    step(steps = 1) {
      for (let i = 0; i < steps; i++) runStep();
    },
  };
}
