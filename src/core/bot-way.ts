/** Where the auto-player goes when nobody is left to fight: first to what lies here, then through every room, then down. */
import type { Pedestal } from "../combat/pedestal";
import type { Pickup } from "../combat/pickup";
import type { Player } from "../combat/player";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { FloorNode, RoomType, Side } from "../world/floor-plan";
import type { Room } from "../world/room";
import type { BotMind, Turn } from "./bot";
import { follow, wayOver } from "./bot-detour";
import { go, nearest, towards } from "./bot-steps";
import type { Vector } from "./math";

/** The floor that is being searched, and for how many steps. */
export interface Search {
  floor: number;
  steps: number;
}

interface Goal extends Vector {
  /** The goal is the door on this side. */
  side?: Side;
  isRift?: boolean;
}

const MOST_SOUL = 12;
/** Steps after which it goes to the boss whatever it has not seen. */
const LONGEST_SEARCH = 5000;
/** How far behind a door its goal lies, how far from that it lines up, at which distance before, and how well. */
const DOORWAY = { depth: 20, far: 90, inside: 60, lane: 8 };
const RIFT_REACH = 60;
/** Pixels from which things can be taken. */
const ARM = 24;
/** Rooms that need not be seen before the boss. */
const ASIDE: ReadonlySet<RoomType> = new Set(["boss", "secret", "devil", "angel"]);

const affordable = (price: number, player: Player): boolean => !price || player.coins >= price;

function wantsPickup({ type, price }: Pickup, player: Player): boolean {
  if ((type === "heart" || type === "halfheart") && player.hp >= player.maxHp) return false;
  if (type === "soul" && player.soul >= MOST_SOUL) return false;
  if (type === "goldchest" && player.keys <= 0) return false;
  return affordable(price, player);
}

function wantsPedestal(pedestal: Pedestal, player: Player, game: Game): boolean {
  const { taken, price, armed, isActive } = pedestal;
  if (taken || price < 0 || armed === false || (isActive && player.active)) return false;
  return affordable(price, player) && !game.fullMsg(player, pedestal);
}

/** What begins a gym's next fight. */
function buttonHere({ liga }: Game, room: Room): Goal | null {
  if (liga?.phase !== "idle" || liga.extra) return null;
  return room.others.find(({ kind }) => kind === "greed") ?? null;
}

function goalHere(mind: BotMind, game: Game, player: Player, room: Room): Goal | null {
  const dealing = room.type === "devil" || room.type === "angel";
  if (dealing) mind.dealFloor = game.floorIndex;
  const found =
    nearest(player, room.pedestals, (pedestal) => wantsPedestal(pedestal, player, game)) ??
    nearest(player, room.pickups, (pickup) => wantsPickup(pickup, player));
  if (found) return found;
  const rift = dealing && room.cleared ? room.others.find(({ kind }) => kind === "rift") : null;
  if (rift) return { x: rift.x, y: rift.y, isRift: true };
  const daresMore = player.hp >= player.maxHp && buttonHere(game, room);
  return daresMore ? null : (room.others.find(({ kind }) => kind === "trapdoor") ?? null);
}

function passable(game: Game, player: Player, from: FloorNode, side: Side, toBoss: boolean): boolean {
  const to = game.floor!.nodes[from.doors[side]!];
  const door = game.rooms[from.key]?.doors[side];
  if (!door || (to.type === "boss" && !toBoss)) return false;
  return door.state === "open" || (door.state === "locked" && player.keys > 0);
}

function isUnseen(game: Game, { key, type }: FloorNode, toBoss: boolean): boolean {
  const room = game.rooms[key];
  if (type === "boss") return toBoss && !room?.cleared;
  return !room?.visited;
}

