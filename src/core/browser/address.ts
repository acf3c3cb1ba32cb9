/** The ways out of the game: to another page, or to a letter in the player's mail program. */

export function openAddress(address: string): void {
  if (!/^(https?|mailto):/.test(address)) return;
  try {
    window.open(address, "_blank", "noopener");
  } catch {} // some web views open no windows
}
