/*
 * Checks what the display over play tells the player, by reading back what was drawn instead of
 * comparing pictures. Each test starts its own run with startRun, changes the player or the game
 * directly, and then calls the function concerned. Drawing goes to a fake context that records the
 * texts and copied pictures, while rules such as refusal, nameOf and evolutionChain are asked for
 * their answers without one. Surfaces are replaced once, as the module loads, so that panels which
 * keep a picture of themselves can paint in the tests as well.
 */
import { expect, test } from "vitest";
import { page } from "../../core/page";
import type { CharacterDef } from "../../data/creature";
import { startRun } from "../../game/run/run.fixture";
import { evolutionChain } from "../inventory/evolution-chain";
import { fakeContext } from "../kit/fake-context.fixture";
import { refusal } from "../prompts/pedestal-facts";
import { nameOf } from "./party";

/** Surfaces that can be painted on, though nobody looks at them. */
page.surface = (width, height) =>
  ({ width, height, getContext: () => fakeContext().ctx }) as unknown as HTMLCanvasElement;

test("the map shows what the party may know", () => {
  const { G, game, player } = startRun();
  const { nodes, start } = game.floor!;
  const all = Object.values(nodes).filter(({ hidden }) => !hidden);
  const open = all.filter(({ type }) => type !== "secret");
  // A door holds the key of the node behind it, so this lists the rooms next to the start, without
  // the secret ones.
  const besideStart = Object.values(nodes[start].doors).filter((key) => nodes[key].type !== "secret");
  const shown = (): number => {
    let cells = 0;
    // Counts the icons instead of drawing them: one call stands for one room shown.
    G.HUD.minimapIcon = () => void cells++;
    G.HUD.minimap(fakeContext().ctx, game);
    return cells;
  };
  // The one is the start room itself.
  expect(shown()).toBe(1 + besideStart.length);
  const panel = [G.HUD.mmLeft, G.HUD.mmBottom];
  player.flags.mapa = 1;
  expect(shown()).toBe(open.length);
  // Comes on top of the first flag, and adds the secret rooms to the open ones.
  player.flags.zahori = 1;
  expect(shown()).toBe(all.length);
  // The curse outdoes both flags, which are still set: a single room is left.
  game.floorDef = { ...game.floorDef!, curse: "perdido" };
  expect(shown()).toBe(1);
  // Revealing this very floor outdoes the curse in turn.
  game.revealFloor = game.floorIndex;
  expect(shown()).toBe(all.length);
  // The panel's edges stay as they were with few rooms known, so what is placed against them does
  // not jump.
  expect([G.HUD.mmLeft, G.HUD.mmBottom]).toEqual(panel);
});

test("a number that changes and stays changed shows by how much; a quiet column is one picture", () => {
  const { G, game, player } = startRun();
  const draw = (times: number): string[] => {
    const { ctx, texts } = fakeContext();
    for (let i = 0; i < times; i++) G.HUD.statsColumn(ctx, game);
    return texts;
  };
  // The first frame takes the numbers as they are, without showing a change.
  draw(40);
  player.bonus.dmg += 1;
  // One frame short of the 24 for which a new value must hold. The column is still a copied
  // picture, hence no text at all.
  expect(draw(23)).toEqual([]);
  expect(draw(40)).toContain("+1.00");
  player.bonus.dmg += 0.5;
  // The second change comes while the first still shows, so the two add up: 1 + 0.5.
  expect(draw(30)).toContain("+1.50");
  // Longer than the 170 frames that a change shows, so the column is quiet again.
  draw(250);
  const { ctx, texts, copies } = fakeContext();
  G.HUD.statsColumn(ctx, game);
  expect([texts.length, copies.length]).toEqual([0, 1]);
});

test("the active item shows the key that it is bound to", () => {
  const { G, game, player } = startRun();
  player.active = G.ACTIVES.find(({ charge }) => charge) ?? null;
  G.Input.setBind("active", 0, "x");
  const { ctx, texts } = fakeContext();
  // On a context other than game.ctx, draw runs its parts at once instead of spreading them out,
  // so one call is enough.
  G.HUD.draw(ctx, game);
  expect(texts).toContain("X");
  expect(texts).not.toContain("E");
});

