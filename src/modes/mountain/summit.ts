/**
 * The fight at the top. Cierzo sends his six creatures one after the other, the last two together; he takes back one that
 * the player's element beats, and heals one once. His record is saved with the run, so that a resumed fight goes on.
 */
import type { Boss } from "../../combat/boss/boss";
import type { Vector } from "../../core/math";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import type { MountainState } from "../../game/run/fields";
import { INFO } from "../../i18n/languages";
import { G, set } from "../../namespace";
import type { Room } from "../../world/room/room";

export interface Sending {
  /** Slots. */
  idx: number[];
  /** Steps until they are out. */
  t: number;
  kind: "send" | "duo";
  /** It opens the fight. */
  first?: boolean;
}

export interface SummitFight {
  /** By slot: beaten, and the share of its life with which each comes back. */
  down: boolean[];
  hp: number[];
  /** Slots on the field. */
  act: number[];
  pend: Sending | null;
  /** A creature on its way back into its orb, from where it stood. */
  recall: { idx: number; t: number; x: number; y: number } | null;
  /** A creature being healed, and its life when that began. */
  heal: { idx: number; t: number; hp0: number } | null;
  /** Steps before another exchange. */
  swapCd: number;
  /** The tonic is still unused. */
  potion: 0 | 1;
  /** Exchanges so far. */
  swaps: number;
  /** The last two were sent together. */
  duo: boolean;
  won: boolean;
  /** The player's element when last looked at. */
  lastElem: ElementKey;
}

declare module "../../game/run/fields" {
  interface MountainState extends Partial<SummitFight> {}
}

declare module "../../combat/boss/boss" {
  interface Boss {
    /** Its slot in the summit trainer's team. */
    mpRojo?: number;
  }
}

type Fight = MountainState & SummitFight;

/** Steps between his decision and what comes of it. */
const SENDING = { opening: 200, afterFall: 130, afterRecall: 45 };
export const RECALL = 40;
export const HEAL = 110;
/** Below the room's upper wall: where he stands, and where his creatures come out. */
const TRAINER_Y = 88;
const FIELD_Y = 250;
const PAIR_X = 150;

/** An entrance without a card of its own. */
const ENTRANCE = 40;
const VICTORY = 330;
const WAIT = { start: 300, afterSend: 480, afterSwap: 600, elementNoticed: 90, soonEnough: 240 };
const MOST_SWAPS = 4;
/** Nearly beaten creatures stay out. */
const TOO_WEAK = 0.15;
const TONIC = { below: 0.3, p: 0.012, to: 0.7, brokenBy: 0.12 };
const LIFE = { normal: 0.5, master: 0.5 * 1.35 };
const MASTER_GIFTS = { haste: 1.2, shield: 0.12 };

const nameOf = (slot: number): string => G.BOSSES[G.PLATEADO.TEAM[slot]].name;

/** Once the summit's room was filled. */
export const fightOf = ({ plateado }: Game): Fight | null => (plateado?.down ? (plateado as Fight) : null); // all of it is set with `down`

/** Where a creature comes out of its orb, alone or as one of two. */
export function exitOf(place: number, together: number): Vector {
  const aside = together > 1 ? PAIR_X * (place ? 1 : -1) : 0;
  return { x: G.C.CX + aside, y: G.C.OY + FIELD_Y };
}

const playerElem = (game: Game): ElementKey => game.player?.elem ?? "normal";

const isUp = (boss: Boss): boolean => !boss.dead && boss.dying <= 0;

/** The trainer's creatures that stand, in the order in which they came. */
const onField = (room: Room): (Boss & { mpRojo: number })[] =>
  room.enemies.filter(
    (enemy): enemy is Boss & { mpRojo: number } => enemy instanceof G.Boss && enemy.mpRojo !== undefined && isUp(enemy),
  );

interface Counter {
  slot: number;
  elem: ElementKey;
  /** What its element does to the player's, less what it suffers. */
  advantage: number;
}

const SAME = 1e-6;

