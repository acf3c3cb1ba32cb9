/*
 * Checks what a save writes, what a reset restores and which stored values a load accepts. Every
 * test starts from an emptied store and a record set up afresh. Writing to the store directly
 * stands for an earlier visit or another tab.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { G } from "../namespace";
import { page } from "./page";
import { setupSettings } from "./settings";

const KEY = "gloomwell.settings.v1";
const stored = () => JSON.parse(page.stored(KEY) ?? "{}");

beforeEach(() => {
  page.store(KEY, null);
  setupSettings();
});

describe("settings", () => {
  it("store what a player chose, and neither progress nor strangers", () => {
    Object.assign(G.Settings, { trophies: { a: 1 }, zzz: 1 });
    G.Settings.save();
    const chosen = Object.keys(G.Settings.DEFAULTS).filter((key) => !["trophies", "wiki"].includes(key));
    expect(Object.keys(stored())).toEqual(chosen);
  });

  it("keep what was seen and chosen creatures through a full reset", () => {
    Object.assign(G.Settings, {
      trophies: { a: 1 },
      wiki: { items: { calcio: 1 } },
      selectedChar: "otro",
      music: 0.1,
      touchLayout: { bomb: { x: 1 } },
    });
    G.Settings.reset();
    expect(G.Settings).toMatchObject({ wiki: { items: { calcio: 1 } }, selectedChar: "otro", music: 0.8 });
    expect([G.Settings.trophies, G.Settings.touchLayout]).toEqual([{}, {}]);
    // Naming a key resets it even if a full reset would keep it; an unknown name matches nothing.
    G.Settings.reset(["selectedChar", "nada"]);
    expect(G.Settings.selectedChar).toBe("zappet");
  });

  it("survive a stored text that would replace operations, records or lists", () => {
    // The first four are dropped: two name operations, null is no record and {} no list. `extra`
    // has no default to differ from, so it passes.
    page.store(KEY, JSON.stringify({ save: 1, on: null, keyBinds: null, teamMates: {}, music: 0.3, extra: 5 }));
    setupSettings();
    expect(G.Settings).toMatchObject({ keyBinds: {}, teamMates: [], music: 0.3, extra: 5 });
    expect(G.Settings.on("shake")).toBe(true);
    page.store(KEY, "{broken");
    setupSettings();
    expect(G.Settings.music).toBe(0.8);
  });

  it("keep what another tab changed meanwhile, until they are reset", () => {
    G.Settings.save();
    page.store(KEY, JSON.stringify({ ...stored(), bigText: true, music: 0.1 }));
    G.Settings.music = 0.5;
    // Only music differs from its last known text, so 0.5 beats the stored 0.1, while bigText
    // takes the other tab's true.
    G.Settings.save();
    expect(stored()).toMatchObject({ bigText: true, music: 0.5 });
    // Resetting forgets the known text, so the default false is written over the stored true.
    G.Settings.reset(["bigText"]);
    expect(stored().bigText).toBe(false);
  });

  it("let reduced motion rule over shake and flashes", () => {
    G.Settings.reduceMotion = true;
    expect(["shake", "flashes", "lights", "nope"].map((name) => G.Settings.on(name))).toEqual([
      false,
      false,
      true,
      true,
    ]);
  });
});
