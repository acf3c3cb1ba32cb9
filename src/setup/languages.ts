/** Set-ups, in order: languages, then what kind of device this is. */
import { setupDevice } from "../core/browser/device";
import { setupI18n } from "../i18n/i18n";

export function languages(): void {
  setupI18n();
  setupDevice();
}
