/** An account's file: how it stands, what it owns, what it did lately, and what can be done about it. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import { DEFAULT_AVATAR } from "../../account/profile";
import { addressOf } from "../../core/painting";
import { G } from "../../namespace";
import { desk, playerOf } from "../desk";
import { ago, agoShort, fmtDate, fmtDateTime, num, timeLeft, timeOf } from "../formats";
import { icon } from "../icons";
import { type Choice, chip, choices, nothing, pedestal, smallButton, type Tone } from "../kit";
import type { AdminPlayer, PlayerDetail, PlayerRun, SanctionEvent } from "../records";
import { eventText, kindChip } from "../sanction-events";
import {
  charName,
  isBanActive,
  isOnline,
  isRestricted,
  LADDER,
  MOST_WARNS,
  nextBanLabel,
  statusChip,
  typeColour,
} from "../status";

/**
 * Also the keys of the buttons in `activity`, whose value comes back through the "dtab" action.
 */
export type FileView = "runs" | "hist" | "unl";

/**
 * What is unfolded in the open file. The tab's actions write it and the drawing below reads it. It
 * outlives a redraw, so opening another account has to reset it.
 */
export const file: { view: FileView; danger: boolean } = { view: "runs", danger: false };

type Profile = PlayerDetail["perfil"];

/**
 * One line for the whole situation; the first case that fits wins. A ban for ever goes before a
 * timed one, and the mark shows only when no ban is running.
 */
function standing(profile: Profile): string {
  const { warns, banned_perm, banned_until, flagged, last_warn_at } = profile;
  if (banned_perm) return "Suspendida para siempre";
  if (isBanActive(profile)) return `Suspendida: quedan ${timeLeft(banned_until)}`;
  if (flagged) return "Marcada: sin premios ni Gacha";
  // This line and the next word the distance to the next ban, and the next one takes MOST_WARNS to
  // be 3: 2 warnings leave one more, 1 leaves two more.
  if (warns >= MOST_WARNS - 1) return `Un aviso más: baneo de ${nextBanLabel(profile)}`;
  if (warns === 1) return `Dos avisos más: baneo de ${nextBanLabel(profile)}`;
  // Reached with no warnings counted, yet an earlier one may have left its date, which is then
  // shown.
  return last_warn_at ? `Último aviso: ${ago(last_warn_at)}` : "Sin avisos";
}

/** "now" while it bans, "done" once it has, "next" when a warning more would lead there. */
function rungState(rung: number, player: AdminPlayer): string {
  // With `ban_level` 2, rung 1 is "done", rung 2 is "now" during the ban and "done" once nothing
  // restricts the account, and rung 3 is "next" if it then has a warning. An account restricted
  // with no ban running gets no state on its own rung.
  const { ban_level, banned_perm, warns } = player;
  const restricted = isRestricted(player);
  if (rung === ban_level && (banned_perm || isBanActive(player))) return "now";
  if (rung < ban_level || (rung === ban_level && !restricted)) return "done";
  return rung === ban_level + 1 && !restricted && warns > 0 ? "next" : "";
}

/**
 * Admins can't be warned or banned from here. A restricted account can't be warned either, but the
 * ban button stays on. Pardoning needs something to lift: a warning, a rung or a restriction.
 */
function sanctions(profile: Profile, isAdmin: boolean): Markup {
  const { warns, ban_level } = profile;
  const restricted = isRestricted(profile);
  // `at` counts from 0, so 2 warnings light the pips 0 and 1. A count above MOST_WARNS just lights
  // them all.
  const pips = Array.from({ length: MOST_WARNS }, (_, at) => html`<i class="${at < warns && "is-lit"}"></i>`);
  // Rungs count from 1, because a `ban_level` of 0 means that none was reached; hence `at + 1`.
  // The last rung reads "Siempre" whatever LADDER holds there.
  const rungs = LADDER.map(
    (length, at) =>
      html`<li data-state="${rungState(at + 1, profile)}"><i>${at + 1}</i>${
        at === LADDER.length - 1 ? "Siempre" : length
      }</li>`,
  );
  return html`<section class="ad-part"><h3>ESTADO Y SANCIONES</h3>
    <p class="ad-standing${(restricted || warns > 0) && " is-hot"}"><span class="ad-pips">${pips}</span>${standing(profile)}</p>
    <ol class="ad-ladder">${rungs}</ol>
    <div class="ad-acts">
      ${smallButton("m-warn", "Aviso +1", { off: isAdmin || restricted })}
      ${smallButton("m-ban", "Banear", { look: "is-red", off: isAdmin })}
      ${smallButton("m-pardon", "Perdonar", { off: !(warns > 0 || ban_level > 0 || restricted) })}
    </div></section>`;
}

/**
 * `stats` may be missing from the answer. The empty default keeps its three figures readable, and
 * they show as 0.
 */
function belongings({ fichas, mega_tickets, gold_tickets, stats = {}, tester }: Profile): Markup {
  const figures: [string, number | undefined][] = [
    ["FICHAS", fichas],
    ["T. MEGA", mega_tickets],
    ["T. DORADOS", gold_tickets],
    ["PARTIDAS", stats.runs],
    ["VICTORIAS", stats.wins],
    ["MEJOR PLANTA", stats.best_floor],
  ];
  return html`<section class="ad-part"><h3>CUENTA</h3>
    <dl class="ad-figures">${figures.map(([name, n]) => html`<div><dt>${name}</dt><dd>${num(n ?? 0)}</dd></div>`)}</dl>
    <div class="ad-acts">${smallButton("m-grant", "Dar o quitar recursos")}
      ${smallButton("tester", tester ? "Quitar tester" : "Hacer tester")}</div></section>`;
}

