/** How the auto-player fights: whom it shoots at, in which of eight directions, and when it uses what it carries. */
import type { Enemy } from "../combat/enemy";
import type { Player } from "../combat/player";
import type { Turn } from "./bot";
import { aimAt, keepPost } from "./bot-post";

const ACTIVE_BEAT = 30;
const HEALS_TWO_HEARTS = "zaraduvurud";
const LEADS_BACK = "cuerda";

function wantsActive({ active, charge, hp, maxHp }: Player): boolean {
  if (!active || charge < (active.charge ?? 0) || active.id === LEADS_BACK) return false;
  return active.id !== HEALS_TWO_HEARTS || hp < maxHp - 3;
}

export function fight(turn: Turn, foe: Enemy): void {
  const { game, player, wish } = turn;
  const target = keepPost(turn, foe);
  // Some shots only fly when the fire is let go.
  const letsGo = player.flags.antigrav && game.frame % 50 >= 46;
  if (!letsGo) wish.shoot = aimAt(target.x - player.x, target.y - player.y);
  if (game.frame % ACTIVE_BEAT === 0 && wantsActive(player)) wish.hits.e = true;
}
