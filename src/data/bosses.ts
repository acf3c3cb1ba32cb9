/** The table of bosses, put together from those of the floors, the mega forms, the chapters' ends and the other modes. */
import { G } from "../namespace";
import type { BossDef } from "./boss-def";
import { armouredBoss, chapterFinals, FINAL_REWARD } from "./boss-finals";
import { FLOOR_BOSSES } from "./boss-floors";
import { megaBossOf } from "./boss-megas";
import { bossesOf } from "./boss-row";
import { LEAGUE_BOSSES } from "./league-creatures";
import { megaForms } from "./mega-characters";
import { MOUNTAIN_BOSSES } from "./mountain-creatures";

declare module "../namespace" {
  interface Namespace {
    BOSSES: Record<string, BossDef>;
    /** Keys of the mega bosses, by the number of their creature. */
    MEGA_BOSSES: string[];
    /** What the end of a chapter pays, by boss key. */
    FINAL_REWARD: typeof FINAL_REWARD;
  }
}

/** After the catalogue and the sprite manifest: only forms that exist have a boss. */
export function setupBosses(): void {
  const floors = bossesOf(FLOOR_BOSSES);
  const openings = new Map(Object.values(floors).map(({ dex, moves }) => [dex, moves[0]]));
  const megas = megaForms().map((form): [string, BossDef] => {
    const number = form.slice(0, 4);
    return [`mega_${number}`, megaBossOf(form, openings.get(number))];
  });
  const armoured = Object.entries(floors)
    .filter(([, { final }]) => final)
    .map(([key, boss]) => [`${key}_acorazado`, armouredBoss(boss)]);

  G.BOSSES = Object.assign(
    Object.create(null), // keys come from saves and peers too: "constructor" must name no boss
    floors, Object.fromEntries(megas), Object.fromEntries(armoured), chapterFinals(),
    bossesOf(LEAGUE_BOSSES, { liga: true }), bossesOf(MOUNTAIN_BOSSES, { plateado: true }),
  );
  G.MEGA_BOSSES = megas.map(([key]) => key);
  G.FINAL_REWARD = FINAL_REWARD;
}
