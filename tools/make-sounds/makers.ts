/** Makes every sound file of the game: effects, cries and music, each with its own sources, so that a new creature costs no music. */
import { LAST_CRY, MEGA_CRIES } from "../../src/core/sound/mega-cries";
import { TRACKS } from "../../src/core/sound/music-tracks";
import type { AssetMaker } from "../assets/maker";
import { RATE } from "./dsp/numbers";
import { resample } from "./effects/finish";
import { effectFiles, storedEffect } from "./effects/render";
import { toMp3, toOgg, toWav } from "./files/encode";
import { playSong } from "./mix/play";
import { SONGS } from "./songs";
import { speakerOf } from "./voices/cast";
import { cry } from "./voices/cry";

const HERE = "tools/make-sounds";
/** Another version may write other bytes. */
const ENCODER = "node_modules/wasm-media-encoders/package.json";
const COMMON = [`${HERE}/dsp`, `${HERE}/files`, `${HERE}/makers.ts`, "src/core/random.ts", ENCODER];

/** Looks up what a path below `assets/` is called by the game. */
function named(names: Map<string, string>): Pick<AssetMaker, "makes" | "paths"> {
  return { makes: (path) => names.has(path), paths: () => [...names.keys()] };
}

const isShot = (file: string): boolean => file.endsWith(".wav");
/** Hardly anything of a shot lies above 5 kHz, and there are many. */
const SHOT_RATE = 24_000;
const EFFECT_QUALITY = 2;

const effects = new Map(effectFiles.map((file) => [isShot(file) ? `sfx-shot/${file}` : `sfx/${file}.ogg`, file]));

const effectMaker: AssetMaker = {
  name: "effects",
  sources: [...COMMON, `${HERE}/effects`, `${HERE}/voices/syllable.ts`, "src/core/sound/sounds.ts"],
  ...named(effects),
  make(path) {
    const file = effects.get(path) ?? "";
    const sound = storedEffect(file);
    if (!sound) return null;
    return isShot(file) ? toWav(resample(sound, SHOT_RATE / RATE), SHOT_RATE) : toOgg([sound], EFFECT_QUALITY);
  },
};

const CRY_QUALITY = 0;

export const cryFiles = [
  ...Array.from({ length: LAST_CRY }, (_, i) => String(i + 1)),
  ...Array.from(MEGA_CRIES, (entry) => entry.replace(/^\d+/, "$&-mega")),
];
const cries = new Map(cryFiles.map((file) => [`cries/${file}.ogg`, file]));

const cryMaker: AssetMaker = {
  name: "cries",
  sources: [...COMMON, `${HERE}/effects`, `${HERE}/voices`, "src/core/sound/mega-cries.ts", "src/data/creatures"],
  ...named(cries),
  make(path) {
    const file = cries.get(path);
    return file ? toOgg([cry(speakerOf(file))], CRY_QUALITY) : null;
  },
};

/** A piece that weighs more keeps players on phones waiting. */
const HEAVIEST = 900_000;
const MUSIC_QUALITY = 0;

/** The best sound that the file may weigh. */
const bitrateFor = (seconds: number): 80 | 96 | 128 =>
  ([128, 96] as const).find((bitrate) => seconds * bitrate * 125 < HEAVIEST) ?? 80;

const tracks = new Map(Object.entries(TRACKS).map(([key, { file }]) => [`music/${file}`, key]));

const musicMaker: AssetMaker = {
  name: "music",
  sources: [
    ...COMMON,
    ...["band", "mix", "score", "songs"].map((folder) => `${HERE}/${folder}`),
    "src/core/sound/music-tracks.ts",
  ],
  ...named(tracks),
  async make(path) {
    const song = SONGS[tracks.get(path) ?? ""];
    if (!song) return null;
    const channels = playSong(song);
    if (path.endsWith(".ogg")) return toOgg(channels, MUSIC_QUALITY);
    return toMp3(channels, bitrateFor(channels[0].length / RATE));
  },
};

export const soundMakers = [effectMaker, cryMaker, musicMaker];
