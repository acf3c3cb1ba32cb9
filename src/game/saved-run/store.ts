/**
 * The one run that waits to be continued, and its way to and from the player's account. It lives in memory and on the
 * account; the device keeps nothing. Uploads are rare while a run is played, and a failed one is tried again. Which page
 * may save its run there, `saving.ts` tells.
 */
import { isFull } from "../../account/errors";
import { noteEnded } from "../../account/runs/ended";
import { page } from "../../core/page";
import { G, set } from "../../namespace";
import { savedRunId } from "../run/identity";
import { leavesRecord } from "./past";
import type { RunSave } from "./record";

export interface RunStoreModule {
  data: RunSave | null;
  /** Grows with every change of `data` here. */
  rev: number;
  /** The upload that is due. */
  timer: number | null;
  /** `data` has not reached the account yet. */
  dirty: boolean;
  /** It is on its way there. */
  sending: boolean;
  /** Whether the account's own copy is known, on its way, or out of reach, for the user `uid`. */
  loaded: boolean;
  loading: boolean;
  failed: boolean;
  uid: string | null;
  /** Who played `data`; null while nobody was signed in. */
  owner: string | null;
  /** The account's copy, set aside until the player chose between it and the run in play. */
  keepRemote: RunSave | null;
  /** Of the last upload. */
  lastSig: string | null;
  /** By wall clock. */
  lastUpAt: number;
  okAt: number;
  /** Failed uploads in a row. */
  failN: number;
  /** The last one failed because the device has no room left. */
  full: boolean;
  retry: number | null;
  _lastErr?: string;

  /** Whether a new run must wait until the account's saved run is known. */
  blocking(): boolean;
  /** Equal for records that differ only in clocks. */
  sig(record: RunSave): string;
  /** `owner` began the run; whoever is signed in, unless it is told. */
  put(record: RunSave, owner?: string | null): void;
  /** `urgent`: the page is going away. False when the run did not reach the account. */
  flush(urgent: boolean): Promise<boolean>;
  askConflict(): Promise<void>;
  clear(): void;
  /** The account is gone, and its run with it. */
  forget(): void;
  /** Once for each user. */
  load(): Promise<void>;
  /** Asks the account again, unless something here waits to be sent: the run may have been played on elsewhere. */
  refresh(): Promise<void>;
  /** The run was ended elsewhere. True when it was still held here. */
  dropEnded(run: string): boolean;
}

declare module "../../namespace" {
  interface Namespace {
    RunStore: RunStoreModule;
  }
}

/** Once the device kept the run; its copy moves to the account. */
const OLD_KEY = "gloomwell.run.v1";
/** Milliseconds between uploads of a run that changes, and of one that only grows older. */
const UPLOAD_EVERY = { changed: 40_000, same: 300_000 };
const SHORTEST_WAIT = 1500;
const WAIT_FOR_LOAD = 3000;
const RETRY = { first: 5000, doublings: 4, longest: 60_000 };
/** Failures before the console hears of it. */
const TELL_AFTER = 3;

const isUsable = (value: unknown): value is RunSave => (value as RunSave | null | undefined)?.v === 1;

const userId = (): string | null => G.Account.user?.id ?? null;

function isSameRun(a: RunSave, b: RunSave): boolean {
  if (a.id && b.id) return a.id === b.id;
  if (savedRunId(a) && savedRunId(a) === savedRunId(b)) return true;
  return Boolean(a.seed && a.seed === b.seed && a.player?.char === b.player?.char);
}

/** Reads the device's old copy for the last time. */
function takeOldCopy(): RunSave | null {
  const text = page.stored(OLD_KEY);
  if (text === null) return null;
  page.store(OLD_KEY, null);
  try {
    const old: unknown = JSON.parse(text);
    return isUsable(old) ? old : null;
  } catch {
    return null;
  }
}

function stop(timer: number | null): null {
  if (timer !== null) page.stop(timer);
  return null;
}

/** Somebody is signed in, and the store still knows another one's account. */
const isStranger = ({ uid }: RunStoreModule): boolean => userId() !== null && userId() !== uid;

function empty(store: RunStoreModule): void {
  store.timer = stop(store.timer);
  store.retry = stop(store.retry);
  set(store, { data: null, owner: null, dirty: false, lastSig: null, failN: 0 });
  store.rev++;
}

/** Somebody else is signed in than who began the run. */
const isElses = ({ owner }: RunStoreModule): boolean => owner !== null && userId() !== null && owner !== userId();

/** Each user has their own run. One that was played while nobody was signed in belongs to whoever comes next. */
function turnTo(store: RunStoreModule, user: string | null): void {
  set(store, { uid: user, loaded: false, failed: false, keepRemote: null });
  if (user && store.owner && store.owner !== user) empty(store);
}

