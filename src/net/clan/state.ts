/** What the clan's screen holds while the page lives. */
import type { ClanRank } from "../../backend/clans/clans";
import type { ClanFound, ClanInfo, ClanView } from "../../backend/clans/info";
import type { FormKey } from "../../data/creature";

export type ClanTab = "members" | "requests" | "settings";

/** The settings as the leader is changing them. */
export interface Draft {
  name: string;
  tag: string;
  desc: string;
  motd: string;
  color: string;
  emblem: FormKey;
  open: boolean;
  min_floor: number;
}

export interface ClanState {
  /** Null until it first came. */
  info: ClanInfo | null;
  /** Null when the clans must be searched for again. */
  search: ClanFound[] | null;
  q: string;
  tab: ClanTab;
  /** What is searched for among the emblems. */
  emq: string;
  draft: Draft | null;
  /** A new clan lets everybody in. */
  newOpen: boolean;
}

export const COLOUR = "#5ad2ff";
export const EMBLEM = "0025";
export const MEMBERS = 20;

export const rankOf = ({ rank, leader }: ClanView): ClanRank => rank ?? (leader ? "leader" : "member");
export const manages = (clan: ClanView): boolean => rankOf(clan) !== "member";
export const waitingFor = (clan: ClanView | null | undefined): number =>
  clan?.requests.filter(({ kind }) => kind === "request").length ?? 0;
