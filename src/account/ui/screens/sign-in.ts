/** Signing in and up, and asking for a new password. */
import { servesPlayers } from "../../../backend/choice";
import { page } from "../../../core/page";
import { G } from "../../../namespace";
import { keptHere } from "../../lasting";
import { failureText } from "../../overlay/frame";
import { html, type Markup, type Piece } from "../../overlay/html";
import { DEFAULT_AVATAR } from "../../profile";
import { hasGuestProgress } from "../../session/sign-in";
import { authErrorKind } from "../auth-errors";
import { avatarButton, choose, chosenAvatar } from "../avatars";
import { emailProblem, lastEmail, rememberEmail } from "../email-address";
import {
  emailField,
  fieldOf,
  heading,
  messageLine,
  passwordField,
  primaryButton,
  textField,
  typed,
  withoutServer,
} from "../fields";
import { holdBack } from "../hold-back";
import { bindNameCheck, LONGEST_NAME, NAME_RULE } from "../name-check";
import { bindPassword, emailHint, passwordMeter, passwordProblem } from "../passwords";
import type { AccountUi } from "../ui";
import { GUEST_IS_LOST } from "./account-page";
import { tellOfLink } from "./management";
import type { AccountScreen, Remedy } from "./screens";

const NO_SERVER = "No hay conexión con el servidor. Puedes jugar sin conexión.";
/**
 * Tested against the error's code and message joined together, so a match in either is enough, in
 * upper or lower case.
 */
const RATE_LIMIT = /email rate limit|over_email_send_rate_limit/i;
/**
 * Longer than the wait after a mail that did go out, which is 60 seconds on the `sent` screen.
 */
const RATE_LIMIT_SECONDS = 90;

/**
 * `to` names the target for acts that need one. Left empty, the `data-to` attribute is not written
 * at all.
 */
const link = (label: string, act: string, to = ""): Markup =>
  html`<button type="button" class="ov-link" data-act="${act}"${to && html` data-to="${to}"`}>${label}</button>`;

/** Not for guests: they would begin anew, and lose what they have. */
const guestButton = (): Piece =>
  !G.Account.user &&
  html`<button type="button" class="ov-btn" data-act="guest"${withoutServer()}>
      <span>Jugar como invitado</span><small>${keptHere()}</small></button>`;

/** For whoever is signed in, "Jugar sin conexión" only closes the dialog, and nothing is lost. */
const playBlock = (): Markup => html`
  <div class="ov-or au-or"><span>o sin cuenta</span></div>
  <div class="au-play">${guestButton()}
    <button type="button" class="ov-btn is-dashed" data-act="offline">
      <span>Jugar sin conexión</span>
      ${!G.Account.user && html`<small>No se guarda nada: ni partidas ni recompensas.</small>`}</button>
  </div>`;

/**
 * The half of leaving that dismissal needs: `onDismiss` uses it alone, while `leave` adds the
 * closing for Escape. Opened from elsewhere than the first menu, it changes nothing.
 */
function leaveFirst({ opts }: AccountUi): void {
  if (opts.first) G.Account.playOffline();
}

function leave(ui: AccountUi): void {
  leaveFirst(ui);
  ui.hide();
}

/** Into the game, with a greeting. */
function enter(ui: AccountUi, greeting: string, more = ""): void {
  // To be called after the session has been set up, since the greeting reads the name from
  // `G.Account.user`. `more` follows the exclamation mark, as a rename notice does.
  ui.hide();
  G.Account.toast(`¡${greeting}, ${G.Account.user?.trainerName}!${more}`);
}

/**
 * Spread into the sign-in and sign-up screens, which both contain the `playBlock` whose buttons
 * use these names.
 */
const PLAY_ACTIONS: AccountScreen["actions"] = {
  offline(ui) {
    G.Account.playOffline();
    ui.hide();
  },
  // The greeting comes only after the guest session exists. If that fails, `enter` is skipped and
  // the dialog stays open.
  guest: (ui) =>
    ui.run(async () => {
      await G.Account.signInAsGuest();
      enter(ui, "Bienvenido");
    }),
};

