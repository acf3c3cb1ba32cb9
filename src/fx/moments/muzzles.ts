/** What shows where a shot leaves its shooter, in the style of its element. */
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Effect } from "../effect";
import type { FX, FxRoom } from "../fx";
import type { BurstOptions } from "./bursts";

/**
 * `muzzle` works out the place and size of the shot's exit once, as a `Muzzle`, and the element's
 * entry in `MUZZLES` draws from that. Words without an entry get a pale flash and three streaks.
 */
export interface FxMuzzles {
  /** `dx`, `dy` is the shot's direction. A player given plays his shooting too. */
  muzzle(
    room: FxRoom,
    x: number,
    y: number,
    dx: number,
    dy: number,
    color: string,
    elem?: string | null,
    player?: { shootFx(): void } | null,
    scale?: number,
  ): void;
}

declare module "../fx" {
  interface FX extends FxMuzzles {}
}

/**
 * Shared by all helpers below. `x`, `y` already lie `REACH` ahead of the shooter, so styles must
 * not add that distance again.
 */
interface Muzzle {
  room: FxRoom;
  /** Where the shot appears. */
  x: number;
  y: number;
  /**
   * Used as factors for reach and drift, so a longer vector pushes the muzzle further out.
   */
  dx: number;
  dy: number;
  /** Its size, by the shooter and the weight of the element. */
  f: number;
  /** Where crumbs come to rest. */
  floor: number;
}

/**
 * The keys must match what `elemWeight` returns, or `f` becomes NaN.
 */
const SIZES = { heavy: 1.5, normal: 1, fast: 0.85 };
/**
 * Grows with the muzzle too: at `f` = 1.5 the flash stands 15 units ahead.
 */
const REACH = 10;

/** A size in `opts` grows with the muzzle, a speed doesn't. */
function sparks(at: Muzzle, n: number, colors: string | string[], opts: BurstOptions): void {
  const { room, x, y, dx, dy, f } = at;
  // Only the default speed carries `f`. At `f` = 1.5 bare sparks get size 2.4 and speed 5.25,
  // while `CRUMBS.leaves` get size 3 but keep speed 2.5.
  const { size = 1.6, speed = 3.5 * f } = opts;
  const usual: BurstOptions = { dir: Math.atan2(dy, dx), spread: 0.5, life: 9, shape: "streak" };
  // The order matters: `opts` overrides the usual look, and the computed size and speed come last,
  // or the unscaled size from `opts` would win.
  G.FX.burst(room, x, y, n, colors, { ...usual, ...opts, size: size * f, speed });
}

function show({ room }: Muzzle, effect: Effect): void {
  G.FX.push(room, effect);
}

function flash(at: Muzzle, r: number, life: number, color: string, opts?: { alpha?: number; core?: string }): void {
  show(at, new G.FX.Flash(at.x, at.y, r * at.f, life, color, opts));
}

function ring(at: Muzzle, r0: number, r1: number, life: number, color: string, alpha?: number): void {
  // Only the final radius grows with the muzzle. An undefined `alpha` is fine, as `Ring` then
  // takes its own default.
  show(at, new G.FX.Ring(at.x, at.y, r0, r1 * at.f, life, color, 2, { alpha }));
}

/** What flies out in the style of some elements. */
const CRUMBS = {
  flames: { shape: "circle", spread: 0.7, speed: 2.5, life: 12, drag: 0.9, grav: -0.05, size: 2.4 },
  leaves: { shape: "leaf", spread: 0.8, speed: 2.5, life: 16, spin: 0.25, drag: 0.94, grav: 0.03, size: 2 },
  bubbles: { shape: "ring", shrink: false, spread: 0.8, speed: 1.8, life: 14, drag: 0.95, size: 2 },
} satisfies Record<string, BurstOptions>;

function rubble(at: Muzzle, colors: string[], dust: string): void {
  const { x, y, dx, dy, f, floor } = at;
  // Smoke takes its radii as they are, so `f` is applied here; `sparks` below does it for its own
  // size.
  show(at, new G.FX.Smoke(x, y + 4, 0.8 * dx, 0.8 * dy - 0.3, 6 * f, 16 * f, 18, dust, 0.4));
  sparks(at, 4, colors, { shape: "square", spread: 0.8, speed: 3, life: 16, grav: 0.2, spin: 0.2, size: 1.8, floor });
}

