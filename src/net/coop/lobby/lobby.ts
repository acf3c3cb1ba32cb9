/**
 * The lobby: where players make a room or join one, see who is there, choose their team and begin. Here are the ways in
 * and what each button does; the pages stand in `pages.ts` and `room.ts`.
 */
import sheet from "../../../../styles/overlays/lobby.css?inline";
import { overlayFrame } from "../../../account/overlay/frame";
import type { Markup } from "../../../account/overlay/html";
import { page } from "../../../core/page";
import { G, set } from "../../../namespace";
import { followScrolling, heard, paintFaces } from "../../overlay-kit";
import type { Coop } from "../coop";
import { LONGEST_NAME } from "../messages";
import { CODE_LENGTH, cleanRoomCode } from "../room/codes";
import { NAME_KEY, NO_NET } from "../room/entrances";
import { charGrid, findChars, markChars, neighbourChar } from "./chars";
import { lobbyPage } from "./pages";
import { freeSlot, roomPage } from "./room";
import { paintSeats } from "./seats";

export type LobbyView = "home" | "room" | "wait" | "msg";

export interface LobbyOptions {
  msg?: string;
  msgTitle?: string;
  err?: string;
}

export interface LobbyState {
  view: LobbyView;
  /** What the waiting view or the message says. */
  msg: string;
  msgTitle: string;
  err: string;
  name: string;
  /** An attempt to create or join a room is under way. */
  busy: boolean;
  /** What is searched for among the characters, and whether only favourites are shown. */
  q: string;
  fav: boolean;
  /** The place in the team that the next choice goes to. */
  slot: number;
}

export interface LobbyModule extends LobbyState {
  readonly open: boolean;
  show(view: LobbyView, options?: LobbyOptions): void;
  close(): void;
  render(): void;
  /** Fits the room's page to the stage. */
  place(): void;
  /** Answers whether there is a room now. */
  create(code?: string): Promise<boolean>;
  join(code: string): Promise<void>;
}

declare module "../../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    CoopLobby?: LobbyModule;
  }
}

const EVERY = 70;
const FACES_EVERY = 4;
const NAMELESS = "Escribe tu nombre para que te reconozcan.";

