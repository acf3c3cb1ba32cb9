/** What items change about a room's contents when it has just been filled. */
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { anyHolds } from "../flags";
import { dropPickup } from "../pickups";

/** Once, right after the room was filled; in this order, when somebody holds the flag. */
const FILLING: [flag: ItemFlag, type: "normal" | "treasure", change: (room: Room, game: Game) => void][] = [
  ["puro", "normal", sendOneAway],
  ["cebo", "normal", lureOneMore],
  ["opciones", "treasure", offerOneMore],
  ["corona", "normal", turnSomeAway],
];

export function fillRoom(room: Room, game: Game): void {
  for (const [flag, type, change] of FILLING) if (room.type === type && anyHolds(game, flag)) change(room, game);
}

function sendOneAway(room: Room): void {
  if (room.enemies.length > 1) room.enemies.pop();
}

/** A twin of one that is there. Like most rolls of items, the choice doesn't follow the run's seed. */
function lureOneMore(room: Room, game: Game): void {
  const { enemies } = room;
  if (!enemies.length) return;
  const model = enemies[Math.floor(Math.random() * enemies.length)];
  const { x, y } = room.freeSpot(game.rng, { near: game.player, minDist: 170 });
  const twin = new G.Enemy(model.key, x, y, game, model.maxHp / Math.max(1, G.ENEMIES[model.key]?.hp ?? 1));
  twin.speed = model.speed;
  twin.dmg = model.dmg;
  if (model.infDmg) twin.infDmg = model.infDmg;
  enemies.push(twin);
}

/** One item becomes a choice of two, a choice of two one of three. */
function offerOneMore(room: Room, game: Game): void {
  const { CX, CY } = G.C;
  const { pedestals } = room;
  const single = pedestals.length === 1 && !pedestals[0].share;
  const pair = pedestals.length === 2 && pedestals.every(({ choice }) => choice === 1);
  if (!single && !pair) return;
  const places = single ? [-62, 62] : [-110, 0, 110];
  pedestals.push(new G.Pedestal(game.drawItem("treasure"), CX, CY));
  pedestals.forEach((pedestal, i) => {
    pedestal.x = CX + places[i];
    pedestal.choice = 1;
  });
}

function turnSomeAway(room: Room, game: Game): void {
  for (const enemy of [...room.enemies]) {
    if (room.enemies.length < 2) return;
    if (enemy.boss || Math.random() >= 0.15) continue;
    room.enemies.splice(room.enemies.indexOf(enemy), 1);
    dropPickup(room, game, "coin", enemy.x, enemy.y);
  }
}
