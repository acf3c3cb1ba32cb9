/** The section on how the services are, and the button that measures them. */
import { html, type Markup } from "../../account/overlay/html";
import { page } from "../../core/page";
import { ago, fmtBytes, fmtDuration, num } from "../formats";
import { icon } from "../icons";
import { chip, heading, meter, nothing, panelBox, smallButton } from "../kit";
import { isCurrent, redraw } from "../panel";
import type { SystemStatus } from "../records";
import {
  HEALTH,
  type Health,
  liveTiles,
  type RegionCard,
  regionCards,
  serviceTiles,
  type Tile,
  type Verdict,
  verdict,
} from "./health";
import { measureAll, type RelayHealth, type SystemProbes } from "./probes";

/** Kept by this browser: its user knows that the servers for shared runs are off. */
const OFF_KEY = "gloomwell.admin.coopOff";
/**
 * In percent, and exclusive: a share of exactly 80 is still green, 81 is orange.
 */
const CROWDED = 80;
const LONG_FIGURE = 10;

/**
 * The last complete measurement, null until the first one ends. It stays in place during the next,
 * so the old results remain on view meanwhile.
 */
let sys: SystemProbes | null = null;
let isMeasuring = false;

/**
 * Only "1" means off; a browser that has stored nothing counts them as on.
 */
const areOff = (): boolean => page.stored(OFF_KEY) === "1";

/**
 * Nothing is measured again: `healthSection` hands the mark to `regionCards` at each drawing, so
 * the redraw that follows the click is enough.
 */
export function toggleCoopOff(): void {
  page.store(OFF_KEY, areOff() ? "0" : "1");
}

/**
 * Draws twice, first to show that it is measuring and then with the results, and only while the
 * summary is the current tab. A service that fails its probe is a result like the others, with a
 * null `v` and a reason.
 */
export async function measureSystem(): Promise<void> {
  // The reload of the panel and the button may both ask at once; the second request is dropped,
  // not queued.
  if (isMeasuring) return;
  isMeasuring = true;
  if (isCurrent("resumen")) redraw();
  sys = await measureAll();
  isMeasuring = false;
  if (isCurrent("resumen")) redraw();
}

const measureButton = (): Markup =>
  smallButton("sysrefresh", [icon("refresh", 12), isMeasuring ? "Midiendo…" : "Medir ahora"], { off: isMeasuring });

/**
 * The state "na" gets a chip only when a label is given for it. A label replaces the text, but the
 * colour still follows the state.
 */
const stateChip = (state: Health | undefined, label?: string): Markup | false =>
  state !== undefined &&
  (state !== "na" || label !== undefined) &&
  chip(label ?? HEALTH[state].label, HEALTH[state].tone);

const fact = ([name, value]: [string, string]): Markup =>
  html`<div class="ad-fact"><dt>${name}</dt><dd>${value}</dd></div>`;

const errorList = (errors: SystemStatus["errores"]["top"]): Markup =>
  errors.length
    ? html`<ul class="ad-errors">${errors.map(
        ({ m, n, v }) =>
          html`<li class="${m.startsWith("warn:") && "is-dim"}"><b>${num(n)}</b> ${m}${v && ` (${v})`}</li>`,
      )}</ul>`
    : nothing("Ninguno.");

function tile({ title, state, big, unit, rows = [], share, note, isHot, errors }: Tile): Markup {
  // The first row stands above the meter and the others below it, so the order of `rows` matters.
  // Without rows `first` is undefined and both lists are empty.
  const [first, ...others] = rows;
  const content = html`
    <p class="ad-big${big.length > LONG_FIGURE && " is-long"}">${big}${unit && html` <small>${unit}</small>`}</p>
    <dl class="ad-facts">${first && fact(first)}</dl>
    ${share !== undefined && meter(share, share > CROWDED ? "orange" : "green")}
    <dl class="ad-facts">${others.map(fact)}</dl>
    ${errors && errorList(errors)}${note && html`<p class="ad-note${isHot && " is-hot"}">${note}</p>`}`;
  return panelBox([title, stateChip(state)], content, "ad-tile");
}

/**
 * All but the ping is what the server reported; the ping was timed by this browser on the second
 * of two requests. Pairs are written with a slash: 3 of 4 processes alive reads "3 / 4".
 */