/** The door that begins the shortest way to a room that counts. */
function nextDoor(
  game: Game,
  player: Player,
  start: FloorNode,
  toBoss: boolean,
  counts = (node: FloorNode) => isUnseen(game, node, toBoss),
): Side | null {
  const { nodes } = game.floor!; // there is no room without a floor
  const firstSide = new Map<string, Side | null>([[start.key, null]]);
  const queue = [start];
  for (const node of queue) {
    for (const [side, key] of Object.entries(node.doors) as [Side, string][]) {
      if (firstSide.has(key) || !passable(game, player, node, side, toBoss)) continue;
      const first = firstSide.get(node.key) ?? side;
      if (counts(nodes[key])) return first;
      firstSide.set(key, first);
      queue.push(nodes[key]);
    }
  }
  return null;
}

function mayMeetBoss({ search }: BotMind, game: Game): boolean {
  if (search.floor !== game.floorIndex) Object.assign(search, { floor: game.floorIndex, steps: 0 });
  search.steps++;
  const total = Object.values(game.floor!.nodes).filter(({ type }) => !ASIDE.has(type)).length;
  const seen = Object.values(game.rooms).filter(({ visited, type }) => visited && type !== "boss").length;
  return seen >= total || search.steps > LONGEST_SEARCH;
}

function doorGoal(mind: BotMind, game: Game, player: Player, room: Room): Goal | null {
  const toBoss = mayMeetBoss(mind, game);
  const { node } = room;
  const side =
    nextDoor(game, player, node, toBoss) ??
    nextDoor(game, player, node, true) ??
    nextDoor(game, player, node, true, ({ type }) => type === "boss" || type === "gym"); // back to the way down
  if (!side) return null;
  const { x, y } = room.doorPos(side);
  const out = G.DELTA[side];
  return { x: x + DOORWAY.depth * out.x, y: y + DOORWAY.depth * out.y, side };
}

/** In line with the door first, then through it; round rocks while it is far. */
function throughDoor(player: Player, room: Room, x: number, y: number, side: Side): Vector {
  const out = G.DELTA[side];
  const off = out.x ? y - player.y : x - player.x;
  const far = G.M.dist(player.x, player.y, x, y) > DOORWAY.far;
  if (far) return wayOver(room, player, x - DOORWAY.inside * out.x, y - DOORWAY.inside * out.y);
  if (Math.abs(off) <= DOORWAY.lane) return towards(player, x, y);
  return out.x ? { x: 0, y: Math.sign(off) } : { x: Math.sign(off), y: 0 };
}

/** Off a rift that leads back to the deal room: once is enough. */
function roundRift(room: Room, player: Player, way: Vector): Vector {
  const rift = room.others.find(({ kind }) => kind === "rift");
  const distance = rift ? G.M.dist(player.x, player.y, rift.x, rift.y) : RIFT_REACH;
  if (!rift || distance >= RIFT_REACH) return way;
  const strength = (3 * (RIFT_REACH - distance)) / RIFT_REACH / (distance || 1);
  return towards({ x: 0, y: 0 }, way.x + (player.x - rift.x) * strength, way.y + (player.y - rift.y) * strength);
}

/** What leans on a rock is taken from the side where there is ground. */
function besideRock(room: Room, { x, y }: Vector): Vector {
  if (!room.solidAt(x, y)) return { x, y };
  const sides = Object.values(G.DELTA).map((side) => ({ x: x + ARM * side.x, y: y + ARM * side.y }));
  return sides.find((at) => !room.solidAt(at.x, at.y)) ?? { x, y };
}

export function walkOn(turn: Turn): void {
  const { mind, game, player, room } = turn;
  const goal = goalHere(mind, game, player, room) ?? doorGoal(mind, game, player, room) ?? buttonHere(game, room);
  if (!goal) {
    go(turn, mind.wander);
    return;
  }
  const { x, y } = goal.side ? goal : besideRock(room, goal);
  const way = goal.side ? throughDoor(player, room, x, y, goal.side) : wayOver(room, player, x, y);
  const hasDealt = mind.dealFloor === game.floorIndex;
  follow(turn, hasDealt && !goal.isRift ? roundRift(room, player, way) : way);
}
