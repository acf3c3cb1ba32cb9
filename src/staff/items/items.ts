/** "Objetos": the staff change an item's values, try it in their own game, and propose it to whoever programs them. */
import { html } from "../../account/overlay/html";
import { G, set } from "../../namespace";
import { backToList } from "../fields";
import { choices, searchField } from "../kit";
import { isSame } from "../merged";
import { perform, redraw, tell } from "../panel";
import type { Field, StaffTab } from "../tab";
import { type Bench, bench } from "./bench";
import { cardFields, itemCard } from "./item-card";
import { allItems, filterItems, isActive, isInPlay, itemList, showMore } from "./item-list";
import { loadModerators, MODERATOR_ACTIONS, MODERATOR_FIELDS, moderatorList } from "./moderators";
import { PROPOSAL_ACTIONS, proposalList } from "./proposals";
import {
  askItems,
  baseline,
  changesOn,
  clearBench,
  isEmpty,
  layOut,
  loadProposals,
  openProposal,
  REFUSALS,
  toPropose,
  work,
} from "./workbench";

const LONGEST_SEARCH = 30;

/** Moderators keep no list of moderators. */
const shownView = (): Bench["view"] => (bench.view === "mods" && G.Account.isMod() ? "editar" : bench.view);

/** In review, and in the queue. */
function waiting(): { reviewed: number; queued: number } {
  // Administrators count everybody's proposals, moderators only their own. Until the rows are
  // loaded both counts are 0.
  const rows = (bench.rows ?? []).filter(({ mine }) => mine || !G.Account.isMod());
  const withStatus = (wanted: string): number => rows.filter(({ status }) => status === wanted).length;
  return { reviewed: withStatus("revision"), queued: withStatus("pendiente") };
}

function summary(): string {
  // The hidden items are the remainder: with 120 items and 100 in play it reads 20 "ocultos". The
  // two counts of proposals are shown to administrators only.
  const { reviewed, queued } = waiting();
  const live = allItems().filter(isInPlay).length;
  const task = G.Account.isMod()
    ? "tus propuestas pasan por revisión de un administrador"
    : `${reviewed} en revisión · ${queued} en cola`;
  return `${live} en juego · ${allItems().length - live} ocultos · ${task}`;
}

function views() {
  const { reviewed, queued } = waiting();
  // A moderator's badge leaves out the queue, because approved proposals no longer wait for a
  // review. With 2 in review and 3 queued an administrator sees 5, a moderator at most 2. A count
  // of 0 becomes undefined below.
  const n = G.Account.isMod() ? reviewed : reviewed + queued;
  return [
    { key: "editar", label: "Editar" },
    { key: "props", label: "Propuestas", n: n || undefined },
    ...(!G.Account.isMod() ? [{ key: "mods", label: "Moderadores" }] : []),
  ];
}

/**
 * Sends the laid-out copy as a proposal, reloads the list and lays the item out afresh. Without an
 * item on the bench it does nothing. The steps run inside `perform`, which gets the words for
 * success and for refusals.
 */
async function send(): Promise<void> {
  const chosen = work();
  if (!chosen) return;
  const { item, copy } = chosen;
  const kind = isActive(item) ? "active" : "passive";
  const all = async () => {
    // Has to be a deep copy, taken before the first wait: the fields go on writing to `bench.cur`
    // and `bench.note` while the request is under way, and a mere reference would change along
    // with them.
    const sent = structuredClone({ copy, note: bench.note });
    await askItems("save", { item_id: item.id, kind, ...(await toPropose(chosen)) });
    await loadProposals();
    // Laying out replaces what is on the bench, so it happens only if nothing was typed since
    // sending. Otherwise the newer text would be lost.
    if (isSame({ copy: bench.cur, note: bench.note }, sent)) layOut(item);
  };
  const done = G.Account.isMod()
    ? "Propuesta enviada a revisión: un administrador la revisará"
    : "Propuesta enviada: el equipo la revisará y la programará";
  await perform(all, done, REFUSALS, "No se pudo enviar: ");
}

async function withdraw(): Promise<void> {
  // False without a selection and undefined where the item has no open proposal; both end here.
  const open = bench.sel !== null && openProposal(bench.sel);
  if (!open) return;
  const all = async () => {
    await askItems("delete", { id: open.id });
    await loadProposals();
  };
  await perform(all, "Propuesta retirada", REFUSALS);
}

