/** The form in which a player says that a warning or a suspension is a mistake. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { html } from "../overlay/html";

/**
 * Compared with the trimmed text, so spaces alone don't count: 14 characters are refused, 15 go
 * through. The text under detalle_requerido names the same number and has to change with it.
 */
const SHORTEST = 15;
const SENT = "Apelación enviada. Un administrador la revisará y te avisaremos del resultado en cuanto se resuelva.";
const MARKUP = html`
  <label>Cuéntanos qué pasó
    <textarea maxlength="500" placeholder="Por ejemplo: qué objetos llevabas, si fue tras un fallo del juego..."></textarea>
  </label>
  <p role="status"></p>
  <div class="sa-acts"><button type="button">Cancelar</button>
    <button type="submit" class="is-gold">Enviar apelación</button></div>`;

const REFUSALS: Record<string, string> = {
  detalle_requerido: "Cuéntanos un poco más (mínimo 15 letras).",
  ya_apelaste: "Ya tienes una apelación en revisión: te avisaremos cuando se resuelva.",
  limite_diario: "Ya enviaste varias apelaciones hoy. Prueba mañana.",
  demasiado_rapido: "Espera unos segundos antes de volver a enviar.",
  not_authenticated: "Inicia sesión para enviar la apelación.",
};

/**
 * The own-key check keeps a word such as "toString" from finding an inherited function. A word
 * that isn't in the table gets the general text about the connection.
 */
const refusalText = (word: string): string =>
  Object.hasOwn(REFUSALS, word) ? REFUSALS[word] : "No se pudo enviar. Comprueba tu conexión y vuelve a intentarlo.";

/**
 * Answers null once the appeal is accepted, otherwise the text to show. A call that throws becomes
 * text too, so the form has one result to check.
 */
async function send(reason: string, detail: string): Promise<string | null> {
  const context = { screen: "sanciones", ver: page.globals.GLW_VERSION ?? "", lang: G.I18n.lang };
  try {
    const answer = await G.Account.reportSubmit({ kind: "apelacion", reason, detail, context });
    return answer.ok ? null : refusalText(answer.error);
  } catch {
    // "red" has no entry in REFUSALS, which is how a failed call gets the general text.
    return refusalText("red");
  }
}

/** At the end of the container. */
export function openAppeal(container: Element, reason: "aviso" | "suspension", onSent = () => {}): void {
  const form = document.createElement("form");
  form.className = "sa-appeal";
  form.innerHTML = MARKUP.text;
  container.append(form);
  const field = form.querySelector("textarea") as HTMLTextAreaElement; // the markup above has it
  const line = form.querySelector("p") as HTMLElement;
  const [cancel, submit] = form.querySelectorAll("button");
  const say = (text: string, isRefusal: boolean) => {
    line.textContent = text;
    line.classList.toggle("is-bad", isRefusal);
  };

  cancel.addEventListener("click", () => form.remove());
  form.addEventListener("submit", async (event) => {
    // Without this the browser would submit the form itself and load a page, losing what was
    // typed.
    event.preventDefault();
    const detail = field.value.trim();
    if (detail.length < SHORTEST) return say(refusalText("detalle_requerido"), true);
    // Stays disabled until the answer is in, so a second press can't send the same appeal again. A
    // refusal leaves the text in the field for another try.
    submit.disabled = true;
    say("Enviando...", false);
    const refusal = await send(reason, detail);
    submit.disabled = false;
    if (refusal) return say(refusal, true);
    // Replaces field and buttons, so nothing more can be sent from this form. onSent runs on this
    // path alone, not after a refusal or Cancelar.
    form.innerHTML = html`<p class="is-good">${SENT}</p>`.text;
    onSent();
  });
  field.focus();
}
