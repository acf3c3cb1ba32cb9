/*
 * Checks the market by day and the night market through the procedures a player calls, with the
 * clock stopped at chosen moments. Wares, bargains, gifts and opening hours all hang on the date,
 * so the tests move the clock and compare what is on show before and after. Balances are written
 * straight into the stored profile with give, and purchases are judged by the state that each call
 * answers with. The opening hours alone are tested without the backend, on the function that
 * reckons them.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { HOUR } from "../../core/clock";
import { G } from "../../namespace";
import { nightHours } from "../../sprites/night-hours";
import { edit, emptyBackend, player, setClock, type TestPlayer } from "../local-backend.fixture";
import type { ShopItem, ShopState } from "./market";
import type { NightMarketState } from "./night";

let ana: TestPlayer;

const shop = (): Promise<ShopState> => ana.call("glw_shop_state", { p_rot: true });
const buy = (id: string): Promise<ShopState> => ana.call("glw_shop_buy", { p_item: id });
const night = (): Promise<NightMarketState> => ana.call("glw_brigand_state", { p_rot: true });
const buyAtNight = (id: string): Promise<NightMarketState> => ana.call("glw_brigand_buy", { p_item: id });
const give = (fields: object): void => edit((db) => Object.assign(db.profiles[ana.id], fields));
/**
 * Only the made looks of the day count, as kind and rarity; the standing wares are left out.
 */
const rarities = (items: Pick<ShopItem, "rot" | "kind" | "data">[]): string[] =>
  items.filter(({ rot }) => rot).map(({ kind, data }) => `${kind} ${data.rar}`);

// The clock is stopped before Ana's profile is made, so her first day is always the same one.
beforeEach(async () => {
  emptyBackend();
  setClock("2027-03-20T12:00:00Z");
  ana = await player("Ana");
});

describe("the market", () => {
  it.each([
    ["2027-03-10", { pack_fichas_s: 7, pack_fichas_m: 18, pack_fichas_l: 42 }],
    ["2027-04-11", { frame_sombra: 28, trail_oro: 25, frame_oro: 21 }],
  ])("has the same three bargains for everybody on %s", async (date, prices) => {
    setClock(`${date}T12:00:00Z`);
    const { offers, items } = await shop();
    const cheaper = items.filter(({ now, price }) => now < price);
    // Compares the order too: the keys of prices stand in the order in which the offers must come.
    expect(offers).toEqual(Object.keys(prices));
    expect(Object.fromEntries(cheaper.map(({ id, now }) => [id, now]))).toEqual(prices);
  });

  it("shows sixteen made looks a day, which nobody can buy on the next", async () => {
    const first = (await shop()).items.filter(({ rot }) => rot);
    // Five looks for each of three kinds make fifteen; the sixteenth is a legendary of whichever
    // kind.
    const each = ["comun", "comun", "raro", "raro", "epico"];
    const kinds = ["frame", "title", "trail"].flatMap((kind) => each.map((rarity) => `${kind} ${rarity}`));
    expect(rarities(first)).toEqual([...kinds, expect.stringContaining("legendario")]);
    // Exact names, so that a change in how the day's looks are drawn shows up here.
    expect(first.slice(0, 3).map(({ id }) => id)).toEqual(["frame_f348", "frame_f960", "frame_f573"]);

    give({ gold_tickets: 1000 });
    expect((await buy(first[0].id)).gold).toBe(1000 - first[0].price);
    // The first moment of the next day in UTC, the same turn that reset announces.
    setClock("2027-03-21T00:00:00Z");
    // The second look was never bought, so it is the new day and not ownership that takes it away.
    expect((await shop()).items).not.toContainEqual(expect.objectContaining({ id: first[1].id }));
    await expect(buy(first[1].id)).rejects.toThrow("no_item");
  });

  it("takes the price once, and hands over what it sold", async () => {
    expect(await shop()).toMatchObject({ gold: 200, choice: 0, reset: "2027-03-21T00:00:00.000Z" });
    give({ gold_tickets: 40 });
    // The pack costs all 40 gold and adds 1000 to the 300 tokens of a new profile.
    expect(await buy("pack_mixto")).toMatchObject({ gold: 0, fichas: 1300, mega_tickets: 5 });
    await expect(buy("pack_mixto")).rejects.toThrow("not_enough_gold");

    give({ gold_tickets: 1000 });
    await buy("frame_oro");
    await expect(buy("frame_oro")).rejects.toThrow("owned");
    await buy("eleccion");
    // The frame costs 30 and each choice ticket 120. Unlike a frame, the ticket can be bought
    // again, and the tickets add up.
    expect(await buy("eleccion")).toMatchObject({ gold: 1000 - 30 - 240, choice: 2 });
    // Every plain object inherits a constructor, so a careless lookup by name would find something
    // to sell.
    await expect(buy("constructor")).rejects.toThrow("no_item");
  });

  it("lets players wear only what they own", async () => {
    const equip = (kind: unknown, key: unknown) => ana.call<ShopState>("glw_shop_equip", { p_kind: kind, p_id: key });
    await expect(equip("frame", "oro")).rejects.toThrow("not_owned");
    await buy("frame_oro");
    expect((await equip("frame", "oro")).eq.frame).toBe("oro");
    // As a property key, a list holding oro turns into the text oro, which she owns by now; it
    // must be refused all the same.
    await expect(equip("frame", ["oro"])).rejects.toThrow("not_owned");
    // Null takes off what is worn, but only for a real kind; this name would reach the object's
    // prototype.
    await expect(equip("__proto__", null)).rejects.toThrow("not_owned");
    expect((await equip("frame", null)).eq.frame).toBeNull();
  });

  it("turns a choice ticket into a creature of the catalogue that one lacks", async () => {
    const redeem = (id: string) => ana.call<{ key: string }>("glw_choice_redeem", { p_char: id });
    // A creature with an unlock key of its own, which a new player does not hold yet.
    const wished = G.CHARACTERS.find(({ unlock }) => unlock?.startsWith("mirl:"))!;
    const mega = G.CHARACTERS.find((char) => char.mega)!;
    await expect(redeem(wished.id)).rejects.toThrow("no_choice_ticket");
    give({ choice_tickets: 2 });
    // None of these refusals may use up a ticket: of the two given, one is left after the single
    // success below.
    for (const id of ["zappet", mega.id, "nobody"]) await expect(redeem(id)).rejects.toThrow("no_char");
    expect(await redeem(wished.id)).toMatchObject({ key: wished.unlock, state: { choice: 1 } });
    await expect(redeem(wished.id)).rejects.toThrow("owned");
    expect((await shop()).choice).toBe(1);
  });

  it("gives something every day, and more on the seventh in a row", async () => {
    const gift = () => ana.call<{ amount: number; streak: number }>("glw_shop_gift");
    // The preview tells what today's gift would be, without taking it.
    expect((await shop()).gift).toEqual({ can: true, streak: 0, next: 5, next_streak: 1 });
    const amounts: number[] = [];
    for (let day = 1; day <= 7; day++) {
      amounts.push((await gift()).amount);
      await expect(gift()).rejects.toThrow("already_claimed");
      // A number moves the clock on from where it stands, here by one day, so the loop ends on day
      // eight.
      setClock(24 * HOUR);
    }
    expect(amounts).toEqual([5, 5, 5, 5, 5, 5, 20]);
    // After the seventh day the streak goes on to 8, and the gift is back at 5.
    expect((await shop()).gift).toEqual({ can: true, streak: 7, next: 5, next_streak: 8 });
    // Day eight passes without a gift, so on day nine the streak starts again at 1.
    setClock(24 * HOUR);
    expect(await gift()).toMatchObject({ amount: 5, streak: 1 });
  });
});

