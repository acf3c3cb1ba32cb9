/** Keyboard, mouse and the bindable actions; every other device is merged in here, so that nobody asks which one was used. */
import type { PlayerKey } from "../combat/player/input-adapter";
import type { GameState } from "../game/game";
import { G } from "../namespace";
import { turnToCard } from "./browser/cards";
import { unitVector, type Vector } from "./math";
import { page } from "./page";

export type ActionId =
  | ("up" | "down" | "left" | "right" | "sUp" | "sDown" | "sLeft" | "sRight" | "active" | "bomb")
  | ("inventory" | "stats" | "team1" | "team2" | "team3" | "pause" | "mute");

export interface ActionDef {
  id: ActionId;
  /** Heading above the action in the list of controls; empty for none. */
  group: string;
  name: string;
  /** Two keys; the empty text is a free place. */
  def: [string, string];
}

/** What the auto-player does. It rules over every device, also when it stands still. */
export interface InputOverride {
  move: Vector | null;
  shoot: Vector | null;
  hits: Record<string, boolean>;
}

/** What the controls on the screen do. */
export interface TouchInput {
  move: Vector | null;
  shoot: Vector | null;
  /** By the action's first default key. */
  hits: Record<string, boolean>;
  held: Partial<Record<ActionId, boolean>>;
}

/** What the gamepad asks for; null while its sticks rest. */
export interface PadInput {
  move: Vector | null;
  shoot: Vector | null;
}

export interface InputCore {
  keys: Record<string, boolean>;
  pressed: Record<string, boolean>;
  mouse: { x: number; y: number; down: boolean; clicked: boolean; wheel: number };
  ACTIONS: readonly ActionDef[];
  override: InputOverride | null;
  touch: TouchInput | null;
  pad: PadInput | null;
  /** Arrow keys that the gamepad holds in menus. */
  padArrows: Record<string, boolean>;
  lastDevice: "kb" | "pad" | "touch";
  /** Gets the next key and nobody else does. */
  captureKey: ((key: string) => void) | null;
  init(canvas: HTMLCanvasElement): void;
  toLogical(x: number, y: number): Vector;
  bindsOf(id: ActionId): string[];
  /** The action that lost the key, if one did. */
  setBind(id: ActionId, slot: 0 | 1, key: string): ActionDef | null;
  actName(id: string): string;
  keyName(key: string): string;
  down(key: string): boolean;
  hit(key: string): boolean;
  actDown(id: ActionId): boolean;
  actHit(id: ActionId): boolean;
  /** Marks an action as hit for this step; for devices that press no key. */
  hitAction(id: string): void;
  /** What the player in a room asks, by default key. */
  gameHit(key: PlayerKey): boolean;
  move(): Vector;
  shoot(): Vector | null;
  press(key: string): void;
  endFrame(): void;
}

/** The gamepad's files add their half. */
export interface InputDevices extends InputCore {}

declare module "../namespace" {
  interface Namespace {
    Input: InputDevices;
  }
}

const action = (id: ActionId, group: string, name: string, key: string, second = ""): ActionDef => ({
  id,
  group,
  name,
  def: [key, second],
});

const ACTIONS: readonly ActionDef[] = [
  action("up", "MOVER", "Arriba", "w"),
  action("down", "MOVER", "Abajo", "s"),
  action("left", "MOVER", "Izquierda", "a"),
  action("right", "MOVER", "Derecha", "d"),
  action("sUp", "DISPARAR", "Arriba", "ArrowUp"),
  action("sDown", "DISPARAR", "Abajo", "ArrowDown"),
  action("sLeft", "DISPARAR", "Izquierda", "ArrowLeft"),
  action("sRight", "DISPARAR", "Derecha", "ArrowRight"),
  action("active", "", "Objeto activo", "e", " "),
  action("bomb", "", "Sparkorb", "q"),
  action("inventory", "", "Inventario", "i"),
  action("stats", "", "Estadísticas", "Tab"),
  action("team1", "EQUIPO", "Mirlkin 1", "1"),
  action("team2", "EQUIPO", "Mirlkin 2", "2"),
  action("team3", "EQUIPO", "Mirlkin 3", "3"),
  action("pause", "", "Pausa", "Escape", "p"),
  action("mute", "", "Silenciar", "m"),
];

const MOVES: [ActionId, number, number][] = [
  ["up", 0, -1],
  ["down", 0, 1],
  ["left", -1, 0],
  ["right", 1, 0],
];
const SHOTS: [ActionId, number, number][] = [
  ["sUp", 0, -1],
  ["sDown", 0, 1],
  ["sLeft", -1, 0],
  ["sRight", 1, 0],
];

/** The key under which auto-player and touch controls report an action, whatever the player bound it to. */
const DEFAULT_KEYS = new Map(ACTIONS.map(({ id, def }) => [id, def[0]]));

