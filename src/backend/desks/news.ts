/** The home menu's news and polls on the built-in backend. Until the staff change them, they are the game's own slides. */
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { LocalDb } from "../database";
import { answering, Denial } from "../denials";
import type { Procedures } from "../procedures";

export type NewsKind = "patch" | "news" | "poll";

export interface NewsTexts {
  tag?: string;
  title?: string;
  body?: string;
  options?: string[];
}

/**
 * Holds the votes by player, so it must go through `publicRow` before it leaves the backend.
 */
interface StoredNews {
  id: number;
  /** Its place in the list. */
  sort: number;
  active: boolean;
  kind: NewsKind;
  tag: string;
  col: string;
  title: string;
  body: string;
  /** By language code. */
  i18n: Record<string, NewsTexts>;
  art: { k?: string; v?: string };
  /** What the menu does when the slide is pressed; "url" opens `url`. */
  act: string;
  url: string;
  /** A poll's answers. */
  options: string[];
  /**
   * Null means from the start; in `ends_at` it means without end.
   */
  starts_at: string | null;
  ends_at: string | null;
  /** By player, the place of the answer. */
  votes: Record<string, number>;
}

/** As players and staff get it: nobody learns who voted what. */
export interface NewsRow extends Omit<StoredNews, "votes"> {
  closed: boolean;
  counts: number[] | null;
  /**
   * Null without a vote, without a caller and outside polls. Place 0 is a real answer, so compare
   * with null.
   */
  mine: number | null;
}

declare module "../database" {
  interface LocalDb {
    /**
     * Absent until first needed. An empty list is different: the staff removed everything, and the
     * game's own slides don't return.
     */
    news?: StoredNews[];
    newsSeq?: number;
  }
}

/** A closed poll stays for its results. */
const RESULTS_FOR = 7 * DAY;

/**
 * `addNews` copies this shallowly, so rows may share its `i18n`, `art` and `options`: replace
 * these in a row, don't change them in place.
 */
export const BLANK: Omit<StoredNews, "id" | "sort" | "votes"> = {
  active: true,
  kind: "news",
  tag: "",
  col: "#ffd23c",
  title: "",
  body: "",
  i18n: {},
  art: {},
  act: "",
  url: "",
  options: [],
  starts_at: null,
  ends_at: null,
};

/**
 * Id, place and votes come after the given fields and can't be overridden. Ids only count up, so a
 * deleted one isn't given again. The place is 10 past the highest: 10 in an empty list, 60 after
 * 50.
 */
export function addNews(db: LocalDb, news: Partial<StoredNews>): StoredNews {
  const rows = (db.news ??= []);
  const id = db.newsSeq ?? 1;
  db.newsSeq = id + 1;
  const sort = Math.max(0, ...rows.map((row) => row.sort)) + 10;
  const row = { ...BLANK, ...news, id, sort, votes: {} };
  rows.push(row);
  return row;
}

/**
 * Fills the list on first use, the patch slide first so that it gets id 1. It doesn't save; that
 * is left to the caller.
 */
export function newsOf(db: LocalDb): StoredNews[] {
  if (!db.news) {
    addNews(db, { kind: "patch", art: { k: "patch" }, act: "patches" });
    for (const { tag, col, title, text, art, act } of G.NEWS) {
      addNews(db, { tag, col, title, body: text, art, act });
    }
  }
  return db.news ?? [];
}

export const inOrder = (rows: readonly StoredNews[]): StoredNews[] =>
  rows.toSorted((a, b) => a.sort - b.sort || a.id - b.id);

/**
 * With `since`, tells whether the end lies at least that many milliseconds back. The exact moment
 * counts as over.
 */
const isOver = ({ ends_at }: StoredNews, since = 0): boolean =>
  ends_at !== null && Date.parse(ends_at) <= page.time() - since;

export function publicRow(row: StoredNews, caller: string | null): NewsRow {
  const { votes, ...shown } = row;
  if (row.kind !== "poll") return { ...shown, closed: false, counts: null, mine: null };
  // With the votes 0, 0 and 1 on two answers, `counts` becomes [2, 1]; an answer without votes
  // still gets its 0.
  const given = Object.values(votes);
  return {
    ...shown,
    closed: isOver(row),
    counts: row.options.map((_, option) => given.filter((vote) => vote === option).length),
    mine: caller ? (votes[caller] ?? null) : null,
  };
}

function isListed(row: StoredNews): boolean {
  const { active, kind, starts_at } = row;
  const started = starts_at === null || Date.parse(starts_at) <= page.time();
  // News goes at its end, a poll only `RESULTS_FOR` later, closed in the meantime.
  return active && started && !isOver(row, kind === "poll" ? RESULTS_FOR : 0);
}

const LIST: Procedures = {
  glw_news_list: ({ db, caller }): NewsRow[] =>
    inOrder(newsOf(db))
      .filter(isListed)
      .map((row) => publicRow(row, caller)),
};

const VOTE = answering({
  glw_poll_vote({ db, caller, args, save }): { row: NewsRow } {
    if (!caller) throw new Denial("not_authenticated");
    // Ids may arrive as text, so they are converted before the comparison.
    const poll = newsOf(db).find(({ id }) => id === Number(args.p_id));
    if (!poll?.active || poll.kind !== "poll") throw new Denial("no_encontrada");
    if (isOver(poll)) throw new Denial("cerrada");
    // Compares strictly with each place, so that "0", 0.5 and -1 find nothing and only a real
    // place is ever stored.
    const option = poll.options.findIndex((_, place) => place === args.p_opt);
    if (option < 0) throw new Denial("opcion_invalida");
    // One entry per player: voting again overwrites the earlier answer.
    poll.votes[caller] = option;
    save();
    return { row: publicRow(poll, caller) };
  },
});

export const NEWS: Procedures = { ...LIST, ...VOTE };
