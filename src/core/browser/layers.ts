/**
 * What lies over the game, whoever made it. Keys that nobody has the focus for belong to the highest layer, not to the
 * game or to what it covers; a gamepad walks through it as well.
 */
import { G } from "../../namespace";
import { page } from "../page";
import { controlsIn } from "./focus";

export interface Layer {
  element: HTMLElement;
  /** The Escape key, pressed elsewhere. */
  escape?(): void;
}

const layers: Layer[] = [];

const heightOf = (element: HTMLElement): number => Number(getComputedStyle(element).zIndex) || 0;

/** As they are painted: of two at one height, the later one in the document covers the other. */
function covers(element: HTMLElement, other: HTMLElement): boolean {
  const above = heightOf(element) - heightOf(other);
  return above > 0 || (above === 0 && (other.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING) > 0);
}

export const highest = (elements: HTMLElement[]): HTMLElement | undefined =>
  elements.find((element) => elements.every((other) => other === element || covers(element, other)));

export function topLayer(): Layer | undefined {
  const top = highest(layers.map(({ element }) => element));
  return layers.find(({ element }) => element === top);
}

/** Whatever play needs out of its way closes as by its own Escape key; some do so step by step. */
export function lowerAll(): void {
  for (let tries = layers.length * 3; tries > 0 && layers.length; tries--) topLayer()?.escape?.();
  if (page.live && document.activeElement instanceof HTMLElement) document.activeElement.blur(); // a card is no layer
}

const isIn = (target: EventTarget | null, { element }: Layer): boolean =>
  target instanceof Node && element.contains(target);

const isStray = (target: EventTarget | null): boolean =>
  !(target instanceof HTMLElement) ||
  target === document.body ||
  target.id === "game" ||
  layers.some((layer) => isIn(target, layer));

function onKey(event: KeyboardEvent): void {
  const top = topLayer();
  const { target, key, repeat } = event;
  if (!top || isIn(target, top) || !isStray(target)) return;
  event.stopImmediatePropagation();
  if (!/^(Escape|Tab|Enter| |Arrow.*)$/.test(key)) return;
  event.preventDefault();
  if (key === "Escape" && !repeat) top.escape?.();
  if (key === "Tab" || key.startsWith("Arrow")) controlsIn(top.element)[0]?.focus();
}

/** Whatever opened or closed a layer does not go on acting in the game. */
function letGo(): void {
  const { keys, mouse } = G.Input;
  for (const key in keys) keys[key] = false;
  mouse.down = mouse.clicked = false;
}

/** Answers how to take it away again. */
export function raise(layer: Layer): () => void {
  if (!layers.length) window.addEventListener("keydown", onKey, true);
  layers.push(layer);
  letGo();
  return () => {
    const at = layers.indexOf(layer);
    if (at < 0) return;
    layers.splice(at, 1);
    letGo();
    if (!layers.length) window.removeEventListener("keydown", onKey, true);
  };
}
