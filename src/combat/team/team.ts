/**
 * Up to three creatures that take turns in one body: who is out, who rests, and how they change places. Who belongs to
 * the team is chosen in `choice.ts`; what is saved, sent and drawn of it stands in the files named after it.
 */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Player } from "../player/player";
import type { MateSpec } from "./choice";
import { memberFrom, type TeamMember, takeBody } from "./member";

interface TeamCore {
  /** Members. */
  readonly MAX: number;
  /** Steps of rest after leaving a fight, and between two changes. */
  readonly CD: number;
  readonly GAP: number;
  /** The key that calls each member. */
  readonly KEYS: readonly string[];
  /** The key that a click, a pad or a touch asked for. */
  pend: string | null;
  /** True once, when that key was asked for. */
  takePend(key: string): boolean;
  /** Asks for the next member that is ready, in either direction. False without a team. */
  cycle(player: Player, dir: 1 | -1): boolean;
  /** At the start of a run, once the leader is dressed. */
  setup(player: Player, mates: MateSpec[]): void;
  inCombat(game: Game): boolean;
  /** Whether they changed places. */
  switchTo(player: Player, slot: number, game: Game, room?: Room | null): boolean;
  /** Once a step of the player. */
  update(player: Player, room: Room, game: Game): void;
}

export interface Team extends TeamCore {}

declare module "../../namespace" {
  interface Namespace {
    Team: Team;
  }
}

const MAX = 3;
const REST = 480;
const GAP = 30;
const KEYS = ["1", "2", "3"] as const;
/** Steps of safety for whoever comes out. */
const SAFE = 24;
const LABEL_HEIGHT = 46;

function greet(player: Player, room: Room): void {
  const { FX, Sprites } = G;
  const { x, y, color, dex, char } = player;
  FX.poof(room, x, y, color, 10);
  FX.burst(room, x, y, 12, ["#ffffff", color], { speed: 3.5, size: 2.5, life: 18, shape: "star" });
  FX.typePop(room, x, y - LABEL_HEIGHT, "go", `¡ADELANTE, ${Sprites.name(dex ?? char.dex).toUpperCase()}!`);
}

function refuse(player: Player, game: Game): false {
  if (player === game.player) G.Audio.error();
  return false;
}

const core: TeamCore = {
  MAX,
  CD: REST,
  GAP,
  KEYS,
  pend: null,

  takePend(key) {
    if (G.Team.pend !== key) return false;
    G.Team.pend = null;
    return true;
  },

  cycle(player, dir) {
    const view = G.Team.view(player);
    const count = view?.list.length ?? 0;
    if (!view || count < 2) return false;
    const place = (steps: number) => (view.idx + dir * steps + count * steps) % count;
    let next = place(1);
    for (let steps = 1; steps < count; steps++) {
      if (view.list[place(steps)].cd > 0) continue;
      next = place(steps);
      break;
    }
    G.Team.pend = KEYS[next];
    return true;
  },

  setup(player, mates) {
    G.Team.pend = null;
    player.teamIdx = player.teamGap = 0;
    const team: TeamMember[] = [memberFrom(player)];
    for (const { c, sh, v } of mates) {
      const char = G.charById(c);
      if (!char || team.length >= MAX || team.some((member) => member.char === char)) continue;
      const mate = new G.Player(char);
      mate.skins = player.skins;
      mate.setShiny(Boolean(sh));
      if (v) mate.setVariant(v);
      team.push(memberFrom(mate));
    }
    player.team = team.length > 1 ? team : null;
    if (!player.team) return;
    const forms = team.map(({ dex }) => dex);
    G.Sprites.preload(forms);
    G.Audio.preloadCry(forms);
  },

  inCombat: ({ room }) => Boolean(room && !room.cleared && room.hasEnemies),

  switchTo(player, slot, game, room = game.room) {
    const { team, teamIdx } = player;
    const next = team?.[slot];
    if (!team || !next || slot === teamIdx || player.dead || player.holdT > 0) return false;
    if (next.cd > 0 || player.teamGap > 0) return refuse(player, game);

    team[teamIdx] = { ...memberFrom(player), cd: G.Team.inCombat(game) ? REST : 0 };
    takeBody(player, next);
    player.teamIdx = slot;
    player.teamGap = GAP;
    player.invuln = Math.max(player.invuln, SAFE);
    G.Sprites.preload([next.dex]);
    G.Level.check(player, game);
    G.Wiki.mark("t", player.elem);

    if (room?.rockAt(player.x, player.y) && !G.ItemFX.floats(player)) room.unstick(player);
    if (room) greet(player, room);
    G.Audio.select();
    G.Audio.cry(player.dex ?? next.dex, { vol: 0.5 });
    G.Unlocks.event(game, "swap");
    return true;
  },

  update(player, room, game) {
    const { team, input } = player;
    if (!team) return;
    if (player.teamGap > 0) player.teamGap--;
    const fighting = G.Team.inCombat(game);
    for (const member of team) member.cd = fighting ? Math.max(0, member.cd - 1) : 0;
    for (let slot = 0; slot < team.length; slot++) {
      if (!input.hit(KEYS[slot])) continue;
      G.Team.switchTo(player, slot, game, room);
      return;
    }
  },
};

export function setupTeam(): void {
  G.Team = core as Team; // the files beside this one add the rest
}
