/** What the elements one can touch leave on the floor: flames, puddles, frost, stones. */
import { mix } from "../../core/colours";
import { tidy } from "../../core/lent-context";
import { fillDisc, fillDot, fillOval, smooth, strokeCircle, strokeLine, strokePath, tongue } from "../brush/brush";
import type { Stain, StainArt } from "./stains";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;

/** A crack's line: it starts at the middle, and its inner points stray. */
function crackLine({ rnd }: Stain, angle: number, length: number, at: number): number[] {
  const line = [0, 0];
  for (let i = 1; i <= 3; i++) {
    const reach = (length * i) / 3;
    // The last point gets no stray, so a crack ends exactly at its length and angle. The others
    // move by up to 2 on each axis; y reads its numbers 30 places further on, or both axes would
    // stray alike.
    const stray = i < 3 ? 4 : 0;
    line.push(Math.cos(angle) * reach + stray * (rnd(at + i) - 0.5));
    line.push(Math.sin(angle) * reach + stray * (rnd(at + i + 30) - 0.5));
  }
  return line;
}

/** Lines of one length, thinner from the middle outwards. Pieces of one width are stroked together. */
function strokeTapered(ctx: Ctx, lines: readonly number[][], color: string, alpha: number, width: number): void {
  // The first line speaks for all, so they must have equally many points. An empty list gives 0
  // and nothing is stroked.
  const points = lines.length ? lines[0].length / 2 : 0;
  for (let i = 1; i < points; i++) {
    // One path for the same piece of all lines: where pieces cross, a see-through colour is laid
    // once and does not darken.
    ctx.beginPath();
    for (const line of lines) {
      ctx.moveTo(line[2 * i - 2], line[2 * i - 1]);
      ctx.lineTo(line[2 * i], line[2 * i + 1]);
    }
    // With the 7 points of a quake's crack and a width of 8.5, the first piece is 8.5 * (1.15 -
    // 0.8 / 7) = 8.8 wide and the sixth 3.9. Nothing gets thinner than 1.4.
    strokePath(ctx, color, alpha, Math.max(1.4, width * (1.15 - (0.8 * i) / points)));
  }
}

/**
 * Each line is a flat list of x, y, x, y. Cracks have seven points and branches three, so they are
 * kept apart for strokeTapered, which wants lines of one length.
 */
interface QuakeLines {
  cracks: number[][];
  branches: number[][];
}

/**
 * Works out the lines anew for each painting; they stay the same lines because rnd gives the same
 * number for the same index, and only `grown` changes their length. A radius of 110 gives 7 +
 * round(2.75) = 10 cracks, each 0.62 to 1.04 radii long when grown.
 */
function quakeLines({ R, age, rnd }: Stain): QuakeLines {
  const lines: QuakeLines = { cracks: [], branches: [] };
  const count = 7 + Math.round(R / 40);
  const grown = smooth(age, 0, 9);
  for (let j = 0; j < count; j++) {
    const angle = (TURN * j) / count + 0.5 * (rnd(j) - 0.5);
    const length = R * (0.62 + 0.42 * rnd(j + 40)) * grown;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const crack = [5 * cos, 5 * sin];
    for (let i = 1; i <= 6; i++) {
      const aside = (rnd(7 * j + i) - 0.5) * 0.16 * R;
      // The point lies i sixths along the crack, then `aside` at right angles to it, at most 0.08
      // R to either side.
      crack.push((cos * length * i) / 6 - sin * aside, (sin * length * i) / 6 + cos * aside);
    }
    lines.cracks.push(crack);
    // About a third of the cracks never fork. The others wait until they are longer than 0.4 R,
    // which even the shortest, at 0.62 R, gets to before it is fully grown.
    if (rnd(j + 80) <= 0.35 || length <= 0.4 * R) continue;
    // Point 2, 3 or 4 of the crack, so that the branch starts on the line itself and not beside
    // it.
    const from = 2 + Math.floor(3 * rnd(j + 90));
    const turned = angle + (rnd(j + 100) > 0.5 ? 0.8 : -0.8);
    const [x, y] = [crack[2 * from], crack[2 * from + 1]];
    const [dx, dy] = [Math.cos(turned) * 0.34 * length, Math.sin(turned) * 0.34 * length];
    const middle = [x + dx / 2 + 8 * (rnd(j + 110) - 0.5), y + dy / 2 + 8 * (rnd(j + 120) - 0.5)];
    lines.branches.push([x, y, ...middle, x + dx, y + dy]);
  }
  return lines;
}

