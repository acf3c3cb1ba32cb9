/** The machine between two draws: its orb on the altar, and beside it those for whom one comes to this banner. */
import { page } from "../../core/page";
import { unfold } from "../../core/unfolding";
import type { CharacterDef } from "../../data/creature";
import { fillEllipse } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { armoredBossName } from "../../game/role-names";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { drawPool } from "../showcase";
import { bannerName, featuredOf, isLocked, isMega } from "./banners";
import { drawCurrencyChips } from "./chips";
import type { GachaRecord } from "./gacha";
import { RADIUS, STAGE } from "./layout";
import { drawTwinkle } from "./lights";
import { drawBall } from "./orbs";
import { drawPadlock, PINK } from "./padlock";
import { drawButtons, drawOdds } from "./pull-panel";

type Ctx = CanvasRenderingContext2D;

export interface GachaMachine {
  drawGachaMachine(ctx: Ctx, frame: number, record: GachaRecord, canPull: boolean): void;
}

declare module "../../game/game" {
  interface Game extends GachaMachine {}
}

/** The light in which banners are shown: violet, or warm over the region's landscape. */
const VIOLET = "#8a4bff";
const WARM = "#86561c";

/**
 * The machine's middle line is not that of LINE, whose x is 373: the waiting text is set under the
 * orb, all other text around LINE.x.
 */
const ALTAR = { x: 396, foot: 366, scale: 4 };
const ORB = 28;
const FADE = 14;
/** Who waits beside the machine. */
const GUESTS = [
  { x: 206, maxH: 110, phase: 0 },
  { x: 551, maxH: 90, phase: 23 },
];
const FLOOR = 340;
/**
 * There must be six of them: drawStones sets them a sixth of a turn apart.
 */
const STONES = ["blaze-y", "rime", "dance", "omen", "foresight", "grudge"];
const LINE = { x: 373, y: 382, w: 540 };

/** Painted anew once the region's picture is there. */
export function stageLight(name: string, banner: number, w: number, h: number, fx: number, picture: number) {
  const region = isMega(banner) ? null : G.UI.regImg(banner);
  // The key changes from `gacha.machine|4|` to `gacha.machine|4|seen` when the picture arrives, so
  // a stage painted without it is not taken for the finished one. The mega banner has no picture
  // and keeps one key.
  return G.UI.stage(`gacha.${name}|${banner}|${region ? "seen" : ""}`, w, h, {
    fx,
    fy: 1,
    rays: 0.05,
    col: isMega(banner) ? VIOLET : WARM,
    under: region?.img,
    underA: picture,
  });
}

function drawHeading(ctx: Ctx, game: Game, banner: number, fade: number): void {
  const { HUD, UI } = G;
  const [held, total, shiny] = game.gachaRegCount(banner);
  const mega = isMega(banner);
  HUD.title(ctx, "Gacha", 38, 44, 20, HUD.GOLD, "left");
  ctx.save();
  // What depends on the banner fades in, while the title above stays steady. Multiplying keeps any
  // alpha the caller has set.
  ctx.globalAlpha *= fade;
  HUD.text(ctx, mega ? "Banner Mega" : `Banner de ${bannerName(banner)}`, 38, 73, 10);
  const look = { size: 8, h: 18, pad: 8 };
  const count = isLocked(banner) ? "BLOQUEADO" : `${held} / ${total}`;
  // The chip returns its width, and the next one starts 6 units after it, however long the count
  // is.
  const next = 38 + UI.chip(ctx, 38, 86, count, { ...look, bg: UI.GOLD, fg: UI.GOLD_FG }) + 6;
  if (mega) UI.chip(ctx, next, 86, "SOLO MIRLKIN MEGA", { ...look, bg: "#43205e", fg: "#ffc8f0" });
  else {
    const icon = (at: Ctx, x: number, y: number) => drawTwinkle(at, x, y, 6, HUD.GOLD);
    UI.chip(ctx, next, 86, `${shiny} SHINY`, { ...look, icon, iconW: 14 });
  }
  ctx.restore();
}

function drawGuests(ctx: Ctx, frame: number, banner: number, fade: number): void {
  const { Sprites, UI } = G;
  GUESTS.forEach(({ x, maxH, phase }, i) => {
    // Read without a check, so each banner must feature at least as many creatures as there are
    // guests.
    const { dex } = featuredOf(banner)[i];
    void Sprites.needIdle(dex);
    if (!Sprites.thumbReady(dex) && !Sprites.contentBox(dex)) return; // no shadow without its creature
    // While fading in, a guest rises from 360 to the floor at 340.
    UI.standOn(ctx, dex, x, FLOOR + 20 * (1 - fade), frame, { maxH, maxW: 150, phase, alpha: 0.92 * fade });
  });
}

