/** For tests: a boss past its introduction, above the player in an empty room. It rests until it is given a move. */
import { fight } from "../fight.fixture";
import type { Boss } from "./boss";

export function bossFight(key = "dardoble", changes: Partial<Boss> = {}) {
  const scene = fight();
  const { G, game, room, player } = scene;
  const meet = (x: number): Boss => {
    const boss = new G.Boss(key, x, G.C.OY + 120, game, 1);
    boss.intro = 0;
    boss.cd = 9999;
    Object.assign(boss, changes);
    room.enemies.push(boss);
    return boss;
  };
  const boss = meet(G.C.CX);
  room.boss = boss;
  player.y += 120;
  player.maxHp = player.hp = 1e6;

  return {
    ...scene,
    boss,
    meet,
    /** Makes the boss begin a move. */
    begin(text: string): void {
      boss.action = G.BossKit.parseMove(text);
    },
    bullets: () => room.shots.filter((shot) => shot.owner === "enemy" && !shot.dead),
  };
}
