/** Friends, and the ways into each other's rooms. */
import type { FriendsList } from "../../backend/together/friends";
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { notify } from "../account";
import { askBackend } from "../calls";
import { userError } from "../errors";
import { sendHeartbeat } from "../session/presence";

/**
 * Keeps the player's friends list on the account and sends the actions that change it. Most
 * actions run through actAndLook, which asks the backend and then fetches the list again, so the
 * counts read from friends follow what was done. fetchFriends is what fills that list, and it
 * notifies the account's listeners when it does.
 */
export interface AccountFriends {
  /** With the time of the answer here; null where friends are not allowed. */
  friends: (FriendsList & { fetchedAt: number }) | null;
  fetchFriends(): Promise<FriendsList | null>;
  addFriend(name: string): Promise<unknown>;
  respondFriend(id: string, accept: boolean): Promise<unknown>;
  removeFriend(id: string): Promise<unknown>;
  inviteFriend(id: string, code: string): Promise<unknown>;
  requestJoin(id: string): Promise<unknown>;
  respondJoin(id: string, accept: boolean): Promise<unknown>;
  dismissInvite(id: number): Promise<unknown>;
  /** Requests and invitations that wait for an answer. */
  friendAlerts(): number;
  onlineFriends(): number;
  /** Shows the player as present and fetches the list. */
  pingFriends(): void;
}

declare module "../account" {
  interface Account extends AccountFriends {}
}

/**
 * Being async, it turns the refusal into a rejected promise, so callers handle it like a backend
 * error.
 */
async function act(name: `glw_${string}`, args: object): Promise<unknown> {
  if (!G.Account.canFriends()) throw userError("Inicia sesión o juega como invitado para tener amigos");
  return askBackend(name, args, 10);
}

/**
 * If the action fails, its error reaches the caller and the list is not fetched.
 */
async function actAndLook(name: `glw_${string}`, args: object): Promise<unknown> {
  const answer = await act(name, args);
  // The action has already succeeded here, so a failed refresh must not make it look refused; the
  // former list simply stays.
  await G.Account.fetchFriends().catch(() => {});
  return answer;
}

export function setupFriendCalls(): void {
  extend<Account, AccountFriends>(G.Account, {
    friends: null,

    async fetchFriends() {
      if (!this.canFriends()) {
        this.friends = null;
        return null;
      }
      // Remembered before the wait, to be compared with whoever is signed in afterwards.
      const { user } = this;
      const list = await askBackend<FriendsList>("glw_friends_list", {}, 10);
      // The player may have changed while the request ran; storing the answer then would show one
      // player's friends to another.
      if (this.user?.id !== user?.id) return null;
      this.friends = { ...list, fetchedAt: page.time() };
      notify();
      return this.friends;
    },

    addFriend: (name) => actAndLook("glw_friend_request", { p_name: name.trim() }),
    respondFriend: (id, accept) => actAndLook("glw_friend_respond", { p_other: id, p_accept: accept }),
    removeFriend: (id) => actAndLook("glw_friend_remove", { p_other: id }),
    // Uses act alone, so the stored list is not fetched again after an invitation.
    inviteFriend: (id, code) => act("glw_coop_invite", { p_to: id, p_code: code }),
    requestJoin: (id) => actAndLook("glw_coop_request", { p_to: id }),
    respondJoin: (id, accept) => actAndLook("glw_join_respond", { p_from: id, p_accept: accept }),
    dismissInvite: (id) => actAndLook("glw_invite_dismiss", { p_id: id }),

    friendAlerts() {
      // Before the first fetch friends is null and the three lists fall back to empty, giving 0.
      // Two incoming, one invite and no joins give 3.
      const { incoming = [], invites = [], joins = [] } = this.friends ?? {};
      return incoming.length + invites.length + joins.length;
    },

    onlineFriends() {
      return this.friends?.friends.filter(({ online }) => online).length ?? 0;
    },

    pingFriends() {
      if (!this.canFriends()) return;
      sendHeartbeat();
      // Nobody waits for this fetch, so its failure is swallowed here to avoid an unhandled
      // rejection.
      this.fetchFriends().catch(() => {});
    },
  });
}
