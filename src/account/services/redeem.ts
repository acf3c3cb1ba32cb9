/** Gift codes: typed into a small dialog, paid into the account. */
import sheet from "../../../styles/overlays/redeem.css?inline";
import type { CodeReward } from "../../backend/market/codes";
import { page } from "../../core/page";
import { G, wrap } from "../../namespace";
import { hasAccount, isMember } from "../account";
import { errorText, NO_CONNECTION } from "../errors";
import { overlayFrame } from "../overlay/frame";
import { html, type Markup } from "../overlay/html";

/**
 * Shows the dialog for gift codes and hands the typed code to the account. Opening it builds the
 * form and ties its events to redeem, which checks the length, asks G.Account.redeemCode and shows
 * either the gifts or a refusal. The overlay frame holds the shared state: whether the dialog is
 * open, busy or still blocking. Nothing is installed unless setupRedeem finds a live page.
 */
export interface RedeemModule {
  open(): void;
  close(): void;
  isOpen(): boolean;
  /** Also for a moment after it closes. */
  blocks(): boolean;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Redeem?: RedeemModule;
  }
}

/**
 * The keys are searched for inside the error text, and the first entry found wins, so a word that
 * contains another would have to stand before it.
 */
const REFUSALS: Record<string, string> = {
  codigo_invalido: "Ese código no existe.",
  codigo_caducado: "Ese código ha caducado.",
  codigo_agotado: "Ese código ya se ha agotado.",
  ya_canjeado: "Ya has canjeado ese código.",
  demasiados_intentos: "Demasiados intentos seguidos: espera unos minutos.",
  account_locked: "Esta cuenta no puede canjear códigos ahora mismo.",
  not_authenticated: "Inicia sesión con tu cuenta para canjear códigos.",
};
const FAILED = "No se pudo canjear. Inténtalo de nuevo.";
/**
 * Checked after trimming: three characters are answered in the dialog without a request, four are
 * sent.
 */
const SHORTEST = 4;
const LONGEST = 24;

/** Reads the same in every language. */
const EXAMPLE = "GLOOM2027";

/** The sentence for whatever error word the text holds. */
const refusal = (text: string): string => Object.entries(REFUSALS).find(([word]) => text.includes(word))?.[1] ?? FAILED;

function markup(): Markup {
  // Switches off both the field and the submit button for anyone who isn't a member; the status
  // line then says why.
  const rests = isMember() ? "" : " disabled";
  return html`
    <div class="ov-dim"><form class="ov-box rd-box" role="dialog" aria-modal="true" aria-label="Canjear un código" novalidate>
      <div class="ov-head"><h2>Canjear un código</h2>
        <button type="button" class="ov-x" data-act="close" aria-label="Cerrar">×</button></div>
      <p>Escribe tu código de regalo: lo encuentras en el Discord oficial y en los anuncios del juego.</p>
      <input class="ov-input" name="code" aria-label="Código de regalo" maxlength="${LONGEST}" placeholder="${EXAMPLE}"
        autocomplete="off" autocapitalize="characters" spellcheck="false"${rests}>
      <p class="ov-status" role="status" data-mood="error">${rests && (hasAccount() ? NO_CONNECTION : REFUSALS.not_authenticated)}</p>
      <div class="rd-gifts"></div>
      <div class="rd-acts"><button type="button" class="ov-btn" data-act="close">Cerrar</button>
        <button type="submit" class="ov-btn is-gold"${rests}>Canjear</button></div>
    </form></div>`;
}

/**
 * Only amounts above zero get a span: 50 fichas, no mega tickets and 1 gold ticket show two.
 */
function gifts({ fichas, mega_tickets, gold_tickets }: CodeReward): Markup {
  const amounts: [number, string][] = [
    [fichas, "fichas"],
    [mega_tickets, "Tickets Mega"],
    [gold_tickets, "Tickets Dorados"],
  ];
  return html`${amounts.map(([amount, name]) => amount > 0 && html`<span>${amount} ${name}</span>`)}`;
}

export function setupRedeem(): void {
  // Leaves G.Redeem undefined, so callers must allow for its absence.
  if (!page.live) return;
  // May name frame before it is declared because it reads it only when called.
  const close = () => frame.close();
  const frame = overlayFrame({ id: "redeem-ui", sheet, escape: close, escapesBeside: true, actions: { close } });

  async function redeem(field: HTMLInputElement, gift: Element): Promise<void> {
    // Pressing Enter again while a code is being checked must not send it twice.
    if (frame.busy) return;
    // Clears the gifts of an earlier code, which would otherwise stand beside the next message.
    gift.replaceChildren();
    const code = field.value.trim();
    if (code.length < SHORTEST) return frame.say("Escribe un código de 4 letras o más.", "error");
    const ask = async () => {
      frame.say("Comprobando…", "busy");
      const answer = await G.Account.redeemCode(code);
      // A refusal arrives as an answer and is worded here; a thrown error takes the handler given
      // to frame.run below. Both end in the same sentences.
      if (!answer.ok) return frame.say(refusal(answer.error), "error");
      frame.say("¡Canjeado! Has recibido:", "done");
      // Emptied only after success, so a refused code stays in the field to be corrected.
      field.value = "";
      gift.innerHTML = gifts(answer).text;
      G.Audio.confirm();
    };
    await frame.run(ask, (error) => frame.say(refusal(errorText(error)), "error"));
  }

  G.Redeem = {
    close,
    isOpen: () => frame.isOpen,
    blocks: () => frame.blocks,

    open() {
      // Filling the dialog a second time would wipe a code being typed.
      if (frame.isOpen) return;
      frame.open();
      // The elements looked up next exist only once the markup is in the frame.
      frame.fill(markup());
      const form = frame.element.querySelector("form");
      const field = frame.element.querySelector("input");
      const gift = frame.element.querySelector(".rd-gifts");
      if (!form || !field || !gift) return;
      field.addEventListener("input", () => {
        // Typing "gloom-2027!" leaves "GLOOM-2027". Setting the value from a script fires no input
        // event, so this doesn't call itself.
        field.value = field.value.toUpperCase().replace(/[^A-Z0-9_-]/g, "");
      });
      form.addEventListener("submit", (event) => {
        // Without this the browser would submit the form itself and leave the page.
        event.preventDefault();
        void redeem(field, gift);
      });
      page.after(30, () => field.focus());
    },
  };

  // Whoever waits for the report dialog waits for this one too.
  if (G.Report) wrap(G.Report, "blocks", (former) => () => former() || frame.blocks);
}
