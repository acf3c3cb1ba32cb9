/** Birds, running lizards, dragons, and what hangs between wings. */
import type { KitKey } from "../../../src/data/creatures/kits";
import type { Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import type { Recipe } from "./recipe";

/**
 * The feathers are spread in the plane across the body, behind it, and their roots all lie close
 * around the middle line.
 */
const wheel = ({ model: m, look }: Making, [, deep, high]: Vec): void => {
  // One length per stage. A further stage would need its own entry, because a missing one turns
  // the tips into NaN.
  const long = [6.5, 8, 10][look.stage];
  for (let feather = 0; feather < 7; feather++) {
    // The seven feathers run from about 7 to 173 degrees, stopping just short of level on both
    // sides. Feather 3 gets 0.04 + 0.46 = 0.5 of a half turn and stands upright.
    const a = Math.PI * (0.04 + (feather / 6) * 0.92);
    const [x, z] = [Math.cos(a), Math.sin(a)];
    m.tube(
      Ink.accent,
      [
        [x * 1.5, -deep * 0.8, z * 1.5, 0.9],
        [x * long, -deep * 1.05, high * 0.3 + z * long, 1.45],
      ],
      { banding: (along) => (along > 0.82 ? Ink.core : undefined) },
    );
  }
};

const streamers = ({ model: m, pose }: Making, [, deep]: Vec): void => {
  for (const side of [-1, 0, 1]) {
    // Adding side shifts the phase, so the three ribbons do not swing in step. The wave is added
    // to the middle point and taken from the end, which bends a ribbon into an S while its root
    // stays still.
    const wave = Math.sin(pose.drift + side) * 0.6;
    m.tube(
      Ink.element,
      [
        [side * 0.8, -deep * 0.7, 0, 1.1],
        [side * 2 + wave + 1, -deep * 1.7, 1.4, 1.1],
        [side * 3 - wave + 1.6, -deep * 2.3, 4, 0.6],
      ],
      { lit: 0.15, banding: (along) => (along > 0.75 ? Ink.core : undefined) },
    );
  }
};

const sickleTail = ({ model: m, pose }: Making, [, deep, high]: Vec): void => {
  for (const side of [-1, 0, 1]) {
    // Side 0 is falsy, so the middle feather gets the accent and the outer two are dark. Only the
    // middle point follows the tail, which bends the arch while root and tip stay in place.
    m.tube(side ? Ink.dark : Ink.accent, [
      [0, -deep * 0.8, high * 0.2, 1.1],
      [side * 1.4 + pose.tail * 0.5, -deep * 1.5, high * 1.25, 1.1],
      [side * 2, -deep * 2.1, high * 0.7, 0.5],
    ]);
  }
};

/**
 * The arrow functions above must stay above, since the table reads them while the module loads.
 * The function declaration nightSky is hoisted and may stand below.
 */
export const BIRDS_AND_DRAGONS = {
  chick: { head: "chick", girth: 1.04 },
  sparrow: { head: "chick", girth: 0.94, wears: { tail: "fan", face: "cap" } },
  owl: { head: "owl", headSize: 1.08, wears: { ears: "tuft", face: "pale", tail: "fan" }, eyes: "bright" },
  hawk: { head: "hawk", wears: { tail: "fan", face: "cap" } },
  crow: { head: "crow", wears: { tail: "fan" } },
  dove: { head: "chick", headSize: 0.9, girth: 1.08, wears: { tail: "fan" } },
  parrot: {
    head: "parrot",
    wears: { crest: "plume" },
    // Only the tip follows pose.tail, and it rests 1.2 to one side even when that is 0.
    onBody: ({ model: m, pose }, [, deep]) =>
      void m.tube(
        Ink.accent,
        [
          [0, -deep * 0.7, -0.5, 1.3],
          [pose.tail + 1.2, -deep * 2.3, -2, 0.9],
        ],
        { banding: (along) => (along > 0.6 ? Ink.element : undefined) },
      ),
  },
  toucan: { head: "toucan", wears: { tail: "fan", face: "pale" } },
  pelican: { head: "pelican", wears: { tail: "fan" } },
  duck: { head: "bill", wears: { tail: "stub" } },
  swan: { head: "bill", headSize: 0.84, neck: 2.3, girth: 1.05, wears: { tail: "fan" } },
  penguin: { head: "chick", girth: 0.98, legs: 0.7, wears: { face: "pale", tail: "stub" } },
  puffin: { head: "puffin", wears: { face: "pale", tail: "stub" } },
  rooster: {
    head: "chick",
    wears: { crest: "comb" },
    // This hangs low on the front of the head, from r * -0.4 down to r * -1.04.
    onHead: ({ model: m }, r) => void m.ball(Ink.accent, [0, r * 0.86, -r * 0.72], [r * 0.24, r * 0.2, r * 0.32]),
    onBody: sickleTail,
  },
  peafowl: { head: "chick", headSize: 0.92, neck: 1.45, wears: { crest: "crown" }, onBody: wheel },
  hummer: { head: "needle", girth: 0.8, wears: { tail: "fan" } },
  woodpeck: { head: "chisel", girth: 0.94, wears: { tail: "fan", crest: "mohawk" } },
  vulture: {
    head: "hawk",
    headSize: 0.86,
    neck: 1.7,
    bareNeck: true,
    wears: { neck: "bib", tail: "fan" },
    // Every point of the face gets the accent, whatever its position.
    faceMarks: () => Ink.accent,
  },
  phoenix: { head: "hawk", wears: { crest: "plume" }, onBody: streamers },
  mirl: {
    head: "chick",
    headSize: 1.08,
    wears: { face: "pale" },
    marks: nightSky,
    onBody: ({ model: m, pose }, [wide]) => {
      // The ring breathes between 1.1 and 1.6 times the body's width as drift goes round.
      const out = wide * (1.35 + 0.25 * Math.sin(pose.drift));
      // Sixteen steps make a full turn, and the seventeenth point falls on the first again to
      // close the ring. With 16 points a gap would stay open.
      const song = Array.from(
        { length: 17 },
        (_, i) => [Math.cos((i / 8) * Math.PI) * out, Math.sin((i / 8) * Math.PI) * out, -wide * 0.5, 0.55] as const,
      );
      m.tube(Ink.element, song, { lit: 0.3, thin: true });
    },
  },

  ostrich: { head: "chick", headSize: 0.84, legs: 1.25, neck: 2.1, bareNeck: true, wears: { tail: "fan" } },
  crane: { head: "crane", headSize: 0.88, legs: 1.3, girth: 0.95, neck: 1.9, wears: { tail: "fan" } },
  dodo: { head: "hawk", girth: 1.3, legs: 0.66, wears: { tail: "tuft" } },
  runner: { head: "snout", girth: 0.9, wears: { tail: "thick" } },
  tyrant: { head: "tyrant", headSize: 1.1, girth: 1.08, wears: { tail: "thick" } },
  duckbill: {
    head: "bill",
    wears: { tail: "thick" },
    // The crest starts inside the top of the head and narrows as it rises backwards.
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.accent, [
        [0, 0, r * 0.7, r * 0.36],
        [0, -r * 1.2, r * 1.35, r * 0.22],
      ]),
  },
  wyvern: { head: "snout", wears: { horns: "swept", tail: "fork", wings: "bat" } },

  drake: { head: "lizard", wears: { horns: "nubs", tail: "thick", wings: "bat" }, last: { horns: "pair" }, neck: 0.5 },
  wyrm: { head: "snout", wears: { horns: "swept", tail: "thick", wings: "bat" }, neck: 1.15 },
  plumed: { head: "hawk", wears: { ears: "feather", tail: "fan", wings: "feather" } },
  gargoyle: {
    head: "lizard",
    neck: 0.3,
    wears: { horns: "swept", ears: "point", tail: "fork", wings: "bat" },
    // The front keeps its own ink. The limit of 1.35 needs both waves high at once, which gives
    // small patches: x = 0.2, z = 0 makes 0.99 + 0.54 = 1.53 and is marked, while at x = 0 the sum
    // cannot pass 1, so the middle line stays plain.
    marks: (x, y, z) => (y < 0.2 && Math.sin(x * 7) + Math.cos(z * 6 + 1) > 1.35 ? Ink.mark : undefined),
  },

  bat: { head: "mouse", wears: { ears: "bat", wings: "bat" }, mouth: "fangs" },
  fruitbat: { head: "fox", wears: { ears: "point", wings: "bat" } },
  glider: { head: "mouse", headSize: 1.05, wears: { ears: "round", tail: "brush", wings: "cloth" }, eyes: "bright" },
  ptero: {
    head: "crane",
    wears: { wings: "bat" },
    // The far end has a fixed thickness of 0.5, so the crest ends in a point at any head size.
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.accent, [
        [0, -r * 0.2, r * 0.6, r * 0.34],
        [0, -r * 1.5, r * 1.1, 0.5],
      ]),
  },
} satisfies Partial<Record<KitKey, Recipe>>;

/** On a breast seen from the front. */
function nightSky(x: number, y: number, z: number): Ink | undefined {
  // Leaving early keeps the sky off the back and the flanks, which the star test below could not
  // do, as it never looks at y.
  if (y < 0.2 || Math.abs(x) > 0.8) return undefined;
  // The stars are circles of radius 0.21, the root of 0.045, around three x and z positions. From
  // the first one, x = 0.5 is still inside (0.04), while x = 0.55 is outside (0.0625).
  return [
    [0.3, 0.1],
    [-0.35, -0.2],
    [0.1, -0.55],
  ].some(([a, b]) => (x - a) ** 2 + (z - b) ** 2 < 0.045)
    ? Ink.core
    : Ink.dark;
}
