/*
 * Checks the encyclopedia on a started game, from the pages' contents up to the screen's handling
 * of keys, pointer and wheel. The first half reads pages through `G.Wiki` and compares them with
 * the game's own tables. The second half feeds input, advances the game by a step and reads the
 * view that the screen keeps. Each test gets a fresh game, but the module's `G` is used
 * throughout, so a test that changes the language has to put it back.
 */
import { beforeEach, describe, expect, test } from "vitest";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import { CATEGORIES } from "./categories";
import type { CategoryCode, WikiEntry } from "./entry";
import { filtersOf } from "./filters";
import { cardRect, DETAIL_TEXT, filterRect, GRID, tileRect } from "./layout";
import { shownEntries, viewOf } from "./screen";

const { G, step } = startGame({ seed: 1 });
const Wiki = G.Wiki!; // set up with the menus
let game: Game;

/**
 * A missing page comes back as undefined in spite of the type; the test of items relies on that
 * for one that is in no pool.
 */
const pageOf = (code: CategoryCode, id: string): WikiEntry => Wiki.entries(code).find((entry) => entry.id === id)!;
const labels = ({ rows }: WikiEntry) => rows.map(([label]) => label);
const valueIn = ({ rows }: WikiEntry, wanted: string) => rows.find(([label]) => label === wanted)?.[1];

// The pointer is parked far outside with no click and no wheel, so nothing left by an earlier test
// reaches the next one.
beforeEach(() => {
  game = startGame({ seed: 1 }).game;
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false, wheel: 0 });
  step(2);
});

test("what is new says so first, and can be listed alone", () => {
  const marked = (code: CategoryCode) => Wiki.entries(code).filter(({ isNew }) => isNew);
  for (const [code, id] of [
    ["i", "f_abanico_ball"],
    ["e", "ormi"],
    ["b", "rubrikor"],
    ["r", "angel"],
    ["w", "vase"],
    ["m", "armas"],
  ] as const) {
    expect(
      marked(code).map((entry) => entry.id),
      code,
    ).toContain(id);
    // Marking every page as new would pass the check above, but not this one.
    expect(marked(code).length).toBeLessThan(Wiki.entries(code).length);
  }
  expect(pageOf("r", "angel").tags[0]).toEqual(["NUEVO", "#5fe08a"]);
  // In the order of the categories: the fourth alone has no filter for news.
  const offersNews = CATEGORIES.map((category) => filtersOf(category).some(({ id }) => id === "new"));
  expect(offersNews).toEqual([true, true, true, false, true, true, true]);
});

// The count 3 stays although the other has 9, the larger `seeded` wins, and "b" is kept once. A
// value that is not a list, such as "broken", is dropped, and without any record both numbers are
// 0.
test("two devices' discoveries become one record, counted by the first", () => {
  const merged = Wiki.merge(
    { n: 3, seeded: 1, e: ["a", "b"], w: "broken" },
    { n: 9, seeded: 2, e: ["b", "c"], i: ["x"] },
  );
  expect(merged).toEqual({ n: 3, seeded: 2, e: ["a", "b", "c"], i: ["x"] });
  expect(Wiki.merge(undefined, {})).toEqual({ n: 0, seeded: 0 });
});

describe("pages tell what the tables hold", () => {
  test("of items", () => {
    const items = [...G.ITEMS, ...G.ACTIVES];
    // The samples are found by their properties, so the test does not hang on particular ids in
    // the tables.
    const retired = items.find(({ pools }) => !pools.length)!;
    // The length is asked for because `every` is also true for an empty list.
    const dealt = items.find(({ pools }) => pools.length > 0 && pools.every((pool) => pool === "devil"))!;
    const active = items.find(({ charge, pools }) => charge && pools.includes("shop"))!;
    expect(pageOf("i", retired.id)).toBeUndefined();
    expect(labels(pageOf("i", dealt.id))).not.toContain("Nivel");
    expect(pageOf("i", active.id).tags).toContainEqual([`ACTIVO · ${active.charge} SALAS`, "#88ddcc"]);
  });

  test("an achievement earned meanwhile shows on a page that was made before", () => {
    const { id } = G.ITEMS.find((item) => G.Unlocks.lockOf(item.id) && item.pools.length)!;
    const page = pageOf("i", id);
    expect(valueIn(page, "Se desbloquea")).not.toContain("¡CONSEGUIDO!");
    // Changes the save after the page was fetched. The same object is read again, so its rows have
    // to look at the save when they are read.
    game.save.unlocks[`ach:${G.Unlocks.lockOf(id)}`] = true;
    expect(valueIn(page, "Se desbloquea")).toContain(" · ¡CONSEGUIDO!");
  });

  test("of enemies and bosses", () => {
    expect(valueIn(pageOf("e", "papilin"), "Daño por contacto")).toBe("½ corazón");
    expect(valueIn(pageOf("e", "lobrin"), "Daño por contacto")).toBe("1 corazón");
    expect(valueIn(pageOf("e", "papilin"), "Aparece en")).toBe("Bosque Murmullo");
    expect(valueIn(pageOf("b", "papiluna"), "Ataques")).toContain("Abanico de 3 disparos, 2 disparos teledirigidos");
    expect(valueIn(pageOf("b", "papiluna"), "Segunda fase")).toContain("Invoca 3 Papilin");
    expect(labels(pageOf("b", "papiluna"))).not.toContain("Fase final");
    expect(pageOf("b", "umbralux_acorazado").tags.map(([text]) => text)).toEqual(["PSÍQUICO", "ACORAZADO"]);
    expect(valueIn(pageOf("b", "vorazul"), "Aparece en")).toBe("Corazón del Vacío");
  });

  test("in every language of the program", async () => {
    for (const language of ["en", "fr"]) {
      await G.I18n.switch(language);
      // Fetched after the switch, since changing the language empties the pages made so far.
      const told = CATEGORIES.flatMap(({ code }) =>
        Wiki.entries(code).flatMap(({ desc, rows }) => [desc, ...rows.map(([label]) => label)]),
      );
      // Keeps the texts that look Spanish and that translation hands back unchanged; none may be
      // left.
      expect(told.filter((text) => /[¡¿ñ]| (del|los|una|con) /.test(G.T(text)) && G.T(text) === text)).toEqual([]);
    }
    // The tests that follow search and compare in Spanish.
    await G.I18n.switch("es");
  });
});

