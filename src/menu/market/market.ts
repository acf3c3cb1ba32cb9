/**
 * `G.Shop`: the market, where players spend gold tickets by day and medals by night. What it shows lies in `view.ts`,
 * its pages stand beside it; here it opens, asks the backend and does what players press.
 */
import pageSheet from "../../../styles/overlays/market.css?inline";
import choiceSheet from "../../../styles/overlays/market-choice.css?inline";
import dialogSheet from "../../../styles/overlays/market-dialogs.css?inline";
import sideSheet from "../../../styles/overlays/market-side.css?inline";
import nightSheet from "../../../styles/overlays/night-market.css?inline";
import { failureText, overlayFrame } from "../../account/overlay/frame";
import { page } from "../../core/page";
import { G, set } from "../../namespace";
import { heard } from "../../net/overlay-kit";
import { isWearable } from "./buy-dialog";
import { choiceList } from "./choice-tab";
import { runClocks, untilDay, untilNight } from "./clocks";
import { brokenPage, JOY_LASTS, marketPage } from "./page";
import { paintPictures } from "./pictures";
import { showToast } from "./toast";
import { type Dialog, itemOf, type MarketTab, type MarketView, nightItemOf, view, wareTexts } from "./view";

export interface MarketModule {
  /** On the tab that was last shown, if none is named. */
  open(tab?: MarketTab): void;
  close(): void;
  readonly isOpen: boolean;
  readonly tab: MarketTab;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Shop?: MarketModule;
  }
}

const SHEETS = [pageSheet, sideSheet, choiceSheet, dialogSheet, nightSheet];
const EVERY = 33;
/** Milliseconds from a day's or night's end to the question what comes next. The backend's clock may be behind: each further one waits twice as long. */
const AFTERWARDS = { first: 1500, most: 60_000 };

/** The answer, or why there is none. */
async function settled<Value>(call: Promise<Value>): Promise<{ value?: Value; failure: string }> {
  try {
    return { value: await call, failure: "" };
  } catch (error) {
    return { failure: failureText(error) };
  }
}

let timer = 0;
let isAsked = false;
/** Something came by itself, and shows as soon as nobody is in the middle of something. */
let hasNews = false;
/** The tabs have not been there yet since it opened. */
let isNew = false;
/** Whose market `view` holds. */
let customer = "";
/** What had the focus under the dialog. */
let below = "";
const waits = { dayReload: AFTERWARDS.first, nightReload: AFTERWARDS.first };

const onPress: Record<string, (value: string) => void> = {
  close,
  login() {
    close();
    G.Account.cardAction();
  },
  retry: () => void loadMarket(),
  tab(tab) {
    show({ tab: tab as MarketTab }); // its buttons carry nothing else
    if (tab === "brigand") void loadNight();
  },
  reg: (reg) => show({ reg }),
  pick: (pick) => show({ pick }),
  rfilt: (filter) => show({ nightFilter: filter as MarketView["nightFilter"] }),
  buy: (id) => ask({ kind: "buy", id }),
  rbuy: (id) => ask({ kind: "rbuy", id }),
  gift: () => void act(collectGift),
  equip: (id) => void act(() => equip(id, true)),
  unequip: (id) => void act(() => equip(id, false)),
  redeem: () => void act(redeem),
  "m-cancel": closeDialog,
  "m-ok": agree,
};

const frame = overlayFrame({
  id: "shop-ui",
  sheet: SHEETS.join("\n"),
  escapesBeside: true,
  covers: () => true,
  escape: () => (view.modal ? closeDialog() : close()),
  actions: heard(
    Object.fromEntries(
      Object.entries(onPress).map(([name, press]) => [name, ({ dataset }) => press(dataset.value ?? "")]),
    ),
  ),
});
const find = <Found extends HTMLElement>(selector: string) => frame.element.querySelector<Found>(selector);
const focusOn = (id: string) => document.getElementById(id)?.focus({ preventScroll: true });

