/** "Noticias": the staff write what the home menu's carousel shows, and in which order. */
import { html, type Markup } from "../../account/overlay/html";
import type { NewsKind } from "../../backend/desks/news";
import { G, set } from "../../namespace";
import { armed, isArmed } from "../armed";
import { askDesk, refusal, wording } from "../calls";
import { count } from "../formats";
import { button, chip, nothing, rowButton, smallButton } from "../kit";
import { isSame } from "../merged";
import { perform, redraw } from "../panel";
import type { StaffTab } from "../tab";
import {
  catchUp,
  changeKind,
  colourOf,
  type DeskRow,
  type Draft,
  draftOf,
  dropOption,
  isWritten,
  newDraft,
  OPTIONS,
  payloadOf,
  statusOf,
} from "./draft";
import { formFields, KINDS, LOSES_VOTES, newsForm, votesIn } from "./news-form";
import { preview } from "./preview";

/**
 * Keyed by the code a refusal carries. Two of them are also thrown in this module: "no_encontrada"
 * and "hay_votos".
 */
const REFUSALS: Record<string, string> = {
  forbidden: "No tienes permiso.",
  falta_titulo: "Falta el título.",
  demasiado_largo: "Algún texto es demasiado largo.",
  color_invalido: "Color no válido.",
  dibujo_invalido: "Dibujo no válido.",
  accion_invalida: "Acción no válida.",
  url_invalida: "El enlace tiene que empezar por https://",
  opciones_2_a_4: "La encuesta necesita de 2 a 4 opciones.",
  opcion_invalida: "Hay una opción vacía o de más de 40 letras.",
  no_encontrada: "Ya no existe.",
  error: "No se pudo guardar.",
  hay_votos: `${LOSES_VOTES} Guarda otra vez para hacerlo.`,
};

export const newsState = {
  /** In the carousel's order; null until they arrived. */
  rows: null as DeskRow[] | null,
  err: "",
  /** Which of them is being edited. */
  sel: null as number | "new" | null,
  /** The screen being written. */
  d: null as Draft | null,
  /** How the last save went. */
  msg: "",
  loading: false,
  busy: false,
};

const ask = <Reply extends object>(action: string, args?: object): Promise<Reply> => askDesk("adminNews", action, args);

let loads = 0;

/** Answers what the backend has now, and brings the list and the open draft up to it. */
async function readRows(): Promise<DeskRow[]> {
  const load = ++loads;
  const { rows = [] } = await ask<{ rows?: DeskRow[] }>("list");
  // A newer load has begun, so this late answer must not overwrite its list. The caller still gets
  // the rows: if load 1 is answered after load 2 began, 1 !== 2 and newsState stays as it is.
  if (load !== loads) return rows;
  newsState.rows = rows;
  const { d: draft } = newsState;
  const row = draft && rows.find(({ id }) => id === draft.id);
  if (row) catchUp(draft, row);
  return rows;
}

/**
 * A failed list call ends up in newsState.err and isn't thrown, so a save, move, toggle or removal
 * counts as done once its own call went through, even when this reload fails.
 */
export async function loadNews(): Promise<void> {
  set(newsState, { err: "", loading: true });
  try {
    await readRows();
  } catch (error) {
    newsState.err = wording(error, REFUSALS);
  }
  newsState.loading = false;
  redraw();
  void G.Account.fetchNews(); // the menu behind the panel shows it too
}

/** A list that was loaded a while ago says nothing about it. */
const presentRow = async (id: number): Promise<DeskRow | undefined> => (await readRows()).find((row) => row.id === id);

/**
 * `sel` follows from the draft: null without one, "new" while it has no id, otherwise its id.
 * Nothing is drawn here; after a click or Escape the panel does that.
 */
function edit(draft: Draft | null): void {
  newsState.d = draft;
  newsState.sel = draft && (draft.id ?? "new");
  newsState.msg = "";
}

/** The backend takes a whole row, so it gets the present one with what was written here. */
async function compare(draft: Draft, id: number): Promise<void> {
  // Read before presentRow, because readRows brings the open draft up to date and could make votes
  // that came in since look known.
  const knewVotes = draft.voters > 0;
  const row = await presentRow(id);
  if (!row) {
    set(draft, { id: null, row: null }); // it can still be published anew
    if (newsState.d === draft) newsState.sel = "new";
    throw refusal("no_encontrada");
  }
  // readRows did this only if the draft was still the open one and no newer load had begun.
  catchUp(draft, row);
  const losesVotes = Boolean(row.voters) && !isSame(payloadOf(draft).options, row.options);
  // Changing the options under existing votes is refused if the draft knew of none; a draft that
  // already had voters passes, since the form showed the warning.
  if (losesVotes && !knewVotes) throw refusal("hay_votos");
}

