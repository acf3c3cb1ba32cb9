/** The filters that change colours, by hand, for browsers whose canvases have none. */
import { replaceColours } from "./colours";

/** Red, green and blue, 0 to 1 each. */
type Colour = readonly number[];
/**
 * `amount` is a fraction, or degrees for `hue-rotate`. Results may leave 0 to 1; `tint` clips
 * them.
 */
type Change = (colour: Colour, amount: number) => Colour;

/**
 * The shares add up to 1, so a grey's light is its own value.
 */
const LIGHT = [0.213, 0.715, 0.072];
const SEPIA = [
  [0.393, 0.769, 0.189],
  [0.349, 0.686, 0.168],
  [0.272, 0.534, 0.131],
];
/** A colour's way when its hue has turned by 90 degrees. */
const TURNED = [
  [-0.213, -0.715, 0.928],
  [0.143, 0.14, -0.283],
  [-0.787, 0.715, 0.072],
];

const weighed = ([r, g, b]: Colour, shares: Colour): number => r * shares[0] + g * shares[1] + b * shares[2];

/**
 * Moves each part away from the colour's light: 0 gives grey, 1 changes nothing, 2 doubles the
 * distance.
 */
const saturate: Change = (colour, amount) => {
  const light = weighed(colour, LIGHT);
  return colour.map((value) => light + amount * (value - light));
};

const CHANGES: Record<string, Change> = {
  brightness: (colour, amount) => colour.map((value) => amount * value),
  contrast: (colour, amount) => colour.map((value) => amount * (value - 0.5) + 0.5),
  grayscale: (colour, amount) => saturate(colour, 1 - amount),
  "hue-rotate": (colour, degrees) => {
    const angle = (degrees * Math.PI) / 180;
    // At 90 degrees the cosine is 0, which leaves plain light plus the `TURNED` part. Each row of
    // `TURNED` adds up to 0, so greys stay as they are.
    const straight = saturate(colour, Math.cos(angle));
    return straight.map((value, i) => value + Math.sin(angle) * weighed(colour, TURNED[i]));
  },
  invert: (colour, amount) => colour.map((value) => value + amount * (1 - 2 * value)),
  saturate,
  sepia: (colour, amount) => colour.map((value, i) => value + amount * (weighed(colour, SEPIA[i]) - value)),
};

/** Rewrites RGBA bytes in place. */
export function tint(bytes: Uint8ClampedArray, filter: string): void {
  // "brightness(120%) hue-rotate(-30deg)" gives 1.2 and -30. Names must be keys of `CHANGES`.
  const steps = [...filter.matchAll(/([a-z-]+)\((-?[\d.]+)(%?)/g)].map(([, name, amount, percent]) => ({
    change: CHANGES[name],
    amount: Number(amount) / (percent ? 100 : 1),
  }));
  replaceColours(bytes, (...rgb) => {
    let colour: Colour = rgb.map((value) => value / 255);
    for (const { change, amount } of steps) {
      // Clipped after each step, as later steps build on it: 0.8 under brightness 2, then 0.5,
      // ends at 0.5 and not at 0.8.
      colour = change(colour, amount).map((value) => Math.max(0, Math.min(1, value)));
    }
    const [r, g, b] = colour.map((value) => Math.round(255 * value));
    return r | (g << 8) | (b << 16);
  });
}
