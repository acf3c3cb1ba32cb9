/**
 * The rule of each zone: gusts, ice, lava, spores, blackouts, darkness and the pull of the Void. What a rule creates
 * comes from the page that simulates; what it does to a player's own movement holds on every page.
 */
import type { Boss } from "../../combat/boss/boss";
import type { TellSpec } from "../../combat/boss/types";
import type { Entity } from "../../combat/entity";
import type { Player } from "../../combat/player/player";
import { hashStr, type RNG, stream } from "../../core/random";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorDef } from "../floors/floor";
import type { Room } from "../room/room";
import { cycleOf, darkOf, type Gust, gustOf, pullOf } from "./clocks";
import { type IcePatch, iceOf, layHazards, type Wisp } from "./ground";
import { type GuardianClock, hasAttacks, stepGuardian } from "./guardian";
import { isGuardianKill, layPieces, zoneNumber } from "./pieces";

export type RuleKey = ("ventisca" | "viento" | "lava" | "esporas") | ("apagon" | "oscuridad" | "vacio");

interface ZoneLaw {
  RULES: Record<RuleKey, { name: string; hint: string }>;
  /** The rules that hold on the current floor. */
  rulesOf(game: Game): readonly RuleKey[];
  /** How often the road has come round, up to 3. */
  cycleOf(game: Game): number;
  /** Whether a zone's guardian waits there. */
  guardRoom(room: Room, game: Game): boolean;
  /** Moves whoever the wind or the Void gets hold of. */
  push(entity: Entity, room: Room): void;
  /** The grip of whoever stands there: the given factor, or that of ice. */
  ice(entity: Entity, room: Room, factor: number): number;
  /** Strength of the blackout and of the pull, 0 to 1, and the gust that blows. */
  dark(game: Game): number;
  wind(game: Game): Gust | null;
  pull(game: Game): number;
  /** 1 to 8, or 0 outside the zones. */
  zoneIndex(floor: FloorDef | null): number;
  isGuardianKill(game: Game, boss: Boss): boolean;
  /** Three pieces of the zone to choose from. */
  reward(game: Game, room: Room, boss: Boss): void;
  trophy(game: Game, boss: Boss): void;
  tick(game: Game, room?: Room | null): void;
}

/** The overlays add their pictures. */
export interface ZoneRules extends ZoneLaw {}

/** The darkness that wisps drive back: how far, and the last step that was counted. */
export interface ZoneLight {
  lit: number;
  fl: number;
}

declare module "../../namespace" {
  interface Namespace {
    ZoneRules: ZoneRules;
  }
}

declare module "../room/room" {
  interface Room {
    /** Set once the rule's hazards lie there. */
    _zr?: boolean;
    _zrng?: RNG;
    _zice?: IcePatch[];
    _zw?: Wisp[];
    _ga?: GuardianClock;
  }
}

const RULES: ZoneRules["RULES"] = {
  ventisca: { name: "Ventisca", hint: "El viento te empuja y el hielo resbala" },
  viento: { name: "Rachas de viento", hint: "Rachas fuertes te empujan por la sala" },
  lava: { name: "Suelo de lava", hint: "La lava quema y cae ceniza ardiente" },
  esporas: { name: "Esporas", hint: "Esporas, telarañas y matas te frenan" },
  apagon: { name: "Apagones", hint: "Se va la luz y caen rayos: no te quedes quieto" },
  oscuridad: { name: "Oscuridad", hint: "Apenas ves: los fuegos fatuos te dan luz" },
  vacio: { name: "El Vacío tira", hint: "Una fuerza te arrastra hacia el centro" },
};

/** Where any rule may come, two of these do. */
const MIXED: readonly RuleKey[] = ["ventisca", "lava", "esporas", "apagon"];
const NONE: readonly RuleKey[] = [];

const ICE_GRIP = 0.05;
const PULL = { force: 0.95, calm: 30 };
const CINDER = { r: 26, T: 56, fx: "rock", col: "#ff7a33" } as const;
const BOLT = { r: 22, T: 46, fx: "bolt", col: "#ffe070" } as const;

function rulesFor({ id, zone, zoneRule }: FloorDef): readonly RuleKey[] {
  if (!zone || !zoneRule) return NONE;
  if (zoneRule !== "mezcla") return zoneRule in RULES ? [zoneRule] : NONE;
  const h = hashStr(`mix|${id}`);
  const first = h % 4;
  const second = (first + 1 + (Math.floor(h / 256) % 3)) % 4;
  return [MIXED[first], MIXED[second]];
}

/** Whether the rules hold in this room. */
export function isActive(room: Room, game: Game): boolean {
  if (room !== game.room) return false;
  return (room.type === "normal" && !room.skin) || G.ZoneRules.guardRoom(room, game);
}

function announceGust(game: Game, room: Room): void {
  const gust = gustOf(game);
  if (gust?.e !== 0 || gust.n === game._zrN || G.Coop.isClient || room.type !== "normal") return;
  game._zrN = gust.n;
  const title = G.ZoneRules.rulesOf(game).includes("viento") ? "¡Racha de viento!" : "¡Ventisca!";
  game.bannerShow(title, gust.dir > 0 ? "El viento sopla hacia la derecha" : "El viento sopla hacia la izquierda");
}

