/** Over the creatures of a room: what weapons and their items keep around players, between shots and on enemies. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { ItemIcon } from "../../../data/item-def";
import { WEAPON } from "../../../data/item-names";
import { strokeLine } from "../../../fx/brush/brush";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { AURA } from "../../familiars/circlers";
import { drawVector } from "../attacks/charge-draw";
import { drawPicture } from "../effects/pixel-pictures";
import { kindOf } from "../kinds";
import { bladePoint } from "../secondaries";
import { vinePairs } from "../shots/vines";

/**
 * Paints the signs of weapon and item states. drawRoom cuts the frame to a whole number and lays
 * down vines, then living players, then living enemies, so the marks of enemies end on top where
 * they overlap. Flags and timers set elsewhere decide what shows, and sine waves of the frame make
 * it sway. Helpers that dim the canvas multiply its present alpha and put it back, so a fade set
 * by the caller is kept.
 */
type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;
const FANG: ItemIcon = { shape: "charm", color: "#e8e8f0", sprite: "hold-item/keen-fang" };
/** The direction in which the fang's picture points. */
const FANG_TURN = Math.PI / 2 - Math.atan2(13.5, 10);

function drawVines(ctx: Ctx, room: Room, game: Game): void {
  for (const [from, to] of vinePairs(room, game)) {
    const line = [from.x, from.y, to.x, to.y];
    // The dark line goes first and is 3 pixels wider, so 1.5 pixels of it stay visible as an edge
    // on either side of the light one.
    strokeLine(ctx, line, "#2a6a1a", 0.75, 5);
    strokeLine(ctx, line, "#7ad25a", 0.75, 2);
    ctx.fillStyle = "#9af07a";
    ctx.fillRect(Math.round((from.x + to.x) / 2) - 2, Math.round((from.y + to.y) / 2) - 2, 4, 4);
  }
}

function drawBlade(ctx: Ctx, player: Player, frame: number): void {
  const { x, y, a } = bladePoint(player, frame);
  ctx.save();
  ctx.translate(x, y);
  // FANG_TURN is about 36.5 degrees; added to the blade's angle, it makes the slanted picture
  // point along that angle.
  ctx.rotate(a + FANG_TURN);
  G.HUD.itemIcon(ctx, FANG, 0, 0, 1.1);
  ctx.restore();
}

function drawCrown(ctx: Ctx, { x, y, r }: Player, frame: number): void {
  const left = Math.round(x - 7);
  // For y = 200 and r = 10 the band sits at 162, give or take 2 pixels of sway.
  const top = Math.round(y - 2 * r - 18 + 2 * Math.sin(frame / 10));
  G.FX.glow(ctx, x, top + 2, 14, "#ffd23c", 0.35);
  ctx.fillStyle = "#ffd23c";
  ctx.fillRect(left, top, 14, 4);
  // Prongs 2 pixels wide at 0, 6 and 12 span the band's full 14.
  for (const point of [0, 6, 12]) ctx.fillRect(left + point, top - 4, 2, 4);
}

interface Shell {
  color: string;
  width: number;
  alpha: number;
  rx: number;
  ry: number;
  glow: number;
  light: number;
}

function drawShell(ctx: Ctx, { x, y }: Player, { color, width, alpha, rx, ry, glow, light }: Shell): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = alpha * before;
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  ctx.beginPath();
  ctx.ellipse(x, y - 8, rx, ry, 0, 0, TURN);
  ctx.stroke();
  // Put back before the glow, which gets its own strength from light.
  ctx.globalAlpha = before;
  G.FX.glow(ctx, x, y - 8, glow, color, light);
}

function drawShells(ctx: Ctx, player: Player, frame: number): void {
  const { flags, r } = player;
  // The shells do not exclude each other: a player may wear several, and their differing radii
  // keep them apart.
  if (flags.coraza_on) {
    const bone = { color: "#e8e0d0", width: 3, alpha: 0.5, rx: r + 8, ry: r + 12, glow: r + 18, light: 0.25 };
    drawShell(ctx, player, bone);
  }
  if (flags.escudo_on) {
    // Swings between 0.35 and 0.65.
    const alpha = 0.5 + 0.15 * Math.sin(frame / 5);
    const shield = { color: "#80ff80", width: 3, alpha, rx: r + 16, ry: r + 16, glow: r + 22, light: 0.18 };
    drawShell(ctx, player, shield);
  }
  if (flags.manto_on) {
    const alpha = 0.28 + 0.1 * Math.sin(frame / 9);
    const cloak = { color: "#e0b0ff", width: 2, alpha, rx: r + 10, ry: r + 14, glow: r + 16, light: 0.12 };
    drawShell(ctx, player, cloak);
  }
}

function drawAuras(ctx: Ctx, { familiars }: Player, frame: number): void {
  for (const { def, dead, x, y } of familiars) {
    if (dead || def.fam !== "aura") continue;
    const before = ctx.globalAlpha;
    ctx.globalAlpha = (0.22 + 0.06 * Math.sin(frame / 8)) * before;
    G.FX.glow(ctx, x, y, AURA.reach + 4, "#b06aff", 0.35);
    // Taken from before, not from the current value, or the ring would be dimmed by the glow's
    // fade too.
    ctx.globalAlpha = 0.5 * before;
    ctx.strokeStyle = "#b06aff";
    ctx.lineWidth = 2;
    ctx.beginPath();
    ctx.arc(x, y, AURA.reach, 0, TURN);
    ctx.stroke();
    ctx.globalAlpha = before;
  }
}

