/** Keeps what is written from covering what else is written: whoever asks first has the place, the others stay away. */
export class Places {
  /** The middle, width and height of each. */
  private readonly taken: number[] = [];

  clear(): void {
    this.taken.length = 0;
  }

  /** Whether something with its middle there would cover nothing. */
  isFree(x: number, y: number, width: number, height: number): boolean {
    const { taken } = this;
    for (let i = 0; i < taken.length; i += 4) {
      const apart = Math.abs(x - taken[i]) >= (width + taken[i + 2]) / 2;
      if (!apart && Math.abs(y - taken[i + 1]) < (height + taken[i + 3]) / 2) return false;
    }
    return true;
  }

  /** False where something else is written; otherwise the place is taken now. */
  take(x: number, y: number, width: number, height: number): boolean {
    const isFree = this.isFree(x, y, width, height);
    if (isFree) this.taken.push(x, y, width, height);
    return isFree;
  }
}

/** Of words and numbers in the air. They ask in the order in which they matter, anew in every drawn frame. */
export const wordPlaces = new Places();
