/**
 * A creature's colours: the three or four that its row names, and from them the ten inks, the eyes and the portrait's
 * ground. Few colours that know each other look designed; many look like noise.
 */
import type { ElementKey } from "../../src/data/creature";
import { COLOURS, type Colour } from "../../src/data/creatures/colours";
import { distance, type Hex, type Lch, toHex, toLch, tonesOf, towards } from "./render/colour";
import { INKS, Ink } from "./render/model";
import { TONES } from "./render/shade";

export interface Colours {
  main: Hex;
  pale: Hex;
  accent: Hex;
  /** Null: a dark relative of the main colour. */
  limbs: Hex | null;
  /** What a costume colours by itself. */
  inks?: Partial<Record<keyof typeof Ink, Hex>>;
}

const shifted = (colour: Hex, change: (lch: Lch) => Lch): Hex => toHex(change(toLch(colour)));

/** Rooms are dark: a body darker than this would be a hole in the floor. */
const DARKEST = 0.45;
const seen = (main: Hex): Hex => shifted(main, ([l, c, h]) => (l < DARKEST ? [DARKEST, c * 1.15, h] : [l, c, h]));

export const coloursOf = (names: readonly Colour[]): Colours => {
  const [main, pale, accent, limbs] = names.map((name): Hex => COLOURS[name]);
  return { main: seen(main), pale, accent: accent ?? pale, limbs: limbs ?? null };
};

/** Turns of the main hue from which a family's shinies choose. */
const SHINY_TURNS = [150, -130, 100, -95, 180];

/** How much colour a screen can show at a lightness and hue. */
const fullness = (lightness: number, hue: number): number => toLch(toHex([lightness, 0.2, hue]))[1];

/**
 * Rare colours: all hues turn together, so they stay as good company as they were, and nothing gets lighter or darker.
 * White and grey creatures take on colour.
 */
export function shinyOf(colours: Colours, family: string): Colours {
  const [lightness, chroma, hue] = toLch(colours.main);
  const grey = chroma < 0.04;
  const from = grey ? toLch(colours.accent)[2] : hue;
  const start = Number(family) % SHINY_TURNS.length;
  const turn = [0, 1]
    .map((step) => SHINY_TURNS[(start + step) % SHINY_TURNS.length])
    .sort((a, b) => fullness(lightness, from + b) - fullness(lightness, from + a))[0];
  const turned = (colour: Hex): Hex => shifted(colour, ([l, c, h]) => [l, c, h + turn]);
  return {
    main: toHex([grey ? Math.min(lightness, 0.85) : lightness, Math.max(0.1, chroma), from + turn]),
    pale: colours.pale,
    accent: turned(colours.accent),
    limbs: colours.limbs && turned(colours.limbs),
  };
}

/** Apart enough to read beside each other at this size. */
const APART = 0.15;
const firstApart = (choices: readonly Hex[], from: Hex, least = APART): Hex =>
  choices.find((choice) => distance(choice, from) > least) ??
  [...choices].sort((a, b) => distance(b, from) - distance(a, from))[0];

const FIRE = { outer: "#f4682c", inner: "#ffe070" };
const warm = (colour: Hex): boolean => {
  const [, chroma, hue] = toLch(colour);
  return chroma > 0.09 && hue > 15 && hue < 112;
};

/** A stripe or a spot in the coat's own family of colour. */
const markOf = (main: Hex): Hex =>
  shifted(main, ([l, c, h]) =>
    l > 0.5 ? [l - 0.17, c + 0.01, towards(h, 285, 12)] : [l + 0.16, c + 0.01, towards(h, 95, 8)],
  );
const darkOf = (main: Hex): Hex =>
  shifted(main, ([l, c, h]) => [Math.max(0.27, l * 0.6), Math.min(c, 0.1) * 0.9, towards(h, 285, 20)]);

interface Inks {
  element: Hex;
  core: Hex;
}

