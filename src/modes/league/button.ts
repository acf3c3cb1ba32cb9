/** The button in the middle of a gym. It acts once a visit: a player who stays on it does nothing more. */
import { Entity } from "../../combat/entity";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { drawButton } from "./button-draw";
import { blocking } from "./state";
import { pressButton, stopWave } from "./waves";

export class GreedButton extends Entity {
  t = 0;
  /** Steps left of its pressed look. */
  press = 0;
  /** Whether the next step on it starts a fight, or stops the waves. */
  armed = true;
  spikeArmed = false;
  /** Steps in which it stops nothing, after a refusal. */
  block = 0;

  constructor(x: number, y: number) {
    super(x, y);
    this.kind = "greed";
    this.r = 26;
  }

  update(room: Room, game: Game): void {
    this.t++;
    if (this.press > 0) this.press--;
    if (this.block > 0) this.block--;
    const { liga: state } = game;
    if (!state) return;
    const visitor = game.players.find(
      (player) => !player.dead && G.M.dist(player.x, player.y, this.x, this.y) < this.r + 6,
    );
    if (state.phase === "wave" || state.phase === "gap") {
      if (!visitor) this.spikeArmed = true;
      else if (this.spikeArmed && this.block === 0) {
        this.spikeArmed = false;
        stopWave(game, visitor, this);
      }
      this.armed = !visitor;
      return;
    }
    this.spikeArmed = false;
    if (!visitor) this.armed = true;
    else if (this.armed && state.phase === "idle" && room.cleared && !blocking(game)) {
      this.armed = false;
      pressButton(game);
    }
  }

  draw(ctx: CanvasRenderingContext2D, game: Game): void {
    drawButton(ctx, this, game);
  }
}
