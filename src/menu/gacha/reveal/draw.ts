/** The gacha's picture: the machine, or the stage on which its orbs open, with what can be done afterwards. */
import type { GachaResult } from "../../../account/records";
import type { Game } from "../../../game/game";
import { rim, roundRect } from "../../../hud/kit/paths";
import { writeAbout } from "../../../hud/text/fitted";
import { extend, G } from "../../../namespace";
import { bannerName, canPay, costOf, isMega } from "../banners";
import { drawCurrencyChips } from "../chips";
import type { GachaRecord } from "../gacha";
import { RADIUS, REFUNDS, REVEAL } from "../layout";
import { stageLight } from "../machine-draw";
import { drawPrice } from "../pull-panel";
import { type ResultAct, resultControls } from "../result-controls";
import { colourOf, gradeOf, refunded } from "../results";
import { drawFlash, drawOpen1 } from "./one";
import { drawOpen10 } from "./ten";
import { REVEAL_ONE } from "./timeline";

/**
 * Adds `drawGacha` to the game's prototype, so `setupGachaDrawing` has to run before a frame asks
 * for it. Each frame the record's phase and result decide between the machine and the stage. The
 * stage is painted from the back to the front: what belongs inside is clipped to its rounded
 * frame, then come rim, title, flash and darkness over it, and last either the controls or the
 * hint for skipping. Nothing here changes the record; it is read anew each time.
 */
type Ctx = CanvasRenderingContext2D;

export interface GachaDrawing {
  drawGacha(ctx: Ctx): void;
}

declare module "../../../game/game" {
  interface Game extends GachaDrawing {}
}

/** Steps in which the stage comes out of the dark. */
const DAWN = 12;

/**
 * New ones are mentioned even when there are none, the other two counts only above zero. One new,
 * none great and two shiny give the parts "1 NUEVO" and "2 SHINY".
 */
function summary(results: GachaResult[]): string {
  const count = (wanted: (result: GachaResult) => boolean) => results.filter(wanted).length;
  const fresh = count((result) => result.new);
  const great = count((result) => gradeOf(result) >= 2);
  const shiny = count((result) => result.shiny);
  const parts = [G.T(fresh === 1 ? "1 NUEVO" : `${fresh} NUEVOS`)];
  if (great) parts.push(G.T(great === 1 ? "1 ÉPICO O MÁS" : `${great} ÉPICOS O MÁS`));
  if (shiny) parts.push(G.T(`${shiny} SHINY`));
  return parts.join(" · ");
}

function drawTitle(ctx: Ctx, { n, t, end, region }: GachaRecord, results: GachaResult[]): void {
  const { HUD, UI } = G;
  const look = { size: 8, h: 18, pad: 8 };
  HUD.title(ctx, `Tirada ×${n}`, 38, 44, 20, HUD.GOLD, "left");
  const name = isMega(region) ? "BANNER MEGA" : `BANNER DE ${bannerName(region).toUpperCase()}`;
  const next = 38 + UI.chip(ctx, 38, 64, name, look) + 6;
  // The last orb opens 56 steps before `end`, so the summary appears 26 steps after it and gives
  // nothing away early.
  if (n === 10 && t >= end - 30) UI.chip(ctx, next, 64, summary(results), { ...look, bg: UI.GOLD, fg: UI.GOLD_FG });
}

function drawAgain(ctx: Ctx, game: Game, { region, n, act }: GachaRecord): void {
  const { HUD, UI } = G;
  // The empty array stands in when there is no such control; `r` is then undefined and nothing is
  // drawn.
  const [, r] = resultControls(n).find(([control]) => control === "again") ?? [];
  if (!r) return;
  const enabled = canPay(region, n);
  // The button gets no label of its own, because words, currency sign and price are laid over it
  // by hand below.
  UI.button(ctx, r, "", { kind: "gold", enabled, hover: act === "again" || game.mouseIn(r), r: 9 });
  const label = `Otra ×${n}`;
  const cost = String(costOf(region, n));
  const costW = HUD.measure(ctx, cost, 7);
  const { size } = HUD.fitLines(ctx, label, 9, r.w - 40 - costW, 1);
  const labelW = HUD.measure(ctx, label, size);
  // Centres label, sign and price as one group, with 26 between label and price for the sign. On a
  // button 200 wide, a label of 80 and a price of 24 leave 70, so the group starts 35 from the
  // left edge.
  const left = r.x + (r.w - labelW - 26 - costW) / 2;
  const middle = r.y + r.h / 2;
  const ink = enabled ? UI.GOLD_FG : "#6a6a7e";
  HUD.plain(ctx, label, left, middle + 1, size, ink, "left");
  drawPrice(ctx, region, left + labelW + 14, middle, enabled);
  HUD.plain(ctx, cost, left + labelW + 26, middle + 1, 7, ink, "left");
}

