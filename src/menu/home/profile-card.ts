/** The card at the top left of the home menu: who plays, and how far they have been. */
import type { Game, Rect } from "../../game/game";
import { box, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { clearSize, drawTag, fitText } from "../menu-kit";
import { drawPixelIcon } from "../pixel-icons";
import { drawRaisedButton, VIOLET } from "./raised-button";

type Ctx = CanvasRenderingContext2D;

const FRAMES: Record<string, string> = {
  oro: "#ffd23c",
  fuego: "#ff8a2c",
  hielo: "#a8e4ff",
  sombra: "#9a5cff",
  cristal: "#4fe8f0",
  brigand: "#e8323e",
};
const SIGNED_OUT = "#6a6288";

function rainbow(ctx: Ctx, x: number, y: number, size: number, frame: number): CanvasGradient {
  const colours = ctx.createLinearGradient(x, y, x + size, y + size);
  // Seven stops 60 degrees apart, so the last has the hue of the first: at frame 10 both are 30.
  // At 3 degrees a frame the colours come round in 120 frames.
  for (let i = 0; i < 7; i++) colours.addColorStop(i / 6, `hsl(${(3 * frame + 60 * i) % 360} 90% 60%)`);
  return colours;
}

/**
 * Signed-out players are dealt with before anything worn is looked up. The rainbow and generated
 * frames have no entry in `FRAMES`; other names missing there get the colour of `oro`.
 */
function ringOf(ctx: Ctx, x: number, y: number, frame: number): string | CanvasGradient {
  const { Account, CosGen } = G;
  if (!Account.user) return SIGNED_OUT;
  const worn = Account.equipped().frame ?? "";
  if (worn === "arcoiris") return rainbow(ctx, x, y, 44, frame);
  if (CosGen.isGen(worn)) return CosGen.colorOf(worn);
  return FRAMES[worn] ?? FRAMES.oro;
}

function drawAvatar(ctx: Ctx, x: number, y: number, frame: number): void {
  roundRect(ctx, x, y, 44, 44, 9);
  ctx.fillStyle = ringOf(ctx, x, y, frame);
  ctx.fill();
  // The dark square of 38 lies 3 units inside the one of 44, and what remains visible is the ring.
  box(ctx, x + 3, y + 3, 38, 38, 7, "#17121f");
  const { user } = G.Account;
  if (!user) {
    drawPixelIcon(ctx, "single", x + 10, y + 10, 24);
    return;
  }
  // The portrait is square and would cover the round corners. Restoring ends both the clip and the
  // hard-edged scaling.
  ctx.save();
  roundRect(ctx, x + 3, y + 3, 38, 38, 7);
  ctx.clip();
  ctx.imageSmoothingEnabled = false;
  G.Sprites.drawPortrait(ctx, user.avatarDex ?? "0025", "Normal", x + 3, y + 3, 38);
  ctx.restore();
}

function drawName(ctx: Ctx, x: number, y: number, w: number): void {
  const { HUD, Account, Roles } = G;
  const role = Roles.mine();
  // A role's badge follows the name, so 17 units are held back for it before the name is fitted.
  const room = role ? w - 17 : w;
  const name = Account.user?.trainerName;
  // A player's own name is nobody's to translate.
  const shown = name === undefined ? fitText(ctx, "Entrenador", 9, room) : fitName(ctx, name, room);
  HUD.asIs.text(ctx, shown, x, y, 9);
  // Measured on the shortened name at the size it was drawn in, so the badge sits 5 units behind
  // its end.
  if (role) Roles.after(ctx, role, x + HUD.asIs.measure(ctx, shown, 9) + 5, y, 1);
}

function fitName(ctx: Ctx, name: string, room: number): string {
  // One line at one size: a long name is shortened, not shrunk. If no line comes back, the whole
  // name is used.
  return G.HUD.asIs.fitLines(ctx, name, 9, room, 1, 9).lines[0] ?? name;
}

function drawTitle(ctx: Ctx, x: number, y: number, w: number): void {
  const { HUD, UI, Account, ShopLook } = G;
  const key = Account.equipped().title;
  const title = key ? ShopLook.title(key) : null;
  if (title) drawTag(ctx, x, y + 25, title.text.toUpperCase(), title.col, "#14101e");
  else {
    // Translated here, before it is put in capitals, and so measured and drawn as it is.
    const text = G.T(Account.user ? "PERFIL" : "INICIA SESIÓN").toUpperCase();
    HUD.asIs.plain(ctx, text, x, y + 31, clearSize(ctx, text, 5, w), UI.SOFT, "left");
  }
}

function drawRecord(ctx: Ctx, game: Game, x: number, y: number, w: number): void {
  const { HUD, Account, I18n, UI } = G;
  const stats = Account.profile?.stats;
  // Account and local save may differ, so the better of the two counts. Without a profile the save
  // alone decides.
  const best = Math.max(stats?.best_floor ?? 0, game.save.bestFloor);
  const wins = Math.max(stats?.wins ?? 0, game.save.wins);
  drawPixelIcon(ctx, "rank", x, y - 7, 13);
  const floor = `${I18n.floorLetter()}${best}`;
  HUD.asIs.text(ctx, floor, x + 17, y, 8, HUD.GOLD);
  // The wins begin 8 units after the floor, however many digits that has, and must fit into what
  // is left.
  const left = x + 17 + HUD.asIs.measure(ctx, floor, 8) + 8;
  // Only exactly one is singular; zero takes the plural too.
  const text = wins === 1 ? `${wins} VICTORIA` : `${wins} VICTORIAS`;
  writeLines(ctx, text, left, y, clearSize(ctx, text, 6, x + w - left), x + w - left, 1, UI.SOFT);
}

export function drawProfileCard(
  ctx: Ctx,
  game: Game,
  rect: Rect,
  focused: boolean,
  hovered: boolean,
  frame: number,
): void {
  const y = rect.y + drawRaisedButton(ctx, rect, VIOLET, focused || hovered);
  drawAvatar(ctx, rect.x + 7, y + 6, frame);
  const x = rect.x + 7 + 44 + 10;
  // The fullscreen button begins 42 units before the card's right edge, so 48 ends the text 6
  // units short of it.
  const end = rect.x + rect.w - (G.canFullscreen() ? 48 : 10);
  drawName(ctx, x, y + 16, end - x);
  drawTitle(ctx, x, y, end - x);
  drawRecord(ctx, game, x, y + 39 + 7, end - x);
}
