/** The named colours in which creatures are described: base tones, from which the art generator makes shadows and lights. */
export const COLOURS = {
  snow: "#f0f4fc", cream: "#fbeecb", bone: "#e8dcc0", ash: "#cac6cc", silver: "#ccd6e6", grey: "#a0a4ba", slate: "#6a7a9c", charcoal: "#585670", ink: "#423c62", night: "#343a70",
  sand: "#e2c68c", straw: "#f2dc84", butter: "#fae27c", yellow: "#f8d034", gold: "#e2ae38", amber: "#f8a830", honey: "#de9430", orange: "#f08038", ember: "#e8562a",
  red: "#d03c38", crimson: "#c4344e", wine: "#983a5e", coral: "#f08070", salmon: "#f4a88c", peach: "#f8cca4", rose: "#f088a8", pink: "#f8b2cc", magenta: "#d0509c",
  plum: "#a04a9a", violet: "#8c5cd4", lilac: "#c09ce8", lavender: "#d8ccf4", indigo: "#5c58c0", navy: "#3a4c9c", royal: "#3e6ed8", blue: "#4a98e0", sky: "#8cc0f2",
  ice: "#c2e8f8", cyan: "#54c8de", teal: "#2cb0a4", petrol: "#2c8096", mint: "#9ae0c0", sea: "#46b88e", green: "#58b848", leaf: "#8eca40", lime: "#c4da48",
  moss: "#7ea444", olive: "#b0a048", forest: "#38905a", pine: "#2c6a58", brown: "#a06a42", chestnut: "#ba6c3c", cocoa: "#78523e", tan: "#cc9c6a", clay: "#cc7850",
  rust: "#c05a32", stone: "#bca684", steel: "#a8b6cc", bronze: "#c08c40", copper: "#c87a4a",
} as const;

/**
 * The names, not the hex values. Rows hold their colours as plain text that `readLook` casts to
 * this type unchecked, so a misspelt name still compiles and only the creatures' test finds it.
 * Keep each value at "#" and six digits: the test of the shinies cuts off the "#" and adds "ff" to
 * get one opaque pixel.
 */
export type Colour = keyof typeof COLOURS;
