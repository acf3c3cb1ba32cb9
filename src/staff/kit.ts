/** The pieces from which every tab of the panel is built. Their looks stand in `styles/overlays/staff.css`. */
import { attributes, html, type Markup, type Piece } from "../account/overlay/html";
import { type Arena, playArena } from "../account/ui/arena";
import type { FormKey } from "../data/creature";
import { set } from "../namespace";
import { face } from "../net/overlay-kit";
import { icon } from "./icons";
import { typeColour } from "./status";

export type Tone = "gold" | "red" | "green" | "blue" | "orange" | "lilac" | "neutral";

export const chip = (text: string, tone: Tone = "neutral"): Markup =>
  html`<span class="ad-chip" data-tone="${tone}">${text}</span>`;

/** How something stands, with a small square in the tone's colour. */
export const pill = (text: Piece, tone?: Tone): Markup =>
  html`<span class="ad-pill">${tone && html`<i data-tone="${tone}"></i>`}${text}</span>`;

export interface ButtonOptions {
  /** Read by the action: `{ user: "u3" }` is `control.dataset.user`. */
  data?: Record<string, string | number>;
  /** Classes such as "is-gold", "is-red", "is-small". */
  look?: string;
  off?: boolean;
  hint?: string;
  pressed?: boolean;
}

function control(kind: string, act: string, content: Piece, options: ButtonOptions): Markup {
  const { data = {}, look = "", off, hint, pressed } = options;
  const named = Object.entries(data).map(([name, value]) => [`data-${name}`, value]);
  const all = attributes({
    class: `${kind} ${look}`.trim(),
    "data-act": act,
    "data-keep": [act, ...Object.values(data)].join("."),
    ...Object.fromEntries(named),
    disabled: off,
    title: hint,
    "aria-pressed": pressed === undefined ? undefined : String(pressed),
  });
  return html`<button type="button"${all}>${content}</button>`;
}

export const button = (act: string, content: Piece, options: ButtonOptions = {}): Markup =>
  control("ov-btn", act, content, options);

export const smallButton = (act: string, content: Piece, options: ButtonOptions = {}): Markup =>
  control("ov-btn is-small", act, content, options);

export const link = (act: string, content: string, options: ButtonOptions = {}): Markup =>
  control("ov-link ad-link", act, [content, icon("next", 5)], options);

/** A whole row that can be pressed. */
export const rowButton = (act: string, content: Piece, options: ButtonOptions): Markup =>
  control("ad-row", act, content, options);

export interface Choice {
  key: string | number;
  label: string;
  /** How many there are of it. */
  n?: number;
  tone?: Tone;
  hint?: string;
}

/** One of several; the action reads `data-v`, and `data` where several groups share it. */
export const choices = (
  act: string,
  title: string,
  all: readonly Choice[],
  current: string | number,
  data: ButtonOptions["data"] = {},
): Markup =>
  html`<div class="ad-choices" role="group" aria-label="${title}">${all.map(({ key, label, n, tone, hint }) =>
    control(
      "ad-choice",
      act,
      [tone && html`<i data-tone="${tone}"></i>`, label, n !== undefined && html`<b class="ad-count">${n}</b>`],
      { data: { ...data, v: key }, hint, pressed: key === current },
    ),
  )}</div>`;

export const searchField = (id: string, value: string, placeholder: string, most: number): Markup => html`
  <label class="ad-search">${icon("search", 14)}<input class="ov-input" id="${id}" type="search" maxlength="${most}"
    value="${value}" placeholder="${placeholder}" aria-label="${placeholder}" autocomplete="off" autocorrect="off"
    spellcheck="false"></label>`;

/** The next rows of a long list. */
export const pager = (act: string, shown: number, total: number, step: number): Markup | false =>
  total > shown &&
  html`<div class="ad-pager"><span>Mostrando ${shown} de ${total}</span>
    ${smallButton(act, `Mostrar ${step} más`)}</div>`;

/** `share` in per cent. */
export const meter = (share: number, tone: Tone): Markup =>
  html`<span class="ad-meter"><i data-tone="${tone}" style="width:${Math.min(100, Math.max(1, share))}%"></i></span>`;

export const panelBox = (title: Piece, content: Piece, look = ""): Markup =>
  html`<section class="ov-panel ad-panel ${look}"><h2>${title}</h2>${content}</section>`;

export const heading = (title: string, beside: Piece = null): Markup =>
  html`<div class="ad-heading"><h2>${title}</h2>${beside}</div>`;

export const nothing = (text: string): Markup => html`<p class="ad-nothing">${text}</p>`;

/** A square portrait, framed in the colour of the creature's element. */
export const portrait = (form: FormKey | null | undefined, size = 24, online = false): Markup => html`
  <span class="ad-face${online && " is-on"}" style="--size:${size}px;--accent:${typeColour(form)}"
    >${face(form)}</span>`;

export interface PedestalSize {
  w: number;
  h: number;
  scale?: number;
  /** Of the creature. */
  maxH?: number;
}

/** A creature that breathes on its pedestal. */
export const pedestal = (form: FormKey, { w, h, scale = 3, maxH = h - 40 }: PedestalSize): Markup => html`
  <canvas data-sp="${form}" data-w="${w}" data-h="${h}" data-alt="${scale}" data-mh="${maxH}" aria-hidden="true"></canvas>`;

export function playPedestals(overlay: HTMLElement): void {
  for (const canvas of overlay.querySelectorAll<HTMLCanvasElement>("canvas[data-sp]")) {
    const { w: wide, h: high, alt = 3, mh } = canvas.dataset;
    const [w, h, scale] = [wide, high, alt].map(Number);
    set(canvas, { width: 2 * w, height: 2 * h });
    set(canvas.style, { width: `${w}px`, height: `${h}px` });
    const limits: Arena["limits"] = { maxH: Number(mh ?? h - 40), maxW: w - 10, maxS: scale };
    playArena(canvas, { x: w / 2, y: h - 4, scale, limits });
  }
}