/**
 * Each painter draws around 0, 0 from the stain it is given and keeps nothing between calls.
 * Growth and flicker mostly follow `age`, in frames, and so take equally long for every kind;
 * decay mostly follows `p`, the share of the life that is over. Places come from rnd by fixed
 * indices: a mark is painted many times, and numbers that changed between paintings would make it
 * jump about.
 */
export const STAINS_OF_MATTER = {
  fire: {
    flat(ctx, { scale, p }) {
      fillDisc(ctx, 0, 0, 15 * scale, "#160a08", 0.4 * (1 - 0.5 * p));
      fillDisc(ctx, 0, 0, 8 * scale, "#0a0404", 0.35 * (1 - 0.5 * p));
    },
    upright(ctx, { scale, p, age, rnd }) {
      // Flames are whole until 0.3 of the life and gone at 0.62, frames 45 and 93 of fire's 150.
      // The embers below glow on to the end.
      const burning = 1 - smooth(p, 0.3, 0.62);
      for (let j = 0; burning > 0.02 && j < 3; j++) {
        const height = (9 + 6 * Math.sin(age / 3 + 2.1 * j)) * scale * burning;
        const half = 3.2 * scale * (0.6 + 0.4 * burning);
        const [x, y] = [18 * (rnd(j) - 0.5) * scale, 6 * (rnd(j + 5) - 0.5) * scale];
        tongue(ctx, x, y, height, half, 1.6 * Math.sin(age / 5 + j), "#ff6a1c", "#ffd060");
      }
      for (let j = 0; j < 5; j++) {
        const glow = 0.5 + 0.5 * Math.sin(age / 6 + 1.9 * j);
        const [x, y] = [24 * (rnd(j + 11) - 0.5) * scale, 9 * (rnd(j + 17) - 0.5) * scale];
        fillDot(ctx, x, y, 2, mix("#ff5a28", "#ffaa28", glow), 0.9 * glow * (1 - p));
      }
    },
  },

  water: {
    flat(ctx, { scale, p, age }) {
      const r = 16 * scale * (1 - 0.45 * smooth(p, 0.4, 1));
      fillDisc(ctx, 0, 0, r, "#3c8ce1", 0.42);
      fillOval(ctx, -0.25 * r, -0.2 * r, 0.45 * r, 0.35 * r, "#bee6ff", 0.28);
      for (let j = 0; p < 0.85 && j < 2; j++) {
        // A ring widens by 18 in about 56 frames and then starts again. The second is 9, half a
        // round, ahead. Each has faded to nothing when it starts again, so the leap back is not
        // seen.
        const q = (0.32 * age + 9 * j) % 18;
        strokeCircle(ctx, 0, 0, (4 + q) * scale, "#d7f0ff", 0.7 * (1 - q / 18), 1.2);
      }
    },
  },

  ice: {
    flat(ctx, { scale, p, age, rnd }) {
      const r = 17 * scale * smooth(age, 0, 10) * (1 - 0.35 * smooth(p, 0.5, 1));
      fillDisc(ctx, 0, 0, r, "#beebff", 0.3);
      ctx.beginPath();
      for (let j = 0; j < 6; j++) {
        // All six arms share rnd(0): the star as a whole is turned, and its arms stay a sixth of a
        // turn apart.
        const angle = (TURN * j) / 6 + 0.3 * rnd(0);
        const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
        ctx.moveTo(0, 0);
        ctx.lineTo(r * cos, r * sin);
        for (const [at, length] of [
          [0.5, 0.28],
          [0.78, 0.2],
        ]) {
          for (const side of [-0.9, 0.9]) {
            ctx.moveTo(at * r * cos, at * r * sin);
            ctx.lineTo(
              r * (at * cos + length * Math.cos(angle + side)),
              r * (at * sin + length * Math.sin(angle + side)),
            );
          }
        }
      }
      strokePath(ctx, "#f0fdff", 0.9, 1.1);
    },
    upright(ctx, { scale, age, rnd }) {
      const glint = Math.sin(age / 4 + 6 * rnd(1));
      // The sine serves as the alpha too, so the spark is left out while it is faint or below
      // zero.
      if (glint <= 0.4) return;
      const [x, y] = [22 * (rnd(2) - 0.5) * scale, 8 * (rnd(3) - 0.5) * scale];
      ctx.beginPath();
      ctx.moveTo(x - 3, y);
      ctx.lineTo(x + 3, y);
      ctx.moveTo(x, y - 3);
      ctx.lineTo(x, y + 3);
      strokePath(ctx, "#ffffff", glint);
    },
  },

  grass: {
    flat: (ctx, { scale, p }) => fillDisc(ctx, 0, 0, 13 * scale, "#1e3c14", 0.22 * (1 - p)),
    upright(ctx, { scale, p, age, rnd }) {
      // Blades rise within 14 frames and sink to half their height over the last 0.3 of the life,
      // while their colour turns from 0.5 on.
      const grown = smooth(age, 0, 14) * (1 - 0.5 * smooth(p, 0.7, 1));
      ctx.fillStyle = mix("#78f55f", "#c89b41", smooth(p, 0.5, 0.95));
      for (let j = 0; j < 7; j++) {
        const [x, y] = [20 * (rnd(j) - 0.5) * scale, 7 * (rnd(j + 7) - 0.5) * scale];
        const height = (6 + 8 * rnd(j + 14)) * scale * grown;
        const lean = 2 * Math.sin(age / 22 + j) + 4 * (rnd(j + 20) - 0.5);
        ctx.beginPath();
        ctx.moveTo(x - 1.6, y);
        ctx.quadraticCurveTo(x - 1 + 0.4 * lean, y - 0.6 * height, x + lean, y - height);
        ctx.quadraticCurveTo(x + 1 + 0.4 * lean, y - 0.6 * height, x + 1.6, y);
        ctx.fill();
      }
    },
  },

  bug: {
    flat(ctx, stain) {
      paintWeb(ctx, stain);
      paintCrawlers(ctx, stain);
    },
    upright(ctx, { scale, p, age, rnd }) {
      for (let j = 0; p < 0.7 && j < 3; j++) {
        // Three motes, a third of a round apart, climb 16 in 120 frames and fade on the way, so
        // none is seen to drop back.
        const q = ((0.5 * age + 20 * j) % 60) / 60;
        const x = 20 * (rnd(j + 40) - 0.5) * scale + 3 * Math.sin(age / 12 + j);
        fillDot(ctx, x, -16 * q * scale, 1.5, "#eeffb0", 0.6 * (1 - q));
      }
    },
  },

  poison: {
    flat(ctx, { scale, p }) {
      const r = 15 * scale * (1 - 0.3 * smooth(p, 0.6, 1));
      fillDisc(ctx, 0, 0, r, "#6e1eaa", 0.5);
      // There is no beginPath here: this strokes the outline that the disc above has left as the
      // current path, so the two must stay together, in this order.
      strokePath(ctx, "#d282ff", 0.6, 1.5);
      fillDisc(ctx, 0, 0, 0.55 * r, "#a046e6", 0.35);
    },
    upright(ctx, { scale, age, rnd }) {
      for (let j = 0; j < 4; j++) {
        const q = ((age + 40 * rnd(j)) % 40) / 40;
        const [x, y] = [18 * (rnd(j + 4) - 0.5) * scale, -11 * q * scale];
        const r = 0.9 * scale * (1 + 2.6 * q) + 0.5;
        // The last 0.14 of a bubble's 40 frames is its burst. The ring widens by up to 30 * 0.14 =
        // 4.2 more, and its alpha starts at 6 * 0.14 = 0.84, close to the 0.85 before it, and ends
        // at 0.
        if (q > 0.86) {
          strokeCircle(ctx, x, y, r + 30 * (q - 0.86), "#e6aaff", 6 * (1 - q));
          continue;
        }
        strokeCircle(ctx, x, y, r, "#ebb9ff", 0.85);
        fillDot(ctx, x - r / 2, y - r / 2, 1, "#ffffff", 0.7);
      }
    },
  },

  rock: {
    flat(ctx, stain) {
      const grown = smooth(stain.age, 0, 5);
      for (let j = 0; j < 6; j++) {
        const angle = (TURN * j) / 6 + 0.6 * (stain.rnd(j) - 0.5);
        const line = crackLine(stain, angle, (11 + 9 * stain.rnd(j + 6)) * stain.scale * grown, 3 * j);
        strokeLine(ctx, line, "#221a10", 0.8, 1.7);
        // Adds 1 to x and y alike, which puts a faint light edge to the lower right of the crack.
        const lit = line.map((at) => at + 1);
        strokeLine(ctx, lit, "#fff0d2", 0.14);
      }
    },
    upright(ctx, { scale, rnd }) {
      for (let j = 0; j < 4; j++) {
        const r = (1.4 + 1.6 * rnd(j + 20)) * scale;
        const [x, y] = [24 * (rnd(j + 12) - 0.5) * scale, 8 * (rnd(j + 16) - 0.5) * scale];
        fillOval(ctx, x, y, r, 0.8 * r, j % 2 ? "#8a7048" : "#b89a6a");
        strokeLine(ctx, [x - 0.6 * r, y + 0.8 * r, x + 0.6 * r, y + 0.8 * r], "#000000", 0.25);
      }
    },
  },

  quake: {
    flat(ctx, stain) {
      const { R, age } = stain;
      const settled = smooth(age, 0, 70);
      const strength = 1 - 0.25 * settled;
      fillDisc(ctx, 0, 0, 0.98 * R * smooth(age, 0, 9), "#462e14", 0.34 * (1 - settled));
      const { cracks, branches } = quakeLines(stain);
      ctx.lineCap = ctx.lineJoin = "round";
      // Both light layers come before both dark ones. The dark lines are narrower and leave a
      // light rim; drawn crack by branch instead, the rim of a branch would cut across the dark of
      // its crack.
      strokeTapered(ctx, cracks, "#d8b27a", 0.5 * strength, 8.5);
      strokeTapered(ctx, branches, "#d8b27a", 0.5 * strength, 0.7 * 8.5);
      strokeTapered(ctx, cracks, "#100903", 0.95 * strength, 5.5);
      strokeTapered(ctx, branches, "#100903", 0.95 * strength, 0.7 * 5.5);
      tidy(ctx);
    },
  },

  ground: {
    flat(ctx, { scale, age, rnd }) {
      fillDisc(ctx, 0, 0, 8 * scale, "#503614", 0.62);
      for (const size of [1, 1.7]) {
        ctx.beginPath();
        for (let i = 0; i <= 8; i++) {
          const angle = (TURN * i) / 8 + rnd(0);
          const r = (9 * size + 4 * (rnd(i + 1) - 0.5)) * scale;
          // In the outer ring the pieces that end at points 2, 5 and 8 are skipped, which breaks
          // it in three places. The inner ring is drawn through; its first lineTo only sets the
          // start, as the path is still empty.
          const broken = size > 1 && i % 3 === 2;
          if (broken) ctx.moveTo(r * Math.cos(angle), r * Math.sin(angle));
          else ctx.lineTo(r * Math.cos(angle), r * Math.sin(angle));
        }
        strokePath(ctx, "#38260e", 0.9, 1.9);
      }
      if (age < 24) strokeCircle(ctx, 0, 0, (6 + (16 * age) / 24) * scale, "#e6c88c", 0.5 * (1 - age / 24), 2);
    },
    upright(ctx, { scale, rnd }) {
      for (let j = 0; j < 6; j++) {
        fillDot(ctx, 26 * (rnd(j + 8) - 0.5) * scale, 9 * (rnd(j + 14) - 0.5) * scale, 1.6, "#d9b06a");
      }
    },
  },

  steel: {
    flat(ctx, { scale, p, rnd }) {
      ctx.lineCap = "round";
      for (let j = 0; j < 3; j++) {
        const angle = 0.35 * j - 0.5 + 0.4 * (rnd(j) - 0.5);
        const half = (9 + 3 * j) * scale;
        const [dx, dy] = [half * Math.cos(angle), 0.5 * half * Math.sin(angle)];
        const x = 4 * (j - 1) * scale;
        strokeLine(ctx, [x - dx, -dy, x + dx, dy], "#3c4252", 0.55 * (1 - p), 2.2);
        strokeLine(ctx, [x - dx, -dy - 0.6, x + dx, dy - 0.6], "#e6eefa", 0.7 * (1 - p), 0.8);
      }
      tidy(ctx);
    },
    upright(ctx, { scale, age }) {
      for (let j = 0; age < 16 && j < 4; j++) {
        const angle = 1.7 * j + 0.3;
        const away = age * (0.8 + 0.2 * j) * scale;
        // The minus before the absolute sine sends every spark upwards, whatever its angle. They
        // are gone after 16 frames, however long the mark lasts.
        fillDot(ctx, away * Math.cos(angle), -away * Math.abs(Math.sin(angle)), 2, "#fff6c0");
      }
    },
  },
} satisfies Record<string, StainArt>;

