/** What a signed-in player changes on a screen of its own: guest to account, e-mail, password. */
import { servesPlayers } from "../../../backend/choice";
import { page } from "../../../core/page";
import { G } from "../../../namespace";
import { keptHere } from "../../lasting";
import { html, type Piece, theirs } from "../../overlay/html";
import {
  emailField,
  heading,
  messageLine,
  passwordField,
  plainPasswordField,
  primaryButton,
  textField,
  typed,
} from "../fields";
import { bindNameCheck, LONGEST_NAME } from "../name-check";
import { bindPassword, passwordMeter, passwordProblem } from "../passwords";
import type { AccountUi } from "../ui";
import type { AccountScreen } from "./screens";

/**
 * The message in `upgradeProblem` and the hint on the `upgrade` screen spell out this number
 * themselves, so a change here has to be made there too.
 */
const SHORTEST_PASSWORD = 6;

/**
 * Returns the first problem in the order of the fields, as a pair that `upgrade` spreads into
 * `ui.bad`, or null if there is none. Five characters fail on `pass` before the repetition is even
 * compared.
 */
function upgradeProblem(form: HTMLFormElement): [field: string, text: string] | null {
  const password = typed(form, "pass");
  if (!G.Account.validName(typed(form, "name"))) return ["name", G.Account.translate({ message: "invalid_name" })];
  if (!typed(form, "email").trim()) return ["email", "Escribe tu email."];
  if (password.length < SHORTEST_PASSWORD) return ["pass", "La contraseña debe tener al menos 6 caracteres."];
  return password === typed(form, "pass2") ? null : ["pass2", "Las contraseñas no coinciden."];
}

/** A guest goes on playing, and has an account once the link was opened. */
export function tellOfLink(ui: AccountUi, email: string, pendingPass = false, more = ""): void {
  // Added only if the password could not be set along with the address and is still to be chosen.
  const later = pendingPass ? " Después podrás fijar la contraseña en «Mi cuenta»." : "";
  const text = `Te hemos enviado un enlace a ${email}. Ábrelo para confirmar el email y tu progreso quedará guardado en esa cuenta.`;
  ui.show("notice", { title: "Revisa tu correo", text: text + later + more }, true);
}

/**
 * Turns the guest into an account without leaving the game. Nothing is sent until the form has no
 * problem left.
 */
function upgrade(form: HTMLFormElement, ui: AccountUi) {
  const problem = upgradeProblem(form);
  if (problem) return ui.bad(form, ...problem);
  void ui.run(async () => {
    // `map` keeps the order, so the three names must stand in the same order as the fields. The
    // password is passed on exactly as typed; only the address and the name are trimmed, since a
    // space may belong to a password.
    const [email, password, name] = ["email", "pass", "name"].map((field) => typed(form, field));
    const { confirm, pendingPass, renameMsg } = await G.Account.upgradeGuest(email.trim(), password, name.trim());
    const suffix = renameMsg && ` (${renameMsg})`;
    // Without a confirmation to wait for, the progress is already saved and the dialog can close.
    // Otherwise the player is told to open the link first.
    if (!confirm) {
      ui.hide();
      G.Account.toast(`Progreso guardado en ${email.trim()}${suffix}`);
      return;
    }
    tellOfLink(ui, email.trim(), pendingPass, suffix);
  });
}

/**
 * The answer decides what follows. With `confirm` the address changes only once the link is
 * opened, so the `sent` screen takes over; without it the change is already done.
 */
function changeEmail(form: HTMLFormElement, ui: AccountUi): void {
  const email = typed(form, "email").trim();
  void ui.run(async () => {
    const { confirm } = await G.Account.changeEmail(email);
    if (confirm) {
      // `sentAt` starts the wait of the resend button on the next screen, and `kind` makes a
      // repeated mail one for a change of address.
      ui.show("sent", { kind: "email", email, sentAt: page.time() }, true);
      return;
    }
    // Back first and the message after it, so that it is told on the screen the player returns to
    // and not on the one being left.
    ui.back();
    ui.msg("Correo cambiado.", "ok");
  });
}

/**
 * Serves both a player who changes the password from the account page and one who arrived by a
 * recovery link. `Account.recovery` tells them apart.
 */
