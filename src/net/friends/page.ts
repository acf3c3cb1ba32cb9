/** The friends' page as markup: who plays, who asks to, and who has not answered yet. */
import { html, type Markup, type Piece, theirs } from "../../account/overlay/html";
import { DEFAULT_AVATAR } from "../../account/profile";
import { servesPlayers } from "../../backend/choice";
import type { Face, FriendEntry, FriendsList } from "../../backend/together/friends";
import { page } from "../../core/page";
import { addressOf } from "../../core/painting";
import { formColor } from "../../menu/menu-kit";
import { G } from "../../namespace";
import { ALONE, badgeOf, face, withNames } from "../overlay-kit";
import { wasAsked } from "./meeting";

/**
 * Each name is also a key of `FriendsList`: `tabs` reads `G.Account.friends?.[tab]` to count the
 * entries, so a new tab needs a list of the same name there.
 */
export type FriendsTab = "friends" | "incoming" | "outgoing";

/**
 * What the caller keeps between two drawings. The functions here read it and change nothing in it.
 */
export interface FriendsView {
  tab: FriendsTab;
  /** Whose removal waits for a second press. */
  confirm: string | null;
  /** When somebody was invited from here. */
  invited: Map<string, number>;
}

const TABS: [tab: FriendsTab, label: string][] = [
  ["friends", "AMIGOS"],
  ["incoming", "SOLICITUDES"],
  ["outgoing", "ENVIADAS"],
];
/**
 * Shown for a list that has arrived and is empty; while there is no list at all, `cards` says that
 * it is loading.
 */
const NOBODY: Record<FriendsTab, string> = {
  friends: "Aún no tienes amigos. ¡Agrega a alguien por su nombre!",
  incoming: "No tienes solicitudes pendientes.",
  outgoing: "No has enviado ninguna solicitud.",
};
/**
 * Milliseconds for which the invite button rests after a press.
 */
const INVITED = 60_000;

/**
 * `look` adds classes, `hint` becomes both the tooltip and the spoken label, and `rests` disables
 * the button.
 */
interface ButtonOptions {
  look?: string;
  hint?: string;
  rests?: boolean;
}

/**
 * Puts what a press handler needs into data attributes: the act, the person's id and their name.
 * The element id joins act and person, so "askjoin" for id 7 gives `fr-askjoin-7`.
 */
function button(act: string, label: string, { id, name }: Face, options: ButtonOptions = {}): Markup {
  const { look = "", hint = "", rests = false } = options;
  return html`<button type="button" class="ov-btn is-small ${look}" data-act="${act}" data-id="${id}"
    data-name="${name}" id="fr-${act}-${id}" ${hint && html`title="${hint}" aria-label="${hint}"`}
    ${rests ? "disabled" : ""}>${label}</button>`;
}

const report = (who: Face): Markup => button("report", "!", who, { hint: "Reportar a este jugador" });

interface Card {
  who: Face;
  chip: string;
  look: string;
  detail: string;
  buttons: Piece;
  floor?: number;
}

/**
 * The frame that friends and both sorts of request share. A floor of 0, which is also the default,
 * leaves the floor chip out.
 */
function card({ who, chip, look, detail, buttons, floor = 0 }: Card): Markup {
  const { name, avatar } = who;
  const letter = G.I18n.floorLetter() || "P";
  return html`
    <li class="fr-card ${look}" style="--colour:${formColor(avatar || DEFAULT_AVATAR)}">
      <span class="ov-chip">${chip}</span>
      ${floor > 0 && html`<span class="ov-chip is-floor" data-noi18n>${letter}${floor}</span>`}
      <div class="fr-stand">${face(avatar)}<img src="${addressOf(G.UI.altarImg())}" alt=""></div>
      <b>${theirs(name)}${badgeOf(G.Roles.of(name))}</b><small>${detail}</small>
      <div class="fr-acts">${buttons}</div></li>`;
}

/**
 * Adds an "s" for every count but 1: "0 victorias", "1 victoria", "2 victorias".
 */
const counted = (count: number, one: string): string => `${count} ${one}${count === 1 ? "" : "s"}`;

