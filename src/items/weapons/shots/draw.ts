/** Shots of weapons, each with its own picture. Whatever has none looks like any shot. */
import type { Shot } from "../../../combat/shot/shot";
import type { ItemIcon } from "../../../data/item-def";
import { fillDisc, fillOval } from "../../../fx/brush/brush";
import { faded } from "../../../fx/brush/faded";
import { G } from "../../../namespace";
import { headingOf } from "../aim";
import { drawPicture } from "../effects/pixel-pictures";

/**
 * Paints shots by their wk name. drawShot handles the shrinking and fading of a crowded screen and
 * calls paint, which looks the name up in LOOKS. The answer travels back as a boolean: false means
 * that the caller still has to draw the ordinary shot. Painters borrow the live shot, so any field
 * changed for a picture is put back before returning.
 */
type Ctx = CanvasRenderingContext2D;

const BOOMERANG: ItemIcon = { shape: "charm", color: "#b07a44", sprite: "key-item/river-boomerang" };

function shadow(ctx: Ctx, x: number, y: number, size: number): void {
  fillOval(ctx, x, y + 4, size, 0.4 * size, "#000000", 0.3);
}

/** Turned around the shot, which lies at the origin then. */
function turned(ctx: Ctx, { x, y }: Shot, angle: number, paint: () => void): void {
  ctx.save();
  ctx.translate(Math.round(x), Math.round(y));
  ctx.rotate(angle);
  paint();
  ctx.restore();
}

function drawLob(ctx: Ctx, shot: Shot, picture: "vomit" | "clay"): void {
  const { x, y, z = 0, r } = shot;
  // The shadow stays on the ground and shrinks as the shot rises: at a height of 60 it has half
  // its size, at 120 none.
  shadow(ctx, x, y, 0.9 * r * (1 - z / 120));
  // Only the picture is lifted by z. Its scale never falls below 1, and a radius of 9 gives 2.
  drawPicture(ctx, picture, x, y - z, Math.max(1, r / 4.5));
}

/**
 * Draws around the origin, so it has to be called inside turned, which moves the origin to the
 * shot.
 */
function strokeArc(ctx: Ctx, r: number, from: number, to: number): void {
  ctx.beginPath();
  ctx.arc(0, 0, r, from, to);
  ctx.stroke();
}

type Painter = (ctx: Ctx, shot: Shot) => void;

