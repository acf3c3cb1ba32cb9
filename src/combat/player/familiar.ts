/** A companion that trails behind its player's aim and shoots at what is near. */
import type { Vector } from "../../core/math";
import type { ElementKey, FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { Entity } from "../entity";
import type { PickupType } from "../things/pickup";
import type { Player } from "./player";

declare module "../../namespace" {
  interface Namespace {
    Familiar: typeof Familiar;
  }
}

export type FamiliarKind =
  | ("shoot" | "orbit" | "laser" | "spider" | "drop" | "copy")
  | ("kami" | "leech" | "turret" | "charger" | "nest" | "bum" | "aura");

export interface FamiliarDef {
  dex: FormKey;
  elem: ElementKey;
  /** Its behaviour; without one, or "shoot", it follows and shoots. */
  fam?: FamiliarKind;
  /** Steps between shots. */
  cd?: number;
  homing?: boolean;
  dmgK?: number;
  spectral?: boolean;
  fear?: boolean;
  randElem?: boolean;
  cross?: boolean;
  spread?: number | boolean;
  /** Radius of its circle, radians a step, and factor on the damage of its touch. */
  R?: number;
  spd?: number;
  touch?: number;
  /** On its circle it stops enemy shots, sets enemies on fire, or splits its player's shots. */
  block?: boolean;
  burn?: boolean;
  prism?: boolean;
  /** What it brings, after how many cleared rooms, how much of it, and how surely. */
  drop?: PickupType | PickupType[];
  every?: number;
  n?: number;
  chance?: number;
}

/** Whoever has no row of its own follows all the same. */
const STRAY: FamiliarDef = { dex: "0016", elem: "normal" };

const HOME = { behind: 34, circle: 12, apart: 2.1, up: 6, pace: 0.08, near: 6 };
const SHOT = { cd: 32, reach: 380, speed: 8, r: 5, range: 360 };
const CROSS = [Math.PI / 2, Math.PI, -Math.PI / 2];
const FAN = [-0.3, 0.3];

function rowOf(key: string): FamiliarDef {
  return G.ENEMIES[key] ?? G.FAMILIARS[key] ?? STRAY;
}

export class Familiar extends Entity {
  key: string;
  def: FamiliarDef;
  elem: ElementKey;
  cd = 0;
  dmg: number;
  owner?: Player;
  /** Vanishes with the room and takes no place. */
  temp?: boolean;

  constructor(key: string, dmg: number) {
    super(G.C.CX, G.C.CY);
    this.kind = "familiar";
    this.key = key;
    this.def = rowOf(key);
    this.dex = this.def.dex;
    this.elem = this.def.elem;
    this.flying = true;
    this.scale = 1.9;
    this.r = 10;
    this.dmg = dmg;
  }

  /** Grows with the floors. */
  get hitDmg(): number {
    return Math.max(this.dmg, 2 + 0.4 * (G.game?.floorIndex || 0));
  }

  /** `index` is its place among its player's familiars. */
  update(room: Room, game: Game, index: number): void {
    const { fam } = this.def;
    if (fam && fam !== "shoot" && G.Weapons.famUpdate(this, room, game, index)) return;
    this.tick();
    const owner = this.owner ?? game.player;
    if (!owner) return;
    const away = this.trail(owner, index);
    if (this.cd > 0) this.cd--;
    const target = room.nearestEnemy(this.x, this.y);
    if (target) {
      this.face(target.x - this.x, target.y - this.y);
      const near = G.M.dist(this.x, this.y, target.x, target.y) < SHOT.reach;
      if (this.cd <= 0 && near) this.fire(target, owner, room);
    } else this.face(owner.lastShotDir.x, owner.lastShotDir.y);
    if (this.anim !== "Attack" || this.animDone()) this.setAnim(away > HOME.near ? "Walk" : "Idle");
  }

  /** Drifts towards its place behind the player's aim, or before it. Answers how far it still is. */
  trail(owner: Player, index: number, ahead = false): number {
    const angle = HOME.apart * index + this.animT / 30;
    const back = ahead ? -HOME.behind : HOME.behind;
    const dx = owner.x - back * owner.lastShotDir.x + HOME.circle * Math.cos(angle) - this.x;
    const dy = owner.y - back * owner.lastShotDir.y + HOME.circle * Math.sin(angle) - HOME.up - this.y;
    this.x += dx * HOME.pace;
    this.y += dy * HOME.pace;
    return Math.hypot(dx, dy);
  }

  fire(target: Vector, owner: Player, room: Room): void {
    const { def } = this;
    const angle = Math.atan2(target.y - this.y, target.x - this.x);
    const elem = def.randElem ? randomElement() : this.elem;
    const color = (G.ELEM[elem] ?? G.ELEM.normal).color;
    const dmg = this.hitDmg * G.ItemFX.familiarDmgK(owner) * (def.dmgK || 1);
    const angles = [0, ...(def.cross ? CROSS : []), ...(def.spread ? FAN : [])];
    for (const off of angles) {
      const vx = Math.cos(angle + off) * SHOT.speed;
      const vy = Math.sin(angle + off) * SHOT.speed;
      const shot = new G.Shot(this.x, this.y, vx, vy, {
        owner: "player",
        ownerP: owner,
        dmg,
        color,
        elem,
        r: SHOT.r,
        range: SHOT.range,
      });
      shot.fam = true;
      if (off === 0) {
        shot.homing = Boolean(def.homing);
        shot.spectral = Boolean(def.spectral);
        shot.fear = Boolean(def.fear);
      }
      room.shots.push(shot);
    }
    G.FX.muzzle(room, this.x, this.y, Math.cos(angle), Math.sin(angle), color, elem, null, 0.6);
    this.cd = def.cd || SHOT.cd;
    this.setAnim("Attack", false);
  }

  draw(ctx: CanvasRenderingContext2D): void {
    this.drawSprite(ctx);
  }
}

function randomElement(): ElementKey {
  const elems = G.Types.list();
  return elems[Math.floor(Math.random() * elems.length)];
}

export function setupFamiliar(): void {
  G.Familiar = Familiar;
}
