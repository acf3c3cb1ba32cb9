/** The screen of a clan's member: its card, who belongs to it, and who wants to. */
import { html, type Markup, type Piece, theirs } from "../../account/overlay/html";
import type { ClanInfo, ClanMemberView, ClanView } from "../../backend/clans/info";
import { dayText } from "../../core/clock-texts";
import { G } from "../../namespace";
import { badgeOf, colourOf, face, since } from "../overlay-kit";
import { entryChips, figure, press, rankChip } from "./parts";
import { settingsTab } from "./settings";
import { type ClanState, type ClanTab, COLOUR, EMBLEM, MEMBERS, manages, rankOf, waitingFor } from "./state";

/** Some backends also tell when somebody was last here, and when a request was made. */
type Member = ClanMemberView & { seen?: string };
/**
 * Inside this module the name hides the platform's own Request of fetch.
 */
type Request = ClanView["requests"][number] & { at?: string };

/**
 * The four figures are worked out from the member list at each call. A max that info leaves
 * undefined falls back to MEMBERS.
 */
function card(clan: ClanView, { max = MEMBERS }: ClanInfo): Markup {
  const { tag, name, desc, motd, emblem, members } = clan;
  const online = members.filter((member) => member.online).length;
  // A member without wins adds 0; undefined would turn the whole sum into NaN.
  const wins = members.reduce((sum, member) => sum + (member.wins || 0), 0);
  // The leading 0 is the answer for an empty list, where Math.max alone gives -Infinity. Floors
  // 12, none and 30 become max(0, 12, 0, 30) = 30.
  const floor = Math.max(0, ...members.map(({ best_floor }) => best_floor || 0));
  return html`
    <section class="ov-panel cl-card"><canvas width="600" height="300" data-form="${emblem || EMBLEM}"></canvas>
      <h2><small>${theirs(`[${tag}]`)}</small>${theirs(name)}</h2>
      <p>${rankChip(rankOf(clan))}${entryChips(clan)}</p>
      <div class="ov-scroll" data-keep="card">${desc && html`<p class="cl-words">${theirs(desc)}</p>`}
        ${motd && html`<blockquote><small>ANUNCIO</small>${theirs(motd)}</blockquote>`}</div>
      <div class="cl-figures">${figure(`${members.length}/${max}`, "MIEMBROS")}${figure(online, "EN LÍNEA")}
        ${figure(wins, "VICTORIAS")}${figure(floor, "MEJOR PLANTA")}</div>
      <footer><button type="button" class="ov-btn is-gold" data-act="chat">Chat del clan</button>
        <button type="button" class="ov-btn is-red" data-act="leave">Salir</button></footer></section>`;
}

/** What the player may do about a member. */
function memberButtons({ id, role, name }: Member, clan: ClanView): Piece {
  // Comes before the rank checks, so that even a leader gets no buttons on their own row.
  if (id === G.Account.user?.id) return null;
  const own = rankOf(clan);
  const kick = press("kick", "Echar", { id, look: "is-red", value: name });
  // An officer can kick plain members only; beside the leader or another officer this yields false
  // instead of a button.
  if (own === "officer") return role === "member" && kick;
  if (own !== "leader") return null;
  // The value is the rank to give, not the one held: an officer's button carries "member".
  const rank =
    role === "officer"
      ? press("role", "Quitar oficial", { id, value: "member" })
      : press("role", "Hacer oficial", { id, value: "officer" });
  return [rank, press("lead", "Hacer líder", { id, value: name }), kick];
}

function memberRow(member: Member, clan: ClanView): Markup {
  const { name, avatar, role, online, seen, joined, best_floor, wins } = member;
  const day = dayText(joined);
  // Being online takes the place of the last visit. Empty parts are dropped before the row is put
  // together, so the dot stands only between two texts that exist: with no join day, "EN LÍNEA"
  // stands alone.
  const times = [online ? "EN LÍNEA" : since(seen), day && `desde ${day}`].filter(Boolean);
  return html`
    <li>${face(avatar)}<div><b><i class="ov-dot ${online ? "is-on" : ""}"></i>${theirs(name)}${badgeOf(G.Roles.of(name))}</b>
        <small>${rankChip(role)} ${times.map((time, i) => html`${i > 0 && " · "}<span>${time}</span>`)}</small></div>
      ${figure(best_floor || 0, "PLANTA")}${figure(wins || 0, "VICTORIAS")}
      <span class="cl-acts">${memberButtons(member, clan)}</span></li>`;
}

/**
 * Whoever manages the clan gets the invite form, the leader alone the hint about officers; a plain
 * member sees just the list. The state goes unused: it is there for the signature that TABS asks
 * of each tab.
 */
