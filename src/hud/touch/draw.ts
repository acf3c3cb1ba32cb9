/** Draws the controls over the stage: in play, and one at a time for the help screen and the layout editor. */
import { tidy } from "../../core/lent-context";
import { alongAxis, type Vector } from "../../core/math";
import { teamOf } from "../../core/touch/creature-switch";
import { hands, type Stick } from "../../core/touch/hands";
import { controlOf, type TouchControlDef, type TouchPlace } from "../../core/touch/layout";
import { frameDrawn } from "../../core/touch/pointer";
import { stickVector } from "../../core/touch/sticks";
import { isThere, type TouchModule } from "../../core/touch/touch";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { sheetLeft } from "../play/stats-panel";
import { drawButton } from "./buttons";
import { accentOf, type Ctx } from "./paint";
import { drawCrosshair, drawPads, drawStick } from "./sticks";
import { drawFan, drawSwitch } from "./switch";

export interface ControlLook {
  g: Game;
  /** Pressed, or chosen in the editor. */
  on?: boolean;
  stick?: Stick | null;
  /** The lit direction of four. */
  dir?: Vector | null;
}

export interface TouchDrawing {
  /** Once a display frame, whatever the screen shows. */
  draw(ctx: Ctx, game: Game): void;
  /** The caller sets the opacity. */
  drawControl(ctx: Ctx, control: TouchControlDef, place: TouchPlace, look: ControlLook): void;
  /** How opaque the player wants the controls. */
  alpha(): number;
}

declare module "../../core/touch/touch" {
  interface TouchModule extends TouchDrawing {}
}

const PLAIN_ALPHA = 0.65;
/** What is under a finger, and the creature that waits for its turn, stand out. */
const STRONGER = { on: 1.4, team: 1.3 };
/** What lies on the sheet of numbers while a finger holds that open. */
const BEHIND_SHEET = 0.15;
const MOVE_COLOUR = "#e8e8f0";

function stickOf({ kind }: TouchControlDef): Stick | null {
  if (kind === "btn") return null;
  return hands.sticks[kind === "aim" ? "aim" : "move"];
}

function isOn(control: TouchControlDef): boolean {
  if (control.kind === "btn") return hands.held.has(control.id);
  if (control.kind === "aim" && G.Settings.touchAim === "auto") return hands.autoFire !== null;
  return stickOf(control) !== null;
}

function litDirection(): Vector | null {
  const stick = hands.sticks.aim;
  const tilt = stick && G.Settings.touchAim === "dir4" ? stickVector(stick) : null;
  return tilt && alongAxis(tilt);
}

export function setupTouchDraw(): void {
  extend<TouchModule, TouchDrawing>(G.Touch, {
    alpha: () => G.M.clamp(Number(G.Settings.touchAlpha) || PLAIN_ALPHA, 0.15, 1),

    drawControl(ctx, control, place, { g, on = false, stick = null, dir = null }) {
      const { touchAim } = G.Settings;
      if (control.id === "team") drawSwitch(ctx, place, on, g);
      else if (control.kind === "btn") drawButton(ctx, control.id, place, on, g);
      else if (control.kind === "stick") drawStick(ctx, place, stick, MOVE_COLOUR);
      else if (touchAim === "auto") drawCrosshair(ctx, place, on, accentOf(g));
      else if (touchAim === "dir4") drawPads(ctx, place, dir, accentOf(g));
      else drawStick(ctx, place, stick, accentOf(g));
    },

    draw(ctx, game) {
      frameDrawn();
      if (hands.raw || game.state !== "play" || !G.Touch.visible()) return;
      const base = G.Touch.alpha();
      const dir = litDirection();
      for (const control of G.Touch.CTRL) {
        if (!isThere(control, game)) continue;
        const place = G.Touch.geo(control);
        const on = isOn(control);
        const stronger = on ? STRONGER.on : control.id === "team" ? STRONGER.team : 1;
        const covers = hands.held.has("stats") && !on && place.x + place.r > sheetLeft();
        ctx.globalAlpha = Math.min(1, base * place.a * (covers ? BEHIND_SHEET : stronger));
        G.Touch.drawControl(ctx, control, place, { g: game, on, stick: stickOf(control), dir });
      }
      ctx.globalAlpha = 1;
      const press = hands.switching;
      const team = press?.open ? teamOf(game) : null;
      if (press && team) drawFan(ctx, team, G.Touch.geo(controlOf("team")), press);
      tidy(ctx);
    },
  });
}
