/** What the team proposes for the items, and how administrators decide about it. */
import { html, type Markup } from "../../account/overlay/html";
import { G } from "../../namespace";
import { area } from "../fields";
import { fmtDateTime, timeOf } from "../formats";
import { chip, nothing, smallButton } from "../kit";
import { perform } from "../panel";
import type { StaffTab } from "../tab";
import type { Sign } from "../words";
import { bench } from "./bench";
import { showEveryItem } from "./item-list";
import { picture } from "./item-picture";
import { differences } from "./item-words";
import type { ItemProposal } from "./proposal-store";
import { askItems, baseline, layOut, loadProposals, REFUSALS } from "./workbench";

const LONGEST_NOTE = 600;
/**
 * Read backwards, because the list sorts by descending position: "revision" has 1, "pendiente" 0
 * and anything else -1, so reviews come on top.
 */
const FIRST: ItemProposal["status"][] = ["pendiente", "revision"];

/**
 * The same status reads differently by author: a moderator's proposal is pending only after an
 * approval, an administrator's from the start. A status that isn't known here is shown as it is.
 */
function statusOf({ status, author_role }: ItemProposal): Sign {
  if (status === "revision") return ["EN REVISIÓN", "blue"];
  if (status === "pendiente") return author_role === "mod" ? ["APROBADA", "green"] : ["PENDIENTE", "gold"];
  if (status === "aplicada") return ["APLICADA", "green"];
  return status === "rechazada" ? ["RECHAZADA", "red"] : [status, "neutral"];
}

/**
 * The id is part of the field's name, because several cards can be in review at once and `decide`
 * has to find the note of its own.
 */
const reviewLine = (id: number): Markup => html`<div class="it-review">
  ${area(`it-review-${id}`, "", 1, LONGEST_NOTE, "Nota de revisión (opcional; la ve el moderador)")}
  ${smallButton("it-approve", "Aprobar", { data: { id }, look: "is-gold" })}
  ${smallButton("it-reject", "Rechazar", { data: { id }, look: "is-red" })}</div>`;

/**
 * Copes with an item that the game doesn't have: the card then shows the bare id and leaves out
 * the differences and the button for the editor. Name and differences are taken from the baseline,
 * not straight from the live record, which may carry a trial.
 */
function proposalCard(proposal: ItemProposal): Markup {
  const { id, item_id, patch, note, status, author_role, author_name, mine, updated_at } = proposal;
  const { review_note, reviewed_by_name } = proposal;
  const item = G.ItemEdits.byId(item_id);
  const author = `${author_name || "?"}${author_role === "mod" ? " (moderador)" : ""}`;
  const reviewer = reviewed_by_name ? ` (${reviewed_by_name})` : "";
  return html`<article class="ov-panel it-proposal"><header>${picture(item?.icon?.sprite, 30)}
      <p><b>${item ? baseline(item).name : item_id}</b><small>${item_id} · ${author} · ${fmtDateTime(updated_at)}</small></p>
      ${mine && chip("TUYA")} ${chip(...statusOf(proposal))}</header>
    ${item && differences(patch, baseline(item))}
    ${note && html`<blockquote>${note}</blockquote>`}
    ${review_note && html`<blockquote>Revisión${reviewer}: ${review_note}</blockquote>`}
    ${status === "revision" && !G.Account.isMod() && reviewLine(id)}
    ${item && smallButton("it-open", "Abrir en el editor", { data: { id } })}</article>`;
}

export function proposalList(): Markup {
  const { rows: proposals, err } = bench;
  const send = G.Account.isMod() ? "Enviar a revisión" : "Enviar propuesta";
  // `toSorted` makes a new array, so `bench.rows` keeps its order. Within a group the latest
  // change comes first; the second comparison counts only where the first gives 0, as with two
  // rows in review.
  const sorted = (proposals ?? []).toSorted(
    (a, b) => FIRST.indexOf(b.status) - FIRST.indexOf(a.status) || timeOf(b.updated_at) - timeOf(a.updated_at),
  );
  // Undefined rows mean that loading isn't over; an empty array gets the hint on how to begin,
  // with the words of the button that the role sees.
  return html`<div class="it-page apx-scroll" data-keep="proposals">
    ${err && html`<p class="ad-note is-bad">${err}</p>`}
    ${proposals ? sorted.map(proposalCard) : nothing("Cargando…")}
    ${proposals?.length === 0 && nothing(`Aún no hay propuestas. Edita un objeto y pulsa «${send}».`)}</div>`;
}

async function decide(id: number, decision: "approve" | "reject", done: string): Promise<void> {
  // The note lives only in the page, not on the bench, so it is read before anything is sent or
  // drawn again. If the field isn't there, the note is empty.
  const field = document.getElementById(`it-review-${id}`) as HTMLTextAreaElement | null;
  const note = field?.value.trim() ?? "";
  const all = async () => {
    await askItems("review", { id, decision, note });
    // Part of the same task, so the new status is fetched before `perform` is done.
    await loadProposals();
  };
  await perform(all, done, REFUSALS);
}

export const PROPOSAL_ACTIONS: StaffTab["actions"] = {
  "it-approve": ({ dataset }) =>
    void decide(Number(dataset.id), "approve", "Aprobada: pasa a la cola para programarla"),
  "it-reject": ({ dataset }) => void decide(Number(dataset.id), "reject", "Rechazada"),
  "it-open"({ dataset }) {
    // Data attributes are text while the ids are numbers; without the conversion no row would
    // match.
    const proposal = bench.rows?.find(({ id }) => id === Number(dataset.id));
    const item = proposal && G.ItemEdits.byId(proposal.item_id);
    // Leaves the view as it is when the proposal is no longer listed or its item is unknown.
    if (!item) return;
    showEveryItem();
    // The proposal goes along, so the bench is laid out with it and not with the item alone. The
    // view changes last, once there is something to edit.
    layOut(item, proposal);
    bench.view = "editar";
  },
};
