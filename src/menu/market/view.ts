/** What the market shows: one record that lives on between its openings, and the wares as players know them. */
import type { ShopItem, ShopState } from "../../backend/market/market";
import type { NightItem, NightMarketState } from "../../backend/market/night";
import { page } from "../../core/page";
import { G } from "../../namespace";

/** The tabs that show wares for gold tickets; the kind of their wares is the tab's name, but for packs. */
export type DayTab = "packs" | "frame" | "title" | "trail" | "skin";
export type MarketTab = DayTab | "choice" | "brigand";

export type Dialog =
  | { kind: "buy" | "rbuy"; id: string }
  /** The daily gift was collected. */
  | { kind: "gift"; amount: number; streak: number };

/** Something was bought or chosen, and is held up for everybody to see. */
export interface Joy {
  /** What `pictures.ts` paints. */
  picture: string;
  at: number;
}

export interface MarketView {
  /** The backend's last answers. */
  st: ShopState | null;
  night: NightMarketState | null;
  /** Why the last load failed; empty when it did not. */
  err: string;
  nightErr: string;
  /** For the first time: later ones show what was there before. */
  loading: boolean;
  tab: MarketTab;
  modal: Dialog | null;
  /** A region's index, or "all". */
  reg: string;
  q: string;
  /** A character's id. */
  pick: string | null;
  nightFilter: "all" | "avatar" | "cos";
  /** The day's or the night's end was seen, and its new state will be asked for. */
  dayReload: boolean;
  nightReload: boolean;
  joy: Joy | null;
  /** When it was opened. */
  t0: number;
  /** It has not been drawn since. */
  wrapIn: boolean;
  /** The dialog of the last drawing. */
  dlgKey: string | null;
}

export const view: MarketView = {
  st: null,
  night: null,
  err: "",
  nightErr: "",
  loading: false,
  tab: "frame",
  modal: null,
  reg: "all",
  q: "",
  pick: null,
  nightFilter: "all",
  dayReload: false,
  nightReload: false,
  joy: null,
  t0: 0,
  wrapIn: false,
  dlgKey: null,
};

export const itemOf = (id: string): ShopItem | undefined => view.st?.items.find((item) => item.id === id);
export const nightItemOf = (id: string): NightItem | undefined => view.night?.items.find((item) => item.id === id);

/** Whether the crew sells just now, as the backend says, or as clocks in Madrid do. */
export const isNightOpen = (): boolean => view.night?.open ?? G.Brigand.clock().open;

export const msUntil = (time = ""): number => Math.max(0, (Date.parse(time) || 0) - page.time());

export interface WareTexts {
  name: string;
  desc: string;
  /** In the player's language already, so that nobody translates it again. */
  said?: boolean;
}

function costumeTexts(id: string): WareTexts | null {
  const { Skins } = G;
  const key = id.replace(/^skin_/, "");
  if (key === id || !Skins || !Object.hasOwn(Skins.SKINS, key)) return null;
  const { base, desc } = Skins.SKINS[key];
  const usual = `Aspecto especial animado para ${G.DEX[base]?.[0] ?? base}.`;
  return { name: Skins.title(key), desc: desc ?? usual };
}

export function wareTexts(id: string): WareTexts {
  if (id === "bd_f_b") return G.SHOP.bd_f_r; // at night the crew's frame goes by another name
  if (Object.hasOwn(G.SHOP, id)) return G.SHOP[id];
  const made = G.CosGen.infoById(id);
  return costumeTexts(id) ?? (made ? { ...made, said: true } : { name: id, desc: "" });
}

export function isWorn({ kind, data: { key = "" } }: ShopItem): boolean {
  if (kind === "skin") return G.Skins.active().includes(key);
  return kind !== "pack" && kind !== "choice" && view.st?.eq[kind] === key;
}
