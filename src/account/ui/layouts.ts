/** The three ways in which a screen of the account is laid out. */
import { servesPlayers } from "../../backend/choice";
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import { keptHere } from "../lasting";
import { html, type Markup, type Piece } from "../overlay/html";
import type { AccountScreen, ScreenOptions } from "./screens/screens";

/**
 * Worked out at each drawing rather than once, since the first lines depend on `servesPlayers`:
 * one line about where things are kept here, or two about the cloud. The last two are the same in
 * both cases.
 */
const perks = (): string[] => [
  ...(servesPlayers()
    ? [keptHere()]
    : ["Guarda tu partida y tu progreso en la nube", "Juega en cualquier dispositivo"]),
  "Cooperativo online con tus amigos",
  "Ranking, misiones y Gacha",
];
/**
 * The first of each pair is the target that a click sends in `data-to`, the second is the label.
 */
const TABS = [
  ["login", "Iniciar sesión"],
  ["signup", "Crear cuenta"],
];

const closeButton = html`<button type="button" class="ov-x" data-act="dismiss" aria-label="Cerrar">X</button>`;

/**
 * Needs both a mock account and `mockauth=1` in the query; a mock account alone shows no note.
 */
export const mockNote = (): Piece =>
  G.Account.isMock && G.query.mockauth === "1" && html`<p class="au-mock">Modo simulado (mockauth)</p>`;

/**
 * "login" or "signup" brings both tabs, with the current one selected. Another name, such as
 * "Cuenta", becomes a single selected tab that is its own label; it has no action and Tab skips
 * it, as there is nowhere to switch to.
 */
function tabBar(tab: string): Markup {
  const isOneOfTwo = TABS.some(([name]) => name === tab);
  const tabs = isOneOfTwo ? TABS : [[tab, tab]];
  const buttons = tabs.map(([name, label]) => {
    const act = isOneOfTwo ? html` data-act="tab" data-to="${name}"` : html` tabindex="-1"`;
    return html`<button type="button" role="tab" aria-selected="${name === tab}"${act}>${label}</button>`;
  });
  return html`<div class="au-tabs"><div class="ov-tabs" role="tablist">${buttons}</div>${closeButton}</div>`;
}

/**
 * The canvas has two pixels to a unit, so 560 by 400 makes 280 by 200 units, and the x of 140 in
 * `SIGN_IN_ARENA` is its middle. Change the size and the arena together. `data-form` is what
 * `playArena` reads at each step to know the creature.
 */
function signInLayout(content: Markup, tab: string, creature: FormKey): Markup {
  return html`
    <div class="ov-dim"><form class="ov-box au-wide" novalidate autocomplete="on">
      <div class="au-side" aria-hidden="true">
        <b data-noi18n>GLOOMWELL</b>
        <canvas class="au-arena" width="560" height="400" data-form="${creature}"></canvas>
        <ul>${perks().map((perk) => html`<li>${perk}</li>`)}</ul>
      </div>
      <div class="au-main">${tabBar(tab)}<div class="au-body">${content}${mockNote()}</div></div>
    </form></div>`;
}

function panelLayout(content: Markup, title: string, leadsBack: boolean): Markup {
  // Of type "button", because a button in a form submits it by default.
  const back = html`<button type="button" class="ov-x" data-act="back" aria-label="Volver">&lt;</button>`;
  return html`
    <div class="ov-dim"><form class="ov-box" novalidate autocomplete="on">
      <div class="ov-head">${leadsBack && back}<h2>${title}</h2>${closeButton}</div>
      <div class="au-body">${content}${mockNote()}</div>
    </form></div>`;
}

/**
 * The screen gives its content and this puts the frame round it. A sign-in screen shows its tab
 * and leaves the title unused; a panel shows the title in its head. What is neither gets the full
 * page, where the title is just the label for screen readers, and which has to bring its own way
 * to close.
 */
export function layOut(screen: AccountScreen, options: ScreenOptions, creature: FormKey, leadsBack: boolean): Markup {
  const content = screen.html(options);
  const title = screen.title?.(options) ?? "";
  if (screen.layout === "sign-in") return signInLayout(content, screen.tab ?? "Cuenta", creature);
  if (screen.layout === "panel") return panelLayout(content, title, leadsBack);
  return html`<form class="ov-stage au-page" novalidate autocomplete="on" aria-label="${title}">${content}</form>`;
}
