/** What players hold: what every account begins with, and currencies that come with the first gain or purchase. */
import type { Profile } from "../../account/profile";

export const FIRST_PURSE = { fichas: 300, pity_epic: 0, pity_legend: 0, mega_tickets: 0, mega_pity: 0 };

export const goldOf = ({ gold_tickets = 200 }: Profile): number => gold_tickets;

export const medalsOf = ({ medals = 40 }: Profile): number => medals;
