/** Set-ups, in order: the backend, hosted or built in. */
import { setupLocalBackend } from "../backend/local-backend";
import { setupSupa } from "../backend/supa";

export function backend(): void {
  setupSupa();
  setupLocalBackend();
}
