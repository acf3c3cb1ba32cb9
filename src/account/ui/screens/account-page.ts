/** The signed-in player's page: trainer card, avatar, name, e-mail and password, and the ways out. */
import { servesPlayers } from "../../../backend/choice";
import { dayText } from "../../../core/clock-texts";
import { G } from "../../../namespace";
import { keptHere } from "../../lasting";
import { html, type Markup, theirs } from "../../overlay/html";
import { DEFAULT_AVATAR } from "../../profile";
import { currencyIconUrl, days, maskEmail, ownedCount } from "../account-facts";
import { PAGE_ARENA, playArena } from "../arena";
import { avatarButton, avatarChoices, avatarColour, choose } from "../avatars";
import { DISCORD_ACTIONS, discordPanel, followDiscord } from "../discord-panel";
import { fieldOf, typed } from "../fields";
import { mockNote } from "../layouts";
import { bindNameCheck, LONGEST_NAME } from "../name-check";
import { changing, isArmed } from "../page-actions";
import type { AccountUi } from "../ui";
import type { AccountScreen } from "./screens";

/**
 * Label and colour of the NUBE row, looked up by `G.Account.status`. A status without an entry
 * would make `trainerCard` throw, because it destructures the pair at once.
 */
const CLOUD = {
  signedIn: ["Sincronizado", "var(--good)"],
  offline: ["Sin conexión", "#ff9a60"],
  loading: ["Conectando…", "var(--soft)"],
  signedOut: ["Conectando…", "var(--soft)"],
} as const;

/**
 * `title` serves as both tooltip and alternative text of the icon. `amount` also accepts a string,
 * so that a dash can take the place of a number.
 */
const pill = (kind: "ficha" | "ticket", title: string, amount: number | string): Markup =>
  html`<span class="au-pill" title="${title}"><img src="${currencyIconUrl(kind)}" alt="${title}">${amount}</span>`;

/**
 * Draws the card from whatever `G.Account` holds at the moment of the call. The defaults let it
 * render with no user at all: an empty name, the default avatar and no guest label.
 */
function trainerCard(): Markup {
  const { user, profile, status } = G.Account;
  const { trainerName = "", avatarDex = DEFAULT_AVATAR, isGuest = false, email = "" } = user ?? {};
  const since = dayText(profile?.created_at);
  const [cloud, cloudColour] = CLOUD[status];
  // Label and value pairs for the list below. The date row is spread in only when `since` has a
  // text, so without it the list starts at MIRLKIN. With no profile, PARTIDAS reads 0.
  const facts = [
    ...(since ? [["JUEGA DESDE", since]] : []),
    ["MIRLKIN", `${ownedCount()} / ${G.CHARACTERS.length}`],
    ["PARTIDAS", profile?.stats.runs ?? 0],
  ];
  // An unknown fichas balance shows as a dash, whereas unknown Tickets Mega show as 0. The avatar
  // goes into `data-form` on the canvas, the element that `bind` later hands to `playArena`.
  return html`
    <section class="ov-panel au-card" style="--colour:${avatarColour(avatarDex)}">
      <div class="au-stage"><span class="ov-chip${!isGuest && " is-good"}">${isGuest ? "INVITADO" : "● CUENTA"}</span>
        <canvas width="536" height="300" data-form="${avatarDex}"></canvas></div>
      <h2 class="au-name">${theirs(trainerName)}</h2>
      <p class="au-who">${isGuest ? "Cuenta de invitado" : theirs(maskEmail(email))}</p>
      <div class="au-pills">${pill("ficha", "Fichas", G.Account.fichas() ?? "—")}
        ${pill("ticket", "Tickets Mega", G.Account.megaTickets() ?? 0)}</div>
      <dl>${facts.map(([label, value]) => html`<dt>${label}</dt><dd>${value}</dd>`)}
        ${!servesPlayers() && html`<dt>NUBE</dt><dd style="color:${cloudColour}">${cloud}</dd>`}</dl>
    </section>`;
}

/**
 * The avatar in use is passed to `avatarChoices` and compared with each form to mark its button.
 * The class names matter beyond styling: `revealChosen` looks for `.au-choices`, and `bindSearch`
 * filters the buttons by `.au-avatar`.
 */
