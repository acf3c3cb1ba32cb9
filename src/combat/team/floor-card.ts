/** A card at the start of a floor: which elements live there, and who of the team stands well against them. */
import type { Game } from "../../game/game";
import { box, ellipse, rim } from "../../hud/kit/paths";
import { extend, G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import type { ElementShare } from "../elements/chart";
import type { Enemy } from "../enemy/enemy";
import type { Player } from "../player/player";
import type { MateView } from "./records";
import type { Team } from "./team";

type Ctx = CanvasRenderingContext2D;

interface Place {
  x: number;
  y: number;
  w: number;
}

export interface FloorCard {
  /** Steps that it shows. */
  readonly CARD_T: number;
  /** Its usual place; the height follows the team. */
  readonly CARD: Place;
  /** Its place in the present room. */
  cardPlace(game: Game): Place;
  drawFloorCard(ctx: Ctx, game: Game): void;
}

declare module "./team" {
  interface Team extends FloorCard {}
}

const STEPS = 240;
const CARD = { x: 14, y: 176, w: 206 };
/** In the corner between the upper and the left door, whatever the team's size, and beside the cards of a party. */
const BESIDE_DOOR = { ...CARD, x: CARD.x + 78, y: CARD.y - 110 };
/**
 * Pixels from top to bottom: the head, one `apart` for each creature, then the foot. Three
 * creatures make 62 + 3 × 34 + 14 = 178.
 */
const HEAD = 62;
const FOOT = 14;
const ROW = { h: 30, apart: 34 };
const PAD = 10;
const GOLD = "#ffd23c";
/**
 * `in` and `out` are steps; `behind` is the share of opacity left when the card would be in the
 * way.
 */
const FADE = { in: 10, out: 18, behind: 0.28 };
const SLIDE = { from: 40, steps: 14 };

/** A creature of the team with what the floor makes of it. */
interface Line {
  mate: MateView;
  offense: number;
  defense: number;
}

/**
 * Each round takes two characters and adds a dot, so the text gets one shorter: ABCDEF, ABCD.,
 * ABC. and there it stops. Four characters are kept even if they are still too wide.
 */
function cut(ctx: Ctx, text: string, size: number, width: number): string {
  let short = text;
  while (short.length > 4 && G.HUD.asIs.measure(ctx, short, size) > width) short = `${short.slice(0, -2)}.`;
  return short;
}

function linesOf(game: Game, floor: FloorDef): { lines: Line[]; active: number } {
  const player = game.player!; // asked for before
  const { dex, char, elem, elem2, lv } = player;
  const alone = { idx: 0, list: [{ dex: dex ?? char.dex, elem, elem2, cd: 0, lv }] };
  // Without a team view the player stands in as a list of one, so the drawing below needs no
  // second path.
  const { idx, list } = G.Team.view(player) ?? alone;
  const lines = list.map((mate) => ({
    mate,
    offense: G.Types.offense(mate.elem, floor, mate.elem2),
    defense: G.Types.defense(mate.elem, floor, mate.elem2),
  }));
  return { lines, active: idx };
}

/** Somebody under the card must not be hidden by it, least of all a foe. */
function coversSomebody({ players, room, camY }: Game, { x, y, w }: Place, height: number): boolean {
  const isUnder = (who: Player | Enemy): boolean => {
    // The camera's offset is taken from `y` alone. The margins are wider below than above: a card
    // at 176 with one line is 110 high and counts anybody seen between 156 and 316 as under it.
    const seen = who.y - (camY || 0);
    return !who.dead && who.x > x - 10 && who.x < x + w + 10 && seen > y - 20 && seen < y + height + 30;
  };
  return players.some(isUnder) || Boolean(room?.enemies.some(isUnder));
}

function drawShares(ctx: Ctx, shares: ElementShare[], x: number, y: number, w: number): void {
  const { HUD, ELEM } = G;
  let left = x;
  for (const { elem, k } of shares) {
    ctx.fillStyle = ELEM[elem].color;
    ctx.fillRect(left, y, k * w, 5);
    // Each piece begins where the last one ended, so the bar is full when the shares add up to 1.
    // The labels below cover the first two shares only.
    left += k * w;
  }
  shares.slice(0, 2).forEach(({ elem, k }, i) => {
    const at = x + (i * w) / 2;
    HUD.typeIcon(ctx, elem, at + 5, y + 14, 10);
    const share = ` ${Math.round(100 * k)}%`;
    // The percentage is measured first and the name gets what remains of half the width, so a long
    // name is cut and the number stays whole.
    const room = w / 2 - 14 - HUD.asIs.measure(ctx, share, 5);
    const name = cut(ctx, HUD.elemName(elem).toUpperCase(), 5, room);
    HUD.asIs.plain(ctx, name + share, at + 13, y + 15, 5, "#dfe2f0", "left");
  });
}

function drawHead(ctx: Ctx, { x, y, w }: Place, game: Game, floor: FloorDef, shares: ElementShare[]): void {
  const { HUD, UI, T } = G;
  UI.chip(ctx, x + PAD, y + 7, G.floorLabel(game), { size: 5, h: 12, pad: 5, bg: GOLD, fg: "#2a1a06" });
  const name = cut(ctx, T(floor.name).toUpperCase(), 8, w - 2 * PAD);
  HUD.asIs.text(ctx, name, x + PAD, y + 28, 8, "#fff");
  drawShares(ctx, shares, x + PAD, y + 36, w - 2 * PAD);
}

function drawFace(ctx: Ctx, { dex, elem }: MateView, x: number, y: number): void {
  ellipse(ctx, x, y, 12, 12);
  ctx.fillStyle = G.ELEM[elem].color;
  ctx.fill();
  // A clip can be lifted only by `restore`. The inner circle is one pixel smaller than the disc
  // under it, which leaves the element's colour as a ring.
  ctx.save();
  ellipse(ctx, x, y, 11, 11);
  ctx.clip();
  ctx.fillStyle = "#1b1528";
  ctx.fillRect(x - 11, y - 11, 22, 22);
  // A tilde and one digit at the end of `dex` are dropped before the portrait is looked up.
  G.Sprites.drawPortrait(ctx, dex.replace(/~\d$/, ""), "Normal", x - 11, y - 11, 22);
  ctx.restore();
}

function drawLine(ctx: Ctx, line: Line, x: number, y: number, key: string | null, isOut: boolean): void {
  const { HUD, UI, Types, Sprites, T } = G;
  const { mate, offense, defense } = line;
  const w = CARD.w - 12;
  box(ctx, x, y, w, ROW.h, 6, isOut ? "rgba(255,255,255,.1)" : "rgba(255,255,255,.04)");
  drawFace(ctx, mate, x + 16, y + ROW.h / 2);
  if (key) {
    box(ctx, x + 21, y + 17, 11, 11, 3, isOut ? GOLD : "#2a2440", "rgba(10,8,20,.8)");
    HUD.asIs.plain(ctx, key, x + 27, y + 23.5, 5, isOut ? "#2a1a06" : "#fff", "center");
  }
  const { text, col, fg } = Types.verdict(offense);
  // The chip comes before the name, because the width taken off the name's room is what this call
  // returns.
  const verdict = UI.chip(ctx, x + w - 4, y + 3, text, { align: "right", size: 5, h: 12, pad: 5, bg: col, fg });
  const name = cut(ctx, T(Sprites.name(mate.dex)).toUpperCase(), 6, w - 45 - verdict);
  HUD.asIs.text(ctx, name, x + 37, y + 10, 6, "#fff");
  const numbers = `${Types.fmt(offense)} / ${Types.fmt(defense)}`;
  HUD.plain(ctx, numbers, x + 37, y + 22, 5, "#b8b8c8", "left");
}

/** Whom the floor suits best, when it suits somebody. */
function bestOf(lines: Line[]): number {
  const offenses = lines.map(({ offense }) => offense);
  const most = Math.max(...offenses);
  // The margin over 1 keeps rounding from passing for an advantage. On a tie the first wins: 1,
  // 1.5 and 1.5 give index 1. A creature alone gets -1, as there is nobody to compare it with.
  return lines.length > 1 && most > 1.001 ? offenses.indexOf(most) : -1;
}

export function setupTeamFloorCard(): void {
  extend<Team, FloorCard>(G.Team, {
    CARD_T: STEPS,
    CARD,

    cardPlace({ room, players }) {
      const west = room?.doors.w;
      const hasDoor = west && west.state !== "hidden"; // a hidden one must not show by it
      return hasDoor || players.length > 1 ? BESIDE_DOOR : CARD;
    },

    drawFloorCard(ctx, game) {
      const { floorDef: floor, floorCardT: left } = game;
      const shares = G.Types.floorTypes(floor);
      if (!game.player || !floor || !shares.length) return;
      const { HUD } = G;
      const place = G.Team.cardPlace(game);
      const { x, y, w } = place;
      const { lines, active } = linesOf(game, floor);
      const height = HEAD + ROW.apart * lines.length + FOOT;
      // `floorCardT` is what is left of the 240 steps, so this is how long the card has been up.
      const shown = STEPS - left;

      ctx.save();
      // The smaller of the two ramps rules: with 231 steps left, 9 have been shown and the card is
      // at 0.9; with 9 left it is at 0.5. Multiplying keeps the opacity that the caller had set.
      ctx.globalAlpha *= Math.max(0, Math.min(1, shown / FADE.in, left / FADE.out));
      const underNews = game.bannerT > 0 && G.Touch.covers("pause"); // on a phone they stand lower
      // One condition for both reasons, so the card is dimmed once even when they meet.
      if (underNews || coversSomebody(game, place, height)) ctx.globalAlpha *= FADE.behind;
      ctx.translate(-SLIDE.from * (1 - HUD.easeOut(Math.min(1, shown / SLIDE.steps))), 0);
      box(ctx, x, y, w, height, 10, "rgba(16,12,28,.86)", "rgba(255,210,60,.55)", 1.5);
      drawHead(ctx, place, game, floor, shares);
      const best = bestOf(lines);
      lines.forEach((line, i) => {
        const top = y + HEAD + ROW.apart * i;
        drawLine(ctx, line, x + 6, top, lines.length > 1 ? G.Team.KEYS[i] : null, i === active);
        // Drawn after the line, or the line's own box would cover it.
        if (i === best) rim(ctx, x + 6, top, w - 12, ROW.h, 6, "#7fe07f", 1.5);
      });
      const keys = lines.length > 1 ? "1·2·3 CAMBIAR · INTRO CERRAR" : "INTRO CERRAR";
      if (G.Input.lastDevice === "kb") {
        ctx.translate(x + w / 2, y + height - 7);
        // Narrows the hint to the card and never widens it: with 194 pixels of room, a text of 250
        // is drawn at 0.776 of its width. The origin was moved to the middle first, so it shrinks
        // evenly from both sides.
        ctx.scale(Math.min(1, (w - 12) / HUD.measure(ctx, keys, 4)), 1);
        HUD.plain(ctx, keys, 0, 0, 4, "#7a7a90", "center");
      }
      ctx.restore();
    },
  });
}
