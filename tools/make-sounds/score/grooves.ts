/** Drum grooves of one bar that several pieces share. */
import type { Groove } from "./song";

/**
 * Keys are plain strings that drum patterns such as "clap clap2 fill" spell out, and
 * Record<string, Groove> lets a misspelt one through the compiler, so a renamed groove has to be
 * renamed in those patterns too. Each string has sixteen signs, so in a bar of four beats a sign
 * is a sixteenth; the gap after the eighth only marks the middle. Keep the strings of one groove
 * equally long, or their steps no longer line up. Where an open hat sounds, the closed one leaves
 * room: in funk2 and drive2 the open hat has the fifteenth sign, and the hat is silent from the
 * fourteenth on.
 */
export const GROOVES: Record<string, Groove> = {
  // Soft kit
  brush: { softkick: "x.....4. x...4...", brush: "..3.X..3 ..3.X.3.", ride: "7...6.4. 7...6.4." },
  brush2: { softkick: "x......3 x.4.....", brush: "..3.X..3 ..3.X.34", ride: "7...6.4. 7...6.4." },
  brushfill: { softkick: "x.....4. x.......", brush: "..3.X..3 .5.67.89", ride: "7...6.4. 7......." },
  light: { shaker: "7.4.8.4. 7.4.8.4.", softkick: "8....... 6......." },
  sticks: { softkick: "x......4 7.......", rim: "....7... ....7..3", shaker: "6.3.6.3. 6.3.6.3." },
  snaps: { rim: "....8... ....8...", softkick: "x....... ..6.....", shaker: "....4... ....4.3." },
  stop: { softkick: "x....... ........", rim: "....7... ........" },
  reggae: {
    softkick: "........ x.......",
    rim: "........ 8.......",
    hat: "6.5.7.5. 6.5.7.5.",
    shaker: "..4...4. ..4...4.",
  },
  tango: {
    softkick: "x..x..x. x..x..x.",
    rim: "........ ....7...",
    snare: "......3. ....4.34",
    tamb: "....5... ....5...",
  },
  tango2: { softkick: "x..x..x. x..x..x.", rim: "....6... ....7...", snare: ".....34. ..3.4567" },

  // Full kit
  funk: { kick: "x..4..x. ..x.....", snare: "....x..3 .3..x..3", hat: "7.5.7.5. 7.5.7.57" },
  funk2: {
    kick: "x..4..x. ..x..x..",
    snare: "....x..3 .3..x.3.",
    hat: "7.5.7.5. 7.5.7...",
    openhat: "........ ......6.",
  },
  clap: { kick: "x...x... x...x...", clap: "....8... ....8...", hat: "..7...7. ..7...7.", shaker: "5.3.5.3. 5.3.5.3." },
  clap2: { kick: "x...x... x...x.x.", clap: "....8... ....8..5", hat: "..7...7. ..7...7.", tamb: "....6... ....6..." },
  march: { kick: "x....... x.......", snare: "5.556.5. 5.556.55", tamb: "....7... ....7..." },
  march2: { kick: "x....... x...x...", snare: "5.556.5. 5.557789", tamb: "....7... ....7..." },
  drive: { kick: "x..x..x. x.x.....", snare: "....X... ....X...", hat: "8.5.7.5. 8.5.7.5." },
  drive2: {
    kick: "x..x..x. x.x...x.",
    snare: "....X..3 .3..X.3.",
    hat: "8.5.7.5. 8.5.7...",
    openhat: "........ ......7.",
  },
  gallop: {
    kick: "x.xxx.xx x.xxx.xx",
    snare: "....X... ....X...",
    hat: "7...7... 7...7...",
    taiko: "x....... ........",
  },
  gallop2: { kick: "x.xxx.xx x.xxx.xx", snare: "....X... ....X.66", hat: "7...7... 7...7..." },
  sky: { kick: "x....... x.....x.", snare: "....x... ....x..3", ride: "8.5.7.5. 8.5.7.5.", tamb: "....6... ....6..." },
  sky2: { kick: "x....... x.x...x.", snare: "....x..3 ....x.3.", ride: "8.5.7.5. 8.5.7.5.", tamb: "....6... ....6..." },
  fill: {
    kick: "x..x..x. x.......",
    snare: "....X... .5.66789",
    tomhi: "........ x.......",
    tomlo: "........ ...x....",
  },
  roll: { snare: "3.4.4.5. 5566778X", kick: "x...x... x.x.x.x.", swell: "7....... ........" },
};
