/**
 * The first room of somebody's first run shows on its floor how to walk and how to shoot, without a word; on a touch
 * screen the two sticks say what they do. Each lesson goes once it was tried out for a moment, and neither comes back on
 * that device.
 */
import type { Player } from "../../combat/player/player";
import type { ActionId } from "../../core/input";
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { G, wrap } from "../../namespace";
import type { Room } from "../../world/room/room";
import { box, ellipse, rim } from "../kit/paths";
import { sheetLeft, sheetShown } from "./stats-panel";

type Ctx = CanvasRenderingContext2D;

const LEARNED = "gloomwell.firststeps";
const FADE = 45;
/** Steps for which each key is pressed. */
const BEAT = 40;
/** Drawn frames of doing it after which it is understood: one touched key is not. */
const PRACTICE = 24;
/** Read from the middle of the room, under its shadows. */
const SCALE = 1.4;
/** The floor's layer has one pixel for two units, and the font eight rows. */
const LETTERS = 16 / SCALE;
const GOLD = "#ffd23c";

interface Lesson {
  /** From the middle of the room. */
  x: number;
  keys: ActionId[];
  stick: "LS" | "RS";
  /** The touch control that does it. */
  control: "move" | "aim";
  /** The mouse does it too, unless the player turned that off. */
  mouse: boolean;
  done(): boolean;
  /** The small creature does what the key would make it do; `way` goes from 0 to 1. */
  act(ctx: Ctx, player: Player, x: number, y: number, press: Press, way: number): void;
}

interface Press {
  dx: number;
  dy: number;
  /** The creature's facing. */
  dir: number;
}

/** In the order of a lesson's keys, with the caps' places in the cluster. */
const PRESSES: Press[] = [
  { dx: 0, dy: -1, dir: 4 },
  { dx: -1, dy: 0, dir: 6 },
  { dx: 0, dy: 1, dir: 0 },
  { dx: 1, dy: 0, dir: 2 },
];
const CAPS = [
  { x: -12, y: 0 },
  { x: -39, y: 27 },
  { x: -12, y: 27 },
  { x: 15, y: 27 },
];

function drawSmall(ctx: Ctx, player: Player, anim: string, dir: number, x: number, y: number): void {
  const { Sprites, game } = G;
  const form = player.dex ?? player.char.dex;
  Sprites.drawShadow(ctx, x, y + 15, 12, 0.3 * ctx.globalAlpha);
  const frame = Sprites.frameAt(form, anim, game.frame);
  Sprites.draw(ctx, form, anim, dir, frame, x, y, 1.5, { alpha: ctx.globalAlpha });
}

const LESSONS: Lesson[] = [
  {
    x: -210,
    keys: ["up", "left", "down", "right"],
    stick: "LS",
    control: "move",
    mouse: false,
    done: () => Math.hypot(G.Input.move().x, G.Input.move().y) > 0,
    act(ctx, player, x, y, { dx, dy, dir }, way) {
      const step = 14 * Math.sin(Math.PI * way);
      drawSmall(ctx, player, "Walk", dir, x + dx * step, y + dy * step);
    },
  },
  {
    x: 210,
    keys: ["sUp", "sLeft", "sDown", "sRight"],
    stick: "RS",
    control: "aim",
    mouse: true,
    done: () => G.Input.shoot() !== null || G.Input.mouse.down,
    act(ctx, player, x, y, { dx, dy, dir }, way) {
      drawSmall(ctx, player, "Idle", dir, x, y);
      const flight = 18 + 34 * way;
      ellipse(ctx, x + dx * flight, y + dy * flight, 5, 5);
      ctx.fillStyle = player.color;
      ctx.fill();
      ctx.lineWidth = 1.5;
      ctx.strokeStyle = "rgba(0,0,0,.7)";
      ctx.stroke();
    },
  },
];

function drawKeys(ctx: Ctx, { keys }: Lesson, beat: number): void {
  const { HUD, Input } = G;
  for (const [i, key] of keys.entries()) {
    const { x, y } = CAPS[i];
    const pressed = i === beat ? 2 : 0;
    HUD.keycap(ctx, x, y + pressed, Input.keyName(Input.bindsOf(key)[0]), 24, LETTERS);
    if (pressed) rim(ctx, x - 1, y + pressed - 1, 26, 24, 5, GOLD, 2);
  }
}

