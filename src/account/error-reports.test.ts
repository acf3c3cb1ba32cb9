/*
 * Feeds one reporter a row of faults and checks which of them reach its send function: the game's
 * own come through once, noise and foreign stacks are dropped, and the number sent stops at a
 * limit.
 */
import { expect, test, vi } from "vitest";
import { reporter } from "./error-reports";

test("only the game's own, new faults are reported, and not for ever", () => {
  vi.stubGlobal("location", { origin: "https://game.example", pathname: "/", search: "?code=secret" });
  vi.stubGlobal("innerWidth", 100);
  vi.stubGlobal("innerHeight", 100);
  vi.stubGlobal("devicePixelRatio", 1);
  const sent: string[] = [];
  const report = reporter(({ p_message, p_url }) => {
    sent.push(p_message);
    expect(p_url).toBe("https://game.example/");
  });
  report("TypeError: a", "at https://game.example/assets/index-x.js:1:2");
  report("TypeError: a", "at https://game.example/assets/index-x.js:1:2");
  report("TypeError: b", "at chrome-extension://abc/assets/x.js:1:2");
  report("TypeError: c", "at https://other.example/widget:1:2");
  report("warn: Failed to fetch");
  report("Script error.");
  expect(sent).toEqual(["TypeError: a"]);
  // One message has been sent before, so eleven of these twenty still pass: 1 + 11 = 12.
  for (let i = 0; i < 20; i++) report(`fault ${i}`);
  expect(sent).toHaveLength(12);
  vi.unstubAllGlobals();
});
