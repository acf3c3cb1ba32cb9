/** A button that has to wait, and tells how long. */
import { page } from "../../core/page";

const SECOND = 1000;

/** For so many seconds; ends sooner when the button leaves the page. */
export function holdBack(
  button: HTMLButtonElement,
  seconds: number,
  wording: (label: string, left: number) => string,
): void {
  const label = button.dataset.label ?? button.textContent ?? "";
  button.dataset.label = label;
  const end = page.now() + seconds * SECOND;
  const show = () => {
    const left = Math.round((end - page.now()) / SECOND);
    button.disabled = left > 0;
    button.textContent = left > 0 ? wording(label, left) : label;
    if (left <= 0 || !button.isConnected) page.stop(timer);
  };
  const timer = page.every(SECOND, show);
  show();
}
