/** What the rest of the game asks of weapons, companions and their active items, and who answers. */
import { G } from "../../namespace";
import { useWeaponItem } from "../active-weapons";
import { ligaBusy } from "../active-weapons-journeys";
import { bringGifts } from "../familiar-helpers";
import { famUpdate } from "../familiar-kinds";
import type { WeaponsModule } from "../hooks";
import { extraAngles } from "./aim";
import { blast } from "./blasts";
import { bombBoom, bombTick, onBomb } from "./bombs";
import { control } from "./control";
import { enemyTick } from "./enemy-states";
import { onEnter } from "./entry";
import { dmgMul, rateMul, speedAdd } from "./factors";
import { afterVolley, onAttack } from "./follow-ups";
import { onHit } from "./hits";
import { onKill } from "./kills";
import { CODE, isType, kindOf, MODULES, noGhost, ORDER, secondariesOf, WK } from "./kinds";
import { tick } from "./player-tick";
import { drawRoom } from "./room-draw";
import { roomTick } from "./room-tick";
import { afterHurt, beforeHurt, onPickup, shieldHurt } from "./shields";
import { drawShot } from "./shot-draw";
import { shotDied } from "./shot-ends";
import { onShot } from "./shot-marks";
import { shotTick } from "./shot-motion";
import { fake, hitShot, primary, strike } from "./strikes";
import { TOOLS } from "./tools";

const Weapons: WeaponsModule = {
  ...TOOLS,
  ORDER,
  MODULES,
  CODE,
  WK,
  kind: kindOf,
  secondaries: secondariesOf,
  noGhost,
  isType,
  control,
  onAttack,
  afterVolley,
  extraAngles,
  dmgMul,
  rateMul,
  speedAdd,
  onShot,
  shotTick,
  shotDied,
  onHit,
  enemyTick,
  onKill,
  tick,
  roomTick,
  onEnter,
  onClear: bringGifts,
  onPickup,
  beforeHurt,
  shieldHurt,
  afterHurt,
  onBomb,
  bombTick,
  bombBoom,
  famUpdate,
  useActive: useWeaponItem,
  ligaBusy,
  fake,
  hitShot,
  primary,
  strike,
  blast,
  drawShot,
  drawRoom,
};

export function setupWeapons(): void {
  G.Weapons = Weapons;
}
