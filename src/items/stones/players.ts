/** What stones do for their holder: as a room is entered, in every step, and around a wound. */
import { type DamageSource, isEnemy, isShot } from "../../combat/damage-source";
import type { Player } from "../../combat/player/player";
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { burn, giveSoul } from "../bodies";
import { fireChild } from "../child-shot";
import { isLive, simulates, since } from "../flags";
import { burst, ring } from "../looks";
import { nearestTarget } from "../weapons/targets";
import { groundOf, MOST, sweepGround } from "./ground";
import { targetsNear, wound } from "./strikes";

type Effect = (holder: Player, room: Room, game: Game) => void;

/**
 * `look` is only the size of the ring that is drawn; the fear itself takes hold in the whole room.
 */
const FEAR = { lasts: 120, look: 160 };
const SPROUT = { aside: 70, below: 30, fromWall: 40, first: 30 };
const TRAIL_EVERY = 8;
const CANNONS = { every: 240, angles: [-Math.PI / 2, Math.PI / 2] };
const FISTS = { every: 480, count: 3 };
/**
 * `safe` outlasts the stay below by two steps, so the holder is still protected while coming up.
 * `look` is the size of the explosion as drawn, `reach` that of the damage.
 */
const BURROW = { every: 420, lasts: 50, safe: 52, reach: 90, look: 60, earth: ["#8a6a48", "#5a4430"] };
const LEAP = { pause: 60, length: 44, safe: 12 };
const HEAT = { every: 30, reach: 90, burn: 40 };
const TETHER = { every: 20, reach: 150, share: 0.3 };
const REVENGE = 5;
const ROD = 3;

/** In this order; some work only where there is somebody to fight. */
const STEPS: [flag: ItemFlag, when: "always" | "in a fight", effect: Effect][] = [
  ["mg_estela", "in a fight", leaveFire],
  ["mg_canones", "in a fight", fireCannons],
  ["mg_punos", "always", gatherFists],
  ["mg_excavar", "always", burrow],
  ["mg_pesado", "always", breakThings],
  ["mg_salto", "always", leapOnTurning],
  ["st_fuego", "in a fight", radiateHeat],
  ["st_alba", "in a fight", tether],
];

export function tickHolder(holder: Player, room: Room, game: Game): void {
  for (const [flag, when, effect] of STEPS) {
    // Effects marked "always" must ask for a fight themselves where it matters, as burrow does.
    if (holder.flags[flag] && (when === "always" || isLive(room))) effect(holder, room, game);
  }
}

function leaveFire(holder: Player, room: Room, { frame }: Game): void {
  if (!holder.moving || frame % TRAIL_EVERY) return;
  const { trail } = groundOf(room);
  // `t` is the present frame, not the end, because endOf adds the time for footprints.
  trail.push({ x: holder.x, y: holder.y + 0.6 * holder.r, t: frame, p: holder });
  // One holder has about nine footprints burning at once, so the limit matters when several leave
  // them. The oldest goes first, which also keeps the order that expire needs.
  if (trail.length > MOST.trail) trail.shift();
}

/** To both sides of where the holder aims. */
function fireCannons(holder: Player, room: Room, { frame }: Game): void {
  const { fx, lastShotDir } = holder;
  if (since(fx.canF, frame) < CANNONS.every) return;
  fx.canF = frame;
  // Aiming right gives 0, so the balls go straight up and down.
  const aim = Math.atan2(lastShotDir.y, lastShotDir.x);
  const ball = { speed: 10, dmg: 0.8 * holder.dmg, color: "#4fb3ff", r: 9, range: 420, elem: "water" } as const;
  for (const off of CANNONS.angles) {
    fireChild(holder, { ...ball, x: holder.x, y: holder.y - 8, angle: aim + off }, room);
  }
}

