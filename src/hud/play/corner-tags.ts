/**
 * Small tags left of the map: the run's clock, frames a second, saving, and the connection. Each stands against the box
 * that the one before it left in the same frame.
 */
import { page } from "../../core/page";
import type { Game, Rect } from "../../game/game";
import { clockText } from "../../game/run/phrases";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { box } from "../kit/paths";
import { KeptPanel } from "./kept-panel";

export interface CornerTags {
  runTimer(ctx: Ctx, game: Game): void;
  fpsTag(ctx: Ctx): void;
  saveTag(ctx: Ctx, game: Game): void;
  pingTag(ctx: Ctx, game: Game): void;
  /** In the middle, below a boss's bar. */
  netNote(ctx: Ctx, game: Game, bossBarShown: boolean): void;
  /** The note's lower edge, 0 without one. */
  _noteBottom?: number;
  /**
   * Where the clock was drawn last. The other tags line up with it, or with the right edge if
   * there is none.
   */
  _timerBox?: Rect | null;
  /**
   * The same for the frame rate; the ping prefers this box to the clock's.
   */
  _fpsBox?: Rect | null;
  /** When the frame rate was drawn last, by the monotonic clock. */
  _fpsAt?: number;
}

declare module "../hud" {
  interface Hud extends CornerTags {}
}

const TOP = 10;
const FILL = "rgba(10,8,18,.55)";
const LINE = "rgba(255,255,255,.12)";
const INK = "#e8e8f0";
/** How long a good upload shows, and fades, in ms. */
const SAVED = { shown: 2200, fade: 400 };

/**
 * Eight units left of the map, or of the screen's edge when the map is off. Until the map's own
 * left edge is known it is taken to be 90 wide.
 */
function rightEdge(): number {
  const { HUD, Settings, C } = G;
  return (Settings.minimap ? (HUD.mmLeft ?? C.W - 90) : C.W) - 8;
}

const endOf = (rect: Rect): number => rect.x + rect.w;
const bottomOf = (rect: Rect): number => rect.y + rect.h;

/**
 * A dead second boss no longer counts, so its room is given back. The notices ask this too, and so
 * agree with `netNote` about the number of bars.
 */
export const hasSecondBoss = ({ room }: Game): boolean => Boolean(room?.boss2 && !room.boss2.dead);

function drawClock(ctx: Ctx, x: number, y: number): void {
  ctx.beginPath();
  ctx.arc(x, y, 5, 0, 2 * Math.PI);
  // Lifts the pen; otherwise a line would run from the end of the ring to the tip of the hand.
  ctx.moveTo(x, y - 3);
  ctx.lineTo(x, y);
  ctx.lineTo(x + 2.5, y + 1);
  ctx.lineWidth = 1.5;
  ctx.strokeStyle = "#c8c8d4";
  ctx.stroke();
}

const clock = new KeptPanel();

function drawDisk(ctx: Ctx, x: number, y: number, colour: string): void {
  ctx.fillStyle = colour;
  ctx.fillRect(x, y, 10, 10);
  ctx.fillStyle = "#10101c";
  ctx.fillRect(x + 2, y, 6, 3);
  ctx.fillRect(x + 2, y + 6, 6, 4);
  // Back to the tag's colour for the small slot, which lies on the dark patch just drawn.
  ctx.fillStyle = colour;
  ctx.fillRect(x + 5, y, 2, 2);
}

interface SaveState {
  text: string;
  colour: string;
  line: string;
  alpha: number;
}

/**
 * `now` has to come from the same clock as `okAt`. Null means that there is nothing to show.
 */
function saveState(now: number): SaveState | null {
  const { okAt, failN, dirty, keepRemote } = G.RunStore;
  // Asked first, so the warning hides a success that is still fresh. A single failure is not
  // shown, nor are several once nothing is left to save.
  if ((failN >= 2 && dirty) || keepRemote) {
    // Swings between 0.4 and 1, about once in 1.1 seconds.
    const alpha = 0.7 + 0.3 * Math.sin(now / 180);
    return { text: "SIN GUARDAR", colour: "#ff6b6b", line: "rgba(255,107,107,.5)", alpha };
  }
  // After 2000 ms 200 are left, which is half of the fading time, so the tag is at half strength;
  // from 2200 ms on it is gone.
  const left = SAVED.shown - (now - okAt);
  if (left <= 0) return null;
  const alpha = Math.min(1, left / SAVED.fade);
  return { text: "GUARDADO", colour: "#7fe07f", line: "rgba(127,224,127,.35)", alpha };
}

