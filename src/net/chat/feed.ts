/** What the chat knows: the last messages of its three channels, what of them was read, and whose it hides. No page here. */
import { isMember } from "../../account/account";
import type { ClanInfo } from "../../backend/clans/info";
import type { ChatLine, ChatPoll } from "../../backend/together/chat";
import { page } from "../../core/page";
import { G, set } from "../../namespace";

export type ChannelKey = "g" | "c" | "f";
export const CHANNELS: readonly ChannelKey[] = ["g", "c", "f"];

interface Channel {
  /** Oldest first. */
  lines: ChatLine[];
  /** The highest ids that came and that were seen. */
  last: number;
  read: number;
}

export interface Feed {
  channels: Record<ChannelKey, Channel>;
  /** What was there before the page opened counts as read. */
  first: boolean;
  clan: ChatPoll["clan"];
  clanInfo: ClanInfo | null;
  clanAt: number;
  /** Null before any answer. */
  online: number | null;
  role: ChatPoll["role"];
  canGlobal: boolean;
  /** Until when the player may not write. */
  muted: string | null;
  polling: boolean;
  polledAt: number;
  /** Whose lists these are. */
  user: string | null;
}

const KEPT = 150;
const NAME = 24;

const emptyChannel = (): Channel => ({ lines: [], last: 0, read: 0 });
const emptyLists = () => ({
  channels: { g: emptyChannel(), c: emptyChannel(), f: emptyChannel() },
  first: true,
  clan: null,
  clanInfo: null,
  clanAt: Number.NEGATIVE_INFINITY,
});

export const feed: Feed = {
  ...emptyLists(),
  online: null,
  role: null,
  canGlobal: true,
  muted: null,
  polling: false,
  polledAt: 0,
  user: null,
};

function take(channel: Channel, lines: ChatLine[]): void {
  if (!lines.length) return;
  const held = new Set(channel.lines.map(({ id }) => id));
  const news = lines.filter(({ id }) => id > channel.last && !held.has(id));
  channel.lines = [...channel.lines, ...news].sort((a, b) => a.id - b.id).slice(-KEPT);
  channel.last = Math.max(channel.last, ...lines.map(({ id }) => id));
  if (feed.first) channel.read = channel.last;
}

function takePoll(poll: ChatPoll): void {
  const { channels } = feed;
  const isOtherClan = poll.clan?.id !== feed.clan?.id;
  const asked = channels.c.last;
  if (isOtherClan) channels.c = emptyChannel();
  const { clan, online, role, muted } = poll;
  set(feed, { clan, online, role, muted: muted ?? null, canGlobal: poll.can_global !== false });
  for (const key of CHANNELS) take(channels[key], poll[key] ?? []);
  // Asked for from the former clan's last words on, the new clan's first ones are missing: the next call brings them.
  if (isOtherClan && asked > 0) channels.c.last = feed.polledAt = 0;
  for (const id of poll.del ?? []) forgetLine(id);
  feed.first = false;
}

/** Asks for what is new. Answers whether anything came. */
export async function poll(): Promise<boolean> {
  const { user } = G.Account;
  if (feed.polling || !user || !isMember()) return false;
  if (feed.user !== user.id) Object.assign(feed, emptyLists(), { user: user.id });
  set(feed, { polling: true, polledAt: page.time() });
  const { g, c, f } = feed.channels;
  try {
    const answer = await G.Account.chatPoll(g.last, c.last, f.last);
    if (!answer.ok || G.Account.user?.id !== feed.user) return false;
    takePoll(answer);
    return true;
  } catch {
    return false; // the next one tries again
  } finally {
    feed.polling = false;
  }
}

const CLAN_AGE = 15_000;

/** Answers whether it is new. */
export async function loadClan(force = false): Promise<boolean> {
  if (!isMember() || (!force && page.time() - feed.clanAt < CLAN_AGE)) return false;
  feed.clanAt = page.time();
  const answer = await G.Account.clanInfo().catch(() => null);
  if (!answer?.ok) return false;
  feed.clanInfo = answer;
  return true;
}

export function forgetLine(id: number): void {
  for (const channel of Object.values(feed.channels)) channel.lines = channel.lines.filter((line) => line.id !== id);
}

export const isHidden = ({ u }: ChatLine): boolean => Object.hasOwn(G.Settings.chatBlock, u.toLowerCase());

export function hideAuthor(name: string, hides: boolean): void {
  const { [name.toLowerCase()]: _, ...others } = G.Settings.chatBlock;
  G.Settings.chatBlock = hides ? { ...others, [name.toLowerCase()]: name.slice(0, NAME) } : others;
  G.Settings.save();
}

export function markRead(key: ChannelKey): void {
  feed.channels[key].read = feed.channels[key].last;
}

const fresh = (key: ChannelKey): ChatLine[] =>
  feed.channels[key].lines.filter(({ id, me }) => id > feed.channels[key].read && !me);

/** Invitations to clans, and whoever waits before the own one. */
const clanMatters = (): number => (feed.clanInfo?.invites.length ?? 0) + (feed.clanInfo?.clan?.requests.length ?? 0);

/** Everybody's channel never asks for attention. */
export function waiting(key: ChannelKey): number {
  if (key === "g") return 0;
  return key === "f" ? fresh("f").length : (feed.clan ? fresh("c").length : 0) + clanMatters();
}

/** For the home menu: nothing of those whom the player hides. */
export function unread(): number {
  const lines = [...(feed.clan ? fresh("c") : []), ...fresh("f")];
  return lines.filter((line) => !isHidden(line)).length + clanMatters();
}
