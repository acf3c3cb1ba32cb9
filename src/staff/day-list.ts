/** What happened, day by day: the list of the sanctions and that of the log. */
import { html, type Markup, type Piece } from "../account/overlay/html";
import type { FormKey } from "../data/creature";
import { playerOf } from "./desk";
import { dayHeading, daysAgo, fmtClock, fmtDateTime } from "./formats";
import { portrait, smallButton } from "./kit";

export interface DayRow {
  at: string;
  sign: Markup;
  /** The account, where it still exists. */
  user: string | null | undefined;
  /** Shown where it doesn't. */
  avatar?: FormKey | null;
  name: string;
  /** Under the name. */
  by?: string;
  text: Piece;
}

const FACE = 32;

function line({ at, sign, user, avatar, name, by, text }: DayRow): Markup {
  const player = playerOf(user);
  const form = player?.avatar_dex ?? avatar;
  return html`<li class="ad-event"><time title="${fmtDateTime(at)}">${fmtClock(at)}</time><span>${sign}</span>
    ${form ? portrait(form, FACE) : html`<span class="ad-face" style="--size:${FACE}px"></span>`}
    <p class="ad-who"><span><b>${name}</b>${by && html`<i>${by}</i>`}</span></p><p>${text}</p>
    ${player ? smallButton("open", "Ver ficha", { data: { user: player.id } }) : html`<span></span>`}</li>`;
}

/** The newest first, as they come. */
export function dayList(rows: DayRow[]): Markup {
  const days = new Map<string, DayRow[]>();
  for (const row of rows) {
    const day = dayHeading(row.at);
    days.set(day, [...(days.get(day) ?? []), row]);
  }
  return html`${[...days].map(
    ([day, its]) => html`<section class="ad-day"><h2 class="${daysAgo(its[0].at) === 0 && "is-today"}">${day}</h2>
      <ul>${its.map(line)}</ul></section>`,
  )}`;
}
