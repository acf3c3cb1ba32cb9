/** The team of a run: who leads it, who comes along, and how they would fare down there. */
import type { Game, Rect } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit, pressedWay } from "../controls";
import { installScreens } from "../screens";
import { CATALOGUE, CHART, cardButton, SLOTS, towards } from "./layout";

export type TeamAct = "add" | "change" | "remove" | "lead" | "chart" | "back" | "dex";

export interface TeamButton {
  r: Rect;
  act: TeamAct;
  /** Its place in the team; -1 for the others. */
  i: number;
  /**
   * The button stays in the list and can take the focus, but confirming it only sounds an error.
   */
  off: boolean;
}

export interface TeamScreen {
  openTeam(): void;
  teamButtons(): TeamButton[];
  updateTeam(): void;
}

declare module "../../game/game" {
  interface Game extends TeamScreen {
    /** A place in `teamButtons`. */
    teamFocus?: number;
    /** Where the chart of the elements was opened. */
    chartFrom?: GameState;
  }
}

/**
 * The slot is set after the opening, so that it stands whatever the opening does to teamPick. Null
 * means that no place is being filled.
 */
function openCatalogue(game: Game, slot: number | null): void {
  game.openCollection();
  game.teamPick = slot;
}

/**
 * The chart, back and dex buttons come with slot -1. The first two ignore it, and dex passes null
 * instead, so -1 never gets into teamPick.
 */
const ACTS: Record<TeamAct, (game: Game, slot: number) => void> = {
  add: openCatalogue,
  change: openCatalogue,
  remove: (game, slot) => G.Team.remove(game, slot),
  lead: (game, slot) => G.Team.makeLeader(game, slot),
  chart: (game) => set(game, { state: "typechart", chartFrom: "team" }),
  dex: (game) => openCatalogue(game, null),
  back(game) {
    game.state = "menu";
  },
};

function updateTeam(this: Game): void {
  const { Audio, Input, M } = G;
  const buttons = this.teamButtons();
  const places = buttons.map(({ r }) => r);
  // The list shrinks as members leave, with 9 buttons for three, 8 for two and 7 for one, so a
  // focus kept from the frame before may lie past its end.
  const focus = M.clamp(this.teamFocus ?? 0, 0, buttons.length - 1);
  const way = pressedWay();
  this.teamFocus = way ? towards(places, focus, way) : focus;
  // towards gives back the same index where nothing lies on that side, and then there is no sound.
  if (this.teamFocus !== focus) Audio.select();
  const clicked = this.mouseMenu(places, "teamFocus");
  if (hit("Escape")) {
    Audio.select();
    this.state = "menu";
    return;
  }
  if (clicked < 0 && !confirmed()) return;
  // The click is used up before the act runs, so that what reads the mouse afterwards does not
  // take it a second time.
  Input.mouse.clicked = false;
  const { act, i, off } = buttons[clicked < 0 ? this.teamFocus : clicked];
  if (off) {
    Audio.error();
    return;
  }
  Audio.confirm();
  ACTS[act](this, i);
}

export function setupTeamScreen(): void {
  extend<Game, TeamScreen>(G.Game.prototype, {
    openTeam() {
      // Only the first visit starts at 0; later ones keep the focus where it was.
      this.teamFocus ??= 0;
      this.teamPick = null;
      for (const { dex } of G.Team.chars(this)) G.Sprites.needIdle(dex);
      this.state = "team";
    },

    teamButtons() {
      const members = G.Team.chars(this).length;
      const slots = SLOTS.flatMap((i): TeamButton[] => {
        if (i >= members) return [{ r: cardButton(i, "whole"), act: "add", i, off: false }];
        // Only the leader's card offers "remove"; the others offer "lead" in its place. As the
        // leader's is off while it is alone, these buttons cannot empty the team.
        const second: TeamAct = i ? "lead" : "remove";
        return [
          { r: cardButton(i, 0), act: "change", i, off: false },
          { r: cardButton(i, 1), act: second, i, off: second === "remove" && members < 2 },
        ];
      });
      return [
        ...slots,
        { r: CHART, act: "chart", i: -1, off: false },
        { r: G.UI.BACK, act: "back", i: -1, off: false },
        { r: CATALOGUE, act: "dex", i: -1, off: false },
      ];
    },

    updateTeam,
  });

  installScreens({
    team: { step: (game) => game.updateTeam(), draw: (game, ctx) => game.drawTeam(ctx), music: "team" },
  });
}
