/** Set-ups, in order: playing together. */
import { setupChat } from "../net/chat/chat";
import { setupClan } from "../net/clan/clan";
import { setupCoop } from "../net/coop/coop";
import { setupCoopGhosts } from "../net/coop/guest/ghosts";
import { setupCoopPlayback } from "../net/coop/guest/playback";
import { setupCoopPrediction } from "../net/coop/guest/prediction";
import { setupCoopReplay } from "../net/coop/guest/replay";
import { setupCoopWishes } from "../net/coop/guest/wishes";
import { setupCoopArgs } from "../net/coop/host/event-args";
import { setupCoopRecorder } from "../net/coop/host/recorder";
import { setupCoopRemotes } from "../net/coop/host/remote-input";
import { setupDirect } from "../net/coop/lines/direct";
import { setupRelay } from "../net/coop/lines/relay";
import { setupRelayLink } from "../net/coop/lines/relay-link";
import { setupRelayRegions } from "../net/coop/lines/relay-regions";
import { setupCoopLobby } from "../net/coop/lobby/lobby";
import { setupCoopNetStatus } from "../net/coop/net-status";
import { setupCoopDedicated } from "../net/coop/room/dedicated";
import { setupCoopEntrances } from "../net/coop/room/entrances";
import { setupCoopRooms } from "../net/coop/room/rooms";
import { setupCoopRuns } from "../net/coop/room/runs";
import { setupCoopSeats } from "../net/coop/room/seats";
import { setupCoopWatch } from "../net/coop/room/watch";
import { setupCoopSnapshots } from "../net/coop/snapshot/snapshot";
import { setupFriends } from "../net/friends/friends";
import { setupInviteCard } from "../net/friends/invite-card";

/**
 * Readies playing together in three steps: the lines between players, then co-op on top of them,
 * then friends, chat and clan. It runs ninth in the second half, so the game, the menus and the
 * modes are there to be used or wrapped at set-up. Nothing before this chapter may use it except
 * by looking it up on call.
 */
export function net(): void {
  // The lines come first, so co-op may use them at set-up; a line that needs co-op has to look it
  // up when called.
  setupRelay();
  setupRelayRegions();
  setupRelayLink();
  setupDirect();

  // Stays ahead of the rest of co-op, which may build on it at set-up.
  setupCoop();
  setupCoopRooms();
  setupCoopSeats();
  setupCoopWatch();
  setupCoopRuns();
  // The event arguments go before the recorder, and the recorder before the replay, so each may
  // use the one above it at set-up.
  setupCoopArgs();
  setupCoopRecorder();
  setupCoopReplay();
  setupCoopSnapshots();
  setupCoopRemotes();
  setupCoopWishes();
  setupCoopPlayback();
  setupCoopPrediction();
  setupCoopGhosts();
  setupCoopNetStatus();
  setupCoopEntrances();
  setupCoopDedicated();
  setupCoopLobby();

  // Friends come after co-op, so an invitation may refer to a room without a late look-up.
  setupFriends();
  setupInviteCard();
  setupChat();
  setupClan();
}
