/**
 * Types for the plain JavaScript of `bundle.mjs`.
 */
export const root: string;
/**
 * A relative `entry` counts from `root`; the resulting path is absolute.
 */
export function bundle(entry: string): Promise<string>;
