/** A wave through the ground: it passes under whoever flies. */
import type { Player } from "../../../combat/player/player";
import type { Effect } from "../../../fx/effect";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { stun } from "../../bodies";
import { canBeStruck, simulates } from "../../flags";
import { hitShot, pushFrom, strike } from "../strikes";
import { gapTo } from "../targets";
import { drawQuake } from "./quake-draw";

/** Steps that are seen after it has struck. */
const SEEN = 56;
/**
 * Given to stun for each enemy that survives, bosses excepted.
 */
const STUN = 26;
const PUSH = 6;
/** Through it one still sees who stamped. */
const CORE = "rgba(255,255,255,.45)";

/** A stone thrown up, from where it lies in the end. */
export interface Debris {
  /**
   * Offset from the quake's centre; drift is added to it when drawn.
   */
  gx: number;
  gy: number;
  vx: number;
  vy: number;
  /** Size, and colour. */
  s: number;
  /**
   * Index into the three STONES of the drawing, so it must stay within 0 to 2.
   */
  c: number;
}

/** A main weapon's, and one that goes off by itself. */
const SCALES = {
  main: { stones: 12, throw: 4.5, puffs: 16 },
  second: { stones: 6, throw: 2.5, puffs: 8 },
};

export class WQuake implements Effect {
  x: number;
  y: number;
  R: number;
  /** Steps until it strikes. */
  t: number;
  /**
   * Without a player the quake is shown but strikes nobody.
   */
  p: Player | null;
  dmg: number;
  sec: boolean;
  life: number;
  fired = false;
  age = 0;
  deb: Debris[] = [];
  dead = false;
  /**
   * Only declared, so no field is created that would hide a value set on the prototype.
   */
  declare acts: boolean;

  constructor(x: number, y: number, radius: number, delay: number, player: Player | null, dmg: number, sec: boolean) {
    this.x = x;
    this.y = y;
    this.R = radius;
    this.t = delay;
    this.p = player;
    this.dmg = dmg;
    this.sec = sec;
    // With a delay of 9 it fires in the tenth update and dies in the 65th, at age 56, just as its
    // stones have faded out.
    this.life = delay + SEEN;
  }

  update(): void {
    if (!this.fired) {
      if (this.t <= 0) this.fire();
      else this.t--;
    }
    // Checked again instead of in an else, so the step that fires already counts as age 1.
    if (this.fired) this.age++;
    if (--this.life <= 0) this.dead = true;
  }

  fire(): void {
    // Set before the room is looked up: without a room nothing happens, but it is not tried again
    // and the effect simply runs out.
    this.fired = true;
    const { game } = G;
    const room = game?.room;
    if (!room) return;
    this.throwStones();
    this.show(room, game);
    if (this.p && simulates()) this.strike(this.p, room, game);
  }

  throwStones(): void {
    const { stones, throw: force } = SCALES[this.sec ? "second" : "main"];
    // A main quake of radius 82 throws round(12 + 5.86) = 18 stones.
    const count = Math.round(stones + this.R / 14);
    this.deb = Array.from({ length: count }, (_, i) => {
      const angle = Math.random() * 2 * Math.PI;
      const away = this.R * (0.12 + 0.85 * Math.random());
      return {
        gx: Math.cos(angle) * away,
        gy: 0.55 * Math.sin(angle) * away,
        vx: 1.2 * (Math.random() - 0.5),
        vy: -(3 + Math.random() * force),
        s: 2 + Math.floor(3 * Math.random()),
        c: i % 3,
      };
    });
  }

  show(room: Room, game: Game): void {
    const { x, y, R, sec } = this;
    const { FX } = G;
    const mark = FX.ground(room, "quake", x, y, { force: true });
    // The radius is set afterwards, and only if a ground mark was handed back.
    if (mark) mark.R = R;
    const flash = new FX.Flash(x, y, Math.min(120, 0.7 * R), 10, "#f0d8a8", { alpha: 0.75, core: CORE });
    FX.push(room, flash, true);
    const { puffs } = SCALES[sec ? "second" : "main"];
    for (let k = 0; k < puffs; k++) {
      const angle = (2 * Math.PI * k) / puffs + 0.2;
      // Puffs take turns between an inner and an outer ring.
      const away = R * (k % 2 ? 0.9 : 0.55);
      const colour = k % 2 ? "#b0a090" : "#8a7a62";
      FX.dust(room, x + Math.cos(angle) * away, y + 0.5 * Math.sin(angle) * away, colour);
    }
    // A main quake of radius 82 shakes by about 10.7; from 198 on the cap of 16 holds. A stronger
    // shake already running is kept.
    game.shake = Math.max(game.shake, sec ? 4 : Math.min(16, 7 + R / 22));
    if (!sec) game.freeze(3);
    G.Audio.quake();
  }

  strike(player: Player, room: Room, game: Game): void {
    const { x, y, R, dmg, sec } = this;
    // One shot serves all enemies, so they share its damage, while pushFrom below turns it for
    // each of them.
    const wave = hitShot(player, x, y, 0, dmg, room, game, { r: R, wpn: "quake", sec });
    for (const enemy of room.enemies) {
      // An enemy exactly at the edge is not struck.
      if (enemy.flying || !canBeStruck(enemy) || gapTo(enemy, x, y) >= R) continue;
      // Has to come before the knock below, which reads its direction from wave.vx and wave.vy.
      pushFrom(wave, x, y, enemy);
      strike(enemy, wave.dmg, wave, room, game);
      // Bosses take the damage but are neither stunned nor knocked away.
      if (enemy.dead || enemy.boss) continue;
      stun(enemy, STUN);
      // The 1 keeps a shot without speed from dividing by zero; the knock is then nothing.
      const distance = Math.hypot(wave.vx, wave.vy) || 1;
      enemy.knockX += (wave.vx / distance) * PUSH;
      enemy.knockY += (wave.vy / distance) * PUSH;
    }
    room.breakPropsNear(x, y, 0.8 * R, game);
    // Rocks break only close to the centre, props across most of the radius.
    room.breakRocksNear(x, y, 0.35 * R, game);
  }

  draw(ctx: CanvasRenderingContext2D): void {
    drawQuake(ctx, this);
  }
}
