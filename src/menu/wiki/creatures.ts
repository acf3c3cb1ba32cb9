/** The pages about those one fights: the enemies of the floors, and the bosses at their ends. */
import type { BossDef } from "../../data/boss-def";
import type { ElementKey } from "../../data/creature";
import type { AiKind, EnemyDef } from "../../data/enemy-def";
import type { DetailRow } from "../../data/item-def";
import { LEAGUE, MOUNTAIN } from "../../game/role-names";
import { G } from "../../namespace";
import type { Chapter, Variant } from "../../world/floors/chapters";
import { elementColour } from "../menu-kit";
import { byName, type Chip, type WikiEntry } from "./entry";
import { creature } from "./pictures";

/** What an enemy does as soon as it sees somebody. */
const MANNERS: Record<AiKind, string> = {
  chase: "Te rodea sin prisa y, en cuanto te tiene cerca, se lanza contra ti.",
  wander: "Pasea a lo suyo, hasta que invades su paseo: entonces va a por ti.",
  flyer: "Revolotea sin rumbo fijo por encima de rocas y fosos, y dispara cuando menos lo esperas.",
  shooter: "Guarda las distancias, da vueltas a tu alrededor y apunta a donde vas a estar.",
  turret: "No se mueve jamás. Tampoco deja de disparar.",
  charger: "Se alinea contigo, escarba el suelo y embiste en línea recta.",
  burrow: "Se esconde bajo tierra y asoma donde te viene peor.",
  ghost: "Atraviesa las rocas y se desvanece a ratos: solo lo alcanzas cuando se deja ver.",
  teleporter: "Dispara, desaparece y vuelve a empezar en otro rincón.",
  copy: "Se pone tu cara y te devuelve tus propios disparos.",
};

/**
 * Shared by the enemy and boss pages, so that the same element has the same label and colour on
 * both.
 */
const elementChip = (elem: ElementKey): Chip => [G.HUD.elemName(elem).toUpperCase(), elementColour(elem)];

/** Half hearts in words. */
function heartsText(halves: number): string {
  // Worked through: 1 gives "½ corazón", 2 gives "1 corazón", 3 gives "1 y ½ corazones" and 4
  // gives "2 corazones". The test for exactly 1 has to come before the odd one, or a single half
  // would read "0 y ½ corazones".
  const whole = Math.floor(halves / 2);
  if (halves === 1) return "½ corazón";
  if (halves % 2) return `${whole} y ½ corazones`;
  return whole === 1 ? "1 corazón" : `${whole} corazones`;
}

/**
 * Flattens a chapter into one list: its variants, then the dark and light routes, then the
 * alternative. Parts that a chapter lacks add nothing. The order counts, since chapterPlace takes
 * the first match and homeOf lists the names as they come.
 */
function placesOf({ v = [], alt, routes }: Chapter): Variant[] {
  return [...v, ...(routes ? [routes.dark, routes.light] : []), ...(alt ? [alt] : [])];
}

/**
 * An empty list gives an empty string, which is falsy; homeOf and lairOf rely on that to reach
 * their fallback words.
 */
const namesOf = (places: { name: string }[]): string => places.map(({ name }) => name).join(", ");

/** Some live in other modes, or only where a chapter takes an unusual turn. */
function homeOf(key: string, { liga, plateado }: EnemyDef): string {
  // The two mode flags settle the answer before any floor is looked at.
  if (liga) return LEAGUE.name;
  if (plateado) return MOUNTAIN.name;
  // Only a truthy entry counts, so an enemy listed with 0 is treated as absent from that floor.
  const floors = G.FLOORS.filter(({ enemies }) => enemies[key]);
  // The chapters are searched only when no floor has the enemy, so one found in both is shown with
  // its floors alone.
  const places = floors.length ? floors : G.CHAPTERS.flatMap(placesOf).filter(({ add }) => add?.[key]);
  return namesOf(places) || "Invocado por jefes";
}

/**
 * Takes a key and definition as one pair, the shape Object.entries yields, so it can be handed
 * straight to map.
 */
function enemyPage([key, def]: [string, EnemyDef]): WikiEntry {
  const { dex, elem, ai, hp, speed, dmg } = def;
  return {
    id: key,
    dex,
    elem,
    name: G.Sprites.name(dex),
    col: elementColour(elem),
    tags: [elementChip(elem)],
    desc: MANNERS[ai] ?? "Un enemigo.",
    rows: [
      ["Vida", String(hp)],
      ["Velocidad", speed.toFixed(1)],
      ["Daño por contacto", heartsText(dmg)],
      ["Aparece en", homeOf(key, def)],
    ],
    draw: creature(dex),
  };
}

/**
 * Enemies without a dex are left out, because the page takes its name and its picture from it.
 */
export const enemyPages = (): WikiEntry[] =>
  byName(
    Object.entries(G.ENEMIES)
      .filter(([, { dex }]) => dex)
      .map(enemyPage),
  );

/** Each is translated by itself: a list of counted things is more than the dictionaries can cut. */
const movesText = (moves: string[] = []): string =>
  [...new Set(moves.map((move) => G.T(G.BossKit.moveText(move))))].join(", ");

