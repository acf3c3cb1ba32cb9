/** Where a player's wishes come from: this page's devices, another page, or a machine. */
import type { Vector } from "../../core/math";
import { G } from "../../namespace";
import type { Player } from "./player";

/**
 * What a player does with one press, by default key. A guest's page tells its host which of them were pressed. "A" is no
 * key: it uses the active item whatever stands beside the player, as a click on its box in the display does.
 */
export const PLAYER_KEYS = ["q", "e", " ", "1", "2", "3", "A"] as const;
export type PlayerKey = (typeof PLAYER_KEYS)[number];

export interface InputAdapter {
  local?: boolean;
  remote?: boolean;
  bot?: boolean;
  /** Round-trip time of a remote page in milliseconds. */
  rtt?: number;
  /** Where a remote page says its player is. */
  pos?: Vector | null;
  move(): Vector;
  /** A unit vector, or null for no shot. */
  shoot(player: Player): Vector | null;
  hit(key: PlayerKey): boolean;
}

declare module "../../namespace" {
  interface Namespace {
    /** This page's keyboard, mouse, pad and touch. */
    LocalInput: InputAdapter;
  }
}

/** Shared: callers do not change it. */
const STILL: Vector = { x: 0, y: 0 };

/** A shared run goes on behind one player's menu, where the keys steer the menu. */
function suppressed(): boolean {
  return G.Coop.active && G.game.state !== "play";
}

function towardsMouse(player: Player): Vector | null {
  const { mouse } = G.Input;
  if (!mouse.down || !G.Settings.mouseShoot) return null;
  const dx = mouse.x - player.x;
  const dy = mouse.y + (G.game?.camY || 0) - player.y;
  const length = Math.hypot(dx, dy);
  return length > 4 ? { x: dx / length, y: dy / length } : null;
}

export function setupLocalInput(): void {
  G.LocalInput = {
    local: true,
    move: () => (suppressed() ? STILL : G.Input.move()),
    shoot(player) {
      if (suppressed()) return null;
      return G.Input.shoot() ?? (player ? towardsMouse(player) : null);
    },
    hit: (key) => !suppressed() && G.Input.gameHit(key),
  };
}
