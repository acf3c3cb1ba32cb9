/** The widgets of the menu screens: their colours, panels, chips, buttons and bars. */
import { blend } from "../../core/colours";
import type { Game, Rect } from "../../game/game";
import { G } from "../../namespace";
import { type Ctx, GOLD } from "../hud";
import { writeInside } from "../text/fitted";
import { letterPx } from "../text/letters";
import { rim, roundRect } from "./paths";

export interface PanelOptions {
  bg?: string;
  glow?: string;
  /**
   * Counts only together with a glow colour, and both only where there is a border, for it is the
   * border's stroke that casts the light.
   */
  glowBlur?: number;
  /** Null leaves the border out. */
  line?: string | null;
  lw?: number;
}

export interface ChipOptions {
  /**
   * The height follows from it unless `h` is given, and even then the letters keep a margin.
   */
  size?: number;
  h?: number;
  pad?: number;
  icon?: (ctx: Ctx, x: number, y: number) => void;
  /**
   * Room kept for the icon, 12 if left out; without an icon it adds nothing to the width.
   */
  iconW?: number;
  align?: "left" | "right" | "center";
  bg?: string;
  fg?: string;
  border?: string;
  r?: number;
}

export interface ButtonOptions {
  kind?: "back" | "gold" | "flat" | "dark";
  hover?: boolean;
  enabled?: boolean;
  r?: number;
  size?: number;
  /** False takes the gold button's glow away. */
  glow?: boolean;
}

/** Colours of the menu screens. */
export interface Palette {
  readonly BG: string;
  readonly PANEL: string;
  readonly LINE: string;
  readonly CHIP: string;
  readonly CHIP_HV: string;
  readonly CHIP_FG: string;
  readonly GOLD: string;
  readonly GOLD_FG: string;
  readonly DIM: string;
  readonly SOFT: string;
  readonly GREEN: string;
  readonly RED: string;
  readonly PURPLE: string;
  readonly BLUE: string;
}

export interface WidgetCore extends Palette {
  /** Where the standard back button stands. */
  readonly BACK: Rect;
  mix(colourA: string, colourB: string, t: number): string;
  panel(ctx: Ctx, rect: Rect, radius?: number, options?: PanelOptions): void;
  /** Answers its width. */
  chip(ctx: Ctx, x: number, y: number, text: string, options?: ChipOptions): number;
  /** Answers its rectangle, for `Game.mouseIn`. */
  button(ctx: Ctx, rect: Rect, label: string, options?: ButtonOptions): Rect;
  backButton(ctx: Ctx, game: Game, label?: string, rect?: Rect): Rect;
  bar(ctx: Ctx, x: number, y: number, w: number, h: number, frac: number, colour: string, bg?: string): void;
}

export interface Widgets extends WidgetCore {}

declare module "../../namespace" {
  interface Namespace {
    UI: Widgets;
  }
}

/**
 * This very object is both `UI.BACK` and what `backButton` answers by default, so changing its
 * fields would move the button on every screen that uses them.
 */
const BACK: Rect = { x: 447, y: 528, w: 130, h: 36 };

const palette: Palette = {
  BG: "#0f0b18",
  PANEL: "#1a1528",
  LINE: "#3a3450",
  CHIP: "#2a2440",
  CHIP_HV: "#3a3458",
  CHIP_FG: "#dfe2f0",
  GOLD,
  GOLD_FG: "#2a1a06",
  DIM: "#9a9aae",
  SOFT: "#b8b8c8",
  GREEN: "#7fe07f",
  RED: "#e8323e",
  PURPLE: "#8a4bff",
  BLUE: "#5ab0ff",
};

interface ButtonLook {
  top: string;
  bottom: string;
  border: string;
  lineWidth: number;
  ink: string;
}

const DISABLED_INK = "#6a6a7e";

/**
 * The order of the cases decides. A flat button still answers to the pointer when it is disabled,
 * and only its ink turns grey; for the other kinds being disabled wins over hovering and over the
 * kind's own colours.
 */
function buttonLook(kind: ButtonOptions["kind"], hover: boolean, enabled: boolean): ButtonLook {
  const { PANEL, LINE, CHIP_FG, GOLD_FG } = palette;
  if (kind === "flat") {
    const fill = hover ? "#221c34" : PANEL;
    const border = hover ? "rgba(255,210,60,.5)" : LINE;
    return { top: fill, bottom: fill, border, lineWidth: 1, ink: enabled ? CHIP_FG : DISABLED_INK };
  }
  // A dark button differs from a back button only in this, and keeps its thicker line when
  // disabled.
  const lineWidth = kind === "dark" ? 2 : 1;
  if (!enabled) return { top: PANEL, bottom: PANEL, border: LINE, lineWidth, ink: DISABLED_INK };
  if (kind === "gold") {
    const [top, bottom] = hover ? ["#ffe070", "#d8a43a"] : [GOLD, "#c8962a"];
    return { top, bottom, border: GOLD, lineWidth: 2, ink: GOLD_FG };
  }
  const [top, bottom] = hover ? ["#4c3818", "#30200a"] : ["#3a2a12", "#241808"];
  return { top, bottom, border: GOLD, lineWidth, ink: GOLD };
}

