/**
 * The bar that shows how a boss is doing: its face, its life with a trail behind every loss, its phases, affixes and
 * armour. What moves in it counts drawn frames and is forgotten with the boss.
 */
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { factorText } from "./intro";

type Ctx = CanvasRenderingContext2D;

export interface BossBar {
  /** `slot`: 1 for the second of a pair. */
  drawBar(ctx: Ctx, boss: Boss, game: Game, slot?: number): void;
  /** The share of its armour that is left. */
  armorFrac(boss: Boss): number;
}

declare module "../kit" {
  interface BossKit extends BossBar {}
}

interface BarState {
  /** The life that the trail shows. */
  lag: number;
  prev: number;
  /** Frames left of a new phase's and of a hit's flash. */
  flash: number;
  hit: number;
  /** How far the bar has slid in, and how far it gives way to who stands behind it, 0 to 1. */
  shown: number;
  veil: number;
}

/** One bar in one frame. */
interface Bar {
  boss: Boss;
  state: BarState;
  x: number;
  y: number;
  w: number;
  h: number;
  /** It stands at the foot of the stage. */
  low: boolean;
  /** Left edge of what stands beside the portrait. */
  beside: number;
  colour: string;
  /** From the second phase on it is drawn in red. */
  rage: boolean;
}

const PHASE_FLASH = 48;
const HIT_FLASH = 6;
const WIDTH = [460, 360];
/** Between the left stick and the bomb: along the top, bag and pause would cover its name and life. */
const BY_TOUCH = { x: 232, w: 360, bottom: 54 };
const SLOT_H = 52;
/** Horns and hats rise above a body's outline. */
const MARGIN = 14;
const RED = "#ff6b6b";
const GOLD = "#ffd23c";
const LINE = "rgba(58,52,80,1)";
const DARK_INK = "#120b1c";
const TRACK = "#0f0b18";

const states = new WeakMap<Boss, BarState>();

function stateOf(boss: Boss): BarState {
  let state = states.get(boss);
  if (!state) states.set(boss, (state = { lag: boss.hp, prev: boss.phase, flash: 0, hit: 0, shown: 0, veil: 0 }));
  return state;
}

function advance(state: BarState, { hp, phase, white }: Boss): void {
  const gap = state.lag - hp;
  state.lag = gap > 0 ? Math.max(hp, state.lag - Math.max(0.35, 0.06 * gap)) : hp;
  if (phase !== state.prev) {
    state.prev = phase;
    state.flash = PHASE_FLASH;
  } else if (state.flash > 0) state.flash--;
  if (white) state.hit = HIT_FLASH;
  else if (state.hit > 0) state.hit--;
  state.shown = Math.min(1, state.shown + 0.05);
}

function drawPortrait(ctx: Ctx, { boss, state, x, y, colour, rage }: Bar): void {
  const { HUD, Sprites } = G;
  const [left, top] = [x + 8, y + 6];
  ctx.save();
  HUD.rr(ctx, left, top, 34, 34, 7);
  ctx.fillStyle = "#1a1528";
  ctx.fill();
  ctx.clip();
  ctx.imageSmoothingEnabled = false;
  if (boss.dex) Sprites.drawPortrait(ctx, boss.dex, boss.phase >= 2 ? "Angry" : "Determined", left, top, 34);
  if (rage) {
    ctx.fillStyle = "rgba(255,40,40,.22)";
    ctx.fillRect(left, top, 34, 34);
  }
  if (state.hit > 0) {
    ctx.fillStyle = "rgba(255,255,255,.35)";
    ctx.fillRect(left, top, 34, 34);
  }
  ctx.restore();
  HUD.rr(ctx, left, top, 34, 34, 7);
  ctx.lineWidth = 2;
  ctx.strokeStyle = rage ? RED : colour;
  ctx.stroke();
}

interface Tag {
  text: string;
  bg: string | CanvasGradient;
  fg?: string;
}

function drawTag(ctx: Ctx, { text, bg, fg = DARK_INK }: Tag, x: number, y: number): number {
  const { HUD } = G;
  const width = HUD.measure(ctx, text, 6) + 10;
  HUD.rr(ctx, x, y + 7, width, 13, 4);
  ctx.fillStyle = bg;
  ctx.fill();
  HUD.plain(ctx, text, x + width / 2, y + 14, 6, fg, "center");
  return width;
}

