/*
 * Runs `translate` over a table of errors and checks how each answer begins, so the rest of a
 * sentence may change without breaking the test. The rows cover lost connections, refusals by
 * word, by code-like text or by reason, and values that are no error objects. The game is started
 * first because both the test and `translate` use `G.Account`.
 */
import { expect, test } from "vitest";
import { G } from "../namespace";
import { startGame } from "../start-game";
import { translate } from "./errors";

startGame({ seed: 1 });

/**
 * Some rows guard the order and the borders of the patterns: `friend_already_sent` also contains
 * `friend_already`, and `not_owned` contains `owned`, yet each needs its own sentence. The last
 * rows show what is left when nothing matches: the bare text after `Error: `.
 */
const SENTENCES: [error: unknown, start: string][] = [
  [{ message: "anything", status: 0 }, "Sin conexión con el servidor"],
  [{ message: "timeout", net: true }, "Sin conexión con el servidor"],
  [{ message: "<!DOCTYPE html><title>Bad gateway</title>" }, "Sin conexión con el servidor"],
  [{ message: "", status: 502 }, "Sin conexión con el servidor"],
  [{ message: "Database error saving new user", status: 500 }, "El servidor no pudo crear la cuenta"],
  [{ message: "Invalid login credentials" }, "Email o contraseña incorrectos"],
  [{ message: "Weak", reasons: ["pwned"] }, "Esa contraseña aparece en filtraciones"],
  [{ message: "Password should be at least 6 characters." }, "La contraseña debe tener al menos 6"],
  [{ message: "Password should contain at least one character of each: abc" }, "La contraseña necesita una minúscula"],
  [{ message: "New password should be different from the old password." }, "La nueva contraseña debe ser distinta"],
  [{ message: "Signups not allowed for this instance" }, "El registro de cuentas está desactivado"],
  [{ message: "not_owned" }, "Primero tienes que comprarlo."],
  [{ message: "owned" }, "Ya lo tienes."],
  [{ message: "friend_already_sent" }, "Ya le enviaste una solicitud."],
  [{ message: "friend_already" }, "Ya sois amigos."],
  [{ code: "over_email_send_rate_limit", message: "email rate limit exceeded" }, "Ahora mismo se están enviando"],
  [{ message: "too many requests" }, "Demasiados intentos seguidos"],
  [{ msg: "JWT expired" }, "La sesión no es válida"],
  [{ message: "odd_word" }, "Error: odd_word"],
  [42, "Error: 42"],
  [null, "Error: "],
];

test("each refusal has its sentence", () => {
  G.Account.isMock = true; // whether this machine is online is no matter then
  for (const [error, start] of SENTENCES) expect(translate(error).slice(0, start.length)).toBe(start);
});
