/** One row of the boss table. */
import type { ElementKey, FormKey } from "./creature";

export interface BossDef {
  dex: FormKey;
  name: string;
  hp: number;
  speed: number;
  dmg: number;
  r: number;
  elem: ElementKey;
  /** Moves as texts: a name, then ":" and an argument, then ":" and another. */
  moves: string[];
  phase2: string[];
  phase3?: string[];
  /** Shares of life at which the next phase begins. */
  phaseAt?: number[];
  shotSpeed?: number;
  /** Damage of its shots, 1 without it. */
  sdmg?: number;
  dashSpeed?: number;
  flying?: boolean;
  bounceDash?: boolean;
  poison?: boolean;
  bounceShots?: boolean;
  /** The deal room's own boss. */
  devil?: boolean;
  final?: boolean;
  mega?: boolean;
  armored?: boolean;
  /** Marked as new in the encyclopedia. */
  nuevo?: boolean;
  title?: string;
  /** Name of its signature move. */
  sig?: string;
  /** Damage of its area attacks. */
  idmg?: number;
  /** The enemy kind whose two minions appear with phase 2, in the boss's own form. */
  split?: string;
  /** Below this share of life it blows up once. */
  boomAt?: number;
  /** A milestone of the deep floors. */
  hito?: boolean;
  /** Drawn until phase 2, when it evolves before everybody's eyes. */
  evolveFrom?: FormKey;
  megaAt?: number;
  megaDex?: FormKey;
  chapterFinal?: boolean;
  liga?: boolean;
  plateado?: boolean;
}
