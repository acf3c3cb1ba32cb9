/** Set-ups, in order: the tools of those who look after the game. */

export function staff(): void {}
