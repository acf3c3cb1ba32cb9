/** What banner, screen, pill and notices of the sanctions share: they lie over everything else, and keep their keys. */
import sheet from "../../../styles/overlays/sanctions.css?inline";
import { page } from "../../core/page";
import { addSheet } from "../overlay/frame";
import { html, type Markup } from "../overlay/html";

const NOTICE_TIME = 9000;

export function sanctionLayer(id: string, markup: Markup): HTMLElement {
  addSheet("sanc-style", sheet);
  const layer = document.createElement("div");
  layer.id = id;
  layer.innerHTML = markup.text;
  for (const event of ["keydown", "keyup"]) layer.addEventListener(event, (press) => press.stopPropagation());
  document.body.append(layer);
  return layer;
}

/** Goes by itself; several may stand at a time. */
export function showNotice(text: string): void {
  const notice = sanctionLayer("", html`${text}`);
  notice.className = "sa-notice";
  notice.setAttribute("role", "status");
  page.after(NOTICE_TIME, () => notice.remove());
}
