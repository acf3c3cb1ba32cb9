/** Boss rooms that take part in the fight: each kind of floor has a danger of its own, and one boss brings its sky along. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { inRoom, inShares, livingPlayers, preyOf, somewhere } from "../moves/kit";

export type ArenaKey = "bosque" | "cueva" | "torre" | "mansion" | "celeste" | "cielo";

export interface BossArenas {
  /** What the introduction says of each. */
  ARENAS: Record<ArenaKey, string>;
  /**
   * Null means a room without an arena; arenaTick then does nothing and makes no state.
   */
  arenaOf(game: Game, room: Room): ArenaKey | null;
  /** Every step of the room, before its warnings age. */
  arenaTick(room: Room, game: Game): void;
}

declare module "../kit" {
  interface BossKit extends BossArenas {}
}

export interface ArenaState {
  /** Steps since the boss's introduction ended, and at the last tremor. */
  t: number;
  last: number;
  /** The bushes stand; they have begun to wither. */
  placed: boolean;
  done: boolean;
}

declare module "../../../world/room/room" {
  interface Room {
    arena?: ArenaState;
  }
}

const ARENAS: Record<ArenaKey, string> = {
  bosque: "Matas que frenan y esconden los disparos",
  cueva: "Estalactitas que caen con los temblores",
  torre: "Velas que se apagan",
  mansion: "Rejillas de fuego que se encienden por turnos",
  celeste: "Runas psíquicas que estallan en el suelo",
  cielo: "Cielo abierto: caen meteoros",
};

const bushes = (): Vector[] => [inShares(0.16, 0.3), inShares(0.84, 0.3), inShares(0.3, 0.78), inShares(0.7, 0.78)];

/** The grates of the mansion, row by row. */
export const grates = (): Vector[] => [
  inShares(0.2, 0.28),
  inShares(0.8, 0.28),
  inShares(0.2, 0.74),
  inShares(0.8, 0.74),
];

export const GRATE = { w: 128, h: 64 };

/**
 * The life is long enough that the bushes in effect stand until the boss falls, when arenaTick
 * cuts it to withers.
 */
const BUSH = { r: 58, life: 99999, withers: 30 };
const TREMOR = { shake: 10, gap: 80, every: 540 };
const DARKNESS = { every: 1200, at: 600, steps: 330 };

type Arena = (state: ArenaState, boss: Boss, room: Room, game: Game) => void;

/**
 * Each act runs once per counted step and decides by t or by its state whether anything is due.
 * The Record type makes a new ArenaKey without an act fail to compile.
 */
