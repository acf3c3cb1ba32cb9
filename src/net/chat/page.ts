/** The chat as markup: the channels, their messages, and what stands beside each. */
import { isMember } from "../../account/account";
import { html, type Markup, type Piece, theirs } from "../../account/overlay/html";
import { servesPlayers } from "../../backend/choice";
import type { ChatLine } from "../../backend/together/chat";
import { timeOfDay } from "../../core/clock-texts";
import { G } from "../../namespace";
import { ALONE, badgeOf, colourOf, gate } from "../overlay-kit";
import { CHANNELS, type ChannelKey, feed, isHidden, waiting } from "./feed";

export interface ChatView {
  tab: ChannelKey;
  /** Typed and not sent yet. */
  drafts: Record<ChannelKey, string>;
}

/**
 * Goes into the field's `maxlength` and the counter. The refusal `too_long` in `chat.ts` has the
 * number written out and must follow a change.
 */
export const LONGEST = 200;

const LABELS: Record<ChannelKey, string> = { g: "GLOBAL", c: "CLAN", f: "AMIGOS" };
const INVITING: Record<ChannelKey, string> = {
  g: "Escribe a todos los jugadores...",
  c: "Escribe a tu clan...",
  f: "Escribe a tus amigos...",
};
const SILENCE: Record<ChannelKey, string> = {
  g: "Aún no hay mensajes. ¡Sé el primero!",
  c: "Nadie ha escrito todavía en el clan.",
  f: "Aún no hay mensajes de tus amigos. ¡Saluda!",
};

/**
 * A text that is no date makes `getTime` NaN, and the place stays empty instead of showing a
 * broken time.
 */
function clock(time: string): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? "" : timeOfDay(date);
}

/**
 * Action and message make the id, as in `ch-report-12`, so it stays the same when the list is
 * drawn again and `drawNews` can return the focus to it.
 */
const lineButton = (act: string, label: string, { id, u }: ChatLine, look = ""): Markup =>
  html`<button type="button" class="${look}" data-act="${act}" data-id="${id}" data-name="${u}"
    id="ch-${act}-${id}">${label}</button>`;

function lineActions(line: ChatLine): Piece {
  if (line.me) return null;
  // The staff's buttons are built for each line of others but shown only while `feed.role` is set.
  const staff = [lineButton("del", "Borrar", line, "is-red"), lineButton("mute", "Silenciar 1 h", line, "is-red")];
  const own = [lineButton("block", "Silenciar", line), lineButton("report", "Reportar", line)];
  return html`<span class="ch-acts">${own}${feed.role && staff}</span>`;
}

function lineRow(line: ChatLine): Markup {
  const { id, u, t, r, b, at, me } = line;
  return html`
    <li class="${me ? "is-mine" : ""}" id="ch-line-${id}" tabindex="-1"><time data-noi18n>${clock(at)}</time>
      <p data-noi18n>${t && html`<i>[${t}]</i> `}<b data-role="${r ?? ""}">${u}</b>${badgeOf(r)}:
        ${b}</p>${lineActions(line)}</li>`;
}

/**
 * Hidden authors are left out here, not in the feed. A channel with nothing but their lines shows
 * the sentence for an empty one.
 */
export function chatLines({ tab }: ChatView): Markup {
  const shown = feed.channels[tab].lines.filter((line) => !isHidden(line));
  return shown.length ? html`${shown.map(lineRow)}` : html`<li class="ch-none">${SILENCE[tab]}</li>`;
}

export function chatTabs({ tab: current }: ChatView): Markup {
  const tabs = CHANNELS.map((key) => {
    // The open channel is being read, so it has no badge. On the others 3 waiting messages give
    // `3`, and 12 give `9+`.
    const count = key === current ? 0 : waiting(key);
    const tag = key === "c" && feed.clan && html` <small data-noi18n>[${feed.clan.tag}]</small>`;
    const badge = count > 0 && html`<i class="ov-count" data-noi18n>${count > 9 ? "9+" : count}</i>`;
    return html`<button type="button" role="tab" data-act="tab" data-tab="${key}" id="ch-tab-${key}"
      aria-selected="${key === current}"><span>${LABELS[key]}</span>${tag}${badge}</button>`;
  });
  return html`${tabs}`;
}