/** New ones come only when all are spent. */
function gatherFists({ x, y, fx }: Player, room: Room): void {
  if (fx.puno) return;
  // Counts steps only while there are no fists, so the 480 begin after the last one is spent,
  // fight or not.
  fx.punoT = (fx.punoT ?? 0) + 1;
  if (fx.punoT < FISTS.every) return;
  fx.punoT = 0;
  fx.puno = FISTS.count;
  ring(room, x, y, 40, "#c890ff");
}

/** Whoever is below comes up again, also when the fight has ended meanwhile. */
function burrow(holder: Player, room: Room, game: Game): void {
  const { fx, x, y } = holder;
  // This stands before the check for a fight, or a holder would stay below when the last enemy
  // falls. The count to the next burrowing rests meanwhile.
  if (fx.dig) {
    fx.dig--;
    if (!fx.dig) comeUp(holder, room, game);
    return;
  }
  if (!isLive(room)) return;
  fx.digT = (fx.digT ?? 0) + 1;
  if (fx.digT < BURROW.every) return;
  fx.digT = 0;
  fx.dig = BURROW.lasts;
  // A longer protection from elsewhere is not cut short.
  holder.invuln = Math.max(holder.invuln, BURROW.safe);
  burst(room, x, y + 6, 12, BURROW.earth);
}

function comeUp(holder: Player, room: Room, game: Game): void {
  G.FX.explosion(room, holder.x, holder.y, BURROW.look, { color: BURROW.earth[0], light: true });
  for (const enemy of targetsNear(room, holder, BURROW.reach)) wound(enemy, 2 * holder.dmg, holder, room, game);
}

function breakThings({ moving, x, y, r }: Player, room: Room, game: Game): void {
  if (moving && simulates()) room.breakPropsNear(x, y, r + 6, game);
}

/** Whoever turns around leaps ahead. */
function leapOnTurning(holder: Player, room: Room, { frame }: Game): void {
  const { fx, vx, vy } = holder;
  const speed = Math.hypot(vx, vy);
  // Standing still leaves the remembered direction as it was, so stopping first and then going
  // back still counts as turning.
  if (!holder.moving || speed <= 0.5) return;
  const x = vx / speed;
  const y = vy / speed;
  // Less than -0.5 means a turn of more than 120 degrees. At the very start the remembered
  // direction is (0, 0), which gives 0 and no leap.
  const turned = (fx.mvx ?? 0) * x + (fx.mvy ?? 0) * y < -0.5;
  fx.mvx = x;
  fx.mvy = y;
  // The new direction is already stored, so a turn during the pause is used up and does not leap
  // later.
  if (!turned || since(fx.dashF, frame) < LEAP.pause) return;
  fx.dashF = frame;
  G.FX.poof(room, holder.x, holder.y, "#c8c8d8");
  holder.x += LEAP.length * x;
  holder.y += LEAP.length * y;
  holder.tp++;
  // The leap sets the position directly, past whatever lies between, so rocks and walls are dealt
  // with only where it ends.
  room.collide(holder);
  room.clampInside(holder);
  holder.invuln = Math.max(holder.invuln, LEAP.safe);
}

function radiateHeat(holder: Player, room: Room, { frame }: Game): void {
  if (frame % HEAT.every) return;
  for (const enemy of targetsNear(room, holder, HEAT.reach)) {
    burn(enemy, HEAT.burn);
    // Filled only when empty, so the heat does not take the place of whoever struck before.
    enemy.lastHit ??= holder;
  }
}

function tether(holder: Player, room: Room, game: Game): void {
  if (game.frame % TETHER.every) return;
  const target = nearestTarget(room, holder.x, holder.y, TETHER.reach);
  // Stored also when null, so that drawTether stops showing the light once nobody is in reach.
  holder._teth = target;
  if (target) wound(target, Math.max(0.5, TETHER.share * holder.dmg), holder, room, game);
}

