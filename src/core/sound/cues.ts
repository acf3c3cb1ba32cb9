/**
 * What the game asks to be heard, cue by cue. Co-op records these calls by name and repeats them on other pages: so
 * their arguments are plain, and none of them calls another.
 */
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import { page } from "../page";
import type { AudioModule, PlayOptions, SweepOptions, ToneOptions } from "./audio";
import { SOUNDS } from "./sounds";

export interface Cues {
  shoot(elem: ElementKey): void;
  enemyShoot(): void;
  hit(): void;
  hurt(): void;
  die(): void;
  /** Rises in pitch with each one soon after another, as `coin` does. */
  pickup(): void;
  coin(): void;
  item(): void;
  door(): void;
  doorClose(): void;
  latch(): void;
  chest(): void;
  explode(): void;
  quake(): void;
  rock(): void;
  bossRoar(): void;
  bossDie(): void;
  evolve(): void;
  stairs(): void;
  select(): void;
  confirm(): void;
  active(): void;
  error(): void;
  win(): void;
  catchBall(): void;
  bombPlace(): void;
  chain(): void;
  pause(): void;
  unpause(): void;
  /** A footstep on the ground of that floor. */
  step(floorIndex?: number): void;
  alarm(): void;
  whoosh(): void;
  /** The player's own, heard when few half hearts are left. */
  heartbeat(halfHearts: number): void;
}

/**
 * Only types are merged here; the members exist once setupCues has run.
 */
declare module "./audio" {
  interface AudioModule extends Cues {}
}

const SHOT_RATES: Partial<Record<ElementKey, number>> = { dragon: 0.82, dark: 0.88, bug: 1.2, steel: 1.35, fairy: 1.3 };

interface Ground {
  step: string;
  doorRate: number;
  /** What else is heard when a door opens. */
  door?: [sound: string, options: PlayOptions];
}

/** By floor. */
const GROUNDS: Ground[] = [
  { step: "step_grass", doorRate: 1 },
  { step: "step_stone", doorRate: 0.72, door: ["rock", { vol: 0.3, rate: 0.8, delay: 0.05 }] },
  { step: "step_wood", doorRate: 0.88, door: ["latch", { vol: 0.25, rate: 0.7, delay: 0.3 }] },
  { step: "step_carpet", doorRate: 0.95, door: ["door_close", { vol: 0.2, rate: 1.3, delay: 0.35 }] },
  { step: "step_crystal", doorRate: 1.25, door: ["step_crystal", { vol: 0.35, rate: 1.6, delay: 0.08 }] },
];

/**
 * Floors beyond the list start over: with five grounds, floor 7 walks on wood (7 % 5 = 2). No
 * index means the first ground, and a negative one ends up there too.
 */
const groundOf = (floorIndex = 0): Ground => GROUNDS[floorIndex % GROUNDS.length] ?? GROUNDS[0];

const FANFARE = [1046.5, 1318.5, 1568, 2093];

const SEMITONE = 1.0595;
const CHAIN_GAP = 1500;
const CHAIN_TOP = 8;
/**
 * Shared by pickup and coin, so the two continue each other's climb. The infinite past makes the
 * very first one start at step 0.
 */
const chain = { steps: 0, at: Number.NEGATIVE_INFINITY };

/** How much higher this pickup sounds than the first of its chain. */
function chainRate(): number {
  const now = page.now();
  // The gap counts from the last pickup, not from the first, so a chain lasts as long as they keep
  // coming; exactly 1500 ms ends it. At the top step the factor is 1.0595 to the 8th, about 1.59.
  // Each call moves the chain on, so a cue asks once per sound.
  chain.steps = now - chain.at < CHAIN_GAP ? Math.min(CHAIN_TOP, chain.steps + 1) : 0;
  chain.at = now;
  return SEMITONE ** chain.steps;
}