function drawRefunds(ctx: Ctx, results: GachaResult[]): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = REFUNDS;
  const tokens = refunded(results);
  const text = tokens ? `+${tokens} fichas devueltas por repetidos` : "¡Ningún repetido!";
  UI.panel(ctx, REFUNDS, 9);
  G.GachaIcons.ficha(ctx, x + 20, y + h / 2, 7);
  writeAbout(ctx, text, x + 36, y + h / 2 + 1, 6, w - 46, 2, HUD.GOLD);
}

const LABELS: Record<Exclude<ResultAct, "again">, string> = { continue: "Continuar", choose: "Elegir para jugar" };

function drawControls(ctx: Ctx, game: Game, record: GachaRecord, results: GachaResult[]): void {
  const ten = record.n === 10;
  if (ten) drawRefunds(ctx, results);
  drawAgain(ctx, game, record);
  for (const [act, r] of resultControls(record.n)) {
    // `drawAgain` has already drawn this one, with its price.
    if (act === "again") continue;
    // After a single draw the way on is the plain button and any other is golden; after ten it is
    // golden too.
    const kind = act === "continue" && !ten ? "back" : "gold";
    G.UI.button(ctx, r, LABELS[act], { kind, hover: act === record.act || game.mouseIn(r), r: 9 });
  }
}

function drawGachaReveal(ctx: Ctx, game: Game, record: GachaRecord, results: GachaResult[]): void {
  const { HUD } = G;
  const { x, y, w, h } = REVEAL;
  const { n, t, region } = record;
  const one = n === 1;
  ctx.save();
  roundRect(ctx, x, y, w, h, RADIUS);
  // Keeps orbs that start above the stage, and wide rays, inside the rounded frame. The matching
  // restore must come before the rim and the flash, or these would be cut off as well.
  ctx.clip();
  ctx.drawImage(stageLight(`reveal${n}`, region, w, h, one ? 0.4 : 0.5, 0.33), x, y);
  if (one) drawOpen1(ctx, game.frame, results[0], t);
  else drawOpen10(ctx, game.frame, record.slots, results, t);
  ctx.restore();
  const burst = one && t >= REVEAL_ONE.OPEN;
  rim(ctx, x, y, w, h, RADIUS, burst ? HUD.rgba(colourOf(results[0]), 0.7) : "rgba(255,210,60,.3)", burst ? 2 : 1.5);
  drawTitle(ctx, record, results);
  if (one) drawFlash(ctx, t);
  // The veil starts at 0.9, is at 0.45 after 6 steps and gone at 12.
  if (t < DAWN) {
    ctx.fillStyle = `rgba(5,3,10,${0.9 * (1 - t / DAWN)})`;
    HUD.fullRect(ctx);
  }
  if (record.phase === "result") {
    drawControls(ctx, game, record, results);
  } else {
    const hint = G.Input.lastDevice === "touch" ? "Toca para saltar" : "Clic o Intro para saltar";
    HUD.plain(ctx, hint, x + w - 16, y + h - 8, 6, "rgba(255,255,255,.45)", "right");
  }
}

export function setupGachaDrawing(): void {
  extend<Game, GachaDrawing>(G.Game.prototype, {
    drawGacha(ctx) {
      const record = this.gacha;
      if (!record) return;
      G.HUD.backdrop(ctx, this.frame, "dark");
      // Both are needed: `stepReveal` sets the phase to "result" even when there is no result, and
      // then the machine is drawn instead.
      if (record.res && (record.phase === "reveal" || record.phase === "result")) {
        drawGachaReveal(ctx, this, record, record.res.results);
        drawCurrencyChips(ctx, this);
      } else {
        this.drawGachaMachine(ctx, this.frame, record, G.Account.canGacha());
      }
      if (record.phase === "idle") G.UI.backButton(ctx, this);
    },
  });
}
