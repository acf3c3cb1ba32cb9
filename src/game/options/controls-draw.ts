/** The controls that stand at the right of an option: toggles, chips, sliders, buttons, and the choice of a language. */
import { servesPlayers } from "../../backend/choice";
import { box, ellipse, rim } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { G } from "../../namespace";
import type { Game, Rect } from "../game";
import type { RowItem } from "./items";
import * as layout from "./layout";
import { numberOf } from "./rows";
import type { ButtonRow, SliderRow, SwitchRow } from "./tabs";

type Ctx = CanvasRenderingContext2D;

const SHADE = "rgba(0,0,0,.45)";

/** Answers how much of the row it takes. */
export function drawControl(ctx: Ctx, game: Game, { row, rect, line }: RowItem, selected: boolean): number {
  // On the controls tab chips and sliders end 6 units from the row's right edge instead of 10. The
  // other controls don't take this edge.
  const edge = line ? layout.EDGE.line : layout.EDGE.row;
  // Read from the browser at the moment of drawing, not from a setting, so the toggle is right
  // even if fullscreen ended elsewhere.
  if (row.kind === "fs") return drawToggle(ctx, rect, G.isFullscreen());
  if (row.kind === "sl") return drawSlider(ctx, rect, row, edge, selected);
  if (row.kind === "lang") return drawPicker(ctx, game, rect);
  if (row.kind === "btn") return drawButton(ctx, game, rect, row);
  if (row.kind === "info") return drawStatus(ctx, rect);
  // What remains is a switch: with names it shows a chip for each, without them a toggle that is
  // on just for the value true.
  return row.names ? drawChips(ctx, game, rect, row, edge) : drawToggle(ctx, rect, G.Settings[row.key] === true);
}

function drawToggle(ctx: Ctx, row: Rect, on: boolean): number {
  const { x, y, w, h } = layout.toggleRect(row);
  box(ctx, x, y, w, h, h / 2, on ? G.UI.GOLD : SHADE, on ? "#fff2a0" : "#5a5470", 1.5);
  // The knob's middle is half the height from either end: in a toggle of 46 by 22 that is 35 units
  // in when on, 11 when off.
  ellipse(ctx, on ? x + w - h / 2 : x + h / 2, y + h / 2, 7, 7);
  ctx.fillStyle = on ? "#fff" : "#8a849c";
  ctx.fill();
  return w;
}

function drawChips(ctx: Ctx, game: Game, rect: Rect, row: SwitchRow, edge: number): number {
  const { UI, HUD, Settings } = G;
  const chips = layout.chipRects(ctx, rect, row, edge);
  chips.forEach((chip, i) => {
    const { x, y, w, h } = chip;
    // Names, values and chips share their index, so a row must list names and values in the same
    // order.
    const chosen = row.values[i] === Settings[row.key];
    const fill = chosen ? UI.GOLD : game.mouseIn(chip) ? UI.CHIP_HV : UI.CHIP;
    box(ctx, x, y, w, h, 5, fill, chosen ? "#fff2a0" : UI.LINE);
    HUD.plain(ctx, row.names?.[i] ?? "", x + w / 2, y + h / 2 + 1, 6, chosen ? UI.GOLD_FG : UI.SOFT, "center");
  });
  // Measured from the first chip to the right edge, gaps included. The row needs at least one
  // name, for chips[0] is read unasked.
  return layout.rightOf(rect, edge) - chips[0].x;
}

function drawSlider(ctx: Ctx, rect: Rect, row: SliderRow, edge: number, selected: boolean): number {
  const { x, y, w, h } = layout.trackRect(rect, row, edge);
  const value = numberOf(row);
  // Clamped, so a stored value beyond the ends leaves the knob on the track. In a range of 0.05 to
  // 0.5, a value of 0.14 gives 0.09 / 0.45 = 0.2.
  const share = G.M.clamp((value - row.min) / (row.max - row.min), 0, 1);
  box(ctx, x, y, w, h, h / 2, SHADE, "rgba(255,255,255,.14)");
  // At the lowest value the coloured part is left out altogether, since its least width would show
  // as a stub.
  if (share > 0) {
    const metal = ctx.createLinearGradient(x, 0, x + w, 0);
    metal.addColorStop(0, "#b4622a");
    metal.addColorStop(1, G.UI.GOLD);
    // At least as wide as the track is high, so that both rounded ends of radius h / 2 fit.
    G.HUD.rr(ctx, x, y, Math.max(h, w * share), h, h / 2);
    ctx.fillStyle = metal;
    ctx.fill();
  }
  ellipse(ctx, x + w * share, y + h / 2, 7, 7);
  ctx.fillStyle = "#fff";
  ctx.fill();
  ctx.lineWidth = 2;
  ctx.strokeStyle = selected ? G.UI.GOLD : "rgba(0,0,0,.5)";
  ctx.stroke();
  G.HUD.text(ctx, row.fmt(value), layout.rightOf(rect, edge), y + h / 2 + 1, 6, G.UI.GOLD, "right");
  // The row's w covers track and value together, as trackRect takes the room for the value out of
  // it.
  return row.w;
}

