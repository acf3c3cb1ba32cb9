/** The leader's tab: the clan's name, looks and rules, and its end. */
import { html, type Markup } from "../../account/overlay/html";
import type { ClanChanges } from "../../account/services/community";
import type { ClanView } from "../../backend/clans/info";
import { dayText } from "../../core/clock-texts";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { face } from "../overlay-kit";
import { emblemChoices } from "./emblems";
import { entryChoice, press } from "./parts";
import { type ClanState, COLOUR, type Draft, EMBLEM } from "./state";

/**
 * The first is the colour draftOf gives a clan without one, so a button is pressed then too. A
 * colour outside the list leaves none pressed.
 */
const COLOURS = [COLOUR, "#7fe07f", "#ffd23c", "#ff9a3c", "#ff5a5a", "#ff7ac8", "#b06aff", "#e8e8f0"];
const FLOORS = [0, 5, 10, 15, 20, 30, 40, 50, 75, 100];

/**
 * A copy to edit, with its gaps filled: || also replaces an empty colour or emblem. A floor of NaN
 * or undefined becomes 0, one of 12.7 becomes 12.
 */
export const draftOf = ({ name, tag, desc, motd, color, emblem, open, min_floor }: ClanView): Draft => ({
  name,
  tag,
  desc: desc ?? "",
  motd: motd ?? "",
  color: color || COLOUR,
  emblem: emblem || EMBLEM,
  open: Boolean(open),
  min_floor: Math.trunc(min_floor) || 0,
});

/** Name and tag can change only now and then, so they travel only when they did. */
export function changesOf({ name, tag, desc, motd, ...looks }: Draft, clan: ClanView): ClanChanges {
  // The rest, looks, is colour, emblem, entry and floor: they go along changed or not, as do the
  // trimmed texts.
  const changes: ClanChanges = { ...looks, desc: desc.trim(), motd: motd.trim() };
  if (name.trim() !== clan.name) changes.name = name.trim();
  // Compared in its final form: "luz " becomes LUZ and counts as unchanged when the clan's tag is
  // LUZ.
  if (tag.trim().toUpperCase() !== clan.tag) changes.tag = tag.trim().toUpperCase();
  return changes;
}

/**
 * One key ties the input to its part of the draft: it gives the id, data-draft and the value
 * shown.
 */
const field = (key: keyof Draft, label: string, longest: number, draft: Draft, rests = false): Markup => html`
  <label class="ov-field"><span>${label}</span><input class="ov-input" id="cl-set-${key}" data-draft="${key}" maxlength="${longest}"
    value="${draft[key]}" autocomplete="off" spellcheck="false" ${rests ? "disabled" : ""}></label>`;

/**
 * The draft's emblem goes in as the present one, not the clan's saved one, so a new pick comes
 * first whatever is searched for.
 */
export const emblemButtons = ({ emq }: ClanState, draft: Draft, clan: ClanView): Markup[] =>
  emblemChoices(draft.emblem, clan.members, emq).map(
    (
      form,
    ) => html`<button type="button" class="ov-choice" data-act="semblem" data-value="${form}" id="cl-emblem-${form}"
        aria-label="${G.Sprites.name(form)}" aria-pressed="${form === draft.emblem}">${face(form)}</button>`,
  );

function identity(draft: Draft, { rename_at }: ClanView): Markup {
  // Without rename_at the parse gives NaN, and NaN is not greater than any time, so the fields
  // stay open.
  const locked = Date.parse(rename_at ?? "") > page.time();
  const when = locked
    ? `Podrás volver a cambiarlos el ${dayText(rename_at)}.`
    : "Nombre y etiqueta: un cambio cada 7 días.";
  return html`<div class="cl-named">${field("name", "NOMBRE", 20, draft, locked)}${field("tag", "ETIQUETA", 4, draft, locked)}</div>
    <p class="ov-hint">${when}</p>`;
}

export function settingsTab(state: ClanState, clan: ClanView): Markup {
  // Made at the first showing and kept in the state: later calls go on with what the leader has
  // changed, and news of the clan does not reach these fields until the draft is null again.
  const draft = (state.draft ??= draftOf(clan));
  // 0 is a real choice, shown as "NINGUNA"; as the string "0" it also stays in the button's id,
  // cl-sfloor-0.
  const floors = FLOORS.map((floor) =>
    press("sfloor", floor ? String(floor) : "NINGUNA", { value: String(floor), chosen: floor === draft.min_floor }),
  );
  // The id goes without the hash, #5ad2ff as cl-colour-5ad2ff, while data-value keeps it, as
  // draft.color does.
  const colours = COLOURS.map(
    (
      colour,
    ) => html`<button type="button" class="ov-choice" data-act="scolor" data-value="${colour}" id="cl-colour-${colour.slice(1)}"
      style="background:${colour}" aria-label="${colour}" aria-pressed="${colour === draft.color}"></button>`,
  );
  return html`
    <div class="cl-settings"><section>${identity(draft, clan)}${field("desc", "DESCRIPCIÓN", 120, draft)}
      <label class="ov-field"><span>ANUNCIO PARA EL CLAN</span><textarea class="ov-input" id="cl-set-motd" data-draft="motd"
        maxlength="160">${draft.motd}</textarea></label>
      <p class="ov-label">ENTRADA</p>${entryChoice("sopen", draft.open)}
      <p class="ov-label">PLANTA MÍNIMA PARA ENTRAR</p><div class="cl-floors">${floors}</div></section>
    <section><p class="ov-label">COLOR</p><div class="cl-colours">${colours}</div>
      <label class="ov-label" for="cl-emq">EMBLEMA</label><input class="ov-input" id="cl-emq" maxlength="20" placeholder="Busca un Mirlkin..."
        value="${state.emq}" autocomplete="off" spellcheck="false">
      <div class="cl-emblems">${emblemButtons(state, draft, clan)}</div>
      <button type="button" class="ov-btn is-gold" data-act="save">Guardar cambios</button>
      <div class="cl-danger"><h3>ZONA PELIGROSA</h3><p>Disolver el clan saca a todos sus miembros y no se puede deshacer.</p>
        ${press("disband", "Disolver el clan", { look: "is-red" })}</div></section></div>`;
}