function paintWeb(ctx: Ctx, { scale, p, age, rnd }: Stain): void {
  const length = 18 * scale * smooth(age, 0, 12);
  const strength = 1 - smooth(p, 0.65, 1);
  // Also takes halves, for the middle between two threads. Thread 7 is thread 0 after a full turn,
  // which closes the rings.
  const angleOf = (thread: number): number => (TURN * thread) / 7 + rnd(0);
  ctx.beginPath();
  for (let j = 0; j < 7; j++) {
    ctx.moveTo(0, 0);
    ctx.lineTo(length * Math.cos(angleOf(j)), length * Math.sin(angleOf(j)));
  }
  for (const ring of [0.34, 0.66, 1]) {
    const r = ring * length;
    ctx.moveTo(r * Math.cos(angleOf(0)), r * Math.sin(angleOf(0)));
    for (let j = 1; j <= 7; j++) {
      const between = angleOf(j - 0.5);
      // The middle of a straight piece between threads would lie at cos(π / 7) = 0.9 r. Pulling
      // the curve towards 0.82 r makes it hang inwards, to about 0.86 r.
      const sag = 0.82 * r;
      const to = angleOf(j);
      ctx.quadraticCurveTo(sag * Math.cos(between), sag * Math.sin(between), r * Math.cos(to), r * Math.sin(to));
    }
  }
  strokePath(ctx, "#f4fce2", 0.92 * strength, 1.2);
  for (let j = 0; j < 3; j++) {
    const angle = TURN * rnd(j + 3);
    const away = (0.4 + 0.5 * rnd(j + 6)) * length;
    fillDot(ctx, away * Math.cos(angle), away * Math.sin(angle), 1.6, "#ffffff", 0.8 * strength);
  }
}

