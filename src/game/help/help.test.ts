/*
 * Runs the help and the credits inside a started game: keys are pressed and steps taken, then the
 * page, the state or the credits' message is looked at. Every test begins with a new game and a
 * reset of the settings. Those on the credits put their own claim into the account, so they decide
 * whether it pays, fails or was paid before.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import type { Game } from "../game";
import { keyboardList } from "./controls";
import { creditLines } from "./credits-lines";
import { drawTip } from "./draw";
import { TIPS } from "./help";
import { HELP_TABS } from "./tips";

const { G, step } = startGame({ seed: 1 });
let game: Game;

beforeEach(() => {
  game = startGame({ seed: 1 }).game;
  step();
  G.Settings.reset();
});

function press(key: string): void {
  G.Input.press(key);
  step();
}

describe("every page of the help has room for its tips in", () => {
  test.each(["es", "en", "fr"])("%s", async (lang) => {
    await G.I18n.switch(lang);
    const { ctx } = fakeContext();
    // drawTip gets no way here, so the tips must fit in the first one, before any tightening. The
    // last gap of 16 does not count: a page with a legend has to end by 476, another by 508.
    const ends = HELP_TABS.map(({ tips, legend }) => {
      const end = tips.reduce((top, tip) => drawTip(ctx, game, tip, top), TIPS.y + 94);
      return end - 16 <= TIPS.y + TIPS.h - (legend ? 36 : 4);
    });
    G.I18n.switch("es");
    expect(ends).toEqual(HELP_TABS.map(() => true));
  });
});

test("the pages go round, and the last one read is there again next time", () => {
  game.state = "help";
  // Back from page 0: (0 + 5 - 1) % 5 = 4. Later `e` goes on from there to 5 % 5 = 0.
  press("q");
  expect(game.helpPage).toBe(4);
  press("Escape");
  expect(game.state).toBe("menu");
  game.state = "help";
  press("e");
  expect(game.helpPage).toBe(0);
});

test("the help tells the keys as they are bound", () => {
  G.Input.setBind("mute", 0, "");
  G.Input.setBind("bomb", 0, " ");
  G.Settings.mouseShoot = false;
  expect(Object.fromEntries(keyboardList().rows.map(([keys, label]) => [label, keys.join()]))).toMatchObject({
    Moverse: "W,A,S,D",
    Disparar: "↑,↓,←,→",
    Silenciar: "—",
    "Soltar un Sparkorb": "ESP",
    "Usar el objeto activo": "E",
  });
});

describe("who watches the credits to their end", () => {
  const watch = () => {
    const { ctx } = fakeContext();
    Object.assign(game, { state: "credits", creditsScroll: 0, creditsDone: false, creditsMsg: null });
    game.creditLines = game.buildCredits();
    game.drawCredits(ctx);
    // The claim is made 60 before the end. From 61, at 0.6 a step, the first step reaches 60.4 and
    // the second 59.8, so it takes both.
    game.creditsScroll = 20 * creditLines().length + 428 - 61;
    step(2);
  };
  const account = (claim: () => Promise<object>, claimed = false) =>
    Object.assign(G.Account!, { user: { id: "a" }, claimCreditsReward: claim, creditsClaimed: () => claimed });

  test("is paid once a visit", async () => {
    const claim = vi.fn(async () => ({ add_fichas: 540, add_tickets: 9 }));
    account(claim);
    watch();
    // With these, 101 steps move the roll 60.6, not yet past its end, so `creditsDone` alone holds
    // back a second claim.
    step(99);
    await vi.waitFor(() => expect(game.creditsMsg?.reward?.add_fichas).toBe(540));
    expect(claim).toHaveBeenCalledOnce();
  });

  test("may try again after a failure", async () => {
    account(() => Promise.reject({ userMsg: "Sin conexión" }));
    watch();
    await vi.waitFor(() => expect([game.creditsMsg?.text, game.creditsDone]).toEqual(["Sin conexión", false]));
  });

  test("is thanked where the reward was paid before", () => {
    const claim = vi.fn();
    account(claim, true);
    // No waiting here: the thanks are set before any promise is made.
    watch();
    expect([game.creditsMsg?.text, claim.mock.calls.length]).toEqual(["¡Gracias por ver los créditos!", 0]);
  });
});
