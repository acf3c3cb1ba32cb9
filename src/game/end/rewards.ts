/** What a run earned. The account answers late, so everything is read anew in each frame. */
import type { RewardWait } from "../../account/runs/records";
import { G } from "../../namespace";
import type { Game } from "../game";

type Ctx = CanvasRenderingContext2D;

interface Place {
  x: number;
  y: number;
  w: number;
}

interface Prize {
  label: string;
  /** Tells the currency from the league's medals where a language has two words. */
  context?: string;
  amount: number;
  colour: string;
  icon(ctx: Ctx, x: number, y: number): void;
}

/** What an account may earn in a day. */
const DAILY_CAPS: Record<string, { label: string; context?: string; most: number }> = {
  fichas: { label: "FICHAS", most: 12_000 },
  tickets: { label: "TICKETS MEGA", most: 500 },
  dorados: { label: "TICKETS DORADOS", most: 400 },
  medallas: { label: "MEDALLAS", context: "MEDALLAS·moneda", most: 1000 },
};

const LABEL = "#8a8a9a";
/** Between two prizes. */
const GAP = 12;

/**
 * Already translated, so callers write it with asIs.
 */
const word = ({ label, context }: { label: string; context?: string }): string =>
  context ? G.I18n.tc(label, context) : G.T(label);

/**
 * null means there is nothing to show. The token reward keeps a 0, while the other three turn 0
 * into null and drop out; the filter then leaves numbers alone.
 */
function prizes(): Prize[] {
  const { Account, GachaIcons, Brigand } = G;
  const list: (Omit<Prize, "amount"> & { amount?: number | null })[] = [
    {
      label: "FICHAS",
      amount: Account.lastReward,
      colour: "#ffd23c",
      icon: (ctx, x, y) => GachaIcons.ficha(ctx, x, y, 11),
    },
    {
      label: "TICKETS MEGA",
      amount: Account.lastTickets || null,
      colour: "#c070ff",
      icon: (ctx, x, y) => GachaIcons.ticket(ctx, x, y, 6),
    },
    {
      label: "DORADOS",
      amount: Account.lastGold || null,
      colour: "#ffb03a",
      icon: (ctx, x, y) => GachaIcons.goldTicket(ctx, x, y, 6),
    },
    {
      label: "MEDALLAS",
      context: "MEDALLAS·moneda",
      amount: Account.lastMedals || null,
      colour: "#ff5a68",
      icon: (ctx, x, y) => Brigand.medal(ctx, x, y, 22),
    },
  ];
  // No tokens are an answer, too: they still show.
  return list.filter((prize): prize is Prize => typeof prize.amount === "number");
}

/** Answers its width. */
function drawPrize(ctx: Ctx, prize: Prize, x: number, y: number, shown: number): number {
  const { HUD } = G;
  const value = `+${G.I18n.num(prize.amount)}`;
  const label = word(prize);
  // Room for the icon on the left and the wider of the two texts, but at least 96. A value 70 wide
  // and a label 40 wide give max(96, 114, 90) = 114.
  const w = Math.max(96, 44 + HUD.asIs.measure(ctx, value, 11), 50 + HUD.asIs.measure(ctx, label, 5));
  // Called with 0, this only measures: drawRewards sums the widths that way before it draws
  // anything.
  if (shown <= 0) return w;
  const scale = 0.8 + 0.2 * shown;
  ctx.save();
  ctx.globalAlpha *= shown;
  // Moves the origin to the pill's middle and back, so that it grows from 80 % to full size around
  // its centre and not from its corner.
  ctx.translate(x + w / 2, y + 18);
  ctx.scale(scale, scale);
  ctx.translate(-w / 2, -18);
  G.FX.glowFast(ctx, w / 2, 18, 50, prize.colour, 0.25);
  HUD.panel(ctx, 0, 0, w, 36, { radius: 18, fill: "rgba(10,8,18,.9)", border: prize.colour, lineWidth: 1.5 });
  prize.icon(ctx, 20, 18);
  HUD.asIs.text(ctx, value, 36, 14, 11);
  HUD.asIs.plain(ctx, label, 36, 27, 5, LABEL, "left");
  ctx.restore();
  return w;
}

