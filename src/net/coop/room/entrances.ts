/** The ways into a room: from the menu, from a friend's invitation, from the page's address. The lobby is their screen. */
import { userMessage } from "../../../account/errors";
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import type { LobbyView } from "../lobby/lobby";
import { LONGEST_NAME, type PeerMeta } from "../messages";
import { cleanRoomCode } from "./codes";

export interface CoopEntrances {
  /** Friends by id, with the room to which they were called, and when. */
  invited: Map<string, { code: string; t: number }>;
  /** The address has led into its room already. */
  addressDone: boolean;

  /** Whether the page's operator has set up what could carry a room. The development page offers it in any case. */
  allowed(): boolean;
  openLobby(): void;
  joinCode(code: string): void;
  createAndInvite(friendId: string): Promise<void>;
  inviteToRoom(friendId: string): Promise<void>;
  /** Development switches `coop` and `room`, once a page. */
  enterFromAddress(game: Game): void;
  /** Leaves any other room and opens this one; a host without a code gets a new one. */
  enterRoom(code: string | null, asHost: boolean): boolean;

  /** Accounts that live on this device alone have no friends elsewhere: their rooms show the code. */
  meetsByCode(): boolean;
  /** The name by which a player was last known. */
  defaultName(): string;
  /** In a room, and not in a run. */
  inRoom(): boolean;
  /** Whoever is ready changes nothing any more. */
  lockedReady(): boolean;
  /** Shows the others whom the player has chosen now. */
  syncChar(): void;
  /** A guest asks the dedicated server to begin. */
  requestStart(): boolean;
  /** The lobby's view, while it is open. */
  uiView(): LobbyView | null;
  uiRender(): void;
}

declare module "../coop" {
  interface Coop extends CoopEntrances {}
}

export const NAME_KEY = "gloomwell.coop.name";
export const NO_NET = "Sin conexión con el servidor: el cooperativo necesita internet.";

/** Who plays, and how they look. */
function chosen(game: Game): Pick<PeerMeta, "char" | "shiny" | "variant" | "skins" | "team"> {
  const char = game.selectedChar();
  return {
    char: char.id,
    shiny: game.wantsShiny(char),
    variant: game.wantsVariant(char),
    skins: G.Skins.active(),
    team: G.Team.specs(game),
  };
}

/** False, and said so, where nothing could carry a room. */
function isOnline(coop: Coop): boolean {
  if (G.Relay.configured() || coop.pickCarrier()) return true;
  G.CoopLobby?.show("msg", { msg: NO_NET, msgTitle: "Cooperativo" });
  return false;
}

export function setupCoopEntrances(): void {
  extend<Coop, CoopEntrances>(G.Coop, {
    invited: new Map(),
    addressDone: false,

    allowed() {
      return !page.globals.GLW_BUILD || G.Relay.configured() || Boolean(G.Supa.URL);
    },

    openLobby() {
      const { CoopLobby } = G;
      if (this.inRoom()) {
        this.syncChar();
        CoopLobby?.show("room");
        return;
      }
      if (!CoopLobby || !isOnline(this)) return;
      CoopLobby.name = this.defaultName();
      if (CoopLobby.name && !this.meetsByCode()) void CoopLobby.create();
      else CoopLobby.show("home");
    },

    joinCode(code) {
      if (this.inRun || !isOnline(this)) return;
      G.CoopLobby?.show("home");
      void G.CoopLobby?.join(code);
    },

    async createAndInvite(friendId) {
      if (this.inRun || !isOnline(this)) return;
      if (await G.CoopLobby?.create()) await this.inviteToRoom(friendId);
    },

    async inviteToRoom(friendId) {
      const { code } = this;
      if (!code) return;
      this.invited.set(friendId, { code, t: page.time() });
      this.uiRender();
      try {
        await G.Account.inviteFriend(friendId, code);
      } catch (error) {
        this.invited.delete(friendId);
        if (G.CoopLobby) G.CoopLobby.err = userMessage(error) ?? "No se pudo invitar";
        this.uiRender();
      }
    },

    enterFromAddress({ state }) {
      const { coop, room, name } = G.query;
      const { CoopLobby } = G;
      if (this.addressDone || !coop || !room || state !== "menu" || !CoopLobby) return;
      this.addressDone = true;
      CoopLobby.name = name || this.defaultName() || "Jugador";
      if (coop === "host") void CoopLobby.create(cleanRoomCode(room) || undefined);
      else void CoopLobby.join(room);
    },

    enterRoom(code, asHost) {
      this.closeRoom();
      const { game } = G;
      this.meta = {
        id: this.peerId,
        name: (G.CoopLobby?.name || this.defaultName()).slice(0, LONGEST_NAME),
        ...chosen(game),
        ready: asHost || G.query.coop === "join",
        host: asHost,
        rtc: G.Direct.enabled() ? 1 : 0,
        bot: G.Bot.active,
        ver: page.globals.GLW_BUILD ?? "",
        t: page.time(),
        ...(asHost ? { started: false, mode: game.preferredMode() } : {}),
      };
      return this.openRoomChannel(code ?? this.makeRoomCode(), asHost);
    },

    meetsByCode: () => G.Account.isMock && G.query.mockauth !== "1",

    defaultName() {
      return (G.query.name || G.Account?.user?.trainerName || page.stored(NAME_KEY) || "").slice(0, LONGEST_NAME);
    },

    inRoom() {
      return this.active && !this.inRun && this.code !== null;
    },

    lockedReady() {
      const isOwner = this.hasServer() && this.owner()?.id === this.peerId;
      return Boolean(this.meta?.ready) && !this.isHost && !isOwner;
    },

    syncChar() {
      const { meta } = this;
      if (!this.inRoom() || !meta || this.lockedReady()) return;
      const now = chosen(G.game);
      const { char, shiny, variant, skins, team } = meta;
      if (JSON.stringify(now) === JSON.stringify({ char, shiny, variant, skins, team })) return;
      Object.assign(meta, now);
      this.trackMeta();
    },

    requestStart() {
      if (!this.isClient || this.inRun || !this.hasServer()) return false;
      this.sendRoom("startreq", { id: this.peerId });
      return true;
    },

    uiView: () => (G.CoopLobby?.open ? G.CoopLobby.view : null),

    uiRender() {
      if (G.CoopLobby?.open) G.CoopLobby.render();
    },
  });
}
