/*
 * Checks the ping and the console figures of a shared run on a started game, without any network.
 * The tests share one game and one Coop, so the flags are set anew before each, and what a test
 * replaces is put back or emptied by hand.
 */
import { beforeEach, expect, test } from "vitest";
import type { InputAdapter } from "../../combat/player/input-adapter";
import type { Player } from "../../combat/player/player";
import { startGame } from "../../start-game";
import type { PlaybackStats } from "./guest/playback";

const { G, game } = startGame({ seed: 1 });
const coop = G.Coop;

// pingInfo gives null unless both active and inRun are set.
beforeEach(() => Object.assign(coop, { active: true, inRun: true, isHost: false, isClient: false }));

test("a host names its slowest guest", () => {
  coop.isHost = true;
  const guest = (name: string, rtt: number) => ({ name, input: { remote: true, rtt } as InputAdapter }) as Player;
  // The guest with 0 has no measurement yet and cannot win. 200 passes both 150, hence bad, and
  // 170, hence the last colour.
  game.players = [guest("near", 80), guest("far", 200), guest("new", 0)];
  expect(coop.pingInfo()).toMatchObject({ ms: 200, who: "far", color: "#ff7b6b", text: "PING 200 ms", bad: true });
  game.players = [];
  expect(coop.pingInfo()).toBeNull();
});

// 130 reaches the 120 from which a range is shown, 110 does not, and 40 is bad only through its
// stall of 7, above the limit of 6.
test.each([
  [{ rtt: 130, stall: 0 }, "PING 130 ms (95-180)", false],
  [{ rtt: 110, stall: 0 }, "PING 110 ms", false],
  [{ rtt: 40, stall: 7 }, "PING 40 ms", true],
])("a guest with %o reads %s", (playback, text, bad) => {
  coop.isClient = true;
  // Ten samples, since a range needs more than eight.
  const rttSamples = [95, 180, ...Array(8).fill(120)];
  const { playbackStats } = coop;
  coop.playbackStats = () => ({ rttSamples, directAt: 0, ...playback }) as PlaybackStats;
  expect(coop.pingInfo()).toMatchObject({ text, bad });
  coop.playbackStats = playbackStats;
});

test("before anything was sent the figures are empty, not wrong", () => {
  expect(coop.stats()).toMatchObject({ avgSnapBytes: 0, starvePct: null, upLatMs: null, relay: { status: "idle" } });
});
