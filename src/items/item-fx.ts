/**
 * What the rest of the game asks of items, in the order that counts: each function shows what stones and weapons do
 * before, between and after the effects of all other items. The effects themselves stand in files named after their
 * moment, each in a list of its own order.
 */
import { G } from "../namespace";
import { useItem } from "./actives/actives";
import { anyHolds, holds, isLive, simulates } from "./flags";
import type { ItemEffects } from "./hooks";
import { ring } from "./looks";
import { Decoy, decoyIn } from "./moments/decoy";
import { finishOff, strikeHarder } from "./moments/hits";
import { afterKill, dropCoins, findsLureCoin } from "./moments/kills";
import { strikeLightning, tickPlayer } from "./moments/player-tick";
import { clearRoom } from "./moments/room-clearing";
import { drawEffects } from "./moments/room-draw";
import { enterRoom, takeBackLoan } from "./moments/room-entry";
import { fillRoom } from "./moments/room-filling";
import { diamondOf, slowShots, tickRoom } from "./moments/room-tick";
import { shield, soften } from "./moments/shields";
import { changeShot, comeBack, queueEcho, remindOfWall } from "./moments/shots";
import * as stats from "./moments/stats";
import { SwordCut } from "./moments/sword-cut";
import { beginFloor, pay, take } from "./moments/takings";
import { prolongSafety, rescue, retaliate } from "./moments/wounds";
import { dropPickup } from "./pickups";

/** Ground that a balloon carries its player over. */
const GROUND = new Set<string>(["puddle", "acid", "lava", "water", "sand", "web", "spore", "sleep", "brush"]);
const SPRAY = 300;
const ROCK_COIN = 0.35;

/**
 * Stones and weapons are looked up in `G` at each call and not kept, so a table that is replaced
 * later is the one that gets asked.
 */
