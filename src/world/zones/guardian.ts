/** The guardian at the end of a zone fights with its zone: waves of attacks that warn, land, and leave something behind. */
import type { Boss } from "../../combat/boss/boss";
import type { Tell, TellSpec } from "../../combat/boss/types";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import { type RNG, stream } from "../../core/random";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorDef, ZoneRule } from "../floors/floor";
import type { Room } from "../room/room";
import { cycleOf } from "./clocks";
import { anywhere } from "./ground";
import type { RuleKey } from "./rules";

/** Steps since the guardian became active, waves so far, and warnings that leave something where they land. */
export interface GuardianClock {
  /**
   * Goes back to 0 while the guardian rests, so the next wave is timed from the moment it is
   * active again.
   */
  t: number;
  /**
   * Not set back with t: a guardian that wakes again goes on with the next rule and shows no
   * second banner.
   */
  n: number;
  /**
   * The rule is stored with the warning because the next wave may follow another rule before this
   * one lands.
   */
  pend: { tell: Tell; rule: RuleKey }[];
}

/** All that a wave needs to know. */
interface Fight {
  room: Room;
  game: Game;
  guardian: Boss;
  clock: GuardianClock;
  rng: RNG;
  /** The first two living players. */
  targets: Player[];
  /**
   * Worked out anew on each step from the guardian's health, so healing above half would end it.
   */
  enraged: boolean;
}

interface Attack {
  name: string;
  hint: string;
  /** Steps between waves, before and after the guardian lost half its life. */
  every: [calm: number, enraged: number];
}

interface Wave {
  warn(fight: Fight): void;
  /** What follows where a warning has landed. */
  land?(fight: Fight, at: Tell): void;
}

/**
 * Keyed by the floor's rule, so a mixed floor has a pace and banner of its own, while the waves
 * themselves come from its two rules.
 */
const ATTACKS: Record<ZoneRule, Attack> = {
  ventisca: { name: "¡Pisotón del coloso!", hint: "Sal de la sombra antes de que caiga", every: [360, 240] },
  viento: { name: "¡Tormenta del pilar!", hint: "Los rayos caen donde estás: muévete", every: [330, 220] },
  lava: { name: "¡Géiseres de lava!", hint: "Cada marca estalla y deja lava", every: [330, 220] },
  esporas: { name: "¡Esporas!", hint: "Las nubes dejan telarañas que te frenan", every: [330, 230] },
  apagon: { name: "¡Columnas eléctricas!", hint: "Sal de la franja antes de que caiga el rayo", every: [330, 220] },
  oscuridad: { name: "¡Manos de la tumba!", hint: "Las manos salen del suelo: no te quedes quieto", every: [320, 220] },
  vacio: { name: "¡Singularidad!", hint: "El centro de la sala se hunde: aléjate", every: [360, 240] },
  mezcla: { name: "¡El santuario se distorsiona!", hint: "Cada tanda es de un tipo distinto", every: [330, 230] },
};

/** A wave comes so many steps before the end of its period. */
const LEAD = 90;
/**
 * Shortens the period for each cycle: 360 steps become 306 in cycle 1, 260 in cycle 2 and 221 in
 * cycle 3.
 */
const CYCLE_K = 0.85;

/**
 * The guardRoom check relies on this, so a floor whose rule has no entry in ATTACKS gets no
 * guardian fight.
 */
export const hasAttacks = (rule: FloorDef["zoneRule"]): boolean => Boolean(rule && rule in ATTACKS);

/**
 * The spec is spread last, so a wave can replace the shape, the time or the damage: spores deal 1
 * where the default is 2.
 */
function warn({ room, guardian, clock }: Fight, rule: RuleKey, spec: Partial<TellSpec> & Vector): void {
  const tell = G.BossKit.tell(room, { k: "circle", T: 70, dmg: 2, b: guardian, ...spec });
  // A warning is remembered just where its rule has something to do on landing. Those of viento
  // and apagon are left to the tell alone.
  if (WAVES[rule].land) clock.pend.push({ tell, rule });
}

/** One warning for each target, which follows it for its first steps. */
function hunt(fight: Fight, rule: RuleKey, until: number, spec: Partial<TellSpec>): void {
  for (const target of fight.targets) {
    // The position is where the warning starts; follow then ties it to the player until the given
    // step. After that the player can walk out of it.
    warn(fight, rule, { x: target.x, y: target.y, follow: { p: target, until }, ...spec });
  }
}

