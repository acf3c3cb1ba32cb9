/** The focus in an overlay: Tab goes round in it, and arrow keys move it to the next control that way. */

const CONTROLS = 'button, input:not([type="hidden"]), select, textarea, a[href], [tabindex]';
const WAYS: Record<string, [x: number, y: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
/** How much further off a control seems for each pixel beside the way, and where several are as near. */
const BESIDE = 3;
const TIE = 0.01;
/** Pixels by which neighbours may overlap. */
const TOUCHING = 4;

/** What the Tab key reaches, in its order. */
export const controlsIn = (overlay: HTMLElement): HTMLElement[] =>
  [...overlay.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) =>
      control.tabIndex >= 0 && !control.matches(":disabled, [inert] *") && control.getClientRects().length > 0,
  );

/** Past the last control comes whatever `leave` turns to, or the first one; not the game behind. */
export function wrapFocus(overlay: HTMLElement, event: KeyboardEvent, leave = () => false): void {
  const controls = controlsIn(overlay);
  const [end, start] = event.shiftKey ? [controls[0], controls.at(-1)] : [controls.at(-1), controls[0]];
  if (document.activeElement !== end || !start) return;
  event.preventDefault();
  if (!leave()) start.focus();
}

/** In a field, left and right belong to the text; in a text of several lines, or a list to choose from, all four do. */
const movesCaret = (key: string): boolean => {
  const focus = document.activeElement;
  if (focus instanceof HTMLTextAreaElement || focus instanceof HTMLSelectElement) return true;
  return focus instanceof HTMLInputElement && /Left|Right/.test(key);
};

/** From edge to edge the way the arrow points; null for what does not lie there. */
function distance(from: DOMRect, to: DOMRect, [x, y]: [x: number, y: number]): number | null {
  const apartX = Math.max(to.left - from.right, from.left - to.right);
  const apartY = Math.max(to.top - from.bottom, from.top - to.bottom);
  const [ahead, beside] = x ? [apartX, apartY] : [apartY, apartX];
  const isThere =
    x * (to.x + to.width / 2 - from.x - from.width / 2) + y * (to.y + to.height / 2 - from.y - from.height / 2);
  if (isThere <= 0 || ahead < -TOUCHING) return null;
  return ahead + BESIDE * Math.max(0, beside) + TIE * Math.abs(x ? to.y - from.y : to.x - from.x);
}

export function moveFocus(overlay: HTMLElement, event: KeyboardEvent): void {
  const way = WAYS[event.key];
  const from = document.activeElement;
  if (!way || !from || movesCaret(event.key)) return;
  const start = from.getBoundingClientRect();
  let nearest: HTMLElement | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const control of controlsIn(overlay)) {
    const apart = control === from ? null : distance(start, control.getBoundingClientRect(), way);
    if (apart === null || apart >= least) continue;
    nearest = control;
    least = apart;
  }
  // Past the last one the browser scrolls through what is only to be read; a field's value stays as it is.
  if (nearest || from instanceof HTMLInputElement) event.preventDefault();
  nearest?.focus({ preventScroll: true });
  nearest?.scrollIntoView({ block: "nearest" });
}

/** While something in it has the focus, no key reaches the game. */
export function keepKeys(overlay: HTMLElement, onEscape: () => void, leave?: () => boolean): void {
  overlay.addEventListener("keyup", (event) => event.stopPropagation());
  overlay.addEventListener("keydown", (event) => {
    event.stopPropagation();
    // The key that opened the overlay may still be held, and must not press what has the focus now.
    if (event.repeat && (event.key === "Enter" || event.key === "Escape")) event.preventDefault();
    else if (event.key === "Escape") {
      event.preventDefault();
      onEscape();
    } else if (event.key === "Tab") wrapFocus(overlay, event, leave);
    else moveFocus(overlay, event);
  });
}
