/** The daily gift: seven days in a row, the seventh with more in it. */
import { html, type Markup } from "../../account/overlay/html";
import type { ShopState } from "../../backend/market/market";
import { timeUnits } from "../../i18n/number-marks";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import { untilDay, waitText } from "./clocks";
import { button, chip, picture, seller } from "./markup";
import { type Dialog, view } from "./view";

type Gift = ShopState["gift"];

/**
 * Stands in while no shop state is loaded. With `can` false the panel's button is disabled, and
 * `next` also serves the dialog as its fallback for tomorrow's amount.
 */
const UNKNOWN: Gift = { can: false, streak: 0, next: 5, next_streak: 1 };
const WEEK = 7;

/** Which of the seven a day in a row is. */
const dayOfWeek = (streak: number): number => ((Math.max(1, streak) - 1) % WEEK) + 1;

/** How many of the seven marks are lit: today's only once it is earned. */
export const litDays = ({ can, streak, next_streak }: Gift): number =>
  can ? dayOfWeek(next_streak) - 1 : dayOfWeek(streak);

/**
 * `lit` counts marks from the left, while `today` names a single one. Days start at 1, so the
 * default 0 highlights none.
 */
function week(lit: number, today = 0): Markup {
  const marks = Array.from({ length: WEEK }, (_, i) => {
    const day = i + 1;
    // The two looks are independent: the panel highlights a day that is not lit yet, the dialog
    // one that is both.
    const look = [day <= lit ? "is-lit" : "", day === today ? "is-today" : ""].join(" ");
    return html`<li class="${look}">${day === WEEK ? "+15" : day}</li>`;
  });
  return html`<ol class="sh-week">${marks}</ol>`;
}

/** How long until the next one, in the player's language. */
const untilNext = (): string => timeUnits(waitText(untilDay()), G.I18n.lang);

/**
 * `next` reads two ways: while the gift can be taken it is today's amount, afterwards it is
 * tomorrow's.
 */
function words({ can, next, next_streak }: Gift): Markup {
  if (!can) return html`<p>Recogido hoy.</p><b>Mañana: +${next}</b><p>Vuelve en ${untilNext()}</p>`;
  // The remainder is zero on days 7, 14 and so on, which picks the seventh-day text. A
  // `next_streak` of 8 leaves 1 and names the goal instead.
  const goal = next_streak % WEEK ? `Racha ${next_streak} · el 7.º día, +15` : "¡Hoy es el 7.º día!";
  return html`<p>Hoy te toca</p><b>+${next} Tickets Dorados</b><p>${goal}</p>`;
}

export function giftPanel(): Markup {
  const gift = view.st?.gift ?? UNKNOWN;
  const { can, streak } = gift;
  // The fixed id lets the focus find this button again after a redraw. Once the gift is taken the
  // button stays in place, disabled.
  const collect = { id: "sh-gift", look: can ? "is-gold" : "is-flat", disabled: !can };
  return html`
    <section class="ov-panel sh-gift ${can && "is-ready"}" aria-label="Regalo diario">
      <h2>REGALO DIARIO ${chip(`RACHA ${streak}`)}</h2>
      ${picture(can ? "gift" : "gift-open", 104, 104, 0.62)}
      <div>${words(gift)}</div>
      <footer>${week(litDays(gift), can ? dayOfWeek(gift.next_streak) : 0)}
        ${button("gift", can ? "RECOGER" : "HECHO", collect)}</footer>
    </section>`;
}

const RAYS = 6;
const CONFETTI = 12;
const COLOURS = ["#ffd23c", "#ff7ad0", "#7ab8ff", "#7be06a", "#b08aff"];

/**
 * Used by the gift dialog and by the joy after a purchase. Nothing in it is random, so a redraw
 * yields the same pieces in the same places.
 */
export const party = (): Markup => {
  const rays = Array.from({ length: RAYS }, (_, i) => html`<i class="sh-ray" style="rotate:${30 * i}deg"></i>`);
  const pieces = Array.from({ length: CONFETTI }, (_, i) => {
    // Steps of 41 wrapped at 92 scatter the pieces between 4% and 95%: the first four land at 4,
    // 45, 86 and 35. As 41 and 92 share no factor, no two of the twelve coincide.
    const left = 4 + ((41 * i) % 92);
    // Each piece starts 0.21 s after the one before, the last at 2.31 s.
    const delay = (0.21 * i).toFixed(2);
    return html`<i class="sh-confetti" style="left:${left}%;background:${COLOURS[i % COLOURS.length]};animation-delay:${delay}s"></i>`;
  });
  return html`<div class="sh-party" aria-hidden="true">${rays}${pieces}</div>`;
};

export function giftDialog({ amount, streak: given }: Extract<Dialog, { kind: "gift" }>): Markup {
  // A streak below 1 counts as 1, so the praise, the heading and the marks agree.
  const streak = Math.max(1, given);
  const day = dayOfWeek(streak);
  const praise = streak > 1 ? `¡${streak} días seguidos! Sigue así.` : "¡Vuelve mañana y empieza una racha!";
  // `collectGift` stores the new state before it sets the dialog, so the gold and tomorrow's
  // amount are those after collecting.
  const figures = [
    ["TUS DORADOS", G.I18n.num(view.st?.gold ?? 0)],
    ["MAÑANA", `+${view.st?.gift?.next ?? UNKNOWN.next}`],
    ["VUELVE EN", untilNext()],
  ];
  // Today's gift is already taken here, so its mark is passed as both lit and today's. The
  // button's id `sh-ok` is the one `act` focuses when a dialog is open after its task.
  return html`
    ${party()}
    <div class="ov-box sh-dialog sh-present" role="dialog" aria-modal="true" aria-label="Regalo diario recogido">
      <h2 class="ov-title">¡REGALO DIARIO!</h2>
      <div class="sh-prize">${picture("gift-open", 208, 208)}
        <p>${picture("ico:gold", 68, 68)}<b>+${amount}</b><span>Tickets<br>Dorados</span></p></div>
      ${seller(PEOPLE.merchant, true, praise)}
      <p class="sh-streak"><b>RACHA DE ${streak} ${streak === 1 ? "DÍA" : "DÍAS"}</b> <span>EL 7.º DÍA: +15 EXTRA</span></p>
      ${week(day, day)}
      <dl>${figures.map(([label, value]) => html`<div><dt>${label}</dt><dd>${value}</dd></div>`)}</dl>
      ${button("m-cancel", "¡Genial!", { id: "sh-ok", look: "is-gold" })}
    </div>`;
}
