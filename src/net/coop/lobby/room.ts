/** The room as its players see it: who sits where, one's own team, friends to call, and the way down. */
import { html, type Markup, type Piece, theirs } from "../../../account/overlay/html";
import { hasCompany } from "../../../backend/choice";
import type { FriendEntry } from "../../../backend/together/friends";
import { page } from "../../../core/page";
import type { CharacterDef } from "../../../data/creature";
import { G } from "../../../namespace";
import { badgeOf, face } from "../../overlay-kit";
import type { Coop } from "../coop";
import { LONGEST_NAME, type Peer } from "../messages";
import type { LobbyState } from "./lobby";
import { netNote } from "./pages";
import { formOf, SEAT } from "./seats";

/**
 * Milliseconds for which a friend who was called cannot be called again to the same room.
 */
const CALLED = 60_000;
/**
 * Most friends listed. The cut comes after sorting, so those who are offline drop out first.
 */
const FRIENDS = 12;

/** The chosen place in the team, never past the first empty one. */
export const freeSlot = ({ slot }: Pick<LobbyState, "slot">): number =>
  Math.min(slot, G.Team.chars(G.game).length, G.Team.MAX - 1);

/** Who begins the run: the host, or on a server whoever came first. */
const mayStart = (coop: Coop): boolean => coop.isHost || (coop.hasServer() && coop.owner()?.id === coop.peerId);

const others = (coop: Coop): Peer[] => coop.seats().filter(({ id }) => id !== coop.peerId);

/**
 * The length check is needed because every() is true for an empty list: without it somebody alone
 * in the room could start. One's own readiness is not asked.
 */
const allReady = (coop: Coop): boolean => others(coop).length > 0 && others(coop).every(({ ready }) => ready);

function chips(coop: Coop): Piece {
  const { Relay } = G;
  // The region is read from the room's code, so it needs a code as well as a relay in use with
  // several regions. Otherwise it is null and its chip is left out.
  const region = coop.relayInUse() && Relay.multi() && coop.code ? Relay.regionOf(coop.code) : null;
  const server = "La partida se juega en un servidor: no depende de ningún jugador";
  return [
    html`<span class="ov-chip">${coop.seats().length} / ${coop.MAX}</span>`,
    coop.hasServer() && html`<span class="ov-chip is-server" title="${server}">SERVIDOR</span>`,
    region &&
      html`<span class="ov-chip is-region" title="Servidor de esta sala">${Relay.regionName(region).toUpperCase()}</span>`,
    coop.meetsByCode() &&
      coop.code &&
      html`<span class="ov-chip is-code"><span>Código de sala</span> <b>${coop.code}</b></span>`,
  ];
}

/**
 * The canvas leaves here blank. paintSeats in seats.ts finds it inside its .co-seat and draws the
 * form named in data-form; an empty form gets the altar without a creature.
 */
const pedestal = (form: string): Markup =>
  html`<canvas width="${SEAT.w}" height="${SEAT.h}" data-form="${form}"></canvas>`;

/**
 * Places count from 0 and are shown from 1: place 2 reads "JUGADOR 3".
 */
const freeSeat = (place: number): Markup => html`
  <li class="co-seat is-free"><span class="ov-chip">ESPERANDO</span>${pedestal("")}<i aria-hidden="true">?</i>
    <b>Libre</b><small>JUGADOR ${place + 1}</small></li>`;

/**
 * The place is the index in coop.seats(). It picks the colour, the number shown and the id of the
 * report button, so it must be unique within the room.
 */
function seat(coop: Coop, peer: Peer, place: number): Markup {
  const { id, name, host, ready, bot } = peer;
  const isOwner = coop.hasServer() && coop.owner()?.id === id;
  const isSelf = id === coop.peerId;
  // Host and owner count as set without a ready flag, since their main button starts the run and
  // offers no way to declare themselves ready.
  const isSet = host || ready || isOwner;
  // Being host outranks being owner; the number is only for whoever is neither.
  const label = host ? "ANFITRIÓN" : isOwner ? "DUEÑO" : `JUGADOR ${place + 1}`;
  const badge = badgeOf(G.Roles.of(name));
  const report = html`<button type="button" class="co-report" data-act="report" data-name="${name}"
    id="co-report-${place}" title="Reportar a este jugador">Reportar</button>`;
  // The report button is shown only for somebody else who is no bot, and only where hasCompany()
  // holds.
  return html`
    <li class="co-seat" style="--colour:${coop.COLORS[place]}">
      <span class="ov-chip ${isSet && "is-set"}">${isSet ? "LISTO" : "ELIGIENDO"}</span>
      ${!isSelf && !bot && hasCompany() && report}${pedestal(formOf(peer))}
      <b>${theirs(name)}${badge}${isSelf && html` <em>(tú)</em>`}</b><small>${label}</small></li>`;
}

