/** Cierzo, pixel by pixel, and the orbs he throws. */
import type { Picture } from "../../core/painting";
import { paintPixels } from "../../fx/brush/pixels";
import { fillEllipse } from "../../fx/room/shapes";

type Ctx = CanvasRenderingContext2D;
export type TrainerPose = "idle" | "throw";

const TRAINER = { w: 20, h: 32 };

const COLOURS: Record<string, string> = {
  K: "#1a1420",
  R: "#2a8f8a",
  r: "#1a5f66",
  W: "#f4f4f8",
  H: "#1c1c2a",
  s: "#f2c49a",
  E: "#1a1420",
  B: "#26222e",
  J: "#6a4a34",
  j: "#4a3222",
  Y: "#e8e8f0",
};

/** His left half; the right one mirrors it. */
// biome-ignore format: a picture is read row under row
const HALF = [
  ".......KKK",
  "......KWWW",
  "......KWWW",
  "....KKRKWW",
  "...KRRrRRR",
  "..KRRrRRrR",
  "..Krrrrrrr",
  "..KHHHHHHH",
  "..KHHsssss",
  "..KHssEEss",
  "..KsssEEss",
  "..Ksssssss",
  "...Ksssssj",
  "....KKssss",
  "...KWWWWWW",
  "..KRRWWWWW",
  ".KRRRRRRRB",
  ".KWWrRRRRR",
  ".KssKRRRRB",
  ".KssKRRRRR",
  "..KKKWWWWW",
  "....KrrrrJ",
  "....KJJJJj",
  "....KJJJjK",
  "....KJJJjK",
  "....KJJJjK",
  "....KJJJjK",
  "....KjjjjK",
  "...KRRRRRK",
  "...KRRRRrK",
  "..KYYrrYYK",
  "..KKKKKKKK",
];

/** The raised arm, from the hand down to the shoulder: its four columns of the rows from 7 on. */
const RAISED = [".KK.", "KssK", "KssK", "KssK", "KWWK", "KRRK", "KRRK", "KRRK", "KRRr", "KRRR"];

function raiseArm(rows: string[]): string[] {
  return rows.map((row, y) => {
    const arm = RAISED[y - 7];
    if (arm) return [...arm].map((mark, x) => (x === 3 && row[x] !== "." ? row[x] : mark)).join("") + row.slice(4);
    return y >= 17 && y <= 22 ? `...${y <= 20 ? "K" : "."}${row.slice(4)}` : row;
  });
}

const drawn = new Map<TrainerPose, Picture>();

export function trainerSprite(pose: TrainerPose): Picture {
  let sprite = drawn.get(pose);
  if (!sprite) {
    const idle = HALF.map((half) => half + [...half].reverse().join(""));
    const rows = pose === "throw" ? raiseArm(idle) : idle;
    drawn.set(pose, (sprite = paintPixels(TRAINER.w, TRAINER.h, (column, row) => COLOURS[rows[row][column]])));
  }
  return sprite;
}

/** Standing on (x, y), with a shadow of that half-width. */
export function drawTrainer(
  ctx: Ctx,
  pose: TrainerPose,
  { x, y, lift, scale, shadow }: { x: number; y: number; lift: number; scale: number; shadow: number },
): void {
  fillEllipse(ctx, "rgba(10,16,30,.35)", x, y, shadow, shadow / 4);
  const sprite = trainerSprite(pose);
  const smooth = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  const [w, h] = [TRAINER.w * scale, TRAINER.h * scale];
  ctx.drawImage(sprite, Math.round(x - w / 2), Math.round(y - h - lift), w, h);
  ctx.imageSmoothingEnabled = smooth;
}

export function drawOrb(ctx: Ctx, x: number, y: number, r: number): void {
  fillEllipse(ctx, "#1a1420", x, y, r + 1, r + 1);
  fillEllipse(ctx, "#2aa8a0", x, y, r, r);
  ctx.fillStyle = "#ffd23c";
  ctx.fillRect(Math.round(x) - 1, Math.round(y) - 1, 2, 2);
}
