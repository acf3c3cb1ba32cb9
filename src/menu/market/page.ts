/** The market's page as markup: what it shows in each state, and what lies over it. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import { buyDialog, nightDialog } from "./buy-dialog";
import { choiceTab } from "./choice-tab";
import { dayTab } from "./day-tabs";
import { giftDialog, party } from "./gift";
import { head } from "./head";
import { button, picture } from "./markup";
import { nightTab } from "./night-tab";
import { type Dialog, view } from "./view";

const back = (): Markup => button("close", "Volver", { id: "sh-back", look: "sh-back" });
const message = (text: string, more: Piece = null): Markup => html`
  <div class="ov-panel sh-message">${picture(`pt:${PEOPLE.merchant}`, 96, 96, 1)}<p>${text}</p>${more}</div>`;

/** Shown when the rest could not be built. */
export const brokenPage = (): Markup =>
  html`<div class="ov-stage sh-page">${message("No se pudo abrir el Mercado", button("close", "Volver"))}</div>`;

/**
 * Signing in is offered only when there is a server and nobody is signed in. Whoever is signed in
 * and still cannot shop gets the line about the connection.
 */
function gate(): Markup {
  const { hasServer, user } = G.Account;
  const way =
    hasServer && !user
      ? button("login", "Iniciar sesión", { look: "is-gold" })
      : html`<p>Sin conexión con el servidor: inténtalo en un momento.</p>`;
  return message("El Mercado necesita tu cuenta y conexión: lo que compras se guarda en el servidor.", way);
}

/**
 * The order matters: during the first load the state is missing too, and asking for it first would
 * show an empty error with a retry button. A reload leaves `loading` false, so the page stays up
 * meanwhile.
 */
function tab(): Markup {
  if (view.loading) return message(`${G.DEX[PEOPLE.merchant][0]} está abriendo el Mercado…`);
  if (!view.st) return message(view.err, button("retry", "Reintentar", { look: "is-gold" }));
  if (view.tab === "choice") return choiceTab();
  return view.tab === "brigand" ? nightTab() : dayTab(view.tab);
}

/**
 * Gift and day purchase are told apart by kind; what remains is the night purchase.
 */
function dialogHtml(dialog: Dialog | null): Markup | null {
  if (!dialog) return null;
  if (dialog.kind === "gift") return giftDialog(dialog);
  return dialog.kind === "buy" ? buyDialog(dialog.id) : nightDialog(dialog.id);
}

/**
 * In milliseconds. `market.ts` waits just as long before it asks for the redraw that removes the
 * joy.
 */
export const JOY_LASTS = 2600;

/** Goes on where it was when the page was last drawn. */
function joy(): Piece {
  const { joy } = view;
  // Without a joy the age counts as run out. One begun 600 ms ago is written as `--since:-600ms`.
  const age = joy ? page.now() - joy.at : JOY_LASTS;
  if (!joy || age >= JOY_LASTS) return null;
  return html`
    <div class="sh-joy" style="--since:${-Math.round(age)}ms" aria-hidden="true">${party()}
      <div>${picture(joy.picture, 400, 240)}</div></div>`;
}

/**
 * Not a pure function: it uses up the marks in `view` that tell what is new, so calling it twice
 * for one drawing would lose the entrance looks.
 */
export function marketPage(): Markup {
  const dialog = dialogHtml(view.modal);
  // The dialog's content serves as its identity. Redrawing the same one gives the same key and no
  // second entrance; closing it sets the key to null, so it counts as new when opened again.
  const key = dialog && JSON.stringify(view.modal);
  // Has to be read before the next two lines overwrite what it compares.
  const isNew = { page: view.wrapIn, dialog: key !== view.dlgKey };
  view.wrapIn = false;
  view.dlgKey = key;
  // Under a dialog `main` is inert, which keeps focus and clicks out of the page behind it.
  return html`
    <div class="ov-stage sh-page ${view.tab === "brigand" && "is-night"} ${isNew.page && "is-new"}">
      <main ${dialog && "inert"}>${G.Account.canShop() ? [head(), tab()] : gate()}${back()}</main>
      ${dialog && html`<div class="ov-dim ${isNew.dialog && "is-new"}">${dialog}</div>`}
      ${joy()}<p class="sh-toast" role="status"></p>
    </div>`;
}
