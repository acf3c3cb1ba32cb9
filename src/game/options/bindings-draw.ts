/** How the tab of the controls looks: two keys for every action at the left, mouse and gamepad at the right. */
import { KEY_ARROWS } from "../../hud/icons/glyphs";
import { box } from "../../hud/kit/paths";
import { writeAbout, writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import type { Game, Rect } from "../game";
import { GAMEPAD, KEY_X, KEYBOARD, MOUSE } from "./bindings";
import { drawBand, drawControl } from "./controls-draw";
import { isRow, type KeyItem, messageOf, type OptionItem, type PadItem } from "./items";
import { rightOf } from "./layout";

export interface BindingsPainting {
  /** `over` is the entry under the pointer, or -1. */
  drawOptControls(ctx: CanvasRenderingContext2D, items: OptionItem[], over: number): void;
}

declare module "../game" {
  interface Game extends BindingsPainting {}
}

type Ctx = CanvasRenderingContext2D;

const HINT = "Pulsa una casilla y luego la tecla · Supr la borra";
/**
 * Where an action's name must end, counted from the left edge of its line; a group tag in front
 * takes its room from this.
 */
const NAME_W = 218;
/**
 * Where the button glyphs begin, from the left edge of the line. The name before them gets 14
 * less, 222.
 */
const PAD_GLYPHS_X = 236;

interface CapLook {
  fill: string;
  edge: string;
  ink: string;
  width: number;
  dashed?: boolean;
}

/**
 * Capturing wins over everything, then the light decides the edge and the binding decides fill and
 * ink. An empty cap under the pointer thus has a solid gold edge of width 2, but keeps its faint
 * fill and grey ink.
 */
function capLook(capturing: boolean, lit: boolean, bound: boolean): CapLook {
  const { UI } = G;
  if (capturing) return { fill: "#4a3408", edge: UI.GOLD, ink: UI.GOLD, width: 2 };
  const edge = lit ? UI.GOLD : bound ? "#5a5478" : "#4a4560";
  return {
    fill: bound ? UI.CHIP : "rgba(0,0,0,.25)",
    edge,
    ink: bound ? "#fff" : "#7a768c",
    width: lit ? 2 : 1,
    dashed: !bound && !lit,
  };
}

function drawCap(ctx: Ctx, { rect, act, slot }: KeyItem, capturing: boolean, lit: boolean): void {
  const { HUD, Input } = G;
  const key = Input.bindsOf(act)[slot];
  const name = Input.keyName(key);
  const { lines, size } = HUD.fitLines(ctx, capturing ? "Pulsa…" : name, 6, 58, 1);
  // The cap grows with its text plus 14, between 30 and 64: a text of 10 gives 30, one of 40 gives
  // 54, one of 60 gives 64.
  const w = Math.min(64, Math.max(30, Math.round(HUD.measure(ctx, lines[0], size) + 14)));
  const h = Math.min(20, rect.h - 2);
  const x = rect.x + (rect.w - w) / 2;
  const y = rect.y + (rect.h - h) / 2;
  const look = capLook(capturing, lit, Boolean(key));
  if (capturing) HUD.glow(ctx, x + w / 2, y + h / 2, 40, HUD.GOLD, 0.5);
  if (look.dashed) ctx.setLineDash([3, 3]);
  box(ctx, x, y, w, h, 5, look.fill, look.edge, look.width);
  // The dashes belong to the shared context and would carry over to whatever is stroked next.
  ctx.setLineDash([]);
  // While a key is awaited the cap shows the prompt, so the arrow of the old key must not replace
  // it.
  const arrow = capturing ? undefined : KEY_ARROWS[name];
  if (arrow) HUD.arrow(ctx, x + w / 2, y + h / 2, arrow, 4, look.ink);
  else HUD.plain(ctx, lines[0], x + w / 2, y + h / 2 + 1, size, look.ink, "center");
}

function drawAction(ctx: Ctx, { rowRect, kr }: KeyItem, active: boolean): void {
  const { HUD, UI, Input } = G;
  const { group, name } = Input.ACTIONS[kr];
  const { x, y, w, h } = rowRect;
  // Lines with an odd number get an empty fill and no box at all, unless they are active.
  const stripe = kr % 2 ? "" : "rgba(255,255,255,.035)";
  const fill = active ? "rgba(255,210,60,.13)" : stripe;
  if (fill) box(ctx, x, y, w, h, 5, fill);
  const middle = y + h / 2 + 1;
  let left = x + 6;
  if (group) {
    HUD.text(ctx, group, left, middle, 6, group === "MOVER" ? UI.GREEN : "#ff9a4a");
    // Moves the name past the group tag and narrows its room by as much: with a tag 20 wide, the
    // name starts at 33 and has 185 left, against 6 and 212 without one.
    left += HUD.measure(ctx, group, 6) + 7;
  }
  writeLines(ctx, name, left, middle, 7, x + NAME_W - left, 1, active ? UI.GOLD : "#fff");
}

function drawKeyboard(ctx: Ctx, game: Game, items: OptionItem[], over: number): void {
  const { HUD, UI } = G;
  const { optCap: capture, optIdx } = game;
  UI.panel(ctx, KEYBOARD, 12, { bg: "rgba(18,14,30,.9)" });
  HUD.text(ctx, "TECLADO", KEYBOARD.x + 14, 78, 8);
  const message = messageOf(game);
  // The hint shares its line with the title, so it gets what the title leaves, and at most 290.
  const room = Math.min(290, KEYBOARD.w - 36 - HUD.measure(ctx, "TECLADO", 8));
  writeLines(ctx, message ?? HINT, KEYBOARD.x + KEYBOARD.w - 14, 74, 5, room, 2, message ? UI.GOLD : UI.DIM, "right");
  HUD.text(ctx, "ACCIÓN", KEYBOARD.x + 14, 100, 6, UI.DIM);
  HUD.text(ctx, "PRINCIPAL", KEY_X[0], 100, 6, UI.DIM, "center");
  HUD.text(ctx, "OTRA", KEY_X[1], 100, 6, UI.DIM, "center");

  // Both keys of an action share `act`, so the slot has to match too, or both caps would show the
  // prompt.
  const isCaptured = ({ act, slot }: KeyItem) =>
    capture?.kind === "key" && capture.act === act && capture.slot === slot;
  items.forEach((item, i) => {
    if (item.kind !== "key") return;
    // An action's two keys must be neighbours in the list, slot 0 first. The key at index 7 with
    // slot 1 then leads back to 6, the start of its pair.
    const first = i - item.slot;
    // The line is painted once per action, with its first key and before either cap, because its
    // fill would otherwise cover them.
    if (!item.slot) {
      const active = optIdx === first || optIdx === first + 1 || (capture?.kind === "key" && capture.act === item.act);
      drawAction(ctx, item, active);
    }
    drawCap(ctx, item, isCaptured(item), i === optIdx || i === over);
  });
}

function drawPadLine(ctx: Ctx, game: Game, { act, rect }: PadItem, lit: boolean): void {
  const { HUD, UI, Input } = G;
  const y = rect.y + rect.h / 2 + 1;
  writeLines(ctx, Input.actName(act), rect.x + 6, y, 7, PAD_GLYPHS_X - 14, 1, lit ? UI.GOLD : "#fff");
  // The prompt takes the place of both the glyphs and the word at the right until a button is
  // chosen.
  if (game.optCap?.kind === "pad" && game.optCap.act === act) {
    const look = { size: 6, h: 18, align: "right", bg: UI.GOLD, fg: UI.GOLD_FG } as const;
    UI.chip(ctx, rightOf(rect, 6), y - 10, "Pulsa un botón…", look);
    return;
  }
  HUD.text(ctx, "cambiar", rightOf(rect, 6), y, 5, lit ? UI.GOLD : UI.DIM, "right");
  // From here x is a pen that moves on by the width of each glyph or name plus a gap, so buttons
  // of different widths don't overlap.
  let x = rect.x + PAD_GLYPHS_X;
  const buttons = Input.padOf(act);
  if (!buttons.length) HUD.text(ctx, "—", x, y, 6);
  for (const button of buttons) {
    const glyph = HUD.PAD_GLYPH[button];
    if (glyph) x += HUD.padGlyph(ctx, glyph, x, y - 1, 20, true) + 6;
    else {
      const name = Input.padName(button);
      HUD.text(ctx, name, x, y, 6);
      x += HUD.measure(ctx, name, 6) + 8;
    }
  }
}

function drawHeads(ctx: Ctx): void {
  const { HUD, UI, Input } = G;
  const heads: [panel: Rect, title: string][] = [
    [MOUSE, "RATÓN"],
    [GAMEPAD, "MANDO"],
  ];
  for (const [panel, title] of heads) {
    UI.panel(ctx, panel, 12, { bg: "rgba(18,14,30,.9)" });
    HUD.text(ctx, title, panel.x + 14, panel.y + 22, 8);
  }
  const [state, ink] = Input.padConnected()
    ? [`● ${Input.padLabel()} conectado`, UI.GREEN]
    : ["○ Sin mando conectado", UI.DIM];
  HUD.text(ctx, state, rightOf(GAMEPAD, 14), GAMEPAD.y + 22, 5, ink, "right");
}

/**
 * The band goes first, as the background. A pad entry has no `row`, so it ends at the isRow check;
 * the rest draws the control and label of an ordinary option.
 */
function drawLine(ctx: Ctx, game: Game, item: OptionItem, selected: boolean, hovered: boolean): void {
  drawBand(ctx, item.rect, selected, hovered, "");
  if (item.kind === "pad") drawPadLine(ctx, game, item, selected || hovered);
  if (!isRow(item)) return;
  const { x, y, w, h } = item.rect;
  // The control comes before the label because its width decides the label's room: on a line of
  // 300 with 80 taken, 198 remain.
  const taken = drawControl(ctx, game, item, selected);
  const ink = selected ? G.UI.GOLD : "#fff";
  writeAbout(ctx, item.row.label, x + 6, y + h / 2 + 1, 7, w - taken - 22, 2, ink, "left", true);
}

export function setupBindingsDrawing(): void {
  extend<Game, BindingsPainting>(G.Game.prototype, {
    drawOptControls(ctx, items, over) {
      drawKeyboard(ctx, this, items, over);
      drawHeads(ctx);
      // Comes after both panels, whose backgrounds would hide these lines. Keys are skipped inside
      // the loop and not filtered out beforehand, so that i still matches `optIdx` and `over`,
      // which count the whole list.
      items.forEach((item, i) => {
        if (item.kind !== "key") drawLine(ctx, this, item, i === this.optIdx, i === over);
      });
    },
  });
}
