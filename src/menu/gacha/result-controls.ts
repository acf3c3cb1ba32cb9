/** What can be done once everybody is revealed: draw again, go on, or take a single new one along into the next run. */
import type { GachaResult } from "../../account/records";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { G, set } from "../../namespace";
import { confirmed, hit } from "../controls";
import type { Pulls } from "./banners";
import type { GachaRecord } from "./gacha";
import { AGAIN, CHOOSE } from "./layout";

export type ResultAct = "again" | "continue" | "choose";

/** From left to right. */
export function resultControls(pulls: Pulls): [act: ResultAct, r: Rect][] {
  const further: [ResultAct, Rect] = ["continue", G.UI.BACK];
  const again: [ResultAct, Rect] = ["again", AGAIN[pulls]];
  return pulls === 1 ? [again, further, ["choose", CHOOSE]] : [further, again];
}

/** In the look in which it came, too. */
function playNext(game: Game, { id, shiny, variant }: GachaResult): void {
  const char = G.charById(id);
  if (!char) return;
  game.confirmCharChange(char, () => {
    const { Settings } = G;
    Settings.selectedChar = id;
    if (variant) Settings.megaVar = { ...Settings.megaVar, [id]: variant };
    else if (shiny) Settings.shinyOn = { ...Settings.shinyOn, [id]: true };
    Settings.save();
    G.Coop.syncChar();
    G.Account.toast(`¡${char.name} irá a la próxima partida!`);
  });
}

/** Whoever hurries through a reveal presses Enter once too often. */
const BREATH = 40;

const ACTS: Record<ResultAct, (game: Game, record: GachaRecord) => void> = {
  again: (game, { n }) => void game.gachaPull(n),

  continue(_game, record) {
    set(record, { phase: "idle", breath: BREATH });
    G.Audio.select();
  },

  choose(game, record) {
    record.phase = "idle";
    G.Audio.confirm();
    if (record.res) playNext(game, record.res.results[0]);
  },
};

export function stepResult(game: Game, record: GachaRecord): void {
  const controls = resultControls(record.n);
  const way = Number(hit("ArrowRight", "d")) - Number(hit("ArrowLeft", "a"));
  const next = controls[controls.findIndex(([act]) => act === record.act) + way];
  if (way && next) {
    record.act = next[0];
    G.Audio.select();
  }
  const pressed = controls.find(([, r]) => clickedOn(game, r));
  if (pressed) ACTS[pressed[0]](game, record);
  else if (hit("Escape")) ACTS.continue(game, record);
  else if (confirmed()) ACTS[record.act](game, record);
}
