/**
 * How a body moves: for each frame of each animation, what its pose has that rest has not. A blow follows its timing,
 * so that it lands on the frame on which the game counts it.
 */
import type { AttackStyle } from "../../src/data/creatures/kits";
import type { AnimName } from "./contract";
import type { Pose } from "./pose";

/**
 * `frames` must be at least 1, since phases are divided by it. Frames count from 0 to `frames -
 * 1`.
 */
export interface Timing {
  frames: number;
  /** The frames on which a blow lands and on which the body starts back. */
  hit: number | null;
  /**
   * The last frame at full strike; the way home begins on the one after it.
   */
  ret: number | null;
}

export interface Gait {
  /**
   * Replaces the stride by a bob and wing beats in walking, and adds a bob to the idle breath.
   */
  hovers: boolean;
  /**
   * Picks the row of `STRIKES`. Only "Attack" reads it; "Shoot" has one movement for everybody.
   */
  attack: AttackStyle;
  /** Rocks from side to side in walking. */
  waddles: boolean;
  /** Sleeps while it stands idle. */
  dozes: boolean;
}

/**
 * A field left out means that the body keeps its rest there, so merging with a full pose is up to
 * the caller.
 */
type Change = Partial<Pose>;
const TURN = 2 * Math.PI;

/** Where a blow stands: drawing back (0 to 1), struck, or on the way home (1 to 0). */
interface Blow {
  /**
   * Never above 0 together with `strike`, so in a sum such as `-3 * gather + 9.5 * strike` the two
   * factors are two separate poses: fully drawn back, and struck.
   */
  gather: number;
  strike: number;
  /** 0 on the frame that lands, then up. */
  since: number;
}

/**
 * Without `hit` and `ret` the blow lands after a third and turns back after two thirds. With 12
 * frames, `gather` is 0.25, 0.5, 0.75 and 1 on frames 0 to 3, `strike` is 1 on frames 4 to 8, then
 * 0.75, 0.5 and 0.25.
 */
function blowAt(frame: number, { frames, hit, ret }: Timing): Blow {
  const lands = hit ?? Math.floor(frames / 3);
  // At least one frame after landing, so that the struck pose doesn't vanish at once.
  const home = Math.max(lands + 1, ret ?? Math.floor((frames * 2) / 3));
  const since = frame - lands;
  // Adding 1 makes frame 0 move already and the frame before the blow reach the full 1. If `lands`
  // is 0 no frame gets here, so nothing is divided by 0.
  if (frame < lands) return { gather: (frame + 1) / lands, strike: 0, since };
  if (frame <= home) return { gather: 0, strike: 1, since };
  return { gather: 0, strike: Math.max(0, 1 - (frame - home) / (frames - home)), since };
}

