/** The lobby before there is a room: names, regions and codes, waiting, and what went wrong. */
import { html, type Markup, type Piece, theirs } from "../../../account/overlay/html";
import { hasCompany } from "../../../backend/choice";
import { G } from "../../../namespace";
import type { Coop } from "../coop";
import { LONGEST_NAME } from "../messages";
import type { LobbyState } from "./lobby";

/**
 * Null from coop.netNote() is passed straight through, so a quiet connection draws nothing here.
 * The room's state line relies on that too: it shows its own text only when this result is falsy.
 */
export function netNote(coop: Coop): Markup | null {
  const note = coop.netNote();
  return note && html`<p class="co-net" style="color:${note.color}">${note.text}</p>`;
}

/**
 * The small line under each region button. A named region shows its own latency; "auto" shows the
 * name of the fastest one that answered. With latencies of 80 and 35 for two regions, "auto" names
 * the second.
 */
function regionHint(region: string): string {
  const { Relay } = G;
  const measured = Relay.latency();
  if (region !== "auto") {
    if (!measured) return "midiendo…";
    const ms = measured[region as keyof typeof measured]; // the page's own list of regions
    // The loose comparison catches null and undefined together, yet lets a measured 0 through as
    // "0 ms".
    return ms == null ? "sin respuesta" : `${ms} ms`;
  }
  // Unanswered regions go out before the sort: Number(null) is 0 and would win, and
  // Number(undefined) is NaN and would upset the order. The filter also makes a new array, so
  // sorting in place leaves Relay.regions as it was.
  const near = Relay.regions
    .filter((key) => measured?.[key] != null)
    .sort((a, b) => Number(measured?.[a]) - Number(measured?.[b]));
  return near.length ? Relay.regionName(near[0]) : "el más rápido";
}

function regionPicker(): Piece {
  const { Relay, Settings } = G;
  // With no choice of regions there is no picker, and the home page simply carries null in its
  // place.
  if (!Relay.multi()) return null;
  const measured = Relay.latency();
  const answers = (key: string) => measured?.[key as keyof typeof measured] != null;
  // A saved region without a measured answer is shown as "auto". Only the pressed button changes;
  // the setting itself is not written here.
  const chosen = answers(Settings.coopRegion) ? Settings.coopRegion : "auto";
  const buttons = ["auto", ...Relay.regions].map((key) => {
    const name = key === "auto" ? "AUTO" : Relay.regionName(key).toUpperCase();
    // Buttons are disabled only once measurements exist. Until then they all stay usable while
    // their hints read "midiendo…". The leading space matters, because the text follows a closing
    // quote directly.
    const rests = key !== "auto" && measured && !answers(key) ? " disabled" : "";
    return html`<button type="button" class="ov-btn is-small" data-act="region" data-region="${key}" id="co-region-${key}"
      aria-pressed="${key === chosen}"${rests}><span>${name}</span><small>${regionHint(key)}</small></button>`;
  });
  return html`<div class="co-regions" role="group" aria-label="Servidor de tu sala">
    <p class="ov-label">Servidor de tu sala</p>${buttons}</div>`;
}

/** Whoever is signed in plays under that name. */
function whoPlays(coop: Coop, { name }: LobbyState): Markup {
  const { user } = G.Account;
  if (user) return html`<p class="co-who"><span>Jugarás como</span> <b>${theirs(user.trainerName)}</b>.</p>`;
  // A name already held in the lobby state wins; an empty one gives way to the default. The length
  // limit is the constant by which messages.ts reads names from other pages.
  return html`<label class="ov-field"><span>Tu nombre</span><input class="ov-input" id="co-name" maxlength="${LONGEST_NAME}"
    placeholder="Entrenador" value="${name || coop.defaultName()}" autocomplete="nickname" spellcheck="false"></label>`;
}

/**
 * Inviting friends is mentioned only under the condition by which the room draws its invitation
 * panel, so the promise and the panel must change together.
 */
const lead = (): string =>
  hasCompany()
    ? "Hasta 4 entrenadores en la misma partida. Al entrar se crea tu sala: comparte el código con los demás o invita a tus amigos."
    : "Hasta 4 entrenadores en la misma partida. Al entrar se crea tu sala: comparte el código con los demás.";

const home = (coop: Coop, lobby: LobbyState): Markup => html`
  <p class="co-lead">${lead()}</p>
  ${whoPlays(coop, lobby)}
  ${regionPicker()}
  <button type="button" class="ov-btn is-gold co-wide" data-act="create">${G.I18n.tc("Entrar", "Entrar·sala")}</button>
  <p class="ov-or co-or"><span>o únete a una con su código</span></p>
  <label class="ov-label" for="co-code">Código de sala</label>
  <div class="co-code"><input class="ov-input" id="co-code" placeholder="ABCDE" data-noi18n autocomplete="off"
    autocapitalize="characters" spellcheck="false"><button type="button" class="ov-btn" data-act="join">Unirse</button></div>
  <p class="co-err" role="alert">${lobby.err}</p>
  <button type="button" class="ov-link" data-act="close">Volver al menú</button>`;

/**
 * An empty message falls back to the general "Conectando…", so the spinner never stands without
 * words.
 */
const wait = ({ msg }: LobbyState): Markup => html`
  <p class="co-told" role="status">${msg || "Conectando…"}</p><div class="co-spinner" aria-hidden="true"></div>
  <button type="button" class="ov-btn co-wide" data-act="leave">Cancelar</button>`;

const message = ({ msg }: LobbyState): Markup => html`
  <p class="co-told" role="alert">${msg}</p>
  <button type="button" class="ov-btn is-gold co-wide" data-act="home">Volver</button>`;

export function lobbyPage(coop: Coop, lobby: LobbyState): Markup {
  const { view, msgTitle } = lobby;
  // Only the "msg" view may bring its own title. One left over in the state has no effect on the
  // other views.
  const title = (view === "msg" && msgTitle) || "Cooperativo";
  // Any view other than "home" and "wait" ends up as a message, so a new view needs its own branch
  // here.
  const content = view === "home" ? home(coop, lobby) : view === "wait" ? wait(lobby) : message(lobby);
  // While waiting, the X sends "leave", just as "Cancelar" does, because an attempt to enter is
  // under way. In the other views it sends "close".
  return html`
    <div class="ov-dim"><div class="ov-box co-box" role="dialog" aria-modal="true" aria-label="${title}">
      <div class="ov-head"><h2>${title}</h2>
        <button type="button" class="ov-x" data-act="${view === "wait" ? "leave" : "close"}" aria-label="Cerrar">X</button></div>
      <div class="co-body">${netNote(coop)}${content}</div>
    </div></div>`;
}
