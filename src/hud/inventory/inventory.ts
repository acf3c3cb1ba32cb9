/**
 * The bag's contents as pockets, and where everything on its screen lies. The screen draws by these functions, and the
 * game's input tests its clicks by the same ones.
 */
import type { Player } from "../../combat/player/player";
import type { ItemCategory, ItemDef, StatKey } from "../../data/item-def";
import type { Game, Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { GOLD, type Hud } from "../hud";

/**
 * All copies of one id share a single entry; n is how often the id stands in the player's items,
 * at least 1.
 */
export interface HeldItem {
  id: string;
  def: ItemDef;
  n: number;
}

/**
 * "all" and "off" are not categories: the first takes everything, the second asks whether an item
 * is offensive. So one item can lie in "all", in "off" and in the pocket of its category at once.
 */
type PocketId = "all" | "off" | ItemCategory;

export interface Pocket {
  id: PocketId;
  name: string;
  /** Copies in the list. */
  n: number;
  /**
   * Already filtered and sorted, so it can be empty while the pocket itself is still offered.
   */
  list: HeldItem[];
}

export interface ScrollBar extends Rect {
  /** Top and height of the track, height and top of the knob, the last row to scroll to. */
  ty0: number;
  th: number;
  kh: number;
  ky: number;
  max: number;
}

type InventoryStat = StatKey | "hp";

export interface InventoryPlan {
  readonly INV: Readonly<Record<"top" | "pockets" | "active" | "fam" | "list" | "detail" | "team", Rect>>;
  readonly INV_GRID: { readonly cols: number; readonly tile: number; readonly step: number; readonly rows: number };
  readonly INV_POCKETS: readonly (readonly [id: PocketId, name: string])[];
  readonly INV_TIERS: readonly string[];
  readonly INV_STATS: readonly (readonly [key: InventoryStat | "", label: string])[];
  readonly INV_CAT_COL: Readonly<Partial<Record<string, string>>>;
  /** The active item's colour. */
  readonly INV_ACT_COL: string;
  /** One entry for each kind of item, in the order in which they were first taken. */
  invItems(player: Player): HeldItem[];
  /** What the item does to the stat; above 0 is better. */
  invStatVal(item: ItemDef, key: InventoryStat): number;
  invFiltered(list: HeldItem[], game: Game): HeldItem[];
  invFilterOn(game: Game): boolean;
  /** Pockets that hold something, also when a filter hides it all, and "all" always. */
  invPockets(player: Player): Pocket[];
  /** Whether a passive item can be the main weapon. */
  isMainable(item: ItemDef): boolean;
  invRows(n: number): number;
  invVisible(): number;
  /** Null while everything fits. */
  invScrollBar(game: Game, n: number): ScrollBar | null;
  /**
   * i counts through the whole list, not from the first visible row. A tile that is scrolled away
   * gets a rectangle above or below the grid, so callers have to leave it out themselves.
   */
  invTileRect(game: Game, i: number): Rect;
  /** On a phone, as many pockets share the whole panel. */
  invPocketRect(i: number, count?: number): Rect;
  invFilterRects(): { tier: Rect; stat: Rect };
  invCloseRect(): Rect;
  invDropRect(): Rect;
  invMainRect(): Rect;
  invActCardRect(): Rect;
  invInside(x: number, y: number): boolean;
}

declare module "../hud" {
  interface Hud extends InventoryPlan {}
}

const rect = (x: number, y: number, w: number, h: number): Rect => ({ x, y, w, h });

/**
 * Three columns in stage units, at x 24, 210 and 624, under a common top bar. Each column ends at
 * y 534: 62 + 472 for the list, 472 + 62 on the left, 350 + 184 on the right. A change to one
 * height has to be made up within its column.
 */
const INV: InventoryPlan["INV"] = {
  top: rect(24, 14, 976, 34),
  pockets: rect(24, 62, 176, 286),
  active: rect(24, 356, 176, 108),
  fam: rect(24, 472, 176, 62),
  list: rect(210, 62, 404, 472),
  detail: rect(624, 62, 376, 280),
  team: rect(624, 350, 376, 184),
};
const AREAS = Object.values(INV);
/**
 * Six tiles take 5 * 62 + 56 = 366, from x 227 to 593, just short of the scroll bar at 598. Seven
 * rows end at y 526, inside the list's 534.
 */
const GRID = { cols: 6, tile: 56, step: 62, rows: 7 };

const POCKETS: InventoryPlan["INV_POCKETS"] = [
  ["all", "Todo"],
  ["off", "Ofensivos"],
  ["stats", "Estadísticas"],
  ["shot", "Disparos"],
  ["familiar", "Compañeros"],
  ["defense", "Defensa"],
  ["utility", "Utilidad"],
  ["weapon", "Armas"],
  ["sparkorb", "Sparkorbs"],
  ["evo", "Evolución"],
];

/**
 * The game's invStat is an index into this table, so the order matters. The empty key at 0 stands
 * for no filter by stat.
 */
const STATS: InventoryPlan["INV_STATS"] = [
  ["", "Todas"],
  ["dmg", "Daño"],
  ["rate", "Cadencia"],
  ["speed", "Velocidad"],
  ["range", "Alcance"],
  ["shotSpeed", "Vel. disparo"],
  ["hp", "Vida"],
  ["luck", "Suerte"],
];

function belongs(id: PocketId, item: ItemDef): boolean {
  if (id === "all") return true;
  return id === "off" ? G.NERF.isOffensive(item) : G.itemCat(item) === id;
}

export function setupInventoryPlan(): void {
  extend<Hud, InventoryPlan>(G.HUD, {
    INV,
    INV_GRID: GRID,
    INV_POCKETS: POCKETS,
    INV_TIERS: ["Todos", "1", "2", "3", "4"],
    INV_STATS: STATS,
    INV_ACT_COL: "#5ad2ff",
    INV_CAT_COL: {
      all: GOLD,
      off: "#ff7a3a",
      stats: "#ff8a4a",
      shot: "#5ab0ff",
      familiar: "#7fe07f",
      defense: "#c8c8d4",
      utility: "#ffd23c",
      weapon: "#ff6b6b",
      sparkorb: "#ffb03a",
      evo: "#c070ff",
    },

    // A Map keeps the order of first insertion, which gives the order of the bag: ["a", "b", "a"]
    // becomes a with n 2, then b with n 1. Ids for which no definition is found are left out.
    invItems({ items }) {
      const held = new Map<string, HeldItem>();
      for (const id of items) {
        const known = held.get(id);
        const def = known ? null : G.itemById(id);
        if (known) known.n++;
        else if (def) held.set(id, { id, def, n: 1 });
      }
      return [...held.values()];
    },

    invStatVal({ stats }, key) {
      const value = stats?.[key] ?? 0;
      // The test of value keeps a plain 0 from becoming -0.
      return key === "rate" && value ? -value : value; // fewer steps between shots are better
    },

    // Tier first, then stat. An item without a tier counts as tier 1. With a stat chosen, items
    // that don't touch it drop out and the rest run from best to worst, harmful ones last. With no
    // filter the caller's own array comes back, not a copy.
    invFiltered(list, { invTier = 0, invStat = 0 }) {
      const { HUD } = G;
      const stat = STATS[invStat]?.[0];
      const kept = invTier ? list.filter(({ def }) => (def.tier ?? 1) === invTier) : list;
      if (!stat) return kept;
      // filter makes a new array, so the sort leaves the caller's order alone.
      return kept
        .filter(({ def }) => HUD.invStatVal(def, stat) !== 0)
        .sort((a, b) => HUD.invStatVal(b.def, stat) - HUD.invStatVal(a.def, stat));
    },

    invFilterOn: ({ invTier, invStat }) => Boolean(invTier || invStat),

    invPockets(player) {
      const { HUD, game } = G;
      const held = HUD.invItems(player);
      return POCKETS.flatMap(([id, name]) => {
        const all = held.filter(({ def }) => belongs(id, def));
        // Tested before the filter is applied, so that a pocket doesn't vanish because of a
        // filter.
        if (!all.length && id !== "all") return [];
        const list = HUD.invFiltered(all, game);
        return { id, name, list, n: list.reduce((sum, entry) => sum + entry.n, 0) };
      });
    },

    isMainable: ({ charge, flag }) => !charge && Boolean(flag && G.Weapons.ORDER.includes(flag)),

    invRows: (n) => Math.ceil(n / GRID.cols),
    invVisible: () => GRID.rows,

    // With 60 entries there are 10 rows and max is 3; the knob is 426 * 7 / 10 = 298.2 high. At
    // invScroll 3 it starts at 98 + 127.8 = 225.8 and ends at 524, the foot of the track. The
    // least height of 18 keeps it visible in very long lists.
    invScrollBar(game, n) {
      const rows = G.HUD.invRows(n);
      if (rows <= GRID.rows) return null;
      const { x, y, w, h } = INV.list;
      const ty0 = y + 36;
      const th = h - 46;
      const kh = Math.max(18, (th * GRID.rows) / rows);
      const max = rows - GRID.rows;
      const ky = ty0 + ((th - kh) * game.invScroll) / Math.max(1, max);
      return { ...rect(x + w - 16, ty0, 14, th), ty0, th, kh, ky, max };
    },

    // For i = 13 and invScroll 1, column 1 and row 2 - 1 = 1 give x 227 + 62 = 289 and y 98 + 62 =
    // 160.
    invTileRect(game, i) {
      const { x, y } = INV.list;
      const row = Math.floor(i / GRID.cols) - game.invScroll;
      return rect(x + 17 + (i % GRID.cols) * GRID.step, y + 36 + row * GRID.step, GRID.tile, GRID.tile);
    },

    invPocketRect(i, count = POCKETS.length) {
      const { x, y, w, h } = INV.pockets;
      // On a phone 256 units are shared out: ten pockets get steps of 25, four get the limit of
      // 48. Drawing and click tests must pass the same count, or the rectangles differ.
      const step = G.Mobile.is ? Math.min(48, Math.floor((h - 30) / count)) : 24;
      return rect(x + 8, y + 26 + step * i, w - 16, step - 3);
    },

    invFilterRects() {
      const right = INV.list.x + INV.list.w;
      const y = INV.list.y + 7;
      return { tier: rect(right - 218, y, 82, 20), stat: rect(right - 130, y, 118, 20) };
    },

    invCloseRect: () => rect(INV.top.x + INV.top.w - 34, INV.top.y - 1, 36, 36),
    invDropRect: () => rect(INV.detail.x + INV.detail.w - 146, INV.detail.y + INV.detail.h - 40, 132, 26),
    invMainRect: () => rect(INV.detail.x + INV.detail.w - 146, INV.detail.y + INV.detail.h - 70, 132, 24),
    invActCardRect: () => rect(INV.active.x + 14, INV.active.y + 28, GRID.tile, GRID.tile),
    // Left and top edges belong to a panel, right and bottom ones don't. The gaps between panels
    // are outside: x 205 lies between the pockets, which end at 200, and the list.
    invInside: (px, py) => AREAS.some(({ x, y, w, h }) => px >= x && px < x + w && py >= y && py < y + h),
  });
}
