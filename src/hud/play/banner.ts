/** The run's notices at the top of the screen: items taken, bosses, and everything that happens. */
import type { FormKey } from "../../data/creature";
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { poly } from "../kit/paths";
import { keptSurface } from "../kit/surfaces";
import { smallest } from "../text/letters";
import { remembered } from "../text/remembered";
import { hasSecondBoss } from "./corner-tags";
import { DRAFT } from "./draft-banner";

export interface BannerDisplay {
  banner(ctx: Ctx, game: Game, bossBarShown: boolean): void;
}

declare module "../hud" {
  interface Hud extends BannerDisplay {}
}

/**
 * What `bannerT` is taken to start from as it counts down. The notice's age is reckoned from this,
 * so both have to agree.
 */
const STEPS = 180;
const FADE = 16;
/**
 * Bounds the title's row, picture included, and each line below it.
 */
const MOST_W = 540;
const PICTURE = 18;
const GAP = 7;
/** Steps at which the light runs over an item's name. */
const SHEEN = { from: 4, steps: 30 };

type Picture = { item: ItemDef } | { form: FormKey; mood: string };

interface Layout {
  picture: Picture | null;
  size: number;
  /**
   * Includes the picture and the gap after it, so that both are centred as one.
   */
  titleW: number;
  sub: string[];
  subSize: number;
  lineH: number;
  /** Height of the title's row, and of everything. */
  rowH: number;
  h: number;
  w: number;
}

/** The Spanish title says whom or what the notice is about. */
function pictureOf(game: Game, title: string): Picture | null {
  const { player, room } = game;
  // The whole title has to be the item's name. Items are asked before everything else, so a notice
  // that bears an item's name shows that item whatever other words it contains.
  const item = G.ITEMS.find(({ name }) => name === title) ?? G.ACTIVES.find(({ name }) => name === title);
  if (item) return { item };
  if (player && title.includes("evolucionado")) return { form: player.dex ?? player.char.dex, mood: "Happy" };
  if (room?.boss?.dex && room.boss.name === title) return { form: room.boss.dex, mood: "Angry" };
  // The last familiar is taken for the one just caught; without any there is no picture.
  const caught = title.includes("capturado") ? player?.familiars.at(-1)?.dex : null;
  return caught ? { form: caught, mood: "Happy" } : null;
}

/** Whom in the party it is about stands before the rest, and is never translated. */
function translated(sub: string, { players }: Game): string {
  // The name must not be empty, or a nameless player would claim any text that begins with a colon
  // and a space. For a name of three letters the translated part starts at the sixth character,
  // after the name and those two.
  const who = players.find(({ name }) => name && sub.startsWith(`${name}: `))?.name;
  return who ? `${who}: ${G.T(sub.slice(who.length + 2))}` : G.T(sub);
}

/**
 * Holds nothing that depends on the notice's age: fading, sliding, the light and the height on the
 * screen are worked out anew in `banner` at each drawing.
 */
const layOut = remembered((ctx: Ctx, banner: { title: string; sub: string }, game: Game): Layout => {
  const { HUD } = G;
  const { title, sub } = banner;
  const picture = pictureOf(game, title);
  const before = picture ? PICTURE + GAP : 0;
  let size = 10;
  // A picture takes 25 of the 540 units, which leaves 515 for the words. At size 7 the search
  // ends, even if the title is still wider.
  while (size > 7 && HUD.measure(ctx, title, size) + before > MOST_W) size--;
  const titleW = HUD.measure(ctx, title, size) + before;
  // Spaces are tidied after translating, so that the lookup gets the text just as the notice has
  // it.
  const said = translated(sub, game).replace(/\s+/g, " ").trim();
  const fitted = HUD.asIs.fitLines(ctx, said, 7, MOST_W, 2, smallest() + 1);
  // Without a text the fitting still yields size and line height, but no line may count towards
  // the height.
  const lines = sub ? fitted.lines : [];
  const rowH = Math.max(size, picture ? PICTURE : 0);
  // With a picture and two lines of height 9 the whole is 18 + 6 + 18 - 2 = 40 high; without lines
  // it is the row alone.
  return {
    picture,
    size,
    titleW,
    rowH,
    sub: lines,
    subSize: fitted.size,
    lineH: fitted.lh,
    h: rowH + (lines.length ? 6 + lines.length * fitted.lh - 2 : 0),
    w: Math.max(titleW, ...lines.map((line) => HUD.asIs.measure(ctx, line, fitted.size))),
  };
});

const SHADE = 64;

/** A soft dark oval. */
function drawShade(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  // Painted as a square of one fixed size and stretched to each notice below. Were the notice's
  // own size asked for, every new width would paint it again.
  const shade = keptSurface("bnshade", SHADE, SHADE, (surface) => {
    const r = SHADE / 2;
    const dark = surface.createRadialGradient(r, r, 0, r, r, r);
    dark.addColorStop(0, "rgba(0,0,0,.6)");
    dark.addColorStop(0.55, "rgba(0,0,0,.34)");
    dark.addColorStop(1, "rgba(0,0,0,0)");
    surface.fillStyle = dark;
    surface.fillRect(0, 0, SHADE, SHADE);
  });
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(shade, x - w / 2, y - h / 2, w, h);
  ctx.imageSmoothingEnabled = smoothing;
}

