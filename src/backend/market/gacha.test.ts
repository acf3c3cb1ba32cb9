/*
 * Checks the draws for tokens and mega tickets, and the reward for the credits, by calling the
 * procedures as a signed-in player would. Each test starts from an empty backend with a fixed
 * seed, then writes the balances, waits and unlocks it needs straight into the stored profile
 * before it draws. Odds are measured over thousands of draws; rules are checked on single answers.
 * Two tests also narrow the list of creatures and set a switch on the shared G, and put both back
 * at their end.
 */
import { beforeEach, expect, test } from "vitest";
import type { Profile } from "../../account/profile";
import type { GachaPullResult, GachaResult } from "../../account/records";
import { G } from "../../namespace";
import { edit, emptyBackend, player, type TestPlayer } from "../local-backend.fixture";

let ana: TestPlayer;

beforeEach(async () => {
  emptyBackend(7);
  ana = await player("Ana");
});

/**
 * Merges into the stored profile: fields that are not named keep their value, but unlocks is
 * replaced as a whole.
 */
const set = (changes: Partial<Profile>) => edit(({ profiles }) => Object.assign(profiles[ana.id], changes));
/**
 * The count is unknown so that tests can send what the procedure must refuse.
 */
const pull = (p_count: unknown, p_region?: unknown) =>
  ana.call<GachaPullResult>("glw_gacha_pull", { p_count, p_region });
const pullMega = (p_count: unknown) => ana.call<GachaPullResult>("glw_gacha_pull_mega", { p_count });

const share = (rows: GachaResult[], test: (row: GachaResult) => unknown) => rows.filter(test).length / rows.length;
const held = (unlocks: string[]) => Object.fromEntries(unlocks.map((key) => [key, true as const]));

/** The longest row of draws without one of these ranks. */
function longestWait(rows: GachaResult[], ...ranks: string[]): number {
  // A wait is noted when a wanted rank ends it, so a run still open after the last row does not
  // count.
  const { waits } = rows.reduce(
    ({ now, waits }, { rarity }) =>
      ranks.includes(rarity) ? { now: 0, waits: [...waits, now] } : { now: now + 1, waits },
    { now: 0, waits: [0] },
  );
  return Math.max(...waits);
}

test("creatures come as often as promised", async () => {
  const rows: GachaResult[] = [];
  for (let i = 0; i < 600; i++) {
    // Waits start at 0 each round, so the first nine draws are pure chance; the tenth could meet
    // an epic wait of 9 and be forced. Emptied unlocks let shiny ones come again.
    set({ fichas: 270, pity_epic: 0, pity_legend: 0, unlocks: {} });
    rows.push(...(await pull(10)).results.slice(0, 9)); // the tenth may be one that had to come
  }
  const odds = ["legendary", "epic", "rare", "common"].map((rank) => share(rows, ({ rarity }) => rarity === rank));
  [0.01, 0.09, 0.3, 0.6].forEach((promised, i) => {
    // Four standard deviations are allowed. With 5400 rows that is about 0.005 for the legendary
    // 0.01 and 0.027 for the common 0.6.
    expect(Math.abs(odds[i] - promised)).toBeLessThan(4 * Math.sqrt((promised * (1 - promised)) / rows.length));
  });
  // The same four deviations, worked out for 0.06.
  expect(Math.abs(share(rows, ({ shiny }) => shiny) - 0.06)).toBeLessThan(0.013);
  expect(rows.every(({ id, rarity }) => G.charById(id)?.rarity === rarity)).toBe(true);
  expect(new Set(rows.map(({ id }) => id)).size).toBeGreaterThan(400);
});

test("nobody waits longer than promised", async () => {
  const rows: GachaResult[] = [];
  const megas: GachaResult[] = [];
  for (let i = 0; i < 120; i++) {
    // The waits are left alone here, so they run on from one ten to the next.
    set({ fichas: 270, mega_tickets: 9, unlocks: held(["mega:banner"]) });
    rows.push(...(await pull(10)).results);
    megas.push(...(await pullMega(10)).results);
  }
  // Exactly 9, not at most 9: the longest wait must be reached as well as kept to.
  expect(longestWait(rows, "epic", "legendary")).toBe(9);
  expect(longestWait(megas, "legendary")).toBe(9);
  // A legendary wait of 79 is looked at before the epic one, and a legendary draw sets both back
  // to 0.
  set({ fichas: 30, pity_epic: 5, pity_legend: 79 });
  expect(await pull(1)).toMatchObject({ results: [{ rarity: "legendary" }], pity_epic: 0, pity_legend: 0 });
  // A forced epic is a legendary one time in ten; with this seed it stays epic, so the legendary
  // wait goes on from 20 to 21.
  set({ fichas: 30, pity_epic: 9, pity_legend: 20 });
  expect(await pull(1)).toMatchObject({ results: [{ rarity: "epic" }], pity_epic: 0, pity_legend: 21 });
});

