/**
 * What lives in a room's `effects`: it moves, it is drawn, it ends. Other pages rebuild effects from their fields, so
 * the whole state lies in plain public fields, and what a constructor did not make must be allowed to be missing.
 */
export interface Effect {
  dead: boolean;
  /** Drawn at full strength however faint the others are. */
  noFade?: boolean;
  /** It takes part in play, so no budget may refuse it. Set on the prototype. */
  acts?: boolean;
  update(): void;
  draw(ctx: CanvasRenderingContext2D): void;
}
