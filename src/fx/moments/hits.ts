/** The burst where a shot strikes: every element answers in its own way. */
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import { anyAngle } from "../brush/random";
import type { FX, FxRoom } from "../fx";
import type { BurstOptions } from "./bursts";
import type { RingOptions } from "./particles";

/** What a hit reads of the shot. */
export interface HitShot {
  /**
   * Only the direction of `vx`, `vy` counts, not the speed. If both are 0 or missing, the hit has
   * no direction.
   */
  vx?: number;
  vy?: number;
  r?: number;
  crit?: boolean;
  /**
   * Picks the answer in `HITS` and is handed on to `FX.ground`, so a word without an entry still
   * reaches the ground effect.
   */
  elem?: string | null;
  /** The stroke of a weapon, which may be as wide as the room. */
  fake?: boolean;
}

/** A quake must not blind anybody. */
const WIDEST_STROKE = 14;

/**
 * `hit` boils the shot down to a `Hit`, lets the element's entry in `HITS` answer or falls back to
 * plain streaks, and frames that with a flash before and a ground mark after.
 */
export interface FxHits {
  hit(room: FxRoom, x: number, y: number, color: string, shot?: HitShot | null): void;
}

declare module "../fx" {
  interface FX extends FxHits {}
}

/**
 * Made once per strike and read by the helpers below. An answer that needs another place passes a
 * copy with a new `y`, so later calls still see the true point.
 */
interface Hit {
  room: FxRoom;
  x: number;
  y: number;
  /** How many sparks fly. */
  n: number;
  /** The shot's radius. */
  d: number;
  /** Back to where the shot came from. */
  dir: number | undefined;
}

/** Sparks back towards the shooter. */
function spray({ room, x, y, dir }: Hit, n: number, colors: string | string[], opts: BurstOptions): void {
  // `dir` comes last and so wins over one in `opts`. It is undefined for a shot without direction.
  G.FX.burst(room, x, y, n, colors, { ...opts, dir });
}

/**
 * Unlike `spray`, this passes no direction of its own, so these sparks aren't tied to the
 * shooter's side.
 */
function scatter({ room, x, y }: Hit, n: number, colors: string | string[], opts: BurstOptions): void {
  G.FX.burst(room, x, y, n, colors, opts);
}

/**
 * Radii are taken as given; callers add `hit.d` themselves where a bigger shot should make a wider
 * ring.
 */
function ring(hit: Hit, r0: number, r1: number, life: number, color: string, width: number, opts?: RingOptions): void {
  G.FX.push(hit.room, new G.FX.Ring(hit.x, hit.y, r0, r1, life, color, width, opts));
}

function puff(
  hit: Hit,
  vx: number,
  vy: number,
  r0: number,
  r1: number,
  life: number,
  color: string,
  alpha = 0.4,
): void {
  G.FX.push(hit.room, new G.FX.Smoke(hit.x, hit.y, vx, vy, r0, r1, life, color, alpha));
}

/** Three puffs that drift apart. */
function wisps(hit: Hit, speed: number, rise: number, r1: number, colors: string[], alpha: number): void {
  // One puff per entry, so a colour listed twice gives two puffs. `rise` is subtracted because y
  // grows downwards.
  for (const color of colors) {
    const angle = anyAngle();
    puff(hit, speed * Math.cos(angle), speed * Math.sin(angle) - rise, 5, r1, 18, color, alpha);
  }
}

/** What flies off in the style of some elements. */
const CRUMBS = {
  stones: { spread: 1.3, speed: 4, size: 2.4, life: 22, shape: "square", spin: 0.25, grav: 0.22, drag: 0.96 },
  leaves: { spread: 1.4, speed: 3, size: 2.2, life: 24, shape: "leaf", spin: 0.25, grav: 0.05, drag: 0.95 },
  splinters: { spread: 1.5, speed: 4, size: 2.2, life: 20, shape: "square", spin: 0.3, grav: 0.15, drag: 0.95 },
  bubbles: { spread: 1.4, speed: 2.5, size: 2.4, life: 20, shape: "ring", shrink: false, drag: 0.95, grav: -0.03 },
  feathers: { spread: 1.5, speed: 2.5, size: 2, life: 20, shape: "leaf", spin: 0.3, drag: 0.95, grav: 0.03 },
} satisfies Record<string, BurstOptions>;

function rubble(hit: Hit, stone: string, shadow: string, dust: string): void {
  // The floor depends on where the shot struck, so it can't stand in the shared `CRUMBS` and is
  // added here.
  spray(hit, hit.n, [stone, shadow], { ...CRUMBS.stones, floor: hit.y + 12 });
  puff(hit, 0, -0.3, 8, 20, 20, dust);
}

/**
 * An element without an entry is no error: `hit` then sprays streaks in the shot's own colour.
 */
