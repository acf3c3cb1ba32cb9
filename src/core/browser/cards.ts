/**
 * Cards over the page that stop nobody: a notice, a warning, an invitation. The game keeps its keys until the player turns
 * to the card that is up, with Tab or the gamepad's button for it. Escape gives the focus back.
 */
import { controlsIn, keepKeys } from "./focus";
import { highest, topLayer } from "./layers";

const MARK = "over-card";

let before: Element | null = null;

/** What the first card that is up can do. */
export function cardControls(): HTMLElement[] {
  const layer = topLayer()?.element;
  for (const card of document.querySelectorAll<HTMLElement>(`.${MARK}`)) {
    const controls = controlsIn(card);
    if (controls.length && (!layer || highest([card, layer]) === card)) return controls;
  }
  return [];
}

export const cardInUse = (): HTMLElement | null => document.activeElement?.closest<HTMLElement>(`.${MARK}`) ?? null;

/** Answers whether there is one. */
export function turnToCard(): boolean {
  const [first] = cardControls();
  if (!first) return false;
  if (!cardInUse()) before = document.activeElement;
  first.focus();
  return true;
}

function turnBack(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  if (before instanceof HTMLElement) before.focus({ preventScroll: true });
}

export function makeCard(element: HTMLElement): void {
  element.classList.add(MARK);
  keepKeys(element, turnBack);
}
