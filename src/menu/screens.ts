/**
 * How a screen of its own joins the game: its state gets a step, a picture and a piece of music. The game's own step
 * runs first, and a state entered in a step is run from the next one on, so no key or click counts twice.
 */
import type { TrackName } from "../core/sound/music-tracks";
import type { Game, GameState } from "../game/game";
import { G, set, wrap } from "../namespace";

export interface Screen {
  step(game: Game): void;
  draw(game: Game, ctx: CanvasRenderingContext2D): void;
  music: TrackName;
}

const SCREENS: Partial<Record<GameState, Screen>> = {};
const everyStep: ((game: Game) => void)[] = [];

/** `always` runs before every step, in every state. */
export function installScreens(screens: Partial<Record<GameState, Screen>>, always?: (game: Game) => void): void {
  set(SCREENS, screens);
  if (always) everyStep.push(always);
}

export function setupScreens(): void {
  const game = G.Game.prototype;

  wrap(
    game,
    "update",
    (former) =>
      function (this: Game) {
        for (const always of everyStep) always(this);
        const { state } = this;
        former.call(this);
        const screen = SCREENS[state];
        if (!screen || this.state !== state || G.Account.ui?.visible) return;
        screen.step(this);
        this.canvas.style.cursor = this.hoverUI ? "pointer" : "";
      },
  );

  wrap(
    game,
    "draw",
    (former) =>
      function (this: Game) {
        const screen = SCREENS[this.state];
        if (!screen) {
          former.call(this);
          return;
        }
        const { ctx } = this;
        ctx.save();
        ctx.fillStyle = "#000";
        ctx.fillRect(0, 0, G.C.W, G.C.H);
        screen.draw(this, ctx);
        ctx.restore();
      },
  );

  wrap(
    game,
    "musicKey",
    (former) =>
      function (this: Game) {
        const screen = SCREENS[this.state];
        return screen ? G.Music.menu(screen.music) : former.call(this);
      },
  );
}
