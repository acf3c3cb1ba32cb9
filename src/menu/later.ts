/** The screens that the home menu leads to. Each is there once it is built; until then nothing leads to it. */

export interface LaterScreens {
  openTeam?(): void;
  openGacha?(): void;
  openCollection?(): void;
  openWiki?(): void;
}

declare module "../game/game" {
  interface Game extends LaterScreens {}
}
