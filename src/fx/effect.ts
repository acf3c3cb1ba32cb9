/**
 * What lives in a room's `effects`: it moves, it is drawn, it ends. Other pages rebuild effects from their fields, so
 * the whole state lies in plain public fields, and what a constructor did not make must be allowed to be missing.
 */
export interface Effect {
  dead: boolean;
  /** Drawn at full strength however faint the others are. */
  noFade?: boolean;
  /** It takes part in play, so no budget may refuse it. Set on the prototype, as the next two. */
  acts?: boolean;
  /** It lies on the floor, below whoever stands there. */
  flat?: boolean;
  /** Too fine for the coarse pixels of the others: a creature lies below them, writing above everything. */
  fine?: "creature" | "writing";
  /** Writing gives way to what matters more, and to what is newer. */
  weight?: 0 | 1 | 2;
  update(): void;
  /** The opacity that it finds is a factor of its own: it multiplies it, and leaves it as it was. */
  draw(ctx: CanvasRenderingContext2D): void;
}
