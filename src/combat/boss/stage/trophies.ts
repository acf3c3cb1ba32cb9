/** Trophies for great fights. They are kept with the player's settings, and the account takes them from there. */
import { page } from "../../../core/page";
import type { FormKey } from "../../../data/creature";
import type { Game } from "../../../game/game";
import { LEAGUE } from "../../../game/role-names";
import { extend, G } from "../../../namespace";
import type { BossKit } from "../kit";
import type { TrophyDef } from "../types";

/** Trophy → when it was first earned, in milliseconds. */
export type Trophies = Record<string, number>;

export interface BossTrophies {
  TROPHIES: TrophyDef[];
  /** The trophy of a milestone boss, by the form in which it fell. */
  trophyFor(dex: FormKey, armored: boolean): string | null;
  /** Counts once; with a game, it is announced there. */
  recordTrophy(id: string | null, game?: Game): void;
  /** The first one's times win. */
  mergeTrophies(a: Trophies, b: Trophies): Trophies;
}

declare module "../kit" {
  interface BossKit extends BossTrophies {}
}

const ARMOURED = "aco";

/** The trophies of the deep floors' lords, by floor number. */
const MILESTONES: Record<number, string> = { 50: "tro", 80: "kar", 100: "umb" };

const GREAT_FIGHTS: TrophyDef[] = [
  { id: ARMOURED, floor: 30, name: "La coraza rota", dex: "0150a" },
  { id: MILESTONES[50], floor: 50, name: "Tormenta destronada", dex: "0373m" },
  { id: MILESTONES[80], floor: 80, name: "Entre la luna y el sol", dex: "0380m" },
  { id: MILESTONES[100], floor: 100, name: "Después del eclipse", dex: "0150m" },
  { id: "liga", floor: 0, name: `Leyenda de la ${LEAGUE.name}`, dex: "0521" },
  { id: "rojo", floor: 0, name: "Vencedor de la Cumbre", dex: "0009" },
];

/** Who stands for each zone of the endless road, in their order. */
const GUARDIANS: FormKey[] = ["0362m", "0306m", "0006m", "0003m", "0376m", "0094m", "0065m", "0229m"];

/** The banner waits until that of the victory has been read. */
const NEWS_AFTER = 3200;

const numberOf = (text: string): string => text.replace("mega_", "").slice(0, 4);

export function setupBossTrophies(): void {
  const ofZones = G.ZONES.map(
    ({ name }, i): TrophyDef => ({ id: `z${i + 1}`, floor: 40 + 10 * i, name, dex: GUARDIANS[i] }),
  );

  extend<BossKit, BossTrophies>(G.BossKit, {
    TROPHIES: [...GREAT_FIGHTS, ...ofZones],

    trophyFor(dex, armored) {
      if (armored) return ARMOURED;
      const fallen = Object.entries(this.HITOS).find(([, keys]) =>
        keys.split("+").some((key) => numberOf(key) === numberOf(dex)),
      );
      return fallen ? MILESTONES[Number(fallen[0])] : null;
    },

    recordTrophy(id, game) {
      const { Settings } = G;
      if (!id || Object.hasOwn(Settings.trophies, id)) return;
      Settings.trophies = { ...Settings.trophies, [id]: page.time() };
      Settings.save();
      const trophy = this.TROPHIES.find((each) => each.id === id);
      if (!game || !trophy) return;
      page.after(NEWS_AFTER, () => game.bannerShow("¡Trofeo de hito!", `${trophy.name} · lo verás en tu Perfil`));
    },

    mergeTrophies: (a, b) => ({ ...b, ...a }),
  });
}
