/** Beside the machine: what to expect of a draw, how long luck can stay away, and the buttons that draw. */
import type { RarityKey } from "../../data/creature";
import type { Game, Rect } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { writeAbout, writeAbove } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { clearSize } from "../menu-kit";
import {
  assurancesOf,
  canPay,
  costOf,
  isLocked,
  isMega,
  lookRate,
  MEGA_ODDS,
  type Pulls,
  REGION_ODDS,
  refundLine,
} from "./banners";
import { type GachaRecord, offersSignIn } from "./gacha";
import { ODDS, PULL_BUTTONS, SIGN_IN } from "./layout";
import { drawTwinkle } from "./lights";

type Ctx = CanvasRenderingContext2D;

const LEFT = ODDS.x + 12;
const RIGHT = ODDS.x + ODDS.w - 12;
const SPECIAL = "#ff9ae0";

/**
 * Places run two to a row: place 3 is the second column of row 1, at ODDS.y + 39. The special rate
 * must get an even place, since an odd one would push its full-width box past the panel.
 */
function drawRate(ctx: Ctx, place: number, rank: RarityKey | "special", rate: string): void {
  const { HUD, RARITY } = G;
  const w = rank === "special" ? RIGHT - LEFT : (RIGHT - LEFT - 6) / 2; // it alone has a name, and a line of its own
  const x = LEFT + (place % 2) * (w + 6);
  const y = ODDS.y + 22 + 17 * Math.floor(place / 2);
  box(ctx, x, y, w, 14, 4, "rgba(10,8,18,.6)");
  const { stars, color } = rank === "special" ? { stars: 1, color: SPECIAL } : RARITY[rank];
  for (let k = 0; k < stars; k++) drawTwinkle(ctx, x + 10 + 10 * k, y + 7, 5, color);
  if (rank === "special") HUD.plain(ctx, "ESPECIAL", x + 20, y + 8, 5, color, "left");
  HUD.plain(ctx, rate, x + w - 6, y + 8, 8, "#fff", "right");
}

/** How near the next sure one is; the number says how many draws are left. */
export function drawAssurances(ctx: Ctx, mega: boolean, x: number, y: number, w: number, apart: number): void {
  const { HUD, UI } = G;
  const assurances = assurancesOf(mega);
  // The longest label sets where all bars begin, so that they line up; 84 is the least.
  const named = Math.max(84, ...assurances.map(({ label }) => HUD.measure(ctx, label, 6) + 6));
  assurances.forEach(({ label, count, limit }, i) => {
    const middle = y + apart * i;
    HUD.plain(ctx, label, x, middle + 1, 6, UI.SOFT, "left");
    // The share grows as draws add up: a count of 45 with a limit of 50 gives 0.9, and 5 are left.
    // The 24 taken off the width keep the bar clear of the number.
    UI.bar(ctx, x + named, middle - 3, w - named - 24, 6, count / limit, HUD.GOLD);
    HUD.plain(ctx, String(Math.max(0, limit - count)), x + w, middle + 1, 7, "#fff", "right");
  });
}

export function drawOdds(ctx: Ctx, game: Game, banner: number, canPull: boolean): void {
  const { HUD, UI, Iris } = G;
  const mega = isMega(banner);
  UI.panel(ctx, ODDS, 10, { bg: "rgba(20,15,32,.86)" });
  HUD.plain(ctx, "PROBABILIDAD", LEFT, ODDS.y + 13, 8, HUD.GOLD, "left");
  if (!mega) {
    const doubled = Iris.owned();
    const text = `SHINY ${lookRate("shiny")} %`;
    HUD.plain(ctx, text, RIGHT, ODDS.y + 13, 6, doubled ? "#fff0a0" : "#d8b040", "right");
    // Swells between 4 and 6, once in about 57 frames.
    const star = 5 + Math.sin(game.frame / 9);
    // The text ends at RIGHT, so its measured width tells where it begins; the star stands 9
    // before that.
    if (doubled) drawTwinkle(ctx, RIGHT - HUD.measure(ctx, text, 6) - 9, ODDS.y + 12, star, "#fff0a0");
  }
  const odds = mega ? MEGA_ODDS : REGION_ODDS;
  odds.forEach(([rank, rate], i) => {
    drawRate(ctx, i, rank, rate);
  });
  if (mega) drawRate(ctx, odds.length, "special", `${lookRate("special")} %`);

  if (canPull) {
    HUD.plain(ctx, "ASEGURADO", LEFT, ODDS.y + 65, 6, HUD.GOLD, "left");
    drawAssurances(ctx, mega, LEFT, ODDS.y + 79, RIGHT - LEFT, 14);
    // Lies where a second assurance would be drawn, at 79 + 14 = 93, so it has room only while a
    // mega banner has a single one.
    if (mega) HUD.plain(ctx, "Mega: más fuertes", LEFT, ODDS.y + 94, 6, UI.SOFT, "left");
  } else {
    const text = "Inicia sesión para tirar";
    const size = clearSize(ctx, text, 7, RIGHT - LEFT);
    HUD.plain(ctx, text, ODDS.x + ODDS.w / 2, ODDS.y + 80, size, UI.SOFT, "center");
  }
  const refund = refundLine(banner);
  // The amount is measured first, and the words beside it get what is left, less a gap of 8.
  const room = RIGHT - LEFT - HUD.measure(ctx, refund, 6) - 8;
  writeAbout(ctx, "REPETIDOS DEVUELVEN", LEFT, ODDS.y + 113, 6, room, 2, UI.DIM);
  HUD.plain(ctx, refund, RIGHT, ODDS.y + 113, 6, HUD.GOLD, "right");
}