function drawStones(ctx: Ctx, x: number, y: number, frame: number, busy: boolean, behind: boolean): void {
  STONES.forEach((stone, i) => {
    const angle = frame / (busy ? 14 : 60) + (i * Math.PI) / 3;
    // Called twice for each picture, before and after the ball, and each stone passes in just one
    // of the two calls. At frame 0 the fifth stone stands at 240 degrees, with a sine of -0.87: it
    // is drawn behind the ball, at x - 44 and y - 23, fainter than those in front.
    if (Math.sin(angle) < 0 !== behind) return;
    const place = y + 6 + 22 * Math.sin(angle) - (behind ? 10 : 0);
    G.UI.item(ctx, `mega-stone/${stone}`, x + 88 * Math.cos(angle), place, 40, behind ? 0.55 : 1);
  });
}

function drawMachine(ctx: Ctx, frame: number, { region, phase }: GachaRecord, fade: number): void {
  const busy = phase === "waiting";
  const mega = isMega(region);
  const { x, foot, scale } = ALTAR;
  drawPool(ctx, x, foot, 150, 0.24, mega ? VIOLET : G.HUD.GOLD, 0.6);
  const { podY } = G.UI.altar(ctx, x, foot, scale);
  // The ball's centre, set so that its lowest point sinks 3 units below podY and it seems to lie
  // in the altar, not on it.
  const y = podY + 3 - ORB;
  const stones = (behind: boolean) => {
    if (!mega) return;
    ctx.save();
    ctx.globalAlpha *= fade;
    drawStones(ctx, x, y, frame, busy, behind);
    ctx.restore();
  };
  fillEllipse(ctx, "rgba(10,8,20,.35)", x, podY + 2, 26, 6);
  // The order gives the depth: shadow, far stones, ball, near stones.
  stones(true);
  drawBall(ctx, x, y, ORB, {
    look: mega ? 3 : 0,
    turn: busy ? 0.25 * Math.sin(frame / 2.5) : 0.06 * Math.sin(frame / 40),
    ...(busy && { glow: "#ffffff", glowAlpha: 0.3 }),
  });
  stones(false);
}

/** A part of the line below the machine. */
interface Piece {
  /**
   * Must be the width that `draw` really fills, since drawPieces places the next piece by it.
   */
  w: number;
  draw(x: number): void;
}

function word(ctx: Ctx, text: string, colour: string): Piece {
  const { HUD } = G;
  return { w: HUD.measure(ctx, text, 6), draw: (x) => HUD.text(ctx, text, x, LINE.y, 6, colour) };
}

function rankStars(ctx: Ctx, { rarity }: CharacterDef): Piece {
  const { stars, color } = G.RARITY[rarity];
  const draw = (x: number) => {
    for (let k = 0; k < stars; k++) drawTwinkle(ctx, x + 5 + 10 * k, LINE.y - 1, 5, color);
  };
  // Each star has a cell of 10 with its centre in the middle: three stand at x + 5, x + 15 and x +
  // 25 in a width of 30.
  return { w: 10 * stars, draw };
}

const dot = (ctx: Ctx, colour: string): Piece => ({
  w: 8,
  draw: (x) => fillEllipse(ctx, colour, x + 4, LINE.y - 1, 4, 4),
});

/** Words would be lost in the landscape. */
function drawShade(ctx: Ctx, w: number, h = 19, x = LINE.x): void {
  // The lower edge stays at LINE.y + 9 and a greater height grows upwards; the usual 19 reaches
  // from 372 to 391.
  box(ctx, x - w / 2 - 12, LINE.y + 9 - h, w + 24, h, 9, "rgba(12,9,20,.66)");
}

function drawPieces(ctx: Ctx, pieces: Piece[]): void {
  const gap = 7;
  // The last piece has no gap after it. Widths of 40, 8 and 30 make 78 + 3 * 7 - 7 = 92, so the
  // row begins at 373 - 46 = 327.
  const w = pieces.reduce((sum, piece) => sum + piece.w + gap, 0) - gap;
  let x = LINE.x - w / 2;
  drawShade(ctx, w);
  for (const piece of pieces) {
    piece.draw(x);
    x += piece.w + gap;
  }
}

const DRAWING = ["Tirando.", "Tirando..", "Tirando..."];

/** Who was chosen here to play, or that the connection is back. */
const NEWS_LASTS = 3200;

function accountNews(): string | null {
  const toast = G.Account.toastMsg;
  // The toast is not cleared here; it merely stops being told once its time is over.
  return toast && page.now() - toast.t < NEWS_LASTS ? toast.text : null;
}

