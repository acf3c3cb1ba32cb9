import type { Profile } from "./account/profile";
import type { Enemy } from "./combat/enemy";
import type { Entity } from "./combat/entity";
import type { Player } from "./combat/player";
import type { Vector } from "./core/math";
import type { CharacterDef, FormKey } from "./data/creature";
import type { ShotLook } from "./fx/shots";
import type { CreditsReward } from "./game/credits";
import type { Game } from "./game/game";
import type { Room } from "./world/room";

type Ctx = CanvasRenderingContext2D;

/** Co-op: one page simulates, the others mirror it. */
export interface CoopModule {
  /** By place in the party. */
  COLORS?: readonly string[];
  active: boolean;
  inRun: boolean;
  isHost: boolean;
  isClient: boolean;
  /** Above 0 nothing is recorded for the guests. */
  mute: number;
  /** The host's step that a guest's page shows now. */
  clock?: number | null;
  update(game: Game): void;
  afterUpdate(game: Game): void;
  noteTick(ms: number): void;
  press(action: string): void;
  rec(kind: string, args: unknown[]): void;
  evTo(player: Player, kind: string, args: unknown[]): void;
  quiet(run: () => void): void;
  sendEnd(won: boolean): void;
  backToRoom(): boolean;
  leave(): void;
  syncChar(): void;
  /** Steps by which a remote player's new shot is ahead. */
  shotAdv(rtt: number): number;
  dedicatedServer(): boolean;
  uiView(): string | null;
  /** Whether this page may offer it. */
  allowed?(): boolean;
  openLobby?(): void;
  /** In a room, and not in a run. */
  inRoom?(): boolean;
  code?: string | null;
  peers?: unknown[];
  /** Nothing outside a shared run. */
  pingInfo?(): { ms: number; color: string; bad: boolean } | null;
  /** What is wrong with the connection, or just got well again. */
  netNote?(): { text: string; color: string; bad: boolean } | null;
}

export interface LeagueModule {
  openModes?(game: Game): void;
  allowed(): boolean;
  setRows(rows: number): void;
  rowsFor(type: string, game: Game): number;
  effFloor(game: Game): number;
  newFloor(game: Game): void;
  blocking(game: Game): boolean;
  tick(game: Game): void;
  busy(game: Game): boolean;
  interactNear(game: Game, player: Player): "button" | "keeper" | null;
  lootSpot(game: Game, room: Room): Vector | null;
  populateSecret(room: Room, game: Game): void;
  onBossKilled(game: Game, room: Room, boss: Enemy): void;
  /** The row of gym medals; answers its width. */
  caseRow(ctx: Ctx, x: number, y: number, medals: number[], size: number, gap: number): number;
  /** The badge of a gym, centred. */
  badge?(ctx: Ctx, gym: number, x: number, y: number, size: number): void;
  drawHud?(ctx: Ctx, game: Game): void;
}

export interface MountainModule {
  allowed(): boolean;
  onStart(game: Game): void;
  tick(game: Game): void;
  ice(entity: Entity, room: Room, factor: number): number;
  wind(entity: Entity, room: Room): void;
  populateSummit(room: Room, game: Game): void;
  onBossKilled(game: Game, room: Room, boss: Enemy): void;
  drawRoom(ctx: Ctx, room: Room, game: Game): void;
  drawSnow(ctx: Ctx, room: Room, game: Game): void;
  /** The picture on the mode screen. */
  cardScene?(ctx: Ctx, x: number, y: number, w: number, h: number, frame: number): void;
}

export interface AccountModule {
  status: "loading" | "signedIn" | "signedOut" | "offline";
  user: { id: string; trainerName?: string; avatarDex?: FormKey; isGuest?: boolean } | null;
  profile?: Profile | null;
  equipped?(): { frame: string | null; title: string | null; trail: string | null };
  lastReward?: number | null;
  lastTickets?: number;
  lastGold?: number;
  lastMedals?: number;
  lastCaps?: string[];
  megaJustUnlocked?: boolean;
  /** Whether the mega banner is open to this account. */
  megaUnlocked?(): boolean;
  recordPending?: boolean;
  ui?: { isPage(): boolean; visible?: boolean };
  onMenuReady?(game: Game): void;
  recordRun?(summary: object): Promise<unknown>;
  startRunToken?(): Promise<string | null>;
  milestone?(game: Game): void;
  floorCheckpoint?(game: Game): void;
  saveUnlocks?(unlocks: Record<string, true>): void;
  toast?(text: string): void;
  /** The last message, with the monotonic time at which it was raised. */
  toastMsg?: { text: string; t: number } | null;
  /** Dresses the player's picture like their creature. */
  syncSkinAvatar?(): void;
  /** Balances; null where nobody is signed in. */
  fichas?(): number | null;
  megaTickets?(): number | null;
  goldTickets?(): number | null;
  canGacha?(): boolean;
  canShop?(): boolean;
  shopGiftReady?(): boolean;
  claimableMissions?(): number;
  friendAlerts?(): number;
  friends?: { friends: { online?: boolean }[] } | null;
  /** Who watched the credits to the end is paid for it, once. */
  creditsClaimed?(): boolean;
  claimCreditsReward?(): Promise<CreditsReward>;
  /** Fetches the news when they are old. */
  newsTick?(): void;
  /** This week's name, by which the weekly climb is seeded. */
  plateadoWeek?(): string;
}

