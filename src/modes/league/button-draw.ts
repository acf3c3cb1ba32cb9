/** The gym's button as one sees it: a cap on a stone plinth that tells by its colour what it will start. */
import type { Picture } from "../../core/painting";
import { copyPixels } from "../../fx/brush/pixels";
import { fillEllipse } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { Art, toSurface } from "../../world/pixel-art";
import type { GreedButton } from "./button";
import { type FightKind, type LeagueState, nextKind } from "./state";

type Ctx = CanvasRenderingContext2D;

/** "spike": it stops the waves. */
type Look = FightKind | "off" | "spike";

/**
 * The top and hi colours also serve outside the picture: the ring and the label's border take top,
 * its text takes hi.
 */
const LOOKS: Record<Look, Record<"top" | "hi" | "mid" | "dark" | "edge", string>> = {
  wave: { top: "#4fdc6a", hi: "#c8ffd2", mid: "#2fae4a", dark: "#1a6a2a", edge: "#86f59b" },
  leader: { top: "#ff4a52", hi: "#ffd0d2", mid: "#d0242e", dark: "#7a1018", edge: "#ff8a90" },
  extra: { top: "#a070ff", hi: "#e8dcff", mid: "#7442e0", dark: "#3a1878", edge: "#c8a8ff" },
  off: { top: "#6a6a7e", hi: "#a8a8bc", mid: "#50505f", dark: "#33333f", edge: "#82829a" },
  spike: { top: "#8a1a24", hi: "#ff8a90", mid: "#6a121a", dark: "#3a060c", edge: "#c83a44" },
};

/**
 * A look with no entry here gets no sign on its cap.
 */
const SIGNS: Partial<Record<Look, { ink: string; rows: string[] }>> = {
  leader: { ink: "#fff0f0", rows: [".###.", "#####", "#.#.#", "#####", ".#.#."] },
  extra: { ink: "#fff6c8", rows: ["..#..", ".###.", "#####", ".###.", ".#.#."] },
};

const W = 30;
const H = 24;
/**
 * Stage units to a dot: 30 by 24 dots become 90 by 72, which is why the picture is placed 45 to
 * the left of the button's point and 36 above it.
 */
const SCALE = 3;
const OUTLINE = "#1a1424";
const STONE = { side: "#3a3448", shade: "#2a2638", top: "#5a546a", middle: "#6e6882", socket: "#3e3850" };
// biome-ignore format: places in a row
const RIVETS = [[3, 13], [26, 13], [8, 16], [21, 16]];

/** From the tip down. */
// biome-ignore format: a picture is read row under row
const SPIKE = [
  [null, "#ffffff", null],
  [null, "#e0e0ec", null],
  ["#a8a8bc", "#d0d0dc", "#8a8aa0"],
  ["#8a8aa0", "#a8a8bc", "#6a6a7e"],
];
/** Degrees at which they stand: those behind the cap, then those before it. */
const BACK = [180, 160, 140, 40, 20, 0];
const FRONT = [205, 235, 270, 305, 335];

type Oval = (x: number, y: number) => boolean;

/**
 * Half a dot is added so that a dot counts by its centre, not by its corner.
 */
const oval =
  (cx: number, cy: number, rx: number, ry: number): Oval =>
  (x, y) =>
    ((x + 0.5 - cx) / rx) ** 2 + ((y + 0.5 - cy) / ry) ** 2 <= 1;

/**
 * Later fills paint over earlier ones, so the callers go from the lowest layer to the uppermost.
 */
function fill(art: Art, inside: Oval, colourOf: (x: number, y: number) => string): void {
  for (let y = 0; y < H; y++) for (let x = 0; x < W; x++) if (inside(x, y)) art.dot(x, y, colourOf(x, y));
}

function paintPlinth(art: Art): void {
  // The same oval one, two and three dots lower makes the plinth's side; the top, painted next,
  // leaves only its lower rim in sight.
  for (const down of [1, 2, 3]) fill(art, oval(15, 13 + down, 13.5, 5.8), (x) => (x > 18 ? STONE.shade : STONE.side));
  const middle = oval(12, 11.4, 9, 3.2);
  fill(art, oval(15, 13, 13.5, 5.8), (x, y) => (middle(x, y) ? STONE.middle : STONE.top));
  const hole = oval(15, 12.5, 9.1, 3.6);
  const rim = oval(15, 12.5, 10.2, 4.3);
  const socket: Oval = (x, y) => rim(x, y) && !hole(x, y);
  fill(art, socket, () => STONE.socket);
  for (const [x, y] of RIVETS) {
    art.dot(x, y, "#a8a2bc");
    art.dot(x, y + 1, STONE.shade);
  }
}

function paintCap(art: Art, look: Look, height: number): void {
  const { top, hi, mid, dark, edge } = LOOKS[look];
  // Ovals stacked every half dot from the cap's top down to 12 form its side: nine of them at
  // height 8, four when pressed to 10.5.
  for (let y = height; y <= 12; y += 0.5) fill(art, oval(15, y, 8.4, 3.4), (x) => (x < 12 ? mid : dark));
  const cap = oval(15, height, 8.4, 3.4);
  // The upper rim is tested first, then the lower one, so a dot that is both takes mid.
  fill(art, cap, (x, y) => (!cap(x, y - 1) ? mid : !cap(x, y + 1) ? edge : top));
  fill(art, oval(12, height - 1.2, 3.2, 1.1), () => hi);
}

function paintSign(art: Art, look: Look, height: number): void {
  const { ink = "", rows = [] } = SIGNS[look] ?? {};
  // The sign sinks with the cap: its first row is 6 at height 8, and 8 at height 10.5.
  const top = Math.round(height - 2.5);
  rows.forEach((row, y) => {
    [...row].forEach((cell, x) => {
      if (cell === "#") art.dot(13 + x, top + y, ink);
    });
  });
}

