/**
 * How bosses draw players in and throw them. It is read from what the boss shows, as a part of each player's own step:
 * so another page can tell where its player will be.
 */
import { hundredths } from "../../core/math";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Player } from "../player/player";
import type { Boss } from "./boss";
import type { BossKit } from "./kit";

export interface BossPulls {
  /** After the player's own movement, before walls stop it. */
  pull(player: Player, room: Room): void;
  /** `dx`, `dy`: the unit vector of the throw. */
  throwPlayer(boss: Boss, player: Player, dx: number, dy: number): void;
}

declare module "./kit" {
  interface BossKit extends BossPulls {}
}

/** Pixels a step, and how near to the boss's body it ends. */
const PULL = { speed: 1.25, gap: 20 };
/** A throw slows down over its steps: 84 pixels in all. */
const THROW = { steps: 14, pace: 0.8, shown: 40 };

function drawIn(player: Player, boss: Boss): void {
  const dx = boss.x - player.x;
  const dy = boss.y - player.y;
  const dist = Math.hypot(dx, dy);
  if (dist <= boss.r + PULL.gap) return;
  player.x += (dx / dist) * PULL.speed;
  player.y += (dy / dist) * PULL.speed;
}

/** A throw shows for a while, and its number tells whether this player has flown already. */
function noticeThrow(player: Player, thrown: number[] | undefined): void {
  if (!thrown) {
    player._thrId = undefined; // the next boss counts from 1 again
    return;
  }
  const [slot, x, y, id] = thrown;
  if (slot !== player.slot || id === player._thrId) return;
  player._thrId = id;
  player._thr = { x, y, t: THROW.steps };
}

function fly(player: Player): void {
  const flight = player._thr;
  if (!flight) return;
  player.x += flight.x * flight.t * THROW.pace;
  player.y += flight.y * flight.t * THROW.pace;
  flight.t--;
  if (flight.t <= 0) player._thr = null;
}

export function setupBossPulls(): void {
  extend<BossKit, BossPulls>(G.BossKit, {
    pull(player, room) {
      const { boss } = room;
      if (!boss?.vis || boss.dead || player.dead) {
        player._thrId = undefined;
        player._thr = null;
        return;
      }
      // A player of another page reports its place, with pull and throw already in it
      if (player.input.pos || G.StoneFX.noPull(player)) return;
      if (boss.vis.pull) drawIn(player, boss);
      noticeThrow(player, boss.vis.thr);
      fly(player);
    },

    throwPlayer(boss, player, dx, dy) {
      boss._thrN = (boss._thrN ?? 0) + 1;
      boss._thrT = THROW.shown;
      boss.vis.thr = [player.slot, hundredths(dx), hundredths(dy), boss._thrN];
    },
  });
}
