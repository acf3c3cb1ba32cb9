/** The chat of the built-in backend: one channel for everybody, one for each clan, one between friends. */
import { page } from "../../core/page";
import { fieldsOf, whole } from "../../core/reading";
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import { isoTime } from "../calendar";
import { servesPlayers } from "../choice";
import { type ClanRow, clanOf } from "../clans/clans";
import type { LocalDb } from "../database";
import { answering, Denial, memberOf } from "../denials";
import { callerRole, friendLink, TRAINERS } from "../players/players";
import { trimmed } from "../procedures";
import { filterWords } from "./word-filter";

/** Everybody's, friends', or a clan's. */
type Channel = "g" | "f" | `c${number}`;

/** Field names are short: chats are asked for every second. */
export interface ChatLine {
  id: number;
  /** Name, avatar and clan tag that the sender had then. */
  u: string;
  a: FormKey;
  t: string | null;
  /** The sender's badge. */
  r: "mod" | null;
  b: string;
  at: string;
  me: boolean;
}

interface ChatMessage extends Omit<ChatLine, "me"> {
  chan: Channel;
  uid: string;
  deleted?: boolean;
}

export interface ChatPoll {
  ok: true;
  g: ChatLine[];
  c: ChatLine[];
  f: ChatLine[];
  /** What the staff deleted, to be taken off the page. */
  del: number[];
  clan: Pick<ClanRow, "id" | "name" | "tag" | "color"> | null;
  muted: string | null;
  can_global: boolean;
  online: number;
  role: "admin" | "mod" | null;
  now: string;
}

declare module "../database" {
  interface LocalDb {
    chat?: ChatMessage[];
    /** When one of the game's trainers last said something, in milliseconds. */
    npcSay?: number;
    chatMuted?: string;
  }
}

const LONGEST = 200;
const PAUSE = 3000;
const REPEAT_PAUSE = 60_000;
const TALK_EVERY = 7000;
/** What a page gets that holds nothing yet. */
const FIRST_LINES = 40;
/** Each channel forgets what lies further back. */
const MOST_LINES = 400;
/** While the game is being developed. */
const ONLINE = 37;

const LINK = /https?:\/\/|www\.|\b[a-z0-9-]{2,}\.(?:com|net|org|gg|io|es)\b/i;

function post(db: LocalDb, chan: Channel, uid: string, body: string): ChatMessage {
  const { trainer_name: u = "Tú", avatar_dex: a = "0025" } = db.profiles[uid] ?? {};
  const message: ChatMessage = {
    id: db.seq++,
    chan,
    uid,
    u,
    a,
    t: clanOf(db, uid)?.tag ?? null,
    r: uid === "npc-rojo" ? "mod" : null,
    b: body,
    at: isoTime(),
  };
  const chat = [...(db.chat ?? []), message];
  const oldest = chat.filter((each) => each.chan === chan).at(-MOST_LINES)?.id ?? 0;
  db.chat = chat.filter((each) => each.chan !== chan || each.id >= oldest);
  return message;
}

const nameOf = (creature: string): string => G.DEX[creature][0];

/** What the game's own trainers say. */
const smallTalk = (): string[] => [
  "¿Alguien para cooperativo?",
  `¡Por fin he pasado la planta 12 con ${nameOf("0025")}!`,
  "¿Qué objeto va mejor con la Flauta Amarilla?",
  "GG a todos",
  `${nameOf("0150")} Acorazado me acaba de aplastar. Otra vez.`,
  "Buscando clan activo",
];

/** Keeps the channel alive for whoever plays alone. */
function talk(db: LocalDb): void {
  const now = page.time();
  if (servesPlayers() || now - (db.npcSay ?? 0) <= TALK_EVERY) return;
  db.npcSay = now;
  const turn = Math.floor(now / TALK_EVERY);
  const lines = smallTalk();
  post(db, "g", TRAINERS[turn % TRAINERS.length].id, lines[turn % lines.length]);
}

