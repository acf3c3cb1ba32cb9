/** The four pedestals of the room, each with the creature that its player chose. */
import type { FormKey } from "../../../data/creature";
import { G } from "../../../namespace";
import type { PeerMeta } from "../messages";

/** In units of the stage. */
export const SEAT = { w: 120, h: 170 };
const FOOT = 166;
const SCALE = 3;
const LIMITS = { maxH: 108, maxW: 116 };

type Look = Pick<PeerMeta, "char" | "shiny" | "variant" | "skins">;

export function formOf({ char, shiny, variant, skins }: Look): FormKey {
  const { dex } = G.charById(char ?? "") ?? G.CHARACTERS[0];
  const form = variant ? `${dex}~${variant}` : shiny ? G.shinyDexOf(dex) : dex;
  return skins.length && G.Skins ? G.Skins.wear(form, skins) : form;
}

function paint(canvas: HTMLCanvasElement, sharpness: number): void {
  const ctx = canvas.getContext("2d");
  if (!ctx) return;
  canvas.width = SEAT.w * sharpness; // empties it
  canvas.height = SEAT.h * sharpness;
  ctx.scale(sharpness, sharpness);
  ctx.imageSmoothingEnabled = false;
  const { podY } = G.UI.altar(ctx, SEAT.w / 2, FOOT, SCALE);
  const { form } = canvas.dataset;
  if (!form) return;
  void G.Sprites.needIdle(form);
  G.UI.standOn(ctx, form, SEAT.w / 2, podY, G.game.frame, LIMITS);
}

export function paintSeats(overlay: HTMLElement): void {
  const sharpness = G.M.clamp(Math.round((G.view?.s ?? 1) * devicePixelRatio), 1, 4);
  for (const canvas of overlay.querySelectorAll<HTMLCanvasElement>(".co-seat canvas")) {
    try {
      paint(canvas, sharpness);
    } catch (error) {
      console.warn("[coop]", error); // a creature that cannot be drawn keeps nobody from playing
    }
  }
}
