/*
 * Checks the sound tools from the written score to the finished bytes. The first test stays on
 * paper: it arranges and reviews the songs without playing them. The second goes through the
 * makers, finding the one that claims a path and having it make the same file twice. The third
 * plays one song in full and measures the result. The tests share only a stub desk, which holds no
 * state, so they can run in any order.
 */
import { expect, test } from "vitest";
import { TRACKS } from "../../src/core/sound/music-tracks";
import { loudness } from "./dsp/loudness";
import { soundMakers } from "./makers";
import { playSong } from "./mix/play";
import { arrange } from "./score/arrange";
import { review } from "./score/review";
import { SONGS } from "./songs";

/**
 * Stands in for the desk that a maker gets as its second argument. Asking it for another file
 * gives a rejected promise, so a maker that awaits one fails the test, and whatever it hands to
 * `keep` is dropped.
 */
const desk = { ask: () => Promise.reject(new Error("Sounds need no other file")), keep() {} };

test("the written music has no wrong notes, and no piece is too long for its file", () => {
  // The keys of SONGS must also be keys of TRACKS: a song without a track throws at `.file` below,
  // before any fault is listed.
  const faults = Object.entries(SONGS).flatMap(([name, song]) => {
    // Beats become seconds through the tempo: 96 beats at 96 bpm last 60 seconds, and the same
    // beats at 120 bpm last 48.
    const seconds = (arrange(song).beats * 60) / song.bpm;
    // The limit hangs on the ending of the track's file name. The comparison below is strict, so a
    // piece of exactly 79 seconds still passes as something other than an mp3, and one of 85
    // seconds passes only as an mp3.
    const longest = TRACKS[name].file.endsWith(".mp3") ? 89.9 : 79;
    // Musical faults and an excess length go into one list, each with its song's name in front,
    // because `flatMap` loses track of which song a fault came from.
    return [...review(song), ...(seconds > longest ? [`${seconds} s`] : [])].map((fault) => `${name}: ${fault}`);
  });
  // Comparing with an empty list, after all songs are through, shows every fault in a single run
  // instead of stopping at the first.
  expect(faults).toEqual([]);
});

test("every file that the game asks for is made, and is the same every time", async () => {
  // The counts are exact and follow the order of `soundMakers`, 900 paths in all. Adding or
  // removing a file, or putting the makers in another order, means changing these numbers too.
  expect(soundMakers.map((maker) => maker.paths().length)).toEqual([123, 751, 26]);
  // Paths from three folders, with a plain cry and one of a mega form. In the form that
  // `speakerOf` reads, "6-mega-y" is number 0006 with its second mega form, which takes a place
  // after all its relatives.
  const some = [
    "sfx-shot/shot_fire_1.wav",
    "sfx/coin2.ogg",
    "sfx/shoot_ghost1.ogg",
    "cries/25.ogg",
    "cries/6-mega-y.ogg",
  ];
  for (const path of some) {
    const maker = soundMakers.find(({ makes }) => makes(path));
    // If no maker claims the path, `bytes` is undefined. The size check below then fails and names
    // the path.
    const bytes = await maker?.make(path, desk);
    expect(bytes?.length, path).toBeGreaterThan(1000);
    // The second run has to match byte for byte. That holds as long as chance comes from a stream
    // started anew from fixed words, as `cry` does with "voice" and the speaker's name. A
    // generator shared between calls would have moved on by the second run and given other bytes.
    expect(await maker?.make(path, desk), path).toEqual(bytes);
  }
});

test("a piece leaves the stage as loud as its track wants it", () => {
  const { dead } = SONGS;
  const channels = playSong(dead);
  // With 0 digits the two may differ by less than 0.5: for a wanted loudness of -12, a measured
  // -12.4 passes and -12.6 does not.
  expect(loudness(channels)).toBeCloseTo(dead.loudness, 0);
  // The samples are folded one at a time, and only the one result per channel is spread into
  // `Math.max`. A whole piece has far too many samples to pass as arguments of a single call.
  expect(Math.max(...channels.map((sound) => sound.reduce((most, sample) => Math.max(most, sample), 0)))).toBeLessThan(
    0.9,
  );
});
