/**
 * A player's attack, once a step: who aims where, what is charged and let go, and what the weapon shows. What each
 * weapon then does stands in the files named after them.
 */
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import { WEAPON } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { simulates } from "../flags";
import type { BeamState, WeaponState, WeaponVector } from "../weapon-state";
import { angleOf, directionOf } from "./aim";
import { aimAtMark } from "./aim-mark";
import { beamTick, isBeaming, startBeam } from "./attacks/beams";
import { boltVolley } from "./attacks/bolts";
import { quakeStrike, rockVolley, zoneVolley } from "./attacks/charged";
import { linkTick } from "./attacks/links";
import { biteStrike, swordSwing } from "./attacks/melee";
import { onAttack } from "./follow-ups";
import { CODE, firesVolleys, type Kind, kindAgainst, weaponOf } from "./kinds";
import { releaseEchoHits, rewardHabits } from "./moments/habits";
import { putBallAway, secondaryTick } from "./secondaries";
import { snowVolley } from "./shots/snowballs";

/** Steps of held aim that count. */
const HOLD = { most: 1200, back: 2 };
/** Frames after which a streak of hits lapses for weapons that cannot miss. */
const STREAK = 240;
const BEAM = { k: 2.3, m: 1, T: 36, follow: true, rest: 34 };
const COMBO = { most: 4, frames: 55, damage: 0.15, reach: 6, faster: 0.05, rest: 12 };

/** One step of one player's weapon. */
interface Turn {
  player: Player;
  weapon: WeaponState;
  kind: Kind;
  aim: Vector | null;
  /** The aim was let go in this step. */
  letGo: boolean;
  /** Aimed or not, where the weapon points. */
  dir: Vector;
  room: Room;
  game: Game;
}

/** Strikes whenever it may. */
interface Prompt {
  attack(player: Player, dir: Vector, room: Room, game: Game): void;
  /** Steps until the next attack. */
  rest(rate: number): number;
}

const PROMPT: Partial<Record<Kind, Prompt>> = {
  [WEAPON.BOLT]: { attack: boltVolley, rest: (rate) => rate },
  [WEAPON.BITE]: { attack: biteStrike, rest: (rate) => Math.max(14, rate) },
  [WEAPON.SNOW]: { attack: snowVolley, rest: (rate) => Math.max(22, Math.round(1.8 * rate)) },
};

/** Gathers while the player aims, and breaks loose when they let go. */
interface Charge {
  code: number;
  /** Steps to the full charge, in shot intervals, and their bounds. */
  steps: [intervals: number, least: number, most: number];
  /** A smaller charge is lost. */
  least: number;
  release(turn: Turn, charge: number): void;
  rest(rate: number): number;
  /** Its volley calls for its own follow-ups. */
  isVolley?: boolean;
}

const CHARGES: Partial<Record<Kind, Charge>> = {
  [WEAPON.QUAKE]: {
    code: CODE[WEAPON.QUAKE],
    steps: [2.4, 26, 70],
    least: 0.25,
    release: ({ player, room }, charge) => quakeStrike(player, room, charge),
    rest: (rate) => Math.max(30, Math.round(1.6 * rate)),
  },
  [WEAPON.BLIZZARD]: {
    code: CODE[WEAPON.BLIZZARD],
    steps: [2, 22, 70],
    least: 0.25,
    release: ({ player, dir, room, game }, charge) => zoneVolley(player, dir, room, game, charge),
    rest: (rate) => Math.max(20, rate),
  },
  [WEAPON.ROCKS]: {
    code: CODE[WEAPON.ROCKS],
    steps: [3.2, 36, 110],
    least: 0.3,
    release: ({ player, dir, room, game }, charge) => rockVolley(player, dir, room, game, charge),
    rest: () => 12,
  },
};

/** Plain volleys that are charged become balls of shadow. */
const SHADOWS: Charge = {
  code: CODE.charge,
  steps: [2.5, 20, 85],
  least: 0.08,
  isVolley: true,
  release({ player, dir, room, game }, charge) {
    player._wK = 0.4 + 0.85 * charge;
    player._frag = 4 + Math.round(8 * charge);
    player.shoot(dir, room, game);
    player._wK = player._frag = 0;
  },
  rest: (rate) => Math.max(6, 0.5 * rate),
};

const hundredths = (value: number): number => Math.round(100 * value);

/** The auto-player and a marked enemy hold the aim for ever: their charges go off when full. */
const aimsByItself = (player: Player): boolean => player.isBot || Boolean(player._mkAuto);

function strikePromptly({ player, weapon, aim, room, game }: Turn, { attack, rest }: Prompt): void {
  if (!aim || player.shootCd > 0) return;
  attack(player, aim, room, game);
  player.shootCd = rest(player.rate);
  weapon.atk = aim;
}

function charge(turn: Turn, { code, steps, least, release, rest, isVolley }: Charge): WeaponVector {
  const { player, weapon, aim, letGo, dir } = turn;
  const { rate } = player;
  if (aim) weapon.c = Math.min(1, weapon.c + 1 / G.M.clamp(steps[0] * rate, steps[1], steps[2]));
  const ready = letGo || (aimsByItself(player) && weapon.c >= 1);
  if (ready && weapon.c >= least && player.shootCd <= 0) {
    release(turn, weapon.c);
    player.shootCd = rest(rate);
    weapon.c = 0;
    if (!isVolley) weapon.atk = dir;
  }
  if (!aim) weapon.c = 0;
  return [code, hundredths(weapon.c), code === CODE[WEAPON.QUAKE] ? 0 : hundredths(angleOf(dir)), 0, 0];
}

