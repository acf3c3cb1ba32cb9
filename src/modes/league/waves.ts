/** A gym's fights: waves behind marks on the ground with short pauses between them, then the leader, then who dares. */
import type { Player } from "../../combat/player/player";
import type { Trapdoor } from "../../combat/things/trapdoor";
import type { Vector } from "../../core/math";
import type { AiKind } from "../../data/enemy-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { addEnemy, drawEnemyKey } from "../../world/room/foes";
import type { Room } from "../../world/room/room";
import { spawnBoss } from "./bosses";
import type { GreedButton } from "./button";
import { type Gym, LIGA } from "./data";
import { extraMoney, HEART_P, pay, waveMoney } from "./money";
import { effFloor, type FightKind, type GymEnemy, gymAt, type LeagueState, nextKind } from "./state";
import { bossSpot, view } from "./view";

/** Steps between two waves. */
export const GAP_T = 150;

/** They take the points farthest from the player. */
const RANGED: ReadonlySet<AiKind> = new Set<AiKind>([
  ...(["shooter", "turret", "ghost", "teleporter"] as const),
  ...(["flyer", "burrow", "copy"] as const),
]);

/** Steps until a wave's first enemies come, and between its three groups. */
const FIRST_AT = 36;
const GROUP_PAUSE = 14;
/** Who has come nearer than the first to a mark sees the enemy appear at the second. */
const ELBOW_ROOM = { least: 90, moved: 130 };
const WHITE = "#ffffff";
const GOLD = "#ffd23c";

/** Steps of the button's pressed look. */
const PRESSED = { start: 10, stop: 14 };
/** Steps until a stop is tried again that could not be paid. */
const REFUSED = 90;
/**
 * The least steps of invulnerability after paying at the button.
 */
const STOP_SAFETY = 40;

export const isButton = (object: { kind: string }): object is GreedButton => object.kind === "greed";

/**
 * Compares the beginning only, so every kind whose name starts this way counts as a trapdoor.
 */
const isTrapdoor = (object: { kind: string }): object is Trapdoor => object.kind.startsWith("trapdoor");

const living = (game: Game): Player[] => game.players.filter(({ dead }) => !dead);

/**
 * Expects state.wave to be raised already, as size and life grow with it: wave 2 on floor index 3
 * brings 4 + 2 + 1 = 7 enemies, with a factor of 1.12 on top of the floor's own.
 */
function queueWave(game: Game, state: LeagueState, room: Room, gym: Gym): void {
  const { rng, frame, floorIndex } = game;
  const floor = effFloor(game);
  const hp = G.floorHpMult(floor, false) * (1 + 0.06 * state.wave);
  const up = G.floorDmgAdd(floor);
  const count = 4 + state.wave + Math.floor(floorIndex / 2);
  const { top: yMin, bottom: yMax } = view(game);
  // Kept to the band that shows when the camera rests, and told to avoid the last wave's spots.
  const points = room.spawnPlan(rng, count, { minDist: 170, avoid: state.lastSpots, yMin, yMax });
  const isNear = (key: string) => Number(!RANGED.has(G.ENEMIES[key].ai));
  // Ranged kinds sort to the front. Keys and points are then paired by index, so the order of the
  // plan decides who stands where.
  const keys = points.map(() => drawEnemyKey(game)).sort((a, b) => isNear(a) - isNear(b));
  state.lastSpots = points.map(({ x, y }) => ({ x: Math.round(x), y: Math.round(y) }));
  state.lastSpots.forEach(({ x, y }, i) => {
    // Every third point belongs to the same group: 0, 3 and 6 come first, from step 36 on, then 1
    // and 4 from step 50, then 2 and 5 from step 64, each with a little scatter.
    const at = frame + FIRST_AT + (i % 3) * GROUP_PAUSE + rng.int(0, 5);
    state.spawnQ.push({ key: keys[i], x, y, at, hp, up });
    // The mark gets the same number of steps that its enemy waits.
    G.FX.push(room, new G.SpawnMark(x, y, at - frame, G.ELEM[gym.t].color), true);
  });
}