/** The action behind each key that rooms ask for; null where no binding leads to it. */
const ASKED: Record<Exclude<PlayerKey, " ">, ActionId | null> = {
  q: "bomb",
  e: "active",
  "1": "team1",
  "2": "team2",
  "3": "team3",
  A: null,
};

const KEY_LABELS: Record<string, string> = {
  " ": "ESPACIO",
  ArrowUp: "↑",
  ArrowDown: "↓",
  ArrowLeft: "←",
  ArrowRight: "→",
  Escape: "ESC",
  Tab: "TAB",
  Shift: "SHIFT",
  Control: "CTRL",
  Alt: "ALT",
  AltGraph: "ALT GR",
  Enter: "INTRO",
  Backspace: "RETROCESO",
  Delete: "SUPR",
  CapsLock: "MAYÚS",
  Insert: "INSERT",
  Home: "INICIO",
  End: "FIN",
  PageUp: "RE PÁG",
  PageDown: "AV PÁG",
  Meta: "WIN",
  ContextMenu: "MENÚ",
};

/** The key's name. Where a layout writes another alphabet, its Latin neighbour's: the letter that stands beside it on the key. */
export function keyOf({ key, code }: Pick<KeyboardEvent, "key" | "code">): string {
  if (key.length !== 1) return key;
  const isForeign = /\p{L}/u.test(key) && !/\p{Script=Latin}/u.test(key);
  const latin = isForeign && /^Key([A-Z])$/.exec(code ?? "");
  return (latin ? latin[1] : key).toLowerCase();
}

const isField = (target: EventTarget | null): boolean =>
  target instanceof HTMLElement && (target.isContentEditable || /^(INPUT|TEXTAREA|SELECT)$/.test(target.tagName));

/** Where keys mean the game: elsewhere they press buttons, scroll and walk on. */
const isPlace = (target: EventTarget | null): boolean =>
  !(target instanceof Element) || target instanceof HTMLCanvasElement || target === document.body;

/** Keys whose page behaviour (scrolling, leaving the canvas) would disturb a game. */
const PAGE_KEYS = new Set(["ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight", " ", "Tab"]);

/** Where the Tab key is the player's own. */
const USES_TAB = new Set<GameState>(["play", "inventory", "options", "collection", "wiki"]);

const clear = (flags: Record<string, boolean>): void => {
  for (const key in flags) flags[key] = false;
};

