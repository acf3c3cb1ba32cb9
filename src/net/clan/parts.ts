/** Small pieces of markup that several of the clan's pages show. */
import { html, type Markup } from "../../account/overlay/html";
import type { ClanRank, ClanSettings } from "../../backend/clans/clans";

export interface PressOptions {
  id?: string | number;
  value?: string;
  look?: string;
  /** For one of several to choose from. */
  chosen?: boolean;
  /**
   * The button is shown but takes no press.
   */
  rests?: boolean;
}

export function press(
  act: string,
  label: string,
  { id = "", value = "", look = "", chosen, rests = false }: PressOptions = {},
) {
  // Empty parts drop out: "role" with id 7 and value "member" gives cl-role-7-member, "disband"
  // alone gives cl-disband. The test is for the empty string, not for falsy, so an id of 0 stays.
  const name = ["cl", act, id, value].filter((part) => part !== "").join("-");
  // chosen has three states: true turns the button gold in place of its look, false still says
  // aria-pressed="false", and undefined leaves the attribute out, for a button that is no choice.
  return html`<button type="button" class="ov-btn is-small ${chosen ? "is-gold" : look}" data-act="${act}" data-id="${id}"
    data-value="${value}" id="${name}" ${chosen !== undefined && html`aria-pressed="${chosen}"`}
    ${rests ? "disabled" : ""}>${label}</button>`;
}

const RANKS: Record<ClanRank, string> = { leader: "LÍDER", officer: "OFICIAL", member: "MIEMBRO" };

export const rankChip = (rank: ClanRank): Markup => html`<span class="ov-chip is-${rank}">${RANKS[rank]}</span>`;

export function entryChips({ open, min_floor }: Pick<ClanSettings, "open" | "min_floor">): Markup {
  const entry = open
    ? html`<span class="ov-chip is-open">ABIERTO</span>`
    : html`<span class="ov-chip">CON SOLICITUD</span>`;
  // A floor of 0 means no minimum, so the chip goes; 15 gives "PLANTA 15+".
  return html`${entry}${min_floor > 0 && html`<span class="ov-chip">PLANTA ${min_floor}+</span>`}`;
}

/** Open to everybody, or not. */
export const entryChoice = (act: string, isOpen: boolean): Markup => html`
  <div class="cl-choice">${press(act, "ABIERTO", { value: "1", chosen: isOpen })}
    ${press(act, "CON SOLICITUD", { value: "0", chosen: !isOpen })}</div>`;

export const figure = (value: number | string, label: string): Markup =>
  html`<span class="cl-figure"><b data-noi18n>${value}</b><small>${label}</small></span>`;
