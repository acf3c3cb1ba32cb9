/** How a body is held in one frame. Every plan reads the same few values, so one animation serves all bodies. */

export type Mood = "open" | "blink" | "closed" | "hurt";
export type Trail = "swirl" | "dust" | "streaks";

export interface Pose {
  /** Where the whole creature stands, in pixels. */
  side: number;
  forward: number;
  up: number;
  /** Degrees: nose up, over to one side, round on the spot. */
  lean: number;
  roll: number;
  turn: number;
  /** Height against rest; the width makes up for it. */
  squash: number;
  /** The head against the body, in pixels and degrees. */
  headUp: number;
  headForward: number;
  nod: number;
  tilt: number;
  /** Where in the step the legs are, in radians; null while standing. */
  stride: number | null;
  /** From −1, down and back, to 1, thrown forward. */
  arms: number;
  /** Degrees that the wings are raised over their rest. */
  flap: number;
  /** From −1 to 1. */
  tail: number;
  mouth: number;
  mood: Mood;
  /** What a blow leaves in the air on this frame. */
  trail: Trail | null;
  /** What flickers and drifts goes once round in an animation, in radians. */
  drift: number;
  /** Degrees that the view has gone round the creature: flat bodies turn with it. */
  facing: number;
}

export const REST: Pose = {
  side: 0,
  forward: 0,
  up: 0,
  lean: 0,
  roll: 0,
  turn: 0,
  squash: 1,
  headUp: 0,
  headForward: 0,
  nod: 0,
  tilt: 0,
  stride: null,
  arms: 0,
  flap: 0,
  tail: 0,
  mouth: 0,
  mood: "open",
  trail: null,
  drift: 0,
  facing: 0,
};