/** Shows another sign-in screen in place of this one, with the address that the player wrote. */
const lead = (ui: AccountUi, label: string, screen: string, email: string): Remedy => ({
  label,
  // `first` is handed over explicitly because `show` gets a fresh set of options; without it,
  // leaving the next screen would no longer start offline play.
  fn: () => ui.show(screen, { email, first: ui.opts.first }, true),
});

/** Where mails are sent. */
const recovery = (ui: AccountUi, email: string): Remedy[] =>
  servesPlayers() ? [] : [lead(ui, "Recuperar contraseña", "forgot", email)];

/**
 * The `sent` screen opens only if the mail was accepted. With `sentAt` set to now, its own resend
 * button begins with the full wait.
 */
function resendTo(ui: AccountUi, email: string): void {
  void ui.run(async () => {
    await G.Account.resendConfirm(email, "signup");
    ui.show("sent", { kind: "confirm", email, sentAt: page.time(), first: ui.opts.first }, true);
  });
}

/** Who signs in to another account loses what a guest has. */
async function leavesGuest(): Promise<boolean> {
  const question = { title: "Iniciar sesión", body: [GUEST_IS_LOST], yes: "Iniciar sesión", danger: true };
  // Without a `Confirm` the answer is false, so a guest's progress is not given up unasked.
  return (await G.Confirm?.ask(question)) ?? false;
}

/**
 * Checks the form, then asks a guest for consent, then signs in. A guest with an empty password is
 * therefore told so before being asked to give anything up.
 */
function signIn(form: HTMLFormElement, ui: AccountUi) {
  const email = typed(form, "email").trim();
  const password = typed(form, "pass");
  const problem = emailProblem(email);
  if (problem) return ui.bad(form, "email", problem);
  if (!password) return ui.bad(form, "pass", "Escribe tu contraseña.");

  // The address is remembered only after a successful sign-in, so one that was refused is not
  // offered the next time.
  const signedIn = async () => {
    await G.Account.signIn(email, password);
    rememberEmail(email);
    enter(ui, "Hola");
  };
  // The message is shown for any failure; buttons that lead on are added for two kinds. A bad
  // login offers a new account, and a password reset too unless `servesPlayers()` holds. An
  // unconfirmed address offers the mail again.
  const fail = (error: unknown) => {
    ui.msg(failureText(error), "err");
    const kind = authErrorKind(error);
    if (kind === "bad_login") {
      ui.fix(form, [...recovery(ui, email), lead(ui, "Crear cuenta", "signup", email)]);
    } else if (kind === "unconfirmed") {
      ui.fix(form, [{ label: "Reenviar correo de confirmación", fn: () => resendTo(ui, email) }]);
    }
  };
  const go = () => void ui.run(signedIn, fail);
  // Only someone with guest progress at stake sees the question. Answering no leaves the form as
  // it is, with nothing sent.
  if (hasGuestProgress()) void leavesGuest().then((agrees) => agrees && go());
  else go();
}

/**
 * Makes both `welcome` and `login`, which differ in heading and text alone. `text` is a function
 * so that `servesPlayers()` is asked each time the screen is drawn and not when the module loads.
 */
