/** Set-ups, in order: playing together. */
import { setupChat } from "../net/chat/chat";
import { setupClan } from "../net/clan/clan";
import { setupCoop } from "../net/coop/coop";
import { setupCoopDedicated } from "../net/coop/dedicated";
import { setupDirect } from "../net/coop/direct";
import { setupCoopEntrances } from "../net/coop/entrances";
import { setupCoopArgs } from "../net/coop/event-args";
import { setupCoopGhosts } from "../net/coop/ghosts";
import { setupCoopLobby } from "../net/coop/lobby";
import { setupCoopNetStatus } from "../net/coop/net-status";
import { setupCoopPlayback } from "../net/coop/playback";
import { setupCoopPrediction } from "../net/coop/prediction";
import { setupCoopRecorder } from "../net/coop/recorder";
import { setupRelay } from "../net/coop/relay";
import { setupRelayLink } from "../net/coop/relay-link";
import { setupRelayRegions } from "../net/coop/relay-regions";
import { setupCoopRemotes } from "../net/coop/remote-input";
import { setupCoopReplay } from "../net/coop/replay";
import { setupCoopRooms } from "../net/coop/rooms";
import { setupCoopRuns } from "../net/coop/runs";
import { setupCoopSeats } from "../net/coop/seats";
import { setupCoopSnapshots } from "../net/coop/snapshot";
import { setupCoopWatch } from "../net/coop/watch";
import { setupCoopWishes } from "../net/coop/wishes";
import { setupFriends } from "../net/friends/friends";
import { setupInviteCard } from "../net/friends/invite-card";

export function net(): void {
  setupRelay();
  setupRelayRegions();
  setupRelayLink();
  setupDirect();

  setupCoop();
  setupCoopRooms();
  setupCoopSeats();
  setupCoopWatch();
  setupCoopRuns();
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

  setupFriends();
  setupInviteCard();
  setupChat();
  setupClan();
}