const TOO_NEW = "Para escribir en GLOBAL, juega una partida o espera 24 h desde que creaste la cuenta.";

function sendBar({ tab, drafts }: ChatView): Markup {
  // One string serves as the attribute and as the condition below. A mute closes all three
  // channels, a too new account GLOBAL alone.
  const rests = feed.muted || (tab === "g" && !feed.canGlobal) ? "disabled" : "";
  let invitation = INVITING[tab];
  if (feed.muted) invitation = `Estás silenciado en el chat hasta las ${clock(feed.muted)}`;
  else if (rests) invitation = TOO_NEW;
  // Written into the markup, so a full redraw keeps what was being typed.
  const draft = drafts[tab];
  return html`
    <form class="ch-send" novalidate><input class="ov-input" id="ch-text-${tab}" maxlength="${LONGEST}" aria-label="Mensaje"
        placeholder="${invitation}" value="${draft}" autocomplete="off" enterkeyhint="send" ${rests}>
      <span class="ch-count" data-noi18n>${draft.length}/${LONGEST}</span>
      <button type="submit" class="ov-btn is-gold" ${rests}>Enviar</button></form>`;
}

const presence = (online: boolean): Markup => html`<i class="ov-dot ${online ? "is-on" : ""}"></i>`;
const clanButton = (label: string): Markup =>
  html`<button type="button" class="ov-btn" data-act="clanpage">${label}</button>`;

const HOVER_HINT = "Pasa el ratón por un mensaje para silenciar o reportar a su autor.";
const TAP_HINT = "Toca un mensaje para silenciar o reportar a su autor.";

const EVERYBODY =
  "Todos los jugadores conectados. Busca compañeros para el cooperativo, comparte builds y ayuda a los nuevos.";

function globalPanel(): Markup {
  // The keys are names in lower case, the values the names as written, cut to 24 characters; a
  // value that is no string gives way to its key. The button carries the key, which `hideAuthor`
  // finds because it lowers the case itself.
  const hidden = Object.entries(G.Settings.chatBlock).map(
    ([key, name]) => html`<li>${theirs(typeof name === "string" ? name : key)}
      <button type="button" class="ov-btn is-small" data-act="unblock" data-name="${key}">Quitar</button></li>`,
  );
  return html`<h2>GLOBAL</h2>
    <p>${servesPlayers() ? ALONE : EVERYBODY}</p>
    <h3>NORMAS</h3><p>Nada de insultos, acoso, spam ni enlaces. Las palabrotas se tapan solas.</p>
    <p>${G.Mobile.is ? TAP_HINT : HOVER_HINT}</p>
    <h3>SILENCIADOS POR TI</h3>${hidden.length ? html`<ul>${hidden}</ul>` : html`<p>Nadie.</p>`}`;
}

function friendsPanel(): Markup {
  // Copied before sorting, as `sort` would reorder the account's own list. Friends online come
  // first, and within both groups the order stays.
  const friends = [...(G.Account.friends?.friends ?? [])].sort((a, b) => Number(b.online) - Number(a.online));
  const rows = friends.map(({ name, online }) => html`<li>${presence(online)}${theirs(name)}</li>`);
  return html`<h2>TUS AMIGOS</h2><p>Lo que escribes aquí solo lo ven tus amigos.</p>
    ${rows.length ? html`<ul>${rows}</ul>` : html`<p>Aún no tienes amigos. Añádelos desde AMIGOS en el menú.</p>`}`;
}

