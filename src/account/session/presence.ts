/** What the account does by itself while the page is open: it shows the player as present and keeps its news fresh. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { isSignedIn } from "../account";
import { callBackend } from "../calls";
import { pushSettings } from "../sync/settings";
import { sendUnlocks } from "../sync/unlocks";

const PLAYING = ["play", "pause", "inventory", "dead", "win"];
/** Milliseconds between looks at the profile, in a run and outside. */
const PROFILE_AGE = { playing: 120_000, resting: 45_000, returning: 3000 };
const MISSIONS_AGE = 60_000;
const SEATS = 4;

const isPlaying = (): boolean => PLAYING.includes(G.game?.state);

/** The shared room that friends can join now. */
function openRoom(): string | null {
  const { Coop } = G;
  if (!Coop.active || Coop.inRun || !Coop.code || !Coop.inRoom()) return null;
  return Coop.peers.length < SEATS ? Coop.code : null;
}

export function sendHeartbeat(): void {
  const room = openRoom();
  callBackend("glw_heartbeat", room ? { p_room: room } : {}, 8).catch(() => {});
}

function refresh(): void {
  void G.Account.refreshProfile();
  G.Account.fetchMissions().catch(() => {});
}

/** A room that opens or fills up is told at once. */
function watchRoom(): () => void {
  let told = "";
  return () => {
    const code = openRoom() ?? "";
    if (code === told || !G.Account.canFriends()) return;
    told = code;
    sendHeartbeat();
  };
}

function watchFriends(): () => void {
  let ticks = 0;
  return () => {
    if (page.hidden() || !G.Account.canFriends()) return;
    ticks++;
    if (ticks % 3 === 0) sendHeartbeat();
    if (ticks % (isPlaying() ? 6 : 2) === 0) G.Account.fetchFriends().catch(() => {});
  };
}

function watchProfile(): void {
  const { Account } = G;
  if (page.hidden() || !isSignedIn()) return;
  const playing = isPlaying();
  const age = playing ? PROFILE_AGE.playing : PROFILE_AGE.resting;
  if (page.time() - Account.refreshedAt < age) return;
  void Account.refreshProfile();
  const { fetchedAt = 0 } = Account.missions ?? {};
  if (!playing && page.time() - fetchedAt > MISSIONS_AGE) Account.fetchMissions().catch(() => {});
}

/** A device that was full may have room by now, and a backend that failed may be well. */
function sendAgain(): void {
  if (page.hidden()) return;
  void sendUnlocks();
  if (G.Account.unsentSettings) pushSettings();
}

function onReturn(): void {
  const isOld = page.time() - G.Account.refreshedAt > PROFILE_AGE.returning;
  if (!page.hidden() && isSignedIn() && isOld) refresh();
}

export function setupPresence(): void {
  page.every(3000, watchRoom());
  page.every(15_000, watchFriends());
  page.every(5000, watchProfile);
  page.every(15_000, sendAgain);
  page.listen("visibilitychange", onReturn);
  page.listen("focus", onReturn);
}
