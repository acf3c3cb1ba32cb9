/** `G.Friends`: the player's friends, and what one does with them. Cards over the menu stand in `invite-card.ts`. */
import sheet from "../../../styles/overlays/friends.css?inline";
import { userMessage } from "../../account/errors";
import { overlayFrame } from "../../account/overlay/frame";
import { page } from "../../core/page";
import { G, set } from "../../namespace";
import { followScrolling, heard, paintFaces } from "../overlay-kit";
import { acceptInvitation, forgetAsked, noteAsked } from "./meeting";
import { type FriendsTab, type FriendsView, friendsPage } from "./page";

export interface FriendsModule {
  open(): void;
  close(): void;
  readonly isOpen: boolean;
  render(): void;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Friends?: FriendsModule;
  }
}

const EVERY = 1000;
/**
 * The page is redrawn in part every second, but the list is fetched again only when it is ten
 * seconds old.
 */
const FRESH = 10_000;

/**
 * Shared by the presses below and by `friendsPage`, which draws from it. `confirm` is the friend
 * whose removal waits for a second press. `invited` keeps the time of each invitation and outlives
 * closing the page.
 */
const view: FriendsView = { tab: "friends", confirm: null, invited: new Map() };
let timer = 0;
/**
 * When the list was last asked for, whether or not an answer came.
 */
let askedAt = 0;
let isListening = false;

const onPress: Record<string, (id: string, data: DOMStringMap) => void> = {
  close,
  tab(_, { tab }) {
    view.tab = tab as FriendsTab; // its buttons name tabs
    frame.say("");
  },
  // Nothing to do here: the wrapper around each press has already cleared `confirm` and redraws
  // the page.
  unsure() {},
  report: (_, { name }) => G.Report?.open({ target: name, screen: "amigos" }),
  login() {
    close();
    void G.Account.cardAction();
  },
  accept: (id) => run(() => G.Account.respondFriend(id, true), "¡Nuevo amigo!"),
  reject: (id) => run(() => G.Account.respondFriend(id, false)),
  cancel: (id) => run(() => G.Account.removeFriend(id), "Solicitud cancelada."),
  remove,
  invite,
  askjoin(id) {
    noteAsked(id); // before the request, whose own refresh may bring the answer
    // When the request fails, the note is taken back and the error thrown on, so that `run` still
    // reports it.
    const ask = () =>
      G.Account.requestJoin(id).catch((error) => {
        forgetAsked(id);
        throw error;
      });
    run(ask, "Solicitud enviada: entrarás en cuanto te acepte.");
  },
  joinok: (id) => run(() => G.Account.respondJoin(id, true), "¡Aceptado! Entrará en tu sala en un momento."),
  joinno: (id) => run(() => G.Account.respondJoin(id, false)),
  join(id) {
    // Ids from the page are text, so the invitation's is made text too. If it has gone from the
    // list meanwhile, the press just closes the page.
    const invitation = G.Account.friends?.invites.find((each) => String(each.id) === id);
    close();
    if (invitation) acceptInvitation(invitation);
  },
  dismiss: (id) => run(() => G.Account.dismissInvite(Number(id))),
};

const frame = overlayFrame({
  id: "friends-ui",
  sheet,
  covers: () => true,
  escape: close,
  actions: heard(
    Object.fromEntries(
      Object.entries(onPress).map(([name, press]) => [
        name,
        ({ dataset }: HTMLElement) => {
          // Any other press calls off a removal that waits for its confirmation; `remove` itself
          // has to find it still there.
          if (name !== "remove") view.confirm = null;
          press(dataset.id ?? "", dataset);
          // While a task runs, the redraw is left to `run`, which does it at the end.
          if (!frame.busy) render();
        },
      ]),
    ),
  ),
});

function open(): void {
  if (!isListening) listen();
  set(view, { tab: "friends", confirm: null });
  frame.open();
  frame.fill(friendsPage(view));
  frame.focusFirst();
  // Opening a page that is already open would otherwise leave a second timer running, which
  // `close` could no longer stop.
  page.stop(timer);
  timer = page.every(EVERY, tick);
  if (!G.Account.canFriends()) return;
  // Noted before the answer, so that `tick` doesn't ask again while the first request is under
  // way.
  askedAt = page.time();
  G.Account.fetchFriends().catch((error) => fail(error, "Sin conexión"));
}

