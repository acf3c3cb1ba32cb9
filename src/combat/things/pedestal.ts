/** An item on a stand: free, for money, or for hearts. */
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { Entity } from "../entity";

declare module "../../namespace" {
  interface Namespace {
    Pedestal: typeof Pedestal;
  }
}

export class Pedestal extends Entity {
  def: ItemDef;
  /** Coins; below 0 the price is paid in hearts. */
  price: number;
  /** The stand stays when the item is gone. */
  taken = false;
  isActive: boolean;
  /** Each player of a party may take one of the group. */
  share?: string | null;
  /** Taking one of the group takes the others away. */
  choice?: number | null;
  /** A player put it down: its one-off gains were spent before. */
  spent?: boolean;
  charge?: number;
  /** False after a drop until the player steps away. */
  armed?: boolean;
  /** What is left where a ware was bought. */
  empty?: boolean;

  constructor(def: ItemDef, x: number, y: number, price = 0) {
    super(x, y);
    this.kind = "pedestal";
    this.def = def;
    this.price = price;
    this.r = 18;
    this.isActive = Boolean(def?.charge);
  }

  /** Whether the item shows as a question mark; deals are always open. */
  static hidden(pedestal: Pedestal | null | undefined, game: Game): boolean {
    if (!pedestal || pedestal.taken || pedestal.kind !== "pedestal" || pedestal.price < 0) return false;
    return game.floorDef?.curse === "glyphling" && Boolean(G.Glyphling);
  }

  update(): void {
    this.tick();
  }
}

export function setupPedestal(): void {
  G.Pedestal = Pedestal;
}
