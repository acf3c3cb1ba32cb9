/** What the rest of the game asks of weapons, and who answers. */
import { G } from "../../namespace";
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

/** Companions and active items add these. */
type Others = "famUpdate" | "onClear" | "useActive" | "onKill" | "ligaBusy";

export function setupWeapons(): void {
  const own: Omit<WeaponsModule, Others> = {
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
    tick,
    roomTick,
    onEnter,
    onPickup,
    beforeHurt,
    shieldHurt,
    afterHurt,
    onBomb,
    bombTick,
    bombBoom,
    fake,
    hitShot,
    primary,
    strike,
    blast,
    drawShot,
    drawRoom,
  };
  G.Weapons = own as WeaponsModule; // before anybody plays
}
