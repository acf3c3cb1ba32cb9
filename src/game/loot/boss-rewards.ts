/** What a boss means for the run: above all what it leaves, items, coins, keys to more, and a way down. */
import type { Boss } from "../../combat/boss/boss";
import type { Pedestal } from "../../combat/things/pedestal";
import type { ItemDef } from "../../data/item-def";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";
import { finalNames, finalsOf } from "../role-names";
import { openTrapdoor } from "../run/going-on";
import { finalKey } from "../run/progression";

/**
 * setupBossRewards puts these methods on the prototype of Game, so it has to run before a boss
 * appears or falls.
 */
export interface GameBossRewards {
  onBossKilled(room: Room, boss: Boss): void;
  /** Counts a victory, unless the run is won already. */
  winRun(): void;
  /** One share of the coins, spilt in rows of four. */
  bossCoins(room: Room, x: number, y: number, split: number, isMega: boolean): void;
  bossIntro(boss: Boss): void;
}

declare module "../game" {
  interface Game extends GameBossRewards {}
}

/** Taking one item of the boss's choice takes the others away. */
const BOSS_CHOICE = 2;
/** Steps until the run of a finished chapter ends as a victory. */
const CHAPTER_END = 300;

/** A fallen boss on its way through the rewards. */
interface Kill {
  room: Room;
  boss: Boss;
  /**
   * Copied from boss.def.mega before any reward is dealt. The two flags below start false and are
   * flipped on the way, by countMega and endChapter, for the later steps to read.
   */
  isMega: boolean;
  /** The classic run is complete: the game will ask whether to go on. */
  classicDone: boolean;
  /** The road ends here, or waits for an answer. */
  chapterEnd: boolean;
}

/** A stand, given from the room's centre. */
function place(room: Room, item: ItemDef, x: number, y: number, more: Partial<Pedestal> = {}): void {
  room.pedestals.push(Object.assign(new G.Pedestal(item, G.C.CX + x, G.C.CY + y), more));
}

/**
 * Chapters exist only in classic runs whose struct is 2 or higher; elsewhere closeChapter and
 * hideOtherWay do nothing.
 */
const inChapters = (game: Game): boolean => game.runMode === "classic" && game.struct >= 2;

/** A key for everybody who plays along. */
function grant(game: Game, key: string, label: string): void {
  game.unlock(key, label);
  // Only the host records the key, after unlocking it for itself.
  if (G.Coop.isHost) G.Coop.rec("ul", [key]);
}

function grantCharacter(game: Game, key: string): void {
  // The label is the name of the character that this key unlocks, or the key itself when no
  // character has it.
  grant(game, key, G.CHARACTERS.find((char) => char.unlock === key)?.name ?? key);
}

/**
 * Clears the room before anything is laid out. The loop walks a copy, so a death that changes
 * room.enemies cannot make it skip one; the boss is left out because it has already fallen.
 */
function endFight(game: Game, { room, boss }: Kill): void {
  for (const enemy of [...room.enemies]) if (enemy !== boss && !enemy.dead) enemy.die(room, game);
  for (const shot of room.shots) if (shot.owner === "enemy") shot.dead = true;
  for (const hazard of room.hazards) if (hazard.type === "gas") hazard.dead = true;
  room.onCleared(game);
}

/** The deal room's own boss leaves one gift and nothing else. */
function leaveGift(game: Game, { room, boss }: Kill): void {
  const carried = game.players.some((player) => player.items.includes("carbon"));
  // A party that already carries the item, in anybody's bag, gets a draw from the boss pool
  // instead.
  const gift = carried ? null : G.itemById("carbon");
  place(room, gift ?? game.drawItem("boss"), 0, 0);
  game.bannerShow(`¡${boss.name} huye!`, "Te deja un regalo envenenado...");
}

/**
 * Counts the mega boss and picks its banner. An armored one also completes the classic run, and
 * the flags set here steer the rest: runWon stops grantKeys from counting another win, classicDone
 * keeps openWays from opening the trapdoor.
 */
function countMega(game: Game, kill: Kill): void {
  const { name, def, dex } = kill.boss;
  const { floorDef } = game;
  game.runMegas++;
  if (floorDef?.zone && floorDef.zoneFloor === 10) {
    game.bannerShow("¡ZONA SUPERADA!", `${name} derrotado · ${floorDef.zoneName} · Elige una pieza de zona`);
  } else game.bannerShow(`¡Has derrotado a ${name}!`, "Recompensa doble");
  if (!def.armored) return;

  game.runAco = true;
  G.Account.milestone(game);
  kill.classicDone = true;
  game.runWon = true;
  // The question waits 30 steps longer than the finale's own length.
  game.winAsk = G.BossKit.FINALE_T + 30;
  G.BossKit.startFinale(game, dex ?? def.dex);
  game.bannerShow(`¡Has derrotado a ${name}!`, "¡Clásico completado! · 5 Tickets Mega y banner MEGA");
}

