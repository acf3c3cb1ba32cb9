/** Hearts, coins, keys, bombs and chests: on the floor for the taking, or in a shop. */
import { G } from "../../namespace";
import { MOST } from "../balance";
import { Entity } from "../entity";
import type { Player } from "../player/player";
import { BOMB_FORM } from "./bomb-form";

export type PickupType = ("heart" | "halfheart" | "soul" | "bomb" | "key" | "coin" | "nugget" | "chest") | "goldchest";

export interface Ware {
  name: string;
  desc: string;
  color: string;
}

declare module "../../namespace" {
  interface Namespace {
    Pickup: typeof Pickup;
    /** What a shop says of its wares. */
    WARES: Record<PickupType, Ware>;
  }
}

const WARES: Record<PickupType, Ware> = {
  heart: { name: "Corazón", desc: "Cura un corazón.", color: "#ff4d6d" },
  halfheart: { name: "Medio corazón", desc: "Cura medio corazón.", color: "#ff4d6d" },
  soul: { name: "Corazón de alma", desc: "Vida extra (azul): se pierde primero y no se cura.", color: "#6ab0ff" },
  bomb: {
    name: "Sparkorb (bomba)",
    desc: "Una bomba más: se coloca con Q, rompe rocas y abre salas secretas.",
    color: "#ff6060",
  },
  key: { name: "Llave", desc: "Abre salas del tesoro, tiendas y cofres dorados.", color: "#e8e8f0" },
  coin: { name: "Mirlcoin", desc: "Una moneda.", color: "#ffd23c" },
  nugget: { name: "Pepita", desc: "Vale cinco Mirlcoins.", color: "#ffd23c" },
  chest: {
    name: "Cofre",
    desc: "Al comprarlo se abre: monedas, bombas, llaves o, rara vez, un objeto.",
    color: "#d08a40",
  },
  goldchest: { name: "Cofre dorado", desc: "Necesita una llave; casi siempre da un objeto.", color: "#ffd23c" },
};

export class Pickup extends Entity {
  type: PickupType;
  /** Coins; 0 is free. */
  price: number;
  /** Stock, which is bought and not run over. */
  shop: boolean;
  /** Its own beat in the bobbing of things. */
  bob: number;

  constructor(type: PickupType, x: number, y: number, price = 0) {
    super(x, y);
    this.kind = "pickup";
    this.type = type;
    this.price = price;
    this.shop = price > 0;
    this.r = 12;
    this.bob = Math.random() * 10;
    if (type === "bomb") this.dex = BOMB_FORM;
    G.Wiki.mark("w", type);
  }

  update(): void {
    this.tick();
  }

  /** Why this player cannot have the ware, or null. */
  wareBlock(player: Player): string | null {
    const { type } = this;
    if ((type === "heart" || type === "halfheart") && player.hp >= player.maxHp) return "Ya tienes la vida llena";
    if (type === "soul" && player.soul >= MOST.soul) return "Ya tienes todos los corazones de alma";
    if (type === "goldchest" && player.keys <= 0 && !G.ItemFX.freeGoldChest(player)) return "Necesitas una llave";
    return null;
  }
}

export function setupPickup(): void {
  G.Pickup = Pickup;
  G.WARES = WARES;
}
