/** The account's messages: the canvas, which usually shows them, is covered. */
import { page } from "../../core/page";
import { G } from "../../namespace";

const LASTS = 3200;
const FADES = 200;

export function showToast(overlay: HTMLElement): void {
  const line = overlay.querySelector<HTMLElement>(".sh-toast");
  if (!line) return;
  const { toastMsg: toast } = G.Account;
  const age = toast ? page.now() - toast.t : LASTS;
  line.hidden = age >= LASTS;
  if (!toast || line.hidden) return;
  line.style.opacity = String(Math.min(1, (age + 30) / FADES, (LASTS - age) / FADES));
  if (line.dataset.shown === toast.text) return; // the page's language may have changed what stands there
  line.dataset.shown = toast.text;
  line.textContent = toast.text;
}
