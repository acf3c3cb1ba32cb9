/**
 * The host's side of a guest's controls: an input that stands where this page's keys stand for its own player. Whatever a
 * guest's page sends, its player can do no more with it than anybody with a keyboard.
 */
import { type InputAdapter, PLAYER_KEYS, type PlayerKey } from "../../../combat/player/input-adapter";
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import { page } from "../../../core/page";
import { list, maybe, number, type Read, record, row, whole, word } from "../../../core/reading";
import { STEP_MS } from "../../../core/step";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import { addSample } from "../net-counters";

/** "inp": a guest to the host. */
export interface CoopInput {
  /** Its number, and the guest's wall clock. */
  s: number;
  ts?: number;
  /** A stamp that comes back with a snapshot, and the round trip so measured. */
  pt?: number;
  rt: number;
  /** The last jump of its player that the guest saw, and where it is since. */
  tp: number;
  x?: number;
  y?: number;
  /** The aim as one of 64 directions; -1 for none. */
  d: number;
  /** Movement in hundredths. */
  m?: [x: number, y: number];
  /** What was pressed lately, by number. */
  h?: [number: number, action: string][];
}

export interface CoopRemotes {
  NetInput: typeof NetInput;
  /** A guest's message, from either line. Whoever sent it may send anything. */
  applyGuestInput(peerId: string, message: unknown): void;
  /** Before each step: what the guests' players do in it. */
  driveGuests(game: Game): void;
  /** Steps by which a remote player's new shot is ahead. */
  shotAdv(rtt: number): number;
}

declare module "../coop" {
  interface Coop extends CoopRemotes {}
}

export const SECTORS = 64;
/** Milliseconds without a word after which a player stands still. */
const SILENCE = 900;
const MOST_AHEAD = 9;
/** Nobody presses more within the time of a few messages. */
const MOST_ACTIONS = 24;
const LONGEST_TRIP = 8000;
const FARTHEST = 4000;

/** The rest names an item. */
const isKey = (action: string): action is PlayerKey => PLAYER_KEYS.some((key) => key === action);

const place = maybe(number(-FARTHEST, FARTHEST));

const readInput: Read<CoopInput> = record<CoopInput>({
  s: whole(0, Number.MAX_SAFE_INTEGER),
  ts: maybe(number(0, Number.MAX_SAFE_INTEGER)),
  pt: maybe(whole(0, Number.MAX_SAFE_INTEGER)),
  rt: number(0, LONGEST_TRIP),
  tp: whole(-1, Number.MAX_SAFE_INTEGER),
  x: place,
  y: place,
  d: maybe(whole(-1, SECTORS - 1)) as Read<number>, // none is no aim
  m: maybe(row<[number, number]>(whole(-100, 100), whole(-100, 100))),
  h: maybe(list(row<[number, string]>(whole(0, Number.MAX_SAFE_INTEGER), word), MOST_ACTIONS)),
});

export class NetInput implements InputAdapter {
  readonly remote = true;
  bot: boolean;
  mv: Vector = { x: 0, y: 0 };
  /** The aim. */
  sd: Vector | null = null;
  /** What is pressed in this step, and what came since the last one. */
  cur: PlayerKey[] = [];
  queue: string[] = [];
  pos: Vector | null = null;
  /** Numbers of the last message and the last action. */
  seq = 0;
  hseq = 0;
  /** The guest's last ping stamp, and when it came. */
  pt = 0;
  ptRecv = 0;
  rtt = 0;
  lastT = 0;

  constructor(bot = false) {
    this.bot = bot;
  }

  move(): Vector {
    return this.mv;
  }

  shoot(): Vector | null {
    return this.sd;
  }

  hit(key: PlayerKey): boolean {
    return this.cur.includes(key);
  }

  /** Its page fell silent: it stands still, shoots at nothing and follows nobody. */
  rest(): void {
    this.mv = { x: 0, y: 0 };
    this.sd = this.pos = null;
  }
}

/** Never faster than a stick pushed all the way, but for the hair that rounding adds to a diagonal. */
function wishOf([x, y]: [number, number] = [0, 0]): Vector {
  const length = Math.hypot(x, y);
  const full = length > 101 ? length : 100;
  return { x: x / full, y: y / full };
}

function aimOf(sector: number | undefined): Vector | null {
  if (sector === undefined || sector < 0) return null;
  const angle = (sector / SECTORS) * 2 * Math.PI;
  return { x: Math.cos(angle), y: Math.sin(angle) };
}

function take(input: NetInput, player: Player, { s, m, d, x, y, tp, h = [] }: CoopInput): void {
  input.seq = s;
  input.mv = wishOf(m);
  input.sd = aimOf(d);
  // A place from before the last jump would lead it back there.
  input.pos = x !== undefined && y !== undefined && tp === player.tp ? { x, y } : null;
  for (const [number, action] of h) {
    if (number <= input.hseq) continue;
    input.hseq = number;
    if (input.queue.length < MOST_ACTIONS) input.queue.push(action);
  }
}

/** Things done in the bag name their item. */
function useBag(game: Game, player: Player, action: string): void {
  const id = action.slice(2);
  const item = G.itemById(id);
  try {
    if (action.startsWith("D:") && (item || id === "@")) game.dropItem(player, item, id === "@");
    else if (action.startsWith("W:") && item) game.setMainWeapon(player, item);
  } catch (error) {
    console.warn(action.startsWith("D:") ? "[coop] soltar" : "[coop] arma principal", error);
  }
}

function drive(game: Game, player: Player, input: NetInput): void {
  const { queue } = input;
  input.queue = [];
  input.cur = queue.filter(isKey);
  for (const action of queue) if (!isKey(action)) useBag(game, player, action);
  if (input.lastT && page.now() - input.lastT > SILENCE) input.rest();
}

export function setupCoopRemotes(): void {
  extend<Coop, CoopRemotes>(G.Coop, {
    NetInput,

    applyGuestInput(peerId, message) {
      if (!this.isHost || !this.inRun) return;
      const player = G.game.players.find((each) => each.peerId === peerId);
      if (!player || player.gone || !(player.input instanceof NetInput)) return;
      const { input } = player;
      const { net } = this;
      const wish = readInput(message);
      net.inputsIn++;
      input.lastT = page.now();
      if (wish.pt) {
        input.pt = wish.pt;
        input.ptRecv = input.lastT;
      }
      input.rtt = wish.rt;
      if (wish.ts) addSample(net.upLat, page.time() - wish.ts);
      if (wish.s > input.seq) take(input, player, wish);
    },

    driveGuests(game) {
      for (const player of game.players) {
        const { input } = player;
        if (input instanceof NetInput && !player.gone) drive(game, player, input);
      }
    },

    shotAdv: (rtt) => G.M.clamp(Math.round(rtt / 2 / STEP_MS), 0, MOST_AHEAD),
  });
}