function drawCaps(ctx: Ctx, place: Place, y: number): void {
  const { HUD, Account, I18n } = G;
  // Keys that are not in the table are left out, and if none remains there is no heading either.
  const caps = Account.lastCaps.map((key) => DAILY_CAPS[key]).filter((cap) => cap !== undefined);
  if (!caps.length) return;
  HUD.text(ctx, "¡LÍMITE DIARIO ALCANZADO!", place.x, y, 8, "#ff9a50");
  const limits = caps.map((cap) => `${word(cap)} (${I18n.num(cap.most)})`).join(" · ");
  // The limits are put together from translated words and are wrapped as they are; the second note
  // is a fixed sentence and goes through the plain wrap.
  const notes: [lines: string[], size: number, colour: string][] = [
    [HUD.asIs.wrap(ctx, limits, 7, place.w), 7, "#ffd0a0"],
    [HUD.wrap(ctx, "Máximo cada 24 horas: lo que sobra se pierde.", 6, place.w), 6, LABEL],
  ];
  // Runs on through both notes, each cut to two lines, so the text ends at most 40 below y.
  let bottom = y;
  for (const [lines, size, colour] of notes) {
    for (const text of lines.slice(0, 2)) {
      bottom += 10;
      HUD.asIs.plain(ctx, text, place.x, bottom, size, colour, "left");
    }
  }
}

const WAITS: Record<RewardWait, string> = {
  connection: "Las recompensas llegarán cuando vuelva la conexión",
  player: "Las recompensas te esperan en la cuenta con la que empezaste",
  room: "Este dispositivo no tiene espacio: tus recompensas esperan. No cierres el juego",
  elsewhere: "Esta partida ya terminó en otra pestaña o dispositivo",
};

/** What stands where no prize does. */
function explanation(game: Game): string {
  // The order matters: a reward still being worked out comes before a reason for waiting, and both
  // before the hint about having an account. The dots go from one to three, 20 frames each, then
  // start again.
  const { recordPending, lastWait, user } = G.Account;
  if (recordPending) return `Calculando recompensas${".".repeat(1 + (Math.floor(game.frame / 20) % 3))}`;
  if (lastWait) return WAITS[lastWait];
  if (!user) return "Con una cuenta ganarías fichas, Tickets y Medallas";
  return "Esta partida no da recompensas";
}

export function drawRewards(ctx: Ctx, game: Game, place: Place): void {
  const { HUD, Account } = G;
  HUD.plain(ctx, "RECOMPENSAS", place.x, place.y, 8, LABEL, "left");
  const list = prizes();
  if (!list.length) {
    HUD.wrap(ctx, explanation(game), 8, place.w).forEach((line, i) => {
      HUD.asIs.text(ctx, line, place.x, place.y + 30 + 14 * i, 8, "#c8c8d8");
    });
    return;
  }
  // Starting at -GAP takes off the gap after the last prize: three of 96 make 288 + 24 = 312.
  const full = list.reduce((sum, prize) => sum + drawPrize(ctx, prize, 0, 0, 0) + GAP, -GAP);
  // Shrinks a row that is too long and never enlarges a short one: 596 in a column of 484 gives
  // about 0.81.
  const scale = Math.min(1, place.w / full);
  let x = 0;
  ctx.save();
  ctx.translate(place.x, place.y + 14);
  ctx.scale(scale, scale);
  list.forEach((prize, i) => {
    // Prizes appear one after the other, 8 steps apart and 10 steps long: the third from step 46
    // to 56. Hidden ones still add their width, so nothing shifts when they show.
    x += drawPrize(ctx, prize, x, 0, G.M.clamp((game.endT - 30 - 8 * i) / 10, 0, 1)) + GAP;
  });
  ctx.restore();
  // The news about the banner takes the line at 76 and pushes the daily limits down to 90.
  const opened = Boolean(Account.megaJustUnlocked);
  if (opened) HUD.text(ctx, "¡Banner MEGA desbloqueado en el Gacha!", place.x, place.y + 76, 8, "#c070ff");
  drawCaps(ctx, place, place.y + (opened ? 90 : 76));
}
