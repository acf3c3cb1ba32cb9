/** Balls of snow that grow as they roll. How they grow and break stands with the other shots. */
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { angleOf, muzzlePoint, volleyAngles } from "../aim";
import { sizeOf, weaponShotHooks } from "../strikes";

const FAN = 0.3;
const BALL = { r: 9, perSize: 2, speed: 0.55, range: 1.1, pierce: 9999 };

export function snowVolley(player: Player, dir: Vector, room: Room, game: Game, { sec = false } = {}): void {
  const { x, y } = muzzlePoint(player, dir);
  const r0 = BALL.r + BALL.perSize * sizeOf(player);
  // The first ball is the main one; those after it are made as extra.
  volleyAngles(player, angleOf(dir), 3, FAN, game, sec).forEach((angle, i) => {
    const ball = player.makeShot(angle, x, y, room, game, 1, { noHooks: true, extra: i > 0 });
    ball.wk = "ludo";
    ball.w = true;
    ball.r = r0;
    ball.pierce = BALL.pierce;
    ball.vx *= BALL.speed;
    ball.vy *= BALL.speed;
    ball.range = BALL.range * player.range;
    ball.bounce = 0;
    ball.homing = false;
    ball.grow = null;
    // Balls of a secondary weapon get the mark and no item hooks.
    if (sec) ball.sec = true;
    else weaponShotHooks(player, ball, room, game);
    // Has to come after the hooks: growSnow works out the damage from d0 at each step, so anything
    // the hooks added would be lost if it were read earlier. The radius starts from r0 instead, 9
    // plus 2 for each grade of size.
    ball.snow = { r0, d0: ball.dmg };
  });
  G.Audio.shoot(player.elem);
}
