/** What struck a player last, and from whom it came: the end of a run should teach something for the next one. */
import type { Boss } from "../../combat/boss/boss";
import type { DamageSource } from "../../combat/damage-source";
import type { Enemy } from "../../combat/enemy/enemy";
import type { Shot } from "../../combat/shot/shot";
import type { FormKey } from "../../data/creature";
import { G, set, wrap } from "../../namespace";
import type { Room } from "../../world/room/room";

export type Danger = "touch" | "charge" | "shot" | "homing" | "marked" | "ground" | "gas" | "blast";

export interface Blow {
  danger: Danger;
  /** Who dealt it; null when nobody can be named. */
  foe: FormKey | null;
  /** The boss's move, written as in its row: "needles:5". */
  move: string | null;
  /** Share of the boss's life that was left. */
  left: number | null;
}

declare module "../../combat/player/player" {
  interface Player {
    lastBlow?: Blow;
  }
}

declare module "../../combat/shot/shot" {
  interface Shot extends Made {
    /** The creature that fired it. */
    from?: FormKey | null;
  }
}

/** What a boss's move leaves in the room carries its name: it may land when the boss is at something else. */
interface Made {
  move?: string | null;
}

declare module "../../combat/damage-source" {
  interface DamageSource extends Made {}
}

declare module "../../combat/boss/types" {
  interface Tell extends Made {}
}

declare module "../../combat/things/hazard" {
  interface Hazard extends Made {}
}

/** As it stands in the boss's row. */
const moveOf = ({ action }: Partial<Boss>): string | null =>
  action ? [action.name, action.a1, action.a2].filter(Boolean).join(":") : null;

/** The move that is being made at this moment. */
let present: string | null = null;

const isShot = (source: DamageSource): source is Shot => source.kind === "shot";

function dangerOf(source: DamageSource): Danger {
  if (source.explosion) return "blast";
  if (source.kind === "tell") return "marked";
  if (source.kind === "hazard") return source.type === "gas" ? "gas" : "ground";
  if (isShot(source)) return source.homing ? "homing" : "shot";
  const { ai, dashing } = source as Partial<Boss>; // whatever else hurts is a body
  return ai === "charger" || dashing ? "charge" : "touch";
}

function blowOf(source: DamageSource, room: Room): Blow {
  const danger = dangerOf(source);
  const boss = source.b ?? (source.fromBoss || source.boss ? room.boss : null);
  const left = boss ? boss.hp / boss.maxHp : null;
  if (isShot(source)) return { danger, left, foe: source.from ?? null, move: source.move ?? null };
  const { dex } = source as Partial<Enemy>; // of bodies alone
  const isBody = dex && boss === source;
  return { danger, left, foe: dex ?? boss?.dex ?? null, move: isBody ? moveOf(boss) : (source.move ?? null) };
}

export function setupLastBlow(): void {
  wrap(
    G.Boss.prototype,
    "stepAction",
    (step) =>
      function (this: Boss, ...scene) {
        present = moveOf(this);
        step.apply(this, scene);
        present = null;
      },
  );

  wrap(
    G.Enemy.prototype,
    "fire",
    (fire) =>
      function (this: Enemy, ...words) {
        const shot = fire.apply(this, words);
        return set(shot, { from: this.dex, move: present });
      },
  );

  wrap(
    G.BossKit,
    "shot",
    (fire) =>
      function (this: typeof G.BossKit, boss, ...words) {
        const shot = fire.call(this, boss, ...words);
        return set(shot, { from: boss.dex, move: present });
      },
  );

  wrap(
    G.BossKit,
    "tell",
    (tell) =>
      function (this: typeof G.BossKit, ...words) {
        return set(tell.apply(this, words), { move: present });
      },
  );

  wrap(
    G.BossKit,
    "zone",
    (zone) =>
      function (this: typeof G.BossKit, ...words) {
        return set(zone.apply(this, words), { move: present });
      },
  );

  wrap(
    G.Player.prototype,
    "hurt",
    (hurt) =>
      function (this: InstanceType<typeof G.Player>, amount, room, game, source) {
        const landed = hurt.call(this, amount, room, game, source);
        if (landed && source && !source.self) this.lastBlow = blowOf(source, room);
        return landed;
      },
  );
}