/** Of two saves of one run the later one counts; the one in play goes on, so it is that, whatever the clocks say. */
function isLater(remote: RunSave, data: RunSave): boolean {
  if (G.game?.canSaveRun() && data.id === G.game.runId) data.at = Math.max(data.at, remote.at);
  return remote.at > data.at;
}

function sendAgain(store: RunStoreModule): void {
  store.dirty = true;
  void store.flush(false);
}

/** Of two runs the player kept the one in play. */
function giveUp(store: RunStoreModule, other: RunSave): void {
  const run = savedRunId(other);
  if (G.Account.hasEnded(run) || (store.data && isSameRun(store.data, other))) return;
  G.game.recordSave(other, store.uid);
  noteEnded(run);
}

/** What the account holds meets what was played here in the meantime. */
function meet(store: RunStoreModule, remote: RunSave | null, isNews: boolean): void {
  const { data, dirty } = store;
  const isSame = data !== null && remote !== null && isSameRun(remote, data);
  const isLate = isSame && isLater(remote, data);
  const isLost = isSame && remote.at < data.at; // ours was sent as the page was left, and never arrived
  if (data && !isLate && (dirty || isNews || isLost)) {
    if (remote && !isSame) {
      store.keepRemote = remote;
      void store.askConflict();
    } else if (dirty || isLost) sendAgain(store);
    return;
  }
  const old = takeOldCopy();
  set(store, { data: remote ?? old, owner: store.uid, dirty: false });
  if (!remote && old) sendAgain(store);
}

function noteFailure(store: RunStoreModule, error: unknown): void {
  const text = error instanceof Error ? error.message : String(error);
  store.failN++;
  store.full = isFull(error);
  store.retry = stop(store.retry);
  const wait = Math.min(RETRY.longest, RETRY.first * 2 ** Math.min(RETRY.doublings, store.failN - 1));
  store.retry = page.after(wait, () => store.dirty && store.flush(false));
  if (store.failN < TELL_AFTER || text === "offline" || text === store._lastErr) return;
  store._lastErr = text;
  console.warn(`Partida guardada: no se pudo subir: ${text}`);
}

async function upload(store: RunStoreModule, data: RunSave, urgent: boolean): Promise<boolean> {
  const { rev } = store;
  store.dirty = false;
  store.sending = true;
  store.retry = stop(store.retry);
  try {
    await G.Account.putRunSave(data, urgent);
  } catch (error) {
    if (store.rev === rev) store.dirty = true; // a newer record has a way of its own
    noteFailure(store, error);
    return false;
  } finally {
    store.sending = false;
  }
  store.lastSig = urgent ? null : store.sig(data); // whether an urgent one arrived, nobody knows
  store.lastUpAt = store.okAt = page.time();
  store.failN = 0;
  store.full = false;
  return true;
}