/**
 * Hands only the differences to `G.ItemEditor`, which stores them in place of an earlier trial of
 * the same item. An empty patch stops here, so a trial without any change is never stored.
 */
function tryOut(): void {
  const chosen = work();
  const patch = chosen && changesOn(chosen.item, chosen.copy);
  if (!patch || isEmpty(patch)) return;
  G.ItemEditor.tryOut(chosen.item, patch);
  tell(
    "Aplicado en tu navegador: empieza una partida y coge el objeto para probarlo (esa partida no da premios)",
    "done",
  );
}

function endTest(): void {
  const item = work()?.item;
  if (!item) return;
  // The order matters: the live record gets its old values back first, and the bench is laid out
  // from it afterwards.
  G.ItemEditor.putBack(item);
  layOut(item);
  tell("Prueba quitada", "done");
}

/**
 * Makes the handler for one filter field. The name becomes the key of the filter: typing "ra" into
 * the search calls `filterItems({ q: "ra" })`.
 */
const filter =
  (name: "tier" | "pool" | "q") =>
  ({ value }: Field): void => {
    filterItems({ [name]: value });
    redraw();
  };

export const itemsTab: StaffTab = {
  id: "objetos",
  label: "Objetos",
  icon: "gear",
  own: true,
  mod: true,

  enter() {
    // Loads on the first visit only. Later visits find the rows on the bench; choosing the
    // proposals view or sending one fetches them anew.
    if (!bench.rows) void loadProposals();
  },

  head: () => ({
    title: "OBJETOS",
    sub: summary(),
    tools: html`${choices("it-view", "Vista", views(), shownView())}
      ${shownView() === "editar" && searchField("it-q", bench.q, "Buscar objeto…", LONGEST_SEARCH)}`,
  }),

  body() {
    // Asks `shownView` and not `bench.view`, so a moderator whose bench still says "mods" gets the
    // editor instead of the list.
    if (shownView() === "props") return proposalList();
    if (shownView() === "mods") return moderatorList();
    const item = work()?.item;
    return html`<div class="ad-split${item && " has-paper"}">${itemList()}
      <aside class="ad-paper apx-scroll" data-keep="item.${item?.id}" aria-label="Editor de ${item?.name}"
        >${item && backToList("it-back")}${itemCard()}</aside></div>`;
  },

  actions: {
    "it-view"({ dataset }) {
      // The view is set before the loading starts, so it can show its waiting text meanwhile. Both
      // lists are fetched again at each choice of their view.
      bench.view = dataset.v as Bench["view"]; // the keys of its buttons
      if (bench.view === "props") void loadProposals();
      if (bench.view === "mods") void loadModerators();
    },
    "it-f": ({ dataset }) => filterItems({ [dataset.f as "kind" | "live"]: dataset.v }), // the two groups of buttons
    "it-more": showMore,
    "it-back": clearBench,
    "it-sel"({ dataset }) {
      // An id that no item has leaves the bench as it was.
      const item = G.ItemEdits.byId(dataset.v ?? "");
      if (item) layOut(item);
    },
    "it-spo"() {
      bench.spOpen = !bench.spOpen;
    },
    "it-sp"({ dataset }) {
      // The picker closes even when there is no copy to take the sprite.
      if (bench.cur) bench.cur.sprite = dataset.v ?? "";
      bench.spOpen = false;
    },
    "it-modx"({ dataset }) {
      // Without a copy the optional chain ends early and nothing is deleted.
      delete bench.cur?.mods[dataset.v ?? ""];
    },
    "it-reset"() {
      // Starts the copy over from the item's baseline and empties the note. A trial that is stored
      // for the item goes on; "it-untest" is what ends it.
      const item = work()?.item;
      if (item) set(bench, { cur: baseline(item), note: "" });
    },
    "it-test": tryOut,
    "it-untest": endTest,
    "it-send": () => void send(),
    "it-del": () => void withdraw(),
    ...PROPOSAL_ACTIONS,
    ...MODERATOR_ACTIONS,
  },

  fields: {
    "it-q": filter("q"),
    "it-tier": filter("tier"),
    "it-pool": filter("pool"),
    ...cardFields(),
    ...MODERATOR_FIELDS,
  },

  esc() {
    // True means that an item was closed. On the other two views the item stays on the bench, so
    // that it is still laid out on the return to the editor.
    if (!work() || shownView() !== "editar") return false;
    clearBench();
    return true;
  },
};
