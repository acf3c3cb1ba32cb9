/** The card that introduces a boss while it rises, and the names of its moves. */
import type { Game } from "../../../game/game";
import { visible } from "../../../hud/kit/layers";
import { extend, G } from "../../../namespace";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";

type Ctx = CanvasRenderingContext2D;

export interface BossIntro {
  /** Steps of an introduction. */
  INTRO: number;
  drawIntro(ctx: Ctx, game: Game, boss: Boss): void;
}

declare module "../kit" {
  interface BossKit extends BossIntro {}
}

/**
 * `boss.intro` is read as the steps that are left, so the card opens at 150 and is gone at
 * `FADE.to`.
 */
const INTRO = 150;
/** It fades between these steps from the end. */
const FADE = { from: 56, to: 40 };
/**
 * In radians. Band and words share it, so they stay parallel.
 */
const TILT = -0.1;
const DARK_INK = "#120b1c";
/** Of chips. */
const ROW = { w: 520, h: 24 };

interface Chip {
  /** In the player's language. */
  text: string;
  bg: string;
  fg: string;
}

/** As it is written here: with a comma. */
export const factorText = (factor: number): string => `×${String(factor).replace(".", ",")}`;

/** What the boss has learnt of the party. */
function measureChip({ vis }: Boss): Chip | null {
  // A level goes before a mere factor and picks the colour: red from 7 up, green from 3 down, gold
  // between. Level 8 with factor 1.25 reads "TE MIDE · NIVEL 8/10 · VIDA ×1,25" in red. With
  // neither there is no chip.
  const { lv, ad } = vis;
  if (lv) {
    const bg = lv >= 7 ? "#ff6b6b" : lv <= 3 ? "#7fe07f" : "#ffd23c";
    return { text: G.T(`TE MIDE · NIVEL ${lv}/10${ad ? ` · VIDA ${factorText(ad)}` : ""}`), bg, fg: DARK_INK };
  }
  if (!ad) return null;
  const [word, bg] = ad > 1 ? ["MÁS DURO", "#ff6b6b"] : ["MÁS SUAVE", "#7fe07f"];
  return { text: G.T(`TE MIDE · ${word} ${factorText(ad)}`), bg, fg: DARK_INK };
}

function chipsOf(boss: Boss, colour: string): Chip[] {
  const { AFFIX_TXT, AFFIX_COL } = G.BossKit;
  const { elem, def, vis } = boss;
  const chips: Chip[] = [{ text: G.HUD.elemName(elem).toUpperCase(), bg: G.FX.dark(colour, 0.2), fg: "#fff" }];
  if (def.sig) {
    chips.push({ text: `${G.T("ATAQUE FIRMA")} · ${G.T(def.sig).toUpperCase()}`, bg: "#2a2440", fg: "#e8e8f0" });
  }
  for (const affix of vis.aff ?? []) chips.push({ text: G.T(AFFIX_TXT[affix]), bg: AFFIX_COL[affix], fg: DARK_INK });
  const measure = measureChip(boss);
  return measure ? [...chips, measure] : chips;
}

/** In rows that end before the window does. Answers the height of all of them. */
function drawChips(ctx: Ctx, chips: Chip[]): number {
  const { HUD } = G;
  let x = 0;
  let row = 0;
  for (const { text, bg, fg } of chips) {
    const width = HUD.asIs.measure(ctx, text, 7) + 16;
    // A chip wider than a whole row stays at the row's start, since moving it down would only
    // leave an empty row. With widths 300 and 230, 308 + 230 is over 520: the second chip goes to
    // y 46, and the answer is 48.
    if (x > 0 && x + width > ROW.w) {
      x = 0;
      row++;
    }
    const y = 22 + row * ROW.h;
    HUD.rr(ctx, x, y, width, 20, 5);
    ctx.fillStyle = bg;
    ctx.fill();
    HUD.asIs.plain(ctx, text, x + width / 2, y + 11, 7, fg, "center");
    x += width + 8;
  }
  return (row + 1) * ROW.h;
}

