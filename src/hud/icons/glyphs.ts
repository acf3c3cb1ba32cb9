/** The control that does a thing, as the player holds it: a pad's button, a key cap, or the name of a touch button. */
import type { ActionId } from "../../core/input";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { ellipse, poly, rim, roundRect } from "../kit/paths";

/**
 * Draws the sign of the control behind a prompt and answers its width, so that a caller can set
 * text beside it. `inputGlyph` takes the prompt's key name: with a pad in use it finds a button
 * name and hands over to `padGlyph`, which chooses a face button, cross, stick or pill; otherwise
 * it draws a cap labelled from the touch name, the caller's label or the binding. `keycap` stands
 * apart and shows the label it is given. `setupHudGlyphs` puts all of them on `G.HUD`, and since
 * they look up `G.HUD` and `G.Input` while drawing, both must be in place by then.
 */
export type PadGlyph =
  ("A" | "B" | "X" | "Y" | "LB" | "RB" | "LT" | "RT") | ("SELECT" | "START" | "LS" | "RS" | "DPAD");

export interface CapLook {
  fill: string;
  ink: string;
}

export interface HudGlyphs {
  /** Pad button by the prompt's key name, where no binding gives one. */
  readonly PAD_FOR: Readonly<Record<string, PadGlyph>>;
  /** Names of a standard pad's buttons 0 to 15. */
  readonly PAD_GLYPH: readonly PadGlyph[];
  /** Centred on x, or beginning there with `leftEdge`. Answers the width, as the next two do. */
  padGlyph(ctx: Ctx, name: PadGlyph | string, x: number, y: number, size?: number, leftEdge?: boolean): number;
  /** `key` is the name a prompt is written with: "e", "q", "i", "Escape", "Enter", " ", "back", "move", "shoot". */
  inputGlyph(ctx: Ctx, key: string, x: number, y: number, size?: number, label?: string, cap?: CapLook): number;
  /** Its upper left corner stands at x, y. */
  keycap(ctx: Ctx, x: number, y: number, label: string, width?: number, letters?: number): number;
}

declare module "../hud" {
  interface Hud extends HudGlyphs {}
}

/**
 * Keys without an entry, such as "Enter" or "move", have no action, so bindings are not asked for
 * them and the fixed tables decide.
 */
const ACTION_OF: Record<string, ActionId> = { e: "active", q: "bomb", i: "inventory", Escape: "pause" };

const PAD_FOR: Record<string, PadGlyph> = {
  e: "RT",
  q: "LT",
  i: "SELECT",
  Escape: "START",
  Enter: "A",
  back: "B",
  move: "LS",
  shoot: "RS",
};

/**
 * The place in the list is the button's number, so the order must stay. Buttons 12 to 15 share one
 * sign: the cross is shown whole, whichever direction is meant.
 */
const PAD_GLYPH: readonly PadGlyph[] = [
  ...(["A", "B", "X", "Y", "LB", "RB", "LT", "RT"] as const),
  ...(["SELECT", "START", "LS", "RS", "DPAD", "DPAD", "DPAD", "DPAD"] as const),
];

const TOUCH_FOR: Record<string, string> = {
  e: "TOCA",
  q: "SPARKORB",
  i: "BOLSA",
  Escape: "II",
  Enter: "TOCA",
  " ": "TOCA",
};

const PLAIN_CAP: CapLook = { fill: "#2a2a34", ink: "#e8e8f0" };

type Family = "xbox" | "ps" | "switch";
type Face = "A" | "B" | "X" | "Y";

const PILL_LABELS: Record<Family, Record<string, string>> = {
  xbox: { LB: "LB", RB: "RB", LT: "LT", RT: "RT", START: "MENU", SELECT: "VIEW" },
  ps: { LB: "L1", RB: "R1", LT: "L2", RT: "R2", START: "OPT", SELECT: "SHR" },
  switch: { LB: "L", RB: "R", LT: "ZL", RT: "ZR", START: "+", SELECT: "-" },
};

const LETTER_COLOURS: Record<Face, string> = { A: "#5fc85a", B: "#e8453c", X: "#3c8ce8", Y: "#f0c030" };
const SYMBOL_COLOURS: Record<Face, string> = { A: "#7aa8ff", B: "#ff6a6a", X: "#ff8ad8", Y: "#5fe0b0" };
/** Its letters stand the other way round. */
const MIRRORED: Record<Face, string> = { A: "B", B: "A", X: "Y", Y: "X" };

/**
 * `hasOwn` keeps inherited names such as "toString" from passing as a face, which `in` would let
 * through.
 */
const isFace = (name: string): name is Face => Object.hasOwn(MIRRORED, name);

/**
 * The edge runs half a pixel inside, so the one pixel line does not reach past `r`: with r = 7 it
 * covers 6 to 7.
 */
