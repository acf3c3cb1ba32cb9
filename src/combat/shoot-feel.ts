/** How a shot feels by the weight of its element: rocks take their time and push back, sparks snap. */
export interface ShootFeel {
  /** Most steps from the shot to the frame that shows it. */
  lag: number;
  /** Share of the time to the next shot that the rest of the animation fills. */
  fill: number;
  minSpeed: number;
  /** The recoil. */
  squash: number;
  kick: number;
  recoilT: number;
}

export const FEEL: Record<"heavy" | "normal" | "fast", ShootFeel> = {
  heavy: { lag: 4, fill: 1, minSpeed: 0.75, squash: 0.2, kick: 5, recoilT: 9 },
  normal: { lag: 3, fill: 0.85, minSpeed: 1, squash: 0.12, kick: 3, recoilT: 7 },
  fast: { lag: 2, fill: 0.7, minSpeed: 1, squash: 0.07, kick: 2, recoilT: 5 },
};
