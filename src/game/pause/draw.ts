/** The pause screen: the run in four panels around its list. */
import type { Player } from "../../combat/player/player";
import { unfold } from "../../core/unfolding";
import { knownItems } from "../../data/known-items";
import { drawRoundFace } from "../../hud/kit/round-face";
import { firstThatFits, writeLines, writeWithin } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import type { Game, Rect } from "../game";
import { clockText, numbersOf, stageLabel } from "../run/phrases";
import { drawPauseSign } from "./icons";
import { CONFIRMED, FULLSCREEN, type PauseItem } from "./pause";

/**
 * Declared apart so that `extend` can check the method below against it, and merged into `Game`
 * for the callers.
 */
export interface PausePainting {
  drawPause(ctx: CanvasRenderingContext2D): void;
}

declare module "../game" {
  interface Game extends PausePainting {}
}

type Ctx = CanvasRenderingContext2D;

/**
 * Both bars run from 24 to 1000, and the side panels keep to the same outer edges. The list of the
 * pause has the column between them, with its places coming from `pauseRects`.
 */
const TOP: Rect = { x: 24, y: 14, w: 976, h: 34 };
const LEFT: Rect = { x: 24, y: 62, w: 204, h: 312 };
const RIGHT: Rect = { x: 796, y: 62, w: 204, h: 312 };
const BOTTOM: Rect = { x: 24, y: 524, w: 976, h: 38 };
const MAP_H = 186;
/** From a pill's left end to the middle of its sign. */
const PILL_SIGN = 26;

const BAR = { bg: "rgba(10,8,18,.86)", line: "rgba(255,210,60,.35)" };
const PANEL = "rgba(18,14,30,.92)";
const LABEL = "#8a8a9a";
const SOFT = "#c8c8d8";

const middle = (rect: Rect): number => rect.y + rect.h / 2;

/** Everything fades in and comes from its own edge of the screen. */
function entering(ctx: Ctx, ease: number, fromX: number, fromY: number, draw: () => void): void {
  // At the start a part stands 12 pixels towards its edge, at an ease of 0.25 still 9, and at 1 it
  // is in place. The directions are -1, 0 or 1. Save and restore keep the shift and the fading
  // from the next part.
  const way = 12 * (1 - ease);
  ctx.save();
  ctx.globalAlpha = ease;
  ctx.translate(fromX * way, fromY * way);
  draw();
  ctx.restore();
}

/**
 * Darkens the ground behind the list. It is drawn without `entering`, so the ease goes into the
 * colour itself. The square of 600 just holds the circle of radius 300, where the shade has run
 * out to nothing.
 */
function shadeColumn(ctx: Ctx, ease: number): void {
  const { W } = G.C;
  const y = 205;
  const shade = ctx.createRadialGradient(W / 2, y, 20, W / 2, y, 300);
  shade.addColorStop(0, `rgba(6,4,12,${(0.62 * ease).toFixed(3)})`);
  shade.addColorStop(1, "rgba(6,4,12,0)");
  ctx.fillStyle = shade;
  ctx.fillRect(W / 2 - 300, y - 300, 600, 600);
}

function drawClock(ctx: Ctx, x: number, y: number): void {
  ctx.save();
  ctx.strokeStyle = SOFT;
  ctx.lineWidth = 1.5;
  ctx.beginPath();
  ctx.arc(x, y, 5.5, 0, 2 * Math.PI);
  // One path for both hands: from the upper one's tip to the centre and on to the tip of the short
  // one.
  ctx.moveTo(x, y - 3.5);
  ctx.lineTo(x, y);
  ctx.lineTo(x + 2.5, y + 1.5);
  ctx.stroke();
  ctx.restore();
}