describe("the night market", () => {
  // The market is open from 21:00 to 07:00 in Madrid, which is 20:00 UTC in winter and 19:00 in
  // summer. msLeft counts to the next change: to closing while open, to opening while closed. At
  // 05:30 UTC in January it is 06:30 there, so half an hour is left. When the clocks change during
  // the night, the same hours on the wall last nine or eleven real ones.
  it.each([
    ["in winter, a moment too early", "2027-01-15T19:59:59.500Z", false, 500],
    ["in winter", "2027-01-15T20:00:00Z", true, 10 * HOUR],
    ["in winter, before dawn", "2027-01-15T05:30:00Z", true, HOUR / 2],
    ["in summer", "2027-07-15T19:00:00Z", true, 10 * HOUR],
    ["in summer, at seven", "2027-07-15T05:00:00Z", false, 14 * HOUR],
    ["in the night that loses an hour", "2027-03-27T20:00:00Z", true, 9 * HOUR],
    ["in the night that gains one", "2027-10-30T19:00:00Z", true, 11 * HOUR],
  ])("keeps the hours of Madrid %s", (_, moment, open, msLeft) => {
    expect(nightHours(new Date(moment))).toEqual({ open, msLeft });
  });

  it("has nothing by day", async () => {
    // One minute before nine in the evening in Madrid.
    setClock("2027-01-15T19:59:00Z");
    expect(await night()).toMatchObject({ open: false, items: [], opens_at: "2027-01-15T20:00:00.000Z" });
    await expect(buyAtNight("bd_0052")).rejects.toThrow("brigand_closed");
  });

  it("shows the same wares from evening to morning, and others the night after", async () => {
    setClock("2027-07-15T19:00:00Z");
    const evening = await night();
    const fixed = evening.items.filter(({ rot }) => !rot).map(({ id }) => id);
    // The standing wares of this one night, in order; the ten made looks are counted apart.
    expect(fixed).toEqual(["bd_0034", "bd_0024", "bd_f_b", "bd_0052", "bd_0071", "bd_0112", "bd_t_agente", "bd_0202"]);
    expect(rarities(evening.items as ShopItem[])).toHaveLength(10);
    // 06:59 in Madrid, a minute before closing: the date has changed, but the night still bears
    // that of its evening.
    setClock("2027-07-16T04:59:00Z");
    expect(await night()).toMatchObject({ night: "2027-07-15", items: evening.items });
    setClock("2027-07-16T19:00:00Z");
    expect((await night()).items).not.toEqual(evening.items);
  });

  it("takes medals for what is there tonight", async () => {
    setClock("2027-07-15T19:00:00Z");
    const { items } = await night();
    // Dear enough that the 40 medals of a new profile show a clear drop.
    const dear = items.find(({ price }) => price >= 20)!;
    const absent = ["bd_0052", "bd_0053", "bd_0024", "bd_f_b", "bd_t_mano", "bd_tr_humo", "bd_t_agente", "bd_0112"];
    // The first of these wares that is not on show; bd_0052 is among tonight's, so the search goes
    // past it.
    const notThere = absent.find((id) => items.every((item) => item.id !== id));
    expect((await buyAtNight(dear.id)).medals).toBe(40 - dear.price);
    await expect(buyAtNight(dear.id)).rejects.toThrow("owned");
    await expect(buyAtNight(notThere ?? "nothing")).rejects.toThrow("not_tonight");
    give({ medals: 0 });
    // Another ware than the one just bought, which would be refused as owned and not for want of
    // medals.
    const other = items.find(({ id }) => id !== dear.id)!;
    await expect(buyAtNight(other.id)).rejects.toThrow("not_enough_medals");
  });
});