test("a draw costs its price, and gives back for what was owned", async () => {
  // The text "10" is refused as well, for a count must be a number that has a price.
  for (const count of [5, "10", undefined, -1]) await expect(pull(count)).rejects.toThrow("invalid_count");
  set({ fichas: 269 });
  await expect(pull(10)).rejects.toThrow("not_enough_fichas");
  // 269 would pay for one draw, but no creature lives in region 99. That is found before paying,
  // so the balance below is untouched.
  await expect(pull(1, 99)).rejects.toThrow("no_char");
  expect((await ana.call<Profile>("glw_ensure_profile")).fichas).toBe(269);

  // Shiny keys are held too; otherwise a shiny draw would count as new and refund nothing.
  const everybody = G.CHARACTERS.flatMap(({ id, unlock }) => [unlock ?? "", `shiny:${id}`]);
  set({ fichas: 270, unlocks: held(everybody) });
  const { results, fichas } = await pull(10, 3);
  const refunds = { legendary: 100, epic: 25, rare: 10, common: 5 };
  expect(results.every((row) => !row.new && !row.shiny && row.refund === refunds[row.rarity])).toBe(true);
  expect(results.every(({ id }) => G.charById(id)?.region === 3)).toBe(true);
  // The 270 tokens are all spent, so what is left is the refunds alone: ten commons would leave
  // 50.
  expect(fichas).toBe(results.reduce((sum, { refund }) => sum + refund, 0));
});

test("a shiny one is new to whoever owns the creature, once; the first creatures are owned from the start", async () => {
  const [first] = G.CHARACTERS;
  const others = G.CHARACTERS.filter((each) => each !== first);
  // With one creature in the pool, every rank falls back on it, whatever rank was rolled.
  G.CHARACTERS = [first];
  G.query.shiny = "1";
  set({ fichas: 60 });
  const key = `mirl:${first.id}`;
  expect(await pull(1)).toMatchObject({ results: [{ new: true, refund: 0, shiny: true, key }], fichas: 30 });
  const again = await pull(1);
  expect(again.results[0]).toMatchObject({ new: false, shiny: false, key });
  // The refund follows the rolled rank, not the creature's own, so its amount is left open.
  expect(again.results[0].refund).toBeGreaterThan(0);
  expect(again.unlocks).toMatchObject(held([key, `shiny:${first.id}`]));
  G.CHARACTERS = [first, ...others];
  delete G.query.shiny;
});

test("mega forms wait behind their boss, and have six special looks", async () => {
  set({ mega_tickets: 9 });
  // Nine tickets would be enough, so it is the missing banner that refuses.
  await expect(pullMega(1)).rejects.toThrow("mega_locked");
  const megas = G.CHARACTERS.filter(({ mega }) => mega);
  const others = G.CHARACTERS.filter(({ mega }) => !mega);
  // A single mega form makes all ten draws compete for the same six looks.
  G.CHARACTERS = [...others, megas[0]];
  G.query.especial = "1";
  set({ unlocks: held(["mega:banner"]) });
  const { results, unlocks, mega_tickets, fichas } = await pullMega(10);
  const key = megas[0].unlock;
  expect(
    results
      .slice(0, 6)
      .map(({ variant }) => variant)
      .sort(),
  ).toEqual([1, 2, 3, 4, 5, 6]);
  // From the second draw on the form itself is owned, yet a missing look still makes the row new.
  expect(results.slice(0, 6).every((row) => row.new && row.vkey === `${key}~${row.variant}` && unlocks[row.vkey])).toBe(
    true,
  );
  // Once no look is missing, even a sure special gives variant 0, and the row is a plain repeat
  // with a refund.
  expect(results.slice(6)).toMatchObject(Array(4).fill({ new: false, variant: 0, vkey: null, key }));
  expect(mega_tickets).toBe(0);
  // A new profile has 300 tokens, and mega draws take tickets alone.
  expect(fichas).toBe(300 + results.reduce((sum, { refund }) => sum + refund, 0));
  await expect(pullMega(1)).rejects.toThrow("not_enough_tickets");
  G.CHARACTERS = [...others, ...megas];
  delete G.query.especial;
});

test("the credits pay once", async () => {
  // 300 tokens from the first day and 540 for the credits make 840.
  const reward = { fichas: 840, mega_tickets: 9, add_fichas: 540, add_tickets: 9 };
  expect(await ana.call("glw_claim_credits_reward")).toMatchObject(reward);
  await expect(ana.call("glw_claim_credits_reward")).rejects.toThrow("already_claimed");
});

test("an old profile without currencies has those of the first day", async () => {
  set({ fichas: undefined, pity_epic: undefined, pity_legend: undefined });
  const { fichas, pity_legend } = await pull(1);
  // 300 less the price of 30; a refund may come on top, hence no exact sum.
  expect(fichas).toBeGreaterThanOrEqual(270);
  expect(pity_legend).toBeLessThanOrEqual(1);
});
