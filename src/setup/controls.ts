/** Set-ups, in order: the auto-player, controls on the screen, and the page around the stage. */
import { setupArena } from "../combat/arena";
import { setupBot } from "../core/bot/bot";
import { setupCrashCrumb } from "../core/browser/crash-crumb";
import { setupView } from "../core/browser/view";
import { setupCursor } from "../core/cursor/cursor";
import { setupTouchDraw } from "../core/touch/draw";
import { setupTouchEditor } from "../core/touch/editor";
import { setupTouchEditorDraw } from "../core/touch/editor-draw";
import { setupTouchPlaces } from "../core/touch/places";
import { setupTouch } from "../core/touch/touch";

export function controls(): void {
  setupBot();
  setupArena();
  setupTouch();
  setupTouchPlaces();
  setupTouchDraw();
  setupTouchEditor();
  setupTouchEditorDraw();
  setupCursor();
  setupCrashCrumb();
  setupView();
}
