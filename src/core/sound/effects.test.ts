/*
 * Drives the cues, cries and music on a simulated page that fails chosen downloads, moves time on
 * request and records the sounds started. The tests share that page and run in order: the first
 * has the files loaded, and later ones rely on them, on the failing answers and on the audio
 * context being put back in its running state. Reading the record with `heard` also empties it, so
 * an expectation covers only what came since the last reading.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { G } from "../../namespace";
import { page } from "../page";
import { openPaperPage, type PaperPage } from "./sound.fixture";

// The middle value makes the choice among variants repeatable and cancels the spread in rate.
Math.random = () => 0.5;
vi.spyOn(console, "warn").mockImplementation(() => {}); // a host is reported down
page.globals.GLW_ASSETS = { base: "https://main.test/", bases: { sfx: "https://sfx.test/" } };
const paper: PaperPage = openPaperPage();
paper.answers.set(/shot_ice/, 404);
paper.answers.set(/sfx\.test.*chest/, 500);
paper.answers.set(/error|latch/, 404);

/** What was heard since the last question: the file's name or the tone's frequency, and the rate. */
function heard(): [string | number, number][] {
  const name = (what: string | number) => (typeof what === "number" ? what : what.trim().replace(/.*\/|\..*/g, ""));
  return paper.started.splice(0).map(({ what, rate }) => [name(what), Number(rate.toFixed(3))]);
}

beforeEach(async () => {
  // Longer than the chain gap of 1500 ms and the longest cue pause of 900 ms, so no test inherits
  // either.
  await paper.pass(3000);
  heard();
});

it("stands in with tones until the files are there, two loads at a time", async () => {
  G.Audio.unlock();
  await paper.pass(0);
  expect(paper.asked.length).toBe(2);
  expect(paper.asked.at(-1)).toContain("shot_normal"); // the player's own shots are wanted first
  G.Audio.hit();
  G.Audio.latch();
  expect(heard()).toEqual([[220, 1]]);
  await paper.pass(200_000);
  expect(G.Audio.loaded).toBe(111);
  await paper.pass(500);
  G.Audio.hit();
  expect(heard()).toEqual([["hit3", 1.1]]);
});

it("lets a lost file be silent, and blames a host only for its own faults", () => {
  G.Audio.error();
  G.Audio.latch();
  G.Audio.chest(); // came from the second host
  expect(heard()).toEqual([
    [150, 1],
    ["chest", 1],
  ]);
  const health = Object.fromEntries((G.CDN?.stats() ?? []).map(({ host, health }) => [host, health.bad]));
  expect(health).toEqual({ "https://sfx.test/": 1, "https://main.test/": 0 });
});

it("falls back to an element's older shots when all of its own are lost", async () => {
  G.Audio.shoot("ice");
  expect(heard()).toEqual([]);
  await paper.pass(1000);
  G.Audio.shoot("ice");
  // Just past the 45 ms for which further shots are held back.
  await paper.pass(50);
  G.Audio.shoot("steel");
  expect(heard()).toEqual([
    ["shoot_normal2", 1],
    ["shot_rock_2", 1.35],
  ]);
});

it("raises the pitch of pickups that follow each other, up to a limit", async () => {
  for (let i = 0; i < 5; i++) {
    G.Audio.pickup();
    G.Audio.coin();
  }
  const rates = heard().map(([, rate]) => rate);
  expect(rates.slice(0, 3)).toEqual([1.1, 1.271, 1.235]);
  // The ninth call reaches the top of 8 steps, and the tenth stays there.
  expect(rates.slice(-2)).toEqual([1.747, 1.905]);
  await paper.pass(1500);
  G.Audio.pickup();
  expect(heard()).toEqual([["pickup2", 1.1]]);
});

it("saves nothing up while the browser holds sound back, as phones do during a call", async () => {
  // Resuming does nothing here, so the context stays held back until its state is set again below.
  const ctx = Object.assign(G.Audio.ctx as object, { state: "interrupted", resume: async () => {} });
  for (let second = 0; second < 4; second++) {
    G.Audio.chest();
    await paper.pass(1000);
  }
  expect(heard()).toHaveLength(1); // it may have been about to wake
  G.Audio.unlock();
  G.Audio.chest();
  expect(heard()).toHaveLength(1);
  ctx.state = "running";
});

it("keeps time and ducks the music while it is muted", async () => {
  expect(G.Audio.toggleMute()).toBe(true);
  G.Audio.shoot("fire");
  G.Audio.explode();
  G.Music.update();
  expect(G.Music.duckLevel).toBeLessThan(1);
  G.Audio.toggleMute();
  G.Audio.shoot("fire"); // too soon after the silent one
  expect(heard()).toEqual([]);
  for (const [halfHearts, beats] of [
    [1, 1],
    [1, 1],
    [2, 0],
  ]) {
    // The first two calls lie 800 ms apart and need only 700, so both beat, with three tones each;
    // the third also comes after 800 ms but needs 900.
    G.Audio.heartbeat(halfHearts);
    expect(heard().length).toBe(3 * beats);
    await paper.pass(800);
  }
});

it("drops a cry that comes late, and says nothing twice", async () => {
  G.Audio.cry("0001");
  G.Audio.cry("0001s"); // a shiny cries as it always did
  await paper.pass(50);
  expect(heard()).toEqual([["1", 1]]);
  paper.answers.set(/cries\/2\./, 500);
  G.Audio.cry("0002");
  // The tries fall at about 0, 600 and 1800 ms. Two fail; the third succeeds but lies past the
  // limit of 1500 ms, so that cry is dropped while its voice is kept for the next one.
  await paper.pass(900);
  paper.answers.clear();
  await paper.pass(3000);
  G.Audio.cry("0002");
  await paper.pass(50);
  expect(heard()).toEqual([["2", 1]]);
});

it("knows whose voice is on file", () => {
  const manifest = {
    "0003m": { name: "Lirondel_Mega" },
    "0006m": { name: "Brasgard_Mega_X" },
    "0354m": { name: "Any_Mega" },
  };
  Object.assign(G, { Sprites: { manifest } });
  // The manifest is asked for the first five characters only, so the ending ~2 changes nothing.
  // 0354m has no mega cry on file and gets the plain one; 0722 is one above the last voice.
  const files = ["0025", "0025s", "0025bd", "0003m~2", "0006m", "0354m", "0722", "0000", "zappet", null].map(
    G.Audio.cryFile,
  );
  expect(files).toEqual(["25", "25", "25", "3-mega", "6-mega-x", "354", "", "", "", ""]);
});