/** Black bars above and below, and a band of the boss's colour that comes in from the right. */
function drawStage(ctx: Ctx, colour: string, open: number): void {
  const { W, H } = G.C;
  const { dark, light, rgba } = G.FX;
  const { x: left, w: width } = visible();
  ctx.globalAlpha = 0.55 * open;
  ctx.fillStyle = "#05030a";
  ctx.fillRect(left, 0, width, H);
  // The alpha is still `open` when this function returns, and `drawWords` and the skip hint rely
  // on that to fade without setting their own. So the stage must be drawn before them.
  ctx.globalAlpha = open;
  ctx.fillStyle = "#000";
  ctx.fillRect(left, 0, width, 64 * open);
  ctx.fillRect(left, H - 64 * open, width, 64 * open);

  ctx.save();
  // Slides from 300 pixels right of the middle to the middle, and back again as `open` falls
  // during the fade.
  ctx.translate(W / 2 + 300 * (1 - open), 290);
  ctx.rotate(TILT);
  const band = ctx.createLinearGradient(-640, 0, 640, 0);
  band.addColorStop(0, rgba(colour, 0));
  band.addColorStop(0.18, rgba(dark(colour, 0.25), 0.88));
  band.addColorStop(0.7, rgba(dark(colour, 0.55), 0.92));
  band.addColorStop(1, rgba(colour, 0));
  ctx.fillStyle = band;
  ctx.fillRect(-640, -110, 1280, 220);
  ctx.fillStyle = light(colour, 0.4);
  ctx.fillRect(-640, -112, 1280, 3);
  ctx.fillRect(-640, 109, 1280, 3);
  ctx.restore();
}

function drawCreature(ctx: Ctx, { dex }: Boss, colour: string, steps: number, open: number): void {
  const x = 270 - 200 * (1 - open);
  G.FX.glow(ctx, x, 290, 170, G.FX.light(colour, 0.3), 0.55);
  // Without a form only the glow is drawn.
  if (!dex) return;
  const { Sprites, M } = G;
  const box = Sprites.contentBox(dex);
  const size = box ? Math.max(box.h, 0.8 * box.w) : 40;
  // Aims at 220 pixels in half steps, held between 2 and 7: size 50 gives 4.4, cut to 4; size 120
  // gives 1.5, raised to 2.
  const scale = M.clamp(Math.floor((220 / Math.max(30, size)) * 2) / 2, 2, 7);
  // Shifts the drawing so that the middle of its content falls on `x` and its foot on 380,
  // whatever the scale. Without a box a fixed place must do.
  const place = box ? { x: x - box.cx * scale, y: 380 - (box.cy + box.h / 2) * scale } : { x, y: 320 };
  const frame = Sprites.frameAt(dex, "Idle", Math.floor(steps / 2));
  Sprites.draw(ctx, dex, "Idle", 0, frame, place.x, place.y, scale, { alpha: open });
}

function placeText(game: Game): string {
  const name = game.floorDef?.name.toUpperCase();
  if (!name) return "";
  const sayAll = game.runMode === "plateado" || game.room?.type === "arena"; // names that tell the floor by themselves
  return sayAll ? name : `${G.floorLabel(game)} · ${name}`;
}

function drawWords(ctx: Ctx, game: Game, boss: Boss, colour: string, open: number): void {
  const { HUD, BossKit } = G;
  const name = boss.name.toUpperCase();
  ctx.save();
  ctx.translate(470 + 160 * (1 - open), 300);
  ctx.rotate(TILT);
  HUD.plain(ctx, placeText(game), 0, -78, 8, "#e8e0ff", "left");
  HUD.title(ctx, name, 0, -40, name.length > 14 ? 26 : 34, "#fff", "left", "#2a1030", 6);
  if (boss.def.title) HUD.plain(ctx, boss.def.title, 0, 2, 11, "#ffd23c", "left");
  const chipsH = drawChips(ctx, chipsOf(boss, colour));
  const arena = game.room && BossKit.arenaOf(game, game.room);
  // The height of the chips pushes this line down: it stands at 62 below one row and at 86 below
  // two.
  if (arena) HUD.plain(ctx, `ARENA · ${BossKit.ARENAS[arena]}`, 0, 38 + chipsH, 7, "#d8d0f0", "left");
  ctx.restore();
}

export function setupBossIntro(): void {
  extend<BossKit, BossIntro>(G.BossKit, {
    INTRO,

    drawIntro(ctx, game, boss) {
      const { intro, elem } = boss;
      const steps = INTRO - intro;
      // Nothing is drawn for the last 40 steps of the introduction, nor while `intro` is still
      // above 150.
      if (steps < 0 || intro <= FADE.to) return;
      const { HUD, M, C } = G;
      // 0 until 56 steps are left, 0.5 at 48 and 1 at 40. It pulls `open` down, so the parts leave
      // the way they came.
      const fading = M.clamp((FADE.from - intro) / (FADE.from - FADE.to), 0, 1);
      const open = HUD.easeOut(steps / 16) * (1 - fading);
      if (open <= 0.01) return;
      // An element without an entry takes the colour of `normal`.
      const { color } = G.ELEM[elem] ?? G.ELEM.normal;
      ctx.save();
      drawStage(ctx, color, open);
      drawCreature(ctx, boss, color, steps, open);
      drawWords(ctx, game, boss, color, open);
      if (!G.Coop.active) {
        HUD.plain(ctx, "Clic o Intro para saltar", C.W - 24, C.H - 24, 6, "#9a9aae", "right");
      }
      ctx.restore();
    },
  });
}