function drawFullscreenButton(ctx: Ctx, game: Game): void {
  const hover = game.mouseIn(FULLSCREEN);
  const active = G.isFullscreen();
  G.UI.fsIcon(ctx, FULLSCREEN.x + FULLSCREEN.w / 2, middle(FULLSCREEN), active, hover ? G.HUD.GOLD : SOFT);
  // The hint appears only under the pointer, and ends flush with the button's right edge so that
  // it grows to the left.
  if (!hover) return;
  const hint = active ? "Salir de pantalla completa (F)" : "Pantalla completa (F)";
  G.HUD.text(ctx, hint, FULLSCREEN.x + FULLSCREEN.w, FULLSCREEN.y + 42, 6, SOFT, "right");
}

/** Right to left; answers where the next one may end. */
function drawCounts(ctx: Ctx, player: Player, right: number): number {
  const { HUD } = G;
  const y = middle(TOP) + 1;
  const coins = String(player.coins);
  HUD.text(ctx, coins, right, y, 8, HUD.GOLD, "right");
  // Each piece moves `x` left by its measured width and a gap, so a longer number pushes its
  // neighbours along instead of running into them.
  let x = right - HUD.measure(ctx, coins, 8) - 12;
  HUD.coinIcon(ctx, x, y, 7);
  x -= 20;
  for (const text of [`SALAS ${player.stats.rooms}`, `BAJAS ${player.stats.kills}`]) {
    HUD.text(ctx, text, x, y, 8, SOFT, "right");
    x -= HUD.measure(ctx, text, 8) + 16;
  }
  return x;
}

function drawTop(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  const y = middle(TOP) + 1;
  G.UI.panel(ctx, TOP, TOP.h / 2, BAR);
  HUD.title(ctx, "Pausa", TOP.x + 18, y, 11, HUD.GOLD, "left", "#2a1030", 3);
  // From here on, each text starts where the one before it ends, by its measured width; the order
  // of the pieces is the order on the screen.
  let x = TOP.x + 18 + HUD.measure(ctx, "Pausa", 11) + 26;
  drawClock(ctx, x, y - 1);
  const time = clockText(game.runT);
  HUD.text(ctx, time, x + 12, y, 8);
  x += 12 + HUD.measure(ctx, time, 8) + 20;
  const label = G.floorLabel(game);
  HUD.text(ctx, label, x, y, 8, HUD.GOLD);
  x += HUD.measure(ctx, label, 8) + 12;

  const wide = G.canFullscreen();
  if (wide) drawFullscreenButton(ctx, game);
  // The counts come before the floor's name, since the name gets only the room between the label
  // and where the counts end. Without a full screen button they move out to the edge of the bar.
  const end = drawCounts(ctx, player, wide ? FULLSCREEN.x - 10 : TOP.x + TOP.w - 18);
  if (game.floorDef) writeWithin(ctx, game.floorDef.name, x, y, 8, end - x, "#e0e0ea");
}

function drawCreature(ctx: Ctx, game: Game, player: Player): void {
  const { HUD, UI, Sprites } = G;
  // The player's present form, or the one of the chosen character if none is set.
  const form = player.dex ?? player.char.dex;
  const x = LEFT.x + LEFT.w / 2;
  const base = LEFT.y + 122;
  HUD.glow(ctx, x, LEFT.y + 76, 90, player.color, 0.5);
  // The altar is drawn first and answers the height at which the creature stands; `standOn` in
  // turn gives the position and scale that the accessories need. This order cannot be changed.
  const { podY } = UI.altar(ctx, x, base, 2);
  const { y, sc } = UI.standOn(ctx, form, x, podY, game.frame, { maxH: 84, maxW: 150, maxS: 3 });
  const frame = Sprites.frameAt(form, "Idle", game.frame, true);
  G.Cosmetics.drawOn(ctx, player.wornItems(), form, "Idle", 0, frame, x, y, sc);
  // Forms whose key ends in "s" get the sparkle.
  if (form.endsWith("s")) G.FX.shinySparkle(ctx, x, y, 40, game.frame);

  writeWithin(ctx, Sprites.name(form), x, LEFT.y + 140, 9, LEFT.w - 20, "#fff", "center");
  const stage = stageLabel(player.stage);
  // Sign and text are centred as a pair: the text moves 6 to the right, and the sign sits 10
  // before its left end.
  const half = HUD.measure(ctx, stage, 8) / 2;
  HUD.typeIcon(ctx, player.elem, x - half - 4, LEFT.y + 158, 13);
  HUD.text(ctx, stage, x + 6, LEFT.y + 159, 8, player.color, "center");
}

