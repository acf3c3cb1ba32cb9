/**
 * The most that play brings into one room: a crowd that does not die, and somebody who fires all he can. The same scene
 * is measured in Node and in the page, where it is sent as text: so nothing outside the function is used.
 */
import type { Namespace } from "../../src/namespace";

export interface Scene {
  /** One step, with the keys held. */
  step(): void;
  /** One frame, up to a pixel that can only be read when all is painted. */
  draw(): void;
}

export function fullestRoom(given?: Namespace): Scene {
  const G = given ?? window.__GLWE;
  const { game } = G;
  G.query.god = "1"; // a page plays on by itself while its pictures arrive: nobody may die of it
  G.Settings.perfMode = "full"; // and a busy machine may leave nothing out
  game.startRun(G.CHARACTERS[0], { seed: 7 });
  game.floorIndex = 24;
  game.newFloor();
  const node = Object.values(game.floor!.nodes).find(({ type }) => type === "normal")!; // every floor has some
  game.room = game.getRoom(node.key);
  game.room.enter("s");
  game.transition = null;
  const { room } = game;
  const player = game.player!; // the run has just begun
  const keys = Object.keys(game.floorDef!.enemies);
  for (let i = room.enemies.length; i < 12; i++) {
    room.enemies.push(new G.Enemy(keys[i % keys.length], 200 + 55 * i, i % 2 ? 180 : 400, game));
  }
  for (const enemy of room.enemies) enemy.hp = enemy.maxHp = 1e9;
  player.mods.multishot = 8;
  player.bonus.rate = -99;
  return {
    step() {
      const angle = game.frame / 40;
      const way = { x: Math.cos(angle), y: Math.sin(angle) };
      G.Input.override = { move: way, shoot: way, hits: {} };
      player.hp = player.maxHp;
      game.update();
      G.Input.endFrame();
    },
    draw() {
      G.drawMargins();
      game.draw();
      game.ctx.getImageData(0, 0, 1, 1);
    },
  };
}
