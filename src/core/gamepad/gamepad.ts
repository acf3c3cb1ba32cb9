/**
 * The gamepad, looked at once a step before anybody asks for input. In a room it moves, aims and hits actions; on a
 * menu it presses keys; on an overlay of the page it moves the focus.
 */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { InputDevices } from "../input";
import { alongAxis, unitVector, type Vector } from "../math";
import { page } from "../page";
import { BUTTON, kindOf } from "./buttons";
import { driveMenus } from "./menus";
import { driveCard, driveOverlay, labelCard, openOverlay } from "./overlays";
import {
  actionWentDown,
  dpadHeld,
  findPad,
  freshReading,
  type PadReading,
  readPad,
  rememberButtons,
  rightLength,
  wentDown,
} from "./reading";

export interface PadPolling {
  pollPad(game: Game): void;
  padConnected(): boolean;
  /** The player's hands are on the pad. */
  usingPad(): boolean;
  rumble(ms?: number, strong?: number, weak?: number): void;
}

declare module "../input" {
  interface InputDevices extends PadPolling {}
}

const AIM_TILT = 0.35;
/** A pad that leaves so soon after it shook was thrown out by shaking. */
const SHAKEN_OUT = 4000;
/** Milliseconds between looks whether a card waits for the pad. */
const LABEL_EVERY = 500;

const reading = freshReading();
let device: Gamepad | null = null;
let deviceId = "";
let shookAt = Number.NEGATIVE_INFINITY;

/** Hands the first new button to whoever asked for it; that press does nothing else. */
function capture(pad: PadReading): boolean {
  const { Input } = G;
  const take = Input.capturePad;
  if (!take) return false;
  const button = pad.held.findIndex((_, i) => wentDown(pad, i));
  if (button < 0) return false;
  Input.capturePad = null;
  rememberButtons(pad);
  take(button);
  return true;
}

/** Half a tilt is half the speed; the d-pad's diagonal is no faster than its axes. */
function movement(pad: PadReading): Vector | null {
  const { held } = pad;
  const axis = (plus: number, minus: number) => Number(held[plus] ?? false) - Number(held[minus] ?? false);
  const cross = dpadHeld(pad);
  const x = cross ? axis(BUTTON.padRight, BUTTON.padLeft) : pad.leftX;
  const y = cross ? axis(BUTTON.padDown, BUTTON.padUp) : pad.leftY;
  const length = Math.hypot(x, y);
  return length > 0 ? { x: x / Math.max(1, length), y: y / Math.max(1, length) } : null;
}

/** The four face buttons shoot their way, as far as no action wants them. */
function faceAim({ held }: PadReading): Vector | null {
  const { Input } = G;
  const isFree = (button: number) => !Input.PAD_ACTS.some(({ id }) => Input.padOf(id).includes(button));
  const pressed = (button: number) => Number(held[button] && isFree(button));
  return unitVector(pressed(BUTTON.right) - pressed(BUTTON.left), pressed(BUTTON.down) - pressed(BUTTON.up));
}

function aim(pad: PadReading, playing: boolean): Vector | null {
  const { rightX: x, rightY: y } = pad;
  if (rightLength(pad) <= AIM_TILT) return playing && G.Settings.padFaceShoot !== false ? faceAim(pad) : null;
  return G.Settings.padAim === "4" ? alongAxis({ x, y }) : unitVector(x, y);
}

function changeCreature(pad: PadReading, game: Game): void {
  if (!G.Team || !game.player) return;
  if (actionWentDown(pad, "teamNext")) G.Team.cycle(game.player, 1);
  else if (actionWentDown(pad, "teamPrev")) G.Team.cycle(game.player, -1);
}

function drivePlay(pad: PadReading, game: Game): void {
  const { Input } = G;
  if (wentDown(pad, BUTTON.down)) Input.press("Enter");
  if (G.Liga.blocking(game)) {
    if (wentDown(pad, BUTTON.padLeft)) Input.press("ArrowLeft");
    if (wentDown(pad, BUTTON.padRight)) Input.press("ArrowRight");
    if (wentDown(pad, BUTTON.right)) Input.press("Escape");
  }
  for (const { id } of Input.PAD_ACTS) if (actionWentDown(pad, id)) Input.hitAction(id);
  changeCreature(pad, game);
}

async function shake(motor: GamepadHapticActuator, ms: number, strong: number, weak: number): Promise<void> {
  shookAt = page.now();
  try {
    await motor.playEffect("dual-rumble", { duration: ms, strongMagnitude: strong, weakMagnitude: weak });
  } catch {}
}

function forgetPad(): void {
  G.Input.pad = null;
  reading.before.length = 0;
  if (!device) return;
  device = null;
  G.Input.hidePadCursor(); // with it goes what its pointer held down
}

function onDisconnect(): void {
  const { Settings } = G;
  if (page.now() - shookAt >= SHAKEN_OUT || Settings.rumble === false) return;
  Settings.rumble = false;
  Settings.save();
  G.Account.toast("El mando se desconectó al vibrar: vibración desactivada (Opciones > Controles)");
}

export function setupGamepad(): void {
  extend<InputDevices, PadPolling>(G.Input, {
    pollPad(game) {
      const { Input } = G;
      for (const key in Input.padArrows) Input.padArrows[key] = false;
      const found = findPad();
      if (!found) return forgetPad();
      device = found;
      if (found.id !== deviceId) {
        deviceId = found.id;
        Input.padKind = kindOf(deviceId);
      }
      readPad(reading, found);
      if (capture(reading)) return;

      const playing = game?.state === "play";
      const overlay = page.live ? openOverlay(playing) : null;
      Input.pad = { move: movement(reading), shoot: aim(reading, playing) };
      if (Input.pad.move || Input.pad.shoot || reading.held.includes(true)) {
        Input.lastDevice = "pad";
        G.Mobile.hwUsed();
      }
      if (overlay || playing) Input.hidePadCursor();
      if (overlay) driveOverlay(reading, overlay);
      else if (playing) drivePlay(reading, game);
      else driveMenus(reading, game);
      if (page.live && !playing) driveCard(reading);
      rememberButtons(reading);
    },

    padConnected: () => device !== null,
    usingPad: () => device !== null && G.Input.lastDevice === "pad",

    rumble(ms = 120, strong = 0.6, weak = 0.4) {
      const motor = device?.vibrationActuator;
      if (motor?.playEffect && G.Settings.rumble !== false) void shake(motor, ms, strong, weak);
    },
  });
  page.listen("gamepaddisconnected", onDisconnect);
  if (page.live) page.every(LABEL_EVERY, labelCard);
}
