/** "Jugadores": every account in a list that can be searched, and the file of one of them beside it. */
import { html, type Markup } from "../../account/overlay/html";
import { refusal } from "../calls";
import { closeFile, desk, loadDetail, playerOf } from "../desk";
import { agoShort, count, fmtDayMonth, num } from "../formats";
import { type Choice, chip, choices, nothing, pager, portrait, rowButton, searchField } from "../kit";
import { choose, redraw, tellFailure } from "../panel";
import type { AdminPlayer } from "../records";
import { isOnline, statusChip } from "../status";
import type { StaffTab } from "../tab";
import { DIALOG_ACTIONS, DIALOG_FIELDS, setTester } from "./dialogs";
import { type FileView, file, playerFile } from "./file";
import { FILTERS, matching, SORTS } from "./list";

const FIRST_ROWS = 60;
const MORE_ROWS = 100;
const LONGEST_NAME = 16;

/**
 * What the list shows now. It has the fields of a Search, so it goes whole to `matching`; `most`
 * is how many rows are drawn.
 */
const list = { q: "", filter: "todas", sort: "seen", most: FIRST_ROWS };

/**
 * A new search, filter or order goes back to the first 60 rows. `changes` is applied last, so
 * "pmore" can pass its own `most` and win: 60 becomes 160.
 */
function show(changes: Partial<typeof list>): void {
  Object.assign(list, { most: FIRST_ROWS }, changes);
  redraw();
}

/**
 * Draws twice: at once with the waiting file, then again when the detail has come or failed.
 */
async function openFile(user: string, view: FileView = "runs"): Promise<void> {
  // Compared before `desk.sel` changes. Opening the same account again leaves the danger zone as
  // it was; another account finds it folded.
  if (user !== desk.sel) file.danger = false;
  choose("jugadores");
  desk.sel = user;
  // Brings up the waiting file. If the old detail stayed, it would be shown under the new
  // selection, and the dialogs, which take their account from it, would act on the previous one.
  desk.detail = null;
  file.view = view;
  redraw();
  // Tells that the account isn't in the list, but doesn't stop: the detail is asked for all the
  // same.
  if (!playerOf(user)) tellFailure(refusal("no_user"));
  // The failure is told here, so the redraw below still happens.
  await loadDetail(user).catch(tellFailure);
  redraw();
}

function leaveFile(): void {
  closeFile();
  file.danger = false;
}

/**
 * The date of creation takes the place of the chips when the account is neither admin nor tester.
 */
const signs = ({ es_admin, tester, created_at }: AdminPlayer): Markup =>
  es_admin || tester
    ? html`${es_admin && chip("ADMIN", "gold")} ${tester && chip("TESTER", "blue")}`
    : html`desde ${fmtDayMonth(created_at)}`;

function row(player: AdminPlayer): Markup {
  const { id, avatar_dex, trainer_name, fichas, runs, best_floor, banned_perm, last_seen } = player;
  const online = isOnline(player);
  const { text, tone } = statusChip(player);
  const cells = html`
    <span class="ad-who">${portrait(avatar_dex, 36, online)}<span><b>${trainer_name}</b><i>${signs(player)}</i></span></span>
    <span>${chip(text, tone)}</span>
    <span class="ad-n is-extra">${num(fichas)}</span><span class="ad-n is-spare">${num(runs)}</span>
    <span class="ad-n is-spare">${num(best_floor)}</span>
    <span class="ad-n${online && " is-on"}">${online ? "En línea" : agoShort(last_seen)}</span>`;
  // The `user` in its data is what the "open" action hands to openFile. Only a ban for ever dims
  // the row; a timed one shows in its chip.
  return rowButton("open", cells, {
    data: { user: id },
    pressed: id === desk.sel,
    look: banned_perm ? "ad-player is-dim" : "ad-player",
  });
}

function playerList(): Markup {
  // Everything that matches, before the cut to `list.most`: the pager needs the full number. The
  // counts on the filter buttons are taken from all the accounts and don't follow the search.
  const found = matching(list);
  const filters = Object.entries(FILTERS).map(
    ([key, { label, hint, matches }]): Choice => ({ key, label, hint, n: desk.players.filter(matches).length }),
  );
  return html`<div class="ad-list">
    ${choices("pf", "Filtro", filters, list.filter)}
    <div class="ad-player ad-columns"><span>ENTRENADOR</span><span>ESTADO</span><span class="ad-n is-extra">FICHAS</span>
      <span class="ad-n is-spare">PARTIDAS</span><span class="ad-n is-spare">PLANTA</span>
      <span class="ad-n">VISTO</span></div>
    <div class="ad-rows ov-scroll" data-keep="players">
      ${found.length ? found.slice(0, list.most).map(row) : nothing("Nadie coincide con la búsqueda.")}
      ${pager("pmore", list.most, found.length, MORE_ROWS)}
    </div></div>`;
}

/**
 * The option keys are those of SORTS, and come back through the "ad-sort" field.
 */
const sortMenu = (): Markup => html`
  <select class="ov-input ad-select" id="ad-sort" aria-label="Orden">${Object.entries(SORTS).map(
    ([key, [label]]) => html`<option value="${key}"${key === list.sort && " selected"}>Orden: ${label}</option>`,
  )}</select>`;

export const playersTab: StaffTab = {
  id: "jugadores",
  label: "Jugadores",
  icon: "user",
  own: true,
  // With no accounts the badge is empty instead of "0".
  badge: () => String(desk.players.length || ""),

  head: () => ({
    title: "JUGADORES",
    sub: `${count(desk.players.length, "cuenta")} · ${num(desk.players.filter(isOnline).length)} en línea`,
    tools: html`${searchField("ad-q", list.q, "Buscar entrenador", LONGEST_NAME)}${sortMenu()}`,
  }),

  // The file is drawn as soon as an account is selected, before its detail is there.
  body: () => html`<div class="ad-players${desk.sel && " has-file"}">${playerList()}${desk.sel && playerFile()}</div>`,

  actions: {
    pf: ({ dataset }) => show({ filter: dataset.v }),
    pmore: () => show({ most: list.most + MORE_ROWS }),
    // A button without a `view` passes undefined, which lets openFile's default, "runs", apply.
    open: ({ dataset }) => void openFile(dataset.user ?? "", dataset.view as FileView | undefined),
    unsel: leaveFile,
    dtab({ dataset }) {
      file.view = dataset.v as FileView; // the keys of its buttons
    },
    danger() {
      file.danger = !file.danger;
    },
    tester: () => void setTester(),
    ...DIALOG_ACTIONS,
  },

  fields: {
    "ad-q": ({ value }) => show({ q: value }),
    "ad-sort": ({ value }) => show({ sort: value }),
    ...DIALOG_FIELDS,
  },

  // True when there was a file to close, false when the key found nothing to do here.
  esc() {
    if (!desk.sel) return false;
    leaveFile();
    return true;
  },
};
