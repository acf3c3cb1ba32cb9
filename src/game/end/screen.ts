/** The end of a run on the screen: what happened, in numbers and in one glance at who played. */
import type { Player } from "../../combat/player/player";
import { inkOn } from "../../core/colours";
import { knownItems } from "../../data/known-items";
import { poly } from "../../hud/kit/paths";
import { writeLines, writeWithin } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { consumeClick, type Game, type Rect } from "../game";
import { LEAGUE } from "../role-names";
import { clockText } from "../run/phrases";
import { endTexts } from "./phrases";
import { drawRewards } from "./rewards";

/**
 * updateEnd moves endT on by one per call; drawEnd works out its fading and sliding from it.
 */
export interface GameEndScreen {
  updateEnd(): void;
  drawEnd(ctx: CanvasRenderingContext2D, won: boolean): void;
}

declare module "../game" {
  interface Game extends GameEndScreen {}
}

type Ctx = CanvasRenderingContext2D;

/**
 * Size of the panel. The drawing below uses its coordinates, apart from the veil, the confetti and
 * the button, which belong to the stage.
 */
const W = 780;
const H = 500;
/** Places in the panel. */
const CARD = { x: 24, y: 92, w: 224, h: 236 };
/**
 * Ends at 756, 24 from the panel's right edge like the card on the left. The last-blow panel
 * repeats this column measured from the stage's middle: 272 - 390 = -118.
 */
const COLUMN = { x: 272, y: 92, w: 484 };
/** Steps until the screen stands, and can be left. */
const FADE = 30;

const SOFT = "#c8c8d8";
const LABEL = "#8a8a9a";
const LOST = "#ff6a6a";
/** A show piece that floats beside a winner. */
const GUEST = "0151";

function drawHeader(ctx: Ctx, game: Game, won: boolean, accent: string): void {
  const { HUD } = G;
  const { title, place } = endTexts(game, won);
  ctx.save();
  // The clip keeps the coloured band inside the panel's rounded corners.
  HUD.rr(ctx, 0, 0, W, H, 16);
  ctx.clip();
  const band = ctx.createLinearGradient(0, 0, 0, 72);
  band.addColorStop(0, HUD.rgba(accent, 0.34));
  band.addColorStop(1, HUD.rgba(accent, 0));
  ctx.fillStyle = band;
  ctx.fillRect(0, 0, W, 72);
  ctx.restore();
  HUD.title(ctx, title, W / 2, 28, 20, accent);
  HUD.text(ctx, `${place}  ·  ${clockText(game.runT)}`, W / 2, 54, 8, SOFT, "center");
  HUD.divider(ctx, 24, 74, W - 48);
}

function chipLook(game: Game, won: boolean): { text: string; bg: string; fg: string } {
  if (won) return { text: game.runMode === "liga" ? "CAMPEÓN" : "VICTORIA", bg: G.UI.GOLD, fg: G.UI.GOLD_FG };
  return { text: game.runQuit ? "RETIRADA" : "DEBILITADO", bg: "#6e1a26", fg: "#ffd0d0" };
}

function drawCard(ctx: Ctx, game: Game, player: Player, won: boolean): void {
  const { HUD, UI, Sprites } = G;
  const { x, y, w, h } = CARD;
  const middle = x + w / 2;
  // Whoever the player is at the end of the run; the chosen character's form where no other is
  // set.
  const form = player.dex ?? player.char.dex;
  ctx.save();
  HUD.rr(ctx, x, y, w, h, 12);
  ctx.clip();
  ctx.drawImage(UI.stage(`end|${player.color}`, w, h, { col: player.color }), x, y, w, h);
  // League wins go without the guest.
  if (won && game.runMode !== "liga") {
    const frame = Sprites.frameAt(GUEST, "Idle", game.frame, true);
    const float = 4 * Math.sin(game.frame / 20);
    Sprites.draw(ctx, GUEST, "Idle", 0, frame, x + w - 36, y + 44 + float, 1.4, { alpha: 0.9 });
  }
  const { podY } = UI.altar(ctx, middle, y + h - 14, 4);
  // Dims a loser's figure, but not the altar drawn before it. Multiplied, not set, so that the
  // screen's own fade still counts; the restore below undoes it.
  ctx.globalAlpha *= won ? 1 : 0.85;
  UI.standOn(ctx, form, middle, podY, game.frame, { maxH: 132, maxW: 180, maxS: 4 });
  ctx.restore();
  // The outline is traced again after the clip is gone; inside it, the outer half of the line
  // would be cut off.
  HUD.rr(ctx, x, y, w, h, 12);
  ctx.strokeStyle = player.color;
  ctx.lineWidth = 2;
  ctx.stroke();
  const { text, bg, fg } = chipLook(game, won);
  UI.chip(ctx, x + 10, y + 10, text, { size: 8, bg, fg });
  writeWithin(ctx, Sprites.name(form), middle, y + h + 18, 11, w, "#fff", "center");
  drawElements(ctx, player, middle, y + h + 34);
  drawMates(ctx, player, middle, y + h + 66);
}

