/**
 * `node tools/run.mjs tools/make-sounds/measure.ts cries`, or `effects`, or the names of pieces, or nothing for all pieces:
 * the ears of someone who writes sound without hearing it.
 */
import { effectFiles, heardEffect } from "./effects/render";
import { cryFiles } from "./makers";
import { closest, pictureOf, type Voice } from "./measure/cries";
import { measureEffect } from "./measure/effects";
import { measureSong } from "./measure/music";
import { SONGS } from "./songs";
import { speakerOf } from "./voices/cast";
import { cry } from "./voices/cry";

function measureCries(): void {
  const voices = cryFiles.map((file): Voice => {
    const speaker = speakerOf(file);
    return { speaker, picture: pictureOf(cry(speaker)) };
  });
  // Each voice is paired with its nearest, so two voices that are nearest to each other fill two
  // of the twelve lines, once under each order of their names.
  for (const related of [true, false]) {
    const pairs = closest(voices, related);
    // The pairs come sorted by distance, so the one halfway along is the median: of 5 pairs it is
    // the third. At least one pair must exist.
    const middle = pairs[pairs.length >> 1].distance.toFixed(1);
    console.log(`${related ? "Relatives" : "Strangers"}: nearest ${middle} dB apart in the middle; most alike:`);
    for (const { names, distance } of pairs.slice(0, 12)) console.log(`  ${names}: ${distance.toFixed(1)} dB`);
  }
}

const names = process.argv.slice(2);
// Only the first word chooses the mode; words after `cries` or `effects` are ignored.
if (names[0] === "cries") measureCries();
else if (names[0] === "effects") {
  for (const file of effectFiles) console.log(file.padEnd(20), measureEffect(heardEffect(file) ?? new Float32Array(1)));
} else {
  for (const name of names.length ? names : Object.keys(SONGS)) {
    console.log(name);
    for (const line of measureSong(SONGS[name])) console.log(`  ${line}`);
  }
}
