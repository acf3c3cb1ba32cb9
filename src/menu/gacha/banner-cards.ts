/** The banners in a row: each region's landscape and its mightiest creature, and how much of it is held. */
import { unfoldEach } from "../../core/unfolding";
import { linear } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { keptSurface } from "../../hud/kit/surfaces";
import { extend, G } from "../../namespace";
import { type CardLook, paintLandscape } from "../catalogue/landscape";
import { clearSize } from "../menu-kit";
import { bannerCount, bannerName, isLocked, isMega } from "./banners";
import type { GachaRecord } from "./gacha";
import { bannerCard } from "./layout";
import { drawPadlock, PINK } from "./padlock";

type Ctx = CanvasRenderingContext2D;

export interface GachaBanners {
  drawGachaBanners(ctx: Ctx, frame: number, record: GachaRecord): void;
}

declare module "../../game/game" {
  interface Game extends GachaBanners {}
}

const RADIUS = 9;
const EMBLEM_H = 56;
const DONE = "#5fe08a";

/**
 * Paints in the surface's own coordinates, with the corner at 0, 0, because drawGround has it run
 * on a kept surface and not on the screen. The dusk begins at 35% of the height and is almost
 * opaque at the foot, where the name and the bar are written.
 */
function paintGround(ctx: Ctx, banner: number, look: CardLook, w: number, h: number): void {
  const mega = isMega(banner);
  roundRect(ctx, 0, 0, w, h, RADIUS);
  ctx.clip();
  paintLandscape(ctx, w, h, look, {
    picture: mega ? null : G.UI.regImg(banner),
    colour: mega ? linear(ctx, 0, 0, 0, h, [0, "#8a4bd8"], [1, "#2a1050"]) : null,
    dusk: linear(ctx, 0, 0.35 * h, 0, h, [0, "rgba(10,8,18,0)"], [1, "rgba(10,8,18,.92)"]),
  });
}

function drawGround(ctx: Ctx, banner: number, look: CardLook, { x, y, w, h }: Rect): void {
  // A region whose picture is not there yet gets a plain panel that is not kept. Were the ground
  // kept without its picture, the same key would go on giving it once the picture had come.
  if (!isMega(banner) && !G.UI.regImg(banner)) {
    box(ctx, x, y, w, h, RADIUS, G.UI.PANEL);
    return;
  }
  const ground = keptSurface(`banner.${banner}.${look}`, w, h, (at, width, height) =>
    paintGround(at, banner, look, width, height),
  );
  ctx.drawImage(ground, x, y, w, h);
}

/** It moves on the chosen card alone. */
function drawEmblem(ctx: Ctx, banner: number, look: CardLook, { x, y, w }: Rect, frame: number): void {
  const { Sprites, UI } = G;
  const form = isMega(banner) ? UI.MEGA_LEG : UI.REG_LEG[banner];
  const body = Sprites.thumbBox(form);
  if (!body) return;
  // The tighter of two limits wins. On a card 93.8 wide, a body of 100 by 112 gets min(56 / 112,
  // 81.8 / 100) = 0.5.
  const scale = Math.min(EMBLEM_H / body.h, (w - 12) / body.w);
  const [left, top] = [x + w / 2 - body.cx * scale, y + 10 + (body.h / 2 - body.cy) * scale];
  if (look !== "chosen") {
    const alpha = ctx.globalAlpha * (look === "hovered" ? 0.9 : 0.7);
    Sprites.drawThumb(ctx, form, left, top, scale, { tint: "grayscale(.6)", alpha });
    return;
  }
  // Asked for at each drawing and not waited for. The two draws below use one frame index, so the
  // dark copy, 2 units lower and drawn first, matches the body as its shadow.
  void Sprites.needIdle(form);
  const index = Sprites.frameAt(form, "Idle", frame);
  const dark = { tint: "brightness(0)", alpha: 0.55 * ctx.globalAlpha };
  Sprites.draw(ctx, form, "Idle", 0, index, left, top + 2, scale, dark);
  Sprites.draw(ctx, form, "Idle", 0, index, left, top, scale);
}

function drawCard(ctx: Ctx, game: Game, banner: number, look: CardLook, frame: number): void {
  const { HUD, UI } = G;
  const chosen = look === "chosen";
  // Both heights share the lower edge at 518: the chosen card begins at 408, the others at 420, so
  // the chosen one stands out upwards.
  const rect = bannerCard(banner, bannerCount(), chosen);
  const { x, y, w, h } = rect;
  if (chosen) box(ctx, x - 3, y - 3, w + 6, h + 6, RADIUS + 3, "rgba(255,210,60,.34)");
  drawGround(ctx, banner, look, rect);
  drawEmblem(ctx, banner, look, rect, frame);
  const name = bannerName(banner);
  HUD.text(ctx, name, x + w / 2, y + h - 20, clearSize(ctx, name, 7, w - 8), chosen ? "#fff" : UI.SOFT, "center");
  if (isLocked(banner)) {
    box(ctx, x, y, w, h, RADIUS, "rgba(8,5,16,.5)");
    drawPadlock(ctx, x + w - 15, y + 16, 1.5, chosen ? PINK : "#9a96a8");
  } else {
    const [held, total] = game.gachaRegCount(banner);
    // An empty banner divides 0 by 1 and not by 0.
    UI.bar(ctx, x + 9, y + h - 10, w - 18, 4, held / (total || 1), held === total ? DONE : UI.GOLD);
  }
  if (chosen) rim(ctx, x, y, w, h, RADIUS, UI.GOLD, 2);
  else rim(ctx, x, y, w, h, RADIUS, look === "hovered" ? "rgba(255,210,60,.5)" : "rgba(255,255,255,.1)");
}

export function setupGachaBanners(): void {
  extend<Game, GachaBanners>(G.Game.prototype, {
    drawGachaBanners(ctx, frame, { region, phase }) {
      const count = bannerCount();
      unfoldEach([...Array(count).keys()], (banner) => {
        // The area tested has the full height of 110 even for a low card, just as stepBanners
        // tests clicks, so hover and click agree. Outside the idle phase no card lights up, since
        // none can be chosen then.
        const hovered = phase === "idle" && this.mouseIn(bannerCard(banner, count));
        drawCard(ctx, this, banner, banner === region ? "chosen" : hovered ? "hovered" : "idle", frame);
      });
    },
  });
}
