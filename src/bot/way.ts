/** Where the auto-player goes when nobody is left to fight: first to what lies here, then through every room, then down. */
import { MOST } from "../combat/balance";
import type { Player } from "../combat/player/player";
import type { Pedestal } from "../combat/things/pedestal";
import type { Pickup } from "../combat/things/pickup";
import type { Vector } from "../core/math";
import type { Game } from "../game/game";
import type { GreedButton } from "../modes/league/button";
import { G, set } from "../namespace";
import type { FloorNode, RoomType, Side } from "../world/floors/plan";
import type { BotMind, Turn } from "./bot";
import { distance, nearest, type Surroundings, sum, times, towards, unit } from "./senses";

interface Goal extends Vector {
  /** The goal is the door on this side. */
  side?: Side;
  kind?: string;
}

/** Steps after which it goes to the boss whatever it has not seen. */
const LONGEST_SEARCH = 5000;
/** How far behind a door its goal lies, and how well one lines up before it. */
const DOORWAY = { depth: 20, lane: 8 };
const RIFT = { reach: 60, force: 3 };
/** Rooms that need not be seen before the boss. */
const ASIDE: ReadonlySet<RoomType> = new Set(["boss", "secret", "devil", "angel"]);

const affordable = (price: number, player: Player): boolean => !price || player.coins >= price;

function wantsPickup({ type, price }: Pickup, player: Player): boolean {
  if ((type === "heart" || type === "halfheart") && player.hp >= player.maxHp) return false;
  if (type === "soul" && player.soul >= MOST.soul) return false;
  if (type === "goldchest" && player.keys <= 0) return false;
  return affordable(price, player);
}

/** Deals that cost hearts have a price below zero. */
function wantsPedestal(pedestal: Pedestal, player: Player, game: Game): boolean {
  const { taken, price, armed, isActive, share } = pedestal;
  if (taken || price < 0 || armed === false || (isActive && player.active)) return false;
  if (share && game.room && game.sharedTaken(pedestal, game.room, player)) return false;
  return affordable(price, player) && !game.fullMsg(player, pedestal);
}

function goalHere({ mind, game, player, room }: Turn): Goal | null {
  const dealing = room.type === "devil" || room.type === "angel";
  if (dealing) mind.dealFloor = game.floorIndex;
  const wanted = (kind: string): Goal | undefined => room.others.find((other) => other.kind === kind);
  const pedestals = room.pedestals.filter((pedestal) => wantsPedestal(pedestal, player, game));
  const pickups = room.pickups.filter((pickup) => wantsPickup(pickup, player));
  const rift = dealing && room.cleared ? wanted("rift") : null;
  return nearest(player, pedestals) ?? nearest(player, pickups) ?? rift ?? wanted("trapdoor") ?? null;
}

function mayMeetBoss({ search }: BotMind, game: Game): boolean {
  if (search.floor !== game.floorIndex) set(search, { floor: game.floorIndex, steps: 0 });
  search.steps++;
  const total = Object.values(game.floor!.nodes).filter(({ type }) => !ASIDE.has(type)).length;
  const seen = Object.values(game.rooms).filter(({ visited, type }) => visited && type !== "boss").length;
  return seen >= total || search.steps > LONGEST_SEARCH;
}

function passable(game: Game, player: Player, from: FloorNode, side: Side, toBoss: boolean): boolean {
  if (game.floor!.nodes[from.doors[side]!].type === "boss" && !toBoss) return false;
  const state = game.rooms[from.key]?.doors[side]?.state;
  return state === "open" || (state === "locked" && player.keys > 0);
}

function isUnseen(game: Game, { key, type }: FloorNode): boolean {
  const room = game.rooms[key];
  return !room?.visited || (type === "boss" && !room.cleared);
}

/** The door that begins the shortest way to a room that counts: one it has not seen, if nothing else is said. */
function nextDoor(
  { game, player, room }: Turn,
  toBoss: boolean,
  counts = (node: FloorNode) => isUnseen(game, node),
): Side | null {
  const { nodes } = game.floor!; // there is no room without a floor
  const start = room.node.key;
  const firstSide = new Map<string, Side | null>([[start, null]]);
  const queue = [nodes[start]];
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

function behindDoor({ room }: Turn, side: Side | null): Goal | null {
  return side && { ...sum([room.doorPos(side), times(DOORWAY.depth, G.DELTA[side])]), side };
}

const unseenRoom = (turn: Turn): Goal | null =>
  behindDoor(turn, nextDoor(turn, mayMeetBoss(turn.mind, turn.game)) ?? nextDoor(turn, true));

/** The league's floors go on in the gym, where a button begins every fight for those who come anew. */
function gymButton(turn: Turn): Goal | null {
  if (turn.game.liga?.phase !== "idle") return null;
  const button = turn.room.others.find((other): other is GreedButton => other.kind === "greed");
  if (button) return button.armed ? button : null;
  const back = nextDoor(turn, true, ({ type }) => type === "gym");
  return behindDoor(turn, back);
}

/** An item may have thrown it out of the deal room: the trapdoor is where the boss fell. */
function wayDown(turn: Turn): Goal | null {
  const back = nextDoor(turn, true, ({ type }) => type === "boss");
  return behindDoor(turn, back);
}

/** In line with a door first, then through it; to anything else round the rocks. */
function approach(player: Player, room: Surroundings, { x, y, side }: Goal): Vector {
  if (!side) return room.pathDir?.(player, x, y) ?? towards(player, { x, y });
  const upright = side === "n" || side === "s";
  if (upright && Math.abs(x - player.x) > DOORWAY.lane) return towards(player, { x, y: player.y });
  if (!upright && Math.abs(y - player.y) > DOORWAY.lane) return towards(player, { x: player.x, y });
  return towards(player, { x, y });
}

/** Off the rift that leads back to the deal room: once is enough. */
function offRift({ mind, game, player, room }: Turn): Vector {
  const rift = mind.dealFloor === game.floorIndex && room.others.find(({ kind }) => kind === "rift");
  if (!rift) return { x: 0, y: 0 };
  const closeness = Math.max(0, 1 - distance(rift, player) / RIFT.reach);
  return times(RIFT.force * closeness, towards(rift, player));
}

/** The way to go on from here. */
export function wayOn(turn: Turn): Vector {
  const { mind, player, room, danger } = turn;
  const goal = goalHere(turn) ?? unseenRoom(turn) ?? gymButton(turn) ?? wayDown(turn);
  if (!goal) return mind.wander;
  const pushes = goal.kind === "rift" ? [danger] : [danger, offRift(turn)];
  const { x, y } = sum([approach(player, room, goal), ...pushes]);
  return unit(x, y);
}
