/**
 * A page that only hosts, run by a relay without anybody in front of it, and pages that join without a screen. Whoever
 * runs them calls these; a server's own page has no seat in the room.
 */
import type { MateSpec } from "../../../combat/team/choice";
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import { LONGEST_NAME, type PeerMeta } from "../messages";

export interface CoopDedicated {
  isDedicated: boolean;

  dedicatedServer(): boolean;
  serverHost(code: string, options?: { name?: string; ver?: string; region?: string }): boolean;
  /** Back to the room after a run. */
  serverReset(): boolean;
  joinHeadless(
    code: string,
    options?: { name?: string; char?: string; team?: MateSpec[]; ready?: boolean; bot?: boolean },
  ): boolean;
  setReady(ready: boolean): void;
  /** A guest of a dedicated server is not ready for the next run while it reads the last one's end. */
  restAfterRun(game: Game): void;
}

declare module "../coop" {
  interface Coop extends CoopDedicated {}
}

/** What both kinds of page say of themselves. */
const plainMeta = (id: string): PeerMeta => ({
  id,
  name: "",
  char: null,
  shiny: false,
  variant: 0,
  skins: [],
  team: [],
  ready: true,
  host: false,
  rtc: 0,
  bot: false,
  ver: page.globals.GLW_BUILD ?? "",
  t: page.time(),
});

export function setupCoopDedicated(): void {
  extend<Coop, CoopDedicated>(G.Coop, {
    isDedicated: false,

    dedicatedServer() {
      return this.isDedicated;
    },

    serverHost(code, { name = "Servidor", ver, region = "" } = {}) {
      this.isDedicated = true;
      this.closeRoom();
      const meta = plainMeta(this.peerId);
      const own = { name, host: true, dedicated: true, started: false, mode: "classic", region };
      this.meta = { ...meta, ...own, ver: ver ?? meta.ver };
      return this.openRoomChannel(code, true);
    },

    serverReset() {
      return this.isDedicated && this.active && this.backToRoom();
    },

    joinHeadless(code, { name = "Bot", char = G.CHARACTERS[0].id, team = [], ready = true, bot = false } = {}) {
      this.left = false;
      this.closeRoom();
      this.meta = { ...plainMeta(this.peerId), name: name.slice(0, LONGEST_NAME), char, team, ready, bot };
      return this.openRoomChannel(code, false);
    },

    setReady(ready) {
      if (!this.meta) return;
      this.meta.ready = ready;
      this.trackMeta();
    },

    restAfterRun({ state }) {
      const isOver = state === "dead" || state === "win";
      if (isOver && this.isClient && this.meta?.ready && this.hasServer()) this.setReady(false);
    },
  });
}
