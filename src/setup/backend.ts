/** Set-ups, in order: the backend, hosted or built in. */

export function backend(): void {}