async function save(draft: Draft): Promise<void> {
  const all = async () => {
    if (draft.id !== null) await compare(draft, draft.id);
    // Typing can go on while the backend answers. The copy records what was sent, so that catchUp
    // can tell it from later words.
    const sent = structuredClone(draft);
    const { row } = await ask<{ row: DeskRow }>("save", payloadOf(draft));
    await loadNews();
    // Another draft may be open by now, or none; its selection and message are left alone.
    if (newsState.d !== draft) return;
    catchUp(draft, { ...row, voters: votesIn(row.counts) }, sent);
    newsState.sel = row.id;
    newsState.msg = isWritten(draft) ? "" : "Guardado: ya sale en el menú de los jugadores.";
  };
  await perform(all, "Noticia guardada", REFUSALS, "No se pudo guardar: ");
}

/**
 * data-id is text, hence String(id). Undefined while there is no list, or when the row has left
 * it.
 */
const rowOf = ({ dataset }: HTMLElement): DeskRow | undefined =>
  newsState.rows?.find(({ id }) => String(id) === dataset.id);

/** The ids in their new order; null where the row stands at the end already. */
function moved(rows: DeskRow[], id: number, by: number): number[] | null {
  const ids = rows.map((row) => row.id);
  const from = ids.indexOf(id);
  const to = from + by;
  if (from < 0 || to < 0 || to >= ids.length) return null;
  // With ids 7, 4, 9, moving 4 by 1 gives from = 1 and to = 2: the first `with` makes 7, 9, 9 and
  // the second 7, 9, 4. Both return copies.
  return ids.with(from, ids[to]).with(to, id);
}

function move({ id }: DeskRow, by: number): void {
  const all = async () => {
    // Worked out again from a fresh list, since the order is sent as the full list of ids and the
    // one on screen may be stale.
    const ids = moved(await readRows(), id, by);
    if (ids) await ask("order", { ids });
    await loadNews();
  };
  if (moved(newsState.rows ?? [], id, by)) void perform(all, "", REFUSALS);
}

function toggle({ id, active }: DeskRow): void {
  const all = async () => {
    const row = await presentRow(id);
    if (!row) throw refusal("no_encontrada");
    // The rest comes from the fresh row, so others' edits are kept; `active` is turned from the
    // clicked row, so the result is what the button said even if somebody switched it meanwhile.
    await ask("save", { ...payloadOf(draftOf(row)), active: !active });
    await loadNews();
  };
  void perform(all, active ? "Oculta del menú" : "Visible en el menú", REFUSALS);
}

async function remove({ id }: DeskRow): Promise<void> {
  // The first press only arms the button, which newsRow then labels "¿Seguro?"; a press while it
  // is armed goes on to delete.
  if (!armed(`news.${id}`)) return;
  const all = async () => {
    await ask("delete", { id });
    await loadNews();
  };
  const isGone = await perform(all, "Borrada", REFUSALS);
  if (isGone && newsState.d?.id === id) edit(null);
  // perform drew before edit(null) closed the draft, so the panel has to be drawn again.
  redraw();
}

const titleOf = ({ kind, title }: DeskRow): string =>
  kind === "patch" ? "Última nota del parche (automática)" : title || "(sin título)";

function newsRow(row: DeskRow, place: number, all: DeskRow[]): Markup {
  const { id, kind, tag, active, counts } = row;
  const data = { id };
  const content = html`<i class="nw-bar" style="background:${colourOf(row)}"></i><span><b>${titleOf(row)}</b>
    <span class="nw-signs">${chip(KINDS[kind] ?? kind, kind === "poll" ? "lilac" : "neutral")} ${chip(...statusOf(row))}
      ${tag && chip(tag)} ${kind === "poll" && chip(count(votesIn(counts), "voto"))}</span></span>`;
  return html`<div class="nw-row${!active && " is-dim"}">
    ${rowButton("nw-edit", content, { data, pressed: newsState.d?.id === id })}
    <span class="nw-tools">${smallButton("nw-up", "▲", { data, hint: "Subir", off: place === 0 })}
      ${smallButton("nw-down", "▼", { data, hint: "Bajar", off: place === all.length - 1 })}
      ${smallButton("nw-toggle", active ? "Ocultar" : "Mostrar", { data })}
      ${smallButton("nw-del", isArmed(`news.${id}`) ? "¿Seguro?" : "Borrar", { data, look: "is-red" })}</span></div>`;
}