/** The creatures that take turns, with the rest that each still needs. */
function drawMates(ctx: Ctx, player: Player): boolean {
  const { HUD } = G;
  const team = G.Team.view(player);
  // Someone alone has no row of faces. The answer tells `drawLeft` whether the numbers must make
  // room.
  if (!team || team.list.length < 2) return false;
  const y = LEFT.y + 186;
  // Centres faces that stand 42 apart: three of them lie at -42, 0 and 42 from the middle of the
  // panel.
  const first = LEFT.x + LEFT.w / 2 - 21 * (team.list.length - 1);
  team.list.forEach((mate, i) => {
    const active = i === team.idx;
    const x = first + 42 * i;
    const frame = active ? { r: 15, line: HUD.GOLD, width: 2 } : { r: 12, line: "rgba(255,255,255,.25)", width: 1 };
    drawRoundFace(ctx, mate.dex, x, y, { ...frame, resting: mate.cd > 0 });
    // The active one is marked by its golden ring. The others show the seconds they still rest, or
    // else their number in the team, counted from 1.
    if (!active) HUD.text(ctx, mate.cd > 0 ? `${mate.cd}s` : String(i + 1), x + 9, y + 10, 6, "#fff", "center");
  });
  return true;
}

function drawStats(ctx: Ctx, player: Player, y: number): void {
  const { HUD } = G;
  numbersOf(player).forEach(([label, value], i) => {
    // Two columns, filled row by row: entry 3 stands in the right column, one row of 29 down.
    const x = LEFT.x + (i % 2 ? 112 : 18);
    const top = y + 29 * Math.floor(i / 2);
    writeLines(ctx, label.toUpperCase(), x, top, 8, 84, 1, LABEL, "left", false);
    HUD.text(ctx, value, x, top + 13, 8);
  });
}

function drawLeft(ctx: Ctx, game: Game, player: Player): void {
  G.UI.panel(ctx, LEFT, 12, { bg: PANEL, line: player.color, lw: 1.5 });
  drawCreature(ctx, game, player);
  // `drawMates` both draws and decides: with faces the numbers begin at 222, without them at 196.
  drawStats(ctx, player, LEFT.y + (drawMates(ctx, player) ? 222 : 196));
}

/** The display's own map, brought over from its corner and enlarged. */
function drawMap(ctx: Ctx, game: Game): void {
  const { HUD, C } = G;
  // Where the display last put its map; the fallbacks serve until those values exist.
  const left = HUD.mmLeft ?? C.W - 90;
  const bottom = HUD.mmBottom ?? 98;
  // At least 30 each way, so that the scale below never divides by zero or by a negative size.
  const w = Math.max(30, C.W - 4 - left);
  const h = Math.max(30, bottom - 8);
  // The tighter side decides, up to 2.2 times. With the fallbacks the map measures 86 by 90, and
  // the smaller of 180 / 86 and 186 / 90 gives about 2.07.
  const scale = Math.min(2.2, (RIGHT.w - 24) / w, MAP_H / h);
  ctx.save();
  ctx.translate(RIGHT.x + RIGHT.w / 2, RIGHT.y + 28 + MAP_H / 2);
  ctx.scale(scale, scale);
  // Read from the last step to the first: the map's own middle moves to the origin, is enlarged
  // there, and then goes to the middle of its place in the panel. In another order the scale would
  // shift it as well.
  ctx.translate(-left - w / 2, -8 - h / 2);
  HUD.minimap(ctx, game);
  ctx.restore();
}