export function setupCornerTags(): void {
  extend<Hud, CornerTags>(G.HUD, {
    // Has to run before the other tags of a frame, since they are placed by the box it leaves.
    runTimer(ctx, game) {
      const { HUD } = G;
      const text = clockText(game.runT);
      // 22 units before the text for the little clock, and 12 behind it.
      const w = HUD.asIs.measure(ctx, text, 9) + 34;
      const x = rightEdge() - w;
      HUD._timerBox = { x, y: TOP, w, h: 20 };
      // All that the painter draws follows from the box and the text, and both are handed over.
      // Anything else that it came to depend on would have to join them.
      clock.draw(ctx, HUD._timerBox, [text], (own) => {
        box(own, x, TOP, w, 20, 10, FILL, LINE);
        drawClock(own, x + 12, 20);
        HUD.asIs.plain(own, text, x + 22, 21, 9, INK, "left");
      });
    },

    fpsTag(ctx) {
      const { HUD, Perf } = G;
      const rate = G.fps();
      const text = `${rate} FPS${Perf.level > 0 ? ` E${Perf.level}` : ""}`;
      const colour = rate >= 50 ? "#5fe08a" : rate >= 30 ? GOLD : "#ff6b6b";
      const timer = HUD._timerBox;
      const w = HUD.asIs.measure(ctx, text, 8) + 28;
      // Right edges are aligned: the tag hangs 4 below the clock, at y 34, or takes the clock's
      // place in the corner.
      const x = (timer ? endOf(timer) : rightEdge()) - w;
      const y = timer ? bottomOf(timer) + 4 : TOP;
      HUD._fpsBox = { x, y, w, h: 18 };
      ctx.save();
      box(ctx, x, y, w, 18, 9, FILL, LINE);
      ctx.fillStyle = colour;
      for (const [dx, h] of [
        [8, 3],
        [11.5, 5.5],
        [15, 8],
      ]) {
        // Counted up from a common foot at y + 13, so the three bars grow upwards.
        ctx.fillRect(x + dx, y + 13 - h, 2.5, h);
      }
      HUD.asIs.plain(ctx, text, x + 22, y + 10, 8, colour, "left");
      ctx.restore();
      HUD._fpsAt = page.now();
    },

    saveTag(ctx, game) {
      const { HUD } = G;
      if (G.Account.status !== "signedIn" || G.Coop.active || game.state !== "play") return;
      const state = saveState(page.time());
      if (!state) return;
      const timer = HUD._timerBox;
      const w = HUD.measure(ctx, state.text, 7) + 26;
      // Beside the clock rather than below it, where the frame rate hangs. One unit lower, its 18
      // units of height are centred on the clock's 20.
      const x = (timer ? timer.x - 6 : rightEdge()) - w;
      const y = timer ? timer.y + 1 : TOP;
      ctx.save();
      ctx.globalAlpha *= state.alpha;
      box(ctx, x, y, w, 18, 9, "rgba(10,8,18,.6)", state.line);
      drawDisk(ctx, x + 7, y + 4, state.colour);
      HUD.plain(ctx, state.text, x + 21, y + 10, 7, state.colour, "left");
      ctx.restore();
    },

    pingTag(ctx) {
      const { HUD, Settings } = G;
      const ping = Settings.netPing === "off" ? null : G.Coop.pingInfo();
      // On "auto" a good connection is silent: 80 ms shows nothing, 120 does, and so does a bad
      // one at any speed. Other settings than "off" show it whenever there is a ping.
      if (!ping || (Settings.netPing === "auto" && !ping.bad && ping.ms < 120)) return;
      const above = HUD._fpsBox ?? HUD._timerBox;
      const text = `${Math.round(ping.ms)} ms`;
      const w = HUD.asIs.measure(ctx, text, 7) + 18;
      const x = (above ? endOf(above) : rightEdge()) - w;
      const y = above ? bottomOf(above) + 3 : TOP;
      ctx.save();
      box(ctx, x, y, w, 15, 7.5, FILL, HUD.rgba(ping.color, 0.85));
      ctx.beginPath();
      ctx.arc(x + 8, y + 7.5, 2.5, 0, 2 * Math.PI);
      ctx.fillStyle = ping.color;
      ctx.fill();
      HUD.asIs.plain(ctx, text, x + 14, y + 8.5, 7, INK, "left");
      ctx.restore();
    },

    netNote(ctx, game, bossBarShown) {
      const { HUD } = G;
      const note = G.Coop.netNote();
      // Cleared before the early return, or the notices would go on making way for a note that has
      // vanished.
      HUD._noteBottom = 0;
      if (!note) return;
      const w = HUD.measure(ctx, note.text, 8) + 34;
      const x = Math.round((G.C.W - w) / 2);
      // Below no bar, one bar or two. With its height of 22 the note ends at 34, 84 or 134, and
      // notices keep 8 more away from that.
      const y = bossBarShown ? (hasSecondBoss(game) ? 112 : 62) : 12;
      HUD._noteBottom = y + 22;
      ctx.save();
      // A bad connection makes the whole note pulse between half and full strength.
      if (note.bad) ctx.globalAlpha *= 0.75 + 0.25 * Math.sin(game.frame / 8);
      box(ctx, x, y, w, 22, 11, "rgba(10,8,18,.82)", note.color, 1.5);
      ctx.beginPath();
      ctx.arc(x + 13, y + 11, 4, 0, 2 * Math.PI);
      ctx.fillStyle = note.color;
      ctx.fill();
      HUD.plain(ctx, note.text, x + 24, y + 12, 8, "#f0f0f8", "left");
      ctx.restore();
    },
  });
}
