/** Tells beside the field whether a trainer's name can be had, while it is typed. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { fieldOf, hint } from "./fields";

export const NAME_RULE = "De 3 a 16 letras, números, espacios o _";
export const LONGEST_NAME = 16;
const SHORTEST_NAME = 3;
const AFTER_TYPING = 400;

/**
 * A failed call becomes an answer too, so the timer's callback needs no catch. The pair is in the
 * order of the last two parameters of `hint`.
 */
async function checkAvailable(name: string): Promise<[text: string, mood: "done" | "error"]> {
  try {
    return (await G.Account.checkName(name)) ? ["Disponible", "done"] : ["Ya está en uso", "error"];
  } catch {
    return ["No se pudo comprobar (sin conexión)", "error"];
  }
}

export function bindNameCheck(form: HTMLFormElement, current?: string): void {
  const field = fieldOf(form, "name");
  let timer = 0;
  // Counts the inputs, so that a late answer can be told from the current one.
  let latest = 0;
  field?.addEventListener("input", () => {
    page.stop(timer);
    // Raised even for text that is not sent. If "Ana" is being checked as turn 1 and the player
    // types on to "Anab", that is turn 2, and the answer for "Ana" is dropped. Stopping the timer
    // alone would not help once the request has left.
    const turn = ++latest;
    const name = field.value.trim();
    if (!name) hint(form, "name", NAME_RULE);
    else if (name === current) hint(form, "name", "Es tu nombre actual");
    else if (!G.Account.validName(name)) {
      // Separates two refusals: "Al" has two characters and is told the minimum, while "Ana-1" is
      // long enough and is told which characters may be used.
      const isShort = name.length < SHORTEST_NAME;
      hint(form, "name", isShort ? "Mínimo 3 caracteres" : "Solo letras, números, espacios o _", "error");
    } else {
      hint(form, "name", "Comprobando...");
      timer = page.after(AFTER_TYPING, async () => {
        const answer = await checkAvailable(name);
        if (turn === latest) hint(form, "name", ...answer);
      });
    }
  });
}
