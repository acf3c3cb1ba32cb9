/** The chat as markup: the channels, their messages, and what stands beside each. */
import { isMember } from "../../account/account";
import { escaped, theirs } from "../../account/overlay/overlay";
import type { ChatLine } from "../../backend/together/chat";
import { timeOfDay } from "../../core/clock-texts";
import { G } from "../../namespace";
import { CHANNELS, type ChannelKey, feed, isHidden, waiting } from "./feed";

export interface ChatView {
  tab: ChannelKey;
  /** Typed and not sent yet. */
  drafts: Record<ChannelKey, string>;
}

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

function clock(time: string): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? "" : timeOfDay(date);
}

const lineButton = (act: string, label: string, { id, u }: ChatLine, look = ""): string =>
  `<button type="button" class="${look}" data-act="${act}" data-id="${id}" data-name="${escaped(u)}"
    id="ch-${act}-${id}">${label}</button>`;

function lineActions(line: ChatLine): string {
  if (line.me) return "";
  const staff = lineButton("del", "Borrar", line, "is-red") + lineButton("mute", "Silenciar 1 h", line, "is-red");
  const own = lineButton("block", "Silenciar", line) + lineButton("report", "Reportar", line);
  return `<span class="ch-acts">${own}${feed.role ? staff : ""}</span>`;
}

function lineRow(line: ChatLine): string {
  const { id, u, t, r, b, at, me } = line;
  return `
    <li class="${me ? "is-mine" : ""}" id="ch-line-${id}" tabindex="-1"><time data-noi18n>${clock(at)}</time>
      <p data-noi18n>${t ? `<i>[${escaped(t)}]</i> ` : ""}<b data-role="${r ?? ""}">${escaped(u)}</b>${G.Roles.html(r, 1)}:
        ${escaped(b)}</p>${lineActions(line)}</li>`;
}

export function chatLines({ tab }: ChatView): string {
  const shown = feed.channels[tab].lines.filter((line) => !isHidden(line));
  return shown.map(lineRow).join("") || `<li class="ch-none">${SILENCE[tab]}</li>`;
}

export function chatTabs({ tab: current }: ChatView): string {
  return CHANNELS.map((key) => {
    const count = key === current ? 0 : waiting(key);
    const tag = key === "c" && feed.clan ? ` <small data-noi18n>[${escaped(feed.clan.tag)}]</small>` : "";
    const badge = count ? `<i class="ov-count" data-noi18n>${count > 9 ? "9+" : count}</i>` : "";
    return `<button type="button" role="tab" data-act="tab" data-tab="${key}" id="ch-tab-${key}"
      aria-selected="${key === current}"><span>${LABELS[key]}</span>${tag}${badge}</button>`;
  }).join("");
}

const TOO_NEW = "Para escribir en GLOBAL, juega una partida o espera 24 h desde que creaste la cuenta.";

function sendBar({ tab, drafts }: ChatView): string {
  const rests = feed.muted || (tab === "g" && !feed.canGlobal) ? "disabled" : "";
  let invitation = INVITING[tab];
  if (feed.muted) invitation = `Estás silenciado en el chat hasta las ${clock(feed.muted)}`;
  else if (rests) invitation = TOO_NEW;
  const draft = drafts[tab];
  return `
    <form class="ch-send" novalidate><input class="ov-input" id="ch-text-${tab}" maxlength="${LONGEST}" aria-label="Mensaje"
        placeholder="${invitation}" value="${escaped(draft)}" autocomplete="off" enterkeyhint="send" ${rests}>
      <span class="ch-count" data-noi18n>${draft.length}/${LONGEST}</span>
      <button type="submit" class="ov-btn is-gold" ${rests}>Enviar</button></form>`;
}

const presence = (online: boolean): string => `<i class="ov-dot ${online ? "is-on" : ""}"></i>`;
const clanButton = (label: string): string =>
  `<button type="button" class="ov-btn" data-act="clanpage">${label}</button>`;

const HOVER_HINT = "Pasa el ratón por un mensaje para silenciar o reportar a su autor.";
const TAP_HINT = "Toca un mensaje para silenciar o reportar a su autor.";

