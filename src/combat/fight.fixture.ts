/** For tests: a player in an empty room, and enemies of any character. Time passes only by `pass`. */
import type { AiKind } from "../data/enemy-def";
import { startGame } from "../start-game";
import { emptyRoom } from "./arena";
import type { Enemy } from "./enemy/enemy";

export function fight() {
  const { G, game } = startGame({ seed: 1 });
  game.startRun(G.CHARACTERS[0], { seed: 1 });
  game.transition = null;
  const room = emptyRoom(game, false);
  room.spawned = true;
  game.room = room;
  const player = game.player!;
  player.setShiny(false);
  player.elem = "normal";
  player.elem2 = null;
  player.x = G.C.CX;
  player.y = G.C.CY;
  G.Input.override = { move: null, shoot: null, hits: {} };

  return {
    G,
    game,
    room,
    player,
    /** Ready to act, of the first kind with that character. */
    foe(ai: AiKind, changes: Partial<Enemy> = {}): Enemy {
      const key = Object.keys(G.ENEMIES).find((each) => G.ENEMIES[each].ai === ai)!;
      const enemy = new G.Enemy(key, player.x, player.y - 150, game, 1);
      enemy.spawnT = 0;
      Object.assign(enemy, changes);
      room.enemies.push(enemy);
      return enemy;
    },
    pass(steps = 1): void {
      for (let i = 0; i < steps; i++) {
        game.frame++;
        room.update(game);
      }
    },
  };
}
