/** Writes samples as the files that browsers play. The same samples give the same bytes. */
import { createMp3Encoder, createOggEncoder } from "wasm-media-encoders";
import { RATE, type Sound } from "../dsp/numbers";
import { infoFrame } from "./mp3-info";

interface Encoder {
  encode(samples: Sound[]): Uint8Array;
  finalize(): Uint8Array;
}

const PIECE = 65_536;
const open = {
  ogg: undefined as ReturnType<typeof createOggEncoder> | undefined,
  mp3: undefined as ReturnType<typeof createMp3Encoder> | undefined,
};

function run(encoder: Encoder, channels: readonly Sound[]): Buffer {
  const parts: Buffer[] = [];
  // Copies, since the encoder uses its memory again.
  for (let start = 0; start < channels[0].length; start += PIECE) {
    parts.push(Buffer.from(encoder.encode(channels.map((sound) => sound.subarray(start, start + PIECE)))));
  }
  parts.push(Buffer.from(encoder.finalize()));
  return Buffer.concat(parts);
}

/** `quality` from -1 to 10. */
export async function toOgg(channels: readonly Sound[], quality: number): Promise<Buffer> {
  open.ogg ??= createOggEncoder();
  const encoder = await open.ogg;
  // Without a serial number it would draw one, and no two files were the same.
  encoder.configure({ sampleRate: RATE, channels: channels.length as 1 | 2, vbrQuality: quality, oggSerialNo: 1 });
  return run(encoder, channels);
}

/** `bitrate` in kbit/s. */
export async function toMp3(channels: readonly Sound[], bitrate: 80 | 96 | 128): Promise<Buffer> {
  open.mp3 ??= createMp3Encoder();
  const encoder = await open.mp3;
  // Without an output rate it might choose a lower one.
  encoder.configure({ sampleRate: RATE, outputSampleRate: RATE, channels: channels.length as 1 | 2, bitrate });
  const music = run(encoder, channels);
  return Buffer.concat([infoFrame(music, channels[0].length, channels.length, bitrate), music]);
}

/** 16 bits, one channel. */
export function toWav(sound: Sound, rate: number): Buffer {
  const HEAD = 44;
  const file = Buffer.alloc(HEAD + sound.length * 2);
  file.write("RIFF");
  file.writeUInt32LE(file.length - 8, 4);
  file.write("WAVEfmt ", 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write("data", 36);
  file.writeUInt32LE(sound.length * 2, 40);
  sound.forEach((sample, i) => {
    file.writeInt16LE(Math.round(Math.max(-1, Math.min(1, sample)) * 32_767), HEAD + i * 2);
  });
  return file;
}
