/**
 * A room's effects as a whole: their step, the order in which they are drawn, and how they step back when the screen is
 * crowded, so that the player and what threatens him stay in sight.
 */
import { recover, tidy } from "../core/lent-context";
import { extend, G, set } from "../namespace";
import { wordPlaces } from "./brush/places";
import type { Effect } from "./effect";
import type { FX, FxRoom } from "./fx";
import { Smoke, Spark, Sparkle } from "./moments/particles";

type Ctx = CanvasRenderingContext2D;

export interface FxLayer {
  /** The player's choice of how strong effects look, 0.1 to 1. */
  alphaK(): number;
  /** `alphaK`, and fainter still in a crowded frame: for everything that attacks leave in the air. */
  fade(): number;
  /**
   * Runs a painter with every opacity that it sets scaled by k: for those that set their own, as creatures do. Whoever
   * multiplies the opacity that he finds, as effects do, needs no more than `faded`.
   */
  withAlpha(ctx: Ctx, k: number, painter: () => void): void;
  /** Once a drawn frame, before the shots: how crowded it is. */
  clutter(room: { shots: readonly { owner: string; dead: boolean }[]; effects: readonly Effect[] }): void;
  /** One step of every effect. One that fails ends, and the others go on. */
  stepEffects(room: FxRoom): void;
  /** Those of one layer; the air holds most. */
  drawEffects(ctx: Ctx, room: FxRoom, layer?: EffectLayer): void;
}

export type EffectLayer = "floor" | "creature" | "air" | "writing";

declare module "./fx" {
  interface FX extends FxLayer {}
}

/** Shots and half of the effects count; up to this many leave the screen clear. */
const CLEAR = 18;
/** Above this many effects a crowded frame leaves out some of the crumbs. */
const MANY = 120;

const failed = new Set<unknown>();

/** Its whole kind may be broken: that is said once. */
function retire(effect: Effect, error: unknown): void {
  effect.dead = true;
  const kind = Object.getPrototypeOf(effect);
  if (!failed.has(kind)) console.error("Un efecto ha fallado y desaparece:", error);
  failed.add(kind);
}

const layerOf = ({ flat, fine }: Effect): EffectLayer => (flat ? "floor" : (fine ?? "air"));

const isCrumb = (effect: Effect): boolean =>
  effect instanceof Spark || effect instanceof Smoke || effect instanceof Sparkle;

/** The layer goes on from where it began; whatever lies around it is whole again in the next frame. */
function drawOne(ctx: Ctx, effect: Effect, alpha: number, began: DOMMatrix): void {
  try {
    effect.draw(ctx);
  } catch (error) {
    retire(effect, error);
    recover(ctx);
    ctx.setTransform(began);
    ctx.globalAlpha = alpha;
  }
}

/** With `hold`, what never fades waits for its turn at full strength. */
function drawAll(ctx: Ctx, effects: readonly Effect[], layer: EffectLayer, hold: boolean, began: DOMMatrix): void {
  const { lite, vis } = G.FX;
  const alpha = ctx.globalAlpha;
  const every = !lite || effects.length <= MANY ? 1 : vis < 0.6 ? 3 : 2;
  let crumbs = 0;
  for (const effect of effects) {
    if (effect.dead || (hold && effect.noFade) || layerOf(effect) !== layer) continue;
    if (every > 1 && isCrumb(effect) && crumbs++ % every) continue;
    drawOne(ctx, effect, alpha, began);
  }
}

const WEIGHTS = [2, 1, 0] as const;

/** What matters most asks for its place first, and of that the newest. */
function drawWriting(ctx: Ctx, effects: readonly Effect[], fade: number, began: DOMMatrix): void {
  const alpha = ctx.globalAlpha;
  wordPlaces.clear();
  for (const weight of WEIGHTS) {
    for (let i = effects.length - 1; i >= 0; i--) {
      const effect = effects[i];
      if (effect.dead || (effect.weight ?? 0) !== weight || layerOf(effect) !== "writing") continue;
      ctx.globalAlpha = effect.noFade ? alpha : alpha * fade;
      drawOne(ctx, effect, ctx.globalAlpha, began);
    }
  }
  ctx.globalAlpha = alpha;
}