const ItemFX: ItemEffects = {
  dmgAdd: stats.damageAdded,

  // The factors multiply, so whoever has nothing to add must answer 1: 1.5 × 1 × 2 gives 3.
  dmgMul: (player) => stats.damageFactor(player) * G.StoneFX.dmgMul(player) * G.Weapons.dmgMul(player),

  rateMul: (player) => stats.delayFactor(player) * G.StoneFX.rateMul(player) * G.Weapons.rateMul(player),

  speedAdd(player) {
    // A `netSpd` that is set replaces the computed value, even when it is 0.
    const passing = player.netSpd ?? G.ItemFX.fxSpeed(player);
    return stats.speedAdded(player) + passing + G.StoneFX.speedAdd(player);
  },

  // The weapons' share is added here, so `speedAdd` must not add it a second time.
  fxSpeed: (player) => stats.passingSpeed(player) + G.Weapons.speedAdd(player),

  enemySpeedK: stats.enemySpeed,
  familiarDmgK: (player) => (holds(player, "repartir") ? 2 : 1),
  shopPriceK: (game) => (anyHolds(game, "cupon") ? 0.5 : 1),
  freeGoldChest: (player) => holds(player, "perla"),
  floats: ({ kind, elem, elem2 }) => kind === "player" && (elem === "flying" || elem2 === "flying"),
  overGround: (body, hazard) => Boolean(hazard && body.flags?.globo && GROUND.has(hazard.type)),
  blocksEvolution: (player) => holds(player, "eterna"),
  burnFrames: stats.burnSteps,
  overheal: stats.overheal,
  decoyFor: decoyIn,

  // `changeShot` comes second and finds the shot as the stones left it.
  onShot(player, shot, room, game) {
    G.StoneFX.onShot(player, shot, room, game);
    changeShot(player, shot, room);
  },

  queueEcho,

  onShotWall(shot, room, game) {
    remindOfWall(shot);
    G.StoneFX.onShotWall(shot, room, game);
  },

  shotRange: comeBack,
  shotBreaksRock: ({ ownerP }) => holds(ownerP, "ferrea") || holds(ownerP, "terra"),

  rockBroken(room, game, x, y) {
    // Guests leave before the draw, so only the simulating page rolls for a coin and drops it.
    if (!simulates()) return;
    G.StoneFX.rockBroken(room, game, x, y);
    if (anyHolds(game, "roca_inc") && Math.random() < ROCK_COIN) dropPickup(room, game, "coin", x, y);
  },

  onHitEnemy(player, enemy, amount, shot, room, game) {
    // A hit without a player keeps its amount: neither items nor stones change it.
    if (!player) return amount;
    const damage = strikeHarder(amount, player, enemy, shot, room, game);
    // Stones get the damage that the items have already strengthened, and their answer is final.
    return G.StoneFX.onHitEnemy(player, enemy, damage, shot, room, game);
  },

  execute: (player, enemy, amount, room) => finishOff(amount, player, enemy, room),
  lureCoin: findsLureCoin,

  onKill(player, enemy, room, game) {
    G.Weapons.onKill(player, enemy, room, game);
    dropCoins(enemy, room, game);
    G.StoneFX.onKill(player, enemy, room, game);
    afterKill(player, enemy, room, game);
  },

  // Each stage works on what the one before it left. False ends the chain, while 0 goes on, hence
  // the strict comparisons.
  beforeHurt(player, amount, source, room, game) {
    const { Weapons, StoneFX } = G;
    let left = Weapons.beforeHurt(player, amount, source, room, game);
    if (left !== false) left = shield(left, player, source, room);
    if (left !== false) left = StoneFX.beforeHurt(player, left, source, room, game);
    // The cloak is asked only about a hit that nothing has turned away yet, so it isn't spent on
    // one that would not have landed.
    if (left === false || Weapons.shieldHurt(player, room) === false) return false;
    return soften(left, player, source, room);
  },

  afterHurt(player, amount, source, room, game) {
    // The last hit arrives here too, so the rescue comes before everything that follows a wound.
    rescue(player, room, game);
    G.Weapons.afterHurt(player, amount, source, room, game);
    prolongSafety(player);
    G.StoneFX.afterHurt(player, amount, source, room, game);
    retaliate(player, source, room, game);
  },

  onPopulate: fillRoom,

  onEnter(room, game) {
    // Read before stones and weapons act, since they could change the room. `enterRoom` learns how
    // things stood at the door.
    const live = isLive(room);
    G.StoneFX.onEnter(room, game);
    G.Weapons.onEnter(room, game);
    enterRoom(room, game, live);
  },

  onClear(room, game) {
    G.Weapons.onClear(room, game);
    clearRoom(room, game);
  },

  oddOff: takeBackLoan,
  orbitPos: diamondOf,

  onFloor: beginFloor,

  onPickup(player, item, game, silent) {
    // `ItemEffects` lets null in, but the other two tables want an item, so it stops here.
    if (!item) return;
    G.StoneFX.onPickup(player, item, game, silent);
    G.Weapons.onPickup(player, item, game, silent);
    take(player, item, game, silent);
  },

  onBuy: (player, price, _room, game) => pay(player, price, game),

  useActive: (item, room, player, game) =>
    G.Weapons.useActive(item, room, player, game) ?? useItem(item, room, player, game),

  onActiveUsed(player, room) {
    if (!holds(player, "espray")) return;
    // Set and not added, so using another active item early starts the 300 afresh.
    player.fx.sprayT = SPRAY;
    ring(room, player.x, player.y - 8, 50, "#9ad0ff");
  },

  tick(player, room, game) {
    G.Weapons.tick(player, room, game);
    tickPlayer(player, room, game);
    G.StoneFX.tick(player, room, game);
    // Kept apart from `tickPlayer` so that it runs after the stones' step.
    strikeLightning(player, room, game);
  },

  roomTick(room, game) {
    G.Weapons.roomTick(room, game);
    tickRoom(room, game);
    G.StoneFX.roomTick(room, game);
    // Last, so it also meets shots that the steps before it have put into the room.
    slowShots(room, game);
  },

  drawRoom(ctx, room, game) {
    // Later calls paint over earlier ones: stones lie lowest, the other items' effects on top.
    G.StoneFX.drawRoom(ctx, room, game);
    G.Weapons.drawRoom(ctx, room, game);
    drawEffects(ctx, room, game);
  },

  itemPickup: dropPickup,
};

/**
 * Has to run before anything asks `G.ItemFX`, and after `G.FX` exists, because `SwordCut` is hung
 * onto it. The two classes go into `G` as well, so that others can reach them without importing
 * their modules.
 */
export function setupItemEffects(): void {
  G.ItemFX = ItemFX;
  G.Decoy = Decoy;
  G.FX.SwordCut = SwordCut;
}
