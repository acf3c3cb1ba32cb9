/** The pages about items: what each one is, where it comes from, and what stands between it and the player. */
import type { DetailRow, ItemDef, PoolKey } from "../../data/item-def";
import { G } from "../../namespace";
import { byName, type Chip, type WikiEntry } from "./entry";
import { item as pictureOf } from "./pictures";

/** The rooms behind the pools. */
const SOURCES: Record<PoolKey, Chip> = {
  treasure: ["Sala del tesoro", "#ffd23c"],
  boss: ["Tras vencer a un jefe", "#ff7070"],
  shop: ["Tienda", "#7fe07f"],
  secret: ["Sala secreta", "#c8b0ff"],
  devil: ["Sala Veduzidizo", "#ff4070"],
  angel: ["Sala Celestial", "#ffd23c"],
};

/** They give items of any tier. */
const UNTIERED = new Set<PoolKey>(["devil", "angel", "secret"]);

/**
 * No charge, or a charge of 0, makes an item passive. free hides the number but does not make an
 * item active by itself: a charge of 4 reads "ACTIVO · 4 SALAS", or "ACTIVO · SIN CARGA" with
 * free.
 */
function kindOf({ charge, free }: ItemDef): Chip {
  if (!charge) return ["PASIVO", "#c8b0ff"];
  return [free ? "ACTIVO · SIN CARGA" : `ACTIVO · ${charge} SALAS`, "#88ddcc"];
}

function tierText(tier = 1): string {
  if (tier <= 1) return "Nivel 1 · sale desde el principio";
  return `Nivel ${tier} · desde la planta ${G.TIER_FLOOR[tier] ?? 1} (2 antes por cada punto de suerte)`;
}

function priceText(containers: number): string {
  return containers > 1 ? `${containers} contenedores de corazón` : "1 contenedor de corazón (o 3 corazones de alma)";
}

/**
 * Null means that no achievement guards the item, and rowsOf then leaves the row out. One already
 * earned keeps its row, with the success added at the end.
 */
function lockText(id: string): string | null {
  const { Unlocks, game } = G;
  const lock = Unlocks.lockOf(id);
  if (!lock) return null;
  const { name, desc } = Unlocks.BY[lock];
  const text = `Logro «${name}»: ${desc}`;
  return Unlocks.has(game, lock) ? `${text} · ¡CONSEGUIDO!` : text;
}

function rowsOf({ id, pools, tier, fxRows = [], stats = {}, dcost }: ItemDef): DetailRow[] {
  const { dmg = 0, rate = 0, hp = 0 } = stats;
  const lock = lockText(id);
  // One pool with tiers is enough: an item of "devil" and "shop" gets the row, one of "devil"
  // alone does not.
  const rows: DetailRow[] = pools.some((pool) => !UNTIERED.has(pool)) ? [["Nivel", tierText(tier)]] : [];
  rows.push(...fxRows);
  if (lock) rows.push(["Se desbloquea", lock]);
  // rate is tested for being below zero, unlike dmg and hp: −0.1 brings this row, 0.1 alone does
  // not.
  if (dmg > 0 || rate < 0 || hp > 0) {
    rows.push(["Al acumular", "Daño y cadencia con rendimientos decrecientes; vida máxima hasta 12 corazones"]);
  }
  if (dcost) rows.push(["Precio del pacto", priceText(dcost)]);
  return rows;
}

function pageOf(item: ItemDef): WikiEntry {
  const { id, name, desc, icon, pools } = item;
  return {
    id,
    name,
    desc,
    def: item,
    col: icon.color || "#fff",
    tags: [kindOf(item), ...pools.map((pool): Chip => [SOURCES[pool][0].toUpperCase(), SOURCES[pool][1]])],
    pills: G.HUD.itemStatLines(item),
    draw: pictureOf(icon),
    // The other fields are worked out once, when the page is made; this one is worked out at each
    // reading. Spreading a page into a new object would read it once and freeze the result.
    get rows() {
      return rowsOf(item); // an achievement may have been earned since
    },
  };
}

/** What no room gives is out of the game. */
export const itemPages = (): WikiEntry[] =>
  byName([...G.ITEMS, ...G.ACTIVES].filter(({ pools }) => pools.length).map(pageOf));
