/** The league's floors: a gym with a shop and a treasure beside it, or an arena. How they begin, and come back from a save. */
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import type { FloorNode, FloorPlan, RoomType, Side } from "../../world/floors/plan";
import { place } from "../../world/room/fill";
import type { Room } from "../../world/room/room";
import { spawnBoss } from "./bosses";
import { LIGA } from "./data";
import { beginFloor, eliteAt, gymAt, type LeagueState, nextKind } from "./state";
import { placeCamera, rowsFor, setRows } from "./view";
import { isButton } from "./waves";

declare module "../../world/floors/floor" {
  interface FloorDef {
    liga?: boolean;
  }
}

/** One room of a saved plan. */
export type NodeRow = [key: string, gx: number, gy: number, type: RoomType, doors: FloorNode["doors"]];

/** What a saved league run tells of its floor. */
export interface SavedFloor {
  floorSeed: number;
  /** Missing where the next floor is due, which begins afresh. */
  lgNodes?: NodeRow[];
}

const SECRET_CHANCE = 0.5;
/** Rooms that a secret one may hang on, and on which side. */
const HOSTS: [host: string, side: Side][] = [
  ["gym", "n"],
  ["shop", "n"],
  ["shop", "s"],
  ["treasure", "n"],
  ["treasure", "s"],
];

/** Column and row of a gym's rocks: a heap in one corner, and a few to hide behind. */
// biome-ignore format: the heap in one line, the single ones in the next
export const ROCKS = [
  [12, 17], [11, 17], [10, 17], [12, 16], [11, 16], [12, 15],
  [3, 14], [9, 4], [0, 2], [1, 3], [10, 1],
];

/** The look of the arenas. */
const ARENA_THEME = 4;
/** Where players start, above a room's lower wall. */
const FOOT = { gym: 120, arena: 80 };

function floorDefOf(floorIndex: number): FloorDef {
  const gym = gymAt(floorIndex);
  const elite = eliteAt(floorIndex);
  const { name: champion, team } = LIGA.CHAMP;
  return {
    ...G.floorDefFor(gym?.theme ?? ARENA_THEME, "classic"),
    name: gym ? `Gimnasio de ${gym.city}` : elite ? `Cuadrilo · ${elite.name}` : `Campeón · ${champion}`,
    enemies: gym?.enemies ?? {},
    bosses: [gym?.boss ?? elite?.boss ?? team[0]],
    packMin: 0,
    packMax: 0,
    liga: true,
  };
}

function node(key: string, gx: number, gy: number, type: RoomType, doors: FloorNode["doors"]): FloorNode {
  return { gx, gy, key, type, doors, dist: 0 };
}

function addSecret(nodes: FloorPlan["nodes"], [host, side]: [string, Side]): void {
  const { gx, gy, doors } = nodes[host];
  doors[side] = "secret";
  nodes.secret = node("secret", gx, gy + G.DELTA[side].y, "secret", { [G.OPP[side]]: host });
}

function drawNodes({ rng, floorIndex }: Game): FloorPlan["nodes"] {
  if (!gymAt(floorIndex)) return { gym: node("gym", 0, 0, "arena", {}) };
  const nodes = {
    gym: node("gym", 0, 0, "gym", { e: "shop", w: "treasure" }),
    shop: node("shop", 1, 0, "shop", { w: "gym" }),
    treasure: node("treasure", -1, 0, "treasure", { e: "gym" }),
  };
  if (rng.chance(SECRET_CHANCE)) addSecret(nodes, rng.pick(HOSTS));
  return nodes;
}

const bossesAt = (floorIndex: number): string[] => {
  const gym = gymAt(floorIndex);
  if (gym) return [gym.boss, ...gym.extra];
  const elite = eliteAt(floorIndex);
  return elite ? [elite.boss] : LIGA.CHAMP.team;
};

/** Trainers call them at once, with no way to them on which their pictures could come: the next floor's are fetched too. */
function fetchBosses({ floorIndex }: Game): void {
  const formsAt = (floor: number) => bossesAt(floor).map((key) => G.BOSSES[key].dex);
  void G.Sprites.need(formsAt(floorIndex), { portraits: ["Determined", "Angry"], priority: true });
  G.Sprites.preload([...formsAt(floorIndex), ...formsAt(floorIndex + 1)]);
}

/** Lays the floor out, with the fight's own room alone built of it. */
function layOut(game: Game, nodes: FloorPlan["nodes"]): Room {
  game.floor = { nodes, start: "gym", boss: "gym", floorIndex: game.floorIndex };
  game.freeRooms();
  game.rooms = {};
  game.preloadFloor();
  fetchBosses(game);
  const room = game.getRoom("gym");
  if (room.type !== "gym") return room;
  for (const [column, row] of ROCKS) room.tiles[row][column] = 1;
  room.initDecor(); // anew, since it keeps off the rocks
  return room;
}