/**
 * Whoever may start reads about the others; everybody else reads first about their own readiness,
 * then whom they are waiting for. The order matters: a guest who is not ready must be told so
 * before being told to wait.
 */
function stateText(coop: Coop): string {
  if (mayStart(coop)) {
    if (!others(coop).length) return "Hace falta al menos otro jugador para empezar.";
    return allReady(coop) ? "¡Todos listos!" : "Esperando a que todos estén listos…";
  }
  // Missing meta counts as not ready, as it does for the main button.
  if (!coop.meta?.ready) return "Elige tu Mirlkin y pulsa «Estoy listo».";
  if (coop.hasServer()) return "Esperando a que el dueño de la sala empiece…";
  return "Esperando a que el anfitrión empiece…";
}

/**
 * One line for three sources, the most pressing first: an error of the lobby, then a note on the
 * connection, then the ordinary waiting text.
 */
function state(coop: Coop, { err }: LobbyState): Markup {
  if (err) return html`<p class="co-err" role="alert">${err}</p>`;
  return (
    netNote(coop) ||
    html`<p role="status" class="${mayStart(coop) && allReady(coop) && "is-good"}">${stateText(coop)}</p>`
  );
}

function slotButton(char: CharacterDef | undefined, slot: number, chosen: number, locked: boolean): Markup {
  const name = char && G.T(char.name);
  // Slot 0 is the leader and is named so; the others are numbered from 1, so a creature in slot 2
  // reads "Hueco 3".
  const hint = !name ? "Hueco libre" : slot === 0 ? `Líder: ${name}` : `Hueco ${slot + 1}: ${name}`;
  const remove = html`<button type="button" class="co-remove" data-act="tdel" data-slot="${slot}" id="co-remove-${slot}"
    title="Quitar del equipo" aria-label="Quitar del equipo">×</button>`;
  // The cross appears only on a filled slot after the first, and never while the team is locked.
  // The leader can thus be chosen anew but not removed here.
  return html`
    <span class="co-slot"><button type="button" class="ov-choice" data-act="tslot" data-slot="${slot}" id="co-slot-${slot}"
      data-place="${slot + 1}" title="${hint}" aria-label="${hint}" aria-pressed="${slot === chosen}" ${locked && "disabled"}>
      ${char ? face(char.dex) : "+"}</button>${char && slot > 0 && !locked && remove}</span>`;
}

function team(coop: Coop, lobby: LobbyState): Markup {
  const locked = coop.lockedReady();
  const mates = G.Team.chars(G.game);
  // With two in the team and slot 5 remembered, freeSlot gives 2, the first empty place, provided
  // that MAX is at least 3. The pressed button therefore leaves no gap before it.
  const chosen = freeSlot(lobby);
  // The row has MAX buttons however short the team is. Beyond its end mates[slot] is undefined,
  // which slotButton draws as a free place.
  const slots = Array.from({ length: G.Team.MAX }, (_, slot) => slotButton(mates[slot], slot, chosen, locked));
  // The text and the favourites switch come from the lobby state, so drawing the page again keeps
  // them. A locked team shows a hint instead of both.
  const search = html`
    <input class="ov-input" id="co-q" placeholder="Buscar por nombre o número" aria-label="Buscar por nombre o número"
      value="${lobby.q}" autocomplete="off" spellcheck="false">
    <button type="button" class="ov-btn is-small" data-act="fav" aria-pressed="${lobby.fav}" title="Solo tus favoritos">FAV</button>`;
  return html`
    <section class="ov-panel co-team">
      <header><h2 title="Elige un hueco y luego un Mirlkin · ‹ › cambian el del hueco elegido">TU EQUIPO</h2>
        ${slots}
        ${locked ? html`<p>Listo: pulsa «No estoy listo» para cambiar</p>` : search}</header>
      <div class="co-chars"></div>
    </section>`;
}

