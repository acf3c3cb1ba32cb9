/**
 * A recorded run looked at closely: who it was, how far it went, and everything it had found. It lies over the profile
 * or the boards, which hand their steps to it while it is open.
 */
import { userMessage } from "../../account/errors";
import type { RunRecord } from "../../account/records";
import { hasCompany } from "../../backend/choice";
import type { FormKey } from "../../data/creature";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit } from "../controls";
import { type TextField, textField } from "../text-field";
import { groupItems, type ItemGroup, searchItems } from "./item-groups";

export interface BuildView {
  /** Whose run it is; null where nobody is signed in. */
  name: string | null;
  /** Stands there until the run has come. */
  avatar: FormKey | null;
  /**
   * Null while the run is being fetched, and still null where the fetch ended in an error.
   * shownItems then answers an empty list.
   */
  run: RunRecord | null;
  label: string;
  loading: boolean;
  /**
   * Set together with loading: false by openBestBuild, so a message takes the place of the wait.
   */
  err: string | null;
  /** The first row that shows. */
  scroll: number;
  /** What is searched for. */
  q: string;
}

export interface BuildScreen {
  openBuild(about: Partial<Pick<BuildView, "name" | "avatar" | "run" | "label" | "loading">>): BuildView;
  /** Another player's, or one's own by name. */
  openBestBuild(name: string, avatar?: FormKey | null): Promise<void>;
  /** False while none is open. */
  updateBuild(): boolean;
  placeBuildSearch(rect: Rect): void;
  hideBuildSearch(): void;
}

/**
 * This merges the methods into Game for the type checker only. They exist at run time once
 * setupBuildView has put them on the prototype.
 */
declare module "../../game/game" {
  interface Game extends BuildScreen {
    buildView?: BuildView | null;
  }
}

export const COLUMNS = 11;
export const ROWS = 7;
export const PANEL: Rect = { x: 112, y: 30, w: 800, h: 470 };
export const REPORT: Rect = { x: 774, y: 42, w: 122, h: 24 };

/**
 * A new query goes back to the first row, because the old scroll may lie beyond the end of a
 * shorter result. Text that arrives while no view is open is dropped.
 */
const search: TextField = textField({
  id: "build-search",
  hint: "Buscar objeto",
  label: "Buscar un objeto en esta build",
  maxLength: 24,
  edited(text) {
    const view = G.game.buildView;
    if (view) set(view, { q: text, scroll: 0 });
  },
});

export const shownItems = ({ run, q }: BuildView): ItemGroup[] => (run ? searchItems(groupItems(run), q) : []);

/**
 * The highest first row that still fills the grid. 100 groups need ceil(100 / 11) = 10 rows, of
 * which 7 show, so the answer is 3; up to 77 groups it is 0.
 */
export const lastScroll = (items: number): number => Math.max(0, Math.ceil(items / COLUMNS) - ROWS);

/** Nobody reports themselves. */
export function canReport({ name, loading }: BuildView): boolean {
  // Both names are compared in lower case. With nobody signed in this is undefined, which equals
  // no name, so the comparison rules nothing out.
  const own = G.Account.user?.trainerName.toLowerCase();
  return Boolean(G.Report && hasCompany() && name && !loading && name.toLowerCase() !== own);
}

function report({ name, run }: BuildView): void {
  // The three parts keep their places: a missing one becomes an empty text between its bars, as in
  // "date||character" without a floor.
  const which = run ? [run.created_at, run.floor, run.character].map((part) => part ?? "").join("|") : "";
  G.Report?.open({ target: name ?? "", screen: "ranking", run: which });
}

/**
 * Opens the view at once in its loading state and fills that same object when the answer comes, so
 * the player sees the name and avatar during the wait.
 */
async function openBestBuild(this: Game, name: string, avatar: FormKey | null = null): Promise<void> {
  const { Account } = G;
  const view = this.openBuild({ name, avatar, loading: true });
  const settle = (found: Partial<BuildView>): void => {
    // The view may have been closed, or another opened, during the request. Comparing the object
    // itself drops such a late answer instead of writing it into the wrong view.
    if (this.buildView === view) Object.assign(view, found, { loading: false });
  };
  if (!Account.hasServer) {
    settle({ err: "Sin conexión" });
    return;
  }
  try {
    const best = await Account.fetchBestRun(name);
    if (!best?.run) settle({ err: "Aún no tiene ninguna partida del clásico" });
    else settle({ run: best.run, name: best.trainer_name || name, avatar: best.avatar_dex || avatar });
  } catch (error) {
    settle({ err: userMessage(error) ?? Account.translate(error) });
  }
}

function updateBuild(this: Game): boolean {
  const { Audio, Input, M, UI } = G;
  const view = this.buildView;
  if (!view) return false;
  // Down counts +1, up -1, and both together cancel out; the wheel is added on top. The clamp
  // below uses the filtered list, so the limit follows the search.
  const rows = Number(hit("ArrowDown", "s")) - Number(hit("ArrowUp", "w")) + Input.mouse.wheel;
  view.scroll = M.clamp(view.scroll + rows, 0, lastScroll(shownItems(view).length));
  if (canReport(view) && clickedOn(this, REPORT)) {
    report(view);
    return true;
  }
  // Worked out before the back button is asked, so it rests on the click as it came in. REPORT
  // lies within PANEL and thus never counts as beside.
  const beside = Input.mouse.clicked && !this.mouseIn(PANEL);
  if (clickedOn(this, UI.BACK) || beside || hit("Escape") || confirmed()) {
    this.buildView = null;
    Audio.select();
  }
  // The click is used up here, even where it met nothing, so that whatever reads the mouse later
  // in this step does not act on it too. The step that closes the view still answers true.
  Input.mouse.clicked = false;
  return true;
}

export function setupBuildView(): void {
  extend<Game, BuildScreen>(G.Game.prototype, {
    openBuild({ name = null, avatar = null, run = null, label = "MEJOR PARTIDA", loading = false }) {
      // The field must be emptied along with the new view, whose q starts as "". Otherwise an old
      // word would stand above an unfiltered grid.
      search.clear();
      search.hide();
      G.Audio.select();
      // The object stored and the object returned must be the same one: openBestBuild compares
      // them to tell whether its view is still open.
      const view = { name, avatar, run, label, loading, err: null, scroll: 0, q: "" };
      this.buildView = view;
      return view;
    },

    openBestBuild,
    updateBuild,
    placeBuildSearch: search.place,
    hideBuildSearch: search.hide,
  });
}