function drawPicker(ctx: Ctx, game: Game, rect: Rect): number {
  const { HUD, UI, I18n } = G;
  const { x, previous, next, dots } = layout.pickerOf(rect);
  for (const [button, way] of [
    [previous, "left"],
    [next, "right"],
  ] as const) {
    const lit = game.mouseIn(button);
    box(ctx, button.x, button.y, button.w, button.h, 6, lit ? UI.GOLD : UI.CHIP, UI.LINE);
    const middle = button.x + button.w / 2;
    HUD.arrow(ctx, middle, button.y + button.h / 2, way, 5, lit ? UI.GOLD_FG : "#fff");
  }
  HUD.asIs.text(ctx, I18n.INFO[I18n.lang].name, x, previous.y + previous.h / 2 + 1, 9, UI.GOLD, "center");
  dots.forEach((dot, i) => {
    const chosen = I18n.ORDER[i] === I18n.lang;
    // Hovering is measured by the 12 unit square of dotRect, so a dot grows before the pointer
    // meets the drawn circle.
    const r = chosen ? 3.5 : game.mouseIn(layout.dotRect(dot)) ? 3 : 2.2;
    ellipse(ctx, dot.x, dot.y, r, r);
    ctx.fillStyle = chosen ? UI.GOLD : UI.DIM;
    ctx.fill();
  });
  // The left arrow begins 16 + 130 + 130 = 276 units from the row's right edge, so 300 keeps the
  // text another 24 away from it.
  return 300;
}

function drawButton(ctx: Ctx, game: Game, row: Rect, option: ButtonRow): number {
  const { UI } = G;
  const rect = layout.buttonRect(row);
  const { x, y, w, h } = rect;
  const hover = game.mouseIn(rect);
  // Gold buttons are drawn as ready without asking optDataEnabled; runAction still asks it before
  // acting.
  if (option.gold) {
    UI.button(ctx, rect, option.btn, { kind: "gold", hover, r: 8, size: 7, glow: false });
    return w;
  }
  const enabled = game.optDataEnabled(option);
  const [fill, edge, ink] = enabled
    ? [hover ? "#6a2028" : "#46161e", "#e05a5a", "#ffc8c8"]
    : [UI.PANEL, UI.LINE, "#6a6a7e"];
  box(ctx, x, y, w, h, 8, fill, edge, 1.5);
  writeLines(ctx, option.btn, x + w / 2, y + h / 2 + 1, 7, w - 10, 1, ink, "center", false);
  return w;
}

function drawStatus(ctx: Ctx, row: Rect): number {
  // The same two conditions decide the cloud text in optDataDesc, so the two places must change
  // together.
  const synced = G.Account.status === "signedIn" && !servesPlayers();
  const text = synced ? "● SINCRONIZADO" : "SOLO AQUÍ";
  const [bg, fg] = synced ? ["rgba(60,150,80,.3)", G.UI.GREEN] : [G.UI.CHIP, G.UI.DIM];
  const y = row.y + row.h / 2 - 9;
  return G.UI.chip(ctx, layout.rightOf(row, layout.EDGE.row), y, text, { size: 6, h: 18, align: "right", bg, fg });
}

/** The band behind an entry. */
export function drawBand(ctx: Ctx, { x, y, w, h }: Rect, selected: boolean, hovered: boolean, plain: string): void {
  // Selection outranks hovering. The caller's plain colour comes last and may be falsy, in which
  // case nothing is filled.
  const fill = selected ? "rgba(255,210,60,.13)" : hovered ? "rgba(255,255,255,.09)" : plain;
  if (fill) box(ctx, x, y, w, h, 7, fill);
  if (selected) rim(ctx, x, y, w, h, 7, G.UI.GOLD, 1.5);
}
