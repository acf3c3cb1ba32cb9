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
  readonly open: boolean;
}

export interface LobbyModule extends LobbyState {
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

/** Becomes `G.CoopLobby`: others write names, errors and the end of an attempt into it. */
const lobby: LobbyState = {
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
};

let timer = 0;
let ticks = 0;
let isListening = false;
let grid: HTMLElement | null = null;
/** What is shown now: equal markup is not built again. */
let shown = "";

const actions = heard({
  close: closeRoom,
  hide,
  leave,
  home: () => show("home"),
  create: () => void create(),
  join: () => void join(typed("co-code")),
  region({ dataset }) {
    G.Settings.coopRegion = dataset.region ?? "auto";
    G.Settings.save();
    render();
  },
  fav(button) {
    lobby.fav = !lobby.fav;
    button.setAttribute("aria-pressed", String(lobby.fav));
    filter();
  },
  tslot({ dataset }) {
    lobby.slot = Number(dataset.slot);
    render();
  },
  tdel({ dataset }) {
    G.Team.remove(G.game, Number(dataset.slot));
    G.Coop.syncChar();
    lobby.slot = Math.min(lobby.slot, G.Team.chars(G.game).length);
    render();
  },
  char({ dataset }) {
    choose(dataset.char ?? "", freeSlot(lobby));
    const { length } = G.Team.chars(G.game);
    if (length < G.Team.MAX) lobby.slot = length;
    render();
  },
  ready() {
    G.Coop.setReady(!G.Coop.meta?.ready);
    render();
  },
  start() {
    if (G.Coop.hasServer() && !G.Coop.isHost) G.Coop.requestStart();
    else G.Coop.startAfterSettle();
  },
  finvite: ({ dataset }) => void G.Coop.inviteToRoom(dataset.friend ?? ""),
  report: ({ dataset }) => G.Report?.open({ target: dataset.name, screen: "coop" }),
});

const frame = overlayFrame({
  id: "coop-ui",
  sheet,
  covers: () => lobby.view === "room",
  escape() {
    if (lobby.view === "room") hide();
    else if (lobby.view === "wait") leave();
    else closeRoom();
  },
  actions,
});
const find = <Found extends HTMLElement>(selector: string) => frame.element.querySelector<Found>(selector);
const typed = (id: string) => find<HTMLInputElement>(`#${id}`)?.value ?? "";

function show(view: LobbyView, { msg = "", msgTitle = "", err = "" }: LobbyOptions = {}): void {
  set(lobby, { view, msg, msgTitle, err });
  if (!isListening) listen();
  if (!frame.isOpen) {
    frame.open();
    timer = page.every(EVERY, tick);
  }
  render();
  frame.focusFirst();
  if (view === "home" && G.Relay.multi()) void measureRegions();
}

function close(): void {
  if (!frame.isOpen) return;
  page.stop(timer);
  shown = "";
  grid = null;
  frame.close();
}

function closeRoom(): void {
  G.Coop.closeRoom();
  close();
}

function leave(): void {
  G.Coop.leave();
  close();
}

/** Nobody waits in a room alone without seeing it. */
function hide(): void {
  const { isHost, inRun } = G.Coop;
  if (isHost && !inRun && G.Coop.seats().length < 2) G.Coop.leave();
  close();
}

function render(): void {
  if (!frame.isOpen) return;
  const markup = lobby.view === "room" ? roomPage(G.Coop, lobby) : lobbyPage(G.Coop, lobby);
  if (markup.text === shown) return;
  shown = markup.text;
  refill(markup);
  if (grid) markChars(grid, freeSlot(lobby), G.Coop.lockedReady());
  ticks = 0;
  tick();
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

function tick(): void {
  frame.place();
  paintSeats(frame.element);
  if (ticks++ % FACES_EVERY === 0) paintFaces(frame.element);
}

async function measureRegions(): Promise<void> {
  await G.Relay.measure();
  if (frame.isOpen && lobby.view === "home") render();
}

/** The name as it is typed now, which the device remembers. */
function readName(): boolean {
  const name = typed("co-name").trim().slice(0, LONGEST_NAME);
  if (name) {
    lobby.name = name;
    page.store(NAME_KEY, name);
  }
  return Boolean(lobby.name || G.Coop.defaultName());
}

function refuse(err: string): void {
  lobby.err = err;
  if (frame.isOpen && lobby.view === "home") render();
  else show("home", { err });
}

/** Looks for who can carry the room. False when the player went away meanwhile. */
async function seekCarrier(msg: string, code?: string): Promise<boolean> {
  lobby.busy = true;
  const attempt = ++G.Coop.attempt;
  if (G.Relay.configured()) show("wait", { msg });
  await G.Coop.chooseTransport(code);
  return attempt === G.Coop.attempt;
}

const wantsServer = (): boolean => !G.query.nodedicated && !G.query.coop && G.Coop.relayInUse();

/** Null where nobody lends one, or the player went away; then `busy` is no longer this attempt's. */
async function borrowServer(): Promise<string | null> {
  const { attempt } = G.Coop;
  show("wait", { msg: "Creando la sala en el servidor…" });
  const code = await G.Relay.dedicatedCreate();
  if (attempt !== G.Coop.attempt) return null;
  G.Coop.note(code ? `sala dedicada ${code}` : "sin servidor dedicado: sala normal");
  return code;
}

function enterAsGuest(code: string): boolean {
  const entered = G.Coop.enterRoom(code, false);
  if (entered) show("wait", { msg: `Buscando la sala ${code}…` });
  else show("msg", { msg: NO_NET });
  return entered;
}

function enterAsHost(code?: string): boolean {
  if (!G.Coop.enterRoom(code ?? null, true)) {
    show("msg", { msg: NO_NET });
    return false;
  }
  show("room");
  if (G.Account.canFriends()) G.Account.fetchFriends().catch(() => {});
  return true;
}

async function create(code?: string): Promise<boolean> {
  if (lobby.busy) return false;
  if (!readName()) {
    refuse(NAMELESS);
    return false;
  }
  if (!(await seekCarrier("Conectando…", code))) return false;
  const { attempt } = G.Coop;
  const served = !code && wantsServer() ? await borrowServer() : null;
  if (attempt !== G.Coop.attempt) return false;
  lobby.busy = false;
  return served ? enterAsGuest(served) : enterAsHost(code);
}

async function join(given: string): Promise<void> {
  const code = cleanRoomCode(given);
  if (code.length !== CODE_LENGTH) return refuse("El código tiene 5 letras.");
  if (lobby.busy) return;
  if (!readName()) return refuse(NAMELESS);
  if (!(await seekCarrier(`Buscando la sala ${code}…`, code))) return;
  lobby.busy = false;
  enterAsGuest(code);
}

function choose(id: string, slot: number): void {
  const char = G.charById(id);
  if (!char || !G.Coop.meta || G.Coop.lockedReady()) return;
  const done = () => {
    G.Coop.syncChar();
    render();
  };
  G.Team.setSlot(G.game, slot, char, done, true);
}

function filter(): void {
  const field = find<HTMLInputElement>("#co-q");
  if (field) lobby.q = field.value;
  if (grid) findChars(grid, lobby);
  paintFaces(frame.element);
}

/** Left and right change the chosen place's creature; the other arrows lead the focus. */
function onArrow(event: KeyboardEvent): void {
  const way = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
  if (!way || lobby.view !== "room" || event.target instanceof HTMLInputElement || G.Coop.lockedReady()) return;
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
  G.Relay.onStatus(() => G.Coop.uiRender());
  G.Account.onChange(() => lobby.view === "room" && G.Coop.uiRender());
}

export function setupCoopLobby(): void {
  if (page.live) G.CoopLobby = Object.assign(lobby, { show, close, render, place: frame.place, create, join });
}
