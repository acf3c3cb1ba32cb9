/** Who stands behind the night market: names that its wares and the crew's own pictures share. */
import { G } from "../../namespace";

/** The field agents, whom everybody meets before the boss. */
export const CREW_AGENTS = ["Urraca", "Hurón"] as const;
export const CREW_MOTTO = "¡Manos arriba, bolsillos fuera!";

/** The crew's creatures, by number, with whose they are. The order is that of the market's shelf. */
export const CREW_CREATURES: readonly (readonly [number: string, owner: string])[] = [
  ["0052", "de la Banda Brigand"],
  ["0053", "del Jefe"],
  ["0024", `de ${CREW_AGENTS[0]}`],
  ["0110", `de ${CREW_AGENTS[1]}`],
  ["0202", ""],
  ["0071", `de ${CREW_AGENTS[1]}`],
  ["0034", "del Jefe"],
  ["0112", "del Jefe"],
];

export function crewName(number: string): string | null {
  const row = CREW_CREATURES.find(([creature]) => creature === number);
  return row ? `${G.DEX[number][0]} ${row[1]}`.trim() : null;
}
