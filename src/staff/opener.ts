/**
 * `G.AdminPanel`: the way into the staff's panel, and what modules need that add a tab to it. The panel itself is fetched
 * once somebody turns out to be of the staff: players never load it.
 */
import type { Account } from "../account/account";
import { escaped } from "../account/overlay/html";
import { page } from "../core/page";
import { G, wrap } from "../namespace";
import { num } from "./formats";
import { type IconName, icon } from "./icons";
import type { AdminTab } from "./tab";

export interface AdminPanelModule {
  readonly isOpen: boolean;
  open(): void;
  close(): void;
  /** Whoever has something for the staff to look after appends a tab. */
  readonly ext: { readonly tabs: AdminTab[] };
  rerender(): void;
  toast(text: string): void;
  /** For whatever players or the backend wrote, on its way into markup. */
  esc(value: unknown): string;
  num(value: number | null | undefined): string;
  /** As markup. */
  icon(name: IconName, size?: number, colour?: string): string;
  root(): HTMLElement | null;
  acc(): Account;
}

declare module "../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    AdminPanel?: AdminPanelModule;
  }
}

const LOOK_EVERY = 1000;
const MOST_LOOKS = 91;

/** With "#admin" in the address the panel opens as soon as the player's role is known. */
function openFromAddress(open: () => void): void {
  if (!/^#admin$/i.test(location.hash)) return;
  let looks = 0;
  const timer = page.every(LOOK_EVERY, () => {
    const isAllowed = G.Account.hasPanel();
    if (isAllowed || ++looks === MOST_LOOKS) page.stop(timer);
    if (isAllowed) open();
  });
}

export function setupStaffPanel(): void {
  if (!page.live) return;
  let panel: typeof import("./tabs") | null = null;

  const load = async () => (panel ??= await import("./tabs"));

  async function open(): Promise<void> {
    if (!G.Account.hasPanel()) {
      G.Account.toast("Solo para administradores y moderadores");
      return;
    }
    try {
      (panel ?? (await load())).open();
    } catch (error) {
      console.error(error);
      G.Account.toast("No se pudo cargar el panel");
    }
  }

  G.AdminPanel = {
    get isOpen() {
      return panel?.isOpen() ?? false;
    },
    open: () => void open(),
    close: () => panel?.close(),
    ext: { tabs: [] },
    rerender: () => panel?.redraw(),
    toast: (text) => (panel ? panel.tell(text) : G.Account.toast(text)),
    esc: (value) => escaped(String(value ?? "")),
    num,
    icon: (name, size, colour) => icon(name, size, colour).text,
    root: () => document.getElementById("admin-ui"),
    acc: () => G.Account,
  };
  wrap(
    G.Account,
    "checkAdmin",
    (former) =>
      async function (this: Account) {
        const answer = await former.call(this);
        if (this.hasPanel()) await load().catch(console.warn); // it then opens at once
        return answer;
      },
  );
  openFromAddress(G.AdminPanel.open);
}
