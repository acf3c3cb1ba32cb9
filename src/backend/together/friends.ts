/** Friends on the built-in backend: asking, answering, parting, and the list with everything that waits for the player. */
import type { Profile } from "../../account/profile";
import type { FormKey } from "../../data/creature";
import { isoTime } from "../calendar";
import type { LocalDb } from "../database";
import { type CoopInvite, type FriendLink, friendLink, trainerNamed } from "../players/players";
import { type Procedures, Refusal, signedIn, trimmed } from "../procedures";
import type { JoinRequest } from "./coop-invites";

/** A player as lists show them. */
export interface Face {
  id: string;
  name: string;
  avatar: FormKey;
}

export interface FriendEntry extends Face {
  online: boolean;
  /**
   * False for a friend who is offline, even if the profile still names a room.
   */
  in_room: boolean;
  best_floor: number;
  wins: number;
}

export interface FriendsList {
  friends: FriendEntry[];
  /** Asked, and not answered yet. */
  incoming: Face[];
  outgoing: Face[];
  /**
   * `id` is the invite's own, as `glw_invite_dismiss` expects it; the sender's is in `from`.
   */
  invites: (Omit<CoopInvite, "to"> & Omit<Face, "id">)[];
  /** Who wants to join the player's room. */
  joins: (Face & Pick<JoinRequest, "at">)[];
  /** Whose rooms the player asked to join. */
  asked: string[];
  now: string;
}

const faceOf = ({ id, trainer_name: name, avatar_dex: avatar }: Profile): Face => ({ id, name, avatar });

const entryOf = (friend: Profile): FriendEntry => ({
  ...faceOf(friend),
  online: friend.online ?? false,
  in_room: Boolean(friend.online && friend.coop_room),
  best_floor: friend.stats.best_floor ?? 0,
  wins: friend.stats.wins ?? 0,
});

/**
 * With `a` online and `b` not, 0 - 1 is negative and puts `a` first. Equal presence gives 0, and
 * the names decide.
 */
const byPresence = (a: FriendEntry, b: FriendEntry): number =>
  Number(b.online) - Number(a.online) || a.name.localeCompare(b.name);

/**
 * Builds the list from the stored links, invites and requests on each call, and changes none of
 * them.
 */
function listFor(db: LocalDb, player: string): FriendsList {
  const links = (db.friends ?? []).flatMap((link) => {
    // A pair shares one link, and the player may stand at either end of it. Links between others
    // give null and drop out, as do those whose other end has no profile.
    const other = link.x === player ? link.y : link.y === player ? link.x : null;
    const profile = other && db.profiles[other];
    return profile ? [{ link, profile }] : [];
  });
  const facesOf = (wanted: (link: FriendLink) => boolean): Face[] =>
    links.filter(({ link }) => link.status === "pending" && wanted(link)).map(({ profile }) => faceOf(profile));

  return {
    friends: links
      .filter(({ link }) => link.status === "accepted")
      .map(({ profile }) => entryOf(profile))
      .sort(byPresence),
    incoming: facesOf(({ requester }) => requester !== player),
    outgoing: facesOf(({ requester }) => requester === player),
    invites: (db.invites ?? []).flatMap(({ id, from, to, code, at }) => {
      const sender = to === player && db.profiles[from];
      // `id` has to follow the spread, or the sender's id would stand where the invite's belongs.
      return sender ? [{ ...faceOf(sender), id, from, code, at }] : [];
    }),
    joins: (db.joins ?? []).flatMap(({ from, to, at }) => {
      const sender = to === player && db.profiles[from];
      // Here the id stays the sender's: it is what `glw_join_respond` takes as `p_from`.
      return sender ? [{ ...faceOf(sender), at }] : [];
    }),
    asked: (db.joins ?? []).filter(({ from }) => from === player).map(({ to }) => to),
    now: isoTime(),
  };
}

/** One of the game's own trainers wants to ask first. */
const acceptsAtOnce = ({ id, npc }: Profile): boolean => npc === true && id !== "npc-azul";

export const FRIENDS: Procedures = {
  glw_friends_list: (call) => listFor(call.db, signedIn(call)),

  // Asks for friendship, or accepts it if the other player has already asked.
  glw_friend_request(call) {
    const { db, args, save } = call;
    const caller = signedIn(call);
    const other = trainerNamed(db, trimmed(args.p_name));
    if (!other) throw new Refusal("friend_not_found");
    if (other.id === caller) throw new Refusal("friend_self");
    const link = friendLink(db, caller, other.id);
    // This check must come before the next one, or someone whose request was accepted would hear
    // that it is still waiting.
    if (link?.status === "accepted") throw new Refusal("friend_already");
    if (link?.requester === caller) throw new Refusal("friend_already_sent");

    // A link that gets this far is pending and was asked for by the other side. If Ana has asked
    // Bea and Bea now asks Ana, that link turns accepted and no second one is added.
    const status = link || acceptsAtOnce(other) ? "accepted" : "pending";
    if (link) link.status = status;
    else (db.friends ??= []).push({ x: caller, y: other.id, status, requester: caller });
    save();
    return { status: status === "accepted" ? "accepted" : "sent" };
  },

  glw_friend_respond(call) {
    const { db, args, save } = call;
    const other = trimmed(args.p_other);
    const link = friendLink(db, signedIn(call), other);
    // The other player must be the one who asked. So nobody accepts their own request, and a late
    // "no" cannot end a friendship already made.
    if (link?.status === "pending" && link.requester === other) {
      // Anything but `true` declines. The link goes away entirely, which leaves both free to ask
      // again.
      if (args.p_accept === true) link.status = "accepted";
      else db.friends = db.friends?.filter((each) => each !== link);
    }
    save();
    return null;
  },

  glw_friend_remove(call) {
    const { db, args, save } = call;
    const caller = signedIn(call);
    const other = trimmed(args.p_other);
    const link = friendLink(db, caller, other);
    // Takes away a pending request as well as a friendship. Without a link nothing is filtered
    // out.
    db.friends = db.friends?.filter((each) => each !== link);
    // Invites go in both directions, so that neither keeps a room code from someone who is no
    // longer a friend.
    db.invites = db.invites?.filter(
      ({ from, to }) => !(from === caller && to === other) && !(from === other && to === caller),
    );
    save();
    return null;
  },
};
