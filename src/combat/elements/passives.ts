/**
 * What a creature's element does by itself grows with its level: a rank from 0 to 10 strengthens a passive of its own
 * for each element. What ranked shots do to enemies stands in `passive-hits.ts`.
 */
import type { RNG } from "../../core/random";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { elementFlags } from "../../items/flags";
import { G } from "../../namespace";
import type { Player } from "../player/player";
import type { Shot } from "../shot/shot";

/** One formula an effect, by the rank that it is used with. */
interface RankFormulas {
  critAdd(elem: ElementKey, rank: number): number;
  critDmg(elem: ElementKey, rank: number): number;
  dmgK(elem: ElementKey, rank: number): number;
  size(elem: ElementKey, rank: number): number;
  /** On the chance of what the element's shots may do. */
  add(elem: ElementKey, rank: number): number;
  knockK(elem: ElementKey, rank: number): number;
  /** How many more enemies lightning leaps to, and how much harder. */
  chainN(rank: number): number;
  chainDmg(rank: number): number;
  burnDur(rank: number): number;
  poisonDur(rank: number): number;
  /** The share of a shot's damage in each tick. */
  burnK(rank: number): number;
  poisonK(rank: number): number;
}

type OfPlayer = (player: Player, elem: ElementKey, game: Game) => number;

interface Ranks extends Omit<RankFormulas, "critAdd" | "critDmg" | "dmgK" | "size"> {
  readonly MAX: number;
  readonly X: RankFormulas;
  tierFor(lv: number, game: Game | null | undefined): number;
  /** 0 without a player or a game. */
  tier(player: Player | null | undefined, game?: Game | null): number;
  /** The ranks that an item adds to one of the creature's own elements. */
  amp(player: Player, elem: ElementKey): number;
  /** The rank that effects of that element use. */
  tierEl(player: Player, elem: ElementKey, game?: Game | null): number;

  critAdd: OfPlayer;
  critDmg: OfPlayer;
  dmgK: OfPlayer;
  size: OfPlayer;
  onShot(player: Player, shot: Shot, elem: ElementKey, rng: RNG, game: Game): void;

  speedAdd(player: Player): number;
  /** Factor on the steps between shots. */
  rateMul(player: Player): number;
  luckAdd(player: Player): number;
  /** The chance that a hit misses. */
  dodge(player: Player): number;
  /** Whether hits of a whole heart lose half of it. */
  armor(player: Player): boolean;
  /** Announces a rank that came with the latest levels. */
  noteUp(player: Player, game: Game, levels: number): void;
}

export interface TypeScale extends Ranks {}

declare module "../../namespace" {
  interface Namespace {
    TypeScale: TypeScale;
  }
}

const MAX = 10;
const LEVELS_A_RANK = 8;
/** Deep floors of an endless run add ranks of their own. */
const DEEP = { from: 30, floors: 20, most: 3 };
/** Where creatures have no levels, the floor alone counts. */
const BY_FLOOR = { floors: 10, most: 3 };
const PLATE = 2;
const ARMOUR_FROM = 4;
const LABEL_HEIGHT = 62;

/** What a rank adds to the chance of an element's own effect. */
const PROC_STEP: Partial<Record<ElementKey, number>> = {
  fire: 0.02,
  dragon: 0.02,
  poison: 0.03,
  ice: 0.03,
  steel: 0.02,
  fairy: 0.025,
  electric: 0.02,
  rock: 0.05,
  ground: 0.05,
};
const DAMAGE_STEP: Partial<Record<ElementKey, number>> = { rock: 0.03, ground: 0.03, dragon: 0.02, fighting: 0.01 };

const isHeavy = (elem: ElementKey): boolean => elem === "rock" || elem === "ground";
const isSharp = (elem: ElementKey): boolean => elem === "fighting" || elem === "dark";
const isOf = ({ elem, elem2 }: Player, wanted: ElementKey): boolean => elem === wanted || elem2 === wanted;

