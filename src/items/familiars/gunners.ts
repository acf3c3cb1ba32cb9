/** Companions that shoot in ways of their own: a ray through everybody, and a guard that stays where it was put. */
import { G } from "../../namespace";
import { canBeStruck, simulates } from "../flags";
import { bouncePath } from "../weapons/paths";
import { crosses, nearestTarget } from "../weapons/targets";
import { type Behaviour, famDmg, follow, hitBy, lookAhead } from "./basics";

/**
 * The cd counts only for companions whose definition has none of its own.
 */
const RAY = { sees: 420, radius: 3, damage: 1.5, least: 2, width: 4, life: 10, cd: 32 };
const GUARD = { sees: 520, cd: 26, speed: 8, r: 5, range: 460, above: 6 };

export const laser: Behaviour = (familiar, owner, room, game, index) => {
  follow(familiar, owner, index);
  // Counts down without a target too, so the ray is ready when an enemy comes into sight.
  if (familiar.cd > 0) familiar.cd--;
  const target = nearestTarget(room, familiar.x, familiar.y, RAY.sees);
  if (!target) {
    lookAhead(familiar, owner);
    return;
  }
  const { x, y } = familiar;
  const way = { x: target.x - x, y: target.y - y };
  familiar.face(way.x, way.y);
  if (familiar.cd > 0 || !simulates()) return;

  const path = bouncePath(x, y, Math.atan2(way.y, way.x), 0);
  // With a strength of 3 and no bonus this is 4.5.
  const damage = Math.max(RAY.least, RAY.damage * famDmg(familiar, owner));
  for (const enemy of room.enemies) {
    // The nearest enemy only sets the direction. Whoever else can be struck along the first
    // stretch of the path is hit as well, even beyond the target.
    if (canBeStruck(enemy) && crosses(enemy, ...path[0], ...path[1], RAY.radius)) {
      // Passing the way pushes everybody along the ray, rather than away from the companion.
      hitBy(familiar, owner, enemy, damage, "electric", room, game, { way });
    }
  }
  G.FX.push(room, new G.FX.WLaser(path, G.ELEM.electric.color, RAY.width, RAY.life), true);
  G.Audio.chain();
  familiar.cd = familiar.def.cd ?? RAY.cd;
  familiar.setAnim("Attack", false);
};

/**
 * Never calls follow, which is what keeps it where it was put.
 */
export const turret: Behaviour = (familiar, owner, room) => {
  familiar.setAnim("Idle");
  if (familiar.cd > 0) familiar.cd--;
  const target = nearestTarget(room, familiar.x, familiar.y, GUARD.sees);
  if (!target) return;
  const { x } = familiar;
  // Aim and shot both start from this raised point, so the angle is right for where the shot
  // appears.
  const y = familiar.y - GUARD.above;
  familiar.face(target.x - x, target.y - y);
  if (familiar.cd > 0 || !simulates()) return;
  const angle = Math.atan2(target.y - y, target.x - x);
  const { speed, r, range } = GUARD;
  const shot = new G.Shot(x, y, Math.cos(angle) * speed, Math.sin(angle) * speed, {
    owner: "player",
    ownerP: owner,
    dmg: famDmg(familiar, owner),
    r,
    range,
    elem: "electric",
    color: G.ELEM.electric.color,
  });
  shot.fam = true;
  room.shots.push(shot);
  // Reached only after a shot, so a guard without a target stays ready.
  familiar.cd = GUARD.cd;
};
