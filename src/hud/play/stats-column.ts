/**
 * The player's numbers in a column on the left. A number that changes and stays changed pops up and shows the difference
 * for a while. While nothing moves, the column is one picture, copied.
 */
import type { Player } from "../../combat/player/player";
import type { ItemFlag } from "../../data/item-names";
import { faded } from "../../fx/brush/faded";
import type { Game } from "../../game/game";
import { DEAL_ROOM, dealBossName, HOLY_ROOM } from "../../game/role-names";
import { extend, G, set } from "../../namespace";
import { PEOPLE } from "../../world/people";
import { type Ctx, GOLD, type Hud } from "../hud";
import { hasStatIcon, type StatSign, statIcon } from "../icons/stat-icons";
import { box } from "../kit/paths";
import { KeptPanel } from "./kept-panel";

export interface StatsColumn {
  statsColumn(ctx: Ctx, game: Game): void;
  /** Its lower edge, 0 while it is hidden. */
  _statsBottom?: number;
  /** Whether it hangs above the active item, and leaves the place above to the party. */
  _statsAnchored?: boolean;
}

declare module "../hud" {
  interface Hud extends StatsColumn {}
}

/**
 * What a row is, apart from what it currently shows: the changing part is a Reading, found by the
 * sign, which must therefore be unique among the rows.
 */
interface Row {
  sign: StatSign;
  /** Some need tables that come later than this file. */
  name: string | (() => string);
  value(player: Player, game: Game): number;
  text(value: number): string;
  /** The least change that counts. */
  eps: number;
}

/** What a row shows, and a new value on its way there. */
interface Reading {
  /**
   * The value last accepted, which may lag behind the real one while a new value proves itself.
   */
  shown: number;
  /** Drawn frames that the change still shows. */
  left: number;
  delta: number;
  /**
   * The candidate that later frames are compared with while held counts up.
   */
  next: number;
  /** Drawn frames for which the new value has held. */
  held: number;
}

const LEFT = 10;
/** Drawn frames. */
const HOLD = 24;
/**
 * The pop takes the first 16 of these frames, the fading out the last 40.
 */
const SHOW = 170;
const POP = 16;
const FADE = 40;
const RIFT_EVERY = 15;

const hundredths = (value: number): string => value.toFixed(2);
const whole = (value: number): string => String(Math.round(value));
const percent = (value: number): string => `${Math.round(value)}%`;
/**
 * Whole numbers go without decimals: 2 reads "2", and 2.5 reads "2.5".
 */
const luckText = (value: number): string =>
  Math.abs(value - Math.round(value)) <= 0.005 ? whole(value) : value.toFixed(1);

const row = (sign: StatSign, name: Row["name"], text: Row["text"], eps: number, value: Row["value"]): Row => ({
  sign,
  name,
  text,
  eps,
  value,
});

/**
 * Kept between readings. A frame of -1 means that nothing has been read yet.
 */
const rifts = { deal: 0, holy: 0, frame: -1 };

/**
 * The rate row turns steps per shot into shots per second: 30 shows as 2.00 and 20 as 3.00, so a
 * falling rate appears as a gain.
 */
const STATS: readonly Row[] = [
  row("dmg", "Daño", hundredths, 0.005, ({ dmg }) => dmg),
  row("rate", "Cadencia (disparos por segundo)", hundredths, 0.005, ({ rate }) => 60 / rate),
  // What slows the player for a moment is no change of the creature.
  row("speed", "Velocidad", hundredths, 0.005, (player) => player.speed / G.BossKit.slowK(player)),
  row("shotSpeed", "Velocidad de los disparos", hundredths, 0.005, ({ shotSpeed }) => shotSpeed),
  row("range", "Alcance", whole, 0.5, ({ range }) => range),
  row("luck", "Suerte", luckText, 0.05, ({ luck }) => luck),
];

const dealRift = (): string => `Grieta de ${dealBossName()} tras el jefe (sala ${DEAL_ROOM})`;
const wishRift = (): string => `Grieta de ${G.Sprites.name(PEOPLE.wishKeeper)} tras el jefe (sala ${HOLY_ROOM})`;

/**
 * The identity of this array matters: statsColumn compares against it to learn whether the rifts
 * are needed.
 */
const WITH_RIFTS: readonly Row[] = [
  ...STATS,
  row("devil", dealRift, percent, 0.5, () => rifts.deal),
  row("angel", wishRift, percent, 0.5, () => rifts.holy),
];

/**
 * Belongs to one player at a time; statsColumn empties it when the player object changes.
 */
const readings = new Map<StatSign, Reading>();
const column = { player: null as Player | null, alpha: 1 };
/**
 * Holds the old picture until told to forget it, so whatever changes a shown value must call
 * forget.
 */
const quietColumn = new KeptPanel(true);

interface Shape {
  rows: readonly Row[];
  w: number;
  textSize: number;
  rowH: number;
  step: number;
  /** Middle of the first row. */
  first: number;
  anchored: boolean;
}

