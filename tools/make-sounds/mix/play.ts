/** Plays a written song: every part on its own, then together in one room, then finished for the game. */
import { RINGS_ON } from "../../../src/core/sound/music-tracks";
import { NoteShelf } from "../band/notes";
import { filter } from "../dsp/filters";
import { loudness } from "../dsp/loudness";
import { gainOf, type Sound, samplesIn } from "../dsp/numbers";
import { echo, room, type Stereo } from "../dsp/spaces";
import { arrange, type Score } from "../score/arrange";
import type { PartName, Song } from "../score/song";
import { balance, closeEnd, setLoudness } from "./master";
import { levelFor, performDrums, performPart, type Stage, sidesOf } from "./perform";

/** Seconds that a loop's last notes may ring on. */
const RINGING = 3.5;
const DRY = -14;

interface Heard {
  part: PartName | "drums";
  level: number;
  pan?: number;
  room?: number;
  echo?: number;
  sound: Stereo;
}

function perform(song: Song, { notes, drums }: Score, stage: Stage): Heard[] {
  return (Object.keys(song.band) as (PartName | "drums")[]).flatMap((name): Heard[] => {
    if (name === "drums") {
      if (!song.band.drums || !drums.length) return [];
      return [{ ...song.band.drums, part: name, sound: performDrums(drums, stage) }];
    }
    const part = song.band[name];
    const own = notes.filter((note) => note.part === name);
    return part && own.length ? [{ ...part, part: name, sound: performPart(part, own, stage) }] : [];
  });
}

function stageFor(song: Song, samples: number): Stage {
  const beat = 60 / song.bpm;
  const grain = song.swingOn === "sixteenths" ? 0.25 : 0.5;
  const swing = (song.swing ?? 0) * grain;
  const isOff = (at: number): boolean => Math.abs(((at / grain) % 2) - 1) < 0.02;
  const secondsAt = (at: number): number => (at + (isOff(at) ? swing : 0)) * beat;
  return { samples, secondsAt, notes: new NoteShelf(), piece: song.name };
}

/** Each part by itself, as loud as in the mix: tells who covers whom. */
type Listener = (part: PartName | "drums", sound: Stereo) => void;

export function playSong(song: Song, listen?: Listener): Stereo {
  const score = arrange(song);
  const loop = song.ending === undefined;
  const length = samplesIn((score.beats * 60) / song.bpm);
  const tail = samplesIn(song.ending ?? RINGING);
  const total = length + tail;
  const left = new Float32Array(total);
  const right = new Float32Array(total);
  const toRoom = new Float32Array(total);
  const toEcho = new Float32Array(total);

  const parts = perform(song, score, stageFor(song, total));
  for (const { part, level, pan, room: wet = DRY, echo: repeated, sound } of parts) {
    const [one, other] = sound;
    const gain = levelFor(level, loudness(one === other ? [one] : sound));
    const [l, r] = sidesOf(pan).map((side) => side * gain);
    const roomGain = gainOf(wet);
    const echoGain = repeated === undefined ? 0 : gainOf(repeated);
    for (let i = 0; i < total; i++) {
      const a = sound[0][i] * l;
      const b = sound[1][i] * r;
      left[i] += a;
      right[i] += b;
      toRoom[i] += ((a + b) / 2) * roomGain;
      toEcho[i] += ((a + b) / 2) * echoGain;
    }
    listen?.(part, [sound[0].map((sample) => sample * l), sound[1].map((sample) => sample * r)]);
  }

  const echoes = echo(toEcho, (60 / song.bpm) * (song.echoBeats ?? 0.75), 0.32, 2600);
  for (let i = 0; i < total; i++) toRoom[i] += (echoes[0][i] + echoes[1][i]) * 0.15;
  const answers = room(toRoom, { damping: 5000, ...song.hall });
  // A narrow stage codes smaller, and does not tire on headphones.
  const width = song.width ?? 1;
  for (let i = 0; i < total; i++) {
    const a = left[i] + echoes[0][i] + answers[0][i];
    const b = right[i] + echoes[1][i] + answers[1][i];
    left[i] = (a + b) / 2 + ((a - b) / 2) * width;
    right[i] = (a + b) / 2 - ((a - b) / 2) * width;
  }
  for (const sound of [left, right]) filter(filter(sound, "high", 34), "low", song.top ?? 14_000);
  balance([left, right], song.tone);

  const finished: Stereo = loop ? [bendToCircle(left, length), bendToCircle(right, length)] : [left, right];
  setLoudness(finished, song.loudness, loop);
  if (!loop) closeEnd(finished);
  return finished;
}

/**
 * What rings beyond the end is laid over the beginning: the second turn starts as if the first had never stopped. Its first
 * moment stays behind the end as well, where it fades as fast as it grows at the beginning.
 */
function bendToCircle(sound: Sound, length: number): Sound {
  const shared = samplesIn(RINGS_ON);
  const circle = sound.slice(0, length + shared);
  for (let i = 0; length + i < sound.length; i++) {
    const next = i < shared ? 0.5 - 0.5 * Math.cos((Math.PI * i) / shared) : 1;
    circle[i] += sound[length + i] * next;
    if (i < shared) circle[length + i] *= 1 - next;
  }
  return circle;
}
