/** What the account's forms accept, and how they explain a refusal. */
import { expect, test } from "vitest";
import { emptyDevice, openPage } from "../account.fixture";
import { userError } from "../errors";
import { maskEmail } from "./account-facts";
import { authErrorKind } from "./auth-errors";
import { emailProblem, mailboxOf } from "./email-address";
import { passwordLevel, passwordProblem } from "./passwords";

// The columns are the password, the bars it lights and the kind of refusal. "abcdef" keeps two of
// the five rules and lights one bar; "Abcdef1" lacks just the symbol and lights two. The last two
// rows both keep all five and differ in length: 7 characters give three bars, 12 give four.
test.each([
  ["", 0, "short"],
  ["abcdef", 1, "weak"],
  ["Abcdef1", 2, "weak"],
  ["abcdef-1", 2, "weak"],
  ["abcdeñ1A", 3, null], // a letter with a mark counts as a symbol
  ["Abcde-1", 3, null],
  ["Abcdef-12345", 4, null],
])("password %j lights %i bars", (password, level, problem) => {
  expect(passwordLevel(password)).toBe(level);
  const told = passwordProblem(password);
  // Reduces the sentence for the player to a kind, so that the rest of its wording can change. The
  // words "al menos 6" must stay in the message about length.
  expect(told === null ? null : told.includes("al menos 6") ? "short" : "weak").toBe(problem);
});

test("an e-mail address has one at sign, no blanks and a whole ending", () => {
  const sound = ["a@b.cd", " ana.luz@correo.es "];
  const broken = ["", "a@b.c", "a b@c.de", "a@b@c.de", "a@bcd"];
  expect(sound.map(emailProblem)).toEqual([null, null]);
  // Keeps the broken addresses that were let through; a failure therefore lists exactly those.
  expect(broken.filter((email) => !emailProblem(email))).toEqual([]);
  expect(mailboxOf("Ana@GMAIL.com")?.name).toBe("Gmail");
  expect(mailboxOf("ana@correo.es")).toBeUndefined();
  // Up to three characters stay before the at sign. With nothing before it the text comes back
  // unmasked.
  expect(["ana.luz@b.cd", "a@b.cd", "@b.cd"].map(maskEmail)).toEqual(["ana••••••@b.cd", "a••••••@b.cd", "@b.cd"]);
});

// The raw message is tried first, then the same message after `translate` and `userError`, because
// `authErrorKind` has to know both wordings. A sentence that fits no pattern gives null, and so
// does a lost connection.
test("troubles are known by the service's words and by the game's own", async () => {
  emptyDevice();
  const account = await openPage();
  const refused = (message: string) => account.translate({ message });
  expect(authErrorKind({ message: "Invalid login credentials" })).toBe("bad_login");
  expect(authErrorKind(userError(refused("Invalid login credentials")))).toBe("bad_login");
  expect(authErrorKind(userError(refused("User already registered")))).toBe("exists");
  expect(authErrorKind(userError(refused("Email not confirmed")))).toBe("unconfirmed");
  expect(authErrorKind(userError(refused("name_taken")))).toBe("name_taken");
  expect(authErrorKind(userError("Otra cosa"))).toBeNull();
  expect(authErrorKind({ message: "Failed to fetch" })).toBeNull();
});