function drawRight(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  G.UI.panel(ctx, RIGHT, 12, { bg: PANEL, line: "rgba(255,255,255,.12)" });
  HUD.plain(ctx, "MAPA", RIGHT.x + 14, RIGHT.y + 16, 8, LABEL, "left");
  drawMap(ctx, game);
  // The floor of this run counts even before it has entered the saved record.
  const best = Math.max(game.save.bestFloor, game.floorIndex + 1);
  const rows: [label: string, value: string][] = [
    ["Daño recibido", String(player.stats.damageTaken / 2)], // in hearts
    ["Objetos", String(player.items.length)],
    ["Récord", `${G.I18n.floorLetter()}${best}`],
  ];
  rows.forEach(([label, value], i) => {
    const y = RIGHT.y + 238 + 26 * i;
    ctx.fillStyle = "rgba(255,255,255,.06)";
    ctx.fillRect(RIGHT.x + 14, y - 13, RIGHT.w - 28, 1);
    // The value is measured first and the label gets what is left, so a long label gives way and
    // not the number.
    const room = RIGHT.w - 36 - HUD.asIs.measure(ctx, value, 8);
    writeLines(ctx, label.toUpperCase(), RIGHT.x + 14, y, 8, room, 1, LABEL, "left", false);
    HUD.text(ctx, value, RIGHT.x + RIGHT.w - 14, y, 8, "#fff", "right");
  });
}

function drawItems(ctx: Ctx, player: Player): void {
  const { HUD } = G;
  const y = middle(BOTTOM) + 1;
  G.UI.panel(ctx, BOTTOM, BOTTOM.h / 2, BAR);
  // The number in the label and the icons both come from this list, so they agree with each other.
  const items = knownItems(player.items);
  const label = items.length ? `OBJETOS ${items.length}` : "Sin objetos todavía";
  HUD.text(ctx, label, BOTTOM.x + 20, y, 8, SOFT);
  const first = BOTTOM.x + 20 + HUD.measure(ctx, label, 8) + 26;
  // Counts places 26 apart, and the one more is the first place itself. If the label is 100 wide,
  // icons start at 170, and 810 / 26 gives 31 gaps, so 32 places.
  const room = Math.floor((BOTTOM.x + BOTTOM.w - 20 - first) / 26) + 1;
  // If not all fit, the last place is kept for the rest: of 40 items with 32 places, 31 are shown,
  // followed by "+9".
  const shown = items.length > room ? room - 1 : items.length;
  items.slice(0, shown).forEach((item, i) => {
    HUD.itemIcon(ctx, item.icon, first + 26 * i, y - 1, 0.62);
  });
  if (shown < items.length) HUD.text(ctx, `+${items.length - shown}`, first + 26 * shown, y, 8, SOFT, "center");
}

interface PillLook {
  fill: string;
  line: string;
  text: string;
  glow?: string;
}

/**
 * The cases go by rank: waiting for confirmation beats everything, then comes the first entry,
 * then those that ask before they act, then the others. An armed pill looks the same with and
 * without the pointer.
 */
function pillLook(item: PauseItem, first: boolean, lit: boolean, armed: boolean): PillLook {
  if (armed) return { fill: "#8c1626", line: "#ffb0b0", text: "#fff" };
  if (first) return { fill: lit ? "#ffdc60" : "#e0b030", line: "#fff2a0", text: "#2a1a06", glow: lit ? "#ffd23c" : "" };
  if (CONFIRMED.has(item)) {
    return lit
      ? { fill: "rgba(170,40,54,.92)", line: "#ff9a9a", text: "#fff" }
      : { fill: "rgba(80,20,32,.88)", line: "rgba(255,110,110,.45)", text: "#ffb8b8" };
  }
  return lit
    ? { fill: "rgba(70,58,108,.95)", line: G.HUD.GOLD, text: "#fff" }
    : { fill: "rgba(24,19,40,.9)", line: "rgba(255,255,255,.16)", text: "#d8d8e6" };
}

