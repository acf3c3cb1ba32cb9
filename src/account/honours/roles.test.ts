/** Who carries which badge: asked for in every frame, looked up in few batches. */
import { beforeEach, expect, test, vi } from "vitest";
import { G } from "../../namespace";
import { emptyDevice, openPage, pass, signUp } from "../account.fixture";

beforeEach(emptyDevice);

test("names are looked up once, at most a hundred at a time, and kept", async () => {
  const account = await openPage();
  // Answers after 600 ms, longer than the 250 ms for which names are gathered, so the second look
  // below falls into a running request.
  const rolesOf = vi.fn<typeof account.rolesOf>(async (asked) => {
    await new Promise((done) => setTimeout(done, 600));
    return asked.includes("vera") ? [{ trainer_name: "Vera", role: "mod" }] : [];
  });
  account.rolesOf = rolesOf;
  const { Roles } = G;
  const names = ["vera", ...Array.from({ length: 149 }, (_, i) => `Trainer ${i}`)];
  const look = () => names.map((name) => Roles.of(name));

  expect(look().every((role) => role === null)).toBe(true);
  await pass(0.3);
  // The first request left at 0.25 s and is still open. Its names stay in the asked list until the
  // answer is in, so this look adds nothing.
  look();
  await pass(0.7);
  expect(Roles.of("VERA")).toBe("mod");
  // The first hundred are known since 0.85 s, those without a role as null, and the other fifty
  // are already waiting for the request at 1.1 s.
  look();
  await pass(2);
  expect(rolesOf.mock.calls.map(([asked]) => asked.length)).toEqual([100, 50]);
});

test("after a failure it rests, then asks again; the player's own role needs no asking", async () => {
  const account = await openPage();
  await signUp("Ana");
  const rolesOf = vi.fn().mockRejectedValueOnce(new Error("timeout")).mockResolvedValue([]);
  account.rolesOf = rolesOf;
  account.isTester = () => true;
  expect(G.Roles.of("ANA")).toBe("tester");
  // Vera is wanted at 0, 1, 21 and 41 seconds. The request at 0.25 s fails and starts a rest of 30
  // s, so the looks at 1 and 21 ask nothing and the one at 41 makes the second call.
  for (const seconds of [1, 20, 20, 1]) {
    G.Roles.of("Vera");
    await pass(seconds);
  }
  expect(rolesOf).toHaveBeenCalledTimes(2);
});
