/** A boss's step, from its introduction to its last moment: every fight runs through here. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Boss } from "./boss";
import { shake } from "./moves/kit";
import { OWN_MOVES } from "./moves/own";

export interface BossStep {
  update(room: Room, game: Game): void;
  /** One step of the running move; dx, dy and dist lead to its target. */
  stepAction(room: Room, game: Game, dx: number, dy: number, dist: number): void;
  /** Begins its death; it is gone some steps later. */
  die(room: Room, game: Game): void;
  finishDeath(room: Room, game: Game): void;
}

/**
 * This adds to the class's type alone; a boss has the methods only once setupBossStep has run, so
 * that must come before the first update.
 */
declare module "./boss" {
  interface Boss extends BossStep {}
}

/** Steps of the introduction still to come when something happens in it. */
const INTRO = { fetchCry: 130, gesture: 74, skipTo: 62, roar: 60 };
/** Steps from the last blow until it is gone. */
export const DYING = 70;
/** Between two moves it comes this near, then circles, and turns back every so many steps. */
const STALK = { pace: 0.6, reach: 120, circling: 0.7, turn: 90 };
const RAGE = { speed: 1.2, heal: 0.15 };
/** What burns on after a fight goes out within these steps. */
const EMBERS = 20;
const STARS = { speed: 7, size: 4, life: 55, shape: "star", spin: 0.2, drag: 0.96, grav: 0.08, force: true } as const;

function roar(boss: Boss, room: Room, game: Game): void {
  const { x, y, r, dex, shotColor } = boss;
  const { FX, Audio } = G;
  Audio.bossRoar();
  if (dex) Audio.cry(dex, { vol: 0.7 });
  shake(game, 12);
  FX.push(room, new FX.Ring(x, y, r, 6 * r, 34, shotColor, 7), true);
  FX.push(room, new FX.Ring(x, y, r / 2, 4 * r, 26, "#fff", 4), true);
  FX.burst(room, x, y + 0.8 * r, 14, ["#c8c0b0", "#8a8478"], { speed: 4, size: 3, life: 26, drag: 0.93 });
}

function introduce(boss: Boss, room: Room, game: Game): void {
  const { Input } = G;
  boss.intro--;
  boss.face(boss.tgt!.x - boss.x, boss.tgt!.y - boss.y);
  if (boss.intro === INTRO.fetchCry && boss.dex) G.Audio.preloadCry([boss.dex]);
  // A skip jumps to 62, not to 0: two steps later the count is 60 and the roar still comes, while
  // a gesture still due at 74 is left out. In co-op nobody can skip.
  if (boss.intro > INTRO.skipTo && !G.Coop.active && (Input.mouse.clicked || Input.hit("Enter"))) {
    boss.intro = INTRO.skipTo;
    Input.mouse.clicked = false;
  }
  if (boss.intro === INTRO.gesture) boss.attackAnim();
  else if (boss.intro === INTRO.roar) roar(boss, room, game);
  else if (!boss.striking) boss.setAnim("Idle");
}

/** Walks up to its target and round it. */
function stalk(boss: Boss, room: Room, game: Game, dx: number, dy: number, dist: number): void {
  const speed = STALK.pace * boss.speed * (boss.slowT > 0 ? 0.5 : 1);
  const [ux, uy] = [dx / dist, dy / dist];
  if (dist > STALK.reach) {
    boss.x += ux * speed;
    boss.y += uy * speed;
  } else {
    // The sideways step (-uy, ux) stands at a right angle to the line to the target. Frames 0 to
    // 89 give -1, 90 to 179 give 1, and so on.
    const way = Math.floor(game.frame / STALK.turn) % 2 ? 1 : -1;
    boss.x -= uy * speed * STALK.circling * way;
    boss.y += ux * speed * STALK.circling * way;
  }
  boss.setAnim("Walk");
  boss.face(dx, dy);
  boss.settle(room);
}

/**
 * Only chooses; the move's first step comes with the next update. A queue is shuffled afresh from
 * the current phase's list once moveIdx has passed its end, so every entry gets its turn before
 * that. An empty list yields the empty string for parseMove instead of undefined.
 */
function nextMove(boss: Boss, game: Game): void {
  if (!boss.queue || boss.moveIdx >= boss.queue.length) {
    boss.queue = game.rng.shuffle(G.BossKit.listFor(boss, boss.phase));
    boss.moveIdx = 0;
  }
  boss.action = G.BossKit.parseMove(boss.queue[boss.moveIdx++] ?? "");
}

/**
 * A dying boss no longer counts, although dead is set only when its countdown has run out.
 */
const fights = (boss: Boss | null | undefined): boss is Boss => Boolean(boss && !boss.dead && boss.dying <= 0);

