/** Which creatures the catalogue shows: of a region, held or not, and called what somebody searches for. */
import type { CharacterDef } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { foldText, isCalled } from "../menu-kit";

export type Ownership = "all" | "fav" | "own" | "miss" | "shiny";

export interface CatalogueFilter {
  own: Ownership;
  /** "all", or a region's number. */
  reg: string;
  /** What is searched for. */
  q: string;
}

export interface CatalogueList {
  collFilters(): CatalogueFilter;
  collList(): CharacterDef[];
  /** Held and total for "all" and for each region's number. */
  collCounts(): Record<string, [held: number, total: number]>;
}

declare module "../../game/game" {
  interface Game extends CatalogueList {
    collFilter?: CatalogueFilter;
    /** Answers kept for a while: the list for a step, the counts for half a second. */
    collListed?: { key: string; list: CharacterDef[] } | null;
    collCounted?: { chars: CharacterDef[]; until: number; counts: Record<string, [held: number, total: number]> };
  }
}

export const OWNERSHIP: { value: Ownership; label: string }[] = [
  { value: "all", label: "TODOS" },
  { value: "fav", label: "FAV" },
  { value: "own", label: "TENGO" },
  { value: "miss", label: "ME FALTAN" },
  { value: "shiny", label: "SHINY" },
];

const KEEPS: Record<Ownership, (game: Game, char: CharacterDef) => boolean> = {
  all: () => true,
  fav: (game, char) => game.isFav(char) && game.unlocked(char),
  own: (game, char) => game.unlocked(char),
  miss: (game, char) => !game.unlocked(char),
  shiny: (game, char) => game.hasShiny(char),
};

export interface RegionEntry {
  value: string;
  label: string;
}

interface Catalogue {
  regions: RegionEntry[];
  /** By form: a mega form follows its creature. */
  chars: CharacterDef[];
}

/** One without the mega forms, and one with them. */
const catalogues = new Map<boolean, Catalogue>();

function compile(withMegas: boolean): Catalogue {
  const regions = [{ value: "all", label: "Todas" }, ...G.REGIONS.map((label, i) => ({ value: String(i), label }))];
  if (withMegas) regions.push({ value: String(G.MEGA_REGION), label: "Mega" });
  const chars = G.CHARACTERS.filter(({ mega }) => withMegas || !mega);
  return { regions, chars: chars.sort((a, b) => (a.dex < b.dex ? -1 : Number(a.dex > b.dex))) };
}

/** The mega forms are a secret until their banner opens. */
function catalogue(): Catalogue {
  const withMegas = G.megaBannerUnlocked();
  let found = catalogues.get(withMegas);
  if (!found) catalogues.set(withMegas, (found = compile(withMegas)));
  return found;
}

export const regionEntries = (): RegionEntry[] => catalogue().regions;

/** Digits mean a number, so "6" and "006" find the same creatures. */
function finder(query: string): (char: CharacterDef) => boolean {
  const wanted = foldText(query);
  if (!wanted) return () => true;
  if (/^\d+$/.test(wanted)) return ({ dex }) => Number.parseInt(dex, 10) === Number(wanted);
  return ({ name }) => isCalled(name, wanted);
}

const KEPT_COUNTS = 30;

export function setupCatalogueList(): void {
  extend<Game, CatalogueList>(G.Game.prototype, {
    collFilters() {
      this.collFilter ??= { own: "all", reg: "all", q: "" };
      const filter = this.collFilter;
      if (!regionEntries().some(({ value }) => value === filter.reg)) filter.reg = "all"; // the mega forms are gone again
      return filter;
    },

    collList() {
      const { own, reg, q } = this.collFilters();
      const { chars, regions } = catalogue();
      const key = [this.frame, own, reg, q, G.Settings.selectedChar, regions.length].join("|");
      if (this.collListed?.key !== key) {
        const found = finder(q);
        const list = chars.filter(
          (char) => (reg === "all" || String(char.region) === reg) && found(char) && KEEPS[own](this, char),
        );
        this.collListed = { key, list };
      }
      return this.collListed.list;
    },

    collCounts() {
      const { regions, chars } = catalogue();
      const kept = this.collCounted;
      if (kept?.chars === chars && this.frame < kept.until) return kept.counts;
      const counts = Object.fromEntries(regions.map(({ value }): [string, [number, number]] => [value, [0, 0]]));
      for (const char of chars) {
        for (const count of [counts.all, counts[char.region]]) {
          count[0] += Number(this.unlocked(char));
          count[1]++;
        }
      }
      this.collCounted = { chars, until: this.frame + KEPT_COUNTS, counts };
      return counts;
    },
  });
}
