/** The league's road: eight gyms, four elite trainers and the champion. Who fights for them stands with the creatures. */
import type { ElementKey } from "../../data/creature";
import {
  CHAMPION_TEAM,
  ELITE_CREATURES,
  type EliteCreature,
  GYM_CREATURES,
  type GymCreatures,
} from "../../data/league-creatures";
import { LEAGUE } from "../../game/role-names";
import { G } from "../../namespace";

interface Gymnasium {
  city: string;
  /** Its element. */
  t: ElementKey;
  medal: string;
  /** What is good against it. */
  weak: ElementKey[];
  /** The base floor whose look it takes. */
  theme: number;
}

export type Gym = Gymnasium & GymCreatures;
export type EliteTrainer = Pick<Gymnasium, "t" | "weak"> & EliteCreature;

export interface League {
  /** By floor. */
  GYMS: Gym[];
  ELITE: EliteTrainer[];
  /** The team fights one after another. */
  CHAMP: { name: string; team: string[] };
  /** Waves of each gym. */
  WAVES: number;
}

declare module "../../namespace" {
  interface Namespace {
    LIGA: League;
  }
}

const [WOOD, CAVE, TOWER, MANOR, VAULT] = [0, 1, 2, 3, 4];

const GYMNASIUMS: Gymnasium[] = [
  { city: "Canchal", t: "rock", medal: "Risco", weak: ["water", "grass"], theme: CAVE },
  { city: "Bajamar", t: "water", medal: "Oleaje", weak: ["grass", "electric"], theme: VAULT },
  { city: "Villabujía", t: "electric", medal: "Chispa", weak: ["ground"], theme: TOWER },
  { city: "Umbría", t: "grass", medal: "Trébol", weak: ["fire", "ice", "flying"], theme: WOOD },
  { city: "Cenagal", t: "poison", medal: "Menguante", weak: ["ground", "psychic"], theme: TOWER },
  { city: "Altavela", t: "psychic", medal: "Pupila", weak: ["ghost", "dark", "bug"], theme: TOWER },
  { city: "Rescoldo", t: "fire", medal: "Ascua", weak: ["water", "ground", "rock"], theme: MANOR },
  { city: "Terrón", t: "ground", medal: "Estrato", weak: ["water", "grass", "ice"], theme: CAVE },
];

const ELEMENTS: Pick<Gymnasium, "t" | "weak">[] = [
  { t: "ice", weak: ["fire", "fighting", "rock"] },
  { t: "fighting", weak: ["psychic", "flying"] },
  { t: "ghost", weak: ["ghost", "dark"] },
  { t: "dragon", weak: ["ice", "dragon"] },
];

export const LIGA: League = {
  GYMS: GYMNASIUMS.map((gym, i) => ({ ...gym, ...GYM_CREATURES[i] })),
  ELITE: ELEMENTS.map((elements, i) => ({ ...elements, ...ELITE_CREATURES[i] })),
  CHAMP: { name: LEAGUE.champion, team: CHAMPION_TEAM },
  WAVES: 6,
};

export function setupLeagueData(): void {
  G.LIGA = LIGA;
}
