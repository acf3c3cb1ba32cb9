/** What the player chose on this device: one record, read directly, saved as one text. */
import { G } from "../namespace";
import { page } from "./page";

/** What the account carries from device to device. */
interface PlayerSettings {
  master: number;
  sfx: number;
  cries: boolean;
  music: number;
  ambient: number;
  muteBg: boolean;
  brightness: number;
  lights: boolean;
  particles: boolean;
  flashes: boolean;
  shake: boolean;
  showFps: boolean;
  fxOpacity: number;
  groundFx: boolean;
  lowHpWarn: boolean;
  trails: boolean;
  minimap: boolean;
  hudStats: boolean;
  hpBars: boolean;
  dmgNumbers: boolean;
  autoPause: boolean;
  cosmetics: boolean;
  runTimer: boolean;
  nameTags: boolean;
  typeHints: boolean;
  typePops: boolean;
  floorCard: "always" | boolean;
  /** Action id → its two keys, for the actions that differ from the defaults. */
  keyBinds: Record<string, string[]>;
  mouseShoot: boolean;
  mouseRight: "none" | "active" | "bomb";
  mouseWheel: "none" | "active" | "bomb";
  padBinds: Record<string, number[]>;
  padFaceShoot: boolean;
  padAim: "free" | "4";
  padDead: number;
  rumble: boolean;
  reduceMotion: boolean;
  enemyShotsHi: boolean;
  playerRing: boolean;
  doorMode: "push" | "key" | "auto";
  selectedChar: string;
  teamMates: string[];
  shinyOn: Record<string, boolean>;
  megaVar: Record<string, number>;
  skinOff: Record<string, boolean>;
  skinPick: Record<string, string>;
  favs: Record<string, boolean>;
  rojoCap: boolean;
  chatBlock: Record<string, string>;
  wiki: Record<string, unknown>;
  /** Trophy id → when it was first earned. */
  trophies: Record<string, number>;
}

/** What stays on the device. */
interface DeviceSettings {
  renderScale: number;
  atkFx: "auto" | "full" | "low";
  perfMode: "auto" | "full" | "low";
  fpsCap: number;
  lang: string;
  netPing: "auto" | "on" | "off";
  netMode: "low" | "auto" | "stable";
  bigText: boolean;
  gameCursor: boolean;
  touchUi: "auto" | "on" | "off";
  touchAim: "stick" | "dir4" | "auto";
  touchFloat: boolean;
  touchAssist: boolean;
  touchSize: number;
  touchAlpha: number;
  touchHaptics: boolean;
  touchLayout: Record<string, { x?: number; y?: number; s?: number; a?: number; h?: boolean }>;
  directConn: boolean;
  coopRegion: string;
  patchSeen: string;
  recentBosses: Record<string, string[]>;
  runMode: string;
}

export interface SettingValues extends PlayerSettings, DeviceSettings {}

export type SettingKey = keyof SettingValues;

export interface SettingsRecord extends SettingValues {
  readonly DEFAULTS: Readonly<SettingValues>;
  save(): void;
  /** Without a list, everything but what a player would call theirs. */
  reset(keys?: string[]): void;
  /** Whether a feature is on: reduced motion rules over shake and flashes, an unknown name counts as on. */
  on(name: string): boolean;
}

declare module "../namespace" {
  interface Namespace {
    Settings: SettingsRecord;
    /** Render scale: 2 follows the device's pixels, 1 stays at the stage's own. */
    readonly RS: number;
    /** Runs after every save; the account keeps watch here too. */
    onSettingsChanged?: () => void;
  }
}

export const PLAYER_DEFAULTS: PlayerSettings = {
  master: 1,
  sfx: 1,
  cries: true,
  music: 0.8,
  ambient: 0.6,
  muteBg: true,
  brightness: 0.5,
  lights: true,
  particles: true,
  flashes: true,
  shake: true,
  showFps: false,
  fxOpacity: 1,
  groundFx: true,
  lowHpWarn: true,
  trails: true,
  minimap: true,
  hudStats: true,
  hpBars: true,
  dmgNumbers: true,
  autoPause: true,
  cosmetics: true,
  runTimer: true,
  nameTags: true,
  typeHints: true,
  typePops: true,
  floorCard: "always",
  keyBinds: {},
  mouseShoot: true,
  mouseRight: "none",
  mouseWheel: "none",
  padBinds: {},
  padFaceShoot: true,
  padAim: "free",
  padDead: 0.22,
  rumble: true,
  reduceMotion: false,
  enemyShotsHi: false,
  playerRing: false,
  doorMode: "push",
  selectedChar: "zappet",
  teamMates: [],
  shinyOn: {},
  megaVar: {},
  skinOff: {},
  skinPick: {},
  favs: {},
  rojoCap: true,
  chatBlock: {},
  wiki: {},
  trophies: {},
};

