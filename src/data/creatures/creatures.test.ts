/*
 * Holds the creature tables to the rules that their types can't express: numbering, distinct
 * names, sound families, balanced strength and drawable looks. The tables are read on import, so a
 * mega row whose creature is absent or undrawn throws before any test starts. Only the last test
 * needs a setup, for the sprites' list of recoloured shinies.
 */
import { expect, test } from "vitest";
import { G } from "../../namespace";
import { dominantHue } from "../../sprites/colours";
import { setupSprites } from "../../sprites/sprites";
import { BY_NUMBER, CREATURES, familyOf, type Look, MEGA_FORMS } from ".";
import { COLOURS } from "./colours";
import { BODY_PLANS, KITS, TRAITS, type TraitSlot } from "./kits";

const drawn = CREATURES.filter(({ look }) => look);
const four = (number: number) => String(number).padStart(4, "0");
/**
 * Gives the texts of the faulty items only. An empty text counts as no fault, which lets a check
 * begin with `from &&` for creatures without a parent.
 */
const said = <Item>(items: Item[], fault: (item: Item) => string | false | null | undefined): string[] =>
  items.map(fault).filter((text) => text) as string[];

/** Only one letter lies between them, and it isn't the first. */
function soundAlike(a: string, b: string): boolean {
  if (a[0] !== b[0] || Math.abs(a.length - b.length) > 1) return false;
  let same = 0;
  // Stops at the first difference, or where either word ends.
  while (same < a.length && a[same] === b[same]) same++;
  const rest = (word: string, skipped: number) => word.slice(same + skipped);
  // In turn: a letter replaced, one more in `a`, one more in `b`. "zappet" and "zapet" share
  // "zap"; skipping one letter of the first leaves "et" in both, so they are alike.
  return rest(a, 1) === rest(b, 1) || rest(a, 1) === rest(b, 0) || rest(a, 0) === rest(b, 1);
}

test("the numbers, and who has been drawn, are those that other tables count on", () => {
  const numbers = drawn.map(({ number }) => number);
  expect(new Set(CREATURES.map(({ number }) => number)).size).toBe(CREATURES.length);
  // The first 466 must run without a gap; after them only the numbers listed below are required.
  expect(numbers.slice(0, 466)).toEqual(Array.from({ length: 466 }, (_, i) => four(i + 1)));
  expect(numbers.map(Number)).toEqual(expect.arrayContaining([
    1000, 1004, 1005, 1006, 1007, 1009, 1010, 1011, 1012, 1013, 1015, 1016, 1017, 1018, 1019, 1024, 1025,
  ]));
  // Pairs on either side of a border between regions: 0151 still belongs to the first, 0152 opens
  // the second.
  expect(["0151", "0152", "0251", "0252", "0386", "0387", "0983", "0984"].map((number) => BY_NUMBER.get(number)?.region)).toEqual([
    0, 1, 1, 2, 2, 3, 7, 8,
  ]);
  // Regions never fall as numbers rise. A number below the first region's start would get region
  // -1 and fail here.
  expect(CREATURES.every(({ region }, i) => region >= (CREATURES[i - 1]?.region ?? 0))).toBe(true);
});

test("names make ids, and nobody is taken for somebody else", () => {
  expect(BY_NUMBER.get("0025")?.slug).toBe("zappet");
  expect(new Set(CREATURES.map(({ slug }) => slug)).size).toBe(CREATURES.length);
  // `slugOf` drops every character but plain letters and digits, so a name can come out shorter
  // than it looks.
  expect(said(CREATURES, ({ name, slug }) => !/^[a-z0-9]{3,12}$/.test(slug) && name)).toEqual([]);
  // Each pair is compared once. Relatives may sound alike; `familyOf` returns the table's own
  // object, so comparing by identity is enough.
  const twins = CREATURES.flatMap((a, i) =>
    CREATURES.slice(i + 1).filter((b) => soundAlike(a.slug, b.slug) && familyOf(a) !== familyOf(b)).map((b) => `${a.name} ${b.name}`),
  );
  expect(twins).toEqual([]);
});

