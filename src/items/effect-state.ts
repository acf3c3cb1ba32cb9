/**
 * What a player's items and stones remember over the whole run. Weapons in hand have a record of their own
 * (`weapon-state.ts`), and so have the marks that effects leave on others (`marks.ts`).
 */
import type { Vector } from "../core/math";
import type { ShotMods } from "../data/item-def";

/**
 * It is saved whole, so nothing in it refers to a live object, and no name changes. What is missing reads as 0 or false.
 * Names that end in T count steps, and alone do not make a run worth saving again; those that end in F are frames.
 */
export interface EffectState {
  // Timers that run out
  /** Twice the damage after a wound. */
  rageT?: number;
  /** Faster on entering a fight. */
  spdT?: number;
  /** Shoots faster on entering a fight. */
  rateT?: number;
  /** Larger and faster shots after the active item was used. */
  sprayT?: number;
  /** Shoots twice as fast. */
  furyT?: number;
  /** Grown, and stronger by half. */
  dmaxT?: number;
  /** On the bicycle. */
  bikeT?: number;
  /** Every shot has a mirror image. */
  mirrorT?: number;
  /** Hits heal. */
  bellT?: number;
  /** In the field of a companion that strengthens. */
  auraT?: number;
  /** Behind the full shield. */
  shieldT?: number;
  /** Rushing, untouchable, through enemies. */
  uniT?: number;
  /** In the middle of a dash, and its direction. */
  dashT?: number;
  dashV?: Vector;

  // Clocks that count up
  /** Since the last wound. */
  calmT?: number;
  /** Since the last move. */
  stillT?: number;
  /** Towards the next ward. */
  wingT?: number;
  /** Towards the next wave. */
  waveT?: number;
  /** Towards the next lightning. */
  zap?: number;
  /** Towards the next half heart that grows back. */
  reg?: number;
  /** At rest, towards turning to stone, and what is left until it can happen again. */
  still?: number;
  stoneCd?: number;

  // What is ready, or spent
  /** The ward, for one hit. */
  wing?: boolean;
  /** The vest, for one shot a room. */
  shield?: boolean;
  /** The next shot is the big one. */
  gem?: boolean;
  /** The next shot makes up for one that hit a wall. */
  miss?: boolean;
  /** The heal in need was spent on this floor. */
  apuro?: boolean;
  /** Drops in stats were undone. */
  white?: boolean;
  /** The active item goes with the next step. */
  consume?: boolean;

  // What was counted
  /** Wounds that made the player stronger. */
  moss?: number;
  /** Hits, towards the next nail. */
  nailN?: number;
  /** Shots, of which every fourth is stronger. */
  shotN?: number;
  /** Damage dealt towards the next half heart. */
  drain?: number;
  /** Floors begun with the upgrade. */
  floors?: number;
  /** Rooms cleared unhurt with the petal. */
  petal?: number;
  /** Rooms whose coins are in the vase. */
  vase?: number;
  /** Rooms cleared towards the next soul heart. */
  limpias?: number;
  /** Things bought in the run, and when the discount drink was taken. */
  buys?: number;
  buys0?: number;
  /** Wounds so far when the room was entered; none in a quiet room. */
  h0?: number | null;
  /** Steps of shooting one way. */
  epi?: number;
  /** The burst stored while not shooting, 0 to 1. */
  nep?: number;
  /** Hits in a row. */
  eye?: number;
  /** Kills, then wounds, that add damage in this room. */
  lust?: number;
  lh?: number;
  /** Kills, of which every thirteenth heals. */
  v13?: number;
  /** What is left of nine lives. */
  lives?: number;

  // Where something happened, as `roomText`
  /** The shot modifier lent for this room. */
  odd?: keyof ShotMods | null;
  /** The last boss room that gave its soul heart. */
  defX?: string;
  /** Secret rooms seen, the latest 40. */
  stars?: string[];
  /** Where blood was paid for damage, and how often. */
  razorRoom?: string;
  razorN?: number;
  /** Where the birds came last. */
  birdRoom?: string;

  // Frames in which something happened last
  /** An answer to a near miss. */
  gzF?: number;
  /** A needle was drawn for. */
  _ndF?: number;
  /** More shots were drawn for. */
  _volF?: number;
  /** A shot in any direction was drawn for. */
  _eyeF?: number;

  // Stones
  /** Frame of the last shot. */
  shotF?: number;
  /** Kills that quicken the dance. */
  dance?: number;
  /** Fists that are charged, and steps towards the next ones. */
  puno?: number;
  punoT?: number;
  /** Shots left for revenge. */
  revN?: number;
  /** Frame in which the side cannons fired last. */
  canF?: number;
  /** Steps left underground, and those towards the next dive. */
  dig?: number;
  digT?: number;
  /** Frame of the last leap, and the way walked since. */
  dashF?: number;
  mvx?: number;
  mvy?: number;
  /** Electric shots caught, towards the next charge. */
  rod?: number;
  /** Frame of the last critical hit that healed. */
  mcF?: number;
  /** Hits on somebody else than before, which add damage. */
  vari?: number;
  /** Kills towards the next pyre. */
  pyre?: number;
  /** Frame of the last gust. */
  gustF?: number;

  // Items taken and dropped
  /** Flag of the main weapon that the player chose. */
  mainW?: string | null;
  /** Item id → what each copy really gave in maximum health. */
  hpGot?: Record<string, number[]>;
  /** Items whose one use was spent. */
  usedUp?: Record<string, 1>;
}