/**
 * x and y are the middle. The smoothing switched off for a portrait stays off here; the `restore`
 * in `banner` brings it back.
 */
function drawPicture(ctx: Ctx, picture: Picture, x: number, y: number): void {
  const { HUD, Sprites } = G;
  if ("item" in picture) {
    const { icon } = picture.item;
    HUD.glow(ctx, x, y, 15, icon.color || GOLD, 0.55);
    HUD.itemIcon(ctx, icon, x, y, 0.56);
  } else {
    ctx.imageSmoothingEnabled = false;
    Sprites.drawPortrait(ctx, picture.form, picture.mood, x - PICTURE / 2, y - PICTURE / 2, PICTURE);
  }
}

function drawSheen(ctx: Ctx, x: number, y: number, size: number, alpha: number): void {
  ctx.save();
  ctx.globalAlpha *= alpha;
  poly(ctx, [x, y - size], [x + 10, y - size], [x + 2, y + size], [x - 8, y + size]);
  ctx.fillStyle = "#fff";
  ctx.fill();
  ctx.restore();
}

/** The lower edge of the touch buttons along the top, which would cover a notice behind them. */
function buttonsBottom(): number {
  const { Touch } = G;
  const places = Touch.CTRL.filter(({ kind, id }) => kind === "btn" && Touch.covers(id)).map((it) => Touch.geo(it));
  // Only buttons whose middle is less than two radii from the top count: at radius 20 one at y 30
  // reaches down to 50, and one at y 300 is passed over. With none the answer is 0.
  return Math.max(0, ...places.filter(({ y, r }) => y < 2 * r).map(({ y, r }) => y + r));
}

/** Below whatever else stands in the middle: boss bars, buttons, a title's bar, the connection's note, a draft's turns. */
function topOf(game: Game, h: number, bossBarShown: boolean): number {
  // Without a boss's bar the notice is centred on 32 as long as it is no higher than 48: a height
  // of 40 begins at 12, one of 60 at 8.
  const wished = bossBarShown ? (hasSecondBoss(game) ? 122 : 74) : Math.round(Math.max(8, 32 - h / 2));
  // `netNote` sets the note's edge, so it has to run earlier in the frame for the notice to make
  // way at once.
  const top = Math.max(wished, buttonsBottom() + 4, (G.HUD._noteBottom ?? 0) + 8, G.HUD.titleBarBottom(game) + 8);
  // A notice that ends at 52 stays above the draft's frame; one that would end at 56 goes below
  // the turns, to 128 or lower.
  return game.room?.draft && top + h > DRAFT.top ? Math.max(top, DRAFT.bottom + 8) : top;
}

export function setupBanner(): void {
  extend<Hud, BannerDisplay>(G.HUD, {
    banner(ctx, game, bossBarShown) {
      const { banner, bannerT } = game;
      if (!banner || bannerT <= 0) return;
      const { HUD, C } = G;
      const { picture, size, titleW, sub, subSize, lineH, rowH, h, w } = layOut(ctx, banner, game);
      const age = STEPS - bannerT;
      // 1 is hidden, 0 fully there. The nearer end counts, so four steps after the start and four
      // before the end look alike. Halfway the share is 90 / 16, far above 1, and this relies on
      // `easeOut` staying at 1 there.
      const gone = 1 - HUD.easeOut(Math.min(age, bannerT) / FADE);
      const x = C.W / 2;
      const top = topOf(game, h, bossBarShown);
      const left = Math.round(x - titleW / 2);
      const rowY = top + rowH / 2;
      ctx.save();
      ctx.globalAlpha *= 1 - gone;
      ctx.translate(0, -10 * gone);
      drawShade(ctx, x, top + h / 2, w + 130, h + 30);
      if (picture) drawPicture(ctx, picture, left + PICTURE / 2, rowY);
      const isItem = picture !== null && "item" in picture;
      const titleX = left + (picture ? PICTURE + GAP : 0);
      HUD.text(ctx, banner.title, titleX, rowY, size, isItem ? GOLD : "#fff");
      // Runs from 0 to 1 between the ages 4 and 34; at 19 the light is in the middle and at its
      // brightest.
      const way = (age - SHEEN.from) / SHEEN.steps;
      if (isItem && way > 0 && way < 1) {
        // Wider than the row, so that the light enters and leaves 15 units outside it.
        const span = titleW + 30;
        drawSheen(ctx, x - span / 2 + span * way, rowY, size, 0.4 * Math.sin(Math.PI * way));
      }
      sub.forEach((line, i) => {
        HUD.asIs.text(ctx, line, x, top + rowH + 6 + lineH * (i + 0.5), subSize, "#e2dcf0", "center");
      });
      ctx.restore();
    },
  });
}