const signInScreen = (title: string, text: () => string): AccountScreen => ({
  layout: "sign-in",
  tab: "login",
  submit: signIn,
  onEscape: leave,
  onDismiss: leaveFirst,
  // `||` also replaces an empty address with the last one used, which `??` would not do. Without a
  // server the message line says so from the start.
  html: ({ email }) => html`
    ${heading(title, text())}
    <div class="au-grid">
      ${emailField(email || lastEmail())}
      ${passwordField("Contraseña", "current-password")}
    </div>
    ${messageLine(G.Account.hasServer ? "" : NO_SERVER)}
    ${primaryButton("Entrar")}
    <div class="au-links">
      ${!servesPlayers() && html`<button type="button" class="ov-link" data-act="forgot"${withoutServer()}>¿Olvidaste la contraseña?</button>`}
      ${link("¿Sin cuenta? Crea una gratis", "tab", "signup")}
    </div>
    ${playBlock()}`,
  actions: {
    ...PLAY_ACTIONS,
    // Takes along what is in the address field now, not what the screen was opened with, so the
    // player need not type it twice.
    forgot(ui, control) {
      const form = control.closest("form");
      const email = form ? typed(form, "email").trim() : "";
      ui.show("forgot", { email, first: ui.opts.first }, true);
    },
  },
  // The remedy buttons hold the address of the failed attempt. They are removed once it is edited,
  // or they would act on the old one.
  bind(form, ui) {
    fieldOf(form, "email")?.addEventListener("input", () => ui.fix(form, []));
  },
});

/**
 * Checks name, address and password in that order and stops at the first problem, so one field is
 * marked at a time. The avatar needs no check and is read from the chosen button.
 */
function signUp(form: HTMLFormElement, ui: AccountUi) {
  const name = typed(form, "name").trim();
  const email = typed(form, "email").trim();
  const password = typed(form, "pass");
  const avatar = chosenAvatar(form);
  if (!G.Account.validName(name)) return ui.bad(form, "name", G.Account.translate({ message: "invalid_name" }));
  const problem = emailProblem(email);
  if (problem) return ui.bad(form, "email", problem);
  const weakness = passwordProblem(password);
  if (weakness) return ui.bad(form, "pass", weakness);

  const { first } = ui.opts;
  const signedUp = async () => {
    // Read before signing up, because that call may change the very session the answer depends on.
    const wasGuest = hasGuestProgress();
    const result = await G.Account.signUp(email, password, name, avatar);
    rememberEmail(email);
    const suffix = result.renameMsg ? ` (${result.renameMsg})` : "";
    // Three outcomes: a guest who must confirm stays in the game and gets a notice, a newcomer who
    // must confirm goes to the `sent` screen, and anyone else enters right away. A message about
    // the name is passed on in the first and last case.
    if (result.confirm && wasGuest) tellOfLink(ui, email, result.pendingPass, suffix);
    else if (result.confirm)
      ui.show("sent", { kind: "confirm", email, name, avatar, sentAt: page.time(), first }, true);
    else enter(ui, "Bienvenido", suffix);
  };
  // An address already in use leads to signing in with it. A taken name is marked and focused by
  // hand, leaving the message above in place. Other kinds end with the message.
  void ui.run(signedUp, (error) => {
    ui.msg(failureText(error), "err");
    const kind = authErrorKind(error);
    if (kind === "exists") {
      ui.fix(form, [lead(ui, "Iniciar sesión", "login", email), ...recovery(ui, email)]);
    }
    if (kind !== "name_taken") return;
    const field = fieldOf(form, "name");
    field?.classList.add("is-bad");
    field?.focus();
  });
}

/**
 * On success the `sent` screen follows, whose text leaves open whether the address has an account.
 */
function askForPassword(form: HTMLFormElement, ui: AccountUi) {
  const email = typed(form, "email").trim();
  const problem = emailProblem(email);
  if (problem) return ui.bad(form, "email", problem);

  // Noted by `failed` and read once the run is over, since the error itself is not at hand there.
  let isLimited = false;
  const asked = async () => {
    await G.Account.resetPassword(email);
    ui.show("sent", { kind: "reset", email, sentAt: page.time(), first: ui.opts.first }, true);
  };
  const failed = (error: unknown) => {
    ui.msg(failureText(error), "err");
    // The error may lack either part. The empty defaults keep the word "undefined" out of the
    // tested text.
    const { code = "", message = "" } = error as { code?: string; message?: string };
    isLimited = RATE_LIMIT.test(`${code} ${message}`);
  };
  // The button is held back only after a rate limit, counting down from 90 in its label. After
  // other failures the player may try again at once.
  void ui.run(asked, failed).then(() => {
    const button = form.querySelector<HTMLButtonElement>(".au-main-act");
    if (isLimited && button) holdBack(button, RATE_LIMIT_SECONDS, (label, left) => `${label} (${left})`);
  });
}

