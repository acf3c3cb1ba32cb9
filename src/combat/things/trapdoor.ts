/** The way to the next floor, which rumbles open after a boss fell. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { Entity } from "../entity";

declare module "../../namespace" {
  interface Namespace {
    Trapdoor: typeof Trapdoor;
  }
}

export type TrapRoute = "alt" | "dark" | "light";

export class Trapdoor extends Entity {
  /** Players fall only into a "trapdoor". */
  declare kind: "trapdoor_opening" | "trapdoor";
  phase: "rumble" | "open" | "ready" | "shut" | "closed" = "rumble";
  /** Steps that it rumbles, and that it takes to open or to shut. */
  readonly RUMBLE = 55;
  readonly OPEN = 32;
  /** Steps in the phase. */
  t = 0;
  route?: TrapRoute;
  /** Cracked and shut until a blast uncovers it. */
  hiddenAlt?: boolean;

  constructor(x: number, y: number) {
    super(x, y);
    this.kind = "trapdoor_opening";
    this.r = 18;
  }

  update(room: Room, game: Game): void {
    this.tick();
    this.t++;
    if (this.phase === "rumble") this.rumble(room, game);
    else if (this.phase === "open" && this.t >= this.OPEN) {
      this.enter("ready");
      this.kind = "trapdoor";
      G.Audio.stairs();
    } else if (this.phase === "shut" && this.t >= this.OPEN) {
      this.enter("closed");
      game.shake = Math.max(game.shake, 6);
      G.Audio.rock();
    }
  }

  rumble(room: Room, game: Game): void {
    const { x, y, t } = this;
    const pal = game.floorDef?.pal ?? null;
    if (t % 6 === 0) game.shake = Math.max(game.shake, 3 + t / 12);
    if (t % 9 === 0) {
      const dustX = x + 50 * (G.FX.hash(t, 1) - 0.5);
      G.FX.dust(room, dustX, y + 6 + 24 * (G.FX.hash(t, 2) - 0.5), pal?.rockDark ?? "#555");
    }
    if (t % 14 === 0) G.Audio.rock();
    if (t < this.RUMBLE) return;
    this.enter("open");
    G.Audio.explode();
    game.shake = Math.max(game.shake, 14);
    G.FX.trapdoorBurst(room, x, y, pal);
  }

  enter(phase: Trapdoor["phase"]): void {
    this.phase = phase;
    this.t = 0;
  }

  /** Nobody falls in from now on, though it takes its time to shut. */
  close(): void {
    if (this.phase === "closed" || this.phase === "shut") return;
    this.enter(this.phase === "rumble" ? "closed" : "shut");
    this.kind = "trapdoor_opening";
  }

  reopen(): void {
    if (this.phase === "closed" || this.phase === "shut") this.enter("rumble");
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { x, y, animT, phase, t, route } = this;
    const look = route ? G.FX.TRAP_ROUTES[route] : undefined;
    if (phase === "shut") G.FX.drawTrapdoor(ctx, x, y, animT, "open", 1 - t / this.OPEN, look);
    else if (phase === "closed") G.FX.drawTrapdoor(ctx, x, y, animT, route === "alt" ? "cracked" : "rumble", 0, look);
    else G.FX.drawTrapdoor(ctx, x, y, animT, phase, t / (phase === "rumble" ? this.RUMBLE : this.OPEN), look);
  }
}

export function setupTrapdoor(): void {
  G.Trapdoor = Trapdoor;
}