/** Everything after the last line that the page holds. */
function unread(messages: ChatMessage[], held: unknown, caller: string): ChatLine[] {
  const last = whole(0, Number.MAX_SAFE_INTEGER)(held);
  const fresh = last > 0 ? messages.filter(({ id }) => id > last) : messages.slice(-FIRST_LINES);
  return fresh.map(({ id, uid, u, a, t, r, b, at }) => ({ id, u, a, t, r, b, at, me: uid === caller }));
}

function channelOf(db: LocalDb, caller: string, name: unknown): Channel {
  if (name === "global") return "g";
  if (name !== "clan") return "f";
  const clan = clanOf(db, caller);
  if (!clan) throw new Denial("no_clan");
  return `c${clan.id}`;
}

function checkBody(body: string): void {
  if (!body) throw new Denial("empty");
  if (body.length > LONGEST) throw new Denial("too_long");
  if (LINK.test(body)) throw new Denial("links");
}

/** Nobody floods the chat, and nobody says the same thing over and over. */
function checkPace(db: LocalDb, caller: string, body: string): void {
  const last = db.chat?.findLast(({ uid }) => uid === caller);
  if (!last) return;
  const since = page.time() - Date.parse(last.at);
  if (since < PAUSE) throw new Denial("too_fast");
  if (since < REPEAT_PAUSE && last.b.toLowerCase() === body.toLowerCase()) throw new Denial("repeated");
}

export const CHAT = answering({
  glw_chat_poll(call): Omit<ChatPoll, "ok"> {
    const { db, args, save } = call;
    const caller = memberOf(call);
    talk(db);
    const chat = db.chat ?? [];
    const clan = clanOf(db, caller);
    const role = callerRole(call);
    const between = (uid: string): boolean => uid === caller || friendLink(db, caller, uid)?.status === "accepted";
    const linesOf = (held: unknown, wanted: (message: ChatMessage) => boolean): ChatLine[] =>
      unread(chat.filter(wanted), held, caller);
    save();
    return {
      g: linesOf(args.p_g, ({ chan }) => chan === "g"),
      c: clan ? linesOf(args.p_c, ({ chan }) => chan === `c${clan.id}`) : [],
      f: linesOf(args.p_f, ({ chan, uid }) => chan === "f" && between(uid)),
      del: chat.filter(({ deleted }) => deleted).map(({ id }) => id),
      clan: clan ? { id: clan.id, name: clan.name, tag: clan.tag, color: clan.color } : null,
      muted: db.chatMuted ?? null,
      can_global: !G.query.mocknew,
      online: servesPlayers() ? 1 : ONLINE,
      role: role === "tester" ? null : role,
      now: isoTime(),
    };
  },

  glw_chat_send(call) {
    const { db, args, save } = call;
    const caller = memberOf(call);
    const until = db.chatMuted;
    if (until && Date.parse(until) > page.time()) throw new Denial("chat_muted", { until });
    const body = trimmed(args.p_body).replace(/\s+/g, " ");
    checkBody(body);
    if (args.p_chan === "global" && G.query.mocknew) throw new Denial("too_new");
    const shown = filterWords(body);
    checkPace(db, caller, shown);
    const { id } = post(db, channelOf(db, caller, args.p_chan), caller, shown);
    save();
    return { id, body: shown };
  },

  /** Nobody reads them here. */
  glw_chat_report(call) {
    memberOf(call);
    return { id: call.db.seq };
  },

  glw_chat_mod(call) {
    const { db, args, save } = call;
    memberOf(call);
    if (!["admin", "mod"].includes(callerRole(call) ?? "")) throw new Denial("forbidden");
    const { id } = fieldsOf(args.p_args);
    const message = args.p_action === "delete" && db.chat?.find((each) => each.id === id);
    if (message) message.deleted = true;
    save();
    return {};
  },
});
