/** Texts about a run that several screens share. */
import type { Player } from "../../combat/player/player";
import { perSecond } from "../../i18n/number-marks";
import { G } from "../../namespace";

/** Steps of play as "M:SS", or "H:MM:SS" from one hour on. */
export function clockText(steps: number): string {
  const seconds = Math.floor(steps / 60);
  const two = (value: number) => String(value % 60).padStart(2, "0");
  const minutes = Math.floor(seconds / 60);
  if (minutes < 60) return `${minutes}:${two(seconds)}`;
  return `${Math.floor(minutes / 60)}:${two(minutes)}:${two(seconds)}`;
}

/** Base form, first or second evolution. */
export const stageLabel = (stage: number): string => ["Forma base", "1ª evolución", "2ª evolución"][stage] ?? "";

/** How strong a player is, label by label. */
export const numbersOf = (player: Player): [label: string, value: string][] => [
  ["Daño", player.dmg.toFixed(1)],
  ["Cadencia", perSecond((60 / player.rate).toFixed(1), G.I18n.lang)],
  ["Velocidad", player.speed.toFixed(1)],
  ["Alcance", String(Math.round(player.range))],
  ["Disparo", player.shotSpeed.toFixed(1)],
  ["Suerte", String(Number(player.luck.toFixed(1)))],
];