function drawLine(ctx: Ctx, frame: number, { phase, err, region }: GachaRecord): void {
  const { HUD, UI, MEGA_VARIANTS } = G;
  // One line serves all messages, and the first that applies wins: an error, news of the account,
  // the wait, then what the banner offers.
  const told = err ?? accountNews();
  if (told) {
    const { lines, size, lh } = HUD.fitLines(ctx, told, 8, LINE.w, 2);
    const w = Math.max(...lines.map((line) => HUD.measure(ctx, line, size)));
    drawShade(ctx, w, 19 + lh * (lines.length - 1));
    lines.forEach((line, i) => {
      // The last line keeps its place and earlier ones move up, as the shade does: with a line
      // height of 12, two lines stand at 370 and 382.
      const y = LINE.y - lh * (lines.length - 1 - i);
      HUD.text(ctx, line, LINE.x, y, size, err ? "#ff7a7a" : UI.GREEN, "center");
    });
  } else if (phase === "waiting") {
    const w = HUD.measure(ctx, DRAWING[2], 8);
    const left = ALTAR.x - w / 2; // the dots come without moving the word
    drawShade(ctx, w, 19, ALTAR.x);
    // Each text stays for 15 frames, so the dots start over every 45.
    HUD.text(ctx, DRAWING[Math.floor(frame / 15) % DRAWING.length], left, LINE.y, 8);
  } else if (isMega(region)) {
    // Empty entries among the variants are left out.
    const looks = MEGA_VARIANTS.flatMap((look) =>
      look ? [dot(ctx, look.color), word(ctx, look.name, "#e8e0ff")] : [],
    );
    drawPieces(ctx, [word(ctx, "SHINYS ESPECIALES:", UI.SOFT), ...looks]);
  } else {
    // Cut to the number of guests, so the names are those of the creatures standing beside the
    // machine.
    const stars = featuredOf(region)
      .slice(0, GUESTS.length)
      .flatMap((char, i) => [
        ...(i ? [word(ctx, "·", UI.SOFT)] : []),
        word(ctx, char.name, "#fff"),
        rankStars(ctx, char),
      ]);
    drawPieces(ctx, [word(ctx, "DESTACADOS:", UI.SOFT), ...stars]);
  }
}

function drawLock(ctx: Ctx, frame: number): void {
  const { HUD } = G;
  const { x, y, w, h } = STAGE;
  ctx.fillStyle = "rgba(8,5,16,.62)";
  // A plain rectangle is enough, as drawStage's clip rounds its corners.
  ctx.fillRect(x, y, w, h);
  const notice = { x: ALTAR.x - 12 - 470 / 2, y: 176, w: 470, h: 124 };
  const pulse = 0.65 + 0.35 * Math.sin(frame / 16);
  HUD.panel(ctx, notice.x, notice.y, notice.w, notice.h, {
    radius: 12,
    fill: "rgba(26,14,44,.96)",
    border: HUD.rgba(PINK, pulse),
  });
  drawPadlock(ctx, notice.x + 50, notice.y + notice.h / 2, 5, PINK);
  const left = notice.x + 98;
  HUD.text(ctx, "BANNER BLOQUEADO", left, notice.y + 26, 12, PINK);
  const lines = [
    `Derrota a ${armoredBossName()}`,
    "en el capítulo 4 del modo Clásico.",
    "Cada mega jefe te dará Tickets Mega para tirar.",
  ];
  // What is left for text between the padlock and the notice's right margin: 149 + 470 - 247 - 12
  // = 360.
  const room = notice.x + notice.w - left - 12;
  lines.forEach((line, i) => {
    const [size, ink] = i < 2 ? [8, "#fff"] : [6, "#d8c4f0"];
    writeLines(ctx, line, left, notice.y + 50 + 19 * i, size, room, i < 2 ? 1 : 2, ink, "left", false);
  });
}

function drawStage(ctx: Ctx, game: Game, frame: number, record: GachaRecord, canPull: boolean): void {
  const { x, y, w, h } = STAGE;
  const { region, regT } = record;
  // regT starts at 0 with each newly chosen banner and grows only in the idle phase, so the
  // contents are fully there after 14 steps and stay so during a draw.
  const fade = Math.min(1, regT / FADE);
  ctx.save();
  roundRect(ctx, x, y, w, h, RADIUS);
  ctx.clip();
  ctx.drawImage(stageLight("machine", region, w, h, 0.38, 0.45), x, y);
  // From back to front. The lock's veil comes after the machine but before the line and the odds,
  // which therefore stay bright on a locked banner.
  unfold([
    () => drawHeading(ctx, game, region, fade),
    () => drawCurrencyChips(ctx, game),
    () => drawGuests(ctx, frame, region, fade),
    () => drawMachine(ctx, frame, record, fade),
    () => isLocked(region) && drawLock(ctx, frame),
    () => drawLine(ctx, frame, record),
    () => drawOdds(ctx, game, region, canPull),
  ]);
  ctx.restore();
  // Drawn after the restore, since the clip would cut off any part of the line lying beyond the
  // stage's edge.
  rim(ctx, x, y, w, h, RADIUS, "rgba(255,210,60,.4)", 1.5);
}

export function setupGachaMachine(): void {
  extend<Game, GachaMachine>(G.Game.prototype, {
    drawGachaMachine(ctx, frame, record, canPull) {
      // Put on the same prototype by setupGachaBanners, which must have run before the first
      // drawing.
      this.drawGachaBanners(ctx, frame, record);
      unfold([
        () => drawStage(ctx, this, frame, record, canPull),
        () => record.phase !== "waiting" && drawButtons(ctx, this, record),
      ]);
    },
  });
}
