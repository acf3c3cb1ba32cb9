/** What the card over a pedestal or a ware has to say: its record, its tags, and whether the player can have it. */
import type { Player } from "../../combat/player/player";
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { isWare, type Offer } from "../../game/loot/pedestals";
import { G } from "../../namespace";
import { GOLD } from "../hud";

/**
 * What the card says of a thing regardless of its price or the player. Its identity counts too:
 * the panel hands the record to the layouts it keeps.
 */
export interface Offered {
  name: string;
  desc: string;
  accent: string;
  /** Nothing for wares and hidden items. */
  item: ItemDef | null;
  kind: "ware" | "hidden" | "item";
}

export type Tag = readonly [text: string, colour: string];

/** Numbers of choice groups below this are "one of these". */
const CHOICES = 700;
const SOUL_PRICE = -3;
const HIDDEN = "#c8a8ff";

/**
 * One record for whatever is hidden. With `item` null the panel finds no stats and no icon of the
 * item to show, and tagsOf leaves out the offensive tag.
 */
const hidden: Offered = {
  name: "???",
  accent: HIDDEN,
  item: null,
  kind: "hidden",
  desc: "La Maldición de Glyphling oculta este objeto: cógelo para saber qué es.",
};

/** One record for each thing, so that layouts made for it can be kept. */
const known = new WeakMap<object, Offered>();

/**
 * `make` runs once for a key; after that the kept record comes back, so later changes to the key's
 * texts do not reach it.
 */
function offeredOf(key: object, make: () => Offered): Offered {
  let offered = known.get(key);
  if (!offered) {
    offered = make();
    known.set(key, offered);
  }
  return offered;
}

export function offeredBy(offer: Offer, game: Game): Offered {
  if (isWare(offer)) {
    const ware = G.WARES[offer.type] ?? { name: offer.type, desc: "", color: GOLD };
    return offeredOf(ware, () => ({ name: ware.name, desc: ware.desc, accent: ware.color, item: null, kind: "ware" }));
  }
  // Asked before the cache is, so a def seen while hidden is not filed under the hidden record and
  // shows its own once it is revealed.
  if (G.Pedestal.hidden(offer, game)) return hidden;
  const { def } = offer;
  return offeredOf(def, () => ({
    name: def.name,
    desc: def.desc,
    accent: def.icon.color || GOLD,
    item: def,
    kind: "item",
  }));
}

const missingCoins = (count: number): string => (count === 1 ? "Te falta un Mirlcoin" : `Te faltan ${count} Mirlcoins`);

/** Why the player cannot have it, as it is said; null when nothing stands in the way. */
export function refusal(offer: Offer, player: Player, game: Game): string | null {
  const { price } = offer;
  const blocked = isWare(offer) ? offer.wareBlock(player) : game.room && game.partyBlock(offer, game.room, player);
  if (blocked) return blocked;
  // An active item is not held up by a full bag: the one in hand is let go for it.
  if (!isWare(offer) && !offer.isActive && game.itemFull(player)) {
    return `Mochila llena: suelta un objeto (máx. ${G.ITEM_CAP})`;
  }
  // Below zero the price is in hearts, above it in coins; zero falls through to the last line and
  // is free.
  if (price < 0) {
    if (G.Devil.canPay(player, price)) return null;
    if (price === SOUL_PRICE) {
      // `soul` counts halves, and three hearts are 6. With 3 in hand, (6 - 3) / 2 = 1.5 is rounded
      // up to 2 missing hearts.
      const hearts = Math.ceil((6 - player.soul) / 2);
      return hearts === 1 ? "Te falta un corazón de alma" : `Te faltan ${hearts} corazones de alma`;
    }
    return "Te quedarías sin vida";
  }
  return price > player.coins ? missingCoins(price - player.coins) : null;
}

function kindTag(offer: Offer, { kind, item }: Offered): Tag {
  if (kind === "ware") return ["CONSUMIBLE", "#ffd27a"];
  if (kind === "hidden") return ["OCULTO", "#c8b0ff"];
  if (isWare(offer) || !offer.isActive) return ["PASIVO", "#c8b0ff"];
  return [item?.free ? "ACTIVO · SIN CARGA" : `ACTIVO · ${item?.charge ?? 0} SALAS`, "#88ffdd"];
}

const SOURCES: Partial<Record<string, Tag>> = {
  treasure: ["TESORO", GOLD],
  boss: ["JEFE", "#ff7070"],
  shop: ["TIENDA", "#7fe07f"],
  secret: ["SECRETO", "#c8b0ff"],
  devil: ["PACTO", "#ff4070"],
};

function isChoice(offer: Offer, game: Game): boolean {
  if (isWare(offer) || !offer.choice || offer.choice >= CHOICES) return false;
  const { choice } = offer;
  // The tag goes away with the alternatives: of two pedestals in group 3, once one is taken the
  // other is no longer a choice.
  return Boolean(game.room?.pedestals.some((other) => other !== offer && !other.taken && other.choice === choice));
}

export function tagsOf(offer: Offer, offered: Offered, player: Player, game: Game): Tag[] {
  // The order is a ranking: drawTags stops at the first tag without room, so the source, pushed
  // last, is the first to be lost.
  const tags: Tag[] = [kindTag(offer, offered)];
  const passive = !isWare(offer) && !offer.isActive;
  if (isChoice(offer, game)) tags.push(["ELIGE UNO", GOLD]);
  if (passive && offered.item && G.NERF.isOffensive(offered.item)) tags.push(["OFENSIVO", "#ff7a3a"]);
  if (passive && game.itemFull(player)) tags.push(["MOCHILA LLENA", "#ff7070"]);
  // What costs coins gets no source tag; free things and those paid in hearts do, if the room's
  // type is listed.
  const source = offer.price > 0 ? undefined : SOURCES[game.room?.type ?? ""];
  if (source) tags.push(source);
  return tags;
}