const ACTS: Record<ArenaKey, Arena> = {
  bosque(state, _boss, room) {
    if (state.placed) return;
    state.placed = true;
    for (const { x, y } of bushes()) room.hazards.push(new G.Hazard(x, y, "brush", BUSH.r, BUSH.life));
  },

  /** Whatever shakes the cave, a player's bomb too, brings stalactites down. */
  cueva(state, b, room, game) {
    const { t, last } = state;
    // Both conditions are needed, as a shake lasts several steps and would otherwise bring stones
    // down on each of them. last starts at -999, so the very first shake counts.
    const tremor = game.shake >= TREMOR.shake && t - last > TREMOR.gap;
    // Every 540th step brings stones down without a shake, and regardless of the gap: after a
    // tremor at 500 they still fall at 540.
    if (!tremor && t % TREMOR.every) return;
    state.last = t;
    for (let i = 0; i < 3; i++) {
      G.BossKit.tell(room, { k: "circle", ...somewhere(50), r: 34, T: 46, fx: "rock", b, dmg: 1 });
    }
  },

  torre({ t }, boss, _room, game) {
    // Due at steps 600, 1800, 3000 and so on. If the boss already has fog at that step, the turn
    // is skipped and not made up later.
    if (t % DARKNESS.every !== DARKNESS.at || boss.fogT) return;
    boss.fogT = DARKNESS.steps;
    boss.fogK = "dark";
    game.bannerShow("Las velas se apagan...", "");
  },

  mansion({ t }, b, room) {
    if (t % 300 !== 150) return;
    const all = grates();
    // The grates warn in diagonal pairs by turns: the first and last at steps 150 and 750, the
    // middle two at 450 and 1050. This relies on the row by row order of grates.
    const diagonal = t % 600 === 150 ? [all[0], all[3]] : [all[1], all[2]];
    for (const { x, y } of diagonal) {
      // grates gives middles, but a rect warning wants its top left corner. The drawing turns this
      // back to find the grate's heat, so both must use GRATE.
      const corner = { x: x - GRATE.w / 2, y: y - GRATE.h / 2 };
      G.BossKit.tell(room, { k: "rect", ...corner, ...GRATE, T: 60, col: "#ff7a33", fx: "grate", b, dmg: 1 });
    }
  },

  cielo({ t }, b, room, game) {
    if (t % 420 !== 200) return;
    const { x, y } = preyOf(b, game);
    // One meteor aims at the prey's position at this moment, so the warning stays where it is
    // while the prey can walk away; the other two do not depend on it.
    for (const place of [inRoom(x, y), somewhere(60), somewhere(60)]) {
      G.BossKit.tell(room, { k: "circle", ...place, r: 54, T: 56, fx: "meteor", b, dmg: 2 });
    }
  },

  celeste({ t }, b, room, game) {
    if (t % 420 !== 210) return;
    // Each living player gets a rune of their own, so the danger grows with the number of players.
    for (const { x, y } of livingPlayers(game)) {
      const place = inRoom(x, y);
      G.BossKit.tell(room, { k: "circle", ...place, r: 46, T: 64, fx: "psy", b, dmg: 1, col: "#ff9ae0" });
    }
  },
};

/** The milestone of floor 50, known on every page by its key or by its form. */
function bringsItsSky({ key, dex }: Boss): boolean {
  const lord = G.BossKit.HITOS[50];
  return key === lord || dex === G.BOSSES[lord]?.dex;
}

export function setupBossArenas(): void {
  extend<BossKit, BossArenas>(G.BossKit, {
    ARENAS,

    arenaOf(game, room) {
      const { boss, type, skin } = room;
      const { floorDef } = game;
      // The order of the checks matters further down: once this line is passed, room, floor and
      // boss are all there for the lines below to read.
      if (type !== "boss" || !floorDef || skin || !boss || boss.def.devil || boss.def.armored) return null;
      // Asked before the floor's kind, so this boss has its sky on any floor, even one with no
      // arena of its own.
      if (bringsItsSky(boss)) return "cielo";
      // The kind is the part of the id before the first dash: "bosque-1" gives "bosque". A kind
      // not listed in ARENAS gives null.
      const kind = floorDef.id.split("-", 1)[0];
      return kind in ARENAS ? (kind as ArenaKey) : null;
    },

    arenaTick(room, game) {
      const { boss } = room;
      const arena = this.arenaOf(game, room);
      if (!arena || !boss) return;
      const state = (room.arena ??= { t: 0, last: -999, placed: false, done: false });
      // Once the boss is dead or dying the clock stops and no act runs any more. done makes the
      // withering happen a single time.
      if (boss.dead || boss.dying > 0) {
        if (state.done) return;
        state.done = true;
        for (const hazard of room.hazards) {
          // The smaller value is taken so that a bush already closer to its end does not live
          // longer.
          if (hazard.type === "brush") hazard.life = Math.min(hazard.life, BUSH.withers);
        }
        return;
      }
      // The introduction is not counted, so no danger comes up while it runs.
      if (boss.intro > 0) return;
      // Counted before the act, which thus sees 1 first. A t of 0 would pass the test for every
      // 540th step and drop stones at once.
      state.t++;
      ACTS[arena](state, boss, room, game);
    },
  });
}
