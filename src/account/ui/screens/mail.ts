/** What to do with a mail that was sent, and with one whose link no longer works. */
import { page } from "../../../core/page";
import { G } from "../../../namespace";
import { html, theirs } from "../../overlay/html";
import { mailboxOf } from "../email-address";
import { heading, messageLine } from "../fields";
import { holdBack } from "../hold-back";
import type { AccountUi } from "../ui";
import type { AccountScreen, ScreenOptions } from "./screens";

/**
 * Taken from the screen option, without undefined. A kind added there makes `TEXTS` fail to
 * compile until it has its texts.
 */
type MailKind = NonNullable<ScreenOptions["kind"]>;

/**
 * The first half of each link is written into `data-act`, so it has to be a key of the `sent`
 * screen's actions, or the link does nothing of its own there. `steps` takes the trainer name,
 * which may be empty.
 */
interface MailText {
  title: string;
  lead: string;
  steps(name: string): string[];
  links: [act: string, label: string][];
}

/**
 * Seconds between two mails, counted from `sentAt`.
 */
const RESEND_AFTER = 60;
const OPEN_MAIL = "Abre el correo de Gloomwell.";

const TEXTS: Record<MailKind, MailText> = {
  confirm: {
    title: "Confirma tu correo",
    lead: "Te hemos enviado un enlace de confirmación a:",
    // The name is known after a sign-up but not when the mail was asked for from the sign-in form.
    // An empty one gives the shorter sentence, without empty quotation marks.
    steps: (name) => [
      ...[OPEN_MAIL, "Pulsa el enlace de confirmación."],
      name ? `Vuelve aquí e inicia sesión: tu perfil «${name}» ya estará creado.` : "Vuelve aquí e inicia sesión.",
    ],
    links: [
      ["login", "Ya lo he confirmado: iniciar sesión"],
      ["signup", "Me equivoqué de email"],
    ],
  },
  reset: {
    title: "Revisa tu correo",
    lead: "Si hay una cuenta con este email, te hemos enviado un enlace para elegir una contraseña nueva:",
    steps: () => [OPEN_MAIL, "Pulsa el enlace.", "Elige tu nueva contraseña: entrarás directamente."],
    links: [
      ["forgot", "Probar con otro email"],
      ["login", "Volver a iniciar sesión"],
    ],
  },
  email: {
    title: "Confirma tu correo nuevo",
    lead: "Te hemos enviado un enlace de confirmación al correo nuevo:",
    steps: () => [
      ...[OPEN_MAIL, "Pulsa el enlace para completar el cambio."],
      "Hasta entonces sigues entrando con tu correo actual.",
    ],
    links: [["understood", "Entendido"]],
  },
};

const ENVELOPE = html`
  <svg viewBox="0 0 16 12" shape-rendering="crispEdges" aria-hidden="true">
    <path fill="#1c1440" d="M0 0h16v12H0z"/><path fill="#f4f0ff" d="M1 1h14v10H1z"/>
    <path fill="#b9aedb" d="M1 1h2v1H1zM3 2h2v1H3zM5 3h1v1H5zM6 4h1v1H6zM7 5h2v1H7zM9 4h1v1H9zM10 3h1v1h-1zM11 2h2v1h-2zM13 1h2v1h-2z"/>
    <path fill="#ffd23c" d="M7 6h2v1h1v2H9v1H7V9H6V7h1z"/>
  </svg>`;

/**
 * `sentAt` is in milliseconds, the wait in seconds. For a mail sent 20.4 seconds ago, 20 whole
 * seconds have passed and the button is held for another 40. After a minute or more nothing is
 * held back.
 */
function waitToResend(button: HTMLButtonElement, sentAt: number): void {
  const left = RESEND_AFTER - Math.floor((page.time() - sentAt) / 1000);
  if (left > 0) holdBack(button, left, (label, seconds) => `${label} (${seconds} s)`);
}

/**
 * Repeats the mail that brought the player here: a password reset has its own call, while the
 * other two kinds share `resendConfirm` and differ in the type they pass.
 */
