/** The bag's panel about the player's creature: how it looks, what it was and will be, its team, and its numbers. */
import type { Player } from "../../combat/player/player";
import type { FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { numbersOf, stageLabel } from "../../game/run/phrases";
import { G } from "../../namespace";
import { type Ctx, GOLD } from "../hud";
import { box, roundRect } from "../kit/paths";
import { drawRoundFace } from "../kit/round-face";
import { spread, writeLines, writeWithin } from "../text/fitted";
import { evolutionChain } from "./evolution-chain";
import { drawLabel, drawPanel, FAINT, LABEL } from "./parts";

/**
 * One step of the chain takes 32 pixels: a square of 20 and a gap of 12 for the arrow.
 */
const STEP = { side: 20, gap: 12 };
/**
 * Left edge of the right column, counted from the panel's own; the creature stands in the column
 * before it.
 */
const RIGHT = 160;
const NUMBERS_W = 206;

/**
 * Falls back on the character's own form while `player.dex` is null or undefined.
 */
const formOf = (player: Player): FormKey => player.dex ?? player.char.dex;

function drawStanding(ctx: Ctx, player: Player, x: number, y: number, frame: number): void {
  const { UI, Sprites, FX } = G;
  const form = formOf(player);
  const { podY } = UI.altar(ctx, x, y + 92, 1.8);
  // The altar must come first, as its `podY` is the height the creature stands at.
  const stance = UI.standOn(ctx, form, x, podY, frame, { maxH: 64, maxW: 110, maxS: 2.5 });
  const pose = Sprites.frameAt(form, "Idle", frame);
  if (G.Settings.cosmetics) {
    // Worn items take the creature's own form, pose, height and scale; with any other values they
    // would slide off it as it moves.
    G.Cosmetics.drawOn(ctx, player.wornItems(), form, "Idle", 0, pose, x, stance.y, stance.sc);
  }
  if (player.shiny) FX.shinySparkle(ctx, x, stance.y, 36, frame);
}

function drawNames(ctx: Ctx, player: Player, x: number, y: number): void {
  const { HUD } = G;
  writeWithin(ctx, G.Sprites.name(formOf(player)), x, y + 113, 9, 132, "#fff", "center");
  const stage = stageLabel(player.stage);
  // Icon and stage are centred as a pair. With a stage 40 wide, the text runs from x - 14 to x +
  // 26 and the icon is placed at x - 24.
  const half = HUD.measure(ctx, stage, 6) / 2;
  HUD.typeIcon(ctx, player.elem, x - half - 4, y + 129, 12);
  HUD.text(ctx, stage, x + 6, y + 130, 6, player.color, "center");
}

function drawChain(ctx: Ctx, player: Player, middle: number, y: number): void {
  const { HUD, Sprites } = G;
  // Just one final lower-case "s" is cut off before the name is looked up.
  const { forms, now } = evolutionChain(player, player.unskinned().replace(/s$/, ""));
  const { side, gap } = STEP;
  // The last step has no gap after it, hence the subtraction. Three forms take 3 × 32 - 12 = 84
  // pixels and start 42 left of the middle.
  let x = middle - (forms.length * (side + gap) - gap) / 2;
  forms.forEach((form, i) => {
    const reached = i <= now;
    // The arrow lies in the gap before its square, so the first form has none. It takes the
    // player's colour once the form it points to is reached.
    if (i > 0)
      HUD.arrow(ctx, x - gap / 2 + 1, y + side / 2, "right", 3, reached ? player.color : "rgba(255,255,255,.25)");
    box(ctx, x, y, side, side, 4, "rgba(0,0,0,.4)", i === now ? player.color : "rgba(255,255,255,.12)");
    if (form) {
      ctx.save();
      // Multiplied rather than set, so that the fading of the whole screen still counts. Forms yet
      // to come are faint shadows under their question mark.
      if (!reached) ctx.globalAlpha *= 0.18;
      Sprites.drawPortrait(ctx, form, "Normal", x + 1, y + 1, side - 2);
      ctx.restore();
    }
    if (!reached) HUD.asIs.plain(ctx, "?", x + side / 2 + 0.5, y + side / 2 + 1, 8, LABEL, "center");
    x += side + gap;
  });
}

interface Mate {
  dex: FormKey;
  /** Seconds until it may take over. */
  cd: number;
}

function drawMate(ctx: Ctx, { dex, cd }: Mate, x: number, y: number, place: number, active: boolean): void {
  const frame = active ? { r: 16, line: GOLD, width: 2 } : { r: 13, line: "rgba(255,255,255,.25)", width: 1 };
  drawRoundFace(ctx, dex, x, y, { ...frame, resting: cd > 0 });
  // The badge shows the seconds left while the mate rests, and otherwise its place counted from 1.
  G.HUD.asIs.text(ctx, cd > 0 ? `${cd}s` : String(place + 1), x + 11, y + 12, 6, "#fff", "center");
}

function drawTeam(ctx: Ctx, player: Player, x: number, y: number): void {
  // Without a team view, the player's own form is shown as a team of one that is active and ready.
  const view = G.Team.view(player) ?? { idx: 0, list: [{ dex: formOf(player), cd: 0 }] };
  view.list.forEach((mate, i) => {
    drawMate(ctx, mate, x + 18 + 46 * i, y + 48, i, i === view.idx);
  });
}

function drawNumbers(ctx: Ctx, player: Player, x: number, y: number): void {
  const { HUD } = G;
  const numbers = numbersOf(player).map(([label, value]) => ({ label: label.toUpperCase(), value }));
  for (const [top, row] of [
    [y + 92, numbers.slice(0, 3)],
    [y + 126, numbers.slice(3)],
  ] as const) {
    // A column is as wide as the wider of its two texts, each measured at the size it is drawn in:
    // a label of 30 over a value of 42 takes 42.
    const widths = row.map(({ label, value }) => Math.max(HUD.measure(ctx, label, 5), HUD.measure(ctx, value, 9)));
    spread(widths, x, x + NUMBERS_W).forEach((left, i) => {
      HUD.plain(ctx, row[i].label, left, top, 5, LABEL, "left");
      HUD.text(ctx, row[i].value, left, top + 14, 9);
    });
  }
}

/**
 * The panel and its glow go down first, since what follows is painted over them. The left column
 * holds the creature, its names and chain; the right one the team and numbers.
 */
export function drawCreature(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  const { team } = HUD.INV;
  const { x, y } = team;
  const middle = x + 72;
  const right = x + RIGHT;
  const bottom = y + team.h;
  drawPanel(ctx, team, player.color);
  ctx.save();
  // Keeps the glow within the rounded panel; the restore frees the drawings after it from the
  // clip.
  roundRect(ctx, x + 2, y + 2, team.w - 4, team.h - 4, 10);
  ctx.clip();
  HUD.glow(ctx, middle, y + 60, 90, player.color, 0.5);
  ctx.restore();
  drawStanding(ctx, player, middle, y, game.frame);
  drawNames(ctx, player, middle, y);
  drawChain(ctx, player, middle, y + 144);
  drawLabel(ctx, { x: right - 14, y }, "TU EQUIPO");
  drawTeam(ctx, player, right, y);
  drawNumbers(ctx, player, right, y);
  const rank = G.TypeScale.tier(player, game);
  const passive = `PASIVA DE TIPO · RANGO ${rank}`;
  // A rank of 0 is written faintly, anything above it in gold.
  writeLines(ctx, passive, right, bottom - 29, 6, 206, 1, rank > 0 ? GOLD : FAINT, "left", false);
  const { kills, rooms } = player.stats;
  writeLines(ctx, `Bajas ${kills}  ·  Salas ${rooms}`, right, bottom - 14, 6, 206, 1, "#7a7a8e", "left", false);
}
