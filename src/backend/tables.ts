/** Table rows as the hosted client's queries read them: a player sees their own profile and their own runs. */
import type { Profile } from "../account/profile";
import { fieldsOf } from "../core/reading";
import { denied, okResult, unreached, unstored } from "./answers";
import { isoTime } from "./calendar";
import type { Answer, TableQuery } from "./client";
import { type LocalDb, loadDb, rowOf, saveDb, Unstored } from "./database";
import { type PageSession, waitDelay } from "./players/session";
import { takeTurn } from "./turns";

/**
 * Collected by the builder and read once by `run`. A `patch` turns a profile query into an update,
 * and `single` asks for one row or null instead of a list.
 */
interface Query {
  table: string;
  patch?: Record<string, unknown>;
  filters: [column: string, value: unknown][];
  order?: { column: string; descending: boolean };
  limit?: number;
  single?: boolean;
}

/** What players may write of their profile themselves. */
const OWN_COLUMNS = ["avatar_dex", "unlocks", "settings"];

/**
 * One column outside the list refuses the whole patch, so nothing is written in part. Without a
 * filter on the caller's own id the answer is a success with no data, and nothing changes.
 */
function updateProfile(db: LocalDb, caller: string, { patch = {}, filters }: Query): Answer {
  if (Object.keys(patch).some((column) => !OWN_COLUMNS.includes(column))) {
    return denied("permission denied for table glw_profiles", "42501");
  }
  const profile = rowOf(db.profiles, caller);
  if (!profile || !filters.some(([column, value]) => column === "id" && value === caller)) return okResult(null);
  // The copy keeps the profile from sharing nested objects with the patch, which the game may go
  // on changing.
  const { avatar_dex, unlocks, settings } = structuredClone(patch);
  if (typeof avatar_dex === "string") profile.avatar_dex = avatar_dex;
  if (settings) profile.settings = fieldsOf(settings);
  if (unlocks) profile.unlocks = fieldsOf(unlocks) as Profile["unlocks"];
  profile.updated_at = isoTime();
  saveDb(db);
  return okResult(null);
}

/**
 * Filters must all hold and compare strictly, so the text "9" does not find floor 9. Filtering
 * makes a new array, so the sort leaves the order of `db.runs` alone.
 */
function ownRuns(db: LocalDb, caller: string, { filters, order, limit }: Query): object[] {
  const field = (row: object, column: string) => (row as Record<string, string | number>)[column];
  const rows = db.runs
    .filter(({ user_id }) => user_id === caller)
    .filter((run) => filters.every(([column, value]) => field(run, column) === value));
  if (order) {
    const { column, descending } = order;
    rows.sort((a, b) => {
      // Swapping the two sides reverses the order: for floors 9 and 6, descending compares 6 with
      // 9, gets -1 and leaves 9 in front.
      const [first, second] = descending ? [field(b, column), field(a, column)] : [field(a, column), field(b, column)];
      return first < second ? -1 : first > second ? 1 : 0;
    });
  }
  // With no limit the end is undefined, and `slice` returns all rows.
  return rows.slice(0, limit);
}

async function run(session: PageSession, query: Query): Promise<Answer> {
  await waitDelay(session);
  if (!session.options.net) return unreached();
  await takeTurn();
  // Loaded only after the last await. From here to the answer nothing else on this page can run,
  // so an update cannot overwrite a change made in between.
  const db = loadDb();
  const caller = session.current?.user.id;
  if (!caller) return okResult(query.single ? null : []);
  if (query.table === "glw_runs") return okResult(ownRuns(db, caller, query));
  if (query.table !== "glw_profiles") return denied("relation does not exist", "42P01");
  if (query.patch) {
    try {
      return updateProfile(db, caller, query);
    } catch (error) {
      // Only a failure to store becomes an answer; other errors reject the awaited query.
      if (error instanceof Unstored) return unstored();
      throw error;
    }
  }
  const profile = rowOf(db.profiles, caller) ?? null;
  return okResult(query.single ? profile : profile ? [profile] : []);
}

export function tableQuery(session: PageSession, table: string): TableQuery {
  const query: Query = { table, filters: [] };
  // Kept from the first await on, so awaiting the same query again gives the same answer and does
  // not repeat an update.
  let answer: Promise<Answer> | undefined;
  const builder: TableQuery = {
    select: () => builder,
    update(patch) {
      query.patch = { ...patch };
      return builder;
    },
    eq(column, value) {
      query.filters.push([column, value]);
      return builder;
    },
    order(column, { ascending } = {}) {
      // Ascending unless `ascending` is exactly false.
      query.order = { column, descending: ascending === false };
      return builder;
    },
    limit(rows) {
      query.limit = rows;
      return builder;
    },
    maybeSingle() {
      query.single = true;
      return builder;
    },
    // biome-ignore lint/suspicious/noThenProperty: awaiting the query runs it, as with the hosted client
    then: (onAnswer, onFault) => (answer ??= run(session, query)).then(onAnswer, onFault),
  };
  return builder;
}
