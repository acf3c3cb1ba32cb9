/** How the auto-player fights: whom it shoots at, in which of eight directions, and when it uses what it carries. */
import type { Enemy } from "../combat/enemy";
import type { Player } from "../combat/player";
import { G } from "../namespace";
import type { Turn } from "./bot";
import { aimAt, keepPost } from "./bot-post";

const ACTIVE_BEAT = 30;
/** Steps after which another one of a team comes out. */
const TEAM_BEAT = 600;
const HEALS_TWO_HEARTS = "zaraduvurud";
const LEADS_BACK = "cuerda";

function wantsActive({ active, charge, hp, maxHp }: Player): boolean {
  if (!active || charge < (active.charge ?? 0) || active.id === LEADS_BACK) return false;
  return active.id !== HEALS_TWO_HEARTS || hp < maxHp - 3;
}

/** The key of the next in the team, once that one has rested. */
function nextMate({ team, teamIdx }: Player): string | null {
  if (!team) return null;
  const next = (teamIdx + 1) % team.length;
  return team[next].cd > 0 ? null : G.Team.KEYS[next];
}

export function fight(turn: Turn, foe: Enemy): void {
  const { game, player, wish } = turn;
  const target = keepPost(turn, foe);
  // Some shots only fly when the fire is let go.
  const letsGo = player.flags.antigrav && game.frame % 50 >= 46;
  if (!letsGo) wish.shoot = aimAt(target.x - player.x, target.y - player.y);
  if (game.frame % ACTIVE_BEAT === 0 && wantsActive(player)) wish.hits.e = true;
  const mate = game.frame % TEAM_BEAT === 0 && nextMate(player);
  if (mate) wish.hits[mate] = true;
}
