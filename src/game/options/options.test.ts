/*
 * Plays the options screen with a fake drawing context, by keys and mouse, and checks what reaches
 * the settings, the bindings and the language. Before each test a new game opens the options from
 * the menu. The helpers feed G.Input and let the game step, and they find most places to click
 * through the layout functions that the screen is drawn with. G is shared between the tests, so
 * those on phones and on volume put back what they patch.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import type { Game, Rect } from "../game";
import { currentTab, isRow, itemsOf, type OptionItem, type RowItem } from "./items";
import { chipRects, dotRect, EDGE, pickerOf, trackRect } from "./layout";
import { OPTION_TABS, type SliderRow } from "./tabs";

/**
 * Taken once and used with the later games too, so the tests rest on G and step serving whichever
 * game was started last.
 */
const { G, step } = startGame({ seed: 1 });
let game: Game;

// Settings and language are put back because G outlives the game. Spanish is needed as tabs and
// messages are looked up by their Spanish text, and the pointer goes off the stage so that nothing
// is hovered.
beforeEach(() => {
  game = startGame({ seed: 1 }).game;
  game.ctx = fakeContext().ctx;
  step();
  G.Settings.reset();
  G.I18n.switch("es");
  game.openOptions("menu");
  point(-99, -99);
  step();
});

function press(...keys: string[]): void {
  for (const key of keys) {
    G.Input.press(key);
    step();
  }
}

const point = (x: number, y: number) => Object.assign(G.Input.mouse, { x, y });

/**
 * The first step sees the button go down, the second sees it let go, which is when a dragged
 * slider is saved.
 */
function click({ x, y, w, h }: Rect): void {
  point(x + w / 2, y + h / 2);
  Object.assign(G.Input.mouse, { clicked: true, down: true });
  step();
  G.Input.mouse.down = false;
  step();
}

const items = () => itemsOf(currentTab(game));
const open = (name: string) => Object.assign(game, { optTab: OPTION_TABS.findIndex((tab) => tab.name === name) });

/** Opens the tab with that setting, and selects its row. */
function select(key: string): OptionItem {
  for (let tab = 0; tab < OPTION_TABS.length; tab++) {
    game.optTab = tab;
    // Gives -1 on a tab without the setting, and the loop goes on to the next; a key found on no
    // tab ends in the throw.
    game.optIdx = items().findIndex((item) => isRow(item) && "key" in item.row && item.row.key === key);
    if (game.optIdx >= 0) return items()[game.optIdx];
  }
  throw new Error(`no row for ${key}`);
}

/** What a click must meet to change the setting to something else. */
function otherPlace(item: OptionItem): Rect {
  if (!isRow(item)) return item.rect;
  const { row, rect, line } = item;
  const edge = line ? EDGE.line : EDGE.row;
  // The first dot, or the second if English is already spoken, so that the click changes the
  // language.
  if (row.kind === "lang") return dotRect(pickerOf(rect).dots[G.I18n.is("en") ? 1 : 0]);
  // Clicks go to the middle of a rect, so a width of 20 meets the track 10 units from its left
  // end, near the minimum.
  if (row.kind === "sl") return { ...trackRect(rect, row, edge), w: 20 };
  if (row.kind !== "sw" || !row.names) return rect;
  // A value at index 0 leads to the second chip, one further along to the first.
  return chipRects(game.ctx, rect, row, edge)[row.values.indexOf(G.Settings[row.key]) ? 0 : 1];
}

describe("every setting changes by keyboard, and by mouse:", () => {
  // Read from the tabs while the tests are being collected, so a setting added there is covered
  // without a change here.
  const keys = OPTION_TABS.flatMap((tab) => itemsOf(tab)).flatMap((item) =>
    isRow(item) && "key" in item.row ? [item.row.key] : [],
  );

  // The default must be one that ArrowLeft can change; the click is then compared with what the
  // key left behind.
  test.each(keys)("%s", (key) => {
    const values = [G.Settings[key]];
    select(key);
    press("ArrowLeft");
    values.push(G.Settings[key]);
    click(otherPlace(select(key)));
    values.push(G.Settings[key]);
    expect([values[1] !== values[0], values[2] !== values[1]]).toEqual([true, true]);
  });
});

test("phones have a tab for their buttons in the controls' place, as long as they are played by touch", () => {
  const { is, touchUi } = G.Mobile;
  const tabs = () => OPTION_TABS.map(({ name }) => name);
  const before = tabs();
  Object.assign(G.Mobile, { is: true, touchUi: () => true });
  game.optSyncTabs();
  open("Táctil");
  const item = items()[1];
  click(otherPlace(item));
  expect([tabs()[3], G.Settings.touchAim]).toEqual(["Táctil", "dir4"]);
  G.Mobile.touchUi = () => false;
  // With touchUi answering no, the same call has to bring back the former list, even though is
  // still says phone.
  game.optSyncTabs();
  expect(tabs()).toEqual(before);
  Object.assign(G.Mobile, { is, touchUi });
});

