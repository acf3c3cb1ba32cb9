/**
 * The one live object behind every screen: its fields, one step, one drawn frame, and the tests that all controls go
 * through. Screens and the run are added by the files beside this one. Later modules wrap `update`, `draw`, `musicKey`
 * and `mouseIn`, so these are always called through the object.
 */
import type { Player } from "../combat/player/player";
import type { Vector } from "../core/math";
import type { RNG } from "../core/random";
import type { SettingKey } from "../core/settings";
import type { TrackName } from "../core/sound/music-tracks";
import { G } from "../namespace";
import type { MetaSave } from "./progress";
import type { RunFields } from "./run/fields";

declare module "../namespace" {
  interface Namespace {
    Game: typeof Game;
    /** The single instance, made by the main routine. */
    game: Game;
  }
}

/** A hit area in stage units. */
export interface Rect {
  x: number;
  y: number;
  w: number;
  h: number;
}

export const STATES = [
  ...(["loading", "menu", "options", "help", "credits", "play", "pause", "inventory", "dead", "win"] as const),
  ...(["collection", "profile", "leaderboard", "gacha", "missions", "wiki", "patches", "team", "typechart"] as const),
  ...(["modes", "touchedit"] as const),
] as const;

export type GameState = (typeof STATES)[number];

/** Where the screens keep their focus. */
export type FocusField = "menuIdx" | "pauseIdx" | "teamFocus";

/** The run's fields are there from the first run on. */
export interface Game extends RunFields {}

export class Game {
  canvas: HTMLCanvasElement;
  ctx: CanvasRenderingContext2D;
  state: GameState;
  /** Steps since the page began, in every state: the clock of caches, timers and pictures. */
  frame: number;
  save: MetaSave;
  menuIdx: number;
  pauseIdx: number;
  creditsScroll: number;
  /** Opening steps of pause and inventory, up to 10. */
  pauseT: number;
  pauseSnap: HTMLCanvasElement | null;
  /** The pointer is over a control; set afresh each step. */
  hoverUI: boolean;
  lastMouse: Vector;
  mouseMoved: boolean;
  players: Player[];
  /** The one this page controls. */
  player: Player | null;
  /** The run's own generator: play and loot draw from it, looks never do. */
  rng: RNG;
  seed: string | null;
  /** Runs of this page's life: tells a late answer's run from the present one. */
  runNo: number;
  /** Where the options were opened. */
  optFrom?: "menu" | "pause";
  menuReadyDone?: boolean;

  constructor(canvas: HTMLCanvasElement) {
    this.canvas = canvas;
    this.ctx = canvas.getContext("2d") as CanvasRenderingContext2D; // the page cannot do without it; Node never draws
    if (this.ctx) this.ctx.imageSmoothingEnabled = false;
    this.state = "loading";
    this.frame = 0;
    this.save = this.loadSave();
    this.menuIdx = 0;
    this.pauseIdx = 0;
    this.shake = 0;
    this.transition = null;
    this.banner = null;
    this.bannerT = 0;
    this.floorTitleT = 0;
    this.floorCardT = 0;
    this.telegraph = null;
    this.creditsScroll = 0;
    this.holdItem = null;
    this.itemFlash = 0;
    this.deathT = null;
    this.pauseT = 0;
    this.pauseSnap = null;
    this.invPocket = 0;
    this.invSel = 0;
    this.invScroll = 0;
    this.invT = 0;
    this.invAct = false;
    this.hoverUI = false;
    this.lastMouse = { x: -1, y: -1 };
    this.mouseMoved = false;
    this.players = [];
    this.player = null;
    this.rng = G.rng;
    this.seed = G.query.seed || null;
    this.runNo = 0;
  }

  /** One step, in every state. The order is relied upon. */
  update(): void {
    this.frame++;
    if (runClockRuns(this)) this.runT++;
    this.autoSaveTick();
    if (G.Input.actHit("mute")) {
      G.Audio.toggleMute();
      G.Music.toggleMute();
    }
    G.Music.play(this.musicKey());
    tellMusic(this);
    followPointer(this);
    welcome(this);
    this.step();
    this.canvas.style.cursor = this.hoverUI ? "pointer" : "";
  }

  /** Other modules' states are theirs to run. */
  step(): void {
    switch (this.state) {
      case "loading":
        this.state = "menu";
        break;
      case "menu":
        this.updateMenu?.();
        break;
      case "options":
        this.updateOptions();
        break;
      case "help":
        this.updateHelp();
        break;
      case "credits":
        this.updateCredits();
        break;
      case "play":
        this.updatePlay();
        break;
      case "pause":
        this.updatePause();
        break;
      case "inventory":
        this.updateInventory();
        break;
      case "dead":
      case "win":
        this.updateEnd();
        break;
    }
  }

  draw(): void {
    const { ctx } = this;
    ctx.save();
    ctx.fillStyle = "#000";
    ctx.fillRect(0, 0, G.C.W, G.C.H);
    switch (this.state) {
      case "loading":
        this.drawLoading(ctx);
        break;
      case "menu":
        this.drawMenu(ctx);
        break;
      case "help":
        this.drawHelp(ctx);
        break;
      case "credits":
        this.drawCredits(ctx);
        break;
      case "options":
        this.drawOptions(ctx);
        break;
      case "play":
      case "pause":
      case "inventory":
      case "dead":
      case "win":
        this.drawPlay(ctx);
        break;
    }
    ctx.restore();
  }

