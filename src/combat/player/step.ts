/** One step of a player in play: wishes are read, and the creature moves with a little weight, aims, fires and acts. */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { MOST } from "../balance";
import type { Player } from "./player";

export interface PlayerStep {
  update(room: Room, game: Game): void;
  /** The dead of a shared run drift along until the next floor. */
  updateGhost(room: Room): void;
  /** Another page predicts its own player with this alone. */
  stepMove(room: Room, move: Vector | null | undefined, ghost: boolean): void;
}

declare module "./player" {
  interface Player extends PlayerStep {}
}

/** Shares of the way to the wished speed that each step covers. */
const EASE = { moving: 0.45, stopping: 0.55 };
const STILL = 0.15;
/** Steps of the squash at a start and a stop. */
const SQUASH = 6;
const RUN_FROM = 4.8;
const NOWHERE: Readonly<Vector> = { x: 0, y: 0 };

function raiseFeet(player: Player, move: Vector, room: Room, game: Game): void {
  if (player.animT % 7 === 0) {
    const floor = game.floorDef?.pal.floor;
    const colour = floor ? G.FX.light(floor, 0.45) : "#c8c0b0";
    G.FX.dust(room, player.x - 6 * move.x, player.y + 0.8 * player.r, colour);
  }
  G.Audio.step(game.floorIndex);
}

function fire(player: Player, aim: Vector | null, room: Room, game: Game): void {
  if (G.Weapons.control(player, aim, room, game)) return;
  const dir = player._sd ?? aim;
  if (!dir || player.shootCd > 0) return;
  player.shoot(dir, room, game);
  player.shootCd = player.rate;
}

function pose(player: Player): void {
  if (player.hurtT > 0) player.setAnim("Hurt", false);
  else if (player.moving) player.setAnim(runs(player) ? "Run" : "Walk");
  else player.setAnim("Idle");
}

/** Only skins have a picture of running. */
function runs({ dex, speed }: Player): boolean {
  return speed >= RUN_FROM && dex !== null && G.Skins.skinOf(dex) !== null && G.Sprites.has(dex, "Run");
}

/** The interact key belongs to whatever is in reach, then to the doorway, then to the active item. */
function act(player: Player, room: Room, game: Game): void {
  const { input } = player;
  if (input.hit("q")) player.placeBomb(room, game);
  G.Team.update(player, room, game);
  const atDoor = player._doorKey && (player._doorF ?? -1) >= game.frame - 1;
  const pressed = input.hit("e") || input.hit(" ");
  if ((pressed && !player.nearPed && !atDoor) || input.hit("A")) player.useActive(room, game);
}

/** A page that reports where its player is leads it there, at a limited pace. Answers the distance. */
function follow(player: Player, pos: Vector, speed: number): number {
  const dx = pos.x - player.x;
  const dy = pos.y - player.y;
  const dist = Math.hypot(dx, dy);
  if (!(dist > 0)) return 0;
  const share = Math.min(1, (1.6 * speed) / dist);
  player.x += dx * share;
  player.y += dy * share;
  return dist;
}

/** Ice takes the grip of those who walk on it, unless something carries them over the ground. */
function grip(player: Player, room: Room, wished: boolean, ghost: boolean): number {
  const ease = wished ? EASE.moving : EASE.stopping;
  if (ghost || player.flags.globo || G.ItemFX.floats(player)) return ease;
  const mountain = G.Plateado.ice(player, room, ease);
  return G.ZoneRules.ice(player, room, mountain);
}

/** What has become so slow stands still, but on ice one also sets out so slowly. */
function eased(now: number, wished: number, ease: number): number {
  const next = now + (wished - now) * ease;
  return Math.abs(next) < STILL && Math.abs(next) <= Math.abs(now) ? 0 : next;
}

export function setupPlayerStep(): void {
  extend<Player, PlayerStep>(G.Player.prototype, {
    update(room, game) {
      this.coins = Math.min(this.coins, G.walletCap(game));
      this.bombs = Math.min(this.bombs, MOST.carried);
      this.keys = Math.min(this.keys, MOST.carried);
      if (this.dead && game.players.length > 1) {
        this.updateGhost(room);
        return;
      }
      if (this.holdT > 0) {
        this.holdT--;
        this.tick();
        this.setAnim("Idle");
        return;
      }
      this.tick();
      G.ItemFX.tick(this, room, game);
      if (this.invuln > 0) this.invuln--;
      if (this.shootCd > 0) this.shootCd--;
      if (this.hurtT > 0) this.hurtT--;

      this.stepMove(room, this.input.move(), false);
      const move = this._mv;
      if (this.moving) raiseFeet(this, move, room, game);
      const aim = this.input.shoot(this);
      if (aim) {
        this.lastShotDir = aim;
        this.face(aim.x, aim.y);
      } else if (this.moving) this.face(move.x, move.y);
      fire(this, aim, room, game);
      pose(this);
      act(this, room, game);
    },

    updateGhost(room) {
      this.tick();
      this.invuln = this.hurtT = this.holdT = this.flash = 0;
      const move = this.input.move();
      this.stepMove(room, move, true);
      if (this.moving) {
        if (move.x || move.y) this.face(move.x, move.y);
        else this.face(this.vx, this.vy);
      }
      this.setAnim(this.moving ? "Walk" : "Idle");
    },

    stepMove(room, move, ghost) {
      const wish = move && Number.isFinite(move.x + move.y) ? move : NOWHERE;
      if (!ghost) this._mv = wish;
      const wished = wish.x !== 0 || wish.y !== 0;
      const speed = this.speed * (this.flags.botas && room.cleared ? 1.3 : 1);
      const ease = grip(this, room, wished, ghost);
      this.vx = eased(this.vx, wish.x * speed, ease);
      this.vy = eased(this.vy, wish.y * speed, ease);

      let led = 0;
      if (this.input.pos) led = follow(this, this.input.pos, this.speed);
      else {
        this.x += this.vx;
        this.y += this.vy;
      }
      this.moving = wished || led > 1.5 || Math.abs(this.vx) + Math.abs(this.vy) > 0.6;
      if (this.moving !== this.wasMoving) {
        this.stepFx = SQUASH;
        this.stepKind = this.moving ? "start" : "stop";
        this.wasMoving = this.moving;
      }
      if (ghost) {
        room.clampInside(this);
        return;
      }
      G.BossKit.pull(this, room);
      G.Plateado.wind(this, room);
      G.ZoneRules.push(this, room);
      room.collide(this);
    },
  });
}
