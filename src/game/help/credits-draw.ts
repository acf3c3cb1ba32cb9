/** How the credits look: the roll in its window, and the reward over it. */
import { box } from "../../hud/kit/paths";
import { writeAbout, writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import type { Game, Rect } from "../game";
import { COMMUNITY_BUTTON, type CreditsReward, LEGAL_BUTTON, LINE_H, WINDOW } from "./credits";
import type { CreditLine } from "./credits-lines";

export interface CreditsPainting {
  drawCredits(ctx: CanvasRenderingContext2D): void;
  drawCreditsReward(ctx: CanvasRenderingContext2D): void;
}

/**
 * Merges these methods into the type of `Game`; the bodies are put on its prototype by
 * `setupCreditsDrawing`, so calling them before that has run fails.
 */
declare module "../game" {
  interface Game extends CreditsPainting {}
}

type Ctx = CanvasRenderingContext2D;

const MIDDLE = WINDOW.x + WINDOW.w / 2;
const BOTTOM = WINDOW.y + WINDOW.h;
const FADE = 40;
const RULE = 170;
const LINK = { pad: 6, h: 22 };
const CARD = { w: 500, h: 118 };

/**
 * Draws the title in a pill with a thin rule on either side. The pill is the measured text plus
 * 20, so the text has to be translated and put in capitals before it is measured.
 */
function drawHeader(ctx: Ctx, text: string, y: number): void {
  const { HUD, UI } = G;
  const title = G.T(text).toUpperCase();
  const w = HUD.asIs.measure(ctx, title, 7) + 20;
  ctx.fillStyle = HUD.rgba(HUD.GOLD, 0.45);
  for (const side of [-1, 1]) {
    const from = MIDDLE + side * (w / 2 + 8);
    // A rule starts 8 outside the pill and ends `RULE` from the middle. A text 100 wide gives a
    // pill of 120 and rules from 68 to 170. For a very wide title both ends meet and the rule has
    // no length, instead of running back into the pill.
    const to = MIDDLE + side * Math.max(RULE, w / 2 + 8);
    ctx.fillRect(Math.min(from, to), y - 0.5, Math.abs(to - from), 1);
  }
  box(ctx, MIDDLE - w / 2, y - 8.5, w, 17, 8, UI.GOLD);
  HUD.asIs.plain(ctx, title, MIDDLE, y + 1, 7, UI.GOLD_FG, "center");
}

function drawChips(ctx: Ctx, names: string[], y: number): void {
  const { HUD, UI } = G;
  const widths = names.map((name) => HUD.asIs.measure(ctx, name, 7) + 22);
  // Starting the sum at -10 takes off the gap after the last chip, so the row is truly centred:
  // chips of 70 and 90 make 150, and `x` starts 75 left of the middle.
  let x = MIDDLE - widths.reduce((sum, w) => sum + w + 10, -10) / 2;
  names.forEach((name, i) => {
    box(ctx, x, y - 8, widths[i], 16, 8, UI.CHIP, UI.LINE);
    ctx.fillStyle = UI.GOLD;
    ctx.fillRect(x + 7, y - 2, 4, 4);
    HUD.asIs.plain(ctx, name, x + 16, y + 1, 7, UI.CHIP_FG, "left");
    x += widths[i] + 10;
  });
}

function drawLink(ctx: Ctx, game: Game, { text, size = 8, color, url = "", asIs }: CreditLine, y: number): void {
  const HUD = asIs ? G.HUD.asIs : G.HUD;
  const w = HUD.measure(ctx, text, size);
  const area = { x: MIDDLE - w / 2 - LINK.pad, y: y - LINK.h / 2, w: w + 2 * LINK.pad, h: LINK.h };
  // An area is recorded only while the middle of its line is inside the window, so a link that has
  // rolled out of sight leaves none behind.
  if (y > WINDOW.y && y < BOTTOM) game.creditHot?.push({ ...area, url });
  const lit = game.mouseIn(area);
  if (lit) box(ctx, area.x, area.y, area.w, area.h, 5, "rgba(255,210,60,.16)");
  const ink = lit ? "#fff" : (color ?? "#b8b8c8");
  HUD.text(ctx, text, MIDDLE, y, size, ink, "center");
  ctx.fillStyle = ink;
  ctx.fillRect(MIDDLE - w / 2, y + size / 2 + 2, w, 1);
}

/**
 * The order of the tests matters. Chip rows carry an empty `text` and must be caught before the
 * text cases, and a line with a `url` stays a link whatever its size. A blank line matches nothing
 * and draws nothing, but still takes up its place in the roll.
 */
function drawLine(ctx: Ctx, game: Game, line: CreditLine, y: number): void {
  const { text, size = 8, color, asIs } = line;
  if (line.header) drawHeader(ctx, text, y);
  else if (line.chips) drawChips(ctx, line.chips, y);
  else if (line.url) drawLink(ctx, game, line, y);
  else if (size >= 16) G.HUD.title(ctx, text, MIDDLE, y, size, color ?? "#bbb");
  else if (text) (asIs ? G.HUD.asIs : G.HUD).text(ctx, text, MIDDLE, y, size, color ?? "#b8b8c8", "center");
}

function drawRoll(ctx: Ctx, game: Game, lines: CreditLine[]): void {
  const { x, y, w, h } = WINDOW;
  // Emptied on each draw, since the links move with the roll; otherwise areas from earlier frames
  // would pile up at old places.
  game.creditHot = [];
  ctx.save();
  ctx.beginPath();
  ctx.rect(x, y, w, h);
  ctx.clip();
  lines.forEach((line, i) => {
    // With a scroll of 0 the first line sits on the bottom edge and the rest wait below it; a
    // growing scroll lifts them all. The margin of 24 keeps a line drawn while it is only partly
    // inside, and the clip cuts off the rest.
    const at = BOTTOM + LINE_H * i - game.creditsScroll;
    if (at > y - 24 && at < BOTTOM + 24) drawLine(ctx, game, line, at);
  });
  // Each pair runs from an edge of the window inwards. The gradient is opaque at the edge and
  // clear after `FADE`, in the same colour as the panel's `#120e1e`, so lines seem to melt into
  // it; change both colours together.
  for (const [from, to] of [
    [y, y + FADE],
    [BOTTOM, BOTTOM - FADE],
  ]) {
    const fade = ctx.createLinearGradient(0, from, 0, to);
    fade.addColorStop(0, "rgba(18,14,30,1)");
    fade.addColorStop(1, "rgba(18,14,30,0)");
    ctx.fillStyle = fade;
    ctx.fillRect(x + 2, Math.min(from, to), w - 4, FADE); // the frame stays whole
  }
  ctx.restore();
}

function drawCommunityButton(ctx: Ctx, game: Game): void {
  const { UI, HUD } = G;
  const { x, y, w, h } = COMMUNITY_BUTTON;
  UI.button(ctx, COMMUNITY_BUTTON, "", { kind: "flat", hover: game.mouseIn(COMMUNITY_BUTTON) });
  const textW = HUD.asIs.measure(ctx, "DISCORD", 7);
  // Icon and word are centred as one group, with 18 kept for the icon: in a button 100 wide, a
  // word of 42 puts the icon 20 from the left edge.
  const left = x + (w - textW - 18) / 2;
  UI.discordIcon(ctx, left, y + h / 2 - 5);
  HUD.asIs.plain(ctx, "DISCORD", left + 18, y + h / 2 + 1, 7, UI.CHIP_FG, "left");
}

type Prize = [icon: (x: number, y: number) => void, amount: number, caption: string];

/**
 * The amounts fall back to 540 and 9 when the reward leaves them out. The captions are fixed and
 * do not follow the amounts.
 */
function drawPrizes(ctx: Ctx, { add_fichas = 540, add_tickets = 9 }: CreditsReward): void {
  const { HUD, GachaIcons } = G;
  const prizes: Prize[] = [
    [(x, y) => GachaIcons.ficha(ctx, x, y, 11), add_fichas, "2 tiradas ×10 · banners normales"],
    [(x, y) => GachaIcons.ticket(ctx, x, y, 7), add_tickets, "1 tirada ×10 · banner MEGA"],
  ];
  prizes.forEach(([icon, amount, caption], i) => {
    // Measured from the middle of the card, where `drawReward` has put the origin: the first prize
    // is centred at -125, the second at 125.
    const x = (i ? 1 : -1) * (CARD.w / 4);
    icon(x - 40, 0);
    HUD.text(ctx, `+${amount}`, x - 16, 1, 16, HUD.GOLD);
    writeAbout(ctx, caption, x, 22, 6, CARD.w / 2 - 24, 2, "#c8c8d8", "center", true);
  });
}

/**
 * `t` drives the entrance: the card fades in over 20 steps, being half as opaque at 10, while it
 * rises into place and grows from nine tenths of its size.
 */
function drawReward(ctx: Ctx, reward: CreditsReward, t: number): void {
  const { HUD, UI, C } = G;
  const { w, h } = CARD;
  const enter = HUD.easeOut(t / 20);
  // Laid out around the origin, so that the scaling grows the card from its middle and not from a
  // corner.
  const rect: Rect = { x: -w / 2, y: -h / 2, w, h };
  ctx.save();
  ctx.globalAlpha *= Math.min(1, t / 20);
  ctx.translate(C.W / 2, C.H / 2 + 20 * (1 - enter));
  const scale = 0.9 + 0.1 * HUD.easeOut(t / 14);
  ctx.scale(scale, scale);
  HUD.glow(ctx, 0, 0, 260, HUD.GOLD, 0.5);
  UI.panel(ctx, rect, 14, { bg: "#1a1528", line: UI.GOLD, lw: 2 });
  HUD.text(ctx, "¡PREMIO POR VER LOS CRÉDITOS!", 0, -38, 10, "#fff", "center");
  drawPrizes(ctx, reward);
  const footer = G.megaBannerUnlocked()
    ? "¡Ve al Gacha a usarlos!"
    : "Los Tickets Mega te esperan hasta que abras el banner MEGA";
  writeLines(ctx, footer, 0, 40, 6, w - 24, 2, UI.DIM, "center");
  ctx.restore();
}

export function setupCreditsDrawing(): void {
  extend<Game, CreditsPainting>(G.Game.prototype, {
    drawCredits(ctx) {
      const { HUD, UI } = G;
      // Built on the first draw and then reused for as long as the field stays set, so the lines
      // are not put together again each frame.
      const lines = (this.creditLines ??= this.buildCredits());
      HUD.backdrop(ctx, this.frame, "dark");
      // Reaches 12 above and below the window that the roll is clipped to, which leaves an empty
      // strip inside the border.
      const frame = { x: WINDOW.x, y: WINDOW.y - 12, w: WINDOW.w, h: WINDOW.h + 24 };
      UI.panel(ctx, frame, 12, { bg: "#120e1e" });
      drawRoll(ctx, this, lines);
      HUD.title(ctx, "Créditos", MIDDLE, 40, 18, HUD.GOLD);
      const hasKeys = G.Input.lastDevice !== "touch";
      // The hint shares its height with the message text, so it gives way while there is a
      // message.
      if (hasKeys && !this.creditsMsg)
        HUD.text(ctx, "Flechas para avanzar", WINDOW.x + WINDOW.w - 8, 57, 6, UI.DIM, "right");
      UI.backButton(ctx, this);
      UI.button(ctx, LEGAL_BUTTON, "AVISO LEGAL", { kind: "flat", size: 7, hover: this.mouseIn(LEGAL_BUTTON) });
      if (UI.DISCORD_URL) drawCommunityButton(ctx, this);
      // Drawn last, so that the reward card lies over the roll and the buttons.
      this.drawCreditsReward(ctx);
    },

    drawCreditsReward(ctx) {
      if (!this.creditsMsg) return;
      const { text, reward, t } = this.creditsMsg;
      // A reward takes precedence: its card is drawn and the message's own text is not.
      if (reward) drawReward(ctx, reward, t);
      else if (text) G.HUD.text(ctx, text, MIDDLE, 57, 7, "#c8a8ff", "center");
    },
  });
}
