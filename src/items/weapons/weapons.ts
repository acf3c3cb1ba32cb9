/** What the rest of the game asks of weapons, companions and their active items, and who answers. */
import { G } from "../../namespace";
import { ligaBusy } from "../actives/journeys";
import { useWeaponItem } from "../actives/weapons";
import { bringGifts } from "../familiars/helpers";
import { famUpdate } from "../familiars/kinds";
import type { WeaponsModule } from "../hooks";
import { extraAngles } from "./aim";
import { blast } from "./attacks/blasts";
import { control } from "./control";
import { afterVolley, onAttack } from "./follow-ups";
import { CODE, isType, kindOf, MODULES, noGhost, ORDER, secondariesOf, WK } from "./kinds";
import { enemyTick } from "./moments/enemy-states";
import { onEnter } from "./moments/entry";
import { dmgMul, rateMul, speedAdd } from "./moments/factors";
import { onHit } from "./moments/hits";
import { onKill } from "./moments/kills";
import { tick } from "./moments/player-tick";
import { drawRoom } from "./moments/room-draw";
import { roomTick } from "./moments/room-tick";
import { afterHurt, beforeHurt, onPickup, shieldHurt } from "./moments/shields";
import { bombBoom, bombTick, onBomb } from "./shots/bombs";
import { drawShot } from "./shots/draw";
import { shotDied } from "./shots/ends";
import { onShot } from "./shots/marks";
import { shotTick } from "./shots/motion";
import { fake, hitShot, primary, strike } from "./strikes";
import { TOOLS } from "./tools";

/**
 * TOOLS is spread first, so a key written out below it wins over one of the same name in TOOLS.
 * Most functions go in by shorthand, which makes the imported name itself the key: renaming such
 * an import renames what callers reach. Four keys differ from their functions: kind, secondaries,
 * onClear and useActive. The annotation has the compiler check the whole table against
 * WeaponsModule.
 */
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

/**
 * Importing the module only builds the table; it can be reached through G.Weapons once this has
 * run. Calling it again does no harm, since it assigns the same object.
 */
export function setupWeapons(): void {
  G.Weapons = Weapons;
}