export function setupRunStore(): void {
  let loading = Promise.resolve();
  /** The account forgets an ended run; null while it has none to forget. */
  let clearing: Promise<void> | null = null;
  let uploaded = Promise.resolve(true);
  /** The run that ended here last. */
  let last = "";

  /** One too short for a record leaves no other trace. */
  function hasEnded(save: RunSave): boolean {
    const run = savedRunId(save);
    return G.Account.hasEnded(run) || (run === last && !leavesRecord(save));
  }

  function ask(): Promise<void> {
    store.loading = true;
    loading = fetchRun(userId());
    return loading;
  }

  async function fetchRun(user: string | null): Promise<void> {
    const { Account } = G;
    const { rev } = store;
    const remote = await Account.getRunSave().catch(() => undefined);
    const ended = isUsable(remote) && hasEnded(remote);
    if (ended) await Account.clearRunSave(savedRunId(remote)).catch(() => {}); // before another takes its place
    store.loading = false;
    if (userId() !== user) return store.load(); // the answer was for somebody who is gone
    store.failed = remote === undefined;
    if (store.failed) return;
    store.loaded = true;
    meet(store, isUsable(remote) && !ended ? remote : null, store.rev !== rev);
  }

  /** The account may hold another page's run by now. No new one of this page replaces it unseen. */
  async function clearThere(ended: string | undefined): Promise<void> {
    await Promise.all([clearing, G.Account.clearRunSave(ended || undefined).catch(() => {})]);
    if (store.loading || store.keepRemote || isStranger(store)) return;
    await ask();
    if (store.failed) store.loaded = false; // nothing is sent before it has answered
  }

  const store: RunStoreModule = {
    data: null,
    rev: 0,
    timer: null,
    dirty: false,
    sending: false,
    loaded: false,
    loading: false,
    failed: false,
    uid: null,
    owner: null,
    keepRemote: null,
    lastSig: null,
    lastUpAt: 0,
    okAt: 0,
    failN: 0,
    full: false,
    retry: null,

    blocking() {
      const { Account } = G;
      if (Account.status === "loading") return true;
      const isKnown = (store.loaded || store.failed) && !isStranger(store);
      return Account.status === "signedIn" && userId() !== null && !isKnown;
    },

    sig(record) {
      try {
        const { player } = record;
        const fx = Object.entries(player?.fx ?? {}).filter(([key]) => !key.endsWith("T"));
        return JSON.stringify({ ...record, at: 0, runT: 0, player: { ...player, fx: Object.fromEntries(fx) } });
      } catch {
        return String(Math.random()); // never the same as another
      }
    },

    put(record, owner) {
      const goesOn = store.data !== null && isSameRun(store.data, record);
      if (goesOn) record.at = Math.max(record.at || 0, (store.data?.at || 0) + 1); // clocks differ between devices
      store.owner = owner ?? userId() ?? (goesOn ? store.owner : null);
      store.data = record;
      store.rev++;
      store.dirty = true;
      store.timer = stop(store.timer);
      const isSame = store.lastSig !== null && store.lastSig === store.sig(record);
      const every = isSame ? UPLOAD_EVERY.same : UPLOAD_EVERY.changed;
      const wait = Math.max(SHORTEST_WAIT, every - (page.time() - store.lastUpAt));
      store.timer = page.after(wait, () => store.flush(false));
    },

    async flush(urgent) {
      store.timer = stop(store.timer);
      if (!urgent && clearing) await clearing; // it would take the new run along
      const isDue = store.dirty || (urgent && store.sending); // what is still on its way may end with the page
      if (!isDue || !store.data) return store.sending ? uploaded : true;
      if (!store.loaded || isStranger(store)) {
        store.load();
        if (!urgent) store.timer = page.after(WAIT_FOR_LOAD, () => store.flush(false));
        return false;
      }
      if (isElses(store)) return false;
      if (store.keepRemote) {
        store.dirty = false;
        return false;
      }
      uploaded = upload(store, store.data, urgent);
      return uploaded;
    },

    async askConflict() {
      const remote = store.keepRemote;
      if (!remote || !G.Confirm) return;
      const floor = (Math.trunc(Number(remote.floorIndex)) || 0) + 1; // stored by others, and shown as markup
      const keepsThis = await G.Confirm.ask({
        title: "Dos partidas guardadas",
        body: [
          G.game?.runToken
            ? `En tu cuenta hay una partida guardada (planta ${floor}) y estás jugando otra.`
            : `En tu cuenta hay una partida guardada (planta ${floor}) y estás jugando otra, empezada sin conexión.`,
          "Solo puede quedar una guardada. ¿Cuál conservas?",
        ],
        yes: "Guardar la actual",
        no: "Conservar la de la cuenta",
        sudden: true,
      });
      if (!keepsThis) return;
      const held = await G.Account.getRunSave().catch(() => null);
      if (store.keepRemote !== remote) return;
      store.keepRemote = null;
      if (isUsable(held)) giveUp(store, held); // in another tab it may have gone on meanwhile, or made way for a third one
      giveUp(store, remote);
      sendAgain(store);
    },

    clear() {
      const { keepRemote, data } = store;
      store.timer = stop(store.timer);
      store.data = keepRemote;
      store.keepRemote = null;
      store.owner = keepRemote && store.uid;
      store.rev++;
      store.dirty = false;
      page.store(OLD_KEY, null);
      if (!keepRemote && store.loaded && !isStranger(store)) {
        if (data) last = savedRunId(data);
        const own = clearThere(data ? last : G.game?.runId).finally(() => {
          if (clearing === own) clearing = null;
        });
        clearing = own;
      }
    },

    forget() {
      empty(store);
      set(store, { keepRemote: null, loaded: false, loading: false, failed: false });
    },

    async load() {
      if (store.loading) return loading;
      const user = userId();
      if (user !== store.uid) turnTo(store, user);
      if (!store.loaded) return ask();
    },

    async refresh() {
      const isKnown = store.loaded && !isStranger(store);
      if (!isKnown || store.loading) return store.load();
      if (G.Account.status !== "signedIn" || store.dirty || store.sending || store.keepRemote) return;
      return ask();
    },

    dropEnded(run) {
      if (!store.data || savedRunId(store.data) !== run) return false;
      empty(store);
      return true;
    },
  };
  G.RunStore = store;
}
