/**
 * The climb of the Pico Albar: three stretches with weather that takes part in play, and a trainer at the top. These are
 * the hooks that the run calls while it goes; what each of them does stands in the files beside it.
 */
import { MOST } from "../../combat/balance";
import type { Boss } from "../../combat/boss/boss";
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { openTrapdoor } from "../../game/run/going-on";
import { G, wrap } from "../../namespace";
import type { Room } from "../../world/room/room";
import { beginDraft, stepDraft } from "./draft";
import { creatureBeaten, fillSummit, stepSummit } from "./summit";
import { blow, gripOn, stepWeather } from "./weather";

export interface MountainHooks {
  allowed(): boolean;
  /** Whether the run climbs the mountain, and whether it is on its last stretch. */
  on(game: Game): boolean;
  summit(game: Game): boolean;
  label(game: Pick<Game, "floorIndex">): string;
  onStart(game: Game): void;
  /** Each step of play, after the room's own. */
  tick(game: Game): void;
  /** The share of the way to its wished speed that a walker covers in a step. */
  ice(player: Player, room: Room, factor: number): number;
  wind(player: Player, room: Room): void;
  populateSummit(room: Room, game: Game): void;
  onBossKilled(game: Game, room: Room, boss: Boss): void;
}

/** Other files add to it. */
export interface MountainModule extends MountainHooks {}

declare module "../../namespace" {
  interface Namespace {
    Plateado: MountainModule;
  }
}

const STRETCHES = ["FALDA", "CUEVA", "CIMA"];

const more = (held: number, gift: number): number => Math.min(MOST.carried, held + gift);

/** What a floor's own boss leaves, and the way up. */
function rewardClimb(game: Game, room: Room, boss: Boss): void {
  const { CX, CY } = G.C;
  const floor = game.floorIndex + 1;
  room.onCleared(game);
  if (game.plateado) game.plateado.tramos = Math.max(game.plateado.tramos, floor);
  G.Unlocks.bossOpen(game, boss);
  room.pedestals.push(new G.Pedestal(game.drawItem("boss"), CX - 70, CY));
  room.spawnPickup("heart", CX + 70, CY - 20);
  room.spawnPickup("coin", CX + 90, CY + 20);
  openTrapdoor(game, room, { x: 0, y: 90 });
  const next = floor >= 2 ? "Arriba, en la cima, te espera Cierzo" : "Sigue subiendo por el Pico Albar";
  game.bannerShow(`¡Has derrotado a ${boss.name}!`, next);
}

export function setupMountain(): void {
  const Plateado: MountainHooks = {
    allowed: () => G.Account.isAdmin() || G.query.plateado === "1",

    on: (game) => game.runMode === "plateado",

    summit: (game) => Plateado.on(game) && Boolean(game.floorDef?.summit),

    label({ floorIndex }) {
      const place = Math.min(floorIndex, STRETCHES.length - 1);
      return `PICO ALBAR · ${STRETCHES[place]} ${place + 1}/${STRETCHES.length}`;
    },

    onStart(game) {
      const { player } = game;
      if (!player) return;
      player.coins = more(player.coins, 15);
      player.bombs = more(player.bombs, 3);
      player.keys = more(player.keys, 2);
      beginDraft(game);
      game.saveSoon(); // the run was saved before all this
    },

    tick(game) {
      const { room } = game;
      if (!room || !Plateado.on(game)) return;
      stepDraft(game, room);
      stepWeather(game, room);
      stepSummit(game, room);
    },

    ice: gripOn,
    wind: blow,
    populateSummit: fillSummit,

    onBossKilled(game, room, boss) {
      for (const enemy of [...room.enemies]) {
        const ofTrainer = enemy instanceof G.Boss && enemy.mpRojo !== undefined;
        if (enemy !== boss && !enemy.dead && !ofTrainer) enemy.die(room, game);
      }
      G.Unlocks.event(game, "boss", boss);
      if (boss.mpRojo === undefined) rewardClimb(game, room, boss);
      else creatureBeaten(game, room, boss, boss.mpRojo);
    },
  };
  G.Plateado = Plateado as MountainModule; // its painters follow

  wrap(G, "floorLabel", (former) => (game) => (Plateado.on(game) ? Plateado.label(game) : former(game)));
}
