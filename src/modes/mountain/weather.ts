/**
 * Ice underfoot, gusts from the side, and what falls from above. Only the ice follows from the floor's seed: the weather
 * of two climbs differs even where their floors are the same.
 */
import type { Player } from "../../combat/player/player";
import { stream } from "../../core/random";
import type { Game } from "../../game/game";
import type { MountainState } from "../../game/run/fields";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";

/** Steps until each thing happens, and the gust that blows. */
export interface Weather {
  next: number;
  /** Steps left of the gust; 0 in calm air. */
  gust: number;
  dir: 1 | -1;
  hail: number;
  drip: number;
}

/** An ellipse on the floor; `s` is when it glints. */
export interface IcePatch {
  x: number;
  y: number;
  rx: number;
  ry: number;
  s: number;
}

declare module "../../game/run/fields" {
  interface MountainState {
    w?: Weather;
  }
}

declare module "../../world/room/room" {
  interface Room {
    /** The mountain's ice, laid when the room is first current. */
    _ice?: IcePatch[];
  }
}

const GUST = 300;
/** Master climbs leave less time between two troubles. */
const MASTER_HASTE = 0.7;
const GRIP = { normal: 0.05, master: 0.035 };
const PUSH = { normal: 1.1, master: 1.5 };

/** From `from` up to `from + more` steps. */
const pause = (state: MountainState, from: number, more: number): number =>
  Math.round((from + more * Math.random()) * (state.master ? MASTER_HASTE : 1));

/** How hard it blows, 0 to 1: a gust rises fast and dies away. */
export function gustStrength({ w }: MountainState): number {
  if (!w || w.gust <= 0) return 0;
  return Math.min(1, w.gust / 40, (GUST - w.gust) / 40 + 0.2);
}

function layIce(room: Room, game: Game): IcePatch[] {
  if (room.type !== "normal" || !game.floorDef?.snow) return [];
  const { OX, OY, RW, RH } = G.C;
  const rng = stream("ice", game.floorSeed, room.node.key);
  return Array.from({ length: rng.int(1, 3) }, () => ({
    x: OX + 90 + rng.next() * (RW - 180),
    y: OY + 70 + rng.next() * (RH - 140),
    rx: 46 + 34 * rng.next(),
    ry: 26 + 16 * rng.next(),
    s: 6 * rng.next(),
  }));
}

function stepGust(game: Game, state: MountainState, w: Weather, room: Room): void {
  if (!game.floorDef?.snow || room.summit) {
    w.gust = 0;
    return;
  }
  if (w.gust > 0) {
    w.gust--;
    return;
  }
  if (--w.next > 0) return;
  w.gust = GUST;
  w.dir = Math.random() < 0.5 ? -1 : 1;
  w.next = pause(state, 1000, 500);
  game.bannerShow("¡Ventisca!", w.dir > 0 ? "El viento sopla hacia la derecha" : "El viento sopla hacia la izquierda");
}

/** In the cave the roof drips stone, near the player. */
function stepDrip(game: Game, state: MountainState, w: Weather, room: Room): void {
  const { player } = game;
  if (!player || --w.drip > 0) return;
  w.drip = pause(state, 200, 140);
  const angle = 2 * Math.PI * Math.random();
  const away = 90 * Math.random();
  const spot = { kind: "tell", x: player.x + away * Math.cos(angle), y: player.y + away * Math.sin(angle), r: 30 };
  room.clampInside(spot);
  G.BossKit.tell(room, { k: "circle", x: spot.x, y: spot.y, r: 26, T: 60, fx: "rock", dmg: 1, col: "#c8dcf4" });
}

function stepHail(state: MountainState, w: Weather, room: Room): void {
  if (--w.hail > 0) return;
  w.hail = pause(state, 110, 80);
  const { OX, OY, RW, RH } = G.C;
  const x = OX + 50 + Math.random() * (RW - 100);
  const y = OY + 160 + Math.random() * (RH - 210);
  G.BossKit.tell(room, { k: "circle", x, y, r: 20, T: 50, fx: "ice", dmg: 1, col: "#bfe6ff" });
}

export function stepWeather(game: Game, room: Room): void {
  const state = game.plateado;
  if (!state) return;
  room._ice ??= layIce(room, game);
  state.w ??= { next: 700, gust: 0, dir: 1, hail: 90, drip: 120 };
  stepGust(game, state, state.w, room);
  if (!room.hasEnemies) return;
  if (game.floorDef?.id === "plateado2" && !game.player?.dead) stepDrip(game, state, state.w, room);
  if (game.floorDef?.summit) stepHail(state, state.w, room);
}

/** The share of the way to its wished speed that a walker covers in a step. */
export function gripOn({ x, y }: Player, room: Room, usual: number): number {
  const { plateado: state, room: current, runMode } = room.game;
  if (runMode !== "plateado" || !state || room !== current || !room._ice) return usual;
  const onIce = room._ice.some((patch) => ((x - patch.x) / patch.rx) ** 2 + ((y - patch.y) / patch.ry) ** 2 <= 1);
  if (!onIce) return usual;
  return state.master ? GRIP.master : GRIP.normal;
}

/** A player whose page reports where it is was pushed there. */
export function blow(player: Player, room: Room): void {
  const { plateado: state, room: current, runMode } = room.game;
  if (runMode !== "plateado" || !state?.w || room !== current || player.input?.pos || room.isCalm(player)) return;
  player.x += state.w.dir * (state.master ? PUSH.master : PUSH.normal) * gustStrength(state);
}
