/** Who is who on the built-in backend: names, roles, friendships, and the three trainers that belong to the game. */
import type { Profile, StaffRole } from "../../account/profile";
import { G } from "../../namespace";
import { isoTime } from "../calendar";
import { servesPlayers } from "../choice";
import type { LocalDb } from "../database";
import type { Call } from "../procedures";

export interface FriendLink {
  /** Who asked. */
  x: string;
  y: string;
  status: "pending" | "accepted";
  requester: string;
}

export interface CoopInvite {
  id: number;
  from: string;
  to: string;
  code: string;
  at: string;
}

declare module "../database" {
  interface LocalDb {
    friends?: FriendLink[];
    invites?: CoopInvite[];
    /** The first friend request has been sent. */
    seededAzul?: boolean;
  }
}

interface Trainer {
  id: string;
  name: string;
  avatar: string;
  role: StaffRole;
  online: boolean;
}

export const TRAINERS: readonly Trainer[] = [
  { id: "npc-rojo", name: "Cierzo", avatar: "0006", role: "admin", online: true },
  { id: "npc-azul", name: "Levante", avatar: "0009", role: "mod", online: true },
  { id: "npc-hoja", name: "Brisa", avatar: "0003", role: "tester", online: false },
];

/** The first with that name, in whatever case. */
export function trainerNamed(db: LocalDb, name: string): Profile | undefined {
  const wanted = name.toLowerCase();
  return Object.values(db.profiles).find(({ trainer_name }) => trainer_name.toLowerCase() === wanted);
}

/** Whether nobody but `except` has that name, in whatever case. Those of the game's trainers are theirs from the start. */
export function nameFree(db: LocalDb, name: string, except?: string): boolean {
  const holder =
    trainerNamed(db, name)?.id ?? TRAINERS.find((each) => each.name.toLowerCase() === name.toLowerCase())?.id;
  return !holder || holder === except;
}

/** Whoever of the two asked. */
export function friendLink(db: LocalDb, a: string, b: string): FriendLink | undefined {
  return db.friends?.find(({ x, y }) => (x === a && y === b) || (x === b && y === a));
}

const ROLES: readonly StaffRole[] = ["admin", "mod", "tester"];

/** The caller's; the page's switches lend one while the game is being developed. */
export function callerRole({ db, caller }: Pick<Call, "db" | "caller">): StaffRole | null {
  if (!caller) return null;
  return ROLES.find((role) => G.query[role] === "1") ?? db.roles?.[caller] ?? null;
}

/** Lets the game's own trainers exist before `player` looks for friends. Lasts with the next save. */
export function meetTrainers(db: LocalDb, player: string): void {
  if (servesPlayers()) return;
  const friends = (db.friends ??= []);
  const invites = (db.invites ??= []);
  const roles = (db.roles ??= {});
  for (const { id, name, avatar, role, online } of TRAINERS) {
    if (db.profiles[id]) continue;
    const looks = { id, trainer_name: name, avatar_dex: avatar, npc: true, online };
    // They own and spend nothing.
    db.profiles[id] = { ...looks, unlocks: {}, settings: {}, stats: { best_floor: 6, wins: 1 } } as unknown as Profile;
    roles[id] = role;
  }
  if (!db.seededAzul) {
    friends.push({ x: "npc-azul", y: player, status: "pending", requester: "npc-azul" });
    db.seededAzul = true;
  }
  const code = G.query.mockinvite?.toUpperCase().slice(0, 5);
  if (code && !invites.some(({ to }) => to === player)) {
    invites.push({ id: db.seq++, from: "npc-rojo", to: player, code, at: isoTime() });
  }
}
