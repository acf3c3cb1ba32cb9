/**
 * `G.Wiki`: the pages of the encyclopedia, made when somebody first opens their category, and the record of discoveries.
 * Everything is open from the start: play may tell what it shows, and the record only travels with the account.
 */
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { CATEGORIES } from "./categories";
import type { CategoryCode, WikiEntry } from "./entry";
import { markNews } from "./news";

/** As it lies in the settings and in the profile; a type, since those take any record. */
export type WikiRecord = { n: number; seeded: number } & Partial<Record<CategoryCode, string[]>>;

type Stored = Record<string, unknown> | null | undefined;

interface WikiModule {
  /** Somebody met it. Every page is open from the start, so nothing is kept. */
  mark(code: CategoryCode, id: string): void;
  seeRoom(room: Room): void;
  /** Everything that either record knows, and the first one's count. */
  merge(own: Stored, other: Stored): WikiRecord;
  /** The record was replaced. */
  reload(): void;
  entries(code: CategoryCode): WikiEntry[];
  known(code: CategoryCode, id: string): boolean;
}

declare module "../../namespace" {
  interface Namespace {
    Wiki: WikiModule;
  }
}

const whole = (value: unknown): number => Math.trunc(Number(value)) || 0;

const listOf = (value: unknown): string[] => (Array.isArray(value) ? value : []);

export function setupWiki(): void {
  const made = new Map<CategoryCode, WikiEntry[]>();
  G.I18n.onChange(() => made.clear()); // elements are listed by the names that the player reads

  G.Wiki = {
    mark() {},
    seeRoom() {},
    reload() {},
    known: () => true,

    merge(own, other) {
      const merged: WikiRecord = {
        n: whole(own?.n),
        seeded: Math.max(whole(own?.seeded), whole(other?.seeded)),
      };
      for (const { code } of CATEGORIES) {
        const ids = [...new Set([...listOf(own?.[code]), ...listOf(other?.[code])])];
        if (ids.length) merged[code] = ids;
      }
      return merged;
    },

    entries(code) {
      let pages = made.get(code);
      if (!pages) {
        pages = markNews(code, CATEGORIES.find((category) => category.code === code)?.pages() ?? []);
        made.set(code, pages);
      }
      return pages;
    },
  };
}