function disc(ctx: Ctx, x: number, y: number, r: number, fill: string, edge?: string): void {
  ellipse(ctx, x, y, r, r);
  ctx.fillStyle = fill;
  ctx.fill();
  if (!edge) return;
  ellipse(ctx, x, y, r - 0.5, r - 0.5);
  ctx.lineWidth = 1;
  ctx.strokeStyle = edge;
  ctx.stroke();
}

/** Cross, circle, square and triangle. */
function symbol(ctx: Ctx, face: Face, x: number, y: number, h: number): void {
  // Builds a path and strokes it in whatever colour and width the caller has set; `h` is half the
  // figure's width. "A" is the last branch, the cross.
  if (face === "B") {
    ellipse(ctx, x, y, h, h);
  } else if (face === "X") {
    ctx.beginPath();
    ctx.rect(x - h, y - h, 2 * h, 2 * h);
  } else if (face === "Y") {
    poly(ctx, [x, y - 1.1 * h], [x + h, y + 0.8 * h], [x - h, y + 0.8 * h]);
  } else {
    ctx.beginPath();
    ctx.moveTo(x - h, y - h);
    ctx.lineTo(x + h, y + h);
    ctx.moveTo(x + h, y - h);
    ctx.lineTo(x - h, y + h);
  }
  ctx.stroke();
}

/**
 * Any family other than "ps" and "switch" gets the coloured letters, so an unknown pad still shows
 * something readable.
 */
function faceButton(ctx: Ctx, face: Face, family: string, x: number, y: number, size: number): void {
  const r = size / 2;
  // Half the size, but not below 5: size 14 gives 7, size 8 would give 4 and gets 5.
  const letterSize = Math.max(5, Math.round(size / 2));
  if (family === "ps") {
    disc(ctx, x, y, r, "#1c1a26", "rgba(0,0,0,.6)");
    ctx.lineWidth = Math.max(1.2, 0.1 * size);
    ctx.strokeStyle = SYMBOL_COLOURS[face];
    symbol(ctx, face, x, y, 0.45 * r);
  } else if (family === "switch") {
    disc(ctx, x, y, r, "#2a2a34", "rgba(0,0,0,.6)");
    G.HUD.plain(ctx, MIRRORED[face], x, y + 0.5, letterSize, "#fff", "center");
  } else {
    disc(ctx, x, y, r, "#1c1a26", LETTER_COLOURS[face]);
    G.HUD.plain(ctx, face, x, y + 0.5, letterSize, LETTER_COLOURS[face], "center");
  }
}

function dpad(ctx: Ctx, x: number, y: number, size: number): void {
  // Two bars cross in the middle. The colour is opaque, so painting the overlap twice leaves no
  // darker square; at size 14 an arm is 4.76 wide.
  const arm = 0.34 * size;
  ctx.fillStyle = "#3a3450";
  ctx.fillRect(x - size / 2, y - arm / 2, size, arm);
  ctx.fillRect(x - arm / 2, y - size / 2, arm, size);
}

function stick(ctx: Ctx, name: "LS" | "RS", x: number, y: number, size: number): void {
  disc(ctx, x, y, size / 2, "#2a2638", "rgba(255,255,255,.35)");
  disc(ctx, x, y, 0.225 * size, "#4c4566");
  // The first letter alone, "L" or "R", fits on the inner disc.
  G.HUD.plain(ctx, name[0], x, y + 0.5, Math.max(4, 0.36 * size), "#fff", "center");
}

/** Answers its width. */
function pill(ctx: Ctx, name: string, family: string, x: number, y: number, size: number, leftEdge: boolean): number {
  const label = PILL_LABELS[family as Family]?.[name] ?? name; // a pad of another family shows plain names
  const textSize = Math.max(5, Math.round(0.45 * size));
  // Grows with its label but keeps an oblong shape: at size 14 the least width is 18.2, and a
  // label measuring 12 gives 20.
  const w = Math.max(1.3 * size, G.HUD.measure(ctx, label, textSize) + 8);
  const h = 0.8 * size;
  const left = leftEdge ? x : x - w / 2;
  roundRect(ctx, left, y - h / 2, w, h, 0.3 * size);
  ctx.fillStyle = "#2a2638";
  ctx.fill();
  rim(ctx, left, y - h / 2, w, h, 0.3 * size, "rgba(255,255,255,.35)");
  G.HUD.plain(ctx, label, left + w / 2, y + 0.5, textSize, "#fff", "center");
  return w;
}

/**
 * A binding of the player goes before the fixed table. An action without a pad button falls back
 * to `PAD_FOR`, and a key unknown there is passed on as its own name. An action bound to button 7
 * gives "RT".
 */