/**
 * The entries pass unscaled sizes to `flash`, `ring` and `sparks`, which multiply by `f`.
 * Multiplying here as well would count the scale twice.
 */
const MUZZLES: Partial<Record<ElementKey, (at: Muzzle) => void>> = {
  electric(at) {
    flash(at, 11, 4, "#fff6b0");
    sparks(at, 3, ["#fff", "#ffe44d"], { spread: 1.2, speed: 5, life: 6 });
  },
  fire(at) {
    flash(at, 14, 6, "#ffb040", { core: "#fff4c0" });
    sparks(at, 4, ["#ff5a1a", "#ffb040"], CRUMBS.flames);
  },
  water(at) {
    flash(at, 10, 5, "#c8e8ff");
    sparks(at, 4, ["#4fb3ff", "#c8e8ff"], { shape: "circle", spread: 0.9, speed: 3, life: 14, grav: 0.12, size: 1.8 });
  },
  grass(at) {
    sparks(at, 3, ["#6fdc5a", "#9aff80"], CRUMBS.leaves);
  },
  ice(at) {
    flash(at, 12, 6, "#e8fcff");
    sparks(at, 3, ["#fff", "#9ae8f0"], { shape: "star", spread: 0.9, speed: 2, life: 12, spin: 0.2, size: 1.8 });
  },
  rock: (at) => rubble(at, ["#b89a6a", "#5a4a32"], "#b0a088"),
  ground: (at) => rubble(at, ["#d9b06a", "#8a6a34"], "#d9b06a"),
  ghost(at) {
    const { x, y, dx, dy, f } = at;
    show(at, new G.FX.Smoke(x, y, 0.5 * dx, 0.5 * dy, 5 * f, 14 * f, 16, "#6a50c0", 0.4));
  },
  poison(at) {
    sparks(at, 3, ["#d8a8ff", "#b45cf0"], CRUMBS.bubbles);
  },
  psychic(at) {
    ring(at, 3, 16, 10, "#ffd2f3");
    flash(at, 10, 5, "#f27bd0");
  },
  dark(at) {
    const { x, y, dx, dy, f } = at;
    // Smoke goes first and the flash is pushed after it, with less than the default opacity.
    show(at, new G.FX.Smoke(x, y, 0.6 * dx, 0.6 * dy - 0.2, 5 * f, 15 * f, 16, "#1a0c28", 0.5));
    flash(at, 10, 4, "#a060d0", { alpha: 0.6 });
  },
  dragon(at) {
    flash(at, 16, 7, "#b090ff", { core: "#ff60d0" });
    sparks(at, 4, ["#ff60d0", "#b090ff"], { shape: "circle", spread: 0.6, speed: 3, life: 14, drag: 0.9, size: 2.2 });
  },
  fighting(at) {
    sparks(at, 3, ["#fff", "#ffc8b0"], { spread: 0.35, speed: 6, life: 7, size: 2 });
    ring(at, 2, 12, 7, "#ffc8b0");
  },
  flying(at) {
    ring(at, 4, 18, 9, "#ffffff", 0.6);
    sparks(at, 2, "#ffffff", { shape: "leaf", spread: 1, speed: 2, life: 14, spin: 0.3, size: 1.8 });
  },
  bug(at) {
    sparks(at, 4, ["#eeffb0", "#b8d24a"], { shape: "circle", spread: 1, speed: 2.5, life: 8, size: 1.2 });
  },
};

export function setupFxMuzzles(): void {
  extend<FX, FxMuzzles>(G.FX, {
    muzzle(room, x, y, dx, dy, color, elem, player, scale = 1) {
      // Runs whatever the element, before any style can return early.
      player?.shootFx();
      // A heavy element at `scale` 2 gives 3, a fast one 1.7.
      const f = scale * SIZES[G.FX.elemWeight(elem)];
      // The floor is measured from the shooter's own `y`, not the shifted one, so aiming up or
      // down doesn't move the ground.
      const at: Muzzle = { room, x: x + REACH * dx * f, y: y + REACH * dy * f, dx, dy, f, floor: y + 14 };
      const style = MUZZLES[elem as ElementKey]; // other pages may send any word
      if (style) {
        style(at);
        return;
      }
      const pale = G.FX.light(color, 0.4);
      flash(at, 12, 5, pale);
      // Empty options mean the usual look: short streaks along the shot, with size and speed
      // scaled by `f`.
      sparks(at, 3, pale, {});
    },
  });
}