/** Shop and treasure need no key; what is hidden stays so until a blast. */
function openDoors(room: Room): void {
  for (const door of Object.values(room.doors)) if (door.state === "locked") door.state = "open";
}

/** The grid must have the gym's height. */
function addButton(gym: Room): void {
  gym.others.push(new G.GreedButton(G.C.CX, G.C.CY));
}

function placePlayer(game: Game, room: Room): void {
  const { CX, OY, RH } = G.C;
  if (game.player) place(game.player, { x: CX, y: OY + RH - (room.type === "gym" ? FOOT.gym : FOOT.arena) });
}

function callBoss(game: Game, key: string): void {
  spawnBoss(game, key, G.C.CX, G.C.OY + 130);
}

export function newFloor(game: Game): void {
  const { floorIndex, rng } = game;
  const gym = gymAt(floorIndex);
  beginFloor(game);
  const def = floorDefOf(floorIndex);
  game.floorDef = def;
  game.floorSeed = rng.int(1, 2147483646);
  const room = layOut(game, drawNodes(game));
  game.room = room;
  openDoors(room);
  if (gym) addButton(room);
  game.hidePlayers = false;
  room.enter(null);
  placePlayer(game, room);
  if (floorIndex > 0) G.ItemFX.onFloor(game);
  placeCamera(game);
  game.transition = { dir: "iris", t: 40, T: 40 };
  if (!gym) {
    callBoss(game, def.bosses[0]); // its introduction names the floor
    return;
  }
  game.floorTitleT = 90;
  game.bannerShow(def.name, `Líder: ${gym.leader} · tipo ${G.HUD.elemName(gym.t)}`);
}

export const saveNodes = ({ floor }: Game): NodeRow[] =>
  Object.values(floor?.nodes ?? {}).map(({ key, gx, gy, type, doors }) => [key, gx, gy, type, { ...doors }]);

/** Rooms get their doors and contents back from the rest of the save. */
export function rebuild(game: Game, { floorSeed, lgNodes = [] }: SavedFloor): void {
  game.floorDef = floorDefOf(game.floorIndex);
  game.floorSeed = floorSeed;
  layOut(
    game,
    Object.fromEntries(lgNodes.map(([key, gx, gy, type, doors]) => [key, node(key, gx, gy, type, { ...doors })])),
  );
}

/** A broken wave is fought again from its start; a boss waits for the button. */
function settleGym(game: Game, state: LeagueState, gym: Room): void {
  if (!gym.others.some(isButton)) addButton(gym);
  if (state.phase === "wave") state.wave = Math.max(0, state.wave - 1);
  if (state.phase === "extra") state.extra = 0;
  state.phase = "idle";
  gym.cleared = true;
  if (game.room === gym) placePlayer(game, gym);
}

function settleArena(game: Game, state: LeagueState, arena: Room): void {
  if (arena.cleared) return;
  state.phase = "idle";
  const elite = eliteAt(game.floorIndex);
  callBoss(game, elite?.boss ?? LIGA.CHAMP.team[Math.min(state.champIdx, 2)]);
  placePlayer(game, arena);
}

function whatIsNext(state: LeagueState): string {
  switch (nextKind(state)) {
    case "wave":
      return `Oleada ${state.wave + 1} de ${LIGA.WAVES} · pisa el botón para seguir`;
    case "leader":
      return "Oleada del líder · pisa el botón para seguir";
    case "extra":
      return "Líder vencido · jefe extra en el botón, o baja por la trampilla";
    case null:
      return "Líder vencido · baja por la trampilla";
  }
}

/** The fight's room stands empty again, and what was under way is begun anew. */
export function afterResume(game: Game): void {
  const { liga: state, room } = game;
  if (!state || !room) return;
  set(state, { medalAt: null, pending: null, stopped: false, saveOK: false, spawnQ: [] });
  const fightRoom = game.getRoom("gym"); // with the grid at its height
  set(fightRoom, { ligaHold: false, enemies: [], boss: null, spawned: true });
  if (fightRoom.type === "gym") settleGym(game, state, fightRoom);
  else settleArena(game, state, fightRoom);
  setRows(rowsFor(room.type, game));
  if (game.player) place(game.player, game.player); // its familiars come along
  placeCamera(game);
  if (room.type !== "gym") return;
  game.bannerShow(game.floorDef?.name ?? "", whatIsNext(state));
}
