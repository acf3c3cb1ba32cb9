/** The trainer's card: their picture on a pedestal, their name and title, and what they have reached. */
import { unfold } from "../../core/unfolding";
import { fillEllipse } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { rim, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { durationText, formColor } from "../menu-kit";
import { HEADER, type HeaderButton, headerButtons, TEXT_END, TEXT_X } from "./layout";
import { FOCUS } from "./profile";
import { drawAchievements, drawMilestones, drawTip, type Tip } from "./strips-draw";

type Ctx = CanvasRenderingContext2D;

const FIGURE = { x: 132, y: 196 };
const NAME_Y = 50;
const TITLE_Y = 76;
const FIGURES_Y = 144;
/** Under the button that makes an account of a guest. */
const GUEST_NOTE = "para personalizar tu perfil y votar";

function drawGround(ctx: Ctx, colour: string): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = HEADER;
  ctx.save();
  roundRect(ctx, x, y, w, h, 14);
  ctx.clip();
  ctx.fillStyle = UI.BG;
  ctx.fillRect(x, y, w, h);
  // A second clip narrows the first one instead of replacing it. The glow is held to the left 300
  // units and to the rounded corners, and the restore lifts both at once, so the border and the
  // coloured strip are drawn unclipped.
  ctx.beginPath();
  ctx.rect(x, y, 300, h);
  ctx.clip();
  HUD.glow(ctx, FIGURE.x, 180, 170, colour, 0.5);
  ctx.restore();
  rim(ctx, x, y, w, h, 14, UI.LINE, 1.5);
  ctx.fillStyle = colour;
  ctx.fillRect(x, y + 18, 3, 160);
}

function drawFigure(ctx: Ctx, game: Game): void {
  const { UI, HUD, FX, Sprites, Account } = G;
  // The altar reports the height of its top, and whatever stands on it is placed from podY. Moving
  // FIGURE therefore moves pedestal, creature and sparkle together.
  const { podY } = UI.altar(ctx, FIGURE.x, FIGURE.y, 2.4);
  if (!Account.user) {
    HUD.mirlorb(ctx, FIGURE.x, podY - 28, 28);
    return;
  }
  const form = Account.user.avatarDex;
  // Not awaited: the drawing goes on in the same frame.
  void Sprites.needIdle(form);
  UI.standOn(ctx, form, FIGURE.x, podY, game.frame, { maxH: 120, maxW: 170, maxS: 5, lift: 12 });
  // Matches a form that ends in "s" or has a "~" anywhere: "0025s" sparkles, "0025" does not.
  if (/s$|~/.test(form)) FX.shinySparkle(ctx, FIGURE.x, podY - 56, 56, game.frame);
}

/** Whether the account is reached now. */
function drawConnection(ctx: Ctx, x: number, frame: number): void {
  const { Account, HUD } = G;
  const { status, user } = Account;
  const waits = status === "loading";
  // Having a user is not enough, because one can still be set while the status is "offline" or
  // "loading". Loading is tested first below, so it decides both colour and word.
  const connected = user !== null && !waits && status !== "offline";
  const colour = waits ? "#8a8aa0" : connected ? "#6fdc5a" : "#6a6a7e";
  const word = waits ? "Conectando" : connected ? Account.tag().text : "Sin conexión";
  // The opacity pulses between 0.2 and 1, for a working connection only.
  if (connected) HUD.glow(ctx, x, NAME_Y, 7, colour, 0.6 + 0.4 * Math.sin(frame / 18));
  fillEllipse(ctx, colour, x, NAME_Y, 3.5, 3.5);
  // The word goes through G.T as it is written and is put in capitals afterwards. Capitals first
  // would hand G.T a different text.
  HUD.asIs.plain(ctx, G.T(word).toUpperCase(), x + 9, NAME_Y + 1, 6, colour, "left");
}

function drawName(ctx: Ctx, frame: number): void {
  const { Account, HUD, Roles } = G;
  const role = Roles.mine();
  const name = Account.user?.trainerName ?? G.T("Entrenador");
  // With a role the name gets 300 instead of 330, which leaves space for the role's mark behind
  // it. The size that comes back must be used for both drawing and measuring, or the marks after
  // the name would drift.
  const { lines, size } = HUD.asIs.fitLines(ctx, name, 18, role ? 300 : 330, 1, 12);
  HUD.asIs.text(ctx, lines[0], TEXT_X, NAME_Y, size);
  const end = TEXT_X + HUD.asIs.measure(ctx, lines[0], size);
  Roles.after(ctx, role, end + 10, NAME_Y, 2);
  drawConnection(ctx, end + (role ? 50 : 18), frame);
}

