/** An overlay draws itself anew in one piece; the player goes on as if nothing had happened. */

type Field = HTMLInputElement | HTMLTextAreaElement;

const hasCaret = (element: Element): element is Field =>
  element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;

/** By what an element is found again. */
function selectorOf(element: Element): string | null {
  if (element.id) return `#${CSS.escape(element.id)}`;
  const mark = ["name", "data-keep", "data-act"].find((attribute) => element.hasAttribute(attribute));
  return mark ? `[${mark}="${CSS.escape(element.getAttribute(mark) ?? "")}"]` : null;
}

/** Answers how to give the focus back, to the control of that name where the old one is gone. */
export function rememberFocus(overlay: HTMLElement): () => void {
  const focus = document.activeElement;
  if (!(focus instanceof HTMLElement) || !overlay.contains(focus)) return () => {};
  const selector = selectorOf(focus);
  const caret = hasCaret(focus) ? focus.selectionEnd : null;
  return () => {
    const again = focus.isConnected ? focus : selector && overlay.querySelector<HTMLElement>(selector);
    if (!again || again === document.activeElement) return;
    again.focus({ preventScroll: true });
    if (hasCaret(again) && caret !== null) again.setSelectionRange(caret, caret);
  };
}

/** What `redraw` makes anew keeps typed texts, places of scrolling lists (by id or `data-keep`, others by their order), focus and caret. */
export function keepingPlace(overlay: HTMLElement, redraw: () => void): void {
  const typed = [...overlay.querySelectorAll<Field>("input, textarea")]
    .filter((field) => field.value !== field.defaultValue)
    .map((field) => ({ selector: selectorOf(field), text: field.value }));
  const lists = [...overlay.querySelectorAll("[id], [data-keep]")]
    .filter(({ scrollTop }) => scrollTop > 0)
    .map((list) => ({ selector: selectorOf(list), scrollTop: list.scrollTop }));
  const unnamed = () => overlay.querySelectorAll(".apx-scroll:not([id], [data-keep])");
  const places = Array.from(unnamed(), ({ scrollTop }) => scrollTop);
  const giveFocusBack = rememberFocus(overlay);

  redraw();

  for (const { selector, text } of typed) {
    const field = selector && overlay.querySelector<Field>(selector);
    if (field) field.value = text;
  }
  for (const { selector, scrollTop } of lists) {
    const list = selector && overlay.querySelector(selector);
    if (list) list.scrollTop = scrollTop;
  }
  for (const [i, list] of unnamed().entries()) list.scrollTop = places[i] ?? 0;
  giveFocusBack();
}
