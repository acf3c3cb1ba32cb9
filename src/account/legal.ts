/** The legal notice and privacy page, framed over the game. */
import { page } from "../core/page";
import { G } from "../namespace";
import { letGo } from "./overlay";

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
const PAGES: Partial<Record<string, string>> = { es: "legal.html", fr: "legal-fr.html" };

const STYLE = `
#legal-ui { position: fixed; inset: 0; z-index: 70; display: flex; align-items: center; justify-content: center;
  background: rgba(7, 6, 12, .84); }
.lg-box { display: flex; flex-direction: column; box-sizing: border-box; width: min(920px, 94%);
  height: min(860px, 88%); background: #15101f; border: 2px solid #ffd23c; border-radius: 12px; overflow: hidden; }
.lg-head { display: flex; align-items: center; justify-content: space-between; gap: 12px; padding: 12px 16px;
  border-bottom: 1px solid #3a3450; }
.lg-head h2 { margin: 0; font-size: 12px; font-weight: normal; line-height: 1.6; color: #ffd23c; }
.lg-head button { padding: 5px 12px; font: inherit; font-size: 10px; color: #fff; background: #2a2240;
  border: 1px solid #5a5078; border-radius: 6px; }
.lg-head button:is(:hover, :focus-visible) { border-color: #ffd23c; outline: none; }
.lg-box iframe { flex: 1; min-height: 0; border: 0; }
@media (max-width: 560px) { .lg-box { width: 100%; height: 100%; border-radius: 0; } }`;

function addStyle(): void {
  if (document.getElementById("legal-style")) return;
  const style = document.createElement("style");
  style.id = "legal-style";
  style.textContent = STYLE;
  document.head.append(style);
}

function build(): HTMLElement {
  const layer = document.createElement("div");
  layer.id = "legal-ui";
  layer.innerHTML = `
    <div class="lg-box" role="dialog" aria-modal="true" aria-label="${TITLE}">
      <div class="lg-head"><h2>${TITLE}</h2><button type="button">Cerrar</button></div>
      <iframe title="${TITLE}" src="${PAGES[G.I18n.lang] ?? "legal-en.html"}?embed=1"></iframe>
    </div>`;
  return layer;
}

export function setupLegal(): void {
  if (!page.live) return;
  let layer: HTMLElement | null = null;
  let closedAt = Number.NEGATIVE_INFINITY;

  function onKey(event: KeyboardEvent): void {
    if (event.key !== "Escape") return;
    event.preventDefault();
    event.stopImmediatePropagation();
    G.Legal?.close();
  }

  /** The framed page asks for it too: keys pressed in there stay there. */
  function onMessage({ source, data }: MessageEvent): void {
    const frame = layer?.querySelector("iframe")?.contentWindow;
    if (frame && source === frame && data?.gloomwell === "legal-close") G.Legal?.close();
  }

  G.Legal = {
    isOpen: () => layer !== null,
    blocks: () => layer !== null || page.now() - closedAt < AFTERWARDS,

    open() {
      if (layer) return;
      addStyle();
      const opened = build();
      layer = opened;
      const button = opened.querySelector("button");
      button?.addEventListener("click", () => G.Legal?.close());
      opened.addEventListener("mousedown", ({ target }) => target === opened && G.Legal?.close());
      window.addEventListener("keydown", onKey, true);
      window.addEventListener("message", onMessage);
      document.body.append(opened);
      button?.focus();
      letGo();
      G.Input.mouse.clicked = false;
    },

    close() {
      if (!layer) return;
      window.removeEventListener("keydown", onKey, true);
      window.removeEventListener("message", onMessage);
      layer.remove();
      layer = null;
      closedAt = page.now();
      G.Input.mouse.clicked = G.Input.mouse.down = false;
    },
  };
}
