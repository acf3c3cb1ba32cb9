/** The clans of the built-in backend: who belongs to which, in what rank, how one joins, and what one may be called. */
import type { Profile } from "../../account/profile";
import type { FormKey } from "../../data/creature";
import { isoTime } from "../calendar";
import type { LocalDb } from "../database";
import { Denial } from "../denials";

export type ClanRank = "leader" | "officer" | "member";

export interface ClanMember {
  id: string;
  role: ClanRank;
  joined?: string;
}

/** A player who wants to join, or whom the clan wants. */
export interface ClanRequest {
  id: number;
  uid: string;
  kind: "request" | "invite";
}

/** What the leader sets, and every list shows. */
export interface ClanSettings {
  /** Whoever got deep enough joins at once. */
  open: boolean;
  emblem: FormKey;
  color: string;
  /** The best floor that joining takes. */
  min_floor: number;
}

export interface ClanRow extends ClanSettings {
  id: number;
  name: string;
  tag: string;
  desc: string;
  leader: string;
  /** The game's own. */
  npc?: boolean;
  motd: string;
  /** When name or tag last changed, in milliseconds. */
  renamed?: number;
  members: ClanMember[];
  requests: ClanRequest[];
}

declare module "../database" {
  interface LocalDb {
    clans?: ClanRow[];
  }
}

export const MAX_MEMBERS = 20;
export const MAX_OFFICERS = 4;
export const DEFAULT_EMBLEM: FormKey = "0025";
export const DEFAULT_COLOUR = "#5ad2ff";

export const clanOf = (db: LocalDb, player: string): ClanRow | undefined =>
  db.clans?.find(({ members }) => members.some(({ id }) => id === player));

export function rankIn(clan: ClanRow, player: string): ClanRank | null {
  if (clan.leader === player) return "leader";
  const member = clan.members.find(({ id }) => id === player);
  return member ? (member.role === "officer" ? "officer" : "member") : null;
}

/** Leader and officers. */
export const runsClan = (clan: ClanRow | undefined, player: string): clan is ClanRow =>
  clan !== undefined && ["leader", "officer"].includes(rankIn(clan, player) ?? "");

export function ownClan(db: LocalDb, player: string): ClanRow {
  const clan = clanOf(db, player);
  if (!clan) throw new Denial("no_clan");
  return clan;
}

export function ledClan(db: LocalDb, player: string): ClanRow {
  const clan = ownClan(db, player);
  if (clan.leader !== player) throw new Denial("no_lider");
  return clan;
}

export const bestFloor = (profile: Profile | undefined): number => profile?.stats.best_floor ?? 0;

/** Whoever has a clan neither waits for one nor is wanted by one. */
export function forgetRequests(db: LocalDb, player: string): void {
  for (const clan of db.clans ?? []) clan.requests = clan.requests.filter(({ uid }) => uid !== player);
}

export function join(db: LocalDb, clan: ClanRow, player: string): void {
  if (clanOf(db, player)) throw new Denial("ya_en_clan");
  if (clan.members.length >= MAX_MEMBERS) throw new Denial("clan_lleno");
  clan.members.push({ id: player, role: "member", joined: isoTime() });
  forgetRequests(db, player);
}

/** Its requests go with it; what its members wrote to each other stays. */
export function disband(db: LocalDb, clan: ClanRow): void {
  db.clans = db.clans?.filter((each) => each !== clan);
}

/** Whoever led it before stays as an officer, or has left already. */
export function lead(clan: ClanRow, heir: ClanMember): void {
  const former = clan.members.find(({ id }) => id === clan.leader);
  if (former) former.role = "officer";
  clan.leader = heir.id;
  heir.role = "leader";
}

/** Somebody always leads a clan; the last one to leave ends it. */
export function leave(db: LocalDb, clan: ClanRow, player: string): void {
  clan.members = clan.members.filter(({ id }) => id !== player);
  const heir = clan.members.find(({ role }) => role === "officer") ?? clan.members[0];
  if (!heir) disband(db, clan);
  else if (clan.leader === player) lead(clan, heir);
}

export function checkName(name: string): void {
  if (name.length < 3 || name.length > 20) throw new Denial("nombre_invalido");
}

export function checkTag(tag: string): void {
  if (!/^[A-Z0-9]{2,4}$/.test(tag)) throw new Denial("etiqueta_invalida");
}

export function checkFree(db: LocalDb, { name, tag }: Pick<ClanRow, "name" | "tag">, except?: ClanRow): void {
  const others = (db.clans ?? []).filter((clan) => clan !== except);
  const wanted = name.toLowerCase();
  if (others.some((clan) => clan.name.toLowerCase() === wanted)) throw new Denial("nombre_ocupado");
  if (others.some((clan) => clan.tag === tag)) throw new Denial("etiqueta_ocupada");
}
