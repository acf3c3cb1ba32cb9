/** What the account can spend, as a row of pills that any menu screen may show. */
import { unfoldEach } from "../core/unfolding";
import { linear } from "../fx/room/shapes";
import type { Game, Rect } from "../game/game";
import { rim, roundRect } from "../hud/kit/paths";
import { G } from "../namespace";

type Ctx = CanvasRenderingContext2D;

export type Currency = "gold" | "tickets" | "fichas";

export interface CurrencyChip extends Rect {
  kind: Currency;
  amount: string;
}

interface ChipTheme {
  edge: string;
  top: string;
  bottom: string;
  ink: string;
  /** How much it glows. */
  glow: number;
}

const THEMES: Record<Currency, ChipTheme> = {
  fichas: { edge: "#ffd23c", top: "#4a3414", bottom: "#241808", ink: "#ffffff", glow: 1 },
  tickets: { edge: "#ff7ad0", top: "#43205e", bottom: "#201030", ink: "#ffffff", glow: 1 },
  gold: { edge: "#ffa62c", top: "#5a3a10", bottom: "#2c1a06", ink: "#ffeeb0", glow: 1.8 },
};

/**
 * Null and undefined both come out as a dash, so an amount that isn't known is never shown as
 * zero; a real 0 goes through `num` like other numbers.
 */
const amountText = (amount: number | null | undefined): string => (amount == null ? "—" : G.I18n.num(amount));

/** From `right` to the left, the gold tickets first. */
export function currencyRow(ctx: Ctx, right: number, y: number): CurrencyChip[] {
  const { Account, HUD } = G;
  const amounts: [Currency, string][] = [
    ["gold", amountText(Account.goldTickets())],
    ["tickets", amountText(Account.megaTickets())],
    ["fichas", amountText(Account.fichas())],
  ];
  let end = right;
  return amounts.map(([kind, amount]) => {
    // Each pill is as wide as its number needs, with 34 more for the icon and the rounded ends.
    // With `right` at 1000 and a number 20 wide, w is 54 and x is 946; `end` then drops by 72 to
    // 928, which leaves a gap of 18 before the next pill.
    const w = 34 + HUD.asIs.measure(ctx, amount, 9);
    const chip = { kind, amount, x: end - w, y, w, h: 30 };
    end -= w + 18;
    return chip;
  });
}

function drawIcon(ctx: Ctx, kind: Currency, x: number, y: number): void {
  const { GachaIcons } = G;
  if (kind === "fichas") GachaIcons.ficha(ctx, x, y, 12);
  else if (kind === "tickets") GachaIcons.ticket(ctx, x, y, 7.2);
  else GachaIcons.goldTicket(ctx, x, y, 7.2);
}

function drawChip(ctx: Ctx, { kind, amount, x, y, w, h }: CurrencyChip, hover: boolean): void {
  const { HUD, UI } = G;
  const { edge, top, bottom, ink, glow } = THEMES[kind];
  ctx.save();
  // Multiplied, not set, so that an alpha the caller has put on the context still counts. The
  // outer save and restore keep the fading to this one pill.
  if (kind === "tickets" && !G.megaBannerUnlocked()) ctx.globalAlpha *= 0.55;
  ctx.save();
  ctx.translate(x + w / 2, y + h / 2);
  // The glow is asked for at a constant 64 and scaled until that is 0.6 of the pill's width: a
  // pill 80 wide gets a scale of 0.75, which makes 48. The inner restore must come before the pill
  // is drawn, since everything below uses unscaled coordinates.
  const reach = (0.6 * w) / 64;
  ctx.scale(reach, reach);
  HUD.glow(ctx, 0, 0, 64, edge, glow * (hover ? 0.22 : 0.1));
  ctx.restore();
  roundRect(ctx, x, y, w, h, h / 2);
  ctx.fillStyle = linear(ctx, 0, y, 0, y + h, [0, hover ? UI.mix(top, "#ffffff", 0.15) : top], [1, bottom]);
  ctx.fill();
  rim(ctx, x, y, w, h, h / 2, edge, hover ? 2.5 : 2);
  drawIcon(ctx, kind, x + 6, y + h / 2);
  HUD.asIs.text(ctx, amount, x + 26, y + h / 2 + 1, 9, ink);
  ctx.restore();
}

/** `covered`: something lies over them, and they don't answer to the pointer. */
export function drawCurrencyRow(ctx: Ctx, game: Game, chips: CurrencyChip[], covered = false): void {
  unfoldEach(chips, (chip) => drawChip(ctx, chip, !covered && game.mouseIn(chip)));
}
