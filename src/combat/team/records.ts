/** A team as others get it: what screens read, what guests of a shared run are sent, and what a saved run keeps. */
import type { ElementKey, FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Player } from "../player/player";
import { memberFrom, type TeamMember, takeBody } from "./member";
import type { Team } from "./team";

/**
 * Turns the live team on a player into three plain shapes and back. `view` is the base for
 * screens, and `net` packs its result into short tuples. `fromNet` stores those unpacked as
 * `teamNet`, which `view` returns when the player has no team of their own. `save` and `restore`
 * work on full members instead, and `restore` ends by putting the saved member's body on the
 * player.
 */
export interface MateView {
  dex: FormKey;
  elem: ElementKey;
  elem2: ElementKey | null;
  /** Whole seconds of rest left; 0 for the one who is out. */
  cd: number;
  lv: number;
}

export interface TeamView {
  /** Who is out. */
  idx: number;
  list: MateView[];
}

type MateRow = [dex: FormKey, elem: ElementKey, cd: number, lv: number, elem2: ElementKey | 0];

/** 0 without a team. */
export type TeamNet = 0 | [idx: number, list: MateRow[]];

export interface SavedMember extends Omit<TeamMember, "char"> {
  /** The character's id. */
  c: string;
}

export interface TeamSave {
  /** Who is out. */
  i: number;
  m: SavedMember[];
}

export interface TeamRecords {
  view(player: Player): TeamView | null;
  net(player: Player): TeamNet;
  fromNet(player: Player, net: TeamNet): void;
  save(player: Player): TeamSave | null;
  restore(player: Player, saved: TeamSave | null | undefined): void;
}

declare module "./team" {
  interface Team extends TeamRecords {}
}

export const STEPS_A_SECOND = 60;

/**
 * Swaps the character for its id and copies `base`, so later stat changes on the live member don't
 * reach the save.
 */
function saveMember(member: TeamMember): SavedMember {
  const { char, base, cd, ...own } = member;
  return { c: char.id, ...own, base: { ...base }, cd: Math.trunc(cd) };
}

/**
 * Gives null when the id is unknown. Missing numbers become NaN under `Math.trunc` and fall to 0,
 * while a level of 0 or none becomes 1.
 */
function restoreMember(saved: SavedMember): TeamMember | null {
  const char = G.charById(saved.c);
  if (!char) return null;
  const { dex, elem, elem2, stage, shiny, variant, r, base, cd, lv, xp } = saved;
  return {
    char,
    dex,
    elem,
    elem2: elem2 || null,
    r,
    base: { ...base },
    stage: Math.trunc(stage) || 0,
    variant: Math.trunc(variant) || 0,
    cd: Math.trunc(cd) || 0,
    shiny: Boolean(shiny),
    lv: Math.max(1, lv || 1),
    xp: xp || 0,
  };
}

export function setupTeamRecords(): void {
  extend<Team, TeamRecords>(G.Team, {
    view(player) {
      const { team, teamIdx, teamNet } = player;
      if (!team) return teamNet ?? null;
      const list = team.map((member, slot) => {
        // The entry of whoever is out is stale until the next change, so their values come from
        // the player.
        const { dex, elem, elem2, lv } = slot === teamIdx ? player : member;
        // Rounded up so that a member with a single step of rest still shows 1; `cycle` takes 0 as
        // ready.
        const cd = slot === teamIdx ? 0 : Math.ceil(member.cd / STEPS_A_SECOND);
        return { dex: dex ?? member.dex, elem, elem2, cd, lv };
      });
      return { idx: teamIdx, list };
    },

    net(player) {
      const view = G.Team.view(player);
      return view ? [view.idx, view.list.map(({ dex, elem, elem2, cd, lv }) => [dex, elem, cd, lv, elem2 ?? 0])] : 0;
    },

    fromNet(player, net) {
      if (!net) {
        player.teamNet = null;
        return;
      }
      const [idx, rows] = net;
      player.teamNet = {
        idx,
        list: rows.map(([dex, elem, cd, lv, elem2]) => ({ dex, elem, elem2: elem2 || null, cd, lv })),
      };
    },

    save(player) {
      const { team, teamIdx } = player;
      if (!team) return null;
      return { i: teamIdx, m: team.map((member, slot) => saveMember(slot === teamIdx ? memberFrom(player) : member)) };
    },

    restore(player, saved) {
      player.team = null;
      player.teamIdx = player.teamGap = 0;
      // Unknown members stay as null here so that `saved.i` still points at the right one.
      const members = (saved?.m ?? []).map(restoreMember);
      const team = members.filter((member) => member !== null);
      if (!saved || team.length < 2) return;
      // Members that the game no longer knows are left out, so places shift: the one who was out stays out.
      const out = members[saved.i];
      // With the first of three lost and `i` 2, the third is found at place 1. If the third itself
      // is lost, 2 is clamped to 1.
      const slot = out ? team.indexOf(out) : G.M.clamp(Math.trunc(saved.i) || 0, 0, team.length - 1);
      player.team = team;
      player.teamIdx = slot;
      takeBody(player, team[slot]);
      G.Sprites.preload(team.map(({ dex }) => dex));
    },
  });
}
