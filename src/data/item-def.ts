/** The one shape of every item. An item carries its effect as data; what the data do is the player's and the effects' business. */
import type { ElementKey, StoneKey } from "./creature";
import type { FamiliarKey, ItemFlag } from "./item-names";

export type PoolKey = "treasure" | "boss" | "shop" | "secret" | "devil" | "angel";

export type ItemCategory = "stats" | "shot" | "familiar" | "defense" | "utility" | "weapon" | "sparkorb" | "evo";

export type StatKey = "dmg" | "rate" | "speed" | "shotSpeed" | "range" | "luck";

export type IconShape = "disc" | "bottle" | "stone" | "berry" | "ball" | "charm" | "candy" | "cosmetic";

export interface ItemIcon {
  shape: IconShape;
  color: string;
  /** A picture's path below the item pictures, without its ending. */
  sprite?: string;
  /** The worn look that a "cosmetic" shows. */
  art?: string;
}

/** Counters that every shot of a player carries. */
export interface ShotMods {
  chain: number;
  burn: number;
  poison: number;
  homing: number;
  pierce: number;
  bounce: number;
  spectral: number;
  knock: number;
  slow: number;
  multishot: number;
  size: number;
  crit: number;
  critX: number;
  critStun: number;
  venom: number;
  ember: number;
  grow: number;
  split: number;
  freeze: number;
  metronome: number;
  flinch: number;
}

export type DetailRow = [label: string, value: string];

export interface ItemDef {
  id: string;
  name: string;
  desc: string;
  /** Where it may be drawn; empty keeps it out of every draw. */
  pools: PoolKey[];
  /** Copies in a pool's bag; 0 never enters one. */
  w?: number;
  tier?: number;
  icon: ItemIcon;
  /** The effect's name, set on who takes the item. */
  flag?: ItemFlag;
  stats?: Partial<Record<StatKey | "hp", number>>;
  mods?: Partial<ShotMods>;
  /** Half hearts, once, when first taken. */
  heal?: number;
  coins?: number;
  bombs?: number;
  keys?: number;
  soul?: number;
  /** Rooms to clear for one use. Above 0 the item is an active item; 0 says the same as none. */
  charge?: number;
  /** An active item that spends no charge. */
  free?: boolean;
  familiar?: FamiliarKey;
  /** More places for familiars. */
  famCap?: number;
  evolve?: boolean;
  stone?: StoneKey;
  /** Makes a deal room likelier. */
  dark?: boolean;
  dcost?: number;
  /** Its creature deals more damage. */
  megaDex?: string | null;
  /** Chance to enter a bag each time it is filled. */
  rare?: number;
  /** Drawn only when somebody plays a creature of one of these elements. */
  forTypes?: ElementKey[];
  /** Strengthens an element's own passive. */
  typeAmp?: boolean;
  /** The folder of its picture; nothing reads it. */
  fam?: string;
  /** Its picture loads when it is first drawn. */
  lazy?: boolean;
  /** The numbers behind the effect, shown on its card. */
  fxRows?: DetailRow[];
  /** Belongs to the present set of items. */
  plus?: boolean;
  /** Kept from the earlier set. */
  old?: boolean;
  /** Taken out of every pool; `pools0` tells where it was. */
  retired?: boolean;
  pools0?: PoolKey[];
  /** Taken out of every pool because this item does the same. */
  dupOf?: string;
  /** What `itemCat` found. */
  _cat?: ItemCategory;
}