function drawTitle(ctx: Ctx, rank: number | undefined): void {
  const { Account, HUD, UI, ShopLook } = G;
  const key = Account.equipped().title;
  // There are two ways to have no title: none is equipped, or ShopLook has nothing for the key.
  // Both lead to the hint about the Mercado.
  const title = key ? ShopLook.title(key) : null;
  const text = title ? `◆ ${G.T(title.text).toUpperCase()}` : G.T("SIN TÍTULO · consíguelo en el Mercado");
  HUD.asIs.plain(ctx, text, TEXT_X, TITLE_Y, 7, title?.col ?? UI.DIM, "left");
  let end = TEXT_X + HUD.asIs.measure(ctx, text, 7) + 10;
  // An undefined rank and a rank of 0 are both left out.
  if (rank) {
    const place = `· Nº ${rank} EN VICTORIAS`;
    HUD.plain(ctx, place, end, TITLE_Y, 7, UI.GOLD, "left");
    end += HUD.measure(ctx, place, 7) + 10;
  }
  // A missing user or profile comes first, so a guest whose profile is not there reads about the
  // device, not about creating an account.
  const note = !Account.user || !Account.profile ? "ESTE DISPOSITIVO" : Account.user.isGuest ? GUEST_NOTE : "";
  // The note is set from the right and gets what the title and rank have left over: with end at
  // 700 that is 286. This is why end is moved on after each text.
  if (note) writeLines(ctx, note, TEXT_END, TITLE_Y - 4, 6, TEXT_END - end, 2, UI.DIM, "right", false);
}

function drawFigures(ctx: Ctx): void {
  const { HUD, UI, I18n } = G;
  const { runs = 0, wins = 0, best_floor = 0, play_time_sec = 0 } = G.Account.stats();
  const figures = [
    ["PARTIDAS", I18n.num(runs), "#fff"],
    ["VICTORIAS", I18n.num(wins), UI.GOLD],
    ["MEJOR PLANTA", String(best_floor), "#fff"],
    ["TIEMPO", durationText(play_time_sec), "#fff"],
  ];
  // Four columns share 734, so each is 183.5 wide. The first one has neither divider nor indent,
  // which keeps its figure flush with the name and title above.
  const w = (TEXT_END - TEXT_X) / figures.length;
  ctx.fillStyle = UI.LINE;
  ctx.fillRect(TEXT_X, FIGURES_Y, TEXT_END - TEXT_X, 1);
  figures.forEach(([label, value, colour], i) => {
    const x = TEXT_X + i * w;
    const indent = i ? 18 : 0;
    ctx.fillStyle = UI.LINE;
    if (i) ctx.fillRect(x, 156, 1, 34);
    HUD.asIs.text(ctx, value, x + indent, 170, 14, colour);
    HUD.plain(ctx, label, x + indent, 190, 6, UI.DIM, "left");
  });
}

/** Ring, arms and teeth in cells of a grid of eleven. */
function isGear(column: number, row: number): boolean {
  // Distances from the middle cell (5, 5) make the shape the same on all sides. The middle is 0
  // away and stays open as the hole, (5, 0) belongs to an arm, and (2, 2) is 4.24 away, outside
  // the ring, but counts as a tooth because both distances are 3.
  const [dx, dy] = [Math.abs(column - 5), Math.abs(row - 5)];
  const far = Math.hypot(dx, dy);
  const ring = far >= 1.6 && far <= 3.7;
  const arm = Math.min(dx, dy) <= 1 && Math.max(dx, dy) >= 4;
  return ring || arm || (dx === dy && dx === 3);
}

function drawGear(ctx: Ctx, x: number, y: number, colour: string): void {
  ctx.fillStyle = colour;
  for (let cell = 0; cell < 121; cell++) {
    const [column, row] = [cell % 11, Math.floor(cell / 11)];
    // Cells are 1.45 wide on a pitch of 1.4; the small overlap hides seams between them.
    if (isGear(column, row)) ctx.fillRect(x + 1.4 * column, y + 1.4 * row, 1.45, 1.45);
  }
}

function drawButton(ctx: Ctx, game: Game, button: HeaderButton): void {
  const { HUD, UI } = G;
  const { act, label, x, y, h } = button;
  const hovered = game.mouseIn(button);
  // "customize" is kept out before FOCUS is looked up, so that button lights up under the mouse
  // only.
  const focused = act !== "customize" && game.profBtn === FOCUS[act];
  const look = { kind: "dark", hover: hovered || focused, size: 7, r: 7 } as const;
  if (act !== "staff") {
    UI.button(ctx, button, label, look);
    return;
  }
  // The staff button is drawn without its label because the gear takes the left side. The dark
  // gear, one unit lower and further right, goes first and becomes the shadow; the label follows
  // at x + 30.
  UI.button(ctx, button, "", look);
  drawGear(ctx, x + 10, y + 6, "rgba(0,0,0,.6)");
  drawGear(ctx, x + 9, y + 5, look.hover ? "#ffe88a" : HUD.GOLD);
  HUD.plain(ctx, label, x + 30, y + h / 2 + 1, 7, HUD.GOLD, "left");
}

function drawButtons(ctx: Ctx, game: Game): void {
  for (const button of headerButtons(ctx)) drawButton(ctx, game, button);
}

export function drawHeader(ctx: Ctx, game: Game): void {
  const { Account, UI } = G;
  drawGround(ctx, Account.user ? formColor(Account.user.avatarDex) : UI.GOLD);
  drawFigure(ctx, game);
  // The tips are collected while the strips are drawn and painted at the very end. Drawn at once,
  // they would be covered by the figures and buttons that follow.
  const tips: (Tip | null)[] = [];
  unfold([
    () => drawName(ctx, game.frame),
    () => drawTitle(ctx, game.profView.rank),
    () => tips.push(drawAchievements(ctx, game), drawMilestones(ctx, game)),
    () => drawFigures(ctx),
    () => drawButtons(ctx, game),
  ]);
  for (const tip of tips) if (tip) drawTip(ctx, tip);
}
