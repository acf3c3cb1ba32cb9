/** `G.Clan`: finding a clan, founding one, and running it. */
import sheet from "../../../styles/overlays/clan.css?inline";
import { isMember } from "../../account/account";
import { overlayFrame } from "../../account/overlay/frame";
import { html, type Markup } from "../../account/overlay/html";
import { playArena } from "../../account/ui/arena";
import type { ClanInfo } from "../../backend/clans/info";
import { page } from "../../core/page";
import { G, set } from "../../namespace";
import { type Ask, asker, followScrolling, gate, heard, paintFaces, withNames } from "../overlay-kit";
import { foundClans, noClanPage } from "./no-clan";
import { ownClanPage } from "./own-clan";
import { CLAN_REFUSALS } from "./refusals";
import { changesOf, emblemButtons } from "./settings";
import { type ClanState, type ClanTab, type Draft, waitingFor } from "./state";

export interface ClanModule {
  open(): void;
  close(): void;
  readonly isOpen: boolean;
  /** What the chat knows, which is asked more often, or this screen. */
  info(): ClanInfo | null;
  /** Invitations, and players who wait before the own clan. */
  alerts(): number;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Clan?: ClanModule;
  }
}

/** Milliseconds. */
const EVERY = 250;
/**
 * The 250 ms tick calls `load` each time; this is how old the last call must be before it asks
 * again.
 */
const FRESH = 10_000;
const PAUSE = { clans: 350, emblems: 300 };
const STAGE = { x: 150, y: 138, scale: 2.2, limits: { maxH: 92, maxW: 120, maxS: 3 } };

const BACK = html`<button type="button" class="ov-btn cl-back" data-act="close">Volver</button>`;
const ABOUT = "Únete a un clan o crea el tuyo: chat propio, rangos y vuestra etiqueta junto al nombre.";
const NEED = "Necesitas una cuenta para los clanes.";

/**
 * Outlives the screen: `open` resets the tab and the draft, while the search and the last `info`
 * stay. `search` is null until an answer has come, which makes `render` ask for one.
 */
const state: ClanState = {
  info: null,
  search: null,
  q: "",
  tab: "members",
  emq: "",
  draft: null,
  newOpen: true,
};

let timer = 0;
let searchTimer = 0;
let loadedAt = 0;
/**
 * The markup last drawn, so that `render` can leave an unchanged page alone. Emptying it forces
 * the next drawing.
 */
let shown = "";
let isListening = false;

const actions = heard({
  close,
  login() {
    close();
    G.Account.ui?.show("welcome");
  },
  chat() {
    close();
    G.Chat?.open("c");
  },
  tab({ dataset }) {
    state.tab = dataset.value as ClanTab; // its buttons name tabs
    frame.say("");
    render();
  },
  newopen({ dataset }) {
    state.newOpen = dataset.value === "1";
    render();
  },
  ask: ({ dataset }) => void join(Number(dataset.id)),
  accept: ({ dataset }) => void change(() => G.Account.clanRespond(Number(dataset.id), true), "¡Hecho!"),
  reject: ({ dataset }) => void change(() => G.Account.clanRespond(Number(dataset.id), false)),
  cancel: ({ dataset }) => void change(() => G.Account.clanCancel(Number(dataset.id)), "Invitación retirada."),
  leave: () => void leave(),
  kick: ({ dataset: { id = "", value = "" } }) => void kick(id, value),
  lead: ({ dataset: { id = "", value = "" } }) => void handOver(id, value),
  role({ dataset: { id = "", value } }) {
    if (value === "officer") void change(() => G.Account.clanRole(id, value), "Ahora es oficial.");
    else void change(() => G.Account.clanRole(id, "member"), "Ya no es oficial.");
  },
  // `dataset` holds texts, and "0" is as true as "1": hence the comparison.
  sopen: ({ dataset }) => setDraft({ open: dataset.value === "1" }),
  sfloor: ({ dataset }) => setDraft({ min_floor: Number(dataset.value) }),
  scolor: ({ dataset }) => setDraft({ color: dataset.value }),
  semblem: ({ dataset }) => setDraft({ emblem: dataset.value }),
  save: () => void save(),
  disband: () => void disband(),
});

const frame = overlayFrame({ id: "clan-ui", sheet, covers: () => true, escape: close, actions });
/**
 * A refusal with `requisito` and floor 10 names that floor. Without a floor, or with 0, the
 * general sentence for the code is used.
 */
