/** Every item of the game, with filters, to pick one for the workbench. */
import { html, type Markup } from "../../account/overlay/html";
import type { ItemDef, PoolKey } from "../../data/item-def";
import { G } from "../../namespace";
import { menu } from "../fields";
import { choices, nothing, rowButton, smallButton } from "../kit";
import { bench, FIRST_ROWS } from "./bench";
import { picture } from "./item-picture";
import { POOLS } from "./item-words";
import { isProposed } from "./workbench";

const MORE_ROWS = 120;

const KINDS = [
  { key: "todos", label: "Todos" },
  { key: "passive", label: "Pasivos" },
  { key: "active", label: "Activos" },
];

/**
 * The keys are what `isLive` tests; "cambiados" is the one it does not name, being what is left at
 * its end.
 */
const LIVES = [
  { key: "vivos", label: "En juego" },
  { key: "ocultos", label: "Ocultos" },
  { key: "cambiados", label: "Con cambios" },
  { key: "todos", label: "Todos" },
];

/**
 * The values at which no filter holds anything back. The bench itself starts narrower, with only
 * the items in play.
 */
const ALL = { kind: "todos", live: "todos", tier: "", pool: "", q: "" };

/**
 * Another filter makes another list, so the number of rows shown goes back to the first 80.
 */
export function filterItems(changes: Partial<typeof ALL>): void {
  Object.assign(bench, { max: FIRST_ROWS }, changes);
}

export const showEveryItem = (): void => filterItems(ALL);

/**
 * From 80 rows to 200, then 320, until a filter changes.
 */
export function showMore(): void {
  bench.max += MORE_ROWS;
}

/**
 * Filled at the first call, not when the module loads, and kept from then on: a name changed later
 * does not move its item.
 */
let sorted: ItemDef[] | undefined;

export function allItems(): ItemDef[] {
  // Spanish order puts "ñ" after "n" and accented vowels beside plain ones. Callers get the kept
  // array itself, so they must not sort or change it.
  const { compare } = new Intl.Collator("es");
  sorted ??= [...G.ITEMS, ...G.ACTIVES].sort((a, b) => compare(a.name, b.name));
  return sorted;
}

/**
 * Compares by identity, so it needs the game's own object; a clone of an active item would count
 * as passive.
 */
export const isActive = (item: ItemDef): boolean => G.ACTIVES.includes(item);
export const isInPlay = ({ pools }: ItemDef): boolean => pools.length > 0;
export const isTested = ({ id }: ItemDef): boolean => Object.hasOwn(G.ItemEditor.TEST(), id);

function isLive(item: ItemDef): boolean {
  if (bench.live === "vivos") return isInPlay(item);
  if (bench.live === "ocultos") return !isInPlay(item);
  // What remains is "cambiados": items with a proposal, or with a change being tried in this
  // browser.
  return bench.live === "todos" || isProposed(item.id) || isTested(item);
}

/**
 * All conditions must hold, and an empty one holds for each item: an empty search is contained in
 * any text. An item without a tier counts as tier 1, as it does in its row.
 */
function isFound(item: ItemDef): boolean {
  const { kind, tier, pool, q } = bench;
  const { id, name, desc, flag = "" } = item;
  const wanted = q.trim().toLowerCase();
  // The original name is searched beside the present one, so an item whose name has been changed
  // is still found under the old one.
  const texts = [name, G.ItemEditor.original(item).name, id, desc, flag];
  return (
    (kind === "todos" || (kind === "active") === isActive(item)) &&
    (!tier || tier === String(item.tier ?? 1)) &&
    (!pool || item.pools.includes(pool as PoolKey)) &&
    isLive(item) &&
    texts.some((text) => text.toLowerCase().includes(wanted))
  );
}

function itemRow(item: ItemDef): Markup {
  const { id, name, icon, tier = 1 } = item;
  const proposed = G.Account.isMod() ? "Tu propuesta está en revisión" : "Hay una propuesta de este objeto";
  const content = html`${picture(icon?.sprite, 28)}
    <span class="it-name"><b>${name}</b><small>${id}${isActive(item) && " · activo"}</small></span>
    ${isProposed(id) && html`<i class="ad-light" data-tone="gold" title="${proposed}"></i>`}
    ${isTested(item) && html`<i class="ad-light" data-tone="blue" title="Probándolo en tu navegador"></i>`}
    <small>N${tier}</small>`;
  const look = isInPlay(item) ? "it-row" : "it-row is-dim";
  return rowButton("it-sel", content, { data: { v: id }, pressed: bench.sel === id, look });
}

export function itemList(): Markup {
  const items = allItems().filter(isFound);
  const tiers = [1, 2, 3, 4].map((tier) => [String(tier), `Nivel ${tier}`] as const);
  // With 200 matches and 80 rows shown, 120 are left and the button says so; at 0 or below there
  // is no button.
  const rest = items.length - bench.max;
  return html`<div class="it-list"><div class="it-filters">
      ${choices("it-f", "Clase", KINDS, bench.kind, { f: "kind" })}${choices("it-f", "Estado", LIVES, bench.live, { f: "live" })}
      ${menu("it-tier", "Nivel", [["", "Nivel: todos"], ...tiers], bench.tier)}
      ${menu("it-pool", "Lista", [["", "Lista: todas"], ...Object.entries(POOLS)], bench.pool)}</div>
    <div class="ad-rows apx-scroll" data-keep="items">
      ${items.length ? items.slice(0, bench.max).map(itemRow) : nothing("Ningún objeto coincide.")}
      ${rest > 0 && html`<p class="ad-pager">${smallButton("it-more", `Mostrar más (${rest})`)}</p>`}</div></div>`;
}