export function setupInput(): void {
  const actionHits: Record<string, boolean> = {};
  let canvas: HTMLCanvasElement;

  /** The sum of the held directions, of length 1; null when they cancel or none is held. */
  function heldVector(directions: [ActionId, number, number][]): Vector | null {
    let x = 0;
    let y = 0;
    for (const [id, dx, dy] of directions) {
      if (!G.Input.actDown(id)) continue;
      x += dx;
      y += dy;
    }
    return unitVector(x, y);
  }

  function onKeyDown(event: KeyboardEvent): void {
    if (!event.key) return;
    const I = G.Input;
    const key = keyOf(event);
    const typing = isField(event.target);
    if (I.captureKey && !typing) {
      event.preventDefault();
      const capture = I.captureKey;
      I.captureKey = null;
      capture(key);
      return;
    }
    I.lastDevice = "kb";
    if (key === "Tab" && isPlace(event.target) && !USES_TAB.has(G.game?.state) && turnToCard()) {
      event.preventDefault();
      return;
    }
    if (!I.keys[key]) I.pressed[key] = true;
    I.keys[key] = true;
    if (G.Mobile.is && key.startsWith("Arrow")) G.Mobile.hwUsed("key");
    if (PAGE_KEYS.has(key) && isPlace(event.target)) event.preventDefault();
  }

  function onKeyUp(event: KeyboardEvent): void {
    if (!event.key) return;
    const { keys } = G.Input;
    const key = keyOf(event);
    keys[key] = false;
    if (key !== "Shift") return;
    // "1" that went down as "!" comes up as "1".
    for (const held in keys) if (held.length === 1) keys[held] = false;
  }

  function pointAt(event: MouseEvent): void {
    Object.assign(G.Input.mouse, G.Input.toLogical(event.clientX, event.clientY));
  }

  function listenToMouse(): void {
    const { mouse } = G.Input;
    canvas.addEventListener("mousemove", (event) => {
      pointAt(event);
      if (event.movementX || event.movementY) G.Input.hidePadCursor();
    });
    canvas.addEventListener(
      "wheel",
      (event) => {
        pointAt(event);
        mouse.wheel += Math.sign(event.deltaY);
        const wish = G.Settings.mouseWheel;
        if (event.deltaY && (wish === "active" || wish === "bomb")) actionHits[wish] = true;
      },
      { passive: true },
    );
    canvas.addEventListener("mousedown", (event) => {
      pointAt(event);
      G.Input.lastDevice = "kb";
      if (event.button === 0) mouse.down = mouse.clicked = true;
      const wish = G.Settings.mouseRight;
      if (event.button === 2 && (wish === "active" || wish === "bomb")) actionHits[wish] = true;
    });
    canvas.addEventListener("contextmenu", (event) => event.preventDefault());
    window.addEventListener("mouseup", (event) => {
      if (event.button === 0) mouse.down = false;
    });
  }

  const core: InputCore = {
    keys: {},
    pressed: {},
    mouse: { x: 0, y: 0, down: false, clicked: false, wheel: 0 },
    ACTIONS,
    override: null,
    touch: null,
    pad: null,
    padArrows: {},
    lastDevice: "kb",
    captureKey: null,

    init(surface) {
      canvas = surface;
      if (!page.live) return;
      window.addEventListener("keydown", onKeyDown);
      window.addEventListener("keyup", onKeyUp);
      window.addEventListener("blur", () => {
        clear(G.Input.keys);
        G.Input.mouse.down = false;
      });
      listenToMouse();
    },

    toLogical(x, y) {
      const { view } = G;
      if (view) return { x: (x - view.ox) / view.s, y: (y - view.oy) / view.s };
      const area = canvas.getBoundingClientRect();
      return { x: ((x - area.left) * 1024) / area.width, y: ((y - area.top) * 576) / area.height };
    },

    bindsOf(id) {
      const stored = G.Settings?.keyBinds[id];
      return Array.isArray(stored) ? stored : (ACTIONS.find((row) => row.id === id)?.def ?? ["", ""]);
    },

    setBind(id, slot, key) {
      const pairs = new Map(ACTIONS.map((row) => [row.id, [...G.Input.bindsOf(row.id)]]));
      let loser: ActionDef | null = null;
      for (const row of ACTIONS) {
        const pair = pairs.get(row.id) ?? [];
        for (const place of [0, 1]) {
          if (!key || pair[place] !== key || (row.id === id && place === slot)) continue;
          pair[place] = "";
          loser = row;
        }
      }
      const target = pairs.get(id);
      if (target) target[slot] = key;
      const changed = ACTIONS.filter((row) => pairs.get(row.id)?.join("|") !== row.def.join("|"));
      G.Settings.keyBinds = Object.fromEntries(changed.map((row) => [row.id, pairs.get(row.id) ?? []]));
      G.Settings.save();
      return loser;
    },

    actName: (id) => G.Input.PAD_ONLY[id] ?? ACTIONS.find((row) => row.id === id)?.name ?? id,

    keyName(key) {
      if (!key) return "—";
      return KEY_LABELS[key] ?? (key.length === 1 ? key.toUpperCase() : key.toUpperCase().slice(0, 9));
    },

    down: (key) => Boolean(G.Input.keys[key] || G.Input.padArrows[key]),

    hit: (key) => Boolean(G.Input.pressed[key] || G.Input.override?.hits[key] || G.Input.touch?.hits[key]),

    actDown(id) {
      const { keys, touch } = G.Input;
      const [first, second] = G.Input.bindsOf(id);
      return Boolean((first && keys[first]) || (second && keys[second]) || touch?.held[id]);
    },

    actHit(id) {
      const { pressed, override, touch } = G.Input;
      const [first, second] = G.Input.bindsOf(id);
      if ((first && pressed[first]) || (second && pressed[second]) || actionHits[id]) return true;
      const key = DEFAULT_KEYS.get(id);
      return Boolean(key && (override?.hits[key] || touch?.hits[key]));
    },

    hitAction(id) {
      actionHits[id] = true;
    },

    gameHit(key) {
      if (key === " ") return false; // the space bar acts through its binding alone
      const asked = ASKED[key];
      if (asked?.startsWith("team") && G.Team.takePend(key)) return true;
      return asked ? G.Input.actHit(asked) : G.Input.hit(key);
    },

    move() {
      const { override, touch, pad } = G.Input;
      if (override) return override.move ?? { x: 0, y: 0 };
      if (touch?.move && (touch.move.x || touch.move.y)) return touch.move;
      return pad?.move ?? heldVector(MOVES) ?? { x: 0, y: 0 };
    },

    shoot() {
      const { override, touch, pad } = G.Input;
      if (override) return override.shoot;
      return touch?.shoot ?? pad?.shoot ?? heldVector(SHOTS);
    },

    press(key) {
      G.Input.pressed[key] = true;
    },

    endFrame() {
      clear(G.Input.pressed);
      clear(actionHits);
      G.Input.mouse.clicked = false;
      G.Input.mouse.wheel = 0;
    },
  };
  G.Input = core as InputDevices; // the gamepad adds the rest before anybody asks
}