/** What it is comes first and always finds room. */
function rankTag(ctx: Ctx, { def, vis }: Boss, x: number): Tag | null {
  if (def.armored && vis.arm) return { text: "ACORAZADO", bg: "#a3a8c0" };
  if (!def.mega) return null;
  const bg = ctx.createLinearGradient(x, 0, x + 40, 0);
  bg.addColorStop(0, "#ff5ca8");
  bg.addColorStop(0.5, "#b06aff");
  bg.addColorStop(1, "#4fb3ff");
  return { text: "MEGA", bg, fg: "#fff" };
}

function otherTags({ vis }: Boss): Tag[] {
  const { AFFIX_TXT, AFFIX_COL } = G.BossKit;
  const tags = (vis.aff ?? []).map((affix): Tag => ({ text: AFFIX_TXT[affix], bg: AFFIX_COL[affix] }));
  const { ad } = vis;
  if (!ad) return tags;
  return [...tags, { text: `${ad > 1 ? "DURO" : "SUAVE"} ${factorText(ad)}`, bg: ad > 1 ? RED : "#7fe07f" }];
}

function drawName(ctx: Ctx, { boss, beside, x: left, y, w, rage }: Bar): void {
  const { HUD } = G;
  const name = boss.name.toUpperCase();
  HUD.text(ctx, name, beside, y + 14, 9, rage ? "#ffd0d0" : "#fff");
  let x = beside + HUD.measure(ctx, name, 9) + 8;
  HUD.typeIcon(ctx, boss.elem, x + 6, y + 13, 12);
  x += 16;
  const rank = rankTag(ctx, boss, x);
  if (rank) x += drawTag(ctx, rank, x, y) + 5;
  for (const tag of otherTags(boss)) {
    if (x >= left + w - 70) return;
    x += drawTag(ctx, tag, x, y) + 5;
  }
}

function drawPhases(ctx: Ctx, { boss, x, y, w, rage }: Bar, count: number): void {
  for (let i = 0; i < count; i++) {
    ctx.save();
    ctx.translate(x + w - 14 - 14 * (count - 1 - i), y + 14);
    ctx.rotate(Math.PI / 4);
    if (i < boss.phase) {
      ctx.fillStyle = rage && i === boss.phase - 1 ? RED : GOLD;
      ctx.fillRect(-4, -4, 8, 8);
    } else {
      ctx.strokeStyle = "#6a6a7e";
      ctx.lineWidth = 1.5;
      ctx.strokeRect(-4, -4, 8, 8);
    }
    ctx.restore();
  }
}

function drawLife(ctx: Ctx, { boss, state, x, y, w, beside: left, colour, rage }: Bar): void {
  const { HUD, FX, M, BossKit } = G;
  const width = x + w - 10 - left;
  const inner = width - 2;
  const top = y + 24;
  const life = M.clamp(boss.hp / boss.maxHp, 0, 1);
  const lifeW = Math.round(inner * life);

  HUD.rr(ctx, left, top, width, 11, 5);
  ctx.fillStyle = TRACK;
  ctx.fill();
  ctx.lineWidth = 1.2;
  ctx.strokeStyle = LINE;
  ctx.stroke();

  ctx.save();
  HUD.rr(ctx, left + 1, top + 1, inner, 9, 4);
  ctx.clip();
  ctx.fillStyle = "rgba(255,240,210,.85)";
  ctx.fillRect(left + 1, top + 1, Math.round(inner * M.clamp(state.lag / boss.maxHp, 0, 1)), 9);
  const fill = ctx.createLinearGradient(left, 0, left + width, 0);
  fill.addColorStop(0, rage ? "#c0303a" : FX.dark(colour, 0.25));
  fill.addColorStop(1, rage ? RED : colour);
  ctx.fillStyle = fill;
  ctx.fillRect(left + 1, top + 1, lifeW, 9);
  ctx.fillStyle = "rgba(255,255,255,.3)";
  ctx.fillRect(left + 1, top + 1, lifeW, 2);
  if (boss.white) {
    ctx.fillStyle = "rgba(255,255,255,.5)";
    ctx.fillRect(left + 1, top + 1, lifeW, 9);
  }
  ctx.restore();

  for (const share of BossKit.phaseAt(boss)) {
    ctx.fillStyle = life <= share ? "rgba(255,90,90,.9)" : GOLD;
    ctx.fillRect(left + 1 + Math.round(inner * share), y + 22, 2, 15);
  }
}

function drawStrip(ctx: Ctx, { x, y, w, beside: left }: Bar, share: number): void {
  const width = x + w - 10 - left;
  G.HUD.rr(ctx, left, y + 38, width, 5, 2.5);
  ctx.fillStyle = TRACK;
  ctx.fill();
  if (share <= 0) return;
  G.HUD.rr(ctx, left, y + 38, Math.max(5, width * share), 5, 2.5);
  ctx.fillStyle = "#a3a8c0";
  ctx.fill();
}

