/*
 * Tries the search on made-up entries and the stepping on a started game; both tests share that
 * game, and the second leaves its unlocks, favourites and team changed.
 */
import { expect, it } from "vitest";
import { G } from "../../../namespace";
import { startGame } from "../../../start-game";
import { matches, neighbourChar } from "./chars";

const { game } = startGame({ seed: 1 });
const [first] = G.CHARACTERS;
const named = (dex: string, name = first.name) => ({ ...first, dex, name });

// "#25" finds 0257 by the beginning of its label, while 0125 is neither 25 nor begins with it.
it.each([
  ["25", "0025", true],
  ["#25", "0257", true],
  ["25", "0125", false],
  ["0025", "0025", true],
  ["  ", "0001", true],
  ["arbol", "0001", true],
  ["ÁRBOL", "0001", true],
  ["arbolito", "0001", false],
])("searching %j finds %s: %s", (q, dex, found) => {
  expect(matches(named(dex, "Gran Árbol"), { q, fav: false })).toBe(found);
});

it("goes round the creatures that are shown and not in another place", () => {
  const chars = G.CHARACTERS.filter((char) => !char.mega).slice(0, 4);
  for (const { unlock } of G.CHARACTERS) if (unlock) game.save.unlocks[unlock] = true;
  // Only these four pass the favourites filter, so the ring is small and known.
  G.Settings.favs = Object.fromEntries(chars.map(({ id }) => [id, true]));
  G.Team.applyList(game, [chars[0].id, chars[1].id], undefined, true);
  const next = (way: number) => neighbourChar({ q: "", fav: true }, 0, way)?.id;
  // The second is in the team, which leaves first, third and fourth: from index 0, -1 wraps to (0
  // - 1 + 3) % 3 = 2, the fourth.
  expect([next(1), next(-1)]).toEqual([chars[2].id, chars[3].id]);
});