  drawLoading(ctx: CanvasRenderingContext2D): void {
    G.HUD.backdrop(ctx, this.frame, "menu");
  }

  /** The track of the present screen; null is silence. */
  musicKey(): string | null {
    switch (this.state) {
      case "menu":
        return G.Music.menu(this.menuScreenTrack());
      case "help":
        return G.Music.menu("calm");
      case "credits":
        return G.Music.menu("credits");
      case "options":
        return optionsOverRun(this) ? roomTrack(this) : G.Music.menu("calm");
      case "play":
      case "pause":
      case "inventory":
        return roomTrack(this);
      case "dead":
      case "win":
        return this.state;
      default:
        return null;
    }
  }

  menuScreenTrack(): TrackName {
    if (G.Shop?.isOpen) return G.Shop.tab === "brigand" ? "brigand" : "market";
    const lobby = G.Coop.uiView();
    if (G.Friends?.isOpen || G.Chat?.isOpen || G.Clan?.isOpen || lobby !== null) return "social";
    return G.Account.ui?.isPage ? "profile" : "menu";
  }

  /** Every screen tests its controls here: touch learns from it what can be tapped. */
  mouseIn(rect: Rect): boolean {
    const { x, y } = G.Input.mouse;
    return x >= rect.x && x < rect.x + rect.w && y >= rect.y && y < rect.y + rect.h;
  }

  hoverIdx(rects: Rect[]): number {
    return rects.findIndex((rect) => this.mouseIn(rect));
  }

  /** The clicked rectangle, or -1. The focus follows a pointer that moves. The click stays for others. */
  mouseMenu(rects: Rect[], field: FocusField): number {
    const i = this.hoverIdx(rects);
    if (i < 0) return -1;
    this.hoverUI = true;
    if (this.mouseMoved && this[field] !== i) {
      this[field] = i;
      G.Audio.select();
    }
    return G.Input.mouse.clicked ? i : -1;
  }

  setSetting(key: SettingKey, value: unknown): void {
    const { Settings } = G;
    if (key === "lang") {
      if (value !== G.I18n.lang) G.I18n.set(String(value));
      return;
    }
    if (Settings[key] !== value) {
      Object.assign(Settings, { [key]: value });
      Settings.save();
    }
    if (key === "sfx" || key === "master") G.Audio.select();
    if (key === "renderScale") this.pauseSnap = null;
    if (key === "touchUi") this.optSyncTabs();
  }

  autoPause(): void {
    const isHeld = this.deathT !== null || G.Liga.blocking(this); // nothing goes on there anyway
    if (this.state === "play" && !G.Coop.active && !isHeld) openPause(this);
  }
}

export function openPause(game: Game): void {
  game.state = "pause";
  game.pauseIdx = 0;
  game.pauseT = 0;
  game.pauseSnap = null;
}

/** Who acts on a click keeps it from everybody after. */
export function consumeClick(): void {
  G.Input.mouse.clicked = false;
  G.Input.mouse.down = false;
}

/** Whether the control was clicked; the click then reaches nobody else. */
export function clickedOn(game: Game, rect: Rect): boolean {
  if (!game.mouseIn(rect)) return false;
  game.hoverUI = true;
  if (!G.Input.mouse.clicked) return false;
  consumeClick();
  return true;
}

const optionsOverRun = (game: Game): boolean =>
  game.state === "options" && game.optFrom === "pause" && Boolean(game.room);

function runClockRuns(game: Game): boolean {
  if (!game.room || game.runEnded) return false;
  if (game.state === "play") return true;
  // A shared run goes on behind one player's menu.
  if (!G.Coop.active || !G.Coop.inRun) return false;
  return game.state === "pause" || game.state === "inventory" || optionsOverRun(game);
}

/** One record for every step. */
const musicState: { muffled: boolean; room: string | null; floor: number | null } = {
  muffled: false,
  room: null,
  floor: null,
};

function tellMusic(game: Game): void {
  const muffled = game.state === "pause" || game.state === "inventory" || optionsOverRun(game);
  const room = muffled || game.state === "play" ? game.room : null;
  musicState.muffled = muffled;
  musicState.room = room ? room.type : null;
  musicState.floor = room ? game.floorIndex : null;
  G.Music.setState(musicState);
}

function roomTrack(game: Game): string | null {
  const { room, floorDef } = game;
  if (!room || !floorDef) return null;
  const boss = room.boss && !room.boss.dead ? room.boss : null;
  const kind = boss ? (boss.def.final || boss.def.armored ? "final" : "boss") : room.type;
  return G.Music.roomTrack(floorDef, game.floorIndex, kind);
}

function followPointer(game: Game): void {
  const { x, y } = G.Input.mouse;
  game.mouseMoved = x !== game.lastMouse.x || y !== game.lastMouse.y;
  game.lastMouse.x = x;
  game.lastMouse.y = y;
  game.hoverUI = false;
}

/** Once a page, when the menu stands and the account knows who plays. */
function welcome(game: Game): void {
  if (game.menuReadyDone || game.state !== "menu" || G.Account.status === "loading") return;
  game.menuReadyDone = true;
  G.Account.onMenuReady(game);
}

export function setupGame(): void {
  G.Game = Game;
}
