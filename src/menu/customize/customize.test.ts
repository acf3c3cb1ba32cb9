/*
 * Drives the dressing-up panel through a whole running game: keys are pressed, steps are run, and
 * the lists, the names and the account are looked at afterwards. One game serves all the tests, so
 * `beforeEach` empties the device, signs up anew and opens the panel again on its first tab.
 * Unlocks are written straight into the loaded profile; a test that really puts something on must
 * copy them to the backend as well.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { emptyDevice, openPage, pass, signUp } from "../../account/account.fixture";
import { edit } from "../../backend/local-backend.fixture";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { choiceName, choicesOf } from "./options";

const { step } = startGame({ seed: 1 });

/**
 * A step after each key lets the game answer one press before the next one comes.
 */
function press(...keys: string[]): void {
  for (const key of keys) {
    G.Input.press(key);
    step();
  }
}

function hold(...keys: string[]): void {
  Object.assign(G.Account.profile!.unlocks, Object.fromEntries(keys.map((key) => [key, true])));
}

beforeEach(async () => {
  vi.restoreAllMocks();
  emptyDevice();
  await openPage();
  await signUp("Robin");
  await pass(1);
  // Far off the screen, so that no cell lies under the pointer and only keys move the focus.
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false });
  G.game.ctx = fakeContext().ctx;
  G.game.openProfile();
  // Opening keeps the tab that was last used, and the game outlives each test, so the tab is put
  // back by hand.
  G.game.custTab = 0;
  press("c");
});

test("fixed looks come first, then made ones with the rarest in front", () => {
  // The first of the keys f0 to f1199 that has this rarity.
  const rarest = (rarity: string) =>
    Array.from({ length: 1200 }, (_, n) => `f${n}`).find((key) => G.CosGen.spec(key)?.rar === rarity)!;
  const made = ["comun", "legendario", "raro", "epico"].map(rarest);
  hold(...made.map((key) => `frame:${key}`), "frame:fuego", "frame:oro", "trail:oro");
  // Both fixed frames follow the shop's order, though "fuego" was unlocked first.
  expect(choicesOf("frame")).toEqual([null, "oro", "fuego", made[1], made[3], made[2], made[0]]);
  expect(choicesOf("title")).toEqual([null]);
});

test("the picture that is worn is always among the pictures, and crew pictures are", () => {
  hold("avatar:0052bd");
  G.Account.profile!.avatar_dex = "0150";
  expect(choicesOf("avatar").slice(0, 2)).toEqual(["0150", "0052bd"]);
});

test("wares are named as the markets name them, without their quotes", () => {
  const names = [choiceName("frame", "oro"), choiceName("frame", "brigand"), choiceName("trail", "humo_brigand")];
  expect([...names, choiceName("title", null)]).toEqual(["Marco Dorado", "Marco B", "Humo Brigand", "Ninguno"]);
});

test("one change at a time, none for what is worn already, and a failure changes nothing", async () => {
  const equip = vi.spyOn(G.Account, "shopEquip");
  hold("frame:oro", "frame:fuego");
  // The change is made by the backend, which has its own copy of the unlocks.
  edit((db) => Object.assign(db.profiles[G.Account.user!.id].unlocks, G.Account.profile!.unlocks));
  press("e", "Enter"); // "none" is worn
  expect(equip).not.toHaveBeenCalled();
  // The second Enter comes while the first change is still being saved, so it must not lead to a
  // second call.
  press("d", "Enter", "Enter");
  await pass(1);
  expect([equip.mock.calls, G.Account.equipped().frame]).toEqual([[["frame", "oro"]], "oro"]);
  equip.mockRejectedValueOnce(new Error("not_owned"));
  press("d", "Enter");
  await pass(1);
  expect(G.game.custMsg).toMatchObject({ err: true });
  expect([G.Account.equipped().frame, G.game.custBusy]).toEqual(["oro", false]);
});
