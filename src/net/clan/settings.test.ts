/*
 * Checks what the settings tab sends and which emblems it offers. The game is started once, before
 * the tests, because emblemChoices looks forms up in G.
 */
import { expect, it } from "vitest";
import type { ClanView } from "../../backend/clans/info";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { emblemChoices } from "./emblems";
import { changesOf, draftOf } from "./settings";

startGame({ seed: 1 });

it("sends name and tag only when they are new: they can seldom change", () => {
  // Colour and emblem are empty, so the draft's defaults stand in looks.
  const clan = { name: "Luz", tag: "LUZ", desc: "", motd: "", color: "", emblem: "", open: true, min_floor: 0 };
  const draft = draftOf(clan as unknown as ClanView);
  const looks = { color: "#5ad2ff", emblem: "0025", open: true, min_floor: 0 };
  // "luz " becomes LUZ, which the clan already has, so no tag is expected.
  expect(changesOf({ ...draft, tag: "luz ", motd: " hoy " }, clan as unknown as ClanView)).toEqual({
    ...looks,
    desc: "",
    motd: "hoy",
  });
  expect(changesOf({ ...draft, name: "Sombra", tag: "som" }, clan as unknown as ClanView)).toEqual({
    ...looks,
    desc: "",
    motd: "",
    name: "Sombra",
    tag: "SOM",
  });
});

it("offers the present emblem, the members' plain forms and what is searched for", () => {
  // 0006s and 0006 fall into one, 9999 has no sprite, and ../x leaves no digits.
  const members = ["0006s", "0003", "0006", "9999", "../x"].map((avatar) => ({ avatar }));
  expect(emblemChoices("0025", members, "")).toEqual(["0025", "0006", "0003"]);
  expect(emblemChoices("0025", members, "1")).toContain("0001");
  const all = emblemChoices("0025", members, "a");
  expect([all.length, new Set(all).size]).toEqual([14, 14]);
  expect(all.every((form) => form in G.Sprites.manifest)).toBe(true);
});
