/**
 * Progress that lives on this device lasts as long as its browser keeps it. Apple's deletes what a site has stored after a
 * week without a visit, unless the game stands on the home screen: players are told, and the browser is asked to keep it.
 */
import { isApple } from "../core/page";
import { G } from "../namespace";
import { hasAccount } from "./account";
import { hasGuestProgress } from "./session/sign-in";

export const keptHere = (): string =>
  isApple() && !G.Mobile.standalone
    ? "Tu progreso vive en este dispositivo. Safari lo borra tras una semana sin visitas, salvo en la pantalla de inicio, donde empiezas de cero."
    : "Tu progreso vive en este dispositivo.";

export function setupLasting(): void {
  if (!isApple()) return; // others put the question to the player
  let isAsked = false;
  G.Account.onChange(() => {
    if (isAsked || !(hasAccount() || hasGuestProgress())) return;
    isAsked = true;
    navigator.storage?.persist?.().catch(() => {});
  });
}