export function enterRoom(room: Room, game: Game): void {
  // This has to come first: fear and sprouts are written to the new ground and would be swept away
  // otherwise.
  sweepGround(room);
  const live = isLive(room);
  for (const player of game.players) {
    player.fx.dance = 0;
    // These point at enemies of the room just left. They are cleared for dead players too, and in
    // rooms without a fight.
    player._rev = player._lastE = null;
    if (!live || player.dead) continue;
    if (player.flags.mg_intimida) scare(player, room, game);
    if (player.flags.mg_brotes) plantSprouts(player, room);
  }
}

function scare({ x, y }: Player, room: Room, { frame }: Game): void {
  groundOf(room).fear = frame + FEAR.lasts;
  ring(room, x, y, FEAR.look, "#ff6a4a");
}

function plantSprouts(holder: Player, room: Room): void {
  const { OX, OY, RW, RH } = G.C;
  const { aside, below, fromWall, first } = SPROUT;
  const y = G.M.clamp(holder.y + below, OY + fromWall, OY + RH - fromWall);
  // Near a wall the plants are moved inwards: with the holder at OX + 50, the left one would stand
  // at OX - 20 and is put at OX + 40.
  for (const side of [-aside, aside]) {
    const x = G.M.clamp(holder.x + side, OX + fromWall, OX + RW - fromWall);
    // A plant that would stand on a rock is left out, not moved.
    if (!room.rockAt(x, y)) groundOf(room).sprout.push({ x, y, p: holder, cd: first });
  }
}

/** Answers the hit, or false when it is turned away. */
export function shield(amount: number, holder: Player, source: DamageSource | null, room: Room): number | false {
  if (!isShot(source)) return amount;
  const { flags } = holder;
  // Asked before mg_coraza, so these shots are turned away every time and not by chance.
  if (flags.mg_pararrayos && source.owner === "enemy" && source.elem === "electric") {
    conduct(holder, room);
    return false;
  }
  if (!flags.mg_coraza) return amount;
  const speed = Math.hypot(source.vx, source.vy) || 1;
  const { x, y } = holder.lastShotDir;
  // As the shot flies the way the holder last aimed, it comes from behind; 0.4 allows about 66
  // degrees to either side. Half of such shots are turned away.
  const fromBehind = (source.vx * x + source.vy * y) / speed > 0.4;
  if (!fromBehind || Math.random() >= 0.5) return amount;
  ring(room, holder.x, holder.y, 26, "#d8c8a0");
  return false;
}

function conduct(holder: Player, room: Room): void {
  const { fx } = holder;
  fx.rod = (fx.rod ?? 0) + 1;
  // Every third shot charges. If the charge is full just then, that turn is lost, as the count has
  // already moved on.
  if (fx.rod % ROD === 0 && holder.active && holder.charge < holder.chargeCap()) holder.charge++;
  ring(room, holder.x, holder.y, 28, "#ffe44d");
}

/** The next shots are for whoever did it, or for whoever is nearest. */
export function rememberCulprit(holder: Player, source: DamageSource | null, room: Room): void {
  if (!holder.flags.mg_venganza || holder.dead) return;
  const nearest = nearestTarget(room, holder.x, holder.y, Number.POSITIVE_INFINITY);
  // A shot is no enemy, so after being shot the holder remembers the nearest enemy, which need not
  // be the one that fired.
  const culprit = isEnemy(source) ? source : nearest;
  if (!culprit) return;
  holder._rev = culprit;
  // Set back to five and not added up, so several wounds in a row do not pile up shots.
  holder.fx.revN = REVENGE;
}

/** The nearest digger is paid for a rock, some times a room. */
export function payDigger(holder: Player | null, room: Room): void {
  const ground = groundOf(room);
  // The count is shared by all players. Without a holder nothing is counted, so the rock does not
  // use up one of the two payments.
  if (!holder || ground.rocks >= MOST.rocks) return;
  ground.rocks++;
  giveSoul(holder, 1);
  burst(room, holder.x, holder.y - 8, 6, "#8fb8ff");
}
