/** Set-ups, in order: playing together. */

export function net(): void {}
