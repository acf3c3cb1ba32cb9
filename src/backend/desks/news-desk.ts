/** How the staff write the news and polls of the built-in backend. */
import { fieldsOf } from "../../core/reading";
import { rowOf } from "../database";
import { answering, Denial } from "../denials";
import { callerRole } from "../players/players";
import { type Arguments, type Call, trimmed } from "../procedures";
import { addNews, BLANK, inOrder, type NewsKind, type NewsRow, newsOf, publicRow } from "./news";

type Draft = typeof BLANK;

const KINDS: readonly NewsKind[] = ["patch", "news", "poll"];

/** The page's styles take it. */
const isColour = (text: string): boolean => /^#[\da-f]{6}$/i.test(text);

/** The sent fields, with what they stand for where they say nothing. */
function draftOf(sent: Arguments): Draft {
  // An unknown kind becomes the blank one instead of being refused.
  const kind = KINDS.find((each) => each === sent.kind) ?? BLANK.kind;
  const col = trimmed(sent.col);
  // Only a poll keeps answers. Turning a poll into news therefore empties them, and with them its
  // votes when it is saved.
  const answers = kind === "poll" && Array.isArray(sent.options) ? sent.options : [];
  return {
    kind,
    active: sent.active !== false,
    tag: trimmed(sent.tag),
    col: isColour(col) ? col : BLANK.col,
    title: trimmed(sent.title),
    body: trimmed(sent.body),
    act: trimmed(sent.act),
    url: trimmed(sent.url),
    i18n: fieldsOf(sent.i18n) as Draft["i18n"], // the staff's editor made both; the carousel reads what it knows
    art: fieldsOf(sent.art) as Draft["art"],
    options: answers.map(trimmed),
    starts_at: trimmed(sent.starts_at) || null,
    ends_at: trimmed(sent.ends_at) || null,
  };
}

/**
 * Only a patch may go without a title. A poll takes two to four answers, none of them empty: three
 * of which one is blank are refused. The address matters only where `act` is "url".
 */
function check({ kind, title, options, act, url }: Draft): void {
  if (kind !== "patch" && !title) throw new Denial("falta_titulo");
  const fit = options.length >= 2 && options.length <= 4 && options.every(Boolean);
  if (kind === "poll" && !fit) throw new Denial("opciones_2_a_4");
  if (act === "url" && !/^https:\/\/\S{3,}$/.test(url)) throw new Denial("url_invalida");
}

function save({ db, caller }: Call, sent: Arguments): { row: NewsRow } {
  const draft = draftOf(sent);
  check(draft);
  // An id that no row has, or none at all, means a new row.
  const former = newsOf(db).find(({ id }) => id === sent.id);
  if (!former) return { row: publicRow(addNews(db, draft), caller) };
  // Compared as text, so order counts: turning "A, B" into "B, A" drops the votes, as a vote for
  // the first place would now count for B. A corrected title keeps them.
  const sameAnswers = JSON.stringify(former.options) === JSON.stringify(draft.options);
  Object.assign(former, draft, sameAnswers ? {} : { votes: {} }); // votes name answers by their place
  return { row: publicRow(former, caller) };
}

function remove({ db }: Call, { id }: Arguments): object {
  const rows = newsOf(db);
  if (!rows.some((row) => row.id === id)) throw new Denial("no_encontrada");
  db.news = rows.filter((row) => row.id !== id);
  return {};
}

/**
 * Sent ids 7 and 3 give row 7 the sort 10 and row 3 the sort 20. Rows that are not named keep
 * theirs, and unknown ids are passed over.
 */
function order({ db }: Call, { ids }: Arguments): object {
  const wanted: unknown[] = Array.isArray(ids) ? ids : [];
  for (const row of newsOf(db)) {
    const place = wanted.indexOf(row.id);
    if (place >= 0) row.sort = 10 * (place + 1);
  }
  return {};
}

/**
 * Votes are kept by voter, so the number of keys is the number of voters.
 */
const list = ({ db }: Call): { rows: (NewsRow & { voters: number; author: string })[] } => ({
  rows: inOrder(newsOf(db)).map((row) => ({
    ...publicRow(row, null),
    voters: Object.keys(row.votes).length,
    author: "staff",
  })),
});

/**
 * The keys are the words that the caller sends as `p_action`.
 */
const CHANGES: Readonly<Record<string, (call: Call, sent: Arguments) => object>> = { save, delete: remove, order };

export const NEWS_DESK = answering({
  glw_admin_news(call) {
    const { args } = call;
    if (callerRole(call) !== "admin") throw new Denial("forbidden");
    // Answered before the lookup, since listing needs no storing.
    if (args.p_action === "list") return list(call);
    // Only the table's own keys count, so "constructor" is an unknown action too.
    const change = rowOf(CHANGES, trimmed(args.p_action));
    if (!change) throw new Denial("accion_desconocida");
    const answer = change(call, fieldsOf(args.p_args));
    // Stores the database; the `save` above only changes the row in memory. A change that throws a
    // denial never gets here.
    call.save();
    return answer;
  },
});
