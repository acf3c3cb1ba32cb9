/** A floor begins: its seed, its definition, its plan, and the rooms built of it so far. */
import type { Player } from "../../combat/player/player";
import { page } from "../../core/page";
import { RNG } from "../../core/random";
import type { CharacterDef, FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { FloorNode, FloorPlan } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";

export interface GameFloors {
  newFloor(): void;
  /** The same floor on every page, from index and seed alone. */
  buildFloor(index: number, seed: number): void;
  preloadFloor(): void;
  /** The floor's difficulty, which everything that scales reads. */
  scaleFloor(): number;
  getRoom(key: string): Room;
  freeRooms(): void;
  /** Keeps cached room pictures within a budget. */
  trimStatic(room: Room, keep?: number): void;
  freeShopHere(): boolean;
  freeShop(room: Room | null): boolean;
}

declare module "../game" {
  interface Game extends GameFloors {}
}

/** Milliseconds in which nobody reaches a boss, or evolves: until then pictures of the first rooms have the line. */
const NOT_MET_YET = 15_000;
/** Milliseconds in which the first room is painted: a slow phone has no hands free until then. */
const FIRST_ROOM = 500;
/** Milliseconds that the first fight is away: until then the floor's creatures come standing and walking alone. */
const FIRST_FIGHT = 3000;

/** Rooms that no door leads to: rifts do. They lie far outside the map. */
const HIDDEN_ROOMS = [
  { type: "devil", cell: -99 },
  { type: "angel", cell: -98 },
] as const;

function addHiddenRooms(plan: FloorPlan): void {
  for (const { type, cell } of HIDDEN_ROOMS) {
    const node: FloorNode = { gx: cell, gy: -99, key: type, type, doors: {}, dist: 0, hidden: true };
    plan.nodes[type] = node;
  }
}

/** The next seed of the run. Route and alternative travel inside it, so that a guest needs nothing else. */
function drawFloorSeed(game: Game): number {
  const { floorIndex, struct } = game;
  const seed = game.rng.int(1, 2147483646);
  if (G.chapterRouted(floorIndex, struct)) return seed - (seed % 2) + (game.route === "light" ? 1 : 0) || 2;
  return G.chapterHasAlt(floorIndex, struct) ? G.altSeed(seed, game.alt) : seed;
}

/** Whoever fell comes back on the next floor. */
function reviveParty(game: Game): void {
  if (game.players.length < 2) return;
  for (const player of game.players) {
    if (!player.dead || player.gone) continue;
    player.dead = false;
    player.downed = false;
    player.hp = Math.min(player.maxHp, 2);
    player.invuln = 90;
    player.holdT = 0;
    player.syncFams(game);
    game.bannerShow(`¡${player.name || "Tu compañero"} vuelve a la carga!`, "Revive con un corazón");
  }
}

function announceCurse(game: Game): void {
  const curse = game.floorDef?.curse ? G.CURSES[game.floorDef.curse] : null;
  if (curse) game.bannerShow(curse.name, curse.desc);
}

/** Once for each tier of the infinite floors. */
function announceTier(game: Game): void {
  const tier = game.infTier();
  if (!tier || tier === game.infTierSeen) return;
  game.infTierSeen = tier;
  const harder =
    tier % 2 === 0
      ? "Jefes con un afijo más, enemigos más rápidos y medio corazón más de daño"
      : "Jefes con un afijo más y enemigos más rápidos";
  const floor = game.floorDef;
  if (!floor?.zone) {
    game.bannerShow(`INFINITO · NIVEL ${tier}`, harder);
    return;
  }
  const news = floor.cycle ? `Vuelta ${floor.cycle + 1}: reglas y guardianes más duros` : harder;
  const title = `ZONA ${floor.zoneNo} · ${floor.zoneName?.toUpperCase()} · NIVEL ${tier}`;
  game.bannerShow(title, `${floor.zoneBlurb}. ${news}`);
}

function noteProgress(game: Game): void {
  game.save.bestFloor = Math.max(game.save.bestFloor, game.progFloor());
  game.persist();
  G.Unlocks.event(game, "floor");
  if (game.devil) game.devil.floorH0 = G.Devil.hits(game);
}

/** Every form that a character may take in a run. */
function formsOf(char: CharacterDef): FormKey[] {
  return [...char.evo, ...Object.values(char.evoByStone ?? {}), ...Object.values(char.evoTree ?? {}).flat()];
}

function partyForms(player: Player): FormKey[] {
  const forms = formsOf(player.char);
  return [player.dex ?? player.char.dex, ...(player.shiny ? forms.map((form) => G.shinyDexOf(form)) : forms)];
}

function summonedBy(bossKey: string): string[] {
  const { moves, phase2 } = G.BOSSES[bossKey];
  return [...moves, ...phase2].filter((move) => move.startsWith("summon:")).map((move) => move.split(":")[1]);
}

const hasPicture = (room: Room): boolean => Boolean(room._bg || room._runes);

export function setupFloors(): void {
  extend<Game, GameFloors>(G.Game.prototype, {
    newFloor() {
      if (this.runMode === "liga") {
        G.Liga.newFloor(this);
        this.saveRun();
        return;
      }
      this.capOpen ??= this.capOpenNow();
      this.buildFloor(this.floorIndex, drawFloorSeed(this));
      reviveParty(this);
      const plan = this.floor as FloorPlan; // just built
      this.room = this.getRoom(plan.start);
      this.room.enter();
      this.floorTitleT = 90;
      announceCurse(this);
      announceTier(this);
      this.transition = { dir: "iris", t: 40, T: 40 };
      noteProgress(this);
      if (this.floorIndex > 0) G.ItemFX.onFloor(this);
      this.saveRun();
      G.Account.floorCheckpoint(this);
    },

    buildFloor(index, seed) {
      this.freeRooms();
      this.floorIndex = index;
      this.floorDef = G.floorDefFor(index, this.runMode, this.struct, seed);
      this.floorSeed = seed;
      this.floor = G.generateFloor(new RNG(seed), this.floorDef, index, this.genVer);
      addHiddenRooms(this.floor);
      this.rooms = {};
      this.preloadFloor();
    },

    preloadFloor() {
      const { floorDef, players } = this;
      if (!floorDef) return;
      G.Sprites.nextFloor();
      const isKnown = (key: string): boolean => key in G.ENEMIES;
      const formOf = (key: string): FormKey => G.ENEMIES[key].dex;
      G.Sprites.preload(players.map(({ dex, char }) => dex ?? char.dex));
      const foes = Object.keys(floorDef.enemies).filter(isKnown).map(formOf);
      page.after(
        FIRST_ROOM,
        () => this.floorDef === floorDef && void G.Sprites.need(foes, { anims: ["Idle", "Walk"] }),
      );
      page.after(FIRST_FIGHT, () => this.floorDef === floorDef && G.Sprites.preload(foes, false, true));
      page.after(NOT_MET_YET, () => {
        if (this.floorDef !== floorDef) return;
        const bosses = floorDef.fixedBoss ? [...floorDef.bosses, floorDef.fixedBoss] : floorDef.bosses;
        const known = bosses.filter((key) => key in G.BOSSES);
        G.Sprites.preload([...players.flatMap(partyForms), ...known.map((key) => G.BOSSES[key].dex)]);
        G.Sprites.preload(known.flatMap(summonedBy).filter(isKnown).map(formOf), false, true);
      });
    },

    scaleFloor() {
      const { runMode, floorDef } = this;
      if (runMode === "liga") return G.Liga.effFloor(this);
      const eff = floorDef?.eff;
      if (eff !== undefined && runMode === "plateado") return eff + (this.plateado?.master ? 3 : 0);
      if (eff !== undefined && runMode === "classic" && (floorDef?.struct ?? 1) >= 2) return eff;
      return this.floorIndex ?? 0; // asked before the first run, too
    },

    getRoom(key) {
      const node = (this.floor as FloorPlan).nodes[key]; // rooms are asked for on a floor alone
      G.Liga.setRows(G.Liga.rowsFor(node.type, this));
      this.rooms[key] ??= new G.Room(node, this);
      return this.rooms[key];
    },

    freeRooms() {
      for (const room of Object.values(this.rooms ?? {})) room.freeStatic(); // there are none before the first run
    },

    trimStatic(room, keep = G.Mobile.is ? 1 : 3) {
      const painted = Object.values(this.rooms).filter(hasPicture);
      if (painted.length <= keep + 1) return;
      painted.sort((a, b) => (b._used ?? 0) - (a._used ?? 0));
      for (const old of painted.slice(keep + 1)) if (old !== room && old !== this.room) old.freeStatic();
    },

    freeShopHere() {
      return this.floorIndex === 0 && this.runMode === "classic";
    },

    freeShop(room) {
      return room?.type === "shop" && this.freeShopHere();
    },
  });
}