function avatarPanel(): Markup {
  const current = G.Account.user?.avatarDex ?? DEFAULT_AVATAR;
  const buttons = avatarChoices(current).map((form) => avatarButton(form, form === current, avatarColour(form)));
  return html`
    <section class="ov-panel au-avatars">
      <header><h2>AVATAR</h2><p>De los Mirlkin que tienes (y sus shiny)</p>
        <input type="search" class="ov-input" name="search" placeholder="Buscar Mirlkin…" aria-label="Buscar Mirlkin"></header>
      <div class="au-choices ov-scroll" data-keep="avatars">${buttons}</div>
    </section>`;
}

/**
 * Offers the free rename at any time, and the paid one beside it only while there is a wait. Both
 * buttons read the same `name` field, through `nameIn`.
 */
function namePanel(): Markup {
  const { Account } = G;
  const wait = Account.renameWait();
  const cost = Account.RENAME_COST;
  // Built on every call but placed in the row only if `wait > 0`, so nobody is offered to pay for
  // a change that is free at that moment.
  const now = html`<button type="button" class="ov-btn is-small is-gold" data-act="pay">Cambiar ya
    <img src="${currencyIconUrl("ticket")}" alt="Tickets Mega">${cost}</button>`;
  // A wait of 0 is falsy and gives the sentence about the free change. Any other wait gives the
  // days left, the price and the player's balance, with an unknown balance counted as 0.
  const rule = wait
    ? html`Próximo cambio gratis en <b>${days(wait)}</b>. Antes, por ${cost} Tickets Mega (tienes ${Account.megaTickets() ?? 0}).`
    : "Puedes cambiarlo gratis; después, una vez cada 30 días.";
  return html`
    <section class="ov-panel au-rename">
      <header><h2>NOMBRE DE ENTRENADOR</h2><span class="ov-hint" data-hint="name" aria-live="polite"></span></header>
      <div class="au-row">
        <input class="ov-input" name="name" aria-label="Nombre de entrenador" maxlength="${LONGEST_NAME}"
          value="${Account.user?.trainerName ?? ""}" autocomplete="off" spellcheck="false">
        <button type="button" class="ov-btn is-small" data-act="rename">Cambiar</button>${wait > 0 && now}
      </div>
      <p><span>${rule}</span> <span>De 3 a 16 letras, números, espacios o _.</span></p>
    </section>`;
}

/**
 * Shown to guests where `servesPlayers()` is false; otherwise `keptHere()` supplies the sentence.
 */
const ONLY_HERE =
  "Tu progreso solo vive en este dispositivo. Guárdalo con un correo y una contraseña para no perderlo.";

/**
 * A guest has neither address nor password to manage, so this returns early with a single way to
 * the `upgrade` screen. What follows the early return is for accounts that are not guests.
 */
function securityPanel(): Markup {
  const { Account } = G;
  const { isGuest = false, email = "", pendingEmail = "" } = Account.user ?? {};
  if (isGuest) {
    return html`
      <section class="ov-panel au-security"><h2>SEGURIDAD</h2>
        <p>${servesPlayers() ? keptHere() : ONLY_HERE}</p>
        <button type="button" class="ov-btn is-gold au-main-act" data-act="go" data-to="upgrade">Guardar progreso</button>
      </section>`;
  }
  // Stays an empty string when no change of address is pending, so nothing is added after the
  // current one. Otherwise the new address follows it, masked in the same way.
  const wished = pendingEmail && html`<small>→ ${theirs(maskEmail(pendingEmail))} <span>(pendiente)</span></small>`;
  // One flag drives the whole password row: the open mark, the text "Sin fijar" instead of dots,
  // and a gold "Fijar" instead of a plain "Cambiar". The dots are a fixed text and say nothing
  // about the length of the password.
  const unset = Account.needsPassword();
  return html`
    <section class="ov-panel au-security"><h2>SEGURIDAD</h2>
      <div class="au-fact"><span>CORREO</span><b>${theirs(maskEmail(email))}${wished}</b>
        <button type="button" class="ov-btn is-small" data-act="go" data-to="email">Cambiar</button></div>
      <div class="au-fact${unset && " is-open"}"><span>CONTRASEÑA</span><b>${unset ? "Sin fijar" : "••••••••"}</b>
        <button type="button" class="ov-btn is-small${unset && " is-gold"}" data-act="go" data-to="newpass">
          ${unset ? "Fijar" : "Cambiar"}</button></div>
    </section>`;
}

