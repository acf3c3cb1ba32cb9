/** The accounts whose warnings and bans of the last day nobody has looked at yet. */
import { html, type Markup } from "../../account/overlay/html";
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { adminCall } from "../calls";
import { desk, loadDetail, playerOf } from "../desk";
import { count, fmtClock, timeOf } from "../formats";
import { chip, heading, link, nothing, portrait, smallButton } from "../kit";
import { perform, redraw, tellFailure } from "../panel";
import { askAbout, type DialogKind } from "../players/dialogs";
import type { AdminPlayer, SanctionEvent } from "../records";
import { eventText, kindChip } from "../sanction-events";
import { isBanActive, isRestricted, nextBanLabel, statusChip } from "../status";

/**
 * The unread events of one account. `reviewQueue` makes a group only when it has an event to put
 * in it, so `events` is never empty and `reviewCard` may read `events[0]`.
 */
export interface ReviewGroup {
  id: string;
  /** The newest first. */
  events: SanctionEvent[];
}

/** In one call. */
const MOST_IDS = 500;
const EVENTS_SHOWN = 3;
const MORE_CARDS = 12;

/**
 * How many cards are drawn. It only grows, by `MORE_CARDS` a press, and marking accounts as read
 * does not shrink it.
 */
let cards = 6;

/** Whatever lies before a pardon is settled. */
export function reviewQueue(): ReviewGroup[] {
  const groups = new Map<string, SanctionEvent[]>();
  const pardoned = new Set<string>();
  // The flags must come newest first: a pardon then hides just what comes after it in the loop.
  // With a warning at 12:00, a pardon at 11:00 and a ban at 10:00, only the warning is left.
  for (const event of desk.flags) {
    const { user_id: id, kind, at } = event;
    const time = timeOf(at);
    // An event at the very moment of the reading counts as read. An account without a reading gets
    // 0, so only the limit of a day applies to it.
    const isOld = page.time() - time > DAY || (id !== null && time <= (desk.reads.get(id) ?? 0));
    if (!id || isOld || kind === "compensacion" || pardoned.has(id)) continue;
    if (kind === "perdon") pardoned.add(id);
    else groups.set(id, [...(groups.get(id) ?? []), event]);
  }
  return [...groups].map(([id, events]) => ({ id, events }));
}

/**
 * 1200 accounts go out as 500, 500 and 200, one call after the other. Each slice is noted in
 * `desk.reads` only after its call succeeded, so a failure midway leaves the earlier slices read
 * and the rest in the queue.
 */
export async function markRead(ids: string[]): Promise<void> {
  if (!ids.length) return;
  const done = ids.length === 1 ? "Marcada como leída" : `${ids.length} marcadas como leídas`;
  await perform(async () => {
    for (let from = 0; from < ids.length; from += MOST_IDS) {
      const users = ids.slice(from, from + MOST_IDS);
      await adminCall("review_read", { users });
      for (const id of users) desk.reads.set(id, page.time());
    }
  }, done);
}

/**
 * Takes the whole queue, including the accounts whose cards are not drawn yet.
 */
export const markAllRead = (): Promise<void> => markRead(reviewQueue().map(({ id }) => id));

export function showMoreCards(): void {
  cards += MORE_CARDS;
}

/** Asks about an account without leaving the summary. */
export async function quickAction(id: string, kind: DialogKind): Promise<void> {
  desk.sel = id;
  // Otherwise the details of the account chosen before would stay beside the new id while loading.
  desk.detail = null;
  await loadDetail(id).catch(tellFailure);
  // Another account may have been chosen during the wait; the dialog would then act on the wrong
  // one. A failed load is told and still gets its dialog.
  if (desk.sel === id) askAbout(kind);
  redraw();
}

function hintOf(player: AdminPlayer): string {
  const { banned_perm, ban_level, flagged, warns } = player;
  // An active ban with level 0 is shown as the first step.
  if (!banned_perm && isBanActive(player)) return `escalón ${Math.max(1, ban_level)} de 4`;
  if (banned_perm || flagged) return "sin premios ni Gacha";
  if (warns >= 2) return `1 más: baneo de ${nextBanLabel(player)}`;
  return warns === 1 ? `2 más: baneo de ${nextBanLabel(player)}` : "";
}

function quickButtons(player: AdminPlayer): Markup | false {
  const quick = (kind: DialogKind, label: string, look = "") =>
    smallButton("q", label, { look, data: { user: player.id, kind } });
  if (player.es_admin) return false;
  if (isRestricted(player)) return quick("pardon", "Perdonar");
  return html`${quick("warn", "Aviso +1")}${quick("ban", "Banear", "is-red")}`;
}

const eventLine = (event: SanctionEvent): Markup =>
  html`<li><time>${fmtClock(event.at)}</time>${kindChip(event.kind)}<span>${eventText(event)}</span></li>`;

function moreEvents(id: string, more: number): Markup | false {
  const label = `Y ${count(more, "suceso")} más`;
  return more > 0 && html`<li>${link("open", label, { data: { user: id, view: "hist" } })}</li>`;
}

function reviewCard({ id, events }: ReviewGroup): Markup {
  const player = playerOf(id);
  // The account may be gone: then the name kept in its newest event serves, and an empty one gives
  // way to the fixed text.
  const name = player?.trainer_name ?? (events[0].trainer_name || "(cuenta borrada)");
  const status = player ? statusChip(player) : null;
  const restricted = player !== undefined && isRestricted(player);
  const warned = player !== undefined && player.warns > 0;
  const isClose = warned && player.warns >= 2 && !restricted;
  return html`<article class="ov-panel ad-card" data-tone="${restricted ? "red" : warned ? "gold" : "neutral"}">
    <header>${portrait(player?.avatar_dex ?? events[0].avatar_dex, 40)}
      <div><b class="ad-name">${name}</b>${status && chip(status.text, status.tone)}
        <i class="${isClose && "is-hot"}">${player && hintOf(player)}</i></div></header>
    <ul>${events.slice(0, EVENTS_SHOWN).map(eventLine)}${player && moreEvents(id, events.length - EVENTS_SHOWN)}</ul>
    <footer>${smallButton("read", "Marcar leída", {
      data: { user: id },
      hint: "Quitar de «Por revisar» (vuelve a salir si hay algo más nuevo)",
    })}${player && smallButton("open", "Ver ficha", { data: { user: id } })}${player && quickButtons(player)}</footer>
  </article>`;
}

export function reviewSection(): Markup {
  const queue = reviewQueue();
  // With 20 accounts and 6 cards, 14 are left and the button offers 12; after a press it offers
  // the last 2. Zero or less draws no button.
  const rest = queue.length - cards;
  const waiting = html`${chip(`${count(queue.length, "cuenta")} · 24 h`, "red")}${smallButton("readall", "Marcar todas como leídas")}`;
  return html`
    ${heading("POR REVISAR", [
      queue.length > 0 && waiting,
      link("tab", "Ver todas las sanciones", { data: { tab: "sanciones" } }),
    ])}
    ${
      queue.length
        ? html`<div class="ad-cards">${queue.slice(0, cards).map(reviewCard)}</div>`
        : nothing("Todo en orden: nada por revisar en las últimas 24 horas.")
    }
    ${rest > 0 && smallButton("rvmore", `Mostrar ${Math.min(MORE_CARDS, rest)} más (${rest} sin ver)`)}`;
}
