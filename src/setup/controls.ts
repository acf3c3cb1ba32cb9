/** Set-ups, in order: the auto-player, controls on the screen, and the page around the stage. */
import { setupBot } from "../bot/bot";
import { setupArena } from "../combat/arena";
import { setupCrashCrumb } from "../core/browser/crash-crumb";
import { setupCursor } from "../core/cursor/cursor";
import { setupTouchPlaces } from "../core/touch/places";
import { setupTouch } from "../core/touch/touch";
import { setupMargins } from "../fx/room/margins";
import { setupTouchDraw } from "../hud/touch/draw";
import { setupTouchEditor } from "../hud/touch/editor";
import { setupTouchEditorDraw } from "../hud/touch/editor-draw";

/**
 * Closes the whole set-up: after this chapter only `Object.create(G)` follows, so a member that
 * one of these adds to `G` is there in time for it.
 */
export function controls(): void {
  setupBot();
  setupArena();
  // The places, drawing and editor of touch follow this, and the editor comes before its own
  // drawing.
  setupTouch();
  setupTouchPlaces();
  setupTouchDraw();
  setupTouchEditor();
  setupTouchEditorDraw();
  setupCursor();
  setupCrashCrumb();
  // Last of all the set-ups, so a wrap made here would lie outside every earlier wrap of the same
  // function.
  setupMargins();
}