/**
 * Runs are left out if the entry has no such number, while a known 0 is still written. One win and
 * 12 runs read "1 victoria · 12 partidas".
 */
function past({ wins, runs }: FriendEntry & { runs?: number }): string {
  return counted(wins, "victoria") + (runs === undefined ? "" : ` · ${counted(runs, "partida")}`);
}

/**
 * Being in a room outranks being online, and being online outranks being away; chip, look and
 * detail all test in that order, so they have to change together.
 */
function friendCard(friend: FriendEntry, list: FriendsList, view: FriendsView): Markup {
  const { id, online, in_room, best_floor } = friend;
  // Either source is enough: the backend's list, or this page's own note from `noteAsked`, which
  // holds for ten minutes and needs no new list to take effect.
  const isAsked = list.asked?.includes(id) || wasAsked(id);
  // Without an entry the default makes the difference at least INVITED, so nobody counts as
  // invited by mistake. Invited at 5,000, a friend rests up to 64,999 and can be invited again
  // from 65,000.
  const isInvited = page.time() - (view.invited.get(id) ?? -INVITED) < INVITED;
  // Somebody in a room can be asked for the way in; anybody else is invited here instead, even
  // when offline, though the button is gold only for those online.
  const way = in_room
    ? button("askjoin", isAsked ? "Solicitado" : "Unirse", friend, {
        look: "is-gold",
        hint: "Pedir entrar en su sala",
        rests: isAsked,
      })
    : button("invite", isInvited ? G.I18n.tc("Invitado", "Invitado·enviado") : "Invitar", friend, {
        look: online ? "is-gold" : "",
        rests: isInvited,
      });
  const usual = [way, button("remove", "···", friend, { hint: "Quitar de amigos" }), report(friend)];
  // Takes the place of the usual buttons while `view.confirm` holds this friend's id. Both sets
  // use the act "remove", hence the same element id, so they must not be drawn together.
  const sure = [
    button("remove", "¿Quitar amigo?", friend, { look: "is-red" }),
    button("unsure", "X", friend, { hint: "No quitar" }),
  ];
  // The record of wins and runs gives way to the state of the request while the friend is in a
  // room.
  return card({
    who: friend,
    chip: in_room ? "EN UNA SALA" : online ? "EN LÍNEA" : "DESCONECTADO",
    look: in_room ? "is-gold" : online ? "is-online" : "is-away",
    detail: in_room ? (isAsked ? "Esperando a que te acepte" : "Pídele entrar en su sala") : past(friend),
    buttons: view.confirm === id ? sure : usual,
    floor: best_floor,
  });
}

const incomingCard = (who: Face): Markup =>
  card({
    who,
    chip: "QUIERE SER TU AMIGO",
    look: "is-gold",
    detail: "Solicitud de amistad",
    buttons: [
      button("accept", "Aceptar", who, { look: "is-gold" }),
      button("reject", "X", who, { hint: "Rechazar" }),
      report(who),
    ],
  });

const outgoingCard = (who: Face): Markup =>
  card({
    who,
    chip: "ENVIADA",
    look: "",
    detail: "Esperando su respuesta",
    buttons: button("cancel", "Cancelar solicitud", who),
  });

/**
 * Yields the loading line, the cards of the chosen tab, or the words for an empty one. The makers
 * are functions so that just the chosen list is turned into markup.
 */
function cards(view: FriendsView): Piece {
  const list = G.Account.friends;
  if (!list) return html`<li class="fr-none">Cargando…</li>`;
  const made = {
    friends: () => list.friends.map((friend) => friendCard(friend, list, view)),
    incoming: () => (list.incoming ?? []).map(incomingCard),
    outgoing: () => (list.outgoing ?? []).map(outgoingCard),
  }[view.tab]();
  // Where `servesPlayers()` holds, an empty tab stays blank: its advice to add friends would not
  // fit, and `strip` shows ALONE when nothing waits.
  return made.length || servesPlayers() ? made : html`<li class="fr-none">${NOBODY[view.tab]}</li>`;
}

