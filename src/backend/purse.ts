/** What players hold of currencies that an account gets only with its first gain or purchase. */
import type { Profile } from "../account/profile";

export const goldOf = ({ gold_tickets = 200 }: Profile): number => gold_tickets;

export const medalsOf = ({ medals = 40 }: Profile): number => medals;
