/**
 * Taps that just miss: on a phone the stage, and with it an overlay's page, is drawn at two thirds of its size, so its
 * buttons are lower than a fingertip. A tap on nothing means the nearest control, as it does on the canvas.
 */
import { controlsIn } from "../../core/browser/focus";
import { G } from "../../namespace";

/** Window pixels, as on the canvas. */
const MISS = 16;

/** How far the tap lies outside the control; endless when something else lies there, as beyond a list's edge. */
function distance(control: HTMLElement, x: number, y: number): number {
  const { left, right, top, bottom } = control.getBoundingClientRect();
  const nearestX = G.M.clamp(x, left + 2, right - 2);
  const nearestY = G.M.clamp(y, top + 2, bottom - 2);
  const far = Math.hypot(nearestX - x, nearestY - y);
  if (far > MISS) return Number.POSITIVE_INFINITY;
  return control.contains(document.elementFromPoint(nearestX, nearestY)) ? far : Number.POSITIVE_INFINITY;
}

export function catchMissedTaps(overlay: HTMLElement): void {
  overlay.addEventListener(
    "click",
    (event) => {
      const { target, clientX, clientY, isTrusted, detail } = event;
      if (!G.Mobile.is || !isTrusted || detail === 0) return; // 0: pressed by a key
      if ((target as Element).closest("button, input, select, textarea, a, label, summary, [data-act], [tabindex]"))
        return;
      let nearest: HTMLElement | null = null;
      let least = Number.POSITIVE_INFINITY;
      for (const control of controlsIn(overlay)) {
        const far = distance(control, clientX, clientY);
        if (far >= least) continue;
        nearest = control;
        least = far;
      }
      if (!nearest) return;
      event.stopPropagation();
      if (nearest.matches("input:not([type=checkbox], [type=radio]), select, textarea")) nearest.focus();
      else nearest.click();
    },
    { capture: true },
  );
}
