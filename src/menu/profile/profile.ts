/**
 * The profile: who the player is, what they have done, and their best and last run. From here they look at a run's
 * build, dress up, and reach their account.
 */
import { isSignedIn } from "../../account/account";
import type { RunRecord } from "../../account/records";
import { clickedOn, type Game } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit } from "../controls";
import { MOST_ROWS, ownPlace, ranked } from "../leaderboard/order";
import { installScreens } from "../screens";
import { buildRect, headerButtons, runRect } from "./layout";

export interface ProfileView {
  loading: boolean;
  /** Newest first. */
  rows: RunRecord[];
  err: string | null;
  source: "cloud" | "local" | null;
  /** The player's place by wins. */
  rank?: number;
}

export interface ProfileScreen {
  openProfile(): void;
}

declare module "../../game/game" {
  interface Game extends ProfileScreen {
    /** There from the first opening on; a new one each time, so that late answers change nothing. */
    profView: ProfileView;
    profBtn?: number;
  }
}

/** Places of the focus; `run` is the first run's, and the second one's comes after it. */
export const FOCUS = { back: 0, account: 1, staff: 2, run: 3 };

export interface ShownRun {
  run: RunRecord;
  label: string;
}

/** The best run, of the classic mode if there is one, and the last, unless it is the same. */
export function shownRuns(view: ProfileView): ShownRun[] {
  const rows = view.rows.filter(Boolean); // what the backend sends may have gaps
  const classic = rows.filter(({ mode }) => !mode || mode === "classic");
  const [best] = (classic.length ? classic : rows).toSorted(G.Account.runBetter);
  const [last] = rows.toSorted((a, b) => Date.parse(b.created_at) - Date.parse(a.created_at));
  if (!best) return [];
  const shown = [{ run: best, label: "MEJOR PARTIDA" }];
  return last === best ? shown : [...shown, { run: last, label: "ÚLTIMA PARTIDA" }];
}

async function loadRuns(view: ProfileView): Promise<void> {
  const { Account } = G;
  try {
    Object.assign(view, await Account.fetchRuns(10));
  } catch (error) {
    const rows = Account.localStats().history;
    set(view, { rows, source: "local", err: Account.translate(error) });
  }
  view.loading = false;
}

async function findRank(view: ProfileView): Promise<void> {
  const { Account } = G;
  if (!Account.user) return;
  try {
    const rows = await Account.fetchLeaderboard(MOST_ROWS, "classic", "wins");
    view.rank = ownPlace(ranked(rows, "wins")) || undefined;
  } catch {} // then no rank is told
}

/** Who was there at the last look, and whether the backend answered them. */
let seen: { id?: string; reached: boolean } = { reached: false };

/** Answers whether other runs are to be shown than before. The account's own outlast a broken line. */
function lookAgain({ source }: ProfileView): boolean {
  const former = seen;
  seen = { id: G.Account.user?.id, reached: isSignedIn() };
  return seen.id !== former.id || (seen.reached && !former.reached && source !== "cloud");
}

/** Answers whether one opened. */
function openShownRun(game: Game, runs: ShownRun[]): boolean {
  const pointed = runs.find((_, place) => clickedOn(game, buildRect(runRect(place))));
  const focused = runs[(game.profBtn ?? FOCUS.back) - FOCUS.run];
  const chosen = pointed ?? (hit("b") ? runs[0] : focused && confirmed() ? focused : undefined);
  if (chosen) game.openBuild({ ...chosen, name: G.Account.user?.trainerName ?? null });
  return Boolean(chosen);
}

function leave(game: Game): void {
  game.state = "menu";
  game.profBtn = FOCUS.back;
  G.Audio.select();
}

function moveFocus(game: Game, staff: boolean, runs: number): number {
  const { back, account } = FOCUS;
  let focus = game.profBtn ?? back;
  const column = [account, ...Array.from({ length: runs }, (_, place) => FOCUS.run + place), back];
  const way = Number(hit("ArrowDown", "s")) - Number(hit("ArrowUp", "w"));
  if (way) focus = column[G.M.clamp(column.indexOf(focus) + way, 0, column.length - 1)];
  if (hit("ArrowLeft", "a")) focus = focus === account && staff ? FOCUS.staff : back;
  if (hit("ArrowRight", "d")) focus = account;
  if (focus === FOCUS.staff && !staff) focus = account;
  game.profBtn = focus;
  return focus;
}

function updateProfile(game: Game): void {
  const { Account, Audio, UI, AdminPanel } = G;
  if (game.updateBuild()) return;
  if (game.custOpen) {
    game.updateCustomize();
    return;
  }
  if (lookAgain(game.profView)) game.openProfile();
  const runs = game.profView.loading ? [] : shownRuns(game.profView);
  if (openShownRun(game, runs)) return;
  const buttons = headerButtons(game.ctx);
  const offers = (act: string) => buttons.some((button) => button.act === act);
  const focus = moveFocus(game, offers("staff"), runs.length);
  const pointed = buttons.find((button) => clickedOn(game, button))?.act;
  const enter = !pointed && confirmed();
  if (pointed === "customize" || (offers("customize") && hit("c"))) game.openCustomize();
  else if (pointed === "staff" || (enter && focus === FOCUS.staff)) {
    Audio.confirm();
    AdminPanel?.open();
  } else if (pointed === "account" || (enter && focus === FOCUS.account)) {
    Audio.confirm();
    void Account.cardAction();
  } else if (clickedOn(game, UI.BACK) || enter || hit("Escape")) leave(game);
}

export function setupProfileScreen(): void {
  extend<Game, ProfileScreen>(G.Game.prototype, {
    openProfile() {
      this.profView = { loading: true, rows: [], err: null, source: null };
      this.buildView = null;
      this.state = "profile";
      lookAgain(this.profView);
      void loadRuns(this.profView);
      void findRank(this.profView);
    },
  });

  installScreens(
    { profile: { step: updateProfile, draw: (game, ctx) => game.drawProfile(ctx), music: "profile" } },
    (game) => !game.buildView && game.hideBuildSearch(),
  );
}
