/** Runs and warnings of the last days as bars, and who was here lately. */
import { html, type Markup } from "../../account/overlay/html";
import { desk } from "../desk";
import { ago, count, fmtDayMonth, num, timeOf } from "../formats";
import { chip, link, nothing, panelBox, portrait, rowButton } from "../kit";
import type { AdminPlayer, DayCounts } from "../records";
import { isOnline, statusChip } from "../status";

/**
 * Draws the two halves of the activity section from what the desk holds: a chart with a column for
 * each day, and the accounts seen last. activityChart scales runs and warnings apart, each to its
 * own highest day, so the two kinds of bar can't be compared by height. recentPlayers sorts the
 * accounts and makes a button of each of the first eight. The figures here are the tallest bars,
 * in pixels.
 */
const HIGHEST = { runs: 100, warnings: 26 };
const RECENT = 8;

/**
 * A count of 0 gets no bar at all; the least heights below would otherwise show one.
 */
const bar = (kind: string, height: number, n: number, hint: string): Markup | false =>
  n > 0 && html`<i class="ad-bar is-${kind}" style="height:${height}px" title="${hint}"></i>`;

function activityChart(days: DayCounts[]): Markup {
  if (!days.length) return panelBox("Partidas y avisos", nothing("Sin datos"));
  // At least 4, so that a quiet spell doesn't look busy: if the best day has 1 run, its bar is 25
  // pixels and not 100.
  const mostRuns = Math.max(4, ...days.map(({ n }) => n));
  // At least 1, which also avoids dividing by zero when nobody was warned.
  const mostWarnings = Math.max(1, ...days.map(({ a }) => a));
  const total = (of: "n" | "a") => num(days.reduce((sum, day) => sum + day[of], 0));
  const column = ({ d, n, a }: DayCounts, at: number): Markup => {
    // The date alone would be midnight in London, which is yesterday west of it.
    const day = fmtDayMonth(`${d}T12:00`);
    // The last entry is taken for today, so the days must come oldest first.
    const isToday = at === days.length - 1;
    // Small counts stay visible: 1 run where the best day has 200 rounds to 1 pixel and is raised
    // to 3.
    const runs = Math.max(3, Math.round((HIGHEST.runs * n) / mostRuns));
    const warnings = Math.max(4, Math.round((HIGHEST.warnings * a) / mostWarnings));
    return html`<li class="${isToday && "is-today"}">
      <div>${n > 0 && html`<b>${n}</b>`}${bar("runs", runs, n, `${day}: ${n} partidas`)}</div>
      <div>${bar("warnings", warnings, a, `${day}: ${count(a, "aviso")}`)}</div>
      <span>${isToday ? "HOY" : day}</span></li>`;
  };
  const legend = html`<span class="ad-legend"><i data-tone="gold"></i>Partidas ${total("n")}
    <i data-tone="red"></i>Avisos ${total("a")}</span>`;
  return panelBox(
    [`Partidas y avisos · ${days.length} días`, legend],
    html`<ol class="ad-chart">${days.map(column)}</ol>`,
  );
}

function roleChip(player: AdminPlayer): Markup | false {
  const { text, tone } = statusChip(player);
  // The role goes before the standing, so an administrator with warnings still reads "ADMIN".
  if (player.es_admin) return chip("ADMIN", "gold");
  // Compares the wording of statusChip; if "NORMAL" changes there, it must change here, or testers
  // lose their chip.
  if (text !== "NORMAL") return chip(text, tone);
  return player.tester && chip("TESTER", "blue");
}

function recentRow(player: AdminPlayer): Markup {
  const { id, avatar_dex, trainer_name, best_floor, runs, last_seen } = player;
  const online = isOnline(player);
  const content = html`<span class="ad-who">${portrait(avatar_dex, 36, online)}<span><b>${trainer_name} ${roleChip(player)}</b>
      <i>planta ${best_floor} · ${count(runs, "partida")}</i></span></span>
    <span class="ad-n${online && " is-on"}">${online ? "En línea" : ago(last_seen)}</span>`;
  return rowButton("open", content, { data: { user: id }, look: "ad-recent" });
}

function recentPlayers(): Markup {
  const online = desk.players.filter(isOnline).length;
  // Sorts a copy, so the desk keeps its order. A time that can't be read becomes 0 and goes last,
  // because NaN in a comparison would spoil the sorting.
  const latest = [...desk.players].sort((a, b) => (timeOf(b.last_seen) || 0) - (timeOf(a.last_seen) || 0));
  const title = [
    "EN LÍNEA Y RECIENTES",
    online > 0 && chip(`${online} ahora`, "green"),
    link("tab", "Ver todos", { data: { tab: "jugadores" } }),
  ];
  return panelBox(title, latest.length ? latest.slice(0, RECENT).map(recentRow) : nothing("Nadie todavía."));
}

export const activitySection = (): Markup =>
  html`<div class="ad-activity">${activityChart(desk.overview?.serie ?? [])}${recentPlayers()}</div>`;