/** Below the notices that a new phase often brings. */
function drawPhaseTitle(ctx: Ctx, { boss, state, x, y, w, h, low }: Bar, count: number, noticed: boolean): void {
  if (boss.phase < 2 || state.flash <= 0) return;
  const { HUD } = G;
  const size = 1.6 - 0.6 * HUD.easeOut(3 * (1 - state.flash / PHASE_FLASH));
  ctx.save();
  ctx.globalAlpha *= Math.min(1, state.flash / 10);
  ctx.translate(x + w / 2, low ? y - 22 : y + h + (noticed ? 70 : 22));
  ctx.scale(size, size);
  const text = boss.phase >= count ? "¡FASE FINAL!" : `¡FASE ${boss.phase}!`;
  HUD.title(ctx, text, 0, 0, 12, "#ffe0e0", "center", "#5a0a0a", 4);
  ctx.restore();
}

/** Whether a boss or a player stands behind it: they are what must be seen. */
function coversSomebody({ x, y, w, h }: Bar, { room, players, camY }: Game): boolean {
  const top = y + camY;
  return [room?.boss, room?.boss2, ...players].some((body) => {
    if (!body || body.dead) return false;
    const { x: bodyX, y: bodyY, rx, ry } = body.bodyShape();
    return Math.abs(bodyX - (x + w / 2)) < w / 2 + rx && bodyY - ry < top + h + MARGIN && bodyY + ry > top;
  });
}

/** Hits and new phases shake it. */
function tremble({ flash, hit }: BarState, frame: number): number {
  const phase = Math.sin(2.1 * frame) * 4 * (flash / PHASE_FLASH);
  return Math.round(phase + (hit > 0 ? (frame % 2 ? 1 : -1) : 0));
}

/** What the strip under its life shows: armour, else the shield of an affix. */
function stripOf({ def, vis }: Boss, armour: number): number | null {
  if (def.armored && vis.arm !== undefined) return armour;
  return vis.as === undefined ? null : vis.as / 100;
}

export function setupBossBar(): void {
  extend<BossKit, BossBar>(G.BossKit, {
    drawBar(ctx, boss, game, slot = 0) {
      const state = stateOf(boss);
      advance(state, boss);
      const { def, vis, elem } = boss;
      const low = G.Touch.covers("pause");
      const w = low ? BY_TOUCH.w : (WIDTH[slot] ?? WIDTH[1]);
      const x = low ? BY_TOUCH.x : Math.round(G.C.W / 2 - w / 2);
      const strip = stripOf(boss, this.armorFrac(boss));
      const bar: Bar = {
        boss,
        state,
        x,
        w,
        y: low ? G.C.H - BY_TOUCH.bottom - SLOT_H * slot : 8 + SLOT_H * slot,
        h: strip === null ? 46 : 52,
        low,
        beside: x + 52,
        colour: (G.ELEM[elem] ?? G.ELEM.normal).color,
        rage: boss.phase >= 2 && !(def.mega && !def.armored),
      };
      const phases = vis.ph ?? this.phaseAt(boss).length + 1;
      state.veil = G.M.clamp(state.veil + (coversSomebody(bar, game) ? 0.1 : -0.05), 0, 1);

      ctx.save();
      ctx.globalAlpha *= Math.min(1, 2 * state.shown) * (1 - 0.55 * state.veil);
      ctx.translate(tremble(state, game.frame), Math.round((low ? 50 : -50) * (1 - G.HUD.easeOut(state.shown))));
      G.HUD.rr(ctx, bar.x, bar.y, bar.w, bar.h, 10);
      ctx.fillStyle = "rgba(15,11,24,.86)";
      ctx.fill();
      ctx.lineWidth = 1.5;
      ctx.strokeStyle = LINE;
      ctx.stroke();
      drawPortrait(ctx, bar);
      drawName(ctx, bar);
      drawPhases(ctx, bar, phases);
      drawLife(ctx, bar);
      if (strip !== null) drawStrip(ctx, bar, strip);
      drawPhaseTitle(ctx, bar, phases, game.bannerT > 0);
      ctx.restore();
    },

    armorFrac({ vis, armor, maxHp }) {
      const mask = vis.arm ?? 0;
      let left = 0;
      let whole = 0;
      for (const [key, { k }] of Object.entries(this.PIECE)) {
        const bit = Number(key);
        whole += k;
        // Other pages know only which pieces are left
        if (mask & bit) left += armor ? Math.max(0, armor.hp[bit]) / maxHp : k;
      }
      return G.M.clamp(left / whole, 0, 1);
    },
  });
}