const HITS: Partial<Record<ElementKey, (hit: Hit) => void>> = {
  electric(hit) {
    const { room, x, y, n } = hit;
    spray(hit, n, ["#fff", "#ffe44d"], { spread: 1.6, speed: 5, size: 1.8, life: 10, shape: "streak", drag: 0.8 });
    for (let i = 0; i < 2; i++) {
      const angle = anyAngle();
      // Each bolt starts at the strike and ends 26 units away. `Lightning` scales its jitter by
      // length, so these short ones stay fairly straight.
      G.FX.push(room, new G.FX.Lightning(x, y, x + 26 * Math.cos(angle), y + 26 * Math.sin(angle)));
    }
  },

  fire(hit) {
    const { n, y } = hit;
    const flames = ["#ff5a1a", "#ffb040", "#fff4c0"];
    spray(hit, n, flames, { spread: 1.3, speed: 3.5, size: 2.4, life: 18, grav: -0.08, drag: 0.92 });
    // The smoke starts 4 units above the strike and drifts up, over the flames rather than through
    // them.
    puff({ ...hit, y: y - 4 }, 0, -0.6, 6, 16, 18, "#4a3038");
  },

  water(hit) {
    const { n, y, d } = hit;
    const drops = ["#4fb3ff", "#c8e8ff", "#fff"];
    spray(hit, n + 2, drops, { spread: 1.2, speed: 4, size: 2, life: 20, grav: 0.18, drag: 0.96, floor: y + 10 });
    // Squashed to half its height and set 4 units lower, the ring lies on the ground like a
    // ripple. A shot of radius 6 widens it to 24.
    ring({ ...hit, y: y + 4 }, 3, 18 + d, 10, "#c8e8ff", 2, { squash: 0.5 });
  },

  grass(hit) {
    spray(hit, hit.n, ["#6fdc5a", "#9aff80", "#3f9a30"], CRUMBS.leaves);
  },

  ice(hit) {
    const { room, x, y, n } = hit;
    spray(hit, n, ["#e8fcff", "#9ae8f0", "#fff"], CRUMBS.splinters);
    G.FX.push(room, new G.FX.Sparkle(x, y, 8, 10, "#fff"));
  },

  rock: (hit) => rubble(hit, "#b89a6a", "#5a4a32", "#b0a088"),
  ground: (hit) => rubble(hit, "#d9b06a", "#8a6a34", "#d9b06a"),
  ghost: (hit) => wisps(hit, 1.2, 0.4, 14, ["#c8b8ff", "#6a50c0", "#6a50c0"], 0.4),

  poison(hit) {
    spray(hit, hit.n, ["#d8a8ff", "#b45cf0"], CRUMBS.bubbles);
    scatter(hit, 3, "#8a2ad0", { speed: 3, size: 2, life: 18, grav: 0.15, floor: hit.y + 10 });
  },

  psychic(hit) {
    ring(hit, 4, 26 + hit.d, 12, "#ffd2f3", 2);
    scatter(hit, hit.n, ["#f27bd0", "#fff"], { speed: 2.5, size: 2.2, life: 16, shape: "star", spin: 0.2 });
  },

  dark(hit) {
    ring(hit, 4, 22 + hit.d, 10, "#a060d0", 2);
    // The same colour three times, because `wisps` makes one puff per entry.
    wisps(hit, 1.4, 0.3, 15, ["#1a0c28", "#1a0c28", "#1a0c28"], 0.55);
  },

  dragon(hit) {
    const scales = ["#ff60d0", "#b090ff", "#fff"];
    spray(hit, hit.n, scales, { spread: 1.3, speed: 4, size: 2.2, life: 18, drag: 0.92, grav: -0.04 });
    ring(hit, 4, 24 + hit.d, 10, "#b090ff", 2);
  },

  fighting(hit) {
    const { room, x, y, n, d } = hit;
    const sweat = ["#fff", "#ffc8b0", "#d8613c"];
    // Two sparks more than usual in a narrower, faster fan: 7 for a plain hit, 12 for a critical
    // one.
    spray(hit, n + 2, sweat, { spread: 0.9, speed: 6, size: 2.2, life: 12, shape: "streak" });
    ring(hit, 4, 22 + d, 8, "#fff", 3);
    G.FX.push(room, new G.FX.Sparkle(x, y, 9 + 0.5 * d, 8, "#ffe0c0"));
  },

  flying(hit) {
    ring(hit, 4, 26 + hit.d, 10, "#ffffff", 2, { alpha: 0.7 });
    spray(hit, hit.n, "#ffffff", CRUMBS.feathers);
  },

  bug(hit) {
    spray(hit, hit.n + 1, ["#eeffb0", "#b8d24a"], { spread: 1.6, speed: 3, size: 1.5, life: 12, drag: 0.9 });
    scatter(hit, 4, ["#3a4a1e", "#ffe45a"], { speed: 1.6, size: 1.3, life: 26 });
    scatter(hit, 3, "#f4ffd0", { speed: 2.4, size: 2, life: 9, drag: 0.85, shape: "streak" });
  },
};

export function setupFxHits(): void {
  extend<FX, FxHits>(G.FX, {
    hit(room, x, y, color, shot) {
      const { FX } = G;
      // Without a shot the defaults give a plain hit: no direction, no added radius, five sparks.
      const { vx = 0, vy = 0, r = 0, crit = false, elem, fake } = shot ?? {};
      // A stroke with `r` = 200 counts as 14, so its flash gets radius 28 instead of 214. Real
      // shots keep their radius.
      const d = fake ? Math.min(WIDEST_STROKE, r) : r;
      const n = crit ? 10 : 5;
      // A shot flying right (`vx` = 5, `vy` = 0) gives the angle π, so sparks fly left, back to
      // the shooter. Without the test a resting shot would do the same, since `Math.atan2(0, 0)`
      // is 0.
      const dir = vx || vy ? Math.atan2(vy, vx) + Math.PI : undefined;
      const pale = FX.light(color, 0.5);
      const hit: Hit = { room, x, y, n, d, dir };
      FX.push(room, new FX.Flash(x, y, 14 + d, 7, pale, { core: "#fff" }));
      const answer = HITS[elem as ElementKey]; // other pages may send any word
      if (answer) answer(hit);
      else spray(hit, n, [color, pale], { spread: 1.1, speed: 4.5, size: 2.5, life: 18, shape: "streak" });
      // Comes on top of the element's answer, in a fixed size that doesn't depend on `d`.
      if (crit) ring(hit, 4, 34, 12, "#fff", 3);
      // `||` rather than `??`, so an empty word also counts as "normal".
      FX.ground(room, elem || "normal", x, y + 8, { size: crit ? 1.3 : 1 });
    },
  });
}
