/**
 * The card over the menus when a friend calls the player into a room, or wants to come into the player's. Whom a friend
 * lets in goes there by itself.
 */
import { userMessage } from "../../account/errors";
import { html, type Markup } from "../../account/overlay/html";
import type { FriendsList } from "../../backend/together/friends";
import { makeCard } from "../../core/browser/cards";
import { page } from "../../core/page";
import type { GameState } from "../../game/game";
import { G } from "../../namespace";
import { face, paintFaces, withNames } from "../overlay-kit";
import { acceptInvitation, forgetAsked, type Invitation, isAnswer } from "./meeting";

type Request = FriendsList["joins"][number];

/**
 * Requests and invitations take this one shape, so that showing and answering need not tell them
 * apart. `key` says whether two cards are the same one, on screen and among those already
 * answered.
 */
interface Card {
  key: string;
  who: { name: string; avatar: string };
  text: Markup;
  more: string;
  yes: string;
  no: string;
  /** Over the lobby, where the player waits. */
  isAbove: boolean;
  answer(agrees: boolean): void;
}

const EVERY = 500;
/** Where the card comes up. */
const CALM: readonly GameState[] = [
  ...(["menu", "collection", "profile", "leaderboard", "gacha"] as const),
  ...(["missions", "help", "credits", "options"] as const),
];

/**
 * Before there is a game the state counts as "loading", which is not in `CALM`, so no card comes
 * up.
 */
const atMenu = (): boolean => CALM.includes(G.game?.state ?? "loading");
/** Pages and panels are see-through, so the card waits until they are gone. */
const isCovered = (): boolean => document.querySelector(".ov:not([hidden])") !== null;

/**
 * Catches its own errors because nobody waits for it. A refusal that succeeds says nothing, but a
 * failed answer is told either way.
 */
async function letIn({ id, name }: Request, agrees: boolean): Promise<void> {
  try {
    await G.Account.respondJoin(id, agrees);
    if (!agrees) return;
    G.I18n.keep(name);
    G.Account.toast(`¡${name} entrará en tu sala!`);
  } catch (error) {
    G.Account.toast(userMessage(error) ?? "No se pudo responder");
  }
}

/**
 * The key includes the time, so a later request under the same id is a new card even after the
 * first was answered.
 */
const requestCard = (request: Request): Card => ({
  key: `join ${request.id} ${request.at}`,
  who: request,
  isAbove: true,
  text: withNames("{0} quiere unirse", request.name),
  more: "a tu sala",
  yes: "Aceptar",
  no: "Rechazar",
  answer: (agrees) => void letIn(request, agrees),
});

const invitationCard = (invitation: Invitation): Card => ({
  key: `invite ${invitation.id}`,
  who: invitation,
  isAbove: false,
  text: withNames("{0} te invita a jugar", invitation.name),
  more: `Sala ${invitation.code}`,
  yes: "Unirse",
  no: "Ignorar",
  // A failed dismissal is ignored: the card is already marked as answered and won't return on this
  // page.
  answer(agrees) {
    if (agrees) acceptInvitation(invitation);
    else G.Account.dismissInvite(invitation.id).catch(() => {});
  },
});

const markup = ({ who, text, more, yes, no }: Card): Markup => html`
  ${face(who.avatar, "Happy")}<p>${text}<small>${more}</small></p>
  <button type="button" class="is-yes">${yes}</button><button type="button" aria-label="${no}">X</button>`;

export function setupInviteCard(): void {
  const element = page.live ? document.getElementById("invite-pop") : null;
  if (!element) return;
  /** Answered once, a card never comes back. */
  const handled = new Set<string>();
  // The card on screen, shared by the timer and the click listener.
  let shown: Card | null = null;

  function show(card: Card | null): void {
    // Called every half second with newly made cards, so they are compared by key. Otherwise the
    // buttons would be replaced under the pointer and the sound would repeat. With no card before
    // or after, both keys are undefined and nothing happens.
    if (card?.key !== shown?.key) {
      shown = card;
      element!.hidden = !card; // looked for above
      element!.innerHTML = card ? markup(card).text : "";
      element!.classList.toggle("is-above", card?.isAbove ?? false);
      if (card) G.Audio.item();
    }
    if (card) paintFaces(element!);
  }

  function enter(invitation: Invitation): void {
    // The invitation may still be in the list at the next look, and must not come up as an
    // ordinary card then.
    handled.add(invitationCard(invitation).key);
    forgetAsked(invitation.from);
    show(null);
    G.I18n.keep(invitation.name);
    G.Account.toast(`¡${invitation.name} te ha aceptado! Entrando en su sala…`);
    G.Friends?.close();
    acceptInvitation(invitation);
  }

  /** The card that belongs there now, requests first. */
  function dueCard({ joins = [], invites = [] }: FriendsList): Card | null {
    if (G.Friends?.isOpen) return null;
    const isNew = ({ key }: Card) => !handled.has(key);
    const inRoom = G.Coop.inRoom();
    // A request may also come up in the lobby, since it concerns the room the player is in, and it
    // doesn't wait for panels to close. An invitation needs the menu, no room and nothing over it.
    const request = !G.Coop.inRun && (atMenu() || inRoom) && joins.map(requestCard).find(isNew);
    if (request) return request;
    return (atMenu() && !inRoom && !isCovered() && invites.map(invitationCard).find(isNew)) || null;
  }

  page.every(EVERY, () => {
    const { friends } = G.Account;
    if (!friends) return show(null);
    // An accepted request goes before any card and needs no press. During a run it is left alone;
    // outside the menus it waits, unless the friends page is open.
    const accepted = G.Coop.inRun ? undefined : friends.invites?.find(isAnswer);
    if (accepted && (atMenu() || G.Friends?.isOpen)) enter(accepted);
    else show(dueCard(friends));
  });

  makeCard(element);
  element.addEventListener("mousedown", (event) => event.preventDefault()); // the focus stays in the game
  element.addEventListener("click", ({ target }) => {
    const button = (target as Element).closest("button");
    // Taken before `show(null)` clears `shown`, as the answer still needs it.
    const card = shown;
    if (!button || !card) return;
    // Marked before the answer goes out: until the list is fetched again the entry is still in it,
    // and the timer would bring the card back within half a second.
    handled.add(card.key);
    show(null);
    G.Audio.select();
    card.answer(button.matches(".is-yes"));
  });
}
