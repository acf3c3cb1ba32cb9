/**
 * The missions board: three things to do today, three this week, and fichas for each. The account draws them and counts
 * what runs add; here they are looked at and claimed.
 */
import { userMessage } from "../../account/errors";
import type { MissionRow } from "../../account/records";
import { wait } from "../../core/clock";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { confirmed, hit, pressedWay } from "../controls";
import { installScreens } from "../screens";
import { POP_STEPS } from "./coins";
import { CLAIM_ALL, cardRect, claimRect, ROWS, SIGN_IN } from "./layout";

/** A reward that has just been paid: what rises from the mission's button. */
export interface MissionPop {
  x: number;
  y: number;
  text: string;
  card: Rect;
  /** Its age in steps. */
  t: number;
  reward: number;
}

export interface MissionsRecord {
  /** The chosen card, down the first board and then down the second. */
  sel: number;
  loading: boolean;
  err: string | null;
  pops: MissionPop[];
  /**
   * Held while a request is out, so that one claim runs at a time; a further press only sounds the
   * error.
   */
  claiming: boolean;
}

export interface MissionsScreen {
  openMissions(): void;
  claimMissionAt(column: number, row: number): Promise<void>;
  /** One after the other, as long as the board stays open. */
  claimAllMissions(): Promise<void>;
  updateMissions(): void;
}

declare module "../../game/game" {
  interface Game extends MissionsScreen {
    /** There from the first opening on. */
    mis: MissionsRecord;
  }
}

export const SETS = ["daily", "weekly"] as const;

const missionAt = (column: number, row: number): MissionRow | undefined => G.Account.missions?.[SETS[column]][row];

export const isDone = ({ progress, target }: MissionRow): boolean => progress >= target;
export const isClaimable = (mission: MissionRow): boolean => isDone(mission) && !mission.claimed;

/** Each reward has its moment. */
const BETWEEN_CLAIMS = 150;

/**
 * Gets the record instead of reading `mis` later: if the board is opened again meanwhile, a late
 * answer ends the old record's loading and leaves the new one alone.
 */
async function load(record: MissionsRecord): Promise<void> {
  try {
    await G.Account.fetchMissions();
  } catch (error) {
    record.err = userMessage(error) ?? "No se pudieron cargar";
  } finally {
    record.loading = false;
  }
}

/**
 * Refuses with a sound when the place is empty, unfinished or already claimed, or when another
 * claim is out. A failed request ends here too, as a message in `err`, so that claiming all can go
 * on to the next mission.
 */
async function claimMissionAt(this: Game, column: number, row: number): Promise<void> {
  const { Account, Audio } = G;
  const record = this.mis;
  const mission = missionAt(column, row);
  if (!mission || !isClaimable(mission) || record.claiming) {
    Audio.error();
    return;
  }
  // Set before the await, so that a click and Enter in the same step cannot send two requests.
  record.claiming = true;
  try {
    const { reward } = await Account.claimMission(mission.period, mission.slot);
    Audio.coin();
    Audio.pickup();
    const card = cardRect(column, row);
    // For the second card of the first board, at 30, 264, the button starts at 382, 330 and is 96
    // wide, so the reward rises from 430, 330.
    const { x, y, w } = claimRect(card);
    record.pops.push({ x: x + w / 2, y, t: 0, text: `+${reward}`, card, reward });
  } catch (error) {
    Audio.error();
    record.err = userMessage(error) ?? "No se pudo reclamar";
  } finally {
    record.claiming = false;
  }
}

/**
 * Column by column, each from the top: with the second daily and the first weekly mission ready
 * this gives [[0, 1], [1, 0]].
 */
function claimablePlaces(): [column: number, row: number][] {
  return SETS.flatMap((set, column) =>
    (G.Account.missions?.[set] ?? []).flatMap((mission, row): [number, number][] =>
      isClaimable(mission) ? [[column, row]] : [],
    ),
  );
}

async function claimAllMissions(this: Game): Promise<void> {
  // The places are fixed at the start, but the mission and the game's state are looked at anew
  // before each claim, since the waits leave time to claim by hand or to leave.
  const places = claimablePlaces();
  if (!places.length || this.mis.claiming) {
    G.Audio.error();
    return;
  }
  for (const [column, row] of places) {
    const mission = missionAt(column, row);
    if (this.state !== "missions") return;
    if (!mission || !isClaimable(mission)) continue; // claimed by hand meanwhile
    await this.claimMissionAt(column, row);
    await wait(BETWEEN_CLAIMS);
  }
}

/**
 * `sel` 4 is column 1, row 1: left makes it 1, up makes it 3. Up from 3 stays at 3, because the
 * row is clamped and does not run on into the other board.
 */
function moveChoice(record: MissionsRecord): void {
  const way = pressedWay();
  if (!way) return;
  let column = Math.floor(record.sel / ROWS);
  let row = record.sel % ROWS;
  if (way === "left" || way === "right") column = way === "left" ? 0 : 1;
  else row = G.M.clamp(row + (way === "up" ? -1 : 1), 0, ROWS - 1);
  const next = ROWS * column + row;
  if (next !== record.sel) G.Audio.select();
  record.sel = next;
}

function pointAtCards(game: Game): void {
  for (let i = 0; i < SETS.length * ROWS; i++) {
    const [column, row] = [Math.floor(i / ROWS), i % ROWS];
    const rect = cardRect(column, row);
    if (!game.mouseIn(rect)) continue;
    // Only a moving pointer chooses; one at rest would undo what the keys chose.
    if (game.mouseMoved) game.mis.sel = i;
    if (clickedOn(game, rect)) void game.claimMissionAt(column, row);
  }
}

function updateMissions(this: Game): void {
  const { Account, Audio, UI } = G;
  const record = this.mis;
  // Comes before the early returns, so that rewards keep ageing and vanish whatever else the step
  // does.
  for (const pop of record.pops) pop.t++;
  record.pops = record.pops.filter(({ t }) => t < POP_STEPS);
  if (hit("Escape") || clickedOn(this, UI.BACK)) {
    Audio.select();
    this.state = "menu";
    return;
  }
  // Until this holds, only leaving and the way to an account react; the return keeps Enter from
  // also trying to claim.
  if (!Account.canGacha()) {
    if (clickedOn(this, SIGN_IN) || hit("Enter")) void Account.cardAction();
    return;
  }
  if (Account.claimableMissions() && clickedOn(this, CLAIM_ALL)) {
    void this.claimAllMissions();
    return;
  }
  moveChoice(record);
  pointAtCards(this);
  if (confirmed()) void this.claimMissionAt(Math.floor(record.sel / ROWS), record.sel % ROWS);
  if (hit("r")) void this.claimAllMissions();
}

export function setupMissionsBoard(): void {
  extend<Game, MissionsScreen>(G.Game.prototype, {
    openMissions() {
      // A fresh record each time, so the choice, error and rewards of the last visit are gone.
      // `loading` starts out false when `canGacha` is, as nothing is fetched then.
      this.mis = { sel: 0, loading: G.Account.canGacha(), err: null, pops: [], claiming: false };
      this.state = "missions";
      if (this.mis.loading) void load(this.mis);
    },

    claimMissionAt,
    claimAllMissions,
    updateMissions,
  });

  installScreens({
    missions: { step: (game) => game.updateMissions(), draw: (game, ctx) => game.drawMissions(ctx), music: "profile" },
  });
}
