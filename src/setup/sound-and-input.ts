/** Set-ups, in order: sound, then keys, mouse and gamepad. */
import { setupPadButtons } from "../core/gamepad/buttons";
import { setupGamepad } from "../core/gamepad/gamepad";
import { setupPadPointer } from "../core/gamepad/pointer";
import { setupInput } from "../core/input";
import { setupAmbience } from "../core/sound/ambience";
import { setupAudio } from "../core/sound/audio";
import { setupCries } from "../core/sound/cries";
import { setupCues } from "../core/sound/cues";
import { setupMusic } from "../core/sound/music";

/**
 * Sets up sound and input before any content exists. Keys may be pressed while a page still waits
 * for the second half, so what answers them there cannot count on a game.
 */
export function soundAndInput(): void {
  setupAudio();
  setupCues();
  setupCries();
  setupMusic();
  setupAmbience();
  // Goes before the gamepad's set-ups, which may then build on the general input.
  setupInput();
  setupPadButtons();
  setupPadPointer();
  setupGamepad();
}
