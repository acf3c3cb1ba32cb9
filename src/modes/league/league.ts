/**
 * The league: thirteen fixed floors for one player, eight gyms, four elite trainers and the champion. It plugs into the
 * run where the run asks for it: this is the list of those places, and the league's step.
 */
import type { Boss } from "../../combat/boss/boss";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G, wrap } from "../../namespace";
import type { Room } from "../../world/room/room";
import { isComingIn, keeperOf } from "../economy";
import { badge, caseRow } from "./badges";
import { type BossTier, leaderTier, SOFT, spawnBoss } from "./bosses";
import { GreedButton } from "./button";
import { afterResume, type NodeRow, newFloor, rebuild, type SavedFloor, saveNodes } from "./floors";
import { drawHud } from "./hud";
import { stepMedalScreen } from "./medal-screen";
import { extraMoney, leaderMoney, lootSpot, topSpot, waveMoney } from "./money";
import { onBossKilled, stepPending } from "./rewards";
import { buyNewWares, FREE_REROLLS, populateSecret, rerollCost } from "./shop";
import { blocking, busy, effFloor, type FightKind, inLeague, type LeagueState, label, nextKind } from "./state";
import { bossSpot, camTarget, moveCamera, placeCamera, rowsFor, setRows, view } from "./view";
import { GAP_T, isButton, pressButton, startWave, stepWaves, stopWave } from "./waves";

type Ctx = CanvasRenderingContext2D;

export interface LeagueModule {
  openModes?(game: Game): void;
  allowed(): boolean;
  /** Whether the run is one of the league. */
  on(game: Game): boolean;
  label(game: Pick<Game, "floorIndex">): string;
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

  /** Steps between two waves. */
  GAP_T: number;
  /** What the gym's button would start; null when all of it is beaten. */
  nextKind(state: LeagueState): FightKind | null;
  pressButton(game: Game): void;
  startWave(game: Game, kind: FightKind): void;
  /** False when the player cannot pay for it. */
  stopWave(game: Game, player: Player, button: GreedButton): boolean;
  /** Where the camera goes, the band of the room that it shows there, and where a gym's boss enters. */
  camTarget(game: Game): number;
  view(game: Game): { top: number; bottom: number };
  bossSpot(game: Game): Vector;

  /** `tierBump`: how far it stands above the floor's own boss. */
  spawnBoss(game: Game, key: string, x: number, y: number, tierBump?: number): Boss;
  LEADER_TIER(tier: number): BossTier;
  SOFT: typeof SOFT;

  /** Coins of a gym's fights. */
  WAVE_MONEY(floorIndex: number, wave: number): number;
  EXTRA_MONEY(floorIndex: number): number;
  LEADER_MONEY(floorIndex: number): number;
  /** Free changes of a shop's wares on each floor, and the price of those after them. */
  REROLLS: number;
  rerollCost(paid: number): number;
  /** Any point at the upper end of a gym, where its prizes land. */
  topSpot(game: Game): Vector;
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

declare module "../../namespace" {
  interface Namespace {
    /** The floor's label in the run's mode. */
    floorLabel(game: Game): string;
    Liga: LeagueModule;
    GreedButton: typeof GreedButton;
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

/** North of a shop lies only a secret room here, and a door that is still hidden must not give itself away. */
const comesPastKeeper = (room: Room, player: Player): boolean =>
  room.doors.n?.state !== "hidden" && isComingIn(room, player);

/** The interact key at the button and at the keeper; whatever is for sale comes before them. */
function stepKeys(game: Game): void {
  const { liga: state, room, player } = game;
  if (!state || !room || !player) return;
  const near = interactNear(game, player);
  state.nearKeeper = near === "keeper" && !comesPastKeeper(room, player);
  if (!near || game.nearPedestal || !player.input.hit("e")) return;
  if (near === "button") pressButton(game);
  else if (state.nearKeeper) buyNewWares(game, state, room, player);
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
    on: inLeague,
    label,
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
    GAP_T,
    nextKind,
    pressButton,
    startWave,
    stopWave,
    camTarget,
    view,
    bossSpot,
    spawnBoss,
    LEADER_TIER: leaderTier,
    SOFT,
    WAVE_MONEY: waveMoney,
    EXTRA_MONEY: extraMoney,
    LEADER_MONEY: leaderMoney,
    REROLLS: FREE_REROLLS,
    rerollCost,
    topSpot,
    lootSpot,
    populateSecret,
    onBossKilled,
    caseRow,
    badge,
    drawHud,
  };
  G.GreedButton = GreedButton;
  G.floorLabel = (game) => (inLeague(game) ? label(game) : G.chapterLabel(game));
  followThroughDoors();
}
