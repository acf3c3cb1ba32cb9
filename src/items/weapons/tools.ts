/**
 * What weapons are made of, by name: their attacks, their strokes, and how they aim. Here it is offered to whoever makes
 * another weapon, or tries one out.
 */
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { addTempFamiliar, famDmg } from "../familiars/basics";
import { fanOffsets, holdFactor, homingAim, muzzlePoint, volleyCount } from "./aim";
import { beamTick, fillMeter, startBeam } from "./attacks/beams";
import { auraStrip, laserHit } from "./attacks/blasts";
import { boltVolley } from "./attacks/bolts";
import { quakeStrike, rockVolley, zoneVolley } from "./attacks/charged";
import { linkTick } from "./attacks/links";
import { biteStrike, swordSwing } from "./attacks/melee";
import { creepCount, zoneCount } from "./effects/ground";
import { restoreContact, saveContact } from "./moments/enemy-states";
import { bouncePath, breakAlong, damagePropsAlong, jaggedPath, wallDistance } from "./paths";
import { bladePoint, secondaryTick } from "./secondaries";
import { bombShotFlags, burnArea, soakArea } from "./shots/bomb-flags";
import { fragBurst, landShot } from "./shots/ends";
import { snowVolley } from "./shots/snowballs";
import { vinePairs } from "./shots/vines";
import { weaponRoll, weaponShotHooks } from "./strikes";
import { nearestByGap, nearestTarget } from "./targets";

/** The name under which weapons remember the room they are in. */
const roomMark = ({ node }: Room): string => (node ? `${G.game?.floorIndex ?? 0}|${node.key}` : "");

export const TOOLS = {
  // Attacks
  quakeStrike,
  biteStrike,
  swordSwing,
  snowVolley,
  zoneVolley,
  zoneCount,
  boltVolley,
  rockVolley,
  startBeam,
  beamTick,
  fillMeter,
  linkTick,
  secondaryTick,
  bladePoint,

  // Strokes and their rolls
  weaponRoll,
  weaponShotHooks,
  laserHit,
  auraStrip,
  famDmg,
  addTempFamiliar,

  // Aim, ways and targets
  muzzlePoint,
  volleyCount,
  fanOffsets,
  homingAim,
  holdFactor,
  nearestTarget,
  nearestByGap,
  wallDistance,
  bouncePath,
  jaggedPath,
  damagePropsAlong,
  breakAlong,
  roomMark,

  // How shots end, and what bombs and puddles do
  landShot,
  fragBurst,
  vinePairs,
  creepCount,
  bombShotFlags,
  burnArea,
  soakArea,
  saveContact,
  restoreContact,
};

type Tools = typeof TOOLS;

declare module "../hooks" {
  interface WeaponsModule extends Tools {}
}