/** On the first floors of a zone, and on every other side of a chapter. */
function announceRules(game: Game): void {
  if ((game.floorDef?.zoneFloor ?? 0) > 2 || game._zrHint === game.floorIndex || G.Coop.isClient) return;
  game._zrHint = game.floorIndex;
  const rules = G.ZoneRules.rulesOf(game).map((key) => RULES[key]);
  if (rules.length === 1) game.bannerShow(rules[0].name, rules[0].hint);
  else game.bannerShow(rules.map(({ name }) => G.T(name)).join(" + "), rules.map(({ hint }) => G.T(hint)).join(". "));
}

function prepare(game: Game, room: Room): void {
  if (room._zr) return;
  room._zr = true;
  room._zrng = stream("zr", game.floorSeed, room.node.key);
  if (!G.Coop.isClient) layHazards(room, room._zrng, G.ZoneRules.rulesOf(game));
}

/** Something falls near the player, so that nobody stands still for long. */
function dropNear(player: Player, room: Room, rng: RNG, from: number, spread: number, tell: Partial<TellSpec>): void {
  const { OX, OY, RW, RH } = G.C;
  const { clamp } = G.M;
  const angle = 2 * Math.PI * rng.next();
  const away = from + spread * rng.next();
  const x = clamp(player.x + away * Math.cos(angle), OX + 30, OX + RW - 30);
  const y = clamp(player.y + away * Math.sin(angle), OY + 30, OY + RH - 30);
  G.BossKit.tell(room, { k: "circle", x, y, dmg: 1, ...tell });
}

function harass(game: Game, room: Room): void {
  const { player, frame } = game;
  const { _zrng: rng } = room;
  const fighting = room.enemies.some((enemy) => !enemy.dead && !(enemy as Partial<Boss>).dying);
  if (G.Coop.isClient || !fighting || !player || player.dead || !rng) return;
  const rules = G.ZoneRules.rulesOf(game);
  const c = cycleOf(game);
  const every = Math.max(120, 200 - 25 * c);
  if (rules.includes("lava") && frame % every === (75 + (room.node.key.length % 5)) % every) {
    dropNear(player, room, rng, 20, 90, CINDER);
  }
  if (darkOf(game) > 0.9 && frame % Math.max(40, 70 - 12 * c) === 0) dropNear(player, room, rng, 25, 55, BOLT);
}

export function setupZoneRules(): void {
  const law: ZoneLaw = {
    RULES,

    rulesOf(game) {
      const { floorDef } = game;
      if (game.runMode !== "classic" || !floorDef) return NONE;
      return (floorDef._zrules ??= rulesFor(floorDef));
    },

    cycleOf,

    guardRoom({ type, skin }, { floorDef }) {
      if (type !== "boss" || skin || !floorDef?.zone || floorDef.zoneFloor !== 10) return false;
      return hasAttacks(floorDef.zoneRule);
    },

    push(entity, room) {
      const { game } = G;
      const led = (entity as Partial<Player>).input?.pos;
      if (!game || led || !this.rulesOf(game).length || !isActive(room, game) || room.isCalm(entity)) return;
      const gust = gustOf(game);
      if (gust) entity.x += gust.dir * gust.F * gust.k;
      if (!this.rulesOf(game).includes("vacio")) return;
      const q = pullOf(game);
      const dx = G.C.CX - entity.x;
      const dy = G.C.CY - entity.y;
      const distance = Math.hypot(dx, dy);
      if (q <= 0 || distance <= PULL.calm) return;
      entity.x += (dx / distance) * PULL.force * q;
      entity.y += (dy / distance) * PULL.force * q;
    },

    ice({ x, y }, room, factor) {
      const { game } = G;
      if (!game || !this.rulesOf(game).includes("ventisca") || !isActive(room, game)) return factor;
      for (const patch of iceOf(room, game)) {
        if (((x - patch.x) / patch.rx) ** 2 + ((y - patch.y) / patch.ry) ** 2 <= 1) return ICE_GRIP;
      }
      return factor;
    },

    dark: darkOf,
    wind: gustOf,
    pull: pullOf,
    zoneIndex: zoneNumber,
    isGuardianKill,
    reward: layPieces,

    trophy(game, boss) {
      const zone = zoneNumber(game.floorDef);
      if (zone && isGuardianKill(game, boss)) G.BossKit.recordTrophy(`z${zone}`, game);
    },

    tick(game, room = game.room) {
      if (!room || !this.rulesOf(game).length) return;
      announceGust(game, room);
      if (this.guardRoom(room, game)) {
        stepGuardian(room, game);
        return;
      }
      if (!isActive(room, game)) return;
      prepare(game, room);
      announceRules(game);
      harass(game, room);
    },
  };
  G.ZoneRules = law as ZoneRules; // complete once the overlays are set up
}
