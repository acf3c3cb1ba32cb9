/** Where the home menu's controls lie, in stage units, and how the focus goes from one to the next. */
import { hasCompany } from "../../backend/choice";
import type { Vector } from "../../core/math";
import type { Rect } from "../../game/game";
import { G } from "../../namespace";
import type { Way } from "../controls";
import { type CurrencyChip, currencyRow } from "../currency-chips";

/** In the order of `Game.menuIdx`. Where two overlap, the earlier one has the pointer. */
export const SLOTS = [
  ...(["main", "team", "gacha", "shop", "collection", "board"] as const),
  ...(["missions", "friends", "clan", "chat", "fs", "profile", "menu"] as const),
] as const;

export type Slot = (typeof SLOTS)[number];

const tile = (x: number, row: number): Rect => ({ x, y: 132 + 80 * row, w: 56, h: 56 });
const LEFT = 16;
const RIGHT = 952;

/** On a frame of the stage's size, which `frameOffset` then puts in the middle of the window. */
const DESIGN: Record<Slot, Rect> = {
  main: { x: 362, y: 476, w: 300, h: 84 },
  team: { x: 432, y: 440, w: 160, h: 28 },
  gacha: tile(LEFT, 0),
  shop: tile(LEFT, 1),
  collection: tile(LEFT, 2),
  board: tile(LEFT, 3),
  missions: tile(RIGHT, 0),
  friends: tile(RIGHT, 1),
  clan: tile(RIGHT, 2),
  chat: tile(RIGHT, 3),
  fs: { x: 236, y: 25, w: 32, h: 32 },
  profile: { x: 16, y: 12, w: 262, h: 58 },
  menu: { x: 968, y: 18, w: 40, h: 36 },
};
const STAGE: Rect = { x: 150, y: 86, w: 724, h: 304 };

const NEIGHBOURS: Record<Slot, Partial<Record<Way, Slot>>> = {
  main: { up: "team", left: "collection", right: "missions" },
  team: { down: "main", left: "collection", right: "missions" },
  gacha: { up: "profile", down: "shop", right: "main" },
  shop: { up: "gacha", down: "collection", right: "main" },
  collection: { up: "shop", down: "board", right: "main" },
  board: { up: "collection", down: "team", right: "main" },
  missions: { up: "menu", down: "friends", left: "main" },
  friends: { up: "missions", down: "clan", left: "main" },
  clan: { up: "friends", down: "chat", left: "main" },
  chat: { up: "clan", down: "main", left: "main" },
  fs: { down: "gacha", left: "profile", right: "menu" },
  profile: { down: "gacha", right: "fs" },
  menu: { down: "missions", left: "fs" },
};

export function frameOffset(): Vector {
  const { W, H } = G.C;
  const { x0 = 0, x1 = W, y0 = 0, y1 = H } = G.view ?? {};
  return { x: Math.round((x0 + x1) / 2 - W / 2), y: Math.round(Math.max(y0, (y0 + y1) / 2 - H / 2)) };
}

const placed = ({ x, y, w, h }: Rect): Rect => {
  const offset = frameOffset();
  return { x: x + offset.x, y: y + offset.y, w, h };
};

export const slotRect = (slot: Slot): Rect => placed(DESIGN[slot]);
export const stageRect = (): Rect => placed(STAGE);

const COMPANY: readonly Slot[] = ["friends", "clan", "chat"];

/** Not every page can fill the screen, and not every one has other players. */
export function isOffered(slot: Slot): boolean {
  return slot === "fs" ? G.canFullscreen() : hasCompany() || !COMPANY.includes(slot);
}

/** The next slot on that side. Whatever is not offered is passed over. */
export function neighbour(slot: Slot, way: Way, offered = isOffered): Slot | null {
  const next = NEIGHBOURS[slot][way] ?? null;
  return next && !offered(next) ? neighbour(next, way, offered) : next;
}

/** From one entry of the list to the next: on a phone a fingertip apart. */
const entryStep = (): number => (G.Mobile.is ? 64 : 30);

/** The list that opens under the MENU button, with as many entries. */
export function dropdownRect(entries: number): Rect {
  const button = slotRect("menu");
  const w = 236;
  return { x: button.x + button.w - w, y: button.y + button.h + 8, w, h: 14 + entryStep() * entries + 26 };
}

export function entryRects(entries: number): Rect[] {
  const { x, y } = dropdownRect(entries);
  const step = entryStep();
  return Array.from({ length: entries }, (_, i) => ({ x: x + 8, y: y + 8 + step * i, w: 220, h: step - 2 }));
}

/** There are none while the account cannot spend anything. */
export function currencyChips(ctx: CanvasRenderingContext2D): CurrencyChip[] {
  const button = slotRect("menu");
  return G.Account.canGacha() ? currencyRow(ctx, button.x - 14, button.y - 3) : [];
}
