/**
 * How a screen of its own joins the game: its state gets a step, a picture and a piece of music. The game's own step
 * runs first, and a state entered in a step is run from the next one on, so no key or click counts twice.
 */
import type { Game, GameState } from "../game/game";
import { G, wrap } from "../namespace";

export interface Screen {
  step(game: Game): void;
  draw(game: Game, ctx: CanvasRenderingContext2D): void;
  /** Of the menu's pieces. */
  music: string;
}

/** Later screens lie outside earlier ones. `always` runs before every step, in every state. */
export function installScreens(
  screens: Partial<Record<GameState, Screen>>,
  always: (game: Game) => void = () => {},
): void {
  const game = G.Game.prototype;

  wrap(
    game,
    "update",
    (former) =>
      function (this: Game) {
        always(this);
        const { state } = this;
        former.call(this);
        const screen = screens[state];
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
        const screen = screens[this.state];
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
        const screen = screens[this.state];
        return screen ? G.Music.menu(screen.music) : former.call(this);
      },
  );
}
