/** The gamepad on the page's own overlays: it walks the focus from control to control, and clicks, closes and scrolls. */
import { BUTTON } from "./buttons";
import { ARROW_TILT, type PadReading, wentDown } from "./reading";
import { fires } from "./repeat";

/** From the highest to the lowest. */
const OVERLAYS = [
  ...["sanc-ui", "sanc-warn", "report-ui", "redeem-ui", "maint-ui", "legal-ui", "iris-ui"],
  ...["friends-ui", "chat-ui", "clan-ui", "admin-ui", "shop-ui", "coop-ui", "account-ui"],
];
const CONTROLS = 'button, input, select, textarea, [tabindex]:not([tabindex="-1"])';
const FOCUS_WAIT = 140;
const SCROLL = { tilt: 0.4, speed: 14 };

/** A question comes before everything, also over play; the other overlays open outside play only. */
export function openOverlay(playing: boolean): HTMLElement | null {
  const question = document.getElementById("confirm-ui");
  if (question || playing) return question;
  for (const id of OVERLAYS) {
    const overlay = document.getElementById(id);
    if (overlay && !overlay.hidden && overlay.childElementCount) return overlay;
  }
  return null;
}

function moveFocus(overlay: HTMLElement, way: 1 | -1): void {
  const controls = [...overlay.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) => !control.matches(":disabled, [inert] *") && control.getClientRects().length,
  );
  if (!controls.length) return;
  const at = controls.indexOf(document.activeElement as HTMLElement); // -1 for what is none of them
  const next = at < 0 ? controls[0] : controls[(at + way + controls.length) % controls.length];
  next.focus();
  next.scrollIntoView({ block: "nearest" });
}

function focusIn(overlay: HTMLElement): HTMLElement | null {
  const focus = document.activeElement;
  return focus instanceof HTMLElement && overlay.contains(focus) ? focus : null;
}

function scrolls(element: Element): boolean {
  if (element.scrollHeight <= element.clientHeight + 4) return false;
  return /auto|scroll/.test(getComputedStyle(element).overflowY);
}

export function driveOverlay(pad: PadReading, overlay: HTMLElement): void {
  const { held, leftX, leftY, rightY } = pad;
  const back = held[BUTTON.padUp] || held[BUTTON.padLeft] || Math.min(leftX, leftY) < -ARROW_TILT;
  const on = held[BUTTON.padDown] || held[BUTTON.padRight] || Math.max(leftX, leftY) > ARROW_TILT;
  if (fires("prev", back, FOCUS_WAIT)) moveFocus(overlay, -1);
  if (fires("next", on, FOCUS_WAIT)) moveFocus(overlay, 1);

  if (wentDown(pad, BUTTON.down)) focusIn(overlay)?.click();
  if (wentDown(pad, BUTTON.right)) {
    const target = focusIn(overlay) ?? overlay;
    target.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true, cancelable: true }));
  }
  if (Math.abs(rightY) <= SCROLL.tilt) return;
  const list = [overlay, ...overlay.querySelectorAll("*")].find(scrolls);
  if (list) list.scrollTop += SCROLL.speed * rightY;
}
