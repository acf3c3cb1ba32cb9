/**
 * What a creature does, as numbers: `node tools/run.mjs src/combat/arena-watch.ts <key> [steps] [floor]`. The player
 * walks a slow circle, cannot be hurt, and does not shoot.
 */
import { startGame } from "../start-game";
import { openArena } from "./arena";
import type { Boss } from "./boss/boss";
import type { Enemy } from "./enemy/enemy";

const [key = "", steps = "600", floor = "1"] = process.argv.slice(2);
const { G, game, step } = startGame({ seed: 1, search: `?offline=1&god=1&floor=${floor}` });

/**
 * Each number is rounded and padded to five places, to line up under the header that is printed
 * once before the loop.
 */
function row(enemy: Enemy): string {
  const { x, y, hp, dmg, anim, animT, state, alpha, cd, atk } = enemy;
  // A boss's named action comes first, then the kind of attack, and the bare state only when
  // neither is there.
  const doing = (enemy as Partial<Boss>).action?.name ?? atk?.kind ?? state;
  const dist = G.M.dist(x, y, game.player!.x, game.player!.y);
  const numbers = [x, y, dist, hp, dmg, cd].map((value) => value.toFixed(0).padStart(5));
  return `${numbers.join("")}  ${alpha.toFixed(2)}  ${anim.padEnd(8)}${String(animT).padStart(4)}  ${doing}`;
}

step();
// For a key in neither table openArena warns with the known keys and returns null, so nothing is
// printed here.
if (openArena(game, key)) {
  console.log(" step    x    y dist   hp  dmg   cd alpha anim        t doing; shots");
  for (let i = 1; i <= Number(steps); i++) {
    // A full turn takes 2π × 25, about 157 steps, so 600 steps make nearly four circles.
    const angle = i / 25;
    G.Input.override = { move: { x: Math.cos(angle), y: Math.sin(angle) }, shoot: null, hits: {} };
    step();
    // Only every tenth step is printed: 600 steps give 60 samples, with a row for each enemy.
    if (i % 10) continue;
    const shots = game.room!.shots.filter((shot) => shot.owner === "enemy").length;
    for (const enemy of game.room!.enemies) console.log(`${String(i).padStart(5)}${row(enemy)}; ${shots}`);
  }
}
