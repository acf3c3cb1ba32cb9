/**
 * The game's own servers for shared runs. Here: what there is of them, how the link to one is doing, and what others ask.
 * Which region serves whom stands in `relay-regions.ts`, the socket and its channels in `relay-link.ts`.
 */
import { page } from "../../../core/page";
import { extend, G } from "../../../namespace";

export type RegionKey = "eu" | "use" | "usw" | "ap";

export interface RelayState {
  /** The server where no region is asked for; may be empty. */
  url: string;
  /** Those that are configured, in their order. */
  regions: RegionKey[];
  readonly info: Record<RegionKey, { letter: string; name: string }>;
  /** Where this page's rooms are made. */
  region: RegionKey | null;

  status: "idle" | "up" | "down";
  connected: boolean;
  downSince: number | null;
  /** The present link has worked before. */
  everUp: boolean;
  recoveredAt: number;
  /** Outages and recoveries of this page's life. */
  downs: number;
  recoveries: number;
}

export interface RelayStatus {
  configured(): boolean;
  enabled(): boolean;
  /** There are regions to choose from. */
  multi(): boolean;
  /** Length of the present outage. */
  downFor(): number;
  /** Down, or back for a moment only: whoever seems gone may still be there. */
  graceActive(): boolean;
  onStatus(listener: (status: "up" | "down") => void): void;
  /** What the link has met; only changes count. */
  setStatus(status: "up" | "down"): void;
  /** There is no link any more. */
  forgetLink(): void;
}

export interface Relay extends RelayState, RelayStatus {}

declare module "../../../namespace" {
  interface Namespace {
    Relay: Relay;
  }
}

const GRACE = 8000;

const INFO: RelayState["info"] = {
  eu: { letter: "E", name: "Europa" },
  use: { letter: "A", name: "América (Este)" },
  usw: { letter: "W", name: "América (Oeste)" },
  ap: { letter: "S", name: "Asia" },
};

const noLink = () => ({ status: "idle", connected: false, downSince: null, everUp: false }) as const;

export function setupRelay(): void {
  const listeners: ((status: "up" | "down") => void)[] = [];
  const state: RelayState = {
    url: "",
    regions: [],
    info: INFO,
    region: null,
    ...noLink(),
    recoveredAt: 0,
    downs: 0,
    recoveries: 0,
  };
  G.Relay = state as Relay; // the files beside this one add the rest before anybody calls
  extend<Relay, RelayStatus>(G.Relay, {
    configured() {
      return this.url !== "" || this.regions.length > 0;
    },

    enabled() {
      return this.configured();
    },

    multi() {
      return this.regions.length > 1;
    },

    downFor() {
      return this.status === "down" && this.downSince !== null ? page.now() - this.downSince : 0;
    },

    graceActive() {
      if (this.status === "down") return this.everUp;
      return this.recoveredAt > 0 && page.now() - this.recoveredAt < GRACE;
    },

    onStatus(listener) {
      listeners.push(listener);
    },

    setStatus(status) {
      if (status === this.status) return;
      if (status === "down") {
        this.downSince = page.now();
        this.downs++;
      } else {
        if (this.downSince !== null && this.everUp) {
          this.recoveredAt = page.now();
          this.recoveries++;
        }
        this.downSince = null;
        this.everUp = true;
      }
      this.status = status;
      this.connected = status === "up";
      for (const listener of listeners) {
        try {
          listener(status);
        } catch (error) {
          console.warn("[relay]", error);
        }
      }
    },

    forgetLink() {
      Object.assign(this, noLink());
    },
  });
}