/** Every cut that hits makes the next one faster, stronger and longer, up to a whole turn. */
function swing({ player, weapon, aim, dir, room, game }: Turn): WeaponVector {
  const { frame } = game;
  if (weapon.cut && frame - (weapon.cutF ?? 0) > COMBO.frames) weapon.cut = 0;
  if (aim && player.shootCd <= 0) {
    const level = weapon.cut ?? 0;
    const big = level >= COMBO.most;
    const [factor, further] = [1 + COMBO.damage * level, COMBO.reach * level];
    const struck = swordSwing(player, angleOf(dir), big, room, game, false, factor, further);
    if (struck || !simulates()) {
      weapon.cut = big ? 0 : level + 1;
      weapon.cutF = frame;
    } else weapon.cut = 0;
    player.shootCd = Math.max(COMBO.rest, Math.round(player.rate * (1 - COMBO.faster * level)));
    weapon.atk = dir;
  }
  return [CODE[WEAPON.SWORD], hundredths((weapon.cut ?? 0) / COMBO.most), hundredths(angleOf(dir)), 0, 0];
}

/** What the weapon shows of itself; most attacks show all there is. */
function attack(turn: Turn): WeaponVector | null {
  const { player, kind } = turn;
  if (firesVolleys(kind)) return player.flags[WEAPON.SHADOW] ? charge(turn, SHADOWS) : null;
  if (kind === WEAPON.SWORD) return swing(turn);
  const charged = CHARGES[kind];
  if (charged) return charge(turn, charged);
  strikePromptly(turn, PROMPT[kind]!); // every other kind has a row
  return null;
}

/** Whether the beam module keeps the player from attacking: it shines, rests, or begins. */
function beamModuleBusy({ player, weapon, aim, room, game }: Turn): boolean {
  if (isBeaming(weapon.bm) && weapon.bm.pr) return true;
  if (weapon.rech) {
    weapon.rech--;
    return true;
  }
  if (!aim || (weapon.pm ?? 0) < 1 || !simulates()) return false;
  startBeam(player, room, game, BEAM).pr = true;
  weapon.pm = 0;
  weapon.rech = BEAM.rest;
  weapon.atk = aim;
  return true;
}

function beamVector({ a, t, w, n, b, ex, cross, shoop }: BeamState): WeaponVector {
  const code = cross ? CODE.krampus : shoop ? CODE.shoop : CODE[WEAPON.BEAM];
  const vector: WeaponVector = [code, 100, hundredths(a), t, Math.round(w) + 256 * (n & 15) + 4096 * b];
  if (ex.length) vector[5] = ex.map(hundredths);
  return vector;
}

/** A beam outshines the rest, and the mark shows where nothing else does. */
function show({ player, weapon, dir }: Turn, own: WeaponVector | null): WeaponVector | null {
  const { bm, mx, my, pm = 0 } = weapon;
  let vector = own;
  if (isBeaming(bm) && (bm.pr || !vector)) vector = beamVector(bm);
  if (!vector && player.flags.marca && mx != null && my != null) {
    vector = [CODE.mark, 0, 0, Math.round(mx), Math.round(my)];
  }
  if (!player.flags[WEAPON.BEAM]) return vector;
  vector ??= [0, 0, hundredths(angleOf(dir)), 0, 0];
  vector[5] ??= null;
  vector[6] = hundredths(Math.min(1, pm));
  return vector;
}

/** Where the player aims in this step, and for how long now. */
function takeAim(player: Player, weapon: WeaponState, given: Vector | null, room: Room): Vector | null {
  const aim = player.flags.marca ? aimAtMark(player, weapon, given, room) : given;
  player._mkAuto = !given && Boolean(aim);
  const held = weapon.mt ?? 0;
  weapon.mt = aim ? Math.min(HOLD.most, held + 1) : Math.max(0, held - HOLD.back);
  return aim;
}

function endOldStreak({ flags, fx }: Player, weapon: WeaponState, kind: Kind, frame: number): void {
  if (!flags.ojo_muerto || !fx.eye || firesVolleys(kind)) return;
  if (frame - (weapon.eyeF ?? 0) > STREAK) fx.eye = 0;
}

/** Answers whether a weapon took care of this step's attack. */
export function control(player: Player, given: Vector | null, room: Room, game: Game): boolean {
  const weapon = weaponOf(player);
  const kind = kindAgainst(player, room);
  const { flags } = player;
  const aimedBefore = Boolean(player._shooting);
  const aim = takeAim(player, weapon, given, room);
  releaseEchoHits(player, room, game);
  endOldStreak(player, weapon, kind, game.frame);

  player._shooting = Boolean(aim);
  player._sd = aim;
  if (aim) weapon.dir = aim;
  rewardHabits(player, aim, aimedBefore, room, game);
  putBallAway(player);

  const dir = directionOf(player);
  const turn: Turn = { player, weapon, kind, aim, letGo: aimedBefore && !aim, dir, room, game };
  beamTick(player, room, game);
  const busy = Boolean(flags[WEAPON.BEAM]) && beamModuleBusy(turn);
  if (busy) weapon.c = 0;
  const own = busy ? null : attack(turn);
  if (flags[WEAPON.LINKS]) linkTick(player, room, game);
  player.wv = show(turn, own);

  const struck = weapon.atk;
  weapon.atk = null;
  if (struck) onAttack(player, struck, room, game);
  secondaryTick(player, room, game);
  return busy || !firesVolleys(kind) || Boolean(flags[WEAPON.SHADOW]);
}