/** Moves a mark that a player has walked up to in the meantime. */
function awayFromPlayers(room: Room, game: Game, point: Vector): Vector {
  const distance = ({ x, y }: Vector): number => G.M.dist(x, y, point.x, point.y);
  const [near] = living(game).sort((a, b) => distance(a) - distance(b));
  if (!near || distance(near) >= ELBOW_ROOM.least) return point;
  // Pushes the point along the line from the player through the mark: a mark 30 to the right of
  // the player moves to 130 on the right. If the two coincide, the angle is 0 and it goes right as
  // well.
  const angle = Math.atan2(point.y - near.y, point.x - near.x);
  const x = near.x + ELBOW_ROOM.moved * Math.cos(angle);
  const y = near.y + ELBOW_ROOM.moved * Math.sin(angle);
  if (room.inside(x, y, 16) && !room.solidAt(x, y)) return { x, y };
  // The pushed point lies in something solid or outside the room, so any free spot at a similar
  // distance will do.
  return room.freeSpot(game.rng, { near, minDist: 120, maxDist: 260, sep: 60 });
}

function letIn(room: Room, game: Game, queued: GymEnemy): void {
  const point = awayFromPlayers(room, game, queued);
  addEnemy(room, queued.key, point, queued.hp, queued.up);
  G.FX.poof(room, point.x, point.y, WHITE, 10);
  G.FX.burst(room, point.x, point.y, 6, [WHITE, GOLD], { speed: 3, size: 2.5, life: 20, force: true });
}

/** Answers whether some are still to come: nobody does while the player is elsewhere. */
function stepQueue(game: Game, state: LeagueState, room: Room): boolean {
  // Elsewhere the queue stays as it is. Whoever is overdue by then enters in the first step back
  // in the gym.
  if (!state.spawnQ.length || room.type !== "gym") return state.spawnQ.length > 0;
  // This test and the filter below are exact opposites, so each queued enemy enters once and none
  // is lost.
  for (const queued of state.spawnQ) if (queued.at <= game.frame) letIn(room, game, queued);
  state.spawnQ = state.spawnQ.filter(({ at }) => at > game.frame);
  return state.spawnQ.length > 0;
}

const START: Record<FightKind, (game: Game, state: LeagueState, room: Room, gym: Gym) => void> = {
  wave(game, state, room, gym) {
    game.noteArrival(room);
    // Raised before queueWave and the banner, which both read the new number.
    state.wave++;
    queueWave(game, state, room, gym);
    game.bannerShow(`¡OLEADA ${state.wave} DE ${LIGA.WAVES}!`, `Mirlkin de tipo ${G.HUD.elemName(gym.t)}`);
  },

  leader(game, _state, _room, gym) {
    const { x, y } = bossSpot(game);
    const { name } = spawnBoss(game, gym.boss, x, y);
    const place = `Líder del Gimnasio de ${gym.city} · nivel ${game.floorIndex + 1} de 8`;
    game.bannerShow(`¡${gym.leader} saca a ${name}!`, place);
  },

  extra(game, state, room, gym) {
    // From here on nextKind answers null: a floor has one extra boss.
    state.extra = 1;
    const { x, y } = bossSpot(game);
    // A gym without extra bosses of its own calls its leader's boss again.
    const { name } = spawnBoss(game, gym.extra.length ? game.rng.pick(gym.extra) : gym.boss, x, y, 1);
    // The way on stays shut during this fight; endExtra opens it again.
    for (const object of room.others) if (isTrapdoor(object)) object.close();
    game.bannerShow(`¡JEFE EXTRA: ${name.toUpperCase()}!`, "Premio: un objeto de jefe y más dinero");
  },
};

export function startWave(game: Game, kind: FightKind): void {
  const { liga: state, room } = game;
  const gym = gymAt(game.floorIndex);
  if (!state || !room || !gym) return;
  START[kind](game, state, room, gym);
  state.phase = kind;
  // Needed for the extra boss above all: stepWaves takes a cleared room in that phase as the end
  // of the fight and would pay at once.
  room.cleared = false;
  room.ligaHold = kind === "wave";
  G.Audio.doorClose();
}

export function pressButton(game: Game): void {
  const kind = game.liga && nextKind(game.liga);
  if (!kind) return;
  const button = game.room?.others.find(isButton);
  if (button) button.press = PRESSED.start;
  G.Audio.confirm();
  startWave(game, kind);
}

function endWave(game: Game, state: LeagueState, room: Room): void {
  const { wave } = state;
  pay(game, waveMoney(game.floorIndex, wave), HEART_P);
  // After the last wave the phase stays "idle", as endFight has set it, so the leader waits for
  // the button instead of coming by itself.
  if (wave >= LIGA.WAVES) {
    game.bannerShow(`¡Las ${LIGA.WAVES} oleadas superadas!`, "Pisa el botón rojo cuando estés listo: viene el líder");
    return;
  }
  state.phase = "gap";
  state.gapT = GAP_T;
  room.ligaHold = true;
  // Each living player's active item gains one charge, up to its cap. The last wave has returned
  // above and gives none.
  for (const player of living(game)) {
    if (player.active && player.charge < player.chargeCap()) player.charge++;
  }
  const next = "La siguiente llega enseguida · pisa el botón (½ ♥) para ir a la tienda";
  game.bannerShow(`¡Oleada ${wave} superada!`, next);
}

