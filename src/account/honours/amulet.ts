/** The amulet that an account gets for a complete catalogue: rare looks become less rare, and the day is celebrated. */
import { page } from "../../core/page";
import type { Picture } from "../../core/painting";
import { G } from "../../namespace";
import type { Profile } from "../profile";
import { type AmuletOverlay, celebration } from "./amulet-celebration";
import { amuletPicture, FRAMES, SIZE } from "./amulet-picture";

type Ctx = CanvasRenderingContext2D;

export interface AmuletModule {
  readonly KEY: string;
  readonly SIZE: number;
  /** Percent, without and with it. */
  readonly RATE: { shiny: [number, number]; special: [number, number] };
  owned(): boolean;
  /** What holds for this player now. */
  rate(kind: "shiny" | "special"): number;
  /** Null without a document. */
  sprite(step?: number): Picture | null;
  /** Centred on x, y. Faint ones do not twinkle. */
  draw(ctx: Ctx, x: number, y: number, size: number, alpha?: number, step?: number): void;
  /** A canvas for an overlay, and what makes all of them under an element move. */
  canvasHtml(size: number, className: string): string;
  animate(root: Element): void;
  onProfile(profile: Profile): void;
  celebrate(): void;
}

declare module "../../namespace" {
  interface Namespace {
    Iris: AmuletModule;
  }
}

const KEY = "amuleto:iris";
/**
 * A full round of the picture takes 24 × 5 = 120 steps.
 */
const STEPS_PER_FRAME = 5;
const LOOK_EVERY = 700;
/**
 * `gacha` is not listed, because there `isCalm` goes by the phase.
 */
const BUSY_STATES = new Set(["loading", "play", "pause", "inventory", "credits", "dead", "win"]);
const FAINT = 0.5;

/** Shares of the size, from the middle. */
const TWINKLES = [
  [-0.42, -0.22],
  [0.44, 0.02],
  [-0.3, 0.42],
];

/**
 * Kept per account, so two players on one device each get their celebration.
 */
const seenMark = (): string => `gloomwell.iris.${G.Account.user?.id}`;

function drawTwinkles(ctx: Ctx, x: number, y: number, size: number, step: number): void {
  const cell = Math.max(1, Math.round(size / SIZE));
  ctx.fillStyle = "#fff8d0";
  TWINKLES.forEach(([dx, dy], i) => {
    // Each twinkle shows for 2 of 6 units, that is 16 of every 48 steps; 2.3 * i staggers them.
    const phase = (step / 8 + 2.3 * i) % 6;
    if (phase > 2) return;
    // The arms grow until phase 1 and shrink again. At size 112 a cell is 4 pixels, so the arms go
    // from 4 to 8 and back, and are never shorter than one cell.
    const arm = cell * Math.max(1, Math.round(2 * (phase < 1 ? phase : 2 - phase)));
    const atX = Math.round(x + dx * size);
    const atY = Math.round(y + dy * size);
    ctx.fillRect(atX - arm, atY, 2 * arm + cell, cell);
    ctx.fillRect(atX, atY - arm, cell, 2 * arm + cell);
  });
}

/** Nothing under way that a celebration would interrupt. */
function isCalm(): boolean {
  const { game, Confirm } = G;
  if (!game || BUSY_STATES.has(game.state) || Confirm?.open) return false;
  // A gacha without a phase counts as idle; during a draw the celebration waits.
  return game.state !== "gacha" || (game.gacha?.phase ?? "idle") === "idle";
}

export function setupAmulet(): void {
  // Raised by `onProfile` and lowered by the timer below, so a celebration that falls due in the
  // middle of play is kept until the game is calm.
  let isDue = false;
  /** Holds also where the device stores nothing. */
  let celebrated: string | undefined;
  let overlay: AmuletOverlay | null = null;
  // The default step for pictures drawn in the game; before there is a game they stand at the
  // first frame.
  const now = () => G.game?.frame ?? 0;

  const Iris: AmuletModule = {
    KEY,
    SIZE,
    RATE: { shiny: [6, 12], special: [15, 30] },
    // The `iris` switch gives the picture's owner the better rates without the unlock, but does
    // not make a celebration due: `onProfile` looks at the profile alone.
    owned: () => Boolean(G.Account.profile?.unlocks[KEY]) || G.query.iris === "1",
    rate: (kind) => Iris.RATE[kind][Iris.owned() ? 1 : 0],
    sprite: (step = now()) => amuletPicture(Math.floor(step / STEPS_PER_FRAME) % FRAMES),

    draw(ctx, x, y, size, alpha = 1, step = now()) {
      const picture = Iris.sprite(step);
      if (!picture) return;
      ctx.save();
      // Keeps the cells sharp when the small picture is enlarged.
      ctx.imageSmoothingEnabled = false;
      // Multiplied rather than set, so a fade that the caller has under way still applies.
      ctx.globalAlpha *= alpha;
      ctx.drawImage(picture, Math.round(x - size / 2), Math.round(y - size / 2), size, size);
      if (alpha > FAINT) drawTwinkles(ctx, x, y, size, step);
      ctx.restore();
    },

    canvasHtml: (size, className) =>
      `<canvas class="${className}" data-iris width="${size}" height="${size}"
        style="width:${size}px;height:${size}px;image-rendering:pixelated"></canvas>`,

    animate(root) {
      const canvases = [...root.querySelectorAll<HTMLCanvasElement>("canvas[data-iris]")];
      let step = 0;
      const paint = () => {
        // Ends the loop once all canvases have left the page. They must therefore be in the page
        // before `animate` is called, or nothing is ever painted.
        if (!canvases.some((canvas) => canvas.isConnected)) return;
        // Counts its own steps, so the overlay moves even while the game's frame counter stands
        // still.
        step++;
        for (const canvas of canvases) {
          const { width, height } = canvas;
          const ctx = canvas.getContext("2d");
          ctx?.clearRect(0, 0, width, height);
          // Rounded down to whole pixels per cell, with a margin left for the twinkles: 140 gives
          // 28 * floor(4.3) = 112. A canvas needs at least 33 pixels to hold one pixel per cell.
          if (ctx) Iris.draw(ctx, width / 2, height / 2, SIZE * Math.floor((0.86 * width) / SIZE), 1, step);
        }
        requestAnimationFrame(paint);
      };
      paint();
    },

    onProfile({ unlocks }) {
      // The variable covers this visit, the stored mark later ones.
      const isSeen = celebrated === G.Account.user?.id || page.stored(seenMark()) !== null;
      if (unlocks[KEY] && !isSeen) isDue = true;
    },

    celebrate() {
      if (!page.live || overlay?.isOpen()) return;
      // Noted before the overlay opens, so a profile that arrives meanwhile does not make it due
      // again.
      celebrated = G.Account.user?.id;
      page.store(seenMark(), "1");
      // Built at the first celebration and reused afterwards.
      overlay ??= celebration(Iris);
      overlay.open();
    },
  };
  G.Iris = Iris;

  page.every(LOOK_EVERY, () => {
    if (!isDue || !isCalm()) return;
    // Lowered first, so one unlock opens the overlay once.
    isDue = false;
    Iris.celebrate();
  });
}
