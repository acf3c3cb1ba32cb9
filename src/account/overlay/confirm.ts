/** A yes-or-no question over everything else, answered by a promise. There is one at a time. */
import { raise } from "../../core/browser/layers";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { holdBack } from "../ui/hold-back";
import { html, Markup } from "./html";

export interface Question {
  title: string;
  /** Paragraphs. A plain text is markup too: whatever others wrote comes in an `html` one. */
  body?: (string | Markup)[];
  yes?: string;
  no?: string;
  danger?: boolean;
  /** Seconds before it can be agreed to. */
  wait?: number;
  /** It opens by itself in the midst of play: what is pressed in its first second was meant for the game. */
  sudden?: boolean;
}

export interface ConfirmModule {
  readonly open: boolean;
  /** False also for whatever closes it, another question included. */
  ask(question: Question): Promise<boolean>;
  close(): void;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Confirm?: ConfirmModule;
  }
}

interface Dialog {
  layer: HTMLElement;
  yes: HTMLButtonElement;
  no: HTMLButtonElement;
}

/** Milliseconds until a player has seen a question that nobody asked for. */
const NOTICED = 1000;

const WAYS: Record<string, 1 | -1> = { ArrowLeft: -1, ArrowRight: 1 };

function build({ title, body = [], yes = "Aceptar", no = "Cancelar", danger }: Question): Dialog {
  const mood = danger ? " is-danger" : "";
  const layer = document.createElement("div");
  layer.id = "confirm-ui";
  layer.innerHTML = html`
    <div class="cf-box${mood}" role="alertdialog" aria-modal="true" aria-labelledby="cf-title" tabindex="-1">
      <div class="cf-head"><i aria-hidden="true">!</i><h2 id="cf-title">${title}</h2></div>
      <div class="cf-body">${body.map((text) => html`<p>${text instanceof Markup ? text : new Markup(text)}</p>`)}</div>
      <div class="cf-acts">
        <button type="button" class="cf-btn cf-no">${no}</button>
        <button type="button" class="cf-btn cf-yes${mood}">${yes}</button>
      </div>
    </div>`.text;
  const [refuse, agree] = layer.querySelectorAll("button");
  return { layer, yes: agree, no: refuse };
}

/** The focus stays among the buttons, so that no key reaches the game. */
function moveFocus({ yes, no }: Dialog, way: 1 | -1): void {
  const buttons = [no, yes].filter((button) => !button.disabled);
  const at = buttons.indexOf(document.activeElement as HTMLButtonElement); // -1 for whatever else has it
  buttons[at < 0 ? 0 : (at + way + buttons.length) % buttons.length].focus();
}

export function setupConfirm(): void {
  if (!page.live) return;
  let answer: ((agreed: boolean) => void) | null = null;

  G.Confirm = {
    get open() {
      return answer !== null;
    },

    close: () => answer?.(false),

    ask(question) {
      answer?.(false);
      const before = document.activeElement;
      const dialog = build(question);
      const { layer, yes, no } = dialog;
      const since = page.now();
      const reply = (agrees: boolean): void => {
        if (!question.sudden || page.now() - since >= NOTICED) answer?.(agrees);
      };
      const lower = raise({ element: layer, escape: () => reply(false) });

      const agreed = new Promise<boolean>((resolve) => {
        answer = (agrees) => {
          answer = null;
          lower();
          layer.remove();
          if (before instanceof HTMLElement) before.focus({ preventScroll: true });
          resolve(agrees);
        };
      });
      yes.addEventListener("click", () => reply(true));
      no.addEventListener("click", () => reply(false));
      layer.addEventListener("click", ({ target }) => target === layer && reply(false));
      layer.addEventListener("keyup", (event) => event.stopPropagation());
      layer.addEventListener("keydown", (event) => {
        event.stopPropagation();
        const way = event.key === "Tab" ? (event.shiftKey ? -1 : 1) : WAYS[event.key];
        // A key still held from the fight repeats, and must not answer.
        if (way || event.repeat || event.key === "Escape") event.preventDefault();
        if (event.repeat) return;
        if (event.key === "Escape") reply(false);
        else if (way) moveFocus(dialog, way);
      });
      document.body.append(layer);
      if (question.wait) holdBack(yes, Math.ceil(question.wait), (label, left) => `${G.T(label)} (${left})`);
      no.focus();
      return agreed;
    },
  };
}
