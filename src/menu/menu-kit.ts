/** What the menu screens write and draw in the same way: fitted texts, portraits, times, and the account's message. */
import { timeOfDay, twoDigits } from "../core/clock-texts";
import { page } from "../core/page";
import type { CharacterDef, ElementKey, FormKey } from "../data/creature";
import type { Rarity } from "../data/dex-grades";
import { clockText as clockOfSteps } from "../game/run/phrases";
import { box, rim, roundRect } from "../hud/kit/paths";
import type { ChipOptions } from "../hud/kit/ui";
import { letterPx, smallest } from "../hud/text/letters";
import { timeUnits } from "../i18n/number-marks";
import { G } from "../namespace";

type Ctx = CanvasRenderingContext2D;

/** A small window shows the font's own eight rows unblurred. Texts that need their room keep the smaller size. */
export function clearSize(ctx: Ctx, text: string, size: number, maxW: number): number {
  if (G.HUD.measure(ctx, text, 8) <= maxW) return 8;
  return G.Mobile.is ? G.HUD.fitLines(ctx, text, size, maxW, 1, smallest()).size : size;
}

/** On one line; a dot ends a text that was cut. The answer is translated: draw it with `HUD.asIs`. */
export function fitText(ctx: Ctx, text: string, size: number, maxW: number): string {
  const said = G.T(text);
  const fits = (part: string) => part.length <= 1 || G.HUD.asIs.measure(ctx, part, size) <= maxW;
  let length = said.length;
  while (!fits(said.slice(0, length))) length--;
  return length < said.length ? `${said.slice(0, length - 1)}.` : said;
}

export function framedPortrait(
  ctx: Ctx,
  form: FormKey,
  x: number,
  y: number,
  size: number,
  border?: string | null,
  look = "Normal",
): void {
  const radius = Math.max(3, size / 10);
  roundRect(ctx, x, y, size, size, radius);
  ctx.fillStyle = "rgba(0,0,0,.45)";
  ctx.fill();
  ctx.save();
  ctx.clip();
  G.Sprites.drawPortrait(ctx, form, look, x, y, size);
  ctx.restore();
  if (border) rim(ctx, x, y, size, size, radius, border, size >= 48 ? 2 : 1);
}

const TOAST = { lasts: 3200, fadeIn: 150, fadeOut: 300, h: 32, size: 9, above: 30 };

/** At the bottom of the window, in its middle. */
export function drawAccountToast(ctx: Ctx): void {
  const { Account, HUD, C } = G;
  const toast = Account.toastMsg;
  if (!toast) return;
  const age = page.now() - toast.t;
  if (age >= TOAST.lasts) {
    Account.toastMsg = null;
    return;
  }
  const { x0 = 0, x1 = C.W, y1 = C.H } = G.view ?? {};
  const w = Math.min(C.W - 40, x1 - x0 - 32, HUD.measure(ctx, toast.text, TOAST.size) + 40);
  const x = (x0 + x1) / 2;
  const y = y1 - TOAST.above;
  ctx.save();
  ctx.globalAlpha *= Math.max(0, Math.min(1, age / TOAST.fadeIn, (TOAST.lasts - age) / TOAST.fadeOut));
  HUD.panel(ctx, x - w / 2, y - TOAST.h / 2, w, TOAST.h, {
    border: HUD.rgba(HUD.GOLD, 0.8),
    fill: "rgba(10,8,18,.95)",
    glow: "#000",
    glowBlur: 12,
  });
  HUD.asIs.text(ctx, fitText(ctx, toast.text, TOAST.size, w - 30), x, y + 1, TOAST.size, "#fff", "center");
  ctx.restore();
}

/** "1:05", or "1:02:05" from one hour on. */
export const clockText = (seconds: number): string => clockOfSteps(60 * Math.floor(Math.max(0, seconds)));

/** "12m", or "1h 05m" from one hour on. */
export function durationText(seconds: number): string {
  const minutes = Math.floor(Math.max(0, seconds) / 60);
  const hours = Math.floor(minutes / 60);
  const french = G.I18n.is("fr");
  if (french) return hours ? `${hours} h ${twoDigits(minutes % 60)} min` : `${minutes} min`;
  return timeUnits(hours ? `${hours}h ${twoDigits(minutes % 60)}m` : `${minutes}m`, G.I18n.lang);
}

/** "05/03 14:07" by the device's clock. */
export function dateText(time: number | string | Date): string {
  const date = new Date(time);
  if (Number.isNaN(date.getTime())) return "";
  return `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)} ${timeOfDay(date)}`;
}

/** The number in the catalogue, as "25" or "0025"; mega forms end in "M". */
export function dexLabel(char: CharacterDef, width = 0): string {
  const number = String(Number.parseInt(char.dex, 10)).padStart(width, "0");
  return char.mega ? `${number}M` : number;
}

export const elementColour = (elem: ElementKey | null | undefined): string =>
  (G.ELEM[elem ?? "normal"] ?? G.ELEM.normal).color;

export const rarityOf = (char: CharacterDef): Rarity => G.RARITY[char.rarity] ?? G.RARITY.rare;

/** The colour of a form's first element. */
export function formColor(form: FormKey): string {
  const base = G.Skins.base(form).replace(/s$/, "");
  return elementColour(G.DEX[base]?.[1]);
}

/** Without capitals and accents, for comparing what somebody searches for. */
export const foldText = (text: string): string => text.toLowerCase().normalize("NFD").replace(/\p{M}/gu, "").trim();

const foldedNames = new Map<string, string>();

function foldName(name: string): string {
  let folded = foldedNames.get(name);
  if (folded === undefined) foldedNames.set(name, (folded = foldText(name)));
  return folded;
}

/** Whether the folded text is part of the name, as it is written or as this language shows it. */
export const isCalled = (name: string, wanted: string): boolean =>
  foldName(name).includes(wanted) || foldName(G.T(name)).includes(wanted);

/** Side by side, about the middle. */
export function drawChipRow(
  ctx: Ctx,
  middle: number,
  y: number,
  gap: number,
  chips: (ChipOptions & { text: string })[],
): void {
  const { HUD, UI } = G;
  const widths = chips.map(({ text, size = 6, pad = 7, iconW = 0 }) =>
    Math.round(HUD.measure(ctx, text, size) + 2 * pad + iconW),
  );
  let x = middle - (widths.reduce((sum, w) => sum + w, 0) + gap * (chips.length - 1)) / 2;
  for (const { text, ...look } of chips) x += UI.chip(ctx, x, y, text, look) + gap;
}

/** A small pill with a word in it. Answers its width. */
export function drawTag(
  ctx: Ctx,
  x: number,
  y: number,
  text: string,
  fill: string,
  ink: string,
  line?: string,
): number {
  const w = G.HUD.measure(ctx, text, 5) + 10;
  const h = Math.max(11, letterPx(5) + 1);
  box(ctx, x, y, w, h, 3, fill, line, 1.5);
  G.HUD.plain(ctx, text, x + w / 2, y + h / 2 + 0.5, 5, ink, "center");
  return w;
}
