/** What was written and never joined to the rest compiles all the same, so these read the sources. */
import { readdirSync, readFileSync } from "node:fs";
import { posix } from "node:path";
import { expect, test } from "vitest";
import { startGame } from "./start-game";

const sources = readdirSync(import.meta.dirname, { recursive: true, encoding: "utf8" })
  .filter((path) => /(?<!\.test|\.fixture)\.ts$/.test(path))
  .map((path) => ({ path, text: readFileSync(`${import.meta.dirname}/${path}`, "utf8") }));
const code = sources.map(({ text }) => text).join("\n");
const found = (pattern: RegExp): string[] => [...code.matchAll(pattern)].map(([, name]) => name);

test("every set-up is called, nearly always by a chapter in `setup/`", () => {
  const called = new Set(found(/(?<!function )\b(setup\w+)\(/g));
  expect(found(/^export function (setup\w+)/gm).filter((name) => !called.has(name))).toEqual([]);
});

/** Guests' pages make these by themselves: the recorded call that shows them is told, or the room has them. */
const MADE_BY_GUESTS = ["DamageNumber", "DeathSprite", "Label", "Particle"];

test("every effect's class is a member of `FX`, or guests would never see it", () => {
  const { FX } = startGame().G;
  const classes = found(/(?<!abstract )class (\w+)(?: extends \w+)? implements Effect\b/g);
  expect(classes.length).toBeGreaterThan(MADE_BY_GUESTS.length);
  expect(classes.filter((name) => !MADE_BY_GUESTS.includes(name) && !Object.hasOwn(FX, name))).toEqual([]);
});

test("the core runs without the rooms above it", () => {
  const imports = sources.flatMap(({ path, text }) =>
    Array.from(text.matchAll(/^import (?!type\b)[^;]*? from "(\.[^"]+)"/gm), ([, to]) => ({
      path,
      to: posix.join(posix.dirname(path), to),
    })),
  );
  const ofCore = imports.filter(({ path }) => path.startsWith("core/"));
  expect(ofCore.length).toBeGreaterThan(0);
  expect(ofCore.filter(({ to }) => !to.startsWith("core/") && to !== "namespace")).toEqual([]);
});