function drawPill(ctx: Ctx, game: Game, item: PauseItem, rect: Rect, i: number): void {
  const { HUD } = G;
  const selected = i === game.pauseIdx;
  const armed = game.pauseConfirm === item;
  // The pointer lights a pill as the selection does, but only the selected one has a moving sign.
  const look = pillLook(item, i === 0, selected || game.mouseIn(rect), armed);
  HUD.panel(ctx, rect.x, rect.y, rect.w, rect.h, {
    radius: rect.h / 2,
    fill: look.fill,
    border: look.line,
    lineWidth: 1.5,
    inner: "rgba(255,255,255,.1)",
    ...(look.glow ? { glow: look.glow, glowBlur: 14 } : {}),
  });
  const y = middle(rect) + 1;
  drawPauseSign(ctx, item, rect.x + PILL_SIGN, y - 1, look.text, selected ? game.frame / 24 : 0);
  // Text is centred 10 to the right of the middle to make up for the sign. In a pill 200 wide it
  // has 144, from 38 to 182, and so begins 12 after the middle of the sign.
  const x = rect.x + rect.w / 2 + 10;
  const room = rect.w - 2 * (PILL_SIGN + 12 - 10); // as far from the other end as from the sign
  const tall = rect.h > 50; // made for fingers, on a small screen
  if (armed) {
    HUD.text(ctx, "¿Seguro?", x, y - (tall ? 10 : 6), tall ? 12 : 9, look.text, "center");
    const size = tall ? 8 : 5;
    // The longer wording is tried first; the short one is for narrow pills.
    const again = firstThatFits(ctx, ["Pulsa otra vez para confirmar", "Pulsa otra vez"], size, room);
    HUD.plain(ctx, again, x, y + (tall ? 12 : 8), size, look.text, "center");
  } else writeLines(ctx, item, x, y, (i === 0 ? 10 : 8) + (tall ? 4 : 0), room, 1, look.text, "center", i > 0);
}

function drawList(ctx: Ctx, game: Game): void {
  const { HUD, C } = G;
  // Entries and places belong together by index, so both lists must be equally long and hold at
  // least one: the line below the list hangs on the last place.
  const items = game.pauseItems();
  const rects = game.pauseRects();
  items.forEach((item, i) => {
    drawPill(ctx, game, item, rects[i], i);
  });
  const last = rects[rects.length - 1];
  const below = last.y + last.h + 22;
  if (G.Coop.active) {
    // Gives way while an entry waits for its confirmation. A message in `pauseMsg` is drawn only
    // when the run is not shared.
    if (!game.pauseConfirm) HUD.text(ctx, "Cooperativo: la partida sigue", C.W / 2, below, 7, SOFT, "center");
  } else if (game.pauseMsg) HUD.text(ctx, game.pauseMsg.text, C.W / 2, below, 7, "#ff8a8a", "center");
}

export function setupPauseDrawing(): void {
  extend<Game, PausePainting>(G.Game.prototype, {
    drawPause(ctx) {
      const shared = G.Coop.active;
      const player = this.player as Player; // nobody pauses without one
      // `pauseT` counts up from the opening, and the same ease drives all parts, so they arrive
      // together.
      const ease = G.HUD.easeOut(this.pauseT / 10);
      this.drawBlurred(ctx, shared ? 0.42 : 0.5, shared ? 0 : 1.5);
      // The list gets 0 for both directions: it fades in where it stands, without a shift, so its
      // pills are drawn right where the pointer is tested against them.
      unfold([
        () => shadeColumn(ctx, ease),
        () => entering(ctx, ease, 0, -1, () => drawTop(ctx, this, player)),
        () => entering(ctx, ease, -1, 0, () => drawLeft(ctx, this, player)),
        () => entering(ctx, ease, 1, 0, () => drawRight(ctx, this, player)),
        () => entering(ctx, ease, 0, 1, () => drawItems(ctx, player)),
        () => entering(ctx, ease, 0, 0, () => drawList(ctx, this)),
      ]);
    },
  });
}
