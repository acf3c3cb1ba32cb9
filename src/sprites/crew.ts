/**
 * The Banda Brigand's own art and hours: pictures of its creatures with its badge, its emblem, the medal that its night
 * market takes, and when that market opens.
 */
import { versioned } from "../core/packs/asset-hosts";
import { page } from "../core/page";
import { type Picture, painted } from "../core/painting";
import type { FormKey } from "../data/creature";
import { paintPixels } from "../fx/brush/pixels";
import { CREW_CREATURES, crewName } from "../hud/cosmetics/crew";
import { roundRect } from "../hud/kit/paths";
import { G, set } from "../namespace";
import { nightHours } from "./night-hours";

type Ctx = CanvasRenderingContext2D;

export interface CrewModule {
  /** Catalogue number → whose creature it is. */
  readonly AV: Record<string, string>;
  /** The emblem while its picture is on the way. */
  B_ROWS: readonly string[];
  /** The crew's emblem in a square with its upper left corner at (x, y). */
  rLogo(ctx: Ctx, x: number, y: number, size: number, colour?: string, background?: string): void;
  /** Marks the square as a crew picture. */
  badge(ctx: Ctx, x: number, y: number, size: number): void;
  /** Centred on the point. */
  medal(ctx: Ctx, x: number, y: number, size: number): void;
  /** Whether the night market is open, and for how long it stays so or not. */
  clock(date?: Date): { open: boolean; msLeft: number };
  logoReady(): boolean;
  isAvatar(form: FormKey | null | undefined): boolean;
  baseOf(form: FormKey): FormKey;
  nameOf(form: FormKey): string | null;
}

declare module "../namespace" {
  interface Namespace {
    Brigand: CrewModule;
  }
}

const AVATAR = /^\d{4}bd$/;
const RED = "#e8323e";
const LOGO_WIDTH = 256;

const B_ROWS = ["xxxx.", "x...x", "x...x", "xxxx.", "x...x", "x...x", "xxxx."] as const;

const MEDAL_TONES: Record<string, string> = { D: "#1a1424", S: "#b8b8c8", L: "#f4f4fa", M: "#7a7a8a" };
// biome-ignore format: a picture is read row under row
const MEDAL = [
  "....DDDD....",
  "...DSSSSD...",
  "..DSLLSSSD..",
  ".DSLSSSSSSD.",
  "DSSSSMMSSSSD",
  "DSSSMMMMSSSD",
  "DSSSMMMMSSSD",
  "DSSSSMMSSSSD",
  ".DSSSSSSSSD.",
  "..DSSSSSSD..",
  "...DSSSSD...",
  "....DDDD....",
];

/** Each is its creature's entry in all but the marks of the crew, also where that one learns more later. */
function addAvatars(): void {
  const { manifest } = G.Sprites;
  for (const [number] of CREW_CREATURES) {
    const form = `${number}bd`;
    if (!manifest[number] || manifest[form]) continue;
    manifest[form] = set(Object.create(manifest[number]), { base: number, brigand: true });
  }
}

export function setupCrew(): void {
  addAvatars();
  let logo: Picture | null = null;
  let medal: Picture | undefined;

  const picture = page.image();
  picture.onload = () => {
    const height = Math.round((LOGO_WIDTH * picture.height) / picture.width);
    logo = painted(LOGO_WIDTH, height, (ctx) => {
      ctx.imageSmoothingQuality = "high";
      ctx.drawImage(picture, 0, 0, LOGO_WIDTH, height);
    });
  };
  picture.src = versioned("assets/brigand/logo.png", page.globals.GLW_BUILD);

  const Brigand: CrewModule = {
    get AV() {
      return Object.fromEntries(CREW_CREATURES.map(([number]) => [number, crewName(number) ?? number]));
    },
    B_ROWS,

    rLogo(ctx, x, y, size, colour = RED, background = "#ffffff") {
      ctx.save();
      roundRect(ctx, x, y, size, size, 0.2 * size);
      ctx.fillStyle = background;
      ctx.fill();
      if (logo) {
        const scale = (0.68 * size) / Math.max(logo.width, logo.height);
        const [w, h] = [logo.width * scale, logo.height * scale];
        ctx.imageSmoothingEnabled = true;
        ctx.drawImage(logo, x + (size - w) / 2, y + (size - h) / 2, w, h);
      } else drawLetter(ctx, x, y, size / 9, colour);
      ctx.restore();
    },

    badge(ctx, x, y, size) {
      const tile = Math.max(9, Math.round(0.34 * size));
      const line = Math.max(1, 0.03 * size);
      ctx.save();
      ctx.lineWidth = line;
      ctx.strokeStyle = "rgba(232,50,62,.85)";
      ctx.strokeRect(x + line / 2, y + line / 2, size - line, size - line);
      ctx.fillStyle = "rgba(0,0,0,.45)";
      ctx.fillRect(x + size - tile - 1, y + size - tile + 1, tile, tile);
      ctx.restore();
      Brigand.rLogo(ctx, x + size - tile - 2, y + size - tile - 2, tile);
    },

    medal(ctx, x, y, size) {
      medal ??= paintPixels(12, 12, (column, row) => MEDAL_TONES[MEDAL[row][column]]);
      const smooth = ctx.imageSmoothingEnabled;
      ctx.imageSmoothingEnabled = false;
      ctx.drawImage(medal, Math.round(x - size / 2), Math.round(y - size / 2), size, size);
      ctx.imageSmoothingEnabled = smooth;
    },

    clock: nightHours,
    logoReady: () => logo !== null,
    isAvatar: (form) => AVATAR.test(form ?? ""),
    baseOf: (form) => (Brigand.isAvatar(form) ? form.slice(0, 4) : form),
    nameOf: (form) => (Brigand.isAvatar(form) ? crewName(form.slice(0, 4)) : null),
  };
  G.Brigand = Brigand;
}

function drawLetter(ctx: Ctx, x: number, y: number, cell: number, colour: string): void {
  ctx.fillStyle = colour;
  const side = Math.ceil(cell);
  for (const [row, line] of B_ROWS.entries()) {
    for (const [column, mark] of [...line].entries()) {
      if (mark === "x") ctx.fillRect(Math.round(x + (column + 2) * cell), Math.round(y + (row + 1) * cell), side, side);
    }
  }
}
