/*
 * Loads every sound after a single key press and then plays a dozen cues. It notes failed requests
 * for sound files on the way, and counts in the page how many recorded buffers and how many
 * oscillators start, since an oscillator would mean that a recording is missing.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("one key press, and every sound is there", { timeout: 180_000 }, async () => {
  const { page, complaints, until } = await openPage();
  const missing: string[] = [];
  page.on(
    "response",
    (response) => /assets\/(sfx|music)/.test(response.url()) && !response.ok() && missing.push(response.url()),
  );
  await until(({ state }) => state === "menu", 60_000);
  // Browsers hold sound back until the user does something; this key press is that gesture.
  await page.keyboard.press("a");
  // The count must match exactly, so adding or removing a sound means changing this number.
  await page.waitForFunction(() => window.__GLWE.Audio.loaded === 111, undefined, { timeout: 120_000 });

  // A sound that is not there would be a tone, or nothing.
  const heard = await page.evaluate(() => {
    const { Audio } = window.__GLWE;
    let started = 0;
    let tones = 0;
    const { start } = AudioBufferSourceNode.prototype;
    const beep = OscillatorNode.prototype.start;
    // The replacement counts and then calls the real method, so playback goes on as before.
    AudioBufferSourceNode.prototype.start = function (...args) {
      started++;
      start.apply(this, args);
    };
    OscillatorNode.prototype.start = function (...args) {
      tones++;
      beep.apply(this, args);
    };
    const cues = [
      "hit",
      "hurt",
      "die",
      "coin",
      "door",
      "latch",
      "chest",
      "explode",
      "bossRoar",
      "bossDie",
      "evolve",
      "win",
    ] as const;
    // Twelve cues start 19 buffers, so some of them are made of more than one recording.
    for (const cue of cues) Audio[cue]();
    return { started, tones };
  });
  expect(heard).toEqual({ started: 19, tones: 0 });
  expect(missing).toEqual([]);
  expect(complaints.filter((text) => /sfx|cries/.test(text))).toEqual([]);
});
