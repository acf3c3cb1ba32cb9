/*
 * Reads the overlay sheets and lists the selector lines that are one bare `.ov-` class.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, it } from "vitest";

it("an overlay's own rules leave the kit's parts alone: they stay on the page, and every other overlay has those parts", () => {
  const folder = "styles/overlays";
  // `.ov-box {` matches; `#clan-ui .ov-box {` does not.
  const bare = readdirSync(folder)
    .filter((file) => file !== "kit.css")
    .flatMap((file) => readFileSync(`${folder}/${file}`, "utf8").match(/^\s*\.ov-[\w-]+ (?=\{)/gm) ?? []);
  expect(bare).toEqual([]);
});
