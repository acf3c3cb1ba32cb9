/**
 * The first room of somebody's first run shows on its floor how to walk and how to shoot, without a word. Each picture
 * goes as soon as it was understood, and neither comes back on that device.
 */
import type { Player } from "../combat/player";
import type { ActionId } from "../core/input";
import { page } from "../core/page";
import type { Game } from "../game/game";
import { box, ellipse } from "../hud/paths";
import { G, wrap } from "../namespace";
import type { Room } from "../world/room";

type Ctx = CanvasRenderingContext2D;

const LEARNED = "gloomwell.firststeps";
const FADE = 45;
/** Steps for which each key is pressed. */
const BEAT = 40;

interface Lesson {
  /** From the middle of the room. */
  x: number;
  keys: ActionId[];
  stick: "LS" | "RS";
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

function drawLesson(ctx: Ctx, lesson: Lesson, player: Player, alpha: number): void {
  const { HUD, Input, C, game } = G;
  const x = C.CX + lesson.x;
  const y = C.CY;
  const beat = Math.floor(game.frame / BEAT) % PRESSES.length;
  ctx.save();
  ctx.globalAlpha = alpha;
  box(ctx, x - 58, y - 92, 116, 148, 14, "rgba(8,6,14,.34)", "rgba(255,255,255,.1)", 2);
  if (Input.usingPad?.()) {
    HUD.padGlyph(ctx, lesson.stick, x, y + 24, 34);
  } else {
    for (const [i, key] of lesson.keys.entries()) {
      ctx.globalAlpha = alpha * (i === beat ? 1 : 0.55);
      const pressed = i === beat ? 2 : 0;
      HUD.keycap(ctx, x + CAPS[i].x, y + CAPS[i].y + pressed, Input.keyName(Input.bindsOf(key)[0]));
    }
  }
  ctx.globalAlpha = alpha;
  lesson.act(ctx, player, x, y - 46, PRESSES[beat], (game.frame % BEAT) / BEAT);
  ctx.restore();
}

export function setupFirstSteps(): void {
  let learned = page.stored(LEARNED) !== null || !page.live;
  /** Drawn frames since each lesson was understood. */
  const since = LESSONS.map(() => 0);

  const wanted = (room: Room, game: Game): boolean =>
    !learned && room.type === "start" && game.floorIndex === 0 && game.players.length === 1 && !G.Mobile.touchUi();

  wrap(
    G.Room.prototype,
    "drawFloorLife",
    (former) =>
      function (this: Room, ctx, game) {
        former.call(this, ctx, game);
        const { player } = game;
        if (!player || !wanted(this, game)) return;
        for (const [i, lesson] of LESSONS.entries()) {
          if (since[i] > 0 || (!game.transition && lesson.done())) since[i]++;
          if (since[i] < FADE) drawLesson(ctx, lesson, player, 0.9 * (1 - since[i] / FADE));
        }
        if (since.some((frames) => frames < FADE)) return;
        learned = true;
        page.store(LEARNED, "1");
      },
  );
}
