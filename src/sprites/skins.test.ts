/*
 * Checks costumes against one started game that all tests share: which are worn, which form is
 * drawn, and how dressed forms keep time. Choices lie in `G.Settings` and ownership in
 * `G.Account`, so both are set anew before each test. The costume code reads them at each call,
 * and needs no new setup.
 */
import { beforeEach, expect, test } from "vitest";
import type { FormKey } from "../data/creature";
import { fakeContext } from "../hud/kit/fake-context.fixture";
import { startGame } from "../start-game";

const { G } = startGame({ seed: 1 });
const Skins = G.Skins;

/** The account owns these, in this order. */
function own(...skins: string[]): void {
  // The order matters: without a pick, a creature wears the first costume that its account lists.
  const unlocks = Object.fromEntries(skins.map((skin) => [`skin:${skin}`, true]));
  G.Account = { profile: { unlocks }, syncSkinAvatar() {} } as unknown as typeof G.Account; // all that costumes ask of it
}

beforeEach(() => {
  Object.assign(G.Settings, { skinPick: {}, skinOff: {} });
  // `unheard_of` is in no table, so `owned` drops it.
  own("momia_0025", "unheard_of", "bruja_0025", "cuervo");
});

test("a creature wears one costume: the picked one, else the first, unless that is off", () => {
  const worn = () => Skins.active().join();
  expect(worn()).toBe("momia_0025,cuervo");
  Skins.setPick("0025s", "bruja_0025");
  expect(worn()).toBe("bruja_0025,cuervo");
  // Taking off marks both costumes of 0025 as off but keeps the pick, so `forDex` still names
  // bruja. Picking momia next clears momia's mark alone.
  Skins.setPick("0025", null);
  expect([worn(), Skins.forDex("0025")]).toEqual(["cuervo", "bruja_0025"]);
  Skins.setPick("0025", "momia_0025");
  expect([worn(), G.Settings.skinOff.bruja_0025]).toEqual(["momia_0025,cuervo", true]);
});

// Where no costume in the list fits the creature, a form with a base falls back to it; 0001s has
// none and stays. An empty list changes nothing.
test.each<[form: FormKey, skins: string[], drawn: FormKey]>([
  ["0025", ["cuervo", "momia_0025"], "0025kmomia"],
  ["0025s", ["momia_0025"], "0025kmomia"],
  ["0025kbruja", [], "0025kbruja"],
  ["0025kbruja", ["cuervo"], "0025"],
  ["0001s", ["cuervo"], "0001s"],
  ["0052bd", ["cuervo"], "0052"],
])("%s in %j is drawn as %s", (form, skins, drawn) => {
  expect(Skins.wear(form, skins)).toBe(drawn);
});

test("the profile's picture follows the costumes that are made by hand", () => {
  const changes = (form: FormKey) => Skins.avatarFor(form);
  // 0025 wears momia, yet its picture stays: seasonal costumes are marked `gen` and passed over.
  expect(["0122", "0122cv", "0025", "0001"].map(changes)).toEqual(["0122cv", null, null, null]);
  Skins.setPick("0122", null);
  expect([changes("0122"), changes("0122cv")]).toEqual([null, "0122"]);
});

test("dressed creatures keep their own time and their names", () => {
  const { totalFrames, hitTime, frameAt, anim, name } = G.Sprites;
  const raven = "0122cv";
  // Attack lasts 4 + 6 + 10 = 20 steps and hits on frame 1, after 4; Charge hits on frame 2, after
  // 6 + 6 = 12.
  expect([totalFrames(raven, "Attack"), hitTime(raven, "Attack"), hitTime(raven, "Charge")]).toEqual([20, 4, 12]);
  // Idle's first two frames take 14 + 10 steps, so step 24 opens frame 2; -1 wraps round to the
  // last frame, and an Attack that doesn't loop stays on its last.
  expect([frameAt(raven, "Idle", 24), frameAt(raven, "Idle", -1), frameAt(raven, "Attack", 99, false)]).toEqual([
    2, 3, 2,
  ]);
  expect(anim(raven, "Sleep")?.file).toBe("Faint-Anim.png");
  for (const { key, base, title } of Object.values(G.SKINS_GEN ?? {})) {
    expect([totalFrames(key, "Shoot"), hitTime(key, "Attack")]).toEqual([
      totalFrames(base, "Shoot"),
      hitTime(base, "Attack"),
    ]);
    expect(title.startsWith(`${name(base)} `)).toBe(true);
  }
});

test("a projectile that has not loaded leaves the shot as it is", () => {
  const { ctx, copies } = fakeContext();
  const shot = { skin: "cuervo", x: 0, y: 0, r: 5, life: 0, color: "#fff" };
  // The raven's picture has not arrived, and momia has no projectile at all; both answer false and
  // paint nothing.
  expect([Skins.drawShot(ctx, shot), Skins.drawShot(ctx, { ...shot, skin: "momia_0025" })]).toEqual([false, false]);
  expect(copies).toEqual([]);
});
