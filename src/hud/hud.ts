/**
 * The one object with which everything on the canvas is drawn. Here stand its constants, colours and curves; text,
 * panels, icons and the display over play are added by the other files of this folder. All of it works in stage units,
 * puts the drawing context back as it was, and changes nothing of play.
 */
import { G } from "../namespace";
import { rgba, shade } from "./kit/colours";

export type Ctx = CanvasRenderingContext2D;

export interface HudCore {
  /** The pixel font; a font pixel is an eighth of the size. */
  readonly FONT: string;
  readonly GOLD: string;
  /** Physical pixels in a stage unit, 1 to 4. */
  physScale(): number;
  /** Moves a hex colour towards white (above 0) or black (below); answers "rgb(…)", which the kit reads as white. */
  shade(colour: string, amount: number): string;
  /** A hex colour with transparency, as "rgba(…)". */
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

const share = (t: number): number => Math.min(1, Math.max(0, t));

export function setupHud(): void {
  const core: HudCore = {
    FONT,
    GOLD,
    physScale: () => Math.min(4, Math.max(1, G.view?.sc || G.RS || 1)),
    shade,
    rgba,
    easeOut: (t) => 1 - (1 - share(t)) ** 3,
    easeInOut: (t) => (share(t) < 0.5 ? 2 * share(t) ** 2 : 1 - (2 - 2 * share(t)) ** 2 / 2),
    coopColor: ({ slot = 0 }) => G.Coop.COLORS[slot] ?? "#fff",
  };
  G.HUD = core as Hud; // the other files of this folder add the rest before anybody draws
}
