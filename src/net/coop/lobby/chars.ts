/** The characters that a player can bring into the room, and which of them somebody searches for. */
import { html, type Markup } from "../../../account/overlay/html";
import type { CharacterDef } from "../../../data/creature";
import { dexLabel, foldText, isCalled } from "../../../menu/menu-kit";
import { G } from "../../../namespace";
import { face } from "../../overlay-kit";
import type { LobbyState } from "./lobby";

type Search = Pick<LobbyState, "q" | "fav">;

const ownChars = (): CharacterDef[] => G.CHARACTERS.filter((char) => G.game.unlocked(char));

/** Numbers find what begins with them: "25" is 25, and 250 too. */
export function matches(char: CharacterDef, { q, fav }: Search): boolean {
  if (fav && !G.game.isFav(char)) return false;
  const wanted = foldText(q).replace(/^#/, "");
  if (!wanted) return true;
  if (!/^\d+$/.test(wanted)) return isCalled(char.name, wanted);
  return Number.parseInt(char.dex, 10) === Number(wanted) || dexLabel(char).startsWith(wanted);
}

const button = ({ id, dex, name }: CharacterDef): Markup => {
  const label = G.T(name);
  return html`<button type="button" class="ov-choice co-char" data-act="char" data-char="${id}" id="co-char-${id}"
    title="${label}" aria-label="${label}">${face(dex)}</button>`;
};

/** Built once an opening and then only marked: there can be a thousand of them. */
export function charGrid(): HTMLElement {
  const grid = document.createElement("div");
  grid.className = "ov-scroll co-chars";
  grid.innerHTML = html`${ownChars().map(button)}<p class="co-none" hidden></p>`.text;
  return grid;
}

const buttonsOf = (grid: HTMLElement) => grid.querySelectorAll<HTMLButtonElement>(".co-char");

/** Shows who is in the team, and who of them stands in the chosen place. */
export function markChars(grid: HTMLElement, chosen: number, locked: boolean): void {
  const team = G.Team.chars(G.game).map(({ id }) => id);
  for (const button of buttonsOf(grid)) {
    const place = team.indexOf(button.dataset.char ?? "");
    if (button.disabled !== locked) button.disabled = locked;
    if (place >= 0) button.dataset.place = String(place + 1);
    else delete button.dataset.place;
    button.classList.toggle("is-on", place === chosen);
  }
}

const NO_FAVOURITES = "Aún no tienes favoritos: márcalos con el corazón en la Mirlbook";
const NOBODY = "Ningún Mirlkin con ese nombre";

/** Hides the others, and says so when that leaves none. */
export function findChars(grid: HTMLElement, search: Search): void {
  let isEmpty = true;
  for (const button of buttonsOf(grid)) {
    const char = G.charById(button.dataset.char ?? "");
    button.hidden = !char || !matches(char, search);
    isEmpty &&= button.hidden;
  }
  const note = grid.querySelector<HTMLElement>(".co-none");
  if (!note) return;
  note.hidden = !isEmpty;
  note.textContent = search.fav && !search.q.trim() ? NO_FAVOURITES : NOBODY;
}

/** Who comes before or after the creature in that place, among those that are shown and in no other place. */
export function neighbourChar(search: Search, slot: number, way: number): CharacterDef | undefined {
  const team = G.Team.chars(G.game);
  const free = ownChars().filter((char) => matches(char, search) && [-1, slot].includes(team.indexOf(char)));
  const at = free.indexOf(team[slot]);
  if (at < 0) return free[0];
  return free[(at + way + free.length) % free.length];
}