function globalPanel(): string {
  const hidden = Object.entries(G.Settings.chatBlock).map(
    ([key, name]) => `<li>${theirs(typeof name === "string" ? name : key)}
      <button type="button" class="ov-btn is-small" data-act="unblock" data-name="${escaped(key)}">Quitar</button></li>`,
  );
  return `<h2>GLOBAL</h2>
    <p>Todos los jugadores conectados. Busca compañeros para el cooperativo, comparte builds y ayuda a los nuevos.</p>
    <h3>NORMAS</h3><p>Nada de insultos, acoso, spam ni enlaces. Las palabrotas se tapan solas.</p>
    <p>${G.Mobile.is ? TAP_HINT : HOVER_HINT}</p>
    <h3>SILENCIADOS POR TI</h3>${hidden.length ? `<ul>${hidden.join("")}</ul>` : "<p>Nadie.</p>"}`;
}

function friendsPanel(): string {
  const friends = [...(G.Account.friends?.friends ?? [])].sort((a, b) => Number(b.online) - Number(a.online));
  const rows = friends.map(({ name, online }) => `<li>${presence(online)}${theirs(name)}</li>`).join("");
  return `<h2>TUS AMIGOS</h2><p>Lo que escribes aquí solo lo ven tus amigos.</p>
    ${rows ? `<ul>${rows}</ul>` : "<p>Aún no tienes amigos. Añádelos desde AMIGOS en el menú.</p>"}`;
}

function invitationsPanel(): string {
  const rows = (feed.clanInfo?.invites ?? []).map(({ tag, name }) => `<li>${theirs(`[${tag}] ${name}`)}</li>`).join("");
  const invitations = `<h3>TE HAN INVITADO</h3><ul>${rows}</ul>${clanButton("Ver invitaciones")}`;
  return `<h2>CLAN</h2><p>En la pantalla CLAN puedes buscar clanes, entrar en los abiertos, pedir entrar o crear el tuyo.</p>
    ${rows && invitations}`;
}

function clanPanel(): string {
  if (!feed.clan) return invitationsPanel();
  const { clan, max = 20 } = feed.clanInfo ?? {};
  if (!clan) return "<p>Cargando...</p>";
  const asking = clan.requests.filter(({ kind }) => kind === "request").length;
  const online = clan.members.filter((member) => member.online);
  const rows = online.map(
    ({ name, role }) => `<li>${presence(true)}${theirs(name)}${role === "leader" ? " <small>LÍDER</small>" : ""}</li>`,
  );
  return `<h2 style="color:${escaped(clan.color || "#ffd23c")}">${theirs(`[${clan.tag}] ${clan.name}`)}</h2>
    ${clan.motd && `<blockquote>${theirs(clan.motd)}</blockquote>`}
    <p>${clan.members.length}/${max} MIEMBROS</p>${clanButton(`Gestionar clan${asking ? ` (${asking})` : ""}`)}
    <h3>EN LÍNEA (${online.length})</h3>${rows.length ? `<ul>${rows.join("")}</ul>` : "<p>Nadie más ahora mismo.</p>"}`;
}

const PANELS: Record<ChannelKey, () => string> = { g: globalPanel, c: clanPanel, f: friendsPanel };

const BACK = '<button type="button" class="ov-btn ch-back" data-act="close">Volver</button>';

const gate = (): string => `
  <div class="ov-gate"><p>Habla con todos los jugadores, con tu clan y con tus amigos.</p>
    <p><small>Necesitas una cuenta para usar el chat.</small></p>
    <button type="button" class="ov-btn is-gold" data-act="login">Iniciar sesión</button></div>`;

const noClan = (): string => `
  <div class="ov-panel ch-list ch-alone"><p>Aún no estás en ningún clan.</p>
    <p><small>Crea el tuyo o únete a otro desde la pantalla CLAN.</small></p>${clanButton("Ir a CLAN")}</div>`;

const talk = (view: ChatView): string => `
  <ul class="ov-panel ov-scroll ch-list">${chatLines(view)}</ul>${sendBar(view)}
  <div class="ch-told"><p class="ov-status" role="status"></p>
    <p>Sé amable. Sin insultos ni enlaces; un mensaje cada 3 segundos.</p></div>`;

function content(view: ChatView): string {
  const { online } = feed;
  return `<div class="ov-tabs" role="tablist">${chatTabs(view)}</div>
    <p class="ch-online">${online === null ? "" : `${online} EN LÍNEA`}</p>
    ${view.tab === "c" && !feed.clan ? noClan() : talk(view)}
    <aside class="ov-panel ov-scroll" data-keep="panel">${PANELS[view.tab]()}</aside>`;
}

export const chatPage = (view: ChatView): string => `
  <div class="ov-stage ch-page" role="dialog" aria-label="Chat"><h1 class="ov-title">Chat</h1>
    ${isMember() ? content(view) : gate()}${BACK}</div>`;