/** Who of those that are free answers the player's element best; of equals, the first. */
function counterTo(against: ElementKey, isFree: (slot: number) => boolean): Counter | null {
  let best: Counter | null = null;
  for (const [slot, key] of G.PLATEADO.TEAM.entries()) {
    if (!isFree(slot)) continue;
    const elem = G.BOSSES[key].elem ?? "normal";
    const advantage = G.Types.mul(elem, against) - G.Types.mul(against, elem);
    if (!best || advantage > best.advantage + SAME) best = { slot, elem, advantage };
  }
  return best;
}

function bestCounter(game: Game, fight: Fight): Counter | null {
  const { down, act, pend } = fight;
  const free = (slot: number) => !down[slot] && !act.includes(slot) && !pend?.idx.includes(slot);
  return counterTo(playerElem(game), free);
}

const standing = ({ down }: Fight): number[] => down.flatMap((isDown, slot) => (isDown ? [] : slot));

function giveMasterAffix(boss: Boss, game: Game): void {
  const affix = game.rng.pick(["veloz", "blindado"] as const);
  boss.aff = [affix];
  if (affix === "veloz") boss.speed *= MASTER_GIFTS.haste;
  else boss.aShield = boss.aShieldMax = MASTER_GIFTS.shield * boss.maxHp;
}

function buildCreature(game: Game, fight: Fight, slot: number, { x, y }: Vector): Boss {
  const f = game.scaleFloor();
  const life = G.floorHpMult(f, true) * game.coopHp(true) * (fight.master ? LIFE.master : LIFE.normal);
  const boss = new G.Boss(G.PLATEADO.TEAM[slot], x, y, game, life);
  const added = G.floorDmgAdd(f) + (fight.master ? 1 : 0);
  if (added > 0) {
    boss.infDmg = added;
    boss.dmg += added;
  }
  G.BossKit.onSpawn(boss, game, f, game.rng);
  if (fight.master && !boss.aff?.length) giveMasterAffix(boss, game);
  boss.hp = Math.max(1, Math.round(boss.maxHp * fight.hp[slot]));
  boss.mpRojo = slot;
  return boss;
}

function comeOut(game: Game, room: Room, fight: Fight, slot: number, exit: Vector, opens: boolean): void {
  const boss = buildCreature(game, fight, slot, exit);
  if (opens) game.bossIntro(boss);
  else boss.intro = ENTRANCE;
  const alone = !room.enemies.some((enemy) => enemy instanceof G.Boss && isUp(enemy));
  if (alone) room.boss = boss;
  else room.boss2 = boss;
  room.enemies.push(boss);
  room.cleared = false;
  fight.act.push(slot);
  G.FX.explosion(room, boss.x, boss.y, 40, { color: "#ffffff", light: true });
  G.Audio.item();
}

function stepSending(game: Game, room: Room, fight: Fight, sending: Sending): void {
  if (--sending.t > 0) return;
  const { idx, kind, first = false } = sending;
  fight.pend = null;
  idx.forEach((slot, i) => {
    comeOut(game, room, fight, slot, exitOf(i, idx.length), first && i === 0);
  });
  fight.swapCd = Math.max(fight.swapCd, WAIT.afterSend);
  if (kind === "duo") fight.duo = true;
}

/** A partner that stays becomes the one whose life the display shows. */
function leaveField(room: Room, fight: Fight, boss: Boss): void {
  fight.act = fight.act.filter((slot) => slot !== boss.mpRojo);
  if (room.boss === boss) {
    room.boss = room.boss2;
    room.boss2 = null;
  } else if (room.boss2 === boss) room.boss2 = null;
}

function withdraw(game: Game, room: Room, fight: Fight, boss: Boss & { mpRojo: number }): void {
  const { mpRojo: slot, x, y, r, name } = boss;
  fight.swaps++;
  fight.swapCd = WAIT.afterSwap;
  fight.hp[slot] = Math.max(0.05, boss.hp / boss.maxHp);
  fight.recall = { idx: slot, t: RECALL, x, y };
  game.bannerShow(`¡Cierzo retira a ${name}!`, "Tu tipo le venía mal");
  G.Audio.select();

  boss.dropAction();
  leaveField(room, fight, boss);
  room.enemies = room.enemies.filter((enemy) => enemy !== boss);
  for (const shot of room.shots) if (shot.owner === "enemy" && shot.fromBoss) shot.dead = true;
  room.tells = room.tells?.filter((tell) => tell.b !== boss);
  G.FX.push(room, new G.FX.Ring(x, y, r, 10, 24, "#ff4060", 4));
}

