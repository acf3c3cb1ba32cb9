/** The trail of footprints, or of their element, behind players who walk. It is followed from frame to frame. */
import type { Player } from "../../combat/player/player";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { numberOf } from "./footprints";

/** Where a player's last step was counted, and how many there were. */
interface Walk {
  x: number;
  y: number;
  steps: number;
}

const STRIDE = 28;
/** Farther than anybody walks in a frame: another room, or a teleport. */
const JUMP = 140;

/** Elements that show where one walks; the others leave no trace. */
const STEP_KINDS: ReadonlySet<string> = new Set(
  "fire water ice grass electric bug poison psychic ghost dark rock ground flying dragon steel fairy".split(" "),
);

const walks = new WeakMap<Player, Walk>();

function floats(player: Player): boolean {
  const { dex } = player;
  if (dex && (G.FLYERS.has(numberOf(dex)) || G.Sprites.floats(dex))) return true;
  return G.ItemFX.floats(player);
}

/** The kind of mark that the player's skin leaves, if it has one of its own. */
function skinSteps({ dex }: Player): string | undefined {
  const skin = dex && G.Skins.skinOf(dex);
  return skin ? G.Skins.SKINS[skin]?.steps : undefined;
}

/** Right steps are odd, and show the second element. */
function layStep(room: Room, player: Player, angle: number, right: boolean): void {
  const { x, r, elem, elem2, dex } = player;
  const { FX } = G;
  const side = right ? 1 : -1;
  const feet = player.y + 0.7 * r;
  const own = skinSteps(player);
  if (own) {
    const mark = FX.ground(room, own, x + 6 * side, feet, { size: 0.5, step: true });
    if (mark) mark.rot = angle;
    return;
  }
  const shown = (right && elem2) || elem;
  const number = dex ? numberOf(dex) : 0;
  if (G.FOOTPRINTS[number]) {
    const scale = r >= 26 ? 3 : r >= 11 ? 2 : 1;
    const aside = 4 * scale * side;
    FX.footprint(room, number, shown, x - Math.sin(angle) * aside, feet + Math.cos(angle) * aside, angle, scale);
  } else if (STEP_KINDS.has(shown)) FX.ground(room, shown, x + 5 * side, feet, { size: 0.42, step: true });
}

function follow(room: Room, player: Player): void {
  const { x, y } = player;
  const walk = walks.get(player);
  const gone = walk ? Math.hypot(x - walk.x, y - walk.y) : Number.POSITIVE_INFINITY;
  if (!walk || gone > JUMP) {
    walks.set(player, { x, y, steps: 0 });
    return;
  }
  if (gone < STRIDE) return;
  const angle = Math.atan2(y - walk.y, x - walk.x);
  walk.x = x;
  walk.y = y;
  walk.steps++;
  if (!floats(player)) layStep(room, player, angle, walk.steps % 2 === 1);
}

export function layTracks(room: Room, players: readonly Player[]): void {
  for (const player of players) if (player && !player.dead && !player.gone && player.elem) follow(room, player);
}
