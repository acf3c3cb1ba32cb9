/** What the home menu shows of the account, and where its card leads. */
import { page } from "../core/page";
import type { Game } from "../game/game";
import { extend, G } from "../namespace";
import type { Account } from "./account";
import { tidyAddress } from "./session/email-link";
import { choseOffline } from "./session/session";

export interface AccountMenu {
  cardLabel(): string;
  cardAction(): Promise<void>;
  /** The chip that tells the status. */
  tag(): { text: string; color: string };
  /** Opens the screen that a player should see first. */
  onMenuReady(game: Game): void;
}

declare module "./account" {
  interface Account extends AccountMenu {}
}

/**
 * Answers null when nothing needs to open. A link error goes before the welcome, and picking it
 * uses it up.
 */
function firstScreen(account: Account): string | null {
  const { emailLink, client, user, status } = account;
  if (emailLink?.error && client && !user) {
    // Cleared here, so that the next menu does not show the same error again.
    account.emailLink = null;
    tidyAddress();
    return "linkerr";
  }
  return status === "signedOut" && client && !choseOffline() ? "welcome" : null;
}

export function setupMenuEntry(): void {
  extend<Account, AccountMenu>(G.Account, {
    cardLabel() {
      // Tested before the status: without a user, even an offline account offers to sign in.
      if (!this.user) return "Iniciar sesión";
      if (this.status === "offline") return "Reconectar";
      return this.user.isGuest ? "Guardar progreso" : "Mi cuenta";
    },

    async cardAction() {
      // The cases follow those of `cardLabel`, so that the card does what it says.
      if (!this.user) this.ui?.show("welcome");
      else if (this.status !== "offline") this.ui?.show(this.user.isGuest ? "upgrade" : "account");
      else this.toast((await this.reconnect()) === "signedIn" ? "Conectado de nuevo" : "Sigue sin haber conexión");
    },

    tag() {
      // Loading and offline come before the user, so an offline guest reads "Sin conexión", not
      // "Invitado".
      if (this.status === "loading") return { text: "Conectando", color: "#8a8aa0" };
      if (this.status === "offline") return { text: "Sin conexión", color: "#ff9a60" };
      if (!this.user) return { text: "Sin cuenta", color: "#8a8aa0" };
      return this.user.isGuest ? { text: "Invitado", color: "#7ab8ff" } : { text: "En línea", color: "#6fdc5a" };
    },

    onMenuReady() {
      const { ui } = this;
      // Stands before the returns below, so that it is told even without a `ui`.
      if (page.forgetful) this.toast("Este navegador no guarda datos: tu progreso acaba al cerrar la página");
      if (G.query.bot || !ui) return;
      if (this.recovery) {
        ui.show("newpass");
        return;
      }
      // Asked only while no screen is visible, since `firstScreen` would otherwise use up a link
      // error that nobody gets to see.
      const screen = ui.visible ? null : firstScreen(this);
      if (screen) ui.show(screen, { first: true });
    },
  });
}
