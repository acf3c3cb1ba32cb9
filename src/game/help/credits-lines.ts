/**
 * What the credits say, line by line. Creatures, items, sounds and music are this project's own work; the fonts and the
 * tools are not.
 */
import { G } from "../../namespace";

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
const LICENCES: Record<string, string> = {
  MIT: OWN_LICENCE,
  CC0: "Licencia CC0 — dominio público",
  "CC BY 3.0": "Licencia CC BY 3.0 — con atribución",
  "CC BY 4.0": "Licensed under Creative Commons: By Attribution 4.0",
};
/** Translated, its number would get a decimal comma. */
const FONT_LICENCE = "SIL OFL 1.1";
/** They look through every change before anybody plays it. */
const HELPERS = ["TypeScript", "Vite", "Vitest", "Biome", "Playwright", "Node.js"];
const CHIPS_A_ROW = 3;
const LINE = 64;
/** Shinies, other looks and costumes of the crew stand for a creature that is already there. */
const SAME_CREATURE = /s$|~|bd$/;

const blank: CreditLine = { text: "" };
const plain = (text: string): CreditLine => ({ text, size: 8 });
const title = (text: string): CreditLine => ({ text, size: 8, asIs: true });
const name = (text: string, url?: string): CreditLine => ({ text, size: 10, color: GOLD, url });
const aside = (text: string): CreditLine => ({ text, size: 7, color: MUTED });
const section = (text: string, ...lines: CreditLine[]): CreditLine[] => [{ text, header: true }, ...lines, blank];

/** Broken at ", ", with a comma where the list goes on. */
function wrapped(text: string): CreditLine[] {
  const lines: string[] = [];
  let line = "";
  for (const next of text.split(", ")) {
    const longer = line ? `${line}, ${next}` : next;
    if (line && longer.length > LINE) {
      lines.push(`${line},`);
      line = `  ${next}`;
    } else line = longer;
  }
  return [...lines, line].map(title);
}

/** Who drew which creature. */
function artists(): CreditLine[] {
  const lines: CreditLine[] = [];
  for (const [form, { authors }] of Object.entries(G.Sprites.manifest)) {
    if (SAME_CREATURE.test(form)) continue;
    const credit = `${G.Sprites.name(form)}: ${authors || "Gloomwell"}`;
    if (credit !== lines.at(-1)?.text) lines.push(...wrapped(credit));
  }
  return lines;
}

/** Pieces stand below their author and licence. */
function music(): CreditLine[] {
  const pieces = new Map<string, CreditLine[]>();
  for (const { title: piece, by = "Gloomwell", lic = "MIT", url = "" } of Object.values(G.Music.TRACKS)) {
    const key = `${by}|${lic}`;
    const author = url.startsWith("https://") ? name(`${by} (${new URL(url).host})`, url) : name(TEAM);
    if (!pieces.has(key)) pieces.set(key, [author, plain(LICENCES[lic] ?? lic)]);
    pieces.get(key)?.push(title(`"${piece}"`));
  }
  return [...pieces.values()].flat();
}

const font = (made: string, url: string): CreditLine => ({ ...name(made, url), asIs: true });

function helperRows(): CreditLine[] {
  const rows: CreditLine[] = [];
  for (let i = 0; i < HELPERS.length; i += CHIPS_A_ROW)
    rows.push({ text: "", chips: HELPERS.slice(i, i + CHIPS_A_ROW) });
  return rows;
}

export function creditLines(): CreditLine[] {
  return [
    { text: "GLOOMWELL", size: 20, color: GOLD },
    { text: "Cuanto más bajas, más brillan", size: 8, color: LILAC },
    blank,
    ...section(
      "Creado por",
      blank,
      { text: TEAM, size: 12, color: GOLD },
      aside("Pensado, escrito, dibujado y compuesto aquí"),
    ),
    ...section("Ayudantes", blank, ...helperRows(), blank, aside("¡Gracias por probarlo todo antes que nadie!")),
    ...section(
      "Sprites y retratos",
      name(TEAM),
      plain("Los dibujan los programas del propio juego"),
      plain(OWN_LICENCE),
    ),
    ...section("Iconos de objetos", name(TEAM), plain(OWN_LICENCE)),
    ...section(
      "Gritos, huellas e iconos de objetos",
      name(TEAM),
      plain("Salen de los programas del propio juego"),
      plain(OWN_LICENCE),
    ),
    ...section(
      "Tipografías",
      font("Galmuri · Lee Minseo", "https://quiple.dev/galmuri"),
      font("Unifont · Roman Czyborra, Paul Hardy", "https://unifoundry.com/unifont"),
      title(G.HUD.named("Chino, japonés y coreano — licencia {0}", FONT_LICENCE)),
      font("Press Start 2P · CodeMan38", "https://fonts.google.com/specimen/Press+Start+2P"),
      title(G.HUD.named("Resto de idiomas — licencia {0}", FONT_LICENCE)),
    ),
    ...section("Música", ...music()),
    ...section("Efectos de sonido", name(TEAM), plain("Sintetizados nota a nota"), plain(OWN_LICENCE)),
    ...section("Artistas por Mirlkin", ...artists()),
    ...section(
      "Aviso legal",
      blank,
      { ...plain("Aviso legal y privacidad"), url: LEGAL },
      aside("Todas las criaturas, lugares y personajes son inventados."),
      aside("Ninguna criatura ha sufrido daños: al caer, vuelven a su pozo."),
    ),
    { text: "Gracias por jugar", size: 12, color: "#fff" },
    blank,
  ];
}
