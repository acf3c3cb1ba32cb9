/** The staff's proposals for items, and the list of moderators, where the built-in backend is in use: on this device. */
import { isoTime } from "../../backend/calendar";
import { readStored } from "../../backend/database";
import { Denial } from "../../backend/denials";
import { type Arguments, trimmed } from "../../backend/procedures";
import { page } from "../../core/page";
import type { ItemPatch } from "../../data/items/patches";
import { G, set } from "../../namespace";

/**
 * One row as it is stored and as it is listed. For an item there is at most one row in review and
 * one pending: `save` replaces a row of the same status, and `review` refuses to approve next to a
 * pending one.
 */
export interface ItemProposal {
  id: number;
  item_id: string;
  kind: "passive" | "active";
  patch: ItemPatch;
  /** What the author wishes for beyond numbers. */
  note: string;
  /** With a moderator's proposal an administrator comes first, then whoever programs it. */
  status: "revision" | "pendiente" | "aplicada" | "rechazada";
  author_role: "admin" | "mod";
  author_name: string | null;
  /** The caller's own. */
  mine: boolean;
  created_at: string;
  updated_at: string;
  review_note?: string;
  reviewed_by_name?: string;
}

export interface ModeratorEntry {
  user_id: string;
  trainer_name: string;
  created_at: string;
}

const PROPOSALS = "gloomwell.mock.itemedits";
const MODERATORS = "gloomwell.mock.mods";

/**
 * A key with nothing stored, or with something other than an array, counts as an empty list.
 */
const read = <Row>(key: string): Row[] => {
  const rows = readStored<Row[]>(key);
  return Array.isArray(rows) ? rows : [];
};
const write = (key: string, rows: object[]): boolean => page.store(key, JSON.stringify(rows));

/**
 * Whoever is no moderator counts as an administrator here. That holds only because `answerLocally`
 * turns away everybody without the panel first.
 */
const role = (): "admin" | "mod" => (G.Account.isMod() ? "mod" : "admin");
const ownName = (): string => G.Account.user?.trainerName ?? "admin";

/**
 * A moderator's proposal starts in review, an administrator's goes straight to the queue. Saving
 * again for the same item and status overwrites the open row in its place, and both of its times
 * start anew.
 */
function save({ item_id, kind, patch, note }: Arguments): object {
  const author_role = role();
  const status = author_role === "mod" ? "revision" : "pendiente";
  const rows = read<ItemProposal>(PROPOSALS);
  // -1 if there is none. `rows[-1]` is undefined then, so the new row takes its id from the clock;
  // otherwise it keeps the id of the row that it replaces.
  const former = rows.findIndex((row) => row.item_id === item_id && row.status === status);
  const at = isoTime();
  const row = {
    id: rows[former]?.id ?? page.time(),
    item_id,
    kind,
    patch,
    note,
    status,
    author_role,
    mine: true,
    author_name: author_role === "mod" ? "moderador" : ownName(),
    created_at: at,
    updated_at: at,
  } as ItemProposal; // the editor sends what belongs there
  // The test for -1 is needed: `with` counts negative positions from the end and would overwrite
  // the last row.
  write(PROPOSALS, former < 0 ? [row, ...rows] : rows.with(former, row));
  return { row };
}

/**
 * Decides about a proposal that is still in review. Any other id, even that of a row already
 * decided, is answered with "no_encontrada".
 */
function review({ id, decision, note }: Arguments): object {
  const rows = read<ItemProposal>(PROPOSALS);
  const row = rows.find((each) => each.id === id && each.status === "revision");
  if (!row) throw new Denial("no_encontrada");
  // Hinders approval only: a proposal can be rejected while another one for the item is pending.
  const isTaken = rows.some(({ item_id, status }) => item_id === row.item_id && status === "pendiente");
  if (decision === "approve" && isTaken) throw new Denial("ya_hay_pendiente");
  // Anything but "approve" rejects.
  row.status = decision === "approve" ? "pendiente" : "rechazada";
  // The row is still the object inside `rows`, so changing it here is enough for the write below
  // to store it.
  set(row, { review_note: trimmed(note), reviewed_by_name: ownName(), updated_at: isoTime() });
  write(PROPOSALS, rows);
  return { row };
}

/**
 * Takes the name as it is written and looks up no account; only an empty one is refused. The clock
 * serves as the user id, turned into text, and the same name added twice gives two entries.
 */
function addModerator({ name }: Arguments): object {
  const trainer_name = trimmed(name);
  if (!trainer_name) throw new Denial("jugador_no_encontrado");
  const entry: ModeratorEntry = { user_id: String(page.time()), trainer_name, created_at: isoTime() };
  write(MODERATORS, [...read<ModeratorEntry>(MODERATORS), entry]);
  return {};
}

type Action = (args: Arguments) => object;

const FOR_ALL: Record<string, Action> = {
  list() {
    // Worked out anew for the one who asks, whatever was stored. It goes by role: for a moderator
    // the moderators' rows count as their own.
    const rows = read<ItemProposal>(PROPOSALS).map((row) => ({ ...row, mine: row.author_role === role() }));
    return { role: role(), rows };
  },
  save,
  // An id that isn't there changes nothing and is no error.
  delete({ id }) {
    write(
      PROPOSALS,
      read<ItemProposal>(PROPOSALS).filter((row) => row.id !== id),
    );
    return {};
  },
};

const FOR_ADMINISTRATORS: Record<string, Action> = {
  review,
  mods_list: () => ({ rows: read<ModeratorEntry>(MODERATORS) }),
  mod_add: addModerator,
  mod_remove({ user_id }) {
    write(
      MODERATORS,
      read<ModeratorEntry>(MODERATORS).filter((entry) => entry.user_id !== user_id),
    );
    return {};
  },
};

/**
 * Answers an action the way a server would, with `ok` and either the result or the name of the
 * refusal. The order of the checks decides which refusal comes: no panel first, then an unknown
 * action, then a moderator asking for what administrators do.
 */
export function answerLocally(action: string, args: Arguments): object {
  try {
    if (!G.Account.hasPanel()) throw new Denial("forbidden");
    // Own keys only, since an inherited name such as "constructor" would otherwise be found and
    // called.
    if (Object.hasOwn(FOR_ALL, action)) return { ok: true, ...FOR_ALL[action](args) };
    if (!Object.hasOwn(FOR_ADMINISTRATORS, action)) throw new Denial("accion_desconocida");
    if (G.Account.isMod()) throw new Denial("forbidden");
    return { ok: true, ...FOR_ADMINISTRATORS[action](args) };
  } catch (error) {
    // Only a `Denial` is an answer. Other errors are faults of the program and go on to the
    // caller.
    if (error instanceof Denial) return { ok: false, error: error.message };
    throw error;
  }
}