function close(): void {
  page.stop(timer);
  frame.close();
}

function render(): void {
  if (!frame.isOpen) return;
  frame.refill(friendsPage(view));
  paintFaces(frame.element);
}

function tick(): void {
  frame.place();
  paintFaces(frame.element);
  const { friends } = G.Account;
  const now = page.time();
  // Asked at 50,000, it asks again at 60,000 at the earliest, and later still if the list was
  // fetched from elsewhere in between. Without a list only the time of asking counts.
  if (!G.Account.canFriends() || now - askedAt < FRESH || (friends && now - friends.fetchedAt < FRESH)) return;
  askedAt = now;
  // Silent, unlike the fetch in `open`: without a connection the same error would come up every
  // ten seconds.
  G.Account.fetchFriends().catch(() => {});
}

/**
 * Called at the first opening only, since the listeners stay on the element after it closes; a
 * second call would add each friend twice.
 */
function listen(): void {
  isListening = true;
  followScrolling(frame.element);
  frame.element.addEventListener("submit", (event) => {
    event.preventDefault();
    add();
  });
  G.Account.onChange(() => {
    if (!frame.busy) render();
  });
}

function fail(error: unknown, otherwise = "No se pudo completar"): void {
  frame.say(userMessage(error) ?? otherwise, "error");
  G.Audio.error();
}

/** Does something on the backend, and tells how it went. `told` may be known only afterwards. */
function run(task: () => Promise<unknown>, told: string | (() => string) = "", otherwise?: string): void {
  // The page is redrawn before the message is said, and a function in `told` is called only now,
  // when it can use the answer and the new list. If the task throws, both are skipped and `fail`
  // speaks instead.
  const all = async () => {
    await task();
    render();
    frame.say(typeof told === "string" ? told : told(), "done");
  };
  void frame.run(all, (error) => fail(error, otherwise)).then(render);
}

function add(): void {
  const field = frame.element.querySelector<HTMLInputElement>("#fr-name");
  const typed = field?.value.trim();
  if (!field || frame.busy) return;
  if (!typed) {
    frame.say("Escribe el nombre de entrenador de tu amigo.", "error");
    return;
  }
  field.value = "";
  // Filled in by `ask` and read by the function given to `run`, which is called after it.
  let status = "";
  const ask = async () => {
    ({ status } = (await G.Account.addFriend(typed)) as { status: string }); // the procedure's answer
  };
  run(ask, () => {
    // Prefers the name as the list spells it: "ana" typed for a listed "Ana" is told as "Ana". If
    // the list doesn't have it, the typed name serves.
    const { friends = [], outgoing = [] } = G.Account.friends ?? {};
    const known = [...friends, ...outgoing].find(({ name }) => name.toLowerCase() === typed.toLowerCase());
    const name = known?.name ?? typed;
    G.I18n.keep(name);
    return status === "accepted" ? `¡${name} y tú ya sois amigos!` : `Solicitud enviada a ${name}.`;
  });
}

function invite(id: string): void {
  const { Coop } = G;
  // Without a room there is nothing to invite to, so `createAndInvite` takes over and this page
  // closes.
  if (!Coop.code || !Coop.inRoom()) {
    close();
    void Coop.createAndInvite(id);
    return;
  }
  const { code } = Coop;
  const call = async () => {
    await G.Account.inviteFriend(id, code);
    // Marked only once the backend has accepted, so a failed invitation isn't shown as sent.
    view.invited.set(id, page.time());
    G.Audio.confirm();
  };
  run(call, "", "No se pudo invitar");
}

/**
 * Takes two presses: the first sets `confirm` and redraws, the second on the same friend removes.
 * Pressing it for another friend moves the question there.
 */
function remove(id: string): void {
  if (view.confirm !== id) {
    view.confirm = id;
    render();
    return;
  }
  view.confirm = null;
  run(() => G.Account.removeFriend(id), "Amigo eliminado.");
}

export function setupFriends(): void {
  if (!page.live) return;
  G.Friends = {
    open,
    close,
    // A getter, because a plain value would stay what it was at setup.
    get isOpen() {
      return frame.isOpen;
    },
    render,
  };
}