export interface RunStoreModule {
  blocking(): boolean;
  load(): void;
  flush(urgent: boolean): Promise<boolean>;
  /** When the run last reached the account, by wall clock. */
  okAt?: number;
  /** Failures in a row. */
  failN?: number;
  /** Something is not uploaded yet. */
  dirty?: boolean;
  /** Another run on the account waits for the player's choice. */
  keepRemote?: unknown;
}

/** The encyclopedia's ear: everything counts as known, so it keeps nothing. */
export interface WikiModule {
  mark(kind: string, key: string): void;
  seeRoom?(room: Room): void;
}

export interface SkinsModule {
  /** By skin id; some leave marks of their own on walls and where they walk. */
  SKINS: Record<string, { key?: FormKey; title?: string; wallFx?: string; steps?: string; menuK?: number }>;
  /** The skin's own projectile; false when it has none, or not yet. */
  drawShot?(ctx: Ctx, shot: ShotLook): boolean;
  active(): string[];
  base(form: FormKey): FormKey;
  skinOf(form: FormKey): string | null;
  wear(form: FormKey, skins: string[]): FormKey;
  /** The costume chosen for a creature, whether it is on or not. */
  forDex?(number: FormKey): string | null;
  /** All that the player has for it. */
  ofBase?(number: FormKey): string[];
  /** Puts it on; null takes off whatever it wears. */
  setPick?(number: FormKey, skin: string | null): void;
}

/** The amulet for a complete catalogue, which makes rare looks less rare. */
export interface AmuletModule {
  owned(): boolean;
  /** Percent, without and with it. */
  RATE: { shiny: [number, number]; special: [number, number] };
  draw(ctx: Ctx, x: number, y: number, size: number, alpha: number, frame: number): void;
}

export interface CrewModule {
  medal(ctx: Ctx, x: number, y: number, size: number): void;
  isAvatar(form: FormKey): boolean;
  nameOf(form: FormKey): string | null;
  badge(ctx: Ctx, x: number, y: number, size: number): void;
  /** The crew's emblem in a square with its upper left corner at (x, y). */
  rLogo?(ctx: Ctx, x: number, y: number, size: number, colour?: string, background?: string): void;
  logoReady(): boolean;
}

interface Overlay {
  isOpen(): boolean;
  open?(): void;
}

interface Blocking {
  blocks(): boolean;
}

/** Many small files in one download. */
export interface PacksModule {
  packOf(path: string): string | null;
  /** The file's object address; null when the pack doesn't hold it. */
  url(path: string, priority?: boolean): Promise<string | null>;
  /** A copy of the file's bytes; null when the pack doesn't hold it. */
  bytes?(path: string, priority?: boolean): Promise<ArrayBuffer | null>;
  /** Shows the file in the image, from its pack if there is one. */
  setSrc(image: HTMLImageElement, path: string): HTMLImageElement;
}

/** The badges of those who look after the game. */
export interface RolesModule {
  of(name: string): string | null;
  /** The local player's own. */
  mine?(): string | null;
  /** Draws the badge from x on, in the middle of y; answers its width. */
  after(ctx: Ctx, role: string, x: number, y: number, scale?: number): number;
}

declare module "./game/game" {
  interface Game {
    /** Asks before a new leader would end the saved run; `done` runs on a yes, and where there is nothing to ask. */
    confirmCharChange?(char: CharacterDef, done: () => void): void;
  }
}

declare module "./combat/player" {
  interface Player {
    /** Something to interact with is in reach. */
    _pedNear?: boolean;
  }
}

declare module "./namespace" {
  interface Namespace {
    /** The floor's label in the run's mode. */
    floorLabel?(game: Game): string;
    Coop?: CoopModule;
    Liga?: LeagueModule;
    Plateado?: MountainModule;
    Account?: AccountModule;
    RunStore?: RunStoreModule;
    Wiki?: WikiModule;
    Skins?: SkinsModule;
    Iris?: AmuletModule;
    Brigand?: CrewModule;
    Shop?: Overlay & { tab: string };
    Friends?: Overlay;
    Chat?: Overlay & { unread?(): number };
    Clan?: Overlay & { alerts?(): number };
    Report?: Blocking & { bug(screen: string): void };
    /** Gift codes. */
    Redeem?: { open(): void };
    /** The servers of shared runs: their regions, and whether there are several. */
    Relay?: { regions: readonly string[]; multi(): boolean };
    Roles?: RolesModule;
    Packs?: PacksModule;
  }
}
