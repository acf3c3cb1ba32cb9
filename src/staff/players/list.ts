/** Which accounts the list shows, and in which order. */
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { desk } from "../desk";
import { timeOf } from "../formats";
import type { AdminPlayer } from "../records";
import { isOnline, isRestricted } from "../status";

interface Filter {
  label: string;
  matches(player: AdminPlayer): boolean;
  hint?: string;
}

/**
 * The keys are what the filter buttons send back and what Search holds. The same `matches` picks
 * the rows and counts them for the button.
 */
export const FILTERS: Record<string, Filter> = {
  todas: { label: "Todas", matches: () => true },
  online: { label: "En línea", matches: isOnline },
  avisos: { label: "Con avisos", matches: ({ warns, ban_level }) => warns > 0 || ban_level > 0 },
  baneadas: { label: "Baneadas", matches: isRestricted },
  testers: { label: "Testers", matches: ({ tester }) => tester },
  nuevas: {
    label: "Nuevas",
    hint: "Creadas en las últimas 24 h",
    matches: ({ created_at }) => page.time() - timeOf(created_at) < DAY,
  },
};

type Order = (a: AdminPlayer, b: AdminPlayer) => number;

/**
 * Builds an order with the highest value first.
 */
const most =
  (value: (player: AdminPlayer) => number): Order =>
  (a, b) =>
    value(b) - value(a);

/**
 * In "seen", a time that can't be read becomes 0 and goes last; NaN in the subtraction would leave
 * the order undefined.
 */
export const SORTS: Record<string, [label: string, order: Order]> = {
  seen: ["Última vez", most(({ last_seen }) => timeOf(last_seen) || 0)],
  fichas: ["Fichas", most(({ fichas }) => fichas)],
  runs: ["Partidas", most(({ runs }) => runs)],
  floor: ["Mejor planta", most(({ best_floor }) => best_floor)],
  name: ["Nombre", (a, b) => a.trainer_name.localeCompare(b.trainer_name, "es")],
};

export interface Search {
  /** Part of a name. */
  q: string;
  /**
   * This and `sort` must be keys of FILTERS and SORTS: `matching` looks them up without a
   * fallback.
   */
  filter: string;
  sort: string;
}

/**
 * An empty `q` is part of every name, so it leaves the filter alone to decide. `filter` makes a
 * new array, so sorting it doesn't disturb desk.players.
 */
export function matching({ q, filter, sort }: Search): AdminPlayer[] {
  const wanted = q.toLowerCase();
  return desk.players
    .filter((player) => FILTERS[filter].matches(player) && player.trainer_name.toLowerCase().includes(wanted))
    .sort(SORTS[sort][1]);
}
