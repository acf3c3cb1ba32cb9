/** The pictures to choose from, as buttons with portraits that may still be on their way. */
import { page } from "../../core/page";
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import { html, type Markup } from "../overlay/html";
import { DEFAULT_AVATAR } from "../profile";

/** A clear pixel, in place of pictures that are not there yet. */
export const NOTHING = "data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==";
const TRY_AGAIN_AFTER = 250;
const MOST_TRIES = 41;
const CREW = /^avatar:(\d{4}bd)$/;

let isWaiting = false;

/** Portraits that were not ready get their turn a little later. */
function fillPortraitsSoon(tries = 1): void {
  if (isWaiting) return;
  isWaiting = true;
  page.after(TRY_AGAIN_AFTER, () => {
    isWaiting = false;
    const missing = [...document.querySelectorAll<HTMLImageElement>(`img[data-form][src="${NOTHING}"]`)];
    for (const image of missing) image.src = G.Sprites.portraitSrc(image.dataset.form ?? "") ?? NOTHING;
    if (missing.some((image) => image.src === NOTHING) && tries < MOST_TRIES) fillPortraitsSoon(tries + 1);
  });
}

function avatarName(form: FormKey): string {
  const skin = G.Skins.skinOf(form);
  const name = G.Sprites.name(form);
  return skin ? `${name} (${G.Skins.title(skin)})` : name;
}

export function avatarButton(form: FormKey, isChosen: boolean, colour?: string): Markup {
  const source = G.Sprites.portraitSrc(form);
  if (!source) fillPortraitsSoon();
  const name = avatarName(form);
  const frame = colour && html` style="--frame:${colour}"`;
  const star = /s$|~/.test(form) && html`<i aria-label="shiny">✦</i>`;
  return html`
    <button type="button" class="ov-choice au-avatar" data-act="avatar" data-form="${form}" id="avatar-${form}"
      title="${name}" aria-pressed="${isChosen}"${frame}>
      <img src="${source ?? NOTHING}" data-form="${form}" alt="${name}" loading="lazy" draggable="false">${star}
    </button>`;
}

const CHOSEN = '[data-act="avatar"][aria-pressed="true"]';

export const chosenAvatar = (form: HTMLElement): FormKey =>
  form.querySelector<HTMLElement>(CHOSEN)?.dataset.form ?? DEFAULT_AVATAR;

/** Marks it as the only chosen one; false when it was that already. */
export function choose(button: HTMLElement): boolean {
  if (button.matches(CHOSEN)) return false;
  const before = button.parentElement?.querySelector(CHOSEN);
  before?.setAttribute("aria-pressed", "false");
  button.setAttribute("aria-pressed", "true");
  return true;
}

/** All creatures that the player has, the rarest pictures first. */
export function avatarChoices(current: FormKey): FormKey[] {
  const { game, Account, Skins } = G;
  const forms: FormKey[] = [];
  for (const char of game ? G.CHARACTERS : []) {
    if (!game.unlocked(char)) continue;
    forms.push(char.dex);
    const shiny = game.hasShiny(char) ? G.shinyDexOf(char.dex) : char.dex;
    if (shiny !== char.dex) forms.push(shiny);
  }
  const crew = Object.keys(Account.profile?.unlocks ?? {}).flatMap((key) => CREW.exec(key)?.[1] ?? []);
  for (const form of [...Skins.owned().map((skin) => Skins.SKINS[skin].key ?? ""), ...crew, current]) {
    if (form && !forms.includes(form)) forms.unshift(form);
  }
  return forms.length ? forms : [...Account.STARTERS];
}

/** The colour of the creature's first element. */
export function avatarColour(form: FormKey): string {
  const base = G.Skins.base(form)
    .replace(/s$|~.*$/, "")
    .replace(/m$/, "");
  const element = G.DEX[base]?.[1] ?? "normal";
  return G.ELEM[element]?.color ?? "#c6c6a7";
}
