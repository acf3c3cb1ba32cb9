/**
 * The league: thirteen fixed floors for one player, eight gyms, four elite trainers and the champion. It plugs into the
 * run where the run asks for it: this is the list of those places, and the league's step.
 */
import type { Boss } from "../combat/boss";
import type { Player } from "../combat/player";
import type { Vector } from "../core/math";
import type { Game } from "../game/game";
import { G, wrap } from "../namespace";
import type { Room } from "../world/room";
import { badge, caseRow } from "./league-badges";
import { spawnBoss } from "./league-bosses";
import { afterResume, type NodeRow, newFloor, rebuild, type SavedFloor, saveNodes } from "./league-floors";
import { drawHud } from "./league-hud";
import { stepMedalScreen } from "./league-medal-screen";
import { lootSpot } from "./league-money";
import { onBossKilled, stepPending } from "./league-rewards";
import { changeWares, keeperOf, populateSecret } from "./league-shop";
import { blocking, busy, effFloor, inLeague, label, nextKind } from "./league-state";
import { moveCamera, placeCamera, rowsFor, setRows } from "./league-view";
import { isButton, pressButton, stepWaves } from "./league-waves";

type Ctx = CanvasRenderingContext2D;

export interface LeagueModule {
  openModes?(game: Game): void;
  allowed(): boolean;
  setRows(rows: number): void;
  rowsFor(type: string, game: Game): number;
  /** The floor's difficulty. */
  effFloor(game: Game): number;
  newFloor(game: Game): void;
  /** The present plan, as a save holds it. */
  saveNodes(game: Game): NodeRow[];
  /** Builds a saved floor; `game.liga` and `floorIndex` are back by then. */
  rebuild(game: Game, save: SavedFloor): void;
  /** Once the saved rooms are back and one of them was entered. */
  afterResume(game: Game): void;
  /** The medal screen holds everything still. */
  blocking(game: Game): boolean;
  tick(game: Game): void;
  /** A gym's fight is on, which nobody may leave. */
  busy(game: Game): boolean;
  interactNear(game: Game, player: Player): "button" | "keeper" | null;
  spawnBoss(game: Game, key: string, spot: Vector, tierBump?: number): Boss;
  /** Where an enemy's loot lands; null where it died. */
  lootSpot(game: Game, room: Room): Vector | null;
  populateSecret(room: Room, game: Game): void;
  onBossKilled(game: Game, room: Room, boss: Boss): void;
  /** The row of gym medals; answers its width. */
  caseRow(ctx: Ctx, x: number, y: number, medals: readonly number[], size?: number, gap?: number): number;
  /** The badge of a gym, centred; a dim one is not won yet. */
  badge(ctx: Ctx, gym: number, x: number, y: number, size: number, dim?: boolean): void;
  drawHud(ctx: Ctx, game: Game): void;
}

declare module "../namespace" {
  interface Namespace {
    /** The floor's label in the run's mode. */
    floorLabel(game: Game): string;
    Liga: LeagueModule;
  }
}

const REACH = { button: 90, keeper: 80 };

function interactNear(game: Game, player: Player | null): "button" | "keeper" | null {
  const { liga: state, room } = game;
  if (!state || !room || !player || player.dead || blocking(game)) return null;
  const isNear = (spot: Vector | undefined, reach: number): boolean =>
    spot !== undefined && G.M.dist(player.x, player.y, spot.x, spot.y) < reach;
  const ready = room.type === "gym" && state.phase === "idle" && room.cleared && nextKind(state) !== null;
  if (ready && isNear(room.others.find(isButton), REACH.button)) return "button";
  return isNear(keeperOf(room), REACH.keeper) ? "keeper" : null;
}

/** The interact key at the button and at the keeper; whatever is for sale comes before them. */
function stepKeys(game: Game): void {
  const { liga: state, room, player } = game;
  if (!state || !room || !player) return;
  const near = interactNear(game, player);
  state.nearKeeper = near === "keeper";
  if (!near || game.nearPedestal || !player.input.hit("e")) return;
  if (near === "button") pressButton(game);
  else changeWares(game, state, room, player);
}

function tick(game: Game): void {
  const { liga: state, room } = game;
  if (!state || !room) return;
  moveCamera(game);
  stepWaves(game, state, room);
  stepPending(game, state, room);
  stepMedalScreen(game, state);
  stepKeys(game);
}

/** Doors slide from room to room before the next step of play: the camera must be there. */
function followThroughDoors(): void {
  wrap(
    G.Room.prototype,
    "enter",
    (former) =>
      function (this: Room, ...how) {
        former.apply(this, how);
        if (inLeague(this.game)) placeCamera(this.game);
      },
  );
}

export function setupLeague(): void {
  G.Liga = {
    allowed: () => true,
    setRows,
    rowsFor,
    effFloor,
    newFloor,
    saveNodes,
    rebuild,
    afterResume,
    blocking,
    busy,
    tick,
    interactNear,
    spawnBoss,
    lootSpot,
    populateSecret,
    onBossKilled,
    caseRow,
    badge,
    drawHud,
  };
  G.floorLabel = (game) => (inLeague(game) ? label(game) : G.chapterLabel(game));
  followThroughDoors();
}