// Co-op replaces these members by its own, so a cue relies on no `this`.
const play = (sound: string, options?: PlayOptions): void => G.Audio.play(sound, options);
const tone = (freq: number, duration: number, options: ToneOptions): void => G.Audio.tone(freq, duration, options);
const sweep = (from: number, to: number, options: SweepOptions): void => G.Audio.sweep(from, to, options);

/**
 * One time per cue, so cues that share a sound, such as quake and rock, don't hold each other
 * back.
 */
const heard = new Map<keyof Cues, number>();

/** Whether the cue last counted less than so many milliseconds ago. If not, it counts now. */
function tooSoon(cue: keyof Cues, pause: number): boolean {
  const now = page.now();
  // A refused call leaves the old time standing, so a cue asked for on every frame still sounds at
  // its pace. With a pause of 40, hits at 0, 30 and 45 ms are heard at 0 and 45.
  if (now - (heard.get(cue) ?? Number.NEGATIVE_INFINITY) < pause) return true;
  heard.set(cue, now);
  return false;
}

/**
 * G.Audio must exist by now, but its play, tone and sweep are looked up only when a cue is called,
 * as are G.Music and G.game.
 */
export function setupCues(): void {
  extend<AudioModule, Cues>(G.Audio, {
    shoot(elem) {
      if (tooSoon("shoot", 45)) return;
      // An element without a sound of its own gets the normal shot at rate 1, even if a rate is
      // listed for it.
      const known = Object.hasOwn(SOUNDS, `shoot_${elem}`);
      play(known ? `shoot_${elem}` : "shoot_normal", { vol: 0.3, rate: known ? SHOT_RATES[elem] : 1 });
    },
    enemyShoot() {
      if (!tooSoon("enemyShoot", 80)) play("enemy_shoot", { vol: 0.18, rate: 1.3 });
    },
    hit() {
      if (!tooSoon("hit", 40)) play("hit", { vol: 0.55, rate: 1.1 });
    },
    hurt() {
      play("hurt", { vol: 0.9, rate: 0.9 });
      // Taken as a bare sound: through the error cue, a co-op recording would repeat it twice.
      play("error", { vol: 0.25, rate: 0.7, delay: 0.02 });
      G.Music.duck(320, 0.6);
    },
    die() {
      play("die", { vol: 0.8, rate: 0.95 });
    },

    pickup() {
      play("pickup", { vol: 0.7, rate: 1.1 * chainRate(), rateVar: 0.04 });
    },
    coin() {
      // The base is higher than a pickup's, so a pickup right after a coin sounds lower although
      // the chain climbs: 1.2 * 1.0595 = 1.271, then 1.1 * 1.1225 = 1.235.
      play("coin", { vol: 0.7, rate: 1.2 * chainRate(), rateVar: 0.04 });
    },
    item() {
      play("item", { vol: 0.8 });
      play("item2", { vol: 0.5, delay: 0.25 });
      FANFARE.forEach((freq, i) => {
        // The notes start at 0.05, 0.12, 0.19 and 0.26 s and last 0.22 s, so neighbours overlap.
        tone(freq, 0.22, { wave: "sine", vol: 0.09, delay: 0.05 + 0.07 * i });
      });
      G.Music.duck(900, 0.5);
    },

    door() {
      const ground = groundOf(G.game?.floorIndex);
      play("door_open", { vol: 0.6, rate: ground.doorRate });
      if (ground.door) play(...ground.door);
    },
    doorClose() {
      play("door_close", { vol: 0.5, rate: groundOf(G.game?.floorIndex).doorRate });
    },
    latch() {
      play("latch", { vol: 0.7 });
    },
    chest() {
      play("chest", { vol: 0.7 });
    },
    stairs() {
      play("stairs", { vol: 0.8, rate: 0.8 });
    },
    step(floorIndex) {
      // The floor comes from the caller alone: without an argument it is the first ground, not the
      // current floor as for doors.
      if (!tooSoon("step", 180)) play(groundOf(floorIndex).step, { vol: 0.22, rate: 1.1, rateVar: 0.15 });
    },

    explode() {
      play("explode");
      play("explode_hit", { vol: 0.9, rate: 0.6 });
      G.Music.duck(500, 0.45);
    },
    quake() {
      // One check covers both sounds, so they are heard together or not at all.
      if (tooSoon("quake", 90)) return;
      play("explode_hit", { vol: 0.8, rate: 0.5 });
      play("rock", { vol: 0.8, rate: 0.65 });
    },
    rock() {
      if (!tooSoon("rock", 60)) play("rock", { vol: 0.6, rate: 0.9 });
    },
    bombPlace() {
      play("bomb_place", { vol: 0.7, rate: 0.9 });
    },
    chain() {
      if (!tooSoon("chain", 60)) play("chain", { vol: 0.5, rate: 1.4 });
    },

    bossRoar() {
      play("boss_roar1", { rate: 0.55 });
      play("boss_roar2", { vol: 0.8, rate: 0.5, delay: 0.1 });
      G.Music.duck(1300, 0.4);
    },
    bossDie() {
      play("boss_die1", { rate: 0.7 });
      play("boss_die2", { delay: 0.5 });
      play("boss_die3", { vol: 0.9, rate: 0.5, delay: 0.9 });
      G.Music.duck(1800, 0.35);
    },
    evolve() {
      play("evolve1", { vol: 0.9, rateVar: 0 });
      play("evolve2", { vol: 0.8, rateVar: 0, delay: 0.6 });
      G.Music.duck(1200, 0.5);
    },
    win() {
      play("win1", { vol: 0.9, rateVar: 0 });
      play("win2", { vol: 0.9, rateVar: 0, delay: 0.7 });
      G.Music.duck(1500, 0.4);
    },
    catchBall() {
      play("catch1", { vol: 0.8 });
      play("catch2", { vol: 0.7, delay: 0.25 });
      play("catch3", { vol: 0.8, delay: 0.55 });
      G.Music.duck(800, 0.6);
    },

    select() {
      play("select", { vol: 0.6, rateVar: 0 });
    },
    confirm() {
      play("confirm", { vol: 0.7, rateVar: 0 });
    },
    active() {
      play("active", { vol: 0.8, rateVar: 0 });
    },
    error() {
      play("error", { vol: 0.6, rateVar: 0 });
    },
    pause() {
      play("pause", { vol: 0.6, rateVar: 0 });
    },
    unpause() {
      play("unpause", { vol: 0.6, rateVar: 0 });
    },

    alarm() {
      if (tooSoon("alarm", 500)) return;
      tone(880, 0.16, { vol: 0.07 });
      // The first tone ends at 0.16 s, which leaves a gap of 0.04 s, and the pair is over at 0.36
      // s, before the next alarm may begin.
      tone(660, 0.16, { vol: 0.07, delay: 0.2 });
    },
    whoosh() {
      if (tooSoon("whoosh", 200)) return;
      sweep(260, 1400, { q: 1.2, vol: 0.22, attack: 0.08, decay: 0.3 });
      sweep(1400, 300, { q: 1.2, vol: 0.12, attack: 0.1, decay: 0.25, delay: 0.12 });
    },
    heartbeat(halfHearts) {
      // This pause sets the pulse however often the cue is called, faster on the last half heart.
      // No upper limit is checked here: when to call at all is up to the caller.
      if (tooSoon("heartbeat", halfHearts <= 1 ? 700 : 900)) return;
      tone(58, 0.14, { wave: "sine", vol: 0.55, slide: -18 });
      tone(110, 0.08, { wave: "triangle", vol: 0.1, slide: -40 });
      // The second thump, begun just after the first has ended at 0.14 s.
      tone(50, 0.12, { wave: "sine", vol: 0.35, slide: -14, delay: 0.17 });
    },
  });
}