const STRIKES: Record<AttackStyle, (blow: Blow) => Change> = {
  // The mouth opens to 0.6 in drawing back, is wide open only on the landing frame and shut after
  // it. The body stretches to 1.07 on that frame, then drops to 0.95.
  bite: ({ gather, strike, since }) => ({
    forward: -3 * gather + 9.5 * strike,
    up: strike === 1 && since === 0 ? 2 : 0,
    lean: 9 * gather - 15 * strike,
    squash: 1 - 0.12 * gather + (since === 0 ? 0.07 : -0.05 * strike),
    headForward: -gather + 1.5 * strike,
    nod: 12 * gather - 6 * strike,
    mouth: since === 0 ? 1 : gather * 0.6,
    arms: -0.3 * gather + 0.6 * strike,
    flap: 25 * gather - 20 * strike,
    tail: 0.9 * gather - 0.9 * strike,
  }),
  // Rises while gathering and is back on the ground as it lands, where `squash` goes 0.8, 0.9,
  // 0.97 over the first struck frames.
  slam: ({ gather, strike, since }) => ({
    forward: -1.5 * gather + 6.5 * strike,
    up: 3.4 * gather,
    lean: 16 * gather - 12 * strike,
    squash: 1 + 0.08 * gather - (since === 0 ? 0.2 : since === 1 ? 0.1 : 0.03 * strike),
    headUp: gather - (since === 0 ? 1.5 : 0),
    arms: gather - (since === 0 ? 0.5 : 0) * strike,
    flap: 30 * gather - 30 * strike,
    tail: -gather + strike,
    mouth: strike > 0.5 ? 1 : 0,
    trail: since === 0 || since === 1 ? "dust" : null,
  }),
  // Winds back up to 40 degrees, then turns by quarters: 90, 180, 270, 360. It rests at 360, which
  // looks like 0, so after four struck frames the reset on the way home doesn't show.
  spin: ({ gather, strike, since }) => ({
    forward: -gather + 7 * strike,
    turn: since < 0 ? -40 * gather : strike === 1 ? Math.min(4, since + 1) * 90 : 0,
    squash: 1 - 0.08 * gather + 0.04 * strike,
    up: strike === 1 ? 1.5 : 0,
    arms: -0.2 * gather + 0.45 * strike,
    flap: 20 * strike,
    tail: strike - gather,
    trail: strike === 1 && since < 3 ? "swirl" : null,
  }),
  // After the landing frame the wings alternate between -10 and -25, fading with `strike`, and the
  // body lifts off again by 2.
  swoop: ({ gather, strike, since }) => ({
    forward: -3.5 * gather + 10.5 * strike,
    up: 4 * gather + (since > 0 ? 2 * strike : 0),
    lean: 12 * gather - 20 * strike,
    squash: since === 0 ? 1.05 : 1,
    mouth: strike > 0.5 ? 1 : 0,
    flap: 40 * gather - (since === 0 ? 35 : since % 2 ? 10 : 25) * strike,
    arms: 0.6 * strike,
    tail: 0.5 * gather - 0.6 * strike,
    trail: since === 0 || since === 1 ? "streaks" : null,
  }),
};

function walk(frame: number, frames: number, { hovers, waddles }: Gait): Change {
  const phase = (frame / frames) * TURN;
  const tail = 0.9 * (hovers ? Math.sin(phase) : Math.cos(phase));
  // The lift is a whole step, 0 or 1, not a smooth curve. With 8 frames the body is up on frames 1
  // to 4.
  if (hovers)
    return { up: Math.cos(phase + 0.8) < 0 ? 1 : 0, lean: -6, flap: 26 * Math.cos(phase), tail, drift: phase };
  // Two steps in each cycle. With 8 frames the body is down on frames 0 and 4, just where a
  // waddler rolls furthest, to opposite sides.
  return {
    stride: phase + Math.PI / 2,
    up: Math.abs(Math.sin(phase)) > 0.7 ? 1 : 0,
    roll: waddles ? 5 * Math.cos(phase) : 0,
    tail,
    drift: phase,
  };
}

/** Long strides, leaning into them. */
function run(frame: number, frames: number, gait: Gait): Change {
  const step = walk(frame, frames, gait);
  // Spreading first keeps the stride, roll, tail and drift of the walk; the fields after it
  // replace the walk's own.
  return { ...step, up: 1.6 * (step.up ?? 0), lean: -13, forward: 1, arms: 0.35, flap: 20 };
}

/** Breathes, then blinks once before it begins again. */
function idle(frame: number, frames: number, { hovers, dozes }: Gait): Change {
  const phase = (frame / frames) * TURN;
  // Breath from 0 on the first frame to 1 halfway and back, so that the loop closes.
  const out = (1 - Math.cos(phase)) / 2;
  if (dozes)
    return {
      squash: 0.84 + 0.07 * out,
      headUp: -2,
      headForward: 0.8,
      nod: -6,
      tail: 0.4,
      mood: "closed",
      drift: phase,
    };
  // The blink falls on the last frame but one, so the eyes are open again before the loop
  // restarts. With only two frames that would be frame 0, hence the check.
  return {
    headUp: out > 0.45 ? -1 : 0,
    squash: 1 - 0.035 * out,
    arms: -0.1 * out,
    tail: Math.sin(phase) * 0.8,
    up: hovers && out > 0.4 ? 1 : 0,
    flap: hovers ? 20 * Math.cos(phase) : 0,
    mood: frames > 2 && frame === frames - 2 ? "blink" : "open",
    drift: phase,
  };
}

