/** Ground that burns or slows for a while. Bosses lay it, and so do the floors of the endless road. */
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Player } from "../../player/player";
import type { Hazard, ZoneKind } from "../../things/hazard";
import type { BossKit } from "../kit";
import { inRoom } from "../moves/kit";

/** It hurts, it slows, or it only lies there. */
export interface ZoneDef {
  /** Half hearts. */
  dmg?: number;
  /** The factor on the speed of who walks there. */
  slow?: number;
  inert?: boolean;
  col: string;
}

export interface BossZones {
  ZONES: Record<ZoneKind, ZoneDef>;
  /** Lays a zone, well inside the walls. `life` in steps. */
  zone(room: Room, type: ZoneKind, x: number, y: number, radius: number, life: number): Hazard;
  /** Whether the hazard was a zone, which needs nothing more. */
  zoneTick(hazard: Hazard, room: Room, game: Game): boolean;
  /** The factor on a player's speed where it stands. */
  slowK(player: Player): number;
}

declare module "../kit" {
  interface BossKit extends BossZones {}
}

const ZONES: Record<ZoneKind, ZoneDef> = {
  fire: { dmg: 1, col: "#ff7a33" },
  lava: { dmg: 1, col: "#ff4020" },
  energy: { dmg: 1, col: "#c890ff" },
  acid: { dmg: 1, col: "#b45cf0" },
  brush: { slow: 0.75, col: "#3a6a30" },
  spore: { slow: 0.55, col: "#ffe070" },
  web: { slow: 0.45, col: "#e8e8f0" },
  sleep: { slow: 0.4, col: "#6a50c0" },
  water: { slow: 0.65, col: "#5ab0ff" },
  sand: { slow: 0.6, col: "#d9b06a" },
  scrap: { inert: true, col: "#a3a8c0" },
  bluefire: { dmg: 1, col: "#5ab0ff" },
};

/** Steps in which a zone spreads to its full reach. */
const SPREAD = 16;
/** Slow ground lies flat: its height by its width. */
export const FLAT = 1 / 1.4;

/** How far a zone has spread, 0 to 1. */
export const spreadOf = ({ life, maxLife }: Hazard): number => Math.min(1, (maxLife - life) / SPREAD);

/** Gas and puddles are no zones. */
export const zoneDef = (type: Hazard["type"]): ZoneDef | undefined => ZONES[type as ZoneKind];

export function setupBossZones(): void {
  extend<BossKit, BossZones>(G.BossKit, {
    ZONES,

    zone(room, type, x, y, radius, life) {
      const at = inRoom(x, y, 0.6 * radius);
      const zone = new G.Hazard(at.x, at.y, type, radius, life);
      zone.fromBoss = true;
      room.hazards.push(zone);
      return zone;
    },

    zoneTick(hazard, room, game) {
      const def = zoneDef(hazard.type);
      if (def?.dmg) hazard.hurtWithin(hazard.r * spreadOf(hazard), def.dmg, room, game);
      return def !== undefined;
    },

    slowK(player) {
      let slowest = 1;
      for (const hazard of G.game?.room?.hazards ?? []) {
        const slow = zoneDef(hazard.type)?.slow ?? 1;
        if (slow >= slowest) continue;
        const dx = player.x - hazard.x;
        const dy = (player.y - hazard.y) / FLAT;
        if (dx * dx + dy * dy >= hazard.r * hazard.r || G.ItemFX.overGround(player, hazard)) continue;
        slowest = slow;
      }
      return slowest;
    },
  });
}
