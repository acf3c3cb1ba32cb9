/** The legal notice and privacy page, framed over the game. */
import sheet from "../../styles/overlays/legal.css?inline";
import { raise } from "../core/browser/layers";
import { page } from "../core/page";
import { G } from "../namespace";
import { addSheet } from "./overlay/frame";
import { html } from "./overlay/html";

export interface LegalModule {
  open(): void;
  close(): void;
  isOpen(): boolean;
  /** Also for a moment after it closes, so that the click that closed it presses nothing underneath. */
  blocks(): boolean;
}

declare module "../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Legal?: LegalModule;
  }
}

const TITLE = "Aviso legal y privacidad";
/** Milliseconds. */
const AFTERWARDS = 200;
/**
 * A language without an entry gets legal-en.html.
 */
const PAGES: Partial<Record<string, string>> = { es: "legal.html", fr: "legal-fr.html" };

/**
 * Built anew at each opening, so the frame follows the language that is set at that moment.
 */
function build(): HTMLElement {
  const layer = document.createElement("div");
  layer.id = "legal-ui";
  layer.innerHTML = html`
    <div class="lg-box" role="dialog" aria-modal="true" aria-label="${TITLE}">
      <div class="lg-head"><h2>${TITLE}</h2><button type="button">Cerrar</button></div>
      <iframe title="${TITLE}" src="${PAGES[G.I18n.lang] ?? "legal-en.html"}?embed=1"></iframe>
    </div>`.text;
  return layer;
}

export function setupLegal(): void {
  // Without a live page G.Legal stays undefined, which is why callers reach it with a question
  // mark.
  if (!page.live) return;
  let layer: HTMLElement | null = null;
  // Holds what raise returned for the current opening; close calls it to take the layer back.
  let lower = () => {};
  // Minus infinity keeps blocks() false until the first closing, whatever the clock says.
  let closedAt = Number.NEGATIVE_INFINITY;

  function onKey(event: KeyboardEvent): void {
    // Comes before the test for Escape, so that no key pressed in the dialog bubbles on to
    // listeners on the document or window.
    event.stopPropagation();
    if (event.key !== "Escape") return;
    event.preventDefault();
    G.Legal?.close();
  }

  /** The framed page asks for it too: keys pressed in there stay there. */
  function onMessage({ source, data }: MessageEvent): void {
    // Other windows can post messages too, so only one from this very frame counts. With nothing
    // open there is no frame and the message is ignored.
    const frame = layer?.querySelector("iframe")?.contentWindow;
    if (frame && source === frame && data?.gloomwell === "legal-close") G.Legal?.close();
  }

  G.Legal = {
    isOpen: () => layer !== null,
    blocks: () => layer !== null || page.now() - closedAt < AFTERWARDS,

    open() {
      // A second layer would overwrite the references to the first, which could then no longer be
      // closed.
      if (layer) return;
      addSheet("legal-style", sheet);
      const opened = build();
      layer = opened;
      const button = opened.querySelector("button");
      button?.addEventListener("click", () => G.Legal?.close());
      // The target is the layer itself only when the press lands beside the box; presses inside
      // have a deeper target.
      opened.addEventListener("mousedown", ({ target }) => target === opened && G.Legal?.close());
      opened.addEventListener("keydown", onKey);
      opened.addEventListener("keyup", (event) => event.stopPropagation());
      lower = raise({ element: opened, escape: () => G.Legal?.close() });
      window.addEventListener("message", onMessage);
      document.body.append(opened);
      button?.focus();
    },

    close() {
      // Closing twice is harmless, and the second call does not prolong the time that blocks()
      // measures from closedAt.
      if (!layer) return;
      lower();
      window.removeEventListener("message", onMessage);
      layer.remove();
      layer = null;
      // With a closing at 5000, blocks() still answers true until just before 5200.
      closedAt = page.now();
    },
  };
}
