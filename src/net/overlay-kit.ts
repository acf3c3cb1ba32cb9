/** What the overlays for playing among others share: presses that are heard, names in sentences, and small portraits. */
import { hasAccount } from "../account/account";
import { NO_CONNECTION } from "../account/errors";
import type { OverlayFrame } from "../account/overlay/frame";
import { html, Markup } from "../account/overlay/html";
import { DEFAULT_AVATAR, type StaffRole } from "../account/profile";
import type { Answer, Refused } from "../account/records";
import { servesPlayers } from "../backend/choice";
import { page } from "../core/page";
import type { FormKey } from "../data/creature";
import { G } from "../namespace";

export type Actions = Record<string, (control: HTMLElement) => void>;

/** Every press makes its sound first. */
export const heard = (actions: Actions): Actions =>
  Object.fromEntries(
    Object.entries(actions).map(([name, act]) => [
      name,
      (control) => {
        G.Audio.select();
        act(control);
      },
    ]),
  );

const FAILED = "No se pudo hacer. Inténtalo de nuevo.";
const UNREACHED = "Sin conexión. Inténtalo de nuevo.";

/** Answers whether the backend did it. `told` is what the player reads then. */
export type Ask = <Fields>(
  call: () => Promise<Answer<Fields>>,
  told?: string | ((answer: Fields) => string),
) => Promise<boolean>;

/** For calls whose refusals come as words; `wording` knows what they mean. */
export function asker(frame: OverlayFrame, wording: (refusal: Refused) => string | undefined): Ask {
  return async (call, told = "") => {
    let done = false;
    const all = async () => {
      const answer = await call();
      done = answer.ok;
      if (!answer.ok) frame.say(wording(answer) ?? FAILED, "error");
      else frame.say(typeof told === "string" ? told : told(answer), "done");
    };
    await frame.run(all, () => frame.say(UNREACHED, "error"));
    return done;
  };
}

/** Markup of a sentence whose places are filled with what players called themselves; it is translated here, they are not. */
export const withNames = (sentence: string, ...names: (string | number)[]): Markup =>
  html`<span data-noi18n>${G.T(sentence)
    .split(/\{(\d)\}/)
    .map((part, i) => (i % 2 ? html`<b>${names[Number(part)]}</b>` : part))}</span>`;

/** What belongs to the staff carries it beside their names. */
export const badgeOf = (role: StaffRole | null): Markup => new Markup(G.Roles.html(role, 1)); // the game's own drawing

/** A clan's own colour, if it is one: it stands among other rules. */
export const colourOf = (colour: string | null, otherwise: string): string =>
  /^#[0-9a-f]{6}$/i.test(colour ?? "") ? String(colour) : otherwise;

/** For players whom no hosted backend serves. */
export const ALONE = "Esta página no tiene servidor: aquí no hay nadie más.";

/** In place of what members alone can use: a way in, or why there is none. */
export function gate(about: string, need: string): Markup {
  if (servesPlayers()) return html`<div class="ov-gate"><p>${ALONE}</p></div>`;
  const isLost = hasAccount();
  return html`
    <div class="ov-gate"><p>${about}</p><p><small>${isLost ? NO_CONNECTION : need}</small></p>
      ${!isLost && html`<button type="button" class="ov-btn is-gold" data-act="login">Iniciar sesión</button>`}</div>`;
}

/** Portraits have this side; style sheets scale them. */
const SIDE = 40;
/** Painted a little before they come into sight. */
const AHEAD = 80;

const painted = new WeakSet<HTMLCanvasElement>();

export const face = (form: FormKey | null | undefined, kind = "Normal"): Markup =>
  html`<canvas class="nt-face" width="${SIDE}" height="${SIDE}" data-dex="${form || DEFAULT_AVATAR}" data-kind="${kind}"></canvas>`;

function isNear(canvas: HTMLElement): boolean {
  const { top, bottom, width } = canvas.getBoundingClientRect();
  return width > 0 && bottom > -AHEAD && top < innerHeight + AHEAD;
}

/** Paints the portraits that are in sight and have arrived; the others get their turn at the next call. */
export function paintFaces(overlay: HTMLElement): void {
  for (const canvas of overlay.querySelectorAll<HTMLCanvasElement>("canvas[data-dex]")) {
    const ctx = !painted.has(canvas) && isNear(canvas) && canvas.getContext("2d");
    if (!ctx) continue;
    const { dex: form = "", kind = "Normal" } = canvas.dataset;
    ctx.clearRect(0, 0, SIDE, SIDE);
    if (G.Sprites.drawPortrait(ctx, G.Sprites.manifest[form] ? form : DEFAULT_AVATAR, kind, 0, 0, SIDE))
      painted.add(canvas);
  }
}

/** Paints whatever a list shows when it is scrolled. */
export function followScrolling(overlay: HTMLElement): void {
  let isDue = false;
  const onScroll = () => {
    if (isDue) return;
    isDue = true;
    requestAnimationFrame(() => {
      isDue = false;
      paintFaces(overlay);
    });
  };
  overlay.addEventListener("scroll", onScroll, { capture: true, passive: true });
}

/** "hace 5 min", "hace 3 h" or "hace 2 d"; empty for no time. */
export function since(time: string | null | undefined): string {
  const minutes = Math.round(Math.max(0, page.time() - Date.parse(time ?? "")) / 60_000);
  if (Number.isNaN(minutes)) return "";
  if (minutes < 60) return `hace ${minutes} min`;
  return minutes < 1440 ? `hace ${Math.round(minutes / 60)} h` : `hace ${Math.round(minutes / 1440)} d`;
}
