/**
 * Everything that bosses do beside standing there: warnings, moves, phases, armour, tuning, zones, arenas, the card that
 * introduces them and the trophies they leave. One object, built by the files in this folder; each declares what it adds.
 */
import type { BossTables } from "../../data/boss-balance";
import { G } from "../../namespace";

export interface BossKit extends BossTables {}

declare module "../../namespace" {
  interface Namespace {
    BossKit: BossKit;
  }
}

export function setupBossKit(): void {
  G.BossKit = {} as BossKit; // the other files add the rest before anybody fights
}