function open(tab = view.tab): void {
  if (frame.isOpen) {
    show({ tab });
    return;
  }
  set(view, { tab, t0: page.now(), modal: null, joy: null, wrapIn: true, dlgKey: null });
  frame.open();
  frame.element.onmousedown = keepFocus;
  timer = page.every(EVERY, tick);
  isNew = true;
  welcome();
  draw();
}

function close(): void {
  page.stop(timer);
  view.modal = null;
  frame.close();
}

/** What another player saw or chose is nobody's business. */
function welcome(): void {
  const { id = "" } = G.Account.user ?? {};
  if (id !== customer) set(view, { st: null, night: null, pick: null });
  customer = id;
  if (G.Account.canShop()) void loadMarket();
  else view.st = null;
}

function draw(): void {
  isAsked = hasNews = false;
  if (!frame.isOpen) return;
  try {
    frame.refill(marketPage());
    followSearch();
    if (isNew && find(".sh-tabs")) focusOnTab();
  } catch (error) {
    console.error("Mercado:", error);
    frame.fill(brokenPage());
  }
  tick();
}

function focusOnTab(): void {
  isNew = false;
  if (document.activeElement === document.body) focusOn(`sh-tab-${view.tab}`);
}

/** Several wishes of a moment are one drawing. */
function render(): void {
  if (!isAsked) queueMicrotask(draw);
  isAsked = true;
}

/** Drawn anew, the page would take the field from whoever types, and the button from under a finger. */
const isInHand = (): boolean => document.activeElement?.id === "sh-q" || frame.element.matches(":active");

function renderLater(): void {
  hasNews = true;
}

function tick(): void {
  const { element } = frame;
  paintPictures(element, page.now());
  runClocks(element);
  showToast(element);
  if (hasNews && !isInHand()) render();
  if (view.st) follow("dayReload", untilDay(), loadMarket);
  if (view.night && view.tab === "brigand") follow("nightReload", untilNight(), loadNight);
}

function follow(reload: keyof typeof waits, left: number, load: () => Promise<void>): void {
  if (view[reload]) return;
  const wait = waits[reload];
  waits[reload] = left > 0 ? AFTERWARDS.first : Math.min(2 * wait, AFTERWARDS.most);
  if (left > 0) return;
  view[reload] = true;
  page.after(wait, () => {
    view[reload] = false;
    void load();
  });
  // Its button names a price of yesterday.
  if (reload === "dayReload" && wait === AFTERWARDS.first && view.modal?.kind === "buy") closeDialog();
}

function followSearch(): void {
  const field = find<HTMLInputElement>("#sh-q");
  field?.addEventListener("input", () => {
    view.q = field.value;
    const list = find(".sh-found");
    if (list) list.innerHTML = choiceList().text;
    tick();
  });
}

async function loadMarket(): Promise<void> {
  const asking = customer;
  set(view, { loading: !view.st, err: "" });
  renderLater();
  const answer = await settled(G.Account.shopState());
  if (asking !== customer) return;
  Object.assign(view, answer.value ? { st: answer.value } : { err: answer.failure }, { loading: false });
  renderLater();
  void loadNight();
}

async function loadNight(): Promise<void> {
  const asking = customer;
  const answer = await settled(G.Account.brigandState());
  if (asking !== customer) return;
  Object.assign(view, answer.value ? { night: answer.value, nightErr: "" } : { nightErr: answer.failure });
  renderLater();
}

function fail(error: unknown): void {
  G.Account.toast(failureText(error));
  G.Audio.error();
}

/** Calls the backend, one such task at a time. */
async function act(task: () => Promise<void>): Promise<void> {
  below = document.activeElement?.id || below;
  await frame.run(task, fail); // held back, buttons lose the focus
  draw();
  if (document.activeElement === document.body) focusOn(view.modal ? "sh-ok" : below);
}