test("filters that keep nothing are not offered", () => {
  const names = (code: CategoryCode) =>
    filtersOf(CATEGORIES.find((category) => category.code === code)!).map(({ id }) => id);
  expect(names("t")).toEqual(["all"]);
  expect(names("i")).not.toContain("mega"); // no item of the present set is one
});

describe("the screen", () => {
  const view = () => viewOf(game);

  // One step for each key, so that every press is handled before the next one comes.
  function press(...keys: string[]): void {
    for (const key of keys) {
      G.Input.press(key);
      step();
    }
  }

  // Three pixels inside the upper left corner, so that the point lies in the rectangle and not on
  // its edge.
  function point({ x, y }: { x: number; y: number }, more: object = {}): void {
    Object.assign(G.Input.mouse, { x: x + 3, y: y + 3, ...more });
    step();
  }

  const open = (card: number) => {
    game.openWiki();
    step();
    point(cardRect(card), { clicked: true });
  };

  test("keys walk over both rows of cards, and back out to the menu", () => {
    G.Settings.wiki = { n: 4, e: ["papilin"] };
    game.openWiki();
    expect(G.Settings.wiki).toEqual({ n: 0, e: ["papilin"] });
    step();
    const tour = ["ArrowRight", "ArrowRight", "ArrowRight", "ArrowDown", "ArrowLeft", "ArrowLeft", "ArrowUp"].map(
      (key) => {
        press(key);
        return view().home;
      },
    );
    // Down from 3 has no card straight below and lands on the last, 6. Up from 4 leads to 1.
    expect(tour).toEqual([1, 2, 3, 6, 5, 4, 1]);
    press("Enter");
    expect([view().view, view().cat]).toEqual(["list", 1]);
    press("Escape");
    expect([game.state, view().view, view().home]).toEqual(["wiki", "home", 1]);
    press("Escape");
    expect(game.state).toBe("menu");
  });

  test("the list follows the choice, and a narrower one starts at its top", () => {
    open(1);
    press("ArrowDown", "ArrowDown", "ArrowDown", "ArrowDown", "ArrowDown", "ArrowDown", "ArrowDown");
    // Seven rows of eight tiles.
    expect(view().sel).toBe(56);
    const { y, h } = tileRect(56, view().scroll);
    // The tile's lower edge meets the grid's, so the list scrolled no further than it had to.
    expect(y + h).toBe(GRID.y + GRID.h);
    press("e");
    expect([view().sel, view().scroll]).toEqual([0, 0]);
    expect(new Set(shownEntries(view()).map(({ elem }) => elem)).size).toBe(1);
    // Drawing fills in the filters' buttons; without it the click below would find none.
    game.drawWiki(fakeContext().ctx);
    point(filterRect(0, filtersOf(CATEGORIES[1]).length), { clicked: true });
    expect(shownEntries(view())).toHaveLength(Wiki.entries("e").length);
  });

  // Spaces and capitals do not matter either. The second category finds nothing for the same
  // words, which shows that the search outlived the change, and a key pressed on the empty list
  // leaves the choice at 0.
  test("a search needs no accents and holds in every category", () => {
    open(5);
    view().q = " JARRON ";
    expect(shownEntries(view()).map(({ id }) => id)).toEqual(["vase"]);
    press("Escape");
    open(4);
    expect(shownEntries(view())).toEqual([]);
    press("ArrowRight");
    expect(view().sel).toBe(0);
  });

  test("the wheel turns what the pointer is on", () => {
    open(0);
    // Set by hand, so that there is text to scroll. Two notches of 24 make 48, which is cut to 40.
    view().detMax = 40;
    point(GRID, { wheel: 3 });
    expect([view().scroll, view().detScroll]).toEqual([60, 0]);
    point(DETAIL_TEXT, { wheel: 1 });
    point(DETAIL_TEXT, { wheel: 1 });
    expect([view().scroll, view().detScroll]).toEqual([60, 40]);
  });
});
