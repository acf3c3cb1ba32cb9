/**
 * What weapons are made of, by name: their attacks, their strokes, and how they aim. Here it is offered to whoever makes
 * another weapon, or tries one out.
 */
import { G } from "../../namespace";
import type { Room } from "../../world/room";
import { addTempFamiliar, famDmg } from "../familiar-basics";
import { roomText } from "../flags";
import { fanOffsets, holdFactor, homingAim, muzzlePoint, volleyCount } from "./aim";
import { beamTick, fillMeter, startBeam } from "./beams";
import { auraStrip, laserHit } from "./blasts";
import { boltVolley } from "./bolts";
import { bombShotFlags, burnArea, soakArea } from "./bomb-flags";
import { quakeStrike, rockVolley, zoneVolley } from "./charged";
import { restoreContact, saveContact } from "./enemy-states";
import { creepCount, zoneCount } from "./ground-effects";
import { linkTick } from "./links";
import { biteStrike, swordSwing } from "./melee";
import { bouncePath, breakAlong, damagePropsAlong, jaggedPath, wallDistance } from "./paths";
import { bladePoint, secondaryTick } from "./secondaries";
import { fragBurst, landShot } from "./shot-ends";
import { snowVolley } from "./snowballs";
import { weaponRoll, weaponShotHooks } from "./strikes";
import { nearestByGap, nearestTarget } from "./targets";
import { vinePairs } from "./vines";

/** The name under which weapons remember the room they are in. */
const roomMark = (room: Room): string => (G.game ? roomText(room, G.game) : "");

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
