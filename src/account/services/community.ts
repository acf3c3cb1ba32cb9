/** Chat and clans. Refusals come as answers; only a failure of the way there is thrown. */
import type { ClanSettings } from "../../backend/clans/clans";
import type { ClanFound, ClanInfo } from "../../backend/clans/info";
import type { ChatPoll } from "../../backend/together/chat";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { callBackend } from "../calls";
import type { Answer } from "../records";

/**
 * Adds chat and clan calls to the shared account object. A call turns its arguments into the
 * backend function's named parameters and hands back the promise of callBackend as it is, so
 * nothing is stored, checked or announced here. The types give callers the shape of the answers,
 * and setupCommunity puts the working members on G.Account, which must exist by then.
 */
export type ChatChannel = "global" | "clan" | "friends";

/**
 * The inherited settings are optional too, so one change can travel alone, for example only motd.
 */
export interface ClanChanges extends Partial<ClanSettings> {
  name?: string;
  tag?: string;
  desc?: string;
  motd?: string;
}

export interface AccountCommunity {
  /** What is newer than these ids of the three channels. */
  chatPoll(global?: number, clan?: number, friends?: number): Promise<Answer<ChatPoll>>;
  chatSend(channel: ChatChannel, body: string): Promise<Answer<{ id: number; body: string }>>;
  chatReport(id: number, reason?: string): Promise<Answer<{ id: number }>>;
  chatMod(action: string, args?: object): Promise<Answer>;

  clanInfo(): Promise<Answer<ClanInfo>>;
  clanSearch(text?: string): Promise<Answer<{ clans: ClanFound[] }>>;
  clanCreate(name: string, tag: string, description?: string, open?: boolean): Promise<Answer<{ id: number }>>;
  clanRequest(clan: number): Promise<Answer<{ joined: boolean }>>;
  clanInvite(trainerName: string): Promise<Answer<{ joined: boolean }>>;
  clanRespond(request: number, accept: boolean): Promise<Answer<{ joined: boolean }>>;
  clanLeave(): Promise<Answer>;
  clanKick(user: string): Promise<Answer>;
  clanTransfer(user: string): Promise<Answer>;
  clanRole(user: string, role: "officer" | "member"): Promise<Answer>;
  clanUpdate(changes: ClanChanges): Promise<Answer<{ renamed: boolean }>>;
  clanDisband(): Promise<Answer>;
  clanCancel(request: number): Promise<Answer>;
}

declare module "../account" {
  // Merging makes these members visible wherever Account is used, but only as types: calling one
  // before setupCommunity has run fails at run time.
  interface Account extends AccountCommunity {}
}

export function setupCommunity(): void {
  extend<Account, AccountCommunity>(G.Account, {
    // A channel left out is sent as 0 instead of being omitted: chatPoll(120) asks with 120, 0 and
    // 0. The last argument of callBackend is a time limit in seconds.
    chatPoll: (global = 0, clan = 0, friends = 0) =>
      callBackend("glw_chat_poll", { p_g: global, p_c: clan, p_f: friends }, 10),
    chatSend: (channel, body) => callBackend("glw_chat_send", { p_chan: channel, p_body: body }, 10),
    // The default reason stands in only for undefined; an empty text is sent as given. Without a
    // third argument callBackend's own time limit applies.
    chatReport: (id, reason = "insultos") => callBackend("glw_chat_report", { p_id: id, p_reason: reason }),
    // The action's own fields stay nested in p_args, so a new action needs no new parameter here.
    chatMod: (action, args = {}) => callBackend("glw_chat_mod", { p_action: action, p_args: args }),

    clanInfo: () => callBackend("glw_clan_info", {}, 10),
    clanSearch: (text = "") => callBackend("glw_clan_search", { p_q: text }, 10),
    // Unless the caller says otherwise, the clan is created with open set to false.
    clanCreate: (name, tag, description = "", open = false) =>
      callBackend("glw_clan_create", { p_name: name, p_tag: tag, p_desc: description, p_open: open }),
    clanRequest: (clan) => callBackend("glw_clan_request", { p_clan: clan }, 10),
    clanInvite: (trainerName) => callBackend("glw_clan_invite", { p_name: trainerName }, 10),
    clanRespond: (request, accept) => callBackend("glw_clan_respond", { p_req: request, p_accept: accept }, 10),
    clanLeave: () => callBackend("glw_clan_leave", {}, 10),
    clanKick: (user) => callBackend("glw_clan_kick", { p_user: user }, 10),
    clanTransfer: (user) => callBackend("glw_clan_transfer", { p_user: user }, 10),
    clanRole: (user, role) => callBackend("glw_clan_role", { p_user: user, p_role: role }, 10),
    // The changes go as one object under p, not spread into a parameter per field.
    clanUpdate: (changes) => callBackend("glw_clan_update", { p: changes }),
    clanDisband: () => callBackend("glw_clan_disband", {}, 10),
    clanCancel: (request) => callBackend("glw_clan_cancel", { p_req: request }, 10),
  });
}
