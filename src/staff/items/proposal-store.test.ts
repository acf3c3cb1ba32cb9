/*
 * Runs the on-device backend for proposals through its single entrance, `answerLocally`, with the
 * account's role faked. `ask` sets the role and then sends one action, so each call acts as
 * whoever it names. The first test follows proposals for one item from saving to the decision, the
 * second goes through the refusals.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { answerLocally, type ItemProposal } from "./proposal-store";

let role: "admin" | "mod" | null;
let now = 0;

beforeEach(() => {
  startGame();
  for (const key of ["itemedits", "mods"]) page.store(`gloomwell.mock.${key}`, null);
  // New proposals take their id from this clock. Counting up gives each its own, which two saves
  // in the same millisecond might not get.
  page.time = () => ++now;
  Object.assign(G.Account, {
    hasPanel: () => role !== null,
    isAdmin: () => role === "admin",
    isMod: () => role === "mod",
  });
});

type Reply = { ok: boolean; error?: string; row: ItemProposal; rows: ItemProposal[] };

function ask(as: typeof role, action: string, args: object = {}): Reply {
  role = as;
  return answerLocally(action, args as Record<string, unknown>) as Reply;
}

const propose = (as: typeof role, heal: number) => ask(as, "save", { item_id: "amuleto", patch: { heal }, note: "" });
const listed = () => ask("admin", "list").rows.map(({ status, patch }) => [status, patch.heal]);

test("a moderator proposes, an administrator decides", () => {
  propose("mod", 1);
  const { id } = propose("mod", 2).row;
  propose("admin", 3);
  // Three saves leave two rows: the moderator's 2 took the place of the 1, while the
  // administrator's 3 has another status and stands beside it.
  expect(listed()).toEqual([
    ["pendiente", 3],
    ["revision", 2],
  ]);

  // Approval would put a second pending proposal next to the administrator's, so that one has to
  // be deleted first.
  expect(ask("admin", "review", { id, decision: "approve" }).error).toBe("ya_hay_pendiente");
  ask("admin", "delete", { id: ask("admin", "list").rows[0].id });
  expect(ask("admin", "review", { id, decision: "approve", note: " Sí " }).row.review_note).toBe("Sí");
  // Once approved, the row is no longer in review, and a second decision doesn't find it.
  expect(ask("admin", "review", { id, decision: "reject" }).error).toBe("no_encontrada");
  // Replaces the approved proposal as well: what counts is item and status, not who wrote it.
  propose("admin", 4);
  expect(listed()).toEqual([["pendiente", 4]]);
});

// "constructor" is a name that every plain object inherits; it must not pass for an action.
test.each([
  [null, "list", "forbidden"],
  ["mod", "review", "forbidden"],
  ["mod", "mod_add", "forbidden"],
  ["admin", "mod_add", "jugador_no_encontrado"],
  ["admin", "constructor", "accion_desconocida"],
] as const)("%s asking for %s gets %s", (as, action, error) => {
  expect(ask(as, action)).toEqual({ ok: false, error });
});