/**
 * Shares `blowAt` with the attacks, so the shot leaves on the hit frame. The head does most of the
 * thrust; the body moves forward only 0.5, for that one frame.
 */
function shoot(frame: number, timing: Timing): Change {
  const { gather, strike, since } = blowAt(frame, timing);
  return {
    nod: 17 * gather - 11 * strike,
    headForward: -1.2 * gather + 2 * strike,
    headUp: gather - strike,
    squash: 1 + 0.07 * gather - (since === 0 ? 0.1 : 0.07 * strike),
    forward: -gather + (since === 0 ? 0.5 : 0),
    mouth: strike > 0.4 ? 1 : 0,
    arms: -0.3 * gather + 0.6 * strike,
    flap: 28 * gather - 14 * strike,
    drift: (frame / timing.frames) * TURN,
  };
}

/** Crouches and trembles. */
function charge(frame: number, { frames }: Timing): Change {
  // Eases in over three frames and out over two: 1/3, 2/3, 1 and so on, with 0.5 on the last. The
  // trembling to the sides runs only while this is exactly 1.
  const edge = Math.min(1, (frame + 1) / 3, (frames - frame) / 2);
  return {
    squash: 1 - 0.11 * edge,
    headUp: edge > 0.4 ? -1 : 0,
    arms: 0.3 * edge,
    side: edge === 1 ? (frame % 2 ? 0.5 : -0.5) : 0,
    flap: (frame % 2 ? 25 : 32) * edge,
    drift: (frame / frames) * TURN,
  };
}

/** Sinks together. It doesn't roll over: stamped eyes can't turn. */
function faint(frame: number, { frames }: Timing): Change {
  // 0 on the first frame and 1 on the last; the `Math.max` keeps a single frame from dividing 0 by
  // 0.
  const far = frame / Math.max(1, frames - 1);
  return {
    squash: 0.96 - 0.4 * far,
    headUp: -2.6 * far,
    headForward: 1.8 * far,
    lean: far < 0.2 ? 9 : -8 * far,
    forward: -2.4 * (1 - far),
    arms: 0.4 * (1 - far),
    flap: 30 - 75 * far,
    tail: 1 - far,
    mood: far < 0.5 ? "hurt" : "closed",
  };
}

/**
 * There is no default case, so under strict checks a new `AnimName` without a pose here doesn't
 * compile.
 */
export function poseAt(anim: AnimName, frame: number, timing: Timing, gait: Gait): Change {
  const { frames } = timing;
  switch (anim) {
    case "Walk":
      return walk(frame, frames, gait);
    case "Run":
      return run(frame, frames, gait);
    case "Idle":
      return idle(frame, frames, gait);
    case "Attack":
      // The strikes see only the blow, not the frame count, so the drift is added here.
      return { ...STRIKES[gait.attack](blowAt(frame, timing)), drift: (frame / frames) * TURN };
    case "Shoot":
      return shoot(frame, timing);
    case "Charge":
      return charge(frame, timing);
    case "Hurt":
      // The first frame takes the full jolt; all later ones share one milder pose.
      return {
        forward: frame ? -3 : -2,
        lean: frame ? 6 : 11,
        squash: frame ? 0.97 : 0.93,
        headUp: frame ? 0 : -1,
        tilt: frame ? 3 : 8,
        arms: 0.4,
        flap: 30,
        tail: 1,
        mood: "hurt",
      };
    case "Sleep":
      return {
        squash: frame % 2 ? 0.8 : 0.76,
        headUp: -2,
        headForward: 0.8,
        nod: -6,
        tilt: 5,
        flap: -45,
        mood: "closed",
      };
    case "Faint":
      return faint(frame, timing);
  }
}
