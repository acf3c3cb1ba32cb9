/** The way from room to room and down to the next floor, and the short screen effects that go with it. */
import type { Trapdoor, TrapRoute } from "../../combat/things/trapdoor";
import type { Vector } from "../../core/math";
import { extend, G } from "../../namespace";
import type { Side } from "../../world/floors/plan";
import type { Game } from "../game";

/** "in" and "iris" let play go on; the others hold the room still. */
export interface Transition {
  dir: "slide" | "in" | "room" | "floor" | "iris" | "dying";
  /** Steps left. */
  t: number;
  T?: number;
  side?: Side | null;
  /** The picture of the room left behind. */
  snap?: HTMLCanvasElement;
  /** Key of the room to go to. */
  target?: string;
  x?: number;
  y?: number;
  /** Of a fall: the way that the run was on until then. */
  before?: Pick<Game, "route" | "alt">;
}

export interface GameRoomChanges {
  /** Through the door on that side. */
  changeRoom(side: Side): void;
  slideRoom(side: Side, switchTo: () => void): void;
  nextFloor(trapdoor?: Vector & { route?: TrapRoute }): void;
  /** One step of the change in progress. True when the room may move in the same step. */
  stepTransition(): boolean;
}

declare module "../game" {
  interface Game extends GameRoomChanges {}
}

/** An effect that lasts for one room alone ends with it. */
function endRoomEffects(game: Game): void {
  for (const player of game.players) player.tempDmgMult = 1;
}

/** Whoever comes out of a hidden or a locked room opened the way from inside. */
function openBehind(game: Game, side: Side, from: string): void {
  const door = game.room?.doors[G.OPP[side]];
  if (!door) return;
  const wasHidden = door.state === "hidden" && from === "secret";
  const wasLocked = door.state === "locked" && (from === "treasure" || from === "shop");
  if (wasHidden || wasLocked) door.state = "open";
}

function arrive(game: Game, { target, side }: Transition): void {
  game.room = game.getRoom(target as string); // a jump always names its room
  game.room.enter(side ? G.OPP[side] : null);
  endRoomEffects(game);
  game.transition = { dir: "in", t: 10 };
}

function fallToNext(game: Game): void {
  game.floorIndex += game.floorDef?.curse === "laberinto" ? 2 : 1;
  game.hidePlayers = false;
  endRoomEffects(game);
  game.transition = null;
  game.newFloor();
}

/** The party lies there for a moment before the end screen. */
function stepDying(game: Game, change: Transition): void {
  if (change.t % 2 === 0) game.room?.update(game);
  if (change.t > 0) return;
  const won = game.winT !== null; // a victory that is only seconds away counts
  game.winT = null;
  game.transition = null;
  game.state = won ? "win" : "dead";
  game.endT = 0;
  game.endRun(won);
  if (G.Coop.isHost) G.Coop.sendEnd(won);
}

function pictureWithoutPlayers(game: Game): HTMLCanvasElement {
  game.hidePlayers = true;
  try {
    return game.snapshot("slide", false);
  } finally {
    game.hidePlayers = false;
  }
}

export function setupRoomChanges(): void {
  extend<Game, GameRoomChanges>(G.Game.prototype, {
    changeRoom(side) {
      const left = this.room;
      const target = left?.doors[side]?.to;
      if (!left || !target) return;
      this.slideRoom(side, () => {
        this.room = this.getRoom(target);
        openBehind(this, side, left.type);
        this.room.enter(G.OPP[side]);
        endRoomEffects(this);
        this.saveRun();
      });
    },

    slideRoom(side, switchTo) {
      if (G.Settings.reduceMotion) {
        switchTo();
        this.transition = { dir: "in", t: 6, T: 6 };
        return;
      }
      const snap = pictureWithoutPlayers(this);
      switchTo();
      this.transition = { dir: "slide", t: 16, T: 16, side, snap };
    },

    nextFloor(trapdoor) {
      G.Audio.stairs();
      const isTrapdoor = (object: { kind: string }): object is Trapdoor => object.kind === "trapdoor";
      const way = trapdoor ?? this.room?.others.find(isTrapdoor);
      const before = { route: this.route, alt: this.alt };
      if (way?.route === "alt") this.alt = true;
      else if (way?.route) this.route = way.route;
      const { x, y } = way ?? (this.player as Vector); // somebody must have stepped on it
      this.transition = { dir: "floor", t: 70, T: 70, x, y, before };
      this.hidePlayers = true;
    },

    stepTransition() {
      const change = this.transition;
      if (!change) return true;
      change.t--;
      if (change.dir === "dying") {
        stepDying(this, change);
        return false;
      }
      if (change.dir === "floor") this.hidePlayers = true;
      if (change.t <= 0) {
        if (change.dir === "room") arrive(this, change);
        else if (change.dir === "floor") fallToNext(this);
        else this.transition = null;
        if (change.snap) change.snap.width = 0; // the largest of all pictures, and nobody looks at it any more
      }
      return change.dir === "in" || change.dir === "iris";
    },
  });
}
