/** The named colours in which creatures are described: base tones, from which the art generator makes shadows and lights. */
export const COLOURS = {
  snow: "#f0f4fc", cream: "#fbeecb", bone: "#e8dcc0", ash: "#cac6cc", silver: "#ccd6e6", grey: "#9a9eae", slate: "#66728c", charcoal: "#4c4a58", ink: "#383450", night: "#2c3058",
  sand: "#e2c68c", straw: "#f2dc84", butter: "#fae27c", yellow: "#f8d034", gold: "#e2ae38", amber: "#f8a830", honey: "#de9430", orange: "#f08038", ember: "#e8562a",
  red: "#d03c38", crimson: "#a83048", wine: "#7c3450", coral: "#f08070", salmon: "#f4a88c", peach: "#f8cca4", rose: "#f088a8", pink: "#f8b2cc", magenta: "#d0509c",
  plum: "#8a4284", violet: "#8458c8", lilac: "#c09ce8", lavender: "#d8ccf4", indigo: "#4e4ca4", navy: "#324080", royal: "#3c64c8", blue: "#4a98e0", sky: "#8cc0f2",
  ice: "#c2e8f8", cyan: "#54c8de", teal: "#2aa09a", petrol: "#286878", mint: "#9ae0c0", sea: "#46b88e", green: "#56b048", leaf: "#8eca40", lime: "#c4da48",
  moss: "#6e8a40", olive: "#8c8442", forest: "#307448", pine: "#265448", brown: "#8a5c3c", chestnut: "#a8623a", cocoa: "#5e443a", tan: "#cc9c6a", clay: "#c4724e",
  rust: "#a84e30", stone: "#aa9e8e", steel: "#a8b6cc", bronze: "#b0823e", copper: "#c87a4a",
} as const;

export type Colour = keyof typeof COLOURS;
