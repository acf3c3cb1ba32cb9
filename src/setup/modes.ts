/** Set-ups, in order: ways to play. */
import { setupModeScreen } from "../modes/mode-screen";

export function modes(): void {
  setupModeScreen();
}