const ask = asker(frame, ({ error, min_floor }) =>
  error === "requisito" && min_floor ? `Ese clan pide haber llegado a la planta ${min_floor}.` : CLAN_REFUSALS[error],
);
const find = <Found extends HTMLElement>(selector: string) => frame.element.querySelector<Found>(selector);
const typed = (id: string) => find<HTMLInputElement>(`#${id}`)?.value.trim() ?? "";

/**
 * The chat's copy comes first. The own one serves while there is no chat or it has not loaded yet.
 */
const newestInfo = (): ClanInfo | null => G.Chat?.clanInfo() ?? state.info;

function alerts(): number {
  const info = newestInfo();
  return info ? info.invites.length + waitingFor(info.clan) : 0;
}

/**
 * The frame opens before `render`, which does nothing on a closed one. A former `info` is shown at
 * once, and the forced `load` replaces it when the answer is there.
 */
function open(): void {
  if (!isListening) listen();
  set(state, { tab: "members", draft: null });
  frame.open();
  render();
  void load(true);
  page.stop(timer);
  timer = page.every(EVERY, tick);
}

function close(): void {
  page.stop(timer);
  shown = "";
  frame.close();
}

function tick(): void {
  frame.place();
  paintFaces(frame.element);
  if (!page.hidden()) void load();
}

function content(): Markup {
  if (!isMember()) return gate(ABOUT, NEED);
  const { info } = state;
  if (!info) return html`<div class="ov-gate"><p>Cargando...</p></div>`;
  return info.clan ? ownClanPage(state, info.clan, info) : noClanPage(state, info);
}

function render(): void {
  if (!frame.isOpen) return;
  // A drawing without a clan and without results starts a search. `search` fills the list itself
  // and does not call `render`, so the two cannot chase each other.
  if (isMember() && state.info && !state.info.clan && !state.search) void search();
  const markup = html`<div class="ov-stage cl-page" role="dialog" aria-label="Clan"><h1 class="ov-title">Clan</h1>
    ${content()}<p class="ov-status" role="status"></p>${BACK}</div>`;
  // `load` draws after each answer; where that changes nothing, the fields, the focus and the
  // running stage are left as they are.
  if (markup.text === shown) return;
  shown = markup.text;
  frame.refill(markup);
  paintFaces(frame.element);
  const stage = find<HTMLCanvasElement>(".cl-card canvas");
  if (stage) playArena(stage, STAGE);
}

async function load(force = false): Promise<void> {
  if (!isMember() || (!force && page.time() - loadedAt < FRESH)) return;
  // Set before the call, so the ticks during it do not start more. A failed call also waits out
  // the 10 s and leaves the former `info` in place.
  loadedAt = page.time();
  const answer = await G.Account.clanInfo().catch(() => null);
  if (answer?.ok) state.info = answer;
  render();
  // `newestInfo` prefers the chat's copy, which would otherwise stay behind this answer.
  G.Chat?.reloadClan();
}

async function search(): Promise<void> {
  const { q } = state;
  const answer = await G.Account.clanSearch(q).catch(() => null);
  // Drops an answer that the typing has overtaken: when `lu` is answered after the field has
  // become `luz`, the result no longer fits.
  if (!answer?.ok || q !== state.q) return;
  state.search = answer.clans ?? [];
  const list = find("#cl-found");
  if (!list || !state.info) return;
  // Only the list is replaced, so the search field keeps its caret. `shown` does not learn of it.
  list.innerHTML = foundClans(state, state.info).text;
  paintFaces(list);
}

/** Makes a change, and shows what has become of the clan. */
const change: Ask = async (call, told) => {
  // The clan is loaded again after a refusal too, as that may mean that the page is out of date.
  const isMade = await ask(call, told);
  await load(true);
  return isMade;
};

/** What was typed has served. */
function emptyFields(): void {
  const fields = frame.element.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>("input, textarea");
  for (const field of fields) field.value = field.defaultValue;
}

async function found(): Promise<void> {
  const [name, tag, desc] = ["name", "tag", "desc"].map((part) => typed(`cl-new-${part}`));
  // The tag is sent in capitals, `luz` as `LUZ`. Whether the clan is open comes from `state`,
  // because buttons set it and not a field.
  const create = () => G.Account.clanCreate(name, tag.toUpperCase(), desc, state.newOpen);
  if (await ask(create, "¡Clan creado!")) set(state, { tab: "settings", draft: null });
  await load(true);
}

async function invite(): Promise<void> {
  const name = typed("cl-invite");
  if (!name) return;
  G.I18n.keep(name);
  const told = ({ joined }: { joined: boolean }) =>
    joined ? `${name} ya está en el clan.` : `Invitación enviada a ${name}.`;
  if (await ask(() => G.Account.clanInvite(name), told)) emptyFields();
  await load(true);
}

