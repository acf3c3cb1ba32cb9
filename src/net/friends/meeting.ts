/** How friends get into each other's rooms, from the list and from the card alike. */
import type { FriendsList } from "../../backend/together/friends";
import { page } from "../../core/page";
import { G } from "../../namespace";

export type Invitation = FriendsList["invites"][number];

/** A friend may take that long to let somebody in. */
const PATIENCE = 600_000;

/** When this page asked a friend for the way into their room. */
const asked = new Map<string, number>();

export const noteAsked = (friend: string): void => void asked.set(friend, page.time());
export const forgetAsked = (friend: string): void => void asked.delete(friend);
export const wasAsked = (friend: string): boolean => page.time() - (asked.get(friend) ?? -PATIENCE) < PATIENCE;

export function acceptInvitation({ id, code }: Invitation): void {
  G.Account.dismissInvite(id).catch(() => {});
  G.Coop.joinCode(code);
}
