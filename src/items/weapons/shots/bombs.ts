/** Placed bombs in the hands of whoever collects what goes with them: they fly, creep, grow, split and leave things. */
import type { Player } from "../../../combat/player/player";
import type { Bomb } from "../../../combat/things/bomb";
import type { PickupType } from "../../../combat/things/pickup";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import { burst } from "../../looks";
import { blast } from "../attacks/blasts";
import { spill } from "../effects/ground";
import { gapTo, nearestTarget } from "../targets";
import { burnArea, dropNearEnemies, sendRays, soakArea } from "./bomb-flags";

/**
 * Changes placed bombs according to the flags of their owner, at three moments. onBomb may send a
 * new bomb flying, bombTick moves and enlarges it while its timer runs, and bombBoom adds what
 * comes with the explosion. The bomb itself carries the state between them: rv while it flies, _mg
 * once it has grown, and mini for the small ones, which neither grow nor split again.
 */
const ROCKET = { speed: 7, fuse: 80, margin: 10, meets: 14 };
const MEGA = { R: 140, D: 50, scale: 2.6 };
const CREEP = { sees: 420, speed: 1.8, touches: 16, from: 4 };
const MINIS = { count: 4, turn: 0.6, x: 56, y: 44, fuse: 26, later: 4, R: 60, D: 14, scale: 1.3, r: 8 };
const GLITTER: PickupType[] = ["coin", "coin", "key", "bomb", "halfheart", "heart", "nugget"];
const CROSS = { steps: 3, x: 70, y: 56, radius: 46, damage: 18 };
const DIRECTIONS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
];

/** It leaves the hand flying. */
export function onBomb(player: Player, bomb: Bomb): void {
  if (!player.flags.cohete) return;
  // A player who has not shot yet has no direction, and the bomb then flies down the screen.
  const { x, y } = player.lastShotDir ?? { x: 0, y: 1 };
  bomb.rv = { x: ROCKET.speed * x, y: ROCKET.speed * y };
  bomb.timer = ROCKET.fuse;
  bomb.thrown = true;
}

function endFlight(bomb: Bomb): void {
  bomb.rv = undefined;
  // min only ever shortens the fuse, so a bomb that was about to go off is not delayed.
  bomb.timer = Math.min(bomb.timer, 1);
}

function fly(bomb: Bomb, { x: vx, y: vy }: NonNullable<Bomb["rv"]>, room: Room): void {
  const x = bomb.x + vx;
  const y = bomb.y + vy;
  // The next place is tested before the bomb moves, so at a wall it goes off from the last free
  // spot and not from within the wall.
  if (!room.inside(x, y, ROCKET.margin) || room.solidAt(x, y)) {
    endFlight(bomb);
    return;
  }
  bomb.x = x;
  bomb.y = y;
  if (bomb.timer % 3 === 0) G.FX.dust(room, x - vx, y + 6);
  const meets = room.enemies.some((enemy) => canBeStruck(enemy) && gapTo(enemy, x, y) < ROCKET.meets);
  if (meets) endFlight(bomb);
}

function growOnce(bomb: Bomb): void {
  // Grows once only. Without the mark every tick would write R, D and scale again, over anything
  // that changed them in between.
  if (bomb._mg) return;
  bomb._mg = true;
  Object.assign(bomb, MEGA);
}

function creepUp(bomb: Bomb, room: Room): void {
  // In its last steps, with the timer below 4, a bomb lies still. This also holds back one that
  // has just ended its flight, as its timer is then at most 1.
  const enemy = bomb.timer >= CREEP.from ? nearestTarget(room, bomb.x, bomb.y, CREEP.sees) : null;
  if (!enemy) return;
  const distance = Math.hypot(enemy.x - bomb.x, enemy.y - bomb.y) || 1;
  const x = bomb.x + ((enemy.x - bomb.x) / distance) * CREEP.speed;
  const y = bomb.y + ((enemy.y - bomb.y) / distance) * CREEP.speed;
  // A blocked step is dropped whole: the bomb does not slide along the wall but tries again next
  // tick.
  if (!room.solidAt(x, y)) {
    bomb.x = x;
    bomb.y = y;
  }
  // Uses the distance from before the step. Next to an enemy the fuse is cut to 2 at most, even if
  // a wall stopped the bomb.
  if (distance <= enemy.r + CREEP.touches) bomb.timer = Math.min(bomb.timer, 2);
}

