/** Players' profiles on the built-in backend: made at the first sign-in, renamed, and deleted with their account. */
import { DEFAULT_AVATAR, isTrainerName, type Profile } from "../../account/profile";
import { DAY, HOUR, MINUTE } from "../../core/clock";
import { page } from "../../core/page";
import { switchNumber } from "../../core/switches";
import { G } from "../../namespace";
import { isoTime } from "../calendar";
import { clanOf, forgetRequests, leave } from "../clans/clans";
import { rowOf } from "../database";
import { askHosted } from "../hosted";
import { ownProfile, type Procedures, Refusal, signedIn, trimmed } from "../procedures";
import { mayShow } from "../unlocks";
import { callerRole, nameFree } from "./players";
import { FIRST_PURSE } from "./purse";

const BETWEEN_RENAMES = 30 * DAY;
/** In mega tickets, to change a name sooner. */
const RENAME_COST = 15;

/** Why only the hosted backend keeps an account, to look at while the game is being developed. */
const HOSTED_REFUSALS: Partial<Record<string, string>> = {
  locked: "account_locked",
  admin: "admin_account",
  reauth: "reauth_required",
};

/** Warnings and suspensions to look at while the game is being developed. */
function withSanctions(profile: Profile): Profile {
  // Negative numbers count as none, since a length below zero would make Array.from fail to give
  // the list meant.
  const warns = Math.max(switchNumber("warn", 0), 0);
  const hours = Math.max(switchNumber("ban", 0), 0);
  const forever = G.query.banperm === "1";
  if (!warns && !hours && !forever) return profile;
  const now = page.time();
  const code = G.query.sanc ?? "valores";
  // Oldest first, ten minutes apart: three warnings lie 30, 20 and 10 minutes back.
  const warning = (_: unknown, i: number) => ({ t: isoTime(now - (warns - i) * 10 * MINUTE), code });
  // A copy, so the pretended sanctions never get into the stored profile and are not saved with
  // it.
  return {
    ...profile,
    warns,
    warn_info: Array.from({ length: warns }, warning),
    ban_level: hours || forever ? 1 : 0,
    ...(hours ? { banned_until: isoTime(now + hours * HOUR), ban_at: isoTime(now - MINUTE), ban_code: code } : {}),
    ...(forever ? { banned_perm: true, ban_code: code } : {}),
  };
}

/** What newcomers are called until they choose a name. */
const newcomersName = (): string => `Entrenador${String(Math.floor(Math.random() * 10_000)).padStart(4, "0")}`;

export const PROFILES: Procedures = {
  glw_ensure_profile(call) {
    const { db, args } = call;
    const id = signedIn(call);
    const known = rowOf(db.profiles, id);
    // Whoever has a profile gets it back unchanged by the arguments; name and avatar matter at the
    // first call only.
    if (known) return withSanctions(known);

    let name = trimmed(args.p_trainer_name);
    // A name that was asked for is refused when it is malformed or taken, never quietly replaced.
    // Only without one does the loop below draw names until one is free.
    if (name && !isTrainerName(name)) throw new Refusal("invalid_name");
    if (name && !nameFree(db, name)) throw new Refusal("name_taken");
    while (!name || !nameFree(db, name)) name = newcomersName();
    // A newcomer owns nothing yet, so the avatar is checked against empty unlocks and falls back
    // to the default.
    const avatar = trimmed(args.p_avatar_dex);
    const profile: Profile = {
      id,
      trainer_name: name,
      avatar_dex: avatar && mayShow({ unlocks: {} }, avatar) ? avatar : DEFAULT_AVATAR,
      unlocks: {},
      settings: {},
      stats: {},
      ...FIRST_PURSE,
      created_at: isoTime(),
      updated_at: isoTime(),
    };
    db.profiles[id] = profile;
    call.save();
    return profile;
  },

  async glw_name_available({ db, args, hosted }) {
    const name = trimmed(args.p_name);
    // A name taken here needs no question to the hosted backend.
    if (!nameFree(db, name)) return false;
    const answer = await askHosted(hosted, "glw_name_available", { p_name: name });
    // Only a plain false forbids the name; any other answer leaves it available.
    return answer !== false;
  },

  glw_rename(call) {
    const { db, args } = call;
    const id = signedIn(call);
    const name = trimmed(args.p_trainer_name);
    if (!isTrainerName(name)) throw new Refusal("invalid_name");
    // Passing the player's own id lets them change the case of their name, say from Eva to eva.
    if (!nameFree(db, name, id)) throw new Refusal("name_taken");
    const profile = ownProfile(call);
    // Before the waiting time and the payment, so keeping one's name costs nothing.
    if (profile.trainer_name === name) return profile;

    const { name_changed_at: last } = profile;
    // Tickets are taken only within the thirty days; p_pay costs nothing once they are over or
    // before a first change.
    if (last && page.time() - Date.parse(last) < BETWEEN_RENAMES) {
      if (!args.p_pay) throw new Refusal("rename_cooldown");
      if (profile.mega_tickets < RENAME_COST) throw new Refusal("not_enough_tickets");
      profile.mega_tickets -= RENAME_COST;
    }
    profile.trainer_name = name;
    // A paid change starts the thirty days again as well.
    profile.name_changed_at = isoTime();
    call.save();
    return profile;
  },

  glw_delete_account(call) {
    const { db, args } = call;
    const id = signedIn(call);
    // Answered rather than thrown, unlike the refusals of the other procedures here.
    if (args.p_confirm !== "DELETE") return { ok: false, error: "confirm_required" };
    const { mockdelete = "" } = G.query;
    // Without the switch, the empty text finds no entry and the deletion goes on.
    const error = HOSTED_REFUSALS[mockdelete];
    if (error) return { ok: false, error };

    // The clan and open requests refer to the player by id, so they are settled along with the
    // account.
    const clan = clanOf(db, id);
    if (clan) leave(db, clan, id);
    forgetRequests(db, id);
    db.users = db.users.filter((user) => user.id !== id);
    delete db.profiles[id];
    delete db.discord?.[id];
    call.save();
    call.signOut();
    return { ok: true, shared: mockdelete === "shared" };
  },
};

/** Staff badges; who asks for their own need not be signed in for those of others. */
export const ROLES: Procedures = {
  glw_am_admin(call) {
    // Called for its refusal alone: without a player signed in, there is no answer.
    signedIn(call);
    return callerRole(call) === "admin";
  },

  glw_am_mod(call) {
    signedIn(call);
    // A caller has one role at a time, so an admin gets false here.
    return callerRole(call) === "mod";
  },

  glw_roles_of(call) {
    const { db, caller, args } = call;
    // Anything but a list counts as no names and gives an empty answer.
    const names = new Set(Array.isArray(args.p_names) ? args.p_names.map((name) => trimmed(name).toLowerCase()) : []);
    return Object.values(db.profiles).flatMap(({ id, trainer_name }) => {
      // The caller's own role goes through callerRole, so a role lent by the page's switches
      // shows; for others only the stored one counts.
      const role = id === caller ? callerRole(call) : rowOf(db.roles, id);
      return role && names.has(trainer_name.toLowerCase()) ? [{ trainer_name, role }] : [];
    });
  },
};
