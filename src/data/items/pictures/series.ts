/** Pictures that come in sets: one an element, a colour, a size, a stone, or just a number. */
import { ELEMENT_WORDS } from "../element-words";
import { MEGA_STONES } from "../mega-stones";
import type { PictureRow } from "./picture-row";

/**
 * Read once as pairs of element and words. Every list made by perElement follows this order, so
 * reordering ELEMENT_WORDS reorders them all.
 */
const ELEMENTS = Object.entries(ELEMENT_WORDS);

/** One an element, all but those left out. */
const perElement = (es: string, fr: string, without: string[] = []): PictureRow[] =>
  ELEMENTS.filter(([element]) => !without.includes(element)).map(([element, word]) => [element, "", `${es} ${word.es}`, `${fr} ${word.fr}`]);

/**
 * With no third argument nothing is left out, so `normal` has a gem.
 */
export const GEMS = perElement("Gema", "Gemme");
/**
 * There is no row for `normal` here, nor in MEMORIES; a search by that name must cope with finding
 * nothing.
 */
export const PLATES = perElement("Tabla", "Tablette", ["normal"]);
export const MEMORIES = perElement("Memoria", "Mémoire", ["normal"]);
/** The plain one teaches something that no other record does, and looks like it. */
const plainAs = (drawing: string, rows: PictureRow[]): PictureRow[] =>
  rows.map(([element, , es, fr]) => [element, element === "normal" ? drawing : "", es, fr]);

/**
 * plainAs works on finished rows and fills the drawing of `normal` alone; the rest keep the empty
 * one from perElement.
 */
export const DISCS = plainAs("bursting-disc orange lemon", perElement("Vinilo", "Vinyle"));
/**
 * The file names are the same as those in DISCS; only the words and the drawing of `normal`
 * differ.
 */
export const SLEEVES = plainAs("trio-disc", perElement("Vinilo en Funda", "Vinyle en Pochette"));
/**
 * Picked after the rows are built, so they stand in the order of ELEMENTS and not in that of the
 * list below. A misspelt element there gives one row fewer and no error. `normal` keeps an empty
 * drawing, as this list does not pass through plainAs.
 */
export const GOLD_DISCS = perElement("Vinilo de Oro", "Vinyle d'Or").filter(([element]) =>
  ["fighting", "flying", "normal", "water"].includes(element));

/** Spanish and French, each for a masculine and a feminine thing. */
const COLOURS: Record<string, [es: string, esF: string, fr: string, frF: string]> = {
  black: ["Negro", "Negra", "Noir", "Noire"], blue: ["Azul", "Azul", "Bleu", "Bleue"], brown: ["Marrón", "Marrón", "Marron", "Marron"],
  gray: ["Gris", "Gris", "Gris", "Grise"], green: ["Verde", "Verde", "Vert", "Verte"], orange: ["Naranja", "Naranja", "Orange", "Orange"],
  pink: ["Rosa", "Rosa", "Rose", "Rose"], purple: ["Morado", "Morada", "Violet", "Violette"], red: ["Rojo", "Roja", "Rouge", "Rouge"],
  white: ["Blanco", "Blanca", "Blanc", "Blanche"], yellow: ["Amarillo", "Amarilla", "Jaune", "Jaune"],
};

/**
 * Each language has its own gender flag because the two can disagree: in SHARDS, `blue` is
 * "Esquirla Azul", feminine, but "Éclat Bleu", masculine. The colours must be parted by exactly
 * one space, since a double one yields an empty colour that COLOURS does not have.
 */
const perColour = (colours: string, es: string, esFeminine: boolean, fr: string, frFeminine: boolean): PictureRow[] =>
  colours.split(" ").map((colour) => {
    // A colour missing from COLOURS is undefined here, and unpacking it throws as the module
    // loads. Add new colours to that table first.
    const [esM, esF, frM, frF] = COLOURS[colour];
    // For NUTS, `black` with both flags true gives "Nuez Negra" and "Noix Noire".
    return [colour, "", `${es} ${esFeminine ? esF : esM}`, `${fr} ${frFeminine ? frF : frM}`];
  });

export const NUTS = perColour("black blue green pink red white yellow", "Nuez", true, "Noix", true);
/**
 * Written by hand because perColour leaves every drawing empty, and the red one has another shape
 * than the rest.
 */
export const FLUTES: PictureRow[] = [
  ["black", "flute.0 ink white"], ["blue", "flute.0 blue white"], ["red", "fife red gold"], ["white", "flute.0 white white"], ["yellow", "flute.0 lemon white"],
];
export const PETALS = perColour("blue green orange pink purple red yellow", "Pétalo", false, "Pétale", false);
export const SCARVES = perColour("blue green pink red yellow", "Bufanda", true, "Écharpe", true);
export const SHARDS = perColour("blue green red yellow", "Esquirla", true, "Éclat", false);
/** Five of them are items of their own and are drawn as such. */
const OWN_SWEETS: Record<string, string> = {
  brown: "candy.5 gold cream", pink: "candy.3 red white", purple: "candy.1 violet white", red: "toffee red lemon", yellow: "cane lemon orange",
};
/**
 * Colours without an entry in OWN_SWEETS fall back to the empty drawing. `gray` alone gets an
 * English name, because its file is spelt with an "a" and players read "Grey"; for the others
 * undefined leaves that place open.
 */
