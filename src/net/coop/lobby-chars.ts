/** The characters that a player can bring into the room, and which of them somebody searches for. */
import type { CharacterDef } from "../../data/creature";
import { dexLabel, foldText } from "../../menu/menu-kit";
import { G } from "../../namespace";
import type { LobbyState } from "./lobby";

type Search = Pick<LobbyState, "q" | "fav">;

export const ownChars = (): CharacterDef[] => G.CHARACTERS.filter((char) => G.game.unlocked(char));

/** Numbers find what begins with them: "25" is 25, and 250 too. */
export function matches(char: CharacterDef, { q, fav }: Search): boolean {
  if (fav && !G.game.isFav(char)) return false;
  const wanted = foldText(q).replace(/^#/, "");
  if (!wanted) return true;
  if (!/^\d+$/.test(wanted)) return [char.name, G.T(char.name)].some((name) => foldText(name).includes(wanted));
  return Number.parseInt(char.dex, 10) === Number(wanted) || dexLabel(char).startsWith(wanted);
}

const NO_FAVOURITES = "Aún no tienes favoritos: márcalos con el corazón en la Mirlbook";
const NOBODY = "Ningún Mirlkin con ese nombre";

/** Hides the others in the grid, and says so when that leaves none. */
export function findChars(overlay: HTMLElement, search: Search): void {
  const note = overlay.querySelector<HTMLElement>(".co-none");
  if (!note) return;
  let isEmpty = true;
  for (const button of overlay.querySelectorAll<HTMLElement>(".co-char")) {
    const char = G.charById(button.dataset.char ?? "");
    button.hidden = !char || !matches(char, search);
    isEmpty &&= button.hidden;
  }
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
