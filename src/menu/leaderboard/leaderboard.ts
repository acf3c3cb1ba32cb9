/** The best of everybody, in the classic mode and in the league: two boards, fetched once an opening and kept while it lasts. */
import { userMessage } from "../../account/errors";
import type { BoardRow, BoardSort, LeagueRow, RankSeason } from "../../account/records";
import { clickedOn, type Game, type GameState, type Rect } from "../../game/game";
import { LEAGUE } from "../../game/role-names";
import { extend, G, set } from "../../namespace";
import { confirmed, hit } from "../controls";
import { installScreens } from "../screens";
import { boardTabs, OWN_PLACE, placeRect, rowRect, SHOWN_ROWS, sortRect } from "./layout";
import { MOST_ROWS, ranked } from "./order";

export type BoardMode = "classic" | "liga";
/** The league has one order, the classic mode one for each count. */
export type BoardKey = BoardSort | "liga";
export type AnyRow = BoardRow | LeagueRow;

export interface BoardView {
  rows: Partial<Record<BoardKey, AnyRow[]>>;
  loading: Partial<Record<BoardKey, boolean>>;
  /** Why the last board asked for did not come. It hides the others too, until one is asked for again. */
  err: string | null;
  seasons: Partial<Record<string, RankSeason>>;
}

export interface LeaderboardScreen {
  /** Without a board, the one last shown. */
  openLeaderboard(mode?: string): void;
  /** `force` fetches again what is there. */
  loadBoard(key: BoardKey, force?: boolean): Promise<void>;
  boardRows(): AnyRow[];
  updateLeaderboard(): void;
}

declare module "../../game/game" {
  interface Game extends LeaderboardScreen {
    /** There from the first opening on; a new one each time, so that late answers change nothing. */
    boardView: BoardView;
    boardMode: BoardMode;
    /** A place in `SORTS`. */
    boardSort: number;
    /** The first row that shows. */
    boardScroll: number;
    /** The trainer whom the arrows chose: a row, or -1. */
    boardFocus?: number;
    boardBack?: GameState;
  }
}

export const SORTS: { key: BoardSort; label: string; short: string; one: string; many: string }[] = [
  { key: "wins", label: "Victorias", short: "VICT.", one: "victoria", many: "victorias" },
  { key: "best_floor", label: "Mejor planta", short: "PLANTA", one: "planta", many: "plantas" },
  { key: "kills", label: "Bajas", short: "BAJAS", one: "baja", many: "bajas" },
];

export const BOARDS: { mode: BoardMode; label: string; colour: string }[] = [
  { mode: "classic", label: "CLÁSICO", colour: "#ffd23c" },
  { mode: "liga", label: LEAGUE.name.toUpperCase(), colour: "#ff5a64" },
];

export const isLeague = (row: AnyRow): row is LeagueRow => "best_gyms" in row;
export const sortOf = (game: Game) => SORTS[game.boardSort];
export const keyOf = (game: Game): BoardKey => (game.boardMode === "liga" ? "liga" : sortOf(game).key);

export const isWaiting = (game: Game): boolean => {
  const { loading, rows } = game.boardView;
  return Boolean(loading[keyOf(game)] && !rows[keyOf(game)]);
};
export const shownRows = (game: Game): AnyRow[] => (isWaiting(game) || game.boardView.err ? [] : game.boardRows());

const fetchRows = (key: BoardKey): Promise<AnyRow[]> =>
  key === "liga" ? G.Account.ligaLeaderboard(MOST_ROWS) : G.Account.fetchLeaderboard(MOST_ROWS, "classic", key);

async function loadBoard(this: Game, key: BoardKey, force = false): Promise<void> {
  const { Account } = G;
  const view = this.boardView;
  if (!Account.hasServer) {
    view.err = "Sin conexión";
    return;
  }
  if (view.loading[key] || (view.rows[key] && !force)) return;
  view.loading[key] = true;
  view.err = null;
  try {
    view.rows[key] = (await fetchRows(key)).slice(0, MOST_ROWS);
  } catch (error) {
    view.err = userMessage(error) ?? Account.translate(error);
  } finally {
    view.loading[key] = false;
  }
}

async function loadSeasons(view: BoardView): Promise<void> {
  try {
    for (const season of await G.Account.rankSeasons()) view.seasons[season.mode] = season;
  } catch {} // then no season is told
}

function show(game: Game, change: Partial<Game>): void {
  set(game, { ...change, boardScroll: 0, boardFocus: -1 });
  G.Audio.select();
  void game.loadBoard(keyOf(game));
}