export function bombTick(bomb: Bomb, room: Room): void {
  const player = bomb.owner;
  if (!player) return;
  if (bomb.thrown && bomb.rv && simulates()) fly(bomb, bomb.rv, room);
  // Growing does not ask simulates(), unlike flying and creeping, so a bomb also becomes large
  // where its movement is not worked out.
  if (player.flags.b_mega && !bomb.mini) growOnce(bomb);
  if (player.flags.b_buscan && simulates()) creepUp(bomb, room);
}

function split(bomb: Bomb, room: Room): void {
  for (let k = 0; k < MINIS.count; k++) {
    // The angles are 0.6, 2.17, 3.74 and 5.31, which puts the small bombs on the slants of an oval
    // and not straight along the axes.
    const angle = (k * Math.PI) / 2 + MINIS.turn;
    const x = bomb.x + MINIS.x * Math.cos(angle);
    const y = bomb.y + MINIS.y * Math.sin(angle);
    if (room.solidAt(x, y) || !room.inside(x, y, 4)) continue;
    const { owner, wFriendly } = bomb;
    const { R, D, scale, r } = MINIS;
    // Fuses of 26, 30, 34 and 38 make them go off one after another. A blocked place skips its
    // bomb without changing the fuses of the others.
    const timer = MINIS.fuse + MINIS.later * k;
    // mini is what ends the chain: bombBoom returns at once for these, so they cannot split in
    // turn.
    room.bombs.push(set(new G.Bomb(x, y), { timer, owner, mini: true, R, D, scale, r, wFriendly }));
  }
}

function soak(bomb: Bomb, player: Player, room: Room): void {
  const { x, y } = bomb;
  soakArea(room, x, y, 130, 7);
  burst(room, x, y, 16, ["#3a8ad8", "#9ad0ff", "#ffffff"]);
  for (let k = 0; k < 3; k++) {
    // Three pools, a third of a turn apart, lie on an oval around the bomb.
    const angle = (2 * Math.PI * k) / 3 + 0.5;
    spill(room, "water", x + 36 * Math.cos(angle), y + 28 * Math.sin(angle), 200, 26, player, 14);
  }
}

function blastCross(bomb: Bomb, player: Player, room: Room, game: Game): void {
  for (const [dx, dy] of DIRECTIONS) {
    for (let step = 1; step <= CROSS.steps; step++) {
      const x = bomb.x + dx * step * CROSS.x;
      const y = bomb.y + dy * step * CROSS.y;
      // Leaving the room ends this arm only, and the other directions still run.
      if (!room.inside(x, y, 4)) break;
      // Only the first blast of each arm is not quiet. A full cross has twelve blasts, up to 210
      // away sideways and 168 up or down.
      blast(room, game, x, y, CROSS.radius, CROSS.damage, player, { shake: 6, quiet: step > 1 });
    }
  }
}

export function bombBoom(bomb: Bomb, room: Room, game: Game): void {
  const player = bomb.owner;
  if (!player || bomb.mini || !simulates()) return;
  const { flags } = player;
  const { x, y } = bomb;
  if (flags.b_dispersa) split(bomb, room);
  if (flags.b_rayos) {
    // Three times the player's damage, but at least 8: damage 2 gives 8, damage 5 gives 15.
    const damage = Math.max(8, 3 * player.dmg);
    sendRays(player, x, y, { damage, width: 18, shown: 14, life: 16, breaks: true }, room, game);
  }
  if (flags.b_brillo) dropNearEnemies(x, y, { chance: 0.35, within: 110, types: GLITTER }, room, game);
  if (flags.b_fuego) {
    burnArea(room, x, y, 120, player, true);
    burst(room, x, y, 16, ["#ff6a20", "#ffd23c", "#ffe9a0"]);
  }
  if (flags.b_lagrimas) soak(bomb, player, room);
  if (flags.b_cruz) blastCross(bomb, player, room, game);
}
