/*
 * Checks the purse and the gift badge through a whole opened page with a signed-up player.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { emptyDevice, openPage, signUp } from "../account.fixture";

beforeEach(emptyDevice);

test("a newcomer's purse shows what can be spent, before any visit to a market", async () => {
  const account = await openPage();
  await signUp("Ana");
  expect([account.goldTickets(), account.medals()]).toEqual([200, 40]);
  expect((await account.shopState()).gold).toBe(200);
});

test("the gift's badge keeps the market's day, also while Madrid is a date ahead", async () => {
  // In Madrid it is 23:50 on 1 July.
  vi.setSystemTime("2027-07-01T21:50:00Z");
  const account = await openPage();
  await signUp("Ana");
  await account.shopGift();
  const ready = (time: string): boolean => {
    vi.setSystemTime(time);
    return account.shopGiftReady();
  };
  // At 23:00 UTC Madrid already has 2 July, yet the gift stays taken; it returns at midnight UTC.
  expect(["2027-07-01T23:00:00Z", "2027-07-02T00:00:00Z"].map(ready)).toEqual([false, true]);
});