function elementInks({ main, pale, accent }: Colours, element: ElementKey): Inks {
  if (element === "fire")
    return { element: warm(accent) ? accent : firstApart([FIRE.outer, "#ffb030"], main), core: FIRE.inner };
  return {
    element: firstApart([accent, pale], main, 0.12),
    core: shifted(distance(accent, pale) > APART ? pale : main, ([l, c, h]) => [l + (1 - l) * 0.3, c, h]),
  };
}

/** Horn, claws and beaks. Red ones would melt into a red comb. */
function hornOf({ main, accent }: Colours): Hex {
  const [, , hue] = toLch(accent);
  const choices = ["#f6e6c4", "#f0b848", "#8c7a90"];
  if (warm(accent)) choices.unshift(hue > SORE ? accent : "#f0b848");
  return firstApart(choices, main, 0.13);
}

const EYES = { pupil: "#1c1426", white: "#ffffff", mouth: "#d8505a", blush: "#f58a94", glow: "#fff27e" };

const GREENS: Hex[] = ["#58b848", "#38905a", "#b4d84c"];
const isGreen = (colour: Hex): boolean => {
  const [, chroma, hue] = toLch(colour);
  return chroma > 0.05 && hue > 108 && hue < 170;
};
/** Leaves are green, whatever grows between them: red or violet ones read as claws. */
const leafOf = ({ main, pale, accent }: Colours): Hex =>
  firstApart([...[accent, pale].filter(isGreen), ...GREENS], main, 0.12);

/** The ten inks, in their order. */
function inksOf(colours: Colours, element: ElementKey): Hex[] {
  const { main, pale, accent, limbs } = colours;
  const { element: outer, core } = elementInks(colours, element);
  const cloth = shifted(firstApart([accent, pale], main), ([l, c, h]) => [l * 0.93, c, h]);
  const inks = [
    main,
    pale,
    accent,
    limbs ?? darkOf(main),
    outer,
    core,
    hornOf(colours),
    cloth,
    markOf(main),
    leafOf(colours),
  ];
  for (const [name, hex] of Object.entries(colours.inks ?? {})) inks[Ink[name as keyof typeof Ink] - 1] = hex;
  return inks;
}

export const lightnessOf = (ink: number, colours: Colours, element: ElementKey): number =>
  toLch(inksOf(colours, element)[ink - 1])[0];

/** "#rrggbb" for index 1 and up. */
export function paletteOf(colours: Colours, element: ElementKey): Hex[] {
  const { main, accent } = colours;
  const inks = inksOf(colours, element);
  const iris = irisOf(accent, main);
  return [
    ...inks.flatMap((ink, i) => tonesOf(ink, i ? 1.04 : 1.1)),
    EYES.pupil,
    iris,
    EYES.white,
    shifted(iris, ([l, c, h]) => [l + (1 - l) * 0.4, c, h]),
    tonesOf(main)[0],
    EYES.mouth,
    EYES.blush,
    EYES.glow,
    ...groundOf(main),
  ];
}

/** The first of a portrait's three ground colours, from the edge to the middle. */
export const GROUND = 1 + INKS * TONES + Object.keys(EYES).length + 3;

/** In the main colour's hue, since all recolouring starts from what a portrait shows most. */
function groundOf(main: Hex): Hex[] {
  const [lightness, chroma, hue] = toLch(main);
  const base = lightness > 0.62 ? 0.42 : 0.66;
  return [0, 0.06, 0.12].map((step) => toHex([base + step, Math.min(0.07, chroma * 0.55), hue]));
}

/** Red up to this hue. */
const SORE = 48;
/** Eyes shine in the accent's hue, dark enough to read on white. Red ones would look sore: they turn amber. */
const irisOf = (accent: Hex, main: Hex): Hex => {
  const [, chroma, hue] = toLch(toLch(accent)[1] > 0.05 ? accent : main);
  const sore = hue < SORE || hue > 360 - SORE / 2;
  return toHex([0.5, Math.max(0.1, chroma), chroma < 0.04 ? 250 : sore ? 62 : hue]);
};