function drawPlayer(ctx: Ctx, player: Player, frame: number): void {
  const { flags, wv } = player;
  // Skipped where biting is the main weapon; the fang is for those who carry it beside another.
  if (flags[WEAPON.BITE] && kindOf(player) !== WEAPON.BITE) drawBlade(ctx, player, frame);
  if (flags.corona_on) drawCrown(ctx, player, frame);
  drawShells(ctx, player, frame);
  drawAuras(ctx, player, frame);
  if (wv) drawVector(ctx, player, wv, frame);
}

type Pixels = [color: string, x: number, y: number, w: number, h: number][];

function drawPixels(ctx: Ctx, pixels: Pixels, x: number, y: number): void {
  // Rounding the anchor keeps the small blocks on whole pixels.
  const left = Math.round(x);
  const top = Math.round(y);
  for (const [color, dx, dy, w, h] of pixels) {
    ctx.fillStyle = color;
    ctx.fillRect(left + dx, top + dy, w, h);
  }
}

const FEAR: Pixels = [
  ["#b080ff", -2, -6, 4, 6],
  ["#b080ff", -1, -8, 2, 2],
  ["#ffffff", -1, -4, 1, 2],
];
const HEART: Pixels = [
  ["#ff5aa8", -4, 0, 3, 3],
  ["#ff5aa8", 1, 0, 3, 3],
  ["#ff5aa8", -3, 3, 6, 2],
  ["#ff5aa8", -1, 5, 2, 1],
  ["#ffffff", -3, 1, 1, 1],
];
/**
 * The dark cross must come first: pictures are painted in list order, and the yellow arms then
 * leave a dark rim.
 */
const STAR: Pixels = [
  ["#3a2a00", -4, -1, 8, 3],
  ["#3a2a00", -1, -4, 3, 8],
  ["#ffe44d", -3, 0, 6, 1],
  ["#ffe44d", 0, -3, 1, 6],
  ["#ffffff", 0, 0, 1, 1],
];
const BITE: Pixels = [
  ["#ff5a5a", -3, 0, 6, 2],
  ["#ff5a5a", -2, 2, 4, 2],
  ["#ff5a5a", -1, 4, 2, 2],
];

function drawEnemy(ctx: Ctx, enemy: Enemy, frame: number): void {
  const { x, r, goldT = 0, biteN = 0 } = enemy;
  const y = enemy.y - enemy.z;
  if ((enemy.fearT ?? 0) > 0) drawPixels(ctx, FEAR, x + 0.6 * r, y - 1.6 * r + 2 * Math.sin(frame / 5));
  if ((enemy.charmT ?? 0) > 0) drawPixels(ctx, HEART, x, y - 1.7 * r + 2 * Math.sin(frame / 7));
  for (let k = 0; (enemy.confT ?? 0) > 0 && k < 3; k++) {
    // 2.09 is about a third of a turn, so the three stars share the circle evenly; 14 across and 5
    // down flatten it into an orbit.
    const angle = 0.12 * frame + 2.09 * k;
    drawPixels(ctx, STAR, x + 14 * Math.cos(angle), y - 1.6 * r + 5 * Math.sin(angle));
  }
  if (enemy.listMark) drawPicture(ctx, "skull", x, y - 1.9 * r + 2 * Math.sin(frame / 8), 2);
  if (goldT > 0) {
    G.FX.glow(ctx, x, y, 1.6 * r, "#ffd23c", 0.45);
    // The glint shows for three frames, then hides for three.
    if (frame % 6 < 3) drawPixels(ctx, [["#fff6b0", 0, 0, 3, 3]], x + 0.6 * r * Math.sin(frame), enemy.y - 0.8 * r);
  }
  // Holds a frame number, not steps left, hence the comparison with frame rather than zero.
  if ((enemy.biteT ?? 0) > frame) {
    // Centred on the enemy: three bites stand at -8, 0 and 8, two at -4 and 4.
    for (let i = 0; i < biteN; i++) drawPixels(ctx, BITE, x + 8 * (i - (biteN - 1) / 2), y - 1.9 * r - 4);
  }
  if ((enemy.stickT ?? 0) > 0) {
    const before = ctx.globalAlpha;
    ctx.globalAlpha = 0.85 * before;
    drawPicture(ctx, "vomit", x - 0.3 * r, y - 0.5 * r, 1);
    ctx.globalAlpha = before;
  }
}

export function drawRoom(ctx: Ctx, room: Room, game: Game): void {
  const frame = Math.trunc(game.frame);
  drawVines(ctx, room, game);
  for (const player of game.players) if (!player.dead) drawPlayer(ctx, player, frame);
  for (const enemy of room.enemies) if (!enemy.dead) drawEnemy(ctx, enemy, frame);
}
