/** One room of the list: what its run has come to, and who sits in it. */
import { html, type Markup } from "../../account/overlay/html";
import { minutesText } from "../../core/clock-texts";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { count, num } from "../formats";
import { chip, meter, portrait, type Tone } from "../kit";
import type { RelayRoom, RelayRoomPlayer, SeatRun } from "./relay-rooms";

/**
 * Turns one RelayRoom into the markup of its card. roomCard is the way in: it always calls facts
 * for the line of figures and, where the room has detail, seatRow for each player, which adds
 * signs and, during a run, health. A room without detail shows just a head count. The card is
 * built afresh from its arguments, and keeps no state; the ages of the seats come from the page's
 * clock, so they are as old as the last drawing.
 */
const REGIONS: Record<string, string> = {
  eu: "Europa",
  use: "EE. UU. Este",
  usw: "EE. UU. Oeste",
  ap: "Asia",
  local: "Local",
};
/** Milliseconds; the players notice a longer step. */
const SLOW_STEP = 40;

/**
 * The own-property test keeps an id such as "constructor" from finding something inherited; an
 * unlisted id is shown as it came.
 */
export const regionName = (id: string): string => (Object.hasOwn(REGIONS, id) ? REGIONS[id] : id);

/**
 * Rounds down first, so that the remainders are whole: 3725.6 gives 3725, then "1 h 2 min". From
 * an hour on the seconds are dropped.
 */
function openFor(seconds: number): string {
  const whole = Math.floor(seconds);
  if (whole >= 3600) return `${Math.floor(whole / 3600)} h ${Math.floor((whole % 3600) / 60)} min`;
  return whole >= 60 ? `${Math.floor(whole / 60)} min ${whole % 60} s` : `${whole} s`;
}

/** "45 s", "180 min". */
export const shortAge = (seconds: number): string =>
  seconds < 60 ? `${Math.max(0, Math.floor(seconds))} s` : `${Math.floor(seconds / 60)} min`;

/**
 * The loose comparison takes null and undefined alike, while a step of 0 still reads "0 ms".
 */
const stepTime = (ms: number | null | undefined): string => (ms == null ? "—" : `${ms} ms`);

/**
 * Facts that don't apply come out false, null or empty instead of as text. The room's own floor
 * goes before that of its run, and a longest step of 0 counts as not measured and shows a dash.
 */
function facts({ detail, floor, up, version, tick, tickMax = 0 }: RelayRoom): Markup {
  const run = detail?.run;
  const name = run?.floorName && ` · ${run.floorName}`;
  const around = run && `${run.boss ? " · JEFE" : ""} · ${count(run.enemies, "enemigo")}`;
  const all = [
    (floor > 0 || run) && html`Planta ${floor || run?.floor || "—"}${name}${run?.infinite && " · infinito"}`,
    run && `Partida ${minutesText(run.secs)}`,
    run && `Sala ${run.room}${around}`,
    `Abierta hace ${openFor(up)}`,
    version && `Motor ${version}`,
    html`Tick ${stepTime(tick)} · <b class="${tickMax > SLOW_STEP && "is-slow"}">máx ${stepTime(tickMax || null)}</b>`,
  ];
  // The test comes before the wrapping, so a fact that is missing leaves no empty span.
  return html`<p class="rm-facts">${all.map((fact) => fact && html`<span>${fact}</span>`)}</p>`;
}

function health({ hp, max, soul, kills, items, coins }: SeatRun): Markup {
  // A maximum of 0 would divide by zero, so it counts as an empty bar. With hp 3 of 6 the share is
  // 50, which is gold, and the text reads "1.5 / 3".
  const share = max ? Math.round((hp / max) * 100) : 0;
  const tone: Tone = share > 55 ? "green" : share > 25 ? "gold" : "red";
  return html`<span class="rm-state"><b>${hp / 2} / ${max / 2} ♥${soul > 0 && ` · +${soul / 2} alma`}</b>
    ${meter(share, tone)}<small>${num(kills)} bajas · ${items} obj. · ${coins} $</small></span>`;
}

/**
 * Readiness matters just before the run, so its chip goes once there is one. Disconnected hides
 * fallen when both hold.
 */
function signs({ owner, bot, ready, run }: RelayRoomPlayer): Markup {
  return html`${owner && chip("DUEÑO", "gold")} ${bot && chip("BOT", "lilac")}
    ${!run && (ready ? chip("LISTO", "green") : chip("SIN LISTO"))}
    ${run?.gone ? chip("DESCONECTADO", "red") : run?.dead && chip("CAÍDO", "red")}`;
}

function seatRow(seat: RelayRoomPlayer): Markup {
  const { name, char: id, shiny, ver, joined, team, run } = seat;
  const char = G.charById(id);
  // A joining time of 0 means that it isn't known, and the age is left out.
  const since = joined ? ` · entró hace ${shortAge((page.time() - joined) / 1000)}` : "";
  const state = run?.gone ? "is-gone" : run?.dead && "is-fallen";
  return html`<li class="${state}">${portrait(run?.dex ?? char?.dex, 40)}
    <span class="rm-who"><b>${name || "—"}</b> ${signs(seat)}
      <small>${char?.name ?? (id || "—")}${shiny && html` <i class="rm-shiny">✦</i>`}${ver && ` · v${ver}`}${since}</small></span>
    ${run ? health(run) : team > 0 && html`<span class="rm-state"><small>${team} en el equipo</small></span>`}</li>`;
}

export function roomCard(room: RelayRoom): Markup {
  const { code, inRun, reg, errs, lastErr, players, detail } = room;
  const soon = "los nombres llegarán cuando este servidor tenga la versión nueva.";
  // Errors outrank a run: a room that is playing and has failed is red, not green.
  return html`<article class="ov-panel rm-room" data-tone="${errs > 0 ? "red" : inRun ? "green" : "neutral"}">
    <h3>${code} ${inRun ? chip("EN PARTIDA", "green") : chip("VESTÍBULO", "blue")} ${chip(regionName(reg))}
      ${errs > 0 && chip(count(errs, "error", "errores"), "red")}</h3>
    ${facts(room)}
    ${
      detail
        ? html`<ul>${detail.players.map(seatRow)}</ul>`
        : html`<p class="rm-facts">${count(players, "jugador", "jugadores")} · ${soon}</p>`
    }
    ${errs > 0 && lastErr && html`<pre>${lastErr}</pre>`}</article>`;
}
