/*
 * Checks that an invitation counts as an answer only once its sender was asked, and only if its id
 * was not lying there when the question was noted.
 */
import { expect, test } from "vitest";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { type Invitation, isAnswer, noteAsked } from "./meeting";

test("whoever asks a friend for the way in is not led into the room of an earlier invitation", () => {
  startGame({ seed: 1 });
  const [old, late] = [1, 2].map((id) => ({ id, from: "eva" }) as Invitation); // what tells them apart
  G.Account.friends = { invites: [old] } as unknown as typeof G.Account.friends;
  expect(isAnswer(old)).toBe(false);
  noteAsked("eva");
  expect([old, late].map(isAnswer)).toEqual([false, true]);
});