function padButtonFor(key: string, action: ActionId | undefined): string {
  const button = action && G.Input.padOf(action)[0];
  // Compared with undefined because button 0 is a real one, "A". Numbers past the list also show
  // "A".
  return button === undefined ? (PAD_FOR[key] ?? key) : (PAD_GLYPH[button] ?? "A");
}

/** A key as it is written on its cap. */
export const capLabel = (key: string): string => G.Input.keyName(key).replace("ESPACIO", "ESP");

/**
 * A bound code wins over the prompt's own key. Without one, the space bar still goes through
 * `capLabel`, a single letter is raised ("e" to "E"), and longer names such as "Enter" stay as
 * they are.
 */
function keyLabel(key: string, action: ActionId | undefined): string {
  const bound = action && G.Input.bindsOf(action).find((code) => code !== "");
  if (bound || key === " ") return capLabel(bound || key);
  return key.length === 1 ? key.toUpperCase() : key;
}

/** Names of keys that show as an arrow. */
export const KEY_ARROWS: Record<string, "up" | "down" | "left" | "right"> = {
  "↑": "up",
  "↓": "down",
  "←": "left",
  "→": "right",
};

export function setupHudGlyphs(): void {
  extend<Hud, HudGlyphs>(G.HUD, {
    PAD_FOR,
    PAD_GLYPH,

    padGlyph(ctx, name, x, y, size = 14, leftEdge = false) {
      const family = G.Input.padKind ?? "xbox";
      const round = isFace(name) || name === "DPAD" || name === "LS" || name === "RS";
      // Round signs are drawn about their middle, so a left edge at 100 with size 14 becomes a
      // middle of 107. The pill gets `x` untouched, since it works out its own left side once its
      // width is known.
      const middle = leftEdge && round ? x + size / 2 : x;
      // Round signs are as wide as `size`; the pill alone reports another width.
      let width = size;
      ctx.save();
      if (isFace(name)) faceButton(ctx, name, family, middle, y, size);
      else if (name === "DPAD") dpad(ctx, middle, y, size);
      else if (name === "LS" || name === "RS") stick(ctx, name, middle, y, size);
      else width = pill(ctx, name, family, x, y, size, leftEdge);
      ctx.restore();
      return width;
    },

    // On both ways `x` is the left edge and `y` the middle of the height, so a prompt keeps its
    // place when the player changes device.
    inputGlyph(ctx, key, x, y, size = 14, label, cap = PLAIN_CAP) {
      const { HUD, Input } = G;
      const action = ACTION_OF[key];
      // `label` and `cap` have no effect on a pad's sign.
      if (Input.usingPad()) return HUD.padGlyph(ctx, padButtonFor(key, action), x, y, size, true);
      // The touch name goes before the caller's label. Keys without one, such as "back", fall
      // through to the label and then to the binding.
      const touchLabel = Input.lastDevice === "touch" ? TOUCH_FOR[key] : undefined;
      const text = touchLabel ?? label ?? keyLabel(key, action);
      const textSize = Math.max(5, Math.round(size / 2));
      // Square for short texts, wider for long ones: at size 14 a text measuring 5 stays at 14,
      // one measuring 20 gives 26.
      const w = Math.max(size, HUD.measure(ctx, text, textSize) + 6);
      ctx.save();
      roundRect(ctx, x, y - size / 2, w, size, 3);
      ctx.fillStyle = cap.fill;
      ctx.fill();
      rim(ctx, x, y - size / 2, w, size, 3, "rgba(255,255,255,.3)");
      HUD.plain(ctx, text, x + w / 2, y + 0.5, textSize, cap.ink, "center");
      ctx.restore();
      return w;
    },

    // Layers go from back to front: shadow, face, rim, lit top. The shadow lies 2 lower than the
    // 22 high face, so the cap takes 24 in height. `width` is not fitted to the label; the caller
    // must leave room.
    keycap(ctx, x, y, label, width = 24, letters = 8) {
      ctx.save();
      ctx.fillStyle = "#1a1626";
      roundRect(ctx, x, y + 2, width, 22, 4);
      ctx.fill();
      ctx.fillStyle = "#3a3450";
      roundRect(ctx, x, y, width, 22, 4);
      ctx.fill();
      rim(ctx, x, y, width, 22, 4, "#8a80a8");
      ctx.fillStyle = "#4c4566";
      roundRect(ctx, x + 3, y + 3, width - 6, 14, 3);
      ctx.fill();
      if (KEY_ARROWS[label]) G.HUD.arrow(ctx, x + width / 2, y + 10, KEY_ARROWS[label], 4);
      else G.HUD.plain(ctx, label, x + width / 2, y + 11, letters, "#fff", "center");
      ctx.restore();
      return width;
    },
  });
}