/** What waits for an answer: rooms before friendships. */
function strip(): Markup {
  // The defaults cover both a list that has not arrived and one without these fields.
  const { joins = [], invites = [], incoming = [] } = G.Account.friends ?? {};
  const row = (text: Markup, who: Face, yes: [act: string, label: string], no: [act: string, label: string]) =>
    html`<div class="fr-strip is-new"><p>${text}</p>
      ${button(yes[0], yes[1], who, { look: "is-gold" })}${button(no[0], no[1], who)}</div>`;
  // One request is shown at a time, the first of its list. The next one appears when a newer list
  // no longer holds it.
  const [join] = joins;
  const [invite] = invites;
  const [asker] = incoming;
  if (join) {
    const text = withNames("{0} quiere unirse a tu sala", join.name);
    return row(text, join, ["joinok", "Aceptar"], ["joinno", "Rechazar"]);
  }
  if (invite) {
    const text = withNames("{0} te invita a su sala {1}", invite.name, invite.code);
    // The id of an invitation replaces that of the person here, as text, because "join" and
    // "dismiss" are about the invitation. The other two rows carry the person's entry as it is.
    return row(text, { ...invite, id: String(invite.id) }, ["join", "Unirse"], ["dismiss", "Ignorar"]);
  }
  if (asker) {
    const text = withNames("{0} quiere ser tu amigo", asker.name);
    return row(text, asker, ["accept", "Aceptar"], ["reject", "Rechazar"]);
  }
  if (servesPlayers()) return html`<div class="fr-strip"><p>${ALONE}</p></div>`;
  const own = withNames("Tu nombre: {0}. Díselo a tus amigos para que te agreguen.", G.Account.user?.trainerName ?? "");
  return html`<div class="fr-strip"><p>${own}</p></div>`;
}

function tabs({ tab: current }: FriendsView): Markup {
  const buttons = TABS.map(([tab, label]) => {
    // A list that is missing counts as 0, so the tabs can be drawn before anything has arrived.
    const count = G.Account.friends?.[tab]?.length ?? 0;
    // Only incoming requests get the dot, since they are the ones that this player has to answer.
    const dot = tab === "incoming" && count > 0 && html`<i></i>`;
    return html`<button type="button" role="tab" data-act="tab" data-tab="${tab}" id="fr-tab-${tab}"
      aria-selected="${tab === current}"><span>${label}</span> ${count}${dot}</button>`;
  });
  return html`<div class="ov-tabs" role="tablist">${buttons}</div>`;
}

const BACK = html`<button type="button" class="ov-btn fr-back" data-act="close">Volver</button>`;

/**
 * Stands in for the content when `canFriends()` denies it. A signed-in user reads that the server
 * is out of reach; without a user the login button is offered as well.
 */
function gate(): Markup {
  if (servesPlayers()) return html`<div class="ov-gate"><p>${ALONE}</p></div>`;
  const { user } = G.Account;
  const why = user
    ? "Sin conexión con el servidor: inténtalo de nuevo en un momento."
    : "Necesitas una cuenta (o jugar como invitado) para tener amigos.";
  const way = !user && html`<button type="button" class="ov-btn is-gold" data-act="login">Iniciar sesión</button>`;
  return html`<div class="ov-gate"><p>Agrega amigos por su nombre de entrenador para invitarlos a tus partidas cooperativas.</p>
    <p><small>${why}</small></p>${way}</div>`;
}

/**
 * The list's `data-keep` names the tab, so that the three grids are told apart, as in
 * `grid-incoming`. The status line is drawn empty.
 */
const content = (view: FriendsView): Markup => html`
  ${tabs(view)}
  <form class="fr-add" novalidate><input class="ov-input" id="fr-name" maxlength="16" placeholder="Nombre de entrenador"
      aria-label="Nombre de entrenador" autocomplete="off" spellcheck="false">
    <button type="submit" class="ov-btn is-gold">Añadir</button></form>
  ${strip()}<p class="ov-status" role="status"></p>
  <ul class="ov-scroll fr-grid" data-keep="grid-${view.tab}">${cards(view)}</ul>`;

export const friendsPage = (view: FriendsView): Markup => html`
  <div class="ov-stage fr-page" role="dialog" aria-label="Amigos"><h1 class="ov-title">Amigos</h1>
    ${G.Account.canFriends() ? content(view) : gate()}${BACK}</div>`;
