/** What a ware looks like on its buyer: packs as their contents, frames around the avatar, titles under the name. */
import type { ShopItem } from "../../backend/market/market";
import { fillEllipse, linear } from "../../fx/room/shapes";
import { G } from "../../namespace";
import { itemOf } from "./view";

/**
 * Draws a ware as a preview of any size, from its id alone. `paintPreview` finds the ware, clears
 * the canvas, lays a gradient under it unless it is to be bare, and calls the painter of the
 * ware's kind. The painters measure in `u`, a 92nd of the height, or in shares of the canvas, and
 * those that write text scale the context by `u`. The answer tells the caller whether to paint
 * again with a later frame.
 */
type Ctx = CanvasRenderingContext2D;
type Previewed = Pick<ShopItem, "id" | "kind" | "data">;

interface Canvas {
  w: number;
  h: number;
  /** The unit of all lengths. */
  u: number;
  frame: number;
}

/**
 * Keyed by every kind, as `PAINTERS` is, so the type checker asks for an entry in both when a kind
 * is added.
 */
const GROUNDS: Record<ShopItem["kind"], [top: string, bottom: string]> = {
  pack: ["#4a3414", "#1c1208"],
  frame: ["#2c3a78", "#10132c"],
  title: ["#1f4a50", "#0a1a20"],
  trail: ["#4a2460", "#180c24"],
  choice: ["#43307e", "#170f30"],
  skin: ["#5a2a4a", "#1e0e1c"],
};

/** A ware that is not among today's is told by its id. */
function wareOf(id: string): Previewed {
  // The kind is what stands before the first underscore, "trail" in "trail_x". Packs are known by
  // their beginning alone, whatever follows it.
  const kind = id.startsWith("pack") ? "pack" : (id.split("_")[0] as ShopItem["kind"]); // whoever asks has a ware's id
  return itemOf(id) ?? { id, kind, data: { key: G.shopKey(id) } };
}

export function drawChoiceBall(ctx: Ctx, x: number, y: number, r: number): void {
  // The dark rim is at least 2 pixels wide: a radius of 20 gives 22, one of 50 gives 54.
  const edge = r + Math.max(2, 0.08 * r);
  fillEllipse(ctx, "#170f30", x, y, edge, edge);
  fillEllipse(ctx, "#7a4cd8", x, y, r, r);
  fillEllipse(ctx, "#a884ff", x - 0.08 * r, y - 0.08 * r, 0.7 * r, 0.7 * r);
  const size = Math.round(r);
  // The dark mark goes first and a little lower to the right, so that it shows as the shadow of
  // the bright one.
  G.HUD.asIs.plain(ctx, "?", x + 0.08 * r, y + 0.16 * r, size, "#241450", "center");
  G.HUD.asIs.plain(ctx, "?", x + 0.02 * r, y + 0.08 * r, size, "#ffe070", "center");
}

/** One line in the middle, in units and not pixels: the size of letters follows from what their font can show. */
function writeLine(ctx: Ctx, text: string, y: number, size: number, colour: string, { w, u }: Canvas): void {
  const { asIs } = G.HUD;
  // The context is scaled below, so the width must be in units too: on a canvas of 240 by 184, `u`
  // is 2 and the line has 120.
  const width = w / u;
  ctx.save();
  ctx.scale(u, u);
  const { lines, size: fitted } = asIs.fitLines(ctx, text, size, width, 1);
  asIs.text(ctx, lines[0] ?? "", width / 2, y, fitted, colour, "center");
  ctx.restore();
}

function drawPack(ctx: Ctx, { id, data }: Previewed, canvas: Canvas): void {
  const { w, h, u } = canvas;
  const { fichas = 0, mega_tickets: megas = 0 } = data;
  // The pack's step decides how many coins and tickets are heaped up; the true amounts stand only
  // in the caption. A pack that the shop's table lacks counts as step 1.
  const n = G.SHOP[id]?.n ?? 1;
  // Zero unless the pack holds both, so a single heap stays in the middle; otherwise coins move 24
  // units left and tickets 26 right.
  const shift = fichas && megas ? u : 0;
  const y = h / 2 - 2 * u;
  const coins = fichas ? 2 + 2 * n : 0;
  for (let i = 0; i < coins; i++) {
    const angle = (2 * Math.PI * i) / coins;
    const x = w / 2 - 24 * shift + Math.cos(angle) * (5 + 4 * n) * u;
    // The coins lie on a flattened ring, each one unit higher than the last. Step 2 gives 6 coins
    // on radii of 13 and 7 units.
    G.GachaIcons.ficha(ctx, x, y + Math.sin(angle) * (3 + 2 * n) * u - i * u, (8 + n) * u);
  }
  const tickets = megas ? Math.min(5, 1 + n) : 0;
  for (let i = 0; i < tickets; i++) {
    // Spread evenly about the middle, and rising to the right: three tickets stand at -9, 0 and 9
    // units across, and at 3, 0 and -3 down.
    const x = w / 2 + 26 * shift + (i - (tickets - 1) / 2) * 9 * u;
    G.GachaIcons.ticket(ctx, x, y + (1.5 * (tickets - 1) - 3 * i) * u, (5 + n) * u);
  }
  const caption = [fichas ? G.I18n.num(fichas) : "", megas ? `${megas} ${G.T("T.MEGA")}` : ""];
  // The filter drops the empty part, so the plus sign appears only between two amounts.
  writeLine(ctx, caption.filter(Boolean).join(" + "), 84, 7, "#ffeeb0", canvas);
}