function membersTab(_: ClanState, clan: ClanView): Markup {
  const invite = html`
    <form class="cl-invite" data-does="invite" novalidate><input class="ov-input" id="cl-invite" maxlength="24"
      placeholder="Invitar por nombre de entrenador" aria-label="Invitar por nombre de entrenador" autocomplete="off" spellcheck="false">
      <button type="submit" class="ov-btn is-gold">Invitar</button></form>`;
  const note = html`<p class="ov-hint">Los oficiales (como mucho 4) pueden invitar, aceptar solicitudes y echar a miembros.</p>`;
  return html`${manages(clan) && invite}
    <ul class="ov-scroll cl-list" data-keep="members">${clan.members.map((member) => memberRow(member, clan))}</ul>
    ${rankOf(clan) === "leader" && note}`;
}

function requestsTab(_: ClanState, clan: ClanView): Markup {
  // The clan keeps received requests and sent invitations in one list. This picks one kind and
  // lets the caller supply the buttons, which need the request's id.
  const rows = (wanted: Request["kind"], buttons: (request: Request) => Piece): Markup[] =>
    clan.requests
      .filter(({ kind }) => kind === wanted)
      .map((request: Request) => {
        const { name, avatar, at, best_floor, wins } = request;
        // Only those who ask to enter get floor and wins; for an invitation this is false.
        const past = wanted === "request" && [figure(best_floor || 0, "PLANTA"), figure(wins || 0, "VICTORIAS")];
        return html`<li>${face(avatar)}<div><b>${theirs(name)}</b><small>${since(at)}</small></div>${past}
          <span class="cl-acts">${buttons(request)}</span></li>`;
      });
  const asking = rows("request", ({ id }) => [
    press("accept", "Aceptar", { id, look: "is-gold" }),
    press("reject", "Rechazar", { id }),
  ]);
  const invited = rows("invite", ({ id }) => press("cancel", "Retirar", { id }));
  const nobody = clan.open ? "Tu clan es abierto: se entra sin pedirlo." : "Nadie ha pedido entrar todavía.";
  return html`<div class="ov-scroll cl-requests" data-keep="requests">
    <h2>QUIEREN ENTRAR</h2>${asking.length ? html`<ul class="cl-list">${asking}</ul>` : html`<p>${nobody}</p>`}<hr>
    <h2>INVITACIONES ENVIADAS</h2>${invited.length ? html`<ul class="cl-list">${invited}</ul>` : html`<p>Ninguna. Invita desde MIEMBROS.</p>`}</div>`;
}

const TABS: Record<ClanTab, (state: ClanState, clan: ClanView) => Markup> = {
  members: membersTab,
  requests: requestsTab,
  settings: settingsTab,
};

/**
 * The rights add up: a member gets one tab, an officer two, the leader all three. "members" is
 * there for each rank, which ownClanPage relies on for its fallback.
 */
function tabsFor(clan: ClanView): ClanTab[] {
  const tabs: ClanTab[] = ["members"];
  if (manages(clan)) tabs.push("requests");
  if (rankOf(clan) === "leader") tabs.push("settings");
  return tabs;
}

function tabButton(tab: ClanTab, current: ClanTab, clan: ClanView): Markup {
  // Sent invitations do not count: with three requests and two invitations the badge says 3.
  const asking = tab === "requests" ? waitingFor(clan) : 0;
  const label = { members: `MIEMBROS ${clan.members.length}`, requests: "SOLICITUDES", settings: "AJUSTES" }[tab];
  return html`<button type="button" role="tab" data-act="tab" data-value="${tab}" id="cl-tab-${tab}" aria-selected="${tab === current}">
    <span>${label}</span>${asking > 0 && html`<i class="ov-count" data-noi18n>${asking}</i>`}</button>`;
}

/**
 * Changes the state while it renders: the tab must be put right before the buttons and the body
 * read it. A leader on "settings" who becomes an officer has "members" and "requests" left, so the
 * page goes back to "members"; otherwise the settings would show with no tab selected.
 */
export function ownClanPage(state: ClanState, clan: ClanView, info: ClanInfo): Markup {
  const tabs = tabsFor(clan);
  if (!tabs.includes(state.tab)) state.tab = "members"; // the player's rank has changed
  return html`
    <div class="cl-own" style="--accent:${colourOf(clan.color, COLOUR)}">${card(clan, info)}
      <section class="ov-panel cl-main"><div class="ov-tabs" role="tablist">${tabs.map((tab) => tabButton(tab, state.tab, clan))}</div>
        ${TABS[state.tab](state, clan)}</section></div>`;
}