function drawElements(ctx: Ctx, player: Player, middle: number, y: number): void {
  // The set drops a second element equal to the first, and the filter a missing one.
  const elements = [...new Set([player.elem, player.elem2])].filter((element) => element !== null);
  const names = elements.map((element) => G.HUD.elemName(element).toUpperCase());
  const widths = names.map((name) => G.HUD.measure(ctx, name, 6) + 16);
  // Each chip brings a gap of 6, and the -6 takes off the last. Widths of 50 and 40 make 96, so
  // the row starts 48 left of the middle.
  let x = middle - widths.reduce((sum, width) => sum + width + 6, -6) / 2;
  names.forEach((name, i) => {
    const bg = G.ELEM[elements[i]].color;
    G.UI.chip(ctx, x, y, name, { size: 6, bg, fg: inkOn(bg) });
    x += widths[i] + 6;
  });
}

/**
 * A team of one shows nothing, as the card already has that creature.
 */
function drawMates(ctx: Ctx, player: Player, middle: number, y: number): void {
  const mates = G.Team.view(player)?.list ?? [];
  if (mates.length < 2) return;
  mates.forEach(({ dex }, i) => {
    // Tiles of 32 every 40. Three of them start at -56, -16 and 24 from the middle, so the row
    // ends at 56 and is centred.
    const x = middle - 20 * mates.length + 4 + 40 * i;
    G.Sprites.drawPortrait(ctx, dex, "Normal", x, y, 32);
    ctx.strokeStyle = dex === player.dex ? G.HUD.GOLD : "rgba(255,255,255,.2)";
    ctx.lineWidth = 2;
    ctx.strokeRect(x, y, 32, 32);
  });
}

type Count = [label: string, value: string | number, golden?: boolean];

/**
 * Both modes give six entries, which fill the two rows of three in drawCounts.
 */
function counts(game: Game, player: Player): Count[] {
  const { kills, rooms, itemsTaken, damageTaken } = player.stats;
  const { liga } = game;
  const first: Count[] =
    game.runMode === "liga" && liga
      ? [
          ["MEDALLAS", `${Math.min(8, liga.gyms)}/8`, true],
          [LEAGUE.elite.toUpperCase(), `${Math.min(4, liga.elite)}/4`],
          ["BAJAS", kills],
        ]
      : [
          ["PLANTA", game.floorIndex + 1, true],
          ["BAJAS", kills],
          ["SALAS", rooms],
        ];
  return [...first, ["OBJETOS", itemsTaken], ["MIRLCOINS", player.coins, true], ["DAÑO RECIBIDO", damageTaken]];
}

function drawCounts(ctx: Ctx, game: Game, player: Player): void {
  const { HUD, UI } = G;
  // Three panels and two gaps of 10 fill the column's 484, so each is about 154.7 wide.
  const w = (COLUMN.w - 20) / 3;
  counts(game, player).forEach(([label, value, golden], i) => {
    const x = COLUMN.x + (w + 10) * (i % 3);
    // Entry 4 stands in the middle of the second row, at y 92 + 62 = 154.
    const y = COLUMN.y + 62 * Math.floor(i / 3);
    UI.panel(ctx, { x, y, w, h: 54 }, 8, { bg: "rgba(255,255,255,.05)", line: "rgba(255,255,255,.09)" });
    writeLines(ctx, label, x + w / 2, y + 15, 8, w - 12, 1, LABEL, "center", false);
    HUD.text(ctx, String(value), x + w / 2, y + 36, 14, golden ? HUD.GOLD : "#fff", "center");
  });
}

function drawMedals(ctx: Ctx, game: Game, won: boolean): void {
  const { HUD, Liga } = G;
  const y = COLUMN.y + 138;
  const { medals, elite } = game.liga ?? { medals: [], elite: 0 };
  HUD.plain(ctx, "MEDALLAS DE LA LIGA", COLUMN.x, y, 8, LABEL, "left");
  // caseRow answers the width it took, and the elite's part begins 16 after it.
  const x = COLUMN.x + Liga.caseRow(ctx, COLUMN.x, y + 26, medals, 24, 8) + 16;
  HUD.plain(ctx, LEAGUE.elite.toUpperCase(), x, y, 8, LABEL, "left");
  // Four diamonds light up one by one with the elite count; the fifth is the champion's and
  // depends on the win alone. With two beaten, the first two are lit.
  for (let i = 0; i < 5; i++) {
    const champion = i === 4;
    const lit = champion ? won : i < elite;
    const middle = x + 10 + 26 * i;
    poly(ctx, [middle, y + 16], [middle + 9, y + 26], [middle, y + 36], [middle - 9, y + 26]);
    ctx.fillStyle = lit ? (champion ? HUD.GOLD : "#c8a8ff") : "rgba(255,255,255,.12)";
    ctx.fill();
  }
  // 26 * 4 is the place of the fifth diamond, so the star sits on the champion's.
  if (won) HUD.plain(ctx, "★", x + 10 + 26 * 4, y + 27, 8, "#2a1a06", "center");
}

