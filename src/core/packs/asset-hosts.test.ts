/*
 * Drives a host table through failures and successes, and checks when a host is marked down and
 * where a file is sought next. The mark outlives its table in the page's store, so that must be
 * emptied before each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { page } from "../page";
import { type Cdn, createCdn } from "./asset-hosts";

const MAIN = "https://m.test/a/";
const SPRITES = "https://s.test/";
const SOUNDS = "https://x.test/";
const SHEET = `${SPRITES}sprite/0001/Idle-Anim.png?v=2`;

const open = (): Cdn => createCdn({ base: MAIN, bases: { sprite: SPRITES, sfx: SOUNDS }, mirror: null });
const failThrice = (cdn: Cdn) => {
  for (let i = 0; i < 3; i++) cdn.fail(SHEET);
};

beforeEach(() => {
  page.online = () => true;
  page.store("gloomwell.cdndown", null);
  vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());

describe("asset hosts", () => {
  it("are blamed only while another one works", () => {
    const cdn = open();
    failThrice(cdn);
    // No other host has had a success yet, so three failures in a row are not enough.
    expect(cdn.isDown(SPRITES)).toBe(false);
    cdn.ok(`${SOUNDS}sfx/a.ogg`);
    // Only a failure can set the mark, so a fourth must follow the other host's success.
    cdn.fail(SHEET);
    expect(cdn.isDown(SPRITES)).toBe(true);
    expect(cdn.pick("sprite")).toBe(MAIN);
    expect(open().isDown(SPRITES)).toBe(true); // another visit, the same record
    cdn.ok(SHEET);
    expect(open().isDown(SPRITES)).toBe(false);
  });

  it("are not blamed while the device is offline", () => {
    const cdn = open();
    cdn.ok(`${SOUNDS}sfx/a.ogg`);
    page.online = () => false;
    failThrice(cdn);
    expect(cdn.isDown(SPRITES)).toBe(false);
  });

  it("follow each other in a fixed order", () => {
    const cdn = open();
    expect(cdn.next(SHEET)).toBe(`${MAIN}sprite/0001/Idle-Anim.png?v=2`);
    // The main host ends the chain, and a blob address belongs to no host.
    expect(cdn.next(`${MAIN}sprite/0001/Idle-Anim.png`)).toBeNull();
    expect(cdn.next("blob:whatever")).toBeNull();
    // Packs leave out the main host, so without a mirror music has none.
    expect([cdn.chain("sprite", true), cdn.chain("music", true)]).toEqual([[SPRITES], []]);
  });
});
