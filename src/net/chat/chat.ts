/** `G.Chat`: talking to everybody, to the clan and to friends. What it knows lies in `feed.ts`; here it is shown and used. */
import sheet from "../../../styles/overlays/chat.css?inline";
import { isMember } from "../../account/account";
import { overlayFrame } from "../../account/overlay/frame";
import { html, theirs } from "../../account/overlay/html";
import type { ClanInfo } from "../../backend/clans/info";
import type { ChatPoll } from "../../backend/together/chat";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { CLAN_REFUSALS } from "../clan/refusals";
import { asker, heard, withNames } from "../overlay-kit";
import { type ChannelKey, feed, forgetLine, hideAuthor, loadClan, markRead, poll, unread } from "./feed";
import { type ChatView, chatLines, chatPage, chatTabs, LONGEST } from "./page";

export interface ChatModule {
  /** On the channel that was last shown, if none is named. */
  open(tab?: ChannelKey): void;
  close(): void;
  readonly isOpen: boolean;
  /** What waits for the player, for the home menu's badge. */
  unread(): number;
  clan(): ChatPoll["clan"];
  clanInfo(): ClanInfo | null;
  reloadClan(): void;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Chat?: ChatModule;
  }
}

const REFUSALS: Readonly<Record<string, string>> = {
  ...CLAN_REFUSALS,
  too_fast: "Espera un momento antes de enviar otro mensaje.",
  repeated: "No repitas el mismo mensaje.",
  links: "No se pueden enviar enlaces en el chat.",
  too_long: "Máximo 200 caracteres.",
  empty: "Escribe algo antes de enviar.",
  too_new: "Para escribir en GLOBAL, juega una partida o espera 24 h desde que creaste la cuenta.",
  account_locked: "Tu cuenta está suspendida: no puedes usar el chat.",
  no_clan: "No estás en ningún clan.",
  not_authenticated: "Inicia sesión para usar el chat.",
  palabras: "Ese nombre no está permitido.",
  no_lider: "Solo el líder del clan puede hacer eso.",
  limite_diario: "Has llegado al límite de reportes de hoy.",
  ya_reportado: "Ya habías reportado a ese jugador.",
  demasiado_rapido: "Espera un momento antes de reportar otra vez.",
};
const SENT_AS = { g: "global", c: "clan", f: "friends" } as const;

/** Milliseconds. */
const TICK = { open: 1000, closed: 2000 };
const POLL = { open: 3000, closed: 30_000 };
/** So near to its end, in units of the stage, a list follows what comes. */
const NEAR_END = 40;

/**
 * Each channel has a draft of its own, so a change of tab or a full redraw brings back what was
 * typed there.
 */
const view: ChatView = { tab: "g", drafts: { g: "", c: "", f: "" } };
let timer = 0;
let isListening = false;

const actions = heard({
  close,
  tab: ({ dataset }) => show(dataset.tab as ChannelKey), // its buttons name channels
  block: ({ dataset }) => hide(dataset.name ?? "", true),
  unblock: ({ dataset }) => hide(dataset.name ?? "", false),
  report: ({ dataset }) => void report(Number(dataset.id)),
  del: ({ dataset }) => void remove(Number(dataset.id)),
  mute: ({ dataset }) => void mute(dataset.name ?? ""),
  clanpage() {
    close();
    G.Clan?.open();
  },
  login() {
    close();
    G.Account.ui?.show("welcome");
  },
});

const frame = overlayFrame({ id: "chat-ui", sheet, covers: () => true, escape: close, actions });
const ask = asker(frame, ({ error }) => REFUSALS[error]);
const find = <Found extends HTMLElement>(selector: string) => frame.element.querySelector<Found>(selector);
const field = () => find<HTMLInputElement>(".ch-send input");
/**
 * The `ul` in the selector matters: the notice for players without a clan is a `div` of the same
 * class. For it this gives null, and `drawNews` then redraws everything.
 */
const list = () => find("ul.ch-list");

/**
 * The frame has to be open before `show`, since `render` does nothing while it is closed. The old
 * timer is stopped first, so opening twice does not leave two tickers.
 */
function open(tab = view.tab): void {
  if (!isListening) listen();
  frame.open();
  show(tab);
  void look();
  void lookAtClan(true);
  page.stop(timer);
  timer = page.every(TICK.open, tick);
}

function close(): void {
  page.stop(timer);
  frame.close();
}

function tick(): void {
  frame.place();
  if (page.hidden()) return;
  if (page.time() - feed.polledAt >= POLL.open) void look();
  // Called at each tick, but `loadClan` lets a call through only when the last one is 15 s old.
  if (view.tab === "c") void lookAtClan();
}

/** For the home menu's badge. */
function tickClosed(): void {
  // An open chat is polled by `tick`. Without a game `state` is undefined, which differs from
  // "menu" and so rests too.
  const rests = frame.isOpen || page.hidden() || G.game?.state !== "menu" || !isMember();
  if (rests || page.time() - feed.polledAt < POLL.closed) return;
  void look();
  void lookAtClan();
}

/**
 * The tab is set first: `lookAtFriends`, `render` and `focusField` read it from `view`.
 */
function show(tab: ChannelKey): void {
  view.tab = tab;
  markRead(tab);
  frame.say("");
  if (tab === "c") void lookAtClan(true);
  lookAtFriends();
  render();
  focusField();
}

/**
 * With 1000 of height, 400 visible and 570 scrolled away, 30 are left, which counts as the end. At
 * 500 scrolled away, 100 are left and the reader is not moved.
 */
function isAtEnd(): boolean {
  const lines = list();
  return !lines || lines.scrollHeight - lines.scrollTop - lines.clientHeight < NEAR_END;
}