function celebrate(picture: string, told: string): void {
  view.joy = { picture, at: page.now() };
  page.after(JOY_LASTS, renderLater);
  G.Account.toast(told);
  G.Audio.confirm();
}

/** What follows a purchase may fail by itself: the purchase stands. */
async function wear(change: () => Promise<unknown>): Promise<void> {
  await change().catch(fail);
  view.st = await G.Account.shopState().catch(() => view.st);
}

async function buy(id: string): Promise<void> {
  const item = itemOf(id);
  if (!item) return;
  const { name } = wareTexts(id);
  view.st = await G.Account.shopBuy(id);
  celebrate(`bare:${id}`, `¡${name} es tuyo!`);
  render();
  const { kind, data } = item;
  if (isWearable(kind)) await wear(() => G.Account.shopEquip(kind, data.key ?? null));
  if (kind === "choice") view.tab = "choice";
}

async function buyAtNight(id: string): Promise<void> {
  const item = nightItemOf(id);
  if (!item) return;
  const { name } = wareTexts(id);
  view.night = await G.Account.brigandBuy(id);
  celebrate(`bd:${id}`, `¡${name} es tuyo!`);
  render();
  const { kind, data } = item;
  await wear(() =>
    kind === "avatar" ? G.Account.setAvatar(data.dex ?? "") : G.Account.shopEquip(kind, data.key ?? null),
  );
}

async function collectGift(): Promise<void> {
  const { amount, streak, state } = await G.Account.shopGift();
  view.st = state;
  view.modal = { kind: "gift", amount, streak };
  G.Audio.confirm();
}

async function redeem(): Promise<void> {
  const char = G.charById(view.pick ?? "");
  if (!char) return;
  const { state } = await G.Account.choiceRedeem(char.id);
  set(view, { st: state, pick: null });
  celebrate(`sk:${char.dex}`, `¡${char.name} ya es tuyo!`);
}

/** Costumes are worn on this device's word, everything else on the backend's. */
async function equip(id: string, isOn: boolean): Promise<void> {
  const item = itemOf(id);
  if (!item) return;
  const { kind, data } = item;
  const key = (isOn && data.key) || null;
  if (kind === "skin") {
    const base = G.Skins.SKINS[data.key ?? ""]?.base;
    if (base) G.Skins.setPick(base, key);
    G.Account.toast(isOn ? G.I18n.tc("Puesto", "Puesto·equipado") : "Quitado");
  } else if (isWearable(kind)) {
    view.st = await G.Account.shopEquip(kind, key);
    G.Account.toast(isOn ? "Equipado" : "Quitado");
  }
  G.Audio.confirm();
}

function ask(dialog: Dialog): void {
  below = document.activeElement?.id ?? "";
  view.modal = dialog;
  draw();
  focusOn(find("#sh-ok:enabled") ? "sh-ok" : "sh-no");
}

/** A press beside a dialog's buttons leaves the focus on them, for the keys. */
function keepFocus(event: MouseEvent): void {
  if (view.modal && !(event.target as Element).closest("button")) event.preventDefault();
}

function closeDialog(): void {
  view.modal = null;
  draw();
  focusOn(below);
}

function agree(): void {
  const dialog = view.modal;
  view.modal = null;
  draw();
  if (dialog?.kind === "buy") void act(() => buy(dialog.id));
  if (dialog?.kind === "rbuy") void act(() => buyAtNight(dialog.id));
}

function show(change: Partial<MarketView>): void {
  Object.assign(view, change);
  render();
}

export function setupShop(): void {
  if (!page.live) return;
  G.Shop = {
    open,
    close,
    get isOpen() {
      return frame.isOpen;
    },
    get tab() {
      return view.tab;
    },
  };
  // The gate opens by itself once the account is there.
  G.Account.onChange(({ user }) => {
    if (frame.isOpen && G.Account.canShop() && user?.id !== customer) welcome();
  });
}
