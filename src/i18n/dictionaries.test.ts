/*
 * Checks the built-in translations from two sides. The first test reads the rows of TEXTS and
 * looks for contradictions between them; the second starts the game, gathers texts from its tables
 * and looks each one up in English and in French. Both collect what they find and compare it with
 * an empty list at the end, so that one run names all the faults.
 */
import { expect, it } from "vitest";
import { keyboardList, padList, touchList } from "../game/help/controls";
import { HELP_TABS } from "../game/help/tips";
import { OPTION_TABS } from "../game/options/tabs";
import { LEAGUE } from "../game/role-names";
import { MENU_ENTRIES } from "../menu/home/actions";
import { CATEGORIES } from "../menu/wiki/categories";
import { LIGA } from "../modes/league/data";
import { startGame } from "../start-game";
import { TEXTS } from "./dictionaries";

it("gives each text one translation, with the same places for values", () => {
  const known = new Map<string, string>();
  const faults: string[] = [];
  for (const [spanish, english, french] of TEXTS) {
    // English and French are compared as one string, so a Spanish text may stand in several rows
    // only if both translations agree.
    const both = `${english} / ${french}`;
    if ((known.get(spanish) ?? both) !== both) faults.push(`${spanish}: ${known.get(spanish)} or ${both}`);
    known.set(spanish, both);
    // A text without places gives null here, which makes an empty set.
    const places = new Set(spanish.match(/\{\d\}/g));
    // Looks for places that the Spanish lacks, such as {2} beside a text with only {0} and {1}. A
    // translation may leave a place out.
    const strangers = both.match(/\{\d\}/g)?.filter((place) => !places.has(place)) ?? [];
    if (strangers.length) faults.push(`${spanish}: ${strangers} stands for nothing`);
    if (/[¡¿\u00a0]/.test(english)) faults.push(`${spanish}: English has no such mark`);
  }
  expect(faults).toEqual([]);
});

/** What stands in tables, and is translated where it is drawn. */
function tabledTexts(): string[] {
  const { G } = startGame();
  const moves = Object.values(G.BOSSES).flatMap(({ moves = [], phase2 = [], phase3 = [] }) =>
    [...moves, ...phase2, ...phase3].map((move) => G.BossKit.moveText(move)),
  );
  const options = OPTION_TABS.flatMap(({ name, desc, rows }) => [
    ...[name, desc],
    ...rows.flatMap((row) => [row.label, row.desc ?? "", ...("names" in row ? (row.names ?? []) : [])]),
  ]);
  const help = HELP_TABS.flatMap(({ label, title, tips }) => [label, title, ...tips.map(({ text }) => text())]);
  const controls = [keyboardList(), padList(), touchList()].flatMap(({ rows, footer }) => [
    ...rows.map(([, label]) => label),
    footer,
  ]);
  const wiki = CATEGORIES.flatMap(({ name, sub }) => [name, sub]);
  const actions = G.Input.ACTIONS.flatMap(({ group, name }) => [group, name]);
  const menu = MENU_ENTRIES.map(({ label }) => label);
  const pages = CATEGORIES.flatMap(({ code }) => G.Wiki?.entries(code) ?? []).flatMap(({ name, desc, tags, rows }) => [
    ...[name, desc],
    ...tags.map(([text]) => text),
    ...rows.flat(),
  ]);
  // Texts that several tables share are looked up once.
  return [...new Set([...moves, ...options, ...help, ...controls, ...wiki, ...actions, ...menu, ...pages])];
}

it.each(["en", "fr"])("knows what stands in tables: %s", async (lang) => {
  // Gathered before the switch, since the help tips make their text at the moment they are called.
  const texts = tabledTexts();
  const { G } = startGame();
  await G.I18n.switch(lang);
  // Set around the loop alone, so that only these lookups are meant to be recorded in capd.
  G.query.i18ncap = "1";
  for (const text of texts) G.T(text);
  delete G.query.i18ncap;
  await G.I18n.switch("es");
  const cities = LIGA.GYMS.map(({ city }) => city);
  const names = new Set(["FPS", "30 FPS", LEAGUE.elite, LEAGUE.champion, ...cities]); // the same everywhere
  for (const [name] of Object.values(G.DEX)) names.add(name);
  // A piece may be a list: "A, B" passes only if A and B are both names that stay the same
  // everywhere.
  const isKnown = (piece: string) => piece.split(", ").every((name) => names.has(name));
  const missed = [...(G.I18n.capd ?? [])].flatMap(([text, { miss }]) => (miss.every(isKnown) ? [] : text));
  // Cleared so that the next language starts without this one's misses.
  G.I18n.capd = undefined;
  expect(missed, "not in any `texts*.en-fr.ts`").toEqual([]);
});