/** The other one of a pair takes the room over, furious. */
function enrage(partner: Boss, room: Room, game: Game): void {
  room.boss = partner;
  room.boss2 = null;
  partner.partner = null;
  partner.speed *= RAGE.speed;
  // With a maximum of 1000, 300 life becomes 450, while 900 stops at 1000.
  partner.hp = Math.min(partner.maxHp, partner.hp + RAGE.heal * partner.maxHp);
  const phases = G.BossKit.phaseAt(partner).length + 1;
  if (partner.phase < phases) G.BossKit.enterPhase(partner, partner.phase + 1, room, game);
  game.bannerShow(`¡${partner.name} se enfurece!`, "");
}

function burst({ x, y, r, shotColor }: Boss, room: Room): void {
  const { FX } = G;
  FX.explosion(room, x, y, 2.6 * r, { color: shotColor });
  FX.push(room, new FX.Flash(x, y, 260, 30, "#fff"), true);
  FX.push(room, new FX.Ring(x, y, r, 420, 45, "#fff", 10), true);
  FX.push(room, new FX.Ring(x, y, r, 300, 55, shotColor, 5), true);
  FX.burst(room, x, y, 22, ["#fff", shotColor, FX.light(shotColor)], STARS);
}

export function setupBossStep(): void {
  extend<Boss, BossStep>(G.Boss.prototype, {
    // The first case that holds takes the whole step: dying, introduction, a false from
    // sufferTime, stun, running move, pause, choice of a move. A stun therefore holds up both the
    // move and the pause.
    update(room, game) {
      this.tick();
      const target = game.targetFor(this);
      this.tgt = target;
      if (this.dying > 0) {
        this.dying--;
        this.setAnim("Faint", false);
        if (this.dying === 0) this.finishDeath(room, game);
        return;
      }
      if (this.intro > 0) {
        introduce(this, room, game);
        return;
      }
      G.BossKit.phaseCheck(this, room, game);
      G.BossKit.tick(this, room, game);
      if (!this.sufferTime(room, game)) return;
      if (this.stun > 0) {
        this.stun--;
        this.setAnim("Hurt", false);
        return;
      }
      const dx = target.x - this.x;
      const dy = target.y - this.y;
      // Right on its target the distance is 0; using 1 keeps the divisions in stalk from putting
      // NaN into the boss's position.
      const dist = Math.hypot(dx, dy) || 1;
      if (this.action) {
        this.stepAction(room, game, dx, dy, dist);
      } else if (this.cd > 0) {
        this.cd--;
        stalk(this, room, game, dx, dy, dist);
      } else {
        nextMove(this, game);
      }
    },

    stepAction(room, game, dx, dy, dist) {
      const action = this.action!; // called only while there is one
      action.t++;
      if ((this.anim === "Attack" || this.anim === "Hurt") && this.animDone()) this.setAnim("Idle");
      // The shared kit goes first and tells by its result whether it handled the move; the boss's
      // own moves follow. A name that neither knows ends the action, or the boss would stay stuck
      // in it.
      if (G.BossKit.step(this, action, room, game, dx, dy, dist)) return;
      const own = OWN_MOVES[action.name];
      if (own) own(this, action, room, game, dx, dy, dist);
      else this.endAction();
    },

    die(room, game) {
      // Further blows during the 70 steps stop here; otherwise each would set the countdown back
      // and could enrage the partner again.
      if (this.dead || this.dying > 0) return;
      this.dropAction();
      this.hp = 0;
      this.dying = DYING;
      this.intangible = true;
      this.contact = false;
      this.clones = [];
      this.shieldT = this.fogT = 0;
      const { vis, partner } = this;
      delete vis.cl;
      delete vis.fog;
      delete vis.sh;
      // Kept for finishDeath, 70 steps on. Even if the partner falls in between, this boss doesn't
      // call onBossKilled; the partner, whose own link enrage has cut, does it, so a pair is
      // reported once.
      this.mateAlive = fights(partner);
      if (fights(partner)) enrage(partner, room, game);
      G.Audio.bossDie();
      shake(game, 14);
      game.freeze(10);
      // While the partner fights on, shots and tells in the room may be its own, so they stay.
      if (!this.mateAlive) {
        for (const shot of room.shots) if (shot.owner === "enemy") shot.dead = true;
        room.tells = [];
      }
      G.FX.push(room, new G.FX.BossDeath(this, DYING), true);
    },

    finishDeath(room, game) {
      // Asks about every boss in the room at this moment, whereas mateAlive knows just the partner
      // at the last blow. With no other fighting, a hazard with 300 steps left drops to 20 and one
      // with 8 keeps them.
      const others = room.enemies.some((enemy) => enemy !== this && enemy instanceof G.Boss && fights(enemy));
      if (!others) {
        for (const hazard of room.hazards) if (hazard.fromBoss) hazard.life = Math.min(hazard.life, EMBERS);
      }
      this.dead = true;
      const killer = this.lastHit ?? game.player;
      if (killer) killer.stats.kills++;
      G.Level.onKill(game, this, killer);
      burst(this, room);
      G.BossKit.deathFx(room, this);
      if (!this.mateAlive) game.onBossKilled(room, this);
    },
  });
}
