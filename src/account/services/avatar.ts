/** The player's picture. */
import { page } from "../../core/page";
import type { FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { notify } from "../account";
import { awaitResult, requireBackend, withBackend } from "../calls";
import { userError } from "../errors";
import { amendProfile } from "../sync/profile";

export interface AccountAvatar {
  setAvatar(form: FormKey): Promise<{ ok: true }>;
  /** Dresses the player's picture like their creature. */
  syncSkinAvatar(): Promise<void>;
}

declare module "../account" {
  interface Account extends AccountAvatar {}
}

const DRESS_AFTER = 3000;

/** Once a device and player, some time after signing in. */
export function dressSoon(): void {
  // The user is read when the timer fires, not when it is set: someone who has signed out by then
  // is passed over.
  page.after(DRESS_AFTER, () => {
    const { user } = G.Account;
    if (!user || page.stored(`gloomwell.skinav.${user.id}`)) return;
    // Marked before the attempt, so a failed one is not repeated here on later sign-ins.
    page.store(`gloomwell.skinav.${user.id}`, "1");
    void G.Account.syncSkinAvatar();
  });
}

export function setupAvatar(): void {
  extend<Account, AccountAvatar>(G.Account, {
    setAvatar: (form) =>
      withBackend(async () => {
        const { user } = G.Account;
        if (!user) throw userError("Inicia sesión para elegir avatar.");
        // The backend comes first: if the update throws, the local profile stays as it was and no
        // one is notified.
        await awaitResult(requireBackend().from("glw_profiles").update({ avatar_dex: form }).eq("id", user.id));
        amendProfile(user.id, { avatar_dex: form });
        notify();
        return { ok: true };
      }),

    async syncSkinAvatar() {
      const { user, profile } = this;
      // Falsy without a user or a loaded profile, and then nothing happens.
      const form = user && profile && G.Skins.avatarFor(profile.avatar_dex);
      // Writes only when the picture would change. A failure is swallowed, since the player didn't
      // ask for this.
      if (form && form !== profile.avatar_dex) await this.setAvatar(form).catch(() => {});
    },
  });
}
