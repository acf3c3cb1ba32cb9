/** "Sanciones": the warnings, bans and pardons of a period, by kind. */
import { html, type Markup } from "../account/overlay/html";
import { DAY } from "../core/clock";
import { page } from "../core/page";
import { type DayRow, dayList } from "./day-list";
import { desk, playerOf } from "./desk";
import { count, timeOf } from "./formats";
import { icon } from "./icons";
import { type Choice, choices, nothing } from "./kit";
import type { SanctionEvent } from "./records";
import { eventText, KINDS, kindChip } from "./sanction-events";
import type { StaffTab } from "./tab";

/**
 * Lists the sanctions held in desk.flags, narrowed by the period and the kind that the staff
 * choose. Both choices live in shown, which the actions change and which head and body read.
 * eventsOf narrows by time first; its result feeds the count in the head, the numbers of the kind
 * buttons and, after the choice of kind, the list by days. Nothing is loaded here.
 */
interface Period {
  label: string;
  days: number;
  phrase: string;
}

/**
 * Stands for no filter by kind, so it must differ from the keys of KINDS.
 */
const ALL = "todos";
export const GONE = "(cuenta borrada)";

const PERIODS: Record<string, Period> = {
  "1": { label: "24 h", days: 1, phrase: "en las últimas 24 h" },
  "7": { label: "7 días", days: 7, phrase: "en los últimos 7 días" },
  "30": { label: "30 días", days: 30, phrase: "en los últimos 30 días" },
  all: { label: "Todo", days: Number.POSITIVE_INFINITY, phrase: "en total (los 200 últimos)" },
};

/**
 * Belongs to the module, so the choices outlast a change of tab.
 */
const shown = { period: "7", kind: ALL };

function eventsOf(period: string): SanctionEvent[] {
  // The unlimited period gives an infinite reach, which any finite age is under.
  const reach = PERIODS[period].days * DAY;
  return desk.flags.filter(({ at }) => page.time() - timeOf(at) < reach);
}

function kindFilter(events: SanctionEvent[]): Markup {
  const kinds = Object.entries(KINDS)
    .map(([key, [label, tone]]): Choice => {
      // Counted over the whole period and not over the chosen kind, so the other buttons keep
      // their numbers. Kinds with none are dropped below.
      const n = events.filter(({ kind }) => kind === key).length;
      // Turns the chip's "AVISO" into "Aviso".
      return { key, label: label[0] + label.slice(1).toLowerCase(), n, tone };
    })
    .filter(({ n }) => n);
  return choices("ff", "Tipo", [{ key: ALL, label: "Todo", n: events.length }, ...kinds], shown.kind);
}

/**
 * The name that the desk has now goes before the one stored with the event; if neither is there,
 * or the stored one is empty, the account is called deleted.
 */
const dayRow = (event: SanctionEvent): DayRow => ({
  at: event.at,
  sign: kindChip(event.kind),
  user: event.user_id,
  avatar: event.avatar_dex,
  name: playerOf(event.user_id)?.trainer_name ?? (event.trainer_name || GONE),
  text: eventText(event),
});

const LADDER = ["3 avisos", "1 h", "5 h", "24 h", "Siempre"];

const ladder = (): Markup =>
  html`<p class="ad-climb">Escalera: ${LADDER.map(
    (step, at) => html`${at > 0 && icon("next", 5)}<span class="ad-step">${step}</span>`,
  )}</p>`;

export const sanctionsTab: StaffTab = {
  id: "sanciones",
  label: "Sanciones",
  icon: "warn",
  // Shows 0 while the overview hasn't come.
  badge: () => desk.overview?.avisos24 ?? 0,

  head: () => ({
    title: "SANCIONES",
    sub: `${count(eventsOf(shown.period).length, "suceso")} ${PERIODS[shown.period].phrase}`,
    tools: choices(
      "per",
      "Periodo",
      ["1", "7", "30", "all"].map((key) => ({ key, label: PERIODS[key].label })),
      shown.period,
    ),
  }),

  body() {
    const events = eventsOf(shown.period);
    const listed = events.filter(({ kind }) => shown.kind === ALL || kind === shown.kind);
    return html`${kindFilter(events)}
      ${listed.length ? dayList(listed.map(dayRow)) : nothing("Nada que mostrar en este periodo.")}${ladder()}`;
  },

  actions: {
    per({ dataset }) {
      shown.period = dataset.v ?? "7";
      // A kind without events in the new period has no button, so keeping it would leave an empty
      // list with no choice marked.
      if (!eventsOf(shown.period).some(({ kind }) => kind === shown.kind)) shown.kind = ALL;
    },
    ff({ dataset }) {
      shown.kind = dataset.v ?? ALL;
    },
  },
};