function shapeOf(game: Game): Shape {
  const rows = game.runMode === "classic" ? WITH_RIFTS : STATS;
  if (G.Mobile.touchUi()) return { rows, w: 70, textSize: 8, rowH: 17, step: 19, first: 180.5, anchored: false };
  const others = game.players.length - 1;
  // Leaves room for the party's cards: one other player pushes the limit from 176 to 242, below a
  // card that ends at 230.
  const top = others > 0 ? 184 + 58 * others : 176;
  const bottom = G.HUD.activeBox().y - 8;
  // Eight rows need 184 pixels with the wide step and 152 with the narrow one. Where even that is
  // too much, the two rift rows are dropped.
  const roomy = rows.length * 23 <= bottom - top;
  const [rowH, step] = roomy ? [20, 23] : [17, 19];
  const fitting = rows.length * step <= bottom - top ? rows : STATS;
  // Hangs the column from its lower edge: with bottom 400, top 176 and eight wide rows it starts
  // at 216, and the first middle is 226. If the rows do not fit at all, it starts at top and runs
  // over the bottom.
  const first = Math.max(top, bottom - fitting.length * step) + rowH / 2;
  return { rows: fitting, w: 76, textSize: 9, rowH, step, first, anchored: true };
}

/** The share of the rifts that lead to the holy room. */
function holyShare(game: Game): number {
  const carries = (flag: ItemFlag) => game.players.some(({ flags }) => flags[flag]);
  // The order decides: a deal already made outweighs both flags, and the first flag outweighs the
  // second. Any player of the party may carry them.
  if (G.Devil.dealt(game)) return 0;
  if (carries("eucaristia")) return 1;
  if (carries("cabra")) return 0;
  return game.devil?.seen ? 0.5 : 0.25;
}

function readRifts(game: Game): void {
  const age = game.frame - rifts.frame;
  // Reads again after 15 frames. A negative age means that the frame counter went back, and the
  // kept values are then not used.
  if (rifts.frame >= 0 && age >= 0 && age < RIFT_EVERY) return;
  const chance = 100 * G.Devil.chance(game);
  const holy = chance * holyShare(game);
  // The two parts add up to the whole chance: 40 percent with a share of 0.25 gives 10 for holy
  // and 30 for deal.
  set(rifts, { deal: chance - holy, holy, frame: game.frame });
}

function follow({ sign, eps }: Row, value: number): Reading {
  let reading = readings.get(sign);
  if (!reading) {
    // A first value is taken as it is, so nothing pops up when the column appears.
    reading = { shown: value, left: 0, delta: 0, next: value, held: 0 };
    readings.set(sign, reading);
    quietColumn.forget();
  }
  // Counts down before the early returns, so a change runs out whether or not the value moves
  // again.
  if (reading.left > 0) reading.left--;
  // Back at the shown value, the wait is cancelled: a brief flicker never shows.
  if (Math.abs(value - reading.shown) < eps) {
    reading.held = 0;
    return reading;
  }
  // Compared with the first value of the wait, not the latest, so a number that keeps climbing
  // starts the wait anew once it has moved by eps.
  const holds = reading.held > 0 && Math.abs(value - reading.next) < eps;
  reading.held = holds ? reading.held + 1 : 1;
  if (!holds) reading.next = value;
  if (reading.held < HOLD) return reading;
  // Adds to a change that still shows: +1 followed by +0.5 reads +1.50. Once that has run out, the
  // sum starts from zero.
  reading.delta = (reading.left > 0 ? reading.delta : 0) + reading.next - reading.shown;
  reading.shown = reading.next;
  reading.left = SHOW;
  reading.held = 0;
  // The kept picture still has the old number.
  quietColumn.forget();
  return reading;
}

/** Nothing moves while no change shows. */
function followAll(game: Game, player: Player, rows: readonly Row[]): boolean {
  let quiet = true;
  for (const row of rows) {
    const value = row.value(player, game);
    // An infinite or undefined result, such as 60 / 0, is skipped and leaves the last reading
    // alone. The loop does not stop at the first moving row, since the others must be followed
    // too.
    if (Number.isFinite(value) && follow(row, value).left > 0) quiet = false;
  }
  return quiet;
}

/** The column makes way for whoever walks behind it. */
function fade(game: Game, { first, step }: Shape, bottom: number): void {
  const behind = game.players.some(({ dead, x, y }) => {
    // Players stand in the room's space, the column on the screen, so the camera's offset comes
    // off first.
    const screenY = y - game.camY;
    return !dead && x < 150 && screenY > first - step - 30 && screenY < bottom + 40;
  });
  column.alpha = G.M.approach(column.alpha, behind ? 0.3 : 1, 0.08);
}

