/** Choosing a key or a button: the next one that is pressed is taken from whoever had it. */
import { G } from "../../namespace";
import { consumeClick, type Game } from "../game";
import { type KeyItem, type PadItem, say } from "./items";
import type { Wish } from "./rows";

/** Nobody may have a gamepad at hand. */
const PATIENCE = 480;
const ERASERS = new Set(["Delete", "Backspace"]);

export function actOnBinding(game: Game, item: KeyItem | PadItem, { way, pressed, clicked }: Wish): void {
  // A press or click begins a capture and leaves arrows and erasers of the same step unread.
  if (pressed || clicked) {
    startCapture(game, item);
  } else if (item.kind === "key") {
    if (way) {
      // Either direction goes to the other key of the same action: with kr 3, slot 0 is entry 6
      // and this gives 7.
      game.optIdx = 2 * item.kr + 1 - item.slot;
      G.Audio.select();
    }
    if (G.Input.hit("Delete") || G.Input.hit("Backspace")) unbind(item);
  }
}

/**
 * Clears both handlers along with the capture, so startCapture can call it first and leave at most
 * one of them waiting.
 */
export function stopCapture(game: Game): void {
  G.Input.captureKey = null;
  G.Input.capturePad = null;
  game.optCap = null;
}

/** Nothing else happens on the screen meanwhile. */
export function stepCapture(game: Game): void {
  const { optCap: capture, frame } = game;
  if (!capture) return;
  // A key is waited for without limit, a gamepad button until the difference exceeds 480 frames.
  const tooLong = capture.kind === "pad" && frame - capture.t0 > PATIENCE;
  game.hoverUI = true;
  if (!G.Input.hit("Escape") && !G.Input.mouse.clicked && !tooLong) return;
  stopCapture(game);
  // The click that ends the wait is used up here, or it would also act on the entry under the
  // pointer.
  consumeClick();
  G.Audio.select();
}

function unbind({ act, slot }: KeyItem): void {
  G.Input.setBind(act, slot, "");
  G.Audio.select();
}

function startCapture(game: Game, item: KeyItem | PadItem): void {
  stopCapture(game);
  // PadItem has no slot; 0 fills the field that Capture asks for.
  const slot = item.kind === "key" ? item.slot : 0;
  game.optCap = { kind: item.kind, act: item.act, slot, t0: game.frame };
  G.Audio.select();
  if (item.kind === "key") G.Input.captureKey = (key) => takeKey(game, item, key);
  else G.Input.capturePad = (button) => takeButton(game, item, button);
}

function takeKey(game: Game, item: KeyItem, key: string): void {
  const { Input, Audio } = G;
  game.optCap = null;
  // These names are sorted out before setBind, so Escape, the erasers and Enter can't be bound
  // this way. Escape and Enter leave the old key in place.
  if (key === "Escape") Audio.select();
  else if (ERASERS.has(key)) unbind(item);
  else if (key === "Enter") say(game, "Intro se usa en los menús: elige otra tecla");
  else {
    // setBind answers the action that lost the key, if there was one, and the message names it.
    const loser = Input.setBind(item.act, item.slot, key);
    if (loser) {
      const name = `${loser.group} ${loser.name}`.trim().toLowerCase();
      say(game, `${Input.keyName(key)}: quitada de ${name}`);
    }
    Audio.confirm();
  }
}

function takeButton(game: Game, { act }: PadItem, button: number): void {
  const { Input } = G;
  game.optCap = null;
  const loser = Input.setPadBind(act, button);
  if (loser) say(game, `${Input.padName(button)}: quitado de ${loser.name.toLowerCase()}`);
  G.Audio.confirm();
}