function stepRecall(game: Game, fight: Fight, recall: NonNullable<SummitFight["recall"]>): void {
  if (--recall.t > 0) return;
  fight.recall = null;
  const counter = bestCounter(game, fight);
  if (!counter) return;
  const { slot, elem } = counter;
  fight.pend = { idx: [slot], t: SENDING.afterRecall, kind: "send" };
  const { elemName } = G.HUD;
  game.bannerShow(
    `¡Cierzo saca a ${nameOf(slot)}!`,
    `${elemName(elem)} ${G.T("contra tu")} ${elemName(playerElem(game))}`,
  );
}

/** Only a creature that stands alone, hurts from the player's element and has a clearly better mate goes back. */
function considerExchange(game: Game, room: Room, fight: Fight): void {
  const [boss] = onField(room);
  if (fight.duo || fight.act.length !== 1 || fight.swaps >= MOST_SWAPS || fight.swapCd > 0) return;
  if (boss.intro > 0 || boss.hp / boss.maxHp < TOO_WEAK) return;
  if (G.Types.mul(playerElem(game), boss.def.elem) <= 1) return;
  const better = bestCounter(game, fight);
  const now = counterTo(playerElem(game), (slot) => slot === boss.mpRojo);
  if (better && now && better.advantage > now.advantage + 0.4) withdraw(game, room, fight, boss);
}

function stepHeal(game: Game, room: Room, fight: Fight, heal: NonNullable<SummitFight["heal"]>): void {
  const boss = onField(room).find(({ mpRojo }) => mpRojo === heal.idx);
  if (!boss) {
    fight.heal = null;
    return;
  }
  if (boss.hp < heal.hp0 - TONIC.brokenBy * boss.maxHp) {
    fight.heal = null;
    fight.potion = 0;
    game.bannerShow("¡Tónico Total interrumpido!", "Cierzo se ha quedado sin él");
    G.Audio.select();
    return;
  }
  if (--heal.t > 0) return;
  fight.heal = null;
  fight.potion = 0;
  boss.hp = Math.max(boss.hp, Math.round(TONIC.to * boss.maxHp));
  G.FX.burst(room, boss.x, boss.y, 16, ["#7fe07f", "#ffffff"], { shape: "star" });
  game.bannerShow(`${boss.name} se ha curado`, "Tónico Total");
  G.Audio.item();
}

/** Answers whether he reached for it. */
function considerTonic(game: Game, room: Room, fight: Fight): boolean {
  if (!fight.potion) return false;
  const hurt = onField(room).find(({ intro, hp, maxHp }) => intro <= 0 && hp < TONIC.below * maxHp);
  if (!hurt || !game.rng.chance(TONIC.p)) return false;
  fight.heal = { idx: hurt.mpRojo, t: HEAL, hp0: hurt.hp };
  game.bannerShow("¡Cierzo usa Tónico Total!", `¡Golpea a ${hurt.name} para impedirlo!`);
  G.Audio.select();
  return true;
}

function openFight(game: Game, fight: Fight): void {
  const up = standing(fight);
  const t = SENDING.opening;
  if (up.length === 2) {
    fight.pend = { idx: up, t, kind: "duo", first: true };
    return;
  }
  const slot = fight.down[0] ? bestCounter(game, fight)?.slot : 0;
  if (slot !== undefined) fight.pend = { idx: [slot], t, kind: "send", first: true };
}

/** Beaten creatures stay beaten, and those that were taken back keep their wounds. */
function freshFight(game: Game, { down, hp, potion = 1, swaps = 0 }: MountainState): SummitFight {
  const size = G.PLATEADO.TEAM.length;
  return {
    down: down?.length === size ? down : new Array(size).fill(false),
    hp: hp?.length === size ? hp : new Array(size).fill(1),
    act: [],
    pend: null,
    recall: null,
    heal: null,
    swapCd: WAIT.start,
    potion,
    swaps,
    duo: false,
    won: false,
    lastElem: playerElem(game),
  };
}

