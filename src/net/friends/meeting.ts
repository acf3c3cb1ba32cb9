/** How friends get into each other's rooms, from the list and from the card alike. */
import type { FriendsList } from "../../backend/together/friends";
import { page } from "../../core/page";
import { G } from "../../namespace";

export type Invitation = FriendsList["invites"][number];

/** A friend may take that long to let somebody in. */
const PATIENCE = 600_000;

/** Whom this page asked for the way into their room: when, and which invitations of theirs lay there already. */
const asked = new Map<string, { at: number; old: Set<number> }>();

export function noteAsked(friend: string): void {
  const old = (G.Account.friends?.invites ?? []).filter(({ from }) => from === friend);
  asked.set(friend, { at: page.time(), old: new Set(old.map(({ id }) => id)) });
}

export const forgetAsked = (friend: string): void => void asked.delete(friend);
export const wasAsked = (friend: string): boolean => page.time() - (asked.get(friend)?.at ?? -PATIENCE) < PATIENCE;

/** An invitation that came after the question. */
export const isAnswer = ({ from, id }: Invitation): boolean => wasAsked(from) && !asked.get(from)?.old.has(id);

export function acceptInvitation({ id, code }: Invitation): void {
  G.Account.dismissInvite(id).catch(() => {});
  G.Coop.joinCode(code);
}
