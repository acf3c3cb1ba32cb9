/** What players read about clans on the built-in backend: their own, those that want them, and all that there are. */
import { DAY } from "../../core/clock";
import type { FormKey } from "../../data/creature";
import { isoTime } from "../calendar";
import { servesPlayers } from "../choice";
import type { LocalDb } from "../database";
import { answering, memberOf } from "../denials";
import { trimmed } from "../procedures";
import {
  bestFloor,
  type ClanRank,
  type ClanRequest,
  type ClanRow,
  type ClanSettings,
  clanOf,
  MAX_MEMBERS,
  MAX_OFFICERS,
  rankIn,
  runsClan,
} from "./clans";

/** Between two changes of name or tag. */
export const RENAME_PAUSE = 7 * DAY;

/**
 * What a member and somebody who asks to join have in common, all read from the profile. An entry
 * in a clan keeps only ids, ranks and times.
 */
interface ClanPlayer {
  id: string;
  name: string;
  avatar: FormKey;
  best_floor: number;
  wins: number;
}

/**
 * `kills` and `online` also come from the profile, while `role` and `joined` come from the clan.
 */
export interface ClanMemberView extends ClanPlayer {
  role: ClanRank;
  online: boolean;
  joined: string | null;
  kills: number;
}

export interface ClanView extends ClanSettings {
  id: number;
  name: string;
  tag: string;
  desc: string;
  motd: string;
  /** Whether the caller leads it. */
  leader: boolean;
  rank: ClanRank | null;
  /**
   * The end of the pause after the last change of name or tag, null if neither ever changed. It
   * may lie in the past, and then the leader may rename at once.
   */
  rename_at: string | null;
  members: ClanMemberView[];
  /** Only for those who may answer them. */
  requests: (Omit<ClanPlayer, "id"> & Pick<ClanRequest, "id" | "kind">)[];
}

export interface ClanInfo {
  ok: true;
  clan: ClanView | null;
  max: number;
  max_officers: number;
  /**
   * `id` is the number of the invite, which `glw_clan_respond` takes as `p_req`; `clan` is the
   * number of the clan.
   */
  invites: (Pick<ClanRow, "name" | "tag" | "emblem" | "color"> & { id: number; clan: number; members: number })[];
  /** The clans that the caller asked to join. */
  asked: number[];
}

export interface ClanFound extends ClanSettings {
  id: number;
  name: string;
  tag: string;
  desc: string;
  /** By name. */
  leader: string;
  members: number;
}

/**
 * Picks the four settings out of the row, so that spreading them into an answer does not carry
 * along its members, requests or time of renaming.
 */
const settingsOf = ({ open, emblem, color, min_floor }: ClanRow): ClanSettings => ({ open, emblem, color, min_floor });

/**
 * An id without a profile still gets an entry, with "?" as its name and zeros, so that one such
 * member does not make the whole list fail.
 */
function playerOf(db: LocalDb, id: string): ClanPlayer {
  const profile = db.profiles[id];
  return {
    id,
    name: profile?.trainer_name ?? "?",
    avatar: profile?.avatar_dex ?? "0025",
    best_floor: bestFloor(profile),
    wins: profile?.stats.wins ?? 0,
  };
}

/**
 * The place in this list is the weight in sorting: the leader is 0, a plain member 2.
 */
const RANKS: readonly ClanRank[] = ["leader", "officer", "member"];

/**
 * The rank comes from `rankIn`, which believes `clan.leader` before the stored role. The caller
 * counts as online whatever the profile says, and an entry without a joining time, like those of
 * the founded league, shows null.
 */
function membersOf(db: LocalDb, clan: ClanRow, caller: string): ClanMemberView[] {
  const members = clan.members.map(({ id, joined = null }) => ({
    ...playerOf(db, id),
    role: rankIn(clan, id) ?? "member",
    online: id === caller || (db.profiles[id]?.online ?? false),
    joined,
    kills: db.profiles[id]?.stats.kills ?? 0,
  }));
  // Rank decides first, being online only between equals: an officer who is offline (1 - 2 = -1)
  // still stands before a member who is online. `map` made a new array, so the stored order stays
  // as it is; `leave` picks the heir by that order.
  return members.sort((a, b) => RANKS.indexOf(a.role) - RANKS.indexOf(b.role) || Number(b.online) - Number(a.online));
}

function viewFor(db: LocalDb, clan: ClanRow, caller: string): ClanView {
  const { id, name, tag, desc, motd, renamed, requests } = clan;
  return {
    id,
    name,
    tag,
    desc,
    motd,
    ...settingsOf(clan),
    leader: clan.leader === caller,
    rank: rankIn(clan, caller),
    rename_at: renamed === undefined ? null : isoTime(renamed + RENAME_PAUSE),
    members: membersOf(db, clan, caller),
    requests: runsClan(clan, caller)
      ? requests.map((request) => ({ ...playerOf(db, request.uid), id: request.id, kind: request.kind }))
      : [],
  };
}

/** A clan to join for whoever plays alone. */
function foundLeague(db: LocalDb): void {
  // No member here has a `joined`, and the clan's number comes from the same counter as those of
  // requests.
  (db.clans ??= []).push({
    id: db.seq++,
    name: "Liga Ardel",
    tag: "ARD",
    desc: "Clan de prueba",
    leader: "npc-rojo",
    npc: true,
    open: true,
    emblem: "0006",
    color: "#ff7a3c",
    min_floor: 0,
    motd: "¡Esta semana, todos a la planta 30!",
    members: [
      { id: "npc-rojo", role: "leader" },
      { id: "npc-hoja", role: "officer" },
    ],
    requests: [],
  });
}

export const CLAN_INFO = answering({
  glw_clan_info(call): Omit<ClanInfo, "ok"> {
    const { db, save } = call;
    const caller = memberOf(call);
    // Reading may write here: the first call without a clan of the game's own founds one and
    // stores it. The `npc` flag tells that it exists, so later calls add no second one.
    if (!servesPlayers() && !db.clans?.some(({ npc }) => npc)) {
      foundLeague(db);
      save();
    }
    const clans = db.clans ?? [];
    const clan = clanOf(db, caller);
    return {
      clan: clan ? viewFor(db, clan, caller) : null,
      max: MAX_MEMBERS,
      max_officers: MAX_OFFICERS,
      invites: clans.flatMap(({ id: clan, name, tag, emblem, color, members, requests }) =>
        requests
          .filter(({ uid, kind }) => uid === caller && kind === "invite")
          .map(({ id }) => ({ id, clan, name, tag, emblem, color, members: members.length })),
      ),
      asked: clans
        .filter(({ requests }) => requests.some(({ uid, kind }) => uid === caller && kind === "request"))
        .map(({ id }) => id),
    };
  },

  // The words may stand anywhere in a name but must begin a tag: "rd" finds "Liga Ardel" by its
  // name, not by its tag "ARD". An empty search finds every clan.
  glw_clan_search(call): { clans: ClanFound[] } {
    const { db, args } = call;
    // The id is not needed; the call turns away whoever is not signed in.
    memberOf(call);
    const words = trimmed(args.p_q).toLowerCase();
    const found = (db.clans ?? []).filter(
      ({ name, tag }) => name.toLowerCase().includes(words) || tag.toLowerCase().startsWith(words),
    );
    return {
      clans: found.map((clan) => ({
        id: clan.id,
        name: clan.name,
        tag: clan.tag,
        desc: clan.desc,
        ...settingsOf(clan),
        leader: playerOf(db, clan.leader).name,
        members: clan.members.length,
      })),
    };
  },
});
