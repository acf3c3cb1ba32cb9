/** The five numbers by which players compare creatures. */
import type { CharacterDef } from "../data/creature";
import { perSecond } from "../i18n/number-marks";
import { G } from "../namespace";

export interface CharStat {
  label: string;
  /** Of what a very good creature has; may be more, or less than nothing. */
  share: number;
  text: string;
}

export function charStats({ hp, dmg, rate, speed, luck }: CharacterDef): CharStat[] {
  const shots = 60 / rate;
  return [
    { label: "Vida", share: hp / 12, text: String(hp / 2) },
    { label: "Daño", share: dmg / 6, text: dmg.toFixed(1) },
    { label: "Cadencia", share: shots / 8, text: perSecond(shots.toFixed(1), G.I18n.lang) },
    { label: "Velocidad", share: speed / 5.5, text: speed.toFixed(1) },
    { label: "Suerte", share: luck / 4, text: String(luck) },
  ];
}

const ROW = { apart: 17, bar: 88, barW: 128, barH: 6, value: 264 };

/** A row each: its name, a bar, and the number at the right. x, y is where the first name begins. */
export function drawStatBars(ctx: CanvasRenderingContext2D, char: CharacterDef, x: number, y: number, colour: string) {
  const { HUD, UI, M } = G;
  charStats(char).forEach(({ label, share, text }, i) => {
    const middle = y + ROW.apart * i;
    HUD.plain(ctx, label, x, middle + 1, 6, UI.SOFT, "left");
    UI.bar(ctx, x + ROW.bar, middle - ROW.barH / 2, ROW.barW, ROW.barH, M.clamp(share, 0.04, 1), colour);
    HUD.plain(ctx, text, x + ROW.value, middle + 1, 6, "#fff", "right");
  });
}