/** The icon of what a banner takes. */
export function drawPrice(ctx: Ctx, banner: number, x: number, y: number, enabled = true): void {
  if (isMega(banner)) G.GachaIcons.ticket(ctx, x, y, 3.2, enabled ? undefined : 0.4);
  else G.GachaIcons.ficha(ctx, x, y, 6);
}

function drawPullButton(ctx: Ctx, record: GachaRecord, pulls: Pulls, hover: boolean): void {
  const { UI, HUD } = G;
  const { region } = record;
  const r = PULL_BUTTONS[pulls];
  const ten = pulls === 10;
  // The same two tests as in checkPull, which runs again before anything is paid; here they only
  // decide how the button looks.
  const enabled = !isLocked(region) && canPay(region, pulls);
  UI.button(ctx, r, "", { kind: ten ? "gold" : "dark", enabled, hover, r: 12 });
  const ink = enabled ? (ten ? UI.GOLD_FG : HUD.GOLD) : "#6a6a7e";
  const middle = r.y + r.h / 2;
  HUD.plain(ctx, `TIRAR ×${pulls}`, r.x + 20, middle + 1, ten ? 12 : 11, ink, "left");
  const cost = String(costOf(region, pulls));
  HUD.plain(ctx, cost, r.x + r.w - 18, middle + 1, 7, ink, "right");
  // The cost ends 18 from the right edge, so the icon moves with its width: a cost 20 wide puts it
  // 51 from the edge.
  drawPrice(ctx, region, r.x + r.w - 18 - HUD.measure(ctx, cost, 7) - 13, middle, enabled);
}

/** Ten at once are cheaper. */
function drawDiscount(ctx: Ctx, { x, y, w }: Rect): void {
  ctx.save();
  ctx.translate(x + w - 16, y + 1);
  // Turned after moving, so that the tag tilts about its own middle and not about the canvas
  // corner.
  ctx.rotate(0.14);
  box(ctx, -22, -8, 44, 16, 5, "#e8323e", "#5a0a14", 1.5);
  // Fixed text, not worked out from costOf: the two have to be changed together.
  G.HUD.plain(ctx, "-10%", 0, 1, 7, "#fff", "center");
  ctx.restore();
}

export function drawButtons(ctx: Ctx, game: Game, record: GachaRecord): void {
  const { UI, Account } = G;
  // Signing in takes the place of both draw buttons, hence the early return.
  if (offersSignIn(record)) {
    const middle = SIGN_IN.x + SIGN_IN.w / 2;
    const why = "El Gacha guarda tus Mirlkin en tu cuenta";
    writeAbove(ctx, why, middle, SIGN_IN.y - 8, 6, SIGN_IN.w, 2, "#fff", "center");
    const label = Account.user ? "Reconectar" : "Iniciar sesión";
    UI.button(ctx, SIGN_IN, label, { kind: "gold", hover: game.mouseIn(SIGN_IN), size: 11, r: 12 });
    return;
  }
  // The chosen button and the one under the mouse are both lit, so two can be at once.
  const focused = record.sel ? 10 : 1;
  for (const pulls of [1, 10] as const) {
    drawPullButton(ctx, record, pulls, focused === pulls || game.mouseIn(PULL_BUTTONS[pulls]));
  }
  // Drawn last, to lie over the corner of the button for ten.
  drawDiscount(ctx, PULL_BUTTONS[10]);
}