export function fillSummit(room: Room, game: Game): void {
  const { CX, OY } = G.C;
  game.plateado ??= { tramos: 2, rojo: 0, master: false, week: null };
  const fight = Object.assign(game.plateado, freshFight(game, game.plateado));
  set(room, { ligaHold: true, cleared: false, bossIntroShown: true });
  room.clearSpot(CX, OY + TRAINER_Y, 120, game);
  room.clearSpot(CX, OY + FIELD_Y, 110, game);
  for (const side of [-PAIR_X, PAIR_X]) room.clearSpot(CX + side, OY + FIELD_Y, 70, game);
  if (standing(fight).length === 0) {
    room.ligaHold = false;
    return;
  }
  openFight(game, fight);
  G.Sprites.preload(G.PLATEADO.TEAM.map((key) => G.BOSSES[key].dex));
  game.bannerShow(fight.rojo > 0 ? "Cierzo sigue esperando" : "En la cima te espera alguien...", "......");
}

export function stepSummit(game: Game, room: Room): void {
  const fight = fightOf(game);
  if (!fight || !room.summit) return;
  if (fight.swapCd > 0) fight.swapCd--;
  if (fight.pend) stepSending(game, room, fight, fight.pend);
  else if (fight.recall) stepRecall(game, fight, fight.recall);
  else if (fight.heal) stepHeal(game, room, fight, fight.heal);
  else if (onField(room).length > 0) decide(game, room, fight);
}

function decide(game: Game, room: Room, fight: Fight): void {
  if (considerTonic(game, room, fight)) return;
  const elem = playerElem(game);
  if (elem !== fight.lastElem) {
    fight.lastElem = elem;
    if (fight.swapCd < WAIT.soonEnough) fight.swapCd = WAIT.elementNoticed;
  }
  considerExchange(game, room, fight);
}

function win(game: Game, room: Room, fight: Fight): void {
  room.ligaHold = false;
  room.onCleared(game);
  game.runWon = true;
  fight.won = true;
  G.BossKit.recordTrophy("rojo", game);
  const sub = fight.master ? "Modo Maestro: la cima es tuya" : "La cima del Pico Albar es tuya";
  game.bannerShow("¡HAS VENCIDO A CIERZO!", sub);
  G.Audio.win();
  game.winT = VICTORY;
}

function bothNames(slots: number[]): string {
  const names = new Intl.ListFormat(INFO[G.I18n.lang].html);
  return names.format(slots.map((slot) => G.T(nameOf(slot))));
}

function sendNext(game: Game, fight: Fight): void {
  const up = standing(fight);
  const t = SENDING.afterFall;
  if (up.length === 2 && !fight.duo) {
    fight.pend = { idx: up, t, kind: "duo" };
    game.bannerShow("¡Cierzo saca a sus dos últimos Mirlkin!", bothNames(up));
    return;
  }
  const counter = bestCounter(game, fight);
  if (!counter) return;
  fight.pend = { idx: [counter.slot], t, kind: "send" };
  game.bannerShow(`¡Cierzo saca a ${nameOf(counter.slot)}!`, `Le quedan ${up.length} Mirlkin`);
}

export function creatureBeaten(game: Game, room: Room, boss: Boss, slot: number): void {
  const fight = fightOf(game);
  if (!fight) return;
  fight.down[slot] = true;
  fight.hp[slot] = 0;
  fight.rojo = fight.down.filter(Boolean).length;
  if (fight.heal?.idx === slot) fight.heal = null;
  leaveField(room, fight, boss);
  if (standing(fight).length === 0) {
    win(game, room, fight);
    return;
  }
  const { CX, CY } = G.C;
  if (fight.rojo === 2) room.spawnPickup("heart", CX - 120, CY + 60);
  if (fight.rojo === 4) room.spawnPickup("heart", CX + 120, CY + 60);
  if (fight.act.length === 0) sendNext(game, fight);
}
