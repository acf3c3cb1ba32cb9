/*
 * Lets a started run's player be struck by shots, bodies, tells and hazards, and checks what
 * lastBlow keeps of each blow. The sources come partly from real moves, partly from bare objects.
 * The cases share one player, room and boss, so their order counts: the last one relies on the
 * blow before it.
 */
import { expect, it } from "vitest";
import type { Boss } from "../../combat/boss/boss";
import type { DamageSource } from "../../combat/damage-source";
import { startRun } from "../run/run.fixture";

it("remembers who struck last, and how", () => {
  const { G, game, player, room } = startRun();
  const boss = new G.Boss("dardoble", 500, 200, game, 1);
  boss.hp = boss.maxHp / 4;
  // A hazard marked fromBoss names no boss itself; the room's boss is looked up for it.
  Object.assign(room, { boss });
  const blowBy = (source: DamageSource) => {
    Object.assign(player, { hp: player.maxHp, invuln: 0, dead: false, tDebt: 0 });
    for (let tries = 0; !player.hurt(2, room, game, source) && tries < 20; tries++) player.invuln = 0; // some are dodged
    return player.lastBlow;
  };
  const foe = new G.Enemy("trufin", 300, 300, game);
  const dart = foe.fire(1, 0, room, game);
  // Fired outside a boss's step, so it carries no move.
  expect(blowBy(dart)).toEqual({ danger: "shot", foe: foe.dex, move: null, left: null });
  expect(blowBy(foe)).toMatchObject({ danger: "charge", foe: foe.dex });

  const make = (move: string, steps: number) => {
    boss.action = G.BossKit.parseMove(move);
    for (let i = 0; i < steps; i++) boss.stepAction(room, game, 0, 100, 100);
    boss.action = G.BossKit.parseMove("ring"); // it has gone on to something else when that lands
  };
  make("needles:5", 15);
  expect(blowBy(room.shots.at(-1)!)).toEqual({ danger: "shot", foe: boss.dex, move: "needles:5", left: 0.25 });
  make("zone:acid:4", 35);
  expect(blowBy(room.hazards.at(-1)!)).toMatchObject({ danger: "ground", foe: boss.dex, move: "zone:acid:4" });
  expect(blowBy(boss)).toMatchObject({ danger: "touch", move: "ring" });
  expect(blowBy({ kind: "tell", b: boss as Boss })).toMatchObject({ danger: "marked", foe: boss.dex, left: 0.25 });
  expect(blowBy({ kind: "hazard", type: "acid", fromBoss: true })).toMatchObject({ danger: "ground", foe: boss.dex });

  // Without this, the blow could fail for invulnerability and prove nothing.
  player.invuln = 0;
  player.hurt(1, room, game, { self: true });
  expect(player.lastBlow?.danger).toBe("ground"); // a price one pays oneself teaches nothing
});
