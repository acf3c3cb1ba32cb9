/** Whatever hurts a player: an enemy, a shot, a hazard, or a small record that says what it was. */
import type { ElementKey } from "../data/creature";
import type { Boss } from "./boss/boss";
import type { Enemy } from "./enemy/enemy";
import type { Player } from "./player/player";
import type { Shot } from "./shot/shot";

export interface DamageSource {
  kind?: string;
  type?: string;
  key?: string;
  elem?: ElementKey | null;
  /** A text on shots ("player", "enemy"); the one who set it off on blasts and bombs. */
  owner?: string | Player | null;
  ownerP?: Player | null;
  fromBoss?: boolean;
  /** What stood behind it, when it was something else. */
  src?: { elem?: ElementKey | null } | null;
  /** The boss behind a telegraph. */
  b?: Boss | null;
  boss?: boolean | Boss | null;
  explosion?: boolean;
  hazard?: boolean;
  /** Above 0 for shots that fall. */
  gravity?: number;
  /** The row of an enemy. */
  def?: { elem?: ElementKey };
  /** A cost that the player chose. */
  self?: boolean;
  poison?: boolean;
}

export const isShot = (source: DamageSource | null): source is Shot => source?.kind === "shot";
export const isEnemy = (source: DamageSource | null): source is Enemy => source?.kind === "enemy";
