/*
 * Events that a host page records are passed through JSON and `readEvents`, then replayed on a
 * guest's page or counted. Both pages are opened once and shared by the tests, so unlocks and
 * effects left by one test are still there in the next. The host records only while its shared run
 * is on, which the setup starts before anything is played. The last test skips the host and hands
 * the guest made-up events.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { type CoopEvent, readEvents } from "../messages";
import { gather, openPages, type TestPage } from "../pages.fixture";

let host: TestPage;
let guest: TestPage;

beforeAll(async () => {
  const room = await openPages(2);
  [host, guest] = room.pages;
  gather(room);
  host.coop.startAfterSettle();
  room.pass(1500);
  const { game, G } = guest;
  game.startRun(G.CHARACTERS[0], { seed: 5 }); // any room will do to hear the other in
});

/** What `play` makes the host write down, as it arrives elsewhere. */
function recorded(play: (page: TestPage) => void): CoopEvent[] {
  // Throws away what came before, and with it the memory of sounds already heard, which would
  // swallow a repeated one.
  host.coop.takeEvents();
  play(host);
  return readEvents(JSON.parse(JSON.stringify(host.coop.takeEvents())));
}

const kinds = (events: CoopEvent[]) => events.map(([, kind, method]) => (kind === "a" || kind === "f" ? method : kind));

test("sounds, effects and banners of the host happen on a guest's page", () => {
  const events = recorded(({ G: { Audio, FX }, game, coop }) => {
    const room = game.room!;
    // Sound and dust are written down once a batch when their arguments are equal, bursts each
    // time: three rounds give five events.
    for (let i = 0; i < 3; i++) {
      Audio.hit();
      FX.dust(room, 300, 200);
      FX.burst(room, 300, 200, 6, "#fff");
    }
    // Travels as the player's slot, so the guest finds its own player object for it.
    FX.evolve(room, game.players[1], "#abc");
    FX.push(room, new FX.Ring(10, 20, 5, 50, 20, "#123456", 3), true);
    game.notify(game.player!, "for the host alone");
    game.bannerShow("Para todos", "");
    coop.rec("ul", ["win"]);
  });
  expect(kinds(events)).toEqual(["hit", "dust", "burst", "burst", "burst", "evolve", "p", "b", "ul"]);

  const { G, game, coop } = guest;
  const heard = vi.spyOn(G.Audio, "hit");
  const seen = vi.spyOn(G.FX, "evolve");
  // Above 300 effects the replay skips trifles, and a pushed ring counts as one.
  game.room!.effects = [];
  for (const event of events) coop.replayEvent(game, event);
  expect(heard).toHaveBeenCalledTimes(1);
  expect(seen).toHaveBeenCalledWith(game.room, game.player, "#abc");
  expect(game.room!.effects.filter((effect) => effect instanceof G.FX.Ring)).toContainEqual(
    expect.objectContaining({ x: 10, y: 20, color: "#123456" }),
  );
  expect([game.banner?.title, game.save.unlocks.win]).toEqual(["Para todos", true]);
});

test("a long fight leaves out trifles first", () => {
  const { net } = host.coop;
  const dropped = net.evDrop;
  const events = recorded(({ G: { FX, Audio }, game }) => {
    for (let i = 0; i < 200; i++) FX.burst(game.room!, i, 0, 1, "#fff");
    Audio.coin();
    for (let i = 0; i < 200; i++) FX.explosion(game.room!, i, 0, 10);
  });
  // Bursts are trifles and stop at 180, so 20 are dropped. The coin is number 181, at index 180.
  // Explosions fill the remaining 119 places up to 300 and lose 81: 20 + 81 = 101.
  expect([events.length, net.evDrop - dropped]).toEqual([300, 101]);
  expect(kinds(events)[180]).toBe("coin");
});

test("nothing that another page sends can call, grant or break what it should not", () => {
  const { G, game, coop } = guest;
  const complaint = vi.spyOn(console, "warn").mockReturnValue();
  const muted = vi.spyOn(G.Audio, "toggleMute");
  const before = Object.keys(game.save.unlocks);
  // Methods outside the allowed lists, names inherited from every object, huge sizes, a key one
  // character over the limit of 40, and broken shapes.
  const events = [
    ...[
      [1, "a", "toggleMute"],
      [1, "a", "constructor"],
      [1, "f", "push", { dead: false }],
      [1, "toString"],
      [1, "__proto__"],
    ],
    ...[
      [1, "p", "WZone", { x: 500, y: 300, r: 1e7, life: 600, max: 600 }, 1],
      [1, "f", "burst", 0, 0, 1e9, "#fff"],
      [1, "pt", 0, 0, 1e9, "#fff"],
      [1, "p", "Ring", { x: {}, colors: 5 }, 1],
    ],
    ...[
      [1, "ul", "mega:0001"],
      [1, "ul", "skin:gold"],
      [1, "ul", "x".repeat(41)],
      [1, "b", { title: 1 }, "x".repeat(1e6)],
      [1, "ms"],
      [1],
      "a",
      null,
    ],
  ];
  const started = performance.now();
  for (const event of readEvents(events)) coop.replayEvent(game, event);
  // Effects cost time in later steps too, so these count towards the limit.
  for (let i = 0; i < 10; i++) game.update();
  expect(performance.now() - started).toBeLessThan(2000);
  expect(muted).not.toHaveBeenCalled();
  expect(Object.keys(game.save.unlocks)).toEqual(before);
  expect(game.banner?.sub.length).toBeLessThan(1000);
  const zone = game.room!.effects.find((effect) => effect instanceof G.FX.WZone);
  expect(zone?.r).toBeLessThan(2000); // drawn larger, it takes seconds a frame
  complaint.mockRestore();
});
