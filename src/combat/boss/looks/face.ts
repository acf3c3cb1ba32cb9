/** What is drawn on a boss's own body: armour with its cracks and visor, and the eyes of rage. */
import { G } from "../../../namespace";
import type { StagePoints } from "../../../sprites/measures";
import type { DrawnPose } from "../../entity-draw";
import type { Boss } from "../boss";

/**
 * Adds armour, cracks, a lit visor and glowing eyes to a boss whose sprite has just been drawn.
 * `drawOnBody` decides from the armour mask and the phase what is due, then asks `findFace` once
 * for a pose with known face points. Armour follows that pose, visor and eyes follow its points,
 * and cracks go by the boss's place and radius.
 */
type Ctx = CanvasRenderingContext2D;

const VISOR_LIT = 14;
/** Half the distance of the eyes where no sheet tells it. */
const USUAL_SEP = 4;
/** Two strokes that meet in the piece's middle. */
const CRACK = [
  [-6, -5, -1, 0, -4, 4],
  [-1, 0, 5, -2, 7, 5],
];

interface Face {
  pose: DrawnPose;
  points: StagePoints;
}

function pointsOf(boss: Boss, { anim, dir, frame, x, y, scale, o }: DrawnPose): StagePoints | null {
  return boss.dex ? G.Sprites.points(boss.dex, anim, dir, frame, x, y, scale, o) : null;
}

/** Where a frame hides the face, that of a resting body serves. */
function findFace(boss: Boss, drawn: DrawnPose): Face | null {
  // Both keep the drawn pose's place, direction and scale; frame 0 of Idle is tried before that of
  // Walk.
  const rests = ["Idle", "Walk"].map((anim): DrawnPose => ({ ...drawn, anim, frame: 0 }));
  for (const pose of [drawn, ...rests]) {
    const points = pointsOf(boss, pose);
    if (points) return { pose, points };
  }
  return null;
}

export const isArmorPainted = ({ dex }: Boss): boolean => Boolean(dex && G.Sprites.manifest[dex]?.armorIn);

function drawCracks(ctx: Ctx, { x, y, r, vis }: Boss): void {
  if (!vis.ac) return;
  ctx.strokeStyle = "#1a1820";
  ctx.lineWidth = 1.5;
  ctx.beginPath();
  for (const [bit, piece] of Object.entries(G.BossKit.PIECE)) {
    // The keys of `PIECE` are bits, turned into strings by `Object.entries`: a mask of 5 marks the
    // pieces keyed 1 and 4.
    if (!(vis.ac & Number(bit))) continue;
    const [px, py] = [x + piece.x * r, y + piece.y * r - 0.25 * r];
    for (const [x0, y0, x1, y1, x2, y2] of CRACK) {
      ctx.moveTo(px + x0, py + y0);
      ctx.lineTo(px + x1, py + y1);
      ctx.lineTo(px + x2, py + y2);
    }
  }
  ctx.stroke();
}

function drawVisor(ctx: Ctx, { animT }: Boss, { eyeX, eyeY, chinX }: StagePoints): void {
  const x = eyeX ?? chinX;
  if (x === null || eyeY === null) return;
  G.FX.glow(ctx, x, eyeY, 22, "#ff3040", 0.55 + 0.3 * Math.sin(animT / 2));
  ctx.fillStyle = "#ff8080";
  ctx.fillRect(x - 9, eyeY - 1, 18, 2);
}

function drawEyes(ctx: Ctx, { animT, dir }: Boss, { eyeX, eyeY, eyeSep }: StagePoints): void {
  const facing = G.M.dirVec(dir);
  // Turned up the screen, the boss shows the back of its head, where no eyes may glow.
  if (eyeX === null || eyeY === null || facing.y <= -0.3) return;
  const sep = eyeSep ?? USUAL_SEP;
  // Seen from the side, one glow in the middle stands for both eyes.
  for (const off of Math.abs(facing.x) > 0.6 ? [0] : [-sep, sep]) {
    G.FX.glow(ctx, eyeX + off, eyeY, 9, "#ff2020", 0.55 + 0.25 * Math.sin(animT / 4));
  }
}

/** `drawn`: how its sprite was drawn just now. */
export function drawOnBody(ctx: Ctx, boss: Boss, drawn: DrawnPose): void {
  const { vis, dex, anim, animT, phase, def } = boss;
  const mask = def.armored ? (vis.arm ?? 0) : 0;
  const helmet = Boolean(mask & G.BossKit.ARM.helm);
  // A helmet covers the eyes. The tint test also keeps them dark while the boss flashes white, is
  // dying or is in a form without a rage tint.
  const raging = phase >= 2 && !helmet && G.BossKit.tintOf(boss) !== null;
  if (!mask && !raging) return;
  const face = findFace(boss, drawn);
  if (mask) {
    // Without a face the armour still goes on, in the pose as drawn.
    const { pose } = face ?? { pose: drawn };
    if (dex && !isArmorPainted(boss)) {
      G.Cosmetics.drawArmor(ctx, dex, pose.anim, pose.dir, pose.frame, pose.x, pose.y, pose.scale, {
        ...pose.o,
        mask,
      });
    }
    // Comes after the armour, or the plates would cover the cracks; armour painted into the sheet
    // gets them too.
    drawCracks(ctx, boss);
    const strikes = anim === "Charge" || (anim === "Attack" && animT < VISOR_LIT);
    if (helmet && strikes && face) drawVisor(ctx, boss, face.points);
  }
  if (raging && face) drawEyes(ctx, boss, face.points);
}
