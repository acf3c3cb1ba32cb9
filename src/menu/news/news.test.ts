/*
 * Drives the news carousel and the patch notes through a started game: which slides are shown, how
 * they turn, and what keys and clicks do to votes. Tests put rows straight into `G.Account.news`,
 * then press keys or click places worked out with the carousel's own rectangles. Game and carousel
 * are shared, so the pointer and the slide are set back before each test. What is drawn is checked
 * by the texts that a fake context collects.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { emptyDevice, openPage, pass, signUp } from "../../account/account.fixture";
import type { NewsRow } from "../../backend/desks/news";
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { PATCH_NOTES } from "../patches/patch-notes";
import { cardRect, carousel, onStage } from "./carousel";
import { accountRect, optionRect } from "./slide-draw";
import { newsFromRow, newsSlides } from "./slides";

const { step } = startGame({ seed: 1 });
let game: Game;

const poll = (changes: Partial<NewsRow> = {}): NewsRow => ({
  id: 7,
  sort: 10,
  active: true,
  kind: "poll",
  tag: "",
  col: "",
  title: "¿Qué más?",
  body: "",
  i18n: {},
  art: {},
  act: "",
  url: "",
  options: ["Jefes", "Objetos"],
  starts_at: null,
  ends_at: null,
  closed: false,
  counts: [1, 0],
  mine: null,
  ...changes,
});

function clickOption(place: number): void {
  // The option's rectangle is in card units and must be brought to the stage, where the pointer
  // lives; 5 inside the corner hits it.
  const { x, y } = onStage(optionRect(cardRect(), newsSlides()[carousel.index], place));
  Object.assign(G.Input.mouse, { x: x + 5, y: y + 5, clicked: true });
  step();
}

const texts = (row: NewsRow): string[] => {
  const { ctx, texts } = fakeContext();
  G.newsDraw(ctx, cardRect(), newsFromRow(row)!, 0);
  return texts;
};

beforeEach(async () => {
  vi.restoreAllMocks();
  emptyDevice();
  await openPage();
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false });
  Object.assign(carousel, { index: 0, turning: 0 });
  game = G.game;
  game.state = "menu";
  game.newsOpen = true;
  G.Account.newsAt = page.time();
  G.Account.ui = undefined;
});

test("what nobody translated stays Spanish", () => {
  // A blank title and a missing second option: each falls back alone, so the one translated option
  // is kept.
  const said = { title: " ", options: ["Des boss"] };
  G.I18n.lang = "fr";
  const slide = newsFromRow(poll({ i18n: { fr: said } }));
  // Set back at once, since the language is shared with what runs later.
  G.I18n.lang = "es";
  expect(slide).toMatchObject({ title: "¿Qué más?", options: ["Des boss", "Objetos"], col: "#ffd23c" });
});

test("without news from outside the game shows its own, the patch notes first", () => {
  G.Account.news = [];
  // A function, since the list must be asked for again after the build flag changes.
  const ids = () => newsSlides().map(({ id }) => id);
  expect(ids()).toEqual(["parche", "frances", "halloween", "zonas", "discord"]);
  page.globals.GLW_BUILD = "1"; // a release, and nobody has told it where its community is
  expect(ids()).not.toContain("discord");
  page.globals.GLW_BUILD = undefined;
});

test("pages turn round, and towards the page that was asked for", () => {
  G.Account.news = [poll({ id: 1 }), poll({ id: 2 }), poll({ id: 3 })];
  // Left from the first of three pages: (0 - 1 + 3) % 3 is 2.
  G.Input.press("ArrowLeft");
  step();
  expect(carousel).toMatchObject({ index: 2, way: -1, before: 0 });
  // Each step takes 1/18 off a turn that began at 1; the fractions need not add up exactly, hence
  // the near comparison.
  step(18);
  expect(carousel.turning).toBeCloseTo(0);
});

test("Enter votes for what the arrows chose, and closes the news under a resting pointer", async () => {
  await signUp("Robin");
  const vote = vi.spyOn(G.Account, "pollVote").mockResolvedValue({ ok: true });
  // Enter alone finds `byKeys` false and falls through to closing. After ArrowDown it votes, and
  // the step ends there, so the same Enter does not close the news as well.
  for (const [keys, votes, open] of [
    [["Enter"], 0, false],
    [["ArrowDown", "Enter"], 1, true],
  ] as const) {
    G.Account.news = [poll()];
    game.newsOpen = true;
    const { x, y } = onStage(optionRect(cardRect(), newsSlides()[0], 0));
    Object.assign(G.Input.mouse, { x: x + 5, y: y + 5 });
    // Lets the pointer's move be noticed before the keys, as a move clears what the keys chose.
    step();
    for (const key of keys) {
      G.Input.press(key);
      step();
    }
    expect([vote.mock.calls.length, game.newsOpen]).toEqual([votes, open]);
  }
});

test("a vote wants an account, counts at once, and not at all when it is refused", async () => {
  G.Account.news = [poll()];
  clickOption(1);
  expect([G.Account.toastMsg?.text, G.Account.news[0].counts]).toEqual(["Inicia sesión para votar", [1, 0]]);

  // Without an account there is one more place after the answers; pressing it closes the news and
  // opens the way to an account.
  const { x, y } = onStage(accountRect(cardRect(), newsSlides()[0]));
  const account = vi.spyOn(G.Account, "cardAction").mockResolvedValue();
  Object.assign(G.Input.mouse, { x: x + 5, y: y + 5, clicked: true });
  step();
  expect([account.mock.calls.length, game.newsOpen]).toEqual([1, false]);
  game.newsOpen = true;

  await signUp("Robin");
  G.Account.news = [poll()];
  // A refusal asks for the news again; this keeps that request from touching the row compared
  // below.
  vi.spyOn(G.Account, "fetchNews").mockResolvedValue(null);
  vi.spyOn(G.Account, "pollVote").mockResolvedValue({ ok: false, error: "cerrada" });
  clickOption(1);
  // The click has changed the row already; the refusal is dealt with only when `pass` lets the
  // answer arrive.
  expect(G.Account.news[0]).toMatchObject({ counts: [1, 1], mine: 1 });
  await pass(1);
  expect(G.Account.news[0]).toMatchObject({ counts: [1, 0], mine: null });
  expect(G.Account.toastMsg?.text).toBe("Esta encuesta ya está cerrada");
  expect(G.Account.fetchNews).toHaveBeenCalled();
});

test("a poll shows its results once it is answered or closed, and how long it lasts", () => {
  const inHours = (hours: number) => new Date(page.time() + 3_600_000 * hours).toISOString();
  expect(texts(poll({ closed: true }))).toEqual(expect.arrayContaining(["100 %", "ENCUESTA CERRADA · 1 voto"]));
  expect(texts(poll({ ends_at: inHours(47) }))).toEqual(expect.arrayContaining(["Termina en 47 h"]));
  // 0.025 hours are 90 seconds, told as 2 minutes.
  expect(texts(poll({ ends_at: inHours(0.025) }))).toEqual(expect.arrayContaining(["Termina en 2 min"]));
});

test("the newest patch notes call until they were opened", () => {
  // Only the newest note is newer than this one, hence the single NUEVO below. Opening marks the
  // newest as seen, while `prevSeen` keeps the old mark.
  G.Settings.patchSeen = PATCH_NOTES[1].id;
  expect(G.patchUnseen()).toBe(true);
  game.openPatches();
  expect([G.patchUnseen(), game.patchV?.prevSeen]).toEqual([false, PATCH_NOTES[1].id]);
  const { ctx, texts } = fakeContext();
  game.drawPatches(ctx);
  expect(texts.filter((text) => text === "NUEVO").length).toBe(1);
  G.Input.press("w"); // there is none above
  step();
  expect(game.patchV?.sel).toBe(0);
});
