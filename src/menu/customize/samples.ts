/** Each look as its cell shows it: alive, on the player's own picture or on a shot that never lands. */
import type { FormKey } from "../../data/creature";
import { fillEllipse } from "../../fx/room/shapes";
import { box, rim } from "../../hud/kit/paths";
import { writeName } from "../../hud/text/fitted";
import { G } from "../../namespace";
import type { Choice, WornKind } from "./options";

type Ctx = CanvasRenderingContext2D;

/** The middle of the sample, and how wide it may be. */
export interface SampleSpot {
  x: number;
  y: number;
  w: number;
  frame: number;
  /** The choice's place in the list, so that neighbours don't move together. */
  place: number;
}

function drawPicture(ctx: Ctx, form: FormKey, { x, y, frame }: SampleSpot): void {
  box(ctx, x - 22, y - 22, 44, 44, 7, "rgba(0,0,0,.4)");
  G.Sprites.drawPortrait(ctx, form, "Normal", x - 20, y - 20, 40);
  if (form.endsWith("s")) G.FX.shinySparkle(ctx, x, y - 4, 22, frame);
}

function drawFrame(ctx: Ctx, key: Choice, { x, y, frame }: SampleSpot): void {
  const form = G.Account.profile?.avatar_dex ?? "0025";
  box(ctx, x - 17, y - 17, 34, 34, 5, "rgba(0,0,0,.4)");
  G.Sprites.drawPortrait(ctx, form, "Normal", x - 17, y - 17, 34);
  // Over the portrait and in the same square. For "none" the bare portrait is the sample.
  if (key) G.ShopLook.frame(ctx, key, x - 17, y - 17, 34, frame);
}

function drawTitle(ctx: Ctx, key: Choice, { x, y, w }: SampleSpot): void {
  const { HUD, UI, ShopLook, T } = G;
  const title = key ? ShopLook.title(key) : null;
  // Reached for "none" and also for a key that `ShopLook` has no title for.
  if (!title) {
    HUD.plain(ctx, "SIN TÍTULO", x, y, 7, UI.DIM, "center");
    return;
  }
  // The width that `writeName` gives back sets the size of the pill, with 8 more on either side.
  // In a cell 156 wide the text gets at most 132.
  const pill = writeName(ctx, T(title.text), x, y + 1, 7, w - 24, title.col, "center", false) + 16;
  rim(ctx, x - pill / 2, y - 10, pill, 20, 10, title.col, 1.5);
}

const POINTS = 12;
const APART = 5;

function drawTrail(ctx: Ctx, key: Choice, { x, y, w, frame, place }: SampleSpot): void {
  // The shot crosses the cell and starts again at the left. In a cell 156 wide it has 126 to go,
  // from 63 left of the middle to 63 right of it, which takes 90 frames at 1.4 each. Each place is
  // 37 further along than the one before.
  const head = x - w / 2 + 15 + ((1.4 * frame + 37 * place) % (w - 30));
  const wave = (at: number) => ({ x: at, y: y + 6 * Math.sin(at / 13) });
  // From the oldest point, 60 behind the shot, to the newest, 5 behind. They use the same wave as
  // the shot, so the trail lies on the path it has flown. Just after a restart they begin left of
  // the cell, where the caller's clip hides them.
  const trail = Array.from({ length: POINTS }, (_, i) => wave(head - APART * (POINTS - i)));
  const shot = wave(head);
  if (key) G.ShopLook.trail(ctx, key, { r: 6, trail }, frame);
  fillEllipse(ctx, "#fff", shot.x, shot.y, 5, 5);
  fillEllipse(ctx, G.UI.GOLD, shot.x, shot.y, 2, 2);
}

export function drawSample(ctx: Ctx, kind: WornKind, choice: Choice, spot: SampleSpot): void {
  // The three kinds of look share one signature and take null as "none"; a picture needs a string,
  // so null becomes an empty one.
  if (kind === "avatar") drawPicture(ctx, choice ?? "", spot);
  else ({ frame: drawFrame, title: drawTitle, trail: drawTrail })[kind](ctx, choice, spot);
}
