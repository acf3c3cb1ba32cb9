/** The item that lies on the staff's workbench, with its changes, and what others propose. */
import type { ItemDef } from "../../data/item-def";
import type { ItemPatch, ItemSnapshot } from "../../data/items/patches";
import { G, set } from "../../namespace";
import { accepted, askDesk, causeOf, type StaffRefusal } from "../calls";
import { merged } from "../merged";
import { redraw } from "../panel";
import { bench } from "./bench";
import { readPatch, readProposal } from "./proposal-reading";
import { answerLocally, type ItemProposal } from "./proposal-store";

export const REFUSALS: Record<string, string> = {
  ya_hay_pendiente: "Ya hay una propuesta pendiente de ese objeto: resuélvela o recházala antes.",
  no_encontrada: "Esa propuesta ya no está en revisión.",
  jugador_no_encontrado: "No hay ningún jugador con ese nombre.",
  ya_es_admin: "Esa cuenta ya es administradora.",
  demasiadas_propuestas: "Tienes 30 propuestas en revisión: espera a que se revisen algunas.",
  forbidden: "No tienes permiso para eso.",
};

export interface Work {
  item: ItemDef;
  /** The item with its changes. */
  copy: ItemSnapshot;
}

export function work(): Work | null {
  const item = bench.sel === null ? null : G.ItemEdits.byId(bench.sel);
  return item && bench.cur ? { item, copy: bench.cur } : null;
}

export async function askItems<Reply extends object>(action: string, args: object = {}): Promise<Reply> {
  if (!G.Account.isMock) return askDesk("adminItems", action, args);
  return accepted(answerLocally(action, args as Record<string, unknown>) as Reply | StaffRefusal); // the action fixes it
}

async function readProposals(): Promise<void> {
  const { rows = [] } = await askItems<{ rows?: ItemProposal[] }>("list");
  bench.rows = rows.map(readProposal);
}

export async function loadProposals(): Promise<void> {
  set(bench, { err: "", loading: true });
  try {
    await readProposals();
  } catch (error) {
    bench.err = `No se pudieron cargar las propuestas (${causeOf(error)})`;
  }
  bench.loading = false;
  redraw();
}

/** What the item is without anybody's changes. */
export const baseline = (item: ItemDef): ItemSnapshot => G.ItemEdits.snapshot(G.ItemEditor.original(item));

const proposalsFor = (id: string): ItemProposal[] => (bench.rows ?? []).filter(({ item_id }) => item_id === id);

/** The one that sending again would replace: a moderator's own, or the one in the queue. */
export function openProposal(id: string): ItemProposal | undefined {
  const isMod = G.Account.isMod();
  return proposalsFor(id).find(({ status, mine }) => (isMod ? status === "revision" && mine : status === "pendiente"));
}

export function awaitingReview(id: string): ItemProposal[] {
  const isMod = G.Account.isMod();
  return proposalsFor(id).filter(({ status, mine }) => status === "revision" && !(isMod && mine));
}

export const isProposed = (id: string): boolean =>
  openProposal(id) !== undefined || (!G.Account.isMod() && awaitingReview(id).length > 0);

/** With null and 0 a value is gone. */
function mixed(values: Record<string, number>, changes: ItemPatch["stats"]): Record<string, number> {
  const all = Object.entries({ ...values, ...changes });
  return Object.fromEntries(all.filter((entry): entry is [string, number] => Boolean(entry[1])));
}

/** What somebody sent is shown as it is, and bounded only where it is applied. */
function withPatch(copy: ItemSnapshot, patch: ItemPatch): ItemSnapshot {
  const { stats, mods, pools, ...plain } = patch;
  const known = Object.entries(plain).filter(([name, value]) => name in copy && value !== null);
  return {
    ...copy,
    ...Object.fromEntries(known),
    stats: mixed(copy.stats, stats),
    mods: mixed(copy.mods, mods),
    pools: pools ? [...pools] : copy.pools,
  };
}

export function layOut(item: ItemDef, proposal = openProposal(item.id)): void {
  const patch = proposal?.patch ?? readPatch(G.ItemEditor.TEST()[item.id]);
  const from = proposal && proposal === openProposal(item.id) ? proposal : null;
  set(bench, { sel: item.id, cur: withPatch(baseline(item), patch), note: proposal?.note ?? "", from });
  set(bench, { spOpen: false, spQ: "" });
}

const proposed = (item: ItemDef, proposal: ItemProposal | null): { copy: ItemSnapshot; note: string } => ({
  copy: withPatch(baseline(item), proposal?.patch ?? {}),
  note: proposal?.note ?? "",
});

/** A proposal replaces the open one, so what others have changed in that since the item was laid out goes into it. */
export async function toPropose({ item, copy }: Work): Promise<{ patch: ItemPatch; note: string }> {
  const { from, note } = bench;
  await readProposals();
  const open = openProposal(item.id) ?? from;
  const whole = merged({ copy, note }, proposed(item, from), proposed(item, open));
  return { patch: changesOn(item, whole.copy), note: whole.note.trim() };
}

export function clearBench(): void {
  set(bench, { sel: null, cur: null, note: "", from: null });
}

export const changesOn = (item: ItemDef, copy: ItemSnapshot): ItemPatch => G.ItemEdits.diff(baseline(item), copy);

export const isEmpty = (patch: ItemPatch): boolean => Object.keys(patch).length === 0;