export const SWEETS = perColour("black blue brown gray green pink purple red white yellow", "Mirlcaramelo", false, "Mirlbonbon", false).map(
  ([name, , es, fr]): PictureRow => [name, OWN_SWEETS[name] ?? "", es, fr, name === "gray" ? "Grey Mirlcandy" : undefined],
);

/**
 * The word stands beside the file's name because it may hold accents or spaces: `ambar` is "Ámbar"
 * and `rosa-vientos` is "Rosa Vientos". The `-old` rows repeat the word of their newer picture, so
 * two files can show one name. Where the third place is missing, BALLS puts in an empty drawing.
 */
const BALL_WORDS: [name: string, word: string, drawing?: string][] = [
  ["abanico", "Abanico"], ["ambar", "Ámbar"], ["ariete", "Ariete"], ["arrullo", "Arrullo"], ["augur", "Augur"], ["calco", "Calco"], ["candela", "Candela"],
  ["carillon", "Carillón"], ["cerrojo", "Cerrojo"], ["chispa", "Chispa"], ["fuego-fatuo", "Fuego Fatuo"], ["hucha", "Hucha"], ["hurto", "Hurto"],
  ["mecha", "Mecha"], ["mimo", "Mimo"], ["panal", "Panal"], ["penumbra", "Penumbra"], ["prisma", "Prisma"], ["rosa-vientos", "Rosa Vientos"],
  ["trueque", "Trueque"], ["ventosa", "Ventosa"], ["vigia", "Vigía"],
  ["coral", "Coral"], ["marea", "Marea"],
  ["musgo", "Musgo"], ["nacar", "Nácar"], ["nube", "Nube"], ["rocio", "Rocío"], ["tinta", "Tinta"],
  ["cobalto", "Cobalto", "orb.0 blue white cradle=1"], ["corona", "Corona", "orb.0 ink gold cradle=1"],
  ["amatista", "Amatista", "orb.0 violet white cradle=1"], ["granate", "Granate", "orb.0 wine gold cradle=1"],
  ["chispa-old", "Chispa"], ["coral-old", "Coral"], ["marea-old", "Marea"], ["nube-old", "Nube"],
];

/** The prize machine shows "mirl", "cobalto", "corona", "amatista" and "granate", from the least to the rarest. */
export const BALLS: PictureRow[] = [
  ["mirl", "emblem-orb"],
  ...BALL_WORDS.map(([name, word, drawing = ""]): PictureRow => [name, drawing, `${word} Ball`, `${word} Ball`, `${word} Ball`]),
];

/** What a tossbox throws, in four charges. */
const TOSSED = [
  ["bell", "Campanillas", "Clochettes"], ["confetti", "Confeti", "Confettis"], ["feather", "Plumas", "Plumes"], ["flour", "Harina", "Farine"],
  ["glue", "Cola", "Colle"], ["marble", "Canicas", "Billes"], ["pepper", "Pimienta", "Poivre"], ["smoke", "Humo", "Fumée"],
  ["soap", "Jabón", "Savon"], ["spring", "Muelles", "Ressorts"], ["whistle", "Silbidos", "Sifflets"],
];

/**
 * Eleven fillings by four charges make 44 rows, all charges of one filling before the next. The
 * two rows after them come without charges.
 */
export const TOSSBOXES: PictureRow[] = [
  ...TOSSED.flatMap(([name, es, fr]) =>
    ["", "-2", "-3", "-6"].map((level): PictureRow => {
      // "-3" becomes " ×3", while the empty level stays empty, so the single charge shows no
      // count.
      const times = level.replace("-", " ×");
      // `bell-3` is thus "Lanzacaja de Campanillas ×3" and "Boîte à Clochettes ×3".
      return [name + level, "", `Lanzacaja de ${es}${times}`, `Boîte à ${fr}${times}`];
    }),
  ),
  ["empty", "", "Lanzacaja Vacía", "Boîte Vide"], ["surprise", "", "Lanzacaja Sorpresa", "Boîte Surprise"],
];

/**
 * Must start and end with a name: QUARNELS splits this without trimming, and a leading space or
 * line break would give an empty name that throws at `name[0]`.
 */
const CRYSTALS = `aldra beril cintra dolmo esquel farga galdo hirme istra jolda kelmo lindra melva norba ostra palmo quirba
  rodra selmo tarba undra velmo xandra yolma zorda arvo brisma corbo delva embro firla gomba helma irgo lorbe`;

/** Loose in a bag, and held on a cord. */
export const QUARNELS: PictureRow[] = CRYSTALS.split(/\s+/).flatMap((name): PictureRow[] => {
  const word = name[0].toUpperCase() + name.slice(1);
  // "aldra" gives `aldra--bag`, with all three names, and `aldra--held`, with nothing but its file
  // name. The English is spelt out because it puts the word first and the file's name ends in
  // "--bag".
  return [[`${name}--bag`, "", `Quarnel ${word}`, `Quarnel ${word}`, `${word} Quarnel`], [`${name}--held`]];
});

/**
 * Order and number follow MEGA_STONES, so a stone added there gets its row here without further
 * work.
 */
export const STONES = MEGA_STONES.map(({ picture, es, fr }): PictureRow => [picture, "", es, fr]);

/** So many numbers from 1 to the last, with gaps. */
export const numbered = (count: number, last: number, ...words: string[]): PictureRow[] => [
  ...Array.from({ length: count }, (_, i): PictureRow => [String(1 + Math.floor((i * (last - 1)) / (count - 1)))]),
  ...words.map((word): PictureRow => [word]),
];
