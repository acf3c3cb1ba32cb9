/** What came since the player's last visit. The device remembers which pages there were; at a first visit nothing is new. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { CATEGORIES } from "./categories";
import { type CategoryCode, NEW_COLOUR, type WikiEntry } from "./entry";

const KEY = "gloomwell.wiki.pages";

/** Read once, so that the marks stay for as long as the page does. */
let before: ReadonlySet<string> | null = null;

const nameOf = (code: CategoryCode, { id }: WikiEntry): string => `${code}:${id}`;

/** Whatever is new says so before anything else. */
export function markNews(code: CategoryCode, pages: WikiEntry[]): WikiEntry[] {
  before ??= new Set(page.stored(KEY)?.split(" "));
  if (!before.size) return pages;
  for (const entry of pages) {
    if (before.has(nameOf(code, entry))) continue;
    entry.isNew = true;
    entry.tags.unshift(["NUEVO", NEW_COLOUR]);
  }
  return pages;
}

/** The next visit compares with this one. */
export function rememberPages(): void {
  const names = CATEGORIES.flatMap(({ code }) => G.Wiki.entries(code).map((entry) => nameOf(code, entry)));
  page.store(KEY, names.join(" "));
}