/**
 * The spec is a function of the index so that the warnings of one wave can differ, as the bolts of
 * viento do in their timing.
 */
function scatter(fight: Fight, rule: RuleKey, count: number, spec: (i: number) => Partial<TellSpec>): void {
  for (let i = 0; i < count; i++) warn(fight, rule, { ...anywhere(fight.rng, 70, 70), ...spec(i) });
}

interface Shots {
  count: number;
  speed: number;
  elem: ElementKey;
  color: string;
  turn?: number;
  r?: number;
}

/**
 * Shares a full circle evenly: with 8 shots they leave 45 degrees apart, and turn, in radians,
 * rotates the whole ring.
 */
function shootAround({ room, guardian }: Fight, { x, y }: Vector, shots: Shots): void {
  const { count, speed, turn = 0, elem, color, r = 8 } = shots;
  for (let k = 0; k < count; k++) {
    G.BossKit.shot(guardian, room, x, y, turn + (2 * Math.PI * k) / count, speed, { elem, color, r });
  }
}

function shake(game: Game, strength: number): void {
  // Takes the stronger of the two, so a weak shake can't cut short a stronger one that is under
  // way.
  game.shake = Math.max(game.shake, strength);
}

/**
 * Shared by the warnings that hunt and those that scatter, so that both kinds of one wave look
 * alike and land together.
 */
const LAVA = { r: 56, T: 70, fx: "rock", col: "#ff7a33" } as const;
const SPORES = { r: 64, T: 60, dmg: 1, fx: "psy", col: "#9be66a" } as const;
const HANDS = { r: 46, T: 60, fx: "hand", col: "#b090ff" } as const;
const BOLTS = { r: 36, fx: "bolt", col: "#ffe27a" } as const;
const COLUMN = { k: "col", w: 78, T: 62, fx: "col", col: "#ffd23c" } as const;

/**
 * Has no entry for mezcla, because ruleOfWave turns a mixed floor into one of its two rules before
 * a wave is looked up.
 */
const WAVES: Record<RuleKey, Wave> = {
  ventisca: {
    // The shadow follows for 50 of its 80 steps, which leaves 30 to step out of it.
    warn: (fight) => hunt(fight, "ventisca", 50, { r: 82, T: 80, fx: "rock", col: "#bfe6ff" }),
    land(fight, at) {
      const { room, game, enraged } = fight;
      // Turns the ring by 0 to 1.2 radians depending on the frame, so the gaps aren't in the same
      // place each time: frame 10 gives 3 * 0.2 = 0.6.
      const turn = (game.frame % 7) * 0.2;
      shootAround(fight, at, { count: enraged ? 12 : 8, speed: 3.2, elem: "ice", color: "#bfe6ff", turn });
      shake(game, 14);
      const flakes = { speed: 5, size: 4, life: 30, shape: "square", spin: 0.2 } as const;
      G.FX.burst(room, at.x, at.y, 20, ["#ffffff", "#bfe6ff"], flakes);
    },
  },

  viento: {
    warn(fight) {
      hunt(fight, "viento", 30, { ...BOLTS, T: 55 });
      // The scattered bolts land one after another, at 60, 70 and, when enraged, 80 steps, after
      // those that hunt at 55.
      scatter(fight, "viento", fight.enraged ? 3 : 2, (i) => ({ ...BOLTS, T: 60 + 10 * i }));
    },
  },

  lava: {
    warn(fight) {
      hunt(fight, "lava", 35, LAVA);
      scatter(fight, "lava", fight.enraged ? 3 : 2, () => LAVA);
    },
    land({ room }, { x, y }) {
      G.BossKit.zone(room, "lava", x, y, 46, 360);
      G.FX.explosion(room, x, y, 50);
    },
  },

  esporas: {
    warn(fight) {
      hunt(fight, "esporas", 35, SPORES);
      scatter(fight, "esporas", fight.enraged ? 2 : 1, () => SPORES);
    },
    land(fight, at) {
      const { room, enraged } = fight;
      G.BossKit.zone(room, "web", at.x, at.y, 64, 420);
      G.BossKit.zone(room, "spore", at.x + 20, at.y - 12, 74, 420);
      if (enraged) shootAround(fight, at, { count: 6, speed: 2.6, elem: "poison", color: "#9be66a" });
    },
  },

  apagon: {
    warn(fight) {
      const { OX, RW, CY } = G.C;
      // Just the player's x counts, since a column stands on the middle line of the room. It gets
      // no follow, so it stays where the player was.
      for (const { x } of fight.targets) warn(fight, "apagon", { x, y: CY, ...COLUMN });
      // The extra columns keep 80 away from both side walls and may fall close to one another.
      for (let left = fight.enraged ? 3 : 2; left > 0; left--) {
        warn(fight, "apagon", { x: OX + 80 + fight.rng.next() * (RW - 160), y: CY, ...COLUMN });
      }
    },
  },

  oscuridad: {
    warn(fight) {
      hunt(fight, "oscuridad", 30, HANDS);
      scatter(fight, "oscuridad", fight.enraged ? 3 : 2, () => HANDS);
    },
    land(fight, at) {
      // The ring turns slowly with the frame: hands that land 100 frames apart differ by one
      // radian.
      const turn = 0.01 * fight.game.frame;
      shootAround(fight, at, { count: 6, speed: 2.8, elem: "ghost", color: "#b48aff", turn });
    },
  },

  vacio: {
    warn(fight) {
      // A single warning in the middle of the room, whatever the number of players, so this wave
      // doesn't grow with them.
      const { CX: x, CY: y } = G.C;
      warn(fight, "vacio", { x, y, r: 120, T: 90, dmg: 3, fx: "psy", col: "#a070ff" });
    },
    land(fight, at) {
      const count = fight.enraged ? 14 : 10;
      shootAround(fight, at, { count, speed: 3, elem: "psychic", color: "#a070ff", r: 9 });
      shake(fight.game, 14);
    },
  },
};