const LOOKS: Record<string, Painter> = {
  tooth(ctx, shot) {
    shadow(ctx, shot.x, shot.y, 6);
    // The added quarter turn makes the top of the picture lead: a shot heading right has it turned
    // from up to right.
    turned(ctx, shot, headingOf(shot) + Math.PI / 2, () => drawPicture(ctx, "tooth", 0, 0, 2));
  },

  bomb(ctx, { x, y, r, life }) {
    shadow(ctx, x, y, 0.8 * r);
    G.HUD.sparkorbIcon(ctx, x, y - 2, r);
    // Blinks as life changes, five counts with the glow and five without.
    if (life % 10 < 5) G.FX.glow(ctx, x, y, r + 6, "#ff4040", 0.35);
  },

  ipec: (ctx, shot) => drawLob(ctx, shot, "vomit"),
  clay: (ctx, shot) => drawLob(ctx, shot, "clay"),

  /** Any shot, only higher up. */
  stone(ctx, shot) {
    const { wk, y, z = 0 } = shot;
    shadow(ctx, shot.x, y, 0.8 * shot.r);
    // With no name and a raised y, the shot is drawn like one that has no look of its own.
    shot.wk = undefined;
    shot.y = y - z;
    try {
      G.FX.drawShot(ctx, shot);
    } finally {
      // Put back even when drawing throws. Otherwise the shot would lose its kind and stay shifted
      // in play.
      shot.wk = wk;
      shot.y = y;
    }
  },

  shadow(ctx, { x, y, r }) {
    shadow(ctx, x, y + 0.4 * r, 0.9 * r);
    G.FX.glow(ctx, x, y, r + 10, "#7a40c0", 0.5);
    fillDisc(ctx, x, y, r, "#2a1050");
    fillDisc(ctx, x, y, 0.72 * r, "#7a40c0");
    ctx.fillStyle = "#d0b0ff";
    const width = Math.max(2, Math.round(0.35 * r));
    ctx.fillRect(Math.round(x - 0.45 * r), Math.round(y - 0.5 * r), width, Math.max(2, Math.round(0.25 * r)));
  },

  ludo(ctx, { x, y, r, color }) {
    shadow(ctx, x, y + 0.4 * r, 0.9 * r);
    G.FX.glow(ctx, x, y, r + 12, color, 0.3);
    drawPicture(ctx, "snowball", x, y, Math.max(1, (2 * r) / 16));
  },

  needle(ctx, shot) {
    turned(ctx, shot, headingOf(shot), () => {
      ctx.fillStyle = "#3a4a5a";
      // The needle is laid out pointing right, with the bright tip from 8 to 12. turned swings it
      // to the heading.
      ctx.fillRect(-10, -2, 20, 4);
      ctx.fillStyle = "#e8f4ff";
      ctx.fillRect(-9, -1, 17, 2);
      ctx.fillStyle = "#9ad8ff";
      ctx.fillRect(8, -1, 4, 2);
    });
  },

  boom(ctx, shot) {
    shadow(ctx, shot.x, shot.y + 6, 8);
    // Spins by life and not by heading, one full turn in about 14 counts.
    turned(ctx, shot, 0.45 * shot.life, () => G.HUD.itemIcon(ctx, BOOMERANG, 0, 0, 1.3));
  },

  hole(ctx, shot) {
    const { x, y, r, life } = shot;
    G.FX.glow(ctx, x, y, 2.4 * r, "#5a7aff", 0.35);
    fillDisc(ctx, x, y, r, "#05030c");
    turned(ctx, shot, 0, () => {
      ctx.strokeStyle = "#8a5aff";
      ctx.lineWidth = 3;
      for (let k = 0; k < 3; k++) {
        // Three arcs at 0.5, 0.75 and 1 times the radius start 2 radians apart, and life turns
        // them together.
        const from = 0.12 * life + 2 * k;
        strokeArc(ctx, r * (0.5 + 0.25 * k), from, from + 2.2);
      }
    });
  },

  wave(ctx, shot) {
    const { r } = shot;
    turned(ctx, shot, headingOf(shot), () => {
      ctx.translate(-6, 0);
      ctx.lineCap = "round";
      // Both strokes are based on the opacity found here, so fading set from outside still works.
      // Writing plain 0.5 and 1 would undo it.
      const alpha = ctx.globalAlpha;
      ctx.globalAlpha = 0.5 * alpha;
      ctx.strokeStyle = "#7ad25a";
      ctx.lineWidth = 10;
      strokeArc(ctx, r, -1, 1);
      ctx.globalAlpha = alpha;
      ctx.strokeStyle = "#e8ffd8";
      ctx.lineWidth = 3;
      strokeArc(ctx, r, -1, 1);
    });
  },
};

/** Answers false when any shot's picture belongs there, also over a light that was drawn here. */
function paint(ctx: Ctx, shot: Shot): boolean {
  const { wk = "", x, y, r, life } = shot;
  if (wk === "god") {
    // The light pulses between 0.16 and 0.28. Answering false afterwards lets the ordinary shot be
    // drawn over it.
    G.FX.glow(ctx, x, y, 40 + r, "#fff0a0", 0.22 + 0.06 * Math.sin(life / 3));
    return false;
  }
  // hasOwn keeps out names that every object inherits, such as "toString". A shot without wk looks
  // up the empty name and finds nothing.
  const look = Object.hasOwn(LOOKS, wk) ? LOOKS[wk] : null;
  look?.(ctx, shot);
  return look !== null;
}

/** In a crowd, smaller and fainter. */
export function drawShot(ctx: Ctx, shot: Shot): boolean {
  const { vis, lite, shotR } = G.FX;
  if (vis >= 0.999) return paint(ctx, shot);
  const { r } = shot;
  // min means that a crowd can shrink a shot but never enlarge it.
  shot.r = Math.min(r, Math.round(shotR * (lite ? 1.1 : 1.4)));
  let drawn = false;
  try {
    faded(ctx, 0.55 + 0.45 * vis, () => {
      drawn = paint(ctx, shot);
    });
  } finally {
    // The radius also counts in play, for instance for the size of splinters, so the smaller one
    // must not outlast the drawing.
    shot.r = r;
  }
  return drawn;
}