/** Answers whether a trainer was chosen; the league keeps no builds. */
function stepTrainers(game: Game): boolean {
  const rows = shownRows(game);
  const first = game.boardScroll;
  const shown: [AnyRow, Rect][] = [
    ...rows.slice(first, first + SHOWN_ROWS).map((row, place): [AnyRow, Rect] => [row, rowRect(place, rows.length)]),
    ...rows.slice(0, 3).map((row, place): [AnyRow, Rect] => [row, placeRect(place)]),
  ];
  const pointed = shown.find(([, rect]) => clickedOn(game, rect))?.[0];
  const focused = rows[game.boardFocus ?? -1];
  const chosen = pointed ?? (hit("b") ? focused : undefined);
  if (chosen) {
    void game.openBestBuild(chosen.trainer_name, chosen.avatar_dex);
    return true;
  }
  const { user } = G.Account;
  if (!user || !clickedOn(game, OWN_PLACE)) return false;
  void game.openBestBuild(user.trainerName, user.avatarDex);
  return true;
}

function stepSorts(game: Game): void {
  const now = game.boardSort;
  const pointed = SORTS.findIndex((_, place) => clickedOn(game, sortRect(place)));
  const turned = now + Number(hit("ArrowRight", "d")) - Number(hit("ArrowLeft", "a"));
  const next = pointed >= 0 ? pointed : (turned + SORTS.length) % SORTS.length;
  if (next !== now) show(game, { boardSort: next });
}

/** The list moves under the arrows, and the chosen trainer with it; at its ends the choice goes on alone. */
function scroll(game: Game): void {
  const { M, Input } = G;
  const count = shownRows(game).length;
  const way = Number(hit("ArrowDown", "s")) - Number(hit("ArrowUp", "w"));
  game.boardScroll = M.clamp(game.boardScroll + way + Input.mouse.wheel, 0, Math.max(0, count - SHOWN_ROWS));
  const { boardScroll: first, boardFocus = -1 } = game;
  if (!way || game.boardMode === "liga") return;
  const next = boardFocus < 0 ? (way > 0 ? first : -1) : boardFocus + way;
  game.boardFocus = next < 0 ? -1 : Math.min(count - 1, M.clamp(next, first, first + SHOWN_ROWS - 1));
}

/** The board to change to, if one was asked for. */
function otherBoard(game: Game): BoardMode | undefined {
  const tabs = boardTabs(game.ctx, BOARDS);
  const now = game.boardMode;
  const pointed = BOARDS.find((_, place) => clickedOn(game, tabs[place]))?.mode;
  const turned = hit("q", "e") ? BOARDS.find(({ mode }) => mode !== now)?.mode : undefined;
  const next = pointed ?? turned;
  return next === now ? undefined : next;
}

function updateLeaderboard(this: Game): void {
  if (this.updateBuild()) return;
  const other = otherBoard(this);
  if (other) {
    show(this, { boardMode: other });
    return;
  }
  if (this.boardMode !== "liga") {
    if (stepTrainers(this)) return;
    stepSorts(this);
  }
  scroll(this);
  if (hit("r")) {
    void this.loadBoard(keyOf(this), true);
    return;
  }
  if (!hit("Escape") && !confirmed() && !clickedOn(this, G.UI.BACK)) return;
  this.state = this.boardBack ?? "menu";
  G.Audio.select();
}

export function setupLeaderboard(): void {
  extend<Game, LeaderboardScreen>(G.Game.prototype, {
    openLeaderboard(mode) {
      this.boardBack = this.state === "modes" ? "modes" : "menu";
      this.boardView = { rows: {}, loading: {}, err: null, seasons: {} };
      this.boardSort ??= 0;
      if (mode || !this.boardMode) this.boardMode = mode === "liga" ? "liga" : "classic";
      set(this, { state: "leaderboard", boardScroll: 0, boardFocus: -1, buildView: null });
      void this.loadBoard(keyOf(this));
      void loadSeasons(this.boardView);
    },

    loadBoard,

    boardRows() {
      const key = keyOf(this);
      const rows = this.boardView.rows[key] ?? [];
      return key === "liga" ? rows : ranked(rows as BoardRow[], key); // what that key was asked for
    },

    updateLeaderboard,
  });

  installScreens({
    leaderboard: {
      step: (game) => game.updateLeaderboard(),
      draw: (game, ctx) => game.drawLeaderboard(ctx),
      music: "profile",
    },
  });
}
