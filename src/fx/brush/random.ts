/** Chance for looks alone: neither seeded nor shared with other pages. */

export const between = (a: number, b: number): number => a + (b - a) * Math.random();

/** Up to `reach` to either side of zero. */
export const around = (reach: number): number => between(-reach, reach);

export const anyAngle = (): number => between(0, 2 * Math.PI);