function list(): Markup | Markup[] {
  const { rows } = newsState;
  if (!rows) return nothing("Cargando…");
  return rows.length ? rows.map(newsRow) : nothing("No hay ninguna pantalla: el menú enseña las de serie.");
}

function editor(): Markup {
  const { d, msg } = newsState;
  // preview gets a function, because its loop outlives this call and has to notice a later draft
  // or a closed one.
  if (d) return html`<div class="nw-editor">${newsForm(d, msg)}${preview(() => newsState.d)}</div>`;
  return html`<p class="ad-nothing">Elige una pantalla de la lista para editarla, o crea una nueva con los botones de
    arriba.<br>El orden de la lista es el del carrusel del menú.</p>`;
}

function summary(): string {
  const { rows } = newsState;
  if (!rows) return "Cargando…";
  // Compares statusOf's label as text: a new wording there without the same one here would make
  // this count 0.
  const shown = rows.filter((row) => statusOf(row)[0] === "EN EL MENÚ").length;
  const polls = rows.filter(({ kind }) => kind === "poll").length;
  return `${count(rows.length, "pantalla")} · ${shown} en el menú · ${count(polls, "encuesta")}`;
}

type Action = (control: HTMLElement) => void;

const onRow =
  (act: (row: DeskRow) => void): Action =>
  (control) => {
    const row = rowOf(control);
    if (row) act(row);
  };

/**
 * `value` is the button's data-v, and "" for a button without one, such as save.
 */
const onDraft =
  (act: (draft: Draft, value: string) => void): Action =>
  ({ dataset }) => {
    if (newsState.d) act(newsState.d, dataset.v ?? "");
  };

export const newsTab: StaffTab = {
  id: "noticias",
  label: "Noticias",
  icon: "log",
  own: true,

  enter() {
    void loadNews();
  },

  head: () => ({
    title: "NOTICIAS",
    sub: summary(),
    tools: html`${button("nw-new", "+ Noticia", { data: { v: "news" }, look: "is-gold is-small" })}
      ${smallButton("nw-new", "+ Encuesta", { data: { v: "poll" } })}${smallButton("nw-reload", "Actualizar")}`,
  }),

  body: () => html`<div class="ad-split is-wide${newsState.d && " has-paper"}">
    <div class="ad-rows apx-scroll" data-keep="news">
      ${newsState.err && html`<p class="ad-note is-bad">${newsState.err}</p>`}${list()}</div>
    <aside class="ad-paper apx-scroll" data-keep="draft.${newsState.d?.id}" aria-label="Editor">${editor()}</aside></div>`,

  actions: {
    "nw-new": ({ dataset }) => edit(newDraft(dataset.v as NewsKind)), // the two buttons above
    "nw-reload": () => void loadNews(),
    "nw-edit": onRow((row) => edit(draftOf(row))),
    "nw-close": () => edit(null),
    "nw-up": onRow((row) => move(row, -1)),
    "nw-down": onRow((row) => move(row, 1)),
    "nw-toggle": onRow(toggle),
    "nw-del": onRow((row) => void remove(row)),
    "nw-save": onDraft((draft) => void save(draft)),
    "nw-kind": onDraft((draft, kind) => changeKind(draft, kind as NewsKind)), // the keys of its buttons
    "nw-col": onDraft((draft, colour) => {
      draft.col = colour;
    }),
    "nw-optadd": onDraft(({ options }) => {
      if (options.length < OPTIONS.most) options.push("");
    }),
    "nw-optdel": onDraft((draft, place) => dropOption(draft, Number(place))),
  },

  fields: formFields(
    () => newsState.d,
    (anew) => {
      // After an edit the last save's message no longer holds. Without `anew` nothing is drawn
      // here, so the field being typed in isn't replaced.
      newsState.msg = "";
      if (anew) redraw();
    },
  ),

  esc() {
    // True tells the panel that Escape was used up on the draft; with false the panel itself
    // closes.
    if (!newsState.d) return false;
    edit(null);
    return true;
  },
};
