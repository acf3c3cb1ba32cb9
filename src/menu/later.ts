/** The screens that the home menu leads to. Each is there once it is built; until then nothing leads to it. */

export interface LaterScreens {
  openTeam?(): void;
  openGacha?(): void;
  openCollection?(): void;
  /** Without a board, the one last shown. */
  openLeaderboard?(board?: string): void;
  openMissions?(): void;
  openProfile?(): void;
  openWiki?(): void;
  openPatches?(): void;
}

/** The carousel over the home menu. */
export interface LaterNews {
  /** One step of it, with the direction pressed. */
  updateNews?(direction: "up" | "down" | "left" | "right" | null): void;
  drawNewsModal?(ctx: CanvasRenderingContext2D, frame: number): void;
}

declare module "../game/game" {
  interface Game extends LaterScreens, LaterNews {
    newsOpen?: boolean;
  }
}

declare module "../namespace" {
  interface Namespace {
    /** The newest patch notes were not opened yet. */
    patchUnseen?(): boolean;
  }
}
