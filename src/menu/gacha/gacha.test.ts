/*
 * Plays the gacha as a player would: keys and pointer go into G.Input, the game is stepped by
 * hand, and the expectations read the gacha's record, the account's balance and the settings. One
 * game is started for all tests, so the setup before each of them empties the device, signs in a
 * new guest and opens the screen afresh. Where a test needs a certain creature, `reveal` replaces
 * a single answer of the account. The order in which orbs open and the looks they pass through are
 * checked directly on the functions that work them out.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { emptyDevice, openPage, pass } from "../../account/account.fixture";
import type { GachaResult } from "../../account/records";
import type { AudioModule } from "../../core/sound/audio";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import type { Pulls } from "./banners";
import type { GachaRecord } from "./gacha";
import { AGAIN, bannerCard, CHOOSE, PULL_BUTTONS } from "./layout";
import { orbLook, resultFormKey } from "./results";
import { layoutReveal } from "./reveal/timeline";

const { step } = startGame({ seed: 1 });
let game: Game;
/**
 * Read anew at each call, because openGacha puts a new record in place of the old one and a kept
 * reference would go stale.
 */
const record = () => game.gacha as GachaRecord;

/**
 * Each key gets a step of its own, so "d", "a", "Enter" moves the focus to ten draws, back to one,
 * and only then confirms.
 */
function press(...keys: string[]): void {
  for (const key of keys) {
    G.Input.press(key);
    step();
  }
}

/**
 * Three units inside the rectangle's corner. Afterwards the pointer is put far off the stage, so
 * that no later step finds it resting on something.
 */
function click({ x, y }: { x: number; y: number }): void {
  Object.assign(G.Input.mouse, { x: x + 3, y: y + 3, clicked: true });
  step();
  Object.assign(G.Input.mouse, { x: -999, y: -999 });
}

beforeEach(async () => {
  vi.restoreAllMocks();
  emptyDevice();
  await openPage();
  await G.Account.signInAsGuest();
  game = G.game;
  Object.assign(G.Settings, { selectedChar: "zappet", shinyOn: {}, megaVar: {} });
  // The banner chosen last outlives the record; without this, a test would begin on the banner its
  // forerunner left behind.
  game.gachaRegion = undefined;
  game.openGacha();
  step();
});

const common = G.CHARACTERS.filter(({ rarity, mega }) => rarity === "common" && !mega);
/**
 * The changes are spread last and win over the defaults. `place` picks another common creature, so
 * that ten results can differ.
 */
const drawn = (changes: Partial<GachaResult> = {}, place = 0): GachaResult => {
  const { id, dex } = common[place];
  return { id, dex, rarity: "common", new: true, refund: 0, key: `mirl:${id}`, shiny: false, ...changes };
};

/** The account's next answer; everything after it is real. */
async function reveal(...results: GachaResult[]): Promise<void> {
  vi.spyOn(G.Account, "gachaPull").mockResolvedValueOnce({ results, fichas: 0, unlocks: {} });
  void game.gachaPull(results.length as Pulls);
  await pass(3);
}

const WAYS: [device: string, draw: () => void, choose: () => void][] = [
  ["keys", () => press("d", "a", "Enter"), () => press("d", "Enter")],
  ["the pointer", () => click(PULL_BUTTONS[1]), () => click(CHOOSE)],
];

test.each(WAYS)("with %s, a creature is drawn, paid, and played right after", async (_, draw, choose) => {
  draw();
  expect([record().phase, record().res]).toEqual(["waiting", null]);
  // The waiting phase has an empty step, so Escape neither leaves the screen nor calls off the
  // draw.
  press("Escape");
  expect(game.state).toBe("gacha");
  await pass(3);
  const [{ id, refund }] = record().res!.results;
  // The refund is read from the result, so the sum holds whether or not the creature was already
  // there.
  expect([record().phase, G.Account.fichas()]).toEqual(["reveal", 270 + refund]);
  press("Escape");
  step(2);
  expect(record().phase).toBe("result");
  choose();
  expect([record().phase, game.selectedChar().id]).toEqual(["idle", id]);
});

