/** What a page of the encyclopedia holds, whatever it is about. Its texts are Spanish and translated when drawn. */
import type { ElementKey, FormKey } from "../../data/creature";
import type { DetailRow, ItemDef } from "../../data/item-def";
import type { StatLine } from "../../hud/prompts/tags";

export type Ctx = CanvasRenderingContext2D;

/** Items, enemies, bosses, element types, rooms, things of the world and mechanics. */
export type CategoryCode = "i" | "e" | "b" | "t" | "r" | "w" | "m";

/** Draws something around a point, fitted to a size. */
export type Picture = (ctx: Ctx, x: number, y: number, size: number) => void;
export type MovingPicture = (ctx: Ctx, x: number, y: number, size: number, frame: number) => void;

export type Chip = [text: string, colour: string];

export interface WikiEntry {
  /** Within its category. */
  id: string;
  name: string;
  col: string;
  tags: Chip[];
  desc: string;
  readonly rows: DetailRow[];
  isNew?: boolean;
  draw: MovingPicture;
  /** An item's numbers, good or bad. */
  pills?: StatLine[];
  /** The creature that its picture shows. */
  dex?: FormKey;
  elem?: ElementKey;
  def?: ItemDef;
}

/** A page about how the game works, as it is written. */
export interface Article {
  id: string;
  name: string;
  desc: string;
  rows?: DetailRow[];
  /** The creature or else the item that illustrates it. */
  form?: FormKey;
  sprite?: string;
}

export const NEW_COLOUR = "#5fe08a";

/** In Spanish, with at most one decimal. */
export const percent = (share: number): string => `${Number((100 * share).toFixed(1))} %`.replace(".", ",");

export const byName = (pages: WikiEntry[]): WikiEntry[] => pages.sort((a, b) => a.name.localeCompare(b.name, "es"));