test("a volume is heard while it is dragged, and saved when it is let go", () => {
  const save = vi.spyOn(G.Settings, "save");
  const heard: number[] = [];
  G.onSettingsChanged = () => heard.push(G.Settings.music);
  const { rect, row } = select("music") as RowItem & { row: SliderRow };
  const track = trackRect(rect, row);
  point(track.x + track.w / 2, track.y);
  Object.assign(G.Input.mouse, { clicked: true, down: true });
  step();
  // The drag holds 50 units left of the track, and the value stops at 0.
  point(track.x - 50, track.y);
  step();
  expect([heard, save.mock.calls.length]).toEqual([[0.5, 0], 0]);
  G.Input.mouse.down = false;
  step();
  expect(save).toHaveBeenCalledOnce();
  G.onSettingsChanged = undefined;
  save.mockRestore();
});

test("a new language is spoken at once; the page starts anew only where no run would be lost", async () => {
  const restart = vi.spyOn(G.I18n, "set").mockImplementation(() => {});
  game.startRun(G.CHARACTERS[0], { seed: 1 });
  game.winT = 200; // too late to be saved
  game.openOptions("pause");
  // The words are loaded beforehand, so the switch can be checked right after the key press.
  await G.I18n.load("en");
  select("lang");
  press("ArrowLeft");
  expect([G.I18n.lang, G.T("Opciones"), G.T("Volver")]).toEqual(["en", "Options", "Back"]);
  press("Escape");
  expect([game.state, restart.mock.calls.length]).toEqual(["pause", 0]);

  game.openOptions("menu");
  select("lang");
  press("ArrowRight", "Escape");
  // The restart may come some time after Escape, hence the wait. ArrowRight has led from en back
  // to es.
  await vi.waitFor(() => expect(restart).toHaveBeenCalledWith("es"));
});

test("sliders keep to their steps and ends", () => {
  select("fxOpacity");
  press("ArrowLeft");
  expect(G.Settings.fxOpacity).toBe(0.95);
  // More presses than needed: in steps of 0.05, 0.95 reaches 0.15 after 16, and the other four
  // meet the end. toBe also demands exact numbers, without leftovers of floating point.
  press(...Array<string>(20).fill("ArrowLeft"));
  expect(G.Settings.fxOpacity).toBe(0.15);
});

test("a tab's reset leaves every other setting alone", () => {
  Object.assign(G.Settings, { minimap: false, lang: "fr", music: 0.1, touchUi: "off" });
  open("Juego");
  // The numbers of RESET in layout.ts written out, so they have to move with it.
  click({ x: 16, y: 409, w: 178, h: 36 });
  expect(G.Settings).toMatchObject({ minimap: true, lang: "", music: 0.1, touchUi: "off" });
});

describe("keys and buttons:", () => {
  const capture = (key: string) => {
    press("Enter");
    G.Input.captureKey?.(key);
  };

  beforeEach(() => void open("Controles"));

  test("up and down keep to their column, and reach the mouse below", () => {
    const chosen = () => items()[game.optIdx];
    // Bounded by the number of items, so a goal out of reach fails the test instead of hanging it.
    const goDown = (isThere: () => boolean) => {
      for (let i = 0; i < items().length && !isThere(); i++) press("ArrowDown");
    };
    // From 0, right gives 1, up stays at 1 in the top line, and down gives 3.
    press("ArrowRight", "ArrowUp", "ArrowDown");
    expect(game.optIdx).toBe(3);
    goDown(() => isRow(chosen()));
    expect(chosen()).toMatchObject({ row: { key: "mouseShoot" } });
    press("ArrowUp");
    expect(chosen()).toMatchObject({ act: G.Input.ACTIONS.at(-1)?.id, slot: 0 });
    goDown(() => game.optIdx === 0);
    expect(game.optIdx).toBe(0);
  });

  test("a taken key changes its action, and one is told", () => {
    // Leads to entry 3, the second key of down, while w still belongs to up.
    press("ArrowDown", "ArrowRight");
    capture("w");
    expect([G.Input.bindsOf("up"), G.Input.bindsOf("down")]).toEqual([
      ["", ""],
      ["s", "w"],
    ]);
    expect(game.optMsg?.text).toBe("W: quitada de mover arriba");
    capture("Enter");
    capture("Escape");
    expect(G.Input.bindsOf("down")).toEqual(["s", "w"]);
    capture("Delete");
    expect(G.Input.bindsOf("down")).toEqual(["s", ""]);
  });

  test("a click ends the wait and does nothing else; a gamepad is not waited for long", () => {
    press("Enter");
    click(items()[4].rect);
    // Entry 0 is still selected because the click on entry 4 was used up in ending the wait.
    expect([game.optCap, game.optIdx, G.Input.captureKey]).toEqual([null, 0, null]);
    game.optIdx = items().findIndex(({ kind }) => kind === "pad");
    press("Enter");
    // At a difference of 480 frames the wait still goes on; the next step exceeds PATIENCE and
    // ends it.
    step(480);
    expect(game.optCap?.kind).toBe("pad");
    step(1);
    expect([game.optCap, G.Input.capturePad]).toEqual([null, null]);
  });
});
