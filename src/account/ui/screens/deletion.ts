/** The end of an account: what goes with it, a word typed to be sure, and a farewell. */
import { servesPlayers } from "../../../backend/choice";
import { G } from "../../../namespace";
import { failureText } from "../../overlay/frame";
import { html } from "../../overlay/html";
import { ownedCount } from "../account-facts";
import { authErrorKind } from "../auth-errors";
import { fieldOf, heading, messageLine, passwordField, textField, typed } from "../fields";
import type { AccountUi } from "../ui";
import type { AccountScreen } from "./screens";

/** Typed to confirm, in the player's language; these two always count. */
const WORD = "BORRAR";
/**
 * In lower case because `isMeant` lowers the typed word before comparing. An entry with a capital
 * letter would never match.
 */
const ALWAYS = ["borrar", "delete"];

/**
 * Guests and accounts without a password have none to give. Both the markup and `isMeant` ask this
 * function, so the field is shown exactly when it is required; deciding it separately could leave
 * the button disabled with no field to fill in.
 */
const asksPassword = (): boolean => !G.Account.user?.isGuest && !G.Account.needsPassword();

/**
 * Balances not known yet are listed as 0. The line about Discord appears only where
 * `servesPlayers()` is false, the same condition under which the account page shows its Discord
 * panel.
 */
function losses(): string[] {
  const { Account } = G;
  const [fichas, mega, gold] = [Account.fichas(), Account.megaTickets(), Account.goldTickets()].map((sum) => sum ?? 0);
  return [
    `${ownedCount()} Mirlkin conseguidos y sus shinys`,
    `${fichas} fichas, ${mega} Tickets Mega y ${gold} Tickets Dorados`,
    `${Account.profile?.stats.runs ?? 0} partidas jugadas, tus récords y tu partida guardada`,
    "Tu puesto en el Ranking, tus amigos y tus compras del Mercado",
    ...(servesPlayers() ? [] : ["Tu vínculo con el Discord (se te quitarán los roles)"]),
  ];
}

/**
 * Trimmed and lowercased on both sides: " Borrar " becomes "borrar" and counts, whatever the
 * translated word is. The password only has to be filled in here; whether it is right turns out in
 * `Account.deleteAccount`.
 */
function isMeant(form: HTMLFormElement): boolean {
  const word = typed(form, "confirm").trim().toLowerCase();
  const isWord = [G.T(WORD).trim().toLowerCase(), ...ALWAYS].includes(word);
  return isWord && (!asksPassword() || typed(form, "pass") !== "");
}

/**
 * Tests the form again on its own instead of relying on the disabled state of the button. An
 * unconfirmed form ends here without a message.
 */
function deleteAccount(form: HTMLFormElement, ui: AccountUi): void {
  if (!isMeant(form)) return;
  const deleted = async () => {
    const { shared } = await G.Account.deleteAccount(typed(form, "pass"));
    // Reached only once the deletion has resolved. `shared` travels on as a screen option, because
    // the farewell chooses its text by it.
    ui.show("deleted", { shared }, true);
  };
  // A wrong password is marked at its field, if the form has one. Any other failure, or a wrong
  // login on a form without that field, goes to the message line.
  void ui.run(deleted, (error) => {
    const text = failureText(error);
    if (authErrorKind(error) === "bad_login" && fieldOf(form, "pass")) ui.bad(form, "pass", text);
    else ui.msg(text, "err");
  });
}

export const DELETION_SCREENS = {
  delete: {
    layout: "panel",
    title: () => "Borrar cuenta",
    // The submit button starts out disabled, and `bind` enables it once the form is meant. The two
    // ways back are plain buttons, so they cannot submit.
    html: () => html`
      <p class="au-text au-warning">Esta acción es definitiva: no se puede deshacer ni recuperar, ni siquiera escribiéndonos.</p>
      <div class="au-losses"><h3>Se borrará para siempre</h3>
        <ul>${losses().map((loss) => html`<li>${loss}</li>`)}</ul></div>
      <p class="au-note"><span>¿Solo quieres cambiar de nombre o de correo? No hace falta borrar nada:</span>
        <button type="button" class="ov-link" data-act="back">volver a Mi cuenta</button></p>
      <div class="${asksPassword() && "au-grid"}">
        ${asksPassword() && passwordField("Tu contraseña (para confirmar que eres tú)", "current-password")}
        ${textField(`Escribe ${G.T(WORD)} para confirmar`, "confirm", { placeholder: G.T(WORD) })}
      </div>
      ${messageLine()}
      <div class="au-row">
        <button type="button" class="ov-btn is-gold" data-act="back">Mejor no, volver</button>
        <button type="submit" class="ov-btn is-red" disabled>Borrar mi cuenta para siempre</button>
      </div>`,
    // `.is-red` picks out the submit button, the one red button on this screen. A second one
    // placed before it would be switched in its stead.
    bind(form) {
      const button = form.querySelector<HTMLButtonElement>(".is-red");
      fieldOf(form, "confirm")?.setAttribute("autocapitalize", "characters");
      // Input events bubble, so one listener on the form covers both the word and the password.
      // The button is disabled again as soon as either stops fitting.
      form.addEventListener("input", () => {
        if (button) button.disabled = !isMeant(form);
      });
    },
    submit: deleteAccount,
  },

  deleted: {
    layout: "sign-in",
    tab: "Tu cuenta",
    // A sign-in that lives on elsewhere takes precedence over the note on Discord roles, so at
    // most one of the two follows the first sentence. With neither, nothing is added.
    html({ shared }) {
      const gone = "Hemos borrado tu perfil, tus Mirlkin, tus partidas y tus datos de Gloomwell.";
      const otherwise = servesPlayers() ? "" : "Si estabas en nuestro Discord, los roles se quitarán en unos minutos.";
      const rest = shared
        ? "Tu email sigue activo para otro de nuestros servicios, así que el acceso se conserva; en Gloomwell empezarías de cero."
        : otherwise;
      return html`
        ${heading("Tu cuenta se ha eliminado", `${gone} ${rest}`)}
        <p class="au-note">Gracias por jugar. Si algún día quieres volver, podrás crear una cuenta nueva (empezarás de cero).</p>
        <div class="au-row">
          <button type="button" class="ov-btn is-gold" data-act="anew">Crear una cuenta nueva</button>
          <button type="button" class="ov-btn" data-act="dismiss">Cerrar</button>
        </div>`;
    },
    actions: { anew: (ui) => ui.show("signup", {}, true) },
    // Closes the dialog, where the default would go one screen back, to pages of an account that
    // has just been deleted.
    onEscape: (ui) => ui.hide(),
  },
} satisfies Record<string, AccountScreen>;
