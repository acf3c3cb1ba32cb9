/*
 * Opens a shared room and closes it again for a signed-in player, and counts the heartbeats that
 * tell friends.
 */
import { expect, test, vi } from "vitest";
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { Coop } from "../../net/coop/coop";
import { emptyDevice, openPage, pass, signUp } from "../account.fixture";

test("friends see at once which room they can join, and otherwise hear little", async () => {
  emptyDevice();
  // Driven by `setInterval`, so the presence timers really run here.
  page.every = (ms, run) => Number(setInterval(run, ms));
  await openPage();
  const calls = vi.spyOn(G.Account.client!, "rpc");
  const beats = () => calls.mock.calls.flatMap(([name, args]) => (name === "glw_heartbeat" ? [args] : []));
  await pass(60);
  expect(beats()).toEqual([]);
  await signUp("Robin");
  calls.mockClear();

  const { Coop } = G;
  const room = { active: true, inRun: false, code: "AB12C", inRoom: () => true, peers: [{}] };
  G.Coop = room as unknown as Coop; // all that is read of it
  await pass(4);
  room.code = "";
  await pass(4);
  expect(beats()).toEqual([{ p_room: "AB12C" }, {}]);
  await pass(90);
  // Every third tick of 15 seconds sends one, so 90 seconds add two to the two above.
  expect(beats()).toHaveLength(4);
  G.Coop = Coop;
});