function toEnd(): void {
  const lines = list();
  if (lines) lines.scrollTop = lines.scrollHeight;
}

function render(): void {
  if (!frame.isOpen) return;
  frame.refill(chatPage(view));
  toEnd();
}

function focusField(): void {
  frame.focusFirst();
  const { length } = view.drafts[view.tab];
  field()?.setSelectionRange(length, length);
}

/**
 * Has to agree with `rests` in `sendBar`. If the two differed, `drawNews` would find the field in
 * the wrong state at each poll and redraw the page.
 */
const isSilenced = (): boolean => Boolean(feed.muted) || (view.tab === "g" && !feed.canGlobal);

/** New messages change the list and the tabs alone. */
function drawNews(): void {
  const lines = list();
  const tabs = find(".ov-tabs");
  const online = find(".ch-online");
  // Without a field `disabled` is undefined and equals neither answer, so such a page is drawn in
  // full, as is one where silence has begun or ended.
  if (!lines || !tabs || !online || field()?.disabled !== isSilenced()) {
    render();
    return;
  }
  // Measured before the new lines go in, because they change the height.
  const follows = isAtEnd();
  // Replacing the markup drops the focus of a button inside it. Its successor has the same id and
  // gets the focus back; if its message is gone, nothing does.
  const focused = document.activeElement?.id ?? "";
  lines.innerHTML = chatLines(view).text;
  tabs.innerHTML = chatTabs(view).text;
  online.textContent = `${feed.online} EN LÍNEA`;
  if (follows) toEnd();
  if (focused && document.activeElement?.id !== focused)
    find(`#${CSS.escape(focused)}`)?.focus({ preventScroll: true });
}

async function look(): Promise<void> {
  const before = feed.clan?.id;
  // With the chat closed the news stays unread in the feed, where the badge counts it.
  if (!(await poll()) || !frame.isOpen) return;
  markRead(view.tab);
  if (before === feed.clan?.id) drawNews();
  else {
    render();
    focusField(); // the clan's channel has one only now
  }
}

async function lookAtClan(force = false): Promise<void> {
  if ((await loadClan(force)) && view.tab === "c") render();
}

function lookAtFriends(): void {
  if (view.tab !== "f" || G.Account.friends) return;
  const show = () => {
    if (view.tab === "f") render();
  };
  G.Account.fetchFriends().then(show, () => {});
}

async function send(): Promise<void> {
  const input = field();
  const text = input?.value.trim();
  if (!input || input.disabled || !text || frame.busy) return;
  // Kept from before the call, so that the draft of the right channel is emptied if the player
  // changes tabs meanwhile. A refused message stays in its draft.
  const { tab } = view;
  if (await ask(() => G.Account.chatSend(SENT_AS[tab], text))) {
    view.drafts[tab] = "";
    input.value = "";
    count(input);
    toEnd();
    // The message is not put into the list here: a poll brings it back from the backend.
    void look();
  }
  field()?.focus({ preventScroll: true });
}

/**
 * `length` counts UTF-16 units, as `maxlength` does, so many an emoji takes two of the 200.
 */
function count({ value }: HTMLInputElement): void {
  const counter = find(".ch-count");
  if (counter) counter.textContent = `${value.length}/${LONGEST}`;
}

async function report(id: number): Promise<void> {
  const line = feed.channels[view.tab].lines.find((each) => each.id === id);
  const agreed =
    line &&
    (await G.Confirm?.ask({
      title: "Reportar mensaje",
      yes: "Reportar",
      danger: true,
      body: [
        html`<b>${theirs(line.u)}</b>: «${theirs(line.b)}»`,
        "Lo revisará el equipo de moderación. Los reportes falsos restan fiabilidad a los tuyos.",
      ],
    }));
  if (agreed) await ask(() => G.Account.chatReport(id, "insultos"), "Reporte enviado. ¡Gracias!");
}

async function remove(id: number): Promise<void> {
  await ask(() => G.Account.chatMod("delete", { id }), "Mensaje borrado.");
  forgetLine(id);
  render();
}

async function mute(name: string): Promise<void> {
  const agreed = await G.Confirm?.ask({
    title: "Silenciar en el chat",
    yes: "Silenciar 1 h",
    danger: true,
    body: [withNames("{0} no podrá escribir en el chat durante 1 hora.", name)],
  });
  // `minutes` has to agree with the hour that the texts promise.
  const sentence = { name, minutes: 60, reason: "chat" };
  if (agreed) await ask(() => G.Account.chatMod("mute", sentence), "Jugador silenciado 1 hora.");
}

/**
 * The lines stay in the feed and `chatLines` leaves them out when drawing, so lifting the block
 * shows them again.
 */
function hide(name: string, hides: boolean): void {
  hideAuthor(name, hides);
  render();
  G.I18n.keep(name);
  frame.say(hides ? `Has silenciado a ${name}. Ya no verás sus mensajes.` : "", "done");
}

/**
 * Both listeners sit on the frame, which outlives the redrawn form, and hear its events bubble up.
 * One set is enough, hence `isListening`.
 */
function listen(): void {
  isListening = true;
  frame.element.addEventListener("submit", (event) => {
    event.preventDefault();
    void send();
  });
  frame.element.addEventListener("input", () => {
    const input = field();
    if (!input) return;
    view.drafts[view.tab] = input.value;
    count(input);
  });
}

export function setupChat(): void {
  if (!page.live) return;
  G.Chat = {
    open,
    close,
    // A getter, because a plain member would keep the value from set-up.
    get isOpen() {
      return frame.isOpen;
    },
    unread,
    clan: () => feed.clan,
    clanInfo: () => feed.clanInfo,
    reloadClan: () => void lookAtClan(true),
  };
  page.every(TICK.closed, tickClosed);
}
