/** Colours by lightness, chroma and hue as eyes see them, and the six tones that each ink is drawn in. */

/** Lightness 0 to 1, chroma 0 to about 0.35, hue in degrees. */
export type Lch = [lightness: number, chroma: number, hue: number];
export type Hex = string;

const linear = (byte: number): number => {
  const value = byte / 255;
  return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
};
const toByte = (value: number): number => {
  const curved = value <= 0.0031308 ? value * 12.92 : 1.055 * value ** (1 / 2.4) - 0.055;
  return Math.max(0, Math.min(255, Math.round(curved * 255)));
};

export function toLch(hex: Hex): Lch {
  const number = Number.parseInt(hex.slice(1), 16);
  const r = linear(number >> 16);
  const g = linear((number >> 8) & 255);
  const b = linear(number & 255);
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  const green = 1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s;
  const blue = 0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s;
  const hue = (Math.atan2(blue, green) * 180) / Math.PI;
  return [0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s, Math.hypot(green, blue), hue];
}

function toLinear([lightness, chroma, hue]: Lch): number[] {
  const a = chroma * Math.cos((hue * Math.PI) / 180);
  const b = chroma * Math.sin((hue * Math.PI) / 180);
  const l = (lightness + 0.3963377774 * a + 0.2158037573 * b) ** 3;
  const m = (lightness - 0.1055613458 * a - 0.0638541728 * b) ** 3;
  const s = (lightness - 0.0894841775 * a - 1.291485548 * b) ** 3;
  return [
    4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
    -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
    -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s,
  ];
}

/** A colour that no screen can show loses chroma until one can. */
export function toHex([lightness, chroma, hue]: Lch): Hex {
  const shown = Math.max(0, Math.min(1, lightness));
  let channels = toLinear([shown, chroma, hue]);
  for (let i = 0; i < 30 && channels.some((value) => value < -0.002 || value > 1.002); i++) {
    chroma *= 0.93;
    channels = toLinear([shown, chroma, hue]);
  }
  return `#${channels.map((value) => toByte(value).toString(16).padStart(2, "0")).join("")}`;
}

/** How far apart two colours look: 0.02 is hardly seen, 0.15 reads at a glance. */
export function distance(a: Hex, b: Hex): number {
  const [l1, c1, h1] = toLch(a);
  const [l2, c2, h2] = toLch(b);
  const turn = ((h1 - h2) * Math.PI) / 180;
  return Math.hypot(l1 - l2, Math.sqrt(Math.max(0, c1 * c1 + c2 * c2 - 2 * c1 * c2 * Math.cos(turn))));
}

/** Turns a hue towards another one by at most so many degrees. */
export function towards(hue: number, goal: number, most: number): number {
  const way = ((((goal - hue) % 360) + 540) % 360) - 180;
  return hue + Math.sign(way) * Math.min(Math.abs(way), most);
}

const COOL = 285;
const WARM = 95;

/**
 * Outline, deep, shadow, base, light and shine of a colour. Shadows turn cool and lights warm; plain darker and
 * lighter steps look like plastic. Light colours keep lighter shadows, or cream would turn brown.
 */
export function tonesOf(colour: Hex, richness = 1): Hex[] {
  const [lightness, given, givenHue] = toLch(colour);
  const white = given < 0.035 && lightness > 0.7;
  const hue = white ? COOL : givenHue;
  const chroma = white ? given : given * richness;
  const paleness = Math.max(0, Math.min(1, (lightness - 0.78) / 0.14));
  const rise = (share: number): number => lightness + (1 - lightness) * share;
  return [
    toHex([0.16 + 0.14 * lightness, Math.min(0.09, chroma * 0.55 + 0.015), towards(hue, COOL, 34)]),
    white
      ? toHex([lightness * 0.64, 0.05, hue])
      : toHex([lightness * (0.56 + 0.1 * paleness), chroma * 0.92 + 0.008, towards(hue, COOL, 26 + 20 * paleness)]),
    white
      ? toHex([lightness * 0.87, 0.036, hue])
      : toHex([lightness * (0.78 + 0.08 * paleness), chroma * 1.02, towards(hue, COOL, 15 + 10 * paleness)]),
    toHex([lightness, chroma, hue]),
    toHex([rise(0.36), chroma * 0.9, towards(hue, WARM, 10)]),
    toHex([rise(0.72), chroma * 0.55, towards(hue, WARM, 16)]),
  ];
}
