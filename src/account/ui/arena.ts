/** The small stages of the account's screens, on which a creature stands and breathes. */
import { page } from "../../core/page";
import type { FormKey } from "../../data/creature";
import type { StandOptions } from "../../hud/kit/standing";
import { G } from "../../namespace";

export interface Arena {
  x: number;
  /** The altar's bottom edge, and its scale. */
  y: number;
  scale: number;
  limits: StandOptions;
}

export const SIGN_IN_ARENA: Arena = {
  x: 140,
  y: 186,
  scale: 4,
  limits: { maxH: 124, maxW: 220, maxS: 5, lift: 14 },
};
export const PAGE_ARENA: Arena = {
  x: 134,
  y: 146,
  scale: 3,
  limits: { maxH: 104, maxW: 200, maxS: 4, lift: 12 },
};

const EVERY = 70;
const STEP = 1000 / 60;
/** Canvas pixels in a unit. */
const SHARPNESS = 2;

function draw(canvas: HTMLCanvasElement, { x, y, scale, limits }: Arena, form: FormKey): void {
  const ctx = canvas.getContext("2d");
  if (!ctx) return;
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.clearRect(0, 0, canvas.width, canvas.height);
  ctx.scale(SHARPNESS, SHARPNESS);
  ctx.imageSmoothingEnabled = false;
  const { podY } = G.UI.altar(ctx, x, y, scale);
  G.UI.standOn(ctx, form, x, podY, Math.floor(page.now() / STEP), limits);
}

/** Plays on the canvas, with the creature of its `data-form` or `data-sp`, until it leaves the document. */
export function playArena(canvas: HTMLCanvasElement, arena: Arena): void {
  const step = () => {
    if (!canvas.isConnected) {
      page.stop(timer);
      return;
    }
    const form = canvas.dataset.form ?? canvas.dataset.sp ?? "";
    void G.Sprites.needIdle(form);
    draw(canvas, arena, form);
  };
  const timer = page.every(EVERY, step);
  step();
}