/** A context whose opacity can be scaled. */
interface Veil {
  k: number;
}

interface Opacity {
  get(this: Ctx): number;
  set(this: Ctx, alpha: number): void;
}

/** They keep their accessors: taking them off again would slow every later call. */
const veils = new WeakMap<Ctx, Veil>();

/** A browser's contexts have an accessor, stand-ins of tests a plain value. */
function opacityOf(ctx: Ctx): Opacity {
  const own = Object.getOwnPropertyDescriptor(Object.getPrototypeOf(ctx), "globalAlpha");
  if (own?.get && own.set) return own as Opacity; // as the browser defines it
  let value = ctx.globalAlpha;
  return {
    get: () => value,
    set(alpha) {
      value = alpha;
    },
  };
}

function veilOf(ctx: Ctx): Veil {
  const known = veils.get(ctx);
  if (known) return known;
  const veil: Veil = { k: 1 };
  const { get, set } = opacityOf(ctx);
  Object.defineProperty(ctx, "globalAlpha", {
    configurable: true,
    get: () => get.call(ctx) / veil.k,
    set: (alpha: number) => set.call(ctx, Math.min(1, alpha) * veil.k),
  });
  veils.set(ctx, veil);
  return veil;
}

export function setupFxLayer(): void {
  extend<FX, FxLayer>(G.FX, {
    alphaK() {
      const chosen = Number(G.Settings.fxOpacity);
      return chosen > 0 && chosen < 0.999 ? Math.max(0.1, chosen) : 1;
    },

    fade() {
      const { vis } = G.FX;
      return G.FX.alphaK() * (vis < 1 ? Math.max(0.3, vis) : 1);
    },

    withAlpha(ctx, k, painter) {
      if (k >= 0.999) {
        painter();
        return;
      }
      const veil = veilOf(ctx);
      const before = ctx.globalAlpha;
      const outer = veil.k;
      veil.k *= k;
      ctx.globalAlpha = before;
      try {
        painter();
      } finally {
        veil.k = outer;
        ctx.globalAlpha = before;
      }
    },

    clutter({ shots, effects }) {
      const { FX } = G;
      const mode = G.Settings.atkFx || "auto";
      if (mode === "full") {
        set(FX, { vis: 1, lite: false, shotR: 99, beamW: 99 });
        return;
      }
      const low = mode === "low";
      let busy = 0.5 * effects.length;
      for (const shot of shots) if (shot.owner === "player" && !shot.dead) busy++;
      const clear = 1 - Math.max(0, busy - CLEAR) / 100;
      const vis = low ? G.M.clamp(clear, 0.3, 0.55) : G.M.clamp(clear, 0.4, 1);
      const share = (vis - 0.4) / 0.6;
      FX.vis = vis;
      FX.lite = low || vis < 0.85;
      FX.shotR = low ? 12 : Math.round(12 + 22 * share);
      FX.beamW = low ? 10 : Math.round(10 + 18 * share);
    },

    stepEffects({ effects = [] }) {
      for (const effect of effects) {
        try {
          effect.update();
        } catch (error) {
          retire(effect, error);
        }
      }
    },

    drawEffects(ctx, { effects = [] }, layer = "air") {
      if (!effects.some((effect) => layerOf(effect) === layer)) return;
      const fade = G.FX.fade();
      const faint = fade < 1;
      const alpha = ctx.globalAlpha;
      const began = ctx.getTransform();
      if (layer === "writing") drawWriting(ctx, effects, fade, began);
      else {
        G.FX.withAlpha(ctx, fade, () => drawAll(ctx, effects, layer, faint, began));
        for (const effect of faint ? effects : []) {
          if (effect.noFade && !effect.dead && layerOf(effect) === layer) drawOne(ctx, effect, alpha, began);
        }
      }
      ctx.globalAlpha = alpha;
      tidy(ctx);
    },
  });
}