export function setupCoopLobby(): void {
  if (!page.live) return;
  let timer = 0;
  let ticks = 0;
  let isListening = false;
  let grid: HTMLElement | null = null;
  /** What is shown now: equal markup is not built again. */
  let shown = "";

  const coop = (): Coop => G.Coop as Coop; // it was set up before the lobby
  const frame = overlayFrame({
    id: "coop-ui",
    sheet,
    covers: () => lobby.view === "room",
    escape() {
      if (lobby.view === "room") hide();
      else if (lobby.view === "wait") leave();
      else close();
    },
    get actions() {
      return actions;
    },
  });
  const find = <Found extends HTMLElement>(selector: string) => frame.element.querySelector<Found>(selector);
  const typed = (id: string) => find<HTMLInputElement>(`#${id}`)?.value ?? "";

  function tick(): void {
    frame.place();
    paintSeats(frame.element);
    if (ticks++ % FACES_EVERY === 0) paintFaces(frame.element);
  }

  /** The name as it is typed now, which the device remembers. */
  function readName(): boolean {
    const name = typed("co-name").trim().slice(0, LONGEST_NAME);
    if (name) {
      lobby.name = name;
      page.store(NAME_KEY, name);
    }
    return Boolean(lobby.name || coop().defaultName());
  }

  function refuse(err: string): void {
    lobby.err = err;
    if (frame.isOpen && lobby.view === "home") lobby.render();
    else lobby.show("home", { err });
  }

  /** Looks for who can carry the room. False when the player went away meanwhile. */
  async function seekCarrier(msg: string, code?: string): Promise<boolean> {
    lobby.busy = true;
    const attempt = ++coop().attempt;
    if (G.Relay.configured()) lobby.show("wait", { msg });
    await coop().chooseTransport(code);
    return attempt === coop().attempt;
  }

  const wantsServer = (): boolean => !G.query.nodedicated && !G.query.coop && coop().relayInUse();

  /** Null where nobody lends one, or the player went away; then `busy` is no longer this attempt's. */
  async function borrowServer(): Promise<string | null> {
    const { attempt } = coop();
    lobby.show("wait", { msg: "Creando la sala en el servidor…" });
    const code = await G.Relay.dedicatedCreate();
    if (attempt !== coop().attempt) return null;
    coop().note(code ? `sala dedicada ${code}` : "sin servidor dedicado: sala normal");
    return code;
  }

  function enterAsGuest(code: string): boolean {
    const entered = coop().enterRoom(code, false);
    if (entered) lobby.show("wait", { msg: `Buscando la sala ${code}…` });
    else lobby.show("msg", { msg: NO_NET });
    return entered;
  }

  function enterAsHost(code?: string): boolean {
    if (!coop().enterRoom(code ?? null, true)) {
      lobby.show("msg", { msg: NO_NET });
      return false;
    }
    lobby.show("room");
    if (G.Account.canFriends()) G.Account.fetchFriends().catch(() => {});
    return true;
  }

  function close(): void {
    coop().closeRoom();
    lobby.close();
  }

  function leave(): void {
    coop().leave();
    lobby.close();
  }

  /** Nobody waits in a room alone without seeing it. */
  function hide(): void {
    const { isHost, inRun } = coop();
    if (isHost && !inRun && coop().seats().length < 2) coop().leave();
    lobby.close();
  }

  function choose(id: string, slot: number): void {
    const char = G.charById(id);
    if (!char || !coop().meta || coop().lockedReady()) return;
    const done = () => {
      coop().syncChar();
      lobby.render();
    };
    G.Team.setSlot(G.game, slot, char, done, true);
  }

  function filter(): void {
    const field = find<HTMLInputElement>("#co-q");
    if (field) lobby.q = field.value;
    if (grid) findChars(grid, lobby);
    paintFaces(frame.element);
  }

  /** Draws the room around the characters, which stay as they are. */
  function refill(markup: Markup): void {
    const focus = document.activeElement;
    const scrollTop = grid?.scrollTop ?? 0;
    frame.refill(markup);
    if (lobby.view !== "room") return;
    if (!grid) {
      grid = charGrid();
      findChars(grid, lobby);
    }
    find(".co-chars")?.replaceWith(grid);
    grid.scrollTop = scrollTop;
    if (focus instanceof HTMLElement && grid.contains(focus)) focus.focus({ preventScroll: true });
  }

  const actions = heard({
    close,
    hide,
    leave,
    home: () => lobby.show("home"),
    create: () => void lobby.create(),
    join: () => void lobby.join(typed("co-code")),
    region({ dataset }) {
      G.Settings.coopRegion = dataset.region ?? "auto";
      G.Settings.save();
      lobby.render();
    },
    fav(button) {
      lobby.fav = !lobby.fav;
      button.setAttribute("aria-pressed", String(lobby.fav));
      filter();
    },
    tslot({ dataset }) {
      lobby.slot = Number(dataset.slot);
      lobby.render();
    },
    tdel({ dataset }) {
      G.Team.remove(G.game, Number(dataset.slot));
      coop().syncChar();
      lobby.slot = Math.min(lobby.slot, G.Team.chars(G.game).length);
      lobby.render();
    },
    char({ dataset }) {
      choose(dataset.char ?? "", freeSlot(lobby));
      const { length } = G.Team.chars(G.game);
      if (length < G.Team.MAX) lobby.slot = length;
      lobby.render();
    },
    ready() {
      coop().setReady(!coop().meta?.ready);
      lobby.render();
    },
    start() {
      if (coop().hasServer() && !coop().isHost) coop().requestStart();
      else coop().startAfterSettle();
    },
    finvite: ({ dataset }) => void coop().inviteToRoom(dataset.friend ?? ""),
    report: ({ dataset }) => G.Report?.open({ target: dataset.name, screen: "coop" }),
  });

  /** Left and right change the chosen place's creature; the other arrows lead the focus. */
  function onArrow(event: KeyboardEvent): void {
    const way = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!way || lobby.view !== "room" || event.target instanceof HTMLInputElement || coop().lockedReady()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    const slot = freeSlot(lobby);
    const next = neighbourChar(lobby, slot, way);
    if (!next) return;
    choose(next.id, slot);
    find(".co-char.is-on")?.scrollIntoView({ block: "nearest" });
  }

  function onTyping({ target }: Event): void {
    if (!(target instanceof HTMLInputElement)) return;
    if (target.id === "co-code") target.value = cleanRoomCode(target.value);
    if (target.id === "co-q") filter();
  }

  function onEnter(event: KeyboardEvent): void {
    const { id } = event.target as Element;
    if (event.key !== "Enter" || event.repeat || !["co-code", "co-name"].includes(id)) return;
    event.preventDefault(); // or it presses the button that has the focus right after
    (id === "co-code" ? actions.join : actions.create)(frame.element);
  }

  /** At the first opening. */
  function listen(): void {
    const { element } = frame;
    isListening = true;
    element.addEventListener("keydown", onArrow, true);
    element.addEventListener("keydown", onEnter);
    element.addEventListener("input", onTyping);
    followScrolling(element);
    G.Relay.onStatus(() => coop().uiRender());
    G.Account.onChange(() => lobby.view === "room" && coop().uiRender());
  }

  async function measureRegions(): Promise<void> {
    await G.Relay.measure();
    if (frame.isOpen && lobby.view === "home") lobby.render();
  }

  const lobby: LobbyModule = {
    view: "home",
    msg: "",
    msgTitle: "",
    err: "",
    name: "",
    busy: false,
    q: "",
    fav: false,
    slot: 0,

    get open() {
      return frame.isOpen;
    },

    show(view, { msg = "", msgTitle = "", err = "" } = {}) {
      set(lobby, { view, msg, msgTitle, err });
      if (!isListening) listen();
      if (!frame.isOpen) {
        frame.open();
        timer = page.every(EVERY, tick);
      }
      lobby.render();
      frame.focusFirst();
      if (view === "home" && G.Relay.multi()) void measureRegions();
    },

    close() {
      if (!frame.isOpen) return;
      page.stop(timer);
      shown = "";
      grid = null;
      frame.close();
    },

    place: frame.place,

    render() {
      if (!frame.isOpen) return;
      const markup = lobby.view === "room" ? roomPage(coop(), lobby) : lobbyPage(coop(), lobby);
      if (markup.text === shown) return;
      shown = markup.text;
      refill(markup);
      if (grid) markChars(grid, freeSlot(lobby), coop().lockedReady());
      ticks = 0;
      tick();
    },

    async create(code) {
      if (lobby.busy) return false;
      if (!readName()) {
        refuse(NAMELESS);
        return false;
      }
      if (!(await seekCarrier("Conectando…", code))) return false;
      const { attempt } = coop();
      const served = !code && wantsServer() ? await borrowServer() : null;
      if (attempt !== coop().attempt) return false;
      lobby.busy = false;
      return served ? enterAsGuest(served) : enterAsHost(code);
    },

    async join(given) {
      const code = cleanRoomCode(given);
      if (code.length !== CODE_LENGTH) return refuse("El código tiene 5 letras.");
      if (lobby.busy) return;
      if (!readName()) return refuse(NAMELESS);
      if (!(await seekCarrier(`Buscando la sala ${code}…`, code))) return;
      lobby.busy = false;
      enterAsGuest(code);
    },
  };
  G.CoopLobby = lobby;
}
