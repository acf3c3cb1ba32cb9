/** How friends meet in a co-op room on the built-in backend: the room one can be joined in, invites, and asking to join. */
import { isoTime } from "../calendar";
import { rowOf } from "../database";
import { friendLink } from "../players/players";
import { type Call, type Procedures, Refusal, signedIn, trimmed } from "../procedures";

/**
 * `from` wants into the room of `to`. A new request replaces the older one of the same pair and
 * direction.
 */
export interface JoinRequest {
  from: string;
  to: string;
  at: string;
}

declare module "../database" {
  interface LocalDb {
    joins?: JoinRequest[];
  }
}

/**
 * "aaaa1" becomes "AAAA1"; "ABCD" and "too long" give null, which callers take as no room or
 * refuse.
 */
function roomCode(sent: unknown): string | null {
  const code = trimmed(sent).toUpperCase();
  return /^[A-Z0-9]{5}$/.test(code) ? code : null;
}

/** The caller, and the friend whom the page names. */
function friendsIn({ db, caller, args }: Call): { caller: string; friend: string } {
  const friend = trimmed(args.p_to);
  // A visitor gets the same refusal as a stranger, and a friendship still pending is not enough.
  if (!caller || friendLink(db, caller, friend)?.status !== "accepted") throw new Refusal("not_friends");
  return { caller, friend };
}

/** Replaces whatever invite the two had in that direction. */
function invite({ db }: Call, from: string, to: string, code: string): void {
  const others = (db.invites ?? []).filter((each) => each.from !== from || each.to !== to);
  // The new id keeps a late dismissal of the replaced invite from removing this one.
  db.invites = [...others, { id: db.seq++, from, to, code, at: isoTime() }];
}

const without = (joins: JoinRequest[] | undefined, from: string, to: string): JoinRequest[] =>
  (joins ?? []).filter((each) => each.from !== from || each.to !== to);

export const COOP_INVITES: Procedures = {
  glw_heartbeat(call) {
    const profile = rowOf(call.db.profiles, signedIn(call));
    if (profile) {
      // A heartbeat without a valid code empties the room, so the page has to send the code each
      // time while the room is open.
      profile.coop_room = roomCode(call.args.p_room);
      call.save();
    }
    return null;
  },

  glw_coop_invite(call) {
    signedIn(call);
    const { caller, friend } = friendsIn(call);
    const code = roomCode(call.args.p_code);
    if (!code) throw new Refusal("invalid_code");
    invite(call, caller, friend, code);
    call.save();
    return null;
  },

  glw_invite_dismiss(call) {
    const { db, args, save } = call;
    const caller = signedIn(call);
    // Both id and receiver must fit. Anyone else's attempt changes nothing, and gets the same
    // null.
    db.invites = db.invites?.filter(({ id, to }) => id !== args.p_id || to !== caller);
    save();
    return null;
  },

  glw_coop_request(call) {
    const { db, save } = call;
    const { caller, friend } = friendsIn(call);
    if (!rowOf(db.profiles, friend)?.coop_room) throw new Refusal("not_in_room");
    db.joins = [...without(db.joins, caller, friend), { from: caller, to: friend, at: isoTime() }];
    save();
    return { ok: true };
  },

  glw_join_respond(call) {
    const { db, caller, args, save } = call;
    const from = trimmed(args.p_from);
    if (!caller || !db.joins?.some((each) => each.from === from && each.to === caller)) throw new Refusal("no_request");
    const code = args.p_accept === true ? rowOf(db.profiles, caller)?.coop_room : null;
    // Refused before the request is taken off, so that the player can open a room and accept the
    // same request again.
    if (args.p_accept === true && !code) throw new Refusal("not_in_room");
    db.joins = without(db.joins, from, caller);
    // The invite runs opposite to the request: from the room's owner to the one who asked.
    if (code) invite(call, caller, from, code);
    save();
    return code ? { ok: true, code } : { ok: true };
  },
};