/** Also for whoever leaves it for another account. */
export const GUEST_IS_LOST = "Si cierras la sesión de invitado sin guardarla, perderás su progreso.";
/**
 * For players who are not guests, and only where `servesPlayers()` is false, as it promises the
 * same progress on other devices.
 */
const KEPT = "Tus Mirlkin, fichas y ajustes se guardan en tu cuenta y te siguen en cualquier dispositivo.";

/**
 * The guest warning is tested first and wins over both sentences about where progress is kept,
 * since closing the session is what would cost a guest that progress.
 */
function sessionPanel(): Markup {
  const text = G.Account.user?.isGuest ? GUEST_IS_LOST : servesPlayers() ? keptHere() : KEPT;
  return html`
    <section class="ov-panel au-session"><h2>SESIÓN</h2><p>${text}</p>
      <button type="button" class="ov-btn is-small is-red" data-act="leave">Cerrar sesión</button>
      <button type="button" class="ov-btn is-small is-dashed is-danger" data-act="delete"
        title="Borrar mi cuenta y todos mis datos">Borrar cuenta</button>
    </section>`;
}

/**
 * Works from a button as well as from the input itself, because `closest` finds the form around
 * either; the Enter key in `bind` relies on that. The trim makes " Ana " equal to "Ana" when
 * compared with the current name. Outside a form the result is empty.
 */
const nameIn = (control: HTMLElement): string => {
  const form = control.closest("form");
  return form ? typed(form, "name").trim() : "";
};

/**
 * The free change. An unchanged name is turned down before the wait is looked at, so that player
 * is not sent to the paid button for nothing. Once both tests pass, `changing` runs the request
 * and gets the text for success.
 */
function rename(ui: AccountUi, control: HTMLElement) {
  const { Account } = G;
  const name = nameIn(control);
  const wait = Account.renameWait();
  if (name === Account.user?.trainerName) return ui.msg("Ese ya es tu nombre.", "err");
  if (wait) return ui.msg(`Faltan ${days(wait)} para cambiarlo gratis: usa «Cambiar ya».`, "err");
  const told = "Nombre cambiado. El próximo cambio gratis será dentro de 30 días.";
  void changing(ui, () => Account.rename(name), told);
}

/**
 * The paid change. Everything that can be refused here is refused before the dialog opens, so the
 * player is not asked to agree to a purchase that these checks would stop. The name is read once,
 * so the one confirmed is the one sent.
 */
async function renameNow(ui: AccountUi, control: HTMLElement): Promise<void> {
  const { Account, Confirm } = G;
  const name = nameIn(control);
  const cost = Account.RENAME_COST;
  if (name === Account.user?.trainerName) return ui.msg("Escribe el nombre nuevo.", "err");
  // Goes through `translate` with the code `invalid_name`, as the sign-up and upgrade forms do, so
  // the wording is the same in all three.
  if (!Account.validName(name)) return ui.msg(Account.translate({ message: "invalid_name" }), "err");
  // An unknown balance counts as 0 and is therefore refused for any cost above 0. A balance equal
  // to the cost is enough.
  if ((Account.megaTickets() ?? 0) < cost) return ui.msg(`No tienes ${cost} Tickets Mega.`, "err");
  // `Confirm` may be absent. `agreed` is then undefined, and nothing is paid without a question.
  const agreed = await Confirm?.ask({
    title: "Cambiar el nombre",
    body: [
      `Aún faltan ${days(Account.renameWait())} para el próximo cambio gratis.`,
      html`¿Cambiarlo ya a «${name}» por ${cost} Tickets Mega?`,
    ],
    yes: `Pagar ${cost} Tickets`,
  });
  // The second argument `true` is what sets this call apart from the free change in `rename`.
  if (agreed) await changing(ui, () => Account.rename(name, true), `Nombre cambiado (-${cost} Tickets Mega).`);
}

