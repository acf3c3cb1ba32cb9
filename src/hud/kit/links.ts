/** The ways out of the game, to the community's page and to the page for donations, with their signs in pixels. */
import { openAddress } from "../../core/browser/address";
import type { Picture } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { Ctx } from "../hud";
import { paintGrid } from "../icons/pixel-grid";
import type { Widgets } from "./ui";

export interface LinkWidgets {
  /** Empty where the community has no page: then offer no button that leads there. */
  readonly DISCORD_URL: string;
  readonly DISCORD_COL: string;
  readonly DISCORD_HI: string;
  readonly KOFI_URL: string;
  readonly KOFI_COL: string;
  discordIcon(ctx: Ctx, x: number, y: number, colour?: string, scale?: number): void;
  discordLogo(ctx: Ctx, x: number, y: number, colour?: string, scale?: number): void;
  kofiLogo(ctx: Ctx, x: number, y: number, scale?: number): void;
  openDiscord(): void;
  openKofi(): void;
}

declare module "./ui" {
  interface Widgets extends LinkWidgets {}
}

// biome-ignore format: a picture is read row under row
const FACE_SMALL = [
  "...#....#...",
  "..########..",
  ".##########.",
  ".##..##..##.",
  "###..##..###",
  "############",
  "############",
  ".###....###.",
  "..#......#..",
];

// biome-ignore format: a picture is read row under row
const FACE = [
  "...###....###...",
  "..############..",
  ".##############.",
  ".##############.",
  ".###..####..###.",
  "###....##....###",
  "###....##....###",
  "####..####..####",
  "################",
  "#####......#####",
  ".####......####.",
  "..##........##..",
];

// biome-ignore format: a picture is read row under row
const CUP = [
  ".....S...S......",
  "....S...S.......",
  ".....S...S......",
  "................",
  "OOOOOOOOOOOOO...",
  "OCCCCCCCCCCCOOO.",
  "OCCHHCHHCCCCO.OO",
  "OCCHHHHHCCCCO..O",
  "OCCHHHHHCCCCO.OO",
  "OCCCHHHCCCCCOOO.",
  "OCCCCHCCCCCCO...",
  ".OCCCCCCCCCO....",
  "..OOOOOOOOO.....",
];

const CUP_COLOURS: Record<string, string> = { O: "#3a1420", C: "#ffffff", H: "#ff5e5b", S: "rgba(255,255,255,.75)" };

const DISCORD_COL = "#5865f2";
const signs = new Map<string, Picture>();

function drawSign(ctx: Ctx, key: string, x: number, y: number, scale: number, paint: () => Picture): void {
  let sign = signs.get(key);
  if (!sign) {
    sign = paint();
    signs.set(key, sign);
  }
  ctx.save();
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(sign, Math.round(x), Math.round(y), sign.width * scale, sign.height * scale);
  ctx.restore();
}

export function setupUiLinks(): void {
  const DISCORD_URL = import.meta.env?.VITE_COMMUNITY_URL ?? "";
  const KOFI_URL = import.meta.env?.VITE_DONATION_URL ?? "";
  extend<Widgets, LinkWidgets>(G.UI, {
    DISCORD_URL,
    DISCORD_COL,
    KOFI_URL,
    DISCORD_HI: "#8c96ff",
    KOFI_COL: "#ff5e5b",
    discordIcon: (ctx, x, y, colour = DISCORD_COL, scale = 1) =>
      drawSign(ctx, `icon|${colour}`, x, y, scale, () => paintGrid(FACE_SMALL, () => colour)),
    discordLogo: (ctx, x, y, colour = DISCORD_COL, scale = 1) =>
      drawSign(ctx, `logo|${colour}`, x, y, scale, () => paintGrid(FACE, () => colour)),
    kofiLogo: (ctx, x, y, scale = 1) =>
      drawSign(ctx, "cup", x, y, scale, () => paintGrid(CUP, (letter) => CUP_COLOURS[letter])),
    openDiscord: () => openAddress(DISCORD_URL),
    openKofi: () => openAddress(KOFI_URL),
  });
}
