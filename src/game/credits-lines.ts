/**
 * What the credits say, line by line. Creatures, items, sounds and music are this project's own work; the fonts and the
 * tools are not.
 */
import { TRACKS } from "../core/sound/music-tracks";
import { G } from "../namespace";

export interface CreditLine {
  /** Spanish; empty for a blank line. */
  text: string;
  size?: number;
  color?: string;
  header?: boolean;
  /** A row of name pills in the text's place. */
  chips?: string[];
  /** Where a click leads. */
  url?: string;
  /** Names and titles stay as they are in every language. */
  asIs?: boolean;
}

/** Opens the legal notice over the game. */
export const LEGAL = "legal";
export const TEAM = "El equipo de Gloomwell";

const GOLD = "#ffd23c";
const LILAC = "#c8a8ff";
const MUTED = "#9a8ab8";
const OWN_LICENCE = "Licencia MIT";
const FONTS: [made: string, url: string][] = [
  ["Press Start 2P · CodeMan38", "https://fonts.google.com/specimen/Press+Start+2P"],
  ["Galmuri · Lee Minseo", "https://quiple.dev/galmuri"],
  ["Unifont · Roman Czyborra, Paul Hardy", "https://unifoundry.com/unifont"],
];
const FONT_LICENCE_PAGE = "https://openfontlicense.org";
const TOOLS = ["TypeScript", "Vite", "Vitest", "Biome", "Playwright", "Node.js"];
const CHIPS_A_ROW = 3;
const LINE = 64;
/** Shinies, other looks and costumes of the crew stand for a creature that is already there. */
const SAME_CREATURE = /s$|~|bd$/;

const blank: CreditLine = { text: "" };
const plain = (text: string): CreditLine => ({ text, size: 8 });
const title = (text: string): CreditLine => ({ text, size: 8, asIs: true });
const name = (text: string, url?: string): CreditLine => ({ text, size: 10, color: GOLD, url });
const aside = (text: string): CreditLine => ({ text, size: 7, color: MUTED });
const section = (text: string, ...lines: CreditLine[]): CreditLine[] => [
  { text, header: true },
  blank,
  ...lines,
  blank,
];

/** Broken at ", ", with a comma where the list goes on. */
function wrapped(names: string[]): CreditLine[] {
  const lines: string[] = [];
  let line = "";
  for (const next of names) {
    const longer = line ? `${line}, ${next}` : next;
    if (line && longer.length >= LINE) {
      lines.push(`${line},`);
      line = next;
    } else line = longer;
  }
  return [...lines, line].map(title);
}

function cast(): CreditLine[] {
  const { manifest } = G.Sprites;
  const forms = Object.keys(manifest)
    .filter((form) => !SAME_CREATURE.test(form))
    .sort();
  return wrapped([...new Set(forms.map((form) => G.Sprites.name(form)))]);
}

/** Pieces by others stand below their author and licence. */
function music(): CreditLine[] {
  const titles = new Map<string, CreditLine[]>();
  for (const { title: piece, by = "Gloomwell", lic = "MIT", url = "" } of Object.values(TRACKS)) {
    const own = by === "Gloomwell";
    const key = `${by}|${lic}`;
    const address = url.startsWith("https://") ? url : undefined;
    if (!titles.has(key)) titles.set(key, [name(own ? TEAM : by, address), plain(`Licencia ${lic}`)]);
    titles.get(key)?.push(title(`"${piece}"`));
  }
  return [...titles.values()].flat();
}

function toolRows(): CreditLine[] {
  const rows: CreditLine[] = [];
  for (let i = 0; i < TOOLS.length; i += CHIPS_A_ROW) rows.push({ text: "", chips: TOOLS.slice(i, i + CHIPS_A_ROW) });
  return rows;
}

export function creditLines(): CreditLine[] {
  return [
    { text: "GLOOMWELL", size: 20, color: GOLD },
    { text: "Cuanto más bajas, más brillan", size: 8, color: LILAC },
    blank,
    ...section(
      "Creado por",
      { text: TEAM, size: 12, color: GOLD },
      aside("Pensado, escrito, dibujado y compuesto aquí"),
    ),
    ...section(
      "Sprites y retratos",
      name(TEAM),
      plain("Los dibujan los programas del propio juego"),
      plain(OWN_LICENCE),
    ),
    ...section("Iconos de objetos", name(TEAM), plain(OWN_LICENCE)),
    ...section("Gritos y efectos de sonido", name(TEAM), plain("Sintetizados nota a nota"), plain(OWN_LICENCE)),
    ...section("Música", ...music()),
    ...section("Tipografía", ...FONTS.map(([made, url]) => ({ ...name(made, url), asIs: true })), {
      ...plain("Licencia SIL OFL 1.1"),
      url: FONT_LICENCE_PAGE,
    }),
    ...section("Herramientas", ...toolRows(), aside("Gracias a quienes las hacen y las comparten")),
    ...section("Reparto", ...cast()),
    ...section(
      "Aviso legal",
      { ...plain("Aviso legal y privacidad"), url: LEGAL },
      aside("Todas las criaturas, lugares y personajes son inventados."),
      aside("Ninguna criatura ha sufrido daños: al caer, vuelven a su pozo."),
    ),
    { text: "Gracias por jugar", size: 12, color: "#fff" },
    blank,
  ];
}