test("what cannot be drawn says why, and costs nothing", async () => {
  const told = () => [record().phase, record().err, G.Account.fichas()];
  press("d", "Enter");
  await pass(3);
  press("Enter");
  step(2);
  const left = G.Account.fichas()!;
  expect(left).toBeLessThan(270);
  click(AGAIN[10]);
  expect(record().phase).toBe("result"); // still there to be looked at
  press("Escape");
  expect(told()).toEqual(["idle", "No tienes fichas suficientes", left]);

  // Going up from banner 0 wraps round: (0 - 1 + 10) % 10 = 9, the mega banner. The Enter right
  // after it falls within `breath`, so the earlier message still stands.
  press("w", "Enter");
  expect(record()).toMatchObject({ region: G.MEGA_REGION, err: "No tienes fichas suficientes" }); // too soon to mean it
  step(40);
  press("Enter");
  expect(record().err).toMatch(/^Banner bloqueado: derrota a \S+ Acorazado \(/);
  // Long enough for errT to run down to zero, the step at which updateGacha clears the message.
  step(200);
  expect(record().err).toBeNull();

  // Down from 9 wraps to (9 + 1 + 10) % 10 = 0, and "a" moves the focus back from ten draws to
  // one.
  press("s", "a");
  expect(record().region).toBe(0);
  G.Account._mock?.setNet(false);
  press("Enter");
  await pass(15);
  expect(told()).toEqual(["idle", "Sin conexión: inténtalo de nuevo", left]);
});

test("a device that lets no picture be read shows the whole machine", () => {
  // At frame 0 the idle swing is 0.06 * sin(0) = 0 and the orb would stand upright; here it is
  // 0.06 * sin(1.5), almost its widest.
  game.frame = 60; // its orb leans over
  const { ctx, texts } = fakeContext();
  game.drawGacha(ctx);
  expect(texts).toEqual(expect.arrayContaining(["PROBABILIDAD", "TIRAR ×1", "TIRAR ×10", "Volver"]));
});

test("an answer for a screen that was left is never shown", async () => {
  press("Enter");
  // Opening again swaps the record while the draw is still on its way, so its answer has to find
  // that its record is no longer the current one.
  game.openGacha();
  await pass(3);
  expect([record().phase, record().res]).toEqual(["idle", null]);
});

test("the banner chosen last is there again", () => {
  // The click lands at y = 411, above the drawn edge of a low card at 420 but within the area that
  // answers.
  click(bannerCard(4, 10));
  press("Escape");
  expect(game.state).toBe("menu");
  game.openGacha();
  expect(record().region).toBe(4);
});

test("a special look is put on with the creature", async () => {
  const { id } = drawn();
  await reveal(drawn({ shiny: true }));
  press("Enter");
  step(2);
  click(CHOOSE);
  expect(G.Settings.shinyOn).toEqual({ [id]: true });

  const mega = G.CHARACTERS.find((char) => char.mega)!;
  await reveal(drawn({ id: mega.id, dex: `${mega.dex}~3`, variant: 3, shiny: true, rarity: "epic" }));
  press("Enter");
  step(2);
  click(CHOOSE);
  // A mega's special look is kept as a number in megaVar; shinyOn still holds just the first
  // creature, although this result is shiny too.
  expect([G.Settings.shinyOn, G.Settings.megaVar]).toEqual([{ [id]: true }, { [mega.id]: 3 }]);
});

test("an orb climbs a rank with each change, up to what it holds", () => {
  const shiny = drawn({ shiny: true });
  const looks = (result: GachaResult) => [0, 1, 2, 3].map((level) => orbLook(result, level));
  // The shiny look takes the place of the last step, even for a common creature.
  expect(looks(shiny)).toEqual([0, 1, 2, "shiny"]);
  expect(looks(drawn({ rarity: "legendary" }))).toEqual([0, 1, 2, 3]);
  expect(resultFormKey(shiny)).toBe(`${shiny.dex}s`);
});

test("of ten, the best open last, after a moment of suspense", () => {
  const commons = Array.from({ length: 10 }, (_, i) => drawn({ new: false, refund: 5 }, i));
  const opened = (results: GachaResult[]) => {
    const { slots, end } = layoutReveal(results, 10);
    return [...slots]
      .sort((a, b) => a.open - b.open)
      .map(({ i, open }) => `${i}:${open}`)
      .concat(String(end));
  };
  // The openings are 16 steps apart: 150 + 9 * 16 = 294 for the tenth, and the end comes 56 steps
  // later.
  expect(opened(commons)).toEqual([
    "4:150",
    "5:166",
    "6:182",
    "7:198",
    "8:214",
    "9:230",
    "3:246",
    "2:262",
    "1:278",
    "0:294",
    "350",
  ]);
  // The legendary gives up its place in the order, so the ninth common opens at 150 + 8 * 16 =
  // 278. It follows after 42 steps instead of 16, at 320, and the end moves to 376.
  const lucky = commons.with(6, drawn({ rarity: "legendary" }, 6));
  expect(opened(lucky).slice(-3)).toEqual(["0:278", "6:320", "376"]);
});

/**
 * `satisfies` checks the names against the audio module and keeps them as literals, which spyOn
 * needs to accept them.
 */
const HEARD = ["select", "item", "coin", "confirm", "win", "evolve", "cry"] satisfies (keyof AudioModule)[];

/** Step and cue, from the first step to the last. */
function listen(steps: number): string[] {
  const heard: string[] = [];
  // The step is read when the cue sounds, not when the spy is set. A cue heard before this call is
  // not in the list.
  for (const cue of HEARD) vi.spyOn(G.Audio, cue).mockImplementation(() => void heard.push(`${record().t} ${cue}`));
  step(steps);
  return heard;
}

test("a reveal is heard at its steps, and a skipped one no more", async () => {
  await reveal(drawn({ new: false }));
  expect(listen(230)).toEqual(["2 select", "40 select", "70 select", "100 select", "130 coin", "130 cry", "172 coin"]);
  await reveal(drawn({ shiny: true }));
  expect(listen(230)).toEqual([
    "2 select",
    "40 item",
    "70 item",
    "100 item",
    "130 win",
    "130 evolve",
    "130 cry",
    "172 coin",
    "206 confirm",
  ]);
  await reveal(drawn());
  // Past the cues at 2 and 40; those from step 70 on are still to come when Enter skips the
  // reveal.
  step(50);
  press("Enter");
  expect(listen(230)).toEqual([]);
  expect(record().phase).toBe("result");
});
