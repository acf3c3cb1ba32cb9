/** The gamepad on the canvas menus: it presses the keys that a menu knows, and moves a pointer of its own. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { page } from "../page";
import { BUTTON } from "./buttons";
import { clickPointer, movePointer, pointerShown } from "./pointer";
import { actionWentDown, arrows, type PadReading, wentDown } from "./reading";
import { fires } from "./repeat";

const ARROW_WAIT = 110;
/**
 * The tilt is measured after the dead zone: with the standard 0.22, the raw stick must pass 0.22 +
 * 0.3 * 0.78 = 0.454.
 */
const WHEEL = { tilt: 0.3, wait: 130 };

let lastNotch = Number.NEGATIVE_INFINITY;

function turnWheel({ rightY }: PadReading): void {
  const now = page.now();
  // However far the stick leans, a notch counts one, and the next must wait until more than 130 ms
  // have passed.
  if (now - lastNotch <= WHEEL.wait) return;
  G.Input.mouse.wheel += Math.sign(rightY);
  lastNotch = now;
}

/** Whether any is held. */
function holdArrows(pad: PadReading): boolean {
  const { Input } = G;
  let any = false;
  // The walk goes on after a held arrow, because `fires` must hear of each release to drop its
  // timer; otherwise a quick second press would wait for the old one.
  for (const [key, isHeld] of Object.entries(arrows)) {
    const held = isHeld(pad);
    any ||= held;
    // The flag answers `down` for as long as the arrow is held, the press below answers `hit` for
    // one step.
    Input.padArrows[key] = held;
    if (fires(key, held, ARROW_WAIT)) Input.press(key);
  }
  return any;
}

/** The start button confirms too, and closes the pause that it opened. */
function confirm(pad: PadReading, game: Game): void {
  const { Input } = G;
  const start = actionWentDown(pad, "pause");
  if (start && game.state === "pause") Input.press("Escape");
  else if (start) Input.press("Enter");
  else if (pointerShown()) clickPointer(pad);
  else if (wentDown(pad, BUTTON.down)) Input.press("Enter");
}

export function driveMenus(pad: PadReading, game: Game): void {
  const { Input } = G;
  if (pad.held[BUTTON.left] && Math.abs(pad.rightY) > WHEEL.tilt) turnWheel(pad);
  else movePointer(pad);
  // Comes before `confirm`, so that the lowest button presses Enter at once instead of clicking
  // where the pointer stood.
  if (holdArrows(pad)) Input.hidePadCursor();
  confirm(pad, game);

  if (wentDown(pad, BUTTON.right)) Input.press("Escape");
  if (wentDown(pad, BUTTON.leftShoulder) || wentDown(pad, BUTTON.leftTrigger)) Input.press("q");
  if (wentDown(pad, BUTTON.rightShoulder) || wentDown(pad, BUTTON.rightTrigger)) Input.press("e");
  if (game.state === "inventory" && actionWentDown(pad, "inventory")) Input.hitAction("inventory");
}
