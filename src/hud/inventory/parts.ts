/** What the bag's panels are made of: frames, labels, item tiles, filter chips and the button that drops. */
import type { Vector } from "../../core/math";
import type { ItemDef } from "../../data/item-def";
import type { Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { scaleInTile } from "../icons/icons";
import { box, poly, rim, roundRect } from "../kit/paths";
import { writeLines } from "../text/fitted";

export interface DropButton {
  dropBtn(
    ctx: Ctx,
    rect: Rect,
    label: string,
    armed: boolean,
    disabled: boolean,
    hovered: boolean,
    frame: number,
    size?: number,
  ): void;
}

declare module "../hud" {
  interface Hud extends DropButton {}
}

export const LABEL = "#8a8a9a";
export const FAINT = "#6a6a7e";

/**
 * Touch and keyboard are asked for separately because both can be false, as when another device
 * was used last.
 */
export const usesTouch = (): boolean => G.Input.lastDevice === "touch";
/** Keys are named only to those who press them. */
const usesKeys = (): boolean => G.Input.lastDevice === "kb";

/**
 * A given line colour also makes the frame thicker, 1.5 instead of 1.
 */
export function drawPanel(ctx: Ctx, { x, y, w, h }: Rect, line?: string): void {
  box(ctx, x, y, w, h, 12, "rgba(18,14,30,.92)", line ?? "rgba(255,255,255,.12)", line ? 1.5 : 1);
}

export function drawLabel(ctx: Ctx, { x, y }: Vector, text: string): void {
  G.HUD.plain(ctx, text, x + 14, y + 15, 7, LABEL, "left");
}

export interface TileLook {
  colour: string;
  selected: boolean;
  hovered: boolean;
  frame: number;
  /** It leads the player's weapons. */
  leads: boolean;
}

/**
 * The light is a square fill, so it is clipped to the tile's rounded shape first. The restore at
 * the end lifts that clip again; without it the icon and everything after would be cut to this
 * tile.
 */
function drawTileGlow(ctx: Ctx, { x, y, w, h }: Rect, { colour, selected, hovered }: TileLook): void {
  const { HUD } = G;
  const middle = x + w / 2;
  const light = ctx.createRadialGradient(middle, y + h / 2 + 6, 0, middle, y + h / 2 + 6, 0.72 * w);
  light.addColorStop(0, HUD.rgba(colour, selected ? 0.42 : hovered ? 0.32 : 0.2));
  light.addColorStop(1, HUD.rgba(colour, 0));
  ctx.save();
  roundRect(ctx, x, y, w, h, 8);
  ctx.clip();
  ctx.fillStyle = light;
  ctx.fillRect(x, y, w, h);
  ctx.fillStyle = "rgba(255,255,255,.05)";
  ctx.fillRect(x, y, w, 2);
  ctx.restore();
}

function drawTileEdge(ctx: Ctx, { x, y, w, h }: Rect, { colour, selected, hovered, frame }: TileLook): void {
  if (!selected) {
    rim(ctx, x, y, w, h, 8, G.HUD.rgba(colour, hovered ? 0.95 : 0.55), 1.5);
    return;
  }
  ctx.save();
  ctx.shadowColor = GOLD;
  // The blur swings between 5 and 11. It is set between save and restore so that the golden shadow
  // doesn't stick to what is drawn next.
  ctx.shadowBlur = 8 + 3 * Math.sin(frame / 12);
  rim(ctx, x, y, w, h, 8, GOLD, 2);
  ctx.restore();
}

/**
 * Painted from back to front: ground, light, edge, icon, and the two marks last so that the icon
 * can't cover them.
 */
export function drawTile(ctx: Ctx, rect: Rect, item: ItemDef, look: TileLook): void {
  const { HUD, NERF } = G;
  const { x, y, w, h } = rect;
  box(ctx, x, y, w, h, 8, "#151022");
  drawTileGlow(ctx, rect, look);
  drawTileEdge(ctx, rect, look);
  // Only the selected tile's icon moves, by up to 1.5 units up and down.
  const bob = look.selected ? 1.5 * Math.sin(look.frame / 10) : 0;
  HUD.itemIcon(ctx, item.icon, x + w / 2, y + h / 2 + bob, scaleInTile(item.icon, 1.1));
  // The orange corner marks offensive items, but those with a charge go without it.
  if (!item.charge && NERF.isOffensive(item)) {
    poly(ctx, [x + w - 12, y + 2], [x + w - 2, y + 2], [x + w - 2, y + 12]);
    ctx.fillStyle = "#ff7a3a";
    ctx.fill();
  }
  if (!look.leads) return;
  box(ctx, x + 3, y + h - 14, 31, 11, 5.5, GOLD);
  HUD.plain(ctx, "MANDA", x + 18.5, y + h - 8, 5, "#2a1a06", "center");
}

/** A filter: its name, its present value, and the key that turns it. */
export function drawFilter(
  ctx: Ctx,
  rect: Rect,
  label: string,
  value: string,
  key: string,
  on: boolean,
  hovered: boolean,
): void {
  const { HUD } = G;
  const { x, y, w, h } = rect;
  const middle = y + h / 2 + 1;
  const tint = on ? HUD.rgba(GOLD, hovered ? 0.32 : 0.22) : `rgba(255,255,255,${hovered ? 0.1 : 0.04})`;
  box(ctx, x, y, w, h, 6, tint, on ? GOLD : "rgba(255,255,255,.14)");
  HUD.plain(ctx, label, x + 6, middle, 5, LABEL, "left");
  const from = x + 6 + HUD.measure(ctx, label, 5) + 5;
  // What is left for the value after the label, the margins and, for keyboard users only, 8 units
  // for the key at the right edge.
  const room = x + w - 6 - (usesKeys() ? 8 : 0) - from;
  const narrow = HUD.measure(ctx, value, 5) > room; // a filter that lets everything through need not say so
  // An active filter writes its value even when room is short, since the value is then the only
  // word on what is being hidden.
  if (on || !narrow) writeLines(ctx, value, from, middle, 7, room, 1, on ? GOLD : "#dfe2f0", "left", false);
  if (usesKeys()) HUD.asIs.plain(ctx, key, x + w - 6, middle, 5, LABEL, "right");
}

/**
 * The order of the tests decides: armed wins over disabled, and disabled over hovered. While
 * armed, the fill changes every 15 frames, so a full blink takes 30.
 */
function dropLook(armed: boolean, disabled: boolean, hovered: boolean, frame: number): [fill: string, line: string] {
  if (armed) return [frame % 30 < 15 ? "rgba(232,50,62,.85)" : "rgba(180,30,40,.85)", "#ffb0b0"];
  if (disabled) return ["rgba(255,255,255,.05)", "rgba(255,255,255,.12)"];
  return [hovered ? "rgba(232,50,62,.28)" : "rgba(255,255,255,.05)", "rgba(255,110,110,.7)"];
}

export function setupInventoryParts(): void {
  extend<Hud, DropButton>(G.HUD, {
    dropBtn(ctx, { x, y, w, h }, label, armed, disabled, hovered, frame, size = 6) {
      const [fill, line] = dropLook(armed, disabled, hovered, frame);
      const said = G.T(label); // the dictionaries know it with its key
      // Translation has to come before the cut, because the lookup needs the whole label. The
      // pattern removes one bracketed letter, digit or underscore at the very end: "Soltar [Q]"
      // becomes "Soltar", while a longer name such as "[ESC]" would stay.
      const text = usesKeys() ? said : said.replace(/ \[\w\]$/, "");
      box(ctx, x, y, w, h, 8, fill, line);
      const ink = armed ? "#fff" : disabled ? "#5a5a6a" : "#ff9a9a";
      // The text is already translated at this point, so it goes through asIs.
      G.HUD.asIs.plain(ctx, text, x + w / 2, y + h / 2 + 1, size, ink, "center");
    },
  });
}
