/** Brute force: a shot, or a weapon's stroke, gives up its finer effects and strikes harder instead. */
import type { Shot } from "../combat/shot/shot";
import type { ShotMods } from "../data/item-def";

// biome-ignore format: two rows
const NO_FINESSE: Partial<ShotMods> = {
  burn: 0, freeze: 0, chain: 0, poison: 0, slow: 0,
  knock: 0, venom: 0, ember: 0, flinch: 0, critStun: 0,
};

export function useForce(shot: Shot): void {
  shot.mods = { ...shot.mods, ...NO_FINESSE };
  shot.dmg *= 1.3;
}
