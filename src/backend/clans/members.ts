/** Founding, joining and leaving clans on the built-in backend; leaders and officers choose whom they take in. */
import { isoTime } from "../calendar";
import { type LocalDb, rowOf } from "../database";
import { answering, Denial, memberOf } from "../denials";
import { trainerNamed } from "../players/players";
import { trimmed } from "../procedures";
import { isClean } from "../together/word-filter";
import {
  bestFloor,
  type ClanRequest,
  type ClanRow,
  checkFree,
  checkName,
  checkTag,
  clanOf,
  DEFAULT_COLOUR,
  DEFAULT_EMBLEM,
  forgetRequests,
  join,
  leave,
  ownClan,
  rankIn,
  runsClan,
} from "./clans";

/**
 * Numbers come from the counter shared by all clans, so `glw_clan_respond` can find a request by
 * its number alone.
 */
function request(db: LocalDb, clan: ClanRow, uid: string, kind: ClanRequest["kind"]): void {
  clan.requests.push({ id: db.seq++, uid, kind });
}

/** Whether `player` may put `other` out. */
function mayKick(clan: ClanRow, player: string, other: string): boolean {
  // An officer puts out plain members, the leader officers too. The rank "leader" and null fit
  // neither case, so nobody can put out the leader or somebody who is not in the clan.
  const rank = rankIn(clan, other);
  return rank === "member" || (rank === "officer" && clan.leader === player);
}

export const CLAN_MEMBERS = answering({
  glw_clan_create(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    const name = trimmed(args.p_name);
    // Upper case comes before the checks: `checkTag` takes no small letters, and `checkFree`
    // compares tags exactly, unlike names.
    const tag = trimmed(args.p_tag).toUpperCase();
    if (clanOf(db, caller)) throw new Denial("ya_en_clan");
    checkName(name);
    checkTag(tag);
    if (!isClean(name)) throw new Denial("palabras");
    checkFree(db, { name, tag });

    // The founder's avatar becomes the emblem, cut to four characters like the default, which
    // stands in when there is no profile.
    const emblem = rowOf(db.profiles, caller)?.avatar_dex.slice(0, 4) ?? DEFAULT_EMBLEM;
    const clan: ClanRow = {
      id: db.seq++,
      name,
      tag,
      desc: trimmed(args.p_desc).slice(0, 120),
      leader: caller,
      open: args.p_open === true,
      emblem,
      color: DEFAULT_COLOUR,
      min_floor: 0,
      motd: "",
      members: [{ id: caller, role: "leader", joined: isoTime() }],
      requests: [],
    };
    // The founder enters through the new row, not through `join`, so what they asked of other
    // clans, and their invites, must be dropped here.
    forgetRequests(db, caller);
    (db.clans ??= []).push(clan);
    save();
    return { id: clan.id };
  },

  glw_clan_request(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    const clan = db.clans?.find(({ id }) => id === args.p_clan);
    if (!clan) throw new Denial("no_existe");
    if (clanOf(db, caller)) throw new Denial("ya_en_clan");

    // An invite opens the door past both the floor and a closed clan. With `min_floor` 30, a
    // player whose best is 12 is refused with "requisito" and the 30, but joins at once if
    // invited.
    const invited = clan.requests.some(({ uid, kind }) => uid === caller && kind === "invite");
    const { min_floor } = clan;
    if (!invited && bestFloor(rowOf(db.profiles, caller)) < min_floor) throw new Denial("requisito", { min_floor });
    const joined = invited || clan.open || clan.npc === true;
    // `join` may still refuse because the clan is full. It also removes the invite that was just
    // used; a mere request does not look at the number of members.
    if (joined) join(db, clan, caller);
    else request(db, clan, caller, "request");
    save();
    return { joined };
  },

  glw_clan_invite(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    const clan = clanOf(db, caller);
    // A caller without a clan gets this same refusal, since `runsClan` is false for undefined too.
    // After it the clan is known to exist.
    if (!runsClan(clan, caller)) throw new Denial("no_lider");
    const player = trainerNamed(db, trimmed(args.p_name));
    if (!player) throw new Denial("jugador_no_encontrado");
    if (player.id === caller) throw new Denial("a_ti_mismo");
    if (clanOf(db, player.id)) throw new Denial("ya_en_otro_clan");

    // The game's own trainers join at once; for others an invite waits until they answer it.
    const joined = player.npc === true;
    if (joined) join(db, clan, player.id);
    else request(db, clan, player.id, "invite");
    save();
    return { joined };
  },

  glw_clan_respond(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    // The number is all that is sent, so every clan is searched; the clan that holds the request
    // is the one that will be joined.
    const clan = db.clans?.find(({ requests }) => requests.some(({ id }) => id === args.p_req));
    const answered = clan?.requests.find(({ id }) => id === args.p_req);
    if (!clan || !answered) throw new Denial("no_existe");
    const { uid, kind } = answered;
    // Each side answers what the other began: the invited player an invite, the leader or an
    // officer of that clan a request.
    if (kind === "invite" ? uid !== caller : !runsClan(clan, caller)) throw new Denial("forbidden");

    clan.requests = clan.requests.filter((each) => each !== answered);
    save(); // it is answered even if the player cannot join any more
    const joined = args.p_accept === true;
    if (joined) {
      // May refuse when the player found another clan meanwhile or this one is full. The request
      // is gone by then, so a new one is needed.
      join(db, clan, uid);
      save();
    }
    return { joined };
  },

  glw_clan_leave(call) {
    const { db, save } = call;
    const caller = memberOf(call);
    leave(db, ownClan(db, caller), caller);
    save();
    return {};
  },

  glw_clan_cancel(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    const clan = ownClan(db, caller);
    if (!runsClan(clan, caller)) throw new Denial("forbidden");
    // Only an invite is taken back this way. A player's request with that number stays, and an
    // unknown number changes nothing yet is answered as done.
    clan.requests = clan.requests.filter(({ id, kind }) => id !== args.p_req || kind !== "invite");
    save();
    return {};
  },

  glw_clan_kick(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    const clan = ownClan(db, caller);
    const other = trimmed(args.p_user);
    if (!runsClan(clan, caller)) throw new Denial("no_lider");
    if (other === caller) throw new Denial("a_ti_mismo");
    if (!mayKick(clan, caller, other)) throw new Denial("no_lider");
    // No heir is needed, unlike in `leave`, since `mayKick` has ruled out the leader.
    clan.members = clan.members.filter(({ id }) => id !== other);
    save();
    return {};
  },
});