/**
 * The point is the middle of the spike's lowest row. Its own small canvas leaves a dot free on
 * each side for the outline, and its empty dots are skipped, so what is behind them stays.
 */
function paintSpike(art: Art, x: number, y: number): void {
  const spike = new Art(5, 6);
  SPIKE.forEach((row, down) => {
    row.forEach((colour, right) => {
      spike.dot(1 + right, 1 + down, colour);
    });
  });
  spike.outline(OUTLINE);
  spike.pixels.forEach((colour, i) => {
    if (colour) art.dot(x - 2 + (i % 5), y - 5 + Math.floor(i / 5), colour);
  });
}

function paintSpikes(art: Art): void {
  // Angles run counter-clockwise with 90 at the rear, since the sine is subtracted. In front, 270
  // gives a foot at 15, 20: 13 + 4.6 rounds to 18, and 2 is added.
  const stand = (degrees: number[], rx: number, ry: number, below: number) => {
    for (const angle of degrees.map((degree) => (degree * Math.PI) / 180)) {
      paintSpike(art, Math.round(15 + rx * Math.cos(angle)), Math.round(13 - ry * Math.sin(angle)) + below);
    }
  };
  stand(BACK, 11.5, 4.8, 1);
  // Painted last, so that they cover those of the back row where they meet.
  stand(FRONT, 11, 4.6, 2);
}

/**
 * Shared by all buttons. Five looks, each up or pressed, make ten pictures at most, each painted
 * when first needed.
 */
const pictures = new Map<string, Picture>();

function pictureOf(look: Look, pressed: boolean): Picture {
  const key = `${look}${pressed ? "_d" : ""}`;
  let picture = pictures.get(key);
  if (!picture) {
    const art = new Art(W, H);
    const height = pressed ? 10.5 : 8;
    paintPlinth(art);
    paintCap(art, look, height);
    // The outline comes before the sign and the spikes: the spikes bring their own.
    art.outline(OUTLINE);
    paintSign(art, look, height);
    if (look === "spike") paintSpikes(art);
    pictures.set(key, (picture = toSurface(art)));
  }
  return picture;
}

/** Squares on the ground around the button. */
function drawRing(ctx: Ctx, { x, y }: GreedButton, count: number, radius: number, colour: string, alpha: number): void {
  ctx.save();
  // Multiplied, not set, so that a fade of the caller's still counts.
  ctx.globalAlpha *= alpha;
  ctx.fillStyle = colour;
  for (let i = 0; i < count; i++) {
    const angle = (2 * Math.PI * i) / count;
    // Flattened in the plinth's own proportion: a radius of 48 reaches about 21 up and down.
    const [dx, dy] = [radius * Math.cos(angle), (radius * Math.sin(angle) * 5.8) / 13.5];
    ctx.fillRect(Math.round(x + dx) - 3, Math.round(y + 13 + dy) - 3, 6, 6);
  }
  ctx.restore();
}

function drawLabel(ctx: Ctx, { x, y }: GreedButton, text: string, look: Look): void {
  const { HUD } = G;
  const width = HUD.measure(ctx, text, 7) + 18;
  box(ctx, x - width / 2, y + 40, width, 16, 4, "rgba(14,10,24,.88)", LOOKS[look].top, 1.5);
  HUD.plain(ctx, text, x, y + 49, 7, LOOKS[look].hi, "center");
}

function labelOf(button: GreedButton, look: Look, { wave }: LeagueState): string {
  if (look === "spike") return button.spikeArmed ? "PARAR · -½ ♥" : "BÁJATE Y PÍSALO";
  // The count is of waves already begun, so 0 announces the first.
  if (look === "wave") return `OLEADA ${wave + 1}`;
  return look === "leader" ? "¡LÍDER!" : "JEFE EXTRA";
}

/**
 * While waves run, the room's state does not matter. Otherwise a fight is offered only when idle
 * in a cleared room, and a false or null from the chain turns into "off", as during a boss fight.
 */
function lookOf(state: LeagueState, cleared: boolean): Look {
  if (state.phase === "wave" || state.phase === "gap") return "spike";
  return (state.phase === "idle" && cleared && nextKind(state)) || "off";
}

export function drawButton(ctx: Ctx, button: GreedButton, { liga: state, room }: Game): void {
  if (!state || !room) return;
  const { x, y, t, press, spikeArmed } = button;
  const look = lookOf(state, room.cleared);
  // Swings between 0 and 1; with 10 a full swing takes about 63 steps, with 6 about 38.
  const pulse = (steps: number) => 0.5 + 0.5 * Math.sin(t / steps);
  const ready = look !== "spike" && look !== "off";
  // Painted before the shadow and the button, so it lies beneath them; the red ring of the spikes
  // comes after and lies above.
  if (ready) drawRing(ctx, button, 44, 48 + 4 * pulse(10), LOOKS[look].top, 0.18 + 0.22 * pulse(10));
  fillEllipse(ctx, "rgba(0,0,0,.35)", x, y + 13, 40, 11);
  // In a boss fight it stays down though its look is "off"; otherwise it rises once press has run
  // out.
  const pressed = press > 0 || state.phase === "leader" || state.phase === "extra";
  copyPixels(ctx, pictureOf(look, pressed), x - 45, y - 36, SCALE);
  if (look === "spike" && spikeArmed) drawRing(ctx, button, 40, 50 + 3 * pulse(6), "#ff4a52", 0.3 + 0.35 * pulse(6));
  if (look !== "off") drawLabel(ctx, button, labelOf(button, look, state), look);
}