/** Alone one chooses; a party gets an item each. */
function rewardOne(game: Game, { room, isMega }: Kill): void {
  const choice = game.runMode === "classic" && game.scaleFloor() >= G.CHOICE_FROM ? 2 : 1;
  // The offers range from 1 to 3: two from floor CHOICE_FROM of a classic run on, and one more if
  // a player has the opciones flag.
  const offers = choice + (game.players.some((player) => player.flags.opciones) ? 1 : 0);
  // A single offer stays without a group, since there is nothing to take away.
  const group = offers > 1 ? { choice: BOSS_CHOICE } : {};
  // The row is centred 70 left of the middle, 80 apart: one item lies at -70, two at -110 and -30,
  // three at -150, -70 and 10. Heart and coins go to the right of it.
  for (let i = 0; i < offers; i++) place(room, game.drawItem("boss"), -70 + 80 * (i - (offers - 1) / 2), 0, group);
  // Laid without the choice group, so it comes on top of the item chosen.
  if (game.floorDef?.curse === "laberinto") place(room, game.drawItem("boss"), -70, 92);
  room.spawnPickup("heart", G.C.CX + 70, G.C.CY - 20);
  game.bossCoins(room, G.C.CX + 90, G.C.CY + 20, 1, isMega);
}

/** Where the share of one of a party lies, from the centre. */
const shareX = (i: number, party: number): number => 110 * (i - (party - 1) / 2);

/**
 * Gives each present player a column with an item, a heart and a share of the coins. Columns are
 * 110 apart around the centre: four players get -165, -55, 55 and 165. The items carry the share
 * "boss", by which the draft finds them.
 */
function rewardParty(game: Game, { room, isMega }: Kill, party: number): void {
  for (let i = 0; i < party; i++) {
    const x = shareX(i, party);
    place(room, game.drawItem("boss"), x, -30, { share: "boss" });
    room.spawnPickup("heart", G.C.CX + x - 22, G.C.CY + 34);
    game.bossCoins(room, G.C.CX + x + 22, G.C.CY + 34, party, isMega);
  }
}

function payOut(game: Game, kill: Kill): void {
  const { room, boss, isMega } = kill;
  const party = game.partySize();
  if (party > 1) rewardParty(game, kill, party);
  else rewardOne(game, kill);
  if (isMega) {
    // In a party the second row is a draft group of its own; alone it is one item free to take
    // beside the first.
    const group = party > 1 ? { share: "mega" } : {};
    for (let i = 0; i < party; i++) place(room, game.drawItem("boss"), shareX(i, party), -110, group);
    if (party === 1) G.ZoneRules.reward(game, room, boss);
  }
  // Comes after every stand is placed, because the draft drops a group that has no pedestals. The
  // order of the names is the order of sharing: the mega row waits for the boss row.
  if (party > 1) game.startDraft(room, isMega ? ["boss", "mega"] : ["boss"]);
}

function grantKeys(game: Game, { boss }: Kill): void {
  if (game.floorIndex === 1) grantCharacter(game, "boss2");
  if (game.floorIndex === 2) grantCharacter(game, "boss3");
  // An armored boss has set runWon in countMega already, so this return also keeps its banner from
  // being replaced below.
  if (!boss.def.final || game.runWon) return;
  game.winRun();
  grantCharacter(game, "win");
  game.bannerShow(`¡Has derrotado a ${boss.name}!`, "La mazmorra sigue... ¿hasta dónde llegarás?");
  G.Audio.win();
}

/** The last bosses of the late chapters: the next one must have been open when the run began. */
function endChapter(game: Game, kill: Kill, chapter: number): void {
  // Leaves in one of three ways: chapter 7 ends the road and asks, an open next chapter only
  // announces the trapdoor, and a closed one ends the run. Only the first and last set chapterEnd,
  // which withholds that trapdoor in openWays.
  const { boss } = kill;
  const open = game.capOpen ?? game.capOpenNow(); // before this boss's own key opens more
  grant(game, finalKey(boss.key), boss.name);
  game.finals.push(boss.key);
  if (chapter === 7) {
    kill.chapterEnd = true;
    game.winAsk = 200;
    game.bannerShow(`¡Has derrotado a ${boss.name}!`, "¡Has llegado al final del Vacío!");
    return;
  }
  if (chapter === 5 ? open.cap6 : open.vacio) {
    const next = chapter === 5 ? "La trampilla baja al Capítulo 6" : "La trampilla baja al Vacío";
    game.bannerShow(`¡Has derrotado a ${boss.name}!`, next);
    return;
  }
  kill.chapterEnd = true;
  game.winT = CHAPTER_END;
  const [first, second] = finalNames(finalsOf(6));
  const news =
    chapter === 5
      ? "Has abierto el Capítulo 6 para tus próximas partidas"
      : `Vence a ${first} y a ${second} para abrir el Vacío`;
  game.bannerShow(`¡Has completado el Capítulo ${chapter}!`, news);
}