const regionFacts = (health: RelayHealth): [string, string][] => [
  ["Ping", `${health._ping} ms`],
  ["Conexiones", num(health.sockets)],
  ["Salas", num(health.topics)],
  ["Procesos", `${num(health.alive)} / ${num(health.workers)}`],
  ["Memoria", `${num(health.rssMb)} MB`],
  ["Retraso", `${num(health.lagMs)} ms`],
  ["Activo", fmtDuration(health.uptime || 0)],
  ["Reinicios", `${num(health.restarts)} / ${num(health.hangKills)}`],
];

const regionBox = ({ name, state, label, reason, health }: RegionCard): Markup =>
  panelBox(
    [html`<i class="ad-dot" data-tone="${HEALTH[state].tone}"></i>`, name, stateChip(state, label)],
    html`${health && html`<dl class="ad-facts is-wide">${regionFacts(health).map(fact)}</dl>`}
      ${reason && html`<p class="ad-note">${reason}</p>`}`,
    "ad-tile",
  );

function banner({ state, title, text, counts }: Verdict, measuredAt: number): Markup {
  const pills = [
    counts.ok > 0 && chip(`${counts.ok} bien`, "green"),
    counts.warn > 0 && chip(`${counts.warn} atención`, "orange"),
    counts.bad > 0 && chip(`${counts.bad} con problemas`, "red"),
  ];
  return html`<div class="ad-verdict" data-tone="${HEALTH[state].tone}"><i class="ad-mark">${state === "ok" ? "✓" : "!"}</i>
    <div class="ad-told"><b>${title}</b><p>${text}</p></div><p>${pills}</p>
    <div class="ad-measured"><span>medido ${ago(measuredAt)}</span>${measureButton()}</div></div>`;
}

/**
 * Offered only if some region is "bad" or "na". When all of them are in other states the button is
 * gone, even if the mark is still stored.
 */
function coopButton(regions: RegionCard[]): Markup | false {
  const label = areOff() ? "Dejar de marcarlos como apagados" : "Marcarlos como apagados";
  const hint =
    "Marcar los servidores como apagados a propósito: dejan de contar como problema (solo en este navegador)";
  return regions.some(({ state }) => state === "bad" || state === "na") && smallButton("coopoff", label, { hint });
}

function heaviest(tables: SystemStatus["tablas"]): Markup {
  // The 1 keeps the division valid when there are no tables or all are empty. Widths are relative
  // to the heaviest: beside one of 200 MB, 50 MB gives 25, and 1 MB is raised to 2 so that its bar
  // can still be seen.
  const largest = Math.max(1, ...tables.map(({ b }) => b));
  return html`<ul class="ov-panel ad-tables">${tables.map(
    ({ t, b }) => html`<li><span>${t}</span>${meter(Math.max(2, Math.round((100 * b) / largest)), "blue")}
      <b>${fmtBytes(b)}</b></li>`,
  )}</ul>`;
}

const liveSection = (status: SystemStatus): Markup => html`
  ${heading("EL JUEGO AHORA")}<div class="ad-tiles">${liveTiles(status).map(tile)}</div>
  ${heading("BASE DE DATOS · TABLAS MÁS PESADAS")}${heaviest(status.tablas)}`;

export function healthSection(): Markup {
  // Nothing but the placeholder can be drawn before the first measurement; its button shows
  // whether one is running.
  if (!sys) return panelBox(["Estado del sistema", measureButton()], nothing("Midiendo los servicios…"));
  const services = serviceTiles(sys);
  const regions = regionCards(sys, areOff());
  const none = "Esta versión no tiene servidores coop propios (usa el respaldo de Supabase).";
  return html`
    ${heading("ESTADO DEL SISTEMA")}${banner(verdict(services, regions), sys.at)}
    ${heading("SERVICIOS")}<div class="ad-tiles">${services.map(tile)}</div>
    ${heading("COOPERATIVO", coopButton(regions))}
    ${regions.length ? html`<div class="ad-tiles">${regions.map(regionBox)}</div>` : nothing(none)}
    ${sys.api.v && liveSection(sys.api.v)}`;
}
