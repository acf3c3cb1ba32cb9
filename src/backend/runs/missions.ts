/** Missions: three for each day and three for each week, drawn when the player first comes, advanced by classic runs. */
import type { MissionRow, MissionSet } from "../../account/records";
import { dayKeys, isoTime } from "../calendar";
import type { LocalDb } from "../database";
import { ownProfile, type Procedures, Refusal, signedIn } from "../procedures";
import type { RunRow } from "./runs";

type Kind = MissionRow["kind"];

/**
 * One flat list holds the missions of all players; a row is found by its user, period and slot
 * together.
 */
interface StoredMission extends MissionRow {
  user_id: string;
}

/**
 * Adds the field to the database's type from here. It is optional, as a store may not have it
 * before the first draw.
 */
declare module "../database" {
  interface LocalDb {
    missions?: StoredMission[];
  }
}

/** At a time, of each length. */
const MISSIONS_DRAWN = 3;
/** By tier. */
const DAILY: Partial<Record<Kind, readonly number[]>> = {
  kills: [40, 70, 100],
  runs: [1, 2, 3],
  rooms: [10, 18, 25],
  items: [3, 5, 8],
  floor: [2, 3, 4],
  bosses: [1, 2, 3],
};
/**
 * Shares its index with the lists in `DAILY`, so each of those needs exactly as many steps as
 * there are rewards here.
 */
const DAILY_REWARDS = [30, 40, 50];
/**
 * Weekly goals have a single step and carry their own reward.
 */
const WEEKLY: Partial<Record<Kind, readonly [target: number, reward: number]>> = {
  kills: [400, 150],
  runs: [10, 150],
  rooms: [100, 150],
  items: [25, 150],
  bosses: [6, 200],
  win: [1, 300],
  coop: [2, 200],
};

/**
 * Each goal gets one random number and the three lowest win, so no kind is drawn twice. The
 * numbers are fixed before sorting, since a comparison that changed its mind would give no proper
 * order.
 */
function drawThree<Value>(goals: Partial<Record<Kind, Value>>): [Kind, Value][] {
  const drawn = Object.entries(goals).map((entry) => ({ entry, at: Math.random() }));
  drawn.sort((a, b) => a.at - b.at);
  return drawn.slice(0, MISSIONS_DRAWN).map(({ entry }) => entry as [Kind, Value]);
}

type Goal = Pick<MissionRow, "kind" | "target" | "progress" | "reward">;

function dailyGoals(): Goal[] {
  return drawThree(DAILY).map(([kind, targets]) => {
    // One tier picks both target and reward: 0.7 of three steps is 2.1, so tier 2, which for kills
    // means 100 for a reward of 50.
    const tier = Math.floor(Math.random() * targets.length);
    return { kind, target: targets[tier], progress: 0, reward: DAILY_REWARDS[tier] };
  });
}

const weeklyGoals = (): Goal[] =>
  drawThree(WEEKLY).map(([kind, [target, reward]]) => ({ kind, target, progress: 0, reward }));

/** The player's missions of today and of this week, drawn if they were not yet. */
function currentMissions(db: LocalDb, user_id: string): { daily: StoredMission[]; weekly: StoredMission[] } {
  const { dkey, wkey } = dayKeys();
  const missions = (db.missions ??= []);
  const rowsOf = (period: string, draw: () => Goal[]): StoredMission[] => {
    const known = missions.filter((row) => row.user_id === user_id && row.period === period);
    // Once drawn, a period's missions stay the same until its key changes.
    if (known.length) return known;
    // Slots count from 1. The objects returned are the ones in the list, so changing them changes
    // the database, and the caller has to save.
    const drawn = draw().map((goal, i) => ({ user_id, period, slot: i + 1, ...goal, claimed: false }));
    missions.push(...drawn);
    return drawn;
  };
  return { daily: rowsOf(dkey, dailyGoals), weekly: rowsOf(wkey, weeklyGoals) };
}

export interface Deeds {
  itemsTaken: number;
  floorsPassed: number;
}

/**
 * Changes the rows without saving. Missions are drawn here too, so a run counts even if the player
 * has not looked at them yet.
 */
export function advanceMissions(db: LocalDb, run: RunRow, { itemsTaken, floorsPassed }: Deeds): void {
  const { floor, won } = run;
  // `floor` is left out because it does not add up; a new kind without a gain here is a type
  // error.
  const gains: Record<Exclude<Kind, "floor">, number> = {
    kills: run.kills,
    runs: 1,
    rooms: run.rooms,
    items: itemsTaken,
    // The last boss of a short run leads to no further floor.
    bosses: floorsPassed + (won && floor <= 5 ? 1 : 0),
    win: won ? 1 : 0,
    coop: run.coop_players > 1 ? 1 : 0,
  };
  const { daily, weekly } = currentMissions(db, run.user_id);
  for (const mission of [...daily, ...weekly]) {
    if (mission.claimed) continue;
    const { kind, progress, target } = mission;
    // A floor goal keeps the best single run, while the others add up over runs.
    const reached = kind === "floor" ? Math.max(progress, floor) : progress + gains[kind];
    // Held at the target: 50 of 70 kills and a run with 35 more give 70, not 85.
    mission.progress = Math.min(target, reached);
  }
}

export const MISSIONS: Procedures = {
  glw_missions_get(call): MissionSet {
    const { id } = ownProfile(call);
    const missions = currentMissions(call.db, id);
    // Asking may have drawn new missions; unsaved, the next call would draw others.
    call.save();
    const { dreset, wreset } = dayKeys();
    return { ...missions, daily_reset: dreset, weekly_reset: wreset, now: isoTime() };
  },

  glw_mission_claim(call) {
    const caller = signedIn(call);
    const { p_period, p_slot } = call.args;
    // Compared strictly, so a slot sent as text finds no mission.
    const isAsked = ({ user_id, period, slot }: StoredMission) =>
      user_id === caller && period === p_period && slot === p_slot;
    const mission = call.db.missions?.find(isAsked);
    if (!mission) throw new Refusal("no_mission");
    if (mission.claimed) throw new Refusal("already_claimed");
    if (mission.progress < mission.target) throw new Refusal("not_completed");
    // Comes before the first change, because it can still refuse. It also fills in a missing
    // purse, so that `fichas` is a number to add to.
    const profile = ownProfile(call);
    // The mark and the payment go into the same save, so neither is stored without the other.
    mission.claimed = true;
    profile.fichas += mission.reward;
    call.save();
    return { fichas: profile.fichas, reward: mission.reward };
  },
};