function endExtra(game: Game, room: Room): void {
  const { CX, CY } = G.C;
  pay(game, extraMoney(game.floorIndex), HEART_P);
  for (const object of room.others) if (isTrapdoor(object)) object.reopen();
  room.pedestals.push(new G.Pedestal(game.drawItem("boss"), CX, CY + 110));
  room.makeWay();
  game.bannerShow("¡Jefe extra vencido!", "Te llevas un objeto de jefe");
}

function endFight(game: Game, state: LeagueState, room: Room): void {
  // Remembered before the phase is overwritten. "idle" has to be set first, because endWave may
  // turn it into "gap".
  const wasWave = state.phase === "wave";
  state.phase = "idle";
  room.ligaHold = false;
  // A wave stopped at the button ends here without endWave, hence without coins, charge or a pause
  // that leads into the next one.
  if (state.stopped) {
    state.stopped = false;
    const price = "-½ corazón · sin el dinero de esta oleada · pisa el botón para seguir";
    game.bannerShow("¡Oleadas detenidas!", price);
  } else if (wasWave) endWave(game, state, room);
  else endExtra(game, room);
}

/** One step of a gym's fight: who comes, what is over, and what begins by itself. */
export function stepWaves(game: Game, state: LeagueState, room: Room): void {
  const more = stepQueue(game, state, room);
  if (room.type !== "gym") return;
  // An empty room is not enough: while marks are still waiting in the queue, the wave goes on.
  const waveOver = state.phase === "wave" && !more && !room.hasEnemies;
  if (waveOver || (state.phase === "extra" && room.cleared)) endFight(game, state, room);
  // A pause that began just above already loses its first step here, so the next wave comes 149
  // steps later. The count stands still while the player is outside the gym.
  if (state.phase === "gap" && --state.gapT <= 0) startWave(game, "wave");
}

/** Half a heart, whatever would have kept a blow away. False when the player has nothing to spare. */
function payHeart(game: Game, player: Player, room: Room): boolean {
  // Counted in half hearts: soul goes first, and the last half of red life is never taken. With hp
  // 1 and soul 1 the player can pay, with hp 1 and no soul not.
  if (player.soul <= 0 && player.hp <= 1) return false;
  if (player.soul > 0) player.soul--;
  else player.hp--;
  player.hurtT = 20;
  player.flash = 6;
  // A longer protection that is already running is kept.
  player.invuln = Math.max(player.invuln, STOP_SAFETY);
  G.FX.playerHurt(room, player.x, player.y, player.r);
  G.Audio.hurt();
  game.shake = Math.max(game.shake, 6);
  return true;
}

function clearWave(state: LeagueState, room: Room): void {
  for (const enemy of room.enemies) {
    if (enemy.dead || enemy.boss) continue;
    // Marked directly instead of through die(), which onBossKilled uses for a boss's followers.
    enemy.dead = true;
    G.FX.poof(room, enemy.x, enemy.y, WHITE, 10);
  }
  // Without this the wave would not count as over, and those still queued would come in after the
  // stop.
  state.spawnQ = [];
  for (const effect of room.effects) if (effect instanceof G.SpawnMark) effect.dead = true;
}

/** Whoever steps on the button during the waves may leave, for a price. False when it is refused. */
export function stopWave(game: Game, player: Player, button: GreedButton): boolean {
  const { liga: state, room } = game;
  if (!state || !room) return false;
  if (!payHeart(game, player, room)) {
    button.block = REFUSED;
    game.bannerShow("Te falta vida para parar la oleada", "Cuesta medio corazón");
    G.Audio.error();
    return false;
  }
  button.press = PRESSED.stop;
  for (const shot of room.shots) if (shot.owner !== "player") shot.dead = true;
  // Between waves there is no fight left to end, so the pause is called off on the spot and the
  // stopped flag stays untouched. The last wave's coins have been paid by then.
  if (state.phase === "gap") {
    state.phase = "idle";
    room.ligaHold = false;
    game.bannerShow("¡Oleadas detenidas!", "-½ corazón · ve a la tienda y pisa el botón para seguir");
    return true;
  }
  clearWave(state, room);
  // The phase is still "wave": stepWaves finds the room empty, and endFight reads this flag and
  // resets it.
  state.stopped = true;
  return true;
}
