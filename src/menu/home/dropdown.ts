/** The list that opens under the MENU button. */
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { box, ellipse, rim, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { drawTag } from "../menu-kit";
import { drawPixelIcon } from "../pixel-icons";
import { MENU_ENTRIES, type MenuEntry } from "./actions";
import { dropdownRect, entryRects } from "./layout";

/**
 * Paints the list of menu entries over the darkened home menu. `drawDropdown` lays the shade and
 * the panel, then walks through `MENU_ENTRIES` and the rectangles of the layout side by side,
 * giving each entry its sign, its label and, where due, a tag for news. The signs come from a
 * table keyed by the entry's action, which uses pixel icons or strokes drawn here. The choice
 * itself is only read from `dropIdx`; the menu's input step sets it.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * A function and not a constant, since `G.Mobile.is` can change after loading. The rows of the
 * layout grow by the same flag.
 */
const labelSize = (): number => (G.Mobile.is ? 11 : 7);

/**
 * Both pages run from the top of the spine, out and back to its foot at y + 6. The last line then
 * climbs the spine once. Colour and width of the stroke are the caller's.
 */
function drawBook(ctx: Ctx, x: number, y: number): void {
  ctx.beginPath();
  for (const side of [-1, 1]) {
    ctx.moveTo(x, y - 4.5);
    ctx.quadraticCurveTo(x + 4 * side, y - 7.5, x + 8 * side, y - 5.5);
    ctx.lineTo(x + 8 * side, y + 5);
    ctx.quadraticCurveTo(x + 4 * side, y + 3, x, y + 6);
  }
  ctx.lineTo(x, y - 4.5);
  ctx.stroke();
}

function drawQuestion(ctx: Ctx, x: number, y: number, colour: string): void {
  ellipse(ctx, x, y, 7, 7);
  ctx.stroke();
  ctx.beginPath();
  // Runs from the left over the top to the lower right, a sweep of 1.35π. The line after it
  // carries on to the stem.
  ctx.arc(x, y - 1.5, 2.4, Math.PI, 0.35 * Math.PI);
  ctx.lineTo(x, y + 2.2);
  ctx.stroke();
  // The caller sets only the stroke colour, so the dot needs its own fill.
  ctx.fillStyle = colour;
  ctx.fillRect(x - 0.9, y + 3.4, 1.8, 1.8);
}

/** Signs drawn with a pen, for what has no pixel icon. */
function drawLineIcon(ctx: Ctx, kind: "help" | "wiki" | "star", x: number, y: number, colour: string): void {
  ctx.save();
  ctx.strokeStyle = colour;
  ctx.lineWidth = 1.6;
  ctx.lineJoin = "round";
  if (kind === "help") drawQuestion(ctx, x, y, colour);
  else if (kind === "wiki") drawBook(ctx, x, y);
  else {
    G.FX.star(ctx, x, y, 7.5, 5, 3.2 / 7.5, -Math.PI / 2);
    ctx.fillStyle = G.HUD.rgba(colour, 0.35);
    ctx.fill();
    ctx.stroke();
  }
  ctx.restore();
}

/**
 * Each sign takes its middle as x, y. Pixel icons are placed by their corner, hence the 9, half of
 * their size of 18.
 */
const SIGNS: Record<MenuEntry["action"], (ctx: Ctx, x: number, y: number) => void> = {
  options: (ctx, x, y) => drawPixelIcon(ctx, "options", x - 9, y - 9, 18),
  news: (ctx, x, y) => drawPixelIcon(ctx, "missions", x - 9, y - 9, 18),
  wiki: (ctx, x, y) => drawLineIcon(ctx, "wiki", x, y, "#5ab0ff"),
  patches(ctx, x, y) {
    // The star stands in whenever the item's picture reports that it was not drawn.
    if (!G.UI.item(ctx, "key-item/journal", x, y, 24)) drawLineIcon(ctx, "star", x, y, "#d8b48a");
  },
  help: (ctx, x, y) => drawLineIcon(ctx, "help", x, y, "#9ad0ff"),
  credits: (ctx, x, y) => drawLineIcon(ctx, "star", x, y, "#d8c4ff"),
  legal: (ctx, x, y) => drawLineIcon(ctx, "star", x, y, "#9a9aae"),
};

function drawVersion(ctx: Ctx, x: number, y: number): void {
  const { GLW_BUILD, GLW_VERSION } = page.globals;
  // Without a build nothing is written, even if a version is set. With a build but no version, the
  // build is shown.
  if (GLW_BUILD) G.HUD.plain(ctx, `Versión ${GLW_VERSION ?? GLW_BUILD}`, x, y, 5, G.UI.DIM, "center");
}

export function drawDropdown(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  const panel = dropdownRect(MENU_ENTRIES.length);
  ctx.save();
  ctx.fillStyle = "rgba(6,4,12,.45)";
  HUD.fullRect(ctx);
  ctx.shadowColor = "rgba(0,0,0,.8)";
  ctx.shadowBlur = 18;
  roundRect(ctx, panel.x, panel.y, panel.w, panel.h, 12);
  ctx.fillStyle = "#191330";
  ctx.fill();
  // The shadow is meant for the panel alone. Left on, it would also blur behind the rim, the signs
  // and the labels.
  ctx.shadowColor = "transparent";
  rim(ctx, panel.x, panel.y, panel.w, panel.h, 12, UI.LINE, 1.5);

  // Input tests the pointer against the same rectangles, so index i means the same entry in both
  // places.
  entryRects(MENU_ENTRIES.length).forEach(({ x, y, w, h }, i) => {
    const { action, label } = MENU_ENTRIES[i];
    const chosen = i === (game.dropIdx ?? 0);
    if (chosen) box(ctx, x, y, w, h, 8, HUD.rgba(HUD.GOLD, 0.16), HUD.rgba(HUD.GOLD, 0.5));
    SIGNS[action](ctx, x + 16, y + h / 2);
    const size = labelSize();
    // Of an entry's 220 units the label may fill 180, or 136 when the tag has to fit beside it.
    const room = w - (action === "patches" && G.patchUnseen() ? 84 : 40);
    writeLines(ctx, label, x + 34, y + h / 2 + 1, size, room, 1, chosen ? HUD.GOLD : "#fff");
    if (action === "patches" && G.patchUnseen()) {
      drawTag(ctx, x + w - 16 - HUD.measure(ctx, "NUEVO", 5), y + h / 2 - 5.5, "NUEVO", UI.RED, "#fff", "#17121f");
    }
  });
  drawVersion(ctx, panel.x + panel.w / 2, panel.y + panel.h - 14);
  ctx.restore();
}
