/** Coins, bombs and keys, which swell when they change. While they rest they are one picture, copied. */
import type { Player } from "../../combat/player/player";
import { G } from "../../namespace";
import { type Ctx, GOLD } from "../hud";
import { box, rim } from "../kit/paths";
import { KeptPanel } from "./kept-panel";

interface Counter {
  kind: "coin" | "bomb" | "key";
  field: "coins" | "bombs" | "keys";
  y: number;
  /** The value drawn last; nothing before the first drawing. */
  value: number | null;
  /** Drawn frames that the pop still lasts. */
  left: number;
  gain: boolean;
}

const POP = 16;
const LEFT = 10;
const W = 68;
const H = 26;

const counter = (kind: Counter["kind"], field: Counter["field"], y: number): Counter => ({
  kind,
  field,
  y,
  value: null,
  left: 0,
  gain: false,
});

const COUNTERS = [counter("coin", "coins", 92), counter("bomb", "bombs", 122), counter("key", "keys", 152)];

function follow(counter: Counter, value: number): void {
  if (counter.value !== null && counter.value !== value) {
    counter.gain = value > counter.value;
    counter.left = POP;
  }
  counter.value = value;
}

function inkOf({ gain, left, value }: Counter): string {
  if (left / POP > 0.3) return gain ? "#fff4b0" : "#ffb0b0";
  return value === 0 ? "#9a9aa6" : "#fff";
}

function drawFrame(ctx: Ctx, { y, gain, left }: Counter, swell: number): void {
  const top = y - H / 2;
  box(ctx, LEFT, top, W, H, 6, "rgba(0,0,0,.35)");
  if (left <= 0) return;
  ctx.fillStyle = G.HUD.rgba(gain ? GOLD : "#ff5050", 0.35 * swell);
  ctx.fill();
  rim(ctx, LEFT, top, W, H, 6, G.HUD.rgba(gain ? GOLD : "#ff6060", swell));
}

/** Runs `draw` enlarged about a point; at rest the context stays as it is. */
function swollen(ctx: Ctx, x: number, y: number, swell: number, draw: () => void): void {
  if (swell <= 0) {
    draw();
    return;
  }
  const scale = 1 + 0.3 * swell;
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  ctx.translate(-x, -y);
  draw();
  ctx.restore();
}

function drawCounter(ctx: Ctx, counter: Counter): void {
  const { HUD } = G;
  const { kind, y } = counter;
  const swell = Math.sin((Math.PI * counter.left) / POP);
  drawFrame(ctx, counter, swell);
  swollen(ctx, 27, y, swell, () => HUD.hudIcon(ctx, kind, 27, y));
  const text = String(counter.value).padStart(2, "0");
  swollen(ctx, 56, y + 1, swell, () => HUD.asIs.text(ctx, text, 44, y + 1, 11, inkOf(counter)));
}

const resting = new KeptPanel();
const AREA = { x: LEFT, y: COUNTERS[0].y - H / 2, w: 100, h: 2 * (COUNTERS[1].y - COUNTERS[0].y) + H };

/** Nobody else says which key drops the orb. On a screen under one's thumbs its button does. */
function drawOrbKey(ctx: Ctx, { bombs }: Player): void {
  if (bombs > 0 && !G.Touch.covers("bomb")) G.HUD.inputGlyph(ctx, "q", LEFT + W + 4, COUNTERS[1].y, 12);
}

export function drawCounters(ctx: Ctx, player: Player): void {
  drawOrbKey(ctx, player);
  for (const counter of COUNTERS) follow(counter, player[counter.field]);
  const drawAll = (on: Ctx): void => {
    for (const counter of COUNTERS) drawCounter(on, counter);
  };
  if (COUNTERS.every(({ left }) => left === 0)) {
    resting.draw(ctx, AREA, [player.coins, player.bombs, player.keys], drawAll);
    return;
  }
  ctx.save();
  drawAll(ctx);
  ctx.restore();
  for (const counter of COUNTERS) if (counter.left > 0) counter.left--;
}