async function join(clan: number): Promise<void> {
  await ask(
    () => G.Account.clanRequest(clan),
    ({ joined }) => (joined ? "¡Ya estás dentro del clan!" : "Solicitud enviada: el clan decidirá."),
  );
  // Null makes the next `render` search again, unless the player is now in a clan.
  state.search = null;
  shown = ""; // the list of clans has changed since by itself
  await load(true);
}

async function leave(): Promise<void> {
  const { clan } = state.info ?? {};
  if (!clan) return;
  const next = clan.leader
    ? "Un oficial (o el miembro más antiguo) pasará a ser el líder."
    : "Podrás unirte a otro clan cuando quieras.";
  // Being the last member outweighs being the leader: with one member left nobody can take over,
  // and the clan goes.
  const body = [clan.members.length < 2 ? "Eres el único miembro: el clan desaparecerá." : next];
  // Without `G.Confirm` the answer is undefined, so nothing happens unasked.
  if (!(await G.Confirm?.ask({ title: "Salir del clan", body, yes: "Salir", danger: true }))) return;
  await ask(() => G.Account.clanLeave(), "Has salido del clan.");
  set(state, { search: null, draft: null });
  await load(true);
}

async function kick(id: string, name: string): Promise<void> {
  const body = [withNames("¿Echar a {0} del clan?", name)];
  if (!(await G.Confirm?.ask({ title: "Echar del clan", body, yes: "Echar", danger: true }))) return;
  await change(() => G.Account.clanKick(id));
}

async function handOver(id: string, name: string): Promise<void> {
  const body = [withNames("{0} pasará a ser el líder del clan y tú quedarás de oficial.", name)];
  if (!(await G.Confirm?.ask({ title: "Nuevo líder", body, yes: "Hacer líder" }))) return;
  await change(() => G.Account.clanTransfer(id));
}

async function save(): Promise<void> {
  const { draft, info } = state;
  if (!draft || !info?.clan) return;
  const changes = changesOf(draft, info.clan);
  // After a refusal the draft stays, and with it the player's changes.
  if (await ask(() => G.Account.clanUpdate(changes), "Cambios guardados.")) {
    state.draft = null;
    emptyFields();
  }
  await load(true);
}

async function disband(): Promise<void> {
  const agreed = await G.Confirm?.ask({
    title: "Disolver el clan",
    yes: "Disolver",
    danger: true,
    wait: 3,
    body: ["Todos los miembros saldrán del clan y el nombre quedará libre. No se puede deshacer."],
  });
  if (!agreed) return;
  await ask(() => G.Account.clanDisband(), "Clan disuelto.");
  set(state, { search: null, draft: null });
  await load(true);
}

function setDraft(change: Partial<Draft>): void {
  if (state.draft) Object.assign(state.draft, change);
  render();
}

/**
 * Draws the emblems alone, after the pause in typing, so that the field with the search text is
 * not replaced.
 */
function showEmblems(): void {
  const list = find(".cl-emblems");
  const { draft, info } = state;
  if (!list || !draft || !info?.clan) return;
  list.innerHTML = html`${emblemButtons(state, draft, info.clan)}`.text;
  paintFaces(list);
}

function onTyping({ target }: Event): void {
  const { id, value, dataset } = target as HTMLInputElement; // fields alone are typed in
  // `data-draft` names the member of the draft that the field fills. Nothing is drawn here, so
  // typing goes on undisturbed.
  if (dataset.draft && state.draft) Object.assign(state.draft, { [dataset.draft]: value });
  if (id !== "cl-q" && id !== "cl-emq") return;
  // One timer serves both fields. Three keys 100 ms apart lead to a single clan search, 350 ms
  // after the last; `state.q` changes at once, which lets `search` recognise late answers.
  page.stop(searchTimer);
  if (id === "cl-q") {
    state.q = value;
    searchTimer = page.after(PAUSE.clans, () => void search());
  } else {
    state.emq = value;
    searchTimer = page.after(PAUSE.emblems, showEmblems);
  }
}

function listen(): void {
  isListening = true;
  followScrolling(frame.element);
  frame.element.addEventListener("input", onTyping);
  frame.element.addEventListener("submit", (event) => {
    event.preventDefault();
    G.Audio.select();
    // Forms of two kinds arrive here: one marked `create` founds a clan, and any other sends an
    // invitation.
    void ((event.target as HTMLElement).dataset.does === "create" ? found() : invite());
  });
}

export function setupClan(): void {
  if (!page.live) return;
  G.Clan = {
    open,
    close,
    get isOpen() {
      return frame.isOpen;
    },
    info: newestInfo,
    alerts,
  };
}