const X: RankFormulas = {
  critAdd: (elem, rank) => (isSharp(elem) ? 0.015 * rank : 0),
  critDmg: (elem, rank) => (isSharp(elem) ? 0.1 * rank : 0),
  dmgK: (elem, rank) => 1 + (DAMAGE_STEP[elem] ?? 0) * rank,
  size: (elem, rank) => (isHeavy(elem) ? 0.35 * rank : 0),
  add: (elem, rank) => (PROC_STEP[elem] ?? 0) * rank,
  knockK: (elem, rank) => (elem === "water" || isHeavy(elem) ? 1 + 0.1 * rank : 1),
  chainN: (rank) => (rank >= 6 ? 2 : rank >= 3 ? 1 : 0),
  chainDmg: (rank) => Math.min(0.4, 0.04 * rank),
  burnDur: (rank) => 1 + 0.1 * rank,
  poisonDur: (rank) => 1 + 0.1 * rank,
  burnK: (rank) => 0.1 + 0.015 * rank,
  poisonK: (rank) => 0.12 + 0.02 * rank,
};

function deepRanks({ floorDef, floorIndex }: Game): number {
  if (floorDef?.struct && !floorDef.post) return 0;
  const index = floorDef?.post ? (floorDef.oldIdx ?? floorIndex) : floorIndex;
  return index < DEEP.from ? 0 : Math.min(DEEP.most, Math.floor((index - DEEP.from) / DEEP.floors));
}

const ranked =
  (formula: (elem: ElementKey, rank: number) => number): OfPlayer =>
  (player, elem, game) =>
    formula(elem, G.TypeScale.tierEl(player, elem, game));

const ranks: Ranks = {
  MAX,
  X,
  ...X, // four of them take a player instead of a rank: see below

  tierFor(lv, game) {
    if (!game) return 0;
    const { clamp } = G.M;
    if (!G.Level.on(game)) return clamp(Math.floor((game.scaleFloor() || 0) / BY_FLOOR.floors), 0, BY_FLOOR.most);
    const own = Math.floor(((Math.trunc(lv) || 1) - 1) / LEVELS_A_RANK);
    return clamp(own + deepRanks(game), 0, MAX);
  },

  tier: (player, game = G.game) => (player ? G.TypeScale.tierFor(player.lv, game) : 0),

  amp: (player, elem) => (isOf(player, elem) && player.flags[elementFlags(elem).alt] ? PLATE : 0),

  tierEl: (player, elem, game) => Math.min(MAX, G.TypeScale.tier(player, game) + G.TypeScale.amp(player, elem)),

  critAdd: ranked(X.critAdd),
  critDmg: ranked(X.critDmg),
  dmgK: ranked(X.dmgK),
  size: ranked(X.size),

  onShot(player, shot, elem, rng, game) {
    const rank = G.TypeScale.tierEl(player, elem, game);
    shot.ts = rank;
    if (rank === 0) return;
    if (elem === "grass") {
      if (rng.chance(0.03 * rank)) shot.pierce++;
      if (rank >= 3 && shot.pierce > 0) shot.pierce++;
    } else if (elem === "psychic" && !shot.homing && rng.chance(0.04 * rank)) shot.homing = true;
  },

  speedAdd(player) {
    if (isOf(player, "flying")) return 0.04 * G.TypeScale.tierEl(player, "flying");
    return isOf(player, "bug") ? 0.02 * G.TypeScale.tierEl(player, "bug") : 0;
  },

  rateMul: (player) => (isOf(player, "bug") ? 1 - 0.012 * G.TypeScale.tierEl(player, "bug") : 1),

  luckAdd: (player) => (isOf(player, "normal") ? 0.35 * G.TypeScale.tierEl(player, "normal") : 0),

  dodge: (player) => (isOf(player, "flying") ? Math.min(0.1, 0.015 * G.TypeScale.tierEl(player, "flying")) : 0),

  armor: (player) => isOf(player, "steel") && G.TypeScale.tierEl(player, "steel") >= ARMOUR_FROM,

  noteUp(player, game, levels) {
    const { TypeScale, FX } = G;
    const rank = TypeScale.tierFor(player.lv, game);
    if (!game.room || rank <= TypeScale.tierFor(player.lv - levels, game)) return;
    FX.typePop(game.room, player.x, player.y - LABEL_HEIGHT, "go", `PASIVA ${rank}`);
    if (player === game.player) game.notify(player, `¡Pasiva de tipo: rango ${rank}!`);
  },
};

export function setupTypeScale(): void {
  G.TypeScale = ranks as TypeScale; // the files beside this one add the rest
}