/**
 * Gives one chip at most, and the first match wins: an armoured boss that is also final shows only
 * ACORAZADO. An ordinary boss gets an empty list, which bossPage spreads into nothing.
 */
function rankOf({ armored, final, chapterFinal, devil }: BossDef): Chip[] {
  if (armored) return [["ACORAZADO", "#a3a8c0"]];
  if (final || chapterFinal) return [["FINAL", "#ffd23c"]];
  return devil ? [["SALA VEDUZIDIZO", "#ff4070"]] : [];
}

/**
 * The devil flag is tested before the two final ones here, while rankOf tests it last, so
 * reordering either one changes the page of a boss that has several flags.
 */
function storyOf({ armored, devil, chapterFinal, final }: BossDef): string {
  if (armored) {
    return "Cada pieza de su armadura que rompes le quita un ataque. Sin ella queda libre y, al final, megaevoluciona. Vencerlo es terminar el modo Clásico.";
  }
  if (devil) {
    const gift = G.itemById("carbon")?.name ?? "";
    return `El tratante de la sala Veduzidizo a veces se cansa de negociar y te ataca desde tus pesadillas. Al huir deja caer un objeto que no da nadie más: ${gift}.`;
  }
  if (chapterFinal) return "Jefe final de un capítulo del modo Clásico (5, 6 o el Vacío).";
  return final ? "El gran jefe de las primeras plantas." : "Jefe de planta.";
}

/**
 * Walks the chapters in order and stops at the first place whose final list has the key. A chapter
 * with a title yields the place's name alone; one without gets its number added, as in "name
 * (capítulo 5)".
 */
function chapterPlace(key: string): string {
  for (const chapter of G.CHAPTERS) {
    const place = placesOf(chapter).find(({ final }) => final?.includes(key));
    if (place) return chapter.title ? place.name : `${place.name} (capítulo ${chapter.no})`;
  }
  return "Capítulos finales";
}

/**
 * Special homes come first and the floors' own boss lists last, so a flagged boss never shows the
 * floors that also list it.
 */
function lairOf(key: string, { armored, chapterFinal, devil, liga, plateado }: BossDef): string {
  if (armored) return "Capítulo 4 (modo clásico)";
  if (chapterFinal) return chapterPlace(key);
  if (devil) return "Sala Veduzidizo";
  if (liga) return `${LEAGUE.name}, Plantas altas`; // the endless road's zones borrow them
  if (plateado) return MOUNTAIN.name;
  return namesOf(G.FLOORS.filter(({ bosses }) => bosses.includes(key))) || "Plantas altas";
}

function bossPage([key, def]: [string, BossDef]): WikiEntry {
  const { name, dex, elem, title, sig = "", hp, moves, phase2, phase3 } = def;
  // Every row is written out here, even when there is nothing to put in it. A missing signature
  // defaults to an empty string, and movesText turns a missing phase into one too; the filter
  // below then drops those rows. A boss without phase3, for example, has no "Fase final" row.
  const rows: DetailRow[] = [
    ["Ataque firma", sig],
    ["Vida", String(hp)],
    ["Ataques", movesText(moves)],
    ["Segunda fase", movesText(phase2)],
    ["Fase final", movesText(phase3)],
    ["Aparece en", lairOf(key, def)],
  ];
  return {
    id: key,
    name,
    dex,
    elem,
    col: elementColour(elem),
    tags: [elementChip(elem), ...rankOf(def)],
    desc: `${title ? `${title}. ` : ""}${storyOf(def)}`,
    rows: rows.filter(([, value]) => value),
    draw: creature(dex),
  };
}

const USUAL_MEGA = "0006m";

/** One page for all of them: there are as many as mega forms. */
function megaPage(): WikiEntry {
  // The first mega boss lends its picture to the shared page. The fallback serves when that key
  // has no entry in G.BOSSES, or an entry without a dex.
  const dex = G.BOSSES[G.MEGA_BOSSES[0]]?.dex ?? USUAL_MEGA;
  return {
    id: "mega",
    name: "Mega jefes",
    col: "#ff5ce6",
    dex,
    tags: [
      ["SHINY", "#ffd23c"],
      ["CADA 10 PLANTAS", "#ff7070"],
    ],
    desc: "Cada 10 plantas te espera un mega jefe shiny, y la partida no repite ninguno. Llega con su forma de siempre, megaevoluciona ante ti al 70 % de vida y entra en su fase final al 35 %. Cada especie guarda un mega ataque propio. La recompensa es doble: dos tandas de objetos y Tickets Mega. En las plantas 50, 80 y 100 aguardan siempre los mismos, y desde la 40 todos traen afijos: Blindado, Veloz, Invocador, Espejo, Vampiro o Furioso.",
    rows: [
      ["Vida", "Según la especie"],
      ["Aparecen en", "Plantas 10, 20, 40, 50..."],
    ],
    draw: creature(dex),
  };
}

/**
 * Bosses whose key starts with "mega_" get no page of their own, as the shared one speaks for
 * them. That page is added only if G.MEGA_BOSSES has something in it.
 */
export function bossPages(): WikiEntry[] {
  const bosses = Object.entries(G.BOSSES).filter(([key]) => !key.startsWith("mega_"));
  return byName([...bosses.map(bossPage), ...(G.MEGA_BOSSES.length ? [megaPage()] : [])]);
}
