/** The gamepad on the page's own overlays: it walks the focus from control to control, and clicks, closes and scrolls. */
import { G } from "../../namespace";
import { cardControls, cardInUse, turnToCard } from "../browser/cards";
import { controlsIn } from "../browser/focus";
import { highest } from "../browser/layers";
import { BUTTON } from "./buttons";
import { ARROW_TILT, type PadReading, wentDown } from "./reading";
import { fires } from "./repeat";

const OVERLAYS = [
  ...["sanc-ui", "report-ui", "redeem-ui", "maint-ui", "legal-ui", "iris-ui"],
  ...["friends-ui", "chat-ui", "clan-ui", "admin-ui", "shop-ui", "coop-ui", "account-ui"],
]
  .map((id) => `#${id}`)
  .join();
const TO_CARD = BUTTON.up;
const FOCUS_WAIT = 140;
const SCROLL = { tilt: 0.4, speed: 14 };

/** Names the button on the card to which it leads. In play it leads nowhere. */
export function labelCard(): void {
  const leads = G.Input.usingPad() && G.game?.state !== "play";
  const name = leads ? G.Input.padName(TO_CARD) : "";
  const labelled = document.querySelector<HTMLElement>("[data-pad]");
  const [first] = name ? cardControls() : [];
  if (labelled && labelled !== first) delete labelled.dataset.pad;
  if (first) first.dataset.pad = name;
}

/** Pressed again it says yes. */
export function driveCard(pad: PadReading): void {
  if (!wentDown(pad, TO_CARD)) return;
  const card = cardInUse();
  const [yes] = card ? controlsIn(card) : [];
  if (yes && yes === document.activeElement) yes.click();
  else turnToCard();
}

/** A question comes before everything, also over play; the other overlays open outside play only. */
export function openOverlay(playing: boolean): HTMLElement | null {
  const question = document.getElementById("confirm-ui");
  if (question || playing) return question;
  const card = cardInUse();
  if (card) return card;
  const overlays = [...document.querySelectorAll<HTMLElement>(OVERLAYS)];
  return highest(overlays.filter(({ hidden, childElementCount }) => !hidden && childElementCount > 0)) ?? null;
}

function moveFocus(overlay: HTMLElement, way: 1 | -1): void {
  const controls = controlsIn(overlay);
  if (!controls.length) return;
  const at = controls.indexOf(document.activeElement as HTMLElement); // -1 for what is none of them
  const next = at < 0 ? controls[0] : controls[(at + way + controls.length) % controls.length];
  next.focus();
  next.scrollIntoView({ block: "nearest" });
}

function focusIn(element: HTMLElement): HTMLElement | null {
  const focus = document.activeElement;
  return focus instanceof HTMLElement && element.contains(focus) ? focus : null;
}

function scrolls(element: Element): boolean {
  if (element.scrollHeight <= element.clientHeight + 4) return false;
  return /auto|scroll/.test(getComputedStyle(element).overflowY);
}

/** Takes the focus along: nobody presses what they cannot see, and the next step goes on from here. */
function scroll(list: HTMLElement, way: number): void {
  list.scrollTop += way;
  const focus = focusIn(list);
  const frame = list.getBoundingClientRect();
  const isSeen = (control: HTMLElement): boolean => {
    const { top, bottom } = control.getBoundingClientRect();
    return top >= frame.top && bottom <= frame.bottom;
  };
  if (!focus || isSeen(focus)) return;
  const seen = controlsIn(list).filter(isSeen);
  seen.at(way > 0 ? 0 : -1)?.focus({ preventScroll: true });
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
  const list = [overlay, ...overlay.querySelectorAll<HTMLElement>("*")].find(scrolls);
  if (list) scroll(list, SCROLL.speed * rightY);
}
