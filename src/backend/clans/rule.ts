/** What only a clan's leader does on the built-in backend: settings, ranks, handing it on, and ending it. */
import { page } from "../../core/page";
import { fieldsOf, whole } from "../../core/reading";
import { set } from "../../namespace";
import { isoTime } from "../calendar";
import type { LocalDb } from "../database";
import { answering, Denial, memberOf } from "../denials";
import { type Arguments, trimmed } from "../procedures";
import { isClean } from "../together/word-filter";
import {
  type ClanMember,
  type ClanRow,
  checkFree,
  checkName,
  checkTag,
  disband,
  lead,
  ledClan,
  MAX_OFFICERS,
} from "./clans";
import { RENAME_PAUSE } from "./info";

/**
 * In characters; whatever is longer is cut, not refused. The keys are the names of the fields that
 * `glw_clan_update` writes.
 */
const LONGEST = { desc: 120, motd: 160 };
const DEEPEST_FLOOR = 200;

/** Answers whether name or tag changed. */
function rename(db: LocalDb, clan: ClanRow, changes: Arguments): boolean {
  // A name or tag that is missing or empty keeps the present one. Sending both unchanged ends
  // below, before the pause is looked at, so other settings can be saved during it.
  const name = trimmed(changes.name) || clan.name;
  const tag = trimmed(changes.tag).toUpperCase() || clan.tag;
  if (name === clan.name && tag === clan.tag) return false;
  // A clan never renamed counts from 0, long past, so its first change need not wait. After that,
  // a change on day 1 allows the next on day 8.
  const next = (clan.renamed ?? 0) + RENAME_PAUSE;
  if (page.time() < next) throw new Denial("renombre_espera", { at: isoTime(next) });
  if (name !== clan.name) checkName(name);
  if (tag !== clan.tag) checkTag(tag);
  // The clan itself is left out of the comparison, or changing the tag alone would fail on its own
  // name.
  checkFree(db, { name, tag }, clan);
  set(clan, { name, tag, renamed: page.time() });
  return true;
}

/**
 * The leader is refused as well: a new role would contradict `clan.leader`, which only `lead`
 * moves.
 */
function otherMember(clan: ClanRow, sent: unknown): ClanMember {
  const member = clan.members.find(({ id }) => id === sent);
  if (!member || member.id === clan.leader) throw new Denial("no_miembro");
  return member;
}

export const CLAN_RULE = answering({
  glw_clan_update(call) {
    const { db, args, save } = call;
    const clan = ledClan(db, memberOf(call));
    const changes = fieldsOf(args.p);
    const colour = trimmed(changes.color);
    if (!isClean(trimmed(changes.desc)) || !isClean(trimmed(changes.motd))) throw new Denial("palabras");
    if (colour && !/^#[0-9a-f]{6}$/i.test(colour)) throw new Denial("color");
    // Comes after the checks of words and colour because it already writes to the clan.
    const renamed = rename(db, clan, changes);

    for (const field of ["desc", "motd"] as const) {
      // An empty text sent on purpose clears the field, whereas an empty emblem or colour below
      // keeps the old one.
      if (field in changes) clan[field] = trimmed(changes[field]).slice(0, LONGEST[field]);
    }
    clan.emblem = trimmed(changes.emblem) || clan.emblem;
    clan.color = colour.toLowerCase() || clan.color;
    clan.min_floor = whole(0, DEEPEST_FLOOR)(changes.min_floor ?? clan.min_floor);
    // `??` passes over only null and undefined, so a sent false does close the clan.
    clan.open = Boolean(changes.open ?? clan.open);
    save();
    return { renamed };
  },

  glw_clan_role(call) {
    const { db, args, save } = call;
    const clan = ledClan(db, memberOf(call));
    const member = otherMember(clan, args.p_user);
    const role = args.p_role === "officer" ? "officer" : "member";
    // The member in question is not counted, so naming one of four officers an officer again finds
    // three others and passes.
    const officers = clan.members.filter((each) => each !== member && each.role === "officer").length;
    if (role === "officer" && officers >= MAX_OFFICERS) throw new Denial("max_oficiales");
    member.role = role;
    save();
    return {};
  },

  glw_clan_transfer(call) {
    const { db, args, save } = call;
    const clan = ledClan(db, memberOf(call));
    lead(clan, otherMember(clan, args.p_user));
    save();
    return {};
  },

  glw_clan_disband(call) {
    const { db, save } = call;
    disband(db, ledClan(db, memberOf(call)));
    save();
    return {};
  },
});