test("a pedestal says why its item cannot be had", () => {
  const { G, game, player } = startRun();
  const [passive] = G.ITEMS;
  const ware = (type: "heart" | "key", price: number) => new G.Pickup(type, 0, 0, price);
  const item = (price: number) => new G.Pedestal(passive, 0, 0, price);
  const cases: [offer: ReturnType<typeof ware | typeof item>, text: string | null][] = [
    [item(0), null],
    [item(15), "Te faltan 12 Mirlcoins"],
    [ware("key", 3), null],
    [ware("heart", 3), "Ya tienes la vida llena"],
    [item(-3), "Te faltan 2 corazones de alma"],
    [item(-1), "Te quedarías sin vida"],
  ];
  // With 3 coins, a price of 15 leaves 12 missing. Life is full, so the heart is refused at a
  // price that lets the key through.
  Object.assign(player, { coins: 3, soul: 2, hp: 3, maxHp: 3 });
  for (const [offer, text] of cases) expect(refusal(offer, player, game), text ?? "free").toBe(text);
  player.items = new Array(G.ITEM_CAP).fill(passive.id);
  // The same free item was allowed in the first case; only the full bag differs.
  expect(refusal(item(0), player, game)).toMatch(/^Mochila llena/);
});

test("whose turn it is stands on the card, and names that begin alike stay apart", () => {
  const { G, game, player } = startRun();
  const friend = Object.assign(new G.Player(player.char), { name: "Entrenador4275", slot: 1 });
  const room = game.room!;
  game.players.push(friend);
  const pedestal = Object.assign(new G.Pedestal(G.ITEMS[0], 0, 0), { share: "boss" });
  room.pedestals = [pedestal];
  game.startDraft(room, ["boss"]);
  // Sets the order by hand, so that the friend is first whatever startDraft chose.
  room.draft!.order = [friend, player];
  expect(refusal(pedestal, player, game)).toBe("Es el turno de Entrenador4275");
  expect(refusal(pedestal, friend, game)).toBeNull();
  const named = (name: string) => Object.assign(new G.Player(player.char), { name });
  const third = named("Entrenador81");
  game.players.push(third);
  // The numbers cost 4 and 2 of the 9 letters. No other player's name begins like the last one, so
  // it is simply cut and loses its 12.
  const names = [friend, third, named("Maximiliana12")].map((one) => nameOf(one, 9));
  expect(names).toEqual(["Entre4275", "Entrena81", "Maximilia"]);
});

test("pockets stay while a filter empties them, and sort by what is best", () => {
  const { G, game, player } = startRun();
  const ids = G.ITEMS.filter(({ stats }) => stats?.rate).map(({ id }) => id);
  // One item is held twice: the pocket counts both, but lists it once.
  player.items = [...ids, ids[0]];
  const [everything] = G.HUD.invPockets(player);
  expect([everything.n, everything.list.length]).toEqual([ids.length + 1, ids.length]);
  game.invStat = G.HUD.INV_STATS.findIndex(([key]) => key === "rate");
  const rates = G.HUD.invPockets(player)[0].list.map(({ def }) => def.stats?.rate ?? 0);
  // Ascending, because a lower rate means more shots per second.
  expect(rates).toEqual([...rates].sort((a, b) => a - b));
  game.invTier = 4;
  game.invStat = 0;
  const before = G.HUD.invPockets(player).map(({ id }) => id);
  game.invTier = 0;
  // Taken with and without the tier filter: the pockets must be the same, even where the filter
  // leaves one empty.
  expect(G.HUD.invPockets(player).map(({ id }) => id)).toEqual(before);
});

test("the row of evolutions knows the past, and leaves the future open behind a fork", () => {
  const { player } = startRun();
  // A null is a step known to come whose form is still open. From b the tree leads to c or d, and
  // the longer branch goes on to e, which makes two of them. A stone's evolution is listed only
  // once it has happened.
  const cases: [char: Partial<CharacterDef>, form: string, stage: number, forms: (string | null)[], now: number][] = [
    [{ dex: "a", evo: ["b", "c"] }, "b", 1, ["a", "b", "c"], 1],
    [{ dex: "a", evo: [], evoByStone: { fire: "b" } }, "b", 1, ["a", "b"], 1],
    [{ dex: "a", evo: [], evoByStone: { fire: "b" } }, "a", 0, ["a"], 0],
    [{ dex: "a", evo: [], evoTree: { a: ["b"], b: ["c", "d"], c: ["e"] } }, "a", 0, ["a", "b", null, null], 0],
    [{ dex: "a", evo: [], evoTree: { a: ["b"], b: ["c", "d"], c: ["e"] } }, "d", 2, ["a", "b", "d"], 2],
  ];
  for (const [char, dex, stage, forms, now] of cases) {
    // The same player serves all cases; char, dex and stage are overwritten together, so nothing
    // carries over.
    const creature = Object.assign(player, { char, dex, stage });
    expect(evolutionChain(creature, dex)).toEqual({ forms, now });
  }
});