function drawFrame(ctx: Ctx, { data: { key = "" } }: Previewed, { w, h, u, frame }: Canvas): void {
  // Whole pixels for the side and the corner, so that ground, portrait and frame share the same
  // edges. The frame comes last and lies over the portrait.
  const side = Math.round(Math.min(54 * u, 0.6 * h));
  const x = Math.round((w - side) / 2);
  const y = Math.round((h - side) / 2);
  ctx.fillStyle = "#120d22";
  ctx.fillRect(x, y, side, side);
  G.Sprites.drawPortrait(ctx, G.Account.user?.avatarDex ?? "0025", "Normal", x, y, side);
  G.ShopLook.frame(ctx, key, x, y, side, frame);
}

const LONGEST_NAME = 14;

function drawTitle(ctx: Ctx, { data: { key = "" } }: Previewed, canvas: Canvas): void {
  const { ShopLook, Account } = G;
  const { asIs } = G.HUD;
  const { w, u } = canvas;
  const middle = w / u / 2;
  writeLine(ctx, (Account.user?.trainerName ?? G.T("Entrenador")).slice(0, LONGEST_NAME), 36, 8, "#ffffff", canvas);
  ctx.save();
  ctx.scale(u, u);
  // A key without a title of its own is written as it is, in white.
  const { text, col } = ShopLook.title(key) ?? { text: key, col: "#ffffff" };
  // `middle` is in units, so twice that is the whole width; 20 units of it stay free beside the
  // text, which may take two lines.
  const { lines, size, lh } = asIs.fitLines(ctx, G.T(text).toUpperCase(), 8, 2 * middle - 20, 2, 8);
  // The box follows the widest line, with 6 units on either side.
  const width = Math.max(...lines.map((line) => asIs.measure(ctx, line, size))) + 12;
  const height = lines.length * lh + 3;
  const [x, y] = [middle - width / 2, 49];
  ctx.fillStyle = "#14101e";
  ctx.fillRect(x, y, width, height);
  ctx.strokeStyle = col;
  ctx.strokeRect(x, y, width, height);
  lines.forEach((line, i) => {
    asIs.plain(ctx, line, middle, y + 2 + (i + 0.5) * lh, size, col, "center");
  });
  ctx.restore();
}

const TRAIL_POINTS = 10;

/** A shot that flies in an eight. */
function drawTrail(ctx: Ctx, { data: { key = "" } }: Previewed, { w, h, u, frame }: Canvas): void {
  const trail = Array.from({ length: TRAIL_POINTS }, (_, i) => {
    // The last point has no delay and each one before it lags by 0.11 more, so the first is 0.99
    // behind.
    const a = frame / 40 - 0.11 * (TRAIL_POINTS - 1 - i);
    // The height swings twice while the side swings once, which lays the eight on its side. One
    // round takes 40π, about 126 frames.
    return { x: w / 2 + Math.sin(2 * a) * 0.32 * w, y: h / 2 + Math.sin(4 * a) * 0.22 * h };
  });
  G.ShopLook.trail(ctx, key, { r: 6 * u, trail }, frame);
  const head = trail[TRAIL_POINTS - 1];
  fillEllipse(ctx, "rgba(255,255,255,.3)", head.x, head.y, 7 * u, 7 * u);
  fillEllipse(ctx, "#ffffff", head.x, head.y, 4 * u, 4 * u);
}

function drawCostume(ctx: Ctx, { data: { key = "" } }: Previewed, { w, h, frame }: Canvas): void {
  const form = G.Skins.SKINS[key]?.key;
  // Without a known form only the ground remains.
  if (!form) return;
  void G.Sprites.needIdle(form);
  G.UI.standOn(ctx, form, w / 2, 0.92 * h, frame, { maxH: 0.82 * h, maxW: 0.8 * w, maxS: 6 });
}

const PAINTERS: Record<ShopItem["kind"], (ctx: Ctx, ware: Previewed, canvas: Canvas) => void> = {
  pack: drawPack,
  frame: drawFrame,
  title: drawTitle,
  trail: drawTrail,
  skin: drawCostume,
  choice: (ctx, _ware, { w, h }) => drawChoiceBall(ctx, w / 2, h / 2, 0.3 * Math.min(w, h)),
};

/** `bare`: without a ground, for what stands on an altar. Answers whether it moves. */
export function paintPreview(ctx: Ctx, id: string, w: number, h: number, frame: number, bare: boolean): boolean {
  const ware = wareOf(id);
  ctx.clearRect(0, 0, w, h);
  if (!bare) {
    const [top, bottom] = GROUNDS[ware.kind];
    ctx.fillStyle = linear(ctx, 0, 0, 0, h, [0, top], [1, bottom]);
    ctx.fillRect(0, 0, w, h);
  }
  PAINTERS[ware.kind](ctx, ware, { w, h, u: h / 92, frame });
  // Titles stand still unless `isGen` accepts their key; every other kind answers true and is
  // painted again.
  return ware.kind !== "title" || G.CosGen.isGen(ware.data.key ?? "");
}
