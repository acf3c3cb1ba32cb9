/** The gifts that some bosses have beside their own nature. What each one does in a fight stands where it happens. */
import type { RNG } from "../../../core/random";
import { extend, G } from "../../../namespace";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import type { AffixKey } from "../types";

export interface BossAffixes {
  AFFIX_TXT: Record<AffixKey, string>;
  AFFIX_COL: Record<AffixKey, string>;
  /** Gives one for good, with what it changes at once. */
  giveAffix(boss: Boss, affix: AffixKey, rng: RNG): void;
  /** Those that the boss may have, in the order of the table. */
  affixesFor(boss: Boss): AffixKey[];
}

declare module "../kit" {
  interface BossKit extends BossAffixes {}
}

const AFFIX_TXT: Record<AffixKey, string> = {
  blindado: "BLINDADO",
  veloz: "VELOZ",
  invocador: "INVOCADOR",
  espejo: "ESPEJO",
  vampiro: "VAMPIRO",
  furioso: "FURIOSO",
};

const AFFIX_COL: Record<AffixKey, string> = {
  blindado: "#a3a8c0",
  veloz: "#5ab0ff",
  invocador: "#7fe07f",
  espejo: "#ff9ae0",
  vampiro: "#ff6b6b",
  furioso: "#ff9a60",
};

const HASTE = 1.25;
/** Its shield, as a share of the boss's life. */
const SHIELD = 0.15;

/** It begins where others only arrive. */
function enrage(boss: Boss, rng: RNG): void {
  boss.phase = 2;
  boss.queue = rng.shuffle(G.BossKit.listFor(boss, 2));
  boss.moveIdx = 0;
  if (!boss.def.evolveFrom) return;
  boss.dex = boss.def.dex;
  boss.evolved = true;
}

export function setupBossAffixes(): void {
  extend<BossKit, BossAffixes>(G.BossKit, {
    AFFIX_TXT,
    AFFIX_COL,

    giveAffix(boss, affix, rng) {
      boss.aff = [...(boss.aff ?? []), affix];
      if (affix === "veloz") boss.speed *= HASTE;
      if (affix === "blindado") boss.aShield = boss.aShieldMax = SHIELD * boss.maxHp;
      if (affix === "furioso") enrage(boss, rng);
    },

    affixesFor(boss) {
      const never = this.noAff(boss);
      const all = Object.keys(AFFIX_TXT) as AffixKey[]; // the table names them all
      return all.filter((affix) => !never.includes(affix));
    },
  });
}