function closeChapter(game: Game, kill: Kill): void {
  const { chapter, chLast } = game.floorDef ?? {};
  if (!inChapters(game) || !chapter || !chLast) return;
  // grantKeys gives this key only for a final boss in a run not yet won; the last floor of chapter
  // 3 gives it in either case.
  if (chapter === 3) grantCharacter(game, "win");
  if (kill.boss.def.chapterFinal) endChapter(game, kill, chapter);
}

/** Chapters 1 to 3 hide a way to their other side, which a blast uncovers. */
function hideOtherWay(game: Game, { room, chapterEnd }: Kill): void {
  const { chapter, chLast } = game.floorDef ?? {};
  const early = chapter !== undefined && chapter <= 3 && !chLast;
  if (!inChapters(game) || !early || game.alt || chapterEnd) return;
  // The next floor must have another side in this structure, or the hidden door would lead
  // nowhere.
  if (!G.chapterHasAlt(game.floorIndex + 1, game.struct)) return;
  openTrapdoor(game, room, { x: 170, y: 90, reach: 70, route: "alt", hidden: true });
}

/**
 * Has to follow closeChapter, whose chapterEnd decides whether there is a way down.
 */
function openWays(game: Game, kill: Kill): void {
  const { room, classicDone, chapterEnd } = kill;
  if (!classicDone && !chapterEnd) openTrapdoor(game, room, { x: 0, y: 90 });
  hideOtherWay(game, kill);
  const hardFloor = game.floorDef?.alt || game.floorDef?.noShop;
  // The bonus for a harder floor goes only to a lone player, and lies right of the trapdoor where
  // the labyrinth's extra lies left.
  if (hardFloor && game.partySize() === 1) place(room, game.drawItem("boss"), 70, 92);
}

function honourMega(game: Game, { boss, classicDone }: Kill): void {
  const { def, name } = boss;
  const dex = boss.dex ?? def.dex;
  if (!classicDone) game.showMegaSummary(dex, name);
  G.ZoneRules.trophy(game, boss);
  const milestone = def.armored || (def.hito && !game.floorDef?.chapter);
  // Armored bosses count everywhere, those marked hito only outside the chapters.
  if (milestone) G.BossKit.recordTrophy(G.BossKit.trophyFor(dex, Boolean(def.armored)), game);
  if (G.Coop.isHost) G.Coop.rec("ms", [game.runMegas, game.runAco ? 1 : 0, dex, name, classicDone ? 1 : 0]);
}

export function setupBossRewards(): void {
  extend<Game, GameBossRewards>(G.Game.prototype, {
    onBossKilled(room, boss) {
      this.saveSoon();
      // The other two modes handle the kill entirely themselves; classic maps to null and goes on
      // below.
      const mode = { classic: null, liga: G.Liga, plateado: G.Plateado }[this.runMode];
      if (mode) {
        mode.onBossKilled(this, room, boss);
        return;
      }
      const isMega = Boolean(boss.def.mega);
      // One object travels through all the steps, so their order matters: countMega and
      // closeChapter write the flags that openWays, honourMega and the last line read.
      const kill: Kill = { room, boss, isMega, classicDone: false, chapterEnd: false };
      endFight(this, kill);
      if (boss.def.devil) {
        leaveGift(this, kill);
        return;
      }
      G.Unlocks.event(this, "boss", boss);
      G.Unlocks.bossOpen(this, boss);
      if (isMega) countMega(this, kill);
      payOut(this, kill);
      grantKeys(this, kill);
      closeChapter(this, kill);
      openWays(this, kill);
      if (isMega) honourMega(this, kill);
      if (!kill.classicDone && !kill.chapterEnd) G.Devil.afterBoss(this, room);
    },

    winRun() {
      if (this.runWon) return;
      this.runWon = true;
      this.save.wins++;
      this.persist();
    },

    bossCoins(room, x, y, split, isMega) {
      // Rounded up, so a party may get slightly more in total: 10 coins split among 4 make 3 each.
      // At least one coin falls.
      const count = Math.max(1, Math.ceil(G.ECON.bossCoins(this.scaleFloor(), isMega) / split));
      // Columns lie at -24, -8, 8 and 24 from x; the fifth coin starts a new row 16 lower.
      for (let i = 0; i < count; i++) room.spawnPickup("coin", x + 16 * ((i % 4) - 1.5), y + 16 * Math.floor(i / 4));
    },

    bossIntro(boss) {
      // A stronger shake already under way is kept.
      this.shake = Math.max(this.shake, 4);
      // Not awaited, so the intro goes on while the sprites load.
      void G.Sprites.need([boss.def.dex], { portraits: ["Determined", "Angry"], priority: true });
      if (this.devil && !boss.def.devil) this.devil.bossH0 = G.Devil.hits(this);
    },
  });
}
