/** The layout editor's picture: the controls over the paused run, or over a room that shows what they will cover. */
import type { ControlLayout, TouchControlDef } from "../../core/touch/layout";
import type { Game } from "../../game/game";
import { extend, G, wrap } from "../../namespace";
import { box } from "../kit/paths";
import { edit, hideRect, panelOf, ROWS, resetRect, rowY, stepperRects, titleTop } from "./editor";
import { type Ctx, GOLD, RED } from "./paint";

export interface TouchEditDrawing {
  drawTouchEdit(ctx: CanvasRenderingContext2D): void;
}

declare module "../../game/game" {
  interface Game extends TouchEditDrawing {}
}

const NOTICE_STEPS = 150;
/**
 * The player's opacity may go down to 0.15, and a control's own factor lowers it further; here a
 * control must still be found.
 */
const LEAST_ALPHA = 0.35;
const HIDDEN_ALPHA = 0.3;
const BOX = "rgba(16,12,26,.92)";

/** The play field of an ordinary room. */
const FIELD = { x: 96, y: 64, columns: 13, rows: 7, tile: 64 };
const FLOOR = { even: "#2b2440", odd: "#30294a" };
const ROOM = { window: "#0d0a16", stage: "#1c1730", door: "#120e1e" };

/**
 * Stands in for a run. The field reaches from 96 to 928 across and from 64 to 512 down, and the
 * doors are as deep as its left and top margins.
 */
function drawRoom(ctx: Ctx, game: Game): void {
  const { HUD, C } = G;
  HUD.backdrop(ctx, game.frame, "dark");
  ctx.fillStyle = ROOM.window;
  HUD.fullRect(ctx);
  ctx.fillStyle = ROOM.stage;
  ctx.fillRect(0, 0, C.W, C.H);
  for (let row = 0; row < FIELD.rows; row++) {
    for (let column = 0; column < FIELD.columns; column++) {
      ctx.fillStyle = (column + row) % 2 ? FLOOR.odd : FLOOR.even;
      ctx.fillRect(FIELD.x + column * FIELD.tile, FIELD.y + row * FIELD.tile, FIELD.tile, FIELD.tile);
    }
  }
  ctx.fillStyle = ROOM.door;
  for (const y of [0, C.H - 64]) ctx.fillRect(C.W / 2 - 40, y, 80, 64);
  for (const x of [0, C.W - 96]) ctx.fillRect(x, C.H / 2 - 40, 96, 80);

  // A pale likeness of the display, to show what a control would cover. The opacity goes back to 1
  // for what is drawn next.
  ctx.globalAlpha = 0.55;
  for (let k = 0; k < 4; k++) HUD.heart(ctx, 24 + 24 * k, 24, 8, "#e8323e");
  box(ctx, C.W - 150, 12, 136, 92, 4, "rgba(255,255,255,.08)", "rgba(255,255,255,.2)");
  // The middle of the box: 150 - 136 / 2 = 82 from the right, and 12 + 92 / 2 = 58 down.
  HUD.text(ctx, "MINIMAPA", C.W - 82, 58, 6, "#fff", "center");
  ctx.globalAlpha = 1;
}

function drawBackground(ctx: Ctx, game: Game): void {
  // The real scene needs a room and a player, and an editor opened by way of the pause menu. If
  // one of these is lacking, the sample room is drawn.
  if (!game.touchFrom || game.optFrom !== "pause" || !game.room || !game.player) {
    drawRoom(ctx, game);
    return;
  }
  game.drawScene(ctx);
  G.HUD.draw(ctx, game);
  // A dark veil over scene and display, laid before the controls so that they stand out.
  ctx.fillStyle = "rgba(8,6,14,.35)";
  G.HUD.fullRect(ctx);
}

function drawChosen(ctx: Ctx, game: Game, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.arc(x, y, r + 7, 0, 2 * Math.PI);
  ctx.setLineDash([5, 4]);
  // The dashes creep clockwise by 0.4 a frame; a dash and its gap measure 9, so the pattern
  // repeats after 22.5 frames.
  ctx.lineDashOffset = -0.4 * game.frame;
  ctx.lineWidth = 2;
  ctx.strokeStyle = GOLD;
  ctx.stroke();
  ctx.setLineDash([]);
}

