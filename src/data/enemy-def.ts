/** One row of the enemy table. */
import type { ElementKey, FormKey } from "./creature";

export type AiKind =
  | ("chase" | "flyer" | "charger" | "shooter" | "teleporter")
  | ("wander" | "turret" | "ghost" | "burrow" | "copy");

export interface EnemyDef {
  dex: FormKey;
  hp: number;
  speed: number;
  /** Contact damage in half hearts. */
  dmg: number;
  r: number;
  ai: AiKind;
  elem: ElementKey;
  /** Steps between attacks. */
  cooldown?: number;
  shotSpeed?: number;
  chargeSpeed?: number;
  /** Shots in a volley. */
  spread?: number;
  /** Flyers and ghosts fire only with this. */
  shoots?: boolean;
  erratic?: number;
  /** Charges in any direction instead of along rows and columns. */
  diag?: boolean;
  onDeath?: "explode" | "gas" | "puddle";
  homing?: boolean;
  bounce?: boolean;
  /** How well it dodges, 1 without it. */
  dodge?: number;
  boss?: boolean;
  /** Marked as new in the encyclopedia. */
  nuevo?: boolean;
  liga?: boolean;
  plateado?: boolean;
}