function drawItems(ctx: Ctx, player: Player): void {
  const { HUD, UI } = G;
  const y = COLUMN.y + 138;
  const items = knownItems(player.items);
  const label = items.length ? `OBJETOS RECOGIDOS · ${items.length}` : "SIN OBJETOS";
  HUD.plain(ctx, label, COLUMN.x, y, 8, LABEL, "left");
  const panel: Rect = { x: COLUMN.x, y: y + 10, w: COLUMN.w, h: 66 };
  UI.panel(ctx, panel, 8, { bg: "rgba(255,255,255,.04)", line: "rgba(255,255,255,.08)" });
  // Two rows of 16 hold the last 32. Of 40 items the first 8 are not drawn, though the label still
  // says 40.
  items.slice(-32).forEach((item, i) => {
    HUD.itemIcon(ctx, item.icon, panel.x + 28 + 28.5 * (i % 16), panel.y + 18 + 30 * Math.floor(i / 16), 0.55);
  });
}

/** On the stage. */
const button = (): Rect => ({ x: (G.C.W - 240) / 2, y: (G.C.H + H) / 2 - 52, w: 240, h: 36 });

function drawButton(ctx: Ctx, game: Game): void {
  const label = G.Coop.active ? "Volver a la sala" : "Volver al menú";
  const hover = game.mouseIn(button());
  ctx.save();
  // Pulses to draw the eye: 45 frames bright, 45 dimmed, and steadily bright under the pointer.
  if (!hover && game.frame % 90 >= 45) ctx.globalAlpha *= 0.6;
  G.UI.button(ctx, button(), label, { kind: "gold", size: 9, hover });
  ctx.restore();
}

/** The button is only a sign. */
function wantsToLeave({ endT }: Game): boolean {
  // A click anywhere will do, from step 31 on. Before that, input from the fight's last moments
  // does not close the screen.
  const { Input } = G;
  return endT > FADE && (Input.mouse.clicked || Input.hit("Enter") || Input.hit(" "));
}

function veil(ctx: Ctx, shown: number, won: boolean): void {
  ctx.fillStyle = won ? `rgba(14,8,30,${0.84 * shown})` : `rgba(26,4,8,${0.86 * shown})`;
  G.HUD.fullRect(ctx);
}

export function setupEndScreen(): void {
  // Adds both methods to the game's prototype. The last-blow panel wraps drawEnd, so this has to
  // run before that.
  extend<Game, GameEndScreen>(G.Game.prototype, {
    updateEnd() {
      const { Coop } = G;
      this.endT++;
      if (this.deathT !== null) this.deathT++;
      if (!wantsToLeave(this)) return;
      // Used up here, so that the menu does not take the same click as its own.
      consumeClick();
      // The next end screen has to fade in from the start again.
      this.endT = 0;
      // A shared run goes back to its room and skips the menu. Only when that fails is a session
      // that is still active left, before the state changes.
      if (Coop.backToRoom()) return; // it also says why there is no room any more
      if (Coop.active) Coop.leave();
      this.state = "menu";
    },

    drawEnd(ctx, won) {
      const { HUD, C } = G;
      const player = this.player as Player; // somebody's run ended
      const shown = Math.min(1, this.endT / FADE);
      const accent = won ? HUD.GOLD : LOST;
      // Starts 36 lower and rises into the middle as the ease runs out, rounded to whole pixels.
      const y = Math.round(C.H / 2 - H / 2 + 36 * (1 - HUD.easeOut(shown)));
      veil(ctx, shown, won);
      if (won) HUD.confetti(ctx, this.frame);
      ctx.save();
      // Sets the fade for all that is drawn in the panel; the parts with a fade of their own
      // multiply into it.
      ctx.globalAlpha = shown;
      ctx.translate(Math.round((C.W - W) / 2), y);
      HUD.panel(ctx, 0, 0, W, H, {
        radius: 16,
        fill: "rgba(16,12,28,.95)",
        border: accent,
        glow: accent,
        glowBlur: 24,
      });
      drawHeader(ctx, this, won, accent);
      drawCard(ctx, this, player, won);
      drawCounts(ctx, this, player);
      if (this.runMode === "liga" && this.liga) drawMedals(ctx, this, won);
      else drawItems(ctx, player);
      drawRewards(ctx, this, { x: COLUMN.x, y: COLUMN.y + 232, w: COLUMN.w });
      ctx.restore();
      // Drawn after the restore, because its rectangle is in stage coordinates, the same ones the
      // pointer is tested against. It waits until the panel has stopped moving.
      if (shown === 1) drawButton(ctx, this);
    },
  });
}