/** Where two rules meet they take turns. */
function ruleOfWave(game: Game, n: number): RuleKey {
  const rules = G.ZoneRules.rulesOf(game);
  // Waves count from 1, so with two rules the odd waves take the first and the even ones the
  // second. The list must not be empty; tick returns before this when no rule holds.
  return rules[(n - 1) % rules.length];
}

function beginWave(fight: Fight, attack: Attack): void {
  const { clock, game } = fight;
  // Counted before the lookup, because ruleOfWave and the banner check both expect the first wave
  // to be 1.
  clock.n++;
  WAVES[ruleOfWave(game, clock.n)].warn(fight);
  if (clock.n === 1) game.bannerShow(attack.name, attack.hint);
}

function landWarnings(fight: Fight): void {
  const { pend } = fight.clock;
  // Runs backwards so that splice doesn't make the loop skip an entry. Warnings that end on the
  // same step therefore land in reverse order.
  for (let i = pend.length - 1; i >= 0; i--) {
    const { tell, rule } = pend[i];
    // Compares the tell's own counter with its length. Nothing here moves that counter, so the
    // tell has to be stepped elsewhere.
    if (tell.t < tell.T) continue;
    pend.splice(i, 1);
    WAVES[rule].land?.(fight, tell);
  }
}

export function stepGuardian(room: Room, game: Game): void {
  const { boss: guardian } = room;
  const rule = game.floorDef?.zoneRule;
  const rests = !guardian || guardian.dead || guardian.dying > 0 || guardian.intro > 0;
  if (G.Coop.isClient || !rule || rests) {
    // Warnings already pending stay in the list and are dealt with once the guardian is active
    // again.
    if (room._ga) room._ga.t = 0;
    return;
  }
  room._ga ??= { t: 0, n: 0, pend: [] };
  // Kept on the room so that the draws run on from wave to wave. A new stream on each step would
  // repeat the same places.
  room._zrng ??= stream("ga", game.floorSeed, room.node.key);
  const clock = room._ga;
  const attack = ATTACKS[rule];
  const enraged = guardian.hp < guardian.maxHp / 2;
  const every = Math.round(attack.every[enraged ? 1 : 0] * CYCLE_K ** cycleOf(game));
  // The dead are dropped before the cut to two, so a third player is hunted once one of the first
  // two has died.
  const targets = game.players.filter(({ dead }) => !dead).slice(0, 2);
  const fight: Fight = { room, game, guardian, clock, rng: room._zrng, targets, enraged };
  clock.t++;
  // With a period of 330 the waves begin at 240, 570 and 900. When rage shortens it to 220 the
  // remainder is taken anew, so after a wave at 240 the next comes at 350. A period under 90 would
  // give no waves at all.
  if (clock.t % every === every - LEAD) beginWave(fight, attack);
  landWarnings(fight);
}