/**
 * The shape that runs and sanctions share: a short age in sight, the full date in the tooltip.
 */
const entry = (title: Piece, text: Piece, at: string): Markup => html`
  <li><p><b>${title}</b><span>${text}</span></p><time title="${fmtDateTime(at)}">${agoShort(at)}</time></li>`;

function runEntry({ character, floor, won, kills, duration_sec, reward, tickets, created_at }: PlayerRun): Markup {
  // Tickets are named only when there are some: a reward of 120 with 2 tickets reads "+120 fichas
  // · +2 T. Mega", and with 0 it stops after the fichas.
  const earned = `+${num(reward)} fichas${tickets ? ` · +${num(tickets)} T. Mega` : ""}`;
  return entry(
    html`${charName(character)} · planta ${floor} ${won && chip("GANÓ", "green")}`,
    `${num(kills)} bajas · ${Math.round(duration_sec / 60)} min · ${earned}`,
    created_at,
  );
}

const eventEntry = (event: SanctionEvent): Markup => entry(kindChip(event.kind), eventText(event), event.at);

const UNLOCK_TONES: Record<string, Tone> = { mega: "lilac", shiny: "gold", mirl: "blue" };

/**
 * The part before the first colon picks the tone, so a key that starts with "shiny:" is gold. A
 * key without a colon is looked up whole, and an unknown one is neutral.
 */
const unlockChip = (key: string): Markup => chip(key, UNLOCK_TONES[key.split(":")[0]] ?? "neutral");

const listOf = (rows: Markup[], empty: string): Markup =>
  rows.length ? html`<ul class="ad-entries">${rows}</ul>` : nothing(empty);

/**
 * Only the view in use is drawn. The runs keep the order in which they came; the history is put in
 * order here.
 */
const VIEWS: Record<FileView, (detail: PlayerDetail) => Markup> = {
  runs: ({ runs }) => listOf(runs.map(runEntry), "Sin partidas."),
  // Sorted in a copy, newest first: sort works in place and would otherwise reorder the detail
  // held by the desk.
  hist: ({ avisos }) =>
    listOf([...avisos].sort((a, b) => timeOf(b.at) - timeOf(a.at)).map(eventEntry), "Historial limpio."),
  unl: ({ desbloqueos }) =>
    desbloqueos.length ? html`<p class="ad-unlocks">${desbloqueos.map(unlockChip)}</p>` : nothing("Sin desbloqueos."),
};

/**
 * The buttons count all three lists, so an empty one can be seen without opening it.
 */
function activity(detail: PlayerDetail): Markup {
  const views: Choice[] = [
    { key: "runs", label: "Partidas", n: detail.runs.length },
    { key: "hist", label: "Historial", n: detail.avisos.length },
    { key: "unl", label: "Desbloqueos", n: detail.desbloqueos.length },
  ];
  // `data-keep` has the view in its name, which gives each view a key of its own.
  return html`<section class="ad-part is-long"><h3>ACTIVIDAD</h3>${choices("dtab", "Actividad", views, file.view)}
    <div class="ad-view ov-scroll" data-keep="view.${file.view}">${VIEWS[file.view](detail)}</div></section>`;
}

/**
 * The two buttons exist only while the zone is unfolded. `aria-expanded` goes through String
 * because it needs the word "false", where a bare false is what these templates use to leave
 * something out.
 */
const dangerZone = (isAdmin: boolean): Markup => html`<section class="ad-part ad-danger">
  <button type="button" data-act="danger" aria-expanded="${String(file.danger)}"
    >${file.danger ? "v" : ">"} ZONA PELIGROSA</button>
  ${
    file.danger &&
    html`<div class="ad-acts">${smallButton("m-reset", "Resetear cuenta", { look: "is-red", off: isAdmin })}
      ${smallButton("m-delete", "Borrar cuenta", { look: "is-red", off: isAdmin })}</div>`
  }</section>`;

const closeButton = (): Markup => html`<button type="button" class="ov-x" data-act="unsel" title="Cerrar ficha"
  aria-label="Cerrar ficha">${icon("close", 12)}</button>`;

/**
 * Without a detail it draws the waiting version, which has the close button too, so a slow load
 * can be left.
 */
export function playerFile(): Markup {
  const { detail } = desk;
  if (!detail) {
    return html`<aside class="ad-file is-waiting">${closeButton()}
      <img src="${addressOf(G.UI.altarImg())}" alt="" width="90"><p>Cargando la ficha…</p></aside>`;
  }
  const { perfil } = detail;
  // The list's row gives the picture, the admin flag and whether the account is online; name,
  // sanctions and belongings come from the detail. An account that isn't in the list falls back to
  // its profile, which has the same fields.
  const row = playerOf(perfil.id) ?? perfil;
  const online = isOnline(row);
  const { text, tone } = statusChip(perfil);
  const seen = online ? "ahora" : ago(perfil.last_seen);
  return html`<aside class="ad-file" style="--accent:${typeColour(row.avatar_dex)}">${closeButton()}
    <div class="ad-file-top">${pedestal(row.avatar_dex || DEFAULT_AVATAR, { w: 120, h: 112, maxH: 70 })}
      <div><h2>${perfil.trainer_name}</h2>
        <p>${chip(text, tone)} ${row.es_admin && chip("ADMIN", "gold")} ${perfil.tester && chip("TESTER", "blue")}
          ${online && chip("EN LÍNEA", "green")}</p>
        <p>Creada el ${fmtDate(perfil.created_at)}<br>Vista ${seen}</p></div></div>
    ${sanctions(perfil, row.es_admin)}${belongings(perfil)}${activity(detail)}${dangerZone(row.es_admin)}</aside>`;
}
