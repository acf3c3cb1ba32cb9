/**
 * The first frame of an MP3 file, which tells its length and how much silence the encoder put around the music. The
 * encoder's package leaves it out; without it browsers guess, and play some 30 ms of silence between two turns of a loop.
 */

const KBPS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
const RATES = [44_100, 48_000, 32_000];
/** Samples of one frame, and by how many the encoder is late. */
const FRAME = 1152;
const DELAY = 576;
const SMALLEST = 192;

const CHECKSUMS = Uint16Array.from({ length: 256 }, (_, value) => {
  let sum = value;
  for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >>> 1) ^ 0xa001 : sum >>> 1;
  return sum;
});

const checksum = (bytes: Uint8Array): number =>
  bytes.reduce((sum, byte) => (sum >>> 8) ^ CHECKSUMS[(sum ^ byte) & 255], 0);

export function infoFrame(music: Buffer, samples: number, channels: number, bitrate: number): Buffer {
  const rate = RATES[(music[2] >> 2) & 3];
  const sizeOf = (kbps: number): number => Math.floor((144_000 * kbps) / rate);
  const starts: number[] = [];
  for (let at = 0; at + 4 <= music.length; at += sizeOf(KBPS[music[at + 2] >> 4]) + ((music[at + 2] >> 1) & 1)) {
    starts.push(at);
  }

  const kbps = KBPS.find((candidate) => sizeOf(candidate) >= SMALLEST) ?? KBPS[KBPS.length - 1];
  const frame = Buffer.alloc(sizeOf(kbps));
  const total = music.length + frame.length;
  music.copy(frame, 0, 0, 4);
  frame[1] |= 1; // no checksum of its own
  frame[2] = (KBPS.indexOf(kbps) << 4) | (frame[2] & 0x0c);

  const info = channels === 1 ? 21 : 36;
  frame.write("Info", info);
  frame.writeUInt32BE(0b1111, info + 4); // frames, bytes, table of contents and quality follow
  frame.writeUInt32BE(starts.length, info + 8);
  frame.writeUInt32BE(total, info + 12);
  for (let percent = 0; percent < 100; percent++) {
    const start = starts[Math.floor((percent * starts.length) / 100)];
    frame[info + 16 + percent] = Math.floor((256 * (frame.length + start)) / total);
  }
  frame.writeUInt32BE(50, info + 116);

  const encoder = info + 120;
  frame.write("LAME3.100", encoder);
  frame[encoder + 9] = 1;
  frame[encoder + 20] = bitrate;
  const padding = starts.length * FRAME - DELAY - samples;
  frame.writeUIntBE(DELAY * 4096 + padding, encoder + 21, 3);
  frame.writeUInt32BE(total, encoder + 28);
  frame.writeUInt16BE(checksum(music), encoder + 32);
  frame.writeUInt16BE(checksum(frame.subarray(0, encoder + 34)), encoder + 34);
  return frame;
}