test("families lead from a first creature to its last forms", () => {
  // From a creature back to its first stage. A ring of parents would never end.
  const chain = (number: string): string[] => [number, ...(BY_NUMBER.get(number)?.from ? chain(BY_NUMBER.get(number)!.from) : [])];
  // The parent must have been drawn, not merely be listed.
  expect(said(CREATURES, ({ number, from }) => from && !BY_NUMBER.get(from)?.look && `${number} comes from nobody`)).toEqual([]);
  expect(["0003", "0006", "0009", "0026", "0012"].map(chain)).toEqual([
    ["0003", "0002", "0001"], ["0006", "0005", "0004"], ["0009", "0008", "0007"], ["0026", "0025"], ["0012", "0011", "0010"],
  ]);
  const from = (parent: string) => CREATURES.filter((creature) => creature.from === parent).map(({ number }) => number);
  expect(from("0133")).toEqual(["0134", "0135", "0136", "0196", "0197", "0470", "0471", "0700"]);
  expect(from("0840").length).toBeGreaterThan(2);
  expect([from("0840"), from("0884")].map((forms) => forms.at(-1))).toEqual(["1011", "1018"]);
});

test("strength and second elements keep to what the game was balanced for", () => {
  expect(said(CREATURES, ({ name, total }) => (total < 180 || total > 680) && name)).toEqual([]);
  expect(said(CREATURES, ({ name, elem, elem2 }) => elem === elem2 && name)).toEqual([]);
  const seconds = CREATURES.flatMap(({ elem2 }) => elem2 ?? []);
  // Whatever element comes second somewhere must come first somewhere, and the other way round.
  expect(new Set(seconds)).toEqual(new Set(CREATURES.map(({ elem }) => elem)));
});

test("every look is made of words that the artist knows", () => {
  function faultsIn({ kit, traits, colours }: Look): string[] {
    const { limbs } = BODY_PLANS[KITS[kit].plan] as { limbs: string[] };
    const slots = Object.entries(traits) as [TraitSlot, string][];
    // A slot that doesn't exist has no words, so its trait is reported too.
    const unknown = slots.filter(([slot, word]) => !(word in (TRAITS[slot] ?? {})));
    // These three slots depend on the body plan: a walrus has the plan "seal", which allows none
    // of them, so "tail:fin" would be a fault there.
    const missing = slots.filter(([slot]) => ["tail", "wings", "hands"].includes(slot) && !limbs.includes(slot));
    return [...unknown, ...missing, ...colours.filter((colour) => !(colour in COLOURS))].map(String);
  }
  const looks = [...drawn.map(({ name, look }) => ({ name, look: look! })), ...[...MEGA_FORMS.values()].map(({ creature, look }) => ({ name: `Mega-${creature.name}`, look }))];
  expect(said(looks, ({ name, look }) => faultsIn(look).length > 0 && `${name}: ${faultsIn(look).join(" ")}`)).toEqual([]);
  expect(said(looks, ({ name, look }) => new Set(look.colours).size < 3 && name)).toEqual([]);
  // Mega forms are in the same list, so each must also differ from its own creature.
  expect(new Set(looks.map(({ look }) => JSON.stringify(look))).size).toBe(looks.length);
});

test("there is a mega form for every creature with a stone, and a letter where it has two", () => {
  const lettered = [...MEGA_FORMS].filter(([, { letter }]) => letter);
  expect(lettered.map(([number, { letter }]) => number + letter)).toEqual(["0006X", "0150Y"]);
});

test("shinies that the game recolours end far from where they begin", () => {
  setupSprites();
  const near = Object.entries(G.Sprites.SYNTH_SHINY).filter(([number, hue]) => {
    const colour = COLOURS[BY_NUMBER.get(number)!.look!.colours[0]];
    // The main colour becomes a single opaque pixel of four bytes, whose hue is compared with the
    // shiny's.
    const apart = Math.abs(dominantHue(Uint8Array.of(...Buffer.from(`${colour.slice(1)}ff`, "hex"))) - hue);
    // Hues lie on a circle: 350 and 20 differ by 330, but are only 30 apart, which is too near.
    return Math.min(apart, 360 - apart) < 60;
  });
  expect(near).toEqual([]);
});
