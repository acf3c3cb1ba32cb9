/** The screen of whoever has no clan: invitations, clans to join, and a form to found one. */
import { html, type Markup, type Piece, theirs } from "../../account/overlay/html";
import type { ClanFound, ClanInfo } from "../../backend/clans/info";
import { G } from "../../namespace";
import { colourOf, face } from "../overlay-kit";
import { entryChips, entryChoice, press } from "./parts";
import { type ClanState, COLOUR, MEMBERS } from "./state";

/**
 * What an invitation and a search result have in common, so that row and size serve both lists.
 */
type Shown = Pick<ClanFound, "name" | "tag" | "emblem" | "color" | "members">;

const row = ({ name, tag, emblem, color }: Shown, more: Piece, end: Piece): Markup => html`
  <li style="--colour:${colourOf(color, COLOUR)}">${face(emblem)}
    <div><b>${theirs(`[${tag}] ${name}`)}</b>${more}</div>${end}</li>`;

const size = ({ members }: Shown): Markup => html`<span class="ov-chip">${members}/${MEMBERS} MIEMBROS</span>`;

/**
 * Null without invitations, so the heading and the closing line go too, not just the list.
 */
function invitations({ invites }: ClanInfo): Piece {
  if (!invites.length) return null;
  const rows = invites.map((invite) => {
    const { id } = invite;
    const answers = [press("accept", "Unirse", { id, look: "is-gold" }), press("reject", "X", { id })];
    return row(invite, html`<p>${size(invite)}</p>`, answers);
  });
  return html`<h2>TE HAN INVITADO</h2><ul class="cl-list">${rows}</ul><hr>`;
}

/** The way in, or why there is none. */
function wayInto({ id, open, members, min_floor }: ClanFound, { asked }: ClanInfo): Markup {
  // The first reason that holds wins: a clan already asked shows "Pedido" even when it is full or
  // its floor is out of reach.
  if (asked.includes(id)) return html`<span class="ov-chip is-asked">Pedido</span>`;
  if (members >= MEMBERS) return html`<span class="ov-chip">Lleno</span>`;
  // Without a profile the player counts as having reached floor 0. With a best floor of 12, a clan
  // that wants 15 shows the chip; at exactly 15 the button comes.
  if ((G.Account.profile?.stats.best_floor ?? 0) < min_floor)
    return html`<span class="ov-chip is-bad">Pide planta ${min_floor}</span>`;
  // Open or not, the act is the same "ask" with the clan's id; only label and look differ.
  return press("ask", open ? "Unirse" : "Pedir entrar", { id, look: open ? "is-gold" : "" });
}

/**
 * Null and an empty list differ: null is a search still to come, an empty list one that found
 * nothing. An empty array is truthy, so it passes the first check. Each answer is made of list
 * items, because noClanPage puts it straight into a ul.
 */
export function foundClans({ search }: ClanState, info: ClanInfo): Markup {
  if (!search) return html`<li class="cl-none">Cargando...</li>`;
  const rows = search.map((clan) => {
    const about = clan.desc ? theirs(clan.desc) : html`<span>Líder:</span> ${theirs(clan.leader)}`;
    return row(clan, html`<small>${about}</small><p>${entryChips(clan)}${size(clan)}</p>`, wayInto(clan, info));
  });
  return rows.length ? html`${rows}` : html`<li class="cl-none">No hay clanes con ese nombre. ¡Crea el tuyo!</li>`;
}

const field = (id: string, label: string, longest: number, hint: string): Markup => html`
  <label class="ov-field"><span>${label}</span><input class="ov-input" id="${id}" maxlength="${longest}"
    placeholder="${hint}" autocomplete="off" spellcheck="false"></label>`;

/**
 * With novalidate the browser does not check the fields on submit; maxlength still caps what is
 * typed. ClanState holds only newOpen of this form, the typed words live in the inputs.
 */
const founding = ({ newOpen }: ClanState): Markup => html`
  <form class="ov-panel cl-found" data-does="create" novalidate><h2>CREAR UN CLAN</h2>
    <p>Hasta 20 miembros. Vuestra etiqueta sale junto a vuestro nombre en el chat.</p>
    ${field("cl-new-name", "NOMBRE (3-20)", 20, "Nombre del clan")}
    ${field("cl-new-tag", "ETIQUETA (2-4)", 4, "ABC")}
    ${field("cl-new-desc", "DESCRIPCIÓN (OPCIONAL)", 120, "¿Qué buscáis?")}
    <p class="ov-label">ENTRADA</p>${entryChoice("newopen", newOpen)}
    <p>${newOpen ? "Cualquiera puede entrar sin esperar." : "Tú decides a quién aceptar."}</p>
    <button type="submit" class="ov-btn is-gold">Crear clan</button></form>`;

export const noClanPage = (state: ClanState, info: ClanInfo): Markup => html`
  <p class="cl-sub">Aún no estás en ningún clan</p>
  <section class="ov-panel cl-browse">${invitations(info)}
    <header><h2><label for="cl-q">BUSCAR CLAN</label></h2><input class="ov-input" id="cl-q" maxlength="20" placeholder="Nombre o etiqueta del clan"
      value="${state.q}" autocomplete="off" spellcheck="false"></header>
    <ul class="ov-scroll cl-list" id="cl-found">${foundClans(state, info)}</ul></section>
  ${founding(state)}`;
