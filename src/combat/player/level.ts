/** Experience from kills, and what each level gives: a little of everything, and at some levels a new form. */
import type { CharacterDef } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Player } from "./player";

/** What experience needs to know of the fallen. Bosses have a phase. */
export interface Victim {
  minion?: boolean;
  phase?: number;
  def?: { mega?: boolean };
}

interface LevelCore {
  /** Whether creatures grow in this run's mode. */
  on(game: Game | null): boolean;
  /** What a level multiplies. One record a level. */
  k(lv: number): LevelFactors;
  xpOf(victim: Victim, game: Game | null): number;
  onKill(game: Game, victim: Victim, killer: Player | null): void;
  levelUp(player: Player, game: Game, levels: number): void;
  canEvolve(player: Player): boolean;
  /** The level of the next form, or null. */
  evoLevel(player: Player): number | null;
  /** A form that came early brings its level with it. */
  afterEvolve(player: Player): void;
  /** Evolves whoever is old enough, twice at most. */
  check(player: Player, game: Game): void;
}

export interface Level extends LevelCore {}

export interface LevelFactors {
  readonly dmg: number;
  /** On the steps between shots. */
  readonly rate: number;
  readonly speed: number;
}

const LEVEL = {
  max: 60,
  /** Experience from a level to the next. */
  need: (lv: number): number => 4 + 2 * lv,
  // Shares that every level above the first adds
  dmg: 0.008,
  rate: 0.004,
  speed: 0.002,
  /** Levels of the forms; a creature with a single step takes it later. */
  evo1: 14,
  evo1Short: 20,
  evo2: 32,
  /** Shares of a kill for each mate on the bench. */
  bench: 0.35,
  benchShare: 0.7,
  /** Half hearts. */
  healLevelUp: 1,
  ligaXp: 1.8,
};

declare module "../../namespace" {
  interface Namespace {
    Level: Level;
    LEVEL: typeof LEVEL;
  }
}

const XP = { enemy: 1, minion: 0.25, boss: 12, mega: 25, perFloor: 0.085, lastFloor: 45 };
const LABEL_HEIGHT = 46;

const factors: LevelFactors[] = [];

const clampLevel = (lv: number): number => G.M.clamp(Math.trunc(lv) || 1, 1, LEVEL.max);

function worth({ minion, phase, def }: Victim): number {
  if (minion) return XP.minion;
  if (def?.mega) return XP.mega;
  return phase ? XP.boss : XP.enemy;
}

/** Answers how many levels it brought. */
function gain(creature: { lv: number; xp: number }, xp: number): number {
  const before = creature.lv;
  creature.xp += xp;
  while (creature.lv < LEVEL.max && creature.xp >= LEVEL.need(creature.lv)) {
    creature.xp -= LEVEL.need(creature.lv);
    creature.lv++;
  }
  if (creature.lv >= LEVEL.max) creature.xp = 0;
  return creature.lv - before;
}

/** How often a form of the tree can still evolve. */
function stepsFrom(tree: NonNullable<CharacterDef["evoTree"]>, form: string): number {
  return Math.max(0, ...(tree[form] ?? []).map((next) => 1 + stepsFrom(tree, next)));
}

function evolutionSteps({ evoByStone, evoTree, evo, dex }: CharacterDef): number {
  if (evoByStone) return 1;
  return evoTree ? Math.max(1, stepsFrom(evoTree, dex)) : evo.length;
}

const firstEvolution = (char: CharacterDef): number => (evolutionSteps(char) >= 2 ? LEVEL.evo1 : LEVEL.evo1Short);

function celebrate(player: Player, game: Game): void {
  const { room } = game;
  if (!room) return;
  const { FX } = G;
  const { x, y, lv } = player;
  FX.typePop(room, x, y - LABEL_HEIGHT, "go", `NV. ${lv}`);
  FX.push(room, new FX.Ring(x, y - 6, 8, 46, 22, "#ffd23c", 3), true);
  FX.burst(room, x, y - 6, 10, ["#ffd23c", "#ffffff"], { speed: 3, size: 2.5, life: 20, shape: "star" });
}

const core: LevelCore = {
  on: (game) => game?.runMode === "classic" || game?.runMode === "liga",

  k(lv) {
    const level = clampLevel(lv);
    const above = level - 1;
    return (factors[level] ??= {
      dmg: 1 + LEVEL.dmg * above,
      rate: 1 - LEVEL.rate * above,
      speed: 1 + LEVEL.speed * above,
    });
  },

  xpOf(victim, game) {
    const depth = Math.min(XP.lastFloor, Math.trunc(game?.scaleFloor() ?? 0));
    const league = game?.runMode === "liga" ? LEVEL.ligaXp : 1;
    return worth(victim) * (1 + XP.perFloor * depth) * league;
  },

  onKill(game, victim, killer) {
    if (!G.Level.on(game) || killer?.kind !== "player" || G.Coop.isClient) return;
    const xp = G.Level.xpOf(victim, game);
    const levels = gain(killer, xp);
    const share = killer.flags.repartir ? LEVEL.benchShare : LEVEL.bench;
    killer.team?.forEach((member, slot) => {
      if (slot !== killer.teamIdx) gain(member, xp * share);
    });
    if (levels > 0) G.Level.levelUp(killer, game, levels);
  },

  levelUp(player, game, levels) {
    if (!player.hpLock && !player.dead && LEVEL.healLevelUp) player.heal(LEVEL.healLevelUp, true);
    G.TypeScale.noteUp(player, game, levels);
    celebrate(player, game);
    if (player === game.player) G.Audio.select();
    G.Level.check(player, game);
  },

  canEvolve(player) {
    const { char, stage } = player;
    if (player.dead || G.ItemFX.blocksEvolution(player)) return false;
    if (char.evoByStone) return stage === 0;
    if (char.evoTree) return Boolean(char.evoTree[player.unskinned().replace(/s$/, "")]?.length);
    return Boolean(char.evo[stage]);
  },

  evoLevel(player) {
    if (!evolutionSteps(player.char) || !G.Level.canEvolve(player)) return null;
    return player.stage === 0 ? firstEvolution(player.char) : LEVEL.evo2;
  },

  afterEvolve(player) {
    if (!G.Level.on(G.game)) return;
    const level = player.stage <= 1 ? firstEvolution(player.char) : LEVEL.evo2;
    if (player.lv >= level) return;
    player.lv = level;
    player.xp = 0;
  },

  check(player, game) {
    if (!G.Level.on(game)) return;
    for (let form = 0; form < 2; form++) {
      const level = G.Level.evoLevel(player);
      if (level === null || level > player.lv || !player.tryEvolve(null, game)) return;
    }
  },
};

export function setupLevel(): void {
  G.LEVEL = LEVEL;
  G.Level = core as Level; // its picture is added beside it
}