/**
 * A guest has to press twice. The first press finds the control not armed yet and only warns; the
 * second goes on. For other players the `&&` skips `isArmed` altogether, so one press is enough.
 */
function leave(ui: AccountUi, control: HTMLElement) {
  const { Account } = G;
  if (Account.user?.isGuest && !isArmed(control, "Pulsa otra vez para cerrar")) {
    return ui.msg("Perderás el progreso de invitado.", "err");
  }
  // The page is hidden and the toast shown only after `signOut` has resolved. If it rejects, both
  // are skipped and the player does not read that the session was closed.
  void ui.run(async () => {
    await Account.signOut();
    ui.hide();
    Account.toast("Sesión cerrada");
  });
}

/** So that the chosen one is seen among hundreds; not when the player has scrolled already. */
function revealChosen(form: HTMLFormElement): void {
  // With no grid, `scrollTop` is undefined rather than 0 and nothing happens. `nearest` scrolls no
  // further than needed, so a chosen avatar that is already in view does not move the grid.
  const grid = form.querySelector(".au-choices");
  if (grid?.scrollTop === 0) grid.querySelector('[aria-pressed="true"]')?.scrollIntoView({ block: "nearest" });
}

/**
 * Filters by hiding buttons and not by drawing them again, so the pressed state and the order of
 * the avatars stay as they are.
 */
function bindSearch(form: HTMLFormElement): void {
  const search = fieldOf(form, "search");
  const filter = () => {
    // Both sides are lowercased, so "FLO" finds a title with "flo" anywhere in it. An empty search
    // is contained in every title and shows all buttons again.
    const wanted = search?.value.trim().toLowerCase() ?? "";
    for (const button of form.querySelectorAll<HTMLElement>(".au-avatar")) {
      button.hidden = !button.title.toLowerCase().includes(wanted);
    }
  };
  search?.addEventListener("input", filter);
  // Run once at binding as well, so that text already in the field takes effect before the first
  // key press.
  filter();
}

/**
 * The page in one object: `html` draws the panels, `bind` wires the canvas and the fields, and
 * `actions` answers the `data-act` names written in the markup. Renaming an action means changing
 * both places.
 */
export const ACCOUNT_PAGE: AccountScreen = {
  layout: "page",
  title: () => "Mi cuenta",
  html: () => html`
    <h1 class="ov-title">Mi cuenta</h1>
    <p class="ov-status au-told" role="status"></p>
    ${trainerCard()}${avatarPanel()}${namePanel()}${securityPanel()}${sessionPanel()}
    ${!servesPlayers() && html`<section class="ov-panel au-discord"><h2 data-noi18n>DISCORD</h2>${discordPanel()}</section>`}
    <button type="button" class="ov-btn au-return" data-act="close">Volver</button>
    ${mockNote()}`,

  // Needs the form already filled by `html`, as it looks up the canvas, the inputs and the avatar
  // grid in it. The search filter comes before `revealChosen`, so scrolling happens on the grid as
  // filtered.
  bind(form, ui) {
    const arena = form.querySelector("canvas");
    if (arena) playArena(arena, PAGE_ARENA);
    bindNameCheck(form, G.Account.user?.trainerName);
    bindSearch(form);
    revealChosen(form);
    followDiscord(ui);
    const name = fieldOf(form, "name");
    // Enter does what "Cambiar" does, the free change. It does not reach the paid one, which takes
    // its own button and a confirmation.
    name?.addEventListener("keydown", ({ key }) => key === "Enter" && rename(ui, name));
  },

  actions: {
    ...DISCORD_ACTIONS,
    rename,
    pay: (ui, control) => void renameNow(ui, control),
    leave,
    close: (ui) => ui.hide(),
    // Saves only when `choose` answers true for the pressed button; otherwise no request is made.
    avatar(ui, control) {
      if (choose(control)) void changing(ui, () => G.Account.setAvatar(control.dataset.form ?? ""), "Avatar guardado.");
    },
    // The deletion screen opens only with the status `signedIn`. While offline or still connecting
    // the player gets a message instead.
    delete(ui) {
      if (G.Account.status === "signedIn") ui.show("delete");
      else ui.msg("Conéctate para borrar tu cuenta.", "err");
    },
  },
};