async function resend(ui: AccountUi, button: HTMLButtonElement): Promise<void> {
  const { kind = "confirm", email = "" } = ui.opts;
  // Set by the last step of the callback, so after the run it tells a mail that went out from one
  // that failed. A failed attempt does not start a new wait.
  let isSent = false;
  await ui.run(async () => {
    if (kind === "reset") await G.Account.resetPassword(email);
    else await G.Account.resendConfirm(email, kind === "email" ? "email_change" : "signup");
    // Written back to the options because `bind` reads the time from there. Without it, drawing
    // the screen again would count from the earlier mail and release the button too soon.
    ui.opts.sentAt = page.time();
    ui.msg("Correo reenviado. Revisa también el spam.", "ok");
    isSent = true;
  });
  if (isSent) waitToResend(button, page.time());
}

/** On to another screen of the flow, with what it may fill in. */
const onTo =
  (screen: string, ...kept: (keyof ScreenOptions)[]) =>
  (ui: AccountUi): void => {
    // `first` is carried along in every case, since later screens need it to decide whether
    // leaving means playing offline. `onTo("login", "email")` thus passes `email` and `first`, and
    // drops `kind` and `sentAt`.
    const options = Object.fromEntries([...kept, "first" as const].map((key) => [key, ui.opts[key]]));
    ui.show(screen, options, true);
  };

export const MAIL_SCREENS = {
  sent: {
    layout: "sign-in",
    tab: "Correo enviado",
    // Without a kind the texts are those for confirming a sign-up, the same default that `resend`
    // uses, so the text and the mail agree.
    html({ kind = "confirm", email = "", name = "" }) {
      const { title, lead, steps, links } = TEXTS[kind];
      const mailbox = mailboxOf(email);
      // Exists only if `mailboxOf` knows an inbox for the address. Without it "Reenviar correo"
      // turns gold instead, so the row keeps one main button.
      const open =
        mailbox &&
        html`<a class="ov-btn is-gold" href="${mailbox.inbox}" target="_blank" rel="noopener noreferrer">Abrir ${mailbox.name}</a>`;
      return html`
        ${heading(title, lead)}
        <div class="au-address">${ENVELOPE}${theirs(email)}</div>
        <ol class="au-steps">${steps(name).map((step) => html`<li>${step}</li>`)}</ol>
        <p class="au-note">¿No llega? Mira en spam o promociones. Puede tardar un par de minutos.</p>
        ${messageLine()}
        <div class="au-row">${open}
          <button type="button" class="ov-btn${!open && " is-gold"}" data-act="resend">Reenviar correo</button></div>
        <div class="au-links">${links.map(
          ([act, label]) => html`<button type="button" class="ov-link" data-act="${act}">${label}</button>`,
        )}</div>`;
    },
    // The wait starts from when the mail was sent and not from when the screen was drawn. A
    // missing time counts as 0, long past, and leaves the button free at once.
    bind(form, ui) {
      const button = form.querySelector<HTMLButtonElement>('[data-act="resend"]');
      if (button) waitToResend(button, ui.opts.sentAt ?? 0);
    },
    actions: {
      // The cast holds because this action's name stands on a `button` element in the markup
      // above.
      resend: (ui, button) => void resend(ui, button as HTMLButtonElement),
      understood: (ui) => ui.hide(),
      login: onTo("login", "email"),
      forgot: onTo("forgot", "email"),
      signup: onTo("signup", "email", "name", "avatar"),
    },
    // Someone who came through the first menu and has no account goes on offline. A signed-in
    // player, for instance one changing the address, just gets the dialog closed.
    onEscape(ui) {
      if (ui.opts.first && !G.Account.user) G.Account.playOffline();
      ui.hide();
    },
    onDismiss(ui) {
      if (ui.opts.first) G.Account.playOffline();
    },
  },

  linkerr: {
    layout: "sign-in",
    tab: "Enlace del correo",
    html: () => html`
      ${heading(
        "Ese enlace ya no sirve",
        "Los enlaces del correo caducan pronto y solo valen una vez. Si era para confirmar tu cuenta, puede que ya esté confirmada: prueba a iniciar sesión. Si era para cambiar la contraseña, pide otro.",
      )}
      <div class="au-row">
        <button type="button" class="ov-btn is-gold" data-act="login">Iniciar sesión</button>
        <button type="button" class="ov-btn" data-act="forgot">Pedir otro enlace para la contraseña</button>
      </div>`,
    actions: { login: onTo("login"), forgot: onTo("forgot") },
    // Concerns the first menu only; opened at another time, dismissing this screen changes nothing
    // about how the player plays.
    onDismiss(ui) {
      if (ui.opts.first) G.Account.playOffline();
    },
  },
} satisfies Record<string, AccountScreen>;
