/** The overlay that celebrates a complete catalogue. */
import sheet from "../../../styles/overlays/amulet.css?inline";
import { G } from "../../namespace";
import { overlayFrame } from "../overlay/frame";
import { html, Markup } from "../overlay/html";
import type { AmuletModule } from "./amulet";

export interface AmuletOverlay {
  open(): void;
  isOpen(): boolean;
}

const SPARKLES = 14;
/**
 * Five pixels for each of the picture's 28 cells; `animate` draws it somewhat smaller inside this
 * canvas.
 */
const ART = 140;
/** Where the roster cannot be asked. */
const USUAL_COUNT = 971;

const rate = (label: string, [before, now]: [number, number]): Markup =>
  html`<li><span>${label}</span><s>${before} %</s><em>→</em><b>${now} %</b></li>`;

/**
 * Scattered without chance, so the places are the same each time. For i = 3, left is 8 + 111 % 86
 * = 33 and top is 6 + 159 % 80 = 85. The factors share no divisor with their ranges, so no two
 * sparkles share a column or a row.
 */
function sparkle(i: number): Markup {
  const left = 8 + ((37 * i) % 86);
  const top = 6 + ((53 * i) % 80);
  return html`<i style="left:${left}%;top:${top}%;animation-delay:${(0.23 * i).toFixed(2)}s"></i>`;
}

function markup({ RATE, canvasHtml }: AmuletModule): Markup {
  // Mega forms do not count. The number fills both sides of `de`, as the overlay is meant for a
  // complete catalogue and does not count what is owned.
  const count = G.CHARACTERS?.filter((char) => !char.mega).length ?? USUAL_COUNT;
  return html`
    <div class="ov-dim"><div class="am-box" tabindex="-1" role="dialog" aria-modal="true" aria-labelledby="am-title">
      <div class="am-rays"></div>${Array.from({ length: SPARKLES }, (_, i) => sparkle(i))}
      <p class="am-count">${count} de ${count} Mirlkin</p>
      <h1 id="am-title">¡Mirlbook completa!</h1>
      ${new Markup(canvasHtml(ART, "am-art"))}
      <h2>AMULETO IRIS</h2>
      <p>Brilla con los colores de todos los Mirlkin<br>que has reunido.</p>
      <ul>${rate("Shiny en el Gacha", RATE.shiny)}${rate("Shiny especial del banner Mega", RATE.special)}</ul>
      <button type="button" class="ov-btn is-gold" data-act="close">¡GENIAL!</button>
    </div></div>`;
}

export function celebration(amulet: AmuletModule): AmuletOverlay {
  const close = () => frame.close();
  const frame = overlayFrame({ id: "iris-ui", sheet, escape: close, escapesBeside: true, actions: { close } });
  const onKey = (event: KeyboardEvent) => {
    // Ignores a key that was already held down when the overlay appeared, which would close it at
    // once.
    if (event.repeat || !["Enter", " "].includes(event.key)) return;
    // Keeps the same key from also pressing the focused button.
    event.preventDefault();
    close();
  };
  return {
    isOpen: () => frame.isOpen,
    open() {
      frame.open();
      frame.fill(markup(amulet));
      // Adding the same function to the same element again has no effect, so reopening does not
      // make it run twice.
      frame.element.addEventListener("keydown", onKey);
      frame.element.querySelector("button")?.focus();
      // Must come after `fill`, since `animate` looks for its canvases once, at the start.
      amulet.animate(frame.element);
      G.Audio.win();
      G.Audio.evolve();
    },
  };
}
