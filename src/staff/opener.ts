/** The way into the staff's panel. The panel itself is fetched when one of them opens it: players never load it. */
import { page } from "../core/page";
import { G } from "../namespace";

export interface AdminPanelModule {
  readonly isOpen: boolean;
  open(): void;
  close(): void;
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

  async function open(): Promise<void> {
    if (!G.Account.hasPanel()) {
      G.Account.toast("Solo para administradores y moderadores");
      return;
    }
    try {
      panel ??= await import("./tabs");
      panel.open();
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
  };
  openFromAddress(G.AdminPanel.open);
}