/** With its left button held down. */
function drawMouse(ctx: Ctx, x: number, y: number): void {
  box(ctx, x - 12, y - 18, 24, 36, 11, "#3a3450", "#8a80a8", 1.5);
  box(ctx, x - 9, y - 15, 8, 13, 4, GOLD);
  box(ctx, x + 1, y - 15, 8, 13, 4, "#4c4566");
}

function drawLesson(ctx: Ctx, lesson: Lesson, player: Player, alpha: number): void {
  const { HUD, Input, Settings, C, game } = G;
  const beat = Math.floor(game.frame / BEAT) % PRESSES.length;
  const usesPad = Input.usingPad?.();
  const withMouse = lesson.mouse && !usesPad && Settings.mouseShoot;
  ctx.save();
  ctx.globalAlpha = alpha;
  ctx.translate(C.CX + lesson.x, C.CY);
  ctx.scale(SCALE, SCALE);
  box(ctx, -52, -86, withMouse ? 138 : 104, 142, 14, "rgba(8,6,14,.5)", "rgba(255,255,255,.16)", 2);
  if (usesPad) HUD.padGlyph(ctx, lesson.stick, 0, 24, 34);
  else drawKeys(ctx, lesson, beat);
  if (withMouse) drawMouse(ctx, 62, 31);
  lesson.act(ctx, player, 0, -44, PRESSES[beat], (game.frame % BEAT) / BEAT);
  ctx.restore();
}

/** Where neither a thumb nor the display covers it: beside the left stick, whose upper edge the numbers reach, and above the right one. */
function drawStickName(ctx: Ctx, { control }: Lesson, alpha: number): void {
  const { HUD, Touch, game } = G;
  const stick = Touch.CTRL.find(({ id }) => id === control)!; // the table has both
  const { x, y, r } = Touch.geo(stick);
  if (sheetShown() && x + r > sheetLeft()) return;
  ctx.save();
  ctx.globalAlpha = alpha;
  const nod = 3 * Math.sin(game.frame / 8);
  if (control === "move") {
    HUD.arrow(ctx, x + r + 12 + nod, y, "left", 5, GOLD);
    HUD.text(ctx, stick.name.toUpperCase(), x + r + 24, y, 10, GOLD);
  } else {
    HUD.arrow(ctx, x, y - r - 8 + nod, "down", 5, GOLD);
    HUD.text(ctx, stick.name.toUpperCase(), x, y - r - 24, 10, GOLD, "center");
  }
  ctx.restore();
}

/** A laptop that was touched once keeps its controls, and may still be played by keys. */
const byTouch = (): boolean => G.Touch.visible() && (G.Mobile.is || G.Input.lastDevice === "touch");

export function setupFirstSteps(): void {
  let learned = page.stored(LEARNED) !== null || !page.live;
  /** Drawn frames for which each lesson was tried, and those since it was understood. */
  const tried = LESSONS.map(() => 0);
  const since = LESSONS.map(() => 0);

  const isFirst = ({ state, room, floorIndex, players }: Game): boolean =>
    !learned && state === "play" && room?.type === "start" && floorIndex === 0 && players.length === 1;

  const teach = (game: Game, draw: (lesson: Lesson, alpha: number) => void): void => {
    for (const [i, lesson] of LESSONS.entries()) {
      if (!game.transition && lesson.done()) tried[i]++;
      if (tried[i] >= PRACTICE) since[i]++;
      if (since[i] < FADE) draw(lesson, 1 - since[i] / FADE);
    }
    if (since.some((frames) => frames < FADE)) return;
    learned = true;
    page.store(LEARNED, "1");
  };

  wrap(
    G.Room.prototype,
    "drawFloorLife",
    (former) =>
      function (this: Room, ctx, game) {
        former.call(this, ctx, game);
        const { player } = game;
        if (!player || this !== game.room || !isFirst(game) || byTouch()) return;
        teach(game, (lesson, alpha) => drawLesson(ctx, lesson, player, alpha));
      },
  );

  wrap(G.HUD, "draw", (former) => (ctx, game) => {
    former.call(G.HUD, ctx, game);
    if (!isFirst(game) || !byTouch()) return;
    teach(game, (lesson, alpha) => drawStickName(ctx, lesson, alpha));
  });
}