function friendRow(coop: Coop, { id, name, avatar, online }: FriendEntry): Markup {
  const call = coop.invited.get(id);
  // A call counts only for the present room and for less than a minute: after 59,999 ms the button
  // still rests, at 60,000 it can be pressed again. A call to another room's code does not block
  // it.
  const isCalled = call?.code === coop.code && page.time() - call.t < CALLED;
  const label = isCalled ? G.I18n.tc("Invitado", "Invitado·enviado") : "Invitar";
  return html`
    <li class="${!online && "is-away"}">${face(avatar)}
      <span><b>${theirs(name)}</b><small>${online ? "En línea" : "Desconectado"}</small></span>
      <button type="button" class="ov-btn is-small" data-act="finvite" data-friend="${id}" id="co-call-${id}"
        ${isCalled && "disabled"}>${label}</button></li>`;
}

/** Those who are not here yet, whoever is online first; null while nobody knows them. */
function friendsOutside(coop: Coop): FriendEntry[] | null {
  // Friends are matched with the seated by name, not by id.
  const seated = coop.seats().map(({ name }) => name);
  // Names in a room hold at most LONGEST_NAME characters, so the friend's name is cut before
  // comparing. "ABCDEFGHIJKLMNO" would otherwise not match its seated form "ABCDEFGHIJKL" and
  // would still be offered a call.
  const friends = G.Account.friends?.friends.filter(({ name }) => !seated.includes(name.slice(0, LONGEST_NAME)));
  // Sorting in place touches only the copy made by filter. Online counts as 1 and offline as 0,
  // and equal ones keep their order. An unloaded list ends as null, which is distinct from an
  // empty one.
  return friends?.sort((a, b) => Number(b.online) - Number(a.online)).slice(0, FRIENDS) ?? null;
}

/**
 * At most one sentence takes the place of the list. Its reasons are tried in order: not signed in,
 * room full, friends not loaded, nobody left to call. Unloaded must come before empty, as the
 * length of null cannot be read.
 */
function invitations(coop: Coop): Markup {
  const friends = friendsOutside(coop);
  const online = friends?.filter((friend) => friend.online).length;
  let content: Piece = null;
  if (!G.Account.canFriends()) content = html`<p>Inicia sesión para invitar a tus amigos.</p>`;
  else if (coop.seats().length >= coop.MAX) content = html`<p>La sala está llena.</p>`;
  else if (!friends) content = html`<p>Cargando amigos…</p>`;
  else if (!friends.length) content = html`<p>Agrega amigos desde el botón AMIGOS del menú para invitarlos aquí.</p>`;
  // The count goes with the list alone, so it is absent whenever a sentence explains why there is
  // none.
  const count = !content && html`<small>${online} en línea</small>`;
  const list = (friends ?? []).map((friend) => friendRow(coop, friend));
  return html`
    <section class="ov-panel co-friends"><header><h2>INVITAR AMIGOS</h2>${count}</header>
      ${content || html`<ul class="ov-scroll" data-keep="friends">${list}</ul>`}</section>`;
}

/**
 * Starting and being ready share one place in the footer. The start button rests on the same
 * allReady as the state text, so the two agree.
 */
function mainButton(coop: Coop): Markup {
  if (mayStart(coop)) {
    const rests = allReady(coop) ? "" : "disabled";
    return html`<button type="button" class="ov-btn is-gold" data-act="start" ${rests}>Empezar partida</button>`;
  }
  const { ready } = coop.meta ?? {};
  return html`<button type="button" class="ov-btn ${ready ? "" : "is-gold"}" data-act="ready">${ready ? "No estoy listo" : "Estoy listo"}</button>`;
}

export function roomPage(coop: Coop, lobby: LobbyState): Markup {
  const seats = coop.seats();
  // Seats fill from the front and the remaining places up to MAX are drawn free: two players with
  // a MAX of 4 give two seats and two free ones.
  const places = Array.from({ length: coop.MAX }, (_, place) =>
    seats[place] ? seat(coop, seats[place], place) : freeSeat(place),
  );
  return html`
    <div class="ov-stage co-room" role="dialog" aria-label="Sala cooperativa">
      <header><h1 class="ov-title">Sala Coop</h1>${chips(coop)}</header>
      <ul class="co-seats">${places}</ul>
      <div class="co-state">${state(coop, lobby)}</div>
      ${team(coop, lobby)}${hasCompany() && invitations(coop)}
      <footer><button type="button" class="ov-btn is-red" data-act="leave">Salir</button>
        <button type="button" class="ov-btn" data-act="hide" title="Sigues en la sala: vuelve desde «Sala»">Volver</button>
        ${mainButton(coop)}</footer>
    </div>`;
}