function setPassword(form: HTMLFormElement, ui: AccountUi) {
  const password = typed(form, "pass");
  const problem = passwordProblem(password);
  if (problem) return ui.bad(form, "pass", problem);
  void ui.run(async () => {
    const { Account } = G;
    await Account.setPassword(password);
    // Has to be read before the flag is cleared on the next line, or everyone would get the plain
    // text. A failed request comes to neither line, so the recovery stays open for another try.
    const greeting = Account.recovery ? "Contraseña cambiada. ¡Ya estás dentro!" : "Contraseña cambiada";
    Account.recovery = false;
    ui.hide();
    Account.toast(greeting);
  });
}

/**
 * Clears the mark when the screen is left without a new password. Otherwise a later visit would
 * still greet the player as coming from the mail.
 */
function forgetRecovery(): void {
  G.Account.recovery = false;
}

/**
 * Empty when nothing is pending, so the `upgrade` screen shows no note. Here the address is
 * written in full, unlike the masked one on the account page.
 */
function pendingEmail(): Piece {
  const { pendingEmail = "" } = G.Account.user ?? {};
  return (
    pendingEmail &&
    html`<p class="au-note"><span>Pendiente de confirmar:</span> ${theirs(pendingEmail)}<span>. Abre el enlace del correo.</span></p>`
  );
}

const LINK_COMES =
  "Te enviaremos un enlace al correo nuevo. El cambio se completa al abrirlo; mientras tanto sigues entrando con el actual.";

export const MANAGEMENT_SCREENS = {
  upgrade: {
    layout: "panel",
    title: () => "Guardar progreso",
    html: () => html`
      <p class="au-text">Asocia un email y una contraseña a tu cuenta de invitado. Conservarás tus partidas, estadísticas y desbloqueos.</p>
      ${servesPlayers() && html`<p class="au-text">${keptHere()}</p>`}
      <div class="au-grid">
        ${textField("Nombre de entrenador", "name", {
          value: G.Account.user?.trainerName,
          maxlength: LONGEST_NAME,
          hint: "Puedes cambiar tu nombre automático",
        })}
        ${emailField()}
        ${plainPasswordField("Contraseña", "pass", "Mínimo 6 caracteres")}
        ${plainPasswordField("Repite la contraseña", "pass2")}
      </div>
      ${pendingEmail()}
      ${messageLine()}
      ${primaryButton("Guardar progreso", false)}
      <div class="au-links">
        <button type="button" class="ov-link" data-act="go" data-to="account">Avatar y cerrar sesión</button>
      </div>`,
    // The current name goes along to the check, as on the account page, because the field is
    // already filled with it.
    bind: (form) => bindNameCheck(form, G.Account.user?.trainerName),
    submit: upgrade,
  },

  notice: {
    layout: "panel",
    title: ({ title }) => title ?? "Aviso",
    html: ({ text = "" }) => html`
      <p class="au-text">${text}</p>
      <button type="button" class="ov-btn is-gold au-main-act" data-act="understood">Entendido</button>`,
    actions: {
      // The notice may also be read by someone without a user; closing it then starts the game
      // offline. A guest has a user and simply goes on.
      understood(ui) {
        if (!G.Account.user) G.Account.playOffline();
        ui.hide();
      },
    },
  },

  email: {
    layout: "panel",
    title: () => "Cambiar el correo",
    // The text about the link and the label "Enviar enlace" go together. Where `servesPlayers()`
    // holds, no link is announced and the button just says "Cambiar".
    html: () => html`
      ${!servesPlayers() && html`<p class="au-text">${LINK_COMES}</p>`}
      ${emailField("", "Correo nuevo")}
      ${messageLine()}
      ${primaryButton(servesPlayers() ? "Cambiar" : "Enviar enlace", false)}`,
    submit: changeEmail,
  },

  newpass: {
    layout: "sign-in",
    tab: "Contraseña",
    submit: setPassword,
    onDismiss: forgetRecovery,
    // The opening words about the mail link appear only during a recovery; a player who came from
    // the account page sees just the advice.
    html() {
      const arrival = G.Account.recovery ? "Ya has entrado con el enlace del correo. " : "";
      return html`
        ${heading("Elige tu nueva contraseña", `${arrival}Elige una contraseña que no uses en otros sitios.`)}
        ${passwordField("Contraseña nueva", "new-password")}${passwordMeter()}
        ${messageLine()}
        ${primaryButton("Guardar contraseña", false)}`;
    },
    bind: bindPassword,
    // Escape both forgets the recovery and goes a screen back. Dismissing runs `forgetRecovery`
    // alone.
    onEscape(ui) {
      forgetRecovery();
      ui.back();
    },
  },
} satisfies Record<string, AccountScreen>;
