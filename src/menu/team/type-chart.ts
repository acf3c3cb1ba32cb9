/** The chart of the elements as a screen: where its cells lie, and how one leaves it. */
import type { ElementKey } from "../../data/creature";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { confirmed, hit } from "../controls";
import { installScreens } from "../screens";

export interface TypeChart {
  updateTypeChart(): void;
}

declare module "../../game/game" {
  interface Game extends TypeChart {}
}

export const CHART_PANEL: Rect = { x: 16, y: 52, w: 486, h: 466 };

const MOST_PITCH = 26;

/** From one cell to the next, and where the corner between the two headings is. */
export function chartPlan(): { pitch: number; x: number; y: number; elements: ElementKey[] } {
  const elements = G.Types.list();
  const { x, y, w, h } = CHART_PANEL;
  const pitch = Math.min(MOST_PITCH, Math.floor(Math.min(w - 28, h - 16) / (elements.length + 1)));
  return { pitch, x: x + 14, y: y + 12, elements };
}

export interface Matchup {
  attacker: ElementKey;
  defender: ElementKey;
  row: number;
  column: number;
}

/** What the pointer is on. The gap between two cells belongs to the one before it. */
export function pointedMatchup(): Matchup | null {
  const { pitch, x, y, elements } = chartPlan();
  const { mouse } = G.Input;
  const column = Math.floor((mouse.x - x - pitch) / pitch);
  const row = Math.floor((mouse.y - y - pitch) / pitch);
  const [attacker, defender] = [elements[row], elements[column]];
  return attacker && defender ? { attacker, defender, row, column } : null;
}

export function setupTypeChart(): void {
  extend<Game, TypeChart>(G.Game.prototype, {
    updateTypeChart() {
      const back = clickedOn(this, G.UI.BACK);
      if (!back && !hit("Escape") && !confirmed()) return;
      G.Audio.select();
      this.state = this.chartFrom ?? "menu";
    },
  });

  installScreens({
    typechart: { step: (game) => game.updateTypeChart(), draw: (game, ctx) => game.drawTypeChart(ctx), music: "team" },
  });
}