function invitationsPanel(): Markup {
  const rows = (feed.clanInfo?.invites ?? []).map(({ tag, name }) => html`<li>${theirs(`[${tag}] ${name}`)}</li>`);
  const invitations = html`<h3>TE HAN INVITADO</h3><ul>${rows}</ul>${clanButton("Ver invitaciones")}`;
  return html`<h2>CLAN</h2><p>En la pantalla CLAN puedes buscar clanes, entrar en los abiertos, pedir entrar o crear el tuyo.</p>
    ${rows.length > 0 && invitations}`;
}

/**
 * Three cases: no clan by the last poll, a clan whose details are still on their way, and the full
 * panel. The polls bring `feed.clan`, a separate call `feed.clanInfo`, so the second can lag
 * behind for a moment.
 */
function clanPanel(): Markup {
  if (!feed.clan) return invitationsPanel();
  const { clan, max = 20 } = feed.clanInfo ?? {};
  if (!clan) return html`<p>Cargando...</p>`;
  // Only entries of the kind `request` count here: two give `(2)` on the button, and none leaves
  // the brackets out.
  const asking = clan.requests.filter(({ kind }) => kind === "request").length;
  const online = clan.members.filter((member) => member.online);
  const rows = online.map(
    ({ name, role }) =>
      html`<li>${presence(true)}${theirs(name)}${role === "leader" && html` <small>LÍDER</small>`}</li>`,
  );
  return html`<h2 style="color:${colourOf(clan.color, "#ffd23c")}">${theirs(`[${clan.tag}] ${clan.name}`)}</h2>
    ${clan.motd && html`<blockquote>${theirs(clan.motd)}</blockquote>`}
    <p>${clan.members.length}/${max} MIEMBROS</p>${clanButton(`Gestionar clan${asking ? ` (${asking})` : ""}`)}
    <h3>EN LÍNEA (${online.length})</h3>${rows.length ? html`<ul>${rows}</ul>` : html`<p>Nadie más ahora mismo.</p>`}`;
}

/**
 * Functions, so that only the shown channel's panel is built, from the data of that moment.
 */
const PANELS: Record<ChannelKey, () => Markup> = { g: globalPanel, c: clanPanel, f: friendsPanel };

const BACK = html`<button type="button" class="ov-btn ch-back" data-act="close">Volver</button>`;

const ABOUT = "Habla con todos los jugadores, con tu clan y con tus amigos.";
const NEED = "Necesitas una cuenta para usar el chat.";

/**
 * There is neither a `ul` nor a field here: `list` and `field` in `chat.ts` give null on this
 * page, and their callers have to bear it.
 */
const noClan = (): Markup => html`
  <div class="ov-panel ch-list ch-alone"><p>Aún no estás en ningún clan.</p>
    <p><small>Crea el tuyo o únete a otro desde la pantalla CLAN.</small></p>${clanButton("Ir a CLAN")}</div>`;

const talk = (view: ChatView): Markup => html`
  <ul class="ov-panel ov-scroll ch-list">${chatLines(view)}</ul>${sendBar(view)}
  <div class="ch-told"><p class="ov-status" role="status"></p>
    <p>Sé amable. Sin insultos ni enlaces; un mensaje cada 3 segundos.</p></div>`;

function content(view: ChatView): Markup {
  // Before the first answer `online` is null and the paragraph stays empty. It must exist
  // nonetheless, as `drawNews` takes a missing one for a reason to redraw everything.
  const { online } = feed;
  return html`<div class="ov-tabs" role="tablist">${chatTabs(view)}</div>
    <p class="ch-online">${online === null ? "" : `${online} EN LÍNEA`}</p>
    ${view.tab === "c" && !feed.clan ? noClan() : talk(view)}
    <aside class="ov-panel ov-scroll" data-keep="panel">${PANELS[view.tab]()}</aside>`;
}

/**
 * A guest gets the gate instead of the channels, but still the way back.
 */
export const chatPage = (view: ChatView): Markup => html`
  <div class="ov-stage ch-page" role="dialog" aria-label="Chat"><h1 class="ov-title">Chat</h1>
    ${isMember() ? content(view) : gate(ABOUT, NEED)}${BACK}</div>`;