/**
 * Only draws: the caller says whether the pointer is over it and whether it is enabled, and gets
 * its own rectangle back whether or not the button is enabled.
 */
function button(ctx: Ctx, rect: Rect, label: string, options: ButtonOptions = {}): Rect {
  const { kind = "back", hover = false, enabled = true, r = 10, size = 9, glow = true } = options;
  const { x, y, w, h } = rect;
  const look = buttonLook(kind, hover, enabled);
  const body = ctx.createLinearGradient(0, y, 0, y + h);
  body.addColorStop(0, look.top);
  body.addColorStop(1, look.bottom);
  ctx.save();
  if (kind === "gold" && enabled && glow) {
    ctx.shadowColor = "rgba(255,210,60,.4)";
    ctx.shadowBlur = hover ? 22 : 16;
  }
  roundRect(ctx, x, y, w, h, r);
  ctx.fillStyle = body;
  ctx.fill();
  // The glow belongs to the body alone. Left on, the rim and the label would each cast it again.
  ctx.shadowColor = "transparent";
  rim(ctx, x, y, w, h, r, look.border, look.lineWidth);
  if (label) writeInside(ctx, label, rect, size, look.ink);
  ctx.restore();
  return rect;
}

function panel(ctx: Ctx, { x, y, w, h }: Rect, radius = 12, options: PanelOptions = {}): void {
  // Defaults stand in for undefined only, so a null `line` gets through to the test below, which
  // then skips glow and border alike.
  const { bg = palette.PANEL, glow, glowBlur = 14, line = palette.LINE, lw = 1.5 } = options;
  ctx.save();
  roundRect(ctx, x, y, w, h, radius);
  ctx.fillStyle = bg;
  ctx.fill();
  if (line !== null) {
    if (glow) {
      ctx.shadowColor = glow;
      ctx.shadowBlur = glowBlur;
    }
    // Inset by half of the standard line of 1.5, so that the stroke ends at the rectangle's edge.
    // A thicker one reaches out: with `lw` 3 it stands 0.75 over.
    roundRect(ctx, x + 0.75, y + 0.75, w - 1.5, h - 1.5, radius);
    ctx.lineWidth = lw;
    ctx.strokeStyle = line;
    ctx.stroke();
  }
  ctx.restore();
}

/**
 * With 40 units of text, the usual padding and an icon, the width is 40 + 14 + 12 = 66. For x =
 * 200 the chip then begins at 200, at 134 when aligned right, or at 167 when centred. The width is
 * answered so that a neighbour can be placed beside it.
 */
function chip(ctx: Ctx, x: number, y: number, text: string, options: ChipOptions = {}): number {
  const { size = 6, pad = 7, icon, align = "left", border, r = 5 } = options;
  // A given height is a wish: it gives way where the letters and two units more would not fit.
  const h = Math.max(options.h ?? size + 8, letterPx(size) + 2);
  const iconW = icon ? (options.iconW ?? 12) : 0;
  const width = Math.round(G.HUD.measure(ctx, text, size) + 2 * pad + iconW);
  const left = align === "right" ? x - width : align === "center" ? x - width / 2 : x;
  ctx.save();
  roundRect(ctx, left, y, width, h, r);
  ctx.fillStyle = options.bg ?? palette.CHIP;
  ctx.fill();
  if (border) rim(ctx, left, y, width, h, r, border, 1.5);
  icon?.(ctx, left + pad + iconW / 2 - 2, y + h / 2);
  G.HUD.plain(ctx, text, left + pad + iconW, y + h / 2 + 1, size, options.fg ?? palette.CHIP_FG, "left");
  ctx.restore();
  return width;
}

function bar(ctx: Ctx, x: number, y: number, w: number, h: number, frac: number, colour: string, bg?: string): void {
  ctx.save();
  roundRect(ctx, x, y, w, h, h / 2);
  ctx.fillStyle = bg ?? "rgba(15,11,24,.9)";
  ctx.fill();
  // An empty or negative share leaves just the groove, and one above 1 is cut to the full width.
  // At w 100 and h 8 a share of 0.02 would be 2 wide, and is drawn 8 wide.
  if (frac > 0) {
    // The smallest share still shows as a round dot.
    roundRect(ctx, x, y, Math.max(h, w * Math.min(1, frac)), h, h / 2);
    ctx.fillStyle = colour;
    ctx.fill();
  }
  ctx.restore();
}

export function setupUi(): void {
  // The colours are copied in here, while `panel`, `chip` and `button` go on reading `palette`; a
  // colour changed on `G.UI` afterwards would not reach their defaults.
  const core: WidgetCore = {
    ...palette,
    BACK,
    mix: blend,
    panel,
    chip,
    button,
    bar,
    // One rectangle serves for the pointer's test and for the drawing, so a back button moved by
    // `rect` also lights up at its new place.
    backButton: (ctx, game, label = "Volver", rect = BACK) =>
      button(ctx, rect, label, { kind: "back", r: 9, hover: game.mouseIn(rect) }),
  };
  G.UI = core as Widgets; // the other files of this folder add the rest before anybody draws
}