function drawControl(ctx: Ctx, game: Game, control: TouchControlDef): void {
  const { Touch, UI } = G;
  const place = Touch.geo(control);
  const { x, y, r, a, h } = place;
  const on = edit.sel === control.id;
  // With an opacity of 0.65 and a factor of 0.5 the product is 0.325, so 0.35 is used. A hidden
  // control keeps its fixed 0.3 whatever the player chose.
  ctx.globalAlpha = h ? HIDDEN_ALPHA : Math.max(LEAST_ALPHA, Touch.alpha() * a);
  // No stick or direction is handed over, so sticks and pads are drawn at rest; `on` here means
  // chosen, not pressed.
  Touch.drawControl(ctx, control, place, { g: game, on });
  // Label and dashed circle are drawn in full, however faint the control is.
  ctx.globalAlpha = 1;
  if (h) UI.chip(ctx, x, y + r + 6, "OCULTO", { align: "center", h: 13, size: 5, bg: "#4a1420", fg: RED });
  if (on) drawChosen(ctx, game, x, y, r);
}

function drawTitle(ctx: Ctx): void {
  const { HUD, C } = G;
  const top = titleTop();
  box(ctx, C.W / 2 - 210, top, 420, 50, 10, BOX, GOLD, 1.5);
  HUD.text(ctx, "Colocar los botones", C.W / 2, top + 17, 10, GOLD, "center");
  // The line comes back translated and is remembered as such, so `text` does not translate it
  // again. It must be drawn at `how.size`, for which it was measured.
  const how = HUD.fitLines(ctx, "Arrastra para mover · toca uno para cambiar su tamaño", 6, 408, 1);
  HUD.text(ctx, how.lines[0], C.W / 2, top + 36, how.size, "#c8c8d4", "center");
}

function drawPanel(ctx: Ctx, game: Game, panel: ReturnType<typeof panelOf>, layout: ControlLayout): void {
  const { HUD, UI } = G;
  const { x, y, control } = panel;
  UI.panel(ctx, panel, 10, { bg: BOX, line: GOLD });
  HUD.text(ctx, control.name, x + 16, y + 20, 8, "#fff");
  // Label, figure and both buttons of a row share one middle. The layout holds factors, shown in
  // per cent: 1.25 reads "125 %".
  for (const [row, { factor, label }] of ROWS.entries()) {
    const middle = rowY(panel, row);
    const { less, more } = stepperRects(panel, row);
    HUD.text(ctx, label, x + 16, middle, 7, UI.DIM);
    HUD.text(ctx, `${Math.round(100 * layout[factor])} %`, x + 232, middle, 8, GOLD, "center");
    UI.button(ctx, less, "-", { kind: "dark", size: 9, r: 6, hover: game.mouseIn(less) });
    UI.button(ctx, more, "+", { kind: "dark", size: 9, r: 6, hover: game.mouseIn(more) });
  }
  // Only an optional control can be hidden, so for others the panel ends here.
  if (!control.opt) return;
  const hide = hideRect(panel);
  const options = { size: 6, r: 6, glow: false, hover: game.mouseIn(hide) };
  if (layout.h) UI.button(ctx, hide, "Mostrar en la partida", { kind: "gold", ...options });
  else UI.button(ctx, hide, "Ocultar en la partida", { kind: "flat", ...options });
}

export function setupTouchEditorDraw(): void {
  extend<Game, TouchEditDrawing>(G.Game.prototype, {
    drawTouchEdit(ctx) {
      const { HUD, UI, Touch, C } = G;
      ctx.save();
      drawBackground(ctx, this);
      // Every control is drawn, even one that play would leave out at the moment, so that each can
      // be placed. Title and panel follow and lie over them.
      for (const control of Touch.CTRL) drawControl(ctx, this, control);
      drawTitle(ctx);
      if (edit.sel) {
        const panel = panelOf(edit.sel);
        drawPanel(ctx, this, panel, Touch.lay(panel.control));
      }
      // A notice stays for 150 steps of the editor's own clock `edit.t`, counted from when it was
      // set.
      if (edit.msg && edit.t - edit.msg.t < NOTICE_STEPS) {
        HUD.text(ctx, edit.msg.text, C.W / 2, UI.BACK.y - 14, 7, GOLD, "center");
      }
      const reset = resetRect();
      UI.button(ctx, reset, "Restablecer", { kind: "flat", size: 8, r: 9, hover: this.mouseIn(reset) });
      UI.backButton(ctx, this);
      ctx.restore();
    },
  });

  wrap(
    G.Game.prototype,
    "draw",
    (former) =>
      function (this: Game) {
        // Other states keep the former `draw`, called with the same game as `this`.
        if (this.state !== "touchedit") return former.call(this);
        this.ctx.fillStyle = "#000";
        this.ctx.fillRect(0, 0, G.C.W, G.C.H);
        this.drawTouchEdit(this.ctx);
      },
  );
}
