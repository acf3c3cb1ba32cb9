/**
 * What carries a room between its pages: named topics with broadcasts and a shared list of who is there. The relay's
 * channels and those of the hosted backend look alike from here.
 */

export type ChannelStatus = "SUBSCRIBED" | "CHANNEL_ERROR" | "TIMED_OUT";

/** Some transports report more than these. */
export type StatusHandler = (status: ChannelStatus | (string & {}), error?: { message?: string }) => void;

export interface ChannelOptions {
  config: {
    /** Nobody hears himself, and sending waits for nothing. */
    broadcast: { self: false; ack: false };
    presence?: { key: string };
  };
}

/** From each page's key to its records, one for each connection. */
export type PresenceState = Record<string, unknown[]>;

export interface Broadcast {
  type: "broadcast";
  event: string;
  payload: unknown;
}

export interface RealtimeChannel {
  /** Runs when the whole new list is in place. */
  on(kind: "presence", filter: { event: "sync" }, run: () => void): this;
  on(kind: "broadcast", filter: { event: string }, run: (message: { payload: unknown }) => void): this;
  /** May report more than once: a transport that found its way back joins again. */
  subscribe(report?: StatusHandler): this;
  track(meta: object): Promise<unknown>;
  untrack(): Promise<unknown>;
  send(message: Broadcast): Promise<unknown>;
  presenceState(): PresenceState;
  /** Keys of those who are not there because their line broke: they may find back. Not every transport knows. */
  lost?: readonly string[];
}

export interface Transport {
  channel(topic: string, options: ChannelOptions): RealtimeChannel;
  removeChannel(channel: RealtimeChannel): unknown;
}

declare module "../../../backend/client" {
  /** The backend built into the game carries nothing between pages. */
  interface BackendClient extends Partial<Transport> {}
}