export const SIGN_IN_SCREENS = {
  welcome: signInScreen("Bienvenido a Gloomwell", () =>
    servesPlayers()
      ? "Inicia sesión para guardar tu progreso, estadísticas y desbloqueos en este dispositivo."
      : "Inicia sesión para guardar tu progreso, estadísticas y desbloqueos en la nube y jugar en cualquier dispositivo.",
  ),
  login: signInScreen("¡Hola de nuevo!", () => "Entra con tu email para seguir con tu aventura."),

  signup: {
    layout: "sign-in",
    tab: "signup",
    submit: signUp,
    onEscape: leave,
    onDismiss: leaveFirst,
    // What was typed before comes back through the options, for instance from "Me equivoqué de
    // email" on the `sent` screen. The password is not among them and has to be typed again.
    html: ({ name = "", email = "", avatar = DEFAULT_AVATAR }) => html`
      ${heading("Crea tu cuenta gratis", "Tu nombre, tu correo y tu Mirlkin inicial. ¡Listo en un minuto!")}
      <div class="au-grid">
        ${textField("Nombre de entrenador", "name", { value: name, maxlength: LONGEST_NAME, hint: NAME_RULE })}
        ${emailField(email, "Email", emailHint())}
        <div class="au-across">${passwordField("Contraseña", "new-password")}${passwordMeter()}</div>
      </div>
      <div class="au-starters" role="group" aria-label="Tu Mirlkin inicial"><span>Tu Mirlkin inicial</span>
        ${G.Account.STARTERS.map((form) => avatarButton(form, form === avatar))}
      </div>
      ${messageLine()}
      ${primaryButton("Crear cuenta")}
      <p class="au-note"><span>Al crear la cuenta aceptas el</span>
        <span class="au-end">${link("aviso legal y la política de privacidad", "legal")}.</span></p>
      ${playBlock()}`,
    actions: {
      ...PLAY_ACTIONS,
      legal: () => G.Legal?.open(),
      // Nothing is saved yet: `signUp` reads the chosen button when the form is sent. Until then
      // just the arena's `data-form` follows the choice.
      avatar(_ui, control) {
        const arena = control.closest("form")?.querySelector<HTMLElement>(".au-arena");
        if (choose(control) && arena) arena.dataset.form = control.dataset.form;
      },
    },
    // The listener sits on the form, so typing in any field removes the remedies of the last
    // attempt, not just typing in the address.
    bind(form, ui) {
      bindNameCheck(form);
      bindPassword(form);
      form.addEventListener("input", () => ui.fix(form, []));
    },
  },

  forgot: {
    layout: "sign-in",
    tab: "login",
    submit: askForPassword,
    onDismiss: leaveFirst,
    html: ({ email }) => html`
      ${heading(
        "Recupera tu contraseña",
        "Escribe el email de tu cuenta y te enviamos un enlace para elegir una contraseña nueva. Tu progreso no se toca.",
      )}
      ${emailField(email || lastEmail())}
      ${messageLine()}
      ${primaryButton("Enviar enlace")}
      <div class="au-links">
        ${link("Volver a iniciar sesión", "tab", "login")}
        ${link("¿Sin cuenta? Crea una gratis", "tab", "signup")}
      </div>`,
    // Passes all options on, so the address and `first` survive the step back. Escape here returns
    // to the login instead of leaving, as it does on the other sign-in forms.
    onEscape: (ui) => ui.show("login", ui.opts, true),
  },
} satisfies Record<string, AccountScreen>;
