/** What the buttons of the account's page share. */
import type { AccountUi } from "./ui";

/** The first click on a dangerous button only arms it, and changes what it says; true at the second. */
export function isArmed(button: HTMLElement, warning: string): boolean {
  if (button.dataset.armed) return true;
  button.dataset.armed = "yes";
  button.textContent = warning;
  return false;
}

/** Makes a call whose effect shows on the page. */
export const changing = (ui: AccountUi, change: () => Promise<unknown>, told = ""): Promise<void> =>
  ui.run(async () => {
    await change();
    ui.render();
    if (told) ui.msg(told, "ok");
  });
