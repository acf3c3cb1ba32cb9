/**
 * The one object with which everything on the canvas is drawn. Here stand its constants, colours and curves; text,
 * panels, icons and the display over play are added by the other files of this folder. All of it works in stage units,
 * puts the drawing context back as it was, and changes nothing of play.
 */
import { rgb, shade } from "../core/colours";
import { G } from "../namespace";

export type Ctx = CanvasRenderingContext2D;

export interface HudCore {
  /** The pixel font; a font pixel is an eighth of the size. */
  readonly FONT: string;
  readonly GOLD: string;
  /** Physical pixels in a stage unit, 1 to 4. */
  physScale(): number;
  /** Moves a hex colour towards white (above 0) or black (below); answers "rgb(…)". */
  shade(colour: string, amount: number): string;
  /** A colour with transparency, as "rgba(…)". */
  rgba(colour: string, alpha: number): string;
  easeOut(t: number): number;
  easeInOut(t: number): number;
  /** The colour of a player's place in a shared run. */
  coopColor(player: { slot?: number }): string;
}

export interface Hud extends HudCore {}

declare module "../namespace" {
  interface Namespace {
    HUD: Hud;
  }
}

export const FONT = '"Press Start 2P", monospace';
export const GOLD = "#ffd23c";

/** Anything else counts as white. */
const hex = (colour: string): string => (/^#/.test(colour) ? colour : "#fff");

const share = (t: number): number => Math.min(1, Math.max(0, t));

export function setupHud(): void {
  const core: HudCore = {
    FONT,
    GOLD,
    physScale: () => Math.min(4, Math.max(1, G.view?.sc || G.RS || 1)),
    shade: (colour, amount) => `rgb(${rgb(shade(hex(colour), amount))})`,
    rgba: (colour, alpha) => `rgba(${rgb(hex(colour))},${alpha})`,
    easeOut: (t) => 1 - (1 - share(t)) ** 3,
    easeInOut: (t) => (share(t) < 0.5 ? 2 * share(t) ** 2 : 1 - (2 - 2 * share(t)) ** 2 / 2),
    coopColor: ({ slot = 0 }) => G.Coop.COLORS[slot] ?? "#fff",
  };
  G.HUD = core as Hud; // the other files of this folder add the rest before anybody draws
}
