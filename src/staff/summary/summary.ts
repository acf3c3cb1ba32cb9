/** "Resumen": how the game is doing, at a glance. */
import { html, type Markup } from "../../account/overlay/html";
import { page } from "../../core/page";
import { desk } from "../desk";
import { dayName, fmtClock, fmtDate, num } from "../formats";
import { type IconName, icon } from "../icons";
import { heading, pill } from "../kit";
import { isClosed } from "../maintenance";
import type { DialogKind } from "../players/dialogs";
import { isBanActive, isOnline, isRestricted } from "../status";
import type { StaffTab } from "../tab";
import { activitySection } from "./activity";
import { markAllRead, markRead, quickAction, reviewSection, showMoreCards } from "./review";
import { healthSection, measureSystem, toggleCoopOff } from "./system";

/**
 * Read by position: `figureTile` takes the parts apart in this same order. The value is undefined
 * as long as there is no overview.
 */
type Figure = [icon: IconName, title: string, value: number | undefined, small: string, colour: string];

function today(): string {
  const now = page.time();
  const day = dayName(now);
  // Only the first letter keeps its capital: LUNES becomes Lunes.
  return `${day[0]}${day.slice(1).toLowerCase()} ${fmtDate(now)} · ${fmtClock(now)}`;
}

function figures(): Figure[] {
  const { players } = desk;
  // Before the overview is there, every figure taken from it is undefined, while the counts made
  // from `players` work already. The two sources are separate and need not agree at each moment.
  const view = desk.overview ?? {};
  // With a single day in the series, that day lands in `before` and `last` stays undefined, so the
  // tile falls back to the number of fichas instead of comparing two days.
  const [before, last] = view.serie?.slice(-2) ?? [];
  const closeToBan = players.filter(({ warns }) => warns >= 2).length;
  const forNow = players.filter((player) => isBanActive(player) && !player.banned_perm).length;
  // Relies on `isRestricted` holding for every temporary ban too: 5 restricted accounts with 2
  // temporary bans leave 3 for good.
  const forGood = players.filter(isRestricted).length - forNow;
  const days = last ? `hoy ${num(last.n)} · ayer ${num(before.n)}` : `${num(view.fichas)} fichas`;
  return [
    ["user", "CUENTAS", view.cuentas, `+${num(view.nuevas24)} en 24 h`, "#fff"],
    ["dot", "ACTIVAS 24 H", view.activas24, `${num(players.filter(isOnline).length)} en línea ahora`, "#7fe07f"],
    ["stairs", "PARTIDAS 24 H", view.partidas24, days, "#ffd23c"],
    ["warn", "AVISOS 24 H", view.avisos24, "", "#ff9a3c"],
    ["pips", "CON AVISOS", view.conavisos, closeToBan ? `${closeToBan} con 2 avisos` : "ninguna a punto", "#b48aff"],
    [
      "ban",
      "BANEADAS",
      view.baneadas,
      `${forNow} temporales · ${forGood} ${forGood === 1 ? "fija" : "fijas"}`,
      "#ff8080",
    ],
  ];
}

const figureTile = ([sign, title, value, small, colour]: Figure): Markup => html`
  <div class="ov-panel ad-figure" style="--accent:${colour}"><h3>${icon(sign, 12)}${title}</h3>
    <b>${num(value)}</b><p>${small}</p></div>`;

export const summaryTab: StaffTab = {
  id: "resumen",
  label: "Resumen",
  icon: "chart",
  // Nobody waits for the measurement. `measureSystem` ignores a call while another runs, so
  // frequent reloads do not pile up, and it redraws by itself when it ends.
  onReload: () => void measureSystem(),

  head() {
    const online = num(desk.players.filter(isOnline).length);
    const closed = isClosed();
    const tools = html`${pill(`${online} en línea`, "green")}
      ${pill(`Mantenimiento ${closed ? "activo" : "apagado"}`, closed ? "orange" : "neutral")}`;
    return { title: "RESUMEN", sub: today(), tools };
  },

  body: () => html`
    ${heading("EN UN VISTAZO")}<div class="ad-glance">${figures().map(figureTile)}</div>
    ${reviewSection()}${healthSection()}${heading("ACTIVIDAD")}${activitySection()}`,

  actions: {
    read: ({ dataset }) => void markRead([dataset.user ?? ""]),
    readall: () => void markAllRead(),
    rvmore: showMoreCards,
    // The account and the kind come from the `data` that `quickButtons` puts on its buttons. The
    // redraw after the click comes before the details are loaded, which is why `quickAction` calls
    // for another.
    q: ({ dataset }) => void quickAction(dataset.user ?? "", dataset.kind as DialogKind), // the keys of its buttons
    sysrefresh: () => void measureSystem(),
    coopoff: toggleCoopOff,
  },
};