const DEFAULTS: SettingValues = {
  ...PLAYER_DEFAULTS,
  renderScale: 2,
  atkFx: "auto",
  perfMode: "auto",
  fpsCap: 0,
  lang: "",
  netPing: "auto",
  netMode: "auto",
  bigText: false,
  gameCursor: true,
  touchUi: "auto",
  touchAim: "stick",
  touchFloat: true,
  touchAssist: true,
  touchSize: 1,
  touchAlpha: 0.65,
  touchHaptics: true,
  touchLayout: {},
  directConn: true,
  coopRegion: "auto",
  patchSeen: "",
  recentBosses: {},
  runMode: "classic",
};

const STORE_KEY = "gloomwell.settings.v1";
/** Progress, not taste: these live in memory and in the profile, never in the device's store. */
const NOT_STORED = ["trophies", "wiki"];
/** A full reset leaves these alone. */
const KEPT = new Set([
  "selectedChar",
  "shinyOn",
  "megaVar",
  "skinOff",
  "skinPick",
  "favs",
  "runMode",
  "patchSeen",
  "wiki",
]);
/** A stored text never replaces what the record can do. */
const OPERATIONS = new Set(["save", "reset", "on", "DEFAULTS", "__proto__"]);

const keys = Object.keys(DEFAULTS) as SettingKey[];

/** Sets one key without asking for the type that belongs to it. */
function put(record: SettingsRecord, key: string, value: unknown): void {
  (record as unknown as Record<string, unknown>)[key] = value;
}

/** What the device holds, without whatever would break a reader. */
function storedValues(): Record<string, unknown> {
  let stored: unknown;
  try {
    stored = JSON.parse(page.stored(STORE_KEY) ?? "{}");
  } catch {
    return {};
  }
  if (typeof stored !== "object" || stored === null) return {};
  const usable = Object.entries(stored).filter(([key, value]) => {
    if (OPERATIONS.has(key) || NOT_STORED.includes(key)) return false;
    const standard: unknown = DEFAULTS[key as SettingKey];
    // Readers walk through records and lists on every step: only one of the same kind may take their place.
    const walked = typeof standard === "object";
    return !walked || (typeof value === "object" && value !== null && Array.isArray(value) === Array.isArray(standard));
  });
  return Object.fromEntries(usable);
}

/** Every setting as this page last read or saved it, as text. */
const known = new Map<string, string>();

function load(record: SettingsRecord): void {
  for (const [key, value] of Object.entries(storedValues())) put(record, key, value);
  for (const key of keys) known.set(key, JSON.stringify(record[key]));
}

const operations = {
  DEFAULTS,

  save(this: SettingsRecord): void {
    const held = storedValues(); // another tab may have changed what this one did not
    const chosen = keys.filter((key) => !NOT_STORED.includes(key));
    const stored = chosen.map((key) => {
      const text = JSON.stringify(this[key]);
      const isOld = known.get(key) === text && key in held;
      known.set(key, text);
      return [key, isOld ? held[key] : this[key]];
    });
    page.store(STORE_KEY, JSON.stringify(Object.fromEntries(stored)));
    G.onSettingsChanged?.();
  },

  reset(this: SettingsRecord, names?: string[]): void {
    for (const key of keys) {
      if (names ? !names.includes(key) : KEPT.has(key)) continue;
      put(this, key, structuredClone(DEFAULTS[key]));
      known.delete(key);
    }
    this.save();
  },

  on(this: SettingsRecord, name: string): boolean {
    if (this.reduceMotion && (name === "shake" || name === "flashes")) return false;
    return this[name as SettingKey] !== false;
  },
};

export function setupSettings(): void {
  G.Settings = { ...structuredClone(DEFAULTS), ...operations };
  load(G.Settings);
  Object.defineProperty(G, "RS", { get: () => G.Settings.renderScale || 1, enumerable: true, configurable: true });
}