/** Tiny bugs that leave the web, facing outwards. */
function paintCrawlers(ctx: Ctx, { scale, age, rnd }: Stain): void {
  const alpha = 1 - smooth(age, 90, 130);
  for (let j = 0; age < 130 && j < 3; j++) {
    // At 0.16 to 0.3 a frame, a bug is 19 to 33 from the middle at age 100, past the web's reach
    // of 18, all times the scale.
    const away = (3 + age * (0.16 + 0.14 * rnd(j + 30))) * scale;
    ctx.save();
    // Turned first, then moved: the way out runs along the turned x axis, which is also where the
    // head points. The restore at the end keeps the turns from adding up.
    ctx.rotate(TURN * rnd(j + 20));
    ctx.translate(away, 0);
    // Swaps about every 3.5 frames. Multiplied by `side` below, it swings the legs of one side
    // forwards while those of the other go back.
    const flick = Math.sin(0.9 * age + j) > 0 ? 1 : -1;
    ctx.beginPath();
    for (const x of [-0.9, 0.9]) {
      for (const side of [-1, 1]) {
        ctx.moveTo(x, 0);
        ctx.lineTo(x + 0.8 * flick * side, 2.6 * side);
      }
    }
    strokePath(ctx, "#1e2e10", alpha, 0.8);
    fillOval(ctx, 0, 0, 2.2, 1.2, "#1e2e10", alpha);
    fillDot(ctx, 2.2, 0, 1.2, "#c8e650", alpha);
    ctx.restore();
  }
}
