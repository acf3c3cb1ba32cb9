/** What follows a boss's fall in the league: the medal of a gym, a trainer's stall, the champion's next creature. */
import type { Boss } from "../../combat/boss/boss";
import type { PickupType } from "../../combat/things/pickup";
import type { Game } from "../../game/game";
import { LEAGUE } from "../../game/role-names";
import { openTrapdoor } from "../../game/run/going-on";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import type { Room } from "../../world/room/room";
import { spawnBoss } from "./bosses";
import { LIGA } from "./data";
import { leaderMoney, pay } from "./money";
import { eliteAt, eliteNumber, gymAt, type LeagueState } from "./state";

/** Steps until the champion's next creature enters, and until the victory. */
const NEXT_AFTER = 110;
const VICTORY_AFTER = 330;

/** An elite trainer's stall, from the room's middle. */
const STALL: [type: PickupType, price: number, x: number][] = [
  ["heart", 3, -100],
  ["soul", 5, 0],
  ["bomb", 3, 100],
];

/**
 * A choice of 0 leaves the pedestal as it was built. Any other number is written on it: beatElite
 * gives both of its pedestals 7 + floorIndex, so on floor index 8 both carry 15.
 */
function offerItem(game: Game, room: Room, x: number, y: number, choice = 0): void {
  const pedestal = new G.Pedestal(game.drawItem("boss"), G.C.CX + x, G.C.CY + y);
  if (choice) pedestal.choice = choice;
  room.pedestals.push(pedestal);
}

function winMedal(game: Game, state: LeagueState, room: Room): void {
  const { floorIndex, frame } = game;
  const { CX, CY, RH } = G.C;
  // Derived from the floor instead of counted up, so winning the same gym again cannot count it
  // twice; the check on the medals below guards the list in the same way.
  state.gyms = floorIndex + 1;
  if (!state.medals.includes(floorIndex)) state.medals.push(floorIndex);
  // With the leader done, nextKind offers the extra boss as the button's next fight.
  state.leaderDone = true;
  state.phase = "idle";
  offerItem(game, room, -70, 110);
  room.spawnPickup("heart", CX + 60, CY + 100);
  // No chance of a heart here, since one already lies beside the pedestal. On floor index 3 this
  // drops 10 + 2 * 3 = 16 coins.
  pay(game, leaderMoney(floorIndex), 0);
  openTrapdoor(game, room, { x: 0, y: RH / 2 - 70 });
  // Any number here, even 0, makes blocking() answer true; only null means that no medal screen is
  // shown.
  state.medalAt = frame;
  state.saveOK = true;
  state.btn = 0;
  G.Audio.win();
}

function openStall(room: Room): void {
  const { CX, CY } = G.C;
  for (const [type, price, x] of STALL) {
    const ware = new G.Pickup(type, CX + x, CY + 120, price);
    ware.shop = true;
    room.pickups.push(ware);
  }
  room.others.push(new G.NPC(PEOPLE.merchant, CX + 190, CY + 110));
}

function beatElite(game: Game, state: LeagueState, room: Room, name: string): void {
  const { floorIndex } = game;
  const { RW, RH } = G.C;
  state.elite = eliteNumber(floorIndex);
  offerItem(game, room, -70, -10, 7 + floorIndex);
  offerItem(game, room, 70, -10, 7 + floorIndex);
  openStall(room);
  openTrapdoor(game, room, { x: RW / 2 - 80, y: RH / 2 - 70 });
  game.bannerShow(`¡Has vencido a ${name}!`, `Elige un objeto y pasa por la tienda de ${LEAGUE.keeper}`);
}

function beatChampion(game: Game, state: LeagueState, room: Room): void {
  state.champ = true;
  game.runWon = true;
  room.onCleared(game);
  G.BossKit.recordTrophy("liga", game);
  const title = `¡CAMPEÓN DE LA ${LEAGUE.name.toUpperCase()}!`;
  game.bannerShow(title, `Has vencido al ${LEAGUE.elite} y al Campeón`);
  game.winT = VICTORY_AFTER;
}

function beatCreature(game: Game, state: LeagueState, room: Room): void {
  const { name, team } = LIGA.CHAMP;
  // The index moves on first and then picks the next creature. Once it has passed the end of the
  // team there is no key, and the champion is beaten. After the first fall it is 1, which the
  // banner counts as number 2.
  state.champIdx++;
  const key = team[state.champIdx];
  if (!key) {
    beatChampion(game, state, room);
    return;
  }
  state.pending = { key, t: NEXT_AFTER };
  // Stays set until stepPending lets the next creature in.
  room.ligaHold = true;
  game.bannerShow(`¡${name} saca a ${G.BOSSES[key].name}!`, `Mirlkin ${state.champIdx + 1} de ${team.length}`);
}

export function onBossKilled(game: Game, room: Room, boss: Boss): void {
  const { liga: state, floorIndex } = game;
  if (!state) return;
  // Goes through a copy, so the walk does not depend on what die() does to the room's list. The
  // boss itself and those already dead are left out.
  for (const enemy of [...room.enemies]) if (enemy !== boss && !enemy.dead) enemy.die(room, game);
  G.Unlocks.event(game, "boss", boss);
  const elite = eliteAt(floorIndex);
  // Neither a gym nor an elite trainer means the champion's floor. It returns before onCleared,
  // which beatChampion calls itself once the last creature has fallen.
  if (!gymAt(floorIndex) && !elite) {
    beatCreature(game, state, room);
    return;
  }
  room.onCleared(game);
  // An extra boss gets no reward here: stepWaves sees the cleared room while the phase is still
  // "extra" and has endExtra pay for it.
  if (elite) beatElite(game, state, room, elite.name);
  else if (state.phase !== "extra") winMedal(game, state, room);
}

/** The champion takes a moment between two creatures. */
export function stepPending(game: Game, state: LeagueState, room: Room): void {
  const { pending } = state;
  // The countdown runs inside the condition, once a call: from 110, the creature enters at the
  // 110th.
  if (!pending || --pending.t > 0) return;
  state.pending = null;
  room.ligaHold = false;
  spawnBoss(game, pending.key, G.C.CX, G.C.OY + 130);
}
