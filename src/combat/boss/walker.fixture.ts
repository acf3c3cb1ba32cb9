/**
 * For tests: somebody who sees the boss, fire and the warnings on the ground, and nothing else. They set out some steps
 * after a warning appears and walk, as keys allow, the shortest way out of what is drawn; at speed 0 they stay.
 */
import type { Vector } from "../../core/math";
import type { DamageSource } from "../damage-source";
import { bossFight } from "./boss.fixture";
import { zoneDef } from "./ground/zones";
import type { Tell } from "./types";

/** Steps from seeing a warning to the first step away from it. */
const REACTION = 14;
/** What must be clear of a warning for a body to be. */
const BODY = 16;
const WAYS = Array.from(
  { length: 8 },
  (_, i): Vector => ({ x: Math.cos((i * Math.PI) / 4), y: Math.sin((i * Math.PI) / 4) }),
);
/** A tall boss and a small player, in the sprites' pixels: there are no pictures here to measure. */
const OUTLINE = { boss: { ox: 0, oy: -14, rx: 14, ry: 20 }, player: { ox: 0, oy: -2, rx: 9, ry: 9 } };

const between = (from: number, to: number): number => Math.abs(Math.atan2(Math.sin(to - from), Math.cos(to - from)));

/** Whether a warning is drawn so near to a point. Marks, rings and walls say where shots come from: they cover nothing. */
function covers({ k, x, y, a = 0, len = 0, w = 0, h = 0, r = 0, sp = 0 }: Tell, at: Vector, near: number): boolean {
  const [dx, dy] = [at.x - x, at.y - y];
  const far = Math.hypot(dx, dy);
  const along = dx * Math.cos(a) + dy * Math.sin(a);
  const across = dy * Math.cos(a) - dx * Math.sin(a);
  switch (k) {
    case "circle":
      return far < r + near;
    case "rect":
      return dx > -near && dx < w + near && dy > -near && dy < h + near;
    case "col":
      return Math.abs(dx) < w / 2 + near;
    case "line":
      return along > -near && along < len + w / 2 + near && Math.abs(across) < w / 2 + near;
    case "cone":
      return far < r + near && between(a, Math.atan2(dy, dx)) < sp + near / Math.max(far, 1);
    default:
      return false;
  }
}

export interface Walk {
  hit: boolean;
  /** Whether the player stood in a shown area when it ran out, and whether one was near at all. */
  inside: boolean;
  near: boolean;
}

/** One move of a boss against a player at a place, until it hits. `pours`: its shots are what the warning is for. */
export function walkFrom(from: Vector, speed: number, key: string, move: string, pours: boolean, phase: number): Walk {
  const { G, room, boss, player, begin, pass } = bossFight(key, { phase });
  const walk: Walk = { hit: false, inside: false, near: false };
  G.Sprites.bodyShape = (form) => (form === boss.dex ? OUTLINE.boss : OUTLINE.player);
  Object.defineProperty(player, "speed", { value: speed });
  Object.assign(player, from, {
    hurt(_: number, _room: unknown, _game: unknown, source: DamageSource) {
      walk.hit ||= pours || source.kind !== "shot";
      return false;
    },
  });
  if (boss.def.armored) G.BossKit.initArmor(boss);

  const since = new Map<Tell, number>();
  /** Lines laid anew again and again: where the last ones lay, it will strike. */
  let sights: Tell[] = [];
  let aimedSince = 0;
  let way: Vector | null = null;
  let leaving: Tell[] = [];

  const look = (step: number): Tell[] => {
    const tells = room.tells ?? [];
    for (const tell of tells) if (!since.has(tell)) since.set(tell, step);
    const laid = tells.filter((tell) => tell.T < REACTION && since.get(tell) === step);
    if (laid.length && !sights.length) aimedSince = step;
    if (laid.length) sights = laid;
    const lasting = tells.filter((tell) => tell.T >= REACTION);
    const last = lasting.filter((tell) => tell.t >= tell.T - 1);
    const drawn = [...lasting, ...sights];
    walk.near ||= drawn.some((tell) => covers(tell, player, BODY));
    walk.inside ||= last.some((tell) => covers(tell, player, 0));
    const noticed = lasting.filter((tell) => step - since.get(tell)! >= REACTION);
    return step - aimedSince >= REACTION ? [...noticed, ...sights] : noticed;
  };

  const toBoss = ({ x, y }: Vector) => G.Hit.gap(x, y, boss.touchShape());
  const runsInto = (at: Vector) => boss.contact && !boss.dashing && toBoss(at) < Math.min(BODY, toBoss(player));
  const burns = (at: Vector) =>
    room.hazards.some((fire) => zoneDef(fire.type)?.dmg && G.M.dist(at.x, at.y, fire.x, fire.y) < fire.r + BODY);

  const wayOut = (shown: Tell[]): Vector | null => {
    let least = Number.POSITIVE_INFINITY;
    let best: Vector | null = null;
    for (const each of WAYS) {
      for (let far = 4; far < least; far += 4) {
        const at = { x: player.x + far * each.x, y: player.y + far * each.y };
        if (!room.inside(at.x, at.y, player.r) || runsInto(at)) break;
        if (burns(at) && !burns(player)) break;
        if (shown.some((tell) => covers(tell, at, BODY))) continue;
        least = far;
        best = each;
      }
    }
    return best;
  };

  const isBusy = () =>
    boss.action || room.tells?.length || (pours && room.shots.some((shot) => shot.owner === "enemy"));
  begin(move);
  for (let step = 0; !walk.hit && isBusy() && step < 400; step++) {
    if (!boss.action) Object.assign(boss, { contact: false, cd: 9999 }); // what it does next is another matter
    const shown = look(step);
    const above = shown.filter((tell) => covers(tell, player, BODY));
    const isNews = above.some((tell) => tell.T >= REACTION && !leaving.includes(tell));
    if (way) shown.push(...leaving); // one walks on until one is out, also when it has begun
    if (!speed || !shown.some((tell) => covers(tell, player, BODY))) way = null;
    else if (!way || isNews || !room.inside(player.x + 20 * way.x, player.y + 20 * way.y, player.r)) {
      leaving = above.length ? above : leaving;
      way = wayOut(shown);
    }
    G.Input.override = { move: way, shoot: null, hits: {} };
    pass();
  }
  walk.inside ||= sights.some((tell) => covers(tell, player, 0));
  return walk;
}
