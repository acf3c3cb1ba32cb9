import type { ShotMods } from "../data/item-def";

/** What brute force leaves out of a shot or strike. */
export const NO_FINESSE: Partial<ShotMods> = {
  burn: 0,
  freeze: 0,
  chain: 0,
  poison: 0,
  slow: 0,
  knock: 0,
  venom: 0,
  ember: 0,
  flinch: 0,
  critStun: 0,
};
