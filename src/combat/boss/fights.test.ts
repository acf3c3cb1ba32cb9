/*
 * Plays whole boss fights with a scripted player, one step at a time, and judges them by what was
 * seen on the way. fightOut steers, heals and steps until the boss is dead, gathering phases,
 * moves and forms in sets; the table test compares their sizes and looks at what the room holds
 * afterwards.
 */
import { expect, test } from "vitest";
import { startGame } from "../../start-game";
import { openArena } from "../arena";

const FIRST_FLOOR = ["papiluna", "dardoble", "zarzarey", "avispachin", "telarinda", "potingrol"];

/** Circles the boss and shoots at it; what would end the fight too soon is healed. */
function fightOut(key: string, strength: number) {
  const { G, game, step } = startGame({ seed: key });
  const room = openArena(game, key)!;
  const { boss } = room;
  const player = game.player!;
  const seen = { phases: new Set<number>(), moves: new Set<string>(), forms: new Set<string | null>() };
  expect(boss?.intro).toBeGreaterThan(0);
  // The cap on steps lets a boss that does not fall fail at the check for boss.dead instead of
  // hanging the run.
  for (let i = 0; i < 12_000 && !boss!.dead; i++) {
    const [dx, dy] = [boss!.x - player.x, boss!.y - player.y];
    const dist = Math.hypot(dx, dy) || 1;
    // With the boss 300 to the right, the player walks (1, 0.8), closing in while circling; at 100
    // it is (-1, 0.8).
    const toward = dist > 220 ? 1 : dist < 130 ? -1 : 0;
    const move = { x: (toward * dx - 0.8 * dy) / dist, y: (toward * dy + 0.8 * dx) / dist };
    G.Input.override = { move, shoot: { x: dx / dist, y: dy / dist }, hits: {} };
    player.tempDmgMult = strength;
    player.hp = player.maxHp;
    step();
    seen.phases.add(boss!.phase);
    seen.forms.add(boss!.dex);
    if (boss!.action) seen.moves.add(boss!.action.name);
  }
  return { ...seen, boss: boss!, room };
}

test.each([...FIRST_FLOOR.map((key) => [key, 1, 2] as const), ["mega_0310", 4, 3] as const])(
  "%s introduces itself, fights in all its phases, falls and pays",
  (key, strength, phases) => {
    const { boss, room, ...seen } = fightOut(key, strength);
    expect([boss.dead, seen.phases.size, room.cleared]).toEqual([true, phases, true]);
    expect(seen.moves.size).toBeGreaterThan(3);
    expect(seen.forms.size).toBe(boss.def.evolveFrom ? 2 : 1);
    expect(room.pedestals.length).toBeGreaterThan(0);
    expect(room.others.some(({ kind }) => kind.startsWith("trapdoor"))).toBe(true);
  },
);
