/** "Salas": the rooms that the game's own servers host, as they are right now. Nothing here changes them. */
import { html, type Markup } from "../../account/overlay/html";
import { page } from "../../core/page";
import { causeOf } from "../calls";
import { count } from "../formats";
import { choices, nothing, searchField } from "../kit";
import { isCurrent, redraw } from "../panel";
import type { StaffTab } from "../tab";
import { askRelays, type RelayRegionStatus, type RelayRoom } from "./relay-rooms";
import { regionName, roomCard, shortAge } from "./room-card";

/**
 * Keeps the "Salas" tab up to date and draws it from roomsState, which head and body read.
 * Entering the tab loads at once and starts a clock of one second; each tick renews the countdown
 * and calls loadRooms when 20 seconds have passed since the last answer. loadRooms writes what the
 * servers said into the state and redraws. The clock is stopped by its own tick, once that finds
 * another tab open.
 */
const SECOND = 1000;
const LOAD_EVERY = 20 * SECOND;
const LONGEST_SEARCH = 20;

/**
 * The key is what the state keeps in f and what the buttons carry, so the default "todas" must
 * stay among them.
 */
const FILTERS: Record<string, { label: string; passes(room: RelayRoom): boolean }> = {
  todas: { label: "Todas", passes: () => true },
  partida: { label: "En partida", passes: ({ inRun }) => inRun },
  lobby: { label: "Vestíbulo", passes: ({ inRun }) => !inRun },
  err: { label: "Con errores", passes: ({ errs }) => errs > 0 },
};

/**
 * The names rows and regs must match those of RelayNews, because loadRooms copies the answer over
 * this object. An at of 0 means that no load has succeeded yet.
 */
export const roomsState = {
  /** Null until the servers have answered once. */
  rows: null as RelayRoom[] | null,
  regs: [] as RelayRegionStatus[],
  loading: false,
  at: 0,
  err: "",
  q: "",
  f: "todas",
};
let clock: number | null = null;

/**
 * The flag lets one load run at a time, so a tick or a second entrance during a slow answer asks
 * nothing more. A failure sets err and leaves the earlier rows in place, so the list stays under
 * the message.
 */
export async function loadRooms(): Promise<void> {
  if (roomsState.loading) return;
  roomsState.loading = true;
  roomsState.err = "";
  try {
    Object.assign(roomsState, await askRelays());
    // Set after the answer, so the wait is counted from the end of a load and not from its start.
    roomsState.at = page.time();
  } catch (error) {
    roomsState.err = causeOf(error);
  }
  roomsState.loading = false;
  // The answer may arrive when the staff have moved to another tab, which needn't be drawn again
  // for it.
  if (isCurrent("salas")) redraw();
}

/**
 * Never negative: 0 means due. With 13.5 seconds gone, 6.5 are left and the countdown rounds them
 * up to 7.
 */
const dueIn = (): number => Math.max(0, roomsState.at + LOAD_EVERY - page.time());

function nextLoad(): string {
  if (roomsState.loading) return "actualizando…";
  return roomsState.at ? `próxima en ${Math.ceil(dueIn() / SECOND)} s` : "";
}

function tick(): void {
  if (!isCurrent("salas")) {
    // Setting the clock back to null is what lets the next entrance start a new one.
    if (clock !== null) page.stop(clock);
    clock = null;
    return;
  }
  // Writes the countdown straight into its element, without a redraw each second.
  const sign = document.getElementById("rm-live");
  if (sign) sign.textContent = nextLoad();
  // A hidden page asks nothing; its overdue load goes out on the first tick after it is seen
  // again.
  if (!page.hidden() && dueIn() === 0) void loadRooms();
}

function isFound({ code, detail }: RelayRoom): boolean {
  // An empty search finds every room, since any text includes the empty one. Rooms without detail
  // can be found by their code alone.
  const wanted = roomsState.q.trim().toLowerCase();
  return [code, ...(detail?.players ?? []).map(({ name }) => name)].some((text) => text.toLowerCase().includes(wanted));
}

