/** Rifts: the way into the deal room and the holy room after a boss, and the way back. */
import { Entity } from "../../combat/entity";
import type { Trapdoor } from "../../combat/things/trapdoor";
import type { Vector } from "../../core/math";
import { type RNG, stream } from "../../core/random";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { PEOPLE } from "../people";
import type { Room } from "../room/room";
import { dealerForm } from "./deal-rooms";

declare module "../../namespace" {
  interface Namespace {
    Rift: typeof Rift;
  }
}

const REACH = 26;
/** Steps in which a new rift grows on the screen. */
const GROWTH = 30;
/** Who comes back stands clear of the rift. */
const STEP_OUT = 48;
const IRIS = 40;
/** How often a rift is golden, before and after the party has seen a deal room. */
const HOLY_P = { before: 0.25, after: 0.5 };
const SPARKS = { holy: ["#fff2b8", "#ffffff", "#ffd23c"], dark: ["#d01848", "#6a2290", "#0a0410"] };

/** `to`: the key of a hidden room, or "@back". */
export class Rift extends Entity {
  to: string;
  holy: boolean;
  /** Whether it takes players. One that opened around somebody waits until nobody stands in it. */
  armed = true;

  constructor(x: number, y: number, to: string, holy = false) {
    super(x, y);
    this.kind = "rift";
    this.r = 22;
    this.to = to;
    this.holy = holy || to === "angel";
  }

  /** 0 to 1. */
  get grown(): number {
    return Math.min(1, this.animT / GROWTH);
  }

  holdsSomebody({ players }: Game): boolean {
    return players.some(({ dead, gone, x, y }) => !dead && !gone && G.M.dist(x, y + 6, this.x, this.y) < REACH);
  }

  update(room: Room, game: Game): void {
    this.tick();
    const isPlaying = game.state === "play" || game.isShared(); // a shared run goes on behind its host's menus
    if (game.transition || !isPlaying) return;
    if (!this.holdsSomebody(game)) this.armed = true;
    else if (room.cleared && this.armed) G.Devil.portalTo(game, this.to);
  }
}

/** The keeper should be there when the party comes in. */
const callKeeper = (to: string): void => G.Sprites.preload([to === "angel" ? PEOPLE.wishKeeper : dealerForm()]);

const isOtherWay = (object: { kind: string }): boolean => (object as Partial<Trapdoor>).route === "alt";

function isHoly(game: Game, rng: RNG): boolean {
  const carries = (flag: "eucaristia" | "cabra") => game.players.some(({ flags }) => flags[flag]);
  if (G.Devil.dealt(game)) return false;
  if (carries("eucaristia")) return true;
  return !carries("cabra") && rng.chance(game.devil?.seen ? HOLY_P.after : HOLY_P.before);
}

/** After a boss: perhaps a rift opens beside the trapdoor. */
export function openRift(game: Game, room: Room): void {
  const state = (game.devil ??= G.Devil.fresh());
  const rng = stream("devilroll", game.floorSeed);
  if (!rng.chance(G.Devil.chance(game))) return;
  state.last = game.floorIndex;
  const holy = isHoly(game, rng);
  const side = room.others.some(isOtherWay) ? -1 : 1; // a cracked trapdoor has the right to itself
  const x = G.C.CX + 130 * side;
  const y = G.C.CY + 90;
  room.clearSpot(x, y, 100, game);
  const to = holy ? "angel" : "devil";
  const rift = new Rift(x, y, to, holy);
  rift.armed = !rift.holdsSomebody(game);
  room.others.push(rift);
  room.makeWay();
  callKeeper(to);
  const colours = holy ? SPARKS.holy : SPARKS.dark;
  G.FX.burst(room, x, y, 14, colours, { speed: 3, size: 3, life: 30, grav: -0.05, drag: 0.94 });
  game.toast(holy ? "Se ha abierto una grieta dorada..." : "Se ha abierto una grieta violeta...");
}

/** The room from which the party came, else the boss's, else the first. */
function wayBack(game: Game): string | undefined {
  const { nodes, start } = game.floor!; // nobody travels without a floor
  if (game.devilFrom && nodes[game.devilFrom]) return game.devilFrom;
  return Object.values(nodes).find(({ type }) => type === "boss")?.key ?? start;
}

export function travel(game: Game, to: string): void {
  const { room: from, floor } = game;
  if (game.transition || !from || !floor) return;
  const isReturn = to === "@back";
  const key = isReturn ? wayBack(game) : to;
  if (!key || !floor.nodes[key]) return;
  if (!isReturn) {
    game.devilFrom = from.node.key;
    callKeeper(to);
  }
  G.Audio.stairs();
  game.shake = Math.max(game.shake, 6);
  const room = game.getRoom(key);
  const rift: Vector | undefined = isReturn ? room.others.find(({ kind }) => kind === "rift") : undefined;
  game.room = room;
  room.enter(null, rift && { x: rift.x, y: rift.y - STEP_OUT });
  for (const player of game.players) player.tempDmgMult = 1;
  game.hidePlayers = false;
  game.transition = { dir: "iris", t: IRIS, T: IRIS };
  game.saveRun();
}

export function setupRift(): void {
  G.Rift = Rift;
}