function drawRow(ctx: Ctx, row: Row, { shown, left, delta }: Reading, shape: Shape, y: number): void {
  const { HUD } = G;
  const { w, rowH, textSize } = shape;
  // Two changes may cancel out to a difference of zero; then left still counts down, but nothing
  // is tinted.
  const changes = left > 0 && Math.abs(delta) >= row.eps;
  const up = delta > 0;
  // Half a sine wave over the first 16 frames: 0 at 170 left, 1 at 162, and 0 again from 154 on.
  const bump = changes ? Math.sin((Math.PI * Math.max(0, left - (SHOW - POP))) / POP) : 0;
  // Full until 40 frames are left, then fading: 20 left gives 0.5.
  const share = Math.min(1, left / FADE);
  const top = y - rowH / 2;
  box(ctx, LEFT, top, w, rowH, 6, "rgba(0,0,0,.35)");
  if (changes) {
    const tint = up ? "#7fe07f" : "#ff5a5a";
    const line = HUD.rgba(tint, 0.7 * share);
    box(ctx, LEFT, top, w, rowH, 6, HUD.rgba(tint, (0.1 + 0.25 * bump) * share), line);
  }
  const side = (rowH + 2) * (1 + 0.3 * bump);
  ctx.drawImage(statIcon(row.sign), 24 - side / 2, y - side / 2, side, side);
  const ink = changes ? (up ? "#c8ffc8" : "#ffc8c8") : "#fff";
  HUD.text(ctx, row.text(shown), 39, y + 1, textSize, ink);
  if (!changes) return;
  // The sign is set by hand and the amount printed without one, so a loss does not get two.
  const text = (up ? "+" : "-") + row.text(Math.abs(delta));
  faded(ctx, share, () => HUD.text(ctx, text, LEFT + w + 6, y + 1, 7, up ? "#7fe07f" : "#ff6b6b"));
}

function drawRows(ctx: Ctx, shape: Shape): void {
  ctx.imageSmoothingEnabled = false;
  shape.rows.forEach((row, i) => {
    // A row whose value has never been finite has no reading, and its place stays empty.
    const reading = readings.get(row.sign);
    if (reading) drawRow(ctx, row, reading, shape, shape.first + i * shape.step);
  });
}

/** The row under the pointer, or -1. */
function pointedRow({ w, first, step, rows }: Shape): number {
  const { x, y } = G.Input.mouse;
  // The half is there because first is the middle of a row: with first 186 and step 23, y 200
  // gives 1.1 and so row 1.
  const i = Math.floor((y - first) / step + 0.5);
  return x >= LEFT && x < LEFT + w && i >= 0 && i < rows.length ? i : -1;
}

function drawName(ctx: Ctx, { name: naming }: Row, x: number, y: number): void {
  const { HUD } = G;
  // Names given as functions are resolved only now, when the tables they need exist.
  const name = typeof naming === "string" ? naming : naming();
  box(ctx, x, y - 8, Math.ceil(HUD.measure(ctx, name, 6)) + 14, 16, 5, "rgba(14,10,24,.92)", HUD.rgba(GOLD, 0.6));
  HUD.text(ctx, name, x + 7, y + 1, 6);
}

export function setupStatsColumn(): void {
  extend<Hud, StatsColumn>(G.HUD, {
    statsColumn(ctx, game) {
      const { HUD } = G;
      const { player } = game;
      // Cleared before any return, so that a hidden column does not hold a place against the
      // party's cards.
      HUD._statsBottom = 0;
      HUD._statsAnchored = false;
      if (!player || !G.Settings.hudStats || game.floorCardT > 0) return;
      // Another player's numbers are no change of this one's: without the reset, the differences
      // between the two would pop up.
      if (column.player !== player) {
        column.player = player;
        readings.clear();
        rifts.frame = -1;
      }
      const shape = shapeOf(game);
      const bottom = shape.first - shape.rowH / 2 + shape.rows.length * shape.step;
      // Set before the check for icons, so the place is already kept while they are not there yet.
      HUD._statsBottom = bottom;
      HUD._statsAnchored = shape.anchored;
      if (!shape.rows.every(({ sign }) => hasStatIcon(sign))) return;
      // Must come before followAll, whose rift rows return what is stored here.
      if (shape.rows === WITH_RIFTS) readRifts(game);
      const quiet = followAll(game, player, shape.rows);
      fade(game, shape, bottom);
      const pointed = pointedRow(shape);
      faded(ctx, column.alpha, () => {
        if (quiet && pointed < 0) {
          const top = shape.first - shape.rowH / 2;
          const area = { x: LEFT - 2, y: top - 2, w: shape.w + 5, h: bottom - top + 5 };
          // The rows and the step go along with the area, as the picture depends on them too.
          quietColumn.draw(ctx, area, [shape.rows, shape.step], (own) => drawRows(own, shape));
        } else drawRows(ctx, shape);
      });
      // Outside the faded part, so the name stays readable while the column itself is down to 0.3.
      if (pointed >= 0) drawName(ctx, shape.rows[pointed], LEFT + shape.w + 8, shape.first + pointed * shape.step);
    },
  });
}