function regionCard(region: RelayRegionStatus): Markup {
  const { id, ok, err, detail, denied, ping, sockets, topics, rooms = 0, players = 0 } = region;
  // Topics may be missing from an answer, and then the channels are left out instead of shown as
  // 0.
  const channels = topics !== undefined && ` · ${count(topics, "canal", "canales")}`;
  const unknown = denied
    ? "Sin permiso de administrador en el servidor."
    : "Servidor sin la lista detallada (versión anterior).";
  return html`<section class="ov-panel rm-region">
    <h3><i class="ad-light" data-tone="${ok ? "green" : "red"}"></i>${regionName(id).toUpperCase()}</h3>
    ${
      ok
        ? html`<p>${count(rooms, "sala")} · ${count(players, "jugador", "jugadores")}</p>
          <small>Ping ${ping} ms · ${sockets} conexiones${channels}</small>${!detail && html`<em>${unknown}</em>`}`
        : html`<p>Sin respuesta: ${err || "error"}</p>`
    }</section>`;
}

function roomList(): Markup {
  const { rows, f } = roomsState;
  if (!rows) return nothing("Cargando salas…");
  // filter gives a new array, so sorting doesn't disturb the stored rows. Rooms in a run go first,
  // then the fuller ones: a run with 1 player stands above a lobby with 4.
  const found = rows
    .filter((room) => FILTERS[f].passes(room) && isFound(room))
    .sort((a, b) => Number(b.inRun) - Number(a.inRun) || b.players - a.players);
  if (found.length) return html`<div class="rm-rooms">${found.map(roomCard)}</div>`;
  return nothing(rows.length ? "Ninguna sala con ese filtro." : "No hay salas con servidor dedicado ahora mismo.");
}

function unlisted(): Markup | false {
  // The floor of 0 is applied to each region before adding: 5 topics with 2 rooms give 3, and a
  // region with 1 topic and 2 rooms gives 0 instead of taking one away from the others.
  const others = roomsState.regs.reduce((sum, { topics = 0, rooms = 0 }) => sum + Math.max(0, topics - rooms), 0);
  return (
    others > 0 &&
    html`<p class="ad-note">Además hay unos <b>${others}</b> ${others === 1 ? "canal" : "canales"} de salas con anfitrión
      humano (sin servidor dedicado): solo se pueden contar, no listar.</p>`
  );
}

function summary(): string {
  const { rows, at } = roomsState;
  if (!rows) return "Cargando…";
  // Counts all the rooms, whatever the filter and the search leave in the list.
  const players = rows.reduce((sum, room) => sum + room.players, 0);
  const age = at ? ` · hace ${shortAge((page.time() - at) / SECOND)}` : "";
  const playing = rows.filter(({ inRun }) => inRun).length;
  return `${count(rows.length, "sala")} · ${count(players, "jugador", "jugadores")} · ${playing} en partida${age}`;
}

export const roomsTab: StaffTab = {
  id: "salas",
  label: "Salas",
  icon: "user",

  enter() {
    void loadRooms();
    // Keeps a clock that is still running, as when the staff leave and return within the same
    // second; two would tick twice.
    clock ??= page.every(SECOND, tick);
  },

  head: () => ({
    title: "SALAS",
    sub: summary(),
    tools: html`<span class="ad-pill" title="La lista se actualiza sola cada 20 segundos"
        >EN VIVO · <span id="rm-live">${nextLoad()}</span></span>
      ${choices(
        "rm-f",
        "Filtro",
        Object.entries(FILTERS).map(([key, { label }]) => ({ key, label })),
        roomsState.f,
      )}${searchField("rm-q", roomsState.q, "Código o jugador", LONGEST_SEARCH)}`,
  }),

  body: () => html`${roomsState.err && html`<p class="ad-note is-bad">${roomsState.err}</p>`}
    ${
      roomsState.regs.length
        ? html`<div class="rm-regions">${roomsState.regs.map(regionCard)}</div>`
        : roomsState.rows && html`<p class="ad-note">Esta versión no tiene servidores coop propios.</p>`
    }
    ${roomList()}${unlisted()}`,

  actions: {
    "rm-f"({ dataset }) {
      roomsState.f = dataset.v ?? "todas";
    },
  },

  fields: {
    "rm-q"({ value }) {
      roomsState.q = value;
      redraw();
    },
  },
};
